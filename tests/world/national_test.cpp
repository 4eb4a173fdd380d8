/*
 * Checks the attitudes of nations and the storing of their stocks and diplomacy. Attitude changes
 * are bounded, and the yearless turn-by-turn loss over the whole array spares certain nations.
 * Storing runs through the fixture's document because stocks refer to aircraft and land types by
 * link. Fields that older files lack must take their defaults.
 */
#include "data/world/national.h"

#include "world_fixture.h"

namespace {

using CNationalTest = CWorldTest;

}  // namespace

TEST(National, AttitudesStayWithinTheirBounds) {
  CNational national;
  national.m_nProJapan = 97;
  national.AddProJapan(5);
  EXPECT_EQ(national.m_nProJapan, 100);
  national.m_nProJapan = 5;
  national.SubtractProJapan(5);
  EXPECT_EQ(national.m_nProJapan, 0);
  national.RaiseCivilLevel();
  EXPECT_EQ(national.m_nCivilLevel, 100);
  national.m_nCivilLevel = 108;  // after a statement of its president
  // The limit of 100 stops a raise but must not pull a higher level back down, so 108 stays.
  national.RaiseCivilLevel();
  EXPECT_EQ(national.m_nCivilLevel, 108);
}

TEST(National, OnlyJapansAlliesLoseFaith) {
  CNationalArray nationals;
  // Nations are looked up by their number as index, so the array has to be filled in full and in
  // order.
  for (int i = 0; i < kNationCount; ++i) nationals.AddNew().m_nProJapan = 50;
  nationals[kNationThailand]->m_nState = kFriendlyNeutral;
  // At 9 the attitude is already too low to be reduced further and stays, while 50 becomes 48
  // elsewhere.
  nationals[kNationBurma]->m_nProJapan = 9;
  nationals.DecreaseProJapan(2);
  for (int i = 0; i < kNationCount; ++i)
    EXPECT_EQ(nationals[i]->m_nProJapan, i == kNationJapan || i == kNationThailand ? 50 : i == kNationBurma ? 9 : 48);
}

TEST_F(CNationalTest, StocksAndDiplomacyAreStored) {
  // Takes index 0, so that a link wrongly resolved to the first aircraft would not pass for the
  // fighter.
  m_Doc.AddAir();
  CAir& fighter = m_Doc.AddAir();
  CLand& infantry = m_Doc.AddLand();
  CNationalArray nationals;
  CNational& usa = nationals.AddNew();
  usa.m_strName = "米国";
  usa.m_nState = kAlliedPower;
  usa.m_AirList.Of(&fighter).m_nReady = 12;
  usa.m_LandList.Of(&infantry).m_nUsed = 34;
  usa.m_Stockpile.SetAmount(kIron, 56);
  usa.m_nPeaceLevel = 3;
  usa.m_bActed = true;
  usa.m_nMediator = 7;
  CNationalArray loaded;
  Reload(nationals, loaded);
  ASSERT_EQ(loaded.GetSize(), 1);
  const CNational& copy = *loaded[0];
  EXPECT_TRUE(copy.IsAlliedPower());
  EXPECT_FALSE(copy.IsAllied());  // the side is another matter
  // FindType gives the place within the nation's list, not in the document, hence 0 for its single
  // entry.
  EXPECT_EQ(copy.m_AirList.FindType(&fighter), 0);
  EXPECT_EQ(copy.m_LandList.GetTotal(), 34);
  EXPECT_EQ(copy.m_Stockpile.GetIronAmount(), 56);
  EXPECT_EQ(copy.m_nPeaceLevel, 3);
  EXPECT_TRUE(copy.m_bActed);
  EXPECT_EQ(copy.m_nMediator, 7);
}

TEST_F(CNationalTest, VersionThreeKnewNoDiplomacy) {
  const CNational old = LoadWritten<CNational>(
      [](CArchive& ar) {
        CBasePoint point;
        CLandList landList;
        CMaterial materials;
        CAirList airList;
        CWeaponReserve stock;
        // The base point comes before the version number, and the order of the lists is that of
        // the file. Nothing follows the weapon stock, so the fields checked last must get their
        // defaults.
        ar(point);
        PutInts(ar, {3, kNeutralNation});
        ar(landList, materials, airList);
        PutInts(ar, {11, 22});
        ar(stock);
      },
      &m_Doc);
  EXPECT_EQ(old.m_nState, kNeutralNation);
  EXPECT_EQ(old.m_nLandManHours, 22);
  EXPECT_EQ(old.m_nWarStartTurn, -1);
  EXPECT_EQ(old.m_nCivilLevel, 100);
  EXPECT_EQ(old.m_nMediator, -1);
}
