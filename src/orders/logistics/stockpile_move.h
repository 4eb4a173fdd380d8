// What the player plans to move between a base and the national stockpile: materials, aircraft, land units, war horses.
// Only what hasn't acted this turn can leave the base, and what arrives there has: it can't be sent on in the same
// turn.
//
//   CStockpileMove move(doc, base);
//   move.SetToBase(kHeavyOil, kMaximumAmount);  // in place of the amount planned before
//   move.BringAircraft(zero, 12);               // in addition to those planned before
//   move.Apply();                               // until then nothing has changed
//
// Amounts are cut to what is possible.
#pragma once

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/world/material.h"

class CBase;
class CKavrelDoc;

bool IsStockpilePhase(int nPhase);
bool CanMoveStockpile(CKavrelDoc& doc, const CBase& base);

class CStockpileMove {
 public:
  CStockpileMove(CKavrelDoc& doc, CBase& base);

  void Reset();
  void Apply();

  // ---- materials: both directions may be planned at once

  void SetToBase(int nMaterial, int n);
  void SetToNational(int nMaterial, int n);
  // As they will be.
  int GetNational(int nMaterial) const;
  int GetReady(int nMaterial) const;
  int GetUsed(int nMaterial) const;

  // ---- aircraft and land units

  void BringAircraft(CAir& type, int n);
  void ReturnAircraft(CAir& type, int n);
  void BringUnits(CLand& type, int n);
  void ReturnUnits(CLand& type, int n);
  // As they will be, with every type: also those of which there are none. The national ones are ready.
  const CAirList& GetNationalAircraft() const { return m_nationalAircraft; }
  const CAirList& GetBaseAircraft() const { return m_baseAircraft; }
  const CLandList& GetNationalUnits() const { return m_nationalUnits; }
  const CLandList& GetBaseUnits() const { return m_baseUnits; }
  int GetFreeLandCapacity() const;

  // The nation counts its horses apart from the land weapons.
  CLand* GetHorseType() const { return m_pHorse; }
  int GetHorses() const;

  CBase& m_base;

 private:
  CKavrelDoc& m_doc;
  CLand* const m_pHorse;  // may be null
  CMaterial m_toBase;
  CMaterial m_toNational;
  CAirList m_nationalAircraft;
  CAirList m_baseAircraft;
  CLandList m_nationalUnits;
  CLandList m_baseUnits;
};
