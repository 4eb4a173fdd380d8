/*
 * Checks air units from the filling of their slots through losses and flight to their files, and
 * the groups that decide how many aircraft go into a unit. The fixture adds two types to the
 * document, a bomber with plain numbers for fuel, range and load, and an army fighter. A group
 * takes its entries from a list of aircraft, is given its assignments under limits of oil, bombs
 * and number, and then fills the unit. The last tests turn this round and look at what a base must
 * hold back.
 */
#include "data/forces/air_force.h"

#include "ai/air_establishment.h"
#include "ai/air_sorties.h"
#include "campaign_fixture.h"
#include "data/forces/air_category.h"
#include "data/forces/air_organize.h"
#include "data/forces/air_rute.h"

class CAirForceTest : public CCampaignTest {
 protected:
  // The expected numbers further down hang on these values: 30 of light oil for each aircraft, and
  // bombs in slot 1. Slot 3 has a range but no load, slot 2 neither.
  CAirForceTest() : m_bomber(AddAir("陸攻", CAir::kBomber)), m_fighter(AddAir("隼")) {
    m_fighter.m_nNationality = CAir::kJapaneseArmy;
    for (CAir* p : {&m_bomber, &m_fighter}) p->m_nLightOilUse = 30;
    m_bomber.m_aSlots[CAir::kBombSlot1].m_nRange = 1000;
    m_bomber.m_aSlots[CAir::kBombSlot1].m_nLoadKind = CAirEquipment::kSmallBomb;
    m_bomber.m_aSlots[CAir::kBombSlot1].m_nLoadCount = 4;  // a load of 1.0
    m_bomber.m_aSlots[CAir::kBombSlot3].m_nRange = 500;
  }
  // FindOrAddSlot gives -1 when the unit is full, and this passes it on unchecked: use it only
  // while a slot is free.
  void AddAircraft(CAirForceData& unit, CAir& air, int n, int nEquipment = CAir::kBombSlot1) {
    unit.AddCount(unit.FindOrAddSlot(&air, nEquipment), n);
  }

  CAir& m_bomber;
  CAir& m_fighter;
};

TEST_F(CAirForceTest, UnitsComeBackFromFiles) {
  CAirForce unit;
  AddAircraft(unit, m_bomber, 12);
  unit.m_nMission = kBombingHigh;
  unit.m_nRange = 900;
  unit.m_pStart = &AddBase("甲");
  unit.m_pTarget = &AddBase("乙");
  unit.m_nStrikeKind = 3;
  ExpectRoundTrip(unit);

  CBytes bytes = Store(unit);
  // Four bytes and six slots of twelve bytes come first, so the version begins at byte 76.
  // Changing its low byte makes the file an older one, though its content is still that of the new
  // one.
  bytes[4 + 6 * 12] = 1;  // the version after the slots
  CAirForce old;
  Load(bytes, old);
  EXPECT_EQ(old.m_pTarget, unit.m_pTarget);
  // The older version knows no kind of strike, so the 3 that was stored is ignored, while target
  // and aircraft still arrive.
  EXPECT_EQ(old.m_nStrikeKind, 0);
  EXPECT_EQ(old.GetAircraftCount(), 12);
}

TEST_F(CAirForceTest, SixSlotsHoldPairsOfTypeAndEquipment) {
  CAirForce unit;
  for (int i = 0; i < CAirForceData::kSlots; ++i) EXPECT_EQ(unit.FindOrAddSlot(&m_bomber, i), i);
  // All six slots are taken, even though none has an aircraft yet. A pair that is already there,
  // as in the next line, is still found.
  EXPECT_EQ(unit.FindOrAddSlot(&m_fighter, 0), -1);
  EXPECT_EQ(unit.FindOrAddSlot(&m_bomber, 3), 3);
  unit.AddCount(4, 2);
  // Empty slots go and the rest move up: the pair from index 4 is now at 0. Indices from before
  // are no longer valid.
  unit.CompactSlots();
  EXPECT_EQ(unit.GetSlotCount(), 1);
  EXPECT_EQ(unit.m_aSlots[0].m_nEquipment, 4);
}

TEST_F(CAirForceTest, LossesAreTallied) {
  CAirForce unit;
  AddAircraft(unit, m_bomber, 20);
  EXPECT_EQ(unit.ShootDown(0, 6), 6);
  // 6 of 20 are 30 percent. With the seventh it is exactly 35, and the bound itself already counts
  // as lost.
  EXPECT_FALSE(unit.HasLost(0.35));
  unit.ShootDown(0, 1);
  EXPECT_TRUE(unit.HasLost(0.35));
  // Asked for 99, it takes the 13 that are left and returns that number.
  EXPECT_EQ(unit.DriveBack(0, 99), 13);
  EXPECT_FALSE(unit.HasAircraft());
  // Aircraft driven back no longer fight but still belong to the unit, so it has none in the air
  // and yet isn't empty.
  EXPECT_FALSE(unit.IsEmpty());
  unit.ReturnDrivenBack();
  EXPECT_EQ(unit.GetAircraftCount(), 13);
}

TEST_F(CAirForceTest, FlightGoesByTheMission) {
  CBase& start = AddBase("甲");
  CBase& target = AddBase("乙", kSideAllies);
  start.m_ptPos = {100, 100};
  target.m_ptPos = {103, 100};
  CAirForce unit;
  unit.m_pStart = unit.m_pEnd = &start;
  unit.m_pTarget = &target;
  unit.m_nRange = 10;
  // The base is three fields away and the range is ten. Low missions to the target give 3 x 28 =
  // 84 km, the patrol flies its whole range, 10 x 28 = 280, and the interceptors half of that,
  // 140.
  for (const auto& [nMission, nKm] :
       {std::pair{kBombingLow, 84}, std::pair{kPassingLow, 84}, std::pair{kRegularPatrol, 280},
        std::pair{kInterceptLow, 140}, std::pair{kCounterAttack, 100}}) {
    unit.m_nMission = nMission;
    EXPECT_EQ(unit.GetFlightDistance(), nKm);
  }
  unit.m_nMission = kBombingLow;
  unit.StartFlightPath();
  // Direction 2 leads towards greater x; the way home below is the opposite, 6.
  EXPECT_EQ(unit.GetPathDirection(), 2);
  int nSteps = 0;
  while (unit.StepFlight()) ++nSteps;
  EXPECT_EQ(nSteps, 3);
  EXPECT_EQ(unit.GetFlightPoint(), target.m_ptPos);
  // The target may be gone by the time of the way home.
  unit.m_ptTarget = target.m_ptPos;
  // Without the base the way home must start from the point kept in m_ptTarget.
  unit.m_pTarget = nullptr;
  unit.StartReturnPath();
  EXPECT_EQ(unit.GetFlightPoint(), (CPoint{103, 100}));
  EXPECT_EQ(unit.GetPathDirection(), 6);

  CBase& mainland = m_doc.AddOffMapBase();
  mainland.m_bOffMap = true;
  mainland.m_nBaseType = kUsWestCoast;
  unit.m_nMission = kTransfer;
  // The mainland has been given no position here, so the start of the path has to come from
  // elsewhere than m_ptPos.
  unit.m_pStart = &mainland;
  unit.StartFlightPath();
  EXPECT_EQ(unit.GetFlightPoint(), (CPoint{100, 658}));
}

TEST_F(CAirForceTest, GroupsAssignWithinTheirBudgets) {
  CAirList list;
  list.Of(&m_bomber).m_nReady = 10;
  list.Of(&m_bomber).m_nUsed = 1;
  CAirOrganize group;
  group.AddBombingEntries(list);
  // One type gives two entries, one for each slot with a range. The second is an alternative for
  // the same aircraft, so the total is 10 + 1 = 11 and not 22.
  ASSERT_EQ(group.GetListSize(), 2);
  EXPECT_EQ(group[1].m_nEquipment, CAir::kBombSlot3);
  EXPECT_TRUE(group[1].m_bAlternative);
  EXPECT_EQ(group.GetTotalAircraft(), 11);
  CAirList more = list;
  more.Of(&AddAir("軽爆", CAir::kBomber)).m_nReady = 5;
  CAirOrganize both;
  both.AddBombingEntries(more);
  EXPECT_EQ(both.GetTotalAircraft(), 16);
  EXPECT_EQ(both.GetAircraftLeftBehind(), 16);

  struct CCase {
    const char* pszLimit;
    int nLightOil;
    double fBombLoad;
    int nWanted, nAssigned;
  };
  // In each case another limit ends the filling: 95 of oil is enough for three aircraft at 30, a
  // bomb load of 1.0 for one, and the last case wants no more than two.
  for (const CCase& c : {CCase{"light oil", 95, CAirOrganize::kUnlimited, 9, 3}, CCase{"bombs", 999, 1.0, 9, 1},
                         CCase{"wanted", 999, 9.0, 2, 2}}) {
    SCOPED_TRACE(c.pszLimit);
    int nLightOil = c.nLightOil;
    double fBombLoad = c.fBombLoad;
    int nWanted = c.nWanted;
    CAirForceData unit;
    // The group is used again for each case, so what the last one left must go before the fits are
    // chosen anew.
    group.ClearErrors();
    group.ClearAssigned();
    group.ClearTotals();
    SelectBestBombFits(group, 1);
    EXPECT_EQ(group.FillByRange(nLightOil, fBombLoad, nWanted, unit), c.nAssigned);
    EXPECT_EQ(unit.GetTotalCount(), c.nAssigned);
    // The limits are passed by reference and come back reduced: 95 - 90 leaves 5 for whatever is
    // filled next.
    EXPECT_EQ(nLightOil, c.nLightOil - 30 * c.nAssigned);
    EXPECT_EQ(nWanted, c.nWanted - c.nAssigned);
    EXPECT_EQ(group.m_nLightOilUsed, 30 * c.nAssigned);
    // kUnlimited is negative; then no bomb load is added up at all.
    EXPECT_EQ(group.m_fBombLoadUsed, c.fBombLoad < 0 ? 0 : c.nAssigned);
    EXPECT_TRUE(group[0].m_bExcluded);
    EXPECT_EQ(group.GetFuelNeed(), 3 * c.nAssigned);
    EXPECT_EQ(group.GetAircraftLeftBehind(), 11 - c.nAssigned);
  }
}

TEST_F(CAirForceTest, MissilesFollowTheirCarriers) {
  CAir& missile = AddAir("誘導弾", CAir::kAntiShipMissile, CAir::kMissile);
  CAirEquipment& fit = m_bomber.m_aSlots[CAir::kBombSlot1];
  fit.m_nLoadKind = CAirEquipment::kGuidedWeapon;
  fit.m_nLoadCount = 2;
  fit.m_pGuidedWeapon = &missile;
  CAirList list;
  list.Of(&m_bomber).m_nReady = 10;
  list.Of(&missile).m_nReady = 30;
  CAirOrganize group;
  group.AddBombingEntries(list);
  group.SetAssigned(0, 3);
  group.AssignCarriedMissiles();
  // Three bombers with two missiles each need six, well within the 30 in stock. The unit below
  // counts the three bombers alone, for the missiles travel as their load.
  EXPECT_EQ(group[group.FindEntry(&missile, CAir::kBombSlot1)].m_nAssigned, 6);
  CAirForceData unit;
  group.BuildAirForce(unit);
  EXPECT_EQ(unit.GetTotalCount(), 3);
}

TEST_F(CAirForceTest, TheOldestTypesStayAtHome) {
  CAir& newest = AddAir("新戦");
  CAirCategory& category = m_doc.AddAirCategory();
  for (CAir* p : {&m_fighter, &newest}) {
    p->m_nDevelopmentState = CAir::kProducible;
    // The order in the category tells the age, oldest first. The list below has them the other way
    // round, so the result can't come from the order of the list.
    category.m_aTypes.emplace_back(p);
  }
  CBase& base = AddBase("後方", kSideAllies);
  base.m_pAirCategory[0] = &category;
  base.m_aAirEstablishment = {50, 0, 0};
  CAirList list;
  for (CAir* p : {&newest, &m_fighter}) list.Of(p).m_nReady = 40;
  CAirOrganize group;
  group.AddMoveEntries(list);
  KeepEstablishment(group, base);
  // Of 80 fighters 50 must stay: all 40 of the old type and 10 of the new.
  EXPECT_EQ(group[0].m_nReady, 30);  // of the new ones
  EXPECT_EQ(group[1].m_nReady, 0);
}

TEST_F(CAirForceTest, TheEstablishmentStaysAtHome) {
  CAirRute rute;
  rute.m_pFrom = &AddBase("甲", kSideAllies);
  rute.m_pTo = &AddBase("乙", kSideAllies);
  rute.m_pFrom->m_aAirEstablishment = {10, 10, 0};
  rute.m_pTo->m_aSufficiency.fill(kAircraftEnough);
  CAirList list;
  list.Of(&m_fighter).m_nReady = 6;
  list.Of(&m_fighter).m_nUsed = 6;
  list.Of(&m_bomber).m_nReady = 6;
  CAirOrganize group;
  group.AddMoveEntries(list);
  KeepEstablishment(group, rute, 0);
  // 6 ready and 6 used make 12, and 10 must stay. The six bombers don't even reach their 10, so
  // none of them may go.
  EXPECT_EQ(group[0].m_nReady, 2);  // those that have flown are here, too
  EXPECT_EQ(group[1].m_nReady, 0);
}
