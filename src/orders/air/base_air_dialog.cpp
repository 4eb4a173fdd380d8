/*
 * Runs the window in which a sortie is formed from a base's aircraft, and turns the finished plan
 * into that sortie. OrganizeBaseSortie owns the plan, and the dialog works on it by reference and
 * draws limits, supplies and stock from it. On OK, transports and airborne landings first go
 * through the cargo dialog, whose list waits in m_pCargo until the sortie exists. Ending with
 * kMeasureRange tells the caller to have a distance measured.
 */
#include "orders/air/base_air_dialog.h"

#include "data/forces/ship_array.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "orders/air/air_cargo_dialog.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/base_air_layout.h"
#include "platform/text.h"

// Outlives the single window, since each one is built with this same object and a measurement
// closes the window in between.
static CAutoOrganizeSettings g_measured;

EAirAnswer OrganizeBaseSortie(CWnd* pParent, CBase& base, const CAirTask& task, CAirSortie& sortie) {
  CBaseAirPlan plan(base, task, sortie.groups);
  CBaseAirOrganizeDlg dialog(pParent, plan);
  const int nResult = dialog.DoModal();
  if (nResult == kMeasureRange) return EAirAnswer::kMeasure;
  if (nResult != kOk) return EAirAnswer::kCancelled;
  // The sortie is assigned only after OK. The cargo must follow, because this assignment replaces
  // pUnit; m_pCargo stays null when nothing is carried.
  sortie = plan.MakeSortie();
  sortie.pUnit->m_pCargo = std::move(dialog.m_pCargo);
  return EAirAnswer::kFormed;
}

CBaseAirOrganizeDlg::CBaseAirOrganizeDlg(CWnd* pParent, CBaseAirPlan& plan)
    : CAirPlanDlg(pParent, "airorg1.bmp", kBaseAirLayout, plan, g_measured), m_plan(plan) {}

// ---- what it shows

std::vector<CListCell> CBaseAirOrganizeDlg::GetLimitTexts() const {
  using CLimit = CBaseAirPlan::CLimit;
  const int nMission = m_plan.GetMission();
  // The five texts are the limit, the number used, the number left, the range and the cargo. A
  // text that means nothing for the mission is empty or dashes.
  const CLimit& airfield = m_plan.GetAirfield();
  const std::string strRange = nMission == kMissileDefence ? "" : Format("%dkm", m_plan.GetRange());
  const bool bCarries = nMission == kTransfer || nMission == kAirborneLanding;
  const std::string strCargo = bCarries ? Format("%dt", m_plan.GetCargoCapacity()) : "";

  if (m_plan.IsDefence()) {
    // Both limits: how many may rise, and how many can.
    const auto both = [&](int (*get)(const CLimit&), const char* pszUnlimited) {
      // kNoLimit is -1 and has to be caught before get, or GetLeft would show a negative number.
      const auto part = [&](const CLimit& limit, const char* pszNone) {
        return limit.nMost == CBaseAirPlan::kNoLimit ? pszNone : Format("%3d", get(limit));
      };
      return part(m_plan.GetInterceptors(), pszUnlimited) + ":" + part(airfield, "---");
    };
    // With 30 interceptors allowed, an airfield for 50 and 12 aircraft counted by both, the texts
    // are " 30: 50", " 12: 12" and " 18: 38".
    return {both([](const CLimit& limit) { return limit.nMost; }, " ∞"),
            both([](const CLimit& limit) { return limit.nUsed; }, "---"),
            both([](const CLimit& limit) { return limit.GetLeft(); }, "---"), strRange, strCargo};
  }
  const bool bNone = airfield.nMost == CBaseAirPlan::kNoLimit;
  // An automatic transfer has an airfield limit, but how many fly is settled turn by turn, so only
  // the limit itself is shown.
  const bool bUncounted = bNone || nMission == kAutoTransfer;
  const auto text = [](bool bDashes, int n) { return bDashes ? "------" : std::to_string(n); };
  return {text(bNone, airfield.nMost), text(bUncounted, airfield.nUsed), text(bUncounted, airfield.GetLeft()), strRange,
          strCargo};
}

void CBaseAirOrganizeDlg::DrawContents(CCanvas& canvas) {
  CAirPlanDlg::DrawContents(canvas);
  CKavrelDoc& doc = ActiveDoc();
  const CBase& base = m_plan.GetBase();
  canvas.Text(kBaseAirName, base.GetName(), FontGothic16Bold);
  DrawCells(canvas, kBaseAirFacts,
            {std::to_string(base.m_nAirfieldCapacity), std::to_string(doc.GetSinarioHeader().m_nOctane),
             std::to_string(base.GetMaintenanceCapacity()),
             Format("%6d/%6d/%6d", base.m_AirList.CountNonSeaplanes(), base.m_AirList.CountSeaplanes(),
                    base.m_AirList.GetTotalAircraft())});

  const auto write = [&](const CCellLayout& cell, const std::string& strText) {
    canvas.Text(cell.place, strText, FontGothic14, kWhite, cell.align);
  };
  // Who flies turn after turn takes what there is then.
  const bool bKnown = m_plan.GetMission() != kRegularPatrol && m_plan.GetMission() != kAutoTransfer;
  // A working copy: supply takes the need off it, and the stock table below then shows what
  // remains. The two calls of supply must therefore come before the loop over the materials. With
  // 500 in stock and 120 needed, the row reads 500, 120, 380, and the stock table shows 380 too.
  CMaterial ready = base.m_StockNotMoved;
  const auto supply = [&](int nRow, int nMaterial, int nNeed) {
    write(BaseAirSupply(nRow, 0), std::to_string(ready.GetAmount(nMaterial)));
    ready.SetAmount(nMaterial, ready.GetAmount(nMaterial) - nNeed);
    write(BaseAirSupply(nRow, 1), bKnown ? std::to_string(nNeed) : "-------");
    write(BaseAirSupply(nRow, 2), std::to_string(ready.GetAmount(nMaterial)));
  };
  // An unknown need counts as 0, so the stock stays whole while the middle column shows dashes.
  supply(0, kLightOil, bKnown ? m_plan.GetLightOilNeed() : 0);
  supply(1, kAmmunition, bKnown ? m_plan.GetAmmunitionNeed() : 0);

  const auto stock = [&](int nRow, int nReady, int nUsed) {
    write(BaseAirStock(nRow, 0), std::to_string(nReady));
    write(BaseAirStock(nRow, 1), std::to_string(nUsed));
  };
  for (int i = 0; i < kMaterialCount; ++i) stock(i, ready.GetAmount(i), base.m_StockMoved.GetAmount(i));
  // The troops take the two rows after the last material, where BaseAirStock leaves a gap for
  // their own titles.
  stock(kMaterialCount, base.m_LandList.GetInfantryCount(kReady), base.m_LandList.GetInfantryCount(kUsed));
  stock(kMaterialCount + 1, base.m_LandList.GetParatroopCount(kReady), base.m_LandList.GetParatroopCount(kUsed));
}

// ---- the end

void CBaseAirOrganizeDlg::OnOK() {
  // If the cargo dialog is cancelled, the base class isn't called and the window stays open with
  // its plan.
  if (AskCargo()) CAirPlanDlg::OnOK();
}

// False: the player has changed his mind.
bool CBaseAirOrganizeDlg::AskCargo() {
  const int nMission = m_plan.GetMission();
  // Without capacity there is nothing to ask. This concerns transfers, since a landing isn't
  // complete until it has some.
  if ((nMission != kTransfer && nMission != kAirborneLanding) || m_plan.GetCargoCapacity() == 0) return true;
  // Lasts until the function returns, and so for as long as the cargo dialog is open.
  const CDimmed dimmed(*this);
  CAirCargo cargo(m_plan.GetBase(), m_plan.GetCargoCapacity(), m_plan.GetLightOilNeed(), nMission == kAirborneLanding);
  if (CAirCargoDlg(this, cargo).DoModal() != kOk) return false;
  // Who flies empty carries no cargo.
  if (CCarryList list = cargo.CreateCargoList(); !list.IsEmpty())
    m_pCargo = std::make_unique<CCarryList>(std::move(list));
  return true;
}
