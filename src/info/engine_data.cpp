/*
 * Turns an engine into texts, for the data sheet and for a row of the list. Both ask
 * IsEngineHidden, which holds for foreign engines unless CF_DATA_FREE is set, and show dashes for
 * the state and the points if it does.
 */
#include "info/engine_data.h"

#include "data/forces/engine.h"
#include "platform/check_flags.h"
#include "platform/text.h"

bool IsEngineHidden(const CEngine& engine) { return engine.IsForeign() && !CheckFlags[CF_DATA_FREE]; }

// The dashes take the same nine characters as two four-digit numbers with the slash.
static std::string GetPointsText(const CEngine& engine) {
  return IsEngineHidden(engine) ? "----/----" : Format("%4d/%4d", engine.m_nPoints, engine.m_nPeriod);
}

// The output is given in kg for a jet and in hp otherwise; the sheet changes the label beside it
// to match.
std::vector<CListCell> GetEngineTexts(const CEngine& engine) {
  const bool bHidden = IsEngineHidden(engine);
  return {EngineKindNames[engine.m_nKind],
          EngineMakerNames[engine.m_nMaker],
          std::to_string(engine.m_nOutput) + (engine.IsJet() ? "kg" : "hp"),
          FormatTenths(engine.m_nManHours),
          FormatTenths(engine.m_nIron),
          bHidden ? "－－－" : DevelopmentStateNames[engine.m_nState],
          GetPointsText(engine),
          bHidden ? "---" : Format("%d%%", engine.m_nCompletion),
          bHidden ? "----" : std::to_string(engine.m_nStock)};
}

CListRow GetEngineRow(const CEngine& engine) {
  return {{engine.m_strName, EngineMakerNames[engine.m_nMaker], EngineKindShortNames[engine.m_nKind],
           FormatTenths(engine.m_nIron), FormatTenths(engine.m_nManHours),
           IsEngineHidden(engine) ? "－－－" : ShortDevelopmentStateNames[engine.m_nState], GetPointsText(engine),
           Format("%3d%%", engine.m_nCompletion), std::to_string(engine.m_nStock)}};
}
