#include "combat/naval/fleet_battle_dialog.h"

#include "app/settings.h"
#include "combat/naval/battle_end_layout.h"
#include "combat/naval/battle_panel.h"
#include "combat/naval/battle_panel_layout.h"
#include "combat/naval/fleet_battle_layout.h"
#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

CFleetBattleDlg::CFleetBattleDlg(CWnd* pParent, CFleetBattle& battle)
    : CSeaBattleDlg(
          pParent, "海戦", battle.IsDay() ? "Fleetbtl1.bmp" : "Fleetbtl2.bmp",
          [&battle](CFleetBattleScreen& screen) { battle.Fight(screen); }, GBLSEABATTLEANIMATION,
          GBLSEABATTLEAUTOMESSAGE),
      m_battle(battle),
      m_parts(LoadPicture("fbparts1.bmp")) {
  m_aShips[0].Load(false);
  m_aShips[1].Load(true);
}

CRect CFleetBattleDlg::GetPlace(int nPlace) const { return kBattleQuarters[nPlace]; }

CRect CFleetBattleDlg::GetShipPlace(const CShip& ship) const {
  for (int nSide = 0; nSide < 2; ++nSide)
    if (const int i = m_battle.GetSide(nSide).line.FindPlace(ship); i >= 0)
      return BattlePlace(nSide == 0 ? kLowerLeftLine : kUpperRightLine, i);
  return {};
}

bool CFleetBattleDlg::FiresTorpedoesAt(int nDistance, int nTubes) {
  if (!IsWindow()) return false;
  const CDimmed dimmed(*this);
  return CTorpedoQuestionDlg(this, nDistance, nTubes).DoModal() == kOk;
}

void CFleetBattleDlg::ShowEnd(const CFleetBattle& battle) {
  if (!IsWindow()) return;
  const auto losses = [&](int nSide) {
    const CFleetBattle::CSide& side = battle.GetSide(nSide);
    return CFleetBattleEndDlg::CLosses{side.pForce->GetName(), side.lost};
  };
  const CDimmed dimmed(*this);
  CFleetBattleEndDlg(this, losses(0), losses(1)).DoModal();
}

// ---- painting

void CFleetBattleDlg::DrawHeadline(CCanvas& canvas) {
  const auto fullWidth = [](std::string strText) { return ToFullWidth(strText), strText; };
  canvas.Text(kFleetBattleWeather, WeatherNames[m_battle.GetWeather()], FontGothic14, kWhite, kCenter);
  canvas.Text(kFleetBattleEnd, fullWidth(std::to_string(m_battle.GetEnd())), FontGothic14, kWhite, kCenter);
  const int nFar = CFleetBattle::GetDistance(m_battle.GetFirstRound());
  const int nNear = CFleetBattle::GetDistance(m_battle.GetLastRound());
  canvas.Text(kFleetBattleDistance, nFar == nNear ? fullWidth(std::to_string(nFar)) : Format("%d-%d", nFar, nNear),
              FontGothic14, kWhite, kCenter);
  canvas.Draw(m_parts, BattleFormFace(m_battle.GetForm()), kFleetBattleForm.TopLeft());
  for (int n = 1; n <= CFleetBattle::kRounds; ++n) {
    const bool bNow = n >= m_battle.GetFirstRound() && n <= m_battle.GetLastRound();
    const ERoundFace face = n > m_battle.GetEnd() ? kRoundNever : bNow ? kRoundNow : kRoundToCome;
    canvas.Draw(m_parts, RoundFace(face, n), FleetBattleRound(n).TopLeft());
  }
}

void CFleetBattleDlg::DrawSide(CCanvas& canvas, int nSide) {
  const CFleetBattle::CSide& side = m_battle.GetSide(nSide);
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  DrawBattlePanel(canvas, nSide, side, {header.GetGunBaseHitRate(nSide), header.GetTorpedoBaseHitRate(nSide)});
  const int nStance = side.pForce->m_nBattleStance;
  if (nStance >= 0) canvas.Draw(m_parts, BattleStanceFace(nStance), BattlePanelStance(nSide).TopLeft());

  // A fleet that attacks heads for the enemy.
  const bool bHeadsLeft = (nSide == CFleetBattle::kJapan) != (nStance == kStanceAttack);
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

std::string FormatSunk(int n) {
  if (n <= 0) return "--------";
  std::string strText = std::to_string(n);
  ToFullWidth(strText);
  return "沈没" + strText;
}
}  // namespace

CFleetBattleEndDlg::CFleetBattleEndDlg(CWnd* pParent, CLosses left, CLosses right, bool bSubmarines)
    : CPictureDialog(pParent, "戦闘結果", "FBEND1.bmp", kBattleEndSize, kEndSpots),
      m_aSides{std::move(left), std::move(right)},
      m_bSubmarines(bSubmarines) {}

void CFleetBattleEndDlg::DrawContents(CCanvas& canvas) {
  if (m_bSubmarines) canvas.Draw(GetBackground(), kBattleEndOtherTitle, kBattleEndTitle.TopLeft());
  for (int nSide = 0; nSide < 2; ++nSide) {
    const CLosses& losses = m_aSides[nSide];
    canvas.Text(BattleEndName(nSide), losses.strForce, FontGothic16Bold);
    for (int i = 0; i < kBattleEndGroups; ++i)
      canvas.Text(BattleEndGroup(nSide, i), FormatSunk(losses.lost.m_aCounters[i]), FontGothic14, kWhite, kCenter);
    canvas.Text(BattleEndSteps(nSide), Format("%d", losses.lost.m_nSteps), FontGothic14, kWhite, kRight);
  }
}
