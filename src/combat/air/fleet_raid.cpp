/*
 * Runs an air strike on a fleet at sea from the first flak to the closing message. The ships fire
 * once at the whole raid, then the groups attack one after another until no attackers or ships are
 * left, the player breaks off, or no group can lead.
 */
#include "combat/air/fleet_raid.h"

#include "combat/air/flak.h"
#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// Sorts by band, then by steps with the sign turned, so that the largest ships of a band come
// first.
CShipArray InOrderOfDisplay(const CShipArray& ships) {
  constexpr int kBands[] = {0, 1, 0, 2};  // major ships and submarines, small warships, merchants
  return SortedBy(ships, [&](const CShip& ship) {
    return std::pair(kBands[ship.m_pClass->GetShipCategory()], -ship.m_pClass->GetMaxSteps());
  });
}

}  // namespace

CFleetRaid::CFleetRaid(CKavrelDoc& doc, CForce& fleet, CAirForce& unit)
    : CAirRaid(doc, unit, {.nSide = fleet.m_nSide, .nWeather = doc.GetWeather().GetWeatherAt(fleet), .bInPort = false}),
      m_fleet(fleet) {
  m_ships = InOrderOfDisplay(fleet.GetShips());
}

bool CFleetRaid::IsScouted() const { return m_fleet.m_bReconnoitred; }

void CFleetRaid::Fight(CFleetRaidScreen& screen) {
  Trace<kFleetRaid>(m_fleet, m_unit.GetAircraftCount());
  const int nCap = m_doc.GetSinarioHeader().GetFleetAaGunCap();
  // Capped before the ships pay, so they spend nothing on fire beyond what GetMostFlak allows.
  const int nFire = std::min(GetMostFlak(nCap, m_unit.GetAircraftCount()), m_ships.GetTotalAntiAircraftFire());
  SpendAntiAircraftFire(m_ships, nFire);
  const bool bSoviet = !m_fleet.IsJapanese() && m_ships.HasSovietShip();
  FireLargeGuns(screen, nFire, nCap, bSoviet ? 0 : GetTechnologyFactor());

  while (HasAttackers() && !m_ships.IsEmpty()) {
    CFleetStrikeChoice choice;
    if (IsPlayers() && !HasStrikeGroup(m_unit)) break;
    if (IsPlayers() && !screen.ChooseAttack(*this, choice)) break;
    // Reached with no group chosen when the player left it open or the raid isn't his.
    if (choice.nGroup < 0) choice.nGroup = FindLeadAttackGroup(m_unit);
    if (choice.nGroup < 0) break;
    HoldHalfBack(screen, choice.nGroup);  // the rules count on those that attack now
    if (CompleteStrikeChoice(m_doc, choice, m_unit, m_ships, m_place.nWeather))
      AttackShips(screen, choice, GetFleetBaseHitRate(m_doc, m_unit, choice.nGroup, m_place.nWeather));
    // Also called when no choice could be completed and nothing was attacked.
    EndAttack(screen, choice.nGroup);
  }
  screen.ShowMessage(" \n 爆撃終了 \n ");
}
