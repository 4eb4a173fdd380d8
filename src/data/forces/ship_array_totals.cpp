// Values over a set of ships.
#include "data/forces/air_list.h"
#include "data/forces/ship_array.h"
#include "platform/trace_lines.h"

namespace {

// Handed to Min beside the speed getters. It lies far above a move rating, which tops out at 15,
// so it can't be mistaken for one.
constexpr int kNoSpeed = 10000;
constexpr int kNoRange = 10000000;

}  // namespace

int CShipArray::GetMinSurfaceMove() const { return Min(std::mem_fn(&CShip::GetSurfaceMove), kNoSpeed); }
int CShipArray::GetMinSubmergedMove() const { return Min(std::mem_fn(&CShip::GetSubmergedMove), kNoSpeed); }
int CShipArray::GetMinSurfaceSpeed() const { return Min(std::mem_fn(&CShip::GetSurfaceSpeed), kNoSpeed); }
int CShipArray::GetMinSubmergedSpeed() const { return Min(std::mem_fn(&CShip::GetSubmergedSpeed), kNoSpeed); }
int CShipArray::GetMinRange() const { return Min(std::mem_fn(&CShip::GetRange), kNoRange); }
int CShipArray::GetMinMovesLeft() const { return Min(std::mem_fn(&CShip::GetMovesLeft), kNoSpeed); }

// The slowest ship sets the pace: a lowest rating of 12 gives (12 + 2) / 3 = 4 steps, so 4 * 406 =
// 1624 km.
int CShipArray::GetMoveDistance() const { return GetStepsInTurn(GetMinSurfaceMove()) * kKmPerStep; }

int CShipArray::GetTotalMaxSteps() const {
  return Sum([](const CShip& ship) { return ship.m_pClass->GetMaxSteps(); });
}

int CShipArray::GetTotalSteps() const { return Sum(std::mem_fn(&CShip::GetSteps)); }

// With bLowerOnly the average covers the lower structure alone and nothing is traced; otherwise it
// covers all steps. Division truncates, so 25 steps over 2 ships give 12.
int CShipArray::GetAverageSteps(bool bLowerOnly) const {
  const int nSum = Sum([=](const CShip& ship) {
    if (bLowerOnly) return ship.m_nLower;
    Trace<kFireSteps>(ship, ship.GetSteps());
    return ship.GetSteps();
  });
  TraceIf<kFireStepsSum>(!bLowerOnly, nSum, GetSize());
  // An empty array is caught here, since its size would be a zero divisor.
  return IsEmpty() ? 0 : nSum / GetSize();
}

int CShipArray::GetTotalAntiAircraftFire() const { return Sum(std::mem_fn(&CShip::GetAntiAircraftFire)); }

int CShipArray::CountBowTorpedoTubes() const { return Sum(std::mem_fn(&CShip::CountBowTorpedoTubes)); }

int CShipArray::GetWarshipUpperTotal() const {
  return Sum([](const CShip& ship) {
    const int nType = ship.m_pClass->m_nType;
    // The ranges rest on the order of EShipType. What remains are battleships to coastal cruisers,
    // large minelayers, destroyers to dispatch vessels, small minelayers, minesweepers and
    // submarines.
    const bool bLeftOut = nType <= kEscortCarrier || (nType >= kLargeTransport && nType <= kRepairShip) ||
                          nType == kSmallTransport || nType >= kTanker;
    return bLeftOut ? 0 : ship.m_nUpper;
  });
}

int CShipArray::CountMidgetSubmarines() const {
  return Sum([](const CShip& ship) { return ship.m_nMidgetSubmarines; });
}

// ---- aircraft aboard

int CShipArray::GetOperationalCarrierAircraft() const {
  return Sum([](const CShip& ship) { return ship.CanOperateAircraft() ? ship.GetAircraftAboard() : 0; });
}

// Unlike the operational count above, this takes aircraft whether or not their ship can operate
// them.
int CShipArray::GetCarrierAircraftTotal() const { return GetCarriers().Sum(std::mem_fn(&CShip::GetAircraftAboard)); }

int CShipArray::CountBombers(int nWhich) const {
  return Sum([=](const CShip& ship) {
    return ship.m_pAirList && ship.IsOperational() ? ship.m_pAirList->CountBombers(nWhich) : 0;
  });
}

int CShipArray::CountSpecialSeaplanes() const { return Sum(std::mem_fn(&CShip::CountSpecialSeaplanes)); }

void CShipArray::TakeSpecialSeaplanes(int& nCount) {
  // One counter passes through the ships in order, so a ship starts from what the one before left
  // in it.
  for (CShip* p : *this) p->TakeSpecialSeaplanes(nCount);
}

int CShipArray::GetFlyingBoatTenderCapacity(const CBase& base) const {
  constexpr int kEach = 32;
  // A tender counts when it is finished, out of dock, unmoved, operational and lying at this base;
  // two of them give 64.
  return kEach * Count([&](const CShip& ship) {
           return ship.m_pClass->m_nType == kFlyingBoatTender && !ship.m_bUnderConstruction && !ship.IsInDock() &&
                  !ship.IsMoved() && ship.IsOperational() && ship.LiesAtBase(base);
         });
}
