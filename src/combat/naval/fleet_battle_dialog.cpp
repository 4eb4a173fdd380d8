/*
 * Shows a fleet battle on the screen and, when it is over, the losses of both sides. The battle
 * calls in through the hooks of its screen: FiresTorpedoesAt() puts a question to the player, and
 * ShowEnd() opens the closing dialog. Painting reads the battle's present state each time and
 * keeps nothing of its own, so a refresh is all that is needed after a change.
 */
#include "combat/naval/fleet_battle_dialog.h"

#include "combat/naval/battle_end_layout.h"
#include "combat/naval/battle_panel_layout.h"
#include "combat/naval/battle_panel_view.h"
#include "combat/naval/fleet_battle_layout.h"
#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/settings.h"

CFleetBattleDlg::CFleetBattleDlg(CWnd* pParent, CFleetBattle& battle)
    : CLineBattleDlg(pParent, "海戦", battle.IsDay() ? "Fleetbtl1.bmp" : "Fleetbtl2.bmp", "fbparts1.bmp", battle,
                     GBLSEABATTLEANIMATION, GBLSEABATTLEAUTOMESSAGE) {}

bool CFleetBattleDlg::FiresTorpedoesAt(int nDistance, int nTubes) {
  // Without a window nobody can be asked, and the torpedoes stay in their tubes.
  if (!IsWindow()) return false;
  // Has to be a named object: it lives until the dialog has closed, where a temporary would be
  // gone at once.
  const CDimmed dimmed(*this);
  return CTorpedoQuestionDlg(this, nDistance, nTubes).DoModal() == kOk;
}

void CFleetBattleDlg::ShowEnd(const CFleetBattle& battle) {
  if (!IsWindow()) return;
  const CDimmed dimmed(*this);
  // Side 0 is Japan and goes on the left. Fight() has counted the losses just before, and the
  // dialog relies on that.
  CFleetBattleEndDlg(this, battle.GetSide(0), battle.GetSide(1)).DoModal();
}

// ---- painting

void CFleetBattleDlg::DrawHeadline(CCanvas& canvas) {
  canvas.Text(kFleetBattleWeather, WeatherNames[m_battle.GetWeather()], FontGothic14, kWhite, kCenter);
  canvas.Text(kFleetBattleEnd, FullWidth(m_battle.GetEnd()), FontGothic14, kWhite, kCenter);
  // Distance falls as the rounds rise, so the first round of the step is the far end and the last
  // one the near end.
  const int nFar = CFleetBattle::GetDistance(m_battle.GetFirstRound());
  const int nNear = CFleetBattle::GetDistance(m_battle.GetLastRound());
  canvas.Text(kFleetBattleDistance, nFar == nNear ? FullWidth(nFar) : Format("%d-%d", nFar, nNear), FontGothic14,
              kWhite, kCenter);
  canvas.Draw(m_parts, BattleFormFace(m_battle.GetForm()), kFleetBattleForm.TopLeft());
  for (int n = 1; n <= kBattleRounds; ++n) {
    const bool bNow = n >= m_battle.GetFirstRound() && n <= m_battle.GetLastRound();
    // The end is tested first: no round beyond it can look like one that is still to come.
    const ERoundFace face = n > m_battle.GetEnd() ? kRoundNever : bNow ? kRoundNow : kRoundToCome;
    canvas.Draw(m_parts, RoundFace(face, n), FleetBattleRound(n).TopLeft());
  }
}

void CFleetBattleDlg::DrawSide(CCanvas& canvas, int nSide) {
  const CFleetBattle::CSide& side = m_battle.GetSide(nSide);
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  DrawBattlePanel(canvas, nSide, side, {header.GetGunBaseHitRate(nSide), header.GetTorpedoBaseHitRate(nSide)});
  const int nStance = side.pForce->m_nBattleStance;
  // A negative stance has no face and leaves the place as the background shows it.
  if (nStance >= 0) canvas.Draw(m_parts, BattleStanceFace(nStance), BattlePanelStance(nSide).TopLeft());

  // A fleet that attacks heads for the enemy.
  const bool bHeadsLeft = (nSide == CFleetBattle::kJapan) != (nStance == kStanceAttack);
  // The index is 1 for ships heading left. Japan stands at the lower left, so attacking it gets 0
  // and heads right; the Allies attacking get 1. In any other stance both turn round.
  m_aShips[bHeadsLeft].Draw(canvas, side.line);
}

void CFleetBattleDlg::DrawContents(CCanvas& canvas) {
  DrawHeadline(canvas);
  DrawSide(canvas, CFleetBattle::kJapan);
  DrawSide(canvas, CFleetBattle::kAllies);
  DrawTarget(canvas);
}

// ---- the losses

namespace {
constexpr CSpot kEndSpots[] = {{kOk, kBattleEndClose}};

// Dashes stand for no loss, so that a 0 isn't read as a number of ships sunk.
std::string FormatSunk(int n) { return n > 0 ? "沈没" + FullWidth(n) : "--------"; }
}  // namespace

CFleetBattleEndDlg::CFleetBattleEndDlg(CWnd* pParent, const CBattleSide& left, const CBattleSide& right,
                                       bool bSubmarines)
    : CPictureDialog(pParent, "戦闘結果", "FBEND1.bmp", kBattleEndSize, kEndSpots),
      m_aSides{{{left.pForce->GetName(), left.lost}, {right.pForce->GetName(), right.lost}}},
      m_bSubmarines(bSubmarines) {}

void CFleetBattleEndDlg::DrawContents(CCanvas& canvas) {
  // The other title is cut from the same picture and covers the one painted there.
  if (m_bSubmarines) canvas.Draw(GetBackground(), kBattleEndOtherTitle, kBattleEndTitle.TopLeft());
  for (int nSide = 0; nSide < 2; ++nSide) {
    const CLosses& losses = m_aSides[nSide];
    canvas.Text(BattleEndName(nSide), losses.strForce, FontGothic16Bold);
    // The counters are read by the number of the group, so the places on the picture must keep the
    // order of m_aCounters.
    for (int i = 0; i < kBattleEndGroups; ++i)
      canvas.Text(BattleEndGroup(nSide, i), FormatSunk(losses.lost.m_aCounters[i]), FontGothic14, kWhite, kCenter);
    canvas.Text(BattleEndSteps(nSide), Format("%d", losses.lost.m_nSteps), FontGothic14, kWhite, kRight);
  }
}
