/*
 * Walks through the registered air units with a cursor kept in the air mission work, which has to
 * be reset before the first unit is asked for.
 */
#include "doc/auto_air_moves.h"

#include "data/forces/air_force.h"
#include "doc/kavrel_doc.h"
#include "doc/work/air_mission_work.h"

static int& Cursor(CKavrelDoc& doc) { return doc.Work().m_pAirMission->m_nAutoAirCursor; }

void ResetAutoAirCursor(CKavrelDoc& doc) { Cursor(doc) = 0; }

CAirForce* GetAutoAirUnitAtCursor(CKavrelDoc& doc) { return doc.GetAutoAirForce().GetAt(Cursor(doc)); }

void AdvanceAutoAirCursor(CKavrelDoc& doc) { ++Cursor(doc); }

void DeleteAutoAirUnitAtCursor(CKavrelDoc& doc) {
  // The cursor stays where it is, for the unit that moves up.
  if (GetAutoAirUnitAtCursor(doc)) doc.GetAutoAirForce().RemoveAt(Cursor(doc));
}

void ReturnAutoAirUnit(CKavrelDoc& doc) {
  std::unique_ptr<CAirForce>& pUnit = doc.Work().m_pAirMission->m_pAirUnit;
  if (pUnit) doc.GetAutoAirForce().Add(std::move(pUnit));
}
