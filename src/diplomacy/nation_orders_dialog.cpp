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
#include "platform/text.h"
#include "ui/question.h"

namespace {

// ---- what the player decides first

bool Confirm(int nNation, const std::string& strWhat) {
  return Ask({.strText = strWhat,
              .strFirst = "実行",
              .strSecond = "中止",
              .nDefault = 2,
              .strTitle = NationNames[nNation]}) == 1;
}

std::string WarnOfFall(int nNation) {
  return MayFallWhenOffended(ActiveDoc(), nNation) ? "\n親日政権が倒れるおそれがあります。" : "";
}

CNationOrder ChooseDemand(CWnd& parent, int nNation) {
  CPeaceTermsDlg terms(&parent, nNation);
  if (terms.DoModal() != kOk) return {};
  return [nNation, nDemand = terms.GetDemand()](CKavrelDoc& doc, CStage& stage) {
    DemandPeace(doc, nNation, nDemand, stage);
  };
}

CNationOrder ChooseSurrender(CWnd&, int nNation) {
  if (!Confirm(nNation, "降伏すると、戦争はここで終わります。")) return {};
  return [nNation](CKavrelDoc& doc, CStage&) { Surrender(doc, nNation); };
}

CNationOrder ChooseMediation(CWnd&, int nNation) {
  if (AskYesNo(AdviseOnMediation(ActiveDoc(), nNation), 2) != 1) return {};
  return [nNation](CKavrelDoc& doc, CStage& stage) { AskToMediate(doc, nNation, stage); };
}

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
template <int nMaterial>
CRefusal CheckPurchaseOf(CKavrelDoc& doc, int nNation) {
  return CheckPurchase(doc, nNation, nMaterial);
}
template <int nMaterial>
constexpr CMenuRow kPurchase{CheckPurchaseOf<nMaterial>, ChoosePayment<nMaterial>};

CNationOrder ChoosePurchase(CWnd& parent, int nNation) {
  static constexpr CMenuRow kRows[] = {kPurchase<kCrudeOil>, kPurchase<kIron>, kPurchase<kBauxite>,
                                       kPurchase<kIronOre>};
  return ChooseFromMenu(parent, kTradeMenu, kRows, nNation);
}

// ---- goods for friends

// 1: he gives them, 2: he doesn't.
int AskForGoods(int nNation, int nMaterial, const char* pszGive, const std::string& strWarning = {}) {
  const std::string strText =
      Format("%s特使\n「我が政府は%s%dtを必要としております。」\n\n中止すると、親日度が下がります。",
             NationNames[nNation], FullWidth(MaterialNames[nMaterial]), GetAidAmount(ActiveDoc(), nMaterial));
  return Ask({.strText = strText + strWarning, .strFirst = pszGive, .strSecond = "中止"});
}

template <int nMaterial>
CNationOrder OfferSupport(CWnd&, int nNation) {
  const bool bGives = AskForGoods(nNation, nMaterial, "支援") == 1;
  return [=](CKavrelDoc& doc, CStage&) {
    bGives ? void(Support(doc, nNation, nMaterial)) : BreakOffSupport(doc, nNation);
  };
}
template <int nMaterial>
CRefusal CheckSupportOf(CKavrelDoc& doc, int nNation) {
  return CheckSupportWith(doc, nNation, nMaterial);
}
template <int nMaterial>
constexpr CMenuRow kSupport{CheckSupportOf<nMaterial>, OfferSupport<nMaterial>};

CNationOrder ChooseSupport(CWnd& parent, int nNation) {
  static constexpr CMenuRow kRows[] = {kSupport<kAluminium>, kSupport<kIron>, kSupport<kLightOil>, kSupport<kCement>};
  return ChooseFromMenu(parent, kSupportMenu, kRows, nNation);
}

CNationOrder AnswerRequest(CWnd&, int nNation) {
  const int nMaterial = ChooseAidMaterial(ActiveDoc(), nNation);
  const bool bGives = AskForGoods(nNation, nMaterial, "援助", WarnOfFall(nNation)) == 1;
  return [=](CKavrelDoc& doc, CStage&) {
    bGives ? void(GrantAid(doc, nNation, nMaterial)) : void(GetNation(doc, nNation).m_bActed = true);
  };
}

// ---- what is put to him once more

// An order without anything else to choose.
template <CRefusal (*pOrder)(CKavrelDoc&, int nNation, CStage&)>
CNationOrder Ordered(int nNation) {
  return [=](CKavrelDoc& doc, CStage& stage) { pOrder(doc, nNation, stage); };
}

CNationOrder ChooseShips(CWnd&, int nNation) {
  return Confirm(nNation, "艦艇を接収すると、この国の親日度が20以上下がります。" + WarnOfFall(nNation))
             ? Ordered<TakeOverShips>(nNation)
             : CNationOrder();
}
CNationOrder ChooseAnnexation(CWnd&, int nNation) {
  std::string strText = "併合すると、この地域の治安と民度が大きく下がり、\n米国民の戦意が高まります。";
  if (!CheckShipTakeover(ActiveDoc(), nNation)) strText += "\nまだ接収していない艦艇は失われます。";
  return Confirm(nNation, strText) ? Ordered<AnnexNation>(nNation) : CNationOrder();
}
// Its land is only ｼﾝｶﾞﾎﾟｰﾙ, which remains as it is.
std::string DescribeFreeIndia(CKavrelDoc& doc) {
  std::string strText = "承認すると、自由インドは同盟国となります。";
  if (GetNation(doc, kNationBritain).IsAlliedPower() && doc.GetSinarioHeader().m_bGermanyAtWar)
    strText += "\n英国が和平交渉を求めてくる条件が、一つ整います。";
  return strText;
}
CNationOrder ChooseFounding(CWnd&, int nNation) {
  if (!Confirm(nNation,
               nNation == kNationFreeIndia
                   ? DescribeFreeIndia(ActiveDoc())
                   : "親日政権を樹立すると、この地域に守備隊は要らなくなりますが、\n採掘と生産は半分になります。"))
    return {};
  return [=](CKavrelDoc& doc, CStage&) { FoundState(doc, nNation); };
}
CNationOrder ChooseAlliance(CWnd&, int nNation) { return Ordered<ProposeAlliance>(nNation); }
CNationOrder ChooseWar(CWnd&, int nNation) {
  std::string strText = "宣戦布告", strFollowers;
  for (const int n : FindFollowers(ActiveDoc(), nNation)) AddName(strFollowers, GetNationName(n));
  if (!strFollowers.empty()) strText += "\n\n" + strFollowers + "も連合国に加わるでしょう。";
  if (nNation != kNationUsa && nNation != kNationSovietUnion && !CheckTrade(ActiveDoc(), kNationUsa))
    strText += "\n米国は全面禁輸で応じるでしょう。";
  return Confirm(nNation, strText) ? Ordered<DeclareWar>(nNation) : CNationOrder();
}

// ---- the menus, with their rows in the order of the buttons

constexpr CMenuRow kToEnemies[] = {{CheckTalks, ChooseDemand}, {CheckSurrender, ChooseSurrender}};
constexpr CMenuRow kToNeutrals[] = {
    {CheckTrade, ChoosePurchase}, {}, {CheckAlliance, ChooseAlliance}, {CheckDeclaration, ChooseWar}};
constexpr CMenuRow kToFriendlyNeutrals[] = {{CheckTrade, ChoosePurchase}, {CheckMediation, ChooseMediation}};
constexpr CMenuRow kToAllies[] = {{CheckSupport, ChooseSupport},
                                  {CheckAid, AnswerRequest},
                                  {CheckShipTakeover, ChooseShips},
                                  {CheckAnnexation, ChooseAnnexation}};
constexpr CMenuRow kToNewStates[] = {{CheckFounding, ChooseFounding}};

struct CNationMenu {
  const CNationMenuLayout* pLayout = nullptr;
  std::span<const CMenuRow> rows = {};
};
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

CNationOrder ChooseNationOrder(CWnd& parent, int nNation) {
  const CNationMenu menu = GetMenu(ActiveDoc().GetNational(nNation)->m_nState);
  return ChooseFromMenu(parent, *menu.pLayout, menu.rows, nNation);
}
