// The player's next attack in an air strike: the group, what it aims at, and how many hits each ship should take.
#pragma once

#include <vector>

#include "combat/air/base_strike.h"
#include "data/forces/ship_array.h"
#include "data/refusal.h"
#include "ui/key_forward_combo_box.h"
#include "ui/picture_window.h"

class CAirForce;
class CAirRaid;
class CBaseRaid;
class CFleetRaid;

enum EStrikeChoiceControl {
  kStrikeGroups = kFirstControl,
  kStrikeShips,
  kStrikeConcentration,
  kExecuteStrike,
  kBaseTargetSpot  // and the other targets
};

class CStrikeChoiceDlg : public CPictureDialog {
 public:
  CStrikeChoiceDlg(CWnd* pParent, const CAirRaid& raid, std::string strPlace, bool bBase);

  bool OnInitDialog() override;
  void OnOK() override;
  void OnCancel() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nControl, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

  CBaseStrikeChoice m_choice;  // after kOk; kCancel: the player ends the attack

 protected:
  bool IsFramed(int nSpot) const override {
    return nSpot == (m_bBombsLeft ? kExecuteStrike : kCancel) && IsSpotEnabled(nSpot);
  }
  int GetGroup() const;  // the selected slot, or -1
  virtual bool CanExecute() const = 0;
  virtual CRefusal CheckGroup(int /*nGroup*/) const { return nullptr; }
  virtual bool CanHarm(int nGroup) const { return !CheckGroup(nGroup); }
  virtual void OnGroupChanged() {}

  const CAirForce& m_unit;
  const CShipArray& m_aShips;
  CKeyForwardComboBox m_ships;
  CKeyForwardComboBox m_concentration;

 private:
  const std::string m_strPlace;
  const bool m_bBase;
  const int m_nWeather;
  bool m_bBombsLeft = true;    // without them Enter goes home: fighters lose more in strafing than they destroy
  std::vector<int> m_aGroups;  // the slots that hold aircraft
  CNotifyListBox m_groups;
};

class CFleetTargetChoiceDlg : public CStrikeChoiceDlg {
 public:
  CFleetTargetChoiceDlg(CWnd* pParent, const CFleetRaid& raid);

 private:
  bool CanExecute() const override;
  CRefusal CheckGroup(int nGroup) const override;
};

class CRaidTargetDlg : public CStrikeChoiceDlg {
 public:
  CRaidTargetDlg(CWnd* pParent, const CBaseRaid& raid, int nTarget);  // that of the group before

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override { return nSpot == kBaseTargetSpot + m_choice.nBaseTarget; }
  void OnSpot(int nSpot) override;

 private:
  bool CanExecute() const override;
  bool CanHarm(int nGroup) const override { return m_rules.CanPlayerHarm(nGroup); }
  void OnGroupChanged() override;
  void ChooseTarget(int nTarget);

  const CBaseStrikeRules m_rules;
};

bool AskHalfStrength();  // half of the group waits for another attack
