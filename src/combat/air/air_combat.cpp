/*
 * Fights out an air combat between a raid and its interceptors and takes the losses off both
 * units. The constructor rates the groups and sorts them into categories; Fight then goes through
 * these from 0 upwards. The fire of a category gathers in a pool, which Apply varies, takes from
 * the units and adds to the tallies in m_aGroups, where the screen and GetLossText read them.
 * Categories are worked out once, so the units must be made up before the object is built.
 */
#include "combat/air/air_combat.h"

#include <algorithm>

#include "combat/air/crew_skill.h"
#include "data/forces/engine.h"
#include "data/world/base_point.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kNameColumns = 14;

struct CKillRate {
  int nFrom;  // the least difference between firepower and defence
  int nShotDown, nDrivenBack;
};
// Percentages of the aircraft that fire. The rows must stay in falling order of nFrom, because
// GetKillRate takes the first one that fits, and the two rates of a row must not add up to more
// than 100.
constexpr CKillRate kKillRates[] = {{28, 100, 0}, {24, 82, 16}, {20, 73, 24},  {17, 65, 30},  {14, 57, 36},
                                    {11, 50, 40}, {8, 43, 44},  {5, 36, 48},   {2, 30, 50},   {-1, 25, 50},
                                    {-4, 20, 50}, {-7, 16, 48}, {-10, 13, 44}, {-13, 10, 40}, {-16, 7, 36},
                                    {-19, 5, 30}, {-23, 3, 24}, {-27, 2, 16}};

// A difference of 15 misses the rows from 17 upwards and gets the one from 14: 57 shot down, 36
// driven back. Below -27 both rates are 0.
CKillRate GetKillRate(int nDifference) {
  for (const CKillRate& rate : kKillRates)
    if (nDifference >= rate.nFrom) return rate;
  return {};
}

// Types not built for high altitude keep only nPercent of their speed, rounded down but never
// below 1.
int GetHighSpeed(const CAir& type, int nPercent) {
  return type.m_bHighAltitude ? type.m_nSpeed : std::max(type.m_nSpeed * nPercent / 100, 1);
}

// Rounds halves up, so small groups feel the steps: of 1 aircraft, 50 percent is 1, but 43 percent
// is 0.
int Percent(int n, int nPercent) { return (n * nPercent + 50) / 100; }

// Jets fly without the fuel that Japan lacks.
int GetOctaneModifier(const CSinarioHeader& header) {
  return header.m_nOctane >= 90 ? 0 : header.m_nOctane >= 80 ? -1 : -2;
}

// The type alone does not tell: Apply still reads m_pType after taking off the losses, so an
// emptied slot can keep it.
bool IsThere(const CAirForceData::CSlot& slot) { return slot.m_pType && slot.m_nCount > 0; }

}  // namespace

// Keeps pointers to both units, which must outlive the combat. The mission of the raid sets the
// altitude for both sides.
CAirCombat::CAirCombat(CKavrelDoc& doc, CAirForce& raid, CAirForce& interceptors)
    : m_doc(doc), m_aUnits{&raid, &interceptors}, m_bHigh(GetAttackAltitude(raid.m_nMission) == kHighAltitude) {
  SetUpCategories();
}

// ---- who fires when

int CAirCombat::GetManoeuvre(int nSide, const CAir& type) const {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  int nSpeed = m_bHigh ? GetHighSpeed(type, header.GetHighAltitudeSpeedRate()) : type.m_nSpeed;
  const bool bJet = type.m_pEngine && type.m_pEngine->IsJet();
  if (m_aUnits[nSide]->m_nSide == kSideJapan && !bJet) nSpeed += GetOctaneModifier(header);
  return nSpeed;
}

void CAirCombat::SetUpCategories() {
  constexpr int kSkillStep = 30, kBestBonus = 3;
  // Both skills must be known before the loop below, as the bonus of a side comes from the
  // difference: 95 against 30 gives 65 / 30 = 2 to the better side and, clamped, 0 to the other.
  for (int nSide = 0; nSide < 2; ++nSide) m_aSkills[nSide] = GetCrewSkill(m_doc, *m_aUnits[nSide]);
  int nHighest = 0;
  for (int nSide = 0; nSide < 2; ++nSide) {
    const int nBonus = std::clamp((m_aSkills[nSide] - m_aSkills[1 - nSide]) / kSkillStep, 0, kBestBonus);
    for (int i = 0; i < kSlots; ++i) {
      const CAirForce::CSlot& slot = m_aUnits[nSide]->m_aSlots[i];
      // Groups left out here keep kNeverFires. They can still be shot at, and their gunners can
      // answer in FireAt.
      if (!IsThere(slot) || !slot.GetEquipment().m_bAirCombat) continue;
      int& nInitiative = m_aGroups[nSide][i].nInitiative;
      nInitiative = GetManoeuvre(nSide, *slot.m_pType) + slot.m_pType->m_nTurning + nBonus;
      nHighest = std::max(nHighest, nInitiative);
    }
  }
  // Needs the highest initiative of both sides, hence a second pass. Two points make one category:
  // with 40 as the highest, 40 and 39 fall into category 0, 38 and 37 into category 1.
  for (auto& groups : m_aGroups)
    for (CGroup& group : groups)
      if (group.nInitiative != kNeverFires) group.nCategory = (nHighest - group.nInitiative) / 2;
  Trace<kDogFightSkills>(m_aSkills[kRaid], m_aSkills[kInterceptors]);
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i)
      if (const CAir* const p = m_aUnits[nSide]->m_aSlots[i].m_pType)
        Trace<kDogFightGroup>(p, m_aGroups[nSide][i].nInitiative, m_aGroups[nSide][i].nCategory);
}

int CAirCombat::GetLastCategory() const {
  // Stays kNeverFires when no group that can fire is left, so that the loop in Fight does not run.
  int nLast = kNeverFires;
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i)
      if (IsThere(m_aUnits[nSide]->m_aSlots[i])) nLast = std::max(nLast, m_aGroups[nSide][i].nCategory);
  return nLast;
}

bool CAirCombat::Fires(int nCategory) const {
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i)
      if (m_aGroups[nSide][i].nCategory == nCategory && IsThere(m_aUnits[nSide]->m_aSlots[i])) return true;
  return false;
}

// ---- the fight

void CAirCombat::Fight(CAirCombatScreen& screen) {
  const bool bEach = screen.ShowsEachCategory();
  // By now Apply has taken off the losses, so the film and the text work from the tallies, not
  // from the counts of the units.
  const auto show = [&] {
    screen.ShowFire(*this);
    screen.Refresh();
    const std::string strLosses = GetLossText();
    strLosses.empty() ? screen.ShowMessage("  \r\n  撃墜・撃退なし  \r\n  ") : screen.ShowAircraftLost(strLosses);
  };
  // The last category is asked for anew each time, since losses can empty the slowest groups and
  // so shorten the fight.
  for (int nCategory = 0; nCategory <= GetLastCategory(); ++nCategory) {
    if (m_aUnits[kRaid]->GetAircraftCount() == 0 || m_aUnits[kInterceptors]->GetAircraftCount() == 0) break;
    // Categories can have gaps: initiatives of 40 and 30 give 0 and 5, and nothing is announced
    // for 1 to 4.
    if (TraceIf<kDogFightNobody>(!Fires(nCategory))) continue;
    Trace<kDogFightCategory>(nCategory);
    if (bEach) {
      // Makes the tallies those of this category alone. Without this call they add up over the
      // whole fight, as the single report at the end needs.
      ClearTallies();
      screen.ShowMessage(Format("  \r\n  カテゴリー%dの射撃  \r\n  ", nCategory + 1));
    }
    FireCategory(nCategory);
    if (bEach) show();
  }
  if (!bEach) {
    screen.ShowMessage("  \r\n  射撃開始  \r\n  ");
    show();
  }
  Trace<kDogFightOver>();
  screen.ShowMessage("  \r\n  空戦終了  \r\n  ");
}

void CAirCombat::ClearTallies() {
  for (auto& groups : m_aGroups)
    for (CGroup& group : groups) group.nEngaged = group.nShotDown = group.nDrivenBack = 0;
}

// All shots of a category fall at once: losses count afterwards.
void CAirCombat::FireCategory(int nCategory) {
  // Indexed by the side and slot that suffer the losses, not by those that fire.
  CPool pool{};
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i)
      if (m_aGroups[nSide][i].nCategory == nCategory) FireGroup(nSide, i, pool);
  Apply(pool);
}

void CAirCombat::FireGroup(int nSide, int nSlot, CPool& pool) {
  const CAirForce::CSlot& own = m_aUnits[nSide]->m_aSlots[nSlot];
  const CAirForce& enemy = *m_aUnits[1 - nSide];
  const int nEnemies = enemy.GetAircraftCount();
  // An earlier category may have emptied this group or the whole enemy; the second test also
  // guards the division by nEnemies.
  if (!IsThere(own) || TraceIf<kDogFightNoEnemy>(nEnemies == 0)) return;
  m_aGroups[nSide][nSlot].nEngaged += own.m_nCount;

  std::array<int, kSlots> aShares{};
  // Attackers are shared out by the size of the enemy groups, and what rounding leaves over goes
  // to the largest, the first one if equal. 10 aircraft against groups of 7 and 4 give 6 and 3,
  // and the one left makes it 7 and 3.
  int nLeft = own.m_nCount, nLargest = 0;
  for (int i = 0; i < kSlots; ++i) {
    aShares[i] = enemy.m_aSlots[i].m_nCount * own.m_nCount / nEnemies;
    nLeft -= aShares[i];
    if (enemy.m_aSlots[i].m_nCount > enemy.m_aSlots[nLargest].m_nCount) nLargest = i;
  }
  aShares[nLargest] += nLeft;

  for (int i = 0; i < kSlots; ++i)
    if (enemy.m_aSlots[i].m_pType) FireAt(nSide, nSlot, i, aShares[i], pool);
}

void CAirCombat::FireAt(int nSide, int nSlot, int nTarget, int nAttackers, CPool& pool) {
  const CAirForce::CSlot& target = m_aUnits[1 - nSide]->m_aSlots[nTarget];
  const CAirEquipment& equipment = target.GetEquipment();
  const CAir &type = *m_aUnits[nSide]->m_aSlots[nSlot].m_pType, &other = *target.m_pType;
  const auto getLosses = [](const CKillRate& rate, int n) {
    return CLosses{Percent(n, rate.nShotDown), Percent(n, rate.nDrivenBack)};
  };
  // The cut for a loaded fighter is rounded up, 31 to 22, and comes before turning is added.
  int nAttack = GetManoeuvre(nSide, type), nDefence = GetManoeuvre(1 - nSide, other);
  // Bombs weigh a fighter down.
  if (other.IsFighter() && equipment.m_nLoadKind != CAirEquipment::kNoLoad)
    nDefence = static_cast<int>(nDefence * 0.7 + 0.99999);
  // Turning counts only against a target equipped for air combat; others are caught or missed by
  // speed alone.
  if (equipment.m_bAirCombat) {
    nAttack += static_cast<int>(type.m_nTurning * 1.5);
    nDefence += static_cast<int>(other.m_nTurning * 1.5);
  }
  // Each point of advantage is worth 5 percent, so 10 points either way settle it. With 4 points
  // more, 70 percent of 12 attackers catch their target: 8.
  const int nCatchRate = std::clamp(50 + 5 * (nAttack - nDefence), 0, 100), nCaught = Percent(nAttackers, nCatchRate);
  // Only those that caught the target hit it. 8 of them with a difference of 6 use the row from 5
  // and shoot down 3 and drive back 4.
  const CKillRate kill = GetKillRate(type.m_nFixedAirFire - other.m_nDefence);
  const CLosses hits = getLosses(kill, nCaught);
  pool[1 - nSide][nTarget] += hits;
  Trace<kDogFight>(type, other, nAttackers, nAttack, nDefence, nCatchRate, nCaught, kill.nShotDown, kill.nDrivenBack,
                   hits.nDead, hits.nBack);

  if (other.m_nTurningAirFire == 0) return;  // no gunner answers
  // No more answer than were caught up with, nor than the target group has; its count is still the
  // one from before this category.
  const int nAnswering = std::min(nCaught, target.m_nCount);
  // The answer is 9 points weaker than fixed guns would be: fire 10 against defence 4 gives -3,
  // hence 20 and 50 percent.
  const CKillRate answer = GetKillRate(other.m_nTurningAirFire - type.m_nDefence - 9);
  const CLosses own = getLosses(answer, nAnswering);
  pool[nSide][nSlot] += own;
  Trace<kDogFightAnswer>(target.m_nCount, nAnswering, answer.nShotDown, answer.nDrivenBack, own.nDead, own.nBack);
}

void CAirCombat::Apply(const CPool& pool) {
  const auto vary = [](int n) { return static_cast<int>((Random(21) + 90) * n * 0.01 + 0.5); };
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  Trace<kDogFightEnd>();
  Trace<kTotalsOfCombat>();
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i) {
      const CLosses& losses = pool[nSide][i];
      // Passing over untouched groups also keeps empty slots away from the type that is read
      // below; the pool holds losses only for slots with a type.
      if (losses.nDead == 0 && losses.nBack == 0) continue;
      CAirForce& unit = *m_aUnits[nSide];
      const bool bJapanese = unit.m_nSide == kSideJapan;
      const int nDead = vary(losses.nDead), nBack = vary(losses.nBack);
      // The shot down come off before the driven back. What the unit returns, not what was drawn,
      // goes into the tallies, and only the shot down into the totals of the header.
      const int nShotDown = unit.ShootDown(i, nDead), nDrivenBack = unit.DriveBack(i, nBack);
      Trace<kDogFightLosses>(unit.m_aSlots[i].m_pType, losses.nDead, nDead, losses.nBack, nBack, nShotDown,
                             nDrivenBack);
      Trace<kTotalAirCombat>(unit.m_aSlots[i].m_pType, bJapanese ? "損害" : "撃破",
                             bJapanese == (nSide == kRaid) ? 1 : 2, nShotDown);
      m_aGroups[nSide][i].nShotDown += nShotDown;
      m_aGroups[nSide][i].nDrivenBack += nDrivenBack;
      (bJapanese ? header.m_airJapaneseLostInCombat : header.m_airAlliedLostInCombat)
          .AddByRole(*unit.m_aSlots[i].m_pType, nShotDown);
    }
}

// ---- what the player reads

// The raid on the left, the interceptors on the right.
std::string CAirCombat::GetLossText() const {
  std::string strText;
  // A row pairs equal slots of both sides, which need not have fought each other. With no losses
  // the text stays empty, and Fight tests for that.
  for (int i = 0; i < kSlots; ++i) {
    std::array<std::string, 2> aLosses;
    for (int nSide = 0; nSide < 2; ++nSide)
      if (const CGroup& group = m_aGroups[nSide][i]; group.nShotDown > 0 || group.nDrivenBack > 0)
        aLosses[nSide] = Format("%-*s 撃墜%3d 撃退%3d", kNameColumns, m_aUnits[nSide]->m_aSlots[i].m_pType->m_strName,
                                group.nShotDown, group.nDrivenBack);
    if (!aLosses[0].empty() || !aLosses[1].empty()) strText += Format("%-30s %s\r\n", aLosses[0], aLosses[1]);
  }
  return strText;
}
