// Buttons that give the orders for a unit, and the lists that they open: what the command window consists of.
#pragma once

#include <span>

#include "data/refusal.h"
#include "frame/command_window_orders.h"
#include "ui/picture_window.h"

class CSubCommandWnd;

// Orders as the faces of a sheet, and the list that one of them has opened.
class COrderWnd : public CPictureWnd {
 public:
  void CloseList();
  bool CloseInnermostList();  // false: none is open
  void ShowList(bool bShow);

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnLButtonDown(const CMousePoint& point) override;  // on a refused order: tells why
  void OnMove() override;

 protected:
  virtual void Give(const COrder& order);
  CRefusal GetRefusal(int nOrder) const;
  CRect GetAnchor(int nOrder) const;  // on the screen, for its list

  CRef<CBasePoint> m_pUnit;
  std::span<const COrder> m_orders;

 private:
  CRef<CSubCommandWnd> m_pList;
  int m_nListOrder = 0;
};

class CSubCommandWnd : public COrderWnd {
 public:
  void Open(CWnd& owner, CBasePoint& unit, EOrderList list, const CRect& anchor);
  void SetAnchor(const CRect& anchor);  // its order has moved
  void SetCovered(bool bCovered);       // partly, by the list of one of its own orders

  void OnSpot(int nSpot) override;  // the title closes the list
  void OnWindowClosed(CWnd& wnd) override;
  CRect GetBorderWidths() const override { return {2, 2, 2, 2}; }
  void OnPaintBorder(CCanvas& canvas, const CRect& outer) override;

 private:
  bool m_bCovered = false;
};
