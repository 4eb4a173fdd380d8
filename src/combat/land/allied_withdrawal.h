// What becomes of the Allied armies that have lost a base to Japan. The base must still be theirs.
#pragma once

class CBase;
class CKavrelDoc;
class CAlliedArmies;

// There is room for them all at the neighbouring bases, and on the way back that each of them has.
bool CheckRetreatStack(CKavrelDoc& doc, const CBase& base);

// After ShareOutSurvivors: along their routes, or to the neighbours, as far as there is room. Others are lost.
void WithdrawArmies(CKavrelDoc& doc, CAlliedArmies& armies, const CBase& base);

// Nobody gets away.
void ClearParticipants(CKavrelDoc& doc, CAlliedArmies& armies);
