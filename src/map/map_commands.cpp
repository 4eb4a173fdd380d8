/*
 * Turns the commands of the maps' pop-up menus into changes of what each map shows. A command is
 * looked up first among the layers, then among the settings that exclude each other; RunMapCommand
 * applies the match and UpdateMapCommand reports its state through the same lookups, so the menu
 * and its effect agree. Layer flags are kept for each map in the document's work state, while
 * sizes and names lie in the map settings. Both functions return false for a command that isn't
 * theirs, which leaves it to the caller.
 */
#include "map/map_commands.h"

#include <algorithm>
#include <iterator>

#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/map_display_work.h"
#include "platform/window.h"

namespace {

// In the order of the settings' values.
constexpr int kBaseSizes[] = {kCmdSmallBases, kCmdMediumBases, kCmdLargeBases};
constexpr int kForceSizes[] = {kCmdSmallForces, kCmdMediumForces, kCmdLargeForces};
// Three kinds of marker share one setting, so choosing one replaces another. The position is the
// value: large factories are 3, and -1 stands for no sub-marker.
constexpr int kSubMarkSettings[] = {kCmdSmallResources, kCmdLargeResources, kCmdSmallFactories,
                                    kCmdLargeFactories, kCmdSmallMissions,  kCmdLargeMissions};
constexpr int kNames[] = {kCmdNamesOff, kCmdNamesOn};

// The command is computed from the layer's own value, not from its row, so rows can be moved to
// reorder the menu without changing any command.
constexpr struct CLayerCommand {
  EMapLayer layer;
  const char* pszText;

  constexpr int GetCommand() const { return kCmdFirstLayer + static_cast<int>(layer); }
} kLayers[] = {{kLayerWeather, "天候表示(&W)"},
               {kLayerClimate, "気候帯表示(&Z)"},
               {kLayerRailways, "鉄道表示(&R)"},
               {kLayerPatrolRanges, "哨戒範囲表示(&P)"},
               {kLayerMissionAreas, "特殊任務進出海域表示"},
               {kLayerPatrolSeas, "マップ外哨戒進出海域表示"},
               {kLayerAirReadyUsed, "航空機分布：総数(未/済)(&E)"},
               {kLayerAirFightersBombers, "航空機分布：総数(戦/爆)"},
               {kLayerAirReadyFightersBombers, "航空機分布：未飛行(戦/爆)(&A)"},
               {kLayerLandTroopsOthers, "陸上兵力分布：総数(兵/他)(&L)"},
               {kLayerLandHorsesTrucks, "陸上兵力分布：輸送(馬/ﾄﾗ)"},
               {kLayerShipsWarshipsTransports, "艦船分布：総数(戦/輸)(&S)"},
               {kLayerShipsSurfaceSubmarines, "艦船分布：総数(水/潜)"},
               {kLayerAirfields, "飛行場分布(&F)"}};

// Gives the position in the table, which is also the setting's value, or -1 when the command isn't
// there.
template <class Commands>
int Find(const Commands& commands, int nCommand) {
  const auto it = std::find(std::begin(commands), std::end(commands), nCommand);
  return it == std::end(commands) ? -1 : static_cast<int>(it - std::begin(commands));
}

const CLayerCommand* FindLayer(int nCommand) {
  const auto it = std::find_if(std::begin(kLayers), std::end(kLayers),
                               [nCommand](const CLayerCommand& layer) { return layer.GetCommand() == nCommand; });
  return it == std::end(kLayers) ? nullptr : it;
}

// A group of settings that exclude each other, and the one that holds.
struct CChoice {
  int* pSetting = nullptr;
  // For kCmdNoSubMarkers -1 is a real value, so callers must test pSetting, not nValue, to learn
  // whether a choice was found.
  int nValue = -1;
};

CChoice FindChoice(EMap map, int nCommand) {
  // The members refer to the settings themselves: their addresses are plain int pointers though
  // this object is const, so they stay good after it goes out of scope.
  const CMapSettings settings = GetMapSettings(map);
  if (const int n = Find(kBaseSizes, nCommand); n >= 0) return {&settings.nBaseSize, n};
  if (const int n = Find(kForceSizes, nCommand); n >= 0) return {&settings.nForceSize, n};
  if (const int n = Find(kSubMarkSettings, nCommand); n >= 0) return {&settings.nSubMark, n};
  if (const int n = Find(kNames, nCommand); n >= 0) return {&settings.nNames, n};
  if (nCommand == kCmdNoSubMarkers) return {&settings.nSubMark, -1};
  return {};
}

}  // namespace

bool RunMapCommand(CKavrelDoc& doc, CMapMarks& marks, int nCommand) {
  if (const CLayerCommand* pLayer = FindLayer(nCommand)) {
    ToggleMapLayer(doc, marks.m_map, pLayer->layer);
  } else if (const CChoice choice = FindChoice(marks.m_map, nCommand); choice.pSetting) {
    *choice.pSetting = choice.nValue;
    // The marks hold pictures that depend on the sizes, so they are loaded after the new value is
    // stored. This runs for any of the choices, also for names alone.
    marks.LoadMarkerPictures();
    marks.LoadSubMarkerPicture();
    SetMapVariant(doc, marks.m_map, GetMapSettings(marks.m_map).nNames);
  } else if (nCommand == kCmdLayersOff) {
    // Clears the layers of this map only; ClearMapLayers does it for both.
    doc.Work().m_pMapDisplay->m_aLayers[marks.m_map] = {};
  } else {
    return false;
  }
  return true;
}

bool UpdateMapCommand(CKavrelDoc& doc, EMap map, CCommandState& state) {
  if (const CLayerCommand* pLayer = FindLayer(state.nCommand)) {
    state.bChecked = doc.Work().m_pMapDisplay->m_aLayers[map][pLayer->layer];
  } else if (const CChoice choice = FindChoice(map, state.nCommand); choice.pSetting) {
    // For example, with nBaseSize at 1 the medium command has nValue 1 and is checked, while small
    // and large are not.
    const bool bSet = *choice.pSetting == choice.nValue;
    // What turns something on or off rests while it is so; sizes show a check mark.
    if (state.nCommand == kCmdNoSubMarkers || Find(kNames, state.nCommand) >= 0)
      state.bEnabled = !bSet;
    else
      state.bChecked = bSet;
  } else if (state.nCommand == kCmdLayersOff) {
    // With every layer off there is nothing for the command to do.
    state.bEnabled = IsAnyMapLayerOn(doc, map);
  } else {
    return false;
  }
  return true;
}

CMenu MakeMapMenu(EMap map) {
  CMenu menu;
  menu.aItems = {
      map == kMainMap ? CMenuItem{kCmdEnlargeMap, "マップ拡大(&C)"} : CMenuItem{kCmdCloseMap, "閉じる(&C)"},
      {},
      {0,
       "根拠地マーカー(&1)",
       {{kCmdSmallBases, "根拠地マーカー小(&1)"},
        {kCmdMediumBases, "根拠地マーカー中(&2)"},
        {kCmdLargeBases, "根拠地マーカー大(&3)"}}},
      {0,
       "部隊マーカー(&2)",
       {{kCmdSmallForces, "部隊マーカー小(&1)"},
        {kCmdMediumForces, "部隊マーカー中(&2)"},
        {kCmdLargeForces, "部隊マーカー大(&3)"}}},
      {},
      {0, "資源マーカー(&3)", {{kCmdSmallResources, "資源マーカー小(&1)"}, {kCmdLargeResources, "資源マーカー大(&3)"}}},
      {0, "工場マーカー(&4)", {{kCmdSmallFactories, "工場マーカー小(&1)"}, {kCmdLargeFactories, "工場マーカー大(&3)"}}},
      {0,
       "工兵任務マーカー(&5)",
       {{kCmdSmallMissions, "工兵任務マーカー小(&1)"}, {kCmdLargeMissions, "工兵任務マーカー大(&3)"}}},
      {kCmdNoSubMarkers, "サブマーカーOFF(&6)"},
      {},
      {kCmdNamesOff, "根拠地名ＯＦＦ"},
      {kCmdNamesOn, "根拠地名ＯＮ"},
      {}};
  for (const CLayerCommand& layer : kLayers) {
    // The line sets the distributions apart from the layers before them; it depends on
    // kLayerAirReadyUsed being the first distribution in the table.
    if (layer.layer == kLayerAirReadyUsed) menu.AppendLine();
    menu.Append(layer.GetCommand(), layer.pszText);
  }
  menu.Append(kCmdLayersOff, "表示OFF(&O)");
  return menu;
}

// ---- the layers

static bool IsDistribution(EMapLayer layer) {
  // The distributions must stay contiguous in EMapLayer, with these two as first and last.
  // ToggleMapLayer clears the same range.
  return layer >= kLayerAirReadyUsed && layer <= kLayerShipsSurfaceSubmarines;
}

void ToggleMapLayer(CKavrelDoc& doc, EMap map, EMapLayer layer) {
  auto& aLayers = doc.Work().m_pMapDisplay->m_aLayers[map];
  // Read before the fill, which also clears the layer being toggled. With the aircraft
  // distribution on, choosing land troops clears the whole range and then sets land troops alone.
  const bool bOn = !aLayers[layer];
  if (bOn && IsDistribution(layer))
    std::fill(&aLayers[kLayerAirReadyUsed], &aLayers[kLayerShipsSurfaceSubmarines] + 1, false);
  aLayers[layer] = bOn;
}

bool IsAnyMapLayerOn(CKavrelDoc& doc, EMap map) {
  const auto& aLayers = doc.Work().m_pMapDisplay->m_aLayers[map];
  return std::find(aLayers.begin(), aLayers.end(), true) != aLayers.end();
}

void ClearMapLayers(CKavrelDoc& doc) {
  // Unlike kCmdLayersOff this covers both maps, and the army layer too, which has a flag of its
  // own.
  doc.Work().m_pMapDisplay->m_aLayers = {};
  doc.Work().m_pMapDisplay->m_bArmyLayer = false;
}
