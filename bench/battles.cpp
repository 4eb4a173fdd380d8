// How long battles take unseen, and what comes of many random ones of each kind, with the data folder's campaign. Built
// with sanitizers it searches for faults, too.
//   bench_battles DATA [BATTLES]
#include <cstdlib>
#include <map>
#include <string>
#include <tuple>

#include "campaign.h"
#include "combat/air/air_combat.h"
#include "combat/air/base_raid_dialog.h"
#include "combat/air/fleet_raid.h"
#include "combat/land/land_battle.h"
#include "combat/land/land_prediction.h"
#include "combat/naval/fleet_battle_dialog.h"
#include "combat/naval/shore_bombardment.h"
#include "combat/naval/submarine_battle.h"
#include "data/forces/air_array.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/army_morale.h"
#include "doc/base_armies.h"
#include "doc/ship_removal.h"
#include "doc/work/land_operation_work.h"
#include "events/weather_change.h"
#include "measure.h"
#include "platform/random.h"

namespace {

// All battles are fought in this one campaign. RaidHawaii puts it back as it was, but what the
// land battles change in bases, date and weather stays for those that follow.
CKavrelDoc TheDoc;

// Draws each ship's class at random from those of the side that have m_pBody and pass fits. The
// same class can come up more than once, and at least one must fit. Nationality 0 goes to Japan,
// every other one to the Allies. The caller ends with Disband, or the ships and the force stay in
// the campaign.
CForce& MakeFleet(int nSide, int nShips, bool (*fits)(const CClass&)) {
  std::vector<CClass*> classes;
  for (CClass* p : TheDoc.GetClassArray())
    if ((p->m_nNationality == 0) == (nSide == kSideJapan) && p->m_pBody && fits(*p)) classes.push_back(p);
  CForce& force = TheDoc.AddForce();
  force.m_nSide = nSide;
  force.m_ptPos = {700, 330};
  force.m_nMorale = CForce::kMaxMorale;
  for (int i = 0; i < nShips; ++i) {
    CShip& ship = TheDoc.AddShip();
    ship.m_pClass = classes[Random(static_cast<int>(classes.size()))];
    ship.m_nSide = nSide;
    ship.m_pLocation = &force;
    ship.InitFromClass();
  }
  return force;
}

// The ships go first: they are found through the force, and their m_pLocation points to it.
void Disband(CForce& force) {
  DeleteShips(TheDoc, force.GetShips());
  DeleteForce(TheDoc, &force);
}

bool IsWarship(const CClass& shipClass) { return shipClass.m_nType <= kDestroyer; }
bool IsSubmarine(const CClass& shipClass) { return shipClass.GetShipCategory() == kCategorySubmarine; }
bool IsEscortOrMerchant(const CClass& shipClass) {
  return shipClass.m_nType == kDestroyer || shipClass.GetShipCategory() == kCategoryMerchant;
}

// Fills the first nSlots slots with nCount aircraft each, so 6 and 50 make 300. A type can be
// drawn only if the wanted equipment, the intercept slot for fighters or else the first bomb slot,
// has a range above 0.
void FillAirForce(CAirForce& unit, int nSide, int nSlots, int nCount, bool bFighters) {
  std::vector<CAir*> types;
  const int nEquipment = bFighters ? CAir::kInterceptSlot : CAir::kBombSlot1;
  for (CAir* p : TheDoc.GetAirArray())
    if ((p->m_nNationality <= CAir::kJapaneseArmy) == (nSide == kSideJapan) && p->m_aSlots[nEquipment].m_nRange > 0)
      types.push_back(p);
  unit.m_nSide = nSide;
  unit.m_nMission = kBombingLow;
  for (int i = 0; i < nSlots; ++i)
    unit.m_aSlots[i] = {types[Random(static_cast<int>(types.size()))], nEquipment, nCount};
}

// Average losses in percent, by how much stronger the first side was.
class CTable {
 public:
  explicit CTable(std::string strTitle) : m_strTitle(std::move(strTitle)) {}
  // The table prints itself when it goes out of scope, which is why each kind of battle in
  // RunBattles has a block of its own. Only rows with at least one battle are in the map, so the
  // divisions never meet a zero.
  ~CTable() {
    std::printf("\n%s\n  strength    battles  losses of the first  of the second\n", m_strTitle.c_str());
    for (const auto& [nRow, row] : m_aRows) {
      std::printf("  %-10s  %7d  %18.1f%%  %12.1f%%", kRows[nRow], row.nBattles, row.dFirst / row.nBattles,
                  row.dSecond / row.nBattles);
      if (m_bCountsBases) std::printf("  %5.1f%% of the bases taken", 100.0 * row.nTaken / row.nBattles);
      std::puts("");
    }
  }
  // Counts for the row that the last Add chose, so it has to follow that Add directly.
  void AddBase(bool bTaken) {
    m_bCountsBases = true;
    m_aRows[m_nRow].nTaken += bTaken;
  }
  // Takes strengths before the battle, and losses in the same units. 10 against 25 is a ratio of
  // 0.4 and goes to row 1; 3 lost of the 10 add 30 percent. Each battle weighs the same, however
  // large it was. A ratio right on a border belongs to the stronger row, and a divisor below 1 is
  // raised to 1.
  void Add(double dFirst, double dSecond, double dLostByFirst, double dLostBySecond) {
    const double dRatio = dFirst / std::max(dSecond, 1.0);
    const int nRow = dRatio < 0.25   ? 0
                     : dRatio < 0.5  ? 1
                     : dRatio < 0.8  ? 2
                     : dRatio < 1.25 ? 3
                     : dRatio < 2    ? 4
                     : dRatio < 4    ? 5
                                     : 6;
    CRow& row = m_aRows[m_nRow = nRow];
    ++row.nBattles;
    row.dFirst += 100 * dLostByFirst / std::max(dFirst, 1.0);
    row.dSecond += 100 * dLostBySecond / std::max(dSecond, 1.0);
  }

 private:
  static constexpr const char* kRows[] = {"< 1:4",     "1:4 - 1:2", "1:2 - 4:5", "equal",
                                          "5:4 - 2:1", "2:1 - 4:1", "> 4:1"};
  struct CRow {
    int nBattles = 0;
    int nTaken = 0;
    double dFirst = 0, dSecond = 0;
  };
  const std::string m_strTitle;
  std::map<int, CRow> m_aRows;
  int m_nRow = 0;  // of the last battle
  bool m_bCountsBases = false;
};

int GetSteps(const CForce& force) { return force.GetShips().GetTotalSteps(); }

void FightFleets(CForce& a, CForce& b) {
  CFleetBattleScreen unseen;
  CFleetBattle(TheDoc, a, b, Random(2) != 0, kEncounterBattle).Fight(unseen);
}

void FightSubmarines(CForce& boats, CForce& fleet) {
  CSubmarineBattleScreen unseen;
  CSubmarineBattle(TheDoc, boats, fleet, {.kind = Random(2) ? kOpenBattle : kSurpriseBattle}).Fight(unseen);
}

void Bombard(CForce& fleet, CBase& base) {
  CShoreBombardmentScreen unseen;
  CShoreBombardment(TheDoc, fleet, base, {.sweeping = static_cast<EMinesweeping>(Random(3))}).Fight(unseen);
}

// ---- on land: divisions as they met in China in 1942

struct CLandPart {
  const char* pszName;
  int nPerThousand;  // of those who fight
};
// The parts that fight add up to 1000: 650 + 40 + 70 + 85 + 85 + 40 + 30. Trucks and transport
// horses come on top of that.
constexpr CLandPart kJapaneseDivision[] = {{"日本軍歩兵分隊", 650}, {"日本軍騎兵分隊", 40}, {"日本軍工兵分隊", 70},
                                           {"92式歩兵砲", 85},      {"改造38式野砲", 85},   {"94式37mm対戦車砲", 40},
                                           {"97式中戦車", 30},      {"日本軍ﾄﾗｯｸ", 100},    {"日本軍輸送馬", 2000}};
constexpr CLandPart kChineseDivision[] = {{"連合軍歩兵分隊", 840}, {"連合軍騎兵分隊", 30}, {"連合軍工兵分隊", 35},
                                          {"中国軍迫撃砲", 55},    {"中国軍野砲", 40},     {"連合軍輸送馬", 1300}};

// nUnits counts only those who fight. Each part is cut to a whole number: 500 Japanese units give
// 325 infantry squads and 15 tanks, while 62 give a single tank, since 62 * 30 / 1000 is 1.
CLandList MakeDivisions(bool bJapanese, int nUnits) {
  CLandList units;
  const auto add = [&](const CLandPart& part) {
    units.Of(TheDoc.GetLandArray().FindByName(part.pszName)).m_nReady = nUnits * part.nPerThousand / 1000;
  };
  if (bJapanese)
    for (const CLandPart& part : kJapaneseDivision) add(part);
  else
    for (const CLandPart& part : kChineseDivision) add(part);
  return units;
}

// The computer orders for both.
class CLandCommanders : public CLandBattleScreen {
  ELandOrder ChooseOrder(CLandBattle& battle, int nSide, ELandOrder) override {
    return nSide == CLandBattle::kAttacker ? battle.ThinkAttackTactic() : battle.ThinkDefenceTactic();
  }
};

// Where the fronts meet in China: from whom against whom.
std::vector<std::pair<CBase*, CBase*>> FindChineseFronts() {
  std::vector<std::pair<CBase*, CBase*>> fronts;
  for (CBase* pFrom : TheDoc.GetBaseArray())
    for (int i = 0; i < 4; ++i)
      if (CBase* pTo = pFrom->m_pAdjacentBase[i]; pTo && pFrom->m_nRegion == kRegionChina &&
                                                  pTo->m_nRegion == kRegionChina && pFrom->m_nSide != pTo->m_nSide &&
                                                  pFrom->m_nRoadClass[i] != kImpassableRoad)
        fronts.push_back({pFrom, pTo});
  return fronts;
}

// Builds both forces, prepares the base and fights the battle. The two bases must belong to
// different sides, since their owners decide which division is made. Without a table the result is
// dropped, as for the timing in main, where 4200 squads of a dozen men on each side come to about
// 100,000 men.
void FightOnLand(CBase& from, CBase& base, int nAttackers, int nDefenders, CTable* pTable) {
  CLandAttack attack{.source = from, .target = base, .force = MakeDivisions(from.IsJapanese(), nAttackers)};
  CLandDefence defence{.force = MakeDivisions(base.IsJapanese(), nDefenders)};
  const auto getAmmunition = [](const CLandList& own, const CLandList& enemy) {
    const CTargetCounts targets = CountTroopsAndVehicles(enemy, kReady);
    return 6 * GetBasicAmmoConsumption(own, targets.m_nTroops, targets.m_nVehicles);
  };
  // Ammunition is six times the basic consumption against the enemy's troops and vehicles, so both
  // forces must be complete before either amount is worked out.
  attack.nAmmunition = getAmmunition(attack.force, defence.force);
  defence.nAmmunition = getAmmunition(defence.force, attack.force);
  base.m_nEntrenchment = Random(30) * nDefenders / 10;
  base.m_nLandMines = Random(200);
  // The defenders are those in defence.force; the base's own units go and are not put back here.
  base.m_LandList.RemoveAll();
  // As the defender sees it, be he who he will.
  const int nForAllies =
      PredictLandBattle(TheDoc, {from, base, attack.force, defence.force, attack.nAmmunition, defence.nAmmunition});
  // PredictLandBattle answers from the Allies' side. For a Japanese base the scale is turned
  // round, so that kPredictTriumph becomes 0 and 0 becomes kPredictTriumph.
  defence.prediction = static_cast<ELandPrediction>(base.IsJapanese() ? kPredictTriumph - nForAllies : nForAllies);
  // Morale follows the campaign's date, which RunLandBattles therefore sets before each fight.
  for (CBase* p : {&from, &base}) p->m_nArmyMorale = GetArmyMoraleForDate(*p, TheDoc.GetSinarioHeader().m_nDate);

  CLandCommanders commanders;
  CLandBattle battle(TheDoc, attack, defence);
  const CLandBattleResult result = battle.Fight(commanders);
  if (!pTable) return;
  // The rear is left out because nAttackers and nDefenders do not count it either.
  const auto countLost = [&](int nSide) { return battle.GetSide(nSide).totalLosses.GetTotalExceptRear(); };
  pTable->Add(nAttackers, nDefenders, countLost(CLandBattle::kAttacker), countLost(CLandBattle::kDefender));
  pTable->AddBase(result.nEnd != kBaseHeld);
}

// Fights nBattles in every strength row and for each attacking side, so 1000 means 14,000 battles.
// The eight bounds in kRatios enclose the seven rows of CTable and have to change together with
// Add.
void RunLandBattles(int nBattles) {
  constexpr double kRatios[] = {0.125, 0.25, 0.5, 0.8, 1.25, 2, 4, 8};
  const auto fronts = FindChineseFronts();
  for (const int nSide : {kSideJapan, kSideAllies}) {
    CTable table(nSide == kSideJapan ? "on land in China: Japan (first) attacks" : "on land: China (first) attacks");
    for (int nRow = 0; nRow < 7; ++nRow)
      for (int i = 0; i < nBattles;) {
        const auto& [pFrom, pBase] = fronts[Random(static_cast<int>(fronts.size()))];
        // A front of the other side is drawn again without counting, so both sides need at least
        // one front to attack from.
        if (pFrom->m_nSide != nSide) continue;
        ++i;
        TheDoc.GetSinarioHeader().m_nDate = TurnOf(1942, 1 + Random(12), 1 + Random(10));
        NextWeather(TheDoc);
        // Lies strictly between the bounds of the row: for row 1, 0.25 to 0.5, a draw of 499 gives
        // 0.25 + 0.25 * 500 / 1000 = 0.375.
        const double dRatio = kRatios[nRow] + (kRatios[nRow + 1] - kRatios[nRow]) * (1 + Random(998)) / 1000;
        const int nDefenders = 500 + Random(2000);
        FightOnLand(*pFrom, *pBase, static_cast<int>(nDefenders * dRatio), nDefenders, &table);
      }
  }
}

// The blocks work alike: make the forces, note their strength, fight, and give the table the
// strength before and what is missing after. Fleets are disbanded last, since the losses are read
// from them.
void RunBattles(int nBattles) {
  {
    CTable table("fleets (Japan first)");
    for (int i = 0; i < nBattles; ++i) {
      CForce &a = MakeFleet(kSideJapan, 1 + Random(20), IsWarship),
             &b = MakeFleet(kSideAllies, 1 + Random(20), IsWarship);
      const int nA = GetSteps(a), nB = GetSteps(b);
      FightFleets(a, b);
      table.Add(nA, nB, nA - GetSteps(a), nB - GetSteps(b));
      Disband(a), Disband(b);
    }
  }
  {
    CTable table("submarines (first) and a convoy with destroyers");
    for (int i = 0; i < nBattles; ++i) {
      // The sides are 0 and 1, so 1 - nSide is the enemy.
      const int nSide = Random(2);
      CForce &a = MakeFleet(nSide, 1 + Random(6), IsSubmarine),
             &b = MakeFleet(1 - nSide, 1 + Random(20), IsEscortOrMerchant);
      a.m_bFleet = a.m_bSurfaced = false;
      const int nA = GetSteps(a), nB = GetSteps(b);
      FightSubmarines(a, b);
      table.Add(nA, nB, nA - GetSteps(a), nB - GetSteps(b));
      Disband(a), Disband(b);
    }
  }
  {
    CTable table("a fleet (first, by its steps) and the guns and troops of a base");
    for (int i = 0; i < nBattles; ++i) {
      CBase& base = *TheDoc.GetBase(Random(TheDoc.GetBaseCount()));
      if (!base.IsJapanese()) {
        RecalcBaseArmyTotals(TheDoc, base);
        base.TakeArmyTotals();
      }
      CForce& fleet = MakeFleet(base.IsJapanese() ? kSideAllies : kSideJapan, 1 + Random(12), IsWarship);
      const int nA = GetSteps(fleet), nB = base.m_LandList.GetTotal();
      Bombard(fleet, base);
      // One of the base's total is weighed as 100 ship steps. The losses get the same factor, so
      // it only moves the row: 300 steps against a total of 2 is 1.5, and 1 lost is still 50
      // percent.
      table.Add(nA, nB * 100, nA - GetSteps(fleet), (nB - base.m_LandList.GetTotal()) * 100);
      Disband(fleet);
    }
  }
  {
    CTable table("air combat (raid first)");
    for (int i = 0; i < nBattles; ++i) {
      CAirForce raid, interceptors;
      const int nSide = Random(2);
      FillAirForce(raid, nSide, 1 + Random(6), 1 + Random(60), false);
      FillAirForce(interceptors, 1 - nSide, 1 + Random(6), 1 + Random(60), true);
      const int nA = raid.GetAircraftCount(), nB = interceptors.GetAircraftCount();
      CAirCombatScreen unseen;
      CAirCombat(TheDoc, raid, interceptors).Fight(unseen);
      table.Add(nA, nB, nA - raid.GetAircraftCount(), nB - interceptors.GetAircraftCount());
    }
  }
  {
    CTable table("aircraft (first) and a fleet of a ship for ten of them");
    for (int i = 0; i < nBattles; ++i) {
      const int nSide = Random(2);
      CAirForce raid;
      FillAirForce(raid, nSide, 1 + Random(6), 1 + Random(40), false);
      CForce& fleet = MakeFleet(1 - nSide, 1 + Random(20), IsWarship);
      const int nA = raid.GetAircraftCount(), nShips = fleet.GetShips().GetSize(), nB = GetSteps(fleet);
      CFleetRaidScreen unseen;
      CFleetRaid(TheDoc, fleet, raid).Fight(unseen);
      int nDown = 0;
      for (const int n : raid.m_aShotDown) nDown += n;
      // Each ship counts as ten aircraft, and the fleet's loss is its share of lost steps in that
      // measure. 20 aircraft against 4 ships is 0.5; 25 of 100 steps lost give 10 of 40, or 25
      // percent.
      table.Add(nA, nShips * 10, nDown, 10.0 * nShips * (nB - GetSteps(fleet)) / nB);
      Disband(fleet);
    }
  }
}

// Six carriers' aircraft come over ﾊﾜｲ at dawn, again and again, for the battleships: how many ships lie on the bottom?
void RaidHawaii(int nRaids) {
  constexpr std::tuple<const char*, int, int> kGroups[] = {{"零戦21型", CAir::kBombSlot1, 43},
                                                           {"99式艦爆", CAir::kBombSlot1, 51},
                                                           {"97式艦攻", CAir::kBombSlot1, 40},
                                                           {"97式艦攻", CAir::kBombSlot2, 49}};
  const CBytes campaign = StoreGame(TheDoc);
  std::map<int, int> aRaidsBySunk;
  int nBattleships = 0, nDown = 0;
  for (int i = 0; i < nRaids; ++i) {
    LoadGame(TheDoc, campaign);
    TheDoc.GetSinarioHeader().m_nSurpriseCommands = 1;
    // Looked up anew after every load, as are the aircraft types, so no pointer from before
    // LoadGame is used.
    CBase& port = *TheDoc.GetBaseArray().FindByName("ﾊﾜｲ");
    CAirForce raid;
    raid.m_nMission = kBombingLow;
    raid.m_nStrikeKind = kPortStrike;
    for (int n = 0; const auto& [pszName, nEquipment, nCount] : kGroups)
      for (CAir* p : TheDoc.GetAirArray())
        if (p->m_strName.starts_with(pszName)) {
          raid.m_aSlots[n++] = {p, nEquipment, nCount};
          break;
        }
    const auto count = [&](bool bBattleships) {
      return TheDoc.GetShipArray()
          .GetShipsAtBase(port)
          .GetSurvivingShips()
          .Select([=](const CShip& ship) { return !bBattleships || ship.m_pClass->GetTypeGroup() == kGroupBattleship; })
          .GetSize();
    };
    const int nShips = count(false), nLarge = count(true);
    struct : CBaseRaidScreen {
      bool ChooseAttack(const CBaseRaid& strike, CBaseStrikeChoice& choice) override {
        // Battleships become the target only if CheckStrikeTarget returns nothing against it;
        // otherwise the target already in choice stays.
        if (!CheckStrikeTarget(strike.GetShips(), kStrikeBattleships)) choice.nTarget = kStrikeBattleships;
        return true;
      }
    } aim;
    CBaseRaid(TheDoc, port, raid).Fight(aim);
    ++aRaidsBySunk[nShips - count(false)];
    nBattleships += nLarge - count(true);
    for (const int n : raid.m_aShotDown) nDown += n;
  }
  LoadGame(TheDoc, campaign);
  std::printf(
      "the strike on ﾊﾜｲ, %d times: %.1f battleships among them and %.1f aircraft lost on average\n  ships sunk or "
      "aground:",
      nRaids, static_cast<double>(nBattleships) / nRaids, static_cast<double>(nDown) / nRaids);
  for (const auto& [nSunk, n] : aRaidsBySunk) std::printf("  %d: %d", nSunk, n);
  std::puts("");
}

}  // namespace

int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_battles DATA [BATTLES]"), 2;
  LoadCampaign(TheDoc, argv[1]);
  // At most 1000 raids, however many battles are asked for: 5000 means 1000 raids here but 5000
  // battles in each table of RunBattles.
  RaidHawaii(argc > 2 ? std::min(std::atoi(argv[2]), 1000) : 100);  // before others empty the port
  std::puts("");

  Measure("40 ships against 40, with their making", 10, [] {
    CForce &a = MakeFleet(kSideJapan, 40, IsWarship), &b = MakeFleet(kSideAllies, 40, IsWarship);
    FightFleets(a, b);
    Disband(a), Disband(b);
  });
  // Found only now, since RaidHawaii has loaded the campaign over and over.
  CBase& port = *TheDoc.GetBaseArray().FindByName("ﾊﾜｲ");
  Measure("300 aircraft against a port with 40 ships", 5, [&port] {
    CForce& fleet = MakeFleet(port.m_nSide, 40, IsWarship);
    fleet.m_pLink = &port;
    CAirForce raid;
    FillAirForce(raid, kSideJapan, 6, 50, false);
    CBaseRaidScreen unseen;
    CBaseRaid(TheDoc, port, raid).Fight(unseen);
    Disband(fleet);
  });
  {
    // The desktop comes first so that it outlives the dialogs, which are destroyed in reverse
    // order at the end of the block.
    CHeadlessDesktop desktop;
    CAirForce unit;
    FillAirForce(unit, kSideJapan, 6, 50, false);
    CBaseRaid raid(TheDoc, port, unit);
    CBaseAirRaidDlg dialog(nullptr, raid);
    dialog.CreateModeless();
    // Only the drawing is timed: the dialog is made once, and the raid is set up without a call of
    // Fight.
    Measure("the picture of an air raid", 8, [&] {
      dialog.Invalidate();
      dialog.UpdateWindow();
    });
    CForce &a = MakeFleet(kSideJapan, 40, IsWarship), &b = MakeFleet(kSideAllies, 40, IsWarship);
    CFleetBattle battle(TheDoc, a, b, true, kEncounterBattle);
    CFleetBattleDlg battleDialog(nullptr, battle);
    battleDialog.CreateModeless();
    Measure("the picture of a sea battle", 8, [&] {
      battleDialog.Invalidate();
      battleDialog.UpdateWindow();
    });
    Disband(a), Disband(b);
  }
  // Squads of a dozen men.
  Measure("100,000 men on land", 5,
          [fronts = FindChineseFronts()] { FightOnLand(*fronts[0].first, *fronts[0].second, 4200, 4200, nullptr); });
  RunBattles(argc > 2 ? std::atoi(argv[2]) : 1000);
  RunLandBattles(argc > 2 ? std::atoi(argv[2]) : 1000);
}
