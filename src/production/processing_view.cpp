/*
 * Shows the factories of the central or regional bases, with the refinery's mode, the yields and
 * the totals of the phase. The figures come from m_processing, whose forecast fills the rows and
 * totals; the list, the filters and the expansions are run by CWorksView, which asks for their
 * contents through the overrides. Choosing a mode writes it to the scenario header and then has
 * the forecast made anew. FinishPhase warns from the last forecast, commits it and ends the phase.
 */
#include "production/processing_view.h"

#include <algorithm>

#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// Both tables are indexed by the refinery mode itself, not by a row of the combo box.
constexpr const char* kModeNames[] = {"高精度", "標準", "低精度"};
constexpr const char* kYields[] = {"重油45＋軽油5", "重油40＋軽油10", "重油35＋軽油15"};

constexpr CColor kOrange(255, 156, 0);
// Each line pairs a held amount with a made one in the same colour, except that heavy oil is
// paired with synthetic oil in magenta.
constexpr CGraphLine kGraph[] = {{447, {kHeldIron, 50000, kGreen}, {kMadeIron, 1000, kGreen}},
                                 {454, {kHeldAluminium, 1000, kBlue}, {kMadeAluminium, 400, kBlue}},
                                 {461, {kHeldLightOil, 50000, kYellow}, {kRefinedOil, 800, kYellow}},
                                 {468, {kHeldHeavyOil, 100000, kOrange}, {kSyntheticOil, 500, kMagenta}},
                                 {475, {kHeldAmmunition, 10000, kRed}, {kMadeAmmunition, 500, kRed}}};

// The material indexes a table of names, so callers first rule out the negative value that stands
// for none.
std::string FlowText(const char* pszFormat, const CMaterialFlow& flow) {
  return Format(pszFormat, MaterialNames[flow.nMaterial], flow.nAmount);
}

}  // namespace

// The base class is constructed before m_processing, so its constructor may bind the reference but
// not use the object. m_aModes comes last because it asks m_processing.
CMakeProductView::CMakeProductView(const CScreenEntry& entry)
    : CWorksView(entry, entry.bCentral ? "product2a.bmp" : "product2b.bmp",
                 entry.bCentral ? kCentralFactories : kRegionalFactories, m_processing),
      m_processing(ActiveDoc(), entry.bCentral, entry.bPhaseStart),
      m_aModes(m_processing.GetRefineryModes()) {}

void CMakeProductView::OnInitialUpdate() {
  m_mode.getRow = [this](int i) { return CListRow{{kModeNames[m_aModes[i]]}, kWhite, kFilterGround}; };
  m_mode.Create(*this, kOwnBox, kRefineryMode, static_cast<int>(m_aModes.size()));
  // The mode is sure to be found, since the constructor of CProcessing has replaced one that the
  // list lacks.
  const auto it = std::ranges::find(m_aModes, ActiveDoc().GetSinarioHeader().m_nRefineryMode);
  m_mode.SetCurSel(static_cast<int>(it - m_aModes.begin()));
  // Regionally the mode is shown but can't be changed, so both phases of a turn refine alike.
  m_mode.EnableWindow(m_processing.IsCentral());
  CWorksView::OnInitialUpdate();
}

void CMakeProductView::FinishPhase() {
  // Has to precede Finish: GetRunningOut compares the present stockpile with the forecast, and the
  // commit would change the stockpile.
  if (m_processing.IsCentral())
    for (const int nMaterial : m_processing.GetRunningOut())
      Tell(Format(
          "国家備蓄の%sは、あと%dターンほどで尽きます。\n採れる根拠地から本土へ船で運ぶか、中立国から買ってください。",
          MaterialNames[nMaterial], CProcessing::kTurnsOfWarning));
  m_processing.Finish();
  PostPhaseEnd();
}

void CMakeProductView::OnNotice(int nId, ENotice notice) {
  if (nId == kOwnBox && notice == ENotice::kSelected) {
    // Row and mode can differ: at octane 100 the list starts with standard, so row 0 means mode 1.
    // The header is written first because the forecast reads the mode there.
    ActiveDoc().GetSinarioHeader().m_nRefineryMode = m_aModes[m_mode.GetCurSel()];
    Recompute();
  }
  CWorksView::OnNotice(nId, notice);
}

std::vector<std::pair<std::string, int>> CMakeProductView::GetFilters() const {
  constexpr int kKinds[] = {kIronWorks,      kRefinery,       kOilRefinery,   kSyntheticOilPlant, kAmmunitionFactory,
                            kNavyAirFactory, kArmyAirFactory, kEngineFactory, kLandWeaponFactory, kChassisFactory};
  // The first entry stands for no restriction; kAllKinds makes a rule apply to each kind.
  std::vector<std::pair<std::string, int>> aFilters{{"全部", kAllKinds}};
  for (const int nKind : kKinds) aFilters.emplace_back(FactoryNames[nKind], nKind);
  return aFilters;
}

void CMakeProductView::ApplyRule(int nRule, int nKind) {
  // nRule counts from 0 and skips kNoRule, so 0 is the rule for short input; it has to be 0 to 2.
  constexpr CProcessing::ERule kRules[] = {CProcessing::kWhereInputIsShort, CProcessing::kWhereStockIsFull,
                                           CProcessing::kWhereCivilLevelIsLow};
  m_processing.ApplyRule(kRules[nRule], nKind);
}

// Returns a reference into the scenario header, so what the caller sets is kept with the game's
// data.
bool& CMakeProductView::ShowsOutput() const { return ActiveDoc().GetSinarioHeader().m_bMakeGraph; }
std::span<const CGraphLine> CMakeProductView::GetGraph() const { return kGraph; }

CWorksView::CExpansion CMakeProductView::GetExpansion(const CBase& base) const {
  // Whether the base has expanded before decides both the step and the costs, so the three values
  // have to use the same answer.
  const bool bAgain = m_processing.ExpandedBefore(base);
  return {base.GetFactoryExpansionStep(bAgain), base.GetFactoryExpansionIronCost(bAgain),
          base.GetFactoryExpansionCementCost(bAgain)};
}

// ---- what is seen

int CMakeProductView::GetRowHeight(const CBase& base) const {
  // GetRow puts the two oils of these plants on separate lines of one cell.
  constexpr int kTwoLines = 32;  // for light and heavy oil
  return base.m_nFactoryKind == kOilRefinery || base.m_nFactoryKind == kSyntheticOilPlant ? kTwoLines : 0;
}

CListRow CMakeProductView::GetRow(const CBase& base) const {
  const CProcessing::CWork& work = m_processing.GetWork(base);
  const auto stock = [&](int nMaterial) { return Format("%7d", base.m_StockNotMoved.GetAmount(nMaterial)); };
  // Shown where a factory makes no material. The dashes are as wide as the formats: 4 + 1 + 7 for
  // a product, 7 for a stock.
  std::string strProducts = "----:-------", strStocks = "-------";
  if (work.products[0].nMaterial >= 0) {
    strProducts = FlowText("%-4s:%7d", work.products[0]);
    strStocks = stock(work.products[0].nMaterial);
  }
  // The stock gets its line break together with the product, so that each stock stands beside its
  // oil.
  if (work.products[1].nMaterial >= 0) {
    strProducts += "\n" + FlowText("%-4s:%7d", work.products[1]);
    strStocks += "\n" + stock(work.products[1].nMaterial);
  }
  CListRow row{{base.GetName(), RegionNames[base.m_nRegion], ShortFactoryNames[base.m_nFactoryKind],
                std::to_string(base.m_nPublicOrder), std::to_string(base.m_nCivilLevel),
                Format("%d%%", base.m_nFactoryRate), Format("%5d/%4d", work.nOutput, base.m_nProductionPower)}};
  const CColor color = work.bShort ? kRed : kWhite;  // the input doesn't suffice for that output
  // Central factories draw on the shared stockpile, so input and stocks per base appear on the
  // regional screen alone. The cells are added in the order of the columns.
  if (!m_processing.IsCentral()) {
    const int nInput = work.input.nMaterial;
    // Without an input the total isn't looked up, as the index would be negative. The 15 dashes
    // match 7 + 1 + 7.
    const CMaterialFlow held{nInput, nInput < 0 ? 0 : base.GetMaterialTotal(nInput)};
    row.aCells.emplace_back(nInput < 0 ? std::string(15, '-') : FlowText("%-7s:%7d", held), color);
  }
  row.aCells.emplace_back(strProducts, color);
  if (!m_processing.IsCentral())
    for (const std::string& strStock : {strStocks, stock(kIron), stock(kCement)}) row.aCells.emplace_back(strStock);
  row.aCells.push_back(GetStateCell(base));
  return row;
}

std::vector<CListCell> CMakeProductView::GetRateTexts(const CBase& base) const {
  // Takes the output from the base, not from the forecast, so it follows the rate at once and
  // shows a figure even for a factory that is expanding.
  return {ShortFactoryNames[base.m_nFactoryKind], std::to_string(base.m_nCivilLevel),
          Format("%4d/%3d", base.GetProductionOutput(), base.m_nProductionPower), Format("%d%%", base.m_nFactoryRate)};
}

void CMakeProductView::DrawContents(CCanvas& canvas) {
  CWorksView::DrawContents(canvas);
  DrawRefinery(canvas);
  DrawTotals(canvas);
  if (!ShowsOutput()) return;
  const CRect legend =
      WorksOutputLegend((m_processing.IsCentral() ? kCentralFactories : kRegionalFactories).nGraphLeft);
  // Copied from the background picture after the base class has drawn, so that the legend lies on
  // top.
  canvas.Draw(GetBackground(), CSpotLayout{.place = legend}.Face(kWorksOutputLegendFace),
              CPoint{legend.left, legend.top});
}

void CMakeProductView::DrawRefinery(CCanvas& canvas) const {
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  canvas.Text(kRefineryCrude, "原油100");
  // Each text adds up to 50 from 100 of crude oil; the mode only shifts the share, from 45 and 5
  // to 35 and 15.
  canvas.Text(kRefineryYield, kYields[header.m_nRefineryMode]);
  canvas.Text(kOctaneNow, std::to_string(header.m_nOctane), FontGothic14, kWhite, kCenter);
  canvas.Text(kOctaneAfter, std::to_string(m_processing.GetOctaneAfter()), FontGothic14, kWhite, kCenter);
}

void CMakeProductView::DrawTotals(CCanvas& canvas) const {
  const CMaterial &consumed = m_processing.GetConsumed(), &produced = m_processing.GetProduced(),
                  &synthetic = m_processing.GetSyntheticOil();
  const auto write = [&](const CRect& place, const char* pszName, int nAmount) {
    canvas.Text(place, Format("%s%8d", pszName, nAmount), FontGothic14, kWhite, kCenter);
  };
  // Relies on the processing kinds being consecutive. These are outputs at the set rates, while
  // the cells below show what is really used and made.
  for (int nKind = kIronWorks; nKind <= kAmmunitionFactory; ++nKind)
    canvas.Text(FactoryTotalCell(nKind), Format("%6d", m_processing.GetProduction(nKind)), FontGothic14, kWhite,
                kCenter);
  write(FactoryInputCell(kIronWorks), "鉄鉱石 :", consumed.GetIronOreAmount());
  write(FactoryInputCell(kRefinery), "ﾎﾞｰｷｻｲﾄ:", consumed.GetBauxiteAmount());
  write(FactoryInputCell(kOilRefinery), "原油   :", consumed.GetAmount(kCrudeOil));
  // The plants for synthetic oil have no input total, so the cell shows their efficiency instead.
  canvas.Text(FactoryInputCell(kSyntheticOilPlant),
              Format("生産効率%1.1f倍", ActiveDoc().GetSinarioHeader().m_dSyntheticOilEfficiency), FontGothic14, kWhite,
              kCenter);
  write(FactoryInputCell(kAmmunitionFactory), "鉄     :", consumed.GetIronAmount());
  write(FactoryProductCell(kIronWorks, 0), "鉄  :", produced.GetIronAmount());
  write(FactoryProductCell(kRefinery, 0), "ｱﾙﾐ :", produced.GetAmount(kAluminium));
  write(FactoryProductCell(kAmmunitionFactory, 0), "弾薬:", produced.GetAmmunitionAmount());
  // Both kinds make the same two oils, so each reads its own tally; from a shared one the
  // refineries' oil couldn't be told from the synthetic.
  for (const auto& [nKind, pOil] : {std::pair{kOilRefinery, &produced}, std::pair{kSyntheticOilPlant, &synthetic}}) {
    write(FactoryProductCell(nKind, 0), "軽油:", pOil->GetLightOilAmount());
    write(FactoryProductCell(nKind, 1), "重油:", pOil->GetHeavyOilAmount());
  }
}
