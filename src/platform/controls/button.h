// Push buttons, check boxes, radio buttons and the frames around groups of them. A click comes to the parent as the
// command of the button's id, so Enter, Escape and mnemonics need no code of their own.
#pragma once

#include <string>

#include "platform/window.h"

class CButton : public CWnd {
 public:
  enum EKind { kPush, kCheck, kCheckPush, kRadio, kGroupBox };

  // A radio button with bGroup begins a group; those created after it belong to it.
  bool Create(CWnd& parent, int nId, const CRect& rect, const std::string& strText, EKind kind = kPush,
              bool bGroup = false);

  EKind GetKind() const { return m_kind; }
  bool IsChecked() const { return m_bChecked; }
  void SetCheck(bool bChecked);  // tells nobody
  void Click();

  void OnPaint(CCanvas& canvas) override;
  void OnEnable(bool) override { Invalidate(); }
  void OnSetFocus() override { Invalidate(); }
  void OnKillFocus(CWnd*) override { Invalidate(); }
  void OnMouseMove(const CMousePoint& point) override;
  void OnMouseLeave() override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnLButtonUp(const CMousePoint& point) override;
  void OnCaptureLost() override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnMnemonic() override;
  bool TakesMouse() const override { return m_kind != kGroupBox; }

 private:
  EKind m_kind = kPush;
  bool m_bChecked = false;
  bool m_bPressed = false;
  bool m_bLit = false;
};

// Radio groups by the id of their first button; the index counts in order of creation, -1: none.
int GetRadioIndex(const CWnd& parent, int nFirstId);
void SetRadioIndex(CWnd& parent, int nFirstId, int nIndex);
std::vector<CButton*> GetRadioGroup(const CWnd& parent, const CWnd& member);
