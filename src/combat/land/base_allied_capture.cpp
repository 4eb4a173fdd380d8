// Bases: the Allies move in. A file of its own, since it calls the computer player.
#include "allies/reform_force.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace.h"

void CBase::OccupyByAllies(const CLandList& units, int nAmmunition, const CCapture& capture) {
  if (CheckFlags[CF_CPU_LAND_BATTLE_CHECK]) {
    TraceLog(24, "☆連合軍根拠地占領チェック:" + m_strName + "を占領");
    TraceLog(24, Format("戦力と弾薬(%d)", nAmmunition));
    units.TraceEntries(24, 0);
  }
  m_nSide = kSideAllies;
  ApplyCaptureEffects(capture);
  SetDefaultEngineeringTargets();

  CKavrelDoc& doc = ActiveDoc();
  CArmyArray& armies = doc.GetArmyArray();
  CArmy* pOccupiers = armies.FindUnattachedDesignatedTo(this);
  CArmy* pMarines = armies.FindMarineDesignatedTo(this);
  for (CArmy* p : {pOccupiers, pMarines})
    if (p) p->m_pBase = this;
  ReformForce(doc);

  CLandList left = units;
  const int nTurn = doc.GetSinarioHeader().m_nDate;
  if (pMarines) {
    CArmyArray marines;
    marines.Add(pMarines);
    marines.DistributeAmmunition(left, nAmmunition, nTurn);
  }
  // The force that collects what belongs to no army takes the rest.
  CArmyArray others = armies.GetArmiesAt(this);
  if (pOccupiers) others.Remove(pOccupiers);
  if (pMarines) others.Remove(pMarines);
  others.DistributeAmmunition(left, nAmmunition, nTurn);
  if (pOccupiers) {
    pOccupiers->m_LandList = left;
    pOccupiers->m_Used.AddAmount(kAmmunition, nAmmunition);
  }
}
