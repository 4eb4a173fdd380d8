/*
 * Holds the two tables of setting rows and looks up in them how many values a setting can take. A
 * row ties an ESetting to its label and choices, and its kind decides how a chosen index is turned
 * into the kept value. The order of rows and groups serves the screen, while ESetting fixes the
 * place in the settings file, so a row can be moved without upsetting old files. Choices can't be
 * reordered as freely, because the kept values refer to their positions.
 */
#include "new_game/sinario_settings_table.h"

namespace {
constexpr auto kLevel = CSettingRow::kLevel;
constexpr auto kFlag = CSettingRow::kFlag;
// Rows are filled by position, so a row that is fixed before the start must also name its kind,
// even where that is the default kLevel.
constexpr bool kBeforeStart = true;

// In a kFlag row the first choice must be the one that means 1: picking ＯＮ, index 0, is kept as !0
// = 1, and ＯＦＦ, index 1, as 0.
const std::vector<const char*> kOnOff{"ＯＮ", "ＯＦＦ"};
const std::vector<const char*> kSixtyUp{"６０％", "７０％", "８０％"};
const std::vector<const char*> kFortyUp{"４０％", "５０％", "６０％"};
const std::vector<const char*> kSixUp{"６％", "８％", "１０％"};
const std::vector<const char*> kFifteenUp{"１５％", "２０％", "２５％"};
const std::vector<const char*> kStrength{"小", "中", "大"};

// The row stands for two consecutive settings, the named one and the next in ESetting, so the
// Allied value has to follow the Japanese one there. Both sides share the choices.
CSettingRow Both(ESetting setting, const char* pszLabel, std::vector<const char*> aChoices) {
  return {setting, pszLabel, std::move(aChoices), kLevel, false, 2};
}
}  // namespace

const std::vector<CSettingGroup> kSinarioSettings{
    {"開発・生産",
     {{kSetAirPrototype, "航空機試作完成率", kSixtyUp, kLevel, kBeforeStart},
      {kSetLandPrototype, "陸戦兵器試作完成率", kSixtyUp, kLevel, kBeforeStart},
      {kSetShipDesign, "艦船基本設計完成率", kSixtyUp, kLevel, kBeforeStart},
      {kSetShipScrapping, "艦船解体", {"一括", "順次"}, kLevel, kBeforeStart},
      {kSetShipWorkScale, "艦船通常工事規模", {"0.5倍", "１倍", "２倍"}},
      {kSetAllAircraftDeveloped, "全航空機開発済", kOnOff, kFlag, kBeforeStart},
      {kSetAllLandWeaponsDeveloped, "全陸戦兵器開発済", kOnOff, kFlag, kBeforeStart},
      {kSetAllShipTypesDeveloped, "全艦型開発済", kOnOff, kFlag, kBeforeStart},
      {kSetAllEnginesDeveloped, "全発動機開発済", kOnOff, kFlag, kBeforeStart}}},
    {"諸外国",
     {{kSetAlliedAirDevelopment, "連合軍航空機開発力", kStrength, kLevel, kBeforeStart},
      {kSetAlliedLandDevelopment, "連合軍陸戦兵器開発力", kStrength, kLevel, kBeforeStart},
      {kSetAlliedShipBuilding, "連合軍艦船建造力", kStrength, kLevel, kBeforeStart},
      {kSetUsIndustry, "米国工業力", {"0.6倍", "0.8倍", "1.0倍", "1.2倍", "1.4倍"}},
      {kSetSmallNationNavy, "小国海軍増強", kOnOff, kFlag, kBeforeStart},
      {kSetUBoatCount, "来日Uﾎﾞｰﾄ隻数率", {"１倍", "１．５倍", "２倍"}}}},
    {"部隊・根拠地",
     {{kSetFleetCarrierLimit, "艦隊空母最大隻数", {"６隻", "８隻", "１０隻"}, kLevel, kBeforeStart},
      {kSetFleetAutoDisband, "艦隊入港時自動解散", kOnOff, kFlag},
      {kSetHighAltitudeSpeed, "高高度非対応機の速度低下率", kSixtyUp},
      {kSetAircraftAttrition, "航空機自然損耗", kOnOff, kFlag},
      {kSetRailwayDistance, "鉄道移動距離", {"４", "５", "６"}},
      {kSetEngineerAutoRelease, "工兵任務自動解除", {"有効", "無効"}, kFlag},
      {kSetVariableBaseMorale, "根拠地士気レベル初期値", {"可変", "固定"}, kFlag},
      {kSetSecurityRise, "治安度上昇値", {"１", "２", "３"}}},
     true},
    {"戦闘",
     {{kSetLandBattleRounds, "陸戦最終ラウンド", {"４", "５", "６"}},
      {kSetNavalDayNight, "海戦時昼夜決定", kSixtyUp},
      {kSetSettleOnBottom, "大破着底ルール", {"使用する", "使用しない"}, kFlag},
      {kSetCommandPanic, "指揮パニック発生率", {"２０％", "３０％", "４０％"}},
      {kSetDepotDamage, "倉庫爆撃/艦砲射撃効果設定", {"１倍", "４倍", "１０倍"}}}},
    {"表示・確認",
     {{kSetEnemyFleetNames, "敵艦隊名表示", {"表示", "非表示"}, kFlag},
      {kSetLargeMapRedisplay, "拡大マップ再表示", kOnOff, kFlag},
      {kSetMissingUnitWarning, "行方不明警告", kOnOff, kFlag},
      {kSetSkipSingleInterception, "１機迎撃スキップ", kOnOff, kFlag}}},
};

// Rows made by Both count for two settings, those of the second group for one that holds for both
// sides.
const std::vector<CSettingGroup> kBattleSettings{
    {"両軍別",
     {Both(kSetGunHit, "砲撃基本命中率", kFortyUp), Both(kSetTorpedoHit, "水上艦雷撃基本命中率", kSixUp),
      Both(kSetShipToShoreHit, "艦対地砲撃基本命中率", kFortyUp),
      Both(kSetShoreToShipHit, "地対艦砲撃基本命中率", kFortyUp),
      Both(kSetSubmarineTorpedoHit, "潜水艦雷撃基本命中率", kSixUp),
      Both(kSetAntiSubmarineHit, "対潜攻撃基本命中率", kFifteenUp),
      Both(kSetDiveBombHit, "急降下爆撃基本命中率", {"３０％", "４０％", "５０％"}),
      Both(kSetGlideBombHit, "緩降下爆撃基本命中率", kFifteenUp),
      Both(kSetLevelBombHit, "水平爆撃基本命中率", {"３％", "４％", "５％"}),
      Both(kSetAerialTorpedoHit, "航空雷撃基本命中率", kFifteenUp),
      Both(kSetAA1HighAltitude, "対空戦１高高度火力変動率", {"０．６倍", "０．７倍", "０．８倍"}),
      Both(kSetAA1LowAltitude, "対空戦１低高度火力変動率", {"０．８倍", "１．０倍", "１．２倍"}),
      Both(kSetAA1Night, "対空戦１夜間火力変動率", {"０．６倍", "０．７倍", "０．８倍"}),
      Both(kSetAA2Dive, "対空戦２対急降下爆撃火力変動率", {"０．５倍", "０．６倍", "０．７倍"}),
      Both(kSetAA2Glide, "対空戦２対緩降下爆撃火力変動率", {"０．８倍", "１．０倍", "１．２倍"}),
      Both(kSetAA2Torpedo, "対空戦２対航空雷撃火力変動率", {"１．０倍", "１．２倍", "１．４倍"})}},
    {"共通",
     {{kSetBaseAA1Cap, "根拠地対空戦１対空火力上限", kSixtyUp},
      {kSetFleetAA1Cap, "艦隊対空戦１対空火力上限", kSixtyUp},
      {kSetBaseAA2Cap, "根拠地対空戦２対空火力上限", kFortyUp},
      {kSetFleetAA2Cap, "艦隊対空戦２対空火力上限", kFortyUp},
      {kSetMerchantDamage, "商船構造損害増加率", {"１．５倍", "２倍", "３倍"}},
      {kSetStragglersOnSuccess, "陸戦進攻成功時落伍復帰率", {"全部", "２／３", "１／２"}},
      {kSetStragglersOnFailure, "陸戦進攻失敗時落伍復帰率", {"１／２", "１／３", "なし"}},
      {kSetLandMoraleLoss, "陸戦時の士気低下", {"５％", "７％", "１０％"}},
      {kSetNavalMoraleLoss, "海戦時の士気低下", {"６％", "９％", "１２％"}},
      {kSetSubmarineEvasion, "潜水隊退避時の発見率修正", {"０．２倍", "０．３倍", "０．４倍"}}}},
};

// The result is one more than the highest value allowed. For kSetGunHit + 1, the Allied side, the
// range of the kSetGunHit row matches and its three choices give 3, so 0 to 2 are valid.
int CountChoices(int nSetting) {
  // Pointers spare a copy of both tables on each call.
  for (const auto* pGroups : {&kSinarioSettings, &kBattleSettings})
    for (const CSettingGroup& group : *pGroups)
      for (const CSettingRow& row : group.aRows)
        if (nSetting >= row.setting && nSetting < row.setting + row.nSides)
          return static_cast<int>(row.aChoices.size());
  // A setting in neither table gets 1, which leaves 0 as its one valid value;
  // kSetAllWeaponsDeveloped has no row either, but can be 0 or 1.
  return nSetting == kSetAllWeaponsDeveloped ? 2 : 1;  // on no screen
}
