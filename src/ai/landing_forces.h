// What the Americans could land: sixteen strengths, from three companies to an army, as far as the nation's reserve of
// men and weapons and the ships at home allow.
//
//   const CLandingForces forces(doc);
//   if (const int nStrength = forces.FindWinning(base)) Land(forces.GetTroops(nStrength), base);
#pragma once

#include <array>

#include "data/forces/land_list.h"

class CBase;
class CKavrelDoc;

// The forecast, of such troops on a fine day.
bool WouldWin(CKavrelDoc& doc, const CLandList& troops, const CBase& target);

class CLandingForces {
 public:
  static constexpr int kStrengths = 16;
  static constexpr int kStrongestRaid = 2;  // small transports carry the first two, which can't face guns

  // Without ships it tells what the reserve suffices for.
  explicit CLandingForces(CKavrelDoc& doc, bool bNeedsShips = true);

  bool CanForm(int nStrength) const { return GetTroops(nStrength).GetTotal() > 0; }  // 1 to 16
  const CLandList& GetTroops(int nStrength) const { return m_aTroops[nStrength - 1]; }

  bool Wins(int nStrength, const CBase& target) const;
  // The weakest that would win there, or 0; of those up to the strongest that may go.
  int FindWinning(const CBase& target, int nStrongest = kStrengths) const;

 private:
  CKavrelDoc& m_doc;
  std::array<CLandList, kStrengths> m_aTroops;  // empty: it can't be formed
};
