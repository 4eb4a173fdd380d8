/*
 * Turns a ship class into the texts of its sheet and decides what the player may see of it. The
 * facts and weapon cells are plain lists without names, matched to the layout by position alone.
 * Values that don't apply become dashes or blanks instead of being left out, as a missing entry
 * would shift those after it. The weapon texts all come from NavalWeaponTable, in which kNoWeapon
 * must have a row as well.
 */
#include "info/class_data.h"

#include "data/forces/land_texts.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/world/national.h"
#include "doc/kavrel_doc.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/symbols.h"

namespace {

// Nations that may take either side are read as friends until they have joined the Allies, or stay out.
bool IsOpenToPlayer(int nNationality) {
  // A nation that can't be found doesn't count as a friend.
  const auto isFriend = [](ENation nation) {
    const CNational* pNation = ActiveDoc().GetNational(nation);
    return pNation && pNation->m_nState != kAlliedPower && pNation->m_nState != kNeutralNation;
  };
  switch (nNationality) {
    case kJapanese:
      return true;
    case kDutch:
      return isFriend(kNationDutchIndies);
    case kFrench:
      return isFriend(kNationIndochina);
    case kThai:
      return isFriend(kNationThailand);
    default:
      return false;
  }
}

std::string FormatDevelopment(const CClass& type) {
  // Ten dashes and eight, to match the ten columns that the category is padded to below.
  if (type.m_nNationality != kJapanese) return "----------:--------";
  // kNoDevelopment is sorted out before it could be used as an index into the names.
  const char* pszCategory =
      type.m_nCategory == CClass::kNoDevelopment ? "----------" : ClassCategoryNames[type.m_nCategory];
  return Format("%-10s:%s", pszCategory, ClassStateNames[type.m_nState]);
}

}  // namespace

std::string FormatWeaponPower(int nWeapon) {
  const CNavalWeapon& weapon = NavalWeaponTable[nWeapon];
  if (nWeapon == kNoWeapon) return "---/----";
  // A negative penetration means that there is none to show; the firepower still is.
  return weapon.nPenetration < 0 ? Format("---/%4d", weapon.nFirepower)
                                 : Format("%3d/%4d", weapon.nPenetration, weapon.nFirepower);
}

std::string FormatWeaponRange(int nWeapon) {
  constexpr int kAnyDistance = 99;
  const int nRange = NavalWeaponTable[nWeapon].nRange;
  // A range of 99 stands for any distance and is shown as 2; other ranges appear as they are.
  return nWeapon == kNoWeapon ? "--" : Format("%2d", nRange == kAnyDistance ? 2 : nRange);
}

// A class without submerged speed can't dive, so its underwater movement is dashed as well.
static std::string FormatDivingValue(int nValue, const CClass& type) {
  return type.m_nSubmergedSpeed ? Format("%d", nValue) : "--";
}

std::vector<CListCell> GetClassFacts(const CClass& type) {
  const auto number = [](int n) { return Format("%d", n); };
  // A class may have no body. Its three texts are then empty but still there, to keep the later
  // facts in their cells.
  const CBody* pBody = type.m_pBody;
  const bool bDeveloped = type.m_nCategory != CClass::kNoDevelopment;
  return {
      LandNationalityNames[type.m_nNationality],
      type.GetTypeName(),
      pBody ? pBody->m_strName : "",
      pBody ? BodyTypeNames[pBody->m_nType] : "",
      pBody ? BodySizeNames[pBody->GetSizeClass()] : "",
      number(type.m_nUpper),
      number(type.GetMaxLowerStructure()),

      number(type.m_nSideArmour),
      number(type.m_nDeckArmour),
      number(type.m_nDivingDepth),
      number(type.m_nNoise),
      number(type.m_nSurfaceSpeed),
      number(type.GetSurfaceMoveRating()),
      FormatDivingValue(type.m_nSubmergedSpeed, type),
      FormatDivingValue(type.GetUnderwaterMoveRating(), type),
      number(type.m_nFuelUse),
      Format("%dt", type.m_nHeavyOil),
      Format("%dkm", type.GetRange()),

      number(type.m_nBuildSize),
      Format("%d(%dﾀｰﾝ)", type.GetMaxSteps(), type.GetBuildTurns()),
      FormatDevelopment(type),
      bDeveloped ? Format("%3d/%3d", type.m_nPoints, type.m_nRequiredPoints) : "---/---",

      number(type.m_nAirfield),
      number(type.m_nAircraft),
      number(type.m_nLightOil),
      MarkText(type.m_bCarrierAircraft),
      MarkText(type.m_bShipSeaplanes),
      MarkText(type.m_bSubmarineAircraft),
      MarkText(type.m_bLandAircraft),
      number(type.m_nMidgetSubmarines),
      Format("%dt", type.m_nCargo),
      MarkText(type.m_bCargo),
      MarkText(type.m_bFuelCargo),
      MarkText(type.m_bLanding),
      MarkText(type.m_bUnloadAfterMove),
  };
}

std::vector<CListCell> GetClassWeapon(const CClass& type, int nSlot) {
  const CClass::CWeaponSlot& slot = type.m_aWeapons[nSlot];
  // The name comes from the table even for an empty slot; only the count and the salvos need
  // replacing, as the two format functions know kNoWeapon themselves.
  const bool bEmpty = slot.m_nWeapon == kNoWeapon;
  return {NavalWeaponTable[slot.m_nWeapon].pszName, bEmpty ? "--門" : Format("%2d門", slot.m_nCount),
          Format("%d", bEmpty ? 0 : slot.m_nSalvos), FormatWeaponPower(slot.m_nWeapon),
          FormatWeaponRange(slot.m_nWeapon)};
}

CClassArray GetSisterRows(const CClass& type) {
  CClassArray rows;
  // Classes with custom weapons get no sisters. For the others the list is cut to kRefits, the
  // number of rows that the sheet has spots for.
  if (!type.m_bCustomWeapon) rows = ActiveDoc().GetClassArray().GetSisterClasses(type);
  while (rows.GetSize() > CClass::kRefits) rows.RemoveAt(CClass::kRefits);
  return rows;
}

bool CanListShips(const CClass& type) {
  // The free data flag lifts only the rule about nations: a class of which no ship exists still
  // has nothing to list.
  return (CheckFlags[CF_DATA_FREE] || IsOpenToPlayer(type.m_nNationality)) &&
         ActiveDoc().GetShipArray().Any([&](const CShip& ship) { return ship.m_pClass == &type; });
}

void DrawSalvos(CCanvas& canvas, CPoint at, int nWeapon, int nSalvos, int nLeft) {
  if (nWeapon == kNoWeapon) return;
  const int nKind = NavalWeaponTable[nWeapon].nAAKind;
  // The signs of fired salvos stand four places after the lit ones. With 3 salvos and 1 left, the
  // first sign is nKind and the other two are nKind + 4. The extra 1 in the step leaves a gap
  // between signs.
  for (int i = 0; i < nSalvos; ++i)
    DrawSign(canvas, at + CPoint{i * (kSalvoSigns.cell.cx + 1), 0}, kSalvoSigns, nKind + (i < nLeft ? 0 : 4));
}
