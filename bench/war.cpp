// Wars of the computer player, printed beside history: who took what when, raids, losses, what both sides have.
//   bench_war [SCENARIO [SEED[-LAST] [TURNS [ORDERS]]]]
// Without orders Japan does nothing. CONQUESTS=1 gives Japan what it took in the real war. Nine of ten orders have
// sense; SENSIBLE=50 makes half of them random. Several seeds are played by four processes; the tables then tell the
// earliest, the middle and the latest, or the middle and how far they lie apart. One war also tells what changes hands,
// what the Allies do, who stands still, how long the turns take; LOG=1 every command and the news, and in the end all
// fleets; TRACE=72 what the switch of this number tells (platform/check_flags.h); SAVE=FILE saves the game where it
// ends. Then 200 commands are measured that find nothing to do any more, and 100 raids that nobody sees: both wanted
// below 50 ms in a release build.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "ai/air_moves.h"
#include "ai/air_strikes.h"
#include "ai/conquests.h"
#include "ai/fleet_interception.h"
#include "ai/fleets.h"
#include "ai/land_war.h"
#include "ai/landings.h"
#include "ai/offensive.h"
#include "ai/standstill.h"
#include "ai/strategic_raids.h"
#include "ai/strikes.h"
#include "ai/submarine_patrols.h"
#include "ai/submarine_sorties.h"
#include "ai/supply.h"
#include "ai/transfers.h"
#include "ai/unloading.h"
#include "ai/war_books.h"
#include "allies/reform_force.h"
#include "combat/naval/fleet_tactics.h"
#include "data/forces/army_rute.h"
#include "data/world/national.h"
#include "data/world/weather.h"
#include "doc/campaign_files.h"
#include "events/newspaper.h"
#include "machine/books.h"
#include "measure.h"
#include "phases/maintenance.h"
#include "war_tables.h"

namespace {

template <class Do>
double Measure(Do what) {
  return TakeMs([&] {
    for (int i = 0; i < 200; ++i) what();
  });
}

// Who has half of what he should have.
void TellArmies(CKavrelDoc& doc) {
  std::map<std::string, std::pair<int, int>> nations;
  for (const CArmy* p : doc.GetArmyArray()) {
    const CNational* const pNation = p->m_pBase && p->m_pRute ? p->m_pRute->m_pNation.Get() : nullptr;
    if (!p->IsMobileForce() || !pNation || !pNation->IsAlliedPower()) continue;
    auto& [nFull, nAll] = nations[pNation->m_strName];
    nFull += p->MeetsHalfOfEstablishment(doc.GetSinarioHeader().m_nDate);
    ++nAll;
  }
  for (const auto& [strNation, counts] : nations)
    std::printf("%s %d/%d ", strNation.c_str(), counts.first, counts.second);
  std::printf("armies above half; centre %s\n", doc.GetSinarioHeader().m_pTheatreCentre
                                                    ? doc.GetSinarioHeader().m_pTheatreCentre->m_strName.c_str()
                                                    : "-");
}

void TellFleets(CKavrelDoc& doc) {
  for (const CForce* p : doc.GetForceArray())
    if (!p->IsJapanese())
      std::printf("%s %s %s %d隻\n", p->m_strName.c_str(), VoyageModeNames[p->m_nVoyageMode],
                  p->m_pLink ? p->m_pLink->m_strName.c_str() : "洋上", p->GetShips().GetSize());
}

// Where the Allied bombers stand, and how many should.
void TellBombers(CKavrelDoc& doc) {
  for (const CBase* p : doc.GetBaseArray())
    if (const int n = p->IsAllied() ? p->m_AirList.CountBombers(kBoth) : 0; n > 0)
      std::printf("%s %d/%d ", p->m_strName.c_str(), n, p->m_aAirEstablishment[kBomberEstablishment]);
  std::puts("bombers");
}

// Of the last turn, in which everybody has moved.
void MeasureCommands(CKavrelDoc& doc) {
  CStage unseen;
  while (ThinkCpu(doc, unseen)) {
  }
  std::printf("200 commands: %.0f ms\n", Measure([&] { ThinkCpu(doc, unseen); }));
  std::printf(
      "  of these: front %.0f, submarines %.0f, battle times %.0f, fuel %.0f, replacements %.0f, attacks %.0f, "
      "marches %.0f, fleets %.0f, ships home %.0f, forward %.0f, supplies %.0f, landings %.0f, in port %.0f, "
      "interceptors %.0f, strikes %.0f, task forces %.0f, submarines %.0f ms\n",
      Measure([&] { ReformForce(doc); }), Measure([&] { SurfaceSubmarines(doc); }),
      Measure([&] { ChooseAlliedBattleTimes(doc); }), Measure([&] { ShareFuel(doc, unseen); }),
      Measure([&] { SendReplacements(doc, unseen); }), Measure([&] { AttackOverLand(doc, unseen); }),
      Measure([&] { MarchOn(doc, unseen); }), Measure([&] { MoveFleetAtSea(doc, unseen); }),
      Measure([&] { SendShipsHome(doc, unseen); }), Measure([&] { SendShipsForward(doc, unseen); }),
      Measure([&] { SendSupplies(doc, unseen); }), Measure([&] { SendLandingFleet(doc, unseen); }),
      Measure([&] { WorkInPort(doc, unseen); }), Measure([&] { SendInterceptors(doc, unseen); }),
      Measure([&] { SendStrike(doc, unseen); }), Measure([&] { SendTaskForce(doc, unseen); }),
      Measure([&] { SendSubmarines(doc, unseen); }));
  std::printf(
      "  in the air: carriers %.0f, fleets %.0f, industry %.0f, bases %.0f and %.0f, forward %.0f, %.0f and %.0f ms\n",
      Measure([&] { StrikeFromCarriers(doc, unseen); }), Measure([&] { StrikeFleets(doc, unseen); }),
      Measure([&] { RaidIndustry(doc, unseen); }), Measure([&] { StrikeWithDiveBombers(doc, unseen); }),
      Measure([&] { StrikeWithAllBombers(doc, unseen); }), Measure([&] { MoveOntoMap(doc, unseen); }),
      Measure([&] { MoveFlyingBoats(doc, unseen); }), Measure([&] { MoveAlongRoutes(doc, unseen); }));
}

// As many as the busiest turns could have. When nobody flies any more the day begins again.
void MeasureRaids(CKavrelDoc& doc) {
  constexpr int kRaids = 100, kMostDays = 100;
  RunMaintenancePhase(doc);
  doc.GetWeather().m_aStates.fill(kFine);
  const CBytes morning = StoreGame(doc);
  CStage unseen;
  double dMs = 0;
  int nRaids = 0;
  for (int nDays = 0; nRaids < kRaids && nDays < kMostDays;) {
    CAct act;
    const double dThis = TakeMs([&] { act = StrikeWithAllBombers(doc, unseen); });
    if (act.ends_with("機")) ++nRaids, dMs += dThis;
    if (act.empty()) ++nDays, LoadGame(doc, morning), doc.DropRemoved();
  }
  std::printf("%d raids: %.0f ms, wanted below 50\n", nRaids, dMs);
}

// ---- one war

struct COptions {
  int nScenario, nTurns, nOrders;
};

// How it ended, or that it didn't.
void CountEnd(CKavrelDoc& doc, CTally& tally) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int nEnd = header.GetGameEndState();
  tally[CWarTables::kEnds[nEnd == kGameGoesOn ? std::size(CWarTables::kEnds) - 1 : nEnd]][0] = header.m_nDate;
}

// Told: with all that only one war can tell.
CTally PlayWar(const COptions& options, int nSeed, bool bTold) {
  const bool bLog = bTold && std::getenv("LOG");
  const std::unique_ptr<const CConquests> pConquests(std::getenv("CONQUESTS") ? new CConquests : nullptr);
  CWar war(options.nScenario, nSeed, options.nOrders);
  std::map<std::string, int> acts;
  CStandstill standstill;
  COffensive offensive;
  offensive.Look(war.m_doc, war.m_aActs);  // of the first turn
  if (bLog)
    for (const std::vector<std::string>* pActs : {&war.m_aActs, &CommandsGiven})
      for (const std::string& strAct : *pActs) std::puts(strAct.c_str());
  CNewspaper<CWarBooks> books(war);
  // Short scenarios go on as campaigns.
  const CAnswerer before = SetAnswerer({});
  SetAnswerer([&](const CQuestion& question) { return question.strFirst == "延長する" ? 1 : before(question); });
  double dSum = 0, dMost = 0;
  int nPlayed = 0;
  for (bool bOn = true; bOn && nPlayed < options.nTurns; ++nPlayed) {
    const std::string strDate = CDays(war.m_doc.GetSinarioHeader().m_nDate).FormatShort();
    if (pConquests) pConquests->TakePlace(war.m_doc);
    const double dMs = TakeMs([&] { bOn = war.PlayTurn(); });
    dSum += dMs;
    dMost = std::max(dMost, dMs);
    const std::vector<std::string> aChanges = books.Look(), aNews = books.Take();
    if (!bTold) continue;
    for (const std::string& strAct : war.m_aActs) {
      ++acts[strAct.substr(strAct.find(' ') + 1, strAct.find(' ', strAct.find(' ') + 1) - strAct.find(' ') - 1)];
      if (bLog) std::puts(strAct.c_str());
    }
    if (bLog)
      for (const std::string& strCommand : CommandsGiven)
        std::printf("%s 日本 %s\n", strDate.c_str(), strCommand.c_str());
    if (bLog)
      for (const std::string& strNews : aNews) std::printf("%s 報 %s\n", strDate.c_str(), strNews.c_str());
    offensive.Look(war.m_doc, war.m_aActs);
    for (const std::string& strWho : standstill.Look(war.m_doc))
      std::printf("%s 停止 %s\n", strDate.c_str(), strWho.c_str());
    for (const std::string& strChange : aChanges) std::puts(strChange.c_str());
  }
  CountEnd(war.m_doc, books.m_tally);
  if (!bTold) return books.m_tally;

  for (const auto& [strStep, n] : acts) std::printf("%s %d, ", strStep.c_str(), n);
  std::printf("\nJapan: %s", war.GetJapaneseOrders().c_str());
  std::printf("\n%d turns: %.1f ms each, the longest %.0f ms\n", nPlayed, dSum / nPlayed, dMost);
  TellArmies(war.m_doc);
  const COffensive::CGarrisons garrisons = COffensive::CountGarrisons(war.m_doc);
  std::printf(
      "landings %d sent, %d made, %d won, %d lost again; fuel at the centre in %d of %d turns; %d ships ran dry\n",
      offensive.m_nSent, offensive.m_nLandings, offensive.m_nWon, offensive.CountLostAgain(war.m_doc),
      offensive.m_nTurnsWithFuel, offensive.m_nTurnsForward, static_cast<int>(war.m_aDry.size()));
  for (const std::string& strShip : war.m_aDry) std::puts(strShip.c_str());
  std::printf("%d of %d garrisons above half%s\n", garrisons.nHeld, garrisons.nAll, garrisons.strWeak.c_str());
  TellBombers(war.m_doc);
  if (const char* const pszFile = std::getenv("SAVE"); pszFile && !SaveGame(war.m_doc, pszFile)) std::puts("not saved");
  if (bLog) TellFleets(war.m_doc);
  MeasureCommands(war.m_doc);
  MeasureRaids(war.m_doc);
  return books.m_tally;
}

// ---- several wars

void Write(std::FILE* pFile, int nSeed, const CTally& tally) {
  for (const auto& [strRow, years] : tally)
    for (const auto& [nYear, d] : years) std::fprintf(pFile, "%d\t%s\t%d\t%g\n", nSeed, strRow.c_str(), nYear, d);
}
void Read(std::FILE* pFile, std::map<int, CTally>& tallies) {
  int nSeed, nYear;
  char szRow[200];
  double d;
  std::rewind(pFile);
  while (std::fscanf(pFile, "%d\t%199[^\t]\t%d\t%lf\n", &nSeed, szRow, &nYear, &d) == 4)
    tallies[nSeed][szRow][nYear] = d;
}

std::vector<CTally> PlayWars(const COptions& options, int nFirst, int nLast) {
  constexpr int kProcesses = 4;
  std::vector<std::FILE*> aFiles;
  for (int i = 0; i < kProcesses; ++i) {
    aFiles.push_back(std::tmpfile());
    if (fork() != 0) continue;
    for (int nSeed = nFirst + i; nSeed <= nLast; nSeed += kProcesses)
      Write(aFiles.back(), nSeed, PlayWar(options, nSeed, false));
    std::fflush(aFiles.back());
    _exit(0);
  }
  while (wait(nullptr) > 0) {
  }
  std::map<int, CTally> tallies;
  for (std::FILE* p : aFiles) Read(p, tallies);
  std::vector<CTally> wars;
  for (auto& [nSeed, tally] : tallies) wars.push_back(std::move(tally));
  return wars;
}

}  // namespace

int main(int argc, char** argv) {
  const auto argument = [&](int i, int nUsual) { return argc > i ? std::atoi(argv[i]) : nUsual; };
  KeepsBooks = false;
  const COptions options{argument(1, 4), argument(3, 100), argument(4, 0)};
  const int nFirst = argument(2, 1);
  const char* const pszLast = argc > 2 ? std::strchr(argv[2], '-') : nullptr;
  const std::vector<CTally> wars =
      pszLast ? PlayWars(options, nFirst, std::atoi(pszLast + 1)) : std::vector<CTally>{PlayWar(options, nFirst, true)};
  CKavrelDoc doc;
  CompileScenario(doc, options.nScenario);
  std::printf("%s, %d wars of %d turns at most, %d orders a turn\n", doc.GetSinarioHeader().m_strName.c_str(),
              static_cast<int>(wars.size()), options.nTurns, options.nOrders);
  CWarTables(wars).Print(doc.GetSinarioHeader().m_nDate);
}
