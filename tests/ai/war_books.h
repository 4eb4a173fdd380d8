// What a war brings, by year: raids, the losses of both sides by cause and kind, and what they have at each New Year.
// Japan's interceptors rise as the machine player lets them.
//
//   CWarBooks books(war);
//   while (war.PlayTurn()) books.Look();
//   books.Sum("raids")
#pragma once

#include <algorithm>

#include "ai/war.h"
#include "combat/air/base_raid.h"
#include "combat/air/fleet_raid.h"
#include "combat/naval/fleet_battle.h"
#include "combat/naval/shore_bombardment.h"
#include "combat/naval/submarine_battle.h"
#include "data/forces/army_array.h"
#include "data/forces/ship_array.h"
#include "machine/machine_stage.h"
#include "ui/data_watcher.h"

using CTally = std::map<std::string, std::map<int, double>>;  // by row and year

// Whom the tables name, in the order of the sides.
inline constexpr const char* kWarSides[] = {"日本", "連合"};
// How ships are lost; otherwise: without oil, in storms, scuttled. The Allies scrap their old destroyers at home.
inline constexpr const char* kLossCauses[] = {"in port",         "from the air", "submarines", "gunfire",
                                              "with their port", "scrapped",     "otherwise"};
// GetSort picks from this list by a fixed index, so a new sort belongs before "others" and needs
// its case there.
inline constexpr const char* kShipSorts[] = {"carriers", "battleships", "cruisers", "small", "submarines", "others"};
// The order is tied to CountAircraftLosses, which holds two numbers for each name here, Japan's
// first. Index 3 is therefore side 3 % 2 = 1 and name 3 / 2 = 1: "連合 aircraft to guns".
inline constexpr const char* kAircraftLosses[] = {"aircraft in combat", "aircraft to guns", "aircraft on the ground"};

// Nested calls build the longer keys: side, then cause, then sort gives "日本 in port carriers".
// Whoever calls Sum has to spell the row in the same way.
inline std::string Row(const std::string& strOf, const std::string& strWhat) { return strOf + " " + strWhat; }

// Gets its figures in two ways: as the runner's stage it stands around the battles and knows what
// is being fought, and as a watcher of the data it hears of ships that change. Look adds what can
// be told only by comparing the state after a turn with the one before.
class CWarBooks : public CMachineStage, private CDataWatcher {
 public:
  // CWar has already played its first turn when it is built, so sides, strengths and aircraft
  // losses start from the state after that turn. The runner goes on pointing here: the books must
  // last as long as the war is played.
  explicit CWarBooks(CWar& war) : m_war(war) {
    war.m_runner.m_pStage = this;
    for (const CBase* p : war.m_doc.GetBaseArray()) m_sides[p] = p->m_nSide;
    CountStrengths();
    m_lost = CountAircraftLosses();
  }

  CTally m_tally;

  // Searches with find, so that asking for an unknown row gives 0 without creating it. Entries
  // under year 0 are added as well; in the "falls" rows these are dates, for which a sum says
  // nothing.
  double Sum(const std::string& strRow) const {
    double dSum = 0;
    if (const auto it = m_tally.find(strRow); it != m_tally.end())
      for (const auto& [nYear, d] : it->second) dSum += d;
    return dSum;
  }

  // After each turn. Returns what has changed hands, a line each.
  std::vector<std::string> Look() {
    // The last ship that changed in this turn is still waiting, as no further change has come to
    // settle it.
    StrikeOffLost();
    Count("turns");
    // The next PlayTurn clears these lines, so a turn without its Look is missing from the
    // landings.
    for (const std::string& strAct : m_war.m_aActs) {
      if (strAct.ends_with(" 占領")) Count("landings won");
      if (strAct.ends_with(" 撃退")) Count("landings lost");
    }
    // The header keeps running totals. The new ones stay in m_lost for the next turn, and the
    // difference from the old ones is what this turn has cost.
    const CAircraftLosses before = std::exchange(m_lost, CountAircraftLosses());
    for (size_t i = 0; i < before.size(); ++i)
      Count(Row(kWarSides[i % 2], kAircraftLosses[i / 2]), m_lost[i] - before[i]);
    const CDays date(m_war.m_doc.GetSinarioHeader().m_nDate);
    // The count goes under the year that has just begun.
    if (date.m_nMonth == 1 && date.m_nTurn == 1) CountStrengths();
    return FindChanges();
  }

  using CStage::Fight;
  // Ships, industry and aircraft are read before the fight, because the raid changes them; what is
  // sunk or burnt is the difference afterwards. Raids on Allied bases also go through FightFor, so
  // that ships lost in them get their cause, but they add nothing to the rows of raids.
  void Fight(CBaseRaid& raid) override {
    const bool bCounts = raid.GetBase().IsJapanese();
    const int nShips = raid.GetShipsInPort().GetSize(), nIndustry = raid.GetBase().m_nProductionPower;
    const int nAircraft = raid.GetUnit().GetAircraftCount();
    const bool bIndustry = raid.GetUnit().m_nStrikeKind == kStrategicRaid;
    FightFor(kInPort, raid);
    if (!bCounts) return;
    Count("raids");
    // A condition counts as 1 or 0. Even a 0 creates the row, so a year with raids but no large
    // one shows 0.
    Count("large raids", nAircraft >= 30);
    Count("aircraft in raids", nAircraft);
    Count("raids on industry", bIndustry);
    const int nSunk = nShips - raid.GetShipsInPort().GetSize();
    Count("ships sunk in port", nSunk);
    // Kept by place and not by year, hence the single key 0.
    if (nSunk > 0) m_tally["sunk at " + raid.GetBase().m_strName][0] += nSunk;
    Count("industry burnt", nIndustry - raid.GetBase().m_nProductionPower);
  }
  void Fight(CFleetRaid& raid) override {
    if (raid.GetFleet().IsJapanese()) Count("strikes at sea");
    FightFor(kFromTheAir, raid);
  }
  void Fight(CFleetBattle& battle) override { FightFor(kByGunfire, battle); }
  void Fight(CShoreBombardment& bombardment) override { FightFor(kByGunfire, bombardment); }
  void Fight(CSubmarineBattle& battle) override { FightFor(kBySubmarines, battle); }
  // Doesn't go through FightFor: m_cause stays kOtherwise, so GetCause can tell from the port
  // which ships were lost with it.
  CLandBattleResult Fight(CLandBattle& battle) override {
    CLandBattleResult result = CMachineStage::Fight(battle);
    const bool bNobodyFought = battle.GetSide(CLandBattle::kDefender).participants.GetTotalExceptRear() == 0;
    // Men of the army are still at the base, yet none but rear troops took part in its defence:
    // the base fell with them in it.
    if (result.nEnd == kAlliedBaseFell && result.bDecided && bNobodyFought)
      Count("surrenders with men", m_war.m_doc.GetArmyArray().GetTotalExceptRearAt(&battle.GetBase()) > 0);
    return result;
  }

 private:
  // Rows of kLossCauses.
  enum ECause { kInPort, kFromTheAir, kBySubmarines, kByGunfire, kWithPort, kScrapped, kOtherwise };
  using CAircraftLosses = std::array<int, std::size(kAircraftLosses) * 2>;

  // The year is that of the game at the moment of counting, so losses must be counted while their
  // turn is still running or right after it.
  void Count(const std::string& strRow, double d = 1) {
    m_tally[strRow][CDays(m_war.m_doc.GetSinarioHeader().m_nDate).m_nYear] += d;
  }

  // ---- ships

  static const char* GetSort(const CShip& ship) {
    switch (ship.m_pClass->GetTypeGroup()) {
      case kGroupCarrier:
        return kShipSorts[0];
      case kGroupBattleship:
        return kShipSorts[1];
      case kGroupCruiser:
        return kShipSorts[2];
      case kGroupSmallWarship:
        return kShipSorts[3];
      case kGroupSubmarine:
        return kShipSorts[4];
      default:
        return kShipSorts[5];
    }
  }

  // A battle that is being fought decides the cause. Outside of one the ship's place does: a port
  // off the map means scrapped, a port in the hands of the other side means lost with it, and a
  // friendly port or the open sea leaves "otherwise".
  ECause GetCause(const CShip& ship) const {
    const CBase* const pPort = m_cause == kOtherwise && ship.m_pLocation ? ship.m_pLocation->AsBase() : nullptr;
    if (!pPort) return m_cause;
    return pPort->m_bOffMap ? kScrapped : pPort->IsJapanese() == ship.IsJapanese() ? kOtherwise : kWithPort;
  }

  template <class TBattle>
  void FightFor(ECause cause, TBattle& battle) {
    StrikeOffLost();
    m_cause = cause;
    CMachineStage::Fight(battle);
    // Settles the last ship of this battle now; the next change of a ship may be far off.
    StrikeOffLost();
    m_cause = kOtherwise;
  }

  // A ship is about to go, or has only changed: later it shows whether it is still there.
  void OnDataChanged(int nKind, const void* pRecord) override {
    if (nKind != kShipChanged) return;
    // There is room for one ship only, so the one before must be settled before it is overwritten.
    StrikeOffLost();
    m_pLeaving = static_cast<const CShip*>(pRecord);
    // The row is put together now, while side, class and place of the ship can still be read. Once
    // it has gone only this text is left.
    m_strLeaving =
        Row(kWarSides[m_pLeaving->IsJapanese() ? 0 : 1], Row(kLossCauses[GetCause(*m_pLeaving)], GetSort(*m_pLeaving)));
  }
  void StrikeOffLost() {
    // Empties the slot in any case. A ship that is still there is dropped uncounted, and its next
    // change brings it back here.
    if (std::exchange(m_pLeaving, {}).HasGone()) Count(m_strLeaving);
  }

  // ---- what is there

  // The American ones are all of their navy, but only the aircraft on the map: as war_strengths.txt counts them.
  void CountStrengths() {
    CKavrelDoc& doc = m_war.m_doc;
    for (const CShip* p : doc.GetShipArray()) {
      if (!p->m_pLocation || p->m_bUnderConstruction ||
          (p->m_nNationality != kJapanese && p->m_nNationality != kAmerican))
        continue;
      // The comparisons below rely on the order of the type constants; a type inserted between
      // them falls into the range around it.
      const int nType = p->m_pClass->m_nType;
      const std::string strSide = p->m_nNationality == kJapanese ? "日本" : "米国";
      if (nType <= kLightCarrier) Count(strSide + " carriers");
      if (nType == kEscortCarrier) Count(strSide + " escorts");
      if (nType >= kBattleship && nType <= kAviationBattleship) Count(strSide + " battleships");
      if (nType >= kHeavyCruiser && nType <= kCoastalCruiser) Count(strSide + " cruisers");
      if (nType == kDestroyer) Count(strSide + " destroyers");
      if (nType >= kSubmarine && nType <= kTransportSubmarine) Count(strSide + " submarines");
      if (nType == kTanker || nType == kTransport) Count(strSide + " merchants");
      // Goes into the same row as the aircraft at the bases further down, so that "aircraft" is
      // the sum of both.
      if (p->m_pAirList) Count(strSide + " aircraft", p->m_pAirList->GetTotalAircraft());
    }
    for (const CBase* p : doc.GetBaseArray())
      for (const CAirEntry& entry : p->m_AirList)
        if (p->IsJapanese() || entry.m_pType->m_nNationality == CAir::kUsa)
          Count(p->IsJapanese() ? "日本 aircraft" : "米国 aircraft", entry.GetTotal());
    const CMaterial& stocks = doc.GetSinarioHeader().m_Stockpile;
    Count("industry at home", doc.GetBaseArray().GetHomelandProductionPower());
    Count("heavy oil, 1,000 t", stocks.GetAmount(kHeavyOil) / 1000);
    Count("crude oil, 1,000 t", stocks.GetAmount(kCrudeOil) / 1000);
  }

  // The tallies must stand in pairs, Japan before the Allies, and the pairs in the order of
  // kAircraftLosses. Look finds side and name from the index alone.
  CAircraftLosses CountAircraftLosses() const {
    const CSinarioHeader& header = m_war.m_doc.GetSinarioHeader();
    CAircraftLosses lost{};
    int i = 0;
    for (const CAirTotal* p :
         {&header.m_airJapaneseLostInCombat, &header.m_airAlliedLostInCombat, &header.m_airJapaneseLostToGuns,
          &header.m_airAlliedLostToGuns, &header.m_airJapaneseLostOnGround, &header.m_airAlliedLostOnGround}) {
      for (const int n : p->m_aRoleTallies) lost[i] += n;
      ++i;
    }
    return lost;
  }

  // A base counts in the turn in which it first falls to a side.
  std::vector<std::string> FindChanges() {
    std::vector<std::string> aLines;
    // The date has already moved on when Look runs, so the fall belongs to the turn before.
    const int nDate = m_war.m_doc.GetSinarioHeader().m_nDate - 1;
    for (const CBase* pBase : m_war.m_doc.GetBaseArray()) {
      int& nSide = m_sides[pBase];
      if (pBase->m_nSide == nSide) continue;
      // The new side is remembered even if the change is then passed over; otherwise a country
      // that has joined the war would turn up as a change again in every turn.
      const bool bJapans = std::exchange(nSide, pBase->m_nSide) == kSideJapan || pBase->IsJapanese();
      if (!bJapans) continue;  // who joins the war or leaves it hasn't fallen
      const std::string strWhat = Row(pBase->m_strName, kWarSides[pBase->IsJapanese() ? 0 : 1]);
      // try_emplace keeps the first date. A base that falls to the same side again still gets its
      // line, but its date in the tally stays.
      m_tally["falls " + strWhat].try_emplace(0, nDate);
      aLines.push_back(CDays(nDate).FormatShort() + " " + strWhat);
    }
    return aLines;
  }

  CWar& m_war;
  // The side of each base as of the last Look.
  std::map<const CBase*, int> m_sides;
  // Differs from kOtherwise only while FightFor has a battle running.
  ECause m_cause = kOtherwise;
  // The ship that changed last and isn't settled yet; the reference tells whether the ship has
  // gone since.
  CRef<const CShip> m_pLeaving;
  std::string m_strLeaving;
  CAircraftLosses m_lost{};
};
