// How far aircraft, land weapons and engines are developed; all number their states alike.
#pragma once

struct CDevelopmentStates {
  enum EDevelopment {
    kNotDeveloped,
    kInDevelopment,
    kProducible,
    kCancelled,
    kPrototypeDone,
    kPrototypeOnly,
    kUnplanned
  };
};

inline constexpr const char* DevelopmentStateNames[] = {"未開発",   "開発中",   "量産可能", "開発中止",
                                                        "試作完成", "試作のみ", "未計画"};
inline constexpr const char* ShortDevelopmentStateNames[] = {"未開発", "開発中", "量産可", "中止",
                                                             "試作完", "試作止", "未計画"};
