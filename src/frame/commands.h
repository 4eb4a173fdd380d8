// The commands of the main frame's menus and toolbars. Those of the maps count on (map/map_commands.h): what a map
// doesn't know goes to the main frame. Other windows have menus of their own, whose commands nobody else gets.
#pragma once

#include "doc/data_files.h"
#include "platform/ids.h"

// The menu bars: each phase names one (frame/screens.cpp).
enum EFrameMenu {
  kNoMenu,
  kTitleMenu,
  kEditingMenu,
  kOperationsMenu,
  kShipBuildingMenu,
  kScreensMenu,
  kMapsMenu,
  kSubmarinesMenu,
};

enum EFrameCommand : int {
  // ﾌｧｲﾙ
  kCmdSaveGame = kFirstCommand,
  kCmdNewSinario,
  kCmdLoadGame,
  kCmdContinue,
  kCmdWriteSinarioFile,
  kCmdReadSinarioFile,

  // 情報: scales, lists, maps, development
  kCmdLineScale,
  kCmdFixedCircle,
  kCmdVariableCircle,
  kCmdBaseList,
  kCmdAirList,
  kCmdEngineList,
  kCmdLandList,
  kCmdChassisList,
  kCmdClassList,
  kCmdShipList,
  kCmdFleetList,
  kCmdSquadronList,
  kCmdDiplomacyMap,
  kCmdUsMap,
  kCmdOffMapPatrolMap,
  kCmdSpecialMissionMap,
  kCmdTechnologyInfo,
  kCmdEngineInfo,
  kCmdAirInfo,
  kCmdLandInfo,
  kCmdClassInfo,
  kCmdRegularTransports,
  kCmdStockpile,
  kCmdStockpileMoves,
  kCmdRailways,
  kCmdRutes,
  kCmdRegularPatrols,
  kCmdAutoAirMoves,
  kCmdRepairShips,
  kCmdMaterials,
  kCmdWeather,
  kCmdShipTotals,
  kCmdAirLandTotals,
  kCmdTurnInfo,
  kCmdHistory,

  // 操作, コマンド
  kCmdEndPhase,
  kCmdSkip1,
  kCmdSkip10,
  kCmdSkip50,
  kCmdAllBases,
  kCmdJapaneseForces,
  kCmdJapaneseBases,
  kCmdEngineerMissions,
  kCmdClearNames,
  kCmdConcentrateMaterials,
  kCmdConcentrateAircraft,
  kCmdConcentrateLandWeapons,

  // ﾍﾙﾌﾟ
  kCmdAbout,
  kCmdOptions,
  kCmdForgetPlaces,
  kCmdSinarioSettings,
  kCmdMemo,
  kCmdHomePage,
  kCmdAdvice,
  kCmdManual,
  kCmdWeaponBook,
  kCmdPrintedMap,

  // デバッグ
  kCmdCancelDataLock,
  kCmdInitialSettings,
  kCmdLoadInOrder,
  kCmdLargeMapOverMainMap,
  kCmdCheckFlags,
  kCmdClearHistory,
  kCmdClearTotals,
  kCmdCheckAlliedRutes,

  // all records at once
  kCmdClearBaseAircraft,
  kCmdFillYokosuka,
  kCmdGatherShips,
  kCmdSettleBases,
  kCmdSwapEnginePoints,
  kCmdForgetClassPoints,

  // editors
  kCmdHeaderEditor,
  kCmdBaseEditor,
  kCmdOffMapBaseEditor,
  kCmdEngineEditor,
  kCmdAirEditor,
  kCmdLandEditor,
  kCmdChassisEditor,
  kCmdBodyEditor,
  kCmdClassEditor,
  kCmdShipEditor,
  kCmdForceEditor,
  kCmdTrainEditor,
  kCmdShipNameEditor,
  kCmdTechnologyEditor,
  kCmdNationEditor,
  kCmdArmyRuteEditor,
  kCmdLandBlockEditor,
  kCmdFixLandEditor,
  kCmdArmyEditor,
  kCmdAirRuteEditor,
  kCmdAirCategoryEditor,
  kCmdUsScheduleEditor,
  kCmdBritishScheduleEditor,

  // data files: one for each kind, in the order of EDataFile
  kCmdLoadFile,
  kCmdSaveFile = kCmdLoadFile + kDataFileCount,
  kCmdMergeFile = kCmdSaveFile + kDataFileCount,

  kFirstMapCommand = kCmdMergeFile + kDataFileCount
};
