#include "map/map_commands.h"

#include <algorithm>
#include <iterator>

#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/map_display_work.h"
#include "map/map_rules.h"
#include "platform/window.h"

namespace {

// The sizes of marks, by map and size.
constexpr int kBaseSizes[kMapCount][3] = {{32822, 32823, 32824}, {32825, 32826, 32827}};
constexpr int kForceSizes[kMapCount][3] = {{32890, 32891, 32889}, {32892, 32893, 32894}};
constexpr int kSubMarkSettings[] = {32828, 32829, 32831, 32832, 32833, 32834};
constexpr int kSubMarkOff = 32830;
constexpr int kNames[] = {32846, 32847};  // off, on
constexpr int kLayersOff = 32849;

constexpr struct CLayerCommand {
  int nCommand;
  EMapLayer layer;
  const char* pszText;
} kLayers[] = {{32848, kLayerWeather, "天候表示(&W)"},
               {32850, kLayerClimate, "気候帯表示(&Z)"},
               {32858, kLayerRailways, "鉄道表示(&R)"},
               {32956, kLayerPatrolRanges, "哨戒範囲表示(&P)"},
               {33047, kLayerMissionAreas, "特殊任務進出海域表示"},
               {33048, kLayerPatrolSeas, "マップ外哨戒進出海域表示"},
               {32945, kLayerAirReadyUsed, "航空機分布：総数(未/済)(&E)"},
               {32946, kLayerAirFightersBombers, "航空機分布：総数(戦/爆)"},
               {32947, kLayerAirReadyFightersBombers, "航空機分布：未飛行(戦/爆)(&A)"},
               {33063, kLayerLandTroopsOthers, "陸上兵力分布：総数(兵/他)(&L)"},
               {33064, kLayerLandHorsesTrucks, "陸上兵力分布：輸送(馬/ﾄﾗ)"},
               {33065, kLayerShipsWarshipsTransports, "艦船分布：総数(戦/輸)(&S)"},
               {33129, kLayerShipsSurfaceSubmarines, "艦船分布：総数(水/潜)"},
               {33061, kLayerAirfields, "飛行場分布(&F)"}};

template <class Commands>
int Find(const Commands& commands, int nCommand) {
  const auto it = std::find(std::begin(commands), std::end(commands), nCommand);
  return it == std::end(commands) ? -1 : static_cast<int>(it - std::begin(commands));
}

const CLayerCommand* FindLayer(int nCommand) {
  const auto it = std::find_if(std::begin(kLayers), std::end(kLayers),
                               [nCommand](const CLayerCommand& layer) { return layer.nCommand == nCommand; });
  return it == std::end(kLayers) ? nullptr : it;
}

// A group of settings that exclude each other, and the one that holds.
struct CChoice {
  int* pSetting = nullptr;
  int nValue = -1;
};

CChoice FindChoice(EMap map, int nCommand) {
  const CMapSettings settings = GetMapSettings(map);
  if (const int n = Find(kBaseSizes[map], nCommand); n >= 0) return {&settings.nBaseSize, n};
  if (const int n = Find(kForceSizes[map], nCommand); n >= 0) return {&settings.nForceSize, n};
  if (const int n = Find(kSubMarkSettings, nCommand); n >= 0) return {&settings.nSubMark, n};
  if (const int n = Find(kNames, nCommand); n >= 0) return {&settings.nNames, n};
  if (nCommand == kSubMarkOff) return {&settings.nSubMark, -1};
  return {};
}

}  // namespace

bool RunMapCommand(CKavrelDoc& doc, CMapMarks& marks, int nCommand) {
  if (const CLayerCommand* pLayer = FindLayer(nCommand)) {
    ToggleMapLayer(doc, marks.m_map, pLayer->layer);
  } else if (const CChoice choice = FindChoice(marks.m_map, nCommand); choice.pSetting) {
    *choice.pSetting = choice.nValue;
    marks.LoadMarkerPictures();
    marks.LoadSubMarkerPicture();
    SetMapVariant(doc, marks.m_map, GetMapSettings(marks.m_map).nNames);
  } else if (nCommand == kLayersOff) {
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
    const bool bSet = *choice.pSetting == choice.nValue;
    // What turns something on or off rests while it is so; sizes show a check mark.
    if (state.nCommand == kSubMarkOff || Find(kNames, state.nCommand) >= 0)
      state.bEnabled = !bSet;
    else
      state.bChecked = bSet;
  } else if (state.nCommand == kLayersOff) {
    state.bEnabled = IsAnyMapLayerOn(doc, map);
  } else {
    return false;
  }
  return true;
}

CMenu MakeMapMenu(EMap map) {
  const auto& aBases = kBaseSizes[map];
  const auto& aForces = kForceSizes[map];
  const auto& aSubMarks = kSubMarkSettings;
  CMenu menu;
  menu.aItems = {
      map == kMainMap ? CMenuItem{kCmdEnlargeMap, "マップ拡大(&C)"} : CMenuItem{kCmdCloseMap, "閉じる(&C)"},
      {},
      {0,
       "根拠地マーカー(&1)",
       {{aBases[0], "根拠地マーカー小(&1)"}, {aBases[1], "根拠地マーカー中(&2)"}, {aBases[2], "根拠地マーカー大(&3)"}}},
      {0,
       "部隊マーカー(&2)",
       {{aForces[0], "部隊マーカー小(&1)"}, {aForces[1], "部隊マーカー中(&2)"}, {aForces[2], "部隊マーカー大(&3)"}}},
      {},
      {0, "資源マーカー(&3)", {{aSubMarks[0], "資源マーカー小(&1)"}, {aSubMarks[1], "資源マーカー大(&3)"}}},
      {0, "工場マーカー(&4)", {{aSubMarks[2], "工場マーカー小(&1)"}, {aSubMarks[3], "工場マーカー大(&3)"}}},
      {0, "工兵任務マーカー(&5)", {{aSubMarks[4], "工兵任務マーカー小(&1)"}, {aSubMarks[5], "工兵任務マーカー大(&3)"}}},
      {kSubMarkOff, "サブマーカーOFF(&6)"},
      {},
      {kNames[0], "根拠地名ＯＦＦ"},
      {kNames[1], "根拠地名ＯＮ"},
      {}};
  for (const CLayerCommand& layer : kLayers) {
    if (layer.layer == kLayerAirReadyUsed) menu.AppendLine();
    menu.Append(layer.nCommand, layer.pszText);
  }
  menu.Append(kLayersOff, "表示OFF(&O)");
  return menu;
}
