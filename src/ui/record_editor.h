// Editor forms: one record of an array at a time, every change is written into it at once.
//
//   class CEngineEditView : public CRecordEditView {
//     std::vector<CFormItem> GetFields() const override { return {{EFormItem::kEdit, 1034, "名称", 20}, ...}; }
//     void Exchange(CDataExchange& dx, int i) override {
//       CEngine& engine = *ActiveDoc().GetEngine(i);
//       dx.Text(1034, engine.m_strName);
//       dx.Number(1048, engine.m_nIron);
//     }
//     ... count, names, adding and removing of records ...
//   };
//
// A field that refers to another record is a combo of names with "なし" at its end:
//
//   void CArmyEditView::FillForm() { FillNames(GetForm().Combo(kRute), ActiveDoc().GetArmyRuteArray()); }
//   void CArmyEditView::Exchange(CDataExchange& dx, int i) { ExchangeLink(dx, kRute, army.m_pRute, GetArmyRuteArray());
//   }
//
// Lists whose entries can be edited are in entry_list.h. Page Up and Page Down go through the records.
//
// The selector, and the buttons below the fields, are the same in all editors. While the player edits a scenario he
// can't change its structure, and leaves only through the checks ("戻る") or by giving up.
#pragma once

#include <string>
#include <vector>

#include "platform/record_array.h"
#include "platform/view.h"

enum ERecordControl {
  kRecordNumber = 1031,
  kRecordSpin,
  kRecordName,
  kRecordAdd = 1035,
  kRecordDelete,
  kRecordUp,
  kRecordDown,
  kEditorBack,
  kEditorAbandon = 1085,
  kPageUp = 32883,
  kPageDown,
};

class CRecordEditView : public CFormView {
 public:
  bool m_bUserEdit = false;

  int GetCurrent() const { return m_nCurrent; }  // -1: none
  void Show(int i);

  void OnInitialUpdate() override;
  void DoDataExchange(CDataExchange& dx) override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnCommand(int nCommand) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnContextMenu(CPoint screen) override;

 protected:
  virtual std::vector<CFormItem> GetFields() const = 0;
  virtual void Exchange(CDataExchange& dx, int i) = 0;  // the record's fields and their controls

  virtual int GetRecordCount() const = 0;
  virtual std::string GetRecordName(int i) const = 0;
  virtual void AddRecord() = 0;
  virtual void RemoveRecord(int i) = 0;
  virtual void SwapRecords(int i, int j) = 0;

  virtual void FillForm() {}                              // lists of the form, once
  virtual void OnShown(int /*i*/) {}                      // what can be changed in this record
  virtual void OnFieldChanged(int /*nId*/, int /*i*/) {}  // it is in the record already
  // The rule that the record breaks, to follow "ID:%d": " 名称は..." or QuoteName(i) + "の..."; empty: none.
  virtual std::string CheckRecord(int /*i*/) const { return {}; }
  std::string QuoteName(int i) const { return "「" + GetRecordName(i) + "」"; }
  virtual int GetPageUpStep() const { return 1; }
  virtual int GetBackStep() const { return 0; }  // tells the main frame that this editor has been left

 private:
  void RefillSelector();
  void WriteField(int nId);
  void Leave();

  int m_nCurrent = -1;
  bool m_bReady = false;
};

template <class T>
void FillNames(CComboBox& combo, const CRecordArray<T>& records) {
  const auto pNames = std::make_shared<std::vector<std::string>>();
  for (const T* pRecord : records) pNames->push_back(pRecord->m_strName);
  pNames->push_back("なし");
  combo.SetTexts(pNames);
}

template <class T>
void ExchangeLink(CDataExchange& dx, int nId, CLink<T>& link, const CRecordArray<T>& records) {
  const int nBefore = link ? records.IndexOf(link) : records.GetSize();
  int i = nBefore;
  dx.Selection(nId, i);
  if (i != nBefore) link = records.GetAt(i);
}
