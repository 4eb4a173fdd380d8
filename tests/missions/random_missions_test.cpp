// Missions of every kind over a whole campaign: wherever aircraft are lost, somebody knows of it.
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "fixtures/campaign.h"
#include "fixtures/read_number.h"
#include "missions/aircraft_account.h"
#include "orders/air/air_mission.h"
#include "orders/air/counter_attack.h"
#include "orders/air/patrol.h"
#include "platform/random.h"

namespace {

// Flies random missions over a loaded campaign and checks after each that aircraft left and
// aircraft lost add up to the same total; a second test lets two carrier fleets strike each other.
// PickPoint draws a base or an unlinked fleet with ships, FormSortie fills the groups through
// AddEntries and builds the unit, and FlyMission or FlyPatrol then takes the sortie over. The
// account must be the stage of each flight, or losses would go uncounted. The document is active
// during a test and released at its end.
CBasePoint* PickPoint(CKavrelDoc& doc, const std::function<bool(CBasePoint&)>& fits) {
  CBasePointArray points;
  for (CBase* p : doc.GetBaseArray())
    if (fits(*p)) points.Add(p);
  for (CForce* p : doc.GetForceArray())
    if (!p->m_pLink && !p->GetShips().IsEmpty() && fits(*p)) points.Add(p);
  return points.GetAt(Random(points.GetSize()));
}

void AddEntries(CAirOrganize& group, const CAirList& list, int nMission) {
  // Relies on the bombing and passing missions being numbered without a gap from kBombingLow to
  // kPassingNight.
  if (nMission >= kBombingLow && nMission <= kPassingNight)
    group.AddBombingEntries(list);
  else if (nMission == kReconFlight || nMission == kTemporaryPatrol)
    group.AddReconEntries(list);
  else if (nMission == kAirborneLanding)
    group.AddAirborneEntries(list);
  else
    group.AddMoveEntries(list);
  int nTypes = 0;
  // At most two types are taken, each with a chance of two in three, and with 1 up to all of its
  // ready aircraft: of 12 ready, 1 to 12. The count is tested before the draw, so Random never
  // gets 0 here.
  for (CAirOrganizeEntry& entry : group.m_aEntries)
    if (!entry.m_bAlternative && !entry.m_pType->IsGuidedMissile() && entry.m_nReady > 0 && nTypes < 2 && Random(3))
      entry.m_nAssigned = Random(entry.m_nReady) + 1, ++nTypes;
}

CAirSortie FormSortie(CBasePoint& start, int nMission) {
  CAirSortie sortie{std::make_unique<CAirForce>(), {}};
  if (start.IsBase()) {
    AddEntries(sortie.groups.AddNew(), start.AsBase()->m_AirList, nMission);
  } else {
    int nShips = 0;
    for (CShip* p : start.AsForce()->GetShips()) {
      // Every ship gets its group, but only the first three that have an aircraft list put entries
      // into theirs.
      CAirOrganize& group = sortie.groups.AddNew();
      group.m_pShip = p;
      if (p->m_pAirList && ++nShips <= 3) AddEntries(group, *p->m_pAirList, nMission);
    }
  }
  sortie.groups.BuildAirForce(*sortie.pUnit);
  sortie.pUnit->m_nSide = start.m_nSide;
  sortie.pUnit->m_nMission = nMission;
  sortie.pUnit->m_pStart = &start;
  return sortie;
}

}  // namespace

TEST(RandomMissions, LeaveEveryAircraftAccountedFor) {
  constexpr int kMissions[] = {kTransfer,     kReconFlight,     kTemporaryPatrol, kBombingLow,
                               kBombingHigh,  kBombingNight,    kPassingLow,      kPassingHigh,
                               kPassingNight, kAirborneLanding, kAutoTransfer};
  const int nWanted = ReadNumber("MISSIONS", 1000);
  const CBytes& campaign = GetCampaign();
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ASSERT_TRUE(LoadGame(doc, campaign));
  // A fixed seed makes a failing mission come up again at the same number.
  SeedRandom(13);
  CAircraftAccount account(doc);
  std::array<int, kAirMissionCount> aFlown{};
  for (int i = 0; i < nWanted; ++i) {
    doc.GetWeather().m_aStates.fill(Random(3));
    // Servicing the aircraft and refilling the ships before each round keeps earlier missions from
    // leaving the later ones nothing to fly with.
    for (CBase* p : doc.GetBaseArray()) p->m_AirList.ServiceUsedAircraftInBulk(-1);
    for (CShip* p : doc.GetShipArray()) {
      if (p->m_pAirList) p->m_pAirList->ServiceUsedAircraftInBulk(-1);
      p->m_nLightOil = p->m_pClass->m_nLightOil;
    }
    const int nMission = kMissions[Random(std::size(kMissions))];
    const bool bMoves = nMission == kTransfer || nMission == kAutoTransfer;
    const bool bFromBase = nMission == kAutoTransfer || nMission == kAirborneLanding;
    CBasePoint* pStart = PickPoint(doc, [&](CBasePoint& point) {
      return (point.IsJapanese() || (point.IsAllied() && nMission != kAutoTransfer)) && (point.IsBase() || !bFromBase);
    });
    ASSERT_TRUE(pStart);
    CAirSortie sortie = FormSortie(*pStart, nMission);
    CAirForce& unit = *sortie.pUnit;
    // The draw may have assigned no aircraft at all; such rounds are skipped and not counted as
    // flown.
    if (!unit.HasAircraft()) continue;
    const auto isOther = [&](CBasePoint& point) {
      return (point.IsJapanese() || point.IsAllied()) && point.m_nSide != pStart->m_nSide;
    };
    const auto isOwn = [&](CBasePoint& point) { return point.m_nSide == pStart->m_nSide; };
    // Transfers and passing raids may end at any point of their own side, even the start; all
    // others return to where they began.
    unit.m_pEnd = bMoves || (nMission >= kPassingLow && nMission <= kPassingNight) ? PickPoint(doc, isOwn) : pStart;
    if (!bMoves)
      unit.m_pTarget =
          PickPoint(doc, [&](CBasePoint& point) { return isOther(point) && (point.IsBase() || !bFromBase); });
    // Three aircraft shot down leave the lists 3 lower and the tallies 3 higher, so the sum holds.
    // The sortie is moved away below, and unit must not be used after that.
    const int nBefore = account.Count();
    ++aFlown[nMission];
    if (nMission == kTemporaryPatrol)
      FlyPatrol(doc, std::move(sortie), false, account);
    else
      FlyMission(doc, std::move(sortie), account);
    ASSERT_EQ(account.Count(), nBefore) << "mission " << i << " " << AirMissionNames[nMission] << " from "
                                        << pStart->GetName();
    // Only now, after the count and the last use of pStart in this round.
    doc.DropRemoved();
  }
  // With 1000 rounds and 11 kinds each is drawn about 91 times; more than 20 must really have
  // flown.
  for (const int nMission : kMissions) EXPECT_GT(aFlown[nMission], nWanted / 50) << AirMissionNames[nMission];
  SetActiveDoc(nullptr);
}

// Who is found first and who strikes first decides little: both sides' aircraft reach the other's ships.
TEST(RandomMissions, CarriersFightEachOtherFromAfar) {
  const CBytes& campaign = GetCampaign();
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ASSERT_TRUE(LoadGame(doc, campaign));
  doc.GetWeather().m_aStates.fill(kFine);
  SeedRandom(5);
  std::array<CForce*, 2> aFleets{};
  for (int nSide : {kSideJapan, kSideAllies}) {
    // The side serves as index, and also sets the fleets 20 apart on the map.
    aFleets[nSide] = &doc.AddForce();
    aFleets[nSide]->m_nSide = nSide;
    aFleets[nSide]->m_ptPos = {700 + 20 * nSide, 300};
  }
  // The test for the side also keeps the index within the two fleets.
  for (CShip* p : doc.GetShipArray())
    if (p->m_pClass->GetTypeGroup() == kGroupCarrier && p->GetAircraftAboard() > 50 && p->m_nSide <= kSideAllies)
      p->m_pLocation = aFleets[p->m_nSide];

  const auto countSteps = [](const CForce& fleet) {
    int nSteps = 0;
    for (const CShip* p : fleet.GetShips()) nSteps += p->GetSteps();
    return nSteps;
  };
  for (const auto& [pFrom, pAt] : {std::pair(aFleets[0], aFleets[1]), std::pair(aFleets[1], aFleets[0])}) {
    CAirSortie sortie = FormSortie(*pFrom, kBombingLow);
    // FormSortie has assigned aircraft at random. Both the unit and the groups are cleared, so
    // that only the torpedo and bomb aircraft chosen below fly.
    sortie.pUnit->ClearSlots();
    for (CAirOrganize* p : sortie.groups) {
      p->ClearAssigned();
      SelectTorpedoOrBombFits(*p);
    }
    int nWanted = 100;
    sortie.groups.FillTorpedoFromShips(nWanted, *sortie.pUnit);
    sortie.groups.FillBombFitsFromShips(nWanted, *sortie.pUnit);
    sortie.pUnit->m_pEnd = pFrom;
    sortie.pUnit->m_pTarget = pAt;
    // Both numbers are needed for comparison and must be read before the sortie is moved into
    // FlyMission.
    const int nSent = sortie.pUnit->GetAircraftCount(), nSteps = countSteps(*pAt);
    EXPECT_GT(nSent, 30);
    // A new account for each strike starts at 0. Its nLost holds reported losses and those aboard
    // ships, while aircraft shot down stand in the header's tallies.
    CAircraftAccount account(doc);
    FlyMission(doc, std::move(sortie), account);
    EXPECT_LT(countSteps(*pAt), nSteps);
    EXPECT_LT(account.nLost, nSent) << "most find their decks again";
  }
  SetActiveDoc(nullptr);
}
