// The patterns by which the player loads ships: a new one gets its name, or one is chosen. Only the buttons end it.
#pragma once

#include "data/forces/land_list.h"
#include "data/world/carry.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CCarryPatternDlg : public CPictureDialog {
 public:
  explicit CCarryPatternDlg(CWnd* pParent, CCarryPattern* pNew = nullptr);

  const CCarryPattern* GetPattern() const { return m_pPattern; }  // the new one, or the one selected

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnCancel() override {}
  void OnClose() override { EndDialog(kCancel); }

 private:
  void ShowPattern();
  void DeletePattern();
  void Confirm();

  CCarryPattern* const m_pNew;
  CCarryPattern* m_pPattern;
  CLandList m_lands;
  CNotifyListBox m_patterns;
  CNotifyListBox m_units;
};
