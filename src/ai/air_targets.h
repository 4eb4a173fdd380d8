// What Allied bombers aim at: listed once for a command, then each base or fleet draws one within its reach.
#pragma once

#include <vector>

class CBase;
class CBasePoint;
class CKavrelDoc;

struct CStrikeTarget {
  CBasePoint* pPoint = nullptr;
  bool bStrong = false;  // worth all that can fly
};

class CStrikeTargets : public std::vector<CStrikeTarget> {
 public:
  const CStrikeTarget* PickWithin(const CBasePoint& from, int nKm) const;  // null: nothing in reach
};

CStrikeTargets FindBaseTargets(CKavrelDoc& doc, bool bGarrisons);  // airfields; also garrisons without aircraft
CStrikeTargets FindPortTargets(CKavrelDoc& doc, int nLeastSteps);  // by the size of the ships in port
CStrikeTargets FindFleetTargets(CKavrelDoc& doc);                  // that a patrol has found
std::vector<CBase*> FindIndustrialTargets(CKavrelDoc& doc);
