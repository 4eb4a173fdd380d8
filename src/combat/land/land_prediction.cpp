/*
 * Weighs two land forces against each other and grades the outcome in five steps from the Allied
 * side. Each side is measured into a CStrength, then its fire is split over the enemy's kinds,
 * then losses are taken from the other side's split fire; the order matters, since each step reads
 * what the one before has written. The strengths are judged by overwhelming fire, then by fire
 * ratio, then by losses, and at the end short ammunition may change the grade. The Tell calls only
 * report the steps.
 */
#include "combat/land/land_prediction.h"

#include <algorithm>
#include <array>
#include <cstdint>

#include "combat/land/land_fire.h"
#include "combat/land/land_losses.h"
#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/terrain.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kLanding = 6;  // in the place of the class of the road
// A smaller remainder counts as none: 1000 units less 920 lost leave 80, so GetLeft gives 0.
constexpr int kNothingLeft = 100;

// What one side can do to the other. "Foot" are personnel and guns.
struct CStrength {
  int64_t nArmourFire = 0;
  int64_t nFootFire = 0;
  int64_t nRifles = 0;
  int nArmour = 0;
  int nFoot = 0;
  int nArmourDefence = 1;
  int nFootDefence = 1;
  // Taken from the whole force, while nArmour and nFoot hold only its front. SplitFire goes by
  // these.
  CTargetCounts counts;
  int nRoundOfFire = 0;  // ammunition
  int nAmmunition = 0;   // that there is
  int nArmourLost = 0;
  int nFootLost = 0;

  int GetLost() const { return nArmourLost + nFootLost; }
  int GetUnits() const { return nArmour + nFoot; }
  int GetLeft() const { return GetUnits() - GetLost() < kNothingLeft ? 0 : GetUnits() - GetLost(); }
  double GetLossRate() const { return GetUnits() ? 100.0 * GetLost() / GetUnits() : 0; }
  // Which of the enemy's kinds makes up three quarters of him. He may have hardly anything: then it is both.
  int GetMost() const { return GetUnits() * 3 / 4; }
  // Whole-number division can make both of these true: 1 foot and 1 armour give a GetMost of 1,
  // and an empty front gives 0. Whichever is asked first then decides.
  bool IsMostlyFoot() const { return nFoot >= GetMost(); }
  bool IsMostlyArmour() const { return nArmour >= GetMost(); }
};

bool IsFoot(const CLand& land) { return land.IsTroops() || land.IsGun(); }

// Units that fight at the front; those who support them from behind aren't reached.
CTargetCounts CountFront(const CLandList& list) {
  return {list.SumIf(kReady, [](const CLand& land) { return land.m_nGunRange == 1 && IsFoot(land); }),
          list.SumIf(kReady, [](const CLand& land) { return land.m_nGunRange == 1 && land.IsVehicle(); })};
}

// The bonus goes on top of the durability of matching front weapons, so a force without that kind
// gains nothing from it.
int GetFrontDurability(const CLandList& list, bool bVehicles, int nBonus) {
  const int nSum = list.SumValues(kReady, [=](const CLand& land) {
    return land.m_nGunRange == 1 && (bVehicles ? land.IsVehicle() : IsFoot(land)) ? nBonus + land.m_nDurability : 0;
  });
  // An empty front gives 1, because GetFireRatio divides by this.
  return nSum == 0 ? 1 : nSum;
}

// 1 when the first is so much the larger, -1 the second, 0 neither.
int Compare(double fFirst, double fSecond, double fFactor) {
  if (fFirst == 0 && fSecond == 0) return 0;
  if (fFirst >= fFactor * fSecond) return 1;
  return fSecond >= fFactor * fFirst ? -1 : 0;
}
// Like Compare, but the threshold is cut to a whole number: with factor 1.5, 4 against 3 gives 1
// because 4.5 becomes 4, where Compare would give 0.
int CompareLosses(double fFirst, double fSecond, double fFactor) {
  if (fFirst == 0 && fSecond == 0) return 0;
  if (fFirst >= static_cast<int>(fFactor * fSecond)) return 1;
  return fSecond >= static_cast<int>(fFactor * fFirst) ? -1 : 0;
}

// Holds references only, so the odds and what they refer to must live until Predict has returned.
class CForecast {
 public:
  CForecast(CKavrelDoc& doc, const CLandOdds& odds) : m_doc(doc), m_odds(odds) {}

  ELandPrediction Predict() const {
    // The attacker's fire is multiplied by one rate from each table. Terrain levels count from 1
    // to 7, and a landing takes the last road entry: at level 3 it keeps 0.9 * 0.6 = 0.54 of its
    // fire. Road class 5 leaves the attacker none.
    constexpr double kByTerrain[] = {1.0, 0.8, 0.6, 0.5, 0.4, 0.3, 0.2};
    constexpr double kByRoad[] = {1.0, 0.9, 0.8, 0.7, 0.5, 0.0, 0.9};
    Tell<kPrediction>(m_odds.attacker, m_odds.base);
    // Lorries alone take nothing, not even from those who have no ammunition left.
    if (m_odds.attack.GetTotalExceptRear() == 0) {
      Tell<kPredictionNobody>();
      return kPredictRout;
    }

    const bool bLanding = !m_odds.attacker.IsBase();
    // AsBase is dereferenced here, so the landing must be sorted out first.
    const int nRoad = bLanding ? kLanding : m_odds.base.GetRoadClassTo(*m_odds.attacker.AsBase());
    const int nTerrain = GetTerrainLevel(m_doc, m_odds.base, m_odds.bFineWeather);
    const double fRate = kByRoad[nRoad] * kByTerrain[nTerrain - 1];
    const int nTrenches = m_odds.base.GetEntrenchmentRateWithRear(m_odds.defence.SumNonVehicleUnits());
    const int nBonus =
        GetTerrainDefenceBonus(m_doc, m_odds.base, m_odds.bFineWeather) + GetLandBattleFortificationBonus(nTrenches);

    // Whoever has attacked or marched this turn defends his base all the same.
    CLandList defence;
    // Measure counts the front and its fire by kReady alone; without this copy, units already used
    // would neither shoot nor be hit.
    defence.AddTotalsAsReady(m_odds.defence);

    constexpr const char* kSides[] = {"攻撃側", "防御側"};
    Tell<kPredictionRates>(bLanding, nTerrain, bLanding ? "海岸" : RoadClassNames[nRoad], fRate, nTrenches, nBonus);
    // Index 0 attacks and 1 defends. Only the attacker's fire is cut by fRate, and only the
    // defender's foot gets nBonus.
    std::array<CStrength, 2> sides{Measure(kSides[0], m_odds.attack, m_odds.nAttackAmmunition, 0, fRate),
                                   Measure(kSides[1], defence, m_odds.nDefenceAmmunition, nBonus, 1)};
    for (int i = 0; i < 2; ++i) SplitFire(sides[i], sides[1 - i].counts);
    for (int i = 0; i < 2; ++i) {
      const CStrength& enemy = sides[1 - i];
      // Armour suffers from anti-armour fire alone, foot from anti-unit fire with the rifles
      // already added. Both sides must have been split by now.
      sides[i].nArmourLost = CountLosses(enemy.nArmourFire, sides[i].nArmourDefence, sides[i].nArmour);
      sides[i].nFootLost = CountLosses(enemy.nFootFire, sides[i].nFootDefence, sides[i].nFoot);
      Tell<kPredictionLosses>(kSides[i], sides[i].nArmourLost, sides[i].nFootLost, sides[i].GetLossRate());
    }
    // From here on the sides go by nation and no longer by role: if the Japanese attack they are
    // sides[0], else sides[1].
    const int nJapan = m_odds.attacker.IsJapanese() ? 0 : 1;
    const CStrength& allies = sides[1 - nJapan];
    const CStrength& japan = sides[nJapan];
    const int nByStrength = JudgeStrength(allies, japan, bLanding);

    Tell<kPredictionByStrength>(PredictionNames[nByStrength], allies.nAmmunition, allies.nRoundOfFire,
                                japan.nAmmunition, japan.nRoundOfFire);
    const int nTurn = CDays(m_doc.GetSinarioHeader().m_nDate).m_nTurn, nBase = m_doc.GetBaseIndex(&m_odds.base);
    Tell<kPredictionKnown>(nTurn, nBase);
    // Compares last digits, so the Japanese shortage at base 13 is known only on turns whose
    // number ends in 3.
    const int nGrade = AllowForAmmunition(nByStrength, allies, japan, nTurn % 10 == nBase % 10);
    if (nGrade != nByStrength)
      Tell<kPredictionCorrected>(nGrade > nByStrength ? "敵" : "",
                                 nGrade == kPredictTriumph ? "大勝利" : PredictionNames[nGrade]);
    Tell<kPredictionEnds>(PredictionNames[nGrade]);
    return static_cast<ELandPrediction>(nGrade);
  }

 private:
  template <const CTraceLine& line>
  void Tell(const auto&... values) const {
    TraceFor<line>(m_odds.topic, values...);
  }

  CStrength Measure(const char* pszSide, const CLandList& force, int nAmmunition, int nDefenceBonus,
                    double fRate) const {
    Tell<kPredictionForce>(pszSide, nAmmunition, force);
    CStrength s{.nAmmunition = nAmmunition};
    const CTargetCounts front = CountFront(force);
    s.nArmour = front.m_nVehicles;
    s.nFoot = front.m_nTroops;
    s.nArmourDefence = GetFrontDurability(force, true, 0);
    s.nFootDefence = GetFrontDurability(force, false, nDefenceBonus);
    const auto nArmourFire = GetAntiArmourFire(force, kReady), nFootFire = GetAntiUnitFire(force, kReady);
    Tell<kPredictionFire>(nArmourFire, nFootFire);
    s.nArmourFire = static_cast<int64_t>(nArmourFire * fRate);
    s.nFootFire = static_cast<int64_t>(nFootFire * fRate);
    // Cut to a whole number twice: 101 * 1.3 gives 131, and 131 * 0.8 gives 104.
    s.nRifles = static_cast<int64_t>(static_cast<int64_t>(GetStrafingFire(force, kReady) * 1.3) * fRate);
    s.counts = CountTroopsAndVehicles(force, kBoth);
    s.nRoundOfFire = GetBasicAmmoConsumption(force, s.counts.m_nTroops, s.counts.m_nVehicles);
    Tell<kPredictionSide>(pszSide, s.nArmour, s.nFoot, s.nArmourDefence, s.nFootDefence, s.nArmourFire, s.nFootFire,
                          s.nRifles, s.counts.m_nTroops, s.counts.m_nVehicles, s.nAmmunition, s.nRoundOfFire);
    return s;
  }

  // Shares the fire out by the make-up of the enemy's whole force. Against 300 troops and 100
  // vehicles an armour fire of 1000 becomes 250 and a foot fire of 800 becomes 600. With no enemy
  // there is nothing to divide by and the fire stays whole.
  void SplitFire(CStrength& s, const CTargetCounts& enemy) const {
    const int nAll = enemy.m_nTroops + enemy.m_nVehicles;
    if (nAll != 0) {
      s.nArmourFire = s.nArmourFire * enemy.m_nVehicles / nAll;
      s.nFootFire = enemy.m_nTroops * s.nFootFire / nAll;
    }
    Tell<kPredictionSplit>(s.nArmourFire, s.nFootFire, s.nFootFire + s.nRifles);
    // Rifles come in after the split and so count in full: 600 and 100 make 700.
    s.nFootFire += s.nRifles;
  }

  // Losses are the fire divided by the average durability, at most all units. A defence of 350 for
  // 100 units averages 3, so a fire of 240 costs 80 units and one of 900 all 100. No units, or an
  // average below 1, give no losses.
  int CountLosses(int64_t nFire, int nDefence, int nUnits) const {
    const int nAverage = nUnits ? nDefence / nUnits : 0;
    Tell<kPredictionAverage>(nAverage);
    return nAverage ? static_cast<int>(std::min<int64_t>(nFire / nAverage, nUnits)) : 0;
  }

  // Asks whether the fire reaches fFactor times the durability of the enemy's front. The lesser
  // kind of a lopsided enemy is ignored: with 90 foot and 10 armour GetMost is 75, so foot fire
  // alone decides. A mixed enemy must be overcome in both kinds.
  bool Overwhelms(const char* pszCondition, const CStrength& s, const CStrength& enemy, double fFactor) const {
    const auto nFootDefence = static_cast<int64_t>(enemy.nFootDefence * fFactor);
    const auto nArmourDefence = static_cast<int64_t>(enemy.nArmourDefence * fFactor);
    Tell<kPredictionCheck>(enemy.nFoot, enemy.nArmour, enemy.GetMost(), s.nFootFire, nFootDefence, s.nArmourFire,
                           nArmourDefence);
    const bool bFoot = s.nFootFire >= nFootDefence, bArmour = s.nArmourFire >= nArmourDefence;
    const bool bOverwhelms = enemy.IsMostlyFoot() ? bFoot : enemy.IsMostlyArmour() ? bArmour : bFoot && bArmour;
    const char* const pszKind = enemy.IsMostlyFoot() ? "装甲無視" : enemy.IsMostlyArmour() ? "歩兵無視" : "通常";
    Tell<kPredictionCondition>(bOverwhelms ? pszKind : "", pszCondition, bOverwhelms ? "OK" : "不成立");
    return bOverwhelms;
  }

  // Here the armour is looked at first.
  double GetFireRatio(const CStrength& s, const CStrength& enemy) const {
    Tell<kPredictionRatio>(s.nArmourFire, s.nFootFire, enemy.nArmourDefence, enemy.nFootDefence);
    // An enemy with no more than one unit at the front gives 0, not a huge ratio.
    if (enemy.GetMost() == 0) return 0;
    if (enemy.IsMostlyArmour()) return static_cast<double>(s.nArmourFire) / enemy.nArmourDefence;
    if (enemy.IsMostlyFoot()) return static_cast<double>(s.nFootFire) / enemy.nFootDefence;
    // Against a mixed enemy strength in one kind makes up for weakness in the other, unlike in
    // Overwhelms.
    return static_cast<double>(s.nFootFire + s.nArmourFire) /
           (static_cast<double>(enemy.nFootDefence) + enemy.nArmourDefence);
  }

  // -1 to 1: the Japanese have the better of it, nobody, or the Allies.
  int Judge(const char* pszBy, int nFor, const char* pszDraw = "引分") const {
    // Hands nFor back unchanged, so a comparison can be told and used in one expression. It must
    // stay within -1 to 1 to index this table.
    const char* const kResults[] = {"敗北", pszDraw, "勝利"};
    Tell<kPredictionBy>(pszBy, kResults[nFor + 1]);
    return nFor;
  }

  int JudgeStrength(const CStrength& allies, const CStrength& japan, bool bLanding) const {
    // In a landing the Allies need 1.5 times the enemy's durability, else only 1.0; the Japanese
    // need 1.5 in both cases.
    const bool bAlliesOverwhelm = Overwhelms("Ａ", allies, japan, bLanding ? 1.5 : 1.0);
    const bool bJapanOverwhelms = Overwhelms("Ｂ", japan, allies, 1.5);
    // Only here do the two extreme grades arise. If both overwhelm or neither does, the finer
    // measures below decide.
    if (bAlliesOverwhelm != bJapanOverwhelms) {
      bAlliesOverwhelm ? Tell<kPredictionAllies>() : Tell<kPredictionJapan>();
      return bAlliesOverwhelm ? kPredictTriumph : kPredictRout;
    }

    const double fAllies = GetFireRatio(allies, japan);
    const double fJapan = GetFireRatio(japan, allies);
    Tell<kPredictionByFire>(fAllies, fJapan);
    const int nByFire = Judge("ＶＬ", Compare(fAllies, fJapan, 2), "引き分け");
    // Twice the other's ratio means a plain victory or defeat. Two zeros end as a stalemate here,
    // without a look at the losses.
    if (nByFire != 0 || (fAllies == 0 && fJapan == 0)) return kPredictStalemate + nByFire;

    // Who loses less, who has more left: where one says nothing the other decides.
    Tell<kPredictionBySum>(allies.GetLost(), japan.GetLost(), allies.GetLeft(), japan.GetLeft());
    // Negated, because losing more is worse. Allied losses of 300 against 100 give -1; with 1000
    // against 400 left the next line gives 1, the sum is 0 and the loss rates decide.
    const int nByLosses = Judge("損害", -CompareLosses(allies.GetLost(), japan.GetLost(), 1.5));
    const int nByRest = Judge("残存", Compare(allies.GetLeft(), japan.GetLeft(), 2));
    if (const int nSum = std::clamp(nByLosses + nByRest, -1, 1)) return kPredictStalemate + nSum;
    return kPredictStalemate + Judge("損害率", -CompareLosses(allies.GetLossRate(), japan.GetLossRate(), 2));
  }

  // The Allies learn of the Japanese ammunition's end only now and then, and it gives them no hope where they would win
  // but for their own.
  static int AllowForAmmunition(int nByStrength, const CStrength& allies, const CStrength& japan, bool bKnown) {
    const auto lastsFor = [](const CStrength& side, int nRounds) {
      return side.nAmmunition >= nRounds * side.nRoundOfFire;
    };
    // The first shortage found ends the matter, the worst being asked first. With 200 a round, 500
    // last for one round but not three, so even a rout becomes a victory.
    if (nByStrength <= kPredictStalemate && bKnown) {
      if (!lastsFor(japan, 1)) return kPredictTriumph;
      if (!lastsFor(japan, 3)) return kPredictVictory;
      if (!lastsFor(japan, 5)) return kPredictStalemate;
    }
    // The Allies' own stock is checked on every turn. With 200 a round, 900 last three rounds but
    // not five, which turns a triumph into a defeat.
    if (nByStrength >= kPredictStalemate) {
      if (!lastsFor(allies, 3)) return kPredictRout;
      if (!lastsFor(allies, 5)) return kPredictDefeat;
    }
    return nByStrength;
  }

  CKavrelDoc& m_doc;
  const CLandOdds& m_odds;
};

}  // namespace

ELandPrediction PredictLandBattle(CKavrelDoc& doc, const CLandOdds& odds) { return CForecast(doc, odds).Predict(); }
