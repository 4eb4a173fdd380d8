/*
 * Stores the dated ship deliveries and moves them forward for a game that starts early.
 */
#include "data/forces/allied_ship_schedule.h"

#include "data/forces/ship_class.h"
#include "data/world/days.h"
#include "doc/links.h"

void CCPUShipProduct::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_nNameId, m_pClass, m_nCompletion, m_bBuilt);
}

void CCPUShipProductArray::FixupLinks(const CArchive& ar) {
  for (CCPUShipProduct* p : *this) FixUpLinks(ar, p->m_pClass);
}

void CCPUShipProductArray::ShiftToWarStart(int nNow) {
  constexpr int kWarEntry = TurnOf(1941, 12, 3);
  if (nNow >= kWarEntry) return;
  for (CCPUShipProduct* p : *this) {
    if (!p->m_pClass || p->m_pClass->m_nBuildSize <= 0) continue;
    const int nBuildTurns = p->m_pClass->GetMaxSteps() / p->m_pClass->m_nBuildSize;  // full ones
    const int nStart = p->m_nCompletion - nBuildTurns;
    // With war entry at 100, now 40 and 10 build turns, completion 130 becomes 70 and 90 becomes
    // 50; 45 stays, since its building has already begun.
    if (nStart > kWarEntry)
      p->m_nCompletion -= kWarEntry - nNow;
    else if (nStart > nNow)
      p->m_nCompletion = nNow + nBuildTurns;
  }
}
