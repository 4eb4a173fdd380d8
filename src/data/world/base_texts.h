// How the screens name the values of a base, by value.
#pragma once

// These tables are indexed by the stored number, so their order is fixed: a new value needs its
// name at the same place.
inline constexpr const char* RegionNames[] = {
    "日本",   "満州",   "朝鮮",     "台湾",   "南樺太", "仏印",   "太平洋１", "太平洋２", "中国", "タイ",
    "ビルマ", "インド", "インド洋", "マレー", "蘭印",   "ﾌｨﾘﾋﾟﾝ", "ﾆｭｰｷﾞﾆｱ",  "濠州",     "ソ連", "北樺太"};
inline constexpr const char* CitySizeNames[] = {"無人", "村落", "小都市", "中都市", "大都市"};
// The same index picks the base value in GetMaxAirfieldCapacity, so mountains, at 2, have the
// lowest, 100.
inline constexpr const char* TerrainNames[] = {"平地", "荒地", "山地", "湿地", "密林", "森林"};
inline constexpr const char* PortNames[] = {"------", "小泊地", "中泊地", "大泊地"};
inline constexpr const char* PortSizeNames[] = {"なし", "小", "中", "大"};
// Index 2, the large area, goes with a land capacity of 4000.
inline constexpr const char* LandAreaNames[] = {"小", "中", "大"};
inline constexpr const char* RoadClassNames[] = {"１級道路", "２級道路", "３級道路",
                                                 "４級道路", "５級道路", "６級道路"};
inline constexpr const char* TemperatureNames[] = {"酷暑", "猛暑", "暑", "暖", "涼", "寒", "厳寒", "酷寒"};
inline constexpr const char* GroundNames[] = {"通常", "泥濘", "凍結"};
// The first three stand in the order of the engineering targets.
inline constexpr const char* EngineerMissionNames[] = {"陣地構築", "飛行場設営", "地雷埋設", "鉄道敷設", "任務なし"};
inline constexpr const char* ClimateZoneNames[] = {"北部大陸性", "北部太平洋", "中部大陸性", "中部太平洋",
                                                   "南西太平洋", "南東太平洋", "熱帯アジア"};
