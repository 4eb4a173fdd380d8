#include "map/map_phase_opening.h"

#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/save_slots.h"
#include "orders/fleet/repair_ships.h"
#include "orders/fleet/repair_ships_dialogs.h"
#include "platform/random.h"
#include "platform/trace.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Of the phases on the map, from the patrols on.
constexpr const char* kTitles[] = {"哨戒フェイズ",     "作戦フェイズ", "航空機自動移動フェイズ",
                                   "航路移動フェイズ", "物動フェイズ", "工兵任務フェイズ",
                                   "整備フェイズ"};

// Names what begins. Nothing is asked, so it goes by itself: a turn has nine of these.
void Announce(const char* pszTitle) {
  constexpr int kShownMs = 800;
  Ask({.strText = pszTitle, .nCloseAfterMs = kShownMs});
}

}  // namespace

void DecideInitiative(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bOpening =
      header.GetStartDate().m_nYear == 1941 && header.m_nDate == header.m_nStartTurn && header.m_nSurpriseCommands > 0;
  const bool bFixed = CheckFlags[CF_JAPAN_COMMAND_FIRST_FIX] || bOpening;
  if (bFixed || Random(100) >= 50) {
    Announce("日本軍先攻");
    if (bFixed) return;
    DeleteTempSaves();
    SaveTemporary(doc);
  } else {
    Announce("連合軍先攻");
    header.AddFirstCommand();  // letting them begin costs the player none
    PostStep(kStepEndCommand);
  }
}

void OpenMapPhase(CKavrelDoc& doc, const CScreenEntry& entry) {
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  const auto announce = [&] { Announce(kTitles[nPhase - kPhasePatrol]); };
  switch (nPhase) {
    case kPhaseOperations:
      if (!entry.bNoTitle) announce();
      if (entry.bPhaseStart) DecideInitiative(doc);
      break;
    case kPhaseAirMovement:
      announce();
      PostStep(kStepNextAutoAirMove);
      break;
    case kPhaseRutes:
      announce();
      PostStep(kStepNextRuteMove);
      break;
    case kPhasePatrol:
    case kPhaseTransport:
    case kPhaseEngineers:
      if (!entry.bNoTitle) announce();
      break;
    case kPhaseMaintenance:
      if (entry.bNoTitle) break;
      announce();
      if (entry.bPhaseStart && CanRepairShipsWork(doc)) ShowRepairShips(true);
      break;
  }
}
