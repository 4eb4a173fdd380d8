// A battle on land: an attacker from next door or from the sea against the defenders of a base.
//
//   CLandBattle battle(doc, attack, defence);
//   const CLandBattleResult result = battle.Fight(screen);
//
// Every round both sides give an order, then they fire eight times: the heaviest guns first, rifles and bayonets last.
// Who withdraws is pursued once. Of the bases only the entrenchments and mines change, and who had stayed out of the
// battle flees from one that falls: what becomes of the survivors is for the operation to say.
#pragma once

#include <array>
#include <functional>
#include <string>

#include "combat/land/land_fire.h"
#include "doc/work/land_operation_work.h"
#include "ui/battle_screen.h"

class CBase;
class CBasePoint;
class CCarryList;
class CKavrelDoc;
class CLandBattle;
class CAlliedArmies;

struct CLandAttack {
  CBasePoint& source;  // a base, or the fleet of a landing
  CBase& target;
  CLandList force = {};
  int nAmmunition = 0;
  CAlliedArmies* pArmies = nullptr;   // the Allied ones that gave them: they take the survivors back
  const CCarryList* pDrop = nullptr;  // who of them has come down from the air
};

struct CLandDefence {
  CLandList force = {};
  int nAmmunition = 0;
  ELandPrediction prediction = kPredictRout;  // by which the Allies choose their tactics
};

enum ELandOrder {
  kNoLandOrder,
  kNormalAttack,
  kClearMines,
  kShatterPositions,
  kGeneralAttack,  // once in a battle
  kNightAttack,
  kAssault,
  kArmouredBreakthrough,
  kWithdrawal,
  kNormalDefence,
  kSally,  // once in a battle
  kCounterStrike,
  kAmbush,
  kHoldToDeath,  // never taken back
  kRetreat,
  kPursueDefender,  // these two are given by the battle alone
  kPursueAttacker
};

inline constexpr const char* LandOrderLabels[] = {"【通常攻撃】", "【地雷除去】", "【破砕射撃】", " 【総攻撃】 ",
                                                  "  【夜襲】  ", "  【突撃】  ", "【機甲突破】", "  【撤退】  ",
                                                  "【通常防御】", "  【逆襲】  ", "  【反撃】  ", "  【伏撃】  ",
                                                  "  【死守】  ", "  【退却】  ", "  【追撃】  ", ""};
constexpr const char* GetLandOrderLabel(int nOrder) { return LandOrderLabels[nOrder - kNormalAttack]; }

// The eight fires of a round.
enum ELandFire {
  kRange4Fire,
  kRange3Fire,
  kRange2Fire,
  kRotatingFire,
  kOtherMountFire,
  kFixedFire,
  kFirefight,
  kHandToHand,
  kLandFires
};

enum ELandBattleEnd { kAlliedBaseFell, kJapaneseBaseFell, kBaseHeld };

struct CLandBattleResult {
  ELandBattleEnd nEnd = kBaseHeld;
  std::array<CLandList, 2> aSurvivors;  // as used units
  std::array<int, 2> aAmmunition{};
  std::array<int, 2> aMorale{};
  bool bDecided = false;        // the defenders are gone: nobody withdraws
  bool bQuickDecision = false;  // in the first two rounds
};

class CLandBattleScreen : public CBattleScreen {
 public:
  // What the player orders his side for this round. Proposed is the order of the last one, or kNoLandOrder when it
  // can't be repeated. Testers may command the Allies, too: for them the computer's order is proposed.
  virtual ELandOrder ChooseOrder(CLandBattle& battle, int nSide, ELandOrder nProposed);
  virtual void ShowFire(const CLandBattle& /*battle*/) {}
  virtual void ShowLosses(const CLandBattle& /*battle*/) {}
  virtual void ShowResult(const CLandBattle& /*battle*/) {}
};

class CLandBattle {
 public:
  enum ESide { kAttacker, kDefender };
  static constexpr int kPursuit = -1;  // the round's number

  struct CSide {
    bool bJapanese = false;
    CLandList participants;  // as they came
    CLandList front;         // guns that reach no farther than 1
    CLandList support;
    CLandList rear;
    int nAmmunition = 0;
    int nMorale = 0;
    ELandOrder nOrder = kNoLandOrder;
    bool bShortOfAmmunition = false;  // once short, always short

    CLandList breakdowns;  // before the first round: out of the battle, not lost
    CLandList losses;      // of the last fire
    CLandList totalLosses;
    int nStartUnits = 0;  // of the front and its support, like the next
    int nRoundStartUnits = 0;
    int nRoundLosses = 0;

    // The last fire.
    int nAntiArmour = 0;
    int nAntiUnit = 0;
    int nAmmunitionUsed = 0;

    int GetUnits() const { return front.GetTotal() + support.GetTotal(); }
    CLandList GetBattleLine() const;  // the front and its support
    void Remove(const CLandList& units);
    void AddUnits(const CLandList& units);
  };

  // The units that an Allied defender has kept out of the battle: they are caught in the pursuit. Taken once.
  using CTakeReserves = std::function<CLandList()>;

  CLandBattle(CKavrelDoc& doc, const CLandAttack& attack, const CLandDefence& defence, CTakeReserves takeReserves = {});

  CLandBattleResult Fight(CLandBattleScreen& screen);

  // ---- what there is to see
  const CBasePoint& GetAttacker() const { return m_attacker; }
  CBase& GetBase() const { return m_base; }
  const CSide& GetSide(int nSide) const { return m_aSides[nSide]; }
  const CSide& GetPlayer() const { return m_aSides[m_aSides[kAttacker].bJapanese ? kAttacker : kDefender]; }
  int GetNationality(const CSide& side) const;  // whose men and weapons, of the Allies by the place
  bool IsHoldOrdered() const { return m_bHoldOrdered; }
  bool IsLanding() const;
  int GetRound() const { return m_nRound; }
  int GetRounds() const { return m_nRounds; }
  int GetFire() const { return m_nFire; }  // ELandFire
  int GetEntrenchmentRate() const { return m_nEntrenchmentRate; }
  int GetRoadClass() const { return m_nRoadClass; }  // 6 ashore
  int GetShattered() const { return m_nShattered; }  // entrenchments, by the last fire
  int GetMinesCleared() const { return m_nMinesCleared; }
  const CLandList& GetStragglers() const { return m_allStragglers; }
  int CountRecovered(const CLandEntry& stragglers) const;  // who have found their way back when all is over
  ELandBattleEnd GetEnd() const { return m_result.nEnd; }

  // ---- which orders are allowed, and what the computer would order: land_battle_tactics.cpp
  bool MayOrder(ELandOrder nOrder) const;
  ELandOrder ThinkAttackTactic() const;
  ELandOrder ThinkDefenceTactic() const;

 private:
  // ---- the course of it: land_battle.cpp
  void SurpriseFromTheAir(const CCarryList* pDrop);
  bool FightRound(CLandBattleScreen& screen);
  ELandOrder GetProposedOrder() const;
  void GiveOrders(CLandBattleScreen& screen);
  void TakeBase(CLandBattleScreen& screen);
  void Pursue(CLandBattleScreen& screen, int nPursuer);
  void JoinReserves();
  void Finish();

  // ---- losses without fire: land_battle_attrition.cpp
  int RoundByPlace(int nCount, double fPercent) const;
  void BreakDown(CLandBattleScreen& screen);
  double GetStraggleRate(const CLand& land) const;
  void LoseStragglers(CLandBattleScreen& screen);
  int LoseAmmunitionBeyond(const CLandList& rear);
  void LoseToMines(CLandBattleScreen& screen);
  void CheckMorale(CLandBattleScreen& screen);
  void EndRound(CLandBattleScreen& screen);

  // ---- fire: land_battle_fire.cpp
  struct CFire {
    CFireSums sums;
    CFireSums withoutBreakthrough;
    CTargetCounts targets;
  };
  bool IsPursuit() const { return m_nRound == kPursuit; }
  bool IsInForce(ELandOrder nAttack) const;  // an ambush takes the edge off some
  bool FightsHandToHand() const;
  CFireSums GetFireSums(const CSide& side, bool bBreakthrough) const;
  CTargetCounts GetTargets(const CSide& enemy) const;
  void ApplyOrders(CFire& attack, CFire& defence) const;
  void UseAmmunition(CSide& side, CFire fire);
  bool ComputeFire();
  void Hit(CSide& side, CLandList targets, int nFire);
  void ClearMines();
  void ComputeDamage();
  void ApplyDamage();
  void FireAll(CLandBattleScreen& screen);

  CKavrelDoc& m_doc;
  const CBasePoint& m_attacker;
  CBase& m_base;
  const ELandPrediction m_prediction;
  const CTakeReserves m_takeReserves;
  std::array<CSide, 2> m_aSides;
  CLandBattleResult m_result;

  const int m_nRounds;
  int m_nRound = 0;
  int m_nFire = 0;
  int m_nEntrenchmentRate = 0;
  int m_nRoadClass = 0;
  int m_nRetreatRoutes = 0;
  int m_nDroppedAmmunition = 0;  // from the air

  bool m_bGeneralAttackUsed = false;
  bool m_bSallyUsed = false;
  bool m_bHoldOrdered = false;
  bool m_bFired = false;
  bool m_bMoraleCollapses = false;  // the attacker's, when the round is over

  CLandList m_stragglers;  // of this round
  CLandList m_allStragglers;
  int m_nShattered = 0;
  int m_nMinesCleared = 0;
};
