/*
 * Fits the general works screen to mines by supplying its filters, rows, graph and rule choices.
 * The screen entry settles at construction whether central or regional mines are shown, and
 * m_mining does the calculating. Texts are built afresh from the bases and m_mining at each call,
 * so a changed rate shows up at the next one.
 */
#include "production/mining_view.h"

#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {

// Each line pairs the held and the mined series of one material, in one colour.
constexpr CGraphLine kGraph[] = {{452, {kHeldIronOre, 100000, kGreen}, {kMinedIronOre, 50000, kGreen}},
                                 {462, {kHeldBauxite, 50000, kBlue}, {kMinedBauxite, 10000, kBlue}},
                                 {472, {kHeldCrudeOil, 200000, kYellow}, {kMinedCrudeOil, 20000, kYellow}},
                                 {482, {kHeldCement, 50000, kCyan}, {kMinedCement, 2000, kCyan}}};

}  // namespace

CMineProductView::CMineProductView(const CScreenEntry& entry)
    : CWorksView(entry, entry.bCentral ? "product1a.bmp" : "product1b.bmp",
                 entry.bCentral ? kCentralMines : kRegionalMines, m_mining),
      m_mining(ActiveDoc(), entry.bCentral, entry.bPhaseStart) {}

void CMineProductView::FinishPhase() {
  // The results must be booked before the end of the phase is posted.
  m_mining.Finish();
  PostPhaseEnd();
}

// The number beside each text is the material kind, with kAllKinds for the entry that doesn't
// filter.
std::vector<std::pair<std::string, int>> CMineProductView::GetFilters() const {
  std::vector<std::pair<std::string, int>> aFilters{{"全部", kAllKinds}};
  for (const int nMaterial : kMinedMaterials)
    aFilters.emplace_back(nMaterial == kCement ? "セメント" : MaterialNames[nMaterial], nMaterial);
  return aFilters;
}

void CMineProductView::ApplyRule(int nRule, int nKind) {
  if (nRule == 1) return m_mining.SpareLowCivilLevels(nKind);
  // Central output goes into the national stockpile, so rates can be fitted to the room there.
  // Regional output stays at the bases, so the rule merely stops mines whose material is already
  // full nationally.
  m_mining.IsCentral() ? m_mining.FitToCapacity(nKind) : m_mining.StopWhereStockIsFull(nKind);
}

// Refers to the flag in the document's header, so a change made through it outlasts this view.
bool& CMineProductView::ShowsOutput() const { return ActiveDoc().GetSinarioHeader().m_bMineGraph; }
std::span<const CGraphLine> CMineProductView::GetGraph() const { return kGraph; }

CWorksView::CExpansion CMineProductView::GetExpansion(const CBase& base) const {
  // Step and costs must use the same flag, or the screen would show a price that belongs to
  // another step.
  const bool bAgain = m_mining.ExpandedBefore(base);
  return {base.GetMiningExpansionStep(bAgain), base.GetMiningExpansionIronCost(bAgain),
          base.GetMiningExpansionCementCost(bAgain)};
}

// ---- what is seen

CListRow CMineProductView::GetRow(const CBase& base) const {
  const auto held = [&](int nMaterial) { return std::to_string(base.GetMaterialTotal(nMaterial)); };
  // The output comes from m_mining and therefore reads 0 while the mine expands.
  CListRow row{{base.GetName(), RegionNames[base.m_nRegion], MaterialNames[base.m_nResourceKind],
                std::to_string(base.m_nPublicOrder), std::to_string(base.m_nCivilLevel),
                Format("%d%%", base.m_nMiningRate), Format("%5d/%4d", m_mining.GetOutput(base), base.m_nMiningAmount)}};
  // Regional expansions are paid from the base's own iron and cement, so these are listed too. The
  // unary plus turns the constants into int, which gives the braced list a single type.
  if (!m_mining.IsCentral())
    for (const int nMaterial : {base.m_nResourceKind, +kIron, +kCement}) row.aCells.emplace_back(held(nMaterial));
  row.aCells.push_back(GetStateCell(base));
  return row;
}

// Takes the output from the base itself, so it shows what the rate would yield even while the mine
// expands.
std::vector<CListCell> CMineProductView::GetRateTexts(const CBase& base) const {
  return {MaterialNames[base.m_nResourceKind], std::to_string(base.m_nCivilLevel),
          Format("%5d/%4d", base.GetMiningOutput(), base.m_nMiningAmount), Format("%d%%", base.m_nMiningRate)};
}

void CMineProductView::DrawContents(CCanvas& canvas) {
  CWorksView::DrawContents(canvas);
  // The index picks both the cell and the material, so kMinedMaterials must keep the order of the
  // cells in the picture.
  for (int i = 0; i < static_cast<int>(std::size(kMinedMaterials)); ++i)
    canvas.Text(MineOutputCell(i), std::to_string(m_mining.GetOutputs().GetAmount(kMinedMaterials[i])), FontGothic14,
                kWhite, kRight);
}
