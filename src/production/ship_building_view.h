// The screen of the two phases in which ships are built. The rules are in ship_building.h and dock_orders.h.
#pragma once

#include "phases/turn_screen_view.h"
#include "platform/controls/scroll_bar.h"
#include "production/ship_building.h"
#include "ui/notify_list_box.h"

// The order in which the view lists the docks of a yard.
enum EDockOrder { kBySlot, kEmptyFirst, kOccupiedFirst };
std::vector<int> ListDocks(const CDock& dock, int nOrder);

class CShipBuildView : public CTurnScreen {
 public:
  static constexpr int kFirstDock = kFirstControl;  // the spots of the rows

  explicit CShipBuildView(const CScreenEntry& entry);

  void OnInitialUpdate() override;
  void OnStep(CStep& step) override;
  void FinishPhase() override;
  void OnDataChanged() override { Refresh(); }
  void OnNotice(int nId, ENotice notice) override;
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;
  bool OnKeyDown(const CKeyPress& key) override { return m_scroll.TakeKey(key) || CTurnScreen::OnKeyDown(key); }
  bool OnMouseWheel(int nDelta, const CMousePoint&) override { return m_scroll.TakeWheel(nDelta); }
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CBase& GetYard() const { return *m_building.GetYards()[m_yards.GetCurSel()]; }
  int GetDock(int nRow) const;  // -1: that row is empty
  void ShowYard();              // from its first dock on
  void Refresh();
  void OpenDock(int nDock);

  CListRow GetYardRow(const CBase& yard) const;
  CActionMenu GetYardMenu(CBase& yard);
  void OrderExpansion(CBase& yard);

  void DrawStockpile(CCanvas& canvas) const;
  void DrawMap(CCanvas& canvas);
  void DrawDock(CCanvas& canvas, int nRow, int nDock);

  CShipBuilding m_building;
  int m_nOrder = kBySlot;
  std::vector<int> m_aDocks;  // of the yard, in that order
  CNotifyListBox m_yards;
  CScrollBar m_scroll;
  CPicture m_marks;
};
