// What hits do to a ship, one after the other, and what the player reads of it. All that hits ships goes through it:
// shells, torpedoes, mines, depth charges, bombs and rocks.
//
//   CShipHits hits(doc, ship, fire, munition);  // the hits that were drawn (fire_rules.h)
//   screen.ShowHits(hits, scene);               // the player watches as many as he likes
//   hits.Finish();                              // and the rest is done
//   if (hits.HasSunk()) SinkShip(doc, ship, place, hits.GetSinkEvent());
#pragma once

#include <string>

#include "combat/naval/fire_list.h"

class CAir;
class CKavrelDoc;

// What is special about the munition of one side.
struct CMunition {
  bool bCanFail = false;     // torpedoes do
  bool bFailsOften = false;  // as those of the United States, until they have learnt from it
  double dTorpedoPower = 1;
  double dDepthChargePower = 1;
  const CAir* pMissile = nullptr;  // what a guided missile destroys, its aircraft type tells
};

// How many torpedoes of the United States fail: they learn from each that did.
int GetUsDudPercent(int nDudsSoFar);

enum EHitLook { kBurst, kWaterColumn, kWeakColumn, kDepthBurst, kUnseenHit };

class CShipHits {
 public:
  CShipHits(CKavrelDoc& doc, CShip& ship, const CFireData& fire, const CMunition& munition = {}, bool bInPort = false);

  // One hit more. False: there is none, or the ship has had enough.
  bool ResolveNext();
  void Finish();

  CShip& GetShip() const { return m_ship; }
  EHitLook GetLook() const { return m_look; }  // of the last hit
  bool IsAground() const { return m_bAground; }
  bool IsOver() const { return m_bFinished; }
  bool HasSunk() const;
  int GetSinkEvent() const { return m_nSinkEvent; }  // EShipEvent
  const std::string& GetText() const { return m_strText; }

 private:
  enum EKind { kShell, kBomb, kTorpedo, kDud, kMissile, kMine, kDepth, kRock, kLastRock };
  static EKind GetKind(int nWeapon);
  static EHitLook GetLook(EKind kind);
  bool GoesDown() const;
  bool FindShots();
  bool Fails();
  std::string Damage(EKind kind, int nWeapon);
  void Tell(EKind kind, int nWeapon, const std::string& strPower);
  void CloseLine();
  void ExplodeDeck(int nUpperBefore);

  CKavrelDoc& m_doc;
  CShip& m_ship;
  const std::vector<CFireData::CShots> m_shots;
  const CMunition m_munition;
  const bool m_bInPort;
  const int m_nUpperBefore, m_nLowerBefore;

  size_t m_nShots = 0;  // the weapon whose hits are being resolved
  int m_nHits = 0;      // of it
  int m_nDuds = 0;
  EHitLook m_look = kUnseenHit;
  int m_nSinkEvent = 0;  // 0: nothing has hit it yet
  bool m_bAground = false;
  bool m_bDamaged = false;
  bool m_bFinished = false;
  std::string m_strLog;   // finished lines
  std::string m_strLine;  // of the weapon that hits
  std::string m_strText;
};
