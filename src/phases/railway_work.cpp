/*
 * Adds a turn's work to the railways being laid and turns a finished one into a train section.
 * Both sides share the rule for output, engineers divided by the difficulty at their end, and
 * Finish. Japan's work also needs iron, armed bases and public order, and the player is told of
 * stops and completions; the Allied work needs none of this. The two ends work one after the other
 * on the same progress, so the second gets only what the first has left.
 */
#include "phases/railway_work.h"

#include <algorithm>

#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/terrain.h"
#include "doc/work/map_display_work.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

constexpr int kFinished = 100;
constexpr int kIronForPoint = 60;

// Their work is divided by it: by the road and the weather at one end. Below 0: these allow none.
double GetDifficulty(CKavrelDoc& doc, const CBase& end, int nRoadClass) {
  // Rows are road classes, columns are kinds of weather. A blocked entry of -1 stays below 0 only
  // if the temperature factor is above 0.
  constexpr int kByRoad[][kWeatherCount] = {
      {20, 20, 20, 30, 40, 30, 90, 40, 90, -1}, {30, 30, 30, 40, 60, 40, -1, 60, -1, -1},
      {40, 40, 40, 60, 90, 60, -1, 90, -1, -1}, {50, 50, 50, 70, -1, 70, -1, -1, -1, -1},
      {90, 90, 90, -1, -1, -1, -1, -1, -1, -1}, {-1, -1, -1, -1, -1, -1, -1, -1, -1, -1},
  };
  return kByRoad[nRoadClass][doc.GetWeather().GetWeatherAt(end)] * GetTemperatureDifficulty(doc, end);
}

// The progress that the units at one end make in a turn. Below 0: they can make none.
int GetOutput(CKavrelDoc& doc, const CBase& end, int nRoadClass, const CLandList& units) {
  constexpr int kMostEngineers = 400;
  const double fDifficulty = GetDifficulty(doc, end, nRoadClass);
  // With a temperature factor of 1, 400 engineers at difficulty 20 make 20 points, and 500 make no
  // more. At difficulty 90 they make 4, as the rest is cut off. Too few engineers give 0, which
  // isn't the same as -1: DescribeRailwayWork reports only the latter as impossible.
  return fDifficulty < 0 ? -1 : static_cast<int>(std::min(units.GetEngineerCount(), kMostEngineers) / fDifficulty);
}

// The ends are read before Clear, which frees the entry for another railway.
void Finish(CKavrelDoc& doc, CRailwayLaying& laying) {
  CTrain& section = doc.GetTrainArray().AddNew();
  section.m_pEndA = laying.m_pBaseA;
  section.m_pEndB = laying.m_pBaseB;
  laying.m_pBaseA->m_nEngineerMission = laying.m_pBaseB->m_nEngineerMission = kNoEngineerMission;
  laying.Clear();
}

// ---- Japan

// Why nobody works at it; empty when they do.
std::string GetStop(const CBase& a, const CBase& b) {
  constexpr int kEnoughOrder = 70;
  constexpr struct {
    bool (*stops)(const CBase& end);
    const char* pszReason;
  } kStops[] = {{[](const CBase& end) { return end.IsUnarmed(); }, "が非武装根拠地の為、\n"},
                {[](const CBase& end) { return end.m_nPublicOrder < kEnoughOrder; }, "の治安度不足の為、\n"}};
  // The first reason that applies to either end is the one told. If one end is unarmed and the
  // other has an order of 60, only the unarmed one is named. An order of exactly 70 is enough.
  for (const auto& [stops, pszReason] : kStops) {
    const bool bA = stops(a), bB = stops(b);
    if (bA || bB) return (bA ? a.GetName() : "") + (bA && bB ? "及び" : "") + (bB ? b.GetName() : "") + pszReason;
  }
  return {};
}

// It is marked on the maps meanwhile.
void TellOfRailway(CKavrelDoc& doc, CStage& stage, const CRailwayLaying& laying, const std::string& strText) {
  CMapDisplayWork& work = *doc.Work().m_pMapDisplay;
  work.m_pToldRailwayFrom = laying.m_pBaseA.Get();
  work.m_pToldRailwayTo = laying.m_pBaseB.Get();
  work.m_bToldRailwayFinished = laying.m_nProgress >= kFinished;
  // Drawn before the message, so that the mark is seen with it. Taking it off the map again is
  // left to the caller, which refreshes once more.
  stage.RefreshGround();
  Tell(strText);
  work.m_pToldRailwayFrom = work.m_pToldRailwayTo = nullptr;
}

void Build(CKavrelDoc& doc, CStage& stage, CRailwayLaying& laying) {
  CBase &a = *laying.m_pBaseA, &b = *laying.m_pBaseB;
  const std::string strSection = a.GetName() + "～" + b.GetName();
  if (const std::string strStop = GetStop(a, b); !strStop.empty()) {
    TellOfRailway(doc, stage, laying, strStop + strSection + "の鉄道敷設停止中");
    return stage.RefreshGround();
  }
  for (CBase* pEnd : {&a, &b}) {
    // Limited by engineers, by the end's own iron and by what is left to do. At progress 90, with
    // 20 points possible at both ends, the first adds 10 and pays 600 iron. The second then gets
    // 0, keeps its iron and its workers stay unused.
    const int n = std::min({GetOutput(doc, *pEnd, a.GetRoadClassTo(b), pEnd->m_LandList),
                            pEnd->m_StockNotMoved.GetIronAmount() / kIronForPoint, kFinished - laying.m_nProgress});
    if (n <= 0) continue;
    laying.m_nProgress += n;
    pEnd->m_StockNotMoved.SubtractAmount(kIron, n * kIronForPoint);
    pEnd->m_LandList.MarkWorkersUsed();
  }
  if (laying.m_nProgress < kFinished) return;
  TellOfRailway(doc, stage, laying, strSection + "の鉄道完成！");
  // Before the refresh, so that the ground is drawn with the new section.
  Finish(doc, laying);
  stage.RefreshGround();
}

// ---- the Allies: whoever stands there works, and no material is used

void BuildAllied(CKavrelDoc& doc, CRailwayLaying& laying, CArmy* pLayingUnit) {
  if (!laying.m_pBaseA || !laying.m_pBaseB) return;
  CBase &a = *laying.m_pBaseA, &b = *laying.m_pBaseB;
  Trace<kRailwayWork>(a, b);
  // Set each turn, even if no progress is made; Finish takes it back.
  a.m_nEngineerMission = b.m_nEngineerMission = kLayRailway;
  const int nRoadClass = a.GetRoadClassTo(b);
  for (const CBase* pEnd : {&a, &b}) {
    Trace<kRailwayCost>(pEnd, RoadClassNames[nRoadClass], WeatherNames[doc.GetWeather().GetWeatherAt(*pEnd)],
                        GetTemperatureDifficulty(doc, *pEnd), GetDifficulty(doc, *pEnd, nRoadClass));
    CArmyArray armies = doc.GetArmyArray().GetArmiesAt(pEnd);
    CLandList units;
    // The forces of all armies at this end are put together first, so the limit of 400 engineers
    // holds for the end and not for each army.
    armies.CollectForces(units);
    Trace<kRailwayMen>(units.GetEngineerCount(), units);
    const int n = std::min(GetOutput(doc, *pEnd, nRoadClass, units), kFinished - laying.m_nProgress);
    if (n <= 0) continue;
    laying.m_nProgress += n;
    armies.MarkWorkersUsedAll();
  }
  if (laying.m_nProgress < kFinished) return;
  Trace<kRailwayDone>(a, b);
  Finish(doc, laying);
  if (pLayingUnit) pLayingUnit->m_pDesignatedBase = nullptr;  // it looks for the next one
}

}  // namespace

void BuildRailways(CKavrelDoc& doc, CStage& stage) {
  // A finished railway is cleared in its place in the list, so entries without both ends are free
  // and passed over.
  for (CRailwayLaying& laying : doc.GetSinarioHeader().m_RailwayLaying)
    if (laying.m_pBaseA && laying.m_pBaseB) Build(doc, stage, laying);
}

void BuildAlliedRailways(CKavrelDoc& doc) {
  const CArmyArray& armies = doc.GetArmyArray();
  CSinarioHeader& header = doc.GetSinarioHeader();
  BuildAllied(doc, header.m_BritishRailway, armies.FindBritishRailwayUnit());
  BuildAllied(doc, header.m_SovietRailway, armies.FindSovietRailwayUnit());
}

std::string DescribeRailwayWork(CKavrelDoc& doc, const CBase& base) {
  for (const CRailwayLaying& laying : doc.GetSinarioHeader().m_RailwayLaying) {
    if (!laying.HasEnd(&base) || !laying.m_pBaseA || !laying.m_pBaseB) continue;
    if (!GetStop(*laying.m_pBaseA, *laying.m_pBaseB).empty()) return "鉄道敷設停止中";
    const CBase& other = laying.m_pBaseA == &base ? *laying.m_pBaseB : *laying.m_pBaseA;
    // A forecast for this end alone: neither its iron nor the other end's share is taken into
    // account. With 10 points possible at progress 96, it shows 4 points and 240 iron.
    const int nOutput = GetOutput(doc, base, base.GetRoadClassTo(other), base.m_LandList);
    if (nOutput < 0) return "鉄道敷設不可";
    // With nothing to add here, the search goes on to the next railway that ends at this base.
    if (const int n = std::min(nOutput, kFinished - laying.m_nProgress); n > 0)
      return Format("必要鉄:%d 進捗UP:%d", n * kIronForPoint, n);
  }
  return "必要鉄:0 進捗UP:0";
}
