// The pattern of the windows in which aircraft are put together for a mission: above who could go, below who goes. A
// plan decides; a window adds what is to be known of the place from which they start.
//
//   CBaseAirOrganizeDlg::CBaseAirOrganizeDlg(CWnd* pParent, CBaseAirPlan& plan)
//       : CAirPlanDlg(pParent, "airorg1.bmp", kBaseAirLayout, plan, g_settings), m_plan(plan) {}
//   void CBaseAirOrganizeDlg::DrawContents(CCanvas& canvas) {
//     CAirPlanDlg::DrawContents(canvas);
//     ...
//   }
//
// It ends with kOk, kCancel or kMeasureRange.
#pragma once

#include "orders/air/air_plan.h"
#include "orders/air/air_plan_layout.h"
#include "orders/air/auto_organize_dialog.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

// Of a type in a list: from the level of the airfield that it needs to its failures.
std::vector<CListCell> GetAircraftCells(const CAir& air);
// These behind its name and some numbers, then whether it flies at night and high up.
std::vector<CListCell> GetAircraftRow(const CAir& air, std::initializer_list<int> numbers);
// A row that stands in the window itself.
void DrawAircraftRow(CCanvas& canvas, const CRect& row, std::span<const CColumn> columns,
                     const std::vector<CListCell>& aCells, CColor color = kWhite);

class CAirPlanDlg : public CPictureDialog {
 public:
  enum EControl {
    kClear = kFirstControl,
    kAuto,
    kEntryList,
    kPatrol,                               // and the other mode
    kRemove = kPatrol + 2,                 // a row
    kOwnControls = kRemove + kAirPlanRows  // of the windows for a base and for a fleet
  };

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  // What the player last asked for before he measured on the map is kept for when the window opens again.
  CAirPlanDlg(CWnd* pParent, std::string strPicture, const CAirPlanLayout& layout, CAirPlan& plan,
              CAutoOrganizeSettings& measured, std::span<const CSpot> ownSpots = {});

  // The limits of the formation: how many may go, do go and still can, how far, with what load.
  virtual std::vector<CListCell> GetLimitTexts() const = 0;
  // The aircraft that a level is a share of.
  virtual int GetRaiders() const { return m_plan.GetTask().nRaiders; }
  virtual void ShowPlan();  // after a change

 private:
  CListRow GetRow(int i) const;
  std::vector<CListCell> GetMissionTexts(const CAirOrganizeEntry& entry) const;
  std::string GetCountText(int n) const;
  std::string GetFitText(const CAir& air, int nEquipment) const;
  int GetColumns() const;
  void AutoOrganize();
  void DrawLevel(CCanvas& canvas);

  const CAirPlanLayout& m_layout;
  CAirPlan& m_plan;
  CAutoOrganizeSettings& m_measured;
  int m_nDistance;  // just measured, or 0
  // A regular patrol has no amounts: its type is marked.
  CAmountListBox m_amounts;
  CNotifyListBox m_marks;
  CNotifyListBox& m_entries;
};
