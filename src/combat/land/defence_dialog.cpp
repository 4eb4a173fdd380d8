/*
 * Lets the player choose the units and ammunition that defend a base. The choice itself lives in
 * m_order. The lists and the drawing read it back through callbacks, and each change ends in
 * ShowChoice, which brings the window up to date. Whether fog hides the enemy is settled once, on
 * construction, and then governs list, menu, tip and totals alike. The caller finds the result in
 * m_order after the dialog has ended.
 */
#include "combat/land/defence_dialog.h"

#include "combat/land/defence_layout.h"
#include "combat/land/land_site_view.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/army_morale.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/logistics/base_facts_view.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

enum { kData = kFirstControl, kReset, kAll, kEnemyList, kUnitList, kForceList, kAmmunitionField };
constexpr CSpot kSpots[] = {{kData, kDefenceData}, {kReset, kDefenceReset}, {kAll, kDefenceAll}, {kOk, kDefenceStart}};
constexpr int kEnemyRearTip = 1;

bool IsInFog(const CBase& base) {
  const int nWeather = ActiveDoc().GetWeather().GetWeatherAt(base);
  return nWeather == kFog || nWeather == kThickFog;
}

}  // namespace

// The enemy list is copied, but base and attacker are kept as references and must outlive the
// dialog.
CLandDefenceOrganizeDlg::CLandDefenceOrganizeDlg(CWnd* pParent, CBase& base, const CBasePoint& attacker,
                                                 const CLandList& enemy)
    : CPictureDialog(pParent, "防御編成", "landorg3.bmp", kDefenceSize, kSpots),
      m_order(base),
      m_base(base),
      m_attacker(attacker),
      m_Enemy(enemy),
      m_bHidden(IsInFog(base)) {}

bool CLandDefenceOrganizeDlg::OnInitDialog() {
  // Together with the empty OnCancel this leaves OnOK as the way out.
  EnableClose(false);
  m_units.getRow = [this](int i) {
    const CLandEntry& unit = m_order.GetUnits()[i];
    const int nChosen = m_order.GetQuantity(i);
    // Used units are taken first, ready ones only beyond them. With 10 ready and 4 used, choosing
    // 6 shows 8, 0 and 6; choosing 3 shows 10, 1 and 3.
    const int nBeyond = std::max(nChosen - unit.m_nUsed, 0);
    return LandUnitRow(*unit.m_pType, {unit.m_nReady - nBeyond, std::max(unit.m_nUsed - nChosen, 0), nChosen});
  };
  m_units.getRefusal = [this](int i) { return m_order.CheckUnit(i); };
  m_units.getAmount = [this](int i) { return m_order.GetQuantity(i); };
  m_units.setAmount = [this](int i, int nAmount) {
    m_order.SetQuantity(i, nAmount);
    ShowChoice();
  };
  m_units.getMenu = [this](int i) { return LandUnitMenu(m_order.GetUnits()[i]); };
  m_units.Create(*this, kUnitList, kLandAttackUnits, kLandAttackUnitColumns);
  m_units.Refill(m_order.GetUnits().GetListSize());
  m_units.SetCurSel(0);

  m_force.m_bShowsSelection = false;
  m_force.getRow = [this](int i) {
    const CLandEntry& unit = m_order.GetForce()[i];
    return LandUnitRow(*unit.m_pType, {unit.m_nReady});
  };
  m_force.Create(*this, kForceList, kLandAttackForce, kLandAttackForceColumns);

  m_enemies.m_bShowsSelection = false;
  m_enemies.getRow = [this](int i) {
    // In fog the list has a single row, so the index is ignored and the enemy's entries aren't
    // touched.
    return m_bHidden ? CListRow{{"敵勢力不明"}} : LandUnitRow(*m_Enemy[i].m_pType, {m_Enemy[i].m_nReady});
  };
  // In fog there is no menu, since it would give away the unit.
  if (!m_bHidden)
    m_enemies.getMenu = [this](int i) {
      CActionMenu menu = LandUnitMenu(m_Enemy[i]);
      if (m_Enemy[i].m_pType->IsRear()) menu.back().strText = Format("出撃:%d", m_Enemy[i].m_nReady);
      return menu;
    };
  m_enemies.Create(*this, kEnemyList, kDefenceEnemies, kLandAttackForceColumns);
  m_enemies.Refill(m_bHidden ? 1 : m_Enemy.GetListSize());

  m_ammunition.Create(*this, kAmmunitionField, kLandAttackAmmunition, [this](int nAmount) {
    m_order.SetAmmunition(nAmount);
    ShowChoice();
  });
  m_toolTip.Create(*this);
  m_toolTip.SetTool(kEnemyRearTip, kDefenceEnemy[kLandAttackRear].place,
                    m_bHidden ? "後方：?" : Format("後方：%d", m_Enemy.CountRearUnits(kBoth)));
  // Only now, since it refills the force list and sets the ammunition field, which must exist by
  // then.
  ShowChoice();
  return true;
}

void CLandDefenceOrganizeDlg::OnFirstIdle() { PutCursorOn(kAll); }

// The unit list is only repainted, as its number of rows stays the same; the chosen force can grow
// and shrink and is refilled.
void CLandDefenceOrganizeDlg::ShowChoice() {
  m_force.Refill(m_order.GetForce().GetListSize());
  m_ammunition.ShowAmount(m_order.GetAmmunition());
  m_units.Invalidate();
  Invalidate();
}

void CLandDefenceOrganizeDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  const CLandList& force = m_order.GetForce();
  canvas.Text(kLandAttackSource, "進攻先：" + m_base.GetName(), FontGothic20);
  DrawSign(canvas, kLandAttackSourceSigns[0], kWeatherIcons, doc.GetWeather().GetWeatherAt(m_base));
  DrawSign(canvas, kLandAttackSourceSigns[1], kMoraleIcons, m_base.m_nArmyMorale);
  DrawCells(canvas, kLandAttackHeadquarters, {m_base.m_strArmyHQ});
  DrawCells(canvas, kLandAttackSourceSite, GetLandSite(doc, m_base, force));
  // The guard is reckoned from the units that stay behind, so it changes with each choice.
  DrawCells(
      canvas, kLandAttackGuard,
      {std::to_string(m_base.m_nPublicOrder), GetGarrisonCell(doc, m_base, m_order.GetRemaining().GetGuardStrength())});
  // Stays -1 when the attacker is no base or no neighbour, and then the way is shown as a landing.
  const int nRoad = m_attacker.IsBase() ? m_base.IndexOfNeighbour(m_attacker.AsBase()) : -1;
  DrawCells(canvas, kDefenceWay, {nRoad < 0 ? "上陸" : RoadClassNames[m_base.m_nRoadClass[nRoad]]});

  const auto [nReady, nUsed] = m_order.GetAmmunitionLeft();
  DrawCells(canvas, kDefenceStocks,
            {std::to_string(nReady), std::to_string(nUsed), std::to_string(m_base.m_StockNotMoved.GetLightOilAmount()),
             std::to_string(m_base.m_StockMoved.GetLightOilAmount())});
  std::vector<CListCell> aTotals = GetLandStrength(force);
  // Removing the last value makes room for the three that follow; their order has to match the
  // cells of kDefenceTotals.
  aTotals.pop_back();  // nobody of the rear
  aTotals.emplace_back(Format("%7dt", m_order.GetAmmunitionNeed(m_Enemy)));
  aTotals.emplace_back(Format("%7d/9999999", m_order.GetAmmunition()));
  aTotals.emplace_back(Format("%4dユニット", force.GetTotal()));
  DrawCells(canvas, kDefenceTotals, aTotals);

  canvas.Text(kDefenceAttacker, "進攻元：" + m_attacker.GetName(), FontGothic16Bold);
  DrawSign(canvas, kDefenceAttackerMorale, kMoraleIcons, GetArmyMorale(m_attacker, doc.GetSinarioHeader().m_nDate));
  // Four unknowns, one for each cell of kDefenceEnemy.
  DrawCells(canvas, kDefenceEnemy, m_bHidden ? std::vector<CListCell>(4, "????") : GetLandStrength(m_Enemy));
}

void CLandDefenceOrganizeDlg::OnSpot(int nSpot) {
  if (nSpot == kData) return ShowBaseData(m_base);
  if (nSpot == kAll) {
    m_order.TakeAll();
    // After everybody has been taken, the cursor waits on the start button.
    PutCursorOn(kOk);
  } else {
    m_order.Clear();
  }
  ShowChoice();
}

void CLandDefenceOrganizeDlg::OnOK() {
  // Starting without ammunition is allowed, but only if the player answers 1; otherwise the dialog
  // stays open.
  if (m_order.GetAmmunition() == 0 && AskYesNo("弾薬が編成されていませんが、\nこのまま陸戦を開始しますか？", 2) != 1)
    return;
  EndDialog(kOk);
}
