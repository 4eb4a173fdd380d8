/*
 * Runs the development of aircraft, one type to a line, from the order to start it until it can be
 * produced. ScanLines derives from the document which type and maker is busy on each line; the
 * other methods rely on that, so a change of state needs a new scan. Rolls and maker fatigue live
 * in the scenario header and outlast this object. GetForecast works out what the turn brings to a
 * line, and Finish lets Advance carry out that same outcome.
 */
#include "development/air_development.h"

#include <algorithm>
#include <cmath>
#include <tuple>
#include <vector>

#include "data/forces/engine.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {
constexpr int kPointsPerTurn = 2;

bool IsUnderDevelopment(const CAir& air) {
  return air.m_nDevelopmentState == CAir::kInDevelopment || air.m_nDevelopmentState == CAir::kPrototypeDone;
}

// Fatigue 9 gives 0, 10 jumps to 20 percent, and from 50 on a stall is certain.
int GetStallPercent(int nFatigue) {
  constexpr int kFresh = 10;  // below it a maker never stalls
  return nFatigue < kFresh ? 0 : 2 * nFatigue;
}
// Two types keep a maker level, fewer let him recover. From three on it climbs by 1, 3, 5 and so
// on.
int GetFatigueChange(int nTypes) {
  constexpr int kChanges[] = {-3, -1, 0};
  return nTypes < 3 ? kChanges[nTypes] : 2 * nTypes - 5;
}

// A variant has no prototype of its own.
bool IsBeforePrototype(const CAir& air) { return air.m_bBaseModel && air.m_nDevelopmentState == CAir::kInDevelopment; }

// A pattern goes on with the older type, turn after turn, until the player thinks of it.
std::string DescribePattern(const CSinarioHeader& header, const CAir& newest) {
  // Types are of one kind when all four values agree. The navy's pattern is searched first, and
  // only the first match is reported.
  const auto kind = [](const CAir& air) {
    return std::tuple(air.m_nDevelopmentLine, air.m_nRole, air.m_nBasing, air.m_nBombingType);
  };
  for (const CAirProductPattern* p : {&header.m_NavyAirPattern, &header.m_ArmyAirPattern})
    for (const auto& entry : p->m_entries)
      if (kind(*entry.m_pItem) == kind(newest))
        return "\n航空機生産のパターンは「" + entry.m_pItem->m_strName + "」のままです。";
  return {};
}
}  // namespace

CAirDevelopment::CAirDevelopment(CKavrelDoc& doc, bool bPhaseStart) : m_doc(doc) {
  ScanLines();
  if (!bPhaseStart) return;
  // Only the start of the phase clears the rolls. An object made later in the phase finds the
  // stored ones, so making it again can't change the luck of a line.
  m_doc.GetSinarioHeader().m_nAirDevelopRolls.fill(kNotRolled);
  RollLines();
}

int CAirDevelopment::GetRoll(int nLine) const { return m_doc.GetSinarioHeader().m_nAirDevelopRolls[nLine]; }
int CAirDevelopment::GetFatigue(int nMaker) const { return m_doc.GetSinarioHeader().m_nMakerFatigue[nMaker]; }

void CAirDevelopment::ScanLines() {
  m_aLines = {};
  m_aTypeCounts = {};
  m_aMakerLines = {};
  for (CAir* p : m_doc.GetAirArray()) {
    if (p->m_nDevelopmentLine < 0 || p->m_nDevelopmentLine >= kLines) continue;
    CLine& line = m_aLines[p->m_nDevelopmentLine];
    if (p->m_nDevelopmentState == CAir::kNotDeveloped) line.bUndeveloped = true;
    // A finished prototype still occupies its line and tires its maker until the type is complete.
    if (!IsUnderDevelopment(*p) || p->m_nMaker >= kMakers) continue;
    line.pType = p;
    ++m_aTypeCounts[p->m_nMaker];
    m_aMakerLines[p->m_nMaker][p->m_nDevelopmentLine] = true;
  }
}

void CAirDevelopment::RollLines() {
  for (int i = 0; i < kLines; ++i) {
    int& nRoll = m_doc.GetSinarioHeader().m_nAirDevelopRolls[i];
    // A line rolled once keeps its result for the phase, even if its type is replaced: a stalled
    // line can't be freed by starting another type. An empty line stays unrolled until it gets
    // one.
    if (!GetType(i) || nRoll != kNotRolled) continue;
    nRoll = Random(100) < GetStallPercent(GetFatigue(GetType(i)->m_nMaker)) ? kStalled : kProgress;
  }
}

// ---- orders

CAirArray CAirDevelopment::GetCandidates(int nLine, int nMaker) const {
  return Selected(m_doc.GetAirArray(), [=](const CAir& air) {
    return (nMaker == kAnyMaker || air.m_nMaker == nMaker) && air.m_nDevelopmentLine == nLine &&
           air.m_nDevelopmentState == CAir::kNotDeveloped &&
           (air.m_bBaseModel || (air.m_pParent && air.m_pParent->IsDeveloped()));
  });
}

CAirArray CAirDevelopment::GetEnded(int nLine) const {
  CAirArray ended;
  CAir* const pType = GetType(nLine);
  // A type without any points isn't counted as ended: EndType just puts it back to undeveloped,
  // without news, and it can be started again later.
  if (!pType || pType->m_nCurrentPoints == 0) return ended;
  ended.Add(pType);
  // Without a prototype nothing can be derived from it.
  if (IsBeforePrototype(*pType))
    ended.Append(Selected(m_doc.GetAirArray(), [=](const CAir& air) { return air.m_pParent == pType; }));
  return ended;
}

void CAirDevelopment::EndType(int nLine) {
  CAir* const pType = GetType(nLine);
  if (!pType) return;
  // Both this list and bPrototype depend on the present state, so they must be taken before it is
  // reset.
  const CAirArray ended = GetEnded(nLine);
  const bool bPrototype = pType->m_nDevelopmentState == CAir::kPrototypeDone;
  pType->m_nDevelopmentState = CAir::kNotDeveloped;
  for (CAir* p : ended) {
    p->m_nDevelopmentState = bPrototype ? CAir::kPrototypeOnly : CAir::kCancelled;
    Report(*p, bPrototype ? CAirInfo::kPrototypeOnly : CAirInfo::kCancelled);
  }
}

bool CAirDevelopment::Start(int nLine, CAir& air) {
  // Checked before the running type is ended, so a refused order changes nothing.
  if (!GetCandidates(nLine).Contains(&air)) return false;
  EndType(nLine);
  air.m_nDevelopmentState = CAir::kInDevelopment;
  // The scan must come first, as RollLines looks only at lines whose type is known.
  ScanLines();
  RollLines();
  return true;
}

bool CAirDevelopment::Cancel(int nLine) {
  if (!GetType(nLine)) return false;
  EndType(nLine);
  ScanLines();
  return true;
}

void CAirDevelopment::Report(CAir& air, int nResult) {
  if (CHistory* pNews = GetPhaseNews(m_doc, kHistoryAirs))
    pNews->GetAirInfo(CAirInfo::kDevelopment).AddEntry(&air, nResult);
}

// ---- the end of the phase

CAirDevelopment::EOutcome CAirDevelopment::GetForecast(int nLine) const {
  const CAir* const pType = GetType(nLine);
  if (!pType || (!pType->m_bBaseModel && pType->m_nDevelopmentState == CAir::kPrototypeDone)) return kNothing;
  const bool bPrototype = IsBeforePrototype(*pType);
  // Whole numbers, rounded down: 35 percent of 50 points is 17, reached once 15 points are there
  // and 2 more are due.
  const int nGoal = bPrototype ? pType->m_nRequiredPoints * m_doc.GetSinarioHeader().GetPrototypePercent() / 100
                               : pType->m_nRequiredPoints;
  const bool bGoal = pType->m_nCurrentPoints + kPointsPerTurn >= nGoal;
  // It has to fly then.
  if (bGoal && !pType->IsEngineAvailable()) return kWaitsForEngine;
  // An unrolled line counts as stalled too. The engine is checked earlier, so a type lacking one
  // is reported as waiting even if it would stall as well.
  if (GetRoll(nLine) != kProgress) return kStalls;
  return !bGoal ? kAdvances : bPrototype ? kCompletesPrototype : kCompletes;
}

// The types of a maker tire him together, and each that is finished relieves him.
std::optional<int> CAirDevelopment::GetCompletionTurn(int nLine) const {
  constexpr double kNobodyKnows = 1e9;
  const auto countTurns = [this](int i) {
    const CAir& air = *GetType(i);
    // A line that can't finish gets a huge number, so it goes on tiring the maker throughout the
    // reckoning.
    if (GetForecast(i) == kNothing || !air.IsEngineAvailable()) return kNobodyKnows;
    return std::max(1.0, std::ceil((air.m_nRequiredPoints - air.m_nCurrentPoints) / double{kPointsPerTurn}));
  };
  if (!GetType(nLine) || countTurns(nLine) == kNobodyKnows) return {};
  const int nMaker = GetType(nLine)->m_nMaker;
  std::array<double, kLines> aTurnsLeft{};
  for (int i = 0; i < kLines; ++i)
    if (IsMakerOn(nMaker, i)) aTurnsLeft[i] = countTurns(i);

  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // In the development phase itself the rolls are known, so the first turn uses them: a full step
  // or none. Once the phase is over, counting starts with the next turn.
  bool bRolled = header.m_nPhase == kPhaseAirDevelopment;
  int nFatigue = GetFatigue(nMaker);
  for (int nTurn = header.m_nDate + (header.m_nPhase > kPhaseAirDevelopment);; ++nTurn, bRolled = false) {
    const auto nTypes = static_cast<int>(std::ranges::count_if(aTurnsLeft, [](double d) { return d > 0; }));
    const double dProgress = 1 - GetStallPercent(nFatigue) / 100.0;
    // Nothing advances any more and fatigue won't fall, so without this exit the loop would never
    // end.
    if (!bRolled && dProgress <= 0 && GetFatigueChange(nTypes) >= 0) return {};
    for (int i = 0; i < kLines; ++i) aTurnsLeft[i] -= bRolled ? GetRoll(i) == kProgress : dProgress;
    if (aTurnsLeft[nLine] <= 0) return nTurn;
    nFatigue = std::clamp(nFatigue + GetFatigueChange(nTypes), 0, kExhausted);
  }
}

void CAirDevelopment::UpdateMakerFatigue() {
  for (int i = 0; i < kMakers; ++i) {
    int& nFatigue = m_doc.GetSinarioHeader().m_nMakerFatigue[i];
    nFatigue = std::clamp(nFatigue + GetFatigueChange(CountTypes(i)), 0, kExhausted);
  }
}

std::string CAirDevelopment::Advance(int nLine) {
  const EOutcome outcome = GetForecast(nLine);
  // Relies on the order of EOutcome: the outcomes without progress must stand before kAdvances.
  if (outcome < kAdvances) return {};
  CAir& air = *GetType(nLine);
  air.AddDevelopmentPoints(kPointsPerTurn);
  if (outcome == kAdvances) return {};
  const bool bPrototype = outcome == kCompletesPrototype;
  air.m_nDevelopmentState = bPrototype ? CAir::kPrototypeDone : CAir::kProducible;
  // Steps of 2 can miss an odd requirement, so a finished type is set to exactly the points
  // required.
  if (!bPrototype) air.m_nCurrentPoints = air.m_nRequiredPoints;
  Report(air, bPrototype ? CAirInfo::kPrototypeDone : CAirInfo::kDeveloped);
  return "「" + air.m_strName + "」" +
         (bPrototype ? "試作完成" : "開発完了" + DescribePattern(m_doc.GetSinarioHeader(), air));
}

void CAirDevelopment::Finish() {
  // The type counts date from the last scan, so a type completed in this turn still tires its
  // maker once more.
  UpdateMakerFatigue();
  std::vector<std::string> aNews;
  for (int i = 0; i < kLines; ++i)
    if (const std::string strNews = Advance(i); !strNews.empty()) aNews.push_back(strNews);
  ClosePhaseNews(m_doc);
  ScanLines();
  // Told last, when the news is closed and the scan shows the new states.
  for (const std::string& strNews : aNews) Tell(strNews);
}
