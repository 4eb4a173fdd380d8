// The shipyards of the campaign as they are played, in "gallery_play_docks*.png"; and what they build by themselves.
#include "fixtures/controls.h"
#include "gallery/campaign_play.h"
#include "production/dock_dialogs.h"
#include "production/dock_dialogs_layout.h"
#include "production/dock_list_dialog.h"
#include "production/ship_building.h"
#include "production/ship_building_layout.h"
#include "ui/question.h"

namespace {

// Plays the ship building phase through its real windows, then compares the dock records, the
// phase and the window titles with what the input should have caused. The helpers turn a row, a
// button or a ship's name into clicks and keys; they act on whichever window is on top, so the
// order of calls in a test has to follow the dialogs as they open and close. The last test uses no
// windows and runs the work of both halves of the phase turn by turn until 1945.
class ShipBuildingPlay : public CampaignPlay {
 protected:
  // Pictures are numbered in the order they are saved, from 0, so a call put in between renames
  // the files after it.
  void Keep(CPlayer& player) { player.SaveScreen("gallery_play_docks" + std::to_string(m_nPictures++) + ".png"); }
  void Press(CPlayer& player, const CSpotLayout& spot) { player.Click(player.GetWindow(), RectCenter(spot.place)); }
  // nRow counts the rows as listed, which are not slots: the carrier taken in through row 0 lies
  // in slot 0, yet it is reached through row 1 right afterwards.
  void OpenDock(CPlayer& player, int nRow) {
    player.Click(*m_frame.GetActiveView(), RectCenter(DockRow(kDockPlace, nRow)));
  }
  // Down the list to that ship; then Enter takes it.
  void ChooseShip(CPlayer& player, const char* pszName) {
    // The cast is unchecked, so a list of ships must be on top when this is called.
    const auto& list = static_cast<CShipActionDlg&>(player.GetWindow());
    player.Key(kKeyHome);
    // The search only goes downward, hence the Home key before it. The limit of 100 ends it when
    // the name isn't listed, and the check below then reports the ship it stopped at.
    for (int i = 0; i < 100 && list.GetShip().GetName() != pszName; ++i) player.Key(kKeyDown);
    EXPECT_EQ(list.GetShip().GetName(), pszName);
  }
  // Gives the place of the yard in the central phase's list, which serves as its row in the list
  // box. A base that isn't a yard gives the number of yards, one past the last row.
  int FindYard(const CBase& yard) {
    const std::vector<CBase*> yards = CShipBuilding(m_doc, true).GetYards();
    return static_cast<int>(std::ranges::find(yards, &yard) - yards.begin());
  }
  CListBox& Yards() { return GetControl<CListBox>(*m_frame.GetActiveView()); }
  void ChooseYard(CPlayer& player, int i) { player.Click(Yards(), RectCenter(Yards().GetItemRect(i))); }

  int m_nPictures = 0;
};

}  // namespace

TEST_F(ShipBuildingPlay, ATurnInTheHomeYards) {
  Header().m_nPhase = kPhaseCentralShipBuilding;
  Header().m_nDate = TurnOf(1942, 4, 6);
  CBase& yokosuka = Base("横須賀");
  CDock& docks = *yokosuka.m_Dock;
  // The first slot that is finished and has nothing in it. The -1 for none is caught by the
  // assertion below, before it can serve as an index.
  const int nFree = [&] {
    for (int i = 0; i < CDock::kSlots; ++i)
      if (docks.m_aSlots[i].IsFinished() && !docks.m_aSlots[i].IsOccupied()) return i;
    return -1;
  }();
  ASSERT_GE(nFree, 0);
  // Three ships are put in the yard with half their strength, so that there is something to
  // repair: 81 would become 40.
  for (const char* psz : {"長門", "陸奥", "赤城"}) {
    CShip& ship = *m_doc.GetShipArray().FindByName(psz);
    ship.m_pLocation = &yokosuka;
    ship.m_nUpper /= 2;
  }
  CClass& fleetCarrier = *m_doc.GetShipArray().FindByName("赤城")->m_pClass;
  // All three kinds of refit lead to one class, so the refit dialog has something to offer. This
  // changes the class, and with it what its other ships may become.
  for (const int nKind : {0, 1, 2}) fleetCarrier.m_aRefits[nKind] = {nKind, m_doc.GetClassArray().FindByName("加賀")};
  Header().m_Stockpile.SetAmount(kIron, 30000);
  m_frame.ShowScreen(kScreenShipBuilding, {.bPhaseStart = true, .bCentral = true});

  m_desktop.Play([&](CPlayer& player) {
    Keep(player);
    const int nYard = FindYard(yokosuka);
    ChooseYard(player, nYard);
    player.Click(*m_frame.GetActiveView(), RectCenter(kDockOrder[1].place));
    Keep(player);

    // A new ship: the class, then its name.
    OpenDock(player, 0);
    EXPECT_EQ(Title(player), "ドック");
    Keep(player);
    Press(player, DockCommand(3));
    EXPECT_EQ(Title(player), "新造艦船");
    // Built on the slot found above, so that the loop asks the same rules about each class that
    // hold for this dock.
    const CDockOrders dock(m_doc, yokosuka, nFree);
    // Goes down one row for each class before the first destroyer that fits the dock: if that is
    // the sixth in the array, five keys are pressed. This needs the dialog to list the classes in
    // the same order and to begin at the first.
    for (const CClass* p : GetBuildableClasses(m_doc)) {
      if (p->m_nType == kDestroyer && !dock.CheckClass(*p)) break;
      player.Key(kKeyDown);
    }
    Keep(player);
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "艦名選択");
    Keep(player);
    player.Key(kKeyEnter);
    // Both dialogs must have closed by themselves once the name was taken.
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    EXPECT_TRUE(docks.m_aSlots[nFree].m_pShip && docks.m_aSlots[nFree].m_nJob == kDockNewShip);
    Keep(player);

    // An unfinished carrier makes room for a damaged one, which is then looked at for a refit.
    OpenDock(player, 1);
    Press(player, DockCommand(4));
    Keep(player);
    player.ClickButton("はい(&Y)");
    OpenDock(player, 0);
    Press(player, DockCommand(2));
    ChooseShip(player, "赤城");
    Keep(player);
    // Escape leaves only the list of ships; the dock's own window stays open, so the next command
    // is pressed without opening the dock again.
    player.Key(kKeyEscape);
    Press(player, DockCommand(1));
    ChooseShip(player, "赤城");
    Keep(player);
    player.Key(kKeyEnter);
    // The carrier has taken the slot that was cleared, not the one where the new destroyer was
    // laid down.
    EXPECT_EQ(docks.m_aSlots[0].m_pShip, m_doc.GetShipArray().FindByName("赤城"));
    OpenDock(player, 1);
    Press(player, DockCommand(2));
    Keep(player);
    Press(player, kRefitOk);
    EXPECT_EQ(docks.m_aSlots[0].m_nJob, kDockRefit);
    // Beginning the refit takes away what strength the ship had left, which was half at the start
    // of the test.
    EXPECT_EQ(docks.m_aSlots[0].m_pShip->m_nUpper, 0);

    // Whoever is scrapped is gone: the player is asked.
    OpenDock(player, 0);
    Press(player, DockCommand(5));
    player.Key(kKeyEnd);
    player.Key(kKeyEnter);
    Keep(player);
    while (&player.GetWindow() != &m_frame) player.Key(kKeyEscape);

    // The yard grows.
    player.MoveTo(Yards(), RectCenter(Yards().GetItemRect(nYard)));
    player.RightClick();
    Keep(player);
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    Keep(player);
    Press(player, kDockSizes[2]);
    EXPECT_TRUE(yokosuka.m_bExpanding);
    Keep(player);

    player.Key(kKeyEscape);
    EXPECT_EQ(Header().m_nPhase, kPhaseLocalShipBuilding) << "one key ends the phase";
    // This progress belongs to the docks as a whole, not to one slot, and is checked after the
    // central phase has ended.
    EXPECT_EQ(docks.m_nProgress, 20);
    Keep(player);
    player.Start([&] { CDockListDlg(nullptr, yokosuka).DoModal(); });
    Keep(player);
    player.Key(kKeyEscape);
    // The first Escape closed the list of docks; this one ends the local phase. The check below
    // takes air production or anything later.
    player.Key(kKeyEscape);
    EXPECT_GE(Header().m_nPhase, kPhaseAirProduction);
  });
}

TEST_F(ShipBuildingPlay, ThePortsListIsEmptyWhileAllShipsLieInDock) {
  CBase& nagasaki = Base("長崎");
  // Only ships outside the docks are moved away, so the yard keeps its work while the list of
  // ships in port has nothing to show.
  for (CShip* p : m_doc.GetShipArray().GetShipsAtBaseNotInDock(nagasaki)) p->m_pLocation = &Base("横須賀");
  Header().m_nPhase = kPhaseCentralShipBuilding;
  m_frame.ShowScreen(kScreenShipBuilding, {.bPhaseStart = true, .bCentral = true});
  m_desktop.Play([&](CPlayer& player) {
    ChooseYard(player, FindYard(nagasaki));
    player.Click(*m_frame.GetActiveView(), RectCenter(kShipsInPort.place));
    EXPECT_EQ(Title(player), "長崎の在泊艦船");
    player.SaveScreen("gallery_play_docks_port.png");
    player.Key(kKeyEscape);
    EXPECT_EQ(&player.GetWindow(), &m_frame);
  });
}

// What lies on the stocks in December 1941 comes into service when it did, as long as there is iron.
TEST_F(ShipBuildingPlay, ShipsAreReadyInTheirMonth) {
  // The turn each ship is expected in; the check at the end allows 10 turns on either side.
  const std::pair<const char*, int> kReady[] = {{"武蔵", TurnOf(1942, 8, 1)},
                                                {"大鳳", TurnOf(1944, 3, 3)},
                                                {"信濃", TurnOf(1944, 11, 7)},
                                                {"大淀", TurnOf(1943, 2, 10)}};
  std::map<std::string, int> aDone;
  // The work may ask questions, and with no player here each is answered with 1.
  SetAnswerer([](const CQuestion&) { return 1; });
  Header().m_nDate = Header().m_nStartTurn;
  while (Header().m_nDate < TurnOf(1945, 1, 1)) {
    for (const bool bCentral : {true, false}) {
      // Filled up again before each half of each turn, so that a lack of iron can't delay a ship.
      Header().m_Stockpile.SetAmount(kIron, 1000000);
      CShipBuilding(m_doc, bCentral).Finish();
    }
    // A ship counts from the first turn in which it exists and is no longer under construction.
    // try_emplace keeps that turn, though the ship is found ready again in each later one.
    for (const auto& [pszName, nDate] : kReady)
      if (const CShip* p = m_doc.GetShipArray().FindByName(pszName); p && !p->m_bUnderConstruction)
        aDone.try_emplace(pszName, Header().m_nDate);
    ++Header().m_nDate;
  }
  // A ship that never became ready has no entry, and reading it here adds one with the value 0.
  for (const auto& [pszName, nDate] : kReady) EXPECT_NEAR(aDone[pszName], nDate, 10) << pszName;
}
