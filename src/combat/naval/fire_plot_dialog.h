// The player says what his ships fire at (fire_plot.h).
#pragma once

#include <vector>

#include "combat/naval/fire_plot.h"
#include "combat/naval/fire_plot_layout.h"
#include "ui/key_forward_combo_box.h"
#include "ui/picture_window.h"

class CFirePlotDlg : public CPictureDialog {
 public:
  // kOk: the plot holds his choices. kCancel: the ships hold their fire.
  CFirePlotDlg(CWnd* pParent, CFirePlot& plot);

  bool OnInitDialog() override;
  void OnOK() override;
  void OnNotice(int nId, ENotice notice) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CFireList::CEntry* GetEntry();
  CListRow GetWeaponRow(int i) const;
  CListRow GetShipRow(int i);
  std::string GetHeadline() const;
  void ShowShips();
  void RecountGuns();

  CFirePlot& m_plot;
  const CFirePlotLayout& m_layout;
  std::array<int, kStrikeTargets> m_aCounts;
  std::vector<bool> m_aOpened;  // the player has chosen the ships of these weapons
  CNotifyListBox m_weapons, m_ships;
  CKeyForwardComboBox m_target, m_concentration;
};

class CTorpedoQuestionDlg : public CPictureDialog {
 public:
  CTorpedoQuestionDlg(CWnd* pParent, int nDistance, int nTubes);
  void DrawContents(CCanvas& canvas) override;

 private:
  int m_nDistance, m_nTubes;
};
