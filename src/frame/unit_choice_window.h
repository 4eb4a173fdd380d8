// The names of the units that lie at one place of a map, for the player to choose one.
#pragma once

#include <vector>

#include "data/world/base_point.h"
#include "platform/controls/list_box.h"
#include "platform/window.h"

class CUnitChoiceWnd : public CWnd {
 public:
  // The owner places it, keeps the units, and closes when this one is asked to.
  void Create(CWnd& owner, const CBasePointArray& units, const CBasePoint* pSelected);
  int SelectNext(int nStep);                   // round; returns its place
  void RefreshUnit() { m_list.Invalidate(); }  // after a name or a port has changed

  void OnCreate() override;
  void OnClose() override;
  bool OnContextMenu(CPoint screen) override;
  void OnPaint(CCanvas& canvas) override;
  int OnMeasureItem(int nId) override;
  void OnDrawItem(const CDrawItem& item) override;
  void OnNotice(int nId, ENotice notice) override;

 private:
  CSize GetNeededSize() const;
  int IndexOf(const CBasePoint* pUnit) const;  // -1 when it isn't there

  std::vector<CRef<CBasePoint>> m_aUnits;  // a fleet may be gone before the window is
  CListBox m_list;
  int m_nCurrent = -1;
};
