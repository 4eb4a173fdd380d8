// Drop-down lists. The rectangle given includes the open list; the closed field is one row with its border.
//
// A kind whose rows have colours overrides DrawRow.
#pragma once

#include "platform/controls/edit.h"
#include "platform/controls/list_box.h"

class CComboBox;

// What opens: a list above everything else, which belongs to no dialog.
class CDropDown : public CWnd {
 public:
  explicit CDropDown(CComboBox& combo) : m_combo(combo) {}

  void OnDrawItem(const CDrawItem& item) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnPopupCancel() override;

 private:
  CComboBox& m_combo;
};

class CDropList : public CListBox {
 public:
  explicit CDropList(CComboBox& combo) : m_combo(combo) {}

  // A row lights up below the mouse; the press chooses it.
  void OnMouseMove(const CMousePoint& point) override;
  void OnLButtonDown(const CMousePoint&) override {}
  void OnLButtonDblClk(const CMousePoint&) override {}
  void OnLButtonUp(const CMousePoint& point) override;

 private:
  CComboBox& m_combo;
};

class CComboBox : public CWnd {
 public:
  enum EKind { kTexts, kTyping };

  CComboBox() : m_drop(*this), m_list(*this) {}

  bool Create(CWnd& parent, int nId, const CRect& rect, EKind kind = kTexts, int nSpacing = 4);

  // The rows: as in any list.
  CListBox& GetList() { return m_list; }
  int GetCount() const { return m_list.GetCount(); }
  void SetCount(int nCount);
  int AddString(const std::string& strText) { return m_list.AddString(strText); }
  void SetTexts(std::shared_ptr<const std::vector<std::string>> pTexts);
  int GetCurSel() const { return m_list.GetCurSel(); }
  void SetCurSel(int i);        // no notice
  std::string GetText() const;  // typed, or of the chosen row
  void SetText(const std::string& strText) { m_edit.ShowText(strText); }

  void Open();
  void Close(bool bAccept);
  bool IsOpen() const { return m_drop.IsWindow(); }

  void OnCreate() override;
  void OnDestroy() override { Close(false); }
  void OnPaint(CCanvas& canvas) override;
  void OnEnable(bool bEnable) override;
  void OnSetFocus() override;
  void OnKillFocus(CWnd* pOther) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  bool OnMouseWheel(int nDelta, const CMousePoint& point) override;
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;
  void OnNotice(int nId, ENotice notice) override;

 protected:
  virtual void DrawRow(const CDrawItem& item);  // of the open list or in the closed field; row -1: nothing is chosen

 private:
  friend class CDropDown;

  void ChooseByPlayer(int i);
  CRect GetArrowRect() const;

  EKind m_kind = kTexts;
  int m_nListHeight = 0;
  CDropDown m_drop;
  CDropList m_list;
  CEdit m_edit;        // only for typing
  int m_nBefore = -1;  // the selection when it was opened
  CWheel m_wheel;
};
