/*
 * Carries the one typhoon through its life and damages the bases beneath it. Its whole state lies
 * in CWeather: the area it covers, or -1 for none, and its number. MoveTyphoon takes one step a
 * call, either forming it, moving it or ending it, and keeps the weather of the areas in accord.
 * The event it returns goes to GetTyphoonHeadline, which reads the same state and so belongs
 * before the next move. StrikeTyphoonBases hits the area where the typhoon stands when it is
 * called.
 */
#include "events/typhoon.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// ---- its way

ETyphoonEvent End(CWeather& weather) {
  // The old area is needed for the rain, so it is overwritten only afterwards. The number stays,
  // and the headline of the end can still name it.
  weather.m_aStates[weather.m_nTyphoonArea] = kRain;
  weather.m_nTyphoonArea = -1;
  return ETyphoonEvent::kEnded;
}

ETyphoonEvent MoveTo(CWeather& weather, int nRow, int nColumn, ETyphoonEvent event) {
  // Row and column are packed into one number, so the column must be checked by itself: row 3,
  // column 10 would pass for area 40.
  const int nArea = nRow * 10 + nColumn;
  const bool bOnMap = nRow >= 0 && nColumn >= 0 && nColumn < 10 && CWeather::GetZoneOfArea(nArea) >= 0;
  if (!bOnMap) return End(weather);
  // Clearing the old area first matters when the typhoon stays: both are then the same area, which
  // must end as kTyphoon.
  weather.m_aStates[weather.m_nTyphoonArea] = kFine;
  weather.m_aStates[nArea] = kTyphoon;
  weather.m_nTyphoonArea = nArea;
  return event;
}

// ---- damage

int DrawStrength() { return Random(30) / 10 + 1; }

// Up to three percent.
bool Damage(int& nOutput) {
  if (nOutput <= 0) return false;
  // Rounded up, so even the smallest output loses something: at two percent 1000 loses 20 and 10
  // loses 1. An output of 1 falls to 0 and no further.
  nOutput -= (nOutput * DrawStrength() + 99) / 100;
  return true;
}

// A base suffers one kind of damage at most. A mine or factory with no output left passes the blow
// on to the next branch, and a loss of civil level adds no line to the text.
void Strike(CBase& base, std::string& strDamage) {
  if (base.m_nResourceKind != kNoResource && Damage(base.m_nMiningAmount))
    strDamage += "\n " + FullWidth(base.GetName()) + "の" + MaterialNames[base.m_nResourceKind] + "採掘に被害発生";
  else if (base.m_nFactoryKind != kNoFactory && base.m_nFactoryKind != kShipyard && Damage(base.m_nProductionPower))
    strDamage += "\n " + FullWidth(base.GetName()) + "の" + FactoryNames[base.m_nFactoryKind] + "に被害発生";
  else if (base.m_nCivilLevel > 0)
    base.m_nCivilLevel = std::max(base.m_nCivilLevel - DrawStrength(), 0);
}

}  // namespace

ETyphoonEvent MoveTyphoon(CWeather& weather, const CDays& date) {
  static constexpr int kFormationChances[] = {3, 4, 5, 6, 8, 11, 15, 20, 26, 20, 14, 9};
  static constexpr int kFormationAreas[] = {44, 45, 54};
  static constexpr int kEndAreas[] = {13, 14, 15, 16, 17, 18, 23, 32, 42, 51, 62, 72};
  static constexpr int kWeakeningAreas[] = {24, 25, 26, 27, 28, 29, 33, 43, 52, 63, 73};

  // Only the count starts anew; a typhoon that lives over the New Year keeps its own number.
  if (date.m_nMonth == 1 && date.m_nTurn == 1) weather.m_nTyphoonsThisYear = 0;
  if (weather.m_nTyphoonArea < 0) {
    // The table holds percentages by month, highest in September with 26.
    if (Random(100) >= kFormationChances[date.m_nMonth - 1]) return ETyphoonEvent::kNone;
    weather.m_nTyphoonNumber = ++weather.m_nTyphoonsThisYear;
    weather.m_nTyphoonArea = kFormationAreas[Random(30) / 10];
    weather.m_aStates[weather.m_nTyphoonArea] = kTyphoon;
    return ETyphoonEvent::kFormed;
  }
  if (std::ranges::count(kEndAreas, weather.m_nTyphoonArea) ||
      (std::ranges::count(kWeakeningAreas, weather.m_nTyphoonArea) && Random(100) < 50))
    return End(weather);

  const int nRow = weather.m_nTyphoonArea / 10;
  const int nColumn = weather.m_nTyphoonArea % 10;
  // Rows are staggered, odd ones half an area to the right. From 45 the ways up lead to 35 and 34,
  // from 54 to 45 and 44.
  const int nOdd = nRow % 2;
  const int nRoll = Random(100);
  if (nRoll < 30) return MoveTo(weather, nRow - 1, nColumn + nOdd, ETyphoonEvent::kMovedUpRight);
  if (nRoll < 60) return MoveTo(weather, nRow - 1, nColumn - 1 + nOdd, ETyphoonEvent::kMovedUpLeft);
  if (nRoll < 90) return MoveTo(weather, nRow, nColumn - 1, ETyphoonEvent::kMovedLeft);
  return MoveTo(weather, nRow, nColumn, ETyphoonEvent::kStayed);
}

std::string GetTyphoonHeadline(const CWeather& weather, ETyphoonEvent event) {
  const int n = weather.m_nTyphoonNumber;
  switch (event) {
    case ETyphoonEvent::kFormed: {
      constexpr int kYapArea = 44, kSaipanArea = 45;
      const char* const pszWhere = weather.m_nTyphoonArea == kYapArea      ? "ヤップ"
                                   : weather.m_nTyphoonArea == kSaipanArea ? "サイパン"
                                                                           : "メレヨン";
      return Format(" %s沖に台風%d号発生", pszWhere, n);
    }
    case ETyphoonEvent::kMovedUpLeft:
      return Format(" 台風%d号は北西へ移動", n);
    case ETyphoonEvent::kMovedLeft:
      return Format(" 台風%d号は西へ移動", n);
    case ETyphoonEvent::kMovedUpRight:
      return Format(" 台風%d号は北東へ移動", n);
    case ETyphoonEvent::kStayed:
      return Format(" 台風%d号は停滞中", n);
    default:
      return Format(" 台風%d号は熱帯性低気圧へと変化、消滅", n);
  }
}

std::string StrikeTyphoonBases(CKavrelDoc& doc) {
  constexpr int kChance = 25;
  const CWeather& weather = doc.GetWeather();
  std::string strDamage;
  if (weather.m_nTyphoonArea < 0) return strDamage;
  for (CBase* p : doc.GetBaseArray())
    if (weather.GetAreaAt(p->m_ptPos) == weather.m_nTyphoonArea && Random(100) < kChance && !p->IsAllied() &&
        p->m_nSide != kSideNeutral)
      Strike(*p, strDamage);
  return strDamage;
}
