/*
 * Loads a scenario and prepares it, or falls back to a saved game. A new game takes two calls in
 * order: OpenSinario must succeed before BeginNewGame sets the phase and posts the step that ends
 * it.
 */
#include "new_game/open_game.h"

#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "doc/save_slots.h"
#include "doc/totals.h"
#include "phases/scenario_start.h"
#include "ui/record_list.h"
#include "ui/steps.h"

bool OpenSinario(CKavrelDoc& doc, const std::string& strPath) {
  if (!LoadSinario(doc, strPath)) return false;
  BeginLoadedCampaign(doc);
  PrepareScenario(doc);
  RebuildTotals(doc);
  return true;
}

void BeginNewGame(CKavrelDoc& doc) {
  DeleteTempSaves();
  ResetRecordLists();
  doc.GetSinarioHeader().m_nPhase = kPhaseGameSettings;
  PostStep(kStepEndPhase);
}

bool OpenGameFile(CKavrelDoc& doc, const std::string& strPath) {
  // Trying the scenario first relies on a failed load leaving the document unchanged.
  if (OpenSinario(doc, strPath)) {
    BeginNewGame(doc);
    return true;
  }
  return OpenSavedGame(doc, strPath);
}
