// All data windows together beside the map.
#include <gmock/gmock.h>

#include <ctime>

#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "doc/work/turn_work.h"
#include "fixtures/campaign.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/play_on.h"
#include "info/info_windows.h"
#include "platform/controls/list_box.h"
#include "platform/text.h"
#include "ui/record_list.h"

TEST_F(CampaignSession, TwentyOpenWindowsDontPaintWithTheMap) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  Header().m_nPhase = kPhaseMaintenance;
  m_doc.Work().m_pTurn->m_bGameActive = true;

  // Of the processor: other programs may be at work. The best of some rounds.
  const auto millisecondsOf = [](const std::function<void()>& run) {
    double dBest = 1e9;
    for (int i = 0; i < 8; ++i) {
      // std::clock counts the processor time of this process and not the time on the wall.
      const std::clock_t begin = std::clock();
      run();
      dBest = std::min(dBest, 1000.0 * (std::clock() - begin) / CLOCKS_PER_SEC);
    }
    return dBest;
  };
  m_desktop.Play([&](CPlayer& player) {
    double dAlone = 0, dBeside = 0;
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    PlayOn(player, m_frame, [] { return true; });  // the phase begins with a message
    // Measured before any other window is open, as the base for the comparison. The maps must be
    // on the screen by now, or there would be nothing to redraw.
    player.Start([&] { dAlone = millisecondsOf(RedrawMaps); });

    player.Start([&] {
      // Eleven lists and notes here, eleven sheets and histories below and two force sheets make
      // 24 calls. The test asks for at least 20 windows, so a few may share one.
      for (const int nCommand : {kCmdBaseList, kCmdAirList, kCmdEngineList, kCmdLandList, kCmdChassisList,
                                 kCmdClassList, kCmdShipList, kCmdFleetList, kCmdSquadronList, kCmdHistory, kCmdMemo})
        m_frame.SendCommand(nCommand);
      ShowBaseData(*m_doc.GetBase(0));
      ShowShipData(*m_doc.GetShip(0));
      ShowClassData(*m_doc.GetClass(0));
      ShowClassHistory(*m_doc.GetClass(0));
      ShowAirData(*m_doc.GetAir(0));
      ShowAirLineData(*m_doc.GetAir(0));
      ShowAirHistory(*m_doc.GetAir(0));
      ShowLandData(*m_doc.GetLand(0));
      ShowLandHistory(*m_doc.GetLand(0));
      ShowEngineData(*m_doc.GetEngine(0));
      ShowChassisData(*m_doc.GetChassis(0));
      const CForceArray& forces = m_doc.GetForceArray();
      // One submarine squadron and one fleet, as each kind has a window of its own. The search
      // result is used without a check, so the campaign must hold both.
      for (const bool bFleet : {false, true})
        ShowForceData(**std::find_if(forces.begin(), forces.end(), [=](CForce* p) { return p->m_bFleet == bFleet; }));
    });
    EXPECT_GE(m_frame.GetOtherFrames().size(), 20u);

    // A window that paints anew wipes out the mark.
    const auto markOf = [](const CRef<CFrameWnd>& pFrame) -> CPicture& {
      // The view hands out its picture as const, but the mark has to go into that very picture and
      // not into a copy.
      return const_cast<CPicture&>(pFrame->GetActiveView()->GetPicture());
    };
    constexpr CColor kMark(1, 2, 3);
    for (const auto& pFrame : m_frame.GetOtherFrames()) markOf(pFrame).SetPixel({1, 1}, kMark);
    // Redraws the maps eight times with the marks in place. A mark still there afterwards proves
    // that its window did not paint during any of them.
    player.Start([&] { dBeside = millisecondsOf(RedrawMaps); });
    for (const auto& pFrame : m_frame.GetOtherFrames())
      EXPECT_EQ(markOf(pFrame).GetPixel({1, 1}), kMark) << pFrame->GetCaption();
    constexpr int kSlowedDown = 5;  // by the sanitizers
    // Only the difference counts, so a slow map does not fail the test. The other windows may add
    // less than 5 ms: 1 ms times the slowdown.
    EXPECT_LT(dBeside - dAlone, 1 * kSlowedDown) << "their pictures are only laid over the map";
  });
}

TEST_F(CampaignSession, ListsHaveRoomForTheirTexts) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  Header().m_nPhase = kPhaseOperations;
  m_desktop.Play([&](CPlayer& player) {
    for (const int nCommand : {kCmdBaseList, kCmdAirList, kCmdEngineList, kCmdLandList, kCmdChassisList, kCmdClassList,
                               kCmdShipList, kCmdFleetList, kCmdSquadronList}) {
      player.Start([&] { m_frame.SendCommand(nCommand); });
      // The list opened last is the last frame. It is destroyed at the end of the round, so the
      // next list is found in the same way.
      auto& list = dynamic_cast<CReportView&>(*m_frame.GetOtherFrames().back()->GetActiveView());
      const int nRows = dynamic_cast<CListBox&>(*list.GetChildren().front()).GetCount();
      EXPECT_GT(nRows, 0);
      // Keeps one text for each column that is too narrow, the last one found, so that a failure
      // names the columns without listing every row.
      std::map<std::string, std::string> cut;
      for (int i = 0; i < nRows; ++i) {
        const CListRow row = list.GetRow(i);
        // Goes only as far as both the cells and the columns reach, so a row of another length is
        // not read past its end.
        for (size_t n = 0; n < std::min(row.aCells.size(), list.GetColumns().size()); ++n)
          if (TextColumns(row.aCells[n].strText) > list.GetColumns()[n].nColumns)
            cut[list.GetColumns()[n].pszTitle] = row.aCells[n].strText;
      }
      EXPECT_THAT(cut, testing::IsEmpty()) << m_frame.GetOtherFrames().back()->GetCaption();
      player.Start([&] { m_frame.GetOtherFrames().back()->DestroyWindow(); });
    }
  });
}

TEST_F(CampaignSession, ShortListsOpenInNarrowWindowsUntilThePlayerSizesThem) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  Header().m_nPhase = kPhaseOperations;
  m_desktop.Play([&](CPlayer& player) {
    const auto open = [&]() -> CFrameWnd& {
      player.Start([&] { m_frame.SendCommand(kCmdEngineList); });
      return *m_frame.GetOtherFrames().back();
    };
    CFrameWnd& first = open();
    EXPECT_LT(first.GetWindowRect().Width(), m_desktop.GetWorkArea().Width() * 3 / 4);
    // Nearly as wide as the work area, and so well beyond the three quarters that a short list
    // stays under by itself. The window cannot come by this size unless it was remembered.
    const CRect wide = CRect::At(10, 20, m_desktop.GetWorkArea().Width() - 30, 300);
    player.Start([&] {
      first.MoveWindow(wide);
      // After this the reference is dead, so the check below opens the list again and asks the new
      // window.
      first.DestroyWindow();
    });
    EXPECT_EQ(open().GetWindowRect(), wide);
  });
}
