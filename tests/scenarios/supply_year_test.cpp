// A year of supply: tankers fetch the oil of the south, the railway takes it on into the national stockpile, and an
// island that nobody supplies uses up what it has. Every turn all materials of the world add up.
#include <gmock/gmock.h>

#include <array>
#include <set>

#include "combat/land/base_capture.h"
#include "data/forces/air_array.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "data/world/center_auto_move.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/ports.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "fixtures/campaign.h"
#include "frame/turn_runner.h"
#include "new_game/open_game.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/voyage.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/loading/ship_orders.h"
#include "orders/logistics/regular_transports.h"
#include "phases/command_turns.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "production/mining.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

using CAmounts = std::array<long long, kMaterialCount>;

class SupplyYear : public testing::Test {
 protected:
  SupplyYear() {
    CheckFlags[CF_JAPAN_COMMAND_FIRST_FIX] = 1;  // the Allies are to give no command at all
    SetAnswerer([this](const CQuestion& question) {
      m_told.insert(question.strText);
      return question.strText.find("を解散しますか") == std::string::npos ? 1 : 2;  // the convoy stays together
    });
  }
  ~SupplyYear() override {
    CheckFlags[CF_JAPAN_COMMAND_FIRST_FIX] = 0;
    SetAnswerer({});
  }

  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }

  // ---- what the player has set up before

  // Nobody else is at sea.
  void ClearSeas() {
    for (CForce* p : CForceArray(m_doc.GetForceArray())) {
      if (p->IsAtBase()) continue;
      if (p->IsJapanese()) {
        EnterPort(m_doc, Base("横須賀"), *p, true);
      } else {
        DeleteShips(m_doc, p->GetShips());
        DeleteForce(m_doc, p);
      }
    }
  }

  void GatherConvoy(CBase& port) {
    constexpr int kTankers = 10;  // for more there is no room where the oil is
    const CClass* const pClass = m_doc.GetClassArray().FindByName("日高速油槽船");
    const CShipArray tankers =
        m_doc.GetShipArray().Select([=](const CShip& ship) { return ship.m_pClass == pClass; }).GetFirst(kTankers);
    for (CShip* p : tankers) p->m_pLocation = &port;
    m_pConvoy = &FormForce(m_doc, MakeForceAt(port, true), tankers);
  }

  void SaveRutes(CBase& from, CBase& to, const std::vector<CPoint>& aPoints) {
    m_pOut = &m_doc.AddRute();
    m_pOut->m_aPoints = aPoints;
    m_pOut->m_pStart = &from;
    m_pOut->m_pEnd = &to;
    m_pBack = &m_doc.AddRute();
    *m_pBack = *m_pOut;
    m_pBack->Reverse();
  }

  void MoveEveryTurn(CBase& base, bool bIntoStockpile, int nMaterial, int nMaximum) {
    CCenterAutoMove& order = m_doc.Campaign().m_aCenterAutoMoves.AddNew();
    order.m_pBase = &base;
    order.m_bExtract = bIntoStockpile;
    order.m_nMaterial = nMaterial;
    order.m_nMaximum = nMaximum;
  }

  // ---- his orders in a turn

  // A ship has one order in a turn: unloading, taking fuel, loading and leaving port come one after the other. At sea
  // the convoy goes on by itself.
  void OrderConvoy() {
    if (!m_pConvoy->IsAtBase()) return;
    const bool bAtHome = m_pConvoy->m_pLink == m_pOut->m_pStart;
    const CCarryList* const pCargo = m_pConvoy->GetShips()[0]->m_pCargoList.get();
    const bool bLoaded = pCargo && !pCargo->IsEmpty();
    CShipOrders orders(m_doc, *m_pConvoy);
    if (bAtHome)
      bLoaded ? orders.UnloadInBulk(kAllShips, kMaterialsOnly)
              : orders.ReplenishInBulk(kAllSupplied, kLargestFirst, kFuelOnly);
    else if (!bLoaded)
      orders.LoadInBulk(kAllShips, kCrudeOil);
    if (orders.HasTransfers()) return orders.Confirm();
    BeginVoyageChoice(m_doc, *m_pConvoy);
    CStage unseen;
    SailForce(m_doc, *FollowRute(m_doc, bAtHome ? *m_pOut : *m_pBack), unseen);
  }

  // ---- books

  // Also what is in tanks, and what engineers have made of it.
  CAmounts Count() {
    CAmounts all{};
    const auto add = [&](const CMaterial& stock) {
      for (int i = 0; i < kMaterialCount; ++i) all[i] += stock.GetAmount(i);
    };
    add(m_doc.GetSinarioHeader().m_Stockpile);
    for (const CBaseArray* pBases : {&m_doc.GetBaseArray(), &m_doc.GetOffMapBaseArray()})
      for (const CBase* p : *pBases) {
        add(p->m_StockNotMoved);
        add(p->m_StockMoved);
        all[kCement] += 2 * p->m_nEntrenchment + 10 * p->m_nAirfieldCapacity;
        all[kAmmunition] += 2 * p->m_nLandMines;
      }
    for (const CArmy* p : m_doc.GetArmyArray()) {
      add(p->m_Ready);
      add(p->m_Used);
    }
    for (const CShip* p : m_doc.GetShipArray()) {
      if (p->GetBase() && p->GetBase()->m_bOffMap) continue;  // there is enough of everything
      all[kHeavyOil] += p->m_nHeavyOil;
      all[kLightOil] += p->m_nLightOil;
      all[kAmmunition] -= p->GetAmmunitionNeeded();
      CMaterial cargo;
      if (p->m_pCargoList) p->m_pCargoList->FillMaterial(cargo);
      add(cargo);
    }
    return all;
  }

  // Returns the heavy oil that the convoy burns meanwhile: the same number of moves for each ship.
  template <class Sail>
  long long Watch(Sail sail) {
    const CShipArray ships = m_pConvoy->GetShips();
    std::vector<int> aBefore;
    for (const CShip* p : ships) aBefore.push_back(p->m_nHeavyOil);
    sail();
    const int nMoves = (aBefore[0] - ships[0]->m_nHeavyOil) / ships[0]->m_pClass->m_nFuelUse;
    if (nMoves <= 0) return 0;  // it lies in port, or takes fuel there
    long long nBurnt = 0;
    for (const CShip* p : ships) nBurnt += nMoves * p->m_pClass->m_nFuelUse;
    return nBurnt;
  }

  CKavrelDoc m_doc;
  std::set<std::string> m_told;
  CForce* m_pConvoy = nullptr;
  CRute *m_pOut = nullptr, *m_pBack = nullptr;
};

}  // namespace

TEST_F(SupplyYear, TheOilOfTheSouthArrivesAsLongAsItIsFetched) {
  SeedRandom(1942);
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  header.m_aSettings[kSetAircraftAttrition] = 0;
  CTurnRunner runner(m_doc);
  runner.m_aStops = {kPhasePatrol, kPhaseOperations, kPhaseRutes, kPhaseMaintenance};
  BeginNewGame(m_doc);
  runner.Run();

  CBase &kure = Base("呉"), &osaka = Base("大阪"), &palembang = Base("ﾊﾟﾚﾝﾊﾞﾝ"), &island = Base("ｳｫｯｼﾞｪ");
  CLandList guards;  // or its people would wreck the wells
  guards.Of(m_doc.GetLandArray().FindPlainTroopsType()).m_nReady = 300;
  OccupyByJapan(m_doc, palembang, guards, 0, {});
  palembang.m_nMiningRate = 100;
  ClearSeas();
  GatherConvoy(kure);
  SaveRutes(kure, palembang, {kure.m_ptPos, {447, 256}, {371, 335}, {263, 493}, {265, 496}, palembang.m_ptPortOutside});
  CMaterial crudeOil;
  crudeOil.SetAmount(kCrudeOil, CMaterial::kNoLimit);
  PlotRegularTransportLegs(m_doc, kure, osaka, crudeOil);
  AddRegularTransport(m_doc, "原油");
  MoveEveryTurn(osaka, true, kCrudeOil, CCenterAutoMove::kNoLimit);
  MoveEveryTurn(kure, false, kHeavyOil, 3000);  // for the tankers themselves
  CAir& flyingBoat = *m_doc.GetAirArray().FindByName("97式飛行艇");
  island.m_pPatrolAir = &flyingBoat;
  island.m_StockNotMoved.SetAmount(kLightOil, 3000);

  constexpr int kQuarter = 30, kYear = 4 * kQuarter;
  std::array<long long, 4> aArrived{};
  for (int i = 0; i < kYear; ++i) {
    SCOPED_TRACE(i);
    ASSERT_EQ(runner.GetPhase(), kPhasePatrol);
    CMining(m_doc, false, true).Finish();
    CAmounts expected = Count();
    ASSERT_TRUE(EndPhaseByPlayer(m_doc));
    runner.Run();

    ASSERT_EQ(runner.GetPhase(), kPhaseOperations);
    if (island.m_bPatrol) expected[kLightOil] -= (8 * flyingBoat.m_nLightOilUse + 9) / 10;
    header.m_nAlliedCommands = 0;
    if (i < 3 * kQuarter) expected[kHeavyOil] -= Watch([&] { OrderConvoy(); });
    ASSERT_TRUE(EndPhaseByPlayer(m_doc));
    runner.Run();

    ASSERT_EQ(runner.GetPhase(), kPhaseRutes);
    const int nBefore = header.m_Stockpile.GetAmount(kCrudeOil);
    expected[kHeavyOil] -= Watch([&] {
      runner.PostStep(kStepNextRuteMove, 0, {});
      runner.Run();
    });
    ASSERT_EQ(runner.GetPhase(), kPhaseMaintenance);
    // The last convoy may still be at sea when the fourth quarter begins.
    if (i < 3 * kQuarter || i >= 3 * kQuarter + 10)
      aArrived[i / kQuarter] += header.m_Stockpile.GetAmount(kCrudeOil) - nBefore;
    ASSERT_TRUE(EndPhaseByPlayer(m_doc));
    ASSERT_EQ(Count(), expected);
    runner.Run();
  }
  for (const int i : {0, 1, 2}) EXPECT_GT(aArrived[i], 50000) << i;
  EXPECT_EQ(aArrived[3], 0) << "nobody fetches it any more";
  EXPECT_GE(palembang.m_StockNotMoved.GetAmount(kCrudeOil), kQuarter * palembang.GetMiningOutput());

  EXPECT_THAT(m_told, testing::Contains("ｳｫｯｼﾞｪは燃料不足のため哨戒不可能"));
}
