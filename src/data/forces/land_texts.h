// How the screens name the values of a land weapon type and of an army, by value.
#pragma once

inline constexpr const char* LandKindNames[] = {"兵員", "火砲", "車両", "後方"};
// Follows ENationality from kJapanese to kNeutral, so a new nationality needs its name at the same
// position.
inline constexpr const char* LandNationalityNames[] = {"日本",     "米国", "英国",   "中国",     "オランダ", "ソ連",
                                                       "フランス", "タイ", "ドイツ", "イタリア", "連合軍",   "中立"};
inline constexpr const char* LandFormNames[] = {"回転", "固定", "その他"};
// Same order as LandFormNames, since both are indexed by one value.
inline constexpr const char* LandShortFormNames[] = {"回", "固", "他"};
inline constexpr const char* LandNeutralClassNames[] = {"なし",       "野砲",   "対戦車砲", "迫撃砲",
                                                        "高射機関砲", "高射砲", "要塞砲"};
// The arrays take their length from the names listed and check no index, so a value without a name
// here would read past the end.
inline constexpr const char* LandCategoryNames[] = {"戦車", "対空", "その他", "開発なし"};
inline constexpr const char* LandRoleNames[] = {"歩兵", "騎兵",     "空挺", "整備兵",
                                                "工兵", "トラック", "軍馬", "ブルドーザー"};
inline constexpr const char* ArmyTypeNames[] = {"機動部隊",   "守備部隊",       "補充部隊",       "海兵部隊",
                                                "未所属部隊", "鉄道敷設隊(英)", "鉄道敷設隊(ソ)", "米本土部隊"};
// Value 0 is the battalion without a type.
inline constexpr const char* BattalionTypeNames[] = {"タイプなし", "ソ連タイプ１", "ソ連タイプ２", "ソ連タイプ３"};
