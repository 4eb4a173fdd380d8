/*
 * Turns a base into the texts of its sheet and its hints, showing only as much as the player's
 * level of knowledge allows. CKnownBase chooses once, when it is built, between the live values of
 * an own base and the summary kept for other bases, and the text functions then read through it.
 * Its lists and stocks are references into the base, so it must not outlive that base; its
 * entrenchment, airfield capacity and ship totals are copies that don't follow later changes.
 * Values read straight from the base have to be guarded by the level where they are used.
 */
#include "info/base_data.h"

#include <algorithm>

#include "data/forces/air.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/railways.h"
#include "doc/terrain.h"
#include "orders/logistics/base_facts_view.h"
#include "phases/engineer_work.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "production/recipes.h"

namespace {

// The date of the last reconnaissance is compared with this one, so both must count in the same
// unit.
int GetToday(const CKnownBase& known) { return known.doc.GetSinarioHeader().m_nDate; }

// Called for own bases only, where the total is made afresh from the ship array. For other levels
// the constructor of CKnownBase takes the total from the summary.
CShipTotal CountShipsInPort(CKavrelDoc& doc, const CBase& base) {
  CShipTotal ships;
  ships.AddShipsDetailed(doc.GetShipArray().GetShipsAtBaseNotInDock(base));
  return ships;
}

}  // namespace

// An enemy's land units and stocks are those of the armies there: the copies hold their totals.
CKnownBase::CKnownBase(CKavrelDoc& doc, const CBase& base, int nLevel)
    : doc(doc),
      base(base),
      nLevel(nLevel),
      airList(nLevel == kBaseOwn ? base.m_AirList : base.m_Summary.m_AirList),
      landList(nLevel == kBaseOwn ? base.m_LandList : base.m_Summary.m_LandList),
      stockNotMoved(nLevel == kBaseOwn ? base.m_StockNotMoved : base.m_Summary.m_StockNotMoved),
      stockMoved(nLevel == kBaseOwn ? base.m_StockMoved : base.m_Summary.m_StockMoved),
      nEntrenchment(nLevel == kBaseOwn ? base.m_nEntrenchment : base.m_Summary.m_nEntrenchment),
      nAirfieldCapacity(nLevel == kBaseOwn ? base.m_nAirfieldCapacity : base.m_Summary.m_nAirfieldCapacity),
      ships(nLevel == kBaseOwn ? CountShipsInPort(doc, base) : base.m_Summary.m_Ships) {}

// Only a scouted base can be outdated. Scouted on day 41, it is so on day 42; at the other levels
// the answer is false whatever the date.
bool CKnownBase::IsOutdated() const { return nLevel == kBaseScouted && base.m_nLastReconnaissance != GetToday(*this); }

// False for every base not at the own level, whatever its side, so callers need no separate test
// of the level.
bool CKnownBase::IsJapanese() const { return nLevel == kBaseOwn && base.IsJapanese(); }

// Fleets are counted live in the force array, not taken from the summary. An outdated base must
// therefore answer -1, or an old sighting would tell of today's fleets. With bFleets false, the
// forces that are not fleets are counted, which the sheet lists as 潜水隊.
int CKnownBase::GetFleetCount(bool bFleets) const {
  if (nLevel == kBaseUnknown || IsOutdated()) return -1;
  return static_cast<int>(std::ranges::count(doc.GetForceArray().GetForcesAtBase(base), bFleets, &CForce::m_bFleet));
}

// ---- texts

namespace {

// The upper figure shown beside the sea mines; GetBaseSheet shows 0 instead where there is no
// port.
constexpr int kMostSeaMines = 999;

// A text for the expansion takes the place of the rate: a power of 120 at a rate of 80 reads
// "120(80%)", and with pszExpanding set "120(増築中)". Null means that no expansion is under way.
std::string FormatRated(int nPower, int nRate, const char* pszExpanding) {
  return pszExpanding ? Format("%d(%s)", nPower, pszExpanding) : Format("%d(%d%%)", nPower, nRate);
}

// The rate is added only for a base whose production the player orders. A shipyard shows its bare
// power unless it is being expanded, when the note on the expansion is added as for other
// factories.
std::string FormatProduction(const CKnownBase& known) {
  const CBase& base = known.base;
  if (base.m_nFactoryKind == kNoFactory) return "---";
  const bool bRated = base.m_nFactoryKind != kShipyard || base.m_bExpanding;
  return known.IsJapanese() && bRated
             ? FormatRated(base.m_nProductionPower, base.m_nFactoryRate, base.m_bExpanding ? "増築中" : nullptr)
             : std::to_string(base.m_nProductionPower);
}

// Goes like FormatProduction, but no kind of resource is excepted from showing its rate.
std::string FormatMining(const CKnownBase& known) {
  const CBase& base = known.base;
  if (base.m_nResourceKind == kNoResource) return "-----";
  return known.IsJapanese()
             ? FormatRated(base.m_nMiningAmount, base.m_nMiningRate, base.m_bMiningExpanding ? "拡張中" : nullptr)
             : std::to_string(base.m_nMiningAmount);
}

// An unset point gives dashes of the same width as four digits, so the cell doesn't shift.
std::string FormatPlace(CPoint at) { return at.IsSet() ? Format("X=%4d,Y=%4d", at.x, at.y) : "X=----,Y=----"; }

// An unknown base hides the steps in port but not the capacity. A large port has no limit, so
// GetPortCapacity is asked only for the other sizes.
std::string FormatPortLoad(const CKnownBase& known) {
  const std::string strLoad = known.nLevel == kBaseUnknown ? "--------" : Format("%8d", known.ships.m_nMaxSteps);
  return known.base.m_nPortSize == kLargePort ? strLoad + "/無制限"
                                              : strLoad + Format("/%8d", known.base.GetPortCapacity());
}

// A negative date means never reconnoitred and is tested first, so that it isn't formatted as a
// day.
std::string GetLastReconnaissance(const CKnownBase& known) {
  const int nSeen = known.base.m_nLastReconnaissance;
  return nSeen < 0 ? "なし" : nSeen == GetToday(known) ? "現ターン" : CDays(nSeen).Format();
}

std::string GetTerrainLevelText(const CKnownBase& known) { return FullWidth(GetTerrainLevel(known.doc, known.base)); }

}  // namespace

// The first rate reckons with all units but vehicles, the second with troops and guns only.
std::string FormatEntrenchmentRates(const CKnownBase& known) {
  if (known.nLevel == kBaseUnknown) return "---/---";
  const CLandList& units = known.landList;
  // The entrenchment passed is the known one, not the base's present one, so an enemy's rates rest
  // on the same figures as the rest of his sheet.
  const auto rate = [&](int nStrength) {
    return FormatTenths(known.base.GetEntrenchmentRate(nStrength, known.nEntrenchment));
  };
  return Format("%3s/%3s", rate(units.SumNonVehicleUnits()), rate(units.SumTroopsAndGuns()));
}

// Empty if there is no patrol range, and for a base that isn't Japanese unless CF_DATA_FREE is
// set. Otherwise two words are joined, such as " 定期：通常"; every mode but kNormalPatrol reads 対潜.
std::string FormatPatrol(const CBase& base) {
  if (!base.m_nPatrolRange || (!base.IsJapanese() && !CheckFlags[CF_DATA_FREE])) return {};
  return Format(" %s：%s", base.m_bPatrol ? "定期" : "臨時", base.m_nPatrolMode == kNormalPatrol ? "通常" : "対潜");
}

// The small lambdas below pair each value with the test that lets it be shown, and with dashes for
// when it may not be.
std::vector<CListCell> GetBaseSheet(const CKnownBase& known) {
  const CBase& base = known.base;
  CKavrelDoc& doc = known.doc;
  // Three gates of knowledge. bOwn is for the player's own plans and figures, bOpen for values
  // read live from a base in view, and bSeen also admits a base that was only scouted. A value
  // read straight from an enemy's base under bSeen would show its present state, not the one last
  // seen, so new cells should prefer the members of CKnownBase there.
  const bool bOwn = known.nLevel == kBaseOwn;
  const bool bOpen = known.nLevel >= kBaseVisible;
  const bool bSeen = known.nLevel != kBaseUnknown;
  // Each caller gives its own dashes, to suit the width of its cell.
  const auto number = [](bool bKnown, int n, const char* pszDashes) {
    return bKnown ? std::to_string(n) : std::string(pszDashes);
  };
  // The maximum is shown even if the amount is not known: 300 of 500 gives "  300/  500", and
  // unknown "-----/  500".
  const auto share = [](bool bKnown, int n, int nMost) {
    return bKnown ? Format("%5d/%5d", n, nMost) : Format("-----/%5d", nMost);
  };
  // A negative target means that none is set and gives dashes; a target of 0 is shown as a number.
  const auto target = [&](int nMission) {
    const int n = base.m_aEngineeringTargets[nMission];
    return number(bOwn && n >= 0, n, "-----");
  };

  // May be negative where no zone applies, so it is tested below before it indexes
  // ClimateZoneNames.
  const int nZone = CWeather::GetZoneAt(base.m_ptPos);
  const int nGround = GetGroundState(doc, base);
  const int nMines = base.m_nPortSize == kNoPort ? 0 : kMostSeaMines;
  // Null unless the factory is a shipyard that has its docks. The lambda below tests it before
  // use, so bases without a shipyard show dashes and not zero docks.
  const CDock* pDock = base.m_nFactoryKind == kShipyard && base.m_Dock ? &*base.m_Dock : nullptr;
  const auto docks = [&](int nSize) {
    return bSeen && pDock ? Format("%2d", pDock->CountFinishedOfSize(nSize)) : std::string("--");
  };
  const auto ships = [&](EPortShips kind) { return number(bSeen, known.ships.m_aCounters[kind], "----"); };
  // GetFleetCount answers -1 for not known, which becomes dashes, while a true 0 is shown as "0".
  const auto forces = [&](bool bFleets) {
    const int n = known.GetFleetCount(bFleets);
    return number(n >= 0, n, "--");
  };
  const CAirList& airs = known.airList;
  const CLandList& lands = known.landList;
  // Rear units don't count against the capacity: with 300 other units and room for 500, the free
  // space is 200 however many rear units there are. They have a cell of their own at the end.
  const int nUnits = lands.GetTotalExceptRear();
  // Flying boat tenders in the ship array add to what the land units can maintain.
  const int nMaintenance = lands.GetMaintenanceCapacity() + doc.GetShipArray().GetFlyingBoatTenderCapacity(base);

  // Cells and captions are matched by position alone, so a cell inserted here without its layout
  // shifts all later values under the wrong captions.
  return {
      // the place
      SideNames[base.m_nSide],
      RegionNames[base.m_nRegion],
      nZone < 0 ? "----" : ClimateZoneNames[nZone],
      TemperatureNames[GetTemperatureClass(doc, base)],
      WeatherNames[doc.GetWeather().GetWeatherAt(base)],
      nGround ? GroundNames[nGround] : "----",
      TerrainNames[base.m_nTerrain],
      GetTerrainLevelText(known),
      CitySizeNames[base.m_nCitySize],
      LandAreaNames[base.m_nLandArea],
      base.m_strArmyHQ,
      GetLastReconnaissance(known),
      // mine and factory
      base.m_nFactoryKind == kNoFactory ? "－－－－－－" : FactoryNames[base.m_nFactoryKind],
      FormatProduction(known),
      base.m_nResourceKind == kNoResource ? "－－－－－－" : MaterialNames[base.m_nResourceKind],
      FormatMining(known),
      // security and patrols
      number(bOpen, base.m_nPublicOrder, "---"),
      number(bOwn, base.m_nCivilLevel, "---"),
      known.IsJapanese() ? GetGarrisonCell(known.doc, base, base.GetSecurityPower()) : "----/----",
      bOpen && base.m_nPatrolRange ? Format("%dkm", base.m_nPatrolRange) : "------",
      bOpen && base.m_pPatrolAir ? base.m_pPatrolAir->m_strName : "--------------",
      // engineers
      bSeen ? Format("%5d/%5d", known.nEntrenchment, CBase::GetMaxEntrenchment(lands)) : "-----/-----",
      target(kBuildEntrenchment),
      share(bSeen, known.nAirfieldCapacity, base.GetMaxAirfieldCapacity()),
      target(kBuildAirfield),
      share(bOwn, base.m_nLandMines, base.GetMaxLandMines()),
      target(kLayLandMines),
      FormatEntrenchmentRates(known),
      bOpen ? EngineerMissionNames[base.m_nEngineerMission] : "----------",
      number(bSeen, lands.GetEngineeringPower(), "---"),
      number(bSeen, nMaintenance, "----"),
      // port
      base.m_nPortSize == kNoPort ? "泊地なし" : PortNames[base.m_nPortSize],
      bOpen ? Format("%3d/%3d", base.m_nSeaMines, nMines) : "---/---",
      FormatPlace(base.m_ptPos),
      FormatPlace(base.m_nPortSize == kNoPort ? kUnsetPoint : base.m_ptPortOutside),
      docks(kLargeDock),
      docks(kMediumDock),
      docks(kSmallDock),
      // ships
      ships(kPortBattleships),
      ships(kPortCarriers),
      ships(kPortCruisers),
      ships(kPortSmallWarships),
      ships(kPortSeaplaneTenders),
      ships(kPortSubmarines),
      ships(kPortMinelayers),
      ships(kPortMinesweepers),
      ships(kPortTransports),
      ships(kPortTransportShips),
      ships(kPortTankers),
      ships(kPortOthers),
      forces(true),
      forces(false),
      FormatPortLoad(known),
      // totals of the lists
      bSeen ? Format("%6d/%6d/%6d", airs.CountNonSeaplanes(), airs.CountSeaplanes(), airs.GetTotalAircraft())
            : "------/------/------",
      share(bSeen, nUnits, base.GetLandCapacity()),
      bSeen ? Format("%5d", base.GetLandCapacity() - nUnits) : "-----",
      number(bSeen, lands.CountRearUnits(kBoth), "------"),
  };
}

// ---- hints

namespace {

// Were there enough of everything.
std::string GetFactoryOutput(const CKnownBase& known) {
  const int nKind = known.base.m_nFactoryKind;
  // Kinds from kProcessingKinds on have no recipe, so this must come before kRecipes is indexed.
  if (nKind >= kProcessingKinds) return {};
  const CRecipe& recipe = kRecipes[nKind];
  // Only whole batches count. With an output of 50 and a recipe that gives 8 for 3 needed, 50 / 8
  // is 6 batches, which take 18.
  const int nBatches = known.base.GetProductionOutput() / recipe.nOutputs, nInput = nBatches * recipe.nNeeded;
  const CProducts products =
      GetProducts(known.doc.GetSinarioHeader(), nKind, nBatches, IsRailLinkedToTokyo(known.doc, known.base));
  // Both entries are read for every kind, but only the two oil cases show the second.
  const int nFirst = products[0].nAmount, nSecond = products[1].nAmount;
  switch (nKind) {
    case kIronWorks:
      return Format("最大で鉄鉱石%d⇒鉄%d生産可能", nInput, nFirst);
    case kRefinery:
      return Format("最大でボーキサイト%d⇒アルミ%d生産可能", nInput, nFirst);
    case kOilRefinery:
      return Format("最大で原油%d⇒軽油%d 重油%d生産可能", nInput, nFirst, nSecond);
    case kSyntheticOilPlant:
      return Format("軽油%d 重油%d 製造可能", nFirst, nSecond);
    // Whatever kind is left is described as making ammunition from iron, so a new kind with a
    // recipe needs its own case above.
    default:
      return Format("最大で鉄%d⇒弾薬%d生産可能", nInput, nFirst);
  }
}

// A first expansion, and one that follows on another.
template <class Text>
std::string DescribeExpansion(const char* pszWhat, Text text) {
  // The callback is asked twice: with false for a first expansion, and with true for one that
  // follows on another.
  return Format("%s:%s 連続:%s", pszWhat, text(false), text(true));
}

}  // namespace

// Starts with texts that hold when nothing more may be told, then replaces those that the level
// and the kind of base allow. The starting texts stand in the order of EBaseHint.
std::array<std::string, kBaseHintCount> GetBaseHints(const CKnownBase& known) {
  const CBase& base = known.base;
  std::array<std::string, kBaseHintCount> aHints{"工場拡張不可", "採掘拡張不可", "不明", ""};
  // Takes three numbers in this order: the step gained, the iron and the cement.
  constexpr const char* kCosts = "%d 必要鉄:%d 必要ｾﾒﾝﾄ:%d";
  // That there is no factory is told of any base. For a factory in a base that isn't the player's
  // to run, the starting texts stay: no expansion, and an empty output.
  if (base.m_nFactoryKind == kNoFactory) {
    aHints[kFactoryExpansionHint] = "工場増築なし";
    aHints[kFactoryOutputHint] = "工場なし";
  } else if (known.IsJapanese()) {
    aHints[kFactoryExpansionHint] = DescribeExpansion("増築", [&](bool b) {
      return Format(kCosts, base.GetFactoryExpansionStep(b), base.GetFactoryExpansionIronCost(b),
                    base.GetFactoryExpansionCementCost(b));
    });
    aHints[kFactoryOutputHint] = GetFactoryOutput(known);
  }
  if (base.m_nResourceKind == kNoResource)
    aHints[kMiningExpansionHint] = "採掘拡張なし";
  else if (known.IsJapanese())
    aHints[kMiningExpansionHint] = DescribeExpansion("拡張", [&](bool b) {
      return Format(kCosts, base.GetMiningExpansionStep(b), base.GetMiningExpansionIronCost(b),
                    base.GetMiningExpansionCementCost(b));
    });
  // Below this level the hint stays "不明", so the work of the engineers isn't given away.
  if (known.nLevel >= kBaseVisible) aHints[kEngineerMissionHint] = DescribeEngineerWork(known.doc, base);
  return aHints;
}
