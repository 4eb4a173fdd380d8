/*
 * Checks the menu tables against the phases, the tool bars and the command table. Menus are built
 * from their menu number and searched by command number, so a command, a button's text or a
 * phase's tool bar that is missing from one table shows up here as a failed expectation.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "data/world/sinario_header.h"
#include "frame/commands.h"
#include "frame/data_commands.h"
#include "frame/frame_tables.h"
#include "frame/menus.h"
#include "frame/screens.h"
#include "frame/tool_bars_layout.h"

TEST(Menus, OfferWhatThePhaseAllows) {
  const auto has = [](int nPhase, int nCommand) {
    return MakeFrameMenu(GetPhaseScreen(nPhase).nMenu).Find(nCommand) != nullptr;
  };
  EXPECT_TRUE(has(kPhaseOperations, kCmdSkip1));
  EXPECT_FALSE(has(kPhasePatrol, kCmdSkip1));
  EXPECT_TRUE(has(kPhasePatrol, kCmdEndPhase));
  EXPECT_FALSE(has(kPhaseCentralShipBuilding, kCmdEndPhase)) << "its screen ends it";
  EXPECT_TRUE(has(kPhaseTitle, kCmdContinue));
  EXPECT_FALSE(has(kPhaseOperations, kCmdContinue));
}

TEST(Menus, NameEveryButtonAndEveryPhaseHasAToolbar) {
  CMenu texts = MakeFrameMenu(kOperationsMenu);
  for (const CToolBarLayout& bar : kToolBars)
    for (const int nCommand : bar.commands) EXPECT_TRUE(texts.Find(nCommand)) << bar.faces << " " << nCommand;
  for (int nPhase = 0; nPhase < kPhaseCount; ++nPhase)
    EXPECT_TRUE(std::any_of(std::begin(kToolBars), std::end(kToolBars), [=](const CToolBarLayout& bar) {
      return bar.menu == GetPhaseToolBar(nPhase);
    })) << nPhase;
}

TEST(Menus, OfferNoDataCommandThatDoesNothing) {
  // Declared as a std::function and not with auto, because the lambda calls itself to go down into
  // submenus. An item with children needs no command of its own, but a leaf has to be known to
  // FindFrameCommand.
  const std::function<void(const std::vector<CMenuItem>&)> check = [&](const std::vector<CMenuItem>& aItems) {
    for (const CMenuItem& item : aItems) {
      check(item.aItems);
      EXPECT_TRUE(!item.aItems.empty() || FindFrameCommand(item.nCommand)) << item.strText;
    }
  };
  for (const int nMenu : {kTitleMenu, kOperationsMenu}) check(MakeDataMenus(nMenu));
}
