// What a compiled scenario contains, as tables for whoever works on the data.
#include <map>
#include <ostream>

#include "ai/landing_forces.h"
#include "ai/landings.h"
#include "ai/theatre.h"
#include "combat/land/land_prediction.h"
#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/air_texts.h"
#include "data/forces/army.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/body.h"
#include "data/forces/engine.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "scenario_compiler/compile.h"

namespace {

// Stands in for a null pointer with a dash, so that callers can pass a location or centre that
// isn't set.
std::string NameOf(const CBasePoint* p) { return p ? p->m_strName : "-"; }

void DumpHeader(std::ostream& out, CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  out << Format("# %d %s, %s - %s, %d turns, centre %s\n", header.m_nNumber, header.m_strName,
                CDays(header.m_nStartTurn).FormatShort(), CDays(header.m_nEndTurn).FormatShort(),
                header.m_nEndTurn - header.m_nStartTurn, NameOf(header.m_pTheatreCentre));
  out << "\n# crews\n";
  for (size_t i = 0; i < header.m_nCrewSkill.size(); ++i)
    out << AirNationalityNames[i] << " " << header.m_nCrewSkill[i] << "  ";
  out << "\n\n# stockpile\n";
  for (int i = 0; i < kMaterialCount; ++i) out << MaterialNames[i] << " " << header.m_Stockpile.GetAmount(i) << "  ";
  out << "\n\n# nations\n";
  for (const CNational* p : doc.GetNationalArray()) out << p->m_strName << " " << NationStateNames[p->m_nState] << "  ";
  out << "\n";
}

// Japan's types: what is in production, what is being developed, what remains.
void DumpDevelopment(std::ostream& out, CKavrelDoc& doc) {
  // Gives all five kinds of record the same columns; their fields for state and points have
  // different names, so each loop below picks its own.
  const auto tell = [&](const std::string& kind, const std::string& name, const char* pszState, int nPoints,
                        int nNeeded) {
    out << Format("%-22s %-20s %-10s %4d/%4d\n", kind, name, pszState, nPoints, nNeeded);
  };
  out << "\n# development\n";
  for (const CEngine* p : doc.GetEngineArray())
    if (p->IsJapanese())
      tell(EngineMakerNames[p->m_nMaker], p->m_strName, DevelopmentStateNames[p->m_nState], p->m_nPoints, p->m_nPeriod);
  for (const CAir* p : doc.GetAirArray())
    if (p->IsJapanese())
      tell(AirDevelopmentLineNames[p->m_nDevelopmentLine], p->m_strName, DevelopmentStateNames[p->m_nDevelopmentState],
           p->m_nCurrentPoints, p->m_nRequiredPoints);
  // Land weapons have no maker or line shown here, so all of them carry the same heading.
  for (const CLand* p : doc.GetLandArray())
    if (p->IsJapanese())
      tell("陸上兵力", p->m_strName, DevelopmentStateNames[p->m_nDevelopmentState], p->m_nCurrentPoints,
           p->m_nRequiredPoints);
  for (const CTechnology* p : doc.GetTechnologyArray())
    if (p->m_nSide == kSideJapan)
      tell(TechnologyLineNames[p->m_nLine], p->m_strName, DevelopmentStateNames[p->m_nState], p->m_nPoints,
           p->m_nRequiredPoints);
  for (const CClass* p : doc.GetClassArray())
    if (p->m_nNationality == kJapanese)
      tell(ClassCategoryNames[p->m_nCategory], p->m_strName, ClassStateNames[p->m_nState], p->m_nPoints,
           p->m_nRequiredPoints);
}

// Ships under construction are printed at once, the others are gathered first and printed grouped.
// The maps keep places and classes sorted by name, while the ships of one class stay in the order
// of the array.
void DumpShips(std::ostream& out, CKavrelDoc& doc) {
  std::map<std::string, std::map<std::string, std::string>> places;  // nation and place, class, names
  out << "\n# docks\n";
  for (const CShip* p : doc.GetShipArray()) {
    // The steps still to be built, counted over the upper and lower works together.
    const int nLeft = p->m_pClass->GetMaxSteps() - p->m_nUpper - p->m_nLower;
    // The division rounds up, since a begun turn counts in full: 250 steps left at 100 a turn give
    // (250 + 99) / 100 = 3 turns.
    if (p->m_bUnderConstruction)
      out << Format("%-12s %-14s %-14s %3d turns left\n", NameOf(p->m_pLocation), p->m_pClass->m_strName, p->GetName(),
                    (nLeft + p->m_pClass->m_nBuildSize - 1) / p->m_pClass->m_nBuildSize);
    else
      places[std::string(NationalityNames[p->m_nNationality]) + " " + NameOf(p->m_pLocation)][p->m_pClass->m_strName] +=
          " " + p->GetName();
  }
  out << "\n# ships\n";
  for (const auto& [place, classes] : places)
    for (const auto& [type, names] : classes) out << Format("%-26s %-16s", place, type) << names << "\n";
}

void DumpBases(std::ostream& out, CKavrelDoc& doc) {
  out << "\n# bases: side, airfield, armies, aircraft\n";
  // Bases on the map and the places off it go through the same loop and share one format.
  for (const CBaseArray* pBases : {&doc.GetBaseArray(), &doc.GetOffMapBaseArray()})
    for (const CBase* p : *pBases) {
      // Only Japan's bases show the troops of the base itself. Armies are added for either side by
      // searching the whole array for those that stand here.
      std::string strForces = p->IsJapanese() ? Format(" 部隊:%d", p->m_LandList.GetTotalExceptRear()) : "";
      for (const CArmy* pArmy : doc.GetArmyArray())
        if (pArmy->m_pBase == p)
          strForces += Format(" %s:%d", ArmyTypeNames[pArmy->m_nType], pArmy->m_LandList.GetTotalExceptRear());
      for (const CAirEntry& entry : p->m_AirList)
        strForces += Format(" %s:%d", entry.m_pType->m_strName, entry.GetTotal());
      out << Format("%-16s %-6s %4d", p->m_strName, SideNames[p->m_nSide], p->m_nAirfieldCapacity) << strForces << "\n";
    }
}

// How strongly Japan's islands and beaches are held, measured by the landing that would take them.
void DumpLandings(std::ostream& out, CKavrelDoc& doc) {
  // The landing forces are prepared once and serve both the table of garrisons and the choice of
  // the first theatre at the end.
  const CLandingForces forces(doc, false);
  out << "\n# landings: garrison, the weakest of 16 that would win\n";
  // Only Japanese ports that some marine army is designated to appear, as no landing is planned
  // for the rest.
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nPortSize && doc.GetArmyArray().FindMarineDesignatedTo(p))
      out << Format("%-16s %5d %3d\n", p->m_strName, p->m_LandList.GetTotalExceptRear(), forces.FindWinning(*p));
  // Fleets already on their way out to a landing are tried against each designated Japanese base,
  // not just the one they sail for. The line names every base that the troops aboard would take.
  for (const CForce* pFleet : doc.GetForceArray()) {
    if (pFleet->m_nVoyageMode != kVoyageLandingOut) continue;
    const CLandList troops = GetTroopsAboard(doc, *pFleet);
    out << Format("%s %d:", pFleet->m_strName, troops.GetTotalExceptRear());
    for (const CBase* p : doc.GetBaseArray())
      if (p->IsJapanese() && doc.GetArmyArray().FindMarineDesignatedTo(p) && WouldWin(doc, troops, *p))
        out << " " << p->m_strName;
    out << "\n";
  }
  const CBase* pTheatre = ChooseTheatre(doc, forces);
  out << "first theatre " << NameOf(pTheatre) << "\n";
}

// How many full armies would take the next base on the way of each. Two march there.
void DumpFronts(std::ostream& out, CKavrelDoc& doc) {
  out << "\n# fronts: armies that would win\n";
  // The next base on the route is fought over with one army, then two and so on until the
  // prediction reaches victory. Armies without a route, without an Allied front or at the end of
  // their route give no line.
  for (const CArmy* pArmy : doc.GetArmyArray()) {
    const CArmyRute* pRute = pArmy->IsMobileForce() ? pArmy->m_pRute.Get() : nullptr;
    const CBase* pFront = pRute ? pRute->GetAlliedFront() : nullptr;
    // The base after the front. A missing front gives 0, but the line below leaves such an army
    // out before the index is used.
    const int i = pFront ? pRute->IndexOfBase(pFront) + 1 : 0;
    // One army speaks for its front: the name must end in 第1軍. 第11軍 doesn't match, because 第 has
    // to stand directly before the last 1.
    if (!pFront || !pArmy->m_strName.ends_with("第1軍") || i >= pRute->m_aBases.GetSize()) continue;
    const CBase& next = *pRute->m_aBases[i];
    CLandList garrison;
    // Fills the garrison and returns its ammunition, both of which stay the same for every
    // attempt.
    const int nAmmunition = next.GetFieldForces(garrison);
    constexpr int kMost = 9;
    int nArmies = 1;
    for (; nArmies <= kMost; ++nArmies) {
      // Each attempt starts from a fresh copy of the army's table. Scaling the same copy again
      // would multiply the factors: 1, 2, 6 instead of 1, 2, 3.
      CFixLand table = *pArmy->m_pFixLand;
      // The table is first cut to what the army has at the scenario's date, then multiplied, and
      // only then turned into units for the prediction.
      table.ReduceToStage(doc.GetSinarioHeader().m_nDate);
      table.Scale(nArmies);
      CLandList units;
      table.SetWeapons(units);
      if (PredictLandBattle(doc, {*pFront, next, units, garrison, 100000, nAmmunition, true}) >= kPredictVictory) break;
    }
    // If nine armies aren't enough the loop runs out and 10 is printed, which means more than nine
    // and not that ten would win.
    out << Format("%s>%s %d\n", pFront->m_strName, next.m_strName, nArmies);
  }
}

}  // namespace

// Each part begins with its own heading, so the order only decides how the text reads.
void DumpScenario(std::ostream& out, CKavrelDoc& doc) {
  DumpHeader(out, doc);
  DumpDevelopment(out, doc);
  DumpShips(out, doc);
  DumpBases(out, doc);
  DumpLandings(out, doc);
  DumpFronts(out, doc);
}
