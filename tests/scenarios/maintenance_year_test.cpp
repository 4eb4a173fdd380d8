// A year of the war, turn by turn through its maintenance: what was used becomes ready, what ships take is gone from
// the stocks ashore, and aircraft are lost by wear alone.
#include <gtest/gtest.h>

#include <array>
#include <map>

#include "data/forces/air_array.h"
#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "fixtures/campaign.h"
#include "frame/turn_runner.h"
#include "new_game/open_game.h"
#include "phases/command_turns.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {

// All that the world has, whoever holds it.
struct CBooks {
  // Starts from the stock kept with each type, to which the aircraft at bases and aboard ships are
  // added. Each type gets an entry even at 0, on which ExpectOnlyWear relies.
  std::map<const CAir*, int> m_aircraft;
  std::map<const CLand*, long long> m_units;
  std::array<long long, kMaterialCount> m_materials{};  // less what the ships on the map lack
  long long m_nLackingOil = 0;

  explicit CBooks(CKavrelDoc& doc) {
    for (const CAir* p : doc.GetAirArray()) m_aircraft[p] = p->m_nStock;
    for (const CBaseArray* pBases : {&doc.GetBaseArray(), &doc.GetOffMapBaseArray()})
      for (const CBase* p : *pBases) {
        Add(p->m_AirList);
        Add(p->m_LandList, p->m_StockNotMoved, p->m_StockMoved);
      }
    for (const CArmy* p : doc.GetArmyArray()) Add(p->m_LandList, p->m_Ready, p->m_Used);
    // The national stockpile has neither units nor used material, so those two stay empty.
    Add({}, doc.GetSinarioHeader().m_Stockpile, {});
    for (const CShip* p : doc.GetShipArray()) {
      if (p->m_pAirList) Add(*p->m_pAirList);
      // Aircraft aboard are counted for all ships, but what a ship lacks is left out while it lies
      // at a base off the map.
      if (p->GetBase() && p->GetBase()->m_bOffMap) continue;
      // Subtracting what is lacking makes supply neutral: with 1000 oil ashore and 300 lacking the
      // sum is 700, and after refuelling, with 700 ashore and nothing lacking, it is 700 again.
      // Oil is also kept by itself, to show how much the ships took.
      m_nLackingOil += p->m_pClass->m_nHeavyOil - p->m_nHeavyOil;
      m_materials[kLightOil] -= p->m_pClass->m_nLightOil - p->m_nLightOil;
      m_materials[kAmmunition] -= p->GetAmmunitionNeeded();
    }
    m_materials[kHeavyOil] -= m_nLackingOil;
  }

 private:
  void Add(const CAirList& airs) {
    for (const CAirEntry& entry : airs) m_aircraft[entry.m_pType] += entry.GetTotal();
  }
  void Add(const CLandList& units, const CMaterial& ready, const CMaterial& used) {
    for (const CLandEntry& entry : units) m_units[entry.m_pType] += entry.GetTotal();
    for (int i = 0; i < kMaterialCount; ++i) m_materials[i] += ready.GetAmount(i) + used.GetAmount(i);
  }
};

class MaintenanceYear : public testing::Test {
 protected:
  MaintenanceYear() {
    SetAnswerer([](const CQuestion&) { return 1; });
  }
  ~MaintenanceYear() override { SetAnswerer({}); }

  // Half of everything acts, and the Allied ships burn and fire some of what they have.
  void WearyAll() {
    const auto fly = [](CAirList& airs) {
      for (CAirEntry& entry : airs) {
        // Rounded down: of 7 ready aircraft 3 become used and 4 stay ready, and a single one stays
        // as it is.
        const int n = entry.m_nReady / 2;
        entry.m_nReady -= n;
        entry.m_nUsed += n;
      }
    };
    for (CBase* p : m_doc.GetBaseArray()) {
      fly(p->m_AirList);
      // At Allied bases only the aircraft act; ExpectAllReady checks land units and stocks at
      // Japanese bases only.
      if (!p->IsJapanese()) continue;
      p->m_LandList.MoveAllReadyToUsed();
      p->m_StockMoved.MoveFrom(p->m_StockNotMoved);
    }
    for (CArmy* p : m_doc.GetArmyArray())
      if (Random(2)) p->MoveReadyToUsed();
    for (CShip* p : m_doc.GetShipArray()) {
      if (p->m_pAirList) fly(*p->m_pAirList);
      // Random gives 0 one time in four, so about a quarter of the Allied ships use up oil and
      // ammunition.
      if (p->IsJapanese() || Random(4)) continue;
      p->m_nHeavyOil /= 2;
      p->ClearAmmunition();
    }
  }

  // Asks for the reverse of WearyAll: nothing may be left among the used. Aircraft are checked
  // aboard ships, not at bases, and of the moved stock only the four materials named.
  void ExpectAllReady() {
    for (const CBase* p : m_doc.GetBaseArray()) {
      if (!p->IsJapanese()) continue;
      for (const CLandEntry& entry : p->m_LandList) ASSERT_EQ(entry.m_nUsed, 0) << p->m_strName;
      for (const int i : {kCement, kLightOil, kHeavyOil, kAmmunition}) ASSERT_EQ(p->m_StockMoved.GetAmount(i), 0);
    }
    for (const CArmy* p : m_doc.GetArmyArray()) ASSERT_EQ(p->m_Used.GetTotal(), 0) << p->m_strName;
    for (const CShip* p : m_doc.GetShipArray()) {
      if (!p->m_pAirList) continue;
      for (const CAirEntry& entry : *p->m_pAirList) ASSERT_EQ(entry.m_nUsed, 0) << p->GetName();
    }
  }

  // Compares the books from both sides of one maintenance. Aircraft may only become fewer, units
  // must stay equal, and materials may grow by no more than the lost aircraft can yield.
  void ExpectOnlyWear(const CBooks& before, const CBooks& after) {
    std::array<double, kMaterialCount> salvage{};
    for (const auto& [pType, n] : before.m_aircraft) {
      const int nLost = n - after.m_aircraft.at(pType);
      ASSERT_GE(nLost, 0) << pType->m_strName;
      // The 1 leaves room for rounding up. With 10000 aircraft and a failure rate of 50 the limit
      // is 1 + 200, so at most 200 may be lost.
      ASSERT_LT(nLost, 1 + n * pType->GetEffectiveFailureRate() * 0.0004) << pType->m_strName;
      // A type without an engine record adds no engine iron.
      const int nEngineIron = pType->m_pEngine ? pType->m_nEngines * pType->m_pEngine->m_nIron : 0;
      // A tenth of the metal is the upper limit: 5 lost aircraft with 20 iron each and two engines
      // of 10 give at most 5 * 40 / 10 = 20 iron.
      salvage[kIron] += nLost * (pType->m_nIron + nEngineIron) / 10.0;
      salvage[kAluminium] += nLost * pType->m_nAluminium / 10.0;
      m_nLost += nLost;
    }
    ASSERT_EQ(before.m_units, after.m_units);
    // Oil that ships lack less of after maintenance is oil they took from the stocks.
    m_nOilTaken += before.m_nLackingOil - after.m_nLackingOil;
    for (int i = 0; i < kMaterialCount; ++i) {
      const long long nGained = after.m_materials[i] - before.m_materials[i];
      // Materials other than iron and aluminium have a salvage of 0, so these two checks together
      // demand that they stay exactly equal.
      ASSERT_GE(nGained, 0) << MaterialNames[i];
      ASSERT_LE(nGained, salvage[i]) << MaterialNames[i];
    }
  }

  CKavrelDoc m_doc;
  int m_nLost = 0;
  long long m_nOilTaken = 0;
};

}  // namespace

TEST_F(MaintenanceYear, LosesNothingButWornAircraft) {
  SeedRandom(1942);
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  // Wear has to be switched on, or no aircraft would be lost and the check of m_nLost at the end
  // would fail.
  m_doc.GetSinarioHeader().m_aSettings[kSetAircraftAttrition] = 1;
  CTurnRunner runner(m_doc);
  runner.m_aStops = {kPhaseMaintenance};
  BeginNewGame(m_doc);
  constexpr int kYear = 120;
  for (int i = 0; i < kYear; ++i) {
    runner.Run();
    ASSERT_EQ(runner.GetPhase(), kPhaseMaintenance);
    WearyAll();
    // Counted after WearyAll, so that the oil and ammunition it used up are not held against the
    // maintenance.
    const CBooks before(m_doc);
    ASSERT_TRUE(EndPhaseByPlayer(m_doc));
    ExpectAllReady();
    ExpectOnlyWear(before, CBooks(m_doc));
    // A failed ASSERT in the helpers returns only from them; without this the year would go on
    // over broken books.
    if (HasFatalFailure()) FAIL() << "turn " << i;
  }
  // The bounds above would also hold if nothing ever happened, so the year must show some wear and
  // some refuelling.
  EXPECT_GT(m_nLost, 0);
  EXPECT_GT(m_nOilTaken, 0);
  RecordProperty("lost", m_nLost);
  RecordProperty("oil", std::to_string(m_nOilTaken));
}
