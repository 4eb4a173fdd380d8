// Forces that meet at sea: which of the enemies near a moving one it meets, and what comes of each meeting.
//
//   if (!MeetEnemies(doc, force, stage)) ...  // the moving force was wiped out, and has gone
#pragma once

class CForce;
class CKavrelDoc;
class CStage;

bool MeetEnemies(CKavrelDoc& doc, CForce& moving, CStage& stage);

bool IsNearEnoughToMeet(CKavrelDoc& doc, const CForce& current, const CForce& other);
// Those that the moving force meets where it is, into CSightingWork::m_aEncounterTargets.
void CollectEncounterTargets(CKavrelDoc& doc);
