// The player's saved sea routes: he renames and deletes them, and keeps whole sets of them in files.
#pragma once

#include "data/world/rute.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CRuteListDlg : public CPictureDialog {
 public:
  explicit CRuteListDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void OnNotice(int, ENotice) override { Invalidate(); }
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Refill();
  CRute* GetSelected() const { return m_rutes.GetAt(m_list.GetCurSel()); }
  void Rename(CRute& rute);
  void Delete(CRute& rute);
  void Load();
  void Save();

  CRuteArray m_rutes;  // as listed
  CNotifyListBox m_list;
};
