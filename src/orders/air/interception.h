// Interception (迎撃): who rises against a raid that has reached its target, how many, and how they come home.
#pragma once

#include "orders/air/air_sortie.h"

class CKavrelDoc;
class CStage;

// What the raid meets last stays over the target until the bombs have fallen: missiles fire in the raid itself,
// interceptors then land.
std::unique_ptr<CAirForce> MeetInterceptors(CKavrelDoc& doc, CAirForce& raid, CStage& stage);
void LandInterceptors(CKavrelDoc& doc, CAirForce& unit, CStage& stage);

// ---- who is near enough to help the point: its own side's bases, then forces at sea, within 10 map units

struct CPointNear {
  CBasePoint* pPoint;
  int nDistance;
};
std::vector<CPointNear> FindFriendlyPointsNear(CKavrelDoc& doc, const CBasePoint& point);

// ---- how many rise: the level is drawn once for each point that answers the raid

int GetInterceptLevel(CKavrelDoc& doc, const CBasePoint& point, const CAirForce& raid);  // 1 to 14, the Allies' to 11
inline constexpr int kUnlimitedPercent = 1000000;
int GetInterceptPercent(int nLevel);  // of the raid's aircraft

// The computer player's interceptors, without a unit when none can take off. The player organises his own.
CAirSortie ChooseInterceptors(CKavrelDoc& doc, CBasePoint& source, const CAirTask& task);
