/*
 * Burns a force's fuel and, when a report is wanted, sinks the ships that ran dry.
 * ConsumeForceFuel returns true when no ship is left, and WaitAtSea takes this as the sign to
 * delete the force.
 */
#include "doc/fleet_fuel.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

static void ReportFuelOutSinkings(CKavrelDoc& doc, const CShipArray& dry) {
  constexpr int kLines = 10;
  std::string strLines;
  bool bOwn = false;  // the player only hears of what happens from a Japanese ship on
  const auto tell = [&] {
    if (bOwn && !strLines.empty()) Tell(strLines);
    strLines.clear();
  };
  for (int i = 0; i < dry.GetSize(); ++i) {
    CShip* pShip = dry[i];
    bOwn = bOwn || pShip->IsJapanese();
    if (!pShip->IsJapanese()) Trace<kVoyageDry>(pShip->m_pLocation, pShip);
    if (!strLines.empty()) strLines += '\n';
    strLines += pShip->GetTypeAndName() + "燃料切れ、沈没！";
    // Trace and the message read the ship first, so the deletion comes after them.
    DeleteShip(doc, pShip);
    // With 25 dry ships, batches end after the 10th and the 20th, and the call after the loop
    // handles the last 5.
    if (i % kLines == kLines - 1) tell();
  }
  tell();
}

bool ConsumeForceFuel(CKavrelDoc& doc, CForce& force, bool bReport) {
  CShipArray ships = force.GetShips();
  const CShipArray dry = ships.ConsumeFuel();
  if (!bReport || dry.IsEmpty()) return false;
  // Compared before the sinkings, while both lists are still whole.
  const bool bAll = dry.GetSize() == ships.GetSize();
  ReportFuelOutSinkings(doc, dry);
  if (bAll) ReportForceAnnihilated(force);
  return bAll;
}

void WaitAtSea(CKavrelDoc& doc, CForce& force) {
  const bool bAllSunk = ConsumeForceFuel(doc, force, true);
  if (bAllSunk)
    DeleteForce(doc, &force);
  else
    force.EndMove();
}

void ReportForceAnnihilated(const CForce& force) {
  if (force.IsJapanese()) Tell(Format("%s壊滅", force.GetName()));
}
