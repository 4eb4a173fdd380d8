// The dialogs in which the player tells the engineers of his bases what to do.
#pragma once

#include <array>
#include <vector>

#include "orders/construction/construction_order.h"
#include "ui/amount_field.h"
#include "ui/key_forward_combo_box.h"
#include "ui/row_choice.h"

// Asks for the work of one base, and gives the order. Windows and commands that offer it all call this.
void OrderConstruction(CWnd& parent, CBase& base);

class CConstructionSelectDlg : public CPictureDialog {
 public:
  CConstructionSelectDlg(CWnd* pParent, CBase& base);

  CConstructionOrder m_order;

  bool OnInitDialog() override;
  void OnPaint(CCanvas& canvas) override;
  void DrawContents(CCanvas& canvas) override;
  void OnSpot(int nSpot) override;

 private:
  void ChooseRailway();

  std::array<CAmountField, 3> m_aTargets;
};

class CRailwayLayingDlg : public CRowChoiceDialog {
 public:
  CRailwayLayingDlg(CWnd* pParent, CBase& base);

  CBase* GetPartner() const { return m_pPartner; }

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnOK() override;

 private:
  CBase* GetSelected() const;

  CBase& m_base;
  std::vector<CBase*> m_aNeighbours;
  CBase* m_pPartner = nullptr;
};

class CConstructionOverviewDlg : public CPictureDialog {
 public:
  explicit CConstructionOverviewDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnPaint(CCanvas& canvas) override;
  void OnSpot(int nSpot) override;
  void OnOK() override;

 private:
  int m_nFrom;
  int m_nTo;
  CKeyForwardComboBox m_region;
};
