// What the Americans could land: sixteen strengths, from three companies to an army, as far as the nation's reserve of
// men and weapons and the ships at home allow.
//
//   const CLandingForces forces(doc);
//   if (const int nStrength = forces.FindWinning(base)) Land(forces.GetTroops(nStrength), base);
#pragma once

#include <array>

#include "data/forces/land_list.h"

class CBase;
class CForce;
class CKavrelDoc;

CLandList GetTroopsAboard(CKavrelDoc& doc, const CForce& fleet);

class CLandingForces {
 public:
  static constexpr int kStrengths = 16;

  // Without ships it tells what the reserve suffices for.
  explicit CLandingForces(CKavrelDoc& doc, bool bNeedsShips = true);

  bool CanForm(int nStrength) const { return GetTroops(nStrength).GetTotal() > 0; }  // 1 to 16
  const CLandList& GetTroops(int nStrength) const { return m_aTroops[nStrength - 1]; }

  bool Wins(const CLandList& troops, const CBase& target) const;
  int FindWinning(const CBase& target) const;  // the weakest that would win there; 0: none

 private:
  CKavrelDoc& m_doc;
  std::array<CLandList, kStrengths> m_aTroops;  // empty: it can't be formed
};
