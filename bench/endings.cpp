// How wars end: a line for each seed, with what a short scenario asks for. None is continued as a campaign.
//   bench_endings [SCENARIO [SEEDS [ORDERS [FIRST SEED]]]]
// Without orders Japan does nothing. CONQUER=2 gives it two enemy bases a turn, the nearest first: only who has the
// Pacific can make peace. PEACE=8 holds out for the eighth demand; the highest need a west coast in ruins, for which
// BOMBERS=60 keeps so many in Hawaii. SURRENDER=680 gives up after so many turns. LOG=1 tells what the machine player
// did, and who holds the places that the scenario names.
#include <cstdio>
#include <cstdlib>

#include "ai/conquests.h"
#include "ai/war.h"
#include "combat/land/land_operation.h"
#include "data/forces/land.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "events/ending.h"
#include "events/turn_end.h"
#include "machine/books.h"
#include "machine/machine_knowledge.h"

namespace {

CBase* FindNearestEnemy(CKavrelDoc& doc) {
  const CBase& tokyo = *doc.GetBaseArray().FindByName("東京");
  CBase* pNearest = nullptr;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && (!pNearest || GetPointDistance(*p, tokyo) < GetPointDistance(*pNearest, tokyo))) pNearest = p;
  return pNearest;
}

void Conquer(CKavrelDoc& doc, int nBases) {
  constexpr int kGarrison = 1500;
  CWalkover walkover;
  walkover.m_units.Of(doc.GetLandArray().FindPlainTroopsType()).m_nUsed = kGarrison;
  for (CBase* p = nullptr; nBases > 0 && (p = FindNearestEnemy(doc)); --nBases) {
    AttackAlliedBase(doc, {.source = *doc.GetBaseArray().FindByName("東京"), .target = *p, .force = walkover.m_units},
                     walkover);
    p->m_StockMoved.AddAmount(kAmmunition, kGarrison);
  }
}

// Flying boats that reach America, with all they need.
void BringBombers(CKavrelDoc& doc, int nBombers) {
  constexpr int kSupplies = 10000;
  CBase& hawaii = *doc.GetBaseArray().FindByName("ﾊﾜｲ");
  CAirArray& types = doc.GetAirArray();
  const auto it = std::ranges::find(types, "2式飛行艇", &CAir::m_strName);
  if (nBombers == 0 || !hawaii.IsJapanese() || it == types.end()) return;
  hawaii.m_AirList.Of(*it).m_nReady = nBombers;
  for (const EMaterial m : {kLightOil, kAmmunition}) hawaii.m_StockNotMoved.AddAmount(m, kSupplies);
}

void TellTurn(CWar& war) {
  const std::string strDate = CDays(war.m_doc.GetSinarioHeader().m_nDate - 1).FormatShort();
  for (const std::string& strCommand : CommandsGiven) std::printf("%s %s\n", strDate.c_str(), strCommand.c_str());
  std::printf("%s", strDate.c_str());
  for (const std::string& strName : GetMainGoals(war.m_doc))
    if (const CBase* const p = war.m_doc.GetBaseArray().FindByName(strName))
      std::printf(
          " %s%s %d", p->IsJapanese() ? "○" : "×", strName.c_str(),
          p->IsJapanese() ? p->m_LandList.GetTotalExceptRear() : war.m_doc.GetArmyArray().GetTotalExceptRearAt(p));
  std::puts("");
}

void Play(int nScenario, int nSeed, int nOrders) {
  CWar war(nScenario, nSeed, nOrders);
  CAnswerer usual = SetAnswerer({});
  SetAnswerer([&](const CQuestion& question) { return question.strTitle == "継続" ? 2 : usual(question); });
  const int nLast = war.m_doc.GetSinarioHeader().m_nDate + ReadNumber("SURRENDER", 10000);
  do {
    if (war.m_doc.GetSinarioHeader().m_nDate == nLast) EndGame(war.m_doc, kGameSurrender);
    Conquer(war.m_doc, ReadNumber("CONQUER", 0));
    BringBombers(war.m_doc, ReadNumber("BOMBERS", 0));
    if (std::getenv("LOG")) TellTurn(war);
  } while (war.PlayTurn());
  CSinarioHeader& header = war.m_doc.GetSinarioHeader();
  const CEnding* const pEnding = FindEnding(war.m_doc);
  std::printf("%d seed %d: %s state %d, ending %d; USA %d", nScenario, nSeed,
              CDays(header.m_nDate).FormatShort().c_str(), static_cast<int>(header.GetGameEndState()),
              pEnding ? pEnding->nText : 0, war.m_doc.GetNational(kNationUsa)->m_nWarMorale);
  for (const CGoal& goal : ReviewGoals(war.m_doc))
    std::printf("; %s %s", goal.bReached ? "○" : "×", goal.strText.c_str());
  std::puts("");
  std::fflush(stdout);
}

}  // namespace

int main(int argc, char** argv) {
  const auto argument = [&](int i, int nUsual) { return argc > i ? std::atoi(argv[i]) : nUsual; };
  KeepsBooks = false;
  const int nFirst = argument(4, 1);
  for (int nSeed = nFirst; nSeed < nFirst + argument(2, 1); ++nSeed) Play(argument(1, 4), nSeed, argument(3, 0));
}
