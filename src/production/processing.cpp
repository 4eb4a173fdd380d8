/*
 * Reckons what the factories make in a phase and books it at the end. Compute serves both: without
 * bCommit it works on copies of the stocks and fills the totals behind the getters; with bCommit
 * it changes the stocks themselves. Centrally, expansions are paid first and the factories then
 * share one stock in turn; regionally, each base lives on its own stocks. A rule lowers rates in
 * the bases themselves even without bCommit, and a factory whose rate has fallen is reckoned again
 * before it touches a stock.
 */
#include "production/processing.h"

#include <algorithm>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/totals.h"
#include "platform/trace_lines.h"
#include "ui/data_watcher.h"

// Where a factory takes from and delivers to: the national stockpile, or a base's used stock and then its ready one.
struct CProcessing::CStore {
  // A reference, so a CStore handed on by value still changes the stock it was built from.
  CMaterial& main;
  CMaterial* pReserve = nullptr;

  int Get(int nMaterial) const { return main.GetAmount(nMaterial) + (pReserve ? pReserve->GetAmount(nMaterial) : 0); }
  void Take(int nMaterial, int n) {
    const int nRest = main.SubtractAmount(nMaterial, n);
    if (pReserve) pReserve->SubtractAmount(nMaterial, nRest);
  }
};

static constexpr int kRateStep = 50;

// False at rate 0, which ends the repeated reckoning in the callers of Process.
static bool LowerRate(CBase& base) {
  if (base.m_nFactoryRate <= 0) return false;
  base.m_nFactoryRate = std::max(base.m_nFactoryRate - kRateStep, 0);
  return true;
}

// At rate 100, civil level 80 and power 200 this gives 50 * 80 * 200 / 10000 = 80.
static int GetOutputAtLowerRate(const CBase& base) {
  return (base.m_nFactoryRate - kRateStep) * base.m_nCivilLevel * base.m_nProductionPower / 10000;
}

CProcessing::CProcessing(CKavrelDoc& doc, bool bCentral, bool bPhaseStart)
    : CWorkplaces(doc, kFactoryFields, kEngineFactory, bCentral, bPhaseStart) {
  const std::vector<int> aModes = GetRefineryModes();
  // A reference into the header: a mode that the octane value rules out is replaced there before
  // the first forecast. Standard is in each list that GetRefineryModes returns.
  int& nMode = doc.GetSinarioHeader().m_nRefineryMode;
  if (!std::ranges::count(aModes, nMode)) nMode = kStandardPrecision;
  Forecast();
}

// m_aWorks runs parallel to GetBases(), so the base has to be one of these; it is found by
// address.
const CProcessing::CWork& CProcessing::GetWork(const CBase& base) const {
  return m_aWorks[std::ranges::find(GetBases(), &base) - GetBases().begin()];
}

// Meant for a forecast: after a central commit the stockpile already contains these amounts.
CMaterial CProcessing::GetStockAfter() const {
  CMaterial stock = m_doc.GetSinarioHeader().m_Stockpile;
  stock.Subtract(m_consumed);
  stock.Subtract(m_spending);
  stock.Add(m_produced);
  stock.Add(m_synthetic);
  return stock;
}

std::vector<int> CProcessing::GetRunningOut() const {
  std::vector<int> aMaterials;
  const CMaterial after = GetStockAfter();
  for (int i = 0; i < kMaterialCount; ++i) {
    // Warns once, as the threshold is crossed: at 100 a turn it is 1000, so a fall from 1050 to
    // 980 is listed, but a later one from 980 isn't.
    const int nEnough = kTurnsOfWarning * m_consumed.GetAmount(i);
    if (m_doc.GetSinarioHeader().m_Stockpile.GetAmount(i) >= nEnough && after.GetAmount(i) < nEnough)
      aMaterials.push_back(i);
  }
  return aMaterials;
}

// ---- orders

CRefusal CProcessing::CheckExpansion(const CBase& base) const {
  if (base.m_nCivilLevel < kCivilLevelToExpand) return "民度不足";
  if (base.m_nProductionPower >= kMostProductionPower) return "工場生産力最大";
  // m_afterExpansions already lacks the cost of the expansions ordered so far, so a further one
  // has to fit into what they leave.
  const CMaterial& stock = IsCentral() ? m_afterExpansions : base.m_StockNotMoved;
  if (stock.GetCementAmount() < base.GetFactoryExpansionCementCost(ExpandedBefore(base))) return kNoCement;
  return stock.GetIronAmount() < base.GetFactoryExpansionIronCost(ExpandedBefore(base)) ? kNoIron : nullptr;
}

// Runs without bCommit, yet the lowered rates stay in the bases; hence the notification.
void CProcessing::ApplyRule(ERule rule, int nKind) {
  Compute(false, {.rule = rule, .nKind = nKind});
  NotifyDataChanged(kBaseChanged);
}

std::vector<int> CProcessing::GetRefineryModes() const {
  const int nOctane = m_doc.GetSinarioHeader().m_nOctane;
  if (nOctane >= 100) return {kStandardPrecision, kLowPrecision};
  if (nOctane <= 70) return {kHighPrecision, kStandardPrecision};
  return {kHighPrecision, kStandardPrecision, kLowPrecision};
}

int CProcessing::GetOctaneAfter() const {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // High precision comes one before standard and low one after, so high raises the value by 1 (85
  // to 86) and low lowers it. GetRefineryModes leaves out the mode that would pass 70 or 100.
  return std::clamp(header.m_nOctane + kStandardPrecision - header.m_nRefineryMode, 70, 100);
}

// ---- the computation

void CProcessing::Compute(bool bCommit, const CRuleRun& run) {
  m_aWorks.assign(GetBases().size(), {});
  m_aProduction.fill(0);
  for (CMaterial* p : {&m_spending, &m_consumed, &m_produced, &m_synthetic}) p->Reset();
  if (IsCentral()) {
    ExpandCentral(bCommit);
    ProcessCentral(bCommit, run);
  } else {
    ProcessRegional(bCommit, run);
  }
}

// An expansion that no longer fits into the stockpile isn't carried out, but keeps its factory from working all the
// same.
void CProcessing::ExpandCentral(bool bCommit) {
  CMaterial& stockpile = m_doc.GetSinarioHeader().m_Stockpile;
  m_afterExpansions = stockpile;
  if (!CanExpandNow()) return;
  for (CBase* p : GetBases()) {
    // Asked before TurnExpansionFlags. On commit that call is made for each base, even one that
    // expands nothing, so it has to stay above the continue.
    const bool bExpanding = IsExpanding(*p);
    const bool bAgain = bCommit ? TurnExpansionFlags(*p) : ExpandedBefore(*p);
    const int nIron = p->GetFactoryExpansionIronCost(bAgain), nCement = p->GetFactoryExpansionCementCost(bAgain);
    // Bases are served in list order. One that can't be paid is skipped, and a cheaper one after
    // it may still fit.
    if (!bExpanding || m_afterExpansions.GetIronAmount() < nIron || m_afterExpansions.GetCementAmount() < nCement)
      continue;
    m_afterExpansions.SubtractAmount(kIron, nIron);
    m_afterExpansions.SubtractAmount(kCement, nCement);
    m_spending.AddAmount(kIron, nIron);
    m_spending.AddAmount(kCement, nCement);
    if (bCommit) p->m_nProductionPower += p->GetFactoryExpansionStep(bAgain);
  }
  if (bCommit) stockpile = m_afterExpansions;
}

void CProcessing::ProcessCentral(bool bCommit, const CRuleRun& run) {
  CMaterial stock = m_afterExpansions;
  // Ammunition is made of the iron that the steelworks have brought.
  for (const bool bAmmunition : {false, true}) {
    for (size_t i = 0; i < m_aWorks.size(); ++i) {
      CBase& base = *GetBases()[i];
      if ((base.m_nFactoryKind == kAmmunitionFactory) != bAmmunition) continue;
      const bool bExpanding = IsExpanding(base);
      // In a forecast it goes on with output 0, so that its work still names its materials.
      if (bExpanding && bCommit) continue;
      CWork& work = m_aWorks[i];
      // Each pass starts afresh from the present rate. It ends because a rule run either lowers
      // the rate further or leaves it alone, and Process takes nothing from the store before it
      // returns true.
      do {
        work = {.nOutput = bExpanding ? 0 : base.GetProductionOutput()};
      } while ((work.nOutput && LowerForPeople(base, run)) || !Process(base, work, {stock}, run));
      Count(base, work, bCommit);
    }
  }
  if (!bCommit) return;
  CMaterial& stockpile = m_doc.GetSinarioHeader().m_Stockpile;
  stockpile.Subtract(m_consumed);
  stockpile.Add(m_produced);
  stockpile.Add(m_synthetic);
}

void CProcessing::ProcessRegional(bool bCommit, const CRuleRun& run) {
  for (size_t i = 0; i < m_aWorks.size(); ++i) {
    CBase& base = *GetBases()[i];
    CMaterial used = base.m_StockMoved, ready = base.m_StockNotMoved;
    // A forecast spends the copies, a commit the base's own stocks.
    CStore store{bCommit ? base.m_StockMoved : used, bCommit ? &base.m_StockNotMoved : &ready};
    CWork& work = m_aWorks[i];
    const bool bExpanding = IsExpanding(base);
    const bool bAgain = CanExpandNow() && bCommit ? TurnExpansionFlags(base) : ExpandedBefore(base);
    if (bExpanding) {
      const int nIron = base.GetFactoryExpansionIronCost(bAgain), nCement = base.GetFactoryExpansionCementCost(bAgain);
      // Without the means the factory neither expands nor works, and its work stays empty.
      if (!CanExpandNow() || store.Get(kIron) < nIron || store.Get(kCement) < nCement) continue;
      if (bCommit) {
        base.m_nProductionPower += base.GetFactoryExpansionStep(bAgain);
        store.Take(kIron, nIron);
        store.Take(kCement, nCement);
        continue;
      }
    }
    do {
      work = {.nOutput = bExpanding ? 0 : base.GetProductionOutput()};
    } while ((work.nOutput && LowerForPeople(base, run)) || !Process(base, work, store, run));
    Count(base, work, bCommit);
  }
}

bool CProcessing::LowerForPeople(CBase& base, const CRuleRun& run) {
  if (run.rule != kWhereCivilLevelIsLow || (run.nKind != kAllKinds && run.nKind != base.m_nFactoryKind)) return false;
  if (base.m_nCivilLevel >= 90) return false;
  // Level 79 stops the factory, 85 halves a full rate, and 90 leaves it alone. The callers ask
  // only while there is output, so a stopped factory isn't raised to 50.
  const int nRate = base.m_nCivilLevel < 80 ? 0 : 50;
  if (base.m_nFactoryRate == nRate) return false;
  base.m_nFactoryRate = nRate;
  return true;
}

// False: a rule has lowered the rate, so that all has to be reckoned again.
bool CProcessing::Process(CBase& base, CWork& work, CStore store, const CRuleRun& run) {
  const int nKind = base.m_nFactoryKind;
  // These kinds have no recipe here: they use up nothing, but their output is still counted.
  if (nKind >= kProcessingKinds) return true;
  const auto applies = [&](ERule rule) { return run.rule == rule && (run.nKind == kAllKinds || run.nKind == nKind); };
  const CRecipe& recipe = kRecipes[nKind];
  // Whole batches only. With 10 outputs and 3 needed per batch, output 105 makes 10 batches
  // needing 30; if 20 are held, 6 batches use 18.
  int nBatches = work.nOutput / recipe.nOutputs;
  if (recipe.nInput >= 0) {
    const int nHeld = store.Get(recipe.nInput);
    if (nHeld < nBatches * recipe.nNeeded) {
      // Centrally the rate falls until there is enough. Elsewhere only while all that lies there is still used up.
      const bool bLowers = IsCentral() || GetOutputAtLowerRate(base) * recipe.nNeeded >= nHeld;
      if (applies(kWhereInputIsShort) && bLowers && LowerRate(base)) return false;
      nBatches = nHeld / recipe.nNeeded;
      work.bShort = true;
    }
    work.input = {recipe.nInput, nBatches * recipe.nNeeded};
  }
  work.products = GetProducts(m_doc.GetSinarioHeader(), nKind, nBatches, IsCentral());
  // The central plants for synthetic oil follow this rule whatever the list shows.
  const bool bFollows =
      applies(kWhereStockIsFull) || (run.rule == kWhereStockIsFull && IsCentral() && nKind == kSyntheticOilPlant);
  if (bFollows && HasReachedLimit(work, store)) {
    // Centrally a lower rate can bring the sum below the limit, so it falls step by step.
    // Regionally the check ignores the factory's own output, so a single step would change nothing
    // and the rate goes straight to 0.
    if (IsCentral()) {
      if (LowerRate(base)) return false;
    } else if (base.m_nFactoryRate != 0) {
      base.m_nFactoryRate = 0;
      return false;
    }
  }
  // From here on stocks and totals change, so no return of false may follow.
  if (work.input.nMaterial >= 0) {
    store.Take(work.input.nMaterial, work.input.nAmount);
    m_consumed.AddAmount(work.input.nMaterial, work.input.nAmount);
  }
  const bool bSynthetic = nKind == kSyntheticOilPlant;
  for (const CMaterialFlow& product : work.products) {
    if (product.nMaterial < 0) continue;
    (bSynthetic ? m_synthetic : m_produced).AddAmount(product.nMaterial, product.nAmount);
    // Central plants deliver their synthetic oil when all others have finished.
    if (!bSynthetic || !IsCentral()) store.main.AddAmount(product.nMaterial, product.nAmount);
  }
  return true;
}

// The limits are those of the national stockpile; regional factories look at what it holds already.
bool CProcessing::HasReachedLimit(const CWork& work, const CStore& store) const {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // One full product is enough. Centrally, 900 held plus 150 made reaches a limit of 1000; at half
  // the rate 975 doesn't.
  return std::ranges::any_of(work.products, [&](const CMaterialFlow& product) {
    if (product.nMaterial < 0) return false;
    const int nHeld =
        IsCentral() ? store.Get(product.nMaterial) + product.nAmount : header.m_Stockpile.GetAmount(product.nMaterial);
    return nHeld >= header.m_StockpileLimit.GetAmount(product.nMaterial);
  });
}

void CProcessing::Count(CBase& base, const CWork& work, bool bCommit) {
  TraceIf<kProcessed>(bCommit, base, work.nOutput, work.bShort);
  // Output at the set rate, even where the input was short, so it can exceed what was really
  // produced.
  m_aProduction[base.m_nFactoryKind] += work.nOutput;
  if (bCommit && base.m_nFactoryKind < kProcessingKinds) ApplyRateToCivilLevel(base, base.m_nFactoryRate);
}

// ---- the end of the phase

void CProcessing::Finish() {
  // No rule is run, so the rates stay as they were set. A second call would use up and deliver
  // everything again.
  Compute(true, {});
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  CProductRecord& record = header.m_TurnProduction;
  if (record.GetColumnCount() == 0) record.NextTurn();
  // The central phase sets the turn's figures and the regional one adds to them, so the central
  // phase has to come first.
  for (int i = 0; i < kProcessingKinds; ++i) {
    if (IsCentral())
      record.SetLatest(kMadeIron + i, m_aProduction[i]);
    else
      record.AddToLatest(kMadeIron + i, m_aProduction[i]);
  }
  if (!IsCentral()) {
    CMaterial held;
    SumJapaneseMaterials(m_doc, held);
    // In the order of the record's fields from kHeldIronOre on.
    constexpr int kMaterials[] = {kIronOre,   kBauxite,  kCrudeOil, kCement,    kIron,
                                  kAluminium, kLightOil, kHeavyOil, kAmmunition};
    for (int i = 0; i < kMaterialCount; ++i) record.SetLatest(kHeldIronOre + i, held.GetAmount(kMaterials[i]));
    header.m_ProductionHistory.NextTurnFrom(record);
    // Changed after the factories have been reckoned, and in the regional phase alone, so once a
    // turn.
    header.m_nOctane = GetOctaneAfter();
  }
  NotifyDataChanged(kBaseChanged);
}
