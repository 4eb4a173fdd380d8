// The player chooses the target of an operation over land or against a coast, or who joins his paratroops. The maps
// mark the selected place.
//
//   CBaseSelectDlg dialog(nullptr, kLandingTarget, fleet);
//   if (dialog.DoModal() == kOk) LandOnBase(doc, fleet, *dialog.GetBase(), stage);
#pragma once

#include "data/refusal.h"
#include "orders/base_choice.h"
#include "ui/row_choice.h"

class CBase;
class CForce;

class CBaseSelectDlg : public CRowChoiceDialog {
 public:
  // The subject is the base or fleet that acts; of kDropSupport the base that is attacked.
  CBaseSelectDlg(CWnd* pParent, EBaseChoice choice, const CBasePoint& subject);

  // What was chosen after kOk: a fleet only to support a drop. The other is null.
  CBase* GetBase() const;
  CForce* GetFleet() const;

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;
  void OnCancel() override;

 private:
  CRefusal Check(int i) const;

  const EBaseChoice m_choice;
  const CBasePoint& m_subject;
  std::vector<CBasePoint*> m_aPoints;
  CBasePoint* m_pChosen = nullptr;
};
