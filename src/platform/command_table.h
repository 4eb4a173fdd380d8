// Commands as a table of a window's class: what runs, and whether it can run now.
//
//   const CCommandTable<CShipListView> kCommands{
//       {32882, &CShipListView::OnShowShip, &CShipListView::OnUpdateShowShip},
//       {3000, 3079, &CShipListView::OnSortBy},     // a range: the command comes along
//   };
//   bool CShipListView::OnCommand(int nCommand) { return kCommands.Run(*this, nCommand); }
//   bool CShipListView::OnUpdateCommand(CCommandState& state) { return kCommands.Update(*this, state); }
#pragma once

#include <initializer_list>
#include <vector>

#include "platform/window.h"

template <class T>
class CCommandTable {
 public:
  using CRun = void (T::*)();
  using CRunOne = void (T::*)(int nCommand);
  using CUpdate = void (T::*)(CCommandState& state);

  struct CEntry {
    CEntry(int nCommand, CRun pRun, CUpdate pUpdate = nullptr)
        : nFirst(nCommand), nLast(nCommand), pRun(pRun), pUpdate(pUpdate) {}
    CEntry(int nFirst, int nLast, CRunOne pRun, CUpdate pUpdate = nullptr)
        : nFirst(nFirst), nLast(nLast), pRunOne(pRun), pUpdate(pUpdate) {}

    int nFirst;
    int nLast;
    CRun pRun = nullptr;
    CRunOne pRunOne = nullptr;
    CUpdate pUpdate = nullptr;
  };

  CCommandTable(std::initializer_list<CEntry> aEntries) : m_aEntries(aEntries) {}

  bool Run(T& wnd, int nCommand) const {
    const CEntry* pEntry = Find(nCommand);
    if (!pEntry) return false;
    pEntry->pRun ? (wnd.*pEntry->pRun)() : (wnd.*pEntry->pRunOne)(nCommand);
    return true;
  }
  bool Update(T& wnd, CCommandState& state) const {
    const CEntry* pEntry = Find(state.nCommand);
    if (pEntry && pEntry->pUpdate) (wnd.*pEntry->pUpdate)(state);
    return pEntry != nullptr;
  }

 private:
  const CEntry* Find(int nCommand) const {
    for (const CEntry& entry : m_aEntries)
      if (nCommand >= entry.nFirst && nCommand <= entry.nLast) return &entry;
    return nullptr;
  }

  std::vector<CEntry> m_aEntries;
};
