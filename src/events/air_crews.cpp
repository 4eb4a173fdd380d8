// Aircrews are trained twice a month, Japan's for light oil.
#include <algorithm>
#include <utility>

#include "data/forces/air.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// Pairs each nation with the index of its arm in m_nCrewSkill.
constexpr std::pair<ENation, int> kAlliedArms[] = {{kNationUsa, CAir::kUsa},
                                                   {kNationBritain, CAir::kBritain},
                                                   {kNationSovietUnion, CAir::kSovietUnion},
                                                   {kNationDutchIndies, CAir::kNetherlands},
                                                   {kNationChina, CAir::kChina},
                                                   {kNationThailand, CAir::kThailand},
                                                   {kNationAustralia, CAir::kAustralia},
                                                   {kNationIndochina, CAir::kFrance}};

constexpr int kHighest = 100;

// Adds 2 but stops at the maximum, so 99 becomes 100.
void Train(CSinarioHeader& header, int nArm) {
  int& nSkill = header.m_nCrewSkill[nArm];
  nSkill = std::min(nSkill + 2, kHighest);
}

void TrainJapanese(CSinarioHeader& header) {
  constexpr int kCost = 1000;
  const int nSkill = header.m_nCrewSkill[CAir::kJapaneseNavy];
  const int nOil = header.m_Stockpile.GetLightOilAmount();
  // The division drops the remainder, so 2,999 t count like 2,000 t. Below 2,000 t the threshold
  // is 0 or less and there is no training.
  if (Random(100) >= (nOil / kCost - 1) * 25) return;  // 2,000 t: one time in four; 5,000 t: always
  // Comes after the draw, so this message appears no more often than the question would, and
  // before the question, so no oil is spent for nothing.
  if (nSkill >= kHighest) return Tell("現在搭乗員練度最高、搭乗員訓練は必要なし");
  // Answer 1 is the first button; with another answer neither skill nor oil changes.
  if (Ask({.strText = Format("搭乗員訓練\n\n現在搭乗員練度:%d\n軽油国家備蓄:%d 消費量:%d", nSkill, nOil, kCost),
           .strFirst = "実行",
           .strSecond = "中止"}) != 1)
    return;
  Train(header, CAir::kJapaneseNavy);
  header.m_Stockpile.TakeLightOil(kCost);
}

}  // namespace

// Runs on turns 2 and 7 of a month and does nothing on others. Allied crews improve without a
// draw, a question or any cost.
void TrainAircrews(CKavrelDoc& doc, CStage&) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  const int nTurn = CDays(header.m_nDate).m_nTurn;
  if (nTurn != 2 && nTurn != 7) return;
  // A nation that is absent, or not an Allied power at the moment, is passed over.
  for (const auto& [nation, nArm] : kAlliedArms)
    if (const CNational* const p = doc.GetNational(nation); p && p->IsAlliedPower()) Train(header, nArm);
  TrainJapanese(header);
}
