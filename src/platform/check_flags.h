// The debug switches: each changes how the game runs while it is being tested, or makes a topic write what it finds to
// its channel of the trace (platform/trace_lines.h). The settings file keeps some of them, the switch panel shows most.
#pragma once

#include <array>

// Stands in the channel column of switches that have no channel. The channels in the list run no
// higher than 49, so it can't be mistaken for one. Test for it before using a row's channel
// number.
inline constexpr int kNoChannel = 999;

// X(entry of CheckFlags, name and settings key, kept in the settings file, check box of the panel, trace channel,
// label). The numbers of the check boxes are fixed, whatever order the switches stand in; 0: it has none.
// clang-format off
#define CHECK_FLAGS(X) \
  X(0, CF_RIGHT_CLICK, true, 1096, kNoChannel, "右クリッククローズ") \
  X(1, CF_DATA_FREE, false, 1119, kNoChannel, "データフリー") \
  X(2, CF_RANDOM_TRACE, false, 0, 2, "") \
  X(3, CF_CLICK_LOCK_MESSAGE, true, 1097, kNoChannel, "クリックロックメッセージ") \
  X(4, CF_OBSTACLE_MAP, false, 1098, kNoChannel, "障害地形表示") \
  X(5, CF_WEATHER_EDIT, false, 1099, kNoChannel, "天候エディット") \
  X(6, CF_MAIN_END_CHECK_SKIP, true, 1100, kNoChannel, "終了確認なし") \
  X(7, CF_OPERATION_PHASE_SKIP, true, 1101, kNoChannel, "作戦フェイズスキップ") \
  X(8, CF_ENGINE_PRODUCT_PHASE_SKIP, true, 1102, kNoChannel, "発動機生産スキップ") \
  X(9, CF_LAND_PRODUCT_PHASE_SKIP, true, 1103, kNoChannel, "陸戦兵器生産スキップ") \
  X(10, CF_CHASSIS_PRODUCT_PHASE_SKIP, true, 1104, kNoChannel, "シャーシ生産スキップ") \
  X(11, CF_SHIP_BUILD_PHASE_SKIP, true, 1105, kNoChannel, "艦船建造スキップ") \
  X(12, CF_TECHNOLOGY_DEVELOPMENT_PHASE_SKIP, true, 1106, kNoChannel, "科学兵器開発スキップ") \
  X(13, CF_ENGINE_DEVELOPMENT_PHASE_SKIP, true, 1107, kNoChannel, "発動機開発スキップ") \
  X(14, CF_AIR_DEVELOPMENT_SKIP, true, 1108, kNoChannel, "航空機開発スキップ") \
  X(15, CF_LAND_DEVELOPMENT_SKIP, true, 1109, kNoChannel, "陸上兵力開発スキップ") \
  X(16, CF_CLASS_DEVELOPMENT_SKIP, true, 1110, kNoChannel, "艦型開発スキップ") \
  X(17, CF_MINE_SKIP, true, 1111, kNoChannel, "採掘スキップ") \
  X(18, CF_MAKE_SKIP, true, 1112, kNoChannel, "加工スキップ") \
  X(19, CF_AIR_PRODUCT_SKIP, true, 1113, kNoChannel, "航空機生産スキップ") \
  X(20, CF_INFANTRY_PRODUCT_SKIP, true, 1114, kNoChannel, "動員スキップ") \
  X(21, CF_EQUIPMENT_PHASE_SKIP, true, 1115, kNoChannel, "整備フェイズスキップ") \
  X(22, CF_AIR_LOST_CHECK, true, 1116, 5, "航空機損耗チェック") \
  X(23, CF_RUTE_MOVE_PHASE_SKIP, true, 1117, kNoChannel, "航路移動フェイズスキップ") \
  X(24, CF_PATROL_PHASE_SKIP, true, 1118, kNoChannel, "哨戒フェイズスキップ") \
  X(25, CF_AIR_TRUBLE_CHECK, true, 1120, 6, "航空機故障チェック") \
  X(26, CF_CONSTRUCTION_PHASE_SKIP, true, 1121, kNoChannel, "設営フェイズスキップ") \
  X(27, CF_AIR_AUTO_MOVE_PHASE_SKIP, true, 1122, kNoChannel, "航空機自動移動スキップ") \
  X(28, CF_INTERSEPT_LEVEL_CHECK, true, 1123, 7, "迎撃率算定チェック") \
  X(29, CF_AIR_MISSING_CHECK, true, 1124, 8, "行方不明チェック") \
  X(30, CF_DOG_FIGHT, true, 1125, 9, "空戦チェック") \
  X(31, CF_INTERSEPT_MAX, true, 1126, kNoChannel, "迎撃度・反撃度最大") \
  X(32, CF_INTERSEPT_LOW, true, 1127, kNoChannel, "迎撃度・反撃度０(優先)") \
  X(33, CF_CPU_INTERSEPT_STOP, true, 1128, kNoChannel, "CPU迎撃思考中止") \
  X(34, CF_CPU_INTERSEPT_CHECK, true, 1129, 10, "CPU迎撃思考チェック") \
  X(35, CF_BASE_BOMBING_CHECK, true, 1130, 11, "根拠地爆撃チェック") \
  X(36, CF_SHIP_DAMAGE_CHECK, true, 1131, 12, "個艦損害判定チェック") \
  X(37, CF_FORCE_BOMBING_CHECK, true, 1132, 13, "艦隊爆撃チェック") \
  X(38, CF_CPU_FORCE_BOMBING, true, 1138, 14, "CPU艦隊爆撃思考チェック") \
  X(39, CF_DAY_FIX, true, 1134, kNoChannel, "海戦は昼戦固定") \
  X(40, CF_NIGHT_FIX, true, 1135, kNoChannel, "海戦は夜戦固定（優先）") \
  X(41, CF_COUNTER_ATTACK, true, 1141, 15, "航空反撃度チェック") \
  X(42, CF_CPU_AIR_ORGANIZE_CHECK, true, 1136, 16, "CPU航空機編成思考チェック") \
  X(43, CF_SEA_BATTLE, true, 1133, 17, "海戦チェック") \
  X(44, CF_COUNTER_ATTACK_SKIP, true, 1137, kNoChannel, "航空反撃スキップ") \
  X(45, CF_SS_BATTLE, true, 1139, 18, "潜水艦戦チェック") \
  X(46, CF_TRANSPORT_PHASE_SKIP, true, 1140, kNoChannel, "物動フェイズスキップ") \
  X(47, CF_MAKE_CHECK, true, 1142, 19, "資源加工フェイズチェック") \
  X(48, CF_LAND_BATTLE_CHECK, true, 1143, 20, "陸戦チェック") \
  X(49, CF_SHIP_CANNON_CHECK, true, 1144, 21, "艦砲射撃チェック") \
  X(50, CF_CPU_SHIP_CANNON_CHECK, true, 1145, 22, "艦砲射撃思考チェック") \
  X(51, CF_ROAD_CHECK, false, 1146, kNoChannel, "道路チェッカー") \
  X(52, CF_CPU_CONSTRUCTION, true, 1147, 23, "CPU設営チェック") \
  X(53, CF_CPU_LAND_BATTLE_CHECK, true, 1157, 24, "CPU陸戦思考チェック") \
  X(54, CF_CPU_AIR_PRODUCT_CHECK, true, 1148, 25, "CPU航空機生産チェック") \
  X(55, CF_CPU_AIR_OPERATION_CHECK, true, 1149, 26, "CPU航空作戦チェック") \
  X(56, CF_CPU_LAND_PRODUCT_CHECK, true, 1150, 27, "CPU陸戦兵器生産チェック") \
  X(57, CF_CPU_LAND_OPERATION_CHECK, true, 1151, 28, "CPU陸上作戦チェック") \
  X(58, CF_CPU_AIR_OPERATION_STOP, true, 1152, kNoChannel, "ＣＰＵ航空作戦思考停止") \
  X(59, CF_CPU_LAND_OPERATION_STOP, true, 1153, kNoChannel, "ＣＰＵ陸上作戦思考停止") \
  X(60, CF_CPU_SEA_OPERATION_STOP, true, 1154, kNoChannel, "ＣＰＵ海上作戦思考停止") \
  X(61, CF_AIR_FLIGHT_CHECK, true, 1155, kNoChannel, "航空機視界チェック") \
  X(62, CF_CPU_PATROL_CHECK, true, 1156, 29, "CPU哨戒チェック") \
  X(63, CF_LAND_BATTLE_CPU_COMMAND_MANUAL, true, 1158, kNoChannel, "陸戦ＣＰＵコマンドマニュアル") \
  X(64, CF_CPU_THINKING_TRACE, false, 0, 30, "") \
  X(65, CF_INTERSEPT_MAP, false, 1159, kNoChannel, "艦隊迎撃半紙データチェック") \
  X(66, CF_INFORMATION_RATE100, true, 1162, kNoChannel, "イベント情報表示率１００") \
  X(67, CF_USA_TACTICAL_TURN_CHECK, true, 1164, 31, "連合軍戦区決定チェック") \
  X(68, CF_CPU_SEA_OPERATION_CHECK, true, 1160, 32, "CPU海上作戦思考チェック") \
  X(69, CF_SS_OPERATION_SKIP, true, 1161, kNoChannel, "潜水艦特殊任務フェイズスキップ") \
  X(70, CF_USA_SHIP_PRODUCT_CHECK, true, 1163, 33, "連合軍艦船建造チェック") \
  X(71, CF_CPU_LAND_BATTLE_TEST_CHECK, true, 1165, 34, "陸戦勝敗予測チェック") \
  X(72, CF_CPU_FORCE_SAIL_CHECK, true, 1166, 35, "CPU艦隊出港チェック") \
  X(73, CF_USA_RUTE_MAP, false, 1167, kNoChannel, "連合軍航路表示１") \
  X(74, CF_CPU_INPORT_FORCE_CHECK, true, 1168, 36, "CPU入港中艦隊チェック") \
  X(75, CF_CPU_FORCE_MOVE_CHECK, true, 1169, 37, "CPU艦隊移動チェック") \
  X(76, CF_CPU_LAND_ATTACK_CHECK, true, 1170, 38, "CPU陸戦攻撃チェック") \
  X(77, CF_LANDING_BATTLE_SHIP_CANNON_SKIP, true, 1171, kNoChannel, "上陸戦艦砲射撃スキップ") \
  X(78, CF_DIPLOMACY_PHASE_SKIP, true, 1172, kNoChannel, "外交スキップ") \
  X(79, CF_TRANSPORT_CHECK, true, 1173, 39, "物動チェック") \
  X(80, CF_CPU_AIR_BOMBING_ONLY_STOP, true, 1174, kNoChannel, "CPU爆撃のみ停止") \
  X(81, CF_CPU_SF_MOVE_STOP, true, 1175, kNoChannel, "CPU潜水隊のみ移動停止") \
  X(82, CF_WEATHER_ALL_FINE, true, 1176, kNoChannel, "全天晴れ（優先）") \
  X(83, CF_WEATHER_ALL_HARD_RAIN, true, 1177, kNoChannel, "全天豪雨") \
  X(84, CF_WEATHER_CHECK, true, 1178, 41, "天候チェック") \
  X(85, CF_USA_SHIP_PRODUCT_NAME_SEACH, true, 1179, 42, "CPU艦船建造艦名検索チェック") \
  X(86, CF_JAPAN_COMMAND_FIRST_FIX, true, 1180, kNoChannel, "日本先攻固定") \
  X(87, CF_NO_UPRISING, true, 1182, kNoChannel, "蜂起なし・破壊工作のみ発生") \
  X(88, CF_USA_COMMAND_FIX, true, 1181, kNoChannel, "思考コマンド順固定") \
  X(89, CF_USA_COMMAND_TRACE, true, 1183, 40, "CPU思考ステータス表示") \
  X(90, CF_COMMAND_MODE_TITLE, false, 0, 49, "") \
  X(91, CF_PEACE_NEGOTIATION_CHECK, true, 1184, 43, "和平交渉チェック") \
  X(92, CF_MATERIAL_TOTAL_CHECK, true, 1185, 4, "資源集計チェック") \
  X(93, CF_LAND_BATTLE_FIRE_POWER_CHECK, true, 1186, 44, "陸戦火力修正チェック") \
  X(94, CF_TIMER_CHECK, true, 1187, 45, "タイマーチェック") \
  X(95, CF_TF_MOVE_CHECK, true, 1189, 46, "艦隊移動チェック") \
  X(96, CF_AIR_MOVE_CHECK, true, 1188, 47, "航空機移動チェック") \
  X(97, CF_TOTAL_CHECK, false, 1190, 48, "集計チェック")
// clang-format on

enum ECheckFlag {
// Each row becomes an enumerator with its first column as the value, such as CF_MINE_SKIP = 17,
// and the other columns are dropped here. The value therefore comes from the number written in the
// row, not from where the row stands.
#define DECLARE_FLAG(entry, name, kept, control, channel, label) name = entry,
  // CF_COUNT follows without a value of its own, so it is one more than the last row's entry: 97
  // gives 98. The row with the highest entry must stay last, or the count, and with it the size of
  // CheckFlags, becomes too small.
  CHECK_FLAGS(DECLARE_FLAG)
#undef DECLARE_FLAG
      CF_COUNT
};

// Indexed directly with an ECheckFlag, which converts to a number without a cast. The operator []
// doesn't check its index, and CF_COUNT itself is already one past the end.
extern std::array<int, CF_COUNT> CheckFlags;  // 0 is off

// One row of the list as data, for code that walks through the switches instead of naming them.
// DESCRIBE_FLAG fills the members by position, so their order here and in that macro must change
// together.
struct CCheckFlagInfo {
  ECheckFlag flag;
  // The spelling of the enumerator, made by the preprocessor. As it is the settings key too,
  // renaming an enumerator also renames its key, and a value saved under the old name no longer
  // matches. Odd spellings such as CF_RUTE_MOVE_PHASE_SKIP are thus part of what is stored.
  const char* pszName;
  // Independent of the panel: CF_DATA_FREE has a check box but isn't kept.
  bool bKept;
  // Numbers don't follow the entries: CF_DATA_FREE, entry 1, has 1119, between the boxes of
  // entries 24 and 25. Three rows share the 0, so a search by control number must leave it out.
  int nControl;  // 0: not on the panel
  // Not the entry either: entry 22 has channel 5 and entry 92 has channel 4. Go through this
  // member instead of calculating one from the other.
  int nChannel;
  // Points to a string literal, as pszName does, so it stays valid for the whole run and must not
  // be freed.
  const char* pszLabel;
};

// Uses the name twice, as the enumerator's value and, with #, as its text. The entry column isn't
// copied, because the enumerator already holds it.
#define DESCRIBE_FLAG(entry, name, kept, control, channel, label) {name, #name, kept, control, channel, label},
// Indexing by a flag works only while the rows stand in the order of their entries, from 0 and
// without gaps: kCheckFlags[CF_MINE_SKIP] is the 18th row and holds entry 17. The compiler doesn't
// check this. A new switch goes at the end with the next entry, 98, which makes CF_COUNT 99 and
// lengthens this table and CheckFlags together. A row put in between would shift all the rows
// after it away from their flags.
inline constexpr CCheckFlagInfo kCheckFlags[] = {CHECK_FLAGS(DESCRIBE_FLAG)};  // by their entries
#undef DESCRIBE_FLAG
