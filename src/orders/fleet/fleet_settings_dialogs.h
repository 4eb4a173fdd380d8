// How a fleet or submarine squadron fights and sails, and what it is called.
//
//   if (AskFleetSettings(force)) BeginVoyageChoice(doc, force);  // orders/fleet/voyage_choice.h
#pragma once

#include <array>

#include "orders/fleet/fleet_settings_layout.h"
#include "ui/row_choice.h"

class CForce;

class CFleetSettingsDlg : public CPictureDialog {
 public:
  // What was chosen for the last new force of its kind is offered for all others, as far as they can change it.
  CFleetSettingsDlg(CWnd* pParent, const CForce& force, bool bStaysInPort);

  void ApplyTo(CForce& force) const;
  void RememberChoices() const;

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;
  void OnPaint(CCanvas& canvas) override;

 private:
  bool CanChange(int nSetting) const;

  const CForce& m_force;
  const bool m_bStaysInPort;
  std::array<bool, kFleetSettingCount> m_aChoices;
};

// For a force that leaves port. False: the player has changed his mind, and nothing has changed.
bool AskFleetSettings(CForce& force);

// The numbered names that are free, or one of his own.
class CFleetNameDlg : public CRowChoiceDialog {
 public:
  CFleetNameDlg(CWnd* pParent, bool bFleet, std::string strName = {});

  std::string m_strName;  // at first the one that can be changed

  bool OnInitDialog() override;
  void OnSpot(int nSpot) override;
  void OnOK() override;

 private:
  std::vector<std::string> m_aNames;
};
