// The cities of the American west coast: the player chooses one for a raid, or only looks at them.
#pragma once

#include "data/refusal.h"
#include "data/world/base_array.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CAirForce;

class CUsaTargetSelectDlg : public CPictureDialog {
 public:
  CUsaTargetSelectDlg(CWnd* pParent, const CAirForce* pUnit);  // null: he only looks

  CBase* GetBase() const;  // the selected one

  bool OnInitDialog() override;
  void OnFirstIdle() override { m_pUnit ? CPictureDialog::OnFirstIdle() : PutCursorOn(kCancel); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnOK() override { EndDialog(kOk); }
  void OnNotice(int nControl, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CRefusal Check(int i) const;

  const CAirForce* const m_pUnit;
  const CBaseArray m_targets;
  CNotifyListBox m_list;
};
