// What happens in Japan itself: oil is found, the earth quakes, balloons rise towards America.
#include <algorithm>

#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "doc/railways.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// With no base of that name the answer is kCloudy, which is not the kFine that FindOil needs and
// not one of the four storms that hold SendBalloons back.
int GetWeatherInTokyo(CKavrelDoc& doc) {
  const CBase* const pTokyo = doc.GetBaseArray().FindByName("東京");
  return pTokyo ? doc.GetWeather().GetWeatherAt(*pTokyo) : kCloudy;
}

// ---- oil

constexpr std::pair<int, const char*> kSearches[] = {
    {TurnOf(1939, 11, 7), "ｵﾊ"},   {TurnOf(1940, 4, 1), "ﾁﾁﾊﾙ"},  {TurnOf(1940, 8, 8), "ﾁﾁﾊﾙ"},
    {TurnOf(1940, 10, 1), "ｵﾊ"},   {TurnOf(1941, 4, 4), "ｵﾊ"},    {TurnOf(1941, 9, 1), "ﾁﾁﾊﾙ"},
    {TurnOf(1942, 6, 10), "ｵﾊ"},   {TurnOf(1942, 10, 1), "ﾁﾁﾊﾙ"}, {TurnOf(1944, 10, 5), "ｵﾊ"},
    {TurnOf(1944, 11, 1), "ﾁﾁﾊﾙ"}, {TurnOf(1946, 3, 3), "ｵﾊ"},    {TurnOf(1946, 5, 1), "ﾁﾁﾊﾙ"}};

// ---- earthquakes

// A factory town that the railway joins to Tokyo.
CBase* DrawShakenBase(CKavrelDoc& doc) {
  // The candidates are gathered first so that one draw gives each the same chance. With none the
  // result is null, Random is not asked, and CheckEarthquake drops the quake.
  std::vector<CBase*> bases;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nProductionPower >= 100 && p->m_nFactoryKind != kShipyard &&
        IsRailLinkedToTokyo(doc, *p))
      bases.push_back(p);
  return bases.empty() ? nullptr : bases[Random(static_cast<int>(bases.size()))];
}

// ---- balloons

void ProposeBalloons(CKavrelDoc& doc) {
  constexpr const char* kBulwarks[] = {"ｳﾙｯﾌﾟ", "ﾃﾆｱﾝ", "ｻｲﾊﾟﾝ", "硫黄島", "沖縄", "ﾏｰｶｽ"};
  constexpr int kIronForBalloons = 20000;
  CSinarioHeader& header = doc.GetSinarioHeader();
  const CDays today(header.m_nDate);
  // A single turn of the year qualifies. A refusal or a lack of iron leaves the level at
  // kNoBalloons, so the question can come back the next October.
  if (today.m_nMonth != 10 || today.m_nTurn != 1 || header.m_Stockpile.GetIronAmount() < kIronForBalloons) return;
  if (std::ranges::none_of(kBulwarks, [&](const char* psz) {
        const CBase* const p = doc.GetBaseArray().FindByName(psz);
        return p && p->IsAllied();
      }))
    return;
  if (AskYesNo("風船爆弾による米本土攻撃作戦を承認（鉄２００００ｔ必要）しますか？") != 1) return;
  header.m_Stockpile.SubtractAmount(kIron, kIronForBalloons);
  header.m_nBalloonLevel = kBalloonsApproved;
  // The year of this turn fixes the season for SendBalloons: approval in October 1943 opens it on
  // 1 December 1943 and closes it on 1 March 1944.
  header.m_nBalloonStartTurn = header.m_nDate;
}

// They need the winter's wind.
void SendBalloons(CKavrelDoc& doc, CStage& stage) {
  constexpr int kAmmunitionForLaunch = 500, kEvery = 3;
  CSinarioHeader& header = doc.GetSinarioHeader();
  CNational* const pUsa = doc.GetNational(kNationUsa);
  const int nYear = CDays(header.m_nBalloonStartTurn).m_nYear;
  const int nSinceBegin = header.m_nDate - TurnOf(nYear, 12, 1);
  // Stands before the checks of ammunition and weather, so the campaign closes even if nothing
  // could be launched. LaunchBalloons has no case for kBalloonsEnded and does nothing from then
  // on.
  if (header.m_nDate >= TurnOf(nYear + 1, 3, 1)) header.m_nBalloonLevel = kBalloonsEnded;
  // Counted from 1 December, chances fall on turns 0, 3, 6 and so on; a negative count is the wait
  // since October. A chance missed is not made up before the next third turn.
  if (header.m_nBalloonLevel == kBalloonsEnded || nSinceBegin < 0 || nSinceBegin % kEvery != 0) return;
  if (header.m_Stockpile.GetAmmunitionAmount() < kAmmunitionForLaunch || !pUsa) return;
  if (pUsa->m_nCivilLevel == 0 && pUsa->m_nWarMorale == 0) return;
  const int nWeather = GetWeatherInTokyo(doc);
  if (nWeather == kStrongWind || nWeather == kHeavyRain || nWeather == kBlizzard || nWeather == kTyphoon) return;
  if (AskYesNo("風船爆弾による米本土攻撃作戦を実施（弾薬５００ｔ消費、\n全根拠地の民度１低下）しますか？") != 1) return;

  header.m_Stockpile.ConsumeAmmunition(kAmmunitionForLaunch);
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nRegion == kRegionJapan) p->DecrementCivilLevel();
  // If one of the two values is at zero the other is lowered, otherwise a draw decides evenly.
  // Both at zero was ruled out above, so there is something left to lose.
  const bool bPeople = pUsa->m_nCivilLevel > 0 && (pUsa->m_nWarMorale == 0 || Random(100) >= 50);
  bPeople ? pUsa->DecrementCivilLevel() : pUsa->DecrementWarMorale();
  stage.Show(
      {.strText = Format("風船爆弾多数が米本土に到達、米国の%sが１低下しました。", bPeople ? "民力" : "国民戦意"),
       .strPicture = "eventdsp3.bmp"});
}

}  // namespace

// Whoever has given no technology the first place has people to spare for the search.
void FindOil(CKavrelDoc& doc, CStage& stage) {
  constexpr int kFirstOutput = 1000;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const auto* const pSearch = std::ranges::find(kSearches, header.m_nDate, &std::pair<int, const char*>::first);
  CBase* const pField = pSearch == std::end(kSearches) ? nullptr : doc.GetBaseArray().FindByName(pSearch->second);
  // The null test must come first, since it covers both a turn without a search and a name that
  // finds no base. A base with a resource is passed over, so a found field isn't found again.
  if (!pField || !pField->IsJapanese() || pField->m_nResourceKind != kNoResource ||
      header.m_nTechnologyPriority != CSinarioHeader::kNoTechnologyPriority || GetWeatherInTokyo(doc) != kFine)
    return;
  pField->m_nResourceKind = kCrudeOil;
  pField->m_nMiningAmount = kFirstOutput;
  pField->m_nMiningRate = 100;
  if (CHistory* const pEntry = GetPhaseNews(doc, kHistoryOilField)) pEntry->GetTechnologyInfo().AddEntry(pField);
  ClosePhaseNews(doc);
  stage.Show({.strText = Format("油田探索責任者：\n「%sで油田発見！」", FullWidth(pField->GetName())),
              .strPicture = "EVENTBG3.bmp"});
}

void CheckEarthquake(CKavrelDoc& doc, CStage& stage) {
  constexpr int kMostLarge = 1, kMostSmall = 5, kPause = 30, kChance = 10, kChanceLarge = 20;
  if (!EarthquakeEvent) return;
  Trace<kEventStep>("CheckEarthQuake");
  CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bLargeDone = header.m_nLargeQuakes >= kMostLarge, bSmallDone = header.m_nSmallQuakes >= kMostSmall;
  if (header.m_nDate < TurnOf(1943, 1, 1) || (bLargeDone && bSmallDone)) return;
  // Zero means no quake so far. After a quake on turn 200 the next is possible from turn 230.
  if (header.m_nLastQuakeTurn != 0 && header.m_nDate < header.m_nLastQuakeTurn + kPause) return;
  if (Random(100) >= kChance) return;
  // Drawn before the counters change, so a turn without a suitable town uses up none of the quakes
  // allowed.
  CBase* const pBase = DrawShakenBase(doc);
  if (!pBase) return;
  // Once the small quakes are spent it must be a large one, and the reverse; with both left, 20 in
  // 100 are large. The return above has excluded that both are spent.
  const bool bLarge = !bLargeDone && (bSmallDone || Random(100) < kChanceLarge);
  ++(bLarge ? header.m_nLargeQuakes : header.m_nSmallQuakes);
  header.m_nLastQuakeTurn = header.m_nDate;
  // From production 400 and civil level 80 a large quake leaves 200 and 20, a small one 350 and
  // 75. Whole division lets a civil level below 16 pass a small quake unharmed.
  pBase->m_nProductionPower -= pBase->m_nProductionPower / (bLarge ? 2 : 8);
  pBase->m_nCivilLevel -= bLarge ? pBase->m_nCivilLevel * 3 / 4 : pBase->m_nCivilLevel / 16;
  stage.Show({.strText = FullWidth(pBase->GetName()) + (bLarge ? "で大規模な地震発生、甚大な被害が生じた模様。"
                                                               : "で地震発生、ただし被害は軽微と見られる。"),
              .at = pBase->m_ptPos});
}

void LaunchBalloons(CKavrelDoc& doc, CStage& stage) {
  switch (doc.GetSinarioHeader().m_nBalloonLevel) {
    case kNoBalloons:
      return ProposeBalloons(doc);
    case kBalloonsApproved:
      return SendBalloons(doc, stage);
  }
}
