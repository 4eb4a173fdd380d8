// One row of an editor's table: a control, what it edits, its limits, and who may change it. The editor makes rows with
// Number(), Choice() and so on (record_editor.h); what a row adds to that follows it:
//
//   Number("鉄", &CAir::m_nIron, 4).In(1, 900).InTens();
//   Number("軽油消費", &CAir::m_nLightOilUse, 4).Beside();
//   Choice("運用区分", &CAir::m_nRole, AirRoleNames, 10).Locked();
//   Text("名称", &CAir::m_strName, 16).OpenIf([](const CAir& air) { return air.m_bCustom; }).AtMost(14);
//
// The player's changes are tested when he leaves the editor, so that he may type in any order. Whoever makes scenarios
// is held to what the fields take.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/controls/form.h"
#include "platform/text.h"
#include "ui/entry_list.h"

struct CLimits {
  int nLeast = 0;
  int nMost = 0;         // 0: there is nothing to enter
  bool bOrNone = false;  // 0 will do, too

  bool Hold(int n) const { return (n >= nLeast && n <= nMost) || (bOrNone && n == 0); }
};

// How an editor tells that a number is out of its limits.
struct CLimitTexts {
  const char* pszRange = "は%d～%dの範囲で入力してください";
  const char* pszNothing = "は０に設定してください";
};

// The row without the type of its record.
struct CFieldRow {
  template <class Result>
  using COf = std::function<Result(void* pRecord)>;

  CFormItem item;
  std::vector<CFormItem> aMore = {};  // controls that belong to it, with the ids after its own
  std::string strName = {};           // in messages

  // The value to or from its control; what the player can't type is only shown.
  std::function<void(CDataExchange& dx, void* pRecord)> exchange = {};
  COf<void> show = {};
  COf<int> getNumber = {};
  COf<std::string> getText = {};

  std::shared_ptr<CEntryList> pEntries = {};
  COf<void> press = {};  // its button, or an entry by double click
  COf<void> then = {};   // other fields follow a change

  bool bLocked = false;   // the player only reads it
  COf<bool> isOpen = {};  // may the player change it? Without a test: as the whole record
  COf<bool> isNeeded = {};
  COf<bool> isShown = {};
  std::vector<COf<std::string>> aRules = {};  // what is wrong, to follow the record's name; empty: nothing
};

std::string GetLimitFault(const CFieldRow& row, const CLimitTexts& texts, int nValue, CLimits limits);
std::string GetTensFault(const CFieldRow& row, int nValue);
std::string GetLengthFault(const CFieldRow& row, const std::string& strText, int nMost);

template <class T>
class CField {
 public:
  CField(CFieldRow& row, const CLimitTexts& texts) : m_pRow(&row), m_pTexts(&texts) {}

  const CField& Beside() const { return m_pRow->item.place = kBeside, *this; }
  const CField& Instead() const { return m_pRow->item.place = kInstead, *this; }  // of the one before
  const CField& Wide(int nColumns) const { return m_pRow->item.nColumns = nColumns, *this; }
  const CField& Called(const std::string& strName) const { return m_pRow->strName = strName, *this; }
  const CField& FilledBy(const char* pszButton) const {  // a list
    return m_pRow->aMore.front().pszText = pszButton, *this;
  }

  // ---- who may change it
  const CField& Locked() const { return m_pRow->bLocked = true, *this; }
  template <class Test>
  const CField& OpenIf(Test test) const {
    return m_pRow->isOpen = Typed(test), *this;
  }
  const CField& AlwaysOpen() const {
    return OpenIf([](const T&) { return true; });
  }
  template <class Test>
  const CField& Needs(Test test) const {  // greyed without
    return m_pRow->isNeeded = Typed(test), *this;
  }
  template <class Test>
  const CField& ShownIf(Test test) const {
    return m_pRow->isShown = Typed(test), *this;
  }

  // ---- what it may be
  const CField& In(int nLeast, int nMost) const {
    return In([=](const T&) { return CLimits{nLeast, nMost}; });
  }
  template <class Limits>
  const CField& In(Limits getLimits) const {
    return AddRule([pRow = m_pRow, texts = *m_pTexts, getLimits](T& record) {
      return GetLimitFault(*pRow, texts, pRow->getNumber(&record), getLimits(record));
    });
  }
  const CField& InTens() const {  // from 100 on
    return AddRule([pRow = m_pRow](T& record) { return GetTensFault(*pRow, pRow->getNumber(&record)); });
  }
  const CField& AtMost(int nColumns) const {  // of a text
    return AddRule(
        [pRow = m_pRow, nColumns](T& record) { return GetLengthFault(*pRow, pRow->getText(&record), nColumns); });
  }
  // Tells what is wrong: "の国籍は日本に設定してください". What begins with a blank stands without the record's name.
  template <class Rule>
  const CField& AddRule(Rule rule) const {
    return m_pRow->aRules.push_back(Typed(rule)), *this;
  }

  template <class Change>
  const CField& Then(Change change) const {
    return m_pRow->then = Typed(change), *this;
  }

 private:
  template <class Function>
  static auto Typed(Function function) {
    return [function](void* p) { return function(*static_cast<T*>(p)); };
  }

  CFieldRow* m_pRow;
  const CLimitTexts* m_pTexts;
};
