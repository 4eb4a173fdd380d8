// "MOTDAT1.bmp": the data sheet of an engine.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kEngineDataSize{304, 526};
inline constexpr CRect kEngineDataTitle{12, 11, 159, 31};
inline constexpr CRect kEngineDataPicture{16, 47, 138, 103};
inline constexpr CRect kEngineDataGauge{17, 154, 117, 164};

// In the order of GetEngineTexts. The output has another label for jets, which lies below the visible part.
inline constexpr CCellLayout kEngineDataCells[] = {{{180, 48, 264, 63}, "種別"},
                                                   {{180, 65, 264, 80}, "ﾒｰｶｰ"},
                                                   {{180, 82, 264, 97}},
                                                   {{180, 99, 201, 114}, "工数", kRight},
                                                   {{234, 99, 255, 114}, "鉄", kRight},
                                                   {{76, 119, 139, 134}, "開発状況"},
                                                   {{76, 136, 139, 151}, "開発ﾎﾟｲﾝﾄ"},
                                                   {{204, 119, 264, 134}, "完成度", kRight},
                                                   {{204, 136, 264, 151}, "備蓄", kRight}};
inline constexpr CRect kEngineOutputLabel{149, 81, 176, 96};
inline constexpr CRect kEngineThrustLabel{108, 526, 135, 541};

// The aircraft types with this engine.
inline constexpr int kEngineAircraftRows = 16;
inline constexpr CRect kEngineAircraft{15, 217, 291, 489};
inline constexpr CColumn kEngineAircraftColumns[] = {
    {2, 106, "機種"}, {110, 141, "基数", kCenter}, {145, 208, "開発状況", kCenter}, {212, 274, "備蓄", kRight}};

inline constexpr CSpotLayout kEngineDataClose{.place = {98, 501, 206, 526}, .lit = {0, 526}};
