// How many of a type to make: what that takes, and what is left then. What is short for one more is red. The caller
// gives the order with what the player has requested.
#pragma once

#include <string>

#include "production/production_order.h"
#include "ui/quantity_dialog.h"

class CAir;
class CChassis;
class CEngine;
class CLand;
struct CProductDialogLayout;

class CProductDlg : public CQuantityDlg {
 public:
  int GetMaxQuantity() const override { return m_order.GetMaximum(); }
  void DrawContents(CCanvas& canvas) override;

 protected:
  CProductDlg(CWnd* pParent, const std::string& strPicture, const CProductDialogLayout& layout,
              const std::string& strName, const std::string& strPart, const CProductionOrder& order);

 private:
  const CProductDialogLayout& m_layout;
  const std::string m_strName;
  const std::string m_strPart;
  const CProductionOrder m_order;
};

class CAirProductQuantityDlg : public CProductDlg {
 public:
  CAirProductQuantityDlg(CWnd* pParent, const CAir& air, const CProductionOrder& order);
  void DrawContents(CCanvas& canvas) override;

 private:
  const int m_nSymbol;
};

class CLandProductQuantityDlg : public CProductDlg {
 public:
  CLandProductQuantityDlg(CWnd* pParent, const CLand& land, const CProductionOrder& order);
  void DrawContents(CCanvas& canvas) override;

 private:
  const int m_nSymbol;
};

class CProductionQuantityDlg : public CProductDlg {
 public:
  CProductionQuantityDlg(CWnd* pParent, const CEngine& engine, const CProductionOrder& order);
  CProductionQuantityDlg(CWnd* pParent, const CChassis& chassis, const CProductionOrder& order);
};
