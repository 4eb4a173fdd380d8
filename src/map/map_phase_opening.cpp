/*
 * Opens a phase on the map: it announces the title and starts what the phase has to do first. Air
 * movement and routes go on by posted steps, operations begin the commands, and maintenance may
 * offer ship repairs. The entry's flags tell a real start of the phase from a mere return to its
 * screen.
 */
#include "map/map_phase_opening.h"

#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/repair_ships.h"
#include "orders/fleet/repair_ships_dialogs.h"
#include "phases/command_turns.h"
#include "ui/steps.h"

void OpenMapPhase(CKavrelDoc& doc, const CScreenEntry& entry) {
  // Of the phases on the map, from the patrols on.
  constexpr const char* kTitles[] = {"哨戒フェイズ",     "作戦フェイズ", "航空機自動移動フェイズ",
                                     "航路移動フェイズ", "物動フェイズ", "工兵任務フェイズ",
                                     "整備フェイズ"};
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  // The table is read only when a case calls this, so a phase without a title here never indexes
  // it.
  const auto announce = [&] { Announce(kTitles[nPhase - kPhasePatrol]); };
  switch (nPhase) {
    case kPhaseOperations:
      if (!entry.bNoTitle) announce();
      // Without this a return to the screen would begin the commands again.
      if (!entry.bPhaseStart) break;
      TellInitiative(doc);
      BeginCommands(doc);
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
