/*
 * Two dialogs: one sets how a plot fires, the other asks whether to fire long-range torpedoes now
 * or wait. In the first, the selected weapon decides what the rest shows: ShowShips copies its
 * entry into the target and concentration boxes and opens or closes the list of ships, and
 * OnNotice writes changes back. They go straight into the caller's plot, not only on OK. Coast
 * guns have one choice for all, kept in the plot itself.
 */
#include "combat/naval/fire_plot_dialog.h"

#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// kShoreTarget has to stay last: the shore targets use the numbers from it upwards, one for each.
enum { kShipList = kFirstControl, kWeapons, kTarget, kConcentration, kShips, kShoreTarget };  // and the other targets

// Outlives the dialog and is set only by OK, so a cancelled choice is not remembered; 0 until the
// first one.
int g_nShoreTarget = 0;  // the player's last choice

std::vector<CSpot> MakeSpots(EFirePlot kind) {
  // The table is indexed by EFirePlot, so its order must follow the enum.
  const CFirePlotLayout& layout = kFirePlots[kind];
  std::vector<CSpot> spots{{kCancel, layout.cancel}, {kOk, layout.ok}};
  if (layout.nHeightWithShips) spots.push_back({kShipList, layout.shipList});
  if (kind == kPlotBombardment)
    for (int i = 0; i < kShoreTargets; ++i) spots.push_back({kShoreTarget + i, ShoreTargetSpot(i)});
  return spots;
}

std::string FormatPenetration(int n) { return n < 0 ? "---" : Format("%3d", n); }

}  // namespace

CFirePlotDlg::CFirePlotDlg(CWnd* pParent, CFirePlot& plot)
    : CPictureDialog(pParent, "射撃目標", kFirePlots[plot.kind].pszPicture, kFirePlots[plot.kind].size,
                     MakeSpots(plot.kind)),
      m_plot(plot),
      m_layout(kFirePlots[plot.kind]),
      m_aCounts(CountPlotTargets(plot)) {}

bool CFirePlotDlg::OnInitDialog() {
  // One row for each land entry of the coast guns, or else for each entry of the fire list;
  // m_aOpened has a flag for each row.
  const int nWeapons = m_plot.pGuns ? m_plot.pGuns->GetListSize() : m_plot.pFire->GetSize();
  m_aOpened.assign(nWeapons, false);
  m_weapons.getRow = [this](int i) { return GetWeaponRow(i); };
  m_weapons.Create(*this, kWeapons, m_layout.weapons, kFirePlotWeapons);
  m_weapons.Refill(nWeapons);
  if (m_layout.nHeightWithShips) {
    m_ships.getRow = [this](int i) { return GetShipRow(i); };
    m_ships.getMenu = [this](int i) { return RecordMenu(*GetEntry()->detail.GetShip(i)); };
    m_ships.Create(*this, kShips, m_layout.ships, kFirePlotShips);
    m_ships.ShowWindow(false);
  }
  if (m_layout.targets.IsSet()) {
    constexpr int kOpenHeight = 250;
    const auto box = [&](CPoint at) { return CRect::At(at.x, at.y, kFirePlotBox.cx, kOpenHeight); };
    const int nTypes = GetPlotTargetTypes(m_plot.kind);
    m_target.getRow = [this, nTypes](int i) {
      const std::string strName = nTypes == kSurfaceTargets ? SurfaceTargetNames[i] : TorpedoTargetNames[i];
      // Real types show how many enemies there are, and in red when there are none; the last two
      // choices show only their name.
      return CListRow{{i < nTypes - 2 ? Format("%s(%d)", strName, m_aCounts[i]) : strName},
                      IsTargetMissing(m_plot, i) ? kRed : kWhite};
    };
    m_target.Create(*this, kTarget, box(m_layout.targets), nTypes, 2);
    m_concentration.getRow = [](int i) { return CListRow{{ConcentrationNames[i]}}; };
    m_concentration.Create(*this, kConcentration, box(m_layout.concentration), kAutoConcentration + 1, 2);
    // Where the selected row has an entry, ShowShips replaces these two below; they remain for
    // coast guns.
    m_target.SetCurSel(nTypes - 1);
    m_concentration.SetCurSel(kAutoConcentration);
  }
  if (m_plot.kind == kPlotBombardment) {
    m_plot.nShoreTarget = 0;  // as last time, else the first that the base has
    // The first candidate that the base has wins, since a choice once made blocks the later ones.
    // If the airfield was chosen last time but this base has only troops and stocks, the troops
    // are taken. With none at all it stays 0 and OK is disabled.
    for (const int n :
         {g_nShoreTarget, int{kShoreFactories}, int{kShoreTroops}, int{kShoreAirfield}, int{kShoreStocks}})
      if (m_plot.nShoreTarget == 0 && n != 0 &&
          HasShoreTarget(ActiveDoc(), *m_plot.pBase, static_cast<EShoreTarget>(n)))
        m_plot.nShoreTarget = n;
  }
  // The selection has to come before ShowShips, which reads it.
  m_weapons.SetCurSel(0);
  ShowShips();
  return true;
}

// Null without a fire list or a selected row; the choices then go to the plot instead. The pointer
// is into m_entries, so it is fetched anew for each use.
CFireList::CEntry* CFirePlotDlg::GetEntry() {
  const int i = m_weapons.GetCurSel();
  return m_plot.pFire && i >= 0 && i < m_plot.pFire->GetSize() ? &m_plot.pFire->m_entries[i] : nullptr;
}

// ---- rows

CListRow CFirePlotDlg::GetWeaponRow(int i) const {
  if (m_plot.pGuns) {
    const CLandEntry& guns = (*m_plot.pGuns)[i];
    const CNavalWeapon& weapon = NavalWeaponTable[guns.m_pType->m_nShipWeapon];
    return CListRow{{guns.m_pType->m_strName, Format("%4d", guns.GetTotal()), FormatPenetration(weapon.nPenetration),
                     Format("%4d", weapon.nFirepower)}};
  }
  const CFireList::CEntry& entry = m_plot.pFire->m_entries[i];
  int nWeapon = entry.nWeapon;
  // The entry may hold only the number of a fire group, so the first ship's slot gives the weapon
  // to show. Midget submarines have slot -1, which is no index into the weapons of a class.
  if (m_plot.kind != kPlotMidgets && entry.detail.GetSize() > 0)
    nWeapon = entry.detail.GetShip(0)->m_pClass->m_aWeapons[entry.detail.GetSlot(0)].m_nWeapon;
  const CNavalWeapon& weapon = NavalWeaponTable[nWeapon];
  return CListRow{{weapon.pszName, Format("%4d", entry.nGuns), FormatPenetration(weapon.nPenetration),
                   Format("%4d", weapon.nFirepower)}};
}

CListRow CFirePlotDlg::GetShipRow(int i) {
  const CShooters& detail = GetEntry()->detail;
  const CShip& ship = *detail.GetShip(i);
  const int nSlot = detail.GetSlot(i);
  return CListRow{
      {ShipTypeTable[ship.m_pClass->m_nType].pszShortName, ship.GetName(), DamageLevelNames[ship.GetDamageLevel()],
       Format("%4d", ship.GetEffectiveWeaponCount(nSlot)), Format("%2d", ship.m_aSalvos[nSlot])},
      detail.IsFiring(i) ? kCyan : kWhite};
}

// ---- what the player does

void CFirePlotDlg::ShowShips() {
  // Shows the choices of the newly selected weapon; otherwise the boxes would still show those of
  // the one before.
  if (CFireList::CEntry* const pEntry = GetEntry(); pEntry && m_layout.targets.IsSet()) {
    m_target.SetCurSel(pEntry->nTargetType);
    m_concentration.SetCurSel(pEntry->nConcentration);
  }
  if (!m_layout.nHeightWithShips) return;
  const bool bOpen = GetEntry() && m_aOpened[m_weapons.GetCurSel()];
  SetClientSize({m_layout.size.cx, bOpen ? m_layout.nHeightWithShips : m_layout.size.cy});
  // GetShipRow needs a selected entry, so a closed list is emptied and not just hidden.
  m_ships.Refill(bOpen ? GetEntry()->detail.GetSize() : 0);
  m_ships.ShowWindow(bOpen, false);
  Invalidate();
}

void CFirePlotDlg::OnNotice(int nId, ENotice notice) {
  CFireList::CEntry* const pEntry = GetEntry();
  if (nId == kWeapons && notice == ENotice::kSelected) {
    ShowShips();
  } else if (nId == kTarget && notice == ENotice::kSelected) {
    (pEntry ? pEntry->nTargetType : m_plot.nTargetType) = m_target.GetCurSel();
  } else if (nId == kConcentration && notice == ENotice::kSelected) {
    (pEntry ? pEntry->nConcentration : m_plot.nConcentration) = m_concentration.GetCurSel();
  } else if (nId == kShips && notice == ENotice::kDoubleClicked && pEntry && m_ships.GetCurSel() >= 0) {
    // Changing who fires changes the guns of the entry, so the weapon list is counted and drawn
    // again.
    pEntry->detail.ToggleFire(m_ships.GetCurSel());
    m_ships.Invalidate();
    RecountGuns();
  }
}

bool CFirePlotDlg::IsSpotEnabled(int nSpot) const {
  // Opens once for each weapon: the flag is never taken back while the dialog lives.
  if (nSpot == kShipList) return m_weapons.GetCurSel() >= 0 && !m_aOpened[m_weapons.GetCurSel()];
  if (nSpot >= kShoreTarget)
    return HasShoreTarget(ActiveDoc(), *m_plot.pBase,
                          static_cast<EShoreTarget>(kShoreFactories + nSpot - kShoreTarget));
  // A bombardment can't be confirmed without a target on land.
  return nSpot != kOk || m_plot.kind != kPlotBombardment || m_plot.nShoreTarget != 0;
}

void CFirePlotDlg::RecountGuns() {
  m_plot.pFire->RecountGuns();
  m_weapons.Invalidate();
}

void CFirePlotDlg::OnSpot(int nSpot) {
  if (nSpot == kShipList) {  // from now on he chooses who fires
    m_aOpened[m_weapons.GetCurSel()] = true;
    CShooters& detail = GetEntry()->detail;
    detail.m_bManual = true;
    // The player starts from nobody firing: the weapon shows 0 guns until he double-clicks ships
    // in the list.
    detail.ClearFire();
    RecountGuns();
    ShowShips();
  } else {
    // The enum starts at 1 and the spots at 0: the third spot, kShoreTarget + 2, gives 1 + 2 = 3,
    // kShoreAirfield.
    m_plot.nShoreTarget = kShoreFactories + nSpot - kShoreTarget;
    Invalidate();
  }
}

void CFirePlotDlg::OnOK() {
  // A weapon set on a type the enemy doesn't have keeps the dialog open with a message. For coast
  // guns the first one lends its name, as the choice is common to all.
  if (const int nWrong = FindWrongTarget(m_plot); nWrong >= 0) {
    const std::string strName = m_plot.pGuns ? (*m_plot.pGuns)[0].m_pType->m_strName : NavalWeaponTable[nWrong].pszName;
    return Tell(strName + "の目標艦種設定が正しくありません");
  }
  if (m_plot.kind == kPlotBombardment) g_nShoreTarget = m_plot.nShoreTarget;
  EndDialog(kOk);
}

// ---- painting

std::string CFirePlotDlg::GetHeadline() const {
  // nAttack is an index into the names and must lie from 0 to 3.
  if (m_plot.kind == kPlotDepthCharges || m_plot.kind == kPlotTorpedoes) return SubmarineAttackNames[m_plot.nAttack];
  if (m_plot.kind == kPlotMidgets) return m_plot.pBase ? m_plot.pBase->GetName() : "";
  // Only surface fire over several distances shows a span: near 3 and far 5 give both, near and
  // far 5 just one figure. The other kinds show nFar.
  return FullWidth(Format(m_plot.kind != kPlotSurfaceFire || m_plot.nNear == m_plot.nFar ? "%d" : "%d～%d",
                          m_plot.kind == kPlotSurfaceFire ? m_plot.nNear : m_plot.nFar, m_plot.nFar));
}

void CFirePlotDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(m_layout.text, GetHeadline());
  if (m_plot.kind == kPlotBombardment)
    for (int i = 0; i < kShoreTargets; ++i)
      canvas.Fill(ShoreTargetLamp(i), m_plot.nShoreTarget == kShoreFactories + i ? kRed : kBlack);
}

// ---- the long-range torpedoes

namespace {
constexpr CSpot kQuestionSpots[] = {{kCancel, kTorpedoQuestionWait}, {kOk, kTorpedoQuestionFire}};
}

CTorpedoQuestionDlg::CTorpedoQuestionDlg(CWnd* pParent, int nDistance, int nTubes)
    : CPictureDialog(pParent, "長距離雷撃", "SHOTSEL1A.bmp", kTorpedoQuestionSize, kQuestionSpots),
      m_nDistance(nDistance),
      m_nTubes(nTubes) {}

void CTorpedoQuestionDlg::DrawContents(CCanvas& canvas) {
  // The faces run from distance 6 downwards: 6 gives 0, 5 gives 1. A distance above 6 would make
  // the index negative.
  const int i = 6 - m_nDistance;
  canvas.Draw(GetBackground(), TorpedoDistanceFace(i), TorpedoDistance(i).TopLeft());
  canvas.Text(kTorpedoQuestionTubes, Format("%3d発", m_nTubes), FontGothic14, kWhite, kCenter);
}
