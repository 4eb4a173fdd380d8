/*
 * Works out how many aircraft change sides between port and ship. Each row of m_choice, a copy of
 * the departing side, has an amount; the departing side is that list less the amounts, and the
 * other is its present list plus them as used aircraft. Both are computed anew on each call, so
 * limits and display follow the amounts without further bookkeeping.
 */
#include "orders/loading/air_transfer.h"

#include <algorithm>

#include "data/forces/ship.h"
#include "data/forces/transport_mode.h"
#include "data/world/base.h"

namespace {
// A ship without a list counts as one with no aircraft.
CAirList GetAircraftAboard(const CShip& ship) { return ship.m_pAirList ? *ship.m_pAirList : CAirList(); }
}  // namespace

// ---- both ways

CAirTransfer::CAirTransfer(const CBase& port, const CShip& ship, const CPortStock& stock, const CAirList& choice)
    : CShipTransfer(port, ship, stock), m_choice(choice) {
  m_aAmounts.resize(m_choice.GetListSize());
}

CAirList CAirTransfer::GetChoiceLeft() const {
  CAirList list = m_choice;
  for (int i = 0; i < list.GetListSize(); ++i) list.SubtractReady(i, GetAmount(i));
  return list;
}

CAirList CAirTransfer::GetWithArrivals(CAirList there) const {
  there.AddAsUsed(CreateResultList());
  return there;
}

CAirList CAirTransfer::CreateResultList() const {
  CAirList list;
  for (int i = 0; i < m_choice.GetListSize(); ++i)
    if (GetAmount(i) != 0) list.Of(m_choice[i].m_pType).m_nReady += GetAmount(i);
  return list;
}

// ---- loading

CAirLoad::CAirLoad(const CBase& port, const CShip& ship, const CPortStock& stock)
    : CAirTransfer(port, ship, stock, stock.m_Airs) {}

CAirList CAirLoad::GetShipAircraft() const { return GetWithArrivals(GetAircraftAboard(m_ship)); }

CRefusal CAirLoad::CheckRow(int nRow) const {
  const CClass& type = *m_ship.m_pClass;
  const CAir& air = *m_choice[nRow].m_pType;
  const auto check = [](bool bCarries) -> CRefusal { return bCarries ? nullptr : "該当機搭載不可"; };
  switch (air.m_nBasing) {
    case CAir::kCarrierBased:
      return check(type.m_bCarrierAircraft);
    case CAir::kLandBased:
      // Land aircraft with three or more engines are refused even where the class takes land
      // aircraft. If it takes none, the general refusal is given instead.
      return type.m_bLandAircraft && air.m_nEngines >= 3 ? "発動機３発超陸上機搭載不可" : check(type.m_bLandAircraft);
    case CAir::kFloatPlane:
      return "該当機搭載不可";
    case CAir::kShipFloatPlane:
      return check(type.m_bShipSeaplanes);
    case CAir::kSubmarineBorne:
      return check(type.m_bSubmarineAircraft);
    case CAir::kMissile:
      return check(type.m_bLandAircraft);
    default:
      return nullptr;
  }
}

// A carrier that is full takes as many again, which it can only transport. The player has to ask for them once more;
// large aircraft can do nothing but be transported.
void CAirLoad::SetAmount(int nRow, int n) {
  const CClass& type = *m_ship.m_pClass;
  // Measured with the amounts before this change. At 50 of 60 places the limit remains 60; only
  // when the 60 are taken does the next request get the higher one.
  const bool bFull = GetShipAircraft().GetSpaceUsed() >= type.m_nAircraft;
  const bool bTransport = bFull || m_choice[nRow].m_pType->GetPlacesAboard() > 1;
  // Has to be set before the call below, because GetMost() reads it.
  m_nLimit = bTransport ? GetMostAircraft(type) : type.m_nAircraft;
  CShipTransfer::SetAmount(nRow, n);
}

int CAirLoad::GetMost(int nRow) const {
  const CAirEntry& entry = m_choice[nRow];
  // The division rounds down: 10 places left for a type that needs 3 give 3 aircraft. The ship's
  // space already includes the chosen amounts of all rows.
  return std::min(entry.m_nReady, (m_nLimit - GetShipAircraft().GetSpaceUsed()) / entry.m_pType->GetPlacesAboard());
}

// ---- unloading

CAirUnload::CAirUnload(const CBase& port, const CShip& ship, const CPortStock& stock)
    : CAirTransfer(port, ship, stock, GetAircraftAboard(ship)) {}

int CAirUnload::GetMost(int nRow) const {
  const CAirEntry& entry = m_choice[nRow];
  const CAirList port = GetPortAircraft();
  const int i = port.FindType(entry.m_pType);
  // Arrivals count as used, so only the used aircraft of this type limit what the port takes. A
  // negative index means that the port has none of it yet.
  return std::min(entry.m_nReady, CAirList::kMaxAircraft - (i < 0 ? 0 : port[i].m_nUsed));
}
