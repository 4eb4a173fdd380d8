/*
 * Shows a submarine battle and, before it, lets the player choose between attacking and slipping
 * away. The battle window draws what the battle reports at that moment. The choice has two stages,
 * told apart by m_nCommand: while it is -1 the risks and two buttons are shown, and after a click
 * the outcome is judged at once and only closing remains. The caller then reads the outcome from
 * GetBattle.
 */
#include "combat/naval/submarine_battle_dialog.h"

#include "combat/naval/battle_panel_layout.h"
#include "combat/naval/battle_panel_view.h"
#include "combat/naval/fleet_battle_dialog.h"
#include "combat/naval/submarine_battle_layout.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "frame/frame_services.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/settings.h"
#include "ui/symbols.h"

// ---- the battle

CSubBattleDlg::CSubBattleDlg(CWnd* pParent, CSubmarineBattle& battle)
    : CLineBattleDlg(pParent, "潜水艦戦", "SUBBTL1.BMP", "SBPARTS1.bmp", battle, GBLSSBATTLEANIMATION,
                     GBLSSBATTLEAUTOMESSAGE) {}

void CSubBattleDlg::ShowEnd(const CSubmarineBattle& battle) {
  // Without a window the battle ends with no report.
  if (!IsWindow()) return;
  const CDimmed dimmed(*this);
  CFleetBattleEndDlg(this, battle.GetSide(0), battle.GetSide(1), true).DoModal();
}

void CSubBattleDlg::DrawContents(CCanvas& canvas) {
  const CSubmarineBattle::CSetting& setting = m_battle.GetSetting();
  canvas.Text(kSubmarineBattleWeather, WeatherNames[setting.nWeather], FontGothic14, kWhite, kCenter);
  canvas.Text(kSubmarineBattlePatrol, setting.bPatrol ? "有" : "無", FontGothic14, kWhite, kCenter);
  canvas.Draw(m_parts, SubmarineKindFace(setting.kind), kSubmarineBattleKind.TopLeft());
  for (int i = 0; i < kSubmarineAttacks; ++i) {
    // An attack before the battle's first one is marked as never, and this is tested first. One
    // that is already over looks like one to come.
    const EAttackLamp lamp = !m_battle.HasAttack(i)      ? kAttackNever
                             : i == m_battle.GetAttack() ? kAttackNow
                                                         : kAttackToCome;
    canvas.Draw(m_parts, AttackLampFace(lamp, i), SubmarineAttackLamp(i).TopLeft());
  }
  for (int nSide = 0; nSide < 2; ++nSide) {
    const CBattleSide& side = m_battle.GetSide(nSide);
    DrawBattlePanel(canvas, nSide, side, {m_battle.GetBaseHitRate(nSide)});
    // The boats turn away after their first torpedoes.
    const bool bHeadsLeft = nSide == 1 || m_battle.GetAttack() >= kSecondHunt;
    // The flag is the index: pictures heading left are at 1, those heading right at 0. The fleet
    // heads left throughout.
    m_aShips[bHeadsLeft].Draw(canvas, side.line);
  }
  DrawTarget(canvas);
}

// ---- the choice

namespace {
// The order is that of ESubmarineCommand and of kEngageCommandFaces, because OnSpot turns the
// distance from kAttack into both.
enum { kAttack = kFirstControl, kEvade };
constexpr CSpot kSpots[] = {{kAttack, kEngageAttack}, {kEvade, kEngageEvade}};
constexpr CSpot kDecidedSpots[] = {{kOk, kEngageClose}};
}  // namespace

// The title names the base only for boats linked to one off the map. A missing link is tested
// first, and AsBase is asked only of a base.
CSubEngageDlg::CSubEngageDlg(CWnd* pParent, const CForce& boats, const CForce& fleet,
                             const CSubmarineDetection& detection, int nWeather)
    : CPictureQuestion(pParent,
                       boats.m_pLink && boats.m_pLink->IsBase() && boats.m_pLink->AsBase()->m_bOffMap
                           ? boats.m_pLink->GetName() + "で敵艦隊発見！"
                           : "敵艦隊発見",
                       "SBTACSEL1.bmp", kEngageSize, kSpots),
      m_aFacts{CForceFacts(boats), CForceFacts(fleet)},
      m_detection(detection),
      m_nWeather(nWeather) {}

void CSubEngageDlg::OnSpot(int nSpot) {
  m_nCommand = nSpot - kAttack;
  // With the two buttons gone no second command can be given, so the judgement is made once. Until
  // then GetBattle says kNoBattle.
  SetSpots(kDecidedSpots);
  m_battle = JudgeSubmarineBattle(static_cast<ESubmarineCommand>(m_nCommand), m_detection);
  Invalidate();
  PutCursorOn(kOk);
}

void CSubEngageDlg::OnOK() {
  // Closing without a command leaves the information windows open.
  if (m_nCommand >= 0) CloseInfoWindows();
  CPictureQuestion::OnOK();
}

CActionMenu CSubEngageDlg::GetMenuAt(CPoint at) {
  // The names of both forces offer a menu; elsewhere it is empty.
  for (int nSide = 0; nSide < 2; ++nSide)
    if (EngageName(nSide).Contains(at)) return RecordMenu(const_cast<CForce&>(m_aFacts[nSide].force));
  return {};
}

void CSubEngageDlg::DrawContents(CCanvas& canvas) {
  const CPicture& parts = GetBackground();
  DrawSign(canvas, kEngageWeather, kWeatherIcons, m_nWeather);
  for (int nSide = 0; nSide < 2; ++nSide) {
    const CShipArray& ships = m_aFacts[nSide].ships;
    canvas.Text(EngageName(nSide), m_aFacts[nSide].force.GetName(), FontGothic16Bold);
    canvas.Draw(LoadNumbered("fleetdsp%d.bmp", GetForcePortrait(m_aFacts[nSide])), EngagePortrait(nSide));
    CShipTotal total;
    total.AddShipsCoarse(ships);
    for (int i = 0; i < kEngageFigures; ++i) {
      // Boats are measured by their submerged speed, the fleet by its surface speed, and the
      // slowest ship counts.
      const int nSpeed = nSide == 0 ? ships.GetMinSubmergedSpeed() : ships.GetMinSurfaceSpeed();
      // Figures 0 to 6 are ship counts and index the counters directly; 7 is the speed and 8 the
      // steps.
      canvas.Text(EngageFigure(nSide, i),
                  i == kEngageSpeed   ? Format("%2d", nSpeed)
                  : i == kEngageSteps ? Format("%d/%d", ships.GetTotalSteps(), ships.GetTotalMaxSteps())
                                      : Format("%2d隻", total.m_aCounters[i]),
                  FontGothic14, kWhite, kCenter);
    }
  }
  // Copies a face of the size of its place, so the face tables need just a corner each.
  const auto draw = [&](CPoint from, const CRect& place) {
    canvas.Draw(parts, CRect::At(from.x, from.y, place.Width(), place.Height()), place.TopLeft());
  };
  draw(kEngageScoutedFaces[m_aFacts[1].force.m_bReconnoitred], kEngageScouted);
  // The command is still open: show the risk above each button and stop, since there is no result
  // or command to index the faces with.
  if (m_nCommand < 0) {
    for (int i = 0; i < 2; ++i)
      canvas.Text(kEngageRisks[i], Format("発見率 %d%%", i == 0 ? m_detection.nAttack : m_detection.nEscape),
                  FontGothic14, kWhite, kCenter);
    return;
  }
  draw(kEngageResultFaces[m_battle], kEngageResult);
  draw(kEngageCommandFaces[m_nCommand], kEngageCommand);
  // The strip is 34 high and drawn at 379, so it ends at the lower edge, 413, and covers the
  // buttons painted from 388 on.
  canvas.Draw(parts, kEngageDecided, kEngageDecidedPlace);
}
