/*
 * Lets the player pick the next group, target and concentration of a strike. OnInitDialog fills
 * the lists and keeps the slots behind the rows of the group list; GetGroup translates the
 * selected row back, and everything about the chosen group goes through it. The execute button is
 * enabled only while the checks of the strike rules allow group and target. OnSpot then stores the
 * choice and closes the dialog.
 */
#include "combat/air/fleet_target_choice_dialog.h"

#include "combat/air/fleet_target_choice_layout.h"
#include "combat/naval/fire_list.h"
#include "data/error_text.h"
#include "data/forces/air_force.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/ship_total.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {
enum { kExecute = 100, kGroups = 1406, kTarget, kConcentration };
constexpr CSpot kSpots[] = {{kCancel, kFleetChoiceEnd}, {kExecute, kFleetChoiceExecute}};
}  // namespace

CFleetTargetChoiceDlg::CFleetTargetChoiceDlg(CWnd* pParent, const CForce& fleet, const CAirForce& unit)
    : CPictureDialog(pParent, "艦隊爆撃", "bombsel2.bmp", kFleetChoiceSize, kSpots), m_fleet(fleet), m_unit(unit) {}

bool CFleetTargetChoiceDlg::OnInitDialog() {
  m_aShips = m_fleet.GetShips();
  m_aGroups.clear();
  // Rows skip empty slots: with aircraft in slots 0 and 2, row 1 stands for slot 2. The list must
  // be complete before the callbacks below look rows up in it.
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (m_unit.m_aSlots[i].m_pType && m_unit.m_aSlots[i].m_nCount > 0) m_aGroups.push_back(i);
  m_groups.getRow = [this](int i) {
    const CAirForce::CSlot& group = m_unit.m_aSlots[m_aGroups[i]];
    return CListRow{{group.m_pType->m_strName, Format("%3d", group.m_nCount)}};
  };
  m_groups.getRefusal = [this](int i) { return RefusalText(CheckStrikeGroup(m_unit, m_aGroups[i])); };
  m_groups.Create(*this, kGroups, kFleetChoiceGroups, kFleetChoiceColumns, 3);
  m_groups.Refill(static_cast<int>(m_aGroups.size()));
  m_groups.SetCurSel(0);

  CShipTotal total;
  total.AddShipsSix(m_aShips);
  // The counts are captured by value, because total is gone when OnInitDialog returns and the
  // callback lives on.
  m_target.getRow = [this, counts = total.m_aCounters](int i) {
    const std::string strName = TorpedoTargetNames[i];
    return CListRow{{i < kStrikeUnspecified ? Format("%s(%d)", strName, counts[i]) : strName},
                    CheckStrikeTarget(m_aShips, i) ? kRed : kWhite};
  };
  m_target.Create(*this, kTarget, kFleetChoiceTarget, kStrikeTargets, 2);
  // Rows of this list and the next are the codes themselves, so no translation is needed. The
  // starting rows leave both decisions to CompleteStrikeChoice.
  m_target.SetCurSel(kStrikeAny);
  m_concentration.getRow = [](int i) { return CListRow{{ConcentrationNames[i]}}; };
  m_concentration.Create(*this, kConcentration, kFleetChoiceConcentration, kAutoConcentration + 1, 2);
  m_concentration.SetCurSel(kAutoConcentration);
  return true;
}

int CFleetTargetChoiceDlg::GetGroup() const {
  const int i = m_groups.GetCurSel();
  return i >= 0 ? m_aGroups[i] : -1;
}

bool CFleetTargetChoiceDlg::IsSpotEnabled(int nSpot) const {
  // The selection is tested first, since the check would otherwise look at slot -1.
  return nSpot != kExecute || (GetGroup() >= 0 && !CheckStrikeGroup(m_unit, GetGroup()) &&
                               !CheckStrikeTarget(m_aShips, m_target.GetCurSel()));
}

void CFleetTargetChoiceDlg::OnSpot(int) {
  // The one place that sets m_choice from the lists; after a cancel it must not be read as an
  // order.
  m_choice = {GetGroup(), m_target.GetCurSel(), m_concentration.GetCurSel()};
  EndDialog(kOk);
}

void CFleetTargetChoiceDlg::OnCancel() {
  // Any other answer leaves the dialog open. A confirmed cancel makes ChooseAttack return false.
  if (AskYesNo("まだ爆撃を実行していない航空機がいます、爆撃を終了しますか？") == 1) EndDialog(kCancel);
}

void CFleetTargetChoiceDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kFleetChoiceFleet, m_fleet.GetName());
  // The sign is copied from the background picture itself, from a strip below the part that the
  // window shows.
  canvas.Draw(GetBackground(), kFleetChoiceAltitudeFaces[GetAttackAltitude(m_unit.m_nMission)], kFleetChoiceAltitude);
  // What follows reads the slot of the group, so without a selection only fleet and altitude
  // appear.
  if (GetGroup() < 0) return;

  const CAirForce::CSlot& group = m_unit.m_aSlots[GetGroup()];
  const CAir& type = *group.m_pType;
  const CAirEquipment& load = group.GetEquipment();
  const int nForm = GetAttackForm(m_unit, GetGroup());
  DrawSymbol(canvas, kFleetChoiceSymbol.TopLeft(), "AIRSYMBG.bmp", "airsym%d.bmp", type.m_nGraphic, true);
  // A guided weapon goes by its own name, other loads by that of their kind.
  canvas.Text(kFleetChoiceLoad, nForm == CAir::kGuidedAttack && load.m_pGuidedWeapon ? load.m_pGuidedWeapon->m_strName
                                                                                     : AirLoadNames[load.m_nLoadKind]);
  if (nForm != CAir::kNoAttack) canvas.Text(kFleetChoiceForm, AirAttackNames[nForm]);
  // For the Japanese side the navy's skill is shown whatever the type; on the other side the
  // nationality of the aircraft decides.
  const int nCrew = m_unit.m_nSide == kSideJapan ? CAir::kJapaneseNavy : type.m_nNationality;
  canvas.Text(kFleetChoiceSkill, Format("%d", ActiveDoc().GetSinarioHeader().m_nCrewSkill[nCrew]), FontGothic14, kWhite,
              kRight);
  if (IsHamperedByWeather(nForm, ActiveDoc().GetWeather().GetWeatherAt(m_fleet)))
    canvas.Draw(GetBackground(), kFleetChoiceNoticeFace, kFleetChoiceNotice);
}
