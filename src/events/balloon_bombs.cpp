// Balloons carry bombs to America (風船爆弾).
#include <algorithm>

#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// Asks for approval on the first turn of October if there is enough iron and the Allies hold at
// least one of the named bases. A refusal leaves the level as it is, so the question can return
// the next October.
void ProposeBalloons(CKavrelDoc& doc) {
  constexpr const char* kBulwarks[] = {"ｳﾙｯﾌﾟ", "ﾃﾆｱﾝ", "ｻｲﾊﾟﾝ", "硫黄島", "沖縄", "ﾏｰｶｽ"};
  constexpr int kIronForBalloons = 20000;
  CSinarioHeader& header = doc.GetSinarioHeader();
  const CDays today(header.m_nDate);
  if (today.m_nMonth != 10 || today.m_nTurn != 1 || header.m_Stockpile.GetIronAmount() < kIronForBalloons) return;
  // A name that isn't found counts as not Allied.
  if (std::ranges::none_of(kBulwarks, [&](const char* psz) {
        const CBase* const p = doc.GetBaseArray().FindByName(psz);
        return p && p->IsAllied();
      }))
    return;
  if (AskYesNo("風船爆弾による米本土攻撃作戦を承認（鉄２００００ｔ必要）しますか？") != 1) return;
  header.m_Stockpile.SubtractAmount(kIron, kIronForBalloons);
  header.m_nBalloonLevel = kBalloonsApproved;
  // SendBalloons takes the year of the winter from this turn.
  header.m_nBalloonStartTurn = header.m_nDate;
}

// They need the winter's wind.
void SendBalloons(CKavrelDoc& doc, CStage& stage) {
  constexpr int kAmmunitionForLaunch = 500, kEvery = 3;
  CSinarioHeader& header = doc.GetSinarioHeader();
  CNational* const pUsa = doc.GetNational(kNationUsa);
  const int nYear = CDays(header.m_nBalloonStartTurn).m_nYear;
  // Launches are possible from December to the end of February, on turns 0, 3, 6 and so on after
  // the first turn of December. With approval in October 1944 they begin in December 1944, and the
  // operation ends with the first call in March 1945 or later.
  const int nSinceBegin = header.m_nDate - TurnOf(nYear, 12, 1);
  if (header.m_nDate >= TurnOf(nYear + 1, 3, 1)) header.m_nBalloonLevel = kBalloonsEnded;
  if (header.m_nBalloonLevel == kBalloonsEnded || nSinceBegin < 0 || nSinceBegin % kEvery != 0) return;
  if (header.m_Stockpile.GetAmmunitionAmount() < kAmmunitionForLaunch || !pUsa) return;
  // With both levels at 0 there is nothing left to lower, so no ammunition is asked for.
  if (pUsa->m_nCivilLevel == 0 && pUsa->m_nWarMorale == 0) return;
  const int nWeather = GetWeatherInTokyo(doc);
  // Bad weather or a refusal drops this launch; the next chance comes three turns later.
  if (nWeather == kStrongWind || nWeather == kHeavyRain || nWeather == kBlizzard || nWeather == kTyphoon) return;
  if (AskYesNo("風船爆弾による米本土攻撃作戦を実施（弾薬５００ｔ消費、\n全根拠地の民度１低下）しますか？") != 1) return;

  header.m_Stockpile.ConsumeAmmunition(kAmmunitionForLaunch);
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nRegion == kRegionJapan) p->DecrementCivilLevel();
  // Picks the civil level or the war morale with even odds while both are above 0. If one is 0 the
  // other is taken, and the test above has made sure that they aren't both 0.
  const bool bPeople = pUsa->m_nCivilLevel > 0 && (pUsa->m_nWarMorale == 0 || Random(100) >= 50);
  bPeople ? pUsa->DecrementCivilLevel() : pUsa->DecrementWarMorale();
  stage.Show(
      {.strText = Format("風船爆弾多数が米本土に到達、米国の%sが１低下しました。", bPeople ? "民力" : "国民戦意"),
       .strPicture = "eventdsp3.bmp"});
}

}  // namespace

// Before approval it proposes, afterwards it launches; once the operation has ended, neither case
// applies and nothing happens.
void LaunchBalloons(CKavrelDoc& doc, CStage& stage) {
  switch (doc.GetSinarioHeader().m_nBalloonLevel) {
    case kNoBalloons:
      return ProposeBalloons(doc);
    case kBalloonsApproved:
      return SendBalloons(doc, stage);
  }
}
