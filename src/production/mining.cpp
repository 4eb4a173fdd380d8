/*
 * Forecasts what the mines bring in one phase and books it at the end. Forecast sums output and
 * expansion costs from the present state of the bases; the rules change rates and then call it
 * again, so that the totals stay current. Finish books from the bases themselves, not from the
 * forecast. The central phase works on the national stockpile, the regional one on the stocks of
 * each base.
 */
#include "production/mining.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "ui/data_watcher.h"

// One step; returns the new output.
static int LowerRate(CBase& base) {
  constexpr int kStep = 50;
  // Steps 100 to 50 to 0. A rate such as 70 is no multiple of the step and stays, so callers must
  // notice when nothing changed.
  if (base.m_nMiningRate > 0 && base.m_nMiningRate % kStep == 0) base.m_nMiningRate -= kStep;
  return base.GetMiningOutput();
}

CMining::CMining(CKavrelDoc& doc, bool bCentral, bool bPhaseStart)
    : CWorkplaces(doc, kMineFields, kMaterialCount - 1, bCentral, bPhaseStart) {
  Forecast();
}

void CMining::Forecast() {
  // The loop adds to the totals, so without the reset a second call would count everything twice.
  m_outputs.Reset();
  m_spending.Reset();
  for (const CBase* p : GetBases()) {
    m_outputs.AddAmount(p->m_nResourceKind, GetOutput(*p));
    if (!CanExpandNow() || !IsExpanding(*p)) continue;  // who expands on other turns has paid
    m_spending.AddAmount(kIron, p->GetMiningExpansionIronCost(ExpandedBefore(*p)));
    m_spending.AddAmount(kCement, p->GetMiningExpansionCementCost(ExpandedBefore(*p)));
  }
}

CMaterial CMining::GetStockAfter() const {
  CMaterial stock = m_doc.GetSinarioHeader().m_Stockpile;
  stock.Add(m_outputs);
  stock.Subtract(m_spending);
  return stock;
}

// ---- orders

CRefusal CMining::CheckExpansion(const CBase& base) const {
  constexpr int kMostMined = 9999;
  if (base.m_nMiningAmount >= kMostMined) return "採掘量最大";
  if (base.m_nCivilLevel < kCivilLevelToExpand) return "民度不足";
  // A regional mine pays from its own base. In the central phase the costs already planned come
  // off first, so that two mines can't count on the same iron; this needs an up-to-date
  // m_spending.
  CMaterial stock = base.m_StockNotMoved;
  if (IsCentral()) {
    stock = m_doc.GetSinarioHeader().m_Stockpile;
    stock.Subtract(m_spending);
  }
  // Cement is checked first, so it is the reason given when both are short. A null result means
  // that nothing stands in the way.
  if (stock.GetCementAmount() < base.GetMiningExpansionCementCost(ExpandedBefore(base))) return kNoCement;
  return stock.GetIronAmount() < base.GetMiningExpansionIronCost(ExpandedBefore(base)) ? kNoIron : nullptr;
}

void CMining::FitToCapacity(int nKind) {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // A running copy: each mine's output is added to it, so earlier mines in the list take the room
  // first. With room for 500 and a first mine bringing 300, the next is stepped down until it fits
  // into 200.
  CMaterial stock = header.m_Stockpile;
  for (CBase* p : GetBases(nKind)) {
    const int nMaterial = p->m_nResourceKind, nBefore = p->m_nMiningRate;
    const int nRoom = header.m_StockpileLimit.GetAmount(nMaterial) - stock.GetAmount(nMaterial);
    // An expanding mine counts as 0 here, so the loop leaves its rate alone.
    int nOutput = GetOutput(*p);
    while (nOutput > 0 && nOutput > nRoom) {
      const int nRate = p->m_nMiningRate;
      nOutput = LowerRate(*p);
      if (p->m_nMiningRate == nRate) break;  // a rate from a file that no step leads down from
    }
    if (p->m_nMiningRate != nBefore) NotifyDataChanged(kBaseChanged, p);
    stock.AddAmount(nMaterial, nOutput);
  }
  Forecast();
}

void CMining::StopWhereStockIsFull(int nKind) {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  for (CBase* p : GetBases(nKind)) {
    const int nMaterial = p->m_nResourceKind;
    // Looks at the present stock alone. A mine whose output would overfill a nearly full store
    // keeps its rate.
    if (header.m_Stockpile.GetAmount(nMaterial) >= header.m_StockpileLimit.GetAmount(nMaterial)) ForceRate(*p, 0);
  }
  Forecast();
}

void CMining::SpareLowCivilLevels(int nKind) {
  // Civil levels below 80 get rate 0, levels from 80 to 89 get 50, and from 90 on the rate stays.
  for (CBase* p : GetBases(nKind))
    if (p->m_nCivilLevel < 90 && !CheckRate(*p)) ForceRate(*p, p->m_nCivilLevel < 80 ? 0 : 50);
  Forecast();
}

// ---- the end of the phase

void CMining::Finish() {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  CMaterial mined;
  for (CBase* p : GetBases()) {
    CBase& base = *p;
    // Must be read before TurnExpansionFlags changes the flags it depends on.
    const bool bExpanding = IsExpanding(base);
    if (CanExpandNow()) {
      const bool bAgain = TurnExpansionFlags(base);
      if (bExpanding) {
        // Expansions are paid from the stock that has not moved, while mined material below goes
        // to the moved stock.
        CMaterial& stock = IsCentral() ? header.m_Stockpile : base.m_StockNotMoved;
        stock.SubtractAmount(kIron, base.GetMiningExpansionIronCost(bAgain));
        stock.SubtractAmount(kCement, base.GetMiningExpansionCementCost(bAgain));
        base.ExpandMining(bAgain);
      }
    }
    // An expanding mine brings nothing this phase, and its rate leaves the civil level alone.
    if (bExpanding) continue;
    CMaterial& stock = IsCentral() ? header.m_Stockpile : base.m_StockMoved;
    stock.AddAmount(base.m_nResourceKind, base.GetMiningOutput());
    mined.AddAmount(base.m_nResourceKind, base.GetMiningOutput());
    ApplyRateToCivilLevel(base, base.m_nMiningRate);
  }
  CProductRecord& record = header.m_TurnProduction;
  // The central phase opens a new column and the regional phase adds to it. An empty record gets
  // one in either case, since AddToLatest needs a column to add to.
  if (IsCentral() || record.GetColumnCount() == 0) record.NextTurn();
  constexpr std::pair<int, int> kSeries[] = {
      {kMinedIronOre, kIronOre}, {kMinedBauxite, kBauxite}, {kMinedCrudeOil, kCrudeOil}, {kMinedCement, kCement}};
  for (const auto& [nSeries, nMaterial] : kSeries) record.AddToLatest(nSeries, mined.GetAmount(nMaterial));
  NotifyDataChanged(kBaseChanged);
}
