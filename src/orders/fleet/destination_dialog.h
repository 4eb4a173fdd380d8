// The player chooses the port in which a voyage ends. The maps mark the selected one.
#pragma once

#include <functional>

#include "data/refusal.h"
#include "data/world/base_array.h"
#include "ui/row_choice.h"

class CForce;

// Null: none.
CBase* AskPlotDestination(CWnd* pParent);                   // of the plotted route
CBase* AskPortToEnter(CWnd* pParent, const CForce& force);  // for a fleet that lies there

class CDestinationSelectDlg : public CRowChoiceDialog {
 public:
  using CCheck = std::function<CRefusal(const CBase&)>;
  CDestinationSelectDlg(CWnd* pParent, const std::string& strCaption, CBaseArray bases, CCheck check);

  CBase* GetBase() const { return m_pResult; }  // null: the player has chosen none

  bool OnInitDialog() override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;

 private:
  void MarkSelected();

  const CBaseArray m_bases;
  const CCheck m_check;
  CBase* m_pResult = nullptr;
};
