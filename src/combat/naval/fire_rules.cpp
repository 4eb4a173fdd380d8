#include "combat/naval/fire_rules.h"

#include <algorithm>

#include "doc/kavrel_doc.h"
#include "platform/random.h"

static int RoundHitRate(double dPercent) { return std::clamp(static_cast<int>(dPercent + 0.5), 0, 100); }

int GetShellsNeeded(int nConcentration, double dHitRate) {
  const double dShells = ConcentrationCount(nConcentration) * 100.0;
  return std::max(static_cast<int>((dHitRate > 0 ? dShells / dHitRate : dShells) + 0.5), 1);
}

void SaveShells(CFireList::CEntry& entry, int nTargets, double dHitRate) {
  const int nHitRate = RoundHitRate(dHitRate);  // unlike what the shells are shared out by
  const int nEnough = std::max(nTargets, 1) * GetShellsNeeded(entry.nConcentration, nHitRate);
  if (entry.nGuns <= nEnough) return;
  entry.detail.SelectShipsForShots(nEnough);
  entry.nGuns = entry.detail.SumFiring();
}

void ShareFire(CFireList& fire, const CShipArray& enemies, EAttackKind attack, const CHitRate& getHitRate) {
  fire.UseRounds();
  for (CFireList::CEntry& entry : fire.m_entries)
    if (entry.nGuns > 0) ShareShells(entry, enemies, attack, getHitRate(entry.nWeapon));
}

void ShareShells(CFireList::CEntry& entry, const CShipArray& enemies, EAttackKind attack, double dHitRate) {
  const int nWanted = std::max(entry.nGuns / GetShellsNeeded(entry.nConcentration, dHitRate), 1);
  const CShipArray targets =
      ChooseTargetShips(enemies, attack, entry.nTargetType, std::min(nWanted, enemies.GetSize()));
  entry.targets.assign(targets.begin(), targets.end());
  DistributeEvenly(entry.shots, entry.nGuns, targets.GetSize());
  SkewToFront(ConcentrationCount(entry.nConcentration), entry.shots);
}

std::vector<int> DrawHits(CKavrelDoc& doc, CFireData& fire, int nKey, const CHitRate& getHitRate) {
  const int nShip = doc.GetShipIndex(fire.m_pTarget);
  std::vector<int> hits;
  for (CFireData::CShots& shots : fire.m_shots) {
    shots.nHitRate = RoundHitRate(getHitRate(shots.nWeapon));
    shots.nHits = ApplyPercent(shots.nShells, shots.nHitRate, nShip, nKey);
    std::vector<int> flags;
    PickRandomSlots(flags, shots.nShells, shots.nHits);
    hits.insert(hits.end(), flags.begin(), flags.end());
  }
  return hits;
}

double GetSpeedFactor(const CShip& target) {
  const int nSpeed = target.GetSurfaceSpeed();
  return nSpeed <= 10 ? 1.2 : nSpeed <= 20 ? 1.1 : nSpeed <= 25 ? 1.0 : nSpeed <= 30 ? 0.9 : 0.8;
}

double GetSizeFactor(const CShip& target) {
  constexpr int kLargeOfItsKind = 4000;
  const CBody* const pBody = target.m_pClass->m_pBody;
  if (!pBody || pBody->GetSizeClass() == kBodySmall) return 0.7;
  if (pBody->GetSizeClass() == kBodyLarge) return 1.0;
  return pBody->m_nSize >= kLargeOfItsKind ? 0.9 : 0.8;
}
