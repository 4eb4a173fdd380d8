/*
 * Option dialogs for orders to many ships at once. Each constructor sets up groups of choices and
 * the ones chosen at first; Give() later turns the chosen numbers into one call on CShipOrders.
 * Only loading reports a failure here.
 */
#include "orders/loading/bulk_options_dialog.h"

#include "orders/loading/ship_orders.h"
#include "ui/question.h"

namespace {

const std::vector<CChoiceButton> kButtons{{kOk, "OK"}, {kCancel, "ｷｬﾝｾﾙ"}};

// The choices stand in the order of their enumerations.
CChoiceGroup Group(const char* pszTitle, std::vector<const char*> aChoices, int nPerLine = 0) {
  // With nPerLine = 3 the nine materials stand in three lines.
  return {pszTitle, {{.pszLabel = "", .aChoices = std::move(aChoices), .nPerLine = nPerLine}}};
}

}  // namespace

// The key for ammunition is M, as the & stands before it; A already belongs to aluminium.
CCargoBulkLoadDlg::CCargoBulkLoadDlg(CWnd* pParent)
    : CChoiceDialog(pParent, "積荷一括搭載",
                    {Group("コマンド対象", {"商船", "艦艇", "全艦船"}),
                     Group("搭載品目",
                           {"鉄鉱石(&S)", "ボーキサイト(&B)", "原油(&O)", "鉄(&I)", "アルミ(&A)", "セメント(&C)",
                            "軽油(&L)", "重油(&H)", "弾薬(A&MMO)"},
                           3)},
                    kButtons) {
  // One number for each group, in the order of the groups. The later dialogs do the same, and
  // their Give() reads them by the same index.
  m_aChoices = {kAllShips, kIronOre};
}

void CCargoBulkLoadDlg::Give(CShipOrders& orders) const {
  const int nMaterial = m_aChoices[1];
  if (orders.LoadInBulk(static_cast<EBulkShips>(m_aChoices[0]), nMaterial)) return;
  // The first reason that fits is told: nothing in stock, then oil, which needs a tanker with
  // room, and otherwise no suitable ship.
  Tell(!orders.GetStock().m_NotMoved.GetAmount(nMaterial) ? "積める在庫がありません"
       : IsOil(nMaterial) ? "油を積めるのは、空きのあるタンカーだけです"
                          : "積める船がありません");
}

CCargoBulkUnloadDlg::CCargoBulkUnloadDlg(CWnd* pParent)
    : CChoiceDialog(pParent, "積荷一括揚陸",
                    {Group("コマンド対象", {"商船", "艦艇", "全艦船"}),
                     Group("揚陸品目", {"物資のみ", "陸上兵力のみ", "全積荷"})},
                    kButtons) {
  m_aChoices = {kAllShips, kAllCargo};
}

void CCargoBulkUnloadDlg::Give(CShipOrders& orders) const {
  // The casts hold only as long as labels and enumerations have the same order; a label put in
  // between would give another order without an error.
  orders.UnloadInBulk(static_cast<EBulkShips>(m_aChoices[0]), static_cast<EBulkCargo>(m_aChoices[1]));
}

CAirBulkUnloadDlg::CAirBulkUnloadDlg(CWnd* pParent)
    : CChoiceDialog(pParent, "航空機一括揚陸",
                    {Group("コマンド対象", {"空母", "空母以外", "潜水艦", "全艦船"}, 2),
                     Group("揚陸機種", {"艦上機", "水上機", "陸上機", "誘導弾", "全航空機"}, 2)},
                    kButtons) {
  m_aChoices = {kCarriersAndOthers, kAllAircraft};
}

void CAirBulkUnloadDlg::Give(CShipOrders& orders) const {
  orders.UnloadAircraftInBulk(static_cast<EBulkCarriers>(m_aChoices[0]), static_cast<EBulkAircraft>(m_aChoices[1]));
}

CBulkSupplyDlg::CBulkSupplyDlg(CWnd* pParent)
    : CChoiceDialog(pParent, "一括補給",
                    {Group("補給対象", {"全小型艦／潜水艦", "全艦船"}),
                     Group("優先指定", {"大規模優先", "小規模優先", "均等", "残航続優先"}, 2),
                     Group("補給品目", {"燃料のみ補給", "弾薬のみ補給", "全て補給"})},
                    kButtons) {
  // Starts with the widest choice of ships and supplies, so OK at once replenishes all, those with
  // the shortest range first.
  m_aChoices = {kAllSupplied, kShortestRangeFirst, kAllSupplies};
}

void CBulkSupplyDlg::Give(CShipOrders& orders) const {
  orders.ReplenishInBulk(static_cast<EBulkSupplied>(m_aChoices[0]), static_cast<EBulkPriority>(m_aChoices[1]),
                         static_cast<EBulkSupplies>(m_aChoices[2]));
}
