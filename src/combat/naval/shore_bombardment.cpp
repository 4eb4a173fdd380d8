/*
 * Fights out a fleet's approach to an enemy coast, one distance step after the other, until the
 * chosen final distance is reached or no ship is left. Mines are met before the first step and
 * shallows on the way; at each distance both sides plot their fire for m_nDistance, and then the
 * plotted lists are resolved against base and ships. Ship losses pass through Sink, whose false
 * travels up through the callers and ends the fight. The screen shows the course of it and makes
 * the choices for the Japanese side, while the other side's are computed here. Fight sets the
 * screen and the final distance first, since the other steps rely on them.
 */
#include "combat/naval/shore_bombardment.h"

#include <algorithm>
#include <map>

#include "combat/naval/armour.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "data/world/weather.h"
#include "doc/base_armies.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// ---- guns on land that fight as ship weapons

const CNavalWeapon& ShipWeaponOf(const CLandEntry& entry) { return NavalWeaponTable[entry.m_pType->m_nShipWeapon]; }

// The range must equal the distance exactly, so on the way in a type of gun fires at one distance
// only, and not at all if the fleet stops farther out. Just the ready guns are carried into the
// new list.
CLandList GetGunsOfRange(const CLandList& list, int nRange) {
  CLandList guns;
  for (const CLandEntry& entry : list)
    if (entry.m_pType->m_nShipWeapon != kNoWeapon && ShipWeaponOf(entry).nRange == nRange && entry.m_nReady > 0)
      guns.Of(entry.m_pType).m_nReady = entry.m_nReady;
  return guns;
}

// Those for whom there is ammunition; the first ones have the first claim.
void LimitToAmmunition(CLandList& guns, int nAmmunition) {
  for (CLandEntry& entry : guns) {
    const double fShell = ShipWeaponOf(entry).dAmmunition;
    // With 10 tons left and half a ton per gun, 30 guns would need 15, so 20 remain and nothing is
    // left for the next entry. A weapon that needs no ammunition does not get to the division as
    // long as the stock is not negative.
    if (nAmmunition < static_cast<int>(entry.m_nReady * fShell))
      entry.m_nReady = static_cast<int>(nAmmunition / fShell);
    nAmmunition -= static_cast<int>(entry.m_nReady * fShell);
  }
}

// Rounds up for each type of gun by itself: 3 guns at half a ton use 1.5, which counts as 2, while
// an even 2.0 stays 2.
int GetAmmunitionUse(const CLandList& guns) {
  int nTons = 0;
  for (const CLandEntry& entry : guns)
    nTons += static_cast<int>(entry.m_nReady * ShipWeaponOf(entry).dAmmunition + 0.99999);
  return nTons;
}

// Lets a mine or a grounding go through the same hit resolution as shells, with the hit already
// certain.
CFireData OneHitOfEach(std::initializer_list<int> weapons) {
  CFireData fire;
  for (const int nWeapon : weapons) fire.m_shots.push_back({.nWeapon = nWeapon, .nShells = 1, .nHits = 1});
  return fire;
}

}  // namespace

// The same distance that a fleet without a player takes.
int CShoreBombardmentScreen::ChooseDistance(const CShoreBombardment& bombardment) {
  return bombardment.ChooseFinalDistance();
}

CShoreBombardment::CShoreBombardment(CKavrelDoc& doc, CForce& fleet, CBase& base, const COrder& order)
    : m_doc(doc),
      m_base(base),
      m_order(order),
      m_nWeather(doc.GetWeather().GetWeatherAt(base)),
      m_fleet(fleet, kLowerLeftLine),
      m_damage(doc, base, CBombingCannonInfo::kBombardment) {
  // For a base that is not Japanese the army totals are recalculated before they are taken; Fight
  // takes them once more when the battle is over.
  if (base.IsJapanese()) return;
  RecalcBaseArmyTotals(doc, base);
  base.TakeArmyTotals();
}

void CShoreBombardment::Fight(CShoreBombardmentScreen& screen) {
  constexpr int kShallows = 5;
  m_pScreen = &screen;
  // Ahead of a landing there is no choice: the fleet goes in as near as it can. Otherwise the
  // screen decides for a Japanese fleet.
  m_nFinalDistance = m_order.bBeforeLanding         ? kNearest
                     : m_fleet.pForce->IsJapanese() ? screen.ChooseDistance(*this)
                                                    : ChooseFinalDistance();
  screen.Refresh();
  bool bAfloat = CrossMinefield();
  // A final distance of 7 means that the last exchange is fought at 7, and the shallows at 5 are
  // not reached. After a step that leaves no ship, the loop condition ends the approach without
  // the message of arrival.
  for (m_nDistance = kFarthest; bAfloat; --m_nDistance) {
    screen.Refresh();
    const std::string strDistance = "接近距離" + FullWidth(m_nDistance);
    m_nDistance == kShallows || CanAnyoneFire() ? screen.ShowMessage(strDistance) : screen.ShowInPassing(strDistance);
    // Ships run aground before the guns speak at this distance, and if that takes the last ship,
    // there is no exchange.
    bAfloat = (m_nDistance != kShallows || PassShallows()) && ExchangeFire();
    if (!bAfloat || m_nDistance > m_nFinalDistance) continue;
    screen.ShowMessage("\n最終接近距離到達\n");
    break;
  }
  // Reached on all ways out of the approach, also when the fleet was lost in the minefield.
  m_fleet.CountLosses();
  if (m_base.IsJapanese()) return;
  m_base.m_nLastReconnaissance = m_doc.GetSinarioHeader().m_nDate;
  m_base.RefreshSummary();
  m_base.TakeArmyTotals();
}

// ---- on the way

bool CShoreBombardment::CrossMinefield() {
  const int nRate = static_cast<int>(m_base.GetMinefieldRate() *
                                     m_doc.GetTechnologyArray().GetFactor(m_base.m_nSide, kEffectMineHits));
  if (m_base.GetMinefieldRate() == 0) return true;
  // Worked out once before the first ship enters, so a minesweeper lost on the way does not raise
  // the danger for those behind it. The rate cannot fall below 0.
  const int nLeft = std::max(nRate - kSweptByOne[m_order.sweeping] * m_fleet.ships.CountActiveMinesweepers(), 0);
  Trace<kMineRates>(nLeft, nRate);
  // Goes through a copy, because Damage can take the ship out of the fleet's own list.
  for (CShip* p : CShipArray(m_fleet.ships)) {
    const bool bSweeper = p->IsActiveMinesweeper();
    // Minesweepers are exposed only in forced sweeping, and then to the full rate, not to the one
    // their work has lowered for the others.
    if (bSweeper && m_order.sweeping != kForcedSweeping) continue;
    if (Random(100) >= (bSweeper ? nRate : nLeft)) continue;
    m_pScreen->MarkTarget(p);
    m_pScreen->ShowMessage(p->GetTypePrefixedName() + "が触雷！");
    if (!Damage(*p, OneHitOfEach({kMineLayer}))) return false;
  }
  return true;
}

bool CShoreBombardment::PassShallows() {
  constexpr int kBySize[] = {5, 4, 3};
  for (CShip* p : CShipArray(m_fleet.ships)) {
    const CBody* const pBody = p->m_pClass->m_pBody;
    // A chance in percent: 5, 4 or 3 by size class, which must therefore lie between 0 and 2.
    // Landing classes and those without a body get 0 and always pass.
    const int nChance = p->m_pClass->m_bLanding || !pBody ? 0 : kBySize[pBody->GetSizeClass()];
    if (Random(100) >= nChance) continue;
    m_pScreen->MarkTarget(p);
    m_pScreen->ShowMessage(p->GetTypePrefixedName() + "が座礁！");
    if (!Damage(*p, OneHitOfEach({kGroundingHit, kGroundingLast}))) return false;
  }
  return true;
}

// Finish resolves whatever hits the screen did not show, so the question whether the ship has sunk
// has to wait for it. The target mark is taken off before Sink, which may delete the ship. The
// result is false when the fleet has no ship left.
bool CShoreBombardment::Damage(CShip& ship, const CFireData& fire) {
  CShipHits hits(m_doc, ship, fire);
  m_pScreen->ShowHits(hits, {.place = CHitScene::kOffCoast, .nWeather = m_nWeather});
  hits.Finish();
  m_pScreen->MarkTarget(nullptr);
  return Sink(ship, hits.HasSunk() ? hits.GetSinkEvent() : 0);
}

// An event of 0 means that the ship survived; the screen is refreshed all the same. A sunk ship
// leaves the fleet's list first, because after SinkShip it no longer exists.
bool CShoreBombardment::Sink(CShip& ship, int nEvent) {
  if (nEvent) {
    m_fleet.Remove(ship);
    SinkShip(m_doc, ship, kLostInBombardment, nEvent);
  }
  m_pScreen->Refresh();
  if (!m_fleet.ships.IsEmpty()) return true;
  m_pScreen->ShowMessage(m_fleet.pForce->GetName() + "壊滅！");
  return false;
}

// From where most of the firepower reaches the coast, else as near as the shortest guns ask.
int CShoreBombardment::ChooseFinalDistance() const {
  std::map<int, int> firepower;  // by the range of the guns that still stand
  for (const CShip* p : m_fleet.ships)
    for (int i = 0; i < CClass::kWeaponSlots; ++i)
      if (const int nGuns = p->m_pClass->GetWeaponGunFlag(i) ? p->GetEffectiveWeaponCount(i) : 0; nGuns > 0)
        firepower[p->m_pClass->GetWeaponRange(i)] += nGuns * p->m_pClass->GetWeaponFirepower(i);
  // Takes the farthest of these distances at which the guns that reach outweigh those that do not.
  // With 300 at range 10 and 200 at range 6 that is 9. With 100 each at ranges 8 and 6, a tie is
  // not enough at 8 or 7, and the answer is 6.
  for (const int n : {9, 8, 7, 6}) {
    int nReaching = 0, nShort = 0;
    for (const auto& [nRange, nPower] : firepower) (nRange >= n ? nReaching : nShort) += nPower;
    if (nReaching > nShort) return n;
  }
  // Comes into play when the guns of range 6 and more do not outweigh the shorter ones; a fleet
  // without guns ends here too and goes to the nearest distance.
  const int nShortest = firepower.empty() ? kNearest : firepower.begin()->first;
  return nShortest > kFarthest ? kNearest : std::max(nShortest, kNearest);
}

// ---- both sides fire at once: what the fleet destroys now has fired already

bool CShoreBombardment::CanAnyoneFire() const {
  // Only a look ahead, so it fills a list of its own and leaves the plotted fire alone. It does
  // not ask for the base's ammunition: guns that count here may still stay silent.
  CFireList fleet;
  BuildGunsAtRange(m_fleet.ships, m_nDistance, fleet);
  return fleet.GetTotalGuns() > 0 || GetGunsOfRange(m_base.m_LandList, m_nDistance).GetTotal() > 0;
}

bool CShoreBombardment::ExchangeFire() {
  // Both plots are complete before either is resolved.
  PlotFleetFire();
  PlotBaseFire();
  // Must come before FireAtBase, which overwrites the numbers of guns with numbers of hits.
  m_fleetFire.UseRounds();
  Trace<kCoastGuns>(m_fleetFire, m_baseFire);
  const bool bFleet = m_fleetFire.GetTotalGuns() > 0, bBase = m_baseFire.GetTotalGuns() > 0;
  const bool bOvercast = m_nWeather > kStrongWind;
  if (bFleet) {
    constexpr const char* kTargets[] = {"工場に", "陣地に", "飛行場に", "倉庫に"};
    std::string strShots;
    m_fleetFire.DescribeShots(strShots);
    // The index holds because PlotFleetFire empties the fire list whenever there is no target:
    // with guns in the list, the target is one of the four.
    m_pScreen->ShowMessage(kTargets[m_nShoreTarget - kShoreFactories] + ("\n" + strShots) + "\n発射", kFleetPlace);
    m_pScreen->PlayEffect(
        {.nCode = m_fleetFire.GetLeadWeapon(), .bAllied = !m_fleet.pForce->IsJapanese(), .bOvercast = bOvercast},
        kFleetPlace);
  }
  if (bBase) {
    std::string strGuns = "地上部隊から";
    for (const CLandEntry& entry : m_guns)
      strGuns += Format("\n%-*s×%4d門", 20, entry.m_pType->m_strName, entry.GetTotal());
    m_pScreen->ShowMessage(strGuns + "\nの砲撃", kBasePlace);
    m_pScreen->PlayEffect({.nCode = CEffect::kCoastGuns, .bAllied = !m_base.IsJapanese(), .bOvercast = bOvercast},
                          kBasePlace);
  }
  if (bFleet) FireAtBase();
  return !bBase || FireAtShips();
}

// ---- the fleet's fire

void CShoreBombardment::PlotFleetFire() {
  BuildGunsAtRange(m_fleet.ships, m_nDistance, m_fleetFire);
  // Cleared before plotting, so that a target from the previous distance does not enter the hit
  // rate that is shown.
  m_nShoreTarget = 0;
  if (m_fleetFire.GetTotalGuns() == 0) return m_fleetFire.RemoveAll();
  // For a Japanese fleet this is only the suggestion put before the player, who can change it; if
  // the plot is refused, the target becomes 0 and the fleet holds its fire.
  int nTarget = ChooseShoreTarget();
  if (m_fleet.pForce->IsJapanese()) {
    CFirePlot plot{.kind = kPlotBombardment,
                   .pFire = &m_fleetFire,
                   .nFar = m_nDistance,
                   .nNear = m_nDistance,
                   .pBase = &m_base,
                   .nShoreTarget = nTarget};
    nTarget = m_pScreen->PlotFire(plot) ? plot.nShoreTarget : 0;
  }
  m_nShoreTarget = nTarget;  // what the window shows until then is the hit rate without a target
  if (m_nShoreTarget == 0 || m_fleetFire.GetTotalGuns() == 0) m_fleetFire.RemoveAll();
}

// Goes through the targets with high demands first and then with lower ones, so the order of the
// lines is the priority. With 12 aircraft, an airfield of 70, production of 10 and no garrison,
// the first three tests fail and the fourth picks the airfield. 0 means that nothing is worth a
// shell. Stocks are not chosen here; only the plot on the screen can name them.
int CShoreBombardment::ChooseShoreTarget() const {
  const int nAircraft = m_base.m_AirList.GetTotalAircraft(), nAirfield = m_base.m_nAirfieldCapacity;
  const int nProduction = m_base.m_nFactoryKind == kNoFactory ? 0 : m_base.m_nProductionPower;
  const int nGarrison = m_base.m_LandList.GetTotal(), nTrenches = m_base.GetEntrenchmentRateWithRear();
  if (nAircraft >= 20 && nAirfield >= 80) return kShoreAirfield;
  if (nProduction >= 50) return kShoreFactories;
  if (nTrenches >= 10 && nGarrison >= 5) return kShoreTroops;
  if (nAircraft >= 10 && nAirfield >= 60) return kShoreAirfield;
  if (nGarrison >= 1 && nTrenches >= 5) return kShoreTroops;
  if (nProduction >= 1) return kShoreFactories;
  if (nAirfield > 30 || nAircraft > 0) return kShoreAirfield;
  return m_base.m_nEntrenchment < 1 ? 0 : kShoreTroops;
}

// Serves both the plotting and the shot itself; without pText only the number is worked out. A
// basic rate of 5 becomes 20 against factories and 22 if the base is scouted as well, while a
// basic 30 would give 120 and is cut to 100.
int CShoreBombardment::GetHitRate(std::string* pText) const {
  constexpr const char* kEasyTargets[] = {"目標工場:命中率", nullptr, "目標飛行場:命中率", "目標倉庫:命中率"};
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  CExplainedRate rate("艦砲基本命中率", header.GetShipToGroundHitRate(m_fleet.pForce->m_nSide), pText);
  if (pText) pText->erase(0, pText->find_first_not_of("\r\n"));  // nothing stands above it
  // Troops are the one target without the factor of 4, hence the empty place in the table.
  if (m_nShoreTarget && m_nShoreTarget != kShoreTroops) rate.Apply(kEasyTargets[m_nShoreTarget - kShoreFactories], 4);
  if (IsScoutedNow(m_doc, m_base)) rate.Apply("偵察済み:命中率", 1.1);
  if (SpoilsAim(m_nWeather)) rate.Apply("悪天候:命中率", kSpoiltAim);
  const int nRate = std::min(static_cast<int>(rate.Get()), 100);
  if (pText) *pText += Format("\r\n最終命中率 %d%%", nRate);
  return nRate;
}

void CShoreBombardment::FireAtBase() {
  std::string strText;
  const int nHitRate = GetHitRate(&strText);
  m_pScreen->ShowMessage(strText, kFleetPlace);
  const int nTurnOfMonth = CDays(m_doc.GetSinarioHeader().m_nDate).m_nTurn;
  // From here on nGuns holds the hits of each weapon, and the total power that DamageBase reads is
  // the power of these hits.
  for (CFireList::CEntry& entry : m_fleetFire.m_entries) {
    int nHits = ApplyPercent(entry.nGuns, nHitRate, m_doc.GetBaseIndex(&m_base), nTurnOfMonth);
    // Spreads the hits by up to a tenth either way: 20 become 18 to 22, but not more than there
    // were guns. A rate of 100 is exempt, so there each gun hits.
    if (nHitRate != 100) nHits = std::min(nHits * (Random(21) + 90) / 100, entry.nGuns);
    entry.nGuns = nHits;
  }
  Trace<kCoastHits>(nHitRate, m_fleetFire.GetTotalGuns());
  std::string strDamage;
  m_fleetFire.DescribeShots(strDamage);
  if (m_fleetFire.GetTotalGuns() == 0)
    m_pScreen->ShowMessage("命中弾なし");
  else
    DamageBase(strDamage += "命中！");
  m_pScreen->Refresh();
}

void CShoreBombardment::DamageBase(std::string& text) {
  int nPower = m_fleetFire.GetTotalPower();
  // Reads nPower at the moment of the call, so it is called after terrain or stocks have changed
  // the power, and the text shows what really counts.
  const auto tell = [&] { text += Format("\n総破壊力%d", nPower); };
  std::string strMore = "追加ダメージにより";
  bool bMore = false;
  switch (m_nShoreTarget) {
    case kShoreFactories:
      tell();
      m_damage.HitFactories(nPower, text);
      m_pScreen->ShowMessage(text);
      break;
    case kShoreTroops:
      if (m_base.m_nTerrain == kJungle || m_base.m_nTerrain == kForest) {
        text += Format("\n%sにより破壊力0.7倍", TerrainNames[m_base.m_nTerrain]);
        // A power of 10000 in the jungle becomes 7000: that is 35 against the trenches and, by
        // whole division, 3 against the troops in them.
        nPower = static_cast<int>(nPower * 0.7);
      }
      tell();
      m_damage.HitEntrenchment(nPower / 200, text);
      m_pScreen->ShowMessage(text);
      bMore = m_damage.HitLandForces(m_damage.GetFieldTargets(), nPower / 2000, CBaseDamage::kInTrenches, strMore);
      break;
    case kShoreAirfield:
      tell();
      // The same power is used three times with different divisors: 10000 gives 10 on the
      // airfield, 2 on the parked aircraft and 2 on the troops there.
      m_damage.HitAirfield(nPower / 1000, text);
      if (!m_damage.HitParkedAircraft(nPower / 4000, text)) text += "\n砲撃による在地機損害なし";
      m_pScreen->ShowMessage(text);
      bMore = m_damage.HitLandForces(m_damage.GetAirfieldTargets(), nPower / 4000, CBaseDamage::kInTheOpen, strMore);
      break;
    default:
      nPower = m_damage.GetPowerOnStocks(nPower, text);
      tell();
      m_damage.HitStocks(nPower, text);
      m_pScreen->ShowStockLosses(text);
  }
  // The troops' losses are a second message, left out when there were none to tell of.
  if (bMore) m_pScreen->ShowMessage(strMore);
}

// ---- the coast guns

void CShoreBombardment::PlotBaseFire() {
  // Cleared first, so that each early return below leaves the base without fire at this distance.
  m_baseFire.RemoveAll();
  m_guns = GetGunsOfRange(m_base.m_LandList, m_nDistance);
  // The ammunition decides before anyone plots, so the player is offered only guns that can be
  // supplied.
  LimitToAmmunition(m_guns, m_damage.GetAmmunition());
  m_guns.RemoveEmptyEntries();
  if (m_guns.GetTotal() == 0) return;

  CFirePlot plot{
      .kind = kPlotCoastGuns, .pEnemies = &m_fleet.ships, .nFar = m_nDistance, .nNear = m_nDistance, .pGuns = &m_guns};
  if (m_base.IsJapanese()) {
    // If the player refuses, no ammunition is consumed.
    if (!m_pScreen->PlotFire(plot)) return;
  } else if (m_fleet.ships.HasCargoFlagShip()) {
    plot.nTargetType = kFireUnspecified;
  }
  m_baseFire.AddFromLandList(m_guns, plot.nTargetType, plot.nConcentration);
  m_damage.ConsumeAmmunition(GetAmmunitionUse(m_guns));
  for (CFireList::CEntry& entry : m_baseFire.m_entries) {
    if (entry.nTargetType == kFireAtAny) entry.nTargetType = ChooseShipTarget(entry.nWeapon);
    if (entry.nTargetType < 0) return m_baseFire.RemoveAll();  // one kind that can hurt nobody silences all
    // Uses the rate before speed and size of a ship count, as no single target is known yet.
    if (entry.nConcentration == kAutoConcentration)
      entry.nConcentration = ChooseSurfaceConcentration(m_fleet.ships, entry, GetGunHitRate().Get(), true);
  }
}

// Picks the kind of ship for one type of gun, by its range. The result is -1 when the sides of the
// ships stop the weapon, and PlotBaseFire then silences the coast; if they do not, the lack of a
// preferred kind only leaves the target unspecified.
int CShoreBombardment::ChooseShipTarget(int nWeapon) const {
  const CShipArray& ships = m_fleet.ships;
  const int nRange = NavalWeaponTable[nWeapon].nRange;
  if (nRange > kFarthest || nRange < 1) return kFireUnspecified;
  const int nNobody = DoSidesStop(ships, nWeapon) ? -1 : int{kFireUnspecified};
  CShipTotal total;
  total.CountGunTargets(ships);
  const auto has = [&](int nType) { return total.m_aCounters[nType] > 0; };
  if (nRange < 7) {
    if (has(kFireAtOthers)) return kFireAtOthers;
    return has(kFireAtBattleships) && has(kFireAtSmallShips) ? kFireAtSmallShips : nNobody;
  }
  // Guns of range 10 and more go for battleships first, but only if they have an effect on the
  // side of every ship present; otherwise the order below holds for them too.
  if (nRange >= 10 && ships.All([=](const CShip& ship) { return GetSideHitFactor(ship, nWeapon) > 0; }))
    return has(kFireAtBattleships) ? kFireAtBattleships : nNobody;
  for (const int nType : {kFireAtCruisers, kFireAtSmallShips, kFireAtSubmarines})
    if (has(nType)) return nType;
  if (!has(kFireAtBattleships)) return nNobody;
  // Only battleships are left of the preferred kinds. Guns of range 7 to 9 take them on if there
  // is a weak one among them; against strong ones they fall back on nNobody.
  return nRange >= 10 || HasWeakBattleship(ships) ? kFireAtBattleships : nNobody;
}

// Returned without Finish, so that the version for a single ship can still add its own factors.
CExplainedRate CShoreBombardment::GetGunHitRate(std::string* pText) const {
  CExplainedRate rate("対艦基本命中率", m_doc.GetSinarioHeader().GetGroundToShipHitRate(m_base.m_nSide), pText);
  if (SpoilsAim(m_nWeather)) rate.Apply("悪天候:命中率", kSpoiltAim);
  return rate;
}

double CShoreBombardment::GetGunHitRate(const CShip& target, std::string* pText) const {
  CExplainedRate rate = GetGunHitRate(pText);
  rate.Apply(Format("速力:%d:命中率", target.GetSurfaceSpeed()).c_str(), GetSpeedFactor(target));
  const double dSize = GetSizeFactor(target);
  // The limits choose only the wording; the factor applied is dSize itself. At 0.8 the middle text
  // appears.
  rate.Apply(dSize < 0.75   ? "船体小型:命中率"
             : dSize < 0.85 ? "船体中型(4000未満):命中率"
                            : "船体中型(4000超):命中率",
             dSize);
  rate.Finish();
  return rate.Get();
}

bool CShoreBombardment::FireAtShips() {
  // The shells of all weapons are shared out before the first volley is resolved, with the rate
  // that knows no ship; speed and size count only when the volley arrives.
  for (CFireList::CEntry& entry : m_baseFire.m_entries)
    if (entry.nGuns > 0) ShareShells(entry, m_fleet.ships, kSurfaceFire, GetGunHitRate().Get());
  CShipArray targets = m_baseFire.CollectTargets();
  // Each pass takes a ship out of this separate list, so one that sinks is not met again, and the
  // loop ends when the list is empty.
  while (CShip* const pTarget = targets.TakeRandomShip()) {
    const int nEvent =
        ResolveVolley(m_doc, *m_pScreen, *pTarget,
                      {.fire = m_baseFire,
                       .getHitRate = [&](int, std::string* pText) { return GetGunHitRate(*pTarget, pText); },
                       .munition = {},
                       .scene = {.place = CHitScene::kOffCoast, .nWeather = m_nWeather},
                       .nPlace = kBasePlace,
                       .nKey = m_doc.GetSinarioHeader().m_nDate,
                       .pszArrival = "飛来"});
    // Whatever event the volley reports, the loss is recorded as the work of coast guns. When the
    // last ship goes, the remaining targets are dropped.
    if (!Sink(*pTarget, nEvent ? kShipSunkByCoastGuns : 0)) return false;
  }
  return true;
}
