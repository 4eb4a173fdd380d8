// A war of the computer player: what changes hands, what he does, and how long his turns take.
//   bench_war [SCENARIO [SEED [TURNS [ORDERS]]]]
// Without orders Japan does nothing. Nine of ten orders have sense; SENSIBLE=50 makes half of them random. CONQUESTS=1
// gives Japan what it took in the real war. LOG=1 tells every command and the news, and in the end all fleets. In the end
// 200 commands are measured that find nothing to do any more: wanted below 50 ms in a release build.
#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "ai/air_books.h"
#include "ai/air_moves.h"
#include "ai/air_strikes.h"
#include "ai/conquests.h"
#include "ai/fleets.h"
#include "ai/interception.h"
#include "ai/land_war.h"
#include "ai/landings.h"
#include "ai/offensive.h"
#include "ai/scouting.h"
#include "ai/standstill.h"
#include "ai/strategic_raids.h"
#include "ai/strikes.h"
#include "ai/submarine_sorties.h"
#include "ai/supply.h"
#include "ai/transfers.h"
#include "ai/unloading.h"
#include "ai/war.h"
#include "allies/allied_submarines.h"
#include "allies/reform_force.h"
#include "data/forces/army_rute.h"
#include "data/world/national.h"
#include "doc/opening_fleets.h"
#include "events/ending.h"
#include "events/newspaper.h"

namespace {

template <class Do>
double Measure(Do what) {
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < 200; ++i) what();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

void TellEnd(CKavrelDoc& doc) {
  const CEnding* const pEnding = FindEnding(doc);
  std::printf("%s: state %d, ending %d; industry at home %d, %d bases, morale of the USA %d\n",
              CDays(doc.GetSinarioHeader().m_nDate).FormatShort().c_str(),
              static_cast<int>(doc.GetSinarioHeader().GetGameEndState()), pEnding ? pEnding->nText : 0,
              doc.GetBaseArray().GetHomelandProductionPower(), doc.GetBaseArray().CountJapaneseBases(),
              doc.GetNational(kNationUsa)->m_nWarMorale);
}

// Who has half of what he should have.
void TellArmies(CKavrelDoc& doc) {
  std::map<std::string, std::pair<int, int>> nations;
  for (const CArmy* p : doc.GetArmyArray()) {
    if (!p->IsMobileForce() || !p->m_pRute || !p->CanAdvance()) continue;
    auto& [nFull, nAll] = nations[p->m_pRute->m_pNation->m_strName];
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

void TellRaids(const CAirBooks& books) {
  for (const auto& [nHalf, sums] : books.m_halves) {
    const double dTurns = std::max(sums.nTurns, 1);
    std::printf(
        "%d-%d: a turn %.1f raids of %d aircraft, %.1f ships sunk in port; at sea %.1f strikes, %.1f ships; industry "
        "%d "
        "raids, %d points\n",
        nHalf / 10, nHalf % 10, sums.nRaids / dTurns, sums.nAircraft / std::max(sums.nRaids, 1),
        sums.nSunkInPort / dTurns, sums.nStrikesAtSea / dTurns, sums.nSunkAtSea / dTurns, sums.nIndustryRaids,
        sums.nIndustry);
  }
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
      "interceptors %.0f, strikes "
      "%.0f, task forces %.0f, submarines %.0f ms\n",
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

}  // namespace

int main(int argc, char** argv) {
  const auto argument = [&](int i, int nUsual) { return argc > i ? std::atoi(argv[i]) : nUsual; };
  KeepsBooks = false;
  const int nTurns = argument(3, 100);
  const std::unique_ptr<const CConquests> pConquests(std::getenv("CONQUESTS") ? new CConquests : nullptr);
  CWar war(argument(1, 4), argument(2, 1), argument(4, 0));
  std::map<const CBase*, int> sides;
  for (const CBase* p : war.m_doc.GetBaseArray()) sides[p] = p->m_nSide;
  std::map<std::string, int> acts;
  std::map<int, int> news;  // by year
  CNewspaper<CMachineStage> newspaper;
  war.m_runner.m_pStage = &newspaper;
  CStandstill standstill;
  COffensive offensive;
  offensive.Look(war.m_doc, war.m_aActs);  // of the first turn
  if (std::getenv("LOG"))
    for (const std::vector<std::string>* pActs : {&war.m_aActs, &CommandsGiven})
      for (const std::string& strAct : *pActs) std::puts(strAct.c_str());
  CAirBooks books(war);
  double dSum = 0, dMost = 0;
  int nPlayed = 0;
  for (bool bOn = true; bOn && nPlayed < nTurns; ++nPlayed) {
    const std::string strDate = CDays(war.m_doc.GetSinarioHeader().m_nDate).FormatShort();
    const auto start = std::chrono::steady_clock::now();
    ++books.Now().nTurns;
    if (pConquests) pConquests->TakePlace(war.m_doc);
    bOn = war.PlayTurn();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
    dSum += time.count();
    dMost = std::max(dMost, time.count());
    for (const std::string& strAct : war.m_aActs) {
      ++acts[strAct.substr(strAct.find(' ') + 1, strAct.find(' ', strAct.find(' ') + 1) - strAct.find(' ') - 1)];
      if (std::getenv("LOG")) std::puts(strAct.c_str());
    }
    if (std::getenv("LOG"))
      for (const std::string& strCommand : CommandsGiven)
        std::printf("%s 日本 %s\n", strDate.c_str(), strCommand.c_str());
    for (const std::string& strNews : newspaper.Take()) {
      ++news[CDays(war.m_doc.GetSinarioHeader().m_nDate).m_nYear];
      if (std::getenv("LOG")) std::printf("%s 報 %s\n", strDate.c_str(), strNews.c_str());
    }
    offensive.Look(war.m_doc, war.m_aActs);
    for (const std::string& strWho : standstill.Look(war.m_doc))
      std::printf("%s 停止 %s\n", strDate.c_str(), strWho.c_str());
    for (auto& [pBase, nSide] : sides) {
      if (pBase->m_nSide == nSide) continue;
      nSide = pBase->m_nSide;
      std::printf("%s %s %s\n", strDate.c_str(), pBase->m_strName.c_str(), pBase->IsJapanese() ? "日本" : "連合");
    }
  }
  TellEnd(war.m_doc);
  for (const auto& [strStep, n] : acts) std::printf("%s %d, ", strStep.c_str(), n);
  std::printf("\nJapan: %s", war.GetJapaneseOrders().c_str());
  std::printf("\n%d turns: %.1f ms each, the longest %.0f ms\n", nPlayed, dSum / nPlayed, dMost);
  for (const auto& [nYear, n] : news) std::printf("%d: %d notices and questions, ", nYear, n);
  std::printf("\n");
  TellArmies(war.m_doc);
  const COffensive::CGarrisons garrisons = COffensive::CountGarrisons(war.m_doc);
  std::printf(
      "landings %d sent, %d made, %d won, %d lost again; fuel at the centre in %d of %d turns; %d ships ran dry\n",
      offensive.m_nSent, offensive.m_nLandings, offensive.m_nWon, offensive.CountLostAgain(war.m_doc),
      offensive.m_nTurnsWithFuel, offensive.m_nTurnsForward, static_cast<int>(war.m_aDry.size()));
  for (const std::string& strShip : war.m_aDry) std::puts(strShip.c_str());
  std::printf("%d of %d garrisons above half%s\n", garrisons.nHeld, garrisons.nAll, garrisons.strWeak.c_str());
  TellRaids(books);
  TellBombers(war.m_doc);
  if (std::getenv("LOG")) TellFleets(war.m_doc);
  MeasureCommands(war.m_doc);
}
