/*
 * Gives the shared industry code what is special to land weapons and chassis: which factories
 * count, which types can be made, what one piece costs and what to record for it. Both classes use
 * the same m_LandProduct in the scenario header. CLandIndustry computes its man-hours at the start
 * of its phase, and CChassisIndustry draws on the chassis share without computing it again, so the
 * land weapon phase has to come first.
 */
#include "production/land_industry.h"

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"

static std::vector<CIndustry::CPool> GetLandPools(const CLandProduct& industry) {
  return {{industry.m_nLandOutput, industry.m_nLandManHours}, {industry.m_nChassisOutput, industry.m_nChassisManHours}};
}

// An entry that told of a development before now tells of production.
static CLandInfo* GetProductionNews(CKavrelDoc& doc, EHistoryKind nKind) {
  CHistory* const pNews = GetPhaseNews(doc, nKind);
  if (!pNews) return nullptr;
  pNews->GetLandInfo().m_bDevelopment = false;
  return &pNews->GetLandInfo();
}

// ---- land weapons

CLandIndustry::CLandIndustry(CKavrelDoc& doc, bool bPhaseStart) : CIndustryOf(doc) {
  // Except at a phase start, the orders, turn counts and man-hours stay as the document holds
  // them.
  if (!bPhaseStart) return;
  m_header.m_LandOrders.Clear();
  m_doc.GetLandArray().ClearTurnProduction();
  ComputeLandIndustry();
}

void SetManHours(CLandProduct& industry) {
  // Integer division drops the rest: an output of 504 gives 100 man-hours for weapons but 50 for
  // chassis.
  industry.m_nLandManHours = industry.m_nLandOutput / 5;
  industry.m_nChassisManHours = industry.m_nChassisOutput / 10;
}

void CLandIndustry::ComputeLandIndustry() {
  CLandProduct& industry = m_header.m_LandProduct;
  industry = {};
  // Factories under expansion add nothing. Any kind but kLandWeaponFactory counts towards chassis,
  // which relies on GetFactories giving only the two kinds that TakesPart accepts.
  for (const CBase* p : GetFactories())
    if (!p->m_bExpanding)
      (p->m_nFactoryKind == kLandWeaponFactory ? industry.m_nLandOutput : industry.m_nChassisOutput) +=
          p->GetProductionOutput();
  SetManHours(industry);
}

bool CLandIndustry::TakesPart(const CBase& factory) const {
  return factory.m_nFactoryKind == kChassisFactory || factory.m_nFactoryKind == kLandWeaponFactory;
}
std::vector<CIndustry::CPool> CLandIndustry::GetPools() const { return GetLandPools(m_header.m_LandProduct); }
const CRecordArray<CLand>& CLandIndustry::GetTypes() const { return m_doc.GetLandArray(); }
CLandProductPattern& CLandIndustry::Orders() const { return m_header.m_LandOrders; }
CLandProductPattern& CLandIndustry::Registered() const { return m_header.m_LandPattern; }

bool CLandIndustry::IsProducible(const CLand& land) const {
  return land.IsAxis() && land.IsProducible() && land.IsMassProducible() && !land.m_bProductionStopped;
}

CProductionOrder CLandIndustry::GetOrder(CLand& land) const {
  constexpr int kTenths = 10;
  CLandProduct& industry = m_header.m_LandProduct;
  CProductionOrder order;
  order.m_nStock = land.m_nStock;
  // A need holds a pointer to the live amount, the cost of the weapon itself and, where given, the
  // cost of its chassis.
  order.m_aNeeds[kNeedManHours] = {&industry.m_nLandManHours, land.m_nManHours};
  CChassis* const pChassis = land.m_pChassis;
  // Without a chassis the part fields keep their defaults and the part costs below are 0.
  if (pChassis) {
    order.m_nParts = 1;
    order.m_pPartStock = &pChassis->m_nStock;
  }
  order.m_aNeeds[kNeedPartManHours] = {&industry.m_nChassisManHours, 0, pChassis ? pChassis->m_nCost : 0};
  order.m_aNeeds[kNeedIron] = {&m_header.m_Stockpile.m_aAmounts[kIron], land.m_nIron, pChassis ? pChassis->m_nIron : 0};
  // Horses are recorded whole and scaled to tenths here, so 3 horses become a need of 30; the
  // other needs go in as stored.
  order.m_aNeeds[kNeedHorses] = {&m_header.m_nHorseStock, land.m_nHorses * kTenths};
  return order;
}

void CLandIndustry::Book(CLand& land, int n) {
  land.AddStock(n);
  land.AddTurnProduction(n);
  land.AddTotalProduction(n);
  m_header.m_LandProducedTally.Add(land, n);
  const CLandArray& lands = m_doc.GetLandArray();
  // Horses used by the weapons leave the base tally: 4 weapons with 3 horses each take 12 from the
  // war horse type. If GetAt gives null, this step is skipped.
  if (const CLand* pHorse = lands.GetAt(lands.FindWarHorseType(kJapanese)))
    m_header.m_LandBaseTally.Subtract(*pHorse, land.m_nHorses * n);
  if (CLandInfo* pNews = GetProductionNews(m_doc, kHistoryLandProduction)) pNews->AddEntry(&land, n);
}

bool CLandIndustry::Finish() {
  // Covers the chassis factories too; CChassisIndustry::Finish does not apply the rates again.
  ApplyRates({kChassisFactory, kLandWeaponFactory});
  ClosePhaseNews(m_doc);
  return true;
}

// ---- chassis

CChassisIndustry::CChassisIndustry(CKavrelDoc& doc, bool bPhaseStart) : CIndustryOf(doc) {
  // Clears only the chassis orders and counts; the chassis man-hours stay as the header holds
  // them.
  if (!bPhaseStart) return;
  m_doc.GetChassisArray().ResetOrdered();
  m_header.m_ChassisOrders.Clear();
}

bool CChassisIndustry::TakesPart(const CBase& factory) const { return factory.m_nFactoryKind == kChassisFactory; }
std::vector<CIndustry::CPool> CChassisIndustry::GetPools() const { return GetLandPools(m_header.m_LandProduct); }
const CRecordArray<CChassis>& CChassisIndustry::GetTypes() const { return m_doc.GetChassisArray(); }
CChassisProductPattern& CChassisIndustry::Orders() const { return m_header.m_ChassisOrders; }
CChassisProductPattern& CChassisIndustry::Registered() const { return m_header.m_ChassisPattern; }

bool CChassisIndustry::IsProducible(const CChassis& chassis) const {
  return !chassis.m_bStopped && m_doc.GetLandArray().IsChassisInProduction(&chassis);
}

CProductionOrder CChassisIndustry::GetOrder(CChassis& chassis) const {
  CProductionOrder order;
  order.m_nStock = chassis.m_nStock;
  // The same pool that land weapon orders name for their chassis, so both phases draw on one
  // amount.
  order.m_aNeeds[kNeedManHours] = {&m_header.m_LandProduct.m_nChassisManHours, chassis.m_nCost};
  order.m_aNeeds[kNeedIron] = {&m_header.m_Stockpile.m_aAmounts[kIron], chassis.m_nIron};
  return order;
}

void CChassisIndustry::Book(CChassis& chassis, int n) {
  chassis.AddStock(n);
  chassis.AddOrdered(n);
  chassis.AddProduced(n);
  if (CLandInfo* pNews = GetProductionNews(m_doc, kHistoryChassisProduction)) pNews->AddEntry(&chassis, n);
}

// The turn's production ends here: the chronicle tells what is left in the stockpile.
bool CChassisIndustry::Finish() {
  // The chassis news is closed first, so that the stockpile gets an entry of its own, which is
  // filled before it is closed in turn. If AddEntry gives null, the phase still ends.
  ClosePhaseNews(m_doc);
  CHistoryArray& history = m_doc.GetHistoryArray();
  if (CHistory* pNews = history.AddEntry(kHistoryStockpile)) {
    pNews->MakeMaterials() = m_header.m_Stockpile;
    history.CloseEntry();
  }
  return true;
}
