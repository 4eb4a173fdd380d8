/*
 * Drives a development screen from its layout and a CDevelopment that the derived view owns. The
 * derived constructor hands that over with SetDevelopment(), after which OnInitialUpdate() can
 * fill the lists. A click on a symbol goes through OnSpot() to the derived Command(), which may
 * call Run() for the dialog; ending the phase calls Finish(). Changes come back through onChange
 * and cause a repaint.
 */
#include "development/development_view.h"

#include "data/world/days.h"
#include "platform/text.h"
#include "ui/cursor_back.h"

namespace {

// The symbol of line i gets the id nFirst + i, and IsSpotEnabled() and OnSpot() subtract the same
// start to find the line again. An own spot with id 0 means that there is none.
std::vector<CSpot> GetSpots(const CDevelopmentLayout& layout, int nFirst, CSpot own) {
  std::vector<CSpot> aSpots{{kEndPhase, {.place = kTurnScreenEnd, .lit = layout.endLit}}};
  for (int i = 0; i < static_cast<int>(layout.lines.size()); ++i)
    aSpots.push_back({.nId = nFirst + i,
                      .layout = {.place = layout.symbol.Moved(layout.step.x * i, layout.step.y * i)},
                      .bBrightens = true});
  if (own.nId) aSpots.push_back(own);
  return aSpots;
}

std::vector<CSpot> GetSpots(const CDevelopCommandLayout& layout) {
  std::vector<CSpot> aSpots;
  for (const CDevelopCommand& command : layout.commands) aSpots.push_back({command.id, command.button});
  return aSpots;
}

std::string PointsText(const CDevelopmentItem& item) { return Format("%3d/%3d", item.nPoints, item.nRequired); }

}  // namespace

// ---- the screen

CDevelopmentView::CDevelopmentView(const CScreenEntry& entry, const std::string& strPicture,
                                   const CDevelopmentLayout& layout, CSpot own)
    : CTurnScreen(entry, strPicture, GetSpots(layout, kFirstSymbol, own), &layout.information), m_layout(layout) {}

void CDevelopmentView::SetDevelopment(CDevelopment& development) {
  // Only the address is kept, so the development must live as long as the view uses it.
  m_pDevelopment = &development;
  development.onChange = [this] { OnDataChanged(); };
}

void CDevelopmentView::OnInitialUpdate() {
  for (int i = 0; i < GetLineCount(); ++i) {
    CNotifyListBox& list = m_aLists[i];
    // The rows are fetched when they are needed, so no texts are stored here. The line number is
    // captured by value, as the loop variable is gone by then.
    list.getRow = [=, this](int nRow) { return CListRow{GetRow(i, nRow)}; };
    list.getMenu = [=, this](int nRow) { return GetMenu(i, nRow); };
    list.Create(*this, kFirstControl + i, m_layout.list.Moved(m_layout.step.x * i, m_layout.step.y * i),
                m_layout.columns);
    list.Refill(m_pDevelopment->GetCount(i));
    if (SelectsFirst()) list.SetCurSel(0);
    // Scrolls to what is being developed, so that finished entries before it do not fill the
    // visible part.
    list.SetTopIndex(m_pDevelopment->GetCurrent(i));
  }
  Open(&m_aLists[0]);
}

void CDevelopmentView::OnDataChanged() {
  // The rows ask for their texts again when painted, but their number remains the one given to
  // Refill().
  for (CNotifyListBox& list : m_aLists) list.Invalidate();
  Invalidate();
}

void CDevelopmentView::FinishPhase() {
  // Reports appear while this runs, so the player has seen them before the end of the phase is
  // posted.
  m_pDevelopment->Finish();
  PostPhaseEnd();
}

bool CDevelopmentView::IsSpotEnabled(int nSpot) const {
  // The phase can be ended at any time, whereas a symbol needs a line at work and no information
  // on the screen. Command() relies on this when it takes the current record.
  return nSpot == kEndPhase || (!IsInformation() && m_pDevelopment->IsAtWork(nSpot - kFirstSymbol));
}

void CDevelopmentView::OnSpot(int nSpot) {
  // Set before the command, so that the symbol stays bright while its window is open; Run() takes
  // it back.
  m_nCommanded = nSpot - kFirstSymbol;
  Command(m_nCommanded);
  OnDataChanged();
}

int CDevelopmentView::Run(CDevelopCommandDlg& dialog) {
  // Both objects last until the function returns and so cover the whole time of the dialog.
  const CDimmed dimmed(*this);
  const CCursorBack back;
  const int nCommand = dialog.DoModal();
  m_nCommanded = CDevelopment::kNone;
  // Done here because the dialog sees the development as const. Prefer() ignores a line that
  // already has the preference.
  if (nCommand == kPrefer) m_pDevelopment->Prefer(dialog.GetLine());
  return nCommand;
}

// ---- what it shows

std::vector<CListCell> CDevelopmentView::GetRow(int nLine, int i) const {
  const CDevelopmentItem item = m_pDevelopment->GetItem(nLine, i);
  return {item.strName, item.pszState, PointsText(item)};
}

void CDevelopmentView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  for (int i = 0; i < GetLineCount(); ++i) {
    const CPoint at{m_layout.step.x * i, m_layout.step.y * i};
    CCanvas part = canvas.GetPart({at.x, at.y, kSize.cx, kSize.cy});
    DrawLine(part, i);
  }
  const std::vector<const char*> aNotes = GetNotes();
  for (size_t i = 0; i < aNotes.size(); ++i) {
    // Counts the notes that follow, so the last one gets 0 and stands lowest.
    const int nBelow = static_cast<int>(aNotes.size() - 1 - i);
    canvas.TextAt(m_layout.lowestNote - CPoint{0, nBelow * m_layout.noteStep}, aNotes[i], FontGothic14, kYellow);
  }
}

// On the place of the first one.
void CDevelopmentView::DrawLine(CCanvas& canvas, int nLine) {
  DrawSymbolOf(canvas, m_layout.symbol.TopLeft(), nLine);
  if (nLine == m_nCommanded) canvas.Brighten(m_layout.symbol);
  // The bitmap has the mark in its strip of faces and not on the lines, so it is copied to the
  // preferred one.
  if (nLine == m_pDevelopment->GetPreferred())
    canvas.Draw(GetBackground(), CSpotLayout{.place = m_layout.preferred}.Face(kPreferredFace),
                m_layout.preferred.TopLeft());
  // An idle line ends here. What follows needs a current item, and so does GetData() in the
  // derived views.
  if (!m_pDevelopment->IsAtWork(nLine)) return DrawCells(canvas, m_layout.progress, {"", "", "---/---"});
  const CDevelopmentItem item = m_pDevelopment->GetItem(nLine, m_pDevelopment->GetCurrent(nLine));
  const std::optional<int> nTurn = m_pDevelopment->GetCompletionTurn(nLine);
  // Without a forecast, as for an item that requires no points, the date is given as undecided.
  DrawCells(canvas, m_layout.progress,
            {item.strName, item.pszState, PointsText(item), nTurn ? CDays(*nTurn).FormatPadded() : "未定"});
  DrawCells(canvas, m_layout.data, GetData(nLine));
  canvas.Gauge(m_layout.gauge, item.nRequired, item.nPoints);
}

// ---- the commands

CDevelopCommandDlg::CDevelopCommandDlg(CWnd* pParent, const std::string& strPicture,
                                       const CDevelopCommandLayout& layout, const CDevelopment& development, int nLine)
    : CPictureDialog(pParent, "開発", strPicture, layout.size, GetSpots(layout)),
      m_layout(layout),
      m_development(development),
      m_nLine(nLine) {}

void CDevelopCommandDlg::DrawContents(CCanvas& canvas) {
  const CRect& heading = m_layout.heading;
  if (m_nLine > 0)
    canvas.Draw(GetBackground(),
                CRect::At(m_layout.otherHeadings.x, m_layout.otherHeadings.y + (m_nLine - 1) * heading.Height(),
                          heading.Width(), heading.Height()),
                heading.TopLeft());
  // Needs a line at work, since the place in the line would otherwise be kNone.
  canvas.Text(m_layout.name, m_development.GetItem(m_nLine, m_development.GetCurrent(m_nLine)).strName);
}
