// Views that one control fills. What the control tells its parent comes to the view.
#pragma once

#include "platform/controls/edit.h"
#include "platform/controls/list_ctrl.h"
#include "platform/view.h"

template <class T>
class CControlView : public CView {
 public:
  void OnSize(ESizeKind) override { m_control.MoveWindow(GetClientRect()); }
  void OnSetFocus(CWnd*) override { m_control.SetFocus(); }

 protected:
  static constexpr int kControlId = 1;

  T m_control;
};

// A text of many lines.
template <class TEdit = CEdit>
class CEditView : public CControlView<TEdit> {
 public:
  void OnCreate() override {
    CEditKind kind;
    kind.bMultiline = true;
    kind.frame = CWndStyle::kNone;
    this->m_control.Create(*this, this->kControlId, this->GetClientRect(), kind);
  }
};
