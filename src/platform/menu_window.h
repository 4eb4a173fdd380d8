// Open menus: the pop-up windows and the bar of a frame.
#pragma once

#include "platform/menu.h"
#include "platform/window.h"

class CMenuTracker;

// One open pop-up. Long ones stand in several columns.
class CMenuWindow : public CWnd {
 public:
  CMenuWindow(CMenuTracker& tracker, CMenu menu) : m_tracker(tracker), m_menu(std::move(menu)) {}

  bool Open(CWnd& owner, CPoint at, const CRect* pBeside = nullptr);  // beside an item that it belongs to

  const std::vector<CMenuItem>& GetItems() const { return m_menu.aItems; }
  const CMenu& GetMenu() const { return m_menu; }
  int ItemFromPoint(CPoint screen) const;  // -1: none
  CRect GetItemRect(int i) const { return m_aRects[i]; }
  int GetLit() const { return m_nLit; }
  void Light(int i);
  void LightNext(int nStep);

  void OnPaint(CCanvas& canvas) override;
  void OnMouseMove(const CMousePoint& point) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnLButtonUp(const CMousePoint& point) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;
  void OnPopupCancel() override;

 private:
  CSize LayOut();
  void PaintItem(CCanvas& canvas, int i) const;

  CMenuTracker& m_tracker;
  CMenu m_menu;
  std::vector<CRect> m_aRects;
  int m_nLit = -1;
};

// The menu bar of a frame, in as many rows as it needs.
class CMenuBar : public CWnd {
 public:
  void SetMenu(CMenu menu);
  CMenu& GetMenu() { return m_menu; }
  int GetHeightFor(int nWidth) const;  // 0 without a menu

  int ItemFromPoint(CPoint screen) const;
  CRect GetItemRect(int i) const;
  void Light(int i);
  bool OpenByKey(char32_t c);  // false: no item has that letter
  void OpenItem(int i);

  void OnPaint(CCanvas& canvas) override;
  void OnMouseMove(const CMousePoint& point) override;
  void OnMouseLeave() override { Light(-1); }
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }

 private:
  std::vector<CRect> LayOut(int nWidth) const;

  CMenu m_menu;
  int m_nLit = -1;
};

// One walk through a menu, from opening it to the choice.
class CMenuTracker {
 public:
  CMenuTracker(CWnd& owner, CMenuBar* pBar) : m_owner(owner), m_pBar(pBar) {}
  ~CMenuTracker();

  // The cursor, if wanted, is put that far inside the menu's corner.
  int Track(CMenu menu, CPoint at, const CPoint* pInset = nullptr);
  int TrackBar(int nItem);
  void Cancel();

  void MouseMove(CPoint at);
  void Press(CPoint at);
  void Release(CPoint at);
  bool Key(const CKeyPress& key);
  bool Char(char32_t c);

 private:
  void Open(CMenu menu, CPoint at, const CRect* pBeside = nullptr);
  void OpenBarItem(int i);
  void OpenInner();  // the pop-up of the lit item, if it has one
  void CloseFrom(size_t nLevel);
  void Choose();
  int Run();
  void ShowStates(std::vector<CMenuItem>& aItems);
  int LevelFromPoint(CPoint at) const;

  CWnd& m_owner;
  CMenuBar* m_pBar;
  int m_nBarItem = -1;
  std::vector<CMenuWindow*> m_aLevels;
  int m_nChosen = 0;
  bool m_bPosts = true;  // the chosen command to the owner
  bool m_bDone = false;
};
