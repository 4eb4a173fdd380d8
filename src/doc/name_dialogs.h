// Dialogs that ask for a name: with the names used before, or one line only.
#pragma once

#include "doc/kavrel_doc.h"
#include "platform/controls/edit.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CNameEditDlg : public CPictureDialog {
 public:
  CNameEditDlg(CWnd* pParent, ENameInput kind, std::string strName);

  std::string m_strName;  // at first the one that is offered

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;

 protected:
  void Act(int nSpot) override;

 private:
  // A reference into the active document, not a copy: whatever is added or removed through it
  // changes the document at once and outlasts the dialog. The kind given to the constructor picks
  // the list, so each kind of name has its own.
  CStringArrayPlus& GetInputs() const { return ActiveDoc().m_NameInputs[m_kind]; }

  ENameInput m_kind;
  CEdit m_field;
  CNotifyListBox m_list;
};

class CNameEntryDlg : public CPictureDialog {
 public:
  CNameEntryDlg(CWnd* pParent, std::string strName);
  CNameEntryDlg(CWnd* pParent, const CBasePoint& from, const CBasePoint& to);

  // The reference points into the dialog, so copy the name if it has to outlive it.
  const std::string& GetName() const { return m_strName; }

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  // Every notice, whatever its control or kind, redraws the whole dialog.
  void OnNotice(int, ENotice) override { Invalidate(); }
  void OnOK() override;

 private:
  std::string m_strName;
  CEdit m_field;
};
