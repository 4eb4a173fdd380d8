/*
 * Applies the hits of a volley to one ship, one at a time, and writes the report as it goes.
 * ResolveNext finds a weapon with hits left, decides what kind of hit it is, damages the ship,
 * tells of it and checks the deck, so a caller can show each hit before asking for another. Once
 * the ship goes down, the remaining hits stay unresolved. Finish resolves what is left, adds the
 * losses and sets kShipSunk, so it has to run before HasSunk can tell the outcome.
 */
#include "combat/naval/ship_hits.h"

#include <algorithm>
#include <utility>

#include "combat/naval/armour.h"
#include "data/forces/air_list.h"
#include "data/forces/ship.h"
#include "data/forces/transport_mode.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kNameColumns = 14;
constexpr int kMerchantHull = 1;
// At 49 duds the failure rate is 30 - 5 * 4 = 10 percent, and the cap keeps it from falling
// further.
constexpr int kMostUsDuds = 49;

// Returns the ready bombers that are lost.
int HalveAircraft(CAirList& list) {
  int nBombers = 0;
  for (CAirEntry& entry : list) {
    // Counted before m_nReady shrinks. Halves are rounded down: of 7 ready aircraft 3 are lost,
    // and a single one survives.
    if (entry.m_pType->IsBomber()) nBombers += entry.m_nReady / 2;
    entry.m_nReady -= entry.m_nReady / 2;
    entry.m_nUsed -= entry.m_nUsed / 2;
  }
  return nBombers;
}

}  // namespace

int GetUsDudPercent(int nDudsSoFar) { return 30 - 5 * (nDudsSoFar / 10); }

CShipHits::CShipHits(CKavrelDoc& doc, CShip& ship, const CFireData& fire, const CMunition& munition, bool bInPort)
    : m_doc(doc),
      m_ship(ship),
      m_shots(fire.m_shots),
      m_munition(munition),
      m_bInPort(bInPort),
      m_nUpperBefore(ship.m_nUpper),
      m_nLowerBefore(ship.m_nLower),
      m_strLog(Format("甲板装甲：%d 舷側装甲：%d", ship.m_pClass->m_nDeckArmour, ship.m_pClass->m_nSideArmour)) {
  Trace<kHitsOn>(ship);
  for (const CFireData::CShots& shots : m_shots)
    Trace<kHitsBy>(NavalWeaponTable[shots.nWeapon].pszName, shots.nShells, shots.nHits);
}

CShipHits::EKind CShipHits::GetKind(int nWeapon) {
  switch (nWeapon) {
    case kGroundingHit:
      return kRock;
    case kGroundingLast:
      return kLastRock;
    case kDepthCharge:
      return kDepth;
    case kMineLayer:
      return kMine;
    case kAerialTorpedo:
    case kMidgetTorpedo:
      return kTorpedo;
    case kGuidedMissile:
      return kMissile;
    default:
      return nWeapon >= kShipWeaponCount ? kBomb : NavalWeaponTable[nWeapon].bTorpedo ? kTorpedo : kShell;
  }
}

EHitLook CShipHits::GetLook(EKind kind) {
  switch (kind) {
    case kTorpedo:
      return kWaterColumn;
    case kDud:
      return kWeakColumn;
    case kDepth:
      return kDepthBurst;
    case kMine:
    case kRock:
    case kLastRock:
      return kUnseenHit;
    default:
      return kBurst;
  }
}

// Goes on to the weapon that has hits left. One that never hit is told of, too, but only on the way to another.
bool CShipHits::FindShots() {
  // m_nShots and m_nHits keep the place between calls: the weapon, and how many of its hits are
  // done.
  for (; m_nShots < m_shots.size(); ++m_nShots) {
    const CFireData::CShots& shots = m_shots[m_nShots];
    if (m_nHits < shots.nHits) return true;
    if (m_nHits == 0 && std::any_of(m_shots.begin() + m_nShots, m_shots.end(), [](const auto& s) { return s.nHits; }))
      m_strLog += Format("\r\n%-*s    命中弾なし", kNameColumns, GetShellName(shots.nWeapon));
    // The finished weapon's line moves to the log, and the counts start anew, so the next weapon
    // may have a dud of its own.
    CloseLine();
    m_nHits = m_nDuds = 0;
  }
  return false;
}

void CShipHits::CloseLine() { m_strLog += std::exchange(m_strLine, {}); }

// One torpedo of a salvo at most.
bool CShipHits::Fails() {
  if (!m_munition.bCanFail || m_nDuds > 0) return false;
  constexpr int kUsualPercent = 10;
  // A reference into the scenario's data, so duds add up beyond this volley, and the rate drops by
  // 5 points with every ten of them.
  int& nUsDuds = m_doc.GetSinarioHeader().m_nUsTorpedoDuds;
  const int nPercent = m_munition.bFailsOften ? GetUsDudPercent(nUsDuds) : kUsualPercent;
  Trace<kHitDud>(m_ship, nPercent);
  if (Random(100) >= nPercent) return false;
  ++m_nDuds;
  if (m_munition.bFailsOften) nUsDuds = std::min(nUsDuds + 1, kMostUsDuds);
  return true;
}

// A hull that is still being built may be weak enough to sink: it takes a hit for that all the same.
bool CShipHits::GoesDown() const { return m_nSinkEvent && m_ship.IsLowerStructureCritical(); }

bool CShipHits::ResolveNext() {
  if (m_bFinished || GoesDown() || !FindShots()) return false;
  const int nWeapon = m_shots[m_nShots].nWeapon;
  // ExplodeDeck needs the value from before this hit to see whether the deck has just broken.
  const int nUpper = m_ship.m_nUpper;
  ++m_nHits;
  Trace<kHitNumber>(m_nHits);
  EKind kind = GetKind(nWeapon);
  if (kind == kTorpedo && Fails()) kind = kDud;
  m_look = GetLook(kind);

  const std::string strPower = Damage(kind, nWeapon);
  const CClass& shipClass = *m_ship.m_pClass;
  // Has to precede GoesDown, which judges the lower structure: with a maximum of 40 the hull is
  // held at 10 or more.
  if (m_bInPort && m_doc.GetSinarioHeader().IsOn(kSetSettleOnBottom))  // it settles on the ground
    m_ship.m_nLower = std::max(m_ship.m_nLower, shipClass.GetMaxLowerStructure() / 4);
  Tell(kind, nWeapon, strPower);
  if (GoesDown()) return true;
  ExplodeDeck(nUpper);
  if (m_ship.m_nUpper == 0) {
    // The reset comes first, so that the backup is taken from the list as it is afterwards.
    if (m_ship.m_pAirList) m_ship.ResetAirList();
    if (m_ship.HasAirListBackup()) m_ship.BackupAirList();
    m_ship.m_nMidgetSubmarines = 0;
  }
  return true;
}

std::string CShipHits::Damage(EKind kind, int nWeapon) {
  const CNavalWeapon& weapon = NavalWeaponTable[nWeapon];
  const CBody* const pBody = m_ship.m_pClass->m_pBody;
  const double dHull =
      pBody && pBody->m_nType == kMerchantHull ? m_doc.GetSinarioHeader().GetMerchantDamageFactor() : 1;
  const int nPower = static_cast<int>(weapon.nFirepower * dHull);
  m_bAground = false;
  if (kind != kRock && kind != kLastRock) m_bDamaged = true;
  const auto damage = [this](int nAll, int nUpper) {
    m_ship.DamageUpperFirst(nUpper);
    m_ship.DamageLowerFirst(nAll - nUpper);
  };

  switch (kind) {
    case kRock:
      m_bAground = true;
      m_nSinkEvent = kShipSunkAground;
      return {};
    case kLastRock:
      m_nSinkEvent = kShipSunkAground;
      // kRock does no damage by itself; this closing entry takes a fifth of the full lower
      // structure, 8 of 40.
      m_ship.DamageLowerFirst(m_ship.m_pClass->GetMaxLowerStructure() / 5);
      return {};
    case kMissile: {
      m_nSinkEvent = kShipSunkByMissiles;
      const int n = m_munition.pMissile ? static_cast<int>(m_munition.pMissile->m_nGuidedPower * dHull) : 0;
      damage(n, n / 2);
      return {};
    }
    case kTorpedo:
    case kDud: {
      m_nSinkEvent = kShipSunkByTorpedoes;
      const int n = static_cast<int>(nPower * m_munition.dTorpedoPower);
      // A dud of power 50 does 10, of which 10 / 4 = 2 goes to the upper structure and 8 to the
      // lower. The text still names 50.
      const int nEffect = kind == kDud ? n / 5 : n;
      damage(nEffect, nEffect / 4);
      return Format("(破壊力：%d)", n);
    }
    case kMine:
      m_nSinkEvent = kShipSunkByMines;
      damage(nPower, nPower / 4);
      return Format("(破壊力：%d)", nPower);
    case kDepth: {
      m_nSinkEvent = kShipSunkByDepthCharges;
      const int n = static_cast<int>(weapon.nFirepower * m_munition.dDepthChargePower);
      m_ship.DamageUpperFirst(n);
      return Format("(破壊力：%d)", n);
    }
    case kBomb:
    case kShell:
      break;
  }
  const bool bBomb = kind == kBomb;
  m_nSinkEvent = bBomb ? kShipSunkByBombs : kShipSunkByGuns;
  const double dThrough = bBomb ? GetDeckHitFactor(m_ship, nWeapon) : GetSideHitFactor(m_ship, nWeapon);
  const int n = static_cast<int>(dThrough * nPower + 0.5);
  // The two split their effect differently: of 27, a bomb puts 27 / 4 = 6 below and 21 above, a
  // shell 13 above and 14 below.
  if (bBomb) {
    m_ship.DamageLowerFirst(n / 4);
    m_ship.DamageUpperFirst(n - n / 4);
  } else {
    damage(n, n / 2);
  }
  Trace<kHitPower>(bBomb ? "爆弾" : "砲撃", weapon.pszName, weapon.nPenetration,
                   bBomb ? m_ship.m_pClass->m_nDeckArmour : m_ship.m_pClass->m_nSideArmour, nPower, n);
  return Format("(貫徹力：%d 破壊力：%d:%d)", weapon.nPenetration, nPower, n);
}

void CShipHits::Tell(EKind kind, int nWeapon, const std::string& strPower) {
  if (kind == kLastRock) return;
  if (kind == kRock) {
    m_strText = "\n座礁！！";
    return;
  }
  // Built anew for each hit with the running count, and moved to the log only when the weapon is
  // done, so a weapon's hits share one line.
  m_strLine = "\r\n" + GetShellName(nWeapon) + strPower;
  m_strLine += kind == kMine ? "に接触！" : Format("%d発命中！", m_nHits);
  if (m_nDuds > 0) m_strLine += Format("(%d発不発)", m_nDuds);
  m_strText = m_strLog + m_strLine;
}

// Bombers with their loads stand on a carrier's deck when it breaks.
void CShipHits::ExplodeDeck(int nUpperBefore) {
  const CClass& shipClass = *m_ship.m_pClass;
  const int nHalf = shipClass.m_nUpper / 2;
  // Only the hit that crosses the half counts: with 41 points the half is 20, so a fall from 25 to
  // 18 passes and one from 18 to 10 does not.
  if (nUpperBefore < nHalf || m_ship.m_nUpper >= nHalf || !shipClass.IsCarrierType() || !m_ship.m_pAirList) return;
  const bool bTransports = IsInTransportMode(m_ship);
  // The aircraft are halved even if no explosion follows.
  const int nBombersLost = HalveAircraft(*m_ship.m_pAirList);
  if (m_ship.HasAirListBackup()) m_ship.BackupAirList();
  // A carrier for 72 aircraft explodes from 18 lost bombers on, unless it is in transport mode.
  if (nBombersLost < shipClass.m_nAircraft / 4 || bTransports) return;
  // ResolveNext finds the 0 on return and goes on to reset the air list.
  m_ship.m_nUpper = 0;
  CloseLine();
  m_strLog += "\r\n上部甲板誘爆！";
  m_strText = m_strLog;
}

bool CShipHits::HasSunk() const { return m_ship.m_nState == kShipSunk; }

void CShipHits::Finish() {
  // Without this a second call would add the losses to the report again.
  if (m_bFinished) return;
  while (ResolveNext()) continue;
  m_bFinished = true;
  // A ship that met nothing but rocks gets no loss line; the text that Tell gave it for kRock
  // stands.
  if (m_bDamaged) {
    const int nUpper = m_nUpperBefore - m_ship.m_nUpper, nLower = m_nLowerBefore - m_ship.m_nLower;
    m_strText += nUpper || nLower ? Format("\r\n損害 上部：%d 下部：%d", nUpper, nLower) : "損害なし";
  } else if (m_strText.empty()) {
    m_strText = "命中弾なし";
  }
  if (!GoesDown()) return;
  m_ship.m_nState = kShipSunk;
  m_strText += "\r\n" + m_ship.GetTypePrefixedName() + "沈没！";
}
