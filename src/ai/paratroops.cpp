/*
 * Sends paratroopers by air from one of two fixed bases and hands those who landed to the attack
 * that follows. The sources are tried in order, and the first that can muster enough transports
 * flies. Its squads and ammunition are taken out of the army there and travel as the air unit's
 * cargo. The result comes back through the airborne cargo in the land operation's work data, which
 * is emptied before the flight and again when it is read.
 */
#include "ai/paratroops.h"

#include <algorithm>

#include "ai/air_sorties.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/work/land_operation_work.h"
#include "orders/air/air_mission.h"
#include "orders/air/flight_targets.h"
#include "platform/trace_lines.h"

namespace {

// The two limits fit together: 40 squads at three to a transport, rounded up, need 14 transports.
constexpr int kFewestSquads = 40, kFewestTransports = 14;

// Where paratroopers wait, and in which army.
constexpr struct {
  const char* pszBase;
  int nArmyType;
} kSources[] = {{"ﾌﾞﾊﾞﾈｼｭﾜﾙ", CArmy::kGarrison}, {"ﾎﾟｰﾄﾓﾚｽﾋﾞｰ", CArmy::kMarine}};

// Transports for so many squads, and fighters with them. Without a unit: too few can fly so far.
CAirSortie OrganizeLift(CKavrelDoc& doc, CBase& source, CBase& target, int nSquads) {
  constexpr int kSquadsInThree = 3;
  CMuster muster(doc, source, &CAirOrganize::AddAirborneEntries);
  muster.SetTarget(target, kAirborneLanding, kParatroopDrop);
  muster.Select([&](CAirOrganize& group) {
    group.ExcludeIf([&](const CAirOrganizeEntry& entry) {
      return !entry.m_pType->IsTransport() || entry.GetRange() < muster.GetKm();
    });
    group.ExcludeFloatPlanes();
  });
  const int nWanted = std::min((nSquads + kSquadsInThree - 1) / kSquadsInThree, muster.GetDeck());
  const int nTransports = muster.TakeInOrder(nWanted);
  Trace<kDropFrom>(source, target, muster.GetKm(), nWanted, nTransports);
  if (nTransports < kFewestTransports) return {};
  muster.AddEntries(source, &CAirOrganize::AddBombingEntries);
  // Fighters get only the deck space that the transports have left.
  muster.TakeEscort(muster.GetDeck() - nTransports);
  return muster.Finish();
}

CCarryList LoadSquads(CKavrelDoc& doc, CArmy& army, int nCapacity) {
  CCarryList cargo;
  const CLandArray& lands = doc.GetLandArray();
  CLand* const pSquad = lands.GetAt(lands.FindRole(kAlliedForces, &CLand::m_bParatroops));
  // Also keeps the divisions by m_nAirCost below from dividing by zero.
  if (!pSquad || pSquad->m_nAirCost <= 0) return cargo;
  const int n = std::min(army.GetParatroopCount(kReady), nCapacity / pSquad->m_nAirCost);
  if (n > 0) army.m_LandList[army.m_LandList.FindRole(&CLand::m_bParatroops)].m_nReady -= n;
  army.m_LandList.RemoveEmptyEntries();
  // Squads go first and ammunition fills what they leave. With a capacity of 100 and a cost of 2,
  // 40 squads take 80, and up to 20 of ammunition goes along.
  const int nAmmunition = std::min(nCapacity - n * pSquad->m_nAirCost, army.m_Ready.GetAmount(kAmmunition));
  army.m_Ready.SubtractAmount(kAmmunition, nAmmunition);
  cargo.AddQuantity(kCargoLandUnit, n, pSquad);
  cargo.AddQuantity(kAmmunition, nAmmunition);
  return cargo;
}

}  // namespace

CCarryList DropParatroops(CKavrelDoc& doc, CBase& target, CStage& stage) {
  constexpr int kWorthADrop = 100;
  CCarryList& landed = doc.Work().m_pLandOperation->m_AirborneCargo;
  // Before the first return, so that nobody from an earlier drop is left in it.
  landed.RemoveAll();
  if (target.m_LandList.GetTotalExceptRear() < kWorthADrop || CheckWeatherToDrop(doc, target)) return {};
  for (const auto& [pszBase, nArmyType] : kSources) {
    CBase* const pSource = doc.GetBaseArray().FindByName(pszBase);
    if (!pSource || !pSource->IsAllied() || !IsNoStormOrFogAt(doc, *pSource)) continue;
    CArmy* const pArmy = doc.GetArmyArray().FindAt(pSource, nArmyType);
    const int nSquads = pArmy ? pArmy->GetParatroopCount(kReady) : 0;
    if (nSquads < kFewestSquads) continue;
    CAirSortie sortie = OrganizeLift(doc, *pSource, target, nSquads);
    if (!sortie.pUnit) continue;
    // Must be done before FlyMission, which takes the sortie over.
    sortie.pUnit->m_pCargo =
        std::make_unique<CCarryList>(LoadSquads(doc, *pArmy, sortie.pUnit->GetTransportCapacity()));
    FlyMission(doc, std::move(sortie), stage);
    // Even if nobody came down, the second source isn't tried.
    return std::exchange(landed, {});
  }
  return {};
}
