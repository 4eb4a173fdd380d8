// The player says what fires at whom.
#include "combat/naval/fire_plot.h"

#include "combat/naval/fire_list.h"
#include "combat/naval/fire_plot_dialog.h"
#include "platform/player.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"

namespace {

// Rows are 18 pixels high, so row 2 is hit 6 + 36 = 42 below the top of the list.
CPoint Row(const CRect& list, int i) { return {list.left + 20, list.top + 6 + 18 * i}; }

}  // namespace

// The dialog works on the fire list itself, so the test reads each choice straight from its
// entries.
TEST_F(CFleetTest, ThePlayerChoosesWhoFiresAtWhom) {
  CClass& armed = AddClass(kDestroyer);
  armed.m_aWeapons[1] = {kHighAngleGun12, 2, 5};
  armed.m_aWeapons[2] = {kDeckTube53, 4, 1};
  const CShipArray own = AddShips(3, armed), enemies = AddShips(2, AddClass(kDestroyer));
  CFireList fire;
  BuildGunnery(own, 3, 1, -1, fire, true);
  ASSERT_EQ(fire.GetSize(), 2);
  CFirePlot plot{.kind = kPlotSurfaceFire, .pFire = &fire, .pEnemies = &enemies, .nFar = 3, .nNear = 1};

  std::vector<std::string> aTold;
  SetAnswerer([&](const CQuestion& question) { return aTold.push_back(question.strText), 1; });
  const CFirePlotLayout& layout = kFirePlots[kPlotSurfaceFire];
  CHeadlessDesktop desktop;
  CFirePlotDlg dialog(nullptr, plot);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, RectCenter(layout.shipList.place));
    EXPECT_EQ(fire.m_entries[0].nGuns, 0) << "who fires is for him to say";
    // Three ships with 4 × 1 tubes make 12; the guns, 2 × 5 a ship, are at 0 until ships are
    // chosen.
    EXPECT_EQ(fire.m_entries[1].nGuns, 12);
    const CRect rcList = dialog.ClientToScreen(layout.weapons);
    const auto shown = [&] {
      std::vector<CColor> pixels;
      for (int y = rcList.top; y < rcList.bottom; ++y)
        for (int x = rcList.left; x < rcList.right; ++x) pixels.push_back(player.GetScreen().GetPixel({x, y}));
      return pixels;
    };
    const std::vector<CColor> before = shown();
    player.Start([&] {
      for (CWnd* p : dialog.GetChildren()) p->Invalidate();
    });
    // Painting everything again must change no pixel, or the list was out of date after the click.
    EXPECT_TRUE(before == shown()) << "the list says so at once";
    player.Click(dialog, Row(layout.ships, 2));
    player.Key(kKeySpace);
    // Two of the three ships fire now, with ten guns each.
    EXPECT_EQ(fire.m_entries[0].nGuns, 20);
    player.Click(dialog, Row(layout.weapons, 1));
    EXPECT_EQ(dialog.GetClientRect().Height(), layout.size.cy);
    player.Click(dialog, {layout.targets.x + 50, layout.targets.y + 8});
    player.Key(kKeyHome);
    player.Key(kKeyEnter);
    EXPECT_EQ(fire.m_entries[1].nTargetType, kFireAtBattleships);
    player.Click(dialog, RectCenter(layout.ok.place));
    // The enemy has only destroyers, so battleships are refused as a target and the dialog stays
    // open.
    EXPECT_EQ(aTold, std::vector<std::string>{"53㎝水上発射管の目標艦種設定が正しくありません"});
    fire.m_entries[1].nTargetType = kFireAtSmallShips;
    player.Click(dialog, RectCenter(layout.ok.place));
    EXPECT_EQ(dialog.GetResult(), kOk);
  });
  // The answerer writes to aTold and must be gone before that is.
  SetAnswerer({});
  EXPECT_TRUE(fire.m_entries[0].detail.m_bManual);
  // A new target type alone doesn't make the choice of ships a manual one.
  EXPECT_FALSE(fire.m_entries[1].detail.m_bManual);
}
