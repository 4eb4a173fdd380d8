/*
 * Leads the player through two stages over one CLandAttackOrder: units first, ammunition second.
 * Lists, field and buttons change that order, and ShowChoice then brings the whole window in line
 * with it, so what is seen is what the order accepted. HasEndedUnits tells the stages apart for
 * the title, the buttons and OK. Units, ammunition and fuel stay in the source base here; the
 * headquarters may leave it on the last OK.
 */
#include "combat/land/land_attack_dialog.h"

#include "combat/land/land_attack_layout.h"
#include "combat/land/land_site_view.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/logistics/base_facts_view.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/amount.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {
// Picture buttons and child controls share one range, so that no two have the same id.
enum { kSourceData = kFirstControl, kTargetData, kBack, kReset, kAll, kUnitList, kForceList, kAmmunitionField };

constexpr CSpot kSpots[] = {{kReset, kLandAttackReset},
                            {kOk, kLandAttackOk},
                            {kCancel, kLandAttackCancel},
                            {kAll, kLandAttackAll},
                            {kSourceData, kLandAttackSourceData},
                            {kTargetData, kLandAttackTargetData},
                            {kBack, kLandAttackBack}};

enum { kEnemyRearTip = 1, kForceRearTip };

std::string RearTip(const CLandList& units) { return Format("後方 %d", units.CountRearUnits(kBoth)); }

// Needs two places: the weather's, then the morale's.
void DrawSigns(CCanvas& canvas, std::span<const CPoint> places, const CBase& base) {
  DrawSign(canvas, places[0], kWeatherIcons, ActiveDoc().GetWeather().GetWeatherAt(base));
  DrawSign(canvas, places[1], kMoraleIcons, base.m_nArmyMorale);
}
}  // namespace

CLandAttackOrganizeDlg::CLandAttackOrganizeDlg(CWnd* pParent, CBase& source, CBase& target, const CAirForce* pDrop)
    : CPictureDialog(pParent, "進攻編成", "landorg1.bmp", kLandAttackSize, kSpots),
      m_attack(ActiveDoc(), source, target, pDrop),
      m_source(source),
      m_target(target) {}

bool CLandAttackOrganizeDlg::OnInitDialog() {
  m_aTargetSite = GetEnemyLandSite(ActiveDoc(), m_target);
  m_target.RefreshSummary();
  m_target.TakeArmyTotals();
  const bool bKnown = m_target.m_nLastReconnaissance >= 0 || CheckFlags[CF_DATA_FREE];
  m_aEnemy = bKnown ? GetLandStrength(m_target.m_LandList) : std::vector<CListCell>(4, "????");

  // Row i is the same row in the source's list, in the order's quantities and here. With 12 ready,
  // 3 used and 5 chosen it shows 7, 3 and 5.
  m_units.getRow = [this](int i) {
    const CLandEntry& unit = m_attack.GetUnits()[i];
    const int nChosen = m_attack.GetQuantity(i);
    return LandUnitRow(*unit.m_pType, {unit.m_nReady - nChosen, unit.m_nUsed, nChosen});
  };
  m_units.getRefusal = [this](int i) { return m_attack.CheckUnit(i); };
  m_units.getAmount = [this](int i) { return m_attack.GetQuantity(i); };
  // The order may cut the amount or refuse it, so everything is read back from it afterwards.
  m_units.setAmount = [this](int i, int nAmount) {
    m_attack.SetQuantity(i, nAmount);
    ShowChoice();
  };
  m_units.getMenu = [this](int i) { return LandUnitMenu(m_attack.GetUnits()[i]); };
  m_units.Create(*this, kUnitList, kLandAttackUnits, kLandAttackUnitColumns);
  m_units.Refill(m_attack.GetUnits().GetListSize());
  m_units.SetCurSel(0);

  m_force.m_bShowsSelection = false;
  m_force.getRow = [this](int i) {
    const CLandEntry& unit = m_attack.GetForce()[i];
    return LandUnitRow(*unit.m_pType, {unit.m_nReady});
  };
  m_force.Create(*this, kForceList, kLandAttackForce, kLandAttackForceColumns);

  m_ammunition.Create(*this, kAmmunitionField, kLandAttackAmmunition, [this](int nAmount) {
    m_attack.SetAmmunition(nAmount);
    ShowChoice();
  });

  m_toolTip.Create(*this);
  // Without reconnaissance the tip is the bare word, or it would give away the number that the
  // cells hide.
  m_toolTip.SetTool(kEnemyRearTip, kLandAttackEnemy[kLandAttackRear].place,
                    bKnown ? RearTip(m_target.m_LandList) : "後方");
  // Comes last because it fills the force list, the ammunition field and the second tip, which
  // have to exist by then.
  ShowChoice();
  return true;
}

void CLandAttackOrganizeDlg::OnFirstIdle() { PutCursorOn(kAll); }

void CLandAttackOrganizeDlg::ShowChoice() {
  // The force gains and loses rows with each choice and is refilled; the list of units keeps its
  // rows and just needs painting again.
  m_force.Refill(m_attack.GetForce().GetListSize());
  m_ammunition.ShowAmount(m_attack.GetAmmunition());
  m_ammunition.EnableWindow(m_attack.HasEndedUnits());
  m_toolTip.SetTool(kForceRearTip, kLandAttackTotals[kLandAttackRear].place, RearTip(m_attack.GetForce()));
  m_units.Invalidate();
  Invalidate();
}

void CLandAttackOrganizeDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  // In the second stage the other title is copied over the first one. It lies in the same picture
  // at y 667, below the part that the window shows.
  if (m_attack.HasEndedUnits())
    canvas.Draw(GetBackground(), kLandAttackTitle.Moved(kLandAttackAmmunitionTitle.x, kLandAttackAmmunitionTitle.y),
                kLandAttackTitle.TopLeft());
  canvas.Text(kLandAttackSource, "進攻元：" + m_source.GetName(), FontGothic20);
  canvas.Text(kLandAttackTargetName, "進攻先：" + m_target.GetName(), FontGothic20);
  DrawSigns(canvas, kLandAttackSourceSigns, m_source);
  DrawSigns(canvas, kLandAttackTargetSigns, m_target);

  const CLandList& force = m_attack.GetForce();
  // Leaves out paratroops about to fly from this base as well, so the garrison strength below
  // doesn't count on them.
  const CLandList remaining = m_attack.GetRemaining();
  const CMaterial& ready = m_source.m_StockNotMoved;
  const CMaterial& used = m_source.m_StockMoved;
  const int nAmmunition = m_attack.GetAmmunition();
  const int nLightOil = m_attack.GetLightOil();
  DrawCells(canvas, kLandAttackHeadquarters, {m_source.m_strArmyHQ});
  // What is chosen comes off the unmoved stocks alone, as in TakeFromSourceBase; the moved ones
  // are shown as they are.
  DrawCells(canvas, kLandAttackStocks,
            {Format("%7d", ready.GetAmmunitionAmount() - nAmmunition), Format("%7d", used.GetAmmunitionAmount()),
             Format("%7d", ready.GetLightOilAmount() - nLightOil), Format("%7d", used.GetLightOilAmount()),
             Format("%7d", nLightOil)});
  // GetLandStrength fills the first four cells, the three lines after it the rest, in the order of
  // kLandAttackTotals.
  std::vector<CListCell> aTotals = GetLandStrength(force);
  aTotals.emplace_back(Format("%7dt", m_attack.GetAmmunitionNeed()));
  aTotals.emplace_back(Format("%7d/%7dt", nAmmunition, m_attack.GetTransportCapacity()));
  aTotals.emplace_back(Format("%4d/%4dﾕﾆｯﾄ", force.GetTotalExceptRear(), m_attack.GetStackingCapacity()));
  DrawCells(canvas, kLandAttackTotals, aTotals);

  DrawCells(canvas, kLandAttackSourceSite, GetLandSite(doc, m_source, remaining));
  DrawCells(canvas, kLandAttackGuard,
            {std::to_string(m_source.m_nPublicOrder), GetGarrisonCell(doc, m_source, remaining.GetGuardStrength())});

  DrawCells(canvas, kLandAttackTargetSite, m_aTargetSite);
  DrawCells(canvas, kLandAttackWay,
            {GetLastSeenText(doc, m_target), RoadClassNames[m_source.GetRoadClassTo(m_target)]});
  DrawCells(canvas, kLandAttackEnemy, m_aEnemy);
}

bool CLandAttackOrganizeDlg::IsSpotEnabled(int nSpot) const {
  switch (nSpot) {
    // IsReady asks for a unit in the first stage and for ammunition in the second.
    case kOk:
      return m_attack.IsReady();
    case kBack:
      return m_attack.HasEndedUnits();
    default:
      return true;
  }
}

void CLandAttackOrganizeDlg::OnSpot(int nSpot) {
  // Reset and "all" work on the stage the player is in: on the ammunition once the units stand, on
  // the units before.
  const bool bAmmunition = m_attack.HasEndedUnits();
  switch (nSpot) {
    case kSourceData:
      // Looking at a base changes nothing in the order, so ShowChoice is skipped.
      return ShowBaseData(m_source);
    case kTargetData:
      return ShowBaseData(m_target);
    case kReset:
      bAmmunition ? m_attack.SetAmmunition(0) : m_attack.ClearUnits();
      break;
    case kAll:
      bAmmunition ? m_attack.SetAmmunition(kMaximumAmount) : m_attack.TakeAllUnits();
      // Taking everything can still leave nothing. In the ammunition stage the player is told
      // whether transport or stock is lacking; in the unit stage OK just stays disabled.
      if (m_attack.IsReady())
        PutCursorOn(kOk);
      else if (bAmmunition)
        Tell(ExplainNoAmmunition(m_attack.GetTransportCapacity()));
      break;
    case kBack:
      m_attack.BackToUnits();
      break;
  }
  ShowChoice();
}

// Pressed twice on the way through: the first time it ends the unit stage and keeps the dialog
// open, the second time it closes it. A "no" to either question leaves the order as it was.
void CLandAttackOrganizeDlg::OnOK() {
  if (m_attack.HasEndedUnits()) {
    if (!GoesWithAmmunition(m_attack.GetAmmunition(), m_attack.GetAmmunitionNeed(), m_attack.GetTransportCapacity()))
      return;
    // Asked after the last question that can stop the attack, because a "yes" takes the
    // headquarters out of the source at once.
    m_attack.AskForHeadquarters();
    return EndDialog(kOk);
  }
  if (!MayLeaveBase(m_source, m_target, m_attack.GetForce(), m_attack.GetRemaining())) return;
  m_attack.EndUnits();
  ShowChoice();
  Tell("弾薬編成に移行します");
  PutCursorOn(kAll);
}
