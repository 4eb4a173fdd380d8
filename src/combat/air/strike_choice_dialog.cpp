/*
 * Lets the player choose which group of a raiding unit attacks, what it attacks and how
 * concentrated, for raids on fleets and on bases. The common class fills the lists, paints the
 * chosen group and on execution copies the selections into m_choice before it closes. The two
 * derived classes supply the rules through CheckGroup, CanExecute and OnGroupChanged. On a base
 * the target is a further part of the choice: it follows the selected group, and the ship lists
 * are visible only while ships are the target.
 */
#include "combat/air/strike_choice_dialog.h"

#include <algorithm>
#include <array>

#include "combat/air/attack_form.h"
#include "combat/air/base_raid.h"
#include "combat/air/fleet_raid.h"
#include "combat/air/strike_choice_layout.h"
#include "combat/naval/fire_list.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/context_menu.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

constexpr CSpot kFleetSpots[] = {{kCancel, StrikeChoiceEnd(false)}, {kExecuteStrike, StrikeChoiceExecute(false)}};
constexpr auto kBaseSpots = [] {
  std::array<CSpot, 2 + kBaseTargets> spots{
      {{kCancel, StrikeChoiceEnd(true)}, {kExecuteStrike, StrikeChoiceExecute(true)}}};
  // Spot numbers are the target's number plus kBaseTargetSpot. CRaidTargetDlg subtracts it again
  // and takes everything below it as a common spot.
  for (int i = 0; i < kBaseTargets; ++i) spots[2 + i] = {kBaseTargetSpot + i, BaseTargetSpot(i)};
  return spots;
}();

CSize GetSize(bool bBase) { return {kStrikeChoiceSize.cx, kStrikeChoiceSize.cy + (bBase ? kBaseChoiceMore : 0)}; }

}  // namespace

CStrikeChoiceDlg::CStrikeChoiceDlg(CWnd* pParent, const CAirRaid& raid, std::string strPlace, bool bBase)
    : CPictureDialog(pParent, bBase ? "爆撃目標" : "艦隊爆撃", bBase ? "bombsel1.bmp" : "bombsel2.bmp", GetSize(bBase),
                     bBase ? std::span<const CSpot>(kBaseSpots) : kFleetSpots),
      m_unit(raid.GetUnit()),
      m_aShips(raid.GetShips()),
      m_strPlace(std::move(strPlace)),
      m_bBase(bBase),
      m_nWeather(raid.GetWeather()) {}

bool CStrikeChoiceDlg::OnInitDialog() {
  m_aGroups.clear();
  // Rows of the list are not slot numbers, as empty slots are left out: with slots 0 and 2 filled,
  // row 1 means slot 2. The callbacks below go through m_aGroups for that reason.
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (m_unit.m_aSlots[i].m_pType && m_unit.m_aSlots[i].m_nCount > 0) m_aGroups.push_back(i);
  m_groups.getRow = [this](int i) {
    const CAirForce::CSlot& group = m_unit.m_aSlots[m_aGroups[i]];
    return CListRow{{group.m_pType->m_strName, Format("%3d", group.m_nCount)}};
  };
  m_groups.getMenu = [this](int i) { return RecordMenu(*m_unit.m_aSlots[m_aGroups[i]].m_pType); };
  m_groups.getRefusal = [this](int i) { return CheckGroup(m_aGroups[i]); };
  m_groups.Create(*this, kStrikeGroups, kStrikeChoiceGroups, kStrikeChoiceColumns, 3);
  m_groups.Refill(static_cast<int>(m_aGroups.size()));
  m_groups.SetCurSel(0);
  // Determined once for the whole dialog. It decides whether closing needs a question and what
  // OnOK does.
  m_bBombsLeft = std::ranges::any_of(
      m_aGroups, [this](int n) { return GetAttackForm(m_unit, n) != CAir::kNoAttack && CanHarm(n); });

  CShipTotal total;
  total.CountStrikeTargets(m_aShips);
  // The counters are copied into the callback, because total ends with this method while the list
  // goes on asking for rows.
  m_ships.getRow = [this, counts = total.m_aCounters](int i) {
    const std::string strName = TorpedoTargetNames[i];
    return CListRow{{i < kStrikeUnspecified ? Format("%s(%d)", strName, counts[i]) : strName},
                    CheckStrikeTarget(m_aShips, i) ? kRed : kWhite};
  };
  m_ships.Create(*this, kStrikeShips, StrikeChoiceShips(m_bBase), kStrikeTargets, 2);
  m_ships.SetCurSel(kStrikeAny);
  m_concentration.getRow = [](int i) { return CListRow{{ConcentrationNames[i]}}; };
  // Automatic concentration is the last row, hence the count of one more than its number.
  m_concentration.Create(*this, kStrikeConcentration, StrikeChoiceConcentration(m_bBase), kAutoConcentration + 1, 2);
  m_concentration.SetCurSel(kAutoConcentration);
  return true;
}

// Slot number of the selected row, or -1 without a selection; callers must test it before they
// index the slots.
int CStrikeChoiceDlg::GetGroup() const {
  const int i = m_groups.GetCurSel();
  return i >= 0 ? m_aGroups[i] : -1;
}

void CStrikeChoiceDlg::OnNotice(int nControl, ENotice) {
  if (nControl == kStrikeGroups) OnGroupChanged();
  Invalidate();
}

// Execution needs a group and the consent of the derived class; the other common spots are always
// open.
bool CStrikeChoiceDlg::IsSpotEnabled(int nSpot) const {
  return nSpot != kExecuteStrike || (GetGroup() >= 0 && CanExecute());
}

// The base target is not set here, as CRaidTargetDlg keeps it up to date in m_choice all along.
void CStrikeChoiceDlg::OnSpot(int) {
  m_choice.nGroup = GetGroup();
  m_choice.nTarget = m_ships.GetCurSel();
  m_choice.nConcentration = m_concentration.GetCurSel();
  EndDialog(kOk);
}

// With nothing left to bomb, confirming means leaving, and OnCancel then closes without a
// question. Otherwise it executes, but only if the spot itself could be used.
void CStrikeChoiceDlg::OnOK() {
  if (!m_bBombsLeft)
    OnCancel();
  else if (IsSpotEnabled(kExecuteStrike))
    OnSpot(kExecuteStrike);
}

void CStrikeChoiceDlg::OnCancel() {
  if (!m_bBombsLeft || AskYesNo("まだ爆撃を実行していない航空機がいます、爆撃を終了しますか？") == 1)
    EndDialog(kCancel);
}

void CStrikeChoiceDlg::DrawContents(CCanvas& canvas) {
  const auto face = [&](const CRect& rect) { return StrikeChoiceFace(m_bBase, rect); };
  canvas.Text(kStrikeChoicePlace, m_strPlace);
  canvas.Draw(GetBackground(), face(kStrikeChoiceAltitudeFaces[GetAttackAltitude(m_unit.m_nMission)]),
              kStrikeChoiceAltitude);
  // The labels belong to the two lists and go when ChooseTarget hides them.
  if (m_ships.IsShown()) {
    canvas.Text(StrikeChoiceLabel(StrikeChoiceShips(m_bBase)), "目標艦種");
    canvas.Text(StrikeChoiceLabel(StrikeChoiceConcentration(m_bBase)), "集中度");
  }
  // Everything below reads the slot of the selected group and would index with -1.
  if (GetGroup() < 0) return;

  const CAirForce::CSlot& group = m_unit.m_aSlots[GetGroup()];
  const CAir& type = *group.m_pType;
  const int nForm = m_bBase ? GetRaidForm(m_unit, GetGroup()) : GetAttackForm(m_unit, GetGroup());
  DrawSymbol(canvas, kStrikeChoiceSymbol.TopLeft(), "AIRSYMBG.bmp", "airsym%d.bmp", type.m_nGraphic, true);
  canvas.Text(kStrikeChoiceLoad, group.GetEquipment().GetLoadName());
  if (nForm != CAir::kNoAttack) canvas.Text(kStrikeChoiceForm, AirAttackNames[nForm]);
  // Crews on the Japanese side are rated as navy whatever they fly; others by the nationality of
  // the aircraft type.
  const int nCrew = m_unit.m_nSide == kSideJapan ? CAir::kJapaneseNavy : type.m_nNationality;
  canvas.Text(kStrikeChoiceSkill, Format("%d", ActiveDoc().GetSinarioHeader().m_nCrewSkill[nCrew]), FontGothic14,
              kWhite, kRight);
  if (IsHamperedByWeather(GetAttackForm(m_unit, GetGroup()), m_nWeather))
    canvas.Draw(GetBackground(), face(kStrikeChoiceNoticeFace), kStrikeChoiceNotice);
}

// ---- on a fleet

CFleetTargetChoiceDlg::CFleetTargetChoiceDlg(CWnd* pParent, const CFleetRaid& raid)
    : CStrikeChoiceDlg(pParent, raid, raid.GetFleet().GetName(), false) {}

CRefusal CFleetTargetChoiceDlg::CheckGroup(int nGroup) const { return CheckStrikeGroup(m_unit, nGroup); }

bool CFleetTargetChoiceDlg::CanExecute() const {
  // Both checks return a refusal, so an empty result means that the attack is allowed.
  return !CheckGroup(GetGroup()) && !CheckStrikeTarget(m_aShips, m_ships.GetCurSel());
}

// ---- on a base

CRaidTargetDlg::CRaidTargetDlg(CWnd* pParent, const CBaseRaid& raid, int nTarget)
    : CStrikeChoiceDlg(pParent, raid, raid.GetBase().GetName(), true),
      m_rules(raid.GetBase(), raid.GetUnit(), raid.GetShips()) {
  // The caller's target is the starting point, which OnGroupChanged keeps if the first group can
  // attack it.
  m_choice.nBaseTarget = nTarget;
}

bool CRaidTargetDlg::OnInitDialog() {
  // The lists must exist first: OnGroupChanged reads the selected group and shows or hides the
  // ship lists.
  CStrikeChoiceDlg::OnInitDialog();
  OnGroupChanged();
  return true;
}

// The last target stays when this group can attack it, too.
void CRaidTargetDlg::OnGroupChanged() {
  // Order of preference when a new target has to be found.
  constexpr int kOrder[] = {kFactoryTarget, kAirfieldTarget, kTrenchTarget, kTroopTarget, kStockTarget, kShipTarget};
  const int nGroup = GetGroup();
  int nTarget = m_choice.nBaseTarget;
  if (nGroup < 0 || (nTarget != kNoBaseTarget && !m_rules.CanPlayerAttack(nGroup, nTarget))) nTarget = kNoBaseTarget;
  // The first target that the group can attack wins, since nTarget is no longer kNoBaseTarget
  // after it. If there is none, it stays so and execution is closed.
  for (const int n : kOrder)
    if (nTarget == kNoBaseTarget && nGroup >= 0 && m_rules.CanPlayerAttack(nGroup, n)) nTarget = n;
  ChooseTarget(nTarget);
}

// All changes of target after construction go through here, so that the ship lists and the picture
// stay in step with it.
void CRaidTargetDlg::ChooseTarget(int nTarget) {
  m_choice.nBaseTarget = nTarget;
  for (CWnd* p : {static_cast<CWnd*>(&m_ships), static_cast<CWnd*>(&m_concentration)})
    p->ShowWindow(nTarget == kShipTarget);
  Invalidate();
}

bool CRaidTargetDlg::CanExecute() const {
  // Ships need a valid type as well. For other targets being set is enough, as OnGroupChanged and
  // IsSpotEnabled have already tested them against the group.
  if (m_choice.nBaseTarget == kShipTarget) return !CheckStrikeTarget(m_aShips, m_ships.GetCurSel());
  return m_choice.nBaseTarget != kNoBaseTarget;
}

bool CRaidTargetDlg::IsSpotEnabled(int nSpot) const {
  return nSpot < kBaseTargetSpot ? CStrikeChoiceDlg::IsSpotEnabled(nSpot)
                                 : GetGroup() >= 0 && m_rules.CanPlayerAttack(GetGroup(), nSpot - kBaseTargetSpot);
}

// Choosing a target leaves the dialog open; only the common spots go on to the base class.
void CRaidTargetDlg::OnSpot(int nSpot) {
  nSpot < kBaseTargetSpot ? CStrikeChoiceDlg::OnSpot(nSpot) : ChooseTarget(nSpot - kBaseTargetSpot);
}

// True for half strength, the first answer; the second, full strength, is the default.
bool AskHalfStrength() {
  return Ask({.strText = "爆撃機数を指定してください", .strFirst = "半力", .strSecond = "全力", .nDefault = 2}) == 1;
}
