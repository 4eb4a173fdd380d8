// "工作艦修理一覧": the repair ships, with the two ships that each works on. The player chooses these.
#pragma once

#include "data/forces/ship_array.h"
#include "platform/controls/scroll_bar.h"
#include "ui/row_choice.h"

// At the beginning of the maintenance phase it first tells what can't be repaired.
void ShowRepairShips(bool bTellsObstacles);

class CRepairShipListDlg : public CPictureDialog {
 public:
  CRepairShipListDlg(CWnd* pParent, bool bTellsObstacles);

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int, ENotice) override { Invalidate(); }
  bool OnKeyDown(const CKeyPress& key) override { return m_scroll.TakeKey(key) || CPictureDialog::OnKeyDown(key); }
  bool OnMouseWheel(int nDelta, const CMousePoint&) override { return m_scroll.TakeWheel(nDelta); }
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CShip* GetShip(int nRow) const { return m_ships.GetAt(m_scroll.GetScrollPos() + nRow); }

  const bool m_bTellsObstacles;
  CShipArray m_ships;
  CScrollBar m_scroll;
};

// What is to be done with one of the two places: ends with a result of its own, or kCancel.
class CRepairCommandDlg : public CPictureDialog {
 public:
  enum { kSet = kFirstControl, kRelease };
  CRepairCommandDlg(CWnd* pParent, int nTarget, bool bCanSet, bool bCanRelease);

  void OnFirstIdle() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override { EndDialog(nSpot); }
  void DrawContents(CCanvas& canvas) override;

 private:
  const int m_nTarget;
  const bool m_bCanSet;
  const bool m_bCanRelease;
};

class CRepairTargetChoiceDlg : public CRowChoiceDialog {
 public:
  CRepairTargetChoiceDlg(CWnd* pParent, CShipArray ships);

  CShip* GetChosen() const { return m_ships.GetAt(m_list.GetCurSel()); }

  bool OnInitDialog() override;

 private:
  const CShipArray m_ships;
};
