// The raid on Tokyo in the spring of 1942: carriers take army bombers to a point at sea, from where they fly over Japan
// to the Soviet coast. The fleet waits for weather; task forces in general: strikes.h
#pragma once

#include "ai/act.h"

class CForce;
class CKavrelDoc;
class CStage;

bool MaySendSpecialRaid(CKavrelDoc& doc);

// Whether it sails on. It stays where it is until the weather is fair all the way, and gives up without oil for that.
bool GoOnSpecialRaid(CKavrelDoc& doc, CForce& force);

// The bombers leave; the fleet makes for home.
CAct FlySpecialRaid(CKavrelDoc& doc, CStage& stage);
