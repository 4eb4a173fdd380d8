// Steps as a table of a window's class, as its commands (command_table.h): what each one does.
//
//   const CStepTable<CBaseAirRaidDlg> kSteps{
//       {273, &CBaseAirRaidDlg::StartRaid},
//       {335, &CBaseAirRaidDlg::EndGroupAttack},   // may take the step's value
//   };
//   intptr_t CBaseAirRaidDlg::OnStep(CStep& step) { return kSteps.Run(*this, step); }
#pragma once

#include <functional>
#include <initializer_list>
#include <unordered_map>

#include "platform/window.h"

template <class T>
class CStepTable {
 public:
  struct CEntry {
    CEntry(int nCode, void (T::*pRun)()) : nCode(nCode), run([pRun](T& wnd, CStep&) { return (wnd.*pRun)(), 0; }) {}
    CEntry(int nCode, void (T::*pRun)(intptr_t nValue))
        : nCode(nCode), run([pRun](T& wnd, CStep& step) { return (wnd.*pRun)(step.nValue), 0; }) {}
    CEntry(int nCode, intptr_t (T::*pRun)(CStep& step))
        : nCode(nCode), run([pRun](T& wnd, CStep& step) { return (wnd.*pRun)(step); }) {}

    int nCode;
    std::function<intptr_t(T&, CStep&)> run;
  };

  CStepTable(std::initializer_list<CEntry> aEntries) {
    for (const CEntry& entry : aEntries) m_aEntries[entry.nCode] = entry.run;
  }

  bool Has(int nCode) const { return m_aEntries.count(nCode) > 0; }
  // The step's answer; 0 for one that isn't in the table.
  intptr_t Run(T& wnd, CStep& step) const {
    const auto it = m_aEntries.find(step.nCode);
    return it == m_aEntries.end() ? 0 : it->second(wnd, step);
  }

 private:
  std::unordered_map<int, std::function<intptr_t(T&, CStep&)>> m_aEntries;
};
