// What fires in a naval engagement, at whom, and with how much.
#pragma once

#include <string>
#include <vector>

#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "platform/containers.h"

class CLandList;
struct CTraceList;

// The ships that fire one kind of weapon.
class CShooters {
 public:
  struct CShooter {
    CShip* pShip = nullptr;
    int nSlot = 0;  // -1 for midget submarines
    int nGuns = 0;  // when it was added
    bool bFires = true;
  };

  bool m_bManual = false;  // the player chose by hand who fires
  std::vector<CShooter> m_shooters;

  int GetSize() const { return static_cast<int>(m_shooters.size()); }
  void AddShip(CShip* pShip, int nSlot, int nGuns) { m_shooters.push_back({pShip, nSlot, nGuns, true}); }
  CShip* GetShip(int i) const { return i >= 0 && i < GetSize() ? m_shooters[i].pShip : nullptr; }
  int GetSlot(int i) const { return m_shooters[i].nSlot; }
  bool IsFiring(int i) const { return m_shooters[i].bFires; }
  void ClearFire();
  void ToggleFire(int i) { m_shooters[i].bFires = !m_shooters[i].bFires; }
  int SumFiring() const;
  // The ships with the most salvos left, until they have more than n guns.
  void SelectShipsForShots(int n);
  void TraceEntries(const CTraceList& lines) const;
};

// All that is fired at one ship. The hit rates and hits are filled in when the hits are drawn.
class CFireData {
 public:
  struct CShots {
    int nWeapon = 0;
    int nShells = 0;
    int nHitRate = 0;  // percent
    int nHits = 0;
  };

  CShip* m_pTarget = nullptr;
  std::vector<CShots> m_shots;

  void AddShots(int nWeapon, int nShells);
};

// What one side, or the guns of a base, fires in one step of a battle.
class CFireList {
 public:
  static constexpr int kNoTargetType = -1;

  struct CEntry {
    int nWeapon = 0;
    int nGuns = 0;                    // each fires one shell
    int nTargetType = kNoTargetType;  // ESurfaceTarget, or EStrikeTarget for what comes from below
    int nConcentration = kAutoConcentration;
    bool bDetail = false;  // land weapons have no detail list
    CShooters detail;
    // After the allocation: who is fired at, and with how many shells. A target that has been dealt with is null.
    std::vector<CShip*> targets;
    CVolumeArray shots;
  };

  int m_nLongRangeDistance = -1;  // where the 61 cm torpedoes are fired
  std::vector<CEntry> m_entries;

  int GetSize() const { return static_cast<int>(m_entries.size()); }
  void RemoveAll() { *this = CFireList(); }
  void RemoveEntry(int i) { m_entries.erase(m_entries.begin() + i); }

  void AddWeapon(CShip& ship, int nSlot, int nTargetType);      // under its fire group
  void AddWeaponKind(CShip& ship, int nSlot, int nTargetType);  // bow and stern tubes stay apart
  void AddMidgetSubmarines(CShip& ship);
  void AddFromLandList(const CLandList& lands, int nTargetType, int nConcentration);

  int FindKind(int nWeapon) const;  // -1 when absent

  void RecountGuns();
  int GetTotalGuns() const;
  int GetTotalPower() const;
  int GetLeadWeapon() const;  // the kind that stands for the whole salvo
  void CollectFireOn(CShip* pTarget, CFireData& fireData);
  CShipArray CollectTargets() const;
  void UseRounds();

  void DescribeShots(std::string& text) const;  // appends a line for each kind that fires
  void TraceEntries(const CTraceList& lines) const;

 private:
  CEntry& FindOrAdd(int nWeapon, int nTargetType);
  void AddSlot(CShip& ship, int nSlot, int nGuns, int nWeapon, int nTargetType);
};

// ---- what a side can fire; each starts with an empty list
void BuildGunnery(const CShipArray& ships, int nFrom, int nDownTo, int nLongRangeDistance, CFireList& fire, bool bBow);
void BuildGunsAtRange(const CShipArray& ships, int nRange, CFireList& fire);
void BuildDepthCharges(const CShipArray& ships, CFireList& fire);
void BuildTorpedoes(const CShipArray& ships, bool bBow, CFireList& fire);
void BuildMidgetSubmarines(const CShipArray& ships, CFireList& fire);
bool HasTorpedoes(const CShipArray& boats);  // to fire from the bow or the stern

extern const char* const SurfaceTargetNames[kSurfaceTargets];
extern const char* const TorpedoTargetNames[kStrikeTargets];
