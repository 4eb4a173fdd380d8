/*
 * Tests whether marines still hold the centre of the Allied offensive and, if not, moves it to the
 * port on the US west coast.
 */
#include "allies/theatre_loss.h"

#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

bool IsHeldByMarines(CKavrelDoc& doc, const CBase& base) {
  const CArmy* const pMarines = doc.GetArmyArray().FindMarineAt(&base);
  return pMarines && pMarines->HasHalfOfItsInfantry(doc.GetSinarioHeader().m_nDate);
}

void CheckTheatreCentre(CKavrelDoc& doc) {
  // A reference, so the assignment at the end changes the header itself.
  CLink<CBase>& pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  Trace<kReformCentre>();
  if (TraceIf<kReformNoCentre>(!pCentre)) return;
  Trace<kReformCentreAt>(pCentre);
  // A centre off the map needs no marines.
  if (pCentre->m_bOffMap || TraceIf<kReformCentreHeld>(IsHeldByMarines(doc, *pCentre), pCentre)) return;
  Trace<kReformCentreLost>();
  Trace<kTheatreLost>();
  pCentre = doc.GetOffMapBase(kUsWestPort);
}
