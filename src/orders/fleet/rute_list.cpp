/*
 * Answers what the route dialog asks about the document's routes, and deletes or replaces them.
 * Deletion takes two calls: CanDeleteRute looks for forces that still point to the route, and
 * AskToDeleteRute removes it without looking again. Loading takes the new routes first and then
 * moves the Japanese forces that sailed on a route to another voyage mode.
 */
#include "orders/fleet/rute_list.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/data_files.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/voyage_choice.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

// The outer loop over the bases gives the order; routes that share a base keep their order in the
// document.
CRuteArray ListRutes(CKavrelDoc& doc, bool bByEnd) {
  CRuteArray found;
  for (const CBase* pBase : doc.GetBaseArray())
    for (CRute* pRute : doc.GetRuteArray())
      if ((bByEnd ? pRute->m_pEnd : pRute->m_pStart) == pBase) found.Add(pRute);
  return found;
}

int CountForcesOn(CKavrelDoc& doc, const CRute& rute) {
  return static_cast<int>(
      std::ranges::count_if(doc.GetForceArray(), [&](const CForce* p) { return p->m_pRute == &rute; }));
}

bool CanDeleteRute(CKavrelDoc& doc, const CRute& rute) { return CountForcesOn(doc, rute) == 0; }

bool AskToDeleteRute(CKavrelDoc& doc, CRute& rute) {
  if (Ask({.strText = "「" + rute.GetName() + "」削除", .strFirst = "削除", .strSecond = "中止", .nDefault = 2}) != 1)
    return false;
  doc.RemoveRute(doc.GetRuteIndex(&rute));
  return true;
}

static bool SailsOnRute(const CForce& force) { return force.IsJapanese() && force.m_nVoyageMode == kVoyageRute; }
bool IsAnyRuteInUse(CKavrelDoc& doc) { return doc.GetForceArray().Find(SailsOnRute); }

bool HasLostPort(const CRute& rute) { return (rute.m_pStart && !rute.m_pStart->IsOwn()) || EndsOffForeignPort(rute); }

// Forces are touched after a successful load alone, so a wrong file leaves them in their voyage
// mode.
bool LoadRuteSet(CKavrelDoc& doc, const std::string& strPath) {
  if (!LoadDataFile(doc, kRuteFile, strPath)) return false;
  for (CForce* p : doc.GetForceArray()) {
    if (!SailsOnRute(*p)) continue;
    p->m_nVoyageMode = kVoyageOperation;
    p->ClearRute();
  }
  NotifyDataChanged(kForceChanged);
  return true;
}
