/*
 * Runs a raid on a base from the first missile to the last bomb. Missiles and large guns thin out
 * the unit first; then either paratroops drop or the groups attack in turn until none is left or
 * no choice is made. The target of the present attack is kept in m_nTarget, which steers both the
 * bombing and what the screen shows. Bombs are turned into hits and hits into power, and m_damage
 * takes a share of that power for each kind of thing destroyed. A text is collected along the way,
 * and the screen is refreshed before the result is told.
 */
#include "combat/air/base_raid.h"

#include <algorithm>

#include "combat/air/attack_form.h"
#include "combat/air/flak.h"
#include "combat/air/us_shipyard_raid.h"
#include "data/forces/air_texts.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "data/world/weather.h"
#include "doc/base_armies.h"
#include "doc/kavrel_doc.h"
#include "doc/ports.h"
#include "doc/sightings.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// Power of one hit, by load kind. DropBombs() makes sure that the load carries bombs before it
// looks here.
constexpr int kBombPowers[] = {0, 1000, 2000, 3000};

// What a large target makes of the hit rate, by the altitude of the raid.
struct CEasyTarget {
  const char* pszName;
  std::array<int, 3> aFactors;  // low, high, night
};
// Indexed by target, in the order of kTargetNames. A target without a name has the factor 1
// throughout, and that factor is never told, so the null isn't printed. The last entry stays empty
// because attacks on ships don't pass through DropBombs().
constexpr CEasyTarget kEasyTargets[kBaseTargets] = {{"工場", {20, 15, 10}}, {nullptr, {1, 1, 1}},
                                                    {"飛行場", {10, 1, 5}}, {"倉庫", {20, 15, 10}},
                                                    {nullptr, {1, 1, 1}},   {}};
constexpr const char* kTargetNames[kBaseTargets] = {"工場", "部隊", "飛行場", "倉庫", "陣地", "在泊艦船"};
constexpr const char* kAltitudeNames[] = {"低高度", "高高度", "夜間"};

}  // namespace

CBaseRaid::CBaseRaid(CKavrelDoc& doc, CBase& base, CAirForce& unit, CAirForce* pMissiles)
    : CAirRaid(doc, unit, {.nSide = base.m_nSide, .nWeather = doc.GetWeather().GetWeatherAt(base), .bInPort = true}),
      m_base(base),
      m_pMissiles(pMissiles),
      m_damage(doc, base, CBombingCannonInfo::kAirRaid) {
  if (!base.IsJapanese()) {
    RecalcBaseArmyTotals(doc, base);
    base.TakeArmyTotals();
  }
  // Two lists are kept: the guns of all ships in port take part in the defence, while m_ships
  // holds those that can be attacked. With the setting on, only the surviving ships get into the
  // second.
  m_shipsInPort = GetShipsInHarbour(doc, base);
  m_ships = doc.GetSinarioHeader().IsOn(kSetSettleOnBottom) ? m_shipsInPort.GetSurvivingShips() : m_shipsInPort;
}

bool CBaseRaid::IsScouted() const { return IsScoutedNow(m_doc, m_base); }

void CBaseRaid::Fight(CBaseRaidScreen& screen) {
  constexpr const char* kKinds[] = {"戦術爆撃1", "戦術爆撃2", "戦略爆撃", "艦隊爆撃", "在泊爆撃", "空挺作戦"};
  Trace<kBaseRaid>(IsPlayers() ? "" : kKinds[m_unit.m_nStrikeKind], m_base, m_unit.GetAircraftCount());
  if (m_pMissiles) FireMissiles(screen, *m_pMissiles);
  if (HasAttackers()) FireBaseGuns(screen);
  if (m_unit.m_nMission == kAirborneLanding) {
    DropParatroops(screen);
  } else {
    if (!HasAttackers()) screen.ShowMessage("全機撃墜・撃退");
    CBaseStrikeChoice choice;
    // Each pass uses up the turn of one group, even if no target was found for it. The choice is
    // then reset, or the next pass would take over the old group and target as if they had been
    // chosen.
    while (HasAttackers() && ChooseAttack(screen, choice)) {
      if (choice.nBaseTarget != kNoBaseTarget) CarryOut(screen, choice);
      EndAttack(screen, choice.nGroup);
      choice = {};
    }
    screen.ShowMessage("爆撃終了");
  }
  m_base.m_nLastReconnaissance = m_doc.GetSinarioHeader().m_nDate;
  m_base.RefreshSummary();
}

// ---- the base defends itself

void CBaseRaid::FireMissiles(CBaseRaidScreen& screen, CAirForce& missiles) {
  const int nDate = m_doc.GetSinarioHeader().m_nDate;
  std::vector<CAirLosses> losses(CAirForce::kSlots);
  for (const CAirForce::CSlot& battery : missiles.m_aSlots) {
    if (!battery.m_pType) continue;
    std::vector<int> shares;
    // Every battery spreads its missiles over the groups by their size: 20 missiles at groups of
    // 30 and 10 aircraft make about 15 and 5. The counts are still those from before the salvo,
    // because losses are only added up here and taken off in the loop below.
    DistributeByWeight(m_unit.GetCounts(), shares, battery.m_nCount, m_unit.GetAircraftCount());
    Trace<kMissiles>(battery.m_pType, battery.m_nCount);
    for (int i = 0; i < CAirForce::kSlots; ++i) {
      if (!m_unit.m_aSlots[i].m_pType || shares[i] == 0) continue;
      losses[i].nShotDown += ApplyPercent(shares[i], battery.m_pType->m_nGuidedAccuracy, i, nDate);
      Trace<kMissilesAt>(m_unit.m_aSlots[i].m_pType, shares[i]);
    }
  }
  std::string strText;
  for (int i = 0; i < CAirForce::kSlots; ++i) {
    if (losses[i].nShotDown == 0) continue;
    // The planned losses are replaced by what LoseToFlak() returns, and that is what the text
    // reports.
    losses[i] = LoseToFlak(m_doc, m_unit, i, losses[i]);
    Trace<kMissileHits>(m_unit.m_aSlots[i].m_pType, losses[i].nShotDown);
    strText += Format("\n%-*s %3d機撃墜", 14, m_unit.m_aSlots[i].m_pType->m_strName, losses[i].nShotDown);
  }
  screen.Refresh();
  screen.ShowMessage(strText.empty() ? "命中弾なし" : "対空誘導弾により" + strText);
}

void CBaseRaid::FireBaseGuns(CBaseRaidScreen& screen) {
  constexpr int kFireOfOneRound = 80;
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Surprise silences the guns of a base that isn't Japanese; neither ammunition nor the fire of
  // its ships is spent then.
  if (header.m_nSurpriseCommands != 0 && !m_base.IsJapanese())
    return screen.ShowMessage("対空戦１\n\n奇襲により火力０");
  const int nCap = header.GetBaseAA1CapPercent(), nMost = GetMostFlak(nCap, m_unit.GetAircraftCount());
  // One round of ammunition feeds 80 points of fire from land. With guns for 500, 4 rounds and a
  // limit of 1000, the land fires 320 and the ships may add up to 680.
  const int nRounds = std::min(m_damage.GetAmmunition(), nMost);  // more are never fired
  const int nLand = std::min({m_base.m_LandList.GetAntiAircraftFire(), nRounds * kFireOfOneRound, nMost});
  const int nShips = std::min(m_shipsInPort.GetTotalAntiAircraftFire(), nMost - nLand);
  // Rounded up, so a begun round is spent whole: 250 points cost 4 rounds. The sum can't exceed
  // the supply, as nLand was held to nRounds times 80.
  const int nRoundsUsed = (nLand + kFireOfOneRound - 1) / kFireOfOneRound;
  Trace<kBaseGuns>(m_base.m_LandList.GetAntiAircraftFire(), m_shipsInPort.GetTotalAntiAircraftFire(),
                   m_damage.GetAmmunition(), nLand, nShips, nLand + nShips, 1.0 * (nLand + nShips), nRoundsUsed,
                   nShips);
  m_damage.ConsumeAmmunition(nRoundsUsed);
  SpendAntiAircraftFire(m_shipsInPort, nShips);
  // Technology counts for Japanese bases and for others off the mainland, and there it can only
  // help, since the factor is at least 1. A foreign base on the mainland always fires with 1.
  const bool bModern = m_base.IsJapanese() || !m_base.IsOnMainland();
  FireLargeGuns(screen, nLand + nShips, nCap, bModern ? std::max(GetTechnologyFactor(), 1.0) : 1);
}

// At a group that comes down to its target.
void CBaseRaid::FireLightGuns(CBaseRaidScreen& screen, int nGroup) {
  const int nForm = GetRaidForm(m_unit, nGroup);
  // Level and guided attacks stay out of reach of these guns.
  if (nForm != CAir::kGlide && nForm != CAir::kDive && nForm != CAir::kTorpedoAttack) return;
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  int nFire = static_cast<int>(m_base.m_LandList.GetOtherAntiAircraftFire());
  if (nFire == 0) return;
  nFire = static_cast<int>(LetFlakWaver(nFire, m_place.GetTraceTopic()));
  std::string strText = Format("対空戦２\n\n対空火力合計：%d", nFire);
  // The total is written into the text before the factor is applied, so the player sees the fire
  // and its multiplier apart.
  if (const double dFactor = GetLightFlakFactor(header, nForm, m_base.m_nSide); dFactor != 1) {
    strText += Format("\n対%s%.1f倍", AirAttackNames[nForm], dFactor);
    nFire = static_cast<int>(nFire * dFactor);
  }
  screen.ShowMessage(strText);

  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const int nHits = DrawFlakHits(nFire, kLightFlakForOneHit, header.GetBaseAA2CapPercent(), group.m_nCount);
  std::vector<CAirLosses> losses(CAirForce::kSlots);
  if (nHits > 0) {
    // The screen is shown the hits while the aircraft are still in the group; only then are they
    // taken off, and the entry becomes the losses to be told.
    losses[nGroup] = SplitFlakHits(*group.m_pType, nHits, m_place.GetTraceTopic());
    screen.ShowFlak(kMachineGuns, losses);
    losses[nGroup] = LoseToFlak(m_doc, m_unit, nGroup, losses[nGroup]);
  }
  screen.Refresh();
  TellFlakLosses(screen, m_unit, losses);
}

// ---- paratroops

// Those in aircraft that don't arrive are lost with them.
void CBaseRaid::DropParatroops(CBaseRaidScreen& screen) {
  std::string strText;
  if (m_unit.m_pCargo) {
    // Cargo of lost aircraft has to go first, or the message would count men who never arrived.
    // Only the first land unit found in the cargo is named.
    m_unit.RemoveLostCargo();
    const auto it = std::ranges::find_if(*m_unit.m_pCargo, [](const CCarryEntry& entry) { return !!entry.m_pLand; });
    if (it != m_unit.m_pCargo->end()) strText = Format("%-*s×%4d\nが降下", 20, it->m_pLand->m_strName, it->m_nQuantity);
  }
  screen.ShowMessage(!HasAttackers()   ? "空挺部隊全機撃墜・撃退!\n降下部隊なし"
                     : strText.empty() ? "降下部隊なし"
                                       : strText);
}

// ---- a group attacks

bool CBaseRaid::ChooseAttack(CBaseRaidScreen& screen, CBaseStrikeChoice& choice) const {
  // The player is asked first, and the rules fill in whatever he left open; for the other side
  // they choose everything. False ends the attacks of the whole raid. True can still come without
  // a target, if CompleteShipChoice() finds no ship worth attacking, and then just this group
  // loses its turn.
  const CBaseStrikeRules rules(m_base, m_unit, m_ships);
  if (IsPlayers() && !(rules.CanPlayerHarm() && screen.ChooseAttack(*this, choice))) return false;
  if (choice.nGroup < 0) choice.nGroup = rules.ChooseGroup();
  if (choice.nGroup < 0) return false;
  if (choice.nBaseTarget == kNoBaseTarget) choice.nBaseTarget = rules.ChooseTarget(choice.nGroup);
  if (choice.nBaseTarget == kShipTarget) CompleteShipChoice(choice);
  return true;
}

void CBaseRaid::CompleteShipChoice(CBaseStrikeChoice& choice) const {
  // The ship type has to be settled before the concentration, which is worked out for that type.
  if (choice.nTarget == kStrikeAny) choice.nTarget = ChooseFleetTargetShipType(m_unit, choice.nGroup, m_ships);
  if (choice.nTarget < 0 || m_ships.IsEmpty()) {
    choice.nBaseTarget = kNoBaseTarget;
  } else if (choice.nConcentration == kAutoConcentration) {
    const int nHitRate = static_cast<int>(GetHitRate(choice.nGroup).Get());
    choice.nConcentration = ChoosePortConcentration(m_unit, choice.nGroup, choice.nTarget, m_ships, nHitRate);
  }
}

void CBaseRaid::CarryOut(CBaseRaidScreen& screen, const CBaseStrikeChoice& choice) {
  const int nGroup = choice.nGroup;
  // Half of the group may be held back here, so its count must not be read earlier.
  HoldHalfBack(screen, nGroup);
  // Set before the refresh, so that the screen can show the target, and cleared at the end, when
  // the view of the base returns.
  m_nTarget = choice.nBaseTarget;
  Trace<kBaseTarget>(kTargetNames[m_nTarget], m_unit.m_aSlots[nGroup].m_pType, m_unit.m_aSlots[nGroup].m_nCount);
  screen.Refresh();
  if (m_nTarget == kShipTarget) {
    // The cap comes before the factor, which therefore multiplies 100 at most.
    AttackShips(screen, choice, std::min(GetHitRate(nGroup).Get(), 100.0) * kLyingStillFactor);
  } else {
    FireLightGuns(screen, nGroup);
    // The light guns may have left nothing of the group.
    if (m_unit.m_aSlots[nGroup].m_nCount > 0) Bomb(screen, nGroup);
  }
  m_nTarget = kNoBaseTarget;
}

void CBaseRaid::Bomb(CBaseRaidScreen& screen, int nGroup) {
  // Troops and airfields are handled apart because their attackers can also strafe, even when they
  // carry no bombs. For the other targets a group without bombs is done.
  if (m_nTarget == kTroopTarget) return BombTroops(screen, nGroup);
  if (m_nTarget == kAirfieldTarget) return BombAirfield(screen, nGroup);
  CBombs bombs;
  if (!DropBombs(screen, nGroup, bombs)) return;
  if (m_nTarget == kFactoryTarget) return BombFactory(screen, bombs);
  m_nTarget == kStockTarget ? BombStocks(screen, bombs) : BombTrenches(screen, bombs);
}

// False: the group carries none.
bool CBaseRaid::DropBombs(CBaseRaidScreen& screen, int nGroup, CBombs& bombs) {
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const CAirEquipment& load = group.GetEquipment();
  if (!load.CarriesBombs()) {
    screen.ShowMessage("投下爆弾なし");
    return false;
  }
  const int nBombs = group.m_nCount * load.m_nLoadCount, nAltitude = GetAttackAltitude(m_unit.m_nMission);
  std::string strText = Format("%s:%d機が\n%s×%d発投下！", group.m_pType->m_strName, group.m_nCount,
                               AirLoadNames[load.m_nLoadKind], nBombs);
  std::string strRate;
  double dRate = std::min(GetHitRate(nGroup, &strRate).Get(), 100.0);
  strText += strRate;
  const CEasyTarget& target = kEasyTargets[m_nTarget];
  // The altitude picks the factor. A rate of 3.5 percent against a factory from high altitude
  // becomes 52.5 and is cut to 52; 6 percent from low altitude would be 120 and is held to 100.
  if (const int nFactor = target.aFactors[nAltitude]; nFactor != 1) {
    dRate *= nFactor;
    strText += Format("\n%s%s爆撃命中率 %d倍", target.pszName, kAltitudeNames[nAltitude], nFactor);
  }
  const int nRate = std::min(static_cast<int>(dRate), 100);
  strText += Format("\n最終命中率%d％", nRate);
  screen.ShowMessage(strText);
  // At 100 percent every bomb hits. Otherwise the expected number wavers: 40 bombs at 25 percent
  // make 10, and a draw of 0 leaves 900 * 10 / 1000 = 9, a draw of 200 gives 11. Whole numbers are
  // cut off, so 3 bombs at 30 percent never hit. The result can't exceed the bombs dropped.
  bombs.nHits = nRate == 100 ? nBombs : std::min((Random(210) + 900) * (nBombs * nRate / 100) / 1000, nBombs);
  const int nPower = kBombPowers[load.m_nLoadKind];
  bombs.nPower = bombs.nHits * nPower;
  Trace<kBombsDropped>(AirLoadNames[load.m_nLoadKind], nBombs, nRate, bombs.nHits, bombs.nPower);
  bombs.strHits =
      bombs.nHits > 0 ? Format("%s(%d)%d発命中", AirLoadNames[load.m_nLoadKind], nPower, bombs.nHits) : "命中弾なし";
  screen.ShowBombs(bombs.nHits);
  return true;
}

// ---- what is destroyed

namespace {
std::string DescribePower(int nPower) { return Format("\n破壊力合計：%d", nPower); }
}  // namespace

void CBaseRaid::BombFactory(CBaseRaidScreen& screen, const CBombs& bombs) {
  std::string strText = bombs.strHits + DescribePower(bombs.nPower);
  const int nLost = m_damage.HitFactories(bombs.nPower, strText);
  // A hit on this kind of factory can destroy ships of the document, so the lists of the raid must
  // be cleaned before the screen is refreshed from them.
  if (m_base.m_nFactoryKind == kUsShipyard) {
    DestroyShipsInUsYard(m_doc, nLost, strText);
    ForgetDestroyedShips();
  }
  screen.Refresh();
  screen.ShowMessage(strText);
}

void CBaseRaid::ForgetDestroyedShips() {
  // The loop runs over a copy, since removing from the list it walks through would upset it.
  for (CShipArray* pShips : {&m_shipsInPort, &m_ships})
    for (CShip* p : CShipArray(*pShips))
      if (!m_doc.GetShipArray().Contains(p)) pShips->Remove(p);
}

void CBaseRaid::BombStocks(CBaseRaidScreen& screen, const CBombs& bombs) {
  std::string strText = bombs.strHits;
  // The power is adjusted for stocks first, so the text tells the figure that is really applied.
  const int nPower = m_damage.GetPowerOnStocks(bombs.nPower, strText);
  strText += DescribePower(nPower);
  m_damage.HitStocks(nPower, strText);
  screen.Refresh();
  screen.ShowMessage(strText);
}

void CBaseRaid::BombTrenches(CBaseRaidScreen& screen, const CBombs& bombs) {
  std::string strText = bombs.strHits + DescribePower(bombs.nPower), strMore = "追加ダメージにより";
  // Trenches take the main effect and the men in them a tenth of it: a power of 18000 counts 90
  // against the trenches and 9 against the troops. Below 2000 nothing is left for the troops.
  m_damage.HitEntrenchment(bombs.nPower / 200, strText);
  screen.Refresh();
  screen.ShowMessage(strText);
  if (m_damage.HitLandForces(m_damage.GetFieldTargets(), bombs.nPower / 2000, CBaseDamage::kInTrenches, strMore))
    screen.ShowMessage(strMore);
}

int CBaseRaid::GetStrafingFire(int nGroup) const {
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const int nFire = group.m_nCount * group.m_pType->m_nFixedStrafing;
  Trace<kStrafing>(group.m_pType, group.m_nCount, nFire);
  return nFire;
}

void CBaseRaid::BombAirfield(CBaseRaidScreen& screen, int nGroup) {
  CBombs bombs;
  if (DropBombs(screen, nGroup, bombs)) {
    std::string strText = bombs.strHits + DescribePower(bombs.nPower), strMore = "追加ダメージにより";
    // The power is divided three times: 18000 makes 18 against the airfield, 4 against parked
    // aircraft and 4 against the troops there, who are hit in the open.
    const int nDamage = bombs.nPower / 1000;
    Trace<kAirfieldHit>(nDamage);
    m_damage.HitAirfield(nDamage, strText);
    screen.Refresh();
    screen.ShowMessage(strText);
    strText = "爆撃による損害";
    if (!m_damage.HitParkedAircraft(bombs.nPower / 4000, strText)) strText = "爆撃による航空機損害なし";
    screen.Refresh();
    screen.ShowMessage(strText);
    if (m_damage.HitLandForces(m_damage.GetAirfieldTargets(), bombs.nPower / 4000, CBaseDamage::kInTheOpen, strMore))
      screen.ShowMessage(strMore);
  }

  // Reached with or without bombs. Only groups that come down in a glide or dive strafe here; 30
  // aircraft with a strafing value of 20 have a fire of 600, which counts 12 against parked
  // aircraft.
  const int nForm = GetRaidForm(m_unit, nGroup), nFire = GetStrafingFire(nGroup);
  if ((nForm != CAir::kGlide && nForm != CAir::kDive) || nFire == 0) return;
  screen.ShowStrafing();
  std::string strText = "掃射による損害";
  if (!m_damage.HitParkedAircraft(nFire / 50, strText)) strText = "掃射による航空機損害なし";
  screen.Refresh();
  screen.ShowMessage(strText);
}

void CBaseRaid::BombTroops(CBaseRaidScreen& screen, int nGroup) {
  constexpr double kUnderTrees = 0.7;
  const bool bForest = m_base.m_nTerrain == kForest;
  CBombs bombs;
  if (DropBombs(screen, nGroup, bombs)) {
    std::string strText = bombs.strHits;
    int nPower = bombs.nPower;
    // Forest and jungle both weaken the bombs, but only forest weakens the strafing below. A power
    // of 20000 falls to 14000, which counts 70 against the troops and 7 against the trenches.
    if (bForest || m_base.m_nTerrain == kJungle) {
      nPower = static_cast<int>(nPower * kUnderTrees);
      strText += Format("\n%s爆撃破壊力0.7倍", TerrainNames[m_base.m_nTerrain]);
    }
    strText += DescribePower(nPower);
    std::string strLosses = "\n爆撃による損害";
    const bool bLosses = m_damage.HitLandForces(m_base.m_LandList.GetCountArray(kBoth), nPower / 200,
                                                CBaseDamage::kInTrenches, strLosses);
    screen.Refresh();
    screen.ShowMessage(strText + (bLosses ? strLosses : "\n爆撃による陸上兵力損害なし"));
    // Trenches suffer only if troops were lost, if there are any trenches, and if the power is at
    // least 2000.
    if (const int nShock = nPower / 2000; bLosses && m_base.m_nEntrenchment > 0 && nShock > 0) {
      strText = "追加ダメージにより";
      m_damage.HitEntrenchment(nShock, strText);
      screen.Refresh();
      screen.ShowMessage(strText);
    }
  }

  // Every form but level strafes troops, which is wider than at an airfield. A fire of 600 counts
  // 120, and 84 in a forest. The troops are counted again here because the bombs may have left
  // none.
  int nFire = GetStrafingFire(nGroup) / 5;
  if (nFire == 0 || GetRaidForm(m_unit, nGroup) == CAir::kLevel || m_base.m_LandList.GetTotal() == 0) return;
  if (bForest) nFire = static_cast<int>(nFire * kUnderTrees);
  screen.ShowStrafing();
  std::string strText = "掃射による損害";
  if (!m_damage.HitLandForces(m_base.m_LandList.GetCountArray(kBoth), nFire, CBaseDamage::kStrafed, strText))
    strText = "掃射による陸上兵力損害なし";
  screen.Refresh();
  screen.ShowMessage(strText);
}
