// The regular patrols (定期哨戒) of Japan: of bases, and of ships in its fleets.
#pragma once

#include <vector>

class CAir;
class CBase;
class CForce;
class CKavrelDoc;

struct CRegularPatrol {
  CBase* pBase;    // null: a ship of the force flies it
  CForce* pForce;  // null: the base does
  CAir* pAir;
  bool bNormal;  // else against submarines
  bool bDone;    // this turn
};

enum EPatrolOrder { kBasesFirst, kForcesFirst, kUndoneFirst };

std::vector<CRegularPatrol> GetRegularPatrols(CKavrelDoc& doc, EPatrolOrder order);
void CancelRegularPatrol(const CRegularPatrol& patrol);
