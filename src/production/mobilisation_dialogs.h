// What the mobilisation screen asks: the mode of a town, and how many squads of a type.
#pragma once

#include "production/mobilisation.h"
#include "ui/quantity_dialog.h"

class CMobilizeModeDlg : public CPictureDialog {
 public:
  enum { kNormal = kFirstControl, kDouble, kNone };  // its results

  CMobilizeModeDlg(CWnd* pParent, const CBase& base);

  bool OnAccelerator(const CKeyPress& key) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override { EndDialog(nSpot); }
  void DrawContents(CCanvas& canvas) override;

 private:
  const CBase& m_base;
};

class CMobilizeCountDlg : public CQuantityDlg {
 public:
  // The order is already taken back, so that its own squads are free.
  CMobilizeCountDlg(CWnd* pParent, const CMobilisation& mobilisation, int nType);

  int GetMaxQuantity() const override { return m_mobilisation.GetLimits(m_nType).GetMaximum(); }
  bool IsSpotEnabled(int) const override { return true; }  // none is an order, too
  void DrawContents(CCanvas& canvas) override;

 private:
  const CMobilisation& m_mobilisation;
  int m_nType;
};
