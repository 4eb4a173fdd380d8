/*
 * Shows a bombardment while it is fought and asks the player how close the fleet goes. The battle
 * window hands Fight to its base class as a callback and is itself the screen that Fight talks to.
 * It keeps no copy of distances or hit rates, but asks the battle for them at each drawing. The
 * question opens over the battle window, starts at the proposal of the rules and gives back the
 * distance picked. Both count down from 16 to turn a column or row into a distance.
 */
#include "combat/naval/shore_bombardment_dialog.h"

#include <utility>

#include "combat/base_panel_view.h"
#include "combat/naval/battle_panel_layout.h"
#include "combat/naval/battle_panel_view.h"
#include "combat/naval/shore_bombardment_layout.h"
#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/settings.h"
#include "ui/symbols.h"

// The battle is held by reference, here and in the callback, so it must outlive the dialog.
CShipCannonBattleDlg::CShipCannonBattleDlg(CWnd* pParent, CShoreBombardment& bombardment)
    : CSeaBattleDlg(
          pParent, "艦砲射撃", bombardment.GetWeather() <= kStrongWind ? "bwbtl1.bmp" : "bwbtl2.bmp",
          [&bombardment](CShoreBombardmentScreen& screen) { bombardment.Fight(screen); }, GBLSHIPCANNONANIMATION,
          GBLSHIPCANNONAUTOMESSAGE),
      m_bombardment(bombardment) {
  m_ships.Load(false);
}

CRect CShipCannonBattleDlg::GetPlace(int nPlace) const {
  return nPlace == CShoreBombardment::kBasePlace ? kBombardmentShore : kBattleQuarters[0];
}

CRect CShipCannonBattleDlg::GetShipPlace(const CShip& ship) const {
  // A ship that is not found in the line gets an empty rectangle instead of a place computed from
  // a negative index.
  const int i = m_bombardment.GetFleet().line.FindPlace(ship);
  return i < 0 ? CRect() : BattlePlace(kLowerLeftLine, i);
}

int CShipCannonBattleDlg::ChooseDistance(const CShoreBombardment& bombardment) {
  // Without a window nobody can be asked, so the proposal of the rules is the answer. It is also
  // what the dialog returns if it closes before a row is clicked.
  if (!IsWindow()) return bombardment.ChooseFinalDistance();
  const CDimmed dimmed(*this);
  CShipCannonTacticsDlg dialog(this, *bombardment.GetFleet().pForce, bombardment.GetWeather(),
                               bombardment.ChooseFinalDistance());
  dialog.DoModal();
  return dialog.GetDistance();
}

void CShipCannonBattleDlg::ShowStockLosses(const std::string& strText) {
  // Automatic messages are off for this one text, and the player's setting comes back after it.
  const bool bAuto = std::exchange(m_stage.m_bAutoMessages, false);
  ShowMessage(strText, kWholeScreen);
  m_stage.m_bAutoMessages = bAuto;
}

void CShipCannonBattleDlg::DrawContents(CCanvas& canvas) {
  const CPicture& parts = GetBackground();
  const int nFinal = m_bombardment.GetFinalDistance(), nNow = m_bombardment.GetDistance();
  canvas.Text(kBombardmentWeather, WeatherNames[m_bombardment.GetWeather()], FontGothic14, kWhite, kCenter);
  canvas.Text(kBombardmentEnd, nFinal < 0 ? "--" : Format("%d", nFinal), FontGothic14, kWhite, kCenter);
  canvas.Text(kBombardmentHitRate, Format("%d%%", m_bombardment.GetHitRate()), FontGothic14, kWhite, kCenter);
  for (int i = 0; i < kBombardmentDistances; ++i) {
    const int nDistance = CShoreBombardment::kFarthest - i;
    // With 10 now and 6 as the end, column 6 is lit and 5 to 3 are marked as never reached.
    // Distances already passed look like those ahead. Before the choice nFinal is -1, and no
    // distance lies below that.
    const EDistanceFace face = nDistance == nNow ? kDistanceNow : nDistance < nFinal ? kDistanceNever : kDistanceAhead;
    canvas.Draw(parts, DistanceFace(face, i), BombardmentDistance(i).TopLeft());
  }
  // The background already shows each lamp unlit, so only the lit ones are drawn over it.
  for (int i = 0; i < kShoreTargets; ++i)
    if (HasShoreTarget(ActiveDoc(), m_bombardment.GetBase(), static_cast<EShoreTarget>(kShoreFactories + i)))
      canvas.Draw(parts, BombardmentLampFace(i), BombardmentLamp(i).TopLeft());
  DrawBasePanel(canvas, kBombardmentBase, m_bombardment.GetBase());
  const int nSide = m_bombardment.GetFleet().pForce->m_nSide;
  DrawBattlePanel(canvas, 0, m_bombardment.GetFleet(), {ActiveDoc().GetSinarioHeader().GetShipToGroundHitRate(nSide)});
  m_ships.Draw(canvas, m_bombardment.GetFleet().line);
  DrawTarget(canvas);
}

// ---- how close

namespace {

constexpr int kRow = kFirstControl;
constexpr auto kSpots = [] {
  std::array<CSpot, kBombardmentDistances> spots{};
  for (int i = 0; i < kBombardmentDistances; ++i) spots[i] = {kRow + i, DistanceChoiceRow(i)};
  return spots;
}();

// 40㎝～38㎝L: the guns that reach just so far.
std::string GetGunsOfRange(int nRange) {
  std::string strFirst, strLast;
  // The entry with range 0 ends the table. First and last follow the table's order, not the
  // calibre.
  for (int i = 1; NavalWeaponTable[i].nRange != 0; ++i) {
    if (NavalWeaponTable[i].nRange != nRange) continue;
    strLast = GetWeaponShortName(i);
    if (strFirst.empty()) strFirst = strLast;
  }
  // With one gun, or none, both names are equal and no dash is written.
  return strFirst == strLast ? strFirst : strFirst + "～" + strLast;
}

}  // namespace

CShipCannonTacticsDlg::CShipCannonTacticsDlg(CWnd* pParent, const CForce& fleet, int nWeather, int nProposal)
    : CPictureQuestion(pParent, "接近距離", "BWTACSEL1.bmp", kDistanceChoiceSize, kSpots),
      m_fleet(fleet),
      m_nWeather(nWeather),
      m_nDistance(nProposal) {
  m_guns.AddGunfireByRange(fleet.GetShips());
}

// The reverse of OnSpot: a proposal of 6 is row 10. Outside 16 to 3 there is no row to point at.
void CShipCannonTacticsDlg::OnFirstIdle() { PutCursorOn(kRow + CShoreBombardment::kFarthest - m_nDistance); }

void CShipCannonTacticsDlg::OnSpot(int nSpot) {
  m_nDistance = CShoreBombardment::kFarthest - (nSpot - kRow);
  EndDialog(kOk);
}

void CShipCannonTacticsDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kDistanceChoiceFleet, m_fleet.GetName(), FontGothic16Bold);
  DrawSign(canvas, kDistanceChoiceWeather, kWeatherIcons, m_nWeather);
  for (int i = 0; i < kBombardmentDistances; ++i) {
    const int nDistance = CShoreBombardment::kFarthest - i;
    canvas.Text(DistanceChoiceGuns(i), GetGunsOfRange(nDistance));
    // The counters are indexed by range, so the distance itself picks the guns that reach just so
    // far.
    canvas.Text(DistanceChoiceCount(i), Format("%4d門", m_guns.m_aCounters[nDistance]), FontGothic14, kWhite, kRight);
  }
}
