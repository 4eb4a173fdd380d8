// The aircraft with which Allied fleets sail: out of nothing, and always the newest that their nations have.
#pragma once

class CAir;
class CAirArray;
class CKavrelDoc;
class CShipArray;

// For fleets of the United States and Britain (ENationality) on a voyage (EVoyageMode). Carriers keep what they have
// where nothing is laid down for them.
void LoadCarrierAircraft(CKavrelDoc& doc, int nNationality, int nVoyageMode, const CShipArray& ships);

// The newest that the nation (CAir::ENationality) makes and the ship can launch, or null.
CAir* FindBestCarrierFighter(const CAirArray& types, int nNationality, int nLaunchLevel);
CAir* FindBestCarrierNightFighter(const CAirArray& types, int nNationality, int nLaunchLevel);
CAir* FindBestCarrierDiveBomber(const CAirArray& types, int nNationality, int nLaunchLevel);
CAir* FindBestCarrierTorpedoBomber(const CAirArray& types, int nNationality);
CAir* FindBestShipFloatPlane(const CAirArray& types, int nNationality);
