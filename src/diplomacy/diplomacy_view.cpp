/*
 * Shows the nations and lets the player deal with them during the phase. OnStep starts the phase
 * when the screen is ready, OnSpot turns a click on a nation into an order, and FinishPhase ends
 * it. All three act on the document through Run, which takes the turn from the player while
 * messages are shown and gives it back unless the game has ended. The drawing reads the document
 * anew and copies its signs from the hidden rows of the background.
 */
#include "diplomacy/diplomacy_view.h"

#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "diplomacy/diplomacy.h"
#include "diplomacy/diplomacy_layout.h"
#include "diplomacy/nation_orders_dialog.h"
#include "diplomacy/nations.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/cells.h"
#include "ui/cursor_back.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

constexpr int kFirstNation = kFirstControl;

// A nation's spot is its number plus kFirstNation; IsSpotEnabled and OnSpot subtract it again.
std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots;
  for (int i = 0; i < kForeignNations; ++i)
    aSpots.push_back({.nId = kFirstNation + i, .layout = {.place = NationBox(i)}, .bBrightens = true});
  aSpots.push_back({kEndPhase, kDiplomacyEnd});
  return aSpots;
}

// For an answer from Japan.
std::string NameWhoWaits(CKavrelDoc& doc) {
  std::string strNames;
  // Without nations there is nothing to look up, and the empty result lets the phase end without a
  // question.
  if (!HasDiplomacy(doc)) return strNames;
  for (int i = 0; i < kForeignNations; ++i)
    if (GetOpenRequest(GetNation(doc, i)) != kNoRequest) AddName(strNames, GetNationName(i));
  return strNames;
}

}  // namespace

CDiplomacyView::CDiplomacyView(const CScreenEntry& entry)
    : CTurnScreen(entry, "diplo1.bmp", MakeSpots(), &kDiplomacyInformation) {}

void CDiplomacyView::OnInitialUpdate() { Open(); }

// Everything is painted: the phase begins, or the player goes on with it.
void CDiplomacyView::OnStep(CStep& step) {
  CTurnScreen::OnStep(step);
  if (step.nCode != kStepReady || IsInformation()) return;
  // When the phase was already begun, an action that does nothing is run, just to give the player
  // his turn. Running BeginDiplomacy again would move the prices and raise requests a second time.
  Run(m_bPhaseStart ? BeginDiplomacy : [](CKavrelDoc&, CStage&) {});
}

void CDiplomacyView::Run(const std::function<void(CKavrelDoc& doc, CStage& stage)>& act) {
  const int nEnd = ActiveDoc().GetSinarioHeader().GetGameEndState();
  // Show keeps handling messages while it waits, so clicks can arrive during act. With the turn
  // taken away they find no enabled spot.
  m_bPlayerTurn = false;
  act(ActiveDoc(), GetStage());
  // The window may have been closed while a message was waiting to be read.
  if (!IsWindow()) return;
  // Compared with the state before the action, so that only an end brought about by this action
  // stops the player.
  m_bPlayerTurn = ActiveDoc().GetSinarioHeader().GetGameEndState() == nEnd;  // else the war is over
  Invalidate();
}

void CDiplomacyView::FinishPhase() {
  if (!m_bPlayerTurn) return;
  const std::string strOpen = NameWhoWaits(ActiveDoc());
  // Any answer but 1 leads back to the nations, with the requests still open.
  if (!strOpen.empty() && AskYesNo(strOpen + "の要請にまだ答えていません。\n答えずに終了しますか？", 2) != 1) return;
  Run(FinishDiplomacy);
  // Run has just given the turn back. Without this line the phase could be finished twice before
  // its end is handled.
  m_bPlayerTurn = false;
  PostPhaseEnd();
}

void CDiplomacyView::Show(const CNotice& notice) {
  // Repaints first, so the nations behind the message already show what the action has changed.
  Invalidate();
  ShowPopup({.strText = notice.strText, .rcIn = kDiplomacyMessages});
  // Also stops when the window is gone, or the wait would outlast the screen.
  Desktop().RunUntil([this] { return !HasPopup() || !IsWindow(); });
}

// ---- the nations

bool CDiplomacyView::IsSpotEnabled(int nSpot) const {
  if (IsInformation()) return nSpot == kEndPhase;
  // Without the turn nothing is enabled; with it, the spots that aren't nations are.
  if (!m_bPlayerTurn || nSpot < kFirstNation) return m_bPlayerTurn;
  if (!HasDiplomacy(ActiveDoc())) return false;
  const int nNation = nSpot - kFirstNation;
  return HasNationOrders(GetNation(ActiveDoc(), nNation).m_nState) && IsOpenToTalks(ActiveDoc(), nNation);
}

void CDiplomacyView::OnSpot(int nSpot) {
  // The inner function limits the life of CCursorBack to the dialog, so it has ended before the
  // order runs. An empty order means that nothing was chosen.
  const CNationOrder order = [&] {
    const CCursorBack back;
    return ChooseNationOrder(*this, nSpot - kFirstNation);
  }();
  if (order) Run(order);
}

// ---- painting

void CDiplomacyView::DrawNation(CCanvas& canvas, int nNation) {
  const CNational& nation = GetNation(ActiveDoc(), nNation);
  const CPoint at = NationBox(nNation).TopLeft();
  const auto put = [&](const CRect& face, const CRect& place) {
    canvas.Draw(GetBackground(), face, at + place.TopLeft());
  };
  put(NationStateFace(nation.m_nState), kNationState);
  const bool bAlly = nation.m_nState == kAllyOfJapan;
  canvas.Text(kNationLiking.Moved(at.x, at.y), bAlly ? Format("親日 %3d", nation.m_nProJapan) : "親日 ---",
              FontGothic14, kWhite, kCenter);
  if (IsInformation()) return;
  if (const ERequest request = GetOpenRequest(nation)) put(NationSignFace(request), kNationSign);
  // Drawn after the request and at the same place, so the seal covers it.
  if (nation.m_bActed) put(kNationDoneFace, kNationSign);
}

void CDiplomacyView::DrawFigures(CCanvas& canvas) {
  // In the order of kMediationCells.
  constexpr int kMediators[] = {kNationBritain, kNationAustralia, kNationSovietUnion, kNationChina};
  // Stages 1 to 3 of a mediation look the same to the player; only 0 and 4 differ.
  constexpr const char* kMediation[] = {"未", "仲介", "仲介", "仲介", "済"};
  constexpr const char* kPrices[] = {"高値", "通常", "底値"};
  constexpr CColor kPriceColors[] = {kRed, kYellow, kCyan};
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (int i = 0; i < static_cast<int>(std::size(kMediators)); ++i)
    canvas.Text(kMediationCells[i].place, kMediation[GetNation(doc, kMediators[i]).m_nMediation], FontGothic14, kWhite,
                kCenter);
  // The price level is used as an index unchecked, so it must be 0, 1 or 2.
  for (int i = 0; i < static_cast<int>(header.m_Markets.size()); ++i) {
    const int nLevel = header.m_Markets[i].m_nPriceLevel;
    canvas.Text(kMarketCells[i].place, kPrices[nLevel], FontGothic14, kPriceColors[nLevel], kCenter);
  }
  for (int i = 0; i < kMaterialCount; ++i)
    canvas.Text(kDiplomacyStocks[i].place, std::to_string(header.m_Stockpile.GetAmount(i)), FontGothic14, kWhite,
                kRight);
  // The sign is left out once the United States are an enemy, as an embargo no longer matters
  // then.
  if (!GetNation(doc, kNationUsa).IsAlliedPower())
    canvas.Draw(GetBackground(), EmbargoFace(header.m_nEmbargoLevel), kEmbargo.TopLeft());
}

void CDiplomacyView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  // The nations and figures below are read by number and need a full set.
  if (!HasDiplomacy(ActiveDoc())) return;
  for (int i = 0; i < kForeignNations; ++i) DrawNation(canvas, i);
  DrawFigures(canvas);
}
