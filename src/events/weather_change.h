// How the weather changes from turn to turn: cloud, rain, wind and fog by the climate of the zones, then mud and frost,
// at last the typhoon (typhoon.h). The event ChangeWeather tells the player of it.
#pragma once

#include "events/typhoon.h"

ETyphoonEvent NextWeather(CKavrelDoc& doc);
