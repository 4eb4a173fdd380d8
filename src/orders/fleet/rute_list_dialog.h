// The player's saved sea routes: he renames and deletes them, and keeps whole sets of them in files.
#pragma once

#include <string>

#include "data/world/rute.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CKavrelDoc;

// In the order of the bases where they begin or end. Those that only join ports beyond the map are left out.
CRuteArray ListRutes(CKavrelDoc& doc, bool bByEnd);
bool CanDeleteRute(CKavrelDoc& doc, const CRute& rute);  // nobody follows it

// All routes give way to those of the file, and the fleets that follow one have to be sent again. False: it is none.
bool LoadRuteSet(CKavrelDoc& doc, const std::string& strPath);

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
