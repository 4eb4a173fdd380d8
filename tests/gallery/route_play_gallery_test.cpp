// Routes of the Allies, plotted on the map from their editors.
#include "data/forces/army_rute.h"
#include "editor/edit_record.h"
#include "editor/editor_hand.h"
#include "frame/commands.h"
#include "gallery/campaign_play.h"
#include "platform/trace.h"

namespace {

// Routes are plotted from their record editors and then compared with what the document holds.
// DebugMode is a global, switched on for each test and off again after it, so it doesn't leak into
// others. The editor has to be opened first, then plotting is started with its button, and the
// points are chosen on the map.
class RoutePlay : public CampaignPlay {
 protected:
  RoutePlay() { DebugMode = true; }
  ~RoutePlay() override { DebugMode = false; }

  // Takes the frame window opened last, so call it only once the editor is up. With another view
  // there, the cast to a reference throws.
  CRecordEditView& Editor() { return dynamic_cast<CRecordEditView&>(*FindLast<CFrameWnd>()->GetActiveView()); }
};

}  // namespace

TEST_F(RoutePlay, AnArmysWayGrowsBaseByBase) {
  constexpr int kChooseThis = 1;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdArmyRuteEditor); });
    CEditorHand hand(player, Editor());
    hand.Command(kRecordAdd);
    hand.Press("ルートプロット");
    for (const char* pszBase : {"鄭州", "石家荘"}) {
      ChooseUnit(player, Base(pszBase));
      PressOrder(player, kChooseThis);
    }
    player.SaveScreen("gallery_play_army_route.png");
  });
  // The record added in the editor stands at the end of the array.
  const CArmyRute& rute = *m_doc.GetArmyRuteArray()[m_doc.GetArmyRuteCount() - 1];
  ASSERT_EQ(rute.m_aBases.size(), 2u);
  EXPECT_EQ(rute.m_aBases[0], &Base("鄭州"));
  EXPECT_EQ(rute.m_aBases[1], &Base("石家荘"));
}

TEST_F(RoutePlay, ASeaRouteEndsInThePortThatIsChosen) {
  constexpr int kIntoPort = 1;
  CRute& rute = m_doc.AddUsaRute();
  rute.m_strName = "新航路";
  rute.m_pStart = &Base("ﾊﾜｲ");
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { EditRecord(rute); });
    CEditorHand hand(player, Editor());
    hand.Press("航路プロット");
    ClickMap(player, Base("ﾐｯﾄﾞｳｪｰ").m_ptPortOutside);
    PressOrder(player, kIntoPort);
    player.SaveScreen("gallery_play_sea_route.png");
    while (m_doc.Work().m_pPlot->m_bPlotting) player.Key(kKeyEnter);
  });
  EXPECT_EQ(rute.m_pEnd, &Base("ﾐｯﾄﾞｳｪｰ"));
  // A route begins and ends at the points outside the ports, not at the positions of the bases.
  EXPECT_EQ(rute.m_aPoints.front(), Base("ﾊﾜｲ").m_ptPortOutside);
  EXPECT_EQ(rute.m_aPoints.back(), Base("ﾐｯﾄﾞｳｪｰ").m_ptPortOutside);
}
