/*
 * Runs aircraft and engine production: which factories and types take part, what a unit needs, and
 * where finished units are booked. Both industries draw on the engine man-hours in m_AirProduct
 * and on the iron stockpile, so what one spends is missing for the other. CAirIndustry fills the
 * man-hours at the start of its phase; CEngineIndustry takes them as it finds them. GetOrder()
 * hands out pointers into the document's own counters, and Book() records what was built.
 */
#include "production/air_industry.h"

#include <algorithm>

#include "data/forces/air_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"

static std::vector<CIndustry::CPool> GetAirPools(const CAirProduct& industry) {
  return {{industry.m_nNavyOutput, industry.m_nNavyManHours},
          {industry.m_nArmyOutput, industry.m_nArmyManHours},
          {industry.m_nEngineOutput, industry.m_nEngineManHours}};
}

// ---- aircraft

CAirIndustry::CAirIndustry(CKavrelDoc& doc, bool bPhaseStart) : CIndustryOf(doc) {
  // Without a phase start the object joins a phase under way: orders, this turn's counts and the
  // man-hours still left stay as they are.
  if (!bPhaseStart) return;
  m_header.m_NavyAirOrders.Clear();
  m_header.m_ArmyAirOrders.Clear();
  m_doc.GetAirArray().ClearTurnProduction();
  m_doc.GetEngineArray().ResetProducedThisTurn();
  ComputeAirIndustry();
}

void CAirIndustry::ComputeAirIndustry() {
  CAirProduct& industry = m_header.m_AirProduct;
  // The sums below add to what is there, so they must start from zero. Factories that are
  // expanding or cut off from rail give nothing: navy factories of 30 and 20, with another of 40
  // expanding, make 50.
  industry.Clear();
  for (const CBase* p : m_doc.GetBaseArray()) {
    if (!p->IsJapanese() || !p->m_bRailLinked || p->m_bExpanding) continue;
    if (p->m_nFactoryKind == kNavyAirFactory) industry.m_nNavyOutput += p->GetProductionOutput();
    if (p->m_nFactoryKind == kArmyAirFactory) industry.m_nArmyOutput += p->GetProductionOutput();
    if (p->m_nFactoryKind == kEngineFactory) industry.m_nEngineOutput += p->GetProductionOutput();
  }
  industry.ResetCapacities();
}

bool CAirIndustry::TakesPart(const CBase& factory) const {
  return factory.m_nFactoryKind == (m_bNavy ? kNavyAirFactory : kArmyAirFactory) ||
         factory.m_nFactoryKind == kEngineFactory;
}

std::vector<CIndustry::CPool> CAirIndustry::GetPools() const { return GetAirPools(m_header.m_AirProduct); }
const CRecordArray<CAir>& CAirIndustry::GetTypes() const { return m_doc.GetAirArray(); }
CAirProductPattern& CAirIndustry::Orders() const {
  return m_bNavy ? m_header.m_NavyAirOrders : m_header.m_ArmyAirOrders;
}
bool CAirIndustry::IsArmyPatternDue() const {
  // A copy is refilled to learn the full man-hours, leaving the real counters alone. A registered
  // pattern is due while none were spent: 500 left of 500 says yes, 480 says no.
  CAirProduct untouched = m_header.m_AirProduct;
  untouched.ResetCapacities();
  return m_header.m_ArmyAirPattern.GetSize() > 0 && m_header.m_AirProduct.m_nArmyManHours == untouched.m_nArmyManHours;
}

CAirProductPattern& CAirIndustry::Registered() const {
  return m_bNavy ? m_header.m_NavyAirPattern : m_header.m_ArmyAirPattern;
}

bool CAirIndustry::IsProducible(const CAir& air) const {
  return air.m_nNationality == (m_bNavy ? CAir::kJapaneseNavy : CAir::kJapaneseArmy) && !air.m_bProductionStopped &&
         air.m_nDevelopmentState == CAir::kProducible && air.IsEngineAvailable();
}

CProductionOrder CAirIndustry::GetOrder(CAir& air) const {
  CAirProduct& industry = m_header.m_AirProduct;
  CProductionOrder order;
  order.m_nStock = air.m_nStock;
  order.m_aNeeds[kNeedManHours] = {m_bNavy ? &industry.m_nNavyManHours : &industry.m_nArmyManHours, air.m_nManHours};
  CEngine* const pEngine = air.m_pEngine;
  // An aircraft may have no engine; then no engine stock is attached and the engine's share of the
  // needs is 0.
  if (pEngine) {
    order.m_nParts = air.m_nEngines;
    order.m_pPartStock = &pEngine->m_nStock;
  }
  order.m_aNeeds[kNeedPartManHours] = {&industry.m_nEngineManHours, 0, pEngine ? pEngine->m_nManHours : 0};
  // The second figure is the aircraft's own, the third that of one engine: 3 and 2, with m_nParts
  // at 2 for a twin.
  order.m_aNeeds[kNeedIron] = {&m_header.m_Stockpile.m_aAmounts[kIron], air.m_nIron, pEngine ? pEngine->m_nIron : 0};
  order.m_aNeeds[kNeedAluminium] = {&m_header.m_Stockpile.m_aAmounts[kAluminium], air.m_nAluminium};
  order.m_aNeeds[kNeedAmmunition] = {&m_header.m_Stockpile.m_aAmounts[kAmmunition], air.m_nAmmunition};
  return order;
}

void CAirIndustry::Book(CAir& air, int n) {
  air.AddStock(n);
  air.AddTurnProduction(n);
  air.AddTotalProduction(n);
  m_header.m_AirTally.AddByRole(air, n);
  // Without phase news the entry is skipped, while stock and totals are booked all the same.
  if (CHistory* pNews = GetPhaseNews(m_doc, kHistoryAirProduction))
    pNews->GetAirInfo(CAirInfo::kProduction).AddEntry(&air, n);
}

bool CAirIndustry::Finish() {
  constexpr int kWorthAsking = 10;
  const CAirProduct& industry = m_header.m_AirProduct;
  // The larger remainder decides: 9 and 4 end without a question, 12 and 0 ask first. A refusal
  // returns before rates or news are touched.
  if (std::max(industry.m_nNavyManHours, industry.m_nArmyManHours) >= kWorthAsking &&
      AskYesNo("まだ工数が残っていますが、航空機生産を終了しますか？") != 1)
    return false;
  ApplyRates({kNavyAirFactory, kArmyAirFactory, kEngineFactory});
  ClosePhaseNews(m_doc);
  return true;
}

// ---- engines

CEngineIndustry::CEngineIndustry(CKavrelDoc& doc, bool bPhaseStart) : CIndustryOf(doc) {
  if (bPhaseStart) m_header.m_EngineOrders.Clear();
}

bool CEngineIndustry::TakesPart(const CBase& factory) const { return factory.m_nFactoryKind == kEngineFactory; }
std::vector<CIndustry::CPool> CEngineIndustry::GetPools() const { return GetAirPools(m_header.m_AirProduct); }
const CRecordArray<CEngine>& CEngineIndustry::GetTypes() const { return m_doc.GetEngineArray(); }
CEngineProductPattern& CEngineIndustry::Orders() const { return m_header.m_EngineOrders; }
CEngineProductPattern& CEngineIndustry::Registered() const { return m_header.m_EnginePattern; }

bool CEngineIndustry::IsProducible(const CEngine& engine) const {
  return engine.IsJapanese() && engine.m_nState == kEngineInProduction && !engine.m_bStopped;
}

CProductionOrder CEngineIndustry::GetOrder(CEngine& engine) const {
  CProductionOrder order;
  order.m_nStock = engine.m_nStock;
  // The main need here is the counter that aircraft orders list under kNeedPartManHours.
  order.m_aNeeds[kNeedManHours] = {&m_header.m_AirProduct.m_nEngineManHours, engine.m_nManHours};
  order.m_aNeeds[kNeedIron] = {&m_header.m_Stockpile.m_aAmounts[kIron], engine.m_nIron};
  return order;
}

void CEngineIndustry::Book(CEngine& engine, int n) {
  engine.AddStock(n);
  engine.AddProducedThisTurn(n);
  engine.AddTotalProduced(n);
  if (CHistory* pNews = GetPhaseNews(m_doc, kHistoryEngineProduction))
    pNews->GetAirInfo(CAirInfo::kProduction).AddEntry(&engine, n);
}

// Can't be refused: leftover engine hours raise no question, and the engine factories' rates are
// applied in CAirIndustry::Finish().
bool CEngineIndustry::Finish() {
  ClosePhaseNews(m_doc);
  return true;
}
