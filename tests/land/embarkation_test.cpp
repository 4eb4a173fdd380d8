/*
 * Checks how survivors and shells are put aboard a fleet, first through the plan and then through
 * its window. The plan fills the ships one after another by weight, can be changed ship by ship,
 * and reaches the ships' cargo lists only when it is applied. The fixture's four ships have
 * different holds, and the first already carries two men.
 */
#include "orders/land/embarkation.h"

#include "data/forces/force.h"
#include "doc/world_of_bases.h"
#include "land/counts.h"
#include "orders/land/embark_dialog.h"
#include "orders/land/embark_layout.h"
#include "platform/player.h"
#include "ui/amount.h"
#include "ui/question.h"

namespace {

class Embarkation : public WorldOfBases {
 protected:
  enum { kTanks, kInfantry, kShells };  // the rows

  Embarkation() {
    tanks.m_nKind = CLand::kVehicles;
    tanks.m_nSeaCost = 40;
    infantry.m_nSeaCost = 3;
    survivors.Of(&tanks).m_nUsed = 5;
    survivors.Of(&infantry).m_nUsed = 30;
    // The ship with no hold at all is left out of the plan, which is why it has 3 ships and the
    // 130 t one is number 2.
    for (const int nCargo : {100, 500, 130, 0}) {
      CShip& ship = AddShip(fleet, kSideJapan);
      ship.m_pClass = &m_Doc.AddClass();
      ship.m_pClass->m_nCargo = nCargo;
      ship.m_pClass->m_bCargo = nCargo != 500;  // a tanker
      ship.EnsureCargoList();
      if (nCargo == 100) ship.m_pCargoList->AddQuantity(kCargoLandUnit, 2, &infantry);
    }
    SetAnswerer([this](const CQuestion& question) { return asked = question.strText, nAnswer; });
  }
  ~Embarkation() override { SetAnswerer({}); }

  CLand& tanks = m_Doc.AddLand();
  CLand& infantry = m_Doc.AddLand();
  CForce& fleet = AddForce({300, 300}, kSideJapan);
  CLandList survivors;
  std::string asked;
  int nAnswer = 2;
};

}  // namespace

TEST_F(Embarkation, ShipAfterShip) {
  CEmbarkation embarkation(fleet, survivors, 20);
  ASSERT_EQ(embarkation.GetShips().GetSize(), 3);
  EXPECT_STREQ(embarkation.CheckShip(1), "貨物搭載不可");
  embarkation.LoadAll();
  // Of 100 t the two men aboard take 6. Two tanks of 40 t leave 14, enough for 4 men of 3 t; the
  // ship of 130 t takes 3 tanks and, in the 10 t left, 3 men.
  EXPECT_EQ(embarkation.GetAmount(0, kTanks), 2) << "94 t are free";
  EXPECT_EQ(embarkation.GetAmount(2, kTanks), 3);
  EXPECT_EQ(embarkation.GetAmount(0, kInfantry), 4) << "in what the tanks have left";
  EXPECT_EQ(embarkation.GetAmount(2, kInfantry), 3);
  EXPECT_EQ(embarkation.GetAmount(0, kShells) + embarkation.GetAmount(2, kShells), 0) << "men wait before them";
  EXPECT_EQ(embarkation.GetAshore().GetAt(kInfantry).m_nQuantity, 23);

  survivors.Of(&infantry).m_nUsed = 7;  // all of them find room
  CEmbarkation all(fleet, survivors, 20);
  all.LoadAll();
  // With no man waiting, shells fill what is left over: 2 t in the first ship and 1 t in the
  // other.
  EXPECT_EQ(all.GetAmount(0, kShells) + all.GetAmount(2, kShells), 3);

  embarkation.SetAmount(0, kTanks, 1);
  embarkation.SetAmount(0, kInfantry, kMaximumAmount);
  // One tank leaves 54 t, room for 18 men. The plan counts on the 30 it was made with, though
  // survivors now says 7.
  EXPECT_EQ(embarkation.GetAmount(0, kInfantry), 18);
  embarkation.SetAmount(1, kInfantry, 5);
  EXPECT_EQ(embarkation.GetAmount(1, kInfantry), 0);
  embarkation.Clear(0);
  // Clearing takes off what the plan had added, while the 6 t aboard from the start remain.
  EXPECT_EQ(embarkation.GetCargo(0).GetSeaLoad(), 6) << "as before";
  EXPECT_EQ(CountAboard(fleet, tanks), 0);
  embarkation.Apply();
  EXPECT_EQ(CountAboard(fleet, tanks), 3);
  EXPECT_EQ(CountAboard(fleet, infantry), 2 + 3);
}

TEST_F(Embarkation, WhoeverStaysBehindIsAskedFor) {
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    CLandEmbarkDlg dialog(nullptr, fleet, survivors, 0, {});
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyEscape);
    EXPECT_EQ(asked, "未搭載部隊は失われます。");
    EXPECT_TRUE(dialog.IsWindow());
    // Men are still left ashore after this, so leaving asks again, and this time the answer is
    // yes.
    player.Click(dialog, RectCenter(kEmbarkAll.place));
    nAnswer = 1;
    player.Key(kKeyEscape);
    EXPECT_FALSE(dialog.IsWindow());
  });
  // Leaving by Escape has still put aboard what was loaded: 2 tanks and 3.
  EXPECT_EQ(CountAboard(fleet, tanks), 5);
}
