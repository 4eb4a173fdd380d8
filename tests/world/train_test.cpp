/*
 * Exercises CTrainArray, whose records each link two bases, through connection, lookup, text,
 * pruning and storage. Join appends one section per call, so expected indexes follow call order.
 * Ends are pointers to bases owned by the fixture's document.
 */
#include "data/world/train.h"

#include "world_fixture.h"

namespace {

class CTrainTest : public CWorldTest {
 protected:
  void Join(CBase& a, CBase& b) {
    CTrain& train = m_Trains.AddNew();
    train.m_pEndA = &a;
    train.m_pEndB = &b;
  }

  CTrainArray m_Trains;
};

}  // namespace

TEST_F(CTrainTest, ChainsConnectInEitherDirection) {
  CBase& a = AddBase("Ａ");
  CBase& b = AddBase("Ｂ");
  CBase& c = AddBase("Ｃ");
  CBase& d = AddBase("Ｄ");
  CBase& e = AddBase("Ｅ");
  Join(b, a);
  Join(c, b);
  Join(a, c);
  Join(d, e);
  EXPECT_TRUE(m_Trains.IsConnected(&a, &c));
  EXPECT_FALSE(m_Trains.IsConnected(&a, &e));
  EXPECT_TRUE(m_Trains.IsConnected(&a, &a)) << "on a loop";
  EXPECT_TRUE(m_Trains.IsConnected(&e, &e));
  // Join(c, b) was the second call, so index 1 is found with the ends given in reverse.
  EXPECT_EQ(m_Trains.FindSection(&b, &c), 1);
  EXPECT_EQ(m_Trains.FindSection(&a, &d), -1);
  EXPECT_EQ(m_Trains[3]->GetText(), "Ｄ          <->Ｅ          ");

  e.m_nSide = kSideAllies;
  c.m_nSide = kSideNeutral;
  // Only Ｄ-Ｅ links Japan to the Allies; sections touching neutral Ｃ stay, so 4 become 3.
  m_Trains.RemoveCrossSideSections();
  EXPECT_EQ(m_Trains.GetSize(), 3);
}

// A network full of loops: a search that tries every way through it would not end.
TEST_F(CTrainTest, ManyLoopsCostNoTime) {
  constexpr int kBases = 30;
  for (int i = 0; i < kBases; ++i) AddBase("駅");
  for (int i = 0; i < kBases; ++i)
    for (int j = i + 1; j < kBases; ++j) Join(*m_Doc.GetBase(i), *m_Doc.GetBase(j));
  CBase& island = AddBase("島");
  // The island has no section, so the search must exhaust all 30 * 29 / 2 = 435 before failing.
  EXPECT_FALSE(m_Trains.IsConnected(m_Doc.GetBase(0), &island));
}

TEST_F(CTrainTest, Storage) {
  CBase& a = AddBase("Ａ");
  CBase& b = AddBase("Ｂ");
  Join(a, b);
  m_Trains.AddNew();
  CTrainArray loaded;
  Reload(m_Trains, loaded);
  ASSERT_EQ(loaded.GetSize(), 2);
  EXPECT_EQ(loaded[0]->m_pEndB, &b);
  EXPECT_EQ(loaded[1]->GetText(), "なし");
}
