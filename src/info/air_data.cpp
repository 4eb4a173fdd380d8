/*
 * Turns an aircraft type into the texts that fill the cells of its data sheet and of the line-up
 * of its series, and decides how much of the type is told. Nationality, the state of some nations
 * in the active document and the CF_DATA_FREE flag decide this; the text functions ask those tests
 * and put dashes or question marks where the answer is no. Each list comes in the order of a cell
 * table in the layout headers, so the two have to change together. Nothing is kept between calls.
 */
#include "info/air_data.h"

#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "data/world/national.h"
#include "doc/kavrel_doc.h"
#include "platform/check_flags.h"
#include "platform/text.h"

namespace {

// As many dashes as the longest of the names has columns.
template <size_t n>
std::string DashesLike(const char* const (&apszNames)[n]) {
  return std::string(MaxStringLength({std::begin(apszNames), std::end(apszNames)}), '-');
}

// Pads to two columns but doesn't cut: 7 gives " 7", 12 gives "12" and 120 keeps its three digits.
std::string TwoDigits(int n) { return Format("%2d", n); }

// Only lists are short of room for what the last line means.
std::string GetDevelopmentLineText(const CAir& air) {
  // The index of the last name in the table: of five names it would be 4. A name added at the end
  // of the table takes over this meaning.
  constexpr int kOutside = std::size(AirDevelopmentLineNames) - 1;
  return air.m_nDevelopmentLine == kOutside ? "開発ライン外" : AirDevelopmentLineNames[air.m_nDevelopmentLine];
}

// Germany tells its ally how far its work is.
bool IsWorkShared(const CAir& air) { return air.IsJapanese() || air.m_nNationality == CAir::kGermany; }

}  // namespace

// Five nations count at once. For three more the state of a nation in the document decides, so the
// answer can change during a game; every other nationality gives false.
bool IsOfEnemy(const CAir& air) {
  // Nations that may take either side count while they are neutral or allied.
  const auto isActive = [](int nNation) {
    // A nation that the document doesn't have counts as not active, so its types are not the
    // enemy's.
    const CNational* pNation = ActiveDoc().GetNational(nNation);
    return pNation && (pNation->m_nState == kNeutralNation || pNation->m_nState == kAlliedPower);
  };
  switch (air.m_nNationality) {
    case CAir::kUsa:
    case CAir::kBritain:
    case CAir::kSovietUnion:
    case CAir::kChina:
    case CAir::kAustralia:
      return true;
    // Dutch and French types are judged by the state of Dutch Indies and Indochina, not by that of
    // a home country.
    case CAir::kNetherlands:
      return isActive(kNationDutchIndies);
    case CAir::kThailand:
      return isActive(kNationThailand);
    case CAir::kFrance:
      return isActive(kNationIndochina);
    default:
      return false;
  }
}

// The flag lifts the hiding only; IsOfEnemy still gives true for such a type.
bool IsAirHidden(const CAir& air) { return IsOfEnemy(air) && !CheckFlags[CF_DATA_FREE]; }

// Of foreign types only what the scenario allows.
static bool IsAirDevelopmentKnown(const CAir& air) {
  // m_bDevelopmentShown opens the state of a single foreign type. Its points stay covered, as
  // AreAirPointsKnown doesn't look at this member.
  return air.IsJapanese() || air.m_bDevelopmentShown || CheckFlags[CF_DATA_FREE];
}

bool AreAirPointsKnown(const CAir& air) { return air.IsJapanese() || CheckFlags[CF_DATA_FREE]; }

// A type without a parent counts as its own base, whatever m_bBaseModel says. So null comes back
// for guided missiles only.
CAir* GetSeriesBase(CAir& air) {
  if (air.IsGuidedMissile()) return nullptr;
  return air.m_pParent ? air.m_pParent.Get() : &air;
}

// Here m_bBaseModel decides: a type that is neither marked as base nor has a parent gives null,
// where GetSeriesBase would give the type itself.
CAir* GetLineUpBase(CAir& air) { return air.m_bBaseModel ? &air : air.m_pParent.Get(); }

// Selects by parent. If B and C have A as parent, A, B and C all get B and C: a variant finds
// itself in its own result. Custom types, and types without a base, get an empty array.
CAirArray GetVariantsOfBase(const CAir& type) {
  const CAir* pBase = type.m_bBaseModel ? &type : type.m_pParent.Get();
  if (type.m_bCustom || !pBase) return {};
  // Compares the direct parent only, so each variant has to point at the base itself and not at
  // another variant.
  return Selected(ActiveDoc().GetAirArray(), [=](const CAir& air) { return !air.m_bCustom && air.m_pParent == pBase; });
}

// Hidden types must be stopped here, because GetAirLineTexts writes out its values without asking
// whether the type is the enemy's.
bool HasAirLineUp(CAir& air) { return !air.IsGuidedMissile() && !IsAirHidden(air) && GetLineUpBase(air); }

// The caller passes the text for an empty slot, so that its dashes fit the width of its own
// column. It becomes a std::string and must not be null.
std::string GetBombLoadText(const CAir& air, int nSlot, const char* pszNone) {
  const CAirEquipment& slot = air.m_aSlots[nSlot];
  if (slot.m_nLoadKind == CAirEquipment::kNoLoad) return pszNone;
  return slot.GetLoadName() + "×" + FullWidth(slot.m_nLoadCount);
}

std::string GetDevelopmentStateText(const CAir& air) {
  // The question marks stand for a state that may not be told; the sheet replaces them with dashes
  // of its own.
  return IsAirDevelopmentKnown(air) ? DevelopmentStateNames[air.m_nDevelopmentState] : "？？？？";
}

// ---- the sheet

std::vector<CListCell> GetAirTypeTexts(const CAir& air) {
  return {air.m_strName,
          AirNationalityNames[air.m_nNationality],
          FullWidth(air.m_nEngines) + "基",
          std::to_string(air.m_nLaunchLevel),
          AirRoleNames[air.m_nRole],
          AirShortBasingNames[air.m_nBasing]};
}

std::vector<CListCell> GetAirPerformanceTexts(const CAir& air) {
  // A guided missile has no way of bombing and no marks for night or altitude, so the last three
  // cells get dashes instead of the members' values.
  const bool bMissile = air.IsGuidedMissile();
  return {TwoDigits(air.m_nSpeed),
          TwoDigits(air.m_nTurning),
          TwoDigits(air.m_nDefence),
          TwoDigits(air.m_nMaintenancePoints),
          FormatTenths(air.m_nLightOilUse),
          TwoDigits(air.m_nFixedAirFire),
          TwoDigits(air.m_nFixedStrafing),
          TwoDigits(air.m_nTurningAirFire),
          FormatTenths(air.m_nTransportCapacity),
          bMissile ? "－－－" : AirShortBombingNames[air.m_nBombingType],
          bMissile ? "－" : MarkText(air.m_bNight),
          bMissile ? "－" : MarkText(air.m_bHighAltitude)};
}

std::vector<CListCell> GetAirReliabilityTexts(const CAir& air) {
  const CEngine* pEngine = air.m_pEngine;
  // The engine is tested first, so that line by line nothing below is called on null. The plain
  // failure rate is told of every type; only the factor and the rate that results from it depend
  // on this.
  const bool bKnown = pEngine && air.IsEngineAvailable() && !IsAirHidden(air);
  return {Format("%d%%", air.m_nFailureRate), bKnown ? Format("%1.1f倍", pEngine->GetCompletionFactor()) : "---倍",
          bKnown ? Format("%d%%", air.GetEffectiveFailureRate()) : "---"};
}

std::vector<CListCell> GetAirFitTexts(const CAir& air, int nSlot) {
  const CAirEquipment& slot = air.m_aSlots[nSlot];
  const double dLoad = air.GetWeightedLoad(nSlot);
  // Range takes seven columns, as the dashes do: 850 gives "  850km". Zero means that there is no
  // range to show.
  return {slot.m_nRange ? Format("%5dkm", slot.m_nRange) : "-------", GetBombLoadText(air, nSlot, "--------------"),
          dLoad > 0 ? Format("%6.2f", dLoad) : "--------", MarkText(slot.m_bAirCombat)};
}

std::vector<CListCell> GetAirEngineTexts(const CAir& air) {
  const CEngine* pEngine = air.m_pEngine;
  // Five texts here as well, so that each cell of kAirEngineCells gets one.
  if (!pEngine) return {DashesLike(EngineMakerNames), "--------", "--------", "---%", "----"};
  // Name and maker of an engine are told of every type. State, completion and stock are told of
  // Japanese and German types only, even when CF_DATA_FREE is set.
  const bool bKnown = IsWorkShared(air);
  return {pEngine->m_strName, EngineMakerNames[pEngine->m_nMaker],
          bKnown ? DevelopmentStateNames[pEngine->m_nState] : "－－－－",
          bKnown ? Format("%d%%", pEngine->m_nCompletion) : "----",
          bKnown ? std::to_string(pEngine->m_nStock) : "----"};
}

std::vector<CListCell> GetAirDevelopmentTexts(const CAir& air) {
  // Past this test the type is foreign and CF_DATA_FREE is off, so m_bDevelopmentShown alone
  // decides whether the state is told among the dashes.
  if (!AreAirPointsKnown(air))
    return {DashesLike(AirDevelopmentLineNames),
            "--------",
            "------",
            "------",
            IsAirDevelopmentKnown(air) ? GetDevelopmentStateText(air) : DashesLike(DevelopmentStateNames),
            "---/---"};
  const bool bMissile = air.IsGuidedMissile();
  return {GetDevelopmentLineText(air),
          bMissile ? "なし" : air.GetSeriesName(),
          bMissile           ? "なし"
          : air.m_bBaseModel ? "基本型"
                             : "派生型",
          bMissile ? "なし" : AirMakerNames[air.m_nMaker],
          GetDevelopmentStateText(air),
          Format("%3d/%3d", air.m_nCurrentPoints, air.m_nRequiredPoints)};
}

std::vector<CListCell> GetAirCostTexts(const CAir& air) {
  // The engine cell joins name and number, as in "name × 2" for a type with two engines.
  return {FormatTenths(air.m_nManHours), FormatTenths(air.m_nIron), FormatTenths(air.m_nAluminium),
          FormatTenths(air.m_nAmmunition),
          air.m_pEngine ? Format("%s × %d", air.m_pEngine->m_strName, air.m_nEngines) : "なし"};
}

std::vector<CListCell> GetAirVariantTexts(const CAir& air) {
  // Wider than the test for the engine's cells: CF_DATA_FREE opens the state here too.
  const bool bKnown = IsWorkShared(air) || CheckFlags[CF_DATA_FREE];
  return {air.m_strName, bKnown ? ShortDevelopmentStateNames[air.m_nDevelopmentState] : "------"};
}

// ---- the line-up

std::vector<CListCell> GetAirLineTexts(const CAir& air) {
  // Serves the type's points and the engine's alike: 40 of 120 gives " 40/120".
  const auto points = [](int nNow, int nAll) { return Format("%3d/%3d", nNow, nAll); };
  // These 22 texts, then three loads, three ranges, two metals and five engine values make the 35
  // cells of kAirLineBandCells.
  std::vector<CListCell> texts = {air.m_strName,
                                  DevelopmentStateNames[air.m_nDevelopmentState],
                                  GetDevelopmentLineText(air),
                                  AirRoleNames[air.m_nRole],
                                  AirBasingNames[air.m_nBasing],
                                  AirMakerNames[air.m_nMaker],
                                  points(air.m_nCurrentPoints, air.m_nRequiredPoints),
                                  TwoDigits(air.m_nSpeed),
                                  TwoDigits(air.m_nTurning),
                                  TwoDigits(air.m_nDefence),
                                  Format("%3d", air.m_nLaunchLevel),
                                  Format("%2d%%", air.m_nFailureRate),
                                  TwoDigits(air.m_nFixedAirFire),
                                  TwoDigits(air.m_nFixedStrafing),
                                  TwoDigits(air.m_nTurningAirFire),
                                  TwoDigits(air.m_nMaintenancePoints),
                                  FormatTenths(air.m_nLightOilUse),
                                  AirShortBombingNames[air.m_nBombingType],
                                  MarkText(air.m_bNight),
                                  MarkText(air.m_bHighAltitude),
                                  air.m_nTransportCapacity ? FormatTenths(air.m_nTransportCapacity) + "t" : "---t",
                                  FormatTenths(air.m_nManHours)};
  // All loads come before all ranges, as in the cells, which is why the slots are passed twice.
  // The three slot constants must follow one another.
  for (int i = CAir::kBombSlot1; i <= CAir::kBombSlot3; ++i) {
    const CAirEquipment& slot = air.m_aSlots[i];
    texts.push_back(slot.m_nLoadKind ? Format("%s×%2d", AirShortLoadNames[slot.m_nLoadKind], slot.m_nLoadCount)
                                     : "------");
  }
  for (int i = CAir::kBombSlot1; i <= CAir::kBombSlot3; ++i)
    texts.push_back(air.m_aSlots[i].m_nRange ? Format("%5dkm", air.m_aSlots[i].m_nRange) : "-----km");
  texts.push_back(FormatTenths(air.m_nIron));
  texts.push_back(FormatTenths(air.m_nAluminium));
  // The engine's values come last so that a type without one simply ends after 30 texts. Anything
  // added behind them would land five cells too early for such a type.
  if (const CEngine* pEngine = air.m_pEngine)
    for (const std::string& strText :
         {pEngine->m_strName, std::string(EngineMakerNames[pEngine->m_nMaker]),
          points(pEngine->m_nPoints, pEngine->m_nPeriod), Format("%3d%%", pEngine->m_nCompletion),
          std::string(DevelopmentStateNames[pEngine->m_nState])})
      texts.push_back(strText);
  return texts;
}
