// Forms: the many controls of an editor or a plain dialog, made from a table.
//
//   const std::vector<CFormItem> kItems{
//       {EFormItem::kNumber, kNumber, "ID"},
//       {EFormItem::kCombo, kType, "", 24, kBeside},
//       {EFormItem::kEdit, kName, "名称", 20},
//       {EFormItem::kGroup, 0, "移動装備"},
//       {EFormItem::kCheck, kDogfight, "空戦可"},
//       {EFormItem::kEndGroup},
//       {EFormItem::kButton, kAdd, "追加(&A)"},
//       {.kind = EFormItem::kColumns, .nId = kUnits, .pszText = "戦力", .aColumns = {{0, "名称", 147}}},
//   };
//   SetClientSize(m_form.Create(*this, kItems));
//   m_form.Combo(kType).AddString("...");
//
// Without places in the table the controls flow: label and field in rows, groups in columns. What comes before the
// first group stands above them all, the buttons after the last one below.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/controls/button.h"
#include "platform/controls/combo_box.h"
#include "platform/controls/list_ctrl.h"
#include "platform/controls/spin_button.h"
#include "platform/controls/static.h"

enum class EFormItem {
  kLabel,
  kEdit,
  kNumber,  // an edit with a spin button, whose id is the next one
  kDigits,  // an edit for a number without one
  kMemo,    // several lines
  kCombo,
  kTypingCombo,
  kList,
  kColumns,  // a list with a heading; the cells of a row are set off by tabs
  kCheck,
  kRadio,
  kFirstRadio,  // begins a group
  kButton,
  kValueButton,  // shows what it changes; its caption is set later
  kFact,         // a text that follows from other fields; set later, too
  kGroup,        // a frame with a title around all up to the end
  kEndGroup
};

enum EFormPlace { kNewRow, kBeside, kInstead };  // in the place of the one before: only one of them is shown

struct CFormItem {
  EFormItem kind;
  int nId = 0;
  const char* pszText = "";  // the control's own, or the label before a field
  int nColumns = 0;          // width; 0: the usual one
  EFormPlace place = kNewRow;
  int nRows = 0;  // of lists and memos; 0: the usual number
  CRect units;    // the place in dialog units, for those that have one
  std::vector<CListColumn> aColumns = {};
};

class CForm {
 public:
  // Returns the client size that the controls need. Takes the place of what the form had before.
  CSize Create(CWnd& parent, const std::vector<CFormItem>& aItems, int nMostHeight = 640);

  CEdit& Edit(int nId) { return Get<CEdit>(nId); }
  CSpinButton& Spin(int nId) { return Get<CSpinButton>(nId); }
  CComboBox& Combo(int nId) { return Get<CComboBox>(nId); }
  CListBox& List(int nId) { return Get<CListBox>(nId); }  // with columns or without
  CButton& Button(int nId) { return Get<CButton>(nId); }
  CWnd& Control(int nId) { return Get<CWnd>(nId); }
  bool Has(int nId) const;

  // With the label and the arrows that belong to it.
  void Enable(int nId, bool bEnable);
  void Show(int nId, bool bShow);
  void Remove(int nId);

 private:
  struct CControl {
    int nId;
    std::unique_ptr<CWnd> pWnd;
    std::unique_ptr<CStatic> pLabel;
  };

  template <class T>
  T& Get(int nId) {
    return dynamic_cast<T&>(*Find(nId).pWnd);
  }
  void Clear();
  static void Discard(CControl& control);
  CControl& Find(int nId);
  std::vector<CWnd*> GetParts(int nId);
  void Make(CWnd& parent, const CFormItem& item, const CRect& label, const CRect& rect);

  std::vector<CControl> m_aControls;
};

// Moves values between a window's members and its controls, one way or the other.
//
//   void CAirEditView::DoDataExchange(CDataExchange& dx) {
//     dx.Text(kName, m_strName);
//     dx.Selection(kNation, m_nNation);
//   }
class CDataExchange {
 public:
  // With an id only that control takes part.
  CDataExchange(CWnd& wnd, bool bSave, int nOnly = 0) : m_wnd(wnd), m_bSave(bSave), m_nOnly(nOnly) {}

  bool IsSaving() const { return m_bSave; }
  void Text(int nId, std::string& strText);
  void Number(int nId, int& nValue);  // a half-typed one keeps the old value
  void Check(int nId, bool& bValue);
  void Radio(int nFirstId, int& nIndex);
  void Selection(int nId, int& nIndex);  // of a list or a combo

 private:
  CWnd* Find(int nId) const { return m_nOnly && nId != m_nOnly ? nullptr : m_wnd.GetChild(nId); }

  CWnd& m_wnd;
  bool m_bSave;
  int m_nOnly;
};
