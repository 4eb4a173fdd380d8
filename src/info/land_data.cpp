/*
 * Turns the fields of a CLand into the texts of the data sheet and of the list of all weapons, and
 * decides what the player may know. GetLandTexts and GetLandRow each put a head and a tail of
 * their own around the nine numbers of AddCombatValues. Their results carry no labels and are
 * matched by position with kLandDataCells and the list's columns, so a value that is added or
 * moved here needs the same change there.
 */
#include "info/land_data.h"

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "data/forces/ship_class.h"
#include "platform/check_flags.h"
#include "platform/text.h"

// For a weapon outside the Axis, either its own m_bDevelopmentShown or the CF_DATA_FREE flag is
// enough.
static bool IsLandDevelopmentKnown(const CLand& land) {
  return land.IsAxis() || land.m_bDevelopmentShown || CheckFlags[CF_DATA_FREE];
}

// Not the same rule as for development: Italian weapons pass even where IsAxis() is false, and
// m_bDevelopmentShown has no say.
bool AreLandHoldersKnown(const CLand& land) {
  return land.IsAxis() || land.m_nNationality == kItalian || CheckFlags[CF_DATA_FREE];
}

std::string GetLandStateText(const CLand& land) {
  // Troops are sorted out before the question of what is known, so they show dashes and not
  // question marks, whatever their nation.
  if (land.IsTroops()) return "--------";
  return IsLandDevelopmentKnown(land) ? DevelopmentStateNames[land.m_nDevelopmentState] : "？？？？";
}

static bool HasDevelopment(const CLand& land) { return !land.IsTroops() && land.m_nCategory != CLand::kNoDevelopment; }

bool HasDevelopmentPoints(const CLand& land) { return land.IsJapanese() && HasDevelopment(land); }

std::string GetLandPointsText(const CLand& land) {
  if (!land.IsJapanese() || land.IsTroops()) return "---/---";  // others have a date there
  // Both numbers are padded to three places so that rows line up: 45 of 120 gives " 45/120".
  return Format("%3d/%3d", land.m_nCurrentPoints, land.m_nRequiredPoints);
}

// What it is worth in battle: the same for sheet and list.
static void AddCombatValues(std::vector<CListCell>& aCells, const CLand& land) {
  // Nine values, and their order is part of the agreement with both tables.
  for (const int n :
       {land.m_nAntiArmourFire, land.m_nAntiUnitFire, land.m_nStrafingFire, land.m_nCloseCombat, land.m_nAntiAirFire,
        land.m_nGuardStrength, land.m_nGunRange, land.m_nDurability, land.m_nCrossCountry})
    aCells.emplace_back(std::to_string(n));
}

std::vector<CListCell> GetLandTexts(const CLand& land) {
  // Five texts here, nine combat values and twelve more below make the 26 cells of the sheet.
  // Without a chassis, fourteen dashes fill its cell.
  std::vector<CListCell> aTexts{land.m_strName, NationalityNames[land.m_nNationality], LandKindNames[land.m_nKind],
                                LandFormNames[land.m_nForm],
                                land.m_pChassis ? land.m_pChassis->m_strName : std::string(14, '-')};
  AddCombatValues(aTexts, land);
  const std::initializer_list<CListCell> aRest{Format("%d%%", land.m_nBreakdownRate),
                                               MarkText(land.m_bAmphibious),
                                               MarkText(land.m_bAntiShip),
                                               MarkText(land.m_bAntiAir1),
                                               std::to_string(land.m_nAirCost),
                                               std::to_string(land.m_nSeaCost),
                                               FormatTenths(land.m_nManHours),
                                               FormatTenths(land.m_nIron),
                                               std::to_string(land.m_nHorses),
                                               FormatTenths(land.m_nLightOilUse),
                                               HasDevelopment(land) ? GetLandStateText(land) : "--------",
                                               HasDevelopmentPoints(land) ? GetLandPointsText(land) : "---/---"};
  aTexts.insert(aTexts.end(), aRest);
  return aTexts;
}

CListRow GetLandRow(const CLand& land) {
  // Four texts, nine combat values and fourteen more make the 27 columns. The order differs from
  // the sheet's: kind comes before nationality, and the chassis only after the horses.
  CListRow row{{land.m_strName, LandKindNames[land.m_nKind], NationalityNames[land.m_nNationality],
                std::string(" ") + LandFormNames[land.m_nForm]}};
  AddCombatValues(row.aCells, land);
  const std::initializer_list<CListCell> aRest{std::to_string(land.m_nBreakdownRate),
                                               FormatTenths(land.m_nLightOilUse),
                                               FormatTenths(land.m_nManHours),
                                               FormatTenths(land.m_nIron),
                                               std::to_string(land.m_nHorses),
                                               " " + (land.m_pChassis ? land.m_pChassis->m_strName : ""),
                                               std::to_string(land.m_nAirCost),
                                               std::to_string(land.m_nSeaCost),
                                               MarkText(land.m_bAmphibious),
                                               MarkText(land.m_bAntiShip),
                                               MarkText(land.m_bAntiAir1),
                                               GetLandStateText(land),
                                               GetLandPointsText(land),
                                               land.IsAxis() ? std::to_string(land.m_nTotalProduction) : ""};
  row.aCells.insert(row.aCells.end(), aRest);
  return row;
}

std::string GetLandTransportText(const CLand& land) {
  // The horse is asked first, so a weapon with both marks gets the text for 0.4 t.
  if (land.m_bWarHorse) return "陸戦での輸送力は０．４ｔ";
  return land.m_bTruck ? "陸戦での輸送力は２．４ｔ" : "";
}
