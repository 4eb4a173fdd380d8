/*
 * Asks the player for his fleet's stance and then shows what came of it in the same window. Before
 * the choice three spots stand for the stances; OnSpot passes the chosen one to DecideBattle, sets
 * m_bDecided and leaves only kOk. DrawContents serves both states and adds the stances and the
 * form once all is decided. Until then GetForm returns kBattleAvoided.
 */
#include "combat/naval/fleet_tactics_dialog.h"

#include "combat/naval/fleet_tactics_layout.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/symbols.h"

namespace {

// A spot's number is kStances plus the stance, so the three spots must keep the order of
// EBattleStance. The casts below depend on it.
constexpr int kStances = kFirstControl;
constexpr CSpot kSpots[] = {
    {kStances + 0, TacticsButton(0)}, {kStances + 1, TacticsButton(1)}, {kStances + 2, TacticsButton(2)}};
constexpr CSpot kDecidedSpots[] = {{kOk, kTacticsOk}};

}  // namespace

CFleetBattleTacticsDlg::CFleetBattleTacticsDlg(CWnd* pParent, CForce& japanese, CForce& allied, bool bJapaneseMove,
                                               bool bDay)
    : CPictureQuestion(pParent, "海戦", "FBTACSEL1.bmp", kTacticsSize, kSpots),
      m_japanese(japanese),
      m_allied(allied),
      m_aFacts{CForceFacts(japanese), CForceFacts(allied)},
      m_bJapaneseMove(bJapaneseMove),
      m_bDay(bDay) {}

void CFleetBattleTacticsDlg::OnFirstIdle() {
  // Only the cursor moves; a weaker fleet may still choose any stance that CanTakeStance allows.
  IsMatchFor(m_japanese, m_allied) ? PutCursorOnFirst() : PutCursorOn(kStances + int{kStanceRetreat});
}

bool CFleetBattleTacticsDlg::IsSpotEnabled(int nSpot) const {
  // kOk is no stance and has to be let through before the subtraction.
  return nSpot == kOk || CanTakeStance(m_japanese, static_cast<EBattleStance>(nSpot - kStances), m_bJapaneseMove);
}

void CFleetBattleTacticsDlg::OnSpot(int nSpot) {
  // This already writes stances, and perhaps a loss of morale, into both forces, before the player
  // presses kOk.
  m_form = DecideBattle(m_japanese, m_allied, static_cast<EBattleStance>(nSpot - kStances), m_bJapaneseMove);
  m_bDecided = true;
  SetSpots(kDecidedSpots);
  Invalidate();
  PutCursorOn(kOk);
}

void CFleetBattleTacticsDlg::DrawSide(CCanvas& canvas, int nSide) {
  const CForceFacts& facts = m_aFacts[nSide];
  const CForce& force = facts.force;
  canvas.Text(TacticsName(nSide), force.GetName(), FontGothic16Bold);
  canvas.Draw(LoadNumbered(m_bDay ? "fleetdsp%d.bmp" : "fleetdsp%dN.bmp", GetForcePortrait(facts)),
              TacticsPortrait(nSide));
  DrawSign(canvas, TacticsMorale(nSide), kMoraleIcons, force.m_nMorale);

  CShipTotal total;
  total.AddShipsCoarse(facts.ships);
  for (int i = 0; i < kTacticsFigures; ++i) {
    const std::string strText = i == kTacticsStrength
                                    ? Format("%7d/%7d", facts.ships.GetTotalSteps(), facts.ships.GetTotalMaxSteps())
                                : i == kTacticsSpeed ? Format("%2d", facts.ships.GetMinSurfaceSpeed())
                                                     : Format("%2d隻", total.m_aCounters[i]);
    canvas.Text(TacticsFigure(nSide, i), strText, FontGothic14, kWhite, kRight);
  }
  const std::pair<bool, const char*> aSigns[] = {
      {(nSide == 0) == m_bJapaneseMove, "能動側"},
      {force.m_bReconnoitred, "被索敵"},
      {force.m_bPatrolDone, force.m_bNormalPatrol ? "通常哨戒" : "対潜哨戒"}};
  for (int i = 0; i < static_cast<int>(std::size(aSigns)); ++i)
    if (aSigns[i].first) canvas.Text(TacticsSign(nSide, i), aSigns[i].second, FontGothic14, kYellow, kCenter);
  // Before the decision the force may still hold the stance of an earlier battle. A negative one
  // has no name to show.
  if (m_bDecided && force.m_nBattleStance >= 0)
    canvas.Text(TacticsStance(nSide), BattleStanceNames[force.m_nBattleStance], FontGothic16Bold, kCyan, kCenter);
}

void CFleetBattleTacticsDlg::DrawContents(CCanvas& canvas) {
  // The weather is taken where the fleet that moved is.
  const int nWeather = ActiveDoc().GetWeather().GetWeatherAt(m_bJapaneseMove ? m_japanese : m_allied);
  DrawSign(canvas, kTacticsWeather, kWeatherIcons, WeatherIconRow(nWeather, m_bDay));
  canvas.Text(kTacticsTime, m_bDay ? "昼" : "夜", FontGothic16Bold, m_bDay ? kYellow : kCyan, kCenter);
  DrawSide(canvas, 0);
  DrawSide(canvas, 1);
  if (!m_bDecided) return;
  canvas.Text(kTacticsForm, BattleFormNames[m_form], FontGothic16Bold, kYellow, kCenter);
  // A strip of the background picture covers the three stance buttons.
  canvas.Draw(GetBackground(), kTacticsDecided, kTacticsDecidedPlace);
}
