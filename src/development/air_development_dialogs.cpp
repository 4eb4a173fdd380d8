/*
 * Leads the player from a development line to an order: one dialog for the line, from it one for
 * the maker, from that one for the type. Each opens the next modally, and the chosen type travels
 * back through GetChosen once a dialog has ended with kOk. Only the first dialog can change the
 * development, so backing out of a later one leaves the line as it was, even after the player has
 * agreed to give up its type. The type dialog also serves as a mere list, without a button to
 * choose.
 */
#include "development/air_development_dialogs.h"

#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "development/air_development_layout.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/cells.h"
#include "ui/question.h"
#include "ui/symbols.h"

// ---- what to do with a line

namespace {
enum { kShowType = kFirstControl, kShowSeries, kChange, kGiveUp };
constexpr CSpot kCommandSpots[] = {{kShowType, kAirCommandData},
                                   {kShowSeries, kAirCommandSeries},
                                   {kChange, kAirCommandChange},
                                   {kGiveUp, kAirCommandCancel},
                                   {kCancel, kAirCommandClose}};
}  // namespace

CAirDevelopCommandDlg::CAirDevelopCommandDlg(CWnd* pParent, CAirDevelopment& development, int nLine)
    : CPictureDialog(pParent, "航空機開発", "devcom3.bmp", kAirCommandSize, kCommandSpots),
      m_development(development),
      m_nLine(nLine) {}

bool CAirDevelopCommandDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kChange || nSpot == kCancel || m_development.GetType(m_nLine);
}

void CAirDevelopCommandDlg::OnSpot(int nSpot) {
  CAir* const pType = m_development.GetType(m_nLine);
  if (nSpot == kShowType) ShowAirData(*pType);
  if (nSpot == kShowSeries) ShowAirLineData(*pType);
  if (nSpot == kChange) ChangeDevelopment();
  if (nSpot == kGiveUp) CancelDevelopment();
}

void CAirDevelopCommandDlg::DrawContents(CCanvas& canvas) {
  if (m_nLine > 0) canvas.Draw(GetBackground(), AirCommandTitle(m_nLine), kAirCommandTitle.TopLeft());
  const CAir* const pType = m_development.GetType(m_nLine);
  canvas.Text(kAirCommandName, pType ? pType->m_strName : "なし");
}

// Names everything that is lost with the type.
bool CAirDevelopCommandDlg::ConfirmEnd(bool bChange) const {
  CQuestion question{.strFirst = "実行", .strSecond = "中止", .strTitle = "開発中止"};
  const CAirArray ended = m_development.GetEnded(m_nLine);
  if (ended.IsEmpty()) {
    question.strText = "開発を取り止めて未開発に戻しますか？";
    question.strFirst = "はい(&Y)";
    question.strSecond = "いいえ(&N)";
    return Ask(question) == 1;
  }
  // The first of the ended types sets the wording for all of them. With its prototype done, the
  // warning that it can't be developed any more is left out; a base model without one puts each
  // name on a line of its own.
  const bool bPrototype = ended[0]->m_nDevelopmentState == CAir::kPrototypeDone;
  const bool bSeries = ended[0]->m_bBaseModel && !bPrototype;
  std::string& strText = question.strText;
  // Base model A and variant B on a change: the opening ends in は and a break, A and B take a line
  // each, then follow the verdict with its 。 and the warning. Variant B alone, given up: opening,
  // name and verdict share one line, without that は and 。, and the warning stands below.
  strText = "実行した場合";
  if (bChange) strText += bSeries ? "は\n" : "は";
  for (const CAir* p : ended) strText += p->m_strName + (bSeries ? "\n" : "");
  strText += bPrototype ? "は「試作のみ」になります" : "は「開発中止」になります";
  if (bChange) strText += "。";
  if (!bPrototype) strText += "\nもう開発できなくなります。";
  return Ask(question) == 1;
}

void CAirDevelopCommandDlg::ChangeDevelopment() {
  // The loss is confirmed first, but nothing is given up until Start takes the new type; a
  // cancelled maker dialog leaves the old one in place.
  if (m_development.GetType(m_nLine) && !ConfirmEnd(true)) return;
  CAirDevelopMakerDlg dialog(this, m_development, m_nLine);
  if (dialog.DoModal() == kOk && m_development.Start(m_nLine, *dialog.GetChosen())) EndDialog(kOk);
}

void CAirDevelopCommandDlg::CancelDevelopment() {
  if (ConfirmEnd(false) && m_development.Cancel(m_nLine)) EndDialog(kOk);
}

// ---- which maker

namespace {
// An id less kFirstMaker is the maker's index. The fifth spot gives 4, which is kAnyMaker, so the
// button for all makers needs no case of its own.
constexpr int kFirstMaker = kFirstControl;
constexpr CSpot kMakerSpots[] = {{kFirstMaker, kAirMakers[0]},     {kFirstMaker + 1, kAirMakers[1]},
                                 {kFirstMaker + 2, kAirMakers[2]}, {kFirstMaker + 3, kAirMakers[3]},
                                 {kFirstMaker + 4, kAirMakers[4]}, {kCancel, kAirMakerClose}};
}  // namespace

CAirDevelopMakerDlg::CAirDevelopMakerDlg(CWnd* pParent, const CAirDevelopment& development, int nLine)
    : CPictureDialog(pParent, "メーカー選択", "devcom3a.bmp", kAirMakerSize, kMakerSpots),
      m_development(development),
      m_nLine(nLine) {}

// On who has least to do: a third type would tire a maker.
void CAirDevelopMakerDlg::OnFirstIdle() {
  // Ties go to the earlier maker, as only a smaller count replaces the best. With counts 2, 1, 1,
  // 0 and nothing on offer from the last, the cursor goes to maker 1. If no maker offers anything
  // it goes to kCancel.
  int nBest = -1;
  for (int i = 0; i < CAirDevelopment::kMakers; ++i)
    if (IsSpotEnabled(kFirstMaker + i) && (nBest < 0 || m_development.CountTypes(i) < m_development.CountTypes(nBest)))
      nBest = i;
  PutCursorOn(nBest < 0 ? kCancel : kFirstMaker + nBest);
}

bool CAirDevelopMakerDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kCancel || !m_development.GetCandidates(m_nLine, nSpot - kFirstMaker).IsEmpty();
}

void CAirDevelopMakerDlg::OnSpot(int nSpot) {
  CAirDevelopStartDlg dialog(this, m_development.GetCandidates(m_nLine, nSpot - kFirstMaker), false);
  if (dialog.DoModal() != kOk) return;
  m_pChosen = dialog.GetChosen();
  EndDialog(kOk);
}

// ---- which type

namespace {
enum { kPrevious = kFirstControl, kNext, kChoose };
constexpr CSpot kChoiceSpots[] = {
    {kCancel, kAirStartCancel}, {kPrevious, kAirStartPrevious}, {kNext, kAirStartNext}, {kChoose, kAirStartChoose}};
constexpr CSpot kListSpots[] = {{kPrevious, kAirStartPrevious}, {kNext, kAirStartNext}, {kCancel, kAirStartClose}};

// The texts stand in the order of kAirStartCells, one for each of its 31 cells: 21 in the list,
// three loads, three ranges and four more. A text added or moved here needs its cell at the same
// place there.
std::vector<CListCell> GetTypeTexts(const CAir& air) {
  const auto twoDigits = [](int n) { return Format("%2d", n); };
  std::vector<CListCell> texts = {air.m_strName,
                                  AirDevelopmentLineNames[air.m_nDevelopmentLine],
                                  AirRoleNames[air.m_nRole],
                                  AirBasingNames[air.m_nBasing],
                                  AirMakerNames[air.m_nMaker],
                                  air.GetSeriesName(),
                                  air.m_bBaseModel ? "基本型" : "派生型",
                                  twoDigits(air.m_nSpeed),
                                  twoDigits(air.m_nTurning),
                                  twoDigits(air.m_nDefence),
                                  std::to_string(air.m_nLaunchLevel),
                                  Format("%d%%", air.m_nFailureRate),
                                  std::to_string(air.m_nMaintenancePoints),
                                  Format("%3d", air.m_nRequiredPoints),
                                  twoDigits(air.m_nFixedAirFire),
                                  twoDigits(air.m_nFixedStrafing),
                                  twoDigits(air.m_nTurningAirFire),
                                  MarkText(air.m_bNight),
                                  MarkText(air.m_bHighAltitude),
                                  AirShortBombingNames[air.m_nBombingType],
                                  FormatTenths(air.m_nLightOilUse)};
  const auto addFits = [&](auto getText) {
    for (int i = CAir::kBombSlot1; i <= CAir::kBombSlot3; ++i) texts.push_back(getText(air.m_aSlots[i]));
  };
  addFits([](const CAirEquipment& fit) {
    // A range of 0 leaves both columns of the slot as dashes; a range without a kind of load is
    // still shown. Thus 1200 with kind 0 gives dashes for the load and 1200km beside them.
    const bool bLoad = fit.m_nRange && fit.m_nLoadKind;
    return bLoad ? Format("%s×%2d", AirShortLoadNames[fit.m_nLoadKind], fit.m_nLoadCount) : "------";
  });
  addFits([](const CAirEquipment& fit) { return fit.m_nRange ? Format("%5dkm", fit.m_nRange) : "-----km"; });
  texts.push_back(Format("%2dt", air.m_nTransportCapacity / 10));
  for (const int nTenths : {air.m_nManHours, air.m_nAluminium, air.m_nIron}) texts.push_back(FormatTenths(nTenths));
  return texts;
}
}  // namespace

CAirDevelopStartDlg::CAirDevelopStartDlg(CWnd* pParent, CAirArray candidates, bool bListOnly)
    : CPictureDialog(pParent, bListOnly ? "開発着手可能機リスト" : "開発開始機選択", "develop3a.bmp", kAirStartSize,
                     bListOnly ? std::span<const CSpot>(kListSpots) : kChoiceSpots),
      m_candidates(std::move(candidates)) {
  // The picture has neither cancel nor close in its place, but the choosing button where close
  // belongs. So the fitting face is copied there from the spare ones; in the list it covers the
  // choosing button.
  const CPicture faces = GetBackground();
  const CSpotLayout& button = bListOnly ? kAirStartClose : kAirStartCancel;
  CCanvas(GetBackground())
      .Draw(faces, button.Face(bListOnly ? kAirStartCloseFace : kAirStartCancelFace), button.place.TopLeft());
}

// Not kOk: Enter must begin nothing when it has turned the last page.
void CAirDevelopStartDlg::OnFirstIdle() {
  CPictureDialog::OnFirstIdle();
  PutCursorOn(kChoose);
}

bool CAirDevelopStartDlg::IsSpotEnabled(int nSpot) const {
  // Pages run from 0 to the number of candidates less 1: with three, kNext is off on page 2, as 3
  // < 3 fails. OnSpot doesn't check the page itself and relies on this.
  if (nSpot == kPrevious) return m_nPage > 0;
  return nSpot != kNext || m_nPage + 1 < m_candidates.GetSize();
}

void CAirDevelopStartDlg::OnSpot(int nSpot) {
  if (nSpot == kChoose) return EndDialog(kOk);
  m_nPage += nSpot == kNext ? 1 : -1;
  Invalidate();
}

CActionMenu CAirDevelopStartDlg::GetMenuAt(CPoint at) {
  CAir* const pAir = GetChosen();
  if (!pAir) return {};
  if (kAirStartSymbol.Contains(at)) return RecordMenu(*pAir);
  CEngine* const pEngine = pAir->m_pEngine;
  if (!pEngine || !kAirStartEngineCells[0].place.Contains(at)) return {};
  return RecordMenu(*pEngine);
}

void CAirDevelopStartDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kAirStartPage, Format("開発案  %2d/%2d", m_nPage + 1, m_candidates.GetSize()), FontGothic16Bold, kYellow);
  const CAir* const pAir = GetChosen();
  if (!pAir) return;
  DrawAirSymbol(canvas, kAirStartSymbol.TopLeft(), pAir->m_nGraphic);
  DrawCells(canvas, kAirStartCells, GetTypeTexts(*pAir));
  const CEngine* const pEngine = pAir->m_pEngine;
  if (!pEngine) return;
  DrawCells(canvas, kAirStartEngineCells,
            {pEngine->m_strName, EngineMakerNames[pEngine->m_nMaker],
             Format("%3d/%3d", pEngine->m_nPoints, pEngine->m_nPeriod), Format("%d%%", pEngine->m_nCompletion)});
  if (pEngine->m_nState < kDevelopmentSigns)
    canvas.Draw(GetBackground(), DevelopmentSign(kAirStartSigns, pEngine->m_nState), kAirStartEngineState.TopLeft());
}
