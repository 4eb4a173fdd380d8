// The pattern of the windows in which ships join a force and leave it: two lists of three pages, with what the ships of
// the force add up to. A double click or Space brings a ship over; the plan says which can't, and why.
//
//   CFleetSplitDlg::CFleetSplitDlg(CWnd* pParent, CForce& force)
//       : CFleetPlanDlg(pParent, "部隊分割", "fleetorg3.bmp", kSpots, kFleetSplitLayout, m_plan, g_view),
//         m_plan(ActiveDoc(), force) {}
//   void CFleetSplitDlg::OnSpot(int nSpot) {
//     if (nSpot == kCarriersGo) m_plan.JoinAll(IsCarrier);
//     CFleetPlanDlg::OnSpot(nSpot);  // shows the plan anew
//   }
#pragma once

#include <string>
#include <vector>

#include "info/force_data.h"
#include "orders/fleet/fleet_rows_layout.h"
#include "orders/fleet/organize.h"
#include "ui/info_frame.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

// How the player has left a window. Each kind has its own.
struct CFleetView {
  EForcePage page = kForcePageState;
  EShipOrder order = kByClass;
};

// A ship in lists from which ships get orders. Without a place dashes stand for it.
CListRow GetFleetShipRow(const CShip& ship, EForcePage page, const CBasePoint* pPlace);

// In the order of kFleetTotalLabels.
std::vector<CListCell> GetFleetTotals(const CShipArray& ships);

class CFleetPlanDlg : public CPictureDialog, public CInfoView {
 public:
  enum { kOtherList = kFirstControl, kForceList, kFirstSpot };
  static constexpr int kPage = kFirstSpot, kOrder = kPage + kForcePageCount;
  static constexpr int kOwnControls = kOrder + 2;  // of each kind of window

  bool OnInitDialog() override;
  void OnFirstIdle() override {}  // the cursor stays where it is
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void RefreshAll() override;
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CPictureDialog::OnStep(step);
  }
  void DrawContents(CCanvas& canvas) override;

 protected:
  CFleetPlanDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, std::span<const CSpot> spots,
                const CFleetRowsLayout& layout, CFleetPlan& plan, CFleetView& view);

  void ShowFromTop();  // after many ships have changed sides
  const CShipArray& GetOthers() const { return m_aOthers; }
  void DrawPort(CCanvas& canvas, const CBase& base) const;

 private:
  CListRow GetRow(const CShip& ship, bool bOther) const;
  void Bring(CShip& ship, bool bIntoForce);
  void ShowPage(int nPage);

  const CFleetRowsLayout& m_layout;
  CFleetPlan& m_plan;
  CFleetView& m_view;
  CShipArray m_aOthers, m_aShips;
  CNotifyListBox m_others, m_ships;
};
