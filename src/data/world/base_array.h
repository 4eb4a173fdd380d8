// Arrays of bases and the questions about the whole map. The arrays that these operations return only refer to
// the bases.
#pragma once

#include "platform/geometry.h"
#include "platform/record_array.h"

class CBase;

// So near to a base, within 50 km, a fleet can put in, shell it or land troops.
inline constexpr int kOffCoast = 3;  // map units

class CBaseArray : public CRecordArray<CBase> {
 public:
  CBase* FindNearest(CPoint point) const;

  // Off whose coasts the point lies.
  CBaseArray GetBasesNear(CPoint point) const;
  CBaseArray GetOwnBasesNear(CPoint point) const;  // Japanese and unarmed ones

  // All bases in another order; equal ones keep theirs.
  CBaseArray SortByName() const;  // by the sort name; bases without one come last
  CBaseArray Reverse() const;

  // Sectors of the computer player.
  CBaseArray GetSectorCentres() const;
  void SortBySectorNumber();

  int CountAlliedInPacific() const;
  int CountJapaneseBases() const;
  int GetHomelandProductionPower() const;

  void ResetHops() const;
  void ClearTurnFlags() const;
};
