/*
 * Turns a base or a force into the texts of the command window, with dashes for what the player
 * doesn't know. GetBasePage and GetForcePage first find out how much is known and gather the
 * facts, then pass both to one function for each page, which returns a text for each cell. Texts
 * and cells of command_window_layout.h are matched by position alone, so a text added, dropped or
 * moved here needs the same change there. Nothing is kept between calls.
 */
#include "frame/command_window_pages.h"

#include "data/forces/air_total.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/terrain.h"
#include "doc/work/plot_work.h"
#include "doc/work/voyage_work.h"
#include "info/base_data.h"
#include "info/force_data.h"
#include "orders/fleet/sea_supply.h"
#include "orders/logistics/base_facts_view.h"
#include "phases/engineer_work.h"
#include "platform/text.h"

namespace {

using CTexts = std::vector<CListCell>;

// The dashes are about as wide as what they replace, so a cell looks alike whether its value is
// known or not.
constexpr const char *kHiddenFlag = "－", *kHiddenAmount = "--------", *kHiddenCount = "----";

// Dashes for what the player doesn't know.
std::string Number(bool bKnown, int n, const char* pszHidden) { return bKnown ? std::to_string(n) : pszHidden; }
// Hides the amount but still shows the most there can be: 7 of 40 with three digits gives "  7/
// 40", or "---/ 40" when unknown. The digits are a least width; a longer number makes the text
// longer.
std::string Share(bool bKnown, int n, int nMost, int nDigits) {
  return (bKnown ? Format("%*d", nDigits, n) : std::string(nDigits, '-')) + Format("/%*d", nDigits, nMost);
}

// What is unknown wins over what is done, so the dash never betrays the state. The colour applies
// to "済" alone.
CListCell Done(bool bKnown, bool bDone, CColor color) {
  return !bKnown ? CListCell(kHiddenFlag) : bDone ? CListCell("済", color) : CListCell("未");
}

void AddCounts(CTexts& aTexts, bool bKnown, std::initializer_list<int> counts, const char* pszHidden = kHiddenCount) {
  for (const int n : counts) aTexts.push_back(Number(bKnown, n, pszHidden));
}

// Adds nine texts, in the order that the pages of bases and forces have in common.
void AddLandUnits(CTexts& aTexts, bool bKnown, const CCarryTotal& units, CColor mechanics = kWhite) {
  AddCounts(aTexts, bKnown,
            {units.m_aLandUnits[CLand::kTroops], units.m_aLandUnits[CLand::kGuns], units.m_aLandUnits[CLand::kVehicles],
             units.m_nParatroops, units.m_nEngineers});
  // The colour depends on the count even when the count is hidden. A caller must therefore pass a
  // colour other than white only for units that it also shows, as GetBaseForces does by tying it
  // to kBaseOwn.
  aTexts.push_back({Number(bKnown, units.m_nMechanics, kHiddenCount), units.m_nMechanics > 0 ? mechanics : kWhite});
  // These go through FormatCompactNumber, which AddCounts doesn't do, hence a loop of their own.
  for (const int n : {units.m_nTrucks, units.m_nWarHorses, units.m_nBulldozers})
    aTexts.push_back(bKnown ? FormatCompactNumber(n) : kHiddenCount);
}

void AddAircraft(CTexts& aTexts, bool bKnown, const CAirTotal& aircraft) {
  AddCounts(aTexts, bKnown,
            {aircraft.GetFighterCount(), aircraft.GetBomberCount(), aircraft.GetReconCount(),
             aircraft.GetTransportCount(), aircraft.GetMissileCount()});
}

// ---- bases

int GetStock(const CKnownBase& known, int nMaterial) {
  // What has been moved is kept apart from the rest, so only the sum of both is what lies at the
  // base.
  return known.stockNotMoved.GetAmount(nMaterial) + known.stockMoved.GetAmount(nMaterial);
}

// Its engineers stand idle for want of what they work with.
bool LacksMaterial(const CKnownBase& known) {
  const CMaterial need = GetEngineerNeed(known.doc, known.base);
  // Missing means needed and wholly gone: with a need of 50, a stock of 10 is no lack, but 0 is.
  const auto isMissing = [&](int i) { return need.GetAmount(i) > 0 && GetStock(known, i) == 0; };
  return isMissing(kCement) || isMissing(kAmmunition);
}

// Sixteen texts for kCommandBaseState. What belongs to the place, such as region, terrain and
// port, is shown always; the rest depends on the level of knowledge.
CTexts GetBaseState(const CKnownBase& known) {
  constexpr int kGoodAirfield = 40;
  // Indexed by the size of the port without a check, so it must be 0 to 3.
  constexpr const char* kPorts[] = {"無", "小", "中", "大"};
  // Indexed by the mission of the engineers, 0 to 4; "なし" for none is the last, not the first.
  constexpr const char* kMissions[] = {"陣地", "飛行場", "地雷", "鉄道", "なし"};
  const CBase& base = known.base;
  const bool bOwn = known.nLevel == kBaseOwn, bOpen = known.nLevel >= kBaseVisible,
             bSeen = known.nLevel != kBaseUnknown;
  // 0 has no name to show and gets dashes, which here don't mean that something is hidden.
  const int nGround = GetGroundState(known.doc, base);
  const int nStrength = known.landList.SumNonVehicleUnits();
  const int nDeepest = CBase::GetMaxEntrenchment(known.landList);
  // Without units there is nobody to entrench, so GetEntrenchmentRate isn't asked with a strength
  // of 0 and the cell keeps its dashes.
  const bool bEntrenched = bSeen && nStrength > 0;
  const std::string strAirfield = Share(bSeen, known.nAirfieldCapacity, base.GetMaxAirfieldCapacity(), 3);
  // The patrol counts as done when its range isn't 0, yellow for a normal one and cyan otherwise.
  // It takes kBaseOwn to see it, while mines need only kBaseVisible. Yellow for an airfield from
  // 40 on and red for engineers without material are hints for own bases alone.
  return {SideNames[base.m_nSide],
          CitySizeNames[base.m_nCitySize],
          RegionNames[base.m_nRegion],
          TerrainNames[base.m_nTerrain],
          LandAreaNames[base.m_nLandArea],
          kPorts[base.m_nPortSize],
          nGround ? GroundNames[nGround] : kHiddenCount,
          std::to_string(GetTerrainLevel(known.doc, base)),
          bSeen ? Format("%5d/%5d", known.nEntrenchment, nDeepest) : "-----/-----",
          bEntrenched ? FormatTenths(base.GetEntrenchmentRate(nStrength, known.nEntrenchment)) : "---",
          {strAirfield, bOwn && known.nAirfieldCapacity >= kGoodAirfield ? kYellow : kWhite},
          Number(bOpen, base.m_nSeaMines, "---"),
          Share(bOpen, base.m_nLandMines, base.GetMaxLandMines(), 3),
          Done(bOwn, base.m_nPatrolRange, base.m_nPatrolMode == kNormalPatrol ? kYellow : kCyan),
          Number(bSeen, known.landList.GetEngineeringPower(), "---"),
          {bOpen ? kMissions[base.m_nEngineerMission] : "------", bOwn && LacksMaterial(known) ? kRed : kWhite}};
}

CTexts GetBaseForces(const CKnownBase& known) {
  const bool bSeen = known.nLevel != kBaseUnknown;
  const CShipTotal& ships = known.ships;
  // Tankers are counted among the merchant ships and are taken out again for the cell: 12 merchant
  // ships with 5 tankers read "   7/   5".
  const int nTankers = ships.m_aCounters[kPortTankers];
  CCarryTotal units;
  units.AddLandList(known.landList);
  CAirTotal aircraft;
  aircraft.AddAirList(&known.airList);
  CTexts aTexts;
  AddCounts(aTexts, bSeen,
            {ships.m_aCategories[kCategoryMajor], ships.m_aCategories[kCategorySmall],
             ships.m_aCategories[kCategorySubmarine]});
  aTexts.push_back(bSeen ? Format("%4d/%4d", ships.m_aCategories[kCategoryMerchant] - nTankers, nTankers)
                         : "----/----");
  AddLandUnits(aTexts, bSeen, units, known.nLevel == kBaseOwn ? kCyan : kWhite);
  AddAircraft(aTexts, bSeen, aircraft);
  return aTexts;
}

}  // namespace

// Any page but 0 and 1 gives the goods, so nPage isn't checked. Goods need kBaseVisible, whereas
// the forces on page 1 are shown as soon as the base isn't unknown.
CTexts GetBasePage(CKavrelDoc& doc, const CBase& base, int nPage) {
  const CKnownBase known(doc, base, GetBaseKnowledge(base));
  if (nPage == 0) return GetBaseState(known);
  if (nPage == 1) return GetBaseForces(known);
  CTexts aTexts;
  for (const int i : {kIronOre, kBauxite, kCrudeOil, kIron, kAluminium})
    aTexts.push_back(Number(known.nLevel >= kBaseVisible, GetStock(known, i), kHiddenAmount));
  return aTexts;
}

// For the cells of kCommandBaseStocks, which stand on all pages of a base and are therefore not
// part of GetBasePage.
CTexts GetBaseStocks(CKavrelDoc& doc, const CBase& base) {
  constexpr int kEnoughLightOil = 500;
  constexpr CColor kEnough(0, 255, 47);
  const CKnownBase known(doc, base, GetBaseKnowledge(base));
  const bool bOpen = known.nLevel >= kBaseVisible;
  CTexts aTexts;
  // Light oil must stay first, because the colour below is set on aTexts[0].
  for (const int i : {kLightOil, kHeavyOil, kAmmunition, kCement})
    aTexts.push_back(Number(bOpen, GetStock(known, i), kHiddenAmount));
  // 499 is red and 500 is green. An empty stock keeps the usual colour, as do bases that aren't
  // the player's own.
  if (const int nOil = GetStock(known, kLightOil); known.nLevel == kBaseOwn && nOil > 0)
    aTexts[0].color = nOil < kEnoughLightOil ? kRed : kEnough;
  AddCounts(aTexts, bOpen, {base.m_nPublicOrder, base.m_nCivilLevel}, "---");
  // The garrison depends on the side and not on the level of knowledge. The two texts after it are
  // shown for every base.
  aTexts.push_back(known.IsJapanese() ? GetGarrisonCell(known.doc, base, base.GetSecurityPower()) : "----/----");
  aTexts.push_back(base.FormatFactory());
  aTexts.push_back(base.FormatResource());
  return aTexts;
}

// The same three numbers as on the page of forces, but written in full instead of through
// FormatCompactNumber.
std::array<std::string, 3> GetTransportTips(CKavrelDoc& doc, const CBase& base) {
  const CKnownBase known(doc, base, GetBaseKnowledge(base));
  const bool bSeen = known.nLevel != kBaseUnknown;
  CCarryTotal units;
  units.AddLandList(known.landList);
  return {"トラック：" + Number(bSeen, units.m_nTrucks, "--"), "輸送馬：" + Number(bSeen, units.m_nWarHorses, "--"),
          "ブルドーザー：" + Number(bSeen, units.m_nBulldozers, "--")};
}

// ---- forces

namespace {

CTexts GetForceState(CKavrelDoc& doc, const CForceFacts& facts, EForceKnowledge knowledge, bool bPlotting) {
  const CForce& force = facts.force;
  const CShipArray& ships = facts.ships;
  // A force without ships has no least speed or range of ships to show, so its cells are dashed as
  // if they were unknown.
  const bool bOpen = knowledge >= kForceRevealed, bSeen = knowledge >= kForceIdentified && !ships.IsEmpty();
  // Submerged speeds appear only while the force is under water.
  const bool bBelow = bSeen && !force.IsSurfaced();
  const auto speed = [](bool bKnown, int n) { return bKnown ? Format("%2d", n) : std::string("--"); };
  // While a path is being plotted, these cells say so whatever is known of the force; only
  // otherwise does knowledge decide.
  const auto voyage = [&](const std::string& strText, const char* pszHidden) {
    return bPlotting ? "ﾌﾟﾛｯﾄ中" : bOpen ? strText : pszHidden;
  };
  // In kVoyageOperation the force has no route or destination to name, so both cells get dashes
  // even if pointers are set.
  const bool bFarAway = force.m_nVoyageMode != kVoyageOperation;
  const std::string strNoRoute(26, '-');
  // While plotting, the cell follows the last point plotted, not the force, which hasn't moved
  // yet.
  const CPoint at = bPlotting ? doc.Work().m_pPlot->m_ptLastPlotted : force.m_ptPos;
  // A linked force shows the name of its base, with "在泊" unless it is beyond the map. While
  // plotting, the coordinates are shown even then.
  const std::string strPlace = force.m_pLink && !bPlotting
                                   ? force.m_pLink->GetName() + (force.IsBeyondMap() ? "" : "在泊")
                                   : Format("X=%4d,Y=%4d", at.x, at.y);
  // A value of GetMoveRating that must not be turned into a distance; the cell shows dashes for
  // it.
  constexpr int kCannotMove = 10000;
  const int nRating = force.GetMoveRating(ships);
  // Sixteen texts for kCommandForceState. The fourth, on reconnaissance, makes sense only for a
  // surfaced force that isn't Japanese, so others get the dash. For supply at sea a refusal by
  // CheckSeaSupply gives "×".
  return {Done(bOpen, HasMovedThisTurn(facts), kRed),
          Done(bOpen, force.m_bLandOperationDone, kRed),
          Done(bOpen, force.m_bPatrolDone, force.m_bNormalPatrol ? kYellow : kCyan),
          Done(!force.IsJapanese() && force.IsSurfaced(), force.m_bReconnoitred, kWhite),
          !bOpen                       ? kHiddenFlag
          : CheckSeaSupply(doc, force) ? "×"
                                       : "○",
          bSeen && nRating != kCannotMove ? Format("%dkm", GetStepsInTurn(nRating) * kKmPerStep) : "-----km",
          speed(bSeen, ships.GetMinSurfaceSpeed()),
          speed(bSeen, ships.GetMinSurfaceMove()),
          speed(bBelow, ships.GetMinSubmergedSpeed()),
          speed(bBelow, ships.GetMinSubmergedMove()),
          voyage(GetVoyageText(force), "-------"),
          voyage(force.IsAllied() && !bOpen ? "-----" : Format("%dkm", ships.GetMinRange()), "-------"),
          voyage(bFarAway && force.m_pRute ? force.m_pRute->m_strName : strNoRoute, strNoRoute.c_str()),
          voyage(!bFarAway              ? "-----"
                 : force.m_pDestination ? force.m_pDestination->GetName()
                                        : "なし",
                 "-------"),
          bSeen ? Format("%7d/%7d", facts.total.m_nSteps, facts.total.m_nMaxSteps) : "-------/-------",
          strPlace};
}

CTexts GetForceShips(const CForceFacts& facts, bool bOpen) {
  // The order of the first ten cells of kCommandForceShips, two to a row.
  constexpr ESummaryShips kKinds[] = {
      kSummaryBattleships,     kSummaryCarriers,       kSummaryCruisers, kSummarySmallWarships, kSummaryLargeTransports,
      kSummarySeaplaneTenders, kSummaryTransportShips, kSummaryTankers,  kSummaryOthers,        kSummarySubmarines};
  CTexts aTexts;
  // The numbers of ships don't depend on bOpen, unlike the units and aircraft below: they are
  // hidden only when there are no ships at all.
  for (const ESummaryShips i : kKinds)
    aTexts.push_back(Number(!facts.ships.IsEmpty(), facts.total.m_aCounters[i], "--"));
  AddLandUnits(aTexts, bOpen, facts.cargo);
  AddAircraft(aTexts, bOpen, facts.aircraft);
  return aTexts;
}

CTexts GetForceCargo(const CForceFacts& facts, bool bOpen) {
  CTexts aTexts;
  for (const int i : {kIronOre, kBauxite, kCrudeOil, kIron, kAluminium, kCement, kLightOil, kHeavyOil, kAmmunition})
    aTexts.push_back(Number(bOpen, facts.cargo.m_Materials.GetAmount(i), "-------"));
  // Load and capacity share one cell: 1200 of 8000 reads "   1200/   8000t".
  aTexts.push_back(bOpen ? Format("%7d/%7dt", facts.cargo.m_nLoad, facts.cargo.m_nCapacity) : "-------/-------");
  return aTexts;
}

}  // namespace

CTexts GetForcePage(CKavrelDoc& doc, const CForce& force, int nPage, bool bPlotting) {
  const CVoyageWork& voyage = *doc.Work().m_pVoyage;
  // A force that is just being formed is recognised by its address. Its ships are still in the
  // voyage work, so they are taken from there and not from the force.
  const CForceFacts facts(force, &force == voyage.m_pNewForce.get() ? voyage.m_aVoyageShips : force.GetShips());
  // A route that is plotted without a fleet has nothing to tell of one.
  const bool bNoFleet = &force == doc.Work().m_pPlot->m_pRoutePlotForce.get();
  // GetKnowledge isn't asked for such a route, as the force behind it is only a carrier for the
  // plot.
  const EForceKnowledge knowledge = bNoFleet ? kForceSighted : GetKnowledge(force);
  const bool bOpen = knowledge >= kForceRevealed;
  if (nPage == 0) return GetForceState(doc, facts, knowledge, bPlotting);
  return nPage == 1 ? GetForceShips(facts, bOpen) : GetForceCargo(facts, bOpen);
}

// The commands are counted in the operations phase alone: 5 left reads "残  5", and other phases
// show dashes.
std::string GetCommandsLeftText(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  return header.m_nPhase == kPhaseOperations ? Format("残%3d", header.m_nJapaneseCommands) : "---";
}
