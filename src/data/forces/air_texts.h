// How the screens name the values of an aircraft type, by value. Lists have room for the short forms only.
#pragma once

// Names are found by position, so a new nationality must go to the same place in the long and the
// short list.
inline constexpr const char* AirNationalityNames[] = {"日本海軍", "日本陸軍", "米国", "英国", "ソ連", "ｵﾗﾝﾀﾞ",
                                                      "中国",     "ﾀｲ",       "濠州", "ﾌﾗﾝｽ", "ﾄﾞｲﾂ", "ｲﾀﾘｱ"};
// Navy and army share one short name, so the first two cannot be told apart by it.
inline constexpr const char* AirShortNationalityNames[] = {"日本", "日本", "米国", "英国", "ソ連", "ｵﾗﾝﾀﾞ",
                                                           "中国", "ﾀｲ",   "濠州", "ﾌﾗﾝｽ", "ﾄﾞｲﾂ", "ｲﾀﾘｱ"};
// What it is for, and where it lands: the headings above these in every list.
inline constexpr const char* kAirRoleTitle = "運用";
inline constexpr const char* kAirBasingTitle = "発着";
inline constexpr const char* AirBasingNames[] = {"艦上機", "陸上機", "水上機", "艦水機", "潜水機", "誘導弾"};
inline constexpr const char* AirShortBasingNames[] = {"艦上", "陸上", "水上", "艦水", "潜水", "誘導"};
inline constexpr const char* AirRoleNames[] = {"戦闘機", "爆撃機", "偵察機", "輸送機", "対艦誘導弾", "対空誘導弾"};
// Aircraft roles take one character and missiles two, so a column needs room for two.
inline constexpr const char* AirShortRoleNames[] = {"戦", "爆", "偵", "輸", "対艦", "対空"};
inline constexpr const char* AirBombingNames[] = {"水平爆撃", "緩降下爆撃", "急降下爆撃"};
inline constexpr const char* AirShortBombingNames[] = {"水平", "緩降下", "急降下"};
// The first three stand as in AirBombingNames, so a bombing value finds the same name here.
inline constexpr const char* AirAttackNames[] = {"水平爆撃", "緩降下爆撃", "急降下爆撃", "航空雷撃", "誘導爆撃"};
// The index is the one into a type's m_aSlots. The -1 of an entry without a fit must be caught
// first, as NameOfSlot does.
inline constexpr const char* AirSlotNames[] = {"移動", "迎撃", "偵察", "爆撃1", "爆撃2", "爆撃3", "空挺"};
// Index 0 is no load, which GetLoadKind also gives for an entry without a fit.
inline constexpr const char* AirLoadNames[] = {"なし", "小型爆弾", "中型爆弾", "大型爆弾", "航空魚雷", "誘導弾"};
inline constexpr const char* AirShortLoadNames[] = {"無", "小", "中", "大", "魚", "誘"};
// The four navy lines come first and the army follows in the same order, so index 1 and index 5
// are both large fighters. The last is for types outside these lines.
inline constexpr const char* AirDevelopmentLineNames[] = {"海軍小型戦闘機", "海軍大型戦闘機", "海軍小型爆撃機",
                                                          "海軍大型爆撃機", "陸軍小型戦闘機", "陸軍大型戦闘機",
                                                          "陸軍小型爆撃機", "陸軍大型爆撃機", "区分外"};
inline constexpr const char* AirCategoryKindNames[] = {"昼戦", "夜戦", "軽爆", "重爆", "水艇", "濠州"};

// The first four are Japanese. One maker stands twice.
inline constexpr const char* AirMakerNames[] = {
    "三菱",    "中島",        "川崎・愛知", "その他", "ﾌﾞﾙｰｽﾀｰ",  "ｸﾞﾗﾏﾝ",    "ﾎﾞｰﾄ",      "ｶｰﾁｽ",    "ﾀﾞｸﾞﾗｽ",
    "ﾏｰﾁﾝ",    "ｺﾝｿﾘﾃﾞｰﾃｯﾄﾞ", "ｾﾊﾞｽｷｰ",     "ﾛｯｷｰﾄﾞ", "ﾍﾞﾙ",      "ﾘﾊﾟﾌﾞﾘｯｸ", "ﾉｰｽｱﾒﾘｶﾝ",  "ﾎﾞｰｲﾝｸﾞ", "ｺﾝﾍﾞｱ",
    "ｸﾞﾛｽﾀｰ",  "ﾌﾞﾗｯｸﾊﾞｰﾝ",   "ﾌｪｱﾘｰ",      "ﾎｰｶｰ",   "ｽｰﾊﾟｰﾏﾘﾝ", "ﾃﾞﾊﾋﾞﾗﾝﾄ", "ﾌｪｱﾘｰ2",    "ﾌﾞﾘｽﾄﾙ",  "ｱﾌﾞﾛ",
    "ｼｮｰﾄ",    "ｿﾝﾀﾞｰｽ･ﾛｰ",   "ﾎﾟﾘｶﾙﾎﾟﾌ",   "ﾐｸﾞ",    "ﾗｸﾞ",      "ﾗﾎﾞｰﾁｷﾝ",  "ﾔｺﾌﾞﾚﾌ",    "ｽﾎｰｲ",    "ﾍﾟﾄﾘｬｺﾌ",
    "ｲﾘｭｰｼﾝ",  "ﾂﾎﾟﾚﾌ",       "ﾍﾞﾘｴﾌ",      "ﾌｫｯｶｰ",  "ｺﾓﾝｳｪﾙｽ",  "ﾊﾞﾙﾃｨ",    "ﾓﾗｰﾇ･ｿﾙﾆｴ", "ﾗﾃｺｴｰﾙ",  "ﾒｯｻｰｼｭﾐｯﾄ",
    "ﾌｫｯｹｳﾙﾌ", "ﾊｲﾝｹﾙ",       "ﾕﾝｶｰｽ",      "ｱﾗﾄﾞ",   "ﾌｨｰｾﾞﾗｰ",  "ﾕﾝｶｰｽ",    "ﾒﾘｼﾞｵﾅﾘ",   "ﾚｼﾞｱｰﾈ",  "ﾉｰｽﾛｯﾌﾟ"};
// A name too many or too few stops the build here, but two swapped names go unnoticed.
static_assert(sizeof(AirMakerNames) / sizeof(*AirMakerNames) == 54);
