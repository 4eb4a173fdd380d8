// The squadrons at a patrol sea or on a special mission, with what they can be told.
#pragma once

#include "submarines/squadron_list_layout.h"
#include "ui/picture_window.h"

class CBase;
class CForce;
class CForceArray;

class CSquadronListDlg : public CPictureDialog {
 public:
  CSquadronListDlg(CWnd& chart, const CBase& sea, bool bOrders);  // without orders they are only shown

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CForceArray GetSquadrons() const;
  void Command(CForce& squadron);

  const CWnd& m_chart;
  const CBase& m_sea;
  const int m_nMission;  // -1: a patrol sea
  const CSquadronListLayout& m_list;
  const bool m_bOrders;
};
