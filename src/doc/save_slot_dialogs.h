// "データセーブ" and "データロード": the list of the slots, and the question under which name a game is saved, or
// whether this is the one to load.
#pragma once

#include <array>
#include <bitset>
#include <memory>
#include <string>
#include <vector>

#include "doc/save_slots.h"
#include "platform/controls/form.h"
#include "platform/controls/list_box.h"
#include "platform/dialog.h"
#include "platform/font.h"

class CKavrelDoc;
class CSinarioHeader;

// The titles above the columns of a list.
class CSlotListHeader {
 public:
  struct CColumn {
    const char* pszTitle;
    int nChars;
  };
  explicit CSlotListHeader(std::vector<CColumn> aColumns) : m_aColumns(std::move(aColumns)) {}

  int GetHeight(const CFont& font) const { return font.GetHeight() + 3; }
  int GetTotalWidth(const CFont& font) const;
  CRect GetColumnRect(const CFont& font, int i, const CRect& row) const;  // its part of a row
  void Paint(CCanvas& canvas, const CFont& font, const CRect& rect) const;

 private:
  std::vector<CColumn> m_aColumns;
};

// The header lies in the list's own frame: it moves, hides and goes with it.
class CSlotListBox : public CListBox {
 public:
  CSlotListBox();

  const CSlotListHeader& GetHeader() const { return m_header; }

  CRect GetBorderWidths() const override { return {0, m_header.GetHeight(GetFont()), 0, 0}; }
  void OnPaintBorder(CCanvas& canvas, const CRect& outer) override;
  void OnBorderPress(CPoint) override { SetFocus(); }

 private:
  CSlotListHeader m_header;
};

class CSaveSlotDlg : public CDialog {
 public:
  CSaveSlotDlg(CWnd* pParent, CKavrelDoc& doc, bool bSave);
  ~CSaveSlotDlg() override;

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void OnOK() override;
  int OnMeasureItem(int nId) override;
  void OnDrawItem(const CDrawItem& item) override;
  void OnNotice(int nId, ENotice notice) override;
  EKeyAnswer OnKeyToItem(int nId, const CKeyPress& key) override;

 private:
  bool Save(int nSlot);
  bool Load(int nSlot);
  void Erase(int nSlot);
  void EnableOk();

  CKavrelDoc& m_doc;
  const bool m_bSave;
  std::bitset<kSaveSlots> m_used;
  std::array<std::unique_ptr<CSinarioHeader>, kSaveSlots> m_aHeaders;  // null: an empty slot, or a damaged file
  CSlotListBox m_list;
  CButton m_ok;
  CButton m_cancel;
};

class CSaveNameDlg : public CDialog {
 public:
  CSaveNameDlg(CWnd* pParent, const CSinarioHeader& header, bool bSave, bool bOverwrites);

  std::string m_strName;  // that the player has given

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void OnOK() override;
  void DoDataExchange(CDataExchange& exchange) override;

 private:
  const bool m_bSave;
  const bool m_bOverwrites;
  std::string m_strSinario;
  std::string m_strState;
  CForm m_form;
};
