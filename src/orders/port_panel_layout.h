// The strip at the top of the windows in which the ships of a port get their orders: what is to be known of the base,
// and which ships lie there.
#pragma once

#include "ui/cell_layout.h"

inline constexpr CRect kPortName{11, 58, 225, 78};
inline constexpr CPoint kPortWeather{235, 52};

// In the order of GetPortFacts.
inline constexpr CCellLayout kPortFacts[] = {{{405, 11, 532, 26}, "工場"},
                                             {{405, 28, 532, 43}, "資源"},
                                             {{391, 45, 419, 60}, "治安度", kCenter},
                                             {{455, 45, 483, 60}, "民度", kCenter},
                                             {{547, 45, 614, 60}, "警備戦力", kCenter},
                                             {{378, 62, 415, 77}, "陣地", kCenter},
                                             {{469, 62, 493, 77}, "飛行場", kCenter},
                                             {{533, 62, 557, 77}, "機雷", kCenter}};

// In the order of GetPortShipCounts.
inline constexpr CCellLayout kPortShipCounts[] = {
    {{672, 11, 706, 26}, "戦艦", kCenter},   {{672, 28, 706, 43}, "空母", kCenter},
    {{672, 45, 706, 60}, "巡洋艦", kCenter}, {{672, 62, 706, 77}, "小型艦", kCenter},
    {{757, 11, 791, 26}, "水母", kCenter},   {{757, 28, 791, 43}, "潜水艦", kCenter},
    {{757, 45, 791, 60}, "敷設艦", kCenter}, {{757, 62, 791, 77}, "掃海艇", kCenter},
    {{842, 11, 876, 26}, "輸送艦", kCenter}, {{842, 28, 876, 43}, "輸送船", kCenter},
    {{842, 45, 876, 60}, "ﾀﾝｶｰ", kCenter},   {{842, 62, 876, 77}, "その他", kCenter}};

inline constexpr CRect kPortHeadquarters{892, 23, 1014, 38}, kPortSpace{892, 62, 1003, 77};  // titles stand above
