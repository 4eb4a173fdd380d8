// Aircraft against aircraft: an air raid meets those that rise against it. The fastest groups of both sides fire first,
// and each group once.
//
//   CAirCombat combat(doc, raid, interceptors);
//   combat.Fight(screen);       // afterwards both units are without what was shot down or driven back
#pragma once

#include <array>
#include <string>

#include "data/forces/air_force.h"
#include "ui/battle_screen.h"

class CAirCombat;
class CKavrelDoc;

class CAirCombatScreen : public CBattleScreen {
 public:
  // After each category of groups, or only when all is over: so the player has set it.
  virtual bool ShowsEachCategory() const { return false; }
  virtual void ShowFire(const CAirCombat& /*combat*/) {}
};

class CAirCombat {
 public:
  enum ESide { kRaid, kInterceptors };
  static constexpr int kSlots = CAirForceData::kSlots;
  static constexpr int kNeverFires = -1;

  struct CGroup {
    int nInitiative = kNeverFires;
    int nCategory = kNeverFires;  // 0 fires first
    // Since the last look at it:
    int nEngaged = 0;
    int nShotDown = 0;
    int nDrivenBack = 0;
  };

  CAirCombat(CKavrelDoc& doc, CAirForce& raid, CAirForce& interceptors);

  void Fight(CAirCombatScreen& screen);

  // ---- what there is to see
  const CAirForce& GetUnit(int nSide) const { return *m_aUnits[nSide]; }
  const CGroup& GetGroup(int nSide, int nSlot) const { return m_aGroups[nSide][nSlot]; }
  int GetSkill(int nSide) const { return m_aSkills[nSide]; }
  bool IsHigh() const { return m_bHigh; }
  std::string GetLossText() const;

 private:
  struct CLosses {
    int nDead = 0;
    int nBack = 0;
    void operator+=(const CLosses& more) {
      nDead += more.nDead;
      nBack += more.nBack;
    }
  };
  using CPool = std::array<std::array<CLosses, kSlots>, 2>;

  int GetLastCategory() const;  // of the groups that are still there
  bool Fires(int nCategory) const;
  int GetManoeuvre(int nSide, const CAir& type) const;
  void SetUpCategories();
  void FireCategory(int nCategory);
  void FireGroup(int nSide, int nSlot, CPool& pool);
  void FireAt(int nSide, int nSlot, int nTarget, int nAttackers, CPool& pool);
  void Apply(const CPool& pool);
  void ClearTallies();

  CKavrelDoc& m_doc;
  std::array<CAirForce*, 2> m_aUnits;
  std::array<std::array<CGroup, kSlots>, 2> m_aGroups;
  std::array<int, 2> m_aSkills{};
  const bool m_bHigh;
};
