// Heavy oil that is handed over at sea: what each ship that carries some as cargo gives to the ships of its fleet, to
// itself as well. The plan changes nothing before it is executed.
//
//   CSeaSupply supply(force);
//   supply.AutoSupply({.nCargo = CSeaSupply::kLeastFirst, .nSharing = CSeaSupply::kEvenly});
//   supply.Execute();
#pragma once

#include <vector>

#include "data/forces/ship_array.h"
#include "data/refusal.h"
#include "platform/containers.h"

class CForce;
class CKavrelDoc;
class CStage;

class CSeaSupply {
 public:
  // Which supply ship begins; the cargo decides between ships of one speed.
  enum ESpeed { kFastFirst, kSlowFirst, kAnySpeed };
  enum ECargo { kLeastFirst, kMostFirst, kAnyCargo };
  // Who receives, and in which order.
  enum EReceivers { kSmallShips, kAllShips };
  enum ESharing { kLargeFirst, kSmallFirst, kEvenly, kShortestRangeFirst };
  struct CSettings {
    int nSpeed = kFastFirst;
    int nCargo = kLeastFirst;
    int nReceivers = kAllShips;
    int nSharing = kShortestRangeFirst;
  };

  explicit CSeaSupply(CForce& force);

  CForce& m_force;
  const CShipArray m_ships;
  const CShipArray m_aSuppliers;  // counted by s below, the ships of the fleet by i

  // ---- the plan, and what it leads to

  int GetAmount(int s, int i) const { return m_aAmounts[s][i]; }
  int GetRemaining(int s) const { return m_aRemaining[s]; }
  int GetOilAfter(int i) const { return m_aOilAfter[i]; }
  int GetRoom(int i) const;
  int GetRangeAfter(int i) const;  // km
  int GetShortestRange() const;
  bool IsPlanned() const;  // somebody gets something
  int GetTotalRemaining() const { return m_aRemaining.Sum(); }

  // ---- planning. What a ship can't take, or the supply ship hasn't got, is left out.

  void SetAmount(int s, int i, int nAmount);  // kMaximumAmount: all that is possible
  void SupplyAllShips(int s);                 // in their order, on top of what they get already, as the next
  void SupplySmallShips(int s);
  void ClearSupplyShip(int s);
  void ClearAll();
  void AutoSupply(const CSettings& settings);  // in place of the plan so far

  // Ships that have been lost meanwhile neither give nor receive.
  void Execute();

 private:
  void Give(int s, int i, int nMost);
  void ShareEvenly(int s, const std::vector<int>& aReceivers);

  std::vector<CVolumeArray> m_aAmounts;  // [s][i]
  CVolumeArray m_aRemaining, m_aOilAfter;
};

// Why no oil can be handed over where the fleet is; the second asks for a supply ship, too.
CRefusal CheckOilTransfer(CKavrelDoc& doc, const CForce& force);
CRefusal CheckSeaSupply(CKavrelDoc& doc, const CForce& force);
// The player's choice before a voyage: it is worth it only while not every ship is full.
CRefusal CheckSupplyBeforeVoyage(CKavrelDoc& doc, const CForce& force);

// Before one of the player's fleets goes on at sea: it supplies itself if he has ordered it, else he is asked. True: he
// was shown the plan. Then it sails more slowly.
bool OfferSeaSupply(CKavrelDoc& doc, CForce& force, CStage& stage);
