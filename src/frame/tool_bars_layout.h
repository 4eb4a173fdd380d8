// The toolbars that go with the menus: their commands in the order of the buttons, and the picture that holds their
// faces side by side.
#pragma once

#include <initializer_list>

#include "frame/commands.h"

// One toolbar. The face of command n, counted from 0, starts at x = n * kToolBarFaceSize in the
// picture, so the picture needs one face for each command.
struct CToolBarLayout {
  EFrameMenu menu;
  const char* faces;
  std::initializer_list<int> commands;
};

// Width and height of a face in pixels. The three commands of kEditingMenu make a picture of 60 by
// 20.
inline constexpr int kToolBarFaceSize = 20;

// Both the buttons and the painted faces are built from this table, so a command added or moved
// here changes in both. Give each menu one entry: CFrameToolBar::Show goes through all of them,
// and a later match would replace an earlier one.
inline constexpr CToolBarLayout kToolBars[] = {
    {kTitleMenu, "toolbar128.bmp", {kCmdLoadGame, kCmdSaveGame}},
    {kEditingMenu, "toolbar133.bmp", {kCmdLoadGame, kCmdSaveGame, kCmdTurnInfo}},
    {kOperationsMenu,
     "toolbar150.bmp",
     {kCmdLoadGame, kCmdSaveGame, kCmdEndPhase, kCmdSkip1, kCmdFixedCircle, kCmdVariableCircle, kCmdLineScale,
      kCmdTurnInfo, kCmdBaseList, kCmdClassList, kCmdAirList, kCmdLandList, kCmdFleetList, kCmdSquadronList}},
    {kScreensMenu,
     "toolbar279.bmp",
     {kCmdLoadGame, kCmdSaveGame, kCmdTurnInfo, kCmdBaseList, kCmdClassList, kCmdAirList, kCmdLandList, kCmdFleetList,
      kCmdSquadronList}},
    {kMapsMenu,
     "toolbar417.bmp",
     {kCmdLoadGame, kCmdSaveGame, kCmdEndPhase, kCmdFixedCircle, kCmdVariableCircle, kCmdLineScale, kCmdTurnInfo,
      kCmdBaseList, kCmdClassList, kCmdAirList, kCmdLandList, kCmdFleetList, kCmdSquadronList}},
    {kSubmarinesMenu,
     "toolbar419.bmp",
     {kCmdLoadGame, kCmdSaveGame, kCmdTurnInfo, kCmdBaseList, kCmdClassList, kCmdAirList, kCmdLandList, kCmdFleetList,
      kCmdSquadronList}},
};
