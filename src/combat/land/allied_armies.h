// The Allied armies in a battle on land: what each of them gives to it, and who takes the survivors.
//
//   CAlliedArmies armies(doc, base);                 // all that stand there
//   armies.OrganizeLevel(force, nLevel, bRetreatRoute);     // the defence, level by level
//   nAmmunition = armies.OrganizeAmmunition(force, enemy);
//   armies.ExecuteOrganization();                           // until then no army has given anything
//   ...
//   armies.ReturnDefenceSurvivors(survivors, nAmmunition);
#pragma once

#include <vector>

#include "data/forces/army_array.h"

class CKavrelDoc;

class CAlliedArmies {
 public:
  static constexpr int kSiegeLevel = 7;  // what can't be moved stays and fights, everybody else keeps out

  CAlliedArmies(CKavrelDoc& doc, const CBase& base);

  const CArmyArray& GetArmies() const { return m_armies; }
  void RemoveArmy(const CArmy* pArmy);  // before it is deleted

  // ---- the defence

  // Whether the same level may have more to give.
  bool OrganizeLevel(CLandList& total, int nLevel, bool bRetreatRoute);
  int OrganizeAmmunition(const CLandList& total, const CLandList& enemy);
  void ExecuteOrganization();
  CLandList CommitAllArmies();  // everybody who is left, in the pursuit

  // ---- the attack on a neighbouring base. False: it can't be supplied. Only with bApply the armies give anything.

  bool OrganizeAttack(const CBase& source, const CBase& target, CLandList& force, int& nAmmunition, bool bApply);

  // ---- after the battle

  void ShareOutSurvivors(CLandList survivors, int nAmmunition);
  void ReturnAttackSurvivors(const CLandList& survivors, int nAmmunition) { Return(survivors, nAmmunition, true); }
  void ReturnDefenceSurvivors(const CLandList& survivors, int nAmmunition) { Return(survivors, nAmmunition, false); }

 private:
  struct CEntry {
    CLandList organised;
    int nLevel = 0;  // quarters that it has given
    int nReadyAmmunition = 0;
    int nUsedAmmunition = 0;
    bool bAttacks = false;
  };

  void ResetSlots() { m_entries.assign(m_armies.GetSize(), {}); }
  bool Commit(int i, CLandList units, CLandList& total, bool bRetreatRoute);
  bool CommitQuarter(int i, CLandList& total, bool bRetreatRoute);
  CArmy* GetCollector() const;
  void Return(CLandList survivors, int nAmmunition, bool bAttack);

  CKavrelDoc& m_doc;
  CArmyArray m_armies;
  std::vector<CEntry> m_entries;  // one for each army
};
