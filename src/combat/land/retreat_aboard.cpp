/*
 * Puts a beaten landing force back on its ships. The ammunition aboard is first pooled with what
 * the force brings, then each weapon type is shared out by weight, and the pooled ammunition goes
 * last into the room that remains. The ships' types decide which weights are used.
 */
#include "combat/land/retreat_aboard.h"

#include "data/forces/land_block.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

// An overloaded ship counts as full, so no negative weight gets into the distribution.
int GetFreeSpace(const CShip& ship) { return std::max(ship.GetFreeCargoSpace(), 0); }

// Shares an amount out over the ships by their weights and loads it.
template <class Weight>
void Share(const CShipArray& ships, int nAmount, int nKind, CLand* pLand, Weight weight) {
  // Weights and shares run parallel to the ships, so share i belongs to ship i.
  std::vector<int> weights;
  for (const CShip* p : ships) weights.push_back(weight(*p));
  std::vector<int> shares;
  DistributeByWeight(weights, shares, nAmount, SumDWordArray(weights));
  for (int i = 0; i < ships.GetSize(); ++i) {
    if (shares[i] == 0) continue;
    ships[i]->m_pCargoList->AddQuantity(nKind, shares[i], pLand);
    Trace<kRetreatLoads>(ships[i], pLand ? pLand->m_strName : "弾薬", shares[i]);
  }
}

// The weight says how much of a land weapon type a ship should take.
template <class Weight>
void Embark(const CShipArray& ships, const CLandList& lands, int nAmmunition, Weight weight) {
  // All ships are emptied of ammunition before any unit is loaded, so that units come first. The
  // quantity must be read before it is cleared, or it would be lost from the pool.
  for (CShip* p : ships) {
    p->EnsureCargoList();
    const int nAboard = p->m_pCargoList->GetAmmunitionQuantity();
    p->m_pCargoList->ClearAmmunition();
    nAmmunition += nAboard;
    Trace<kRetreatUnloads>(p, nAboard, nAmmunition);
  }
  // Weights are worked out anew for each type, after the types before it have been loaded.
  for (const CLandEntry& entry : lands)
    Share(ships, entry.GetTotal(), kCargoLandUnit, entry.m_pType,
          [&](const CShip& ship) { return weight(*entry.m_pType, ship); });
  Share(ships, nAmmunition, kAmmunition, nullptr, GetFreeSpace);
}

// Tanks and light anti-aircraft guns, which only the beaching ships can take.
bool NeedsRamp(CKavrelDoc& doc, const CLand& land) {
  // A series that isn't found by its name is passed over.
  const CLandBlockArray& blocks = doc.GetLandBlockArray();
  for (const char* pszName : {"米戦車系列１", "米戦車系列２", "米軽対空砲系列"})
    if (const CLandBlock* pBlock = blocks.FindByName(pszName); pBlock && pBlock->IndexOf(&land) >= 0) return true;
  return false;
}

void EmbarkOnTransports(CKavrelDoc& doc, const CShipArray& ships, const CLandList& lands, int nAmmunition) {
  Trace<kRetreatOnTransports>();
  Embark(ships, lands, nAmmunition, [&](const CLand& land, const CShip& ship) {
    // Trucks go by fixed weights and not by free space: one ship of each sort would share 166
    // trucks as 6, 144 and 16.
    if (land.m_bTruck) return IsLstOrLsd(ship) ? 6 : IsHugeTransport(ship) ? 144 : 16;
    // Weapons that need a ramp get weight only on beaching ships, and the others only on the rest.
    return IsLstOrLsd(ship) == NeedsRamp(doc, land) ? GetFreeSpace(ship) : 0;
  });
}

}  // namespace

void EmbarkRetreat(CKavrelDoc& doc, const CShipArray& ships, const CLandList& lands, int nAmmunition) {
  Trace<kRetreatAboard>();
  Trace<kRetreatForce>(nAmmunition, lands);
  // A single small transport is enough to keep the whole force off the larger ships.
  if (const CShipArray small = ships.GetShipsOfType(kSmallTransport); !small.IsEmpty())
    EmbarkOnApd(small, lands, nAmmunition);
  else
    EmbarkOnTransports(doc, ships.Select([](const CShip& ship) {
      return IsTroopTransport(ship) || IsLstOrLsd(ship) || IsHugeTransport(ship);
    }),
                       lands, nAmmunition);
}

void EmbarkOnApd(const CShipArray& ships, const CLandList& lands, int nAmmunition) {
  Trace<kRetreatOnApd>();
  Embark(ships, lands, nAmmunition, [](const CLand&, const CShip& ship) { return GetFreeSpace(ship); });
}
