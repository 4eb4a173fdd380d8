/*
 * Is the common base of the economy's screens, which open either as a phase of the turn or from
 * the menu for information. In the second case the constructor alters the picture and the spots
 * once, and the flag m_bInformation then decides how the screen opens and ends.
 */
#include "phases/turn_screen_view.h"

#include <vector>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "map/map_marks_layout.h"
#include "platform/controls/control_keys.h"

CTurnScreen::CTurnScreen(const CScreenEntry& entry, const std::string& strPicture, std::span<const CSpot> spots,
                         const CInformationFaces* pInformation)
    : CPhaseView(strPicture, spots), m_bInformation(entry.bInformation && pInformation) {
  m_bPhaseStart = entry.bPhaseStart;
  if (!m_bInformation) return;
  CPicture& background = GetBackground();
  // A copy, because the faces are drawn onto the same picture that they come from.
  const CPicture faces = background;
  CCanvas canvas(background);
  canvas.Draw(faces, pInformation->title, CPoint{0, 0});
  canvas.Draw(faces, CSpotLayout{.place = kTurnScreenEnd}.Face(pInformation->close),
              CPoint{kTurnScreenEnd.left, kTurnScreenEnd.top});
  // The caller's spots are read-only, so the new lit face of the end button goes into a copy.
  std::vector<CSpot> aSpots(spots.begin(), spots.end());
  for (CSpot& spot : aSpots)
    if (spot.nId == kEndPhase) spot.layout = {.place = kTurnScreenEnd, .lit = pInformation->closeLit};
  SetSpots(aSpots);
}

// Closing an information screen must not finish the phase, so FinishPhase is left out.
void CTurnScreen::EndPhase() { m_bInformation ? PostPhaseEnd() : FinishPhase(); }

void CTurnScreen::Open(CWnd* pMainList) {
  constexpr int kMusic = 1;
  Begin(pMainList, m_bInformation ? -1 : kMusic);
}

void CTurnScreen::PointAt(CCanvas& canvas, CPoint place) {
  if (!place.IsSet()) return;
  if (m_arrows.IsEmpty()) m_arrows = LoadPicture(kPointArrows);
  constexpr int kTipBelowRight = 3, kCyanRow = 2, kBeside = kPointArrowSize + 1;
  const auto cell = [](int nRow) {
    return CRect::At(kTipBelowRight * kPointArrowSize, nRow * kPointArrowSize, kPointArrowSize, kPointArrowSize);
  };
  // The arrow's cell lies up and to the left of the place, with one pixel left free, so its tip at
  // the lower right points there.
  canvas.DrawMasked(m_arrows, cell(kCyanRow), cell(kPointArrowMaskRow).TopLeft(), place - CPoint{kBeside, kBeside});
}

void CTurnScreen::DrawContents(CCanvas& canvas) {
  canvas.Text(kTurnScreenDate, CDays(ActiveDoc().GetSinarioHeader().m_nDate).FormatPadded());
}

bool CTurnScreen::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  return LeaveControls(key, focus) || MoveFocusByKey(*this, key, focus);
}
