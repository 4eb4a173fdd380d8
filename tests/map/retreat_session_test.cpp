// A base is lost: the player picks on the map where its men go, in the middle of the battle.
#include "combat/land/retreat_layout.h"
#include "data/forces/land_list.h"
#include "doc/stage.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "map/large_map_frame.h"
#include "map_session.h"

namespace {

// Plays out a retreat from a lost base by clicks and keys while the withdrawal itself is still
// running. The fixture leaves kMen evacuees to place and gives seoul two neighbours as refuges.
// Lose starts the withdrawal, PointAt picks a place on the map and confirms it on its card, and
// MarchOff fills and closes the dialog that follows. The text of the guide window counts the men
// still waiting, so the tests read progress from it. m_bOver turns true when Withdraw returns,
// which is how they tell a finished retreat from one that still waits.
class RetreatSession : public MapSession {
 protected:
  static constexpr int kMen = 1500;
  static constexpr CPoint kConfirm{150, kCommandBaseHeight + 10}, kConfirmFleet{150, kCommandForceHeight + 10};

  RetreatSession() {
    doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
    seoul.m_pAdjacentBase[0] = &pusan;
    seoul.m_pAdjacentBase[1] = &mokpo;
    // Small land keeps one refuge below kMen, as the first test asserts, while both together still
    // take everybody.
    for (CBase* p : {&pusan, &mokpo}) p->m_nLandArea = kSmallArea;
    infantry.m_nKind = CLand::kTroops;
    land.m_Evacuees.Of(&infantry).m_nUsed = kMen;
    work.m_pTurn->m_bCommandMode = true;  // the Allies have attacked
    // Each question is logged in aTold and answered at once. The default answer 2 keeps the
    // retreat open when men would be left behind; 1, given once m_bGivesUp is set, lets it end.
    SetAnswerer([this](const CQuestion& question) {
      aTold.push_back(question.strText);
      return m_bGivesUp ? 1 : 2;
    });
  }

  void Lose(CPlayer& player) {
    // Withdraw comes back only when the retreat is finished, so the part after the comma marks
    // that moment. Start has to return earlier, or the test could not go on clicking.
    player.Start([&] { ::GetStage().Withdraw(seoul), m_bOver = true; });
    EXPECT_EQ(aTold.back(), "退却先根拠地を選択してください。");
  }
  CMapGuideWnd* Guide() { return pFrame->m_guides.Get(kRetreatGuide); }
  std::string GetCount() { return Guide() ? Guide()->m_strText : "closed"; }
  void PressEnd(CPlayer& player) {
    player.Click(*Guide(), RectCenter(kMapGuideLayouts[kGuideRetreat].buttons[0].place));
  }
  void PointAt(CPlayer& player, const CBasePoint& place) {
    player.Click(Map(), place.m_ptPos);
    // A failed ASSERT leaves only this helper, not the test that called it; it keeps the next line
    // from using a card that isn't there.
    ASSERT_TRUE(Card());
    player.Click(*Card(), place.IsForce() ? kConfirmFleet : kConfirm);
  }
  // As many as find room.
  void MarchOff(CPlayer& player) {
    ASSERT_EQ(player.GetWindow().GetCaption(), "退却編成");
    player.Click(player.GetWindow(), RectCenter(kRetreatAuto.place));
    for (int i = 0; i < 2; ++i) player.Click(player.GetWindow(), RectCenter(kRetreatOk.place));
  }
  int Arrived() const { return pusan.m_LandList.GetTotal() + mokpo.m_LandList.GetTotal(); }

  CBase& seoul = AddBase("京城", {400, 250}, kSideJapan);
  CBase& pusan = AddBase("釜山", {440, 290}, kSideJapan);
  CBase& mokpo = AddBase("木浦", {370, 290}, kSideJapan);
  // Japanese and close by, but not linked to seoul in the constructor, so it has to be refused as
  // a refuge.
  CBase& island = AddBase("済州島", {380, 330}, kSideJapan);
  CLand& infantry = doc.AddLand();
  CLandOperationWork& land = *work.m_pLandOperation;
  bool m_bGivesUp = false;
  bool m_bOver = false;
};

}  // namespace

TEST_F(RetreatSession, OneRefugeAfterTheOther) {
  const int nRoom = pusan.GetLandCapacity();
  ASSERT_LT(nRoom, kMen);
  Play([&](CPlayer& player) {
    Lose(player);
    EXPECT_EQ(GetCount(), std::to_string(kMen));
    PointAt(player, pusan);
    player.Key(kKeyEscape);
    EXPECT_EQ(GetCount(), std::to_string(kMen)) << "he may think better of it";
    PointAt(player, pusan);
    MarchOff(player);
    // Only the men who found room are taken off the count: with room for 1,000, say, 1,500 would
    // fall to 500, left for mokpo.
    EXPECT_EQ(GetCount(), std::to_string(kMen - nRoom));
    EXPECT_FALSE(m_bOver);
    PointAt(player, mokpo);
    MarchOff(player);
    // The last man's departure ends the retreat by itself; PressEnd isn't needed.
    EXPECT_TRUE(m_bOver) << "nobody is left";
    EXPECT_EQ(GetCount(), "closed");
    EXPECT_FALSE(work.m_pMapWindows->m_bMapLocked);
  });
  EXPECT_EQ(Arrived(), kMen);
}

TEST_F(RetreatSession, OnlyNeighboursTakeThemIn) {
  // Locked before the withdrawal begins, so its end must restore the earlier state and not simply
  // unlock. The test before this one starts without the lock and ends without it.
  work.m_pMapWindows->m_bMapLocked = true;  // a landing, while the fleet is still on its way
  Play([&](CPlayer& player) {
    Lose(player);
    // Each place is paired with the reason expected for its refusal. The lost base itself is
    // refused like any base that is no neighbour, while a fleet gets a reason of its own.
    for (const auto& [pPlace, pszWhy] : {std::pair<CBasePoint*, const char*>{&island, "非退却可能根拠地"},
                                         {&seoul, "非退却可能根拠地"},
                                         {pHawaii, "非退却可能根拠地"},
                                         {pFleet, "非根拠地"}}) {
      PointAt(player, *pPlace);
      EXPECT_EQ(aTold.back(), pszWhy) << pPlace->GetName();
    }
    player.Click(Map(), {700, 500});
    EXPECT_FALSE(Card()) << "nothing lies there";
    player.Click(Map(), pusan.m_ptPos);
    // Escape closes the card alone; the retreat goes on, and so it does after the dialog is
    // escaped below.
    player.Key(kKeyEscape);
    EXPECT_FALSE(m_bOver);
    EXPECT_EQ(GetCount(), std::to_string(kMen));
    PointAt(player, pusan);
    EXPECT_EQ(player.GetWindow().GetCaption(), "退却編成");
    player.Key(kKeyEscape);
    m_bGivesUp = true;
    PressEnd(player);
    EXPECT_TRUE(m_bOver);
    EXPECT_TRUE(work.m_pMapWindows->m_bMapLocked);
  });
}

// All refuges are full.
TEST_F(RetreatSession, WhoStaysIsLostOnlyWhenThePlayerSaysSo) {
  // Both refuges are filled to capacity, so marching off below moves nobody and the count stays at
  // kMen.
  for (CBase* p : {&pusan, &mokpo}) p->m_LandList.Of(&infantry).m_nUsed = p->GetLandCapacity();
  const int nBefore = Arrived();
  Play([&](CPlayer& player) {
    Lose(player);
    PointAt(player, pusan);
    MarchOff(player);
    EXPECT_FALSE(m_bOver);
    // Wrapped in std::function because two lambdas have different types and couldn't share one
    // list. The button and Escape must both ask first, and the answer 2 must leave everything as
    // it was.
    for (const auto& end : {std::function([&] { PressEnd(player); }), std::function([&] { player.Key(kKeyEscape); })}) {
      end();
      EXPECT_EQ(aTold.back(), "未退却戦力は失われます");
      EXPECT_FALSE(m_bOver);
      EXPECT_EQ(GetCount(), std::to_string(kMen));
    }
    m_bGivesUp = true;
    PressEnd(player);
    EXPECT_TRUE(m_bOver);
  });
  EXPECT_EQ(Arrived(), nBefore);
}

TEST_F(RetreatSession, WhereNobodyHasSurvivedHeEndsItUnasked) {
  land.m_Evacuees.RemoveAll();
  Play([&](CPlayer& player) {
    Lose(player);
    EXPECT_EQ(GetCount(), "0");
    EXPECT_FALSE(m_bOver);
    PressEnd(player);
    EXPECT_TRUE(m_bOver);
    // The last text is still the one that opened the retreat, so no question about men left behind
    // was put. Even at zero it waits for the button, unlike a retreat whose last men have just
    // marched off.
    EXPECT_EQ(aTold.back(), "退却先根拠地を選択してください。");
  });
}

TEST_F(RetreatSession, NothingElseBeginsMeanwhile) {
  work.m_pTurn->m_bGameActive = true;
  Play([&](CPlayer& player) {
    Lose(player);
    for (const int nCommand : {kCmdSaveGame, kCmdLoadGame, kCmdNewSinario, kCmdContinue, kCmdEndPhase, kCmdSkip1,
                               kCmdDiplomacyMap, kCmdLineScale})
      EXPECT_FALSE(pFrame->AskCommand(nCommand).bEnabled) << nCommand;
    // Closing in the ordinary way is refused with a message, and the frame and the guide stay as
    // they were.
    player.Start([&] { pFrame->PostClose(); });
    EXPECT_EQ(aTold.back(), "コマンド実行中です");
    ASSERT_TRUE(pFrame->IsWindow());
    EXPECT_EQ(GetCount(), std::to_string(kMen));
    // Whoever ends the program all the same isn't asked any more.
    player.Start([&] { pFrame->DestroyWindow(); });
    // Destroying the frame makes the waiting Withdraw return, so nothing is left hanging on a
    // window that has gone.
    EXPECT_TRUE(m_bOver);
    EXPECT_EQ(aTold.back(), "コマンド実行中です");
  });
}

TEST_F(RetreatSession, OnTheLargeMap) {
  doc.GetSinarioHeader().m_aSettings[kSetLargeMapRedisplay] = true;
  Play([&](CPlayer& player) {
    const auto open = [&] { OpenLargeMap(pusan.m_ptPos); };
    player.Start(open);
    // The large map is opened once and put aside before the base falls, so that its guide can be
    // looked for both while it is away and after it comes back.
    player.Start([&] { pFrame->PutLargeMapAside(); });
    Lose(player);
    EXPECT_FALSE(pFrame->m_guides.Get(kRetreatGuide, kLargeMap)) << "the Allies act: it isn't there";
    player.Start(open);
    CLargeMapView& map = GetLargeMap()->GetMap();
    CMapGuideWnd* const pGuide = pFrame->m_guides.Get(kRetreatGuide, kLargeMap);
    ASSERT_TRUE(pGuide);
    EXPECT_EQ(pGuide->m_strText, std::to_string(kMen));
    // The large map has client coordinates of its own, so the place must be converted; on the main
    // map its position is clicked as it is.
    player.Click(map, map.MapToClient(pusan.m_ptPos));
    ASSERT_TRUE(Card());
    EXPECT_EQ(Card()->GetOwner(), GetLargeMap());
    player.Click(*Card(), kConfirm);
    MarchOff(player);
    EXPECT_LT(std::stoi(pGuide->m_strText), kMen);
    m_bGivesUp = true;
    player.Click(*pGuide, RectCenter(kMapGuideLayouts[kGuideRetreat].buttons[0].place));
    EXPECT_TRUE(m_bOver);
    EXPECT_FALSE(GetLargeMap()->IsVisible()) << "the Allies go on on the main map";
  });
  // One refuge was filled and the rest given up, so exactly one capacity has arrived.
  EXPECT_EQ(Arrived(), pusan.GetLandCapacity());
}
