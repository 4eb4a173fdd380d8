// In which ports task forces begin, before the first turn of some scenarios.
#pragma once

class CKavrelDoc;

inline constexpr const char* kOpeningForces[] = {"機動部隊",  "ﾐｯﾄﾞｳｪｰ破壊隊", "比島攻略隊", "南方部隊", "南遣艦隊",
                                                 "ｳ攻略部隊", "角田部隊",      "主力部隊",   "北方部隊", "G攻略部隊"};
inline constexpr const char* kOpeningPorts[] = {"ﾎﾛﾑｼﾛ", "横須賀", "呉",   "佐世保", "高雄",
                                                "ｶﾑﾗﾝ",  "ﾊﾟﾗｵ",   "ﾄﾗｯｸ", "ｸｪｾﾞﾘﾝ"};

// Nothing happens to a force or a port that the scenario doesn't have.
void BeginInPort(CKavrelDoc& doc, const char* pszForce, const char* pszPort);
