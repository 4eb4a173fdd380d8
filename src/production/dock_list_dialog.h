// All docks of a base, with what lies in them. It only shows.
#pragma once

#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CBase;
class CDock;

class CDockListDlg : public CPictureDialog {
 public:
  CDockListDlg(CWnd* pParent, const CBase& base);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void DrawContents(CCanvas& canvas) override;

 private:
  const CBase& m_base;
  const CDock& m_dock;
  CNotifyListBox m_list;
};
