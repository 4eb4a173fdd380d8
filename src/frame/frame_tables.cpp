/*
 * Finds the step or command that belongs to a number. The tables of all subjects are gathered into
 * one map at the first lookup, and later lookups only read it.
 */
#include "frame/frame_tables.h"

#include <unordered_map>

#include "data/forces/force.h"
#include "data/world/base.h"

namespace {

template <class Entry>
using CTable = std::unordered_map<int, const Entry*>;

template <class Entry>
CTable<Entry> Gather(std::initializer_list<std::span<const Entry>> subjects, int Entry::*pCode) {
  CTable<Entry> table;
  for (const std::span<const Entry> entries : subjects)
    for (const Entry& entry : entries)
      if (entry.*pCode) table[entry.*pCode] = &entry;
  return table;
}

template <class Entry>
const Entry* Find(const CTable<Entry>& table, int nCode) {
  const auto it = table.find(nCode);
  return it == table.end() ? nullptr : it->second;
}

}  // namespace

#define LIST(Subject) Subject,

const CFrameStep* FindFrameStep(int nCode) {
  // The map holds pointers into the subjects' own tables, so those have to last as long as the
  // program.
  static const auto table = Gather<CFrameStep>({STEP_SUBJECTS(LIST)}, &CFrameStep::nCode);
  return Find(table, nCode);
}

const CFrameCommand* FindFrameCommand(int nCommand) {
  static const auto table = Gather<CFrameCommand>({COMMAND_SUBJECTS(LIST)}, &CFrameCommand::nCommand);
  return Find(table, nCommand);
}

CForce* GetStepForce(CStep& step) {
  CBasePoint* const pPoint = GetStepPoint(step);
  return pPoint ? pPoint->AsForce() : nullptr;
}

CBase* GetStepBase(CStep& step) {
  CBasePoint* const pPoint = GetStepPoint(step);
  return pPoint ? pPoint->AsBase() : nullptr;
}
