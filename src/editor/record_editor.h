// Editors: one record at a time in a form, every change is written into it at once. An editor is a table with a row for
// each field:
//
//   class CEngineEditor : public CRecordEditor<CEngine> {
//    public:
//     CEngineEditor() : CRecordEditor(DOC_RECORDS(Engine, Engines)) {}
//
//    protected:
//     bool IsOpenToPlayer(const CEngine& engine) const override { return engine.IsJapanese(); }
//     void MakeTable() override {
//       Group("性能");
//       Choice("種別", &CEngine::m_nKind, EngineKindNames, 10).Locked();
//       Group("生産");
//       Number("鉄", &CEngine::m_nIron, 4).In(1, 900).InTens();
//       if (!IsPlayer()) Number("ストック", &CEngine::m_nStock, 6);
//       Change("全部生産可能", [] { ... });
//     }
//   };
//
// The value of a row is a member, or a function that returns a reference to it: so loops make the rows of slots.
// Whoever makes scenarios opens editors beside the game (frame/editor_commands.cpp). The player has them
// before a new game (CEditorDlg): he can't change the structure of the data, and leaves only through the checks or by
// giving up. What else the rows can do stands in field_row.h.
#pragma once

#include <deque>
#include <map>
#include <memory>

#include "doc/kavrel_doc.h"
#include "editor/field_row.h"
#include "editor/name_pick_dialog.h"
#include "platform/dialog.h"
#include "platform/menu.h"
#include "platform/record_array.h"
#include "platform/view.h"
#include "ui/info_frame.h"
#include "ui/question.h"

enum ERecordControl {
  kRecordNumber = kFirstControl,
  kRecordSpin,  // its arrows
  kRecordName,
  kRecordByName,
  kRecordAdd,
  kRecordDelete,
  kRecordUp,
  kRecordDown,
  kEditorBack,
  kEditorAbandon,
  kPageUp,  // the keys
  kPageDown,
  kFirstRecordRow,  // the rows' controls follow
};

// Does it, and says so when nothing has changed by it.
void ChangeOrTell(const std::function<void()>& change);
// Nothing holds any that could go; else the reason is told.
bool MayRemoveRecords();

// What all editors do, whatever their records are.
class CRecordEditView : public CFormView, public CInfoView {
 public:
  explicit CRecordEditView(bool bPlayer) : CInfoView(static_cast<CWnd&>(*this)), m_bPlayer(bPlayer) {}

  bool IsPlayer() const { return m_bPlayer; }
  int GetCurrent() const { return m_nCurrent; }  // -1: none
  void Show(int i);
  void ShowRecord(const void* pRecord);
  CSize GetFormSize() const { return m_formSize; }
  // The control of a row, by its label; of several, the one after so many.
  CWnd& GetField(std::string_view label, int nSkipped = 0);

  // Tests what the player may have changed. At the first fault he is told of it, and stands in the field.
  bool Check();

  // The menu bar. Whoever changes nothing by a change is told so.
  void Command(const char* pszText, std::function<void()> run) { m_aCommands.push_back({pszText, std::move(run)}); }
  void Change(const char* pszText, std::function<void()> change) {
    Command(pszText, [change = std::move(change)] { ChangeOrTell(change); });
  }

  void OnInitialUpdate() override;
  void DoDataExchange(CDataExchange& dx);
  void RefreshAll() override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState&) override { return true; }  // items of its menu can be chosen
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;
  bool OnContextMenu(CPoint screen) override;
  void OnStep(CStep& step) override;
  void OnDataChanged(int nKind, const void* pRecord) override;
  void OnFrameActivated(bool bActive) override {
    if (bActive) RefreshSoon();  // a route may have been plotted
  }
  void OnDestroy() override;

 protected:
  struct CCommand {
    const char* pszText;
    std::function<void()> run;
  };
  using CNames = std::shared_ptr<const std::vector<std::string>>;

  virtual void MakeTable() = 0;

  virtual int GetRecordCount() const = 0;
  virtual void* GetRecordAt(int i) const = 0;
  virtual std::string GetRecordName(int i) const = 0;
  virtual std::string GetSortName(int i) const { return GetRecordName(i); }
  virtual bool CanAdd() const = 0;
  virtual bool CanRemove() const = 0;
  virtual bool CanSwap() const = 0;
  virtual void AddRecord() = 0;
  virtual void RemoveRecord(int i) = 0;
  virtual void SwapRecords(int i, int j) = 0;
  virtual bool IsRecordOpenToPlayer(void*) const { return true; }
  virtual std::string CheckRecord(void*) const { return {}; }  // what no single field tells; as the rules of rows
  virtual void SettleRecord(void*) {}
  virtual bool IsAlone() const { return false; }
  virtual bool ClosesOnRightClick() const;
  virtual int GetPageUpStep() const { return 1; }
  virtual int GetShownAfterRemoval(int /*i*/) const { return GetRecordCount() - 1; }
  virtual int GetNameColumns() const { return 28; }

  CFieldRow& AddRow(CFormItem item);
  CFieldRow& AddEntryRow(const char* pszLabel, int nRows);
  size_t GetNextRow() const { return m_aRows.size(); }
  int GetSelectedEntry(size_t nRow) const { return m_aRows[nRow].pEntries->GetSelected(); }
  void Group(const char* pszText) { AddRow({EFormItem::kGroup, 0, pszText}); }
  void Label(const char* pszText) { AddRow({EFormItem::kLabel, 0, pszText}); }  // begins a row
  void Unit(const char* pszText) { AddRow({EFormItem::kLabel, 0, pszText}).item.place = kBeside; }
  // The list of a combo, filled once for all that share it before each showing.
  using CNamesKey = std::pair<void (*)(), std::string>;
  const CNames& GetNames(const CNamesKey& key, const std::function<std::vector<std::string>()>& collect);
  void AfterChange();  // the windows of the game follow
  void ShowNewRecord(const void* pRecord);
  bool HasFault(int i);
  static std::string FormatTurn(int nTurn);
  static std::string FormatReal(double dValue);
  static double ToReal(const std::string& strText, double dBefore);  // half-typed it stays
  bool AskForTurn(int& nTurn);                                       // false: he has given up

  CLimitTexts m_limitTexts;

 private:
  bool IsOpen(const CFieldRow& row, void* pRecord) const;
  CFieldRow* FindRow(int nId);
  void* GetShown() const { return GetRecordAt(m_nCurrent); }
  void RefillSelector();
  void ShowFields(bool bAll);
  void WriteField(int nId);
  std::string FindFault(int i, CFieldRow*& pRow);

  bool m_bPlayer;
  bool m_bReady = false;
  bool m_bChanging = false;
  int m_nCurrent = -1;
  const void* m_pCurrent = nullptr;  // only compared: it may have gone
  CSize m_formSize;
  std::deque<CFieldRow> m_aRows;  // they stay where they are when more come
  std::vector<CCommand> m_aCommands;
  std::vector<int> m_aByName;
  std::map<CNamesKey, CNames> m_names;
};

// The same in a dialog. The player leaves it with "戻る" or by giving up; else it only closes.
class CEditorDlg : public CDialog {
 public:
  CEditorDlg(CWnd* pParent, std::string strCaption, CRecordEditView& editor)
      : CDialog(pParent, std::move(strCaption)), m_editor(editor) {}

  bool OnInitDialog() override;
  std::string m_strFirstCheck;  // announces that all is tested as soon as it opens

  void OnFirstIdle() override;
  void OnOK() override;
  void OnCancel() override;

 private:
  CRecordEditView& m_editor;
};

bool ConfirmAbandon();  // "エディット中断": back to the title?

// Where the records of an editor are, and how they come and go. What is missing can't be done.
template <class T>
struct CRecordKind {
  // One record, without a selector.
  static CRecordKind Alone(T& record) {
    CRecordArray<T> alone;
    alone.Add(&record);
    return {.getAll = [alone] { return alone; }, .bAlone = true};
  }

  std::function<CRecordArray<T>()> getAll;
  std::function<void()> add = {};
  std::function<void(int)> remove = {};
  std::function<void(int, int)> swap = {};
  bool bAlone = false;
};

// A whole table of the document, for CRecordKind and for links.
template <auto pGetArray>
auto All() {
  auto& records = (ActiveDoc().*pGetArray)();
  return CRecordArray<typename std::remove_reference_t<decltype(records)>::Record>(records);
}

#define DOC_RECORDS(One, Several)                                                                                 \
  {                                                                                                               \
    All<&CKavrelDoc::Get##One##Array>, [] { ActiveDoc().Add##One(); }, [](int i) { ActiveDoc().Remove##One(i); }, \
        [](int i, int j) { ActiveDoc().Swap##Several(i, j); }                                                     \
  }

// How lists call a record.
template <class T>
std::string NameOf(const T& record) {
  if constexpr (requires { record.GetLabel(); })
    return record.GetLabel();
  else if constexpr (requires { record.m_strName; })
    return record.m_strName;
  else
    return {};  // its editor has one for it
}

template <class T>
class CRecordEditor : public CRecordEditView {
 public:
  using Kind = CRecordKind<T>;

  explicit CRecordEditor(Kind kind, bool bPlayer = false) : CRecordEditView(bPlayer), m_kind(std::move(kind)) {}

  T* GetCurrentRecord() const { return m_kind.getAll().GetAt(GetCurrent()); }

 protected:
  virtual std::string GetName(const T& record) const { return NameOf(record); }
  virtual bool IsOpenToPlayer(const T&) const { return true; }
  virtual std::string CheckWhole(T&) const { return {}; }
  // A value is final, or another record comes: what hangs on the record can follow.
  virtual void Settle(T&) {}

  // ---- rows

  template <class Access>
  CField<T> Text(const char* pszLabel, Access access, int nColumns = 20) {
    CFieldRow& row = AddRow({EFormItem::kEdit, 0, pszLabel, nColumns});
    row.exchange = [access, &row](CDataExchange& dx, void* p) { dx.Text(row.item.nId, Get(access, p)); };
    row.getText = [access](void* p) { return Get(access, p); };
    return Field(row);
  }
  // A text that is more than a member.
  template <class GetText, class SetText>
  CField<T> TextBy(const char* pszLabel, GetText getText, SetText setText, int nColumns = 20) {
    CFieldRow& row = AddRow({EFormItem::kEdit, 0, pszLabel, nColumns});
    row.exchange = [=, &row](CDataExchange& dx, void* p) {
      std::string strText = getText(*static_cast<T*>(p));
      dx.Text(row.item.nId, strText);
      if (dx.IsSaving()) setText(*static_cast<T*>(p), strText);
    };
    row.getText = [=](void* p) { return getText(*static_cast<T*>(p)); };
    return Field(row);
  }
  // As many digits as columns.
  template <class Access>
  CField<T> Number(const char* pszLabel, Access access, int nColumns = 6, int nLeast = 0) {
    CFieldRow& row = AddRow({EFormItem::kDigits, 0, pszLabel, nColumns});
    row.exchange = [access, nLeast, &row, this](CDataExchange& dx, void* p) {
      int n = Get(access, p);
      dx.Number(row.item.nId, n);
      if (dx.IsSaving()) Get(access, p) = IsPlayer() ? n : std::max(n, nLeast);
    };
    row.getNumber = [access](void* p) { return static_cast<int>(Get(access, p)); };
    return Field(row);
  }
  // A number that is kept in another way.
  template <class GetNumber, class SetNumber>
  CField<T> NumberBy(const char* pszLabel, GetNumber getNumber, SetNumber setNumber, int nColumns = 6) {
    CFieldRow& row = AddRow({EFormItem::kDigits, 0, pszLabel, nColumns});
    row.exchange = [=, &row](CDataExchange& dx, void* p) {
      int n = getNumber(*static_cast<T*>(p));
      dx.Number(row.item.nId, n);
      if (dx.IsSaving()) setNumber(*static_cast<T*>(p), n);
    };
    row.getNumber = [=](void* p) { return getNumber(*static_cast<T*>(p)); };
    return Field(row);
  }
  template <class Access>
  CField<T> Real(const char* pszLabel, Access access, int nColumns = 8) {
    CFieldRow& row = AddRow({EFormItem::kEdit, 0, pszLabel, nColumns});
    row.exchange = [access, &row](CDataExchange& dx, void* p) {
      std::string strText = FormatReal(Get(access, p));
      dx.Text(row.item.nId, strText);
      if (dx.IsSaving()) Get(access, p) = ToReal(strText, Get(access, p));
    };
    return Field(row);
  }
  template <class Access>
  CField<T> Check(const char* pszText, Access access) {
    CFieldRow& row = AddRow({EFormItem::kCheck, 0, pszText});
    row.exchange = [access, &row](CDataExchange& dx, void* p) { dx.Check(row.item.nId, Get(access, p)); };
    return Field(row);
  }
  // The value is the place in the list. With "なし" at its end that stands for the value given.
  template <class Access, class Names>
  CField<T> Choice(const char* pszLabel, Access access, const Names& names, int nColumns = 12) {
    const auto pNames = std::make_shared<const std::vector<std::string>>(std::begin(names), std::end(names));
    return Pick(
        pszLabel, [pNames] { return pNames; }, [=](T& record) { return std::invoke(access, record); },
        [=](T& record, int i) { std::invoke(access, record) = i; }, nColumns);
  }
  template <class Access, class Names>
  CField<T> ChoiceOrNone(const char* pszLabel, Access access, const Names& names, int nNone, int nColumns = 12) {
    auto pNames = std::make_shared<std::vector<std::string>>(std::begin(names), std::end(names));
    const int nLast = static_cast<int>(pNames->size());
    pNames->push_back("なし");
    return Pick(
        pszLabel, [pNames] { return pNames; },
        [=](T& record) { return std::invoke(access, record) == nNone ? nLast : std::invoke(access, record); },
        [=](T& record, int i) { std::invoke(access, record) = i == nLast ? nNone : i; }, nColumns);
  }
  // A reference to one of those records. Without a text for none there has to be one.
  template <class Access, class Target>
  CField<T> Link(const char* pszLabel, Access access, CRecordArray<Target> (*getTargets)(), int nColumns = 20,
                 const char* pszNone = "なし") {
    return Pick(
        pszLabel, [=, this] { return GetTargetNames(getTargets, pszNone); },
        [=](T& record) {
          const auto& link = std::invoke(access, record);
          return link ? getTargets().IndexOf(link) : getTargets().GetSize();
        },
        [=](T& record, int i) { std::invoke(access, record) = getTargets().GetAt(i); }, nColumns);
  }
  // Any other choice from a list: its texts, and the place of the value in them. A value without one stays.
  template <class Get, class Set>
  CField<T> Pick(const char* pszLabel, std::function<CNames()> getNames, Get get, Set set, int nColumns) {
    CFieldRow& row = AddRow({EFormItem::kCombo, 0, pszLabel, nColumns});
    row.exchange = [=, &row, this](CDataExchange& dx, void* p) {
      T& record = *static_cast<T*>(p);
      CComboBox& combo = GetForm().Combo(row.item.nId);
      if (!dx.IsSaving() && !combo.IsOpen()) {
        combo.SetTexts(getNames());
        combo.SetCurSel(get(record));
      }
      if (dx.IsSaving() && combo.GetCurSel() >= 0) set(record, combo.GetCurSel());
    };
    return Field(row);
  }
  // A button that shows what it changes.
  template <class GetText, class Press>
  CField<T> ValueButton(const char* pszLabel, GetText getText, Press press, int nColumns = 20) {
    CFieldRow& row = AddRow({EFormItem::kValueButton, 0, pszLabel, nColumns});
    row.show = [=, &row, this](void* p) {
      GetForm().Control(row.item.nId).SetCaption(EscapeMnemonic(getText(*static_cast<T*>(p))));
    };
    row.press = [=](void* p) { press(*static_cast<T*>(p)); };
    return Field(row);
  }
  // A turn's serial, shown as its date. Below 0 there is none.
  template <class Access>
  CField<T> Date(const char* pszLabel, Access access, std::function<std::string(int)> format = FormatTurn) {
    return ValueButton(
        pszLabel, [=](T& record) { return format(std::invoke(access, record)); },
        [=, this](T& record) { AskForTurn(std::invoke(access, record)); });
  }
  // What follows from the fields.
  template <class GetText>
  CField<T> Fact(const char* pszLabel, GetText getText, int nColumns = 12) {
    CFieldRow& row = AddRow({EFormItem::kFact, 0, pszLabel, nColumns});
    row.show = [=, &row, this](void* p) {
      GetForm().Control(row.item.nId).SetCaption(getText(*static_cast<const T*>(p)));
    };
    return Field(row);
  }
  template <class Press>
  CField<T> Button(const char* pszText, Press press) {
    CFieldRow& row = AddRow({EFormItem::kButton, 0, pszText});
    row.press = [press](void* p) { press(*static_cast<T*>(p)); };
    return Field(row);
  }
  // A list to read: the cells of a row set off by tabs. A double click can open one.
  template <class Texts>
  CField<T> Rows(const std::vector<CListColumn>& aColumns, int nRows, Texts getTexts,
                 std::function<void(T&, int i)> openRow = {}) {
    CFieldRow& row = AddRow({.kind = EFormItem::kColumns, .nRows = nRows, .aColumns = aColumns});
    row.show = [getTexts, &row, this](void* p) {
      CListBox& list = GetForm().List(row.item.nId);
      const int nSelected = list.GetCurSel(), nTop = list.GetTopIndex();
      list.ResetContent();
      for (const std::string& strText : getTexts(*static_cast<const T*>(p))) list.AddString(strText);
      list.SetTopIndex(nTop);
      list.SetCurSel(nSelected);
    };
    if (openRow)
      row.press = [=, &row, this](void* p) {
        const int i = GetForm().List(row.item.nId).GetCurSel();
        if (i >= 0) openRow(*static_cast<T*>(p), i);
      };
    return Field(row);
  }

  // A list whose entries can be added, changed and moved: as in CEntryList, of the record that is shown.
  struct CEntries {
    std::function<int(T&)> getCount;
    std::function<std::string(T&, int i)> getText;
    std::function<int(T&, int i)> edit;
    std::function<void(T&, int i)> remove;
    std::function<void(T&, int i, int j)> swap;
  };
  CField<T> Entries(const char* pszLabel, const CEntries& entries, int nRows = 8) {
    CFieldRow& row = AddEntryRow(pszLabel, nRows);
    CEntryList& list = *row.pEntries;
    list.getCount = [=, this] { return GetCurrentRecord() ? entries.getCount(*GetCurrentRecord()) : 0; };
    list.getText = [=, this](int i) { return entries.getText(*GetCurrentRecord(), i); };
    list.edit = [=, this](int i) { return entries.edit(*GetCurrentRecord(), i); };
    list.remove = [=, this](int i) { entries.remove(*GetCurrentRecord(), i); };
    list.swap = [=, this](int i, int j) { entries.swap(*GetCurrentRecord(), i, j); };
    return Field(row);
  }
  // References in an order. A new one comes after the one that is selected.
  template <class Access, class Target>
  CField<T> Links(const char* pszLabel, Access access, CRecordArray<Target> (*getTargets)(), int nRows = 8) {
    const size_t nRow = GetNextRow();
    return Entries(pszLabel,
                   {.getCount = [=](T& record) { return static_cast<int>(std::invoke(access, record).size()); },
                    .getText = [=](T& record, int i) { return NameOf(*std::invoke(access, record)[i]); },
                    .edit =
                        [=, this](T& record, int i) {
                          auto& links = std::invoke(access, record);
                          const auto targets = getTargets();
                          std::vector<std::string> aNames;
                          for (const Target* pTarget : targets) aNames.push_back(NameOf(*pTarget));
                          const int nPicked = PickName(GetTopWindow(), pszLabel, std::move(aNames),
                                                       i < 0 ? -1 : targets.IndexOf(links[i]));
                          if (nPicked < 0) return -1;
                          const int nSelected = GetSelectedEntry(nRow);
                          if (i < 0) {
                            i = nSelected < 0 ? static_cast<int>(links.size()) : nSelected + 1;
                            links.emplace(links.begin() + i);
                          }
                          links[i] = targets.GetAt(nPicked);
                          return i;
                        },
                    .remove =
                        [=](T& record, int i) {
                          auto& links = std::invoke(access, record);
                          links.erase(links.begin() + i);
                        },
                    .swap =
                        [=](T& record, int i, int j) {
                          auto& links = std::invoke(access, record);
                          std::swap(links[i], links[j]);
                        }},
                   nRows);
  }

  // ---- for CRecordEditView

  int GetRecordCount() const override { return m_kind.getAll().GetSize(); }
  void* GetRecordAt(int i) const override { return m_kind.getAll().GetAt(i); }
  std::string GetRecordName(int i) const override { return GetName(*m_kind.getAll()[i]); }
  bool IsAlone() const override { return m_kind.bAlone; }
  bool CanAdd() const override { return m_kind.add != nullptr; }
  bool CanRemove() const override { return m_kind.remove != nullptr; }
  bool CanSwap() const override { return m_kind.swap != nullptr; }
  void AddRecord() override { m_kind.add(); }
  void RemoveRecord(int i) override { m_kind.remove(i); }
  void SwapRecords(int i, int j) override { m_kind.swap(i, j); }
  bool IsRecordOpenToPlayer(void* p) const override { return IsOpenToPlayer(*static_cast<const T*>(p)); }
  std::string CheckRecord(void* p) const override { return CheckWhole(*static_cast<T*>(p)); }
  void SettleRecord(void* p) override { Settle(*static_cast<T*>(p)); }

 private:
  template <class Access>
  static auto& Get(Access access, void* p) {
    return std::invoke(access, *static_cast<T*>(p));
  }
  CField<T> Field(CFieldRow& row) { return {row, m_limitTexts}; }

  template <class Target>
  const CNames& GetTargetNames(CRecordArray<Target> (*getTargets)(), const char* pszNone) {
    return GetNames({reinterpret_cast<void (*)()>(getTargets), pszNone ? pszNone : ""}, [&] {
      std::vector<std::string> aNames;
      for (const Target* pTarget : getTargets()) aNames.push_back(NameOf(*pTarget));
      if (pszNone) aNames.push_back(pszNone);
      return aNames;
    });
  }

  CRecordKind<T> m_kind;
};
