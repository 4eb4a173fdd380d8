// Asks how much of each material regular transports leave at a base.
#pragma once

#include "data/world/material.h"
#include "ui/amount_field.h"
#include "ui/picture_window.h"

class CBase;

class CBaseStockEditDlg : public CPictureDialog {
 public:
  CBaseStockEditDlg(CWnd* pParent, CBase& base);

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  void DrawContents(CCanvas& canvas) override;
  void OnOK() override;

 private:
  void SetAmount(int nMaterial, int n);

  CBase& m_base;
  CMaterial m_keep;
  CAmountField m_aFields[kMaterialCount];
};
