#include "doc/auto_air_moves.h"

#include "data/forces/air_force.h"
#include "doc/kavrel_doc.h"
#include "doc/work_state.h"

void ResetAutoAirCursor(CKavrelDoc& doc) { doc.Work().m_nAutoAirCursor = 0; }

CAirForce* GetAutoAirUnitAtCursor(CKavrelDoc& doc) { return doc.GetAutoAirForce().GetAt(doc.Work().m_nAutoAirCursor); }

void AdvanceAutoAirCursor(CKavrelDoc& doc) { ++doc.Work().m_nAutoAirCursor; }

void DeleteAutoAirUnitAtCursor(CKavrelDoc& doc) {
  if (GetAutoAirUnitAtCursor(doc)) doc.GetAutoAirForce().RemoveAt(doc.Work().m_nAutoAirCursor);
}

void ReturnAutoAirUnit(CKavrelDoc& doc) {
  if (doc.Work().m_pAirUnit) doc.GetAutoAirForce().Add(std::move(doc.Work().m_pAirUnit));
}
