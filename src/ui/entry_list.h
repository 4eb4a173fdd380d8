// Lists whose entries the player adds, changes, removes and moves: in a form, or alone in a dialog.
//
//   CEntryList m_members;
//
//   m_members.getCount = [this] { return GetMembers().GetSize(); };
//   m_members.getText = [this](int i) { return GetMembers()[i]->GetName(); };
//   m_members.edit = [this](int i) { return PickMember(i); };
//   m_members.remove = [this](int i) { GetMembers().RemoveAt(i); };
//   m_members.Attach(GetForm(), kMembers);   // EntryListItems(kMembers, "所属根拠地") are in the form
//
//   bool COnesDlg::OnCommand(int n) { return m_members.OnCommand(n) || CDialog::OnCommand(n); }
//   void COnesDlg::OnNotice(int nId, ENotice notice) { m_members.OnNotice(nId, notice); ... }
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/controls/form.h"
#include "platform/dialog.h"

// The buttons have the ids after the list's: "追加", "削除", "↑", "↓".
std::vector<CFormItem> EntryListItems(int nId, const char* pszLabel, const std::vector<CListColumn>& aColumns = {},
                                      int nRows = 0);

class CEntryList {
 public:
  std::function<int()> getCount;
  std::function<std::string(int i)> getText;  // the cells set off by tabs
  // Asks the player for the entry, -1: for a new one. Returns the row where it is now, -1: he has given up.
  std::function<int(int i)> edit;
  std::function<void(int i)> remove;
  std::function<void(int i, int j)> swap;

  void Attach(CForm& form, int nId);
  void Refill(int nSelected = -1);
  int GetSelected() const { return GetList().GetCurSel(); }
  bool OnCommand(int nCommand);  // false: not one of its buttons
  void OnNotice(int nId, ENotice notice);

 private:
  CListBox& GetList() const { return m_pForm->List(m_nId); }
  void Edit(int i);

  CForm* m_pForm = nullptr;
  int m_nId = 0;
};

// A dialog with nothing else. Every change is made at once: it only closes, or drops a copy that its caller has given
// it.
class CEntryListDlg : public CDialog {
 public:
  CEntryListDlg(CWnd* pParent, const std::string& strCaption, std::vector<CListColumn> aColumns)
      : CDialog(pParent, strCaption), m_aColumns(std::move(aColumns)) {}

  bool m_bCopy = false;

  bool OnInitDialog() override;
  void OnCancel() override;
  bool OnCommand(int nCommand) override { return m_entries.OnCommand(nCommand); }
  void OnNotice(int nId, ENotice notice) override { m_entries.OnNotice(nId, notice); }

 protected:
  CEntryList m_entries;

 private:
  std::vector<std::string> GetTexts() const;

  std::vector<CListColumn> m_aColumns;
  CForm m_form;
  std::vector<std::string> m_aBefore;
};
