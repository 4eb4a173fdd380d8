// Where one material lies: "物資一覧".
#include "data/world/carry.h"
#include "doc/world_of_bases.h"
#include "info/material_list_dialog.h"
#include "info/material_list_layout.h"
#include "platform/check_flags.h"
#include "platform/controls/list_box.h"
#include "ui/settings.h"
#include "windows/test_window.h"

namespace {

class MaterialList : public WorldOfBases {
 protected:
  // The order and the material are globals that outlive a dialog, so every test starts from the
  // same ones.
  MaterialList() {
    CMATERIALLISTDLGM_ISORTMODE = kHoldersInOrder;
    CMATERIALLISTDLGM_IMATERIALLIST = kHeavyOil;
  }
  ~MaterialList() override { CheckFlags = {}; }

  CBase& AddHolder(const std::string& strName, int nReady, int nUsed, int nSide = kSideJapan) {
    CBase& base = AddBase(strName, {500, 300}, nSide);
    base.m_StockNotMoved.SetAmount(kHeavyOil, nReady);
    base.m_StockMoved.SetAmount(kHeavyOil, nUsed);
    return base;
  }
  CShip& AddTanker(const std::string& strName, CBasePoint& location) {
    CShip& ship = AddShip(location, kSideJapan);
    ship.m_strName = strName;
    // Heavy oil is added twice, once with nothing, and the ship must still make a single row of
    // 30.
    ship.m_pCargoList = std::make_unique<CCarryList>();
    ship.m_pCargoList->Add(kHeavyOil, 0);
    ship.m_pCargoList->Add(kHeavyOil, 30);
    return ship;
  }
  static std::string GetRows(CMaterialListDlg& dialog) {
    std::string text;
    // Collecting comes first: it finds the holders and tells how many rows GetRow can be asked
    // for.
    const int nRows = dialog.CollectRows();
    for (int i = 0; i < nRows; ++i) {
      const CListRow row = dialog.GetRow(i);
      text += row.aCells[0].strText + " " + row.aCells[1].strText + "+" + row.aCells[2].strText + "\n";
    }
    return text;
  }
  // Reads the rows as they stand, without collecting them again, so it shows the order that the
  // last sorting left. The caller must know the number of rows.
  static std::string GetOrder(const CMaterialListDlg& dialog, int nRows) {
    std::string text;
    for (int i = 0; i < nRows; ++i) text += dialog.GetRow(i).aCells[0].strText;
    return text;
  }

  CHeadlessDesktop desktop;
};

}  // namespace

TEST_F(MaterialList, TellsOfStockpileBasesAndShips) {
  m_Doc.GetSinarioHeader().m_Stockpile.SetAmount(kHeavyOil, 900);
  CBase& kure = AddHolder("呉", 0, 70);
  AddHolder("空", 0, 0);
  AddHolder("無人島", 5, 0, kSideUnarmed);
  AddHolder("真珠湾", 800, 0, kSideAllies);
  CForce& fleet = AddForce({600, 400}, kSideJapan);
  fleet.m_strName = "第1艦隊";
  AddTanker("極東丸", fleet);
  AddTanker("健洋丸", kure);
  CMaterialListDlg dialog(nullptr);
  // 空 is missing because it holds nothing, and 真珠湾 because it is the enemy's. A base of the
  // unarmed side is listed. A ship in a force is told with its force and place, a ship in a base
  // with the base alone.
  EXPECT_EQ(GetRows(dialog), "国家備蓄 900+0\n呉 0+70\n無人島 5+0\n極東丸:第1艦隊:洋上 30+0\n健洋丸:呉 30+0\n");
  fleet.m_pLink = &kure;
  // The rows are not collected anew, so the place is read when the row is asked for and follows
  // the fleet into the base.
  EXPECT_EQ(dialog.GetRow(3).aCells[0].strText, "極東丸:第1艦隊:呉");
  CheckFlags[CF_DATA_FREE] = 1;
  EXPECT_NE(GetRows(dialog).find("真珠湾 800+0"), std::string::npos);
}

// 甲 and 乙 both total 100 and 丙 220, so only the order before the sorting decides between the first
// two. After sorting by ready amounts (50, 20, 10) 乙 stands before 甲, and the next sorting by
// total keeps it there.
TEST_F(MaterialList, EqualAmountsKeepTheirOrder) {
  AddHolder("甲", 10, 90);
  AddHolder("乙", 50, 50);
  AddHolder("丙", 20, 200);
  CTestWnd::Open();
  CMaterialListDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    const auto sort = [&](int nOrder) {
      player.Click(dialog, RectCenter(MaterialListOrder(nOrder).place));
      return GetOrder(dialog, 3);
    };
    EXPECT_EQ(sort(kMostFirst), "丙甲乙");
    // The selection belongs to the holder and not to the row: 甲 moved from row 0 to row 1 and took
    // it along.
    EXPECT_EQ(static_cast<CListBox&>(*dialog.GetChildren()[0]).GetCurSel(), 1) << "甲 is selected still";
    EXPECT_EQ(sort(kMostReadyFirst), "乙丙甲");
    EXPECT_EQ(sort(kMostFirst), "丙乙甲");
    EXPECT_EQ(sort(kHoldersInOrder), "甲乙丙");
    player.Key(kKeyEscape);
  });
}

// No holder is added, so the keys have to work on the material itself and not on a selected row.
TEST_F(MaterialList, ArrowKeysLeafThroughTheMaterialsEvenWhereThereIsNone) {
  CTestWnd::Open();
  CMaterialListDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyLeft);
    EXPECT_EQ(CMATERIALLISTDLGM_IMATERIALLIST, kCrudeOil);
    player.Key(kKeyRight);
    player.Key(kKeyRight);
    EXPECT_EQ(CMATERIALLISTDLGM_IMATERIALLIST, kLightOil);
    player.Click(dialog, RectCenter(MaterialListButton(3).place));
    EXPECT_EQ(CMATERIALLISTDLGM_IMATERIALLIST, kIron);
    player.Key(kKeyEscape);
  });
}

TEST_F(MaterialList, HoldersSortByTheirCounts) {
  CBase& kure = AddBase("呉");
  CBase& truk = AddBase("ﾄﾗｯｸ");
  CPositionList holders;
  // The totals are 11, 9 and 10. By first count the stockpile leads with 10 and the two nines keep
  // the order in which they were added; by total 呉 leads with 11.
  holders.Add(&kure, 9, 2);
  holders.Add(&truk, 9, 0);
  holders.AddStockpile(10);
  holders.SortByFirstCount();
  // The stockpile has no base, so it gives the same null as an index out of range.
  EXPECT_EQ(holders.GetBase(0), nullptr);
  EXPECT_EQ(holders.GetBase(1), &kure);
  EXPECT_EQ(holders.GetBase(2), &truk);
  holders.SortByTotal();
  EXPECT_EQ(holders.GetBase(0), &kure);
  EXPECT_EQ(holders.SumTotals(), 30);
  EXPECT_EQ(holders.GetBase(-1), nullptr);
  EXPECT_EQ(holders.GetBase(3), nullptr);
}
