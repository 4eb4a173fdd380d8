// The player's next attack in a strike on a fleet: the group, the ships that it aims at, and its concentration.
#pragma once

#include <vector>

#include "combat/air/fleet_strike.h"
#include "data/forces/ship_array.h"
#include "ui/key_forward_combo_box.h"
#include "ui/picture_window.h"

class CAirForce;
class CForce;

class CFleetTargetChoiceDlg : public CPictureDialog {
 public:
  CFleetTargetChoiceDlg(CWnd* pParent, const CForce& fleet, const CAirForce& unit);

  CFleetStrikeChoice m_choice;  // after kOk; kCancel: the player ends the attack

  bool OnInitDialog() override;
  void OnCancel() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int, ENotice) override { Invalidate(); }
  void DrawContents(CCanvas& canvas) override;

 private:
  int GetGroup() const;  // the selected slot, or -1

  const CForce& m_fleet;
  const CAirForce& m_unit;
  CShipArray m_aShips;
  std::vector<int> m_aGroups;  // the slots that hold aircraft
  CNotifyListBox m_groups;
  CKeyForwardComboBox m_target;
  CKeyForwardComboBox m_concentration;
};
