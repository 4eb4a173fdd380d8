/*
 * Chooses an order in two steps. While the menu is open, a row's Choose function asks what is
 * still undecided and returns a closure; the game itself changes only when the caller runs that
 * closure with the document and the stage. An empty order means that the player drew back, and the
 * menu stays open. Menus can open from menus: the inner one's order becomes the outer one's, so
 * both close together.
 */
#include "diplomacy/nation_orders_dialog.h"

#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "diplomacy/aid.h"
#include "diplomacy/alliances.h"
#include "diplomacy/governments.h"
#include "diplomacy/material_trade_dialog.h"
#include "diplomacy/mediation.h"
#include "diplomacy/nations.h"
#include "diplomacy/peace.h"
#include "diplomacy/peace_terms_dialog.h"
#include "diplomacy/trade.h"
#include "diplomacy/war_entries.h"
#include "doc/kavrel_doc.h"
#include "events/turn_end.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// ---- what the player decides first

bool Confirm(int nNation, const std::string& strWhat) {
  // The second answer, to refrain, is the default, and whatever isn't the first counts as a
  // refusal.
  return Ask({.strText = strWhat,
              .strFirst = "実行",
              .strSecond = "中止",
              .nDefault = 2,
              .strTitle = NationNames[nNation]}) == 1;
}

CNationOrder ChooseDemand(CWnd& parent, int nNation) {
  CPeaceTermsDlg terms(&parent, nNation);
  if (terms.DoModal() != kOk) return {};
  // The demand is copied into the order, because the dialog is gone by the time it runs.
  return [nNation, nDemand = terms.GetDemand()](CKavrelDoc& doc, CStage& stage) {
    DemandPeace(doc, nNation, nDemand, stage);
  };
}

CNationOrder ChooseSurrender(CWnd&, int nNation) {
  if (!Confirm(nNation, "降伏")) return {};
  // The nation plays no part in the order: surrender ends the whole game. Only the row guarded by
  // IsUsa leads here.
  return [](CKavrelDoc& doc, CStage&) { EndGame(doc, kGameSurrender); };
}

CNationOrder ChooseMediation(CWnd&, int nNation) {
  if (AskYesNo(AdviseOnMediation(ActiveDoc(), nNation), 2) != 1) return {};
  return [nNation](CKavrelDoc& doc, CStage& stage) { AskToMediate(doc, nNation, stage); };
}

// Closing the inner menu without a choice gives an empty order, which leaves the outer menu open.
CNationOrder ChooseFromMenu(CWnd& parent, const CNationMenuLayout& layout, std::span<const CMenuRow> rows,
                            int nNation) {
  CNationMenuDlg dialog(&parent, layout, rows, nNation);
  return dialog.DoModal() == kOk ? dialog.m_order : CNationOrder();
}

// ---- trade

template <int nMaterial>
CNationOrder ChoosePayment(CWnd& parent, int nNation) {
  CMaterialTradeDlg dialog(&parent, nNation, nMaterial);
  if (dialog.DoModal() != kOk) return {};
  return [=, nPayment = dialog.m_nPayment](CKavrelDoc& doc, CStage&) { Buy(doc, nNation, nMaterial, nPayment); };
}
// A row holds plain function pointers, which can't carry a material along. As a template argument
// it gives each material a function of its own.
template <int nMaterial>
bool HasOfferOf(CKavrelDoc&, int nNation) {
  return HasOffer(nNation, nMaterial);
}
template <int nMaterial>
constexpr CMenuRow kPurchase{HasOfferOf<nMaterial>, ChoosePayment<nMaterial>};

CNationOrder ChoosePurchase(CWnd& parent, int nNation) {
  // In the order of the names in kTradeMenu, since a row finds its button by position alone.
  static constexpr CMenuRow kRows[] = {kPurchase<kCrudeOil>, kPurchase<kIron>, kPurchase<kBauxite>,
                                       kPurchase<kIronOre>};
  return ChooseFromMenu(parent, kTradeMenu, kRows, nNation);
}

// ---- goods for friends

std::string GetEnvoy(int nNation) { return std::string(NationNames[nNation]) + "特使"; }

// Puts the request as the envoy's own words. True only for the first answer; closing the question
// in another way counts as a refusal.
bool Gives(int nNation, int nMaterial, const char* pszGive) {
  return Ask({.strText = Format("我が政府は%s%dtを必要としております。", FullWidth(MaterialNames[nMaterial]),
                                GetAidAmount(ActiveDoc(), nMaterial)),
              .strFirst = pszGive,
              .strSecond = "中止",
              .strTitle = GetEnvoy(nNation)}) == 1;
}

template <int nMaterial>
CNationOrder OfferSupport(CWnd&, int nNation) {
  const bool bGives = Gives(nNation, nMaterial, "支援");
  // A refusal is an order too, unlike elsewhere: it breaks off the support. So once the question
  // has been put, the menus close whatever the answer, and there is no way back to choose another
  // material.
  return [=](CKavrelDoc& doc, CStage&) {
    if (bGives)
      Support(doc, nNation, nMaterial);
    else
      BreakOffSupport(doc, nNation);
  };
}
template <int nMaterial>
bool CanSupportWithThis(CKavrelDoc& doc, int nNation) {
  return CanSupportWith(doc, nNation, nMaterial);
}
template <int nMaterial>
constexpr CMenuRow kSupport{CanSupportWithThis<nMaterial>, OfferSupport<nMaterial>};

CNationOrder ChooseSupport(CWnd& parent, int nNation) {
  static constexpr CMenuRow kRows[] = {kSupport<kAluminium>, kSupport<kIron>, kSupport<kLightOil>, kSupport<kCement>};
  // The needs are looked up before the menu opens, so a nation that lacks nothing never shows the
  // list of materials.
  if (NeedsSupport(ActiveDoc(), nNation)) return ChooseFromMenu(parent, kSupportMenu, kRows, nNation);
  Tell("現在の所、我が政府は支援を必要としておりません。", GetEnvoy(nNation));
  return [](CKavrelDoc&, CStage&) {};  // the menu closes, and he may come again
}

// This and its opposite guard the first two rows for allies, so just one of them is open at a
// time: support if the nation asks for nothing, an answer if it does.
bool AsksForAid(CKavrelDoc& doc, int nNation) { return GetNation(doc, nNation).m_bAidRequested; }
bool AsksForNothing(CKavrelDoc& doc, int nNation) { return !AsksForAid(doc, nNation); }

CNationOrder AnswerRequest(CWnd&, int nNation) {
  // It has been spent since the nation asked.
  if (!CanGrantAid(ActiveDoc(), nNation)) {
    Tell("求められた資源の国家備蓄が足りません。", GetEnvoy(nNation));
    return {};
  }
  // Chosen once and copied into the order, so that what is given is what the player was asked
  // about.
  const int nMaterial = ChooseAidMaterial(ActiveDoc(), nNation);
  const bool bGives = Gives(nNation, nMaterial, "援助");
  // Refusing only marks the nation as having acted. That is enough for GetOpenRequest to return
  // nothing, though m_bAidRequested stays set here.
  return [=](CKavrelDoc& doc, CStage&) {
    if (bGives)
      GrantAid(doc, nNation, nMaterial);
    else
      GetNation(doc, nNation).m_bActed = true;
  };
}

// ---- what is put to him once more

// An order without anything else to choose.
template <bool (*pOrder)(CKavrelDoc&, int nNation, CStage&)>
CNationOrder Ordered(int nNation) {
  // What pOrder returns is dropped, so the caller doesn't learn whether the order was carried out.
  return [=](CKavrelDoc& doc, CStage& stage) { pOrder(doc, nNation, stage); };
}

CNationOrder ChooseShips(CWnd&, int nNation) {
  std::string strText = "艦艇を接収すると、この国の親日度が20以上下がります。";
  // The second warning appears only where the loss of goodwill could bring the government down.
  if (MayFallWhenOffended(ActiveDoc(), nNation)) strText += "\n親日政権が倒れるおそれがあります。";
  return Confirm(nNation, strText) ? Ordered<TakeOverShips>(nNation) : CNationOrder();
}
CNationOrder ChooseAnnexation(CWnd&, int nNation) {
  std::string strText = "併合すると、この地域の治安と民度が大きく下がり、\n米国民の戦意が高まります。";
  // Ships that could still be taken over are lost with the annexation, so the player is told while
  // he can still take them first.
  if (CanTakeOverShips(ActiveDoc(), nNation)) strText += "\nまだ接収していない艦艇は失われます。";
  return Confirm(nNation, strText) ? Ordered<AnnexNation>(nNation) : CNationOrder();
}
CNationOrder ChooseFounding(CWnd&, int nNation) {
  if (!Confirm(nNation,
               nNation == kNationFreeIndia
                   ? "承認すると、自由インドは同盟国となります。"
                   : "親日政権を樹立すると、この地域に守備隊は要らなくなりますが、\n採掘と生産は半分になります。"))
    return {};
  // Ordered doesn't fit here, as FoundState takes no stage.
  return [=](CKavrelDoc& doc, CStage&) { FoundState(doc, nNation); };
}
// Goes ahead without a confirmation, unlike war, annexation or the taking of ships.
CNationOrder ChooseAlliance(CWnd&, int nNation) { return Ordered<ProposeAlliance>(nNation); }
CNationOrder ChooseWar(CWnd&, int nNation) {
  return Confirm(nNation, "宣戦布告") ? Ordered<DeclareWar>(nNation) : CNationOrder();
}

// ---- the menus, with their rows in the order of the buttons

bool IsUsa(CKavrelDoc&, int nNation) { return nNation == kNationUsa; }

constexpr CMenuRow kToEnemies[] = {{CanTalk, ChooseDemand}, {IsUsa, ChooseSurrender}};
// The empty row stands for the null name in kNeutralMenu. Without it, alliance and war would each
// move up a button.
constexpr CMenuRow kToNeutrals[] = {
    {CanTrade, ChoosePurchase}, {}, {CanProposeAlliance, ChooseAlliance}, {CanDeclareWar, ChooseWar}};
constexpr CMenuRow kToFriendlyNeutrals[] = {{CanTrade, ChoosePurchase}, {CanMediate, ChooseMediation}};
constexpr CMenuRow kToAllies[] = {{AsksForNothing, ChooseSupport},
                                  {AsksForAid, AnswerRequest},
                                  {CanTakeOverShips, ChooseShips},
                                  {CanAnnex, ChooseAnnexation}};
constexpr CMenuRow kToNewStates[] = {{CanFoundState, ChooseFounding}};

struct CNationMenu {
  const CNationMenuLayout* pLayout = nullptr;
  std::span<const CMenuRow> rows = {};
};
// The tables are constants of the whole program, so the spans stay valid after the return. A state
// without a case gets a null layout, which is how HasNationOrders tells that there is no menu.
CNationMenu GetMenu(int nState) {
  switch (nState) {
    case kAllyOfJapan:
      return {&kAllyMenu, kToAllies};
    case kNeutralNation:
      return {&kNeutralMenu, kToNeutrals};
    case kNotFounded:
      return {&kNewStateMenu, kToNewStates};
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

// Only for a nation whose state passes HasNationOrders, because the layout is dereferenced without
// a check.
CNationOrder ChooseNationOrder(CWnd& parent, int nNation) {
  const CNationMenu menu = GetMenu(ActiveDoc().GetNational(nNation)->m_nState);
  return ChooseFromMenu(parent, *menu.pLayout, menu.rows, nNation);
}
