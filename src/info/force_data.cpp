/*
 * Turns a force and its ships into the texts of a data sheet and of ship list rows, with dashes
 * where the player's knowledge falls short. CForceFacts adds up ships, cargo and aircraft once,
 * and the sheet functions read those sums. Their results are matched to the cell tables of the
 * layout by position alone, so a value added, dropped or moved here needs the same change there.
 * GetForceShipRow builds one list row: three leading cells, then those of the chosen page. Two
 * thresholds recur: kForceIdentified for ship totals, weapons and speeds, kForceRevealed for
 * position, cargo, patrols, route and aircraft.
 */
#include "info/force_data.h"

#include "data/forces/air.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/world/base.h"
#include "info/ship_colors.h"
#include "platform/text.h"

namespace {

// strText is a finished string by the time of the call, so callers compute it even when it stays
// hidden. It must be computable for an unknown force too.
std::string KnownText(bool bKnown, const std::string& strText, const char* pszHidden) {
  return bKnown ? strText : pszHidden;
}
std::string NumberIf(bool bKnown, int n, const char* pszFormat, const char* pszHidden) {
  return bKnown ? Format(pszFormat, n) : pszHidden;
}
// Leaves zeros out, so that a cargo row shows figures just for what is aboard.
std::string BlankIfZero(int n) { return n ? Format("%d", n) : ""; }

// Three outcomes: unknown is tested first, so a dash says nothing about whether the force has
// acted. Done is red.
CListCell DoneCell(bool bKnown, bool bDone) {
  return !bKnown ? CListCell("－") : bDone ? CListCell("済", kRed) : CListCell("未");
}

// Adds up the three basings that the sheet shows as one kind of seaplane. bUsed picks between
// aircraft that have flown and those still ready; a full count needs both calls.
int CountSeaplanes(const CAirTotal& aircraft, int nRole, bool bUsed) {
  int n = 0;
  for (const int nBasing : {CAir::kFloatPlane, CAir::kShipFloatPlane, CAir::kSubmarineBorne})
    n += bUsed ? aircraft.GetUsedCount(nBasing, nRole) : aircraft.GetReadyCount(nBasing, nRole);
  return n;
}

}  // namespace

CForceFacts::CForceFacts(const CForce& force) : CForceFacts(force, force.GetShips()) {}

// Keeps a reference to the force, which must outlive these facts, but its own copy of the ships.
CForceFacts::CForceFacts(const CForce& force, const CShipArray& ships) : force(force), ships(ships) {
  // this-> is needed because the parameter hides the member of the same name. The caller's array
  // is const and keeps its order; the totals below are taken from it, as sums don't depend on
  // order.
  this->ships.SortByClass();
  total.AddShipsSummary(ships);
  cargo.AddShips(ships);
  aircraft.AddShips(ships);
}

// Either a sea operation of the whole force or a single moved ship counts as having moved.
bool HasMovedThisTurn(const CForceFacts& facts) {
  return facts.force.m_bSeaOperationDone || facts.ships.HasMovedShip();
}

// A force in port gives the port's name, whatever is known of it. At sea, nDigits sets the width
// of both numbers: with 3, the point (12, 345) reads "X= 12,Y=345" and a hidden one "X=---,Y=---",
// so the text keeps its length.
std::string GetPositionText(const CForce& force, int nDigits) {
  if (force.IsAtBase()) return force.m_pLink->GetName();
  // A window that stays open must not follow an enemy who is out of sight.
  if (!force.m_bVisible && GetKnowledge(force) < kForceRevealed)
    return "X=" + std::string(nDigits, '-') + ",Y=" + std::string(nDigits, '-');
  return Format("X=%*d,Y=%*d", nDigits, force.m_ptPos.x, nDigits, force.m_ptPos.y);
}

std::string GetVoyageText(const CForce& force) {
  // These names stand in for VoyageModeNames in the modes from 0 up to kVoyagePlotted. The table
  // needs an entry for each of them, or the index below runs past its end.
  constexpr const char* kNames[] = {"作戦航海", "航路航海", "経路航海"};
  return force.m_nVoyageMode <= kVoyagePlotted ? kNames[force.m_nVoyageMode] : VoyageModeNames[force.m_nVoyageMode];
}

// ---- the sheet

CForceTexts GetForceStateTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CForce& force = facts.force;
  const bool bKnown = knowledge >= kForceRevealed;
  // The special mission is tested before the port, so a force on one shows it even while at base.
  const char* pszVoyage = force.m_nVoyageMode == kVoyageSpecialMission ? "特殊任務"
                          : force.IsAtBase()                           ? "在泊中"
                                                                       : "航海中";
  // Seven values for the seven kForceStateCells. Side, kind and headquarters don't depend on
  // knowledge, and the position applies its own rule.
  return {SideNames[force.m_nSide],
          force.m_bFleet ? "艦隊" : "潜水隊",
          force.m_strHeadquarters,
          GetPositionText(force, 3),
          bKnown ? pszVoyage : "--------",
          DoneCell(bKnown, HasMovedThisTurn(facts)),
          DoneCell(bKnown, force.m_bLandOperationDone)};
}

// Gives 14 values: ten counts by kind, which show at any knowledge, then two categories and two
// step totals, which need kForceIdentified.
CForceTexts GetForceShipTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  // The order is that of the cells in kForceShipCells, read left to right and then down, not
  // necessarily that of the enum.
  constexpr ESummaryShips kKinds[] = {kSummaryBattleships,     kSummaryCarriers,       kSummaryCruisers,
                                      kSummarySmallWarships,   kSummarySubmarines,     kSummarySeaplaneTenders,
                                      kSummaryLargeTransports, kSummaryTransportShips, kSummaryTankers,
                                      kSummaryOthers};
  const CShipTotal& total = facts.total;
  const bool bKnown = knowledge >= kForceIdentified;
  CForceTexts aTexts;
  for (const ESummaryShips i : kKinds) aTexts.push_back(Format("%d", total.m_aCounters[i]));
  for (const EShipCategory i : {kCategoryMajor, kCategoryMerchant})
    aTexts.push_back(NumberIf(bKnown, total.m_aCategories[i], "%d", "--"));
  for (const int nSteps : {total.m_nSteps, total.m_nMaxSteps})
    aTexts.push_back(NumberIf(bKnown, nSteps, "%7d", "-------"));
  return aTexts;
}

CForceTexts GetForceWeaponTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CShipTotal& total = facts.total;
  const bool bKnown = knowledge >= kForceIdentified;
  CForceTexts aTexts;
  // Five gun and weapon totals in cell order. The midget submarines come after the loop because
  // they are counted with another unit.
  for (const int n :
       {total.m_nHeavyGuns, total.m_nGuns, total.m_nHighAngleGuns, total.m_nTorpedoTubes, total.m_nDepthChargeThrowers})
    aTexts.push_back(NumberIf(bKnown, n, "%d門", "---門"));
  aTexts.push_back(NumberIf(bKnown, total.m_nMidgetSubmarines, "%d隻", "---門"));
  return aTexts;
}

CForceTexts GetForceSpeedTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CForce& force = facts.force;
  const CShipArray& ships = facts.ships;
  // A force without ships has no slowest ship to speak of, so its speeds show as dashes even when
  // it is identified.
  const bool bKnown = knowledge >= kForceIdentified && !ships.IsEmpty();
  // The submerged figures appear just while the force isn't surfaced.
  const bool bBelow = bKnown && !force.IsSurfaced();
  // Used twice below: as the move rating itself, and to get the distance of one turn as steps in
  // the turn times kKmPerStep.
  const int nMove = force.GetMoveRating(ships);
  // The remaining range asks for kForceRevealed on top of bKnown, unlike the speeds. Of the last
  // two, the time of battle is dashed for an allied force and the surfaced state for a fleet.
  return {NumberIf(bKnown, ships.GetMinSurfaceSpeed(), "%2d", "--"),
          NumberIf(bKnown, nMove, "%2d", "--"),
          NumberIf(bBelow, ships.GetMinSubmergedSpeed(), "%2d", "--"),
          NumberIf(bBelow, ships.GetMinSubmergedMove(), "%2d", "--"),
          NumberIf(bKnown, GetStepsInTurn(nMove) * kKmPerStep, "%dkm", "-----km"),
          NumberIf(bKnown && knowledge >= kForceRevealed, ships.GetMinRange(), "%dkm", "-----km"),
          force.IsAllied()     ? "----"
          : force.m_bDayBattle ? "昼戦"
                               : "夜戦",
          force.m_bFleet      ? "----"
          : force.m_bSurfaced ? "浮上"
                              : "潜水"};
}

CForceTexts GetForceCargoTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CCarryTotal& cargo = facts.cargo;
  const bool bKnown = knowledge >= kForceRevealed;
  CForceTexts aTexts;
  // Material i goes to cell i, so the first kMaterialCount labels of kForceCargoCells must follow
  // the material indices. The ship rows list the materials in another order.
  for (int i = 0; i < kMaterialCount; ++i)
    aTexts.push_back(NumberIf(bKnown, cargo.m_Materials.GetAmount(i), "%d", "-------"));
  for (const int n :
       {cargo.m_aLandUnits[CLand::kTroops], cargo.m_aLandUnits[CLand::kGuns], cargo.m_aLandUnits[CLand::kVehicles],
        cargo.m_nMechanics, cargo.m_nEngineers, cargo.m_nTrucks, cargo.m_nWarHorses, cargo.m_nBulldozers})
    aTexts.push_back(NumberIf(bKnown, n, "%d", "-----"));
  aTexts.push_back(KnownText(bKnown, Format("%7d/%7dt", cargo.m_nLoad, cargo.m_nCapacity), "-------/-------"));
  // The spare room is capacity less load: 4500 aboard with a capacity of 12000 leaves 7500t.
  aTexts.push_back(NumberIf(bKnown, cargo.m_nCapacity - cargo.m_nLoad, "%7dt", "-----"));
  return aTexts;
}

CForceTexts GetForcePatrolTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CForce& force = facts.force;
  const bool bKnown = knowledge >= kForceRevealed;
  // For an unknown patrol both pointers become null and bRadius false, so one test of knowledge
  // blanks all four cells.
  const CAir* pAir = bKnown ? force.m_pPatrolAir.Get() : nullptr;
  const CShip* pShip = bKnown ? force.m_pPatrolShip.Get() : nullptr;
  const bool bRadius = bKnown && force.m_nPatrolRadius > 0;
  // A radius, an aircraft or a ship is enough on its own to name the kind of patrol; the parts
  // that aren't set still show dashes.
  const bool bPatrol = bRadius || pAir || pShip;
  return {!bPatrol                ? "--------"
          : force.m_bNormalPatrol ? "通常哨戒"
                                  : "対潜哨戒",
          NumberIf(bRadius, force.m_nPatrolRadius, "%4dkm", "----km"), pAir ? pAir->m_strName + "×8" : "--------------",
          pShip ? pShip->GetFullName() : "-------------"};
}

CForceTexts GetForceVoyageTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CForce& force = facts.force;
  // Four texts for the four voyage cells. Returning here also keeps the destination and route of
  // an unrevealed force from being read at all.
  if (knowledge < kForceRevealed) return {"------------", "--------------------------", "-----km", "-----km"};

  CRuteMove way = force.m_ruteMove;  // looking ahead moves it
  const int nMode = force.m_nVoyageMode;
  // In these four modes the remaining distance stays dashed, even if the route still has points.
  const bool bLeadsOn = nMode != kVoyageOperation && nMode != kVoyageLandingUnload && nMode != kVoyageLandingReady &&
                        nMode != kVoyageInterceptFree;
  // A half-open range: kVoyageSpecialMission counts as a mission, kVoyageLandingOut no longer
  // does.
  const bool bMission = nMode >= kVoyageSpecialMission && nMode < kVoyageLandingOut;
  // A distance is shown at sea when there are route points left, or on a mission even without
  // them.
  const bool bUnderWay = !force.IsAtBase() && bLeadsOn && (way.GetPointCount() > 0 || bMission);
  return {force.m_pDestination ? force.m_pDestination->GetName() : "なし",
          force.m_pRute ? force.m_pRute->m_strName : "なし",
          force.m_pRute ? Format("%dkm", force.m_pRute->GetLengthKm()) : "-----km",
          bUnderWay ? Format("%dkm", way.GetRemainingKm(force.m_ptPos)) : "-----km"};
}

CForceTexts GetForceAircraftTexts(const CForceFacts& facts, EForceKnowledge knowledge) {
  const CAirTotal& aircraft = facts.aircraft;
  const bool bKnown = knowledge >= kForceRevealed;
  CForceTexts aTexts;
  const auto add = [&](int n) { aTexts.push_back(NumberIf(bKnown, n, "%d", "---")); };
  // Adds three cells in the order of the column heads: 12 ready and 6 used give 12, 6 and 18. The
  // comma operator keeps the calls in that order.
  const auto addRow = [&](int nReady, int nUsed) { add(nReady), add(nUsed), add(nReady + nUsed); };
  for (const int nRole : {CAir::kFighter, CAir::kBomber, CAir::kReconnaissance})
    addRow(aircraft.GetReadyCount(CAir::kCarrierBased, nRole), aircraft.GetUsedCount(CAir::kCarrierBased, nRole));
  for (const int nRole : {CAir::kFighter, CAir::kBomber, CAir::kReconnaissance})
    addRow(CountSeaplanes(aircraft, nRole, false), CountSeaplanes(aircraft, nRole, true));
  // Missiles and land-based aircraft share one row and aren't split by role. With the six rows
  // above that makes 21 values, and the five below bring it to the 26 of kForceAircraftCells.
  addRow(aircraft.GetReadyCount(CAir::kMissile, CAir::kRoles) + aircraft.GetReadyCount(CAir::kLandBased, CAir::kRoles),
         aircraft.GetUsedCount(CAir::kMissile, CAir::kRoles) + aircraft.GetUsedCount(CAir::kLandBased, CAir::kRoles));
  for (const int n : {aircraft.GetTotal(), aircraft.m_nCarrierLoad, aircraft.m_nCarrierRoom, aircraft.m_nFloatPlaneLoad,
                      aircraft.m_nFloatPlaneRoom})
    add(n);
  return aTexts;
}

// ---- its ships

namespace {

// Adds the eleven cells that follow the three name cells in kForceStateColumns. Damage, speeds and
// fitness show even for an unrevealed force; movement, oil, range, aircraft and cargo don't.
void AddStateCells(CForceTexts& aCells, const CShip& ship, bool bKnown, EShipList list) {
  const CClass& type = *ship.m_pClass;
  // A force's list counts the aircraft aboard, the other lists the space they take up. A ship
  // without an air list counts as 0, but its cell shows dashes below.
  const int nAircraft = !ship.m_pAirList       ? 0
                        : list == kListOfForce ? ship.GetAircraftAboard()
                                               : ship.m_pAirList->GetSpaceUsed();
  // The class decides: without a submerged speed the part after the slash is "--:--". With one, a
  // cell may read "18: 6/ 8: 3", speed and move rating on the surface, then submerged.
  const std::string strBelow =
      type.m_nSubmergedSpeed ? Format("%2d:%2d", ship.GetSubmergedSpeed(), ship.GetSubmergedMove()) : "--:--";
  // The fourth cell changes with the list: top surface speed for a force, the class's airfield
  // otherwise. When fleets are put together, a class that can't carry aircraft gets a dash instead
  // of a circle or cross.
  aCells.insert(aCells.end(), {!bKnown          ? "－"
                               : ship.IsMoved() ? "済"
                                                : "未",
                               DamageLevelNames[ship.GetDamageLevel()],
                               Format("%2d:%2d/%s", ship.GetSurfaceSpeed(), ship.GetSurfaceMove(), strBelow),
                               Format("%3d", list == kListOfForce ? type.m_nSurfaceSpeed : type.m_nAirfield),
                               list == kListForFleets && !type.m_nAircraft ? "－"
                               : ship.IsOperational()                      ? "○"
                                                                           : "×",
                               KnownText(bKnown, Format("%4d/%4d", ship.m_nLightOil, type.m_nLightOil), "----/----"),
                               NumberIf(bKnown, type.m_nFuelUse, "%3d", "---"),
                               KnownText(bKnown, Format("%5d/%5d", ship.m_nHeavyOil, type.m_nHeavyOil), "-----/-----"),
                               NumberIf(bKnown, ship.GetRange(), "%5dkm", "-------"),
                               NumberIf(bKnown && ship.m_pAirList, nAircraft, "%3d", "---"),
                               !bKnown                                                    ? "----"
                               : ship.m_pCargoList && ship.m_pCargoList->GetSeaLoad() > 0 ? "あり"
                                                                                          : "なし"});
}

// The two leading blanks hold the place of the mark, a star or a cross, which replaces them.
std::string GetAircraftAboardText(const CShip& ship, bool bKnown) {
  if (!bKnown || !ship.m_pAirList) return "  ---/---";
  const int nAboard = ship.GetAircraftAboard(), nRoom = ship.m_pClass->m_nAircraft;
  // Above its normal room the ship is measured against twice that room: 30 aboard with room for 24
  // reads "★ 30/ 48". This test comes first, so the star wins over the cross of a ship that isn't
  // operational.
  if (nAboard > nRoom) return Format("★%3d/%3d", nAboard, 2 * nRoom);
  return Format(ship.IsOperational() ? "  %3d/%3d" : "×%3d/%3d", nAboard, nRoom);
}

// 戦, 爆 and 偵, empty where the ship can't have them.
void AddRoleCells(CForceTexts& aCells, bool bCarries, bool bKnown, const std::function<int(int nRole)>& count) {
  constexpr std::pair<int, const char*> kRoles[] = {
      {CAir::kFighter, "戦×"}, {CAir::kBomber, "爆×"}, {CAir::kReconnaissance, "偵×"}};
  // Adds three cells whatever the flags say, since a missing one would shift the columns after it.
  for (const auto& [nRole, pszName] : kRoles) {
    // count is called just for a ship that can carry such aircraft and is known; otherwise 0
    // stands in.
    const int n = bCarries && bKnown ? count(nRole) : 0;
    // Four forms: empty if the ship can't carry them, "戦×---" if unknown, "戦×  5" for five, and
    // the name with blanks for none.
    aCells.push_back(!bCarries ? "" : pszName + (!bKnown ? "---" : n ? Format("%3d", n) : "   "));
  }
}

// Adds eleven cells in the order of kForceEquipmentColumns. Each branch adds a cell, if need be an
// empty one, to keep the columns in line.
void AddEquipmentCells(CForceTexts& aCells, const CShip& ship, bool bKnown) {
  const CClass& type = *ship.m_pClass;
  // A ship may have no air list. The role cells and the one for other aircraft then stay empty,
  // whatever its class could carry.
  const bool bAircraft = ship.m_pAirList != nullptr;
  CAirTotal aircraft;
  aircraft.AddAirList(ship.m_pAirList.get());

  aCells.push_back(Format("%5d/%5d", ship.GetSteps(), type.GetMaxSteps()));
  aCells.push_back(GetAircraftAboardText(ship, bKnown));
  AddRoleCells(aCells, bAircraft && type.m_bCarrierAircraft, bKnown,
               [&](int nRole) { return aircraft.GetCount(CAir::kCarrierBased, nRole); });
  // Ready and used are added because this list shows what the ship has, not what has flown.
  AddRoleCells(aCells, bAircraft && (type.m_bShipSeaplanes || type.m_bSubmarineAircraft), bKnown, [&](int nRole) {
    return CountSeaplanes(aircraft, nRole, false) + CountSeaplanes(aircraft, nRole, true);
  });
  const int nOthers =
      aircraft.GetCount(CAir::kLandBased, CAir::kRoles) + aircraft.GetCount(CAir::kMissile, CAir::kRoles);
  aCells.push_back(bAircraft ? NumberIf(bKnown, nOthers, "%3d", "---") : "");

  const std::string strMidgets = Format("%2d/%2d", ship.m_nMidgetSubmarines, type.m_nMidgetSubmarines);
  aCells.push_back(type.m_nMidgetSubmarines ? KnownText(bKnown, strMidgets, "--/--") : "");
  // A negative slot means the class has no depth charges, so it must be ruled out before the slot
  // indexes the arrays below. Four effective weapons with 6 of the class's 10 salvos read "  4:
  // 6/10".
  const int nSlot = type.FindDepthChargeSlot();
  if (nSlot < 0)
    aCells.push_back("");
  else if (!bKnown)
    aCells.push_back("---:--/--");
  else
    aCells.push_back(Format("%3d:%2d/%2d", ship.GetEffectiveWeaponCount(nSlot), ship.m_aSalvos[nSlot],
                            type.m_aWeapons[nSlot].m_nSalvos));
}

void AddCargoCells(CForceTexts& aCells, const CShip& ship, bool bKnown) {
  // With nothing to list the row ends after this one cell. A known ship without a cargo list shows
  // 0/0, its class's capacity left unread.
  if (!bKnown || !ship.m_pCargoList) {
    aCells.push_back(bKnown ? "    0/    0" : "-----/-----");
    return;
  }
  CCarryTotal cargo;
  cargo.AddCarryList(*ship.m_pCargoList);
  aCells.push_back(Format("%5d/%5d", cargo.GetTotalLoad(), ship.m_pClass->m_nCargo));
  // The land units fill the four columns from 兵員 to 後方, so the array's length and order must match
  // them.
  for (const int n : cargo.m_aLandUnits) aCells.push_back(BlankIfZero(n));
  // Spelled out in the order of the list's columns, oil and ammunition first, which isn't the
  // order of the cells on the sheet.
  for (const int nMaterial :
       {kLightOil, kHeavyOil, kAmmunition, kIronOre, kBauxite, kCrudeOil, kIron, kAluminium, kCement})
    aCells.push_back(BlankIfZero(cargo.m_Materials.GetAmount(nMaterial)));
}

}  // namespace

// The list defaults to that of a force, which shows full names; the others use the plain name. The
// cells added per page must match the columns set for that page.
CListRow GetForceShipRow(const CShip& ship, EForcePage page, EForceKnowledge knowledge, EShipList list) {
  const bool bKnown = knowledge >= kForceRevealed;
  CListRow row{{list == kListOfForce ? ship.GetFullName() : ship.GetName(), ship.m_pClass->m_strName,
                ShipTypeTable[ship.m_pClass->m_nType].pszShortName}};
  if (page == kForcePageState) AddStateCells(row.aCells, ship, bKnown, list);
  if (page == kForcePageEquipment) AddEquipmentCells(row.aCells, ship, bKnown);
  if (page == kForcePageCargo) AddCargoCells(row.aCells, ship, bKnown);
  // The colour has a meaning of its own, so a ship that isn't revealed stays white rather than
  // give it away.
  row.text = bKnown ? CColor(kShipColors[GetShipColor(ship)].rgb) : kWhite;
  return row;
}

int GetForcePortrait(const CForceFacts& facts) {
  // The values are the numbers in the picture files' names. Six pictures run from 1 to 6, their
  // allied counterparts from 7 to 12, and the two submerged ones follow as 13 and 14.
  enum {
    kCarriers = 1,
    kBattleships,
    kCruisers,
    kMerchants,
    kSmallShips,
    kSurfaced,
    kSubmerged = 13,
    kAlliedSubmerged
  };
  const CForce& force = facts.force;
  const CShipArray& ships = facts.ships;
  // Stays for a fleet that meets none of the tests below, such as an empty one or small warships
  // together with submarines.
  int nPicture = kCruisers;
  // A squadron goes by its state alone. For a fleet the first match wins, so one carrier outranks
  // battleships, and merchants outrank their small escorts.
  if (!force.m_bFleet)
    nPicture = force.m_bSurfaced ? kSurfaced : kSubmerged;
  else if (ships.CountCarriers())
    nPicture = kCarriers;
  else if (ships.CountBattleships())
    nPicture = kBattleships;
  else if (ships.CountCruisers())
    nPicture = kCruisers;
  else if (ships.CountMerchants())
    nPicture = kMerchants;
  else if (ships.CountSmallWarshipCategory() && !ships.CountMajorShips() && ships.GetSubmarines().IsEmpty())
    nPicture = kSmallShips;
  if (!force.IsAllied()) return nPicture;
  // Allied cruisers get 3 + 6 = 9. Submerged is the exception: 13 + 6 would lie outside the set,
  // so it has a number of its own.
  return nPicture == kSubmerged ? kAlliedSubmerged : nPicture + 6;
}
