/*
 * Gathers the weapons of ships by kind, and those of land forces one by one, into entries that say
 * how many guns fire and at what. The Build functions empty a list and fill it from the ships'
 * slots; after that the marks of who fires can change, and RecountGuns has to bring the gun totals
 * of the entries up to date. Once targets and shells are filled in, CollectFireOn takes them out
 * again ship by ship. UseRounds goes by the marks, not by the totals.
 */
#include "combat/naval/fire_list.h"

#include "data/forces/land_list.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

const char* const SurfaceTargetNames[kSurfaceTargets] = {"戦艦", "巡洋艦", "小型艦", "潜水艦", "無指定", "任意"};
const char* const TorpedoTargetNames[kStrikeTargets] = {"戦艦",   "空母",   "巡洋艦", "小型艦",
                                                        "潜水艦", "その他", "無指定", "任意"};

namespace {

constexpr int kTorpedoesOfMidget = 2;

// Asks the ship anew instead of using nGuns, which keeps the count from when the shooter was
// added. Slot -1 counts two torpedoes for each midget submarine, so three of them make 6.
int GetGunsNow(const CShooters::CShooter& shooter) {
  return shooter.nSlot < 0 ? kTorpedoesOfMidget * shooter.pShip->m_nMidgetSubmarines
                           : shooter.pShip->GetEffectiveWeaponCount(shooter.nSlot);
}

// Midget submarines have no salvos; their number stands in for the rounds.
int GetRoundsLeft(const CShooters::CShooter& shooter) {
  return shooter.nSlot < 0 ? shooter.pShip->m_nMidgetSubmarines : shooter.pShip->m_aSalvos[shooter.nSlot];
}

}  // namespace

// ---- the ships that fire one kind of weapon

void CShooters::ClearFire() {
  for (CShooter& shooter : m_shooters) shooter.bFires = false;
}

int CShooters::SumFiring() const {
  int nSum = 0;
  for (const CShooter& shooter : m_shooters)
    if (shooter.bFires) nSum += GetGunsNow(shooter);
  return nSum;
}

// Ships with the most rounds go first, among equals the one with the most guns, and the first in
// the list on a tie. The total has to exceed n: for n = 10, with ships of 6 guns and 3 rounds, 4
// guns and 3 rounds, 8 guns and 2 rounds, the first two reach 10, which isn't enough, so the third
// joins and makes 18. Only the marks change; the entry's nGuns waits for RecountGuns.
void CShooters::SelectShipsForShots(int n) {
  ClearFire();
  for (int nTotal = 0; nTotal <= n;) {
    CShooter* pBest = nullptr;
    int nMostRounds = 0;
    for (const CShooter& shooter : m_shooters)
      if (!shooter.bFires) nMostRounds = std::max(nMostRounds, GetRoundsLeft(shooter));
    // All ships fire already or the rest have no rounds, so n can't be passed; without this the
    // loop would not end.
    if (nMostRounds == 0) return;
    for (CShooter& shooter : m_shooters)
      if (!shooter.bFires && GetRoundsLeft(shooter) == nMostRounds &&
          GetGunsNow(shooter) > (pBest ? GetGunsNow(*pBest) : 0))
        pBest = &shooter;
    if (!pBest) return;
    pBest->bFires = true;
    nTotal += GetGunsNow(*pBest);
  }
}

void CShooters::TraceEntries(const CTraceList& lines) const {
  lines.Add<kListShooters>();
  lines.Add<kListShootersByHand>(m_bManual ? "Yes" : "No");
  for (const CShooter& shooter : m_shooters)
    lines.Add<kListShooter>(shooter.pShip, shooter.nSlot, shooter.nGuns, shooter.bFires ? "射" : "--");
}

// ---- all that is fired at one ship

void CFireData::AddShots(int nWeapon, int nShells) {
  // One line for each kind of weapon: shells from several entries or repeated targets add up here.
  for (CShots& shots : m_shots)
    if (shots.nWeapon == nWeapon) {
      shots.nShells += nShells;
      return;
    }
  m_shots.push_back({nWeapon, nShells});
}

// ---- what fires

CFireList::CEntry& CFireList::FindOrAdd(int nWeapon, int nTargetType) {
  // An entry that exists keeps its target type, whatever is passed now. The reference points into
  // m_entries and holds only until the next entry is added.
  const int i = FindKind(nWeapon);
  if (i >= 0) return m_entries[i];
  CEntry& entry = m_entries.emplace_back();
  entry.nWeapon = nWeapon;
  entry.nTargetType = nTargetType;
  entry.bDetail = true;
  return entry;
}

void CFireList::AddSlot(CShip& ship, int nSlot, int nGuns, int nWeapon, int nTargetType) {
  // Slots without a usable gun, and ships without midget submarines, leave no entry behind.
  if (nGuns <= 0) return;
  CEntry& entry = FindOrAdd(nWeapon, nTargetType);
  entry.nGuns += nGuns;
  entry.detail.AddShip(&ship, nSlot, nGuns);
}

void CFireList::AddWeapon(CShip& ship, int nSlot, int nTargetType) {
  // The entry carries the number of the fire group; the slot kept in its detail still leads to the
  // weapon actually mounted.
  AddSlot(ship, nSlot, ship.GetEffectiveWeaponCount(nSlot), GetFireGroup(ship.m_pClass->m_aWeapons[nSlot].m_nWeapon),
          nTargetType);
}

void CFireList::AddWeaponKind(CShip& ship, int nSlot, int nTargetType) {
  AddSlot(ship, nSlot, ship.GetEffectiveWeaponCount(nSlot), ship.m_pClass->m_aWeapons[nSlot].m_nWeapon, nTargetType);
}

void CFireList::AddMidgetSubmarines(CShip& ship) {
  AddSlot(ship, -1, kTorpedoesOfMidget * ship.m_nMidgetSubmarines, kMidgetTorpedo, kStrikeAny);
}

void CFireList::AddFromLandList(const CLandList& lands, int nTargetType, int nConcentration) {
  // Each land entry gets its own entry, even when two share a weapon. bDetail stays false, as
  // there are no ships behind it.
  for (const CLandEntry& land : lands) {
    CEntry& entry = m_entries.emplace_back();
    entry.nWeapon = land.m_pType->m_nShipWeapon;
    entry.nGuns = land.m_nReady;
    entry.nTargetType = nTargetType;
    entry.nConcentration = nConcentration;
  }
}

int CFireList::FindKind(int nWeapon) const {
  for (int i = 0; i < GetSize(); ++i)
    if (m_entries[i].nWeapon == nWeapon) return i;
  return -1;
}

void CFireList::RecountGuns() {
  // Land entries have no shooters, so counting them here would set their guns to 0.
  for (CEntry& entry : m_entries)
    if (entry.bDetail) entry.nGuns = entry.detail.SumFiring();
}

int CFireList::GetTotalGuns() const {
  int nSum = 0;
  for (const CEntry& entry : m_entries) nSum += entry.nGuns;
  return nSum;
}

int CFireList::GetTotalPower() const {
  int nSum = 0;
  for (const CEntry& entry : m_entries) nSum += NavalWeaponTable[entry.nWeapon].nFirepower * entry.nGuns;
  return nSum;
}

// Any torpedo tube that fires wins at once and is reported as kBowTube61, whatever its calibre.
// Otherwise the lowest weapon number wins, which ties the result to the order of the weapon table.
// With nothing firing the answer is kGuidedMissile.
int CFireList::GetLeadWeapon() const {
  int nLead = kGuidedMissile;
  for (const CEntry& entry : m_entries) {
    if (entry.nGuns == 0) continue;
    if (entry.nWeapon >= kBowTube61 && entry.nWeapon <= kDeckTube46) return kBowTube61;
    nLead = std::min(nLead, entry.nWeapon);
  }
  return nLead;
}

// pTarget must not be null, since null marks the targets already dealt with and their shells would
// be counted again.
void CFireList::CollectFireOn(CShip* pTarget, CFireData& fireData) {
  fireData.m_pTarget = pTarget;
  for (CEntry& entry : m_entries) {
    if (entry.nGuns == 0) continue;
    for (size_t i = 0; i < entry.targets.size(); ++i) {
      if (entry.targets[i] != pTarget) continue;
      // Cleared, not erased: targets and shots run in parallel by index. The ship thereby also
      // drops out of CollectTargets.
      entry.targets[i] = nullptr;
      fireData.AddShots(entry.nWeapon, entry.shots[i]);
    }
  }
}

CShipArray CFireList::CollectTargets() const {
  CShipArray targets;
  for (const CEntry& entry : m_entries)
    if (entry.nGuns != 0)
      for (CShip* p : entry.targets)
        if (p) targets.AddUnique(p);
  return targets;
}

// Each slot that fires is charged separately, so a ship with two of them in the list pays twice.
// Midget submarines all go at once and leave none aboard.
void CFireList::UseRounds() {
  for (CEntry& entry : m_entries)
    for (const CShooters::CShooter& shooter : entry.detail.m_shooters) {
      if (!shooter.bFires) continue;
      if (shooter.nSlot < 0)
        shooter.pShip->m_nMidgetSubmarines = 0;
      else
        shooter.pShip->UseSalvo(shooter.nSlot);
    }
}

// ---- text

static int GetLongestWeaponName() {
  // Worked out on the first call and kept, so that the names line up in one column.
  static const int nLongest = [] {
    int n = 0;
    for (const CNavalWeapon& weapon : NavalWeaponTable) n = std::max(n, TextColumns(weapon.pszName));
    return n;
  }();
  return nLongest;
}

void CFireList::DescribeShots(std::string& text) const {
  for (const CEntry& entry : m_entries) {
    if (entry.nGuns == 0) continue;
    if (!text.empty()) text += "\r\n";
    text += Format("%-*s×%d発", GetLongestWeaponName(), NavalWeaponTable[entry.nWeapon].pszName, entry.nGuns);
  }
}

void CFireList::TraceEntries(const CTraceList& lines) const {
  lines.Add<kListLongRange>(m_nLongRangeDistance);
  for (const CEntry& entry : m_entries) {
    lines.Add<kListWeapon>(NavalWeaponTable[entry.nWeapon].pszName, entry.nGuns);
    if (entry.bDetail) entry.detail.TraceEntries(lines.Below());
  }
}

// ---- what a side can fire

namespace {

// Calls f for every weapon slot in action.
template <class Do>
void ForSlotsInAction(const CShipArray& ships, Do f) {
  for (CShip* p : ships)
    for (int i = 0; i < CClass::kWeaponSlots; ++i)
      if (const int nWeapon = p->m_pClass->m_aWeapons[i].m_nWeapon; nWeapon != kNoWeapon && p->IsInAction(i))
        f(*p, i, nWeapon);
}

// Deck tubes count as neither bow nor stern.
bool IsBowTube(int nWeapon) { return nWeapon == kBowTube61 || nWeapon == kBowTube53 || nWeapon == kBowTube46; }
bool IsSternTube(int nWeapon) { return nWeapon == kSternTube61 || nWeapon == kSternTube53 || nWeapon == kSternTube46; }

}  // namespace

void BuildGunnery(const CShipArray& ships, int nFrom, int nDownTo, int nLongRangeDistance, CFireList& fire, bool bBow) {
  fire.RemoveAll();
  fire.m_nLongRangeDistance = nLongRangeDistance;
  // A weapon is added in the pass whose distance equals its range, so entries of longer range come
  // first. From 6 down to 4, a weapon of range 5 joins in the second pass and one of range 3 not
  // at all. Those with kChosenRange join at nLongRangeDistance.
  for (int nDistance = nFrom; nDistance >= nDownTo; --nDistance)
    ForSlotsInAction(ships, [&](CShip& ship, int nSlot, int nWeapon) {
      const int nRange = NavalWeaponTable[nWeapon].nRange;
      if (nRange != nDistance && !(nRange == kChosenRange && nDistance == nLongRangeDistance)) return;
      // Leaves out only the tubes at the other end of the ship; guns and deck tubes pass either
      // way.
      if (bBow ? IsSternTube(nWeapon) : IsBowTube(nWeapon)) return;
      fire.AddWeapon(ship, nSlot, kFireAtAny);
    });
}

void BuildGunsAtRange(const CShipArray& ships, int nRange, CFireList& fire) {
  fire.RemoveAll();
  ForSlotsInAction(ships, [&](CShip& ship, int nSlot, int nWeapon) {
    if (NavalWeaponTable[nWeapon].bGun && NavalWeaponTable[nWeapon].nRange == nRange)
      fire.AddWeapon(ship, nSlot, kFireAtAny);
  });
}

void BuildDepthCharges(const CShipArray& ships, CFireList& fire) {
  fire.RemoveAll();
  ForSlotsInAction(ships, [&](CShip& ship, int nSlot, int nWeapon) {
    if (nWeapon == kDepthCharge) fire.AddWeapon(ship, nSlot, CFireList::kNoTargetType);
  });
}

void BuildTorpedoes(const CShipArray& ships, bool bBow, CFireList& fire) {
  fire.RemoveAll();
  ForSlotsInAction(ships, [&](CShip& ship, int nSlot, int nWeapon) {
    if (bBow ? IsBowTube(nWeapon) : IsSternTube(nWeapon)) fire.AddWeaponKind(ship, nSlot, kStrikeAny);
  });
}

void BuildMidgetSubmarines(const CShipArray& ships, CFireList& fire) {
  fire.RemoveAll();
  for (CShip* p : ships) fire.AddMidgetSubmarines(*p);
}

bool HasTorpedoes(const CShipArray& boats) {
  CFireList fire;
  // Works on a list of its own. Boats with only deck tubes give false, as BuildTorpedoes takes
  // neither kind of those.
  for (const bool bBow : {true, false}) {
    BuildTorpedoes(boats, bBow, fire);
    if (fire.GetTotalGuns() > 0) return true;
  }
  return false;
}
