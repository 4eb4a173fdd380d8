/*
 * Operates the army editor through keys and clicks on a desktop without a screen, and checks after
 * each step that the army record has changed. The fixture supplies armies, bases, weapon lines and
 * one table of strengths, and the test plays a single long session on them. Its steps build on
 * each other: a table must be chosen before units can be set up from it, and clearing then works
 * on those units. Later steps move between armies and add a new one.
 */
#include "editor/army_editor.h"

#include "airland/campaign_fixture.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/world/sinario_header.h"
#include "editor/type_list_dialogs.h"
#include "ui/info_frame.h"
#include "windows/test_window.h"

namespace {
class ArmyEditor : public CCampaignTest {
 protected:
  ArmyEditor() {
    for (const char* pszName : {"米第一軍", "英第八軍", "ソ連極東軍"}) m_doc.AddArmy().m_strName = pszName;
    AddBase("真珠湾");
    m_doc.AddOffMapBase().m_strName = "サンフランシスコ";

    CLand& infantry = AddLand("歩兵");
    infantry.m_nNationality = kAlliedForces;
    infantry.m_bInfantry = true;
    infantry.m_nDevelopmentState = CLand::kProducible;
    CLand& tank = AddLand("軽戦車", CLand::kVehicles);
    tank.m_nDevelopmentState = CLand::kProducible;
    CLandBlock& tanks = m_doc.AddLandBlock();
    tanks.m_strName = "米戦車系列";
    tanks.m_aWeapons.emplace_back(&tank);
    CLandBlock& guns = m_doc.AddLandBlock();
    guns.m_strName = "米野砲系列";  // without a gun in production

    CLandBlock& troops = m_doc.AddLandBlock();
    troops.m_aWeapons.emplace_back(&infantry);

    table.m_strName = "米定数";
    table.m_aStages[0].m_nLastTurn = 100;
    table.m_aStages[1].m_nLastTurn = 200;
    table.m_aStages[1].m_aRoles[0] = 27;
    table.m_aStages[1].m_Materials.SetAmount(kAmmunition, 500);
    table.m_aBlocks[0] = {&tanks, {1, 6}};
    table.m_aBlocks[1] = {&guns, {1, 9}};
    // Infantry would get 5 from this block, but it also has a strength of 27 by role, and that one
    // is used.
    table.m_aBlocks[2] = {&troops, {1, 5}};  // counted as a role, too: that holds
  }
  CArmy& GetArmy(int i) { return *m_doc.GetArmy(i); }

  // Created before the constructor's body runs, which then fills it in.
  CFixLand& table = m_doc.AddFixLand();
};
}  // namespace

TEST_F(ArmyEditor, WritesEveryChangeIntoTheArmy) {
  GetArmy(0).m_LandList.Of(m_doc.GetLand(1)).m_nReady = 3;
  GetArmy(0).m_Used.SetAmount(kAmmunition, 44);
  // Turn 150 lies after the first stage, which ends at 100, and within the second, which ends at
  // 200. The second stage therefore supplies the strengths.
  m_doc.GetSinarioHeader().m_nDate = 150;
  CHeadlessDesktop desktop({1280, 800});
  CTestWnd& frame = CTestWnd::Open();
  CRect saved;
  CInfoWindow<CArmyEditor> window("軍エディット", saved);
  desktop.Play([&](CPlayer& player) {
    CArmyEditor* pEditor = nullptr;
    player.Start([&] { pEditor = &window.Open(frame); });
    const auto combo = [&](const char* pszLabel) -> CComboBox& {
      return dynamic_cast<CComboBox&>(pEditor->GetField(pszLabel));
    };
    // Starts at the top of the list and steps down until the wanted text shows. The limit of 20
    // steps ends the loop if the text is missing, and the check then fails.
    const auto choose = [&](const char* pszLabel, const char* pszText) {
      player.Start([&] { combo(pszLabel).SetFocus(); });
      player.Key(kKeyHome);
      for (int i = 0; i < 20 && combo(pszLabel).GetText() != pszText; ++i) player.Key(kKeyDown);
      EXPECT_EQ(combo(pszLabel).GetText(), pszText);
    };
    EXPECT_EQ(combo("現在位置").GetText(), "なし");
    choose("現在位置", "サンフランシスコ");
    EXPECT_EQ(GetArmy(0).m_pBase, m_doc.GetOffMapBase(0));
    choose("補充対象", "英第八軍");
    EXPECT_EQ(GetArmy(0).m_pReplenished, &GetArmy(1));
    choose("補充対象", "なし");
    EXPECT_EQ(GetArmy(0).m_pReplenished, nullptr);
    choose("軍タイプ", "補充部隊");
    EXPECT_EQ(GetArmy(0).m_nType, CArmy::kReplacement);

    EXPECT_FALSE(pEditor->GetField("現ターンを使ってユニット初期化").IsEnabled()) << "there is no table yet";
    choose("定数表", "米定数");
    player.ClickButton("現ターンを使ってユニット初期化");
    CListBox* pUnits = nullptr;
    for (CWnd* p : pEditor->GetChildren())
      if (auto* pList = dynamic_cast<CListBox*>(p)) pUnits = pList;
    Log rows;
    for (int i = 0; i < pUnits->GetCount(); ++i) rows.push_back(pUnits->GetText(i));
    // The tank's earlier 3 is replaced by the table's 6. The gun line has no weapon to offer and
    // gives no row.
    EXPECT_EQ(rows, (Log{"軽戦車\t6\t0", "歩兵\t27\t0"}));
    EXPECT_EQ(GetArmy(0).m_Ready.GetAmount(kAmmunition), 500);
    // Setting up the units fills the ready materials from the table but leaves the used ones
    // alone.
    EXPECT_EQ(GetArmy(0).m_Used.GetAmount(kAmmunition), 44);

    player.ClickButton("定数表参照");
    player.Type("9");
    EXPECT_EQ(table.m_aStages[0].m_aRoles[0], 0) << "here it can only be read";
    player.Key(kKeyEscape);
    player.ClickButton("クリア");
    EXPECT_EQ(pUnits->GetCount(), 0);
    // Clearing empties the list of units only; the materials stay.
    EXPECT_EQ(GetArmy(0).m_Ready.GetAmount(kAmmunition), 500);

    player.Start([&] { pEditor->GetField("整備済み").SetFocus(); });
    player.Type("2147483647");
    // The number typed is the largest a 32-bit int can hold, and the field has to limit it before
    // it reaches the army.
    EXPECT_LE(GetArmy(0).m_Ready.GetAmount(kAmmunition), CMaterial::kStandardCap) << "what a file can hold";

    player.Key(kKeyPageDown);
    EXPECT_EQ(pEditor->GetCurrent(), 1);
    EXPECT_EQ(combo("定数表").GetText(), "なし");
    player.ClickButton("追加");
    player.Start([&] { pEditor->GetField("名称").SetFocus(); });
    player.Type("豪軍");
    // The new army comes after the three of the fixture, at index 3, and the list of choices shows
    // its name as soon as it is typed.
    EXPECT_EQ(combo("補充対象").GetList().GetText(3), "豪軍");
    player.Key(kKeyPageUp);
    EXPECT_EQ(pEditor->GetCurrent(), 2);
    window.Close();
  });
}
