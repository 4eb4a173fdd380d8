// The command window: tells of the unit that the player has clicked on a map, and takes the orders for it. When a place
// for something is waited for, it offers the unit as that place. There is one at most, of the map on which he works.
#pragma once

#include <vector>

#include "data/refusal.h"
#include "frame/command_window_orders.h"
#include "frame/unit_choice_window.h"
#include "platform/tool_tip.h"
#include "ui/data_watcher.h"
#include "ui/picture_window.h"

class CBase;
class CForce;
class CSubCommandWnd;

// Orders as the faces of a sheet, and the list that one of them has opened.
class COrderWnd : public CPictureWnd {
 public:
  void CloseList();
  bool CloseInnermostList();  // false: none is open
  void ShowList(bool bShow);

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  bool Refuse(int nSpot) override;
  void OnLButtonDown(const CMousePoint& point) override;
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

enum EUnitList { kUnitsAtPlace, kAllBases, kJapaneseBases, kJapaneseForces };

class CCommandWnd : public COrderWnd, public CDataWatcher {
 public:
  // The unit that was asked for comes first, else the one that was chosen last, else the nearest.
  void Open(CWnd& frame, const CBasePointArray& units, EUnitList list);
  void Reopen(const CBasePointArray& units, EUnitList list);
  void SetUnitList(const CBasePointArray& units, EUnitList list);
  CBasePoint* GetUnit() const { return m_pUnit; }

  bool ShowNextUnit(int nStep);  // of those to choose from

  void OnClose() override;
  void OnDestroy() override;
  void OnMove() override;
  void OnShow(bool bShow) override;
  bool OnContextMenu(CPoint screen) override;
  void OnStep(CStep& step) override;
  void OnDataChanged(int nKind, const void* pRecord) override;
  void OnLButtonDown(const CMousePoint& point) override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  void Give(const COrder& order) override;

 private:
  void OfferChoice(const CBasePoint* pSelected);
  void ShowUnit(CBasePoint* pUnit);
  void Refresh();
  void SetTips();
  void KeepOnScreen();
  void StepAside(const CWnd& frame);
  void PlaceChoice();
  void PlaceCursor();
  void DrawIcon(CCanvas& canvas, const struct CCommandIcon& icon, int nRow);
  void DrawBase(CCanvas& canvas, const CBase& base);
  void DrawForce(CCanvas& canvas, const CForce& force);

  std::vector<CRef<CBasePoint>> m_aUnits;
  EUnitList m_list = kUnitsAtPlace;
  ECommandMode m_mode = kGiveOrders;
  CRef<CUnitChoiceWnd> m_pChoice;
  CToolTip m_tips;
  CPicture m_icons;
  CPoint m_ptCursor;     // before the player went to the window
  int64_t m_nReady = 0;  // from then on it takes the mouse
  bool m_bRailToTokyo = false;
  bool m_bPointKept = false;  // of the plotted route: an order about it was given
  bool m_bPlaced = false;
  bool m_bRefreshDue = false;
};

// As Escape does: its innermost list, or the window itself. False: it was closed.
bool CloseInCommandWnd();
bool StepInCommandWnd(int nStep);  // to the next unit. False: there is no other
void OpenCommandWnd(const CBasePointArray& units, EUnitList list = kUnitsAtPlace);
