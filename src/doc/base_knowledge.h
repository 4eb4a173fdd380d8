// What the player knows of a base: nothing but the place, what was scouted, everything (while debugging), his own base.
#pragma once

class CBase;
class CKavrelDoc;

enum EBaseKnowledge { kBaseUnknown, kBaseScouted, kBaseVisible, kBaseOwn };
int GetBaseKnowledge(const CBase& base);

// Brings up to date what he sees of an enemy's base at this moment: CBase::m_Summary.
void UpdateSeenBase(CKavrelDoc& doc, CBase& base);
