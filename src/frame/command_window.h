// The command window: tells of the unit that the player has clicked on a map, and takes the orders for it. When a place
// for something is waited for, it offers the unit as that place. There is one at most, of the map on which he works.
#pragma once

#include <vector>

#include "frame/order_window.h"
#include "frame/unit_choice_window.h"
#include "platform/tool_tip.h"
#include "ui/data_watcher.h"

class CBase;
class CForce;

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
