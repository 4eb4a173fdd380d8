/*
 * Runs the screens on which the player sets the rates of mines or factories and expands them. The
 * works do the reckoning through CWorkplaces, while words, rows, rules and graph series come from
 * methods such as GetRow and GetGraph that suit the kind of screen. Fill chooses the bases for the
 * current filter, and list, menus and drawing all reach a base through its index in m_aShown.
 * Orders go to the works; when a change of a base is reported, Recompute renews the forecast and
 * has everything drawn again.
 */
#include "production/works_view.h"

#include <algorithm>
#include <optional>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "production/rate_dialog.h"
#include "ui/question.h"

namespace {

// kFirstRule has to stay last: the rules take the numbers from it upwards, and OnSpot treats any
// such number as a rule.
enum { kAllRates = CWorksView::kOwnBox + 1, kStockGraph, kOutputGraph, kListBox, kFilterBox, kFirstRule };

// Empty rules get neither a spot nor a number. With two rules filled, the spots are kFirstRule and
// kFirstRule + 1, which OnSpot turns back into 0 and 1.
std::vector<CSpot> MakeSpots(const CWorksLayout& layout) {
  std::vector<CSpot> aSpots{{kAllRates, layout.allRates},
                            {kStockGraph, WorksStockGraph(layout.nGraphLeft)},
                            {kOutputGraph, WorksOutputGraph(layout.nGraphLeft)},
                            {kEndPhase, {.place = kTurnScreenEnd, .lit = kWorksEndLit}}};
  int nRule = kFirstRule;
  for (const CSpotLayout& rule : layout.rules)
    if (!rule.place.IsEmpty()) aSpots.push_back({nRule++, rule});
  return aSpots;
}

}  // namespace

// The spots are made for the base class before m_layout exists, so MakeSpots gets the layout as a
// parameter.
CWorksView::CWorksView(const CScreenEntry& entry, const std::string& strPicture, const CWorksLayout& layout,
                       CWorkplaces& works)
    : CTurnScreen(entry, strPicture, MakeSpots(layout)), m_layout(layout), m_works(works) {}

// The callbacks look rows up in m_aShown when asked, so the list is created without a count and
// gets one from Fill, once the bases are there.
void CWorksView::OnInitialUpdate() {
  m_list.getRow = [this](int i) { return GetRow(*m_aShown[i]); };
  m_list.getMenu = [this](int i) { return GetMenu(*m_aShown[i]); };
  m_list.Create(*this, kListBox, m_layout.list, m_layout.columns);
  // Of each filter the first part is the text shown, the second the kind that OnNotice passes on
  // to Fill.
  m_filter.getRow = [this](int i) { return CListRow{{GetFilters()[i].first}, kWhite, kFilterGround}; };
  m_filter.Create(*this, kFilterBox, m_layout.filter, static_cast<int>(GetFilters().size()));
  Fill();
  Open(&m_list);
}

// m_aShown and the count of the list have to change together, since a row is nothing but an index
// into m_aShown.
void CWorksView::Fill() {
  m_aShown = m_works.GetBases(m_nKind);
  m_list.SetCount(static_cast<int>(m_aShown.size()));
  // A height of 0 leaves the row as it is.
  for (size_t i = 0; i < m_aShown.size(); ++i)
    if (const int nHeight = GetRowHeight(*m_aShown[i])) m_list.SetItemHeightOf(static_cast<int>(i), nHeight);
  m_list.SetCurSel(0);
  Invalidate();
}

// The forecast comes first, so that the list and the screen are drawn with the new figures.
void CWorksView::Recompute() {
  m_works.Forecast();
  m_list.Invalidate();
  Invalidate();
}

// ---- input

void CWorksView::OnDataChanged(int nKind, const void*) {
  // ChangeRate and the menu give their orders without renewing the forecast; that happens here,
  // when the change is reported.
  if (nKind == kBaseChanged || nKind == kBaseOrdered) Recompute();
}

void CWorksView::OnNotice(int nId, ENotice notice) {
  CTurnScreen::OnNotice(nId, notice);
  if (nId == kFilterBox && notice == ENotice::kSelected) {
    m_nKind = GetFilters()[m_filter.GetCurSel()].second;
    Fill();
  }
  if (nId == kListBox && notice == ENotice::kDoubleClicked) ChangeRate(m_aShown[m_list.GetCurSel()]);
  Invalidate();  // the cost of expanding is that of the selected place
}

bool CWorksView::IsSpotSelected(int nSpot) const {
  return (nSpot == kStockGraph && !ShowsOutput()) || (nSpot == kOutputGraph && ShowsOutput());
}

void CWorksView::OnSpot(int nSpot) {
  // ShowsOutput gives a reference, so this sets the choice that IsSpotSelected and the drawing
  // read.
  if (nSpot == kStockGraph || nSpot == kOutputGraph) ShowsOutput() = nSpot == kOutputGraph;
  if (nSpot == kAllRates) ChangeRate(nullptr);
  if (nSpot >= kFirstRule) {
    // Takes the rates of the works before and after the rule. If the two lists are equal the rule
    // had no effect, and the player is told so instead of seeing nothing happen.
    const auto getRates = [this] {
      std::vector<int> rates;
      for (const CBase* p : m_works.GetBases()) rates.push_back(m_works.GetRate(*p));
      return rates;
    };
    const std::vector<int> before = getRates();
    ApplyRule(nSpot - kFirstRule, m_nKind);
    if (getRates() == before) Tell("操業率を変える所はありません。");
  }
  Invalidate();
}

// Expansion is offered just in the turns that allow it, and a base already expanding gets the
// entry to cancel instead. What is refused stays in the menu in red, and choosing it tells the
// reason. The actions hold a reference to the base, which must outlive the menu.
CActionMenu CWorksView::GetMenu(CBase& base) {
  CActionMenu menu = RecordMenu(base);
  if (m_works.CanExpandNow()) {
    const std::string strExpand = base.GetName() + "の" + GetExpansionWord();
    if (m_works.IsExpanding(base)) {
      menu.push_back({base.GetName() + "の" + GetCancelWord(), [this, &base] { m_works.CancelExpansion(base); }});
    } else {
      const CRefusal why = m_works.CheckExpansion(base);
      menu.push_back({strExpand + "(&E)",
                      [this, &base, why] {
                        if (why) return Tell(why);
                        m_works.Expand(base);
                      },
                      true, why ? kRed : kMenuText});
    }
  }
  menu.push_back(
      {"操業率変更(&R)", [this, &base] { ChangeRate(&base); }, true, m_works.CheckRate(base) ? kRed : kMenuText});
  return menu;
}

// Null stands for the bases of the current filter together; then no single base is checked and the
// texts are the general ones of the layout.
void CWorksView::ChangeRate(CBase* pBase) {
  if (const CRefusal why = pBase ? m_works.CheckRate(*pBase) : nullptr) return Tell(why);
  const CDimmed dimmed(*this);
  std::vector<CListCell> aTexts(GetRateLayout().all.begin(), GetRateLayout().all.end());
  if (pBase) {
    aTexts = GetRateTexts(*pBase);
    // GetRateTexts leaves out the name, which belongs in the first cell of the dialog.
    aTexts.insert(aTexts.begin(), pBase->GetName());
  }
  const std::optional<int> nRate = CRateDlg(this, GetRateLayout(), std::move(aTexts)).Choose();
  // No value means that the dialog was closed without a choice, so the rates stay.
  if (!nRate) return;
  if (pBase)
    m_works.SetRate(*pBase, *nRate);
  else
    m_works.SetRates(m_nKind, *nRate);
}

// ---- what is seen

CListCell CWorksView::GetStateCell(const CBase& base) const {
  constexpr CColor kExpandingText(0, 255, 255);
  const std::string strWord = GetExpansionWord();
  // An earlier expansion counts just in a turn in which one can expand. Then a base expanding
  // again is marked as continuous and one that is not as expanded last time; in other turns both
  // marks are left out.
  const bool bBefore = m_works.CanExpandNow() && m_works.ExpandedBefore(base);
  if (m_works.IsExpanding(base)) return {(bBefore ? "連続" : "") + strWord, kExpandingText};
  return bBefore ? "前回" + strWord : std::string("通常");
}

// The faces from the strip go over the background first and the figures and lines on top. The
// title of the stocks needs no copy, being part of the picture.
void CWorksView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  if (m_works.CanExpandNow())
    canvas.Draw(GetBackground(), CSpotLayout{.place = kWorksExpansionTurn}.Face(kWorksExpansionTurnFace),
                CPoint{kWorksExpansionTurn.left, kWorksExpansionTurn.top});
  DrawStocks(canvas);
  DrawExpansion(canvas);
  if (ShowsOutput()) {
    const CRect title = WorksGraphTitle(m_layout.nGraphLeft);
    canvas.Draw(GetBackground(), CSpotLayout{.place = title}.Face(kWorksOutputTitle), CPoint{title.left, title.top});
  }
  DrawGraph(canvas);
}

void CWorksView::DrawStocks(CCanvas& canvas) const {
  const CMaterial& stockpile = ActiveDoc().GetSinarioHeader().m_Stockpile;
  // The forecast is asked for just where the screen has a column for it. An amount can fall below
  // zero there and is then red.
  const CMaterial after = m_layout.nStockAfterLeft ? GetStockAfter() : CMaterial();
  for (int i = 0; i < kMaterialCount; ++i) {
    canvas.Text(WorksStockCell(m_layout.nStockLeft, i), std::to_string(stockpile.GetAmount(i)), FontGothic14, kWhite,
                kRight);
    if (m_layout.nStockAfterLeft)
      canvas.Text(WorksStockCell(m_layout.nStockAfterLeft, i), std::to_string(after.GetAmount(i)), FontGothic14,
                  after.GetAmount(i) < 0 ? kRed : kWhite, kRight);
  }
}

void CWorksView::DrawExpansion(CCanvas& canvas) const {
  const int i = m_list.GetCurSel();
  // Without a selected place the cells stay empty, and m_aShown must not be indexed.
  if (i < 0) return;
  const CBase& base = *m_aShown[i];
  const CExpansion expansion = GetExpansion(base);
  // The works are asked just when an expansion could be ordered now. Otherwise why stays null, and
  // the reason, that it is under way or that the turn is wrong, is shown in white.
  const CRefusal why = m_works.IsExpanding(base) || !m_works.CanExpandNow() ? nullptr : m_works.CheckExpansion(base);
  const std::string strReason = m_works.IsExpanding(base) ? std::string(GetExpansionWord()) + "中"
                                : !m_works.CanExpandNow() ? "1・6ターンのみ"
                                : why                     ? why
                                                          : "可能";
  // The reason is compared by its text, so the amount of iron or cement turns red just when it is
  // what the refusal names.
  DrawCells(canvas, WorksExpansionCells(m_layout.expansion),
            {base.GetName(),
             std::to_string(expansion.nStep),
             {std::to_string(expansion.nIron), strReason == kNoIron ? kRed : kWhite},
             {std::to_string(expansion.nCement), strReason == kNoCement ? kRed : kWhite}});
  canvas.Text(WorksExpansionReason(m_layout.expansion), strReason, FontGothic14, why ? kRed : kWhite, kCenter);
}

// Draws each series relative to its first column: the line starts at nBegin and rises 86 pixels
// for every nScale gained. With nBegin 470, nScale 1000 and 500 more than at the start, y is 470 -
// 43 = 427. nScale must not be 0.
void CWorksView::DrawGraph(CCanvas& canvas) const {
  constexpr int kRise = 86, kWidth = 3;
  const CProductRecord& record = ActiveDoc().GetSinarioHeader().m_ProductionHistory;
  // Ten points at most, as the tenth lies on the right edge; a single one makes no line.
  const int nColumns = std::min(record.GetColumnCount(), kWorksGraphSteps + 1);
  if (nColumns < 2) return;
  const CRect clip = canvas.SetClip(WorksGraph(m_layout.nGraphLeft).Inflated(1));  // the lines are thick
  for (const CGraphLine& line : GetGraph()) {
    const CGraphLine::CSeries& series = ShowsOutput() ? line.output : line.stock;
    std::vector<CPoint> aPoints;
    for (int i = 0; i < nColumns; ++i) {
      // Reckoned in 64 bits and clamped to the graph before the cast, so that large amounts
      // neither overflow nor leave the frame.
      const int64_t nMore = record.Get(series.nSeries, i) - record.Get(series.nSeries, 0);
      const int y = static_cast<int>(
          std::clamp<int64_t>(line.nBegin - nMore * kRise / series.nScale, kWorksGraphTop, kWorksGraphBottom));
      aPoints.push_back({m_layout.nGraphLeft + kWorksGraphStep * i, y});
    }
    canvas.Polyline(aPoints, series.color, kWidth);
  }
  // Gives back the clip that SetClip returned, or later drawing would be cut to the graph.
  canvas.SetClip(clip);
}
