/*
 * Lays out the form for a nation: its state, diplomacy, losses at sea, and its stocks of
 * materials, aircraft and land weapons. MakeTable declares the fields and AddStocks continues it
 * with the stocks. The land stock has two parts, standard categories and series, which are shown
 * as one list; GetStockRows sets its order, and EditStock splits a row number back into the two
 * parts by the same order.
 */
#include "editor/nation_editor.h"

#include "data/world/sinario_header.h"
#include "editor/targets.h"
#include "editor/type_list_dialogs.h"

namespace {

// The standard roles, then the series.
struct CStockRow {
  std::string strName;
  int nCount;
};
// Categories fill rows 0 to kCategoryCount - 1 and the series follow. EditStock relies on this
// order, so change both together.
std::vector<CStockRow> GetStockRows(const CWeaponReserve& stock) {
  std::vector<CStockRow> aRows;
  for (int i = 0; i < CWeaponReserve::kCategoryCount; ++i)
    aRows.push_back({CWeaponReserve::GetCategoryName(i), stock.GetCategoryCount(i)});
  for (int i = 0; i < stock.GetSeriesLength(); ++i) aRows.push_back({stock.GetSeriesName(i), stock.GetSeriesCount(i)});
  return aRows;
}

std::vector<std::string> FormatStock(const CNational& nation) {
  std::vector<std::string> aTexts;
  for (const CStockRow& row : GetStockRows(nation.m_Stock)) aTexts.push_back(Format("%s\t%d", row.strName, row.nCount));
  return aTexts;
}

// Row i is where the dialog starts; the count goes to the row that is selected when it closes.
void EditStock(CWnd* pParent, CNational& nation, int i) {
  constexpr int kMost = 999999;
  std::vector<std::string> aNames;
  const std::vector<CStockRow> aRows = GetStockRows(nation.m_Stock);
  for (const CStockRow& row : aRows) aNames.push_back(row.strName);
  CNamedCountDlg dialog(pParent, "陸上兵力", std::move(aNames), {"数量"});
  dialog.m_nSelected = i;
  dialog.m_aCounts[0] = aRows[dialog.m_nSelected].nCount;
  if (dialog.DoModal() != kOk) return;
  const int nCount = std::clamp(dialog.m_aCounts[0], 0, kMost);
  // Negative for a category. Row kCategoryCount + 2 gives 2, the third series; row 3, if below
  // kCategoryCount, stays a category.
  const int nSeries = dialog.m_nSelected - CWeaponReserve::kCategoryCount;
  nSeries < 0 ? nation.m_Stock.SetCategoryCount(dialog.m_nSelected, nCount)
              : nation.m_Stock.SetSeriesCount(nSeries, nCount);
}

}  // namespace

void CNationEditor::MakeTable() {
  // By EPeaceLevel, but for the one that lasts no longer than a phase.
  constexpr const char* kPeaceLevels[] = {"和平交渉なし",       "和平交渉要求１回目", "和平交渉１回目終了",
                                          "和平交渉要求２回目", "和平交渉２回目終了", "和平交渉要求３回目",
                                          "和平交渉３回目終了", "米国からの和平交渉", "和平交渉１回目交渉決裂"};
  Group("国家");
  Text("名称", &CNational::m_strName, 20);
  Choice("状態", &CNational::m_nState, NationStateNames, 10);
  Number("民度", &CNational::m_nCivilLevel, 3).In(0, 100);
  Number("戦意", &CNational::m_nWarMorale, 5).Beside();
  Number("親日度", &CNational::m_nProJapan, 3).In(0, 100);

  Group("外交");
  Date("開戦ターン", &CNational::m_nWarStartTurn);
  Check("日本が宣戦布告をした", &CNational::m_bJapanDeclaredWar);
  Check("不戦条約締結", &CNational::m_bTreaty);
  Check("艦艇接収を実行した", &CNational::m_bShipsTaken);
  Choice("和平交渉レベル", &CNational::m_nPeaceLevel, kPeaceLevels, 26);
  Number("履行まで", &CNational::m_nWithdrawalTurns, 3);
  ChoiceOrNone("和平仲介国", &CNational::m_nMediator, NationNames, -1, 16);

  Group("海上の損失");
  // This count and the submarine group size below come from the scenario header, not from the
  // nation: they read the same whichever nation is shown, and changing them here changes them for
  // the whole game.
  Number(
      "被撃沈潜水艦数", [](CNational&) -> int& { return ActiveDoc().GetSinarioHeader().m_nSubmarinesSunk; }, 5);
  Number("被撃沈商船数", &CNational::m_nMerchantShipsSunk, 5);
  Number(
      "潜水隊編成隻数", [](CNational&) -> int& { return ActiveDoc().GetSinarioHeader().m_nSubmarineGroupSize; }, 3);

  AddStocks();
  Change("国家データ初期化", [this] {
    const CNationalArray& nations = ActiveDoc().GetNationalArray();
    // The smaller bound keeps both the array and the table of names within range.
    for (int i = 0; i < std::min<int>(nations.GetSize(), kNationCount); ++i) {
      *nations[i] = CNational();  // routes go on pointing at it
      nations[i]->m_strName = NationNames[i];
      // The assignment above has replaced the whole stock, so its series are sized again to the
      // document's land blocks.
      nations[i]->m_Stock.SetSeriesLength(ActiveDoc().GetLandBlockCount());
    }
    Show(0);
  });
}

void CNationEditor::AddStocks() {
  Group("備蓄");
  for (int i = 0; i < kAmmunition; ++i) {
    const auto amount = Number(MaterialNames[i], AmountOf(&CNational::m_Stockpile, i), 7);
    // Odd entries go beside the even one before them, which gives two materials to a line.
    if (i % 2) amount.Beside();
  }

  Group("航空機");
  Number("航空機生産工数", &CNational::m_nAirManHours, 7);
  Rows(AirListColumns(), 8, [](const CNational& nation) { return FormatEntries(nation.m_AirList); });
  Button("航空機編集", [this](CNational& nation) { CAirListEditDlg(GetTopWindow(), nation.m_AirList).DoModal(); });

  Group("陸上兵力");
  Number("陸上兵器生産工数", &CNational::m_nLandManHours, 7);
  const auto edit = [this](CNational& nation, int i) { EditStock(GetTopWindow(), nation, i); };
  Rows({{0, "兵器系列名", 196}, {1, "数量", 56, kRight}}, 8, FormatStock, edit);
  // The button has no row of its own, so the dialog opens on the first one.
  Button("陸上兵力編集", [=](CNational& nation) { edit(nation, 0); });
  // Works on all nations, although the button stands on the form of a single one.
  Button("陸上兵力データ初期化", [](CNational&) {
    for (CNational* p : ActiveDoc().GetNationalArray()) p->m_Stock.FillAll();
  });
}
