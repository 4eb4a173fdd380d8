// Wars for trials: the Allies act by themselves, Japan does nothing or is commanded by the machine player. Every
// command of the Allies leaves its line.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "ai/computer_player.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/map_data.h"
#include "fixtures/read_number.h"
#include "machine/machine_player.h"
#include "new_game/open_game.h"
#include "phases/phase_work.h"
#include "platform/random.h"
#include "platform/trace.h"
#include "scenario_compiler/compile.h"
#include "tables/map_outline.h"
#include "ui/question.h"

class CWar {
 public:
  // Without orders Japan does nothing at all.
  CWar(int nScenario, int nSeed, int nOrders) : m_runner(m_doc) {
    SeedRandom(nSeed);
    m_doc.MapData().m_aLandMask = GetLandMask().cells;
    CompileScenario(m_doc, nScenario);
    if (nOrders > 0) {
      m_pPlayer = std::make_unique<CMachinePlayer>(m_doc, m_runner);
      m_pPlayer->m_nOrders = nOrders;
      m_pPlayer->m_nSensible = ReadNumber("SENSIBLE", 90);
      m_pPlayer->HoldOutForPeace(ReadNumber("PEACE", 0));
    } else {
      m_runner.m_aStops.insert(kPhaseOperations);
      SetAnswerer([](const CQuestion&) { return 1; });
    }
    CheckFlags[CF_USA_COMMAND_TRACE] = CheckFlags[CF_CPU_FORCE_MOVE_CHECK] = 1;
    const int nTold = ReadNumber("TRACE", -1);  // a switch whose lines are printed, by its number
    if (nTold >= 0 && nTold < CF_COUNT) CheckFlags[nTold] = 1;
    SetTraceSink([this, nTold](int nChannel, const std::string& strText, const std::string&) {
      m_aChannels.insert(nChannel);
      if (nTold >= 0 && nTold < CF_COUNT && nChannel == kCheckFlags[nTold].nChannel)
        std::printf("%s %s\n", CDays(m_doc.GetSinarioHeader().m_nDate).FormatShort().c_str(), strText.c_str());
      const bool bCommand = strText.find(' ') != strText.npos;  // not the name of an event
      if (nChannel == kCheckFlags[CF_USA_COMMAND_TRACE].nChannel && bCommand) m_aActs.push_back(strText);
      if (strText.ends_with("燃料切れ"))
        m_aDry.push_back(CDays(m_doc.GetSinarioHeader().m_nDate).FormatShort() + " " + strText);
    });
    BeginNewGame(m_doc);
    PlayTurn();
  }
  ~CWar() {
    SetTraceSink({});
    CheckFlags[CF_USA_COMMAND_TRACE] = CheckFlags[CF_CPU_FORCE_MOVE_CHECK] = 0;
    if (!m_pPlayer) SetAnswerer({});
  }

  // False: the game is over.
  bool PlayTurn() {
    m_aActs.clear();
    if (m_pPlayer) return m_pPlayer->PlayTurn();
    const CSinarioHeader& header = m_doc.GetSinarioHeader();
    const int nDate = header.m_nDate;
    while (header.m_nPhase < kPhaseTurnEnd) {
      m_runner.Run();
      if (header.m_nPhase != kPhaseOperations) break;
      if (header.m_nDate > nDate) return true;
      if (!EndPhaseByPlayer(m_doc)) break;
    }
    return false;
  }

  std::string GetJapaneseOrders() const { return m_pPlayer ? m_pPlayer->GetReport() : ""; }

  std::vector<std::string> m_aActs;  // of the last turn
  std::set<int> m_aChannels;         // of the trace, on which something was written
  std::vector<std::string> m_aDry;   // Allied ships that have sunk for want of oil, each with its fleet
  CKavrelDoc m_doc;
  CTurnRunner m_runner;

 private:
  std::unique_ptr<CMachinePlayer> m_pPlayer;
};
