#include "diplomacy/nation_orders_dialog.h"

#include "data/world/national.h"
#include "diplomacy/mediation.h"
#include "diplomacy/peace.h"
#include "diplomacy/peace_terms_dialog.h"
#include "doc/kavrel_doc.h"
#include "ui/question.h"

namespace {

// ---- what the player decides first

bool Confirm(const char* pszWhat) {
  return Ask({.strText = pszWhat, .strFirst = "実行", .strSecond = "中止", .nDefault = 2}) == 1;
}

CNationOrder ChooseDemand(CWnd& parent, int nNation) {
  CPeaceTermsDlg terms(&parent, nNation);
  if (terms.DoModal() != kOk) return {};
  return [nNation, nDemand = terms.GetDemand()](CKavrelDoc& doc, CStage& stage) {
    DemandPeace(doc, nNation, nDemand, stage);
  };
}

CNationOrder ChooseSurrender(CWnd&, int nNation) {
  if (!Confirm("降伏すると、戦争はここで終わります。")) return {};
  return [nNation](CKavrelDoc& doc, CStage&) { Surrender(doc, nNation); };
}

CNationOrder ChooseMediation(CWnd&, int nNation) {
  if (AskYesNo(AdviseOnMediation(ActiveDoc(), nNation), 2) != 1) return {};
  return [nNation](CKavrelDoc& doc, CStage& stage) { AskToMediate(doc, nNation, stage); };
}

// ---- the menus, with their rows in the order of the buttons

constexpr CMenuRow kToEnemies[] = {{CheckTalks, ChooseDemand}, {CheckSurrender, ChooseSurrender}};
constexpr CMenuRow kToFriendlyNeutrals[] = {{}, {CheckMediation, ChooseMediation}};

struct CNationMenu {
  const CNationMenuLayout* pLayout = nullptr;
  std::span<const CMenuRow> rows = {};
};
CNationMenu GetMenu(int nState) {
  switch (nState) {
    case kAlliedPower:
      return {&kEnemyMenu, kToEnemies};
    case kFriendlyNeutral:
      return {&kTreatyMenu, kToFriendlyNeutrals};
    default:
      return {};
  }
}

}  // namespace

bool HasNationOrders(int nState) { return GetMenu(nState).pLayout != nullptr; }

CNationOrder ChooseNationOrder(CWnd& parent, int nNation) {
  const CNationMenu menu = GetMenu(ActiveDoc().GetNational(nNation)->m_nState);
  CNationMenuDlg dialog(&parent, *menu.pLayout, menu.rows, nNation);
  return dialog.DoModal() == kOk ? dialog.m_order : CNationOrder();
}
