/*
 * Shows the eight lines and four makers of aircraft development and takes the player's clicks on
 * them. The state is kept in m_development; each drawing asks it anew, so after a dialog the
 * window only has to be invalidated. A click on a line lists its candidates while information is
 * on, and otherwise opens the dialog for orders. At the end of the phase Finish works out the
 * results before the end is posted.
 */
#include "development/air_development_view.h"

#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "data/world/sinario_header.h"
#include "development/air_development_dialogs.h"
#include "development/air_development_layout.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/cells.h"
#include "ui/cursor_back.h"
#include "ui/symbols.h"

namespace {
constexpr int kFirstLine = kFirstControl;

// The line spots come first, so spot i belongs to line i and its id is kFirstLine + i; OnSpot and
// GetMenuAt rely on this. The end button has to stay last.
constexpr auto kSpots = [] {
  std::array<CSpot, CAirDevelopment::kLines + 1> spots{};
  for (int i = 0; i < CAirDevelopment::kLines; ++i) {
    const CPoint at = AirDevelopmentPanel(i);
    spots[i] = {
        .nId = kFirstLine + i, .layout = {.place = kAirDevelopmentSymbol.Moved(at.x, at.y)}, .bBrightens = true};
  }
  spots.back() = {kEndPhase, {.place = kTurnScreenEnd, .lit = kAirDevelopmentEndLit}};
  return spots;
}();
}  // namespace

CAirDevelopmentView::CAirDevelopmentView(const CScreenEntry& entry)
    : CTurnScreen(entry, "DEVELOP3.bmp", kSpots, &kAirDevelopmentInformation),
      m_development(ActiveDoc(), entry.bPhaseStart) {}

void CAirDevelopmentView::FinishPhase() {
  Invalidate();  // behind the news stands what has come of it
  m_development.Finish();
  PostPhaseEnd();
}

bool CAirDevelopmentView::IsSpotEnabled(int nSpot) const {
  // Tested first, as this id less kFirstLine is no line.
  if (nSpot == kEndPhase) return true;
  const int nLine = nSpot - kFirstLine;
  // An empty line with no undeveloped type left has nothing to offer, so it can't be clicked.
  return m_development.GetType(nLine) || m_development.HasUndeveloped(nLine);
}

void CAirDevelopmentView::OnSpot(int nSpot) {
  const int nLine = nSpot - kFirstLine;
  const CDimmed dimmed(*this);
  if (IsInformation()) {
    CAirDevelopStartDlg(this, m_development.GetCandidates(nLine), true).DoModal();
    return;
  }
  const CCursorBack back;
  CAirDevelopCommandDlg(this, m_development, nLine).DoModal();
  // An order can change the makers' table as well as the line, so everything is drawn again.
  Invalidate();
}

CActionMenu CAirDevelopmentView::GetMenuAt(CPoint at) {
  for (int i = 0; i < CAirDevelopment::kLines; ++i)
    if (CAir* const pType = m_development.GetType(i); pType && kSpots[i].layout.place.Contains(at))
      return RecordMenu(*pType);
  return {};
}

// ---- what is shown

void CAirDevelopmentView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  for (int i = 0; i < CAirDevelopment::kLines; ++i) DrawLine(canvas, i);
  for (int i = 0; i < CAirDevelopment::kMakers; ++i) DrawMaker(canvas, i);
  CPoint note = kAirDevelopmentNote;
  // The third note is blank while information is on, as a click gives no commands then.
  for (const char* pszNote :
       {"※3機種以上を開発するメーカーは疲労度が増え、", "　10以上で停滞し、50で止まる。1機種以下なら減る。",
        IsInformation() ? "" : "※兵器アイコンをクリックして各種コマンドを発行可能。"}) {
    canvas.TextAt(note, pszNote, FontGothic14, kYellow);
    note.y += kAirDevelopmentNoteStep;
  }
}

void CAirDevelopmentView::DrawLine(CCanvas& canvas, int nLine) {
  const CPoint at = AirDevelopmentPanel(nLine);
  const CPicture& signs = GetBackground();
  const auto draw = [&](const CRect& sign, const CRect& place) { canvas.Draw(signs, sign, at + place.TopLeft()); };
  const CRect gauge = kAirDevelopmentGauge.Moved(at.x, at.y);
  const CPoint symbol = at + kAirDevelopmentSymbol.TopLeft();

  const CAir* const pType = m_development.GetType(nLine);
  if (!pType) {
    // The first picture means that there are types left to develop, the second that there are
    // none.
    DrawSmallPicture(canvas, symbol, m_development.HasUndeveloped(nLine) ? "AIRSYMX.bmp" : "AIRSYMXX.bmp");
    DrawCells(canvas, AirDevelopmentCells(nLine), {std::string(14, '-')});
    canvas.Fill(gauge, kDarkGrey);
    return;
  }
  DrawAirSymbol(canvas, symbol, pType->m_nSmallGraphic);
  draw(kAirDevelopmentModels[pType->m_bBaseModel ? 0 : 1], kAirDevelopmentModel);
  if (const int nRoll = m_development.GetRoll(nLine); nRoll != kNotRolled)
    draw(kAirDevelopmentRolls[nRoll == kProgress ? 0 : 1], kAirDevelopmentRoll);
  draw(DevelopmentSign(kAirDevelopmentSigns, pType->m_nDevelopmentState), kAirDevelopmentState);
  canvas.Gauge(gauge, pType->m_nRequiredPoints, pType->m_nCurrentPoints);

  const CEngine* const pEngine = pType->m_pEngine;
  const CAirDevelopment::EOutcome outcome = m_development.GetForecast(nLine);
  const bool bWaits = outcome == CAirDevelopment::kWaitsForEngine;
  const CColor engine = bWaits ? kRed : kWhite;
  const std::optional<int> nTurn = m_development.GetCompletionTurn(nLine);
  // Waiting for an engine comes before exhaustion: the cell has room for one cause only.
  const bool bExhausted = !bWaits && m_development.IsMakerExhausted(pType->m_nMaker);
  // No turn is known though the engine is there and the line is being worked on: the maker will be
  // exhausted first. At fatigue 30 this gives the warning in red; at 50 bExhausted is tested
  // before it and says that he has stopped. With a known turn and nothing to wait for, the date
  // stands in white.
  const bool bWillBe = !nTurn && pType->IsEngineAvailable() && outcome != CAirDevelopment::kNothing;
  DrawCells(canvas, AirDevelopmentCells(nLine),
            {pType->m_strName,
             AirRoleNames[pType->m_nRole],
             pType->GetSeriesName(),
             AirBasingNames[pType->m_nBasing],
             AirMakerNames[pType->m_nMaker],
             Format("%3d/%3d", pType->m_nCurrentPoints, pType->m_nRequiredPoints),
             {pEngine ? pEngine->m_strName : "", engine},
             {pEngine ? Format("%d%%", pEngine->m_nCompletion) : "", engine},
             {bExhausted                   ? "疲労のため停滞中"
              : nTurn                      ? CDays(*nTurn).FormatPadded()
              : bWillBe                    ? "疲労で止まる見込み"
              : pType->IsEngineAvailable() ? ""
                                           : "発動機の完成待ち",
              bExhausted || bWillBe ? kRed : engine}});
  // An engine can be in a state that has no sign; then the place stays as the background has it.
  if (pEngine && pEngine->m_nState < kDevelopmentSigns)
    draw(DevelopmentSign(kAirDevelopmentSigns, pEngine->m_nState), kAirDevelopmentEngineState);
}

void CAirDevelopmentView::DrawMaker(CCanvas& canvas, int nMaker) {
  constexpr CColor kBusy(59, 255, 220), kFree(220, 38, 38);
  // The lamps count and don't say which lines: with 3 types the first three are busy and the other
  // five free. The marks beside them show the lines.
  for (int i = 0; i < CAirDevelopment::kLines; ++i) {
    canvas.Fill(AirMakerLamp(nMaker, i), i < m_development.CountTypes(nMaker) ? kBusy : kFree);
    canvas.Text(AirMakerLine(nMaker, i), MarkText(m_development.IsMakerOn(nMaker, i)), FontGothic14, kWhite, kCenter);
  }
  canvas.Text(AirMakerFatigue(nMaker), FullWidth(m_development.GetFatigue(nMaker)), FontGothic14, kWhite, kCenter);
}
