// What happens to a fleet at sea without an enemy, and what the player hears of enemies in sight.
#pragma once

class CForce;
class CKavrelDoc;
class CShipArray;
class CStage;

// What a typhoon does to each ship. Appends those that sink; true when all were lost.
bool ApplyTyphoonDamage(const CShipArray& ships, CShipArray& lost);

// The typhoon at the fleet's place damages every ship, and sinks some. True: all of them.
bool SufferTyphoon(CKavrelDoc& doc, CForce& force, CStage& stage);

// Each enemy that has come into sight since the last report: surface fleets, or else only signs of submarines.
void ReportSightings(CKavrelDoc& doc, bool bFleets, CStage& stage);
