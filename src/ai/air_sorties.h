// Aircraft of the computer player put together for one mission, from a base or from the carriers of a fleet. Who can go
// is selected, then taken while oil, bombs and the airfield last.
//
//   CMuster muster(doc, from, &CAirOrganize::AddBombingEntries);
//   muster.SetTarget(target, kBombingLow, kPortStrike);
//   muster.Select([&](CAirOrganize& group) { SelectBestBombFits(group, muster.GetKm()); });
//   muster.TakeBombers({kDiveBombing, kGlideBombing}, 80);
//   return Fly(doc, muster.Finish(), stage);
#pragma once

#include <functional>
#include <vector>

#include "ai/act.h"
#include "orders/air/air_sortie.h"

class CBase;
class CBasePoint;
class CKavrelDoc;
class CStage;

// In the order in which aircraft are preferred against ships.
enum EBombing { kDiveBombing, kTorpedoBombing, kGlideBombing, kLevelBombing };
using CBombings = std::vector<int>;

class CMuster {
 public:
  using CEntries = void (CAirOrganize::*)(const CAirList& list);
  using CSelect = std::function<void(CAirOrganize& group)>;
  using CFill = std::function<int(CAirOrganize& group, int& nLightOil, double& fBombs, int& nWanted, CAirForce& unit)>;

  CMuster(CKavrelDoc& doc, CBasePoint& from, CEntries entries);

  void SetTarget(CBasePoint& target, int nMission, int nStrikeKind = 0);  // and back home
  void SetDestination(CBase& base);                                       // a flight to stay there

  int GetKm() const { return m_sortie.pUnit->m_nRange; }
  CAirForce& GetUnit() { return *m_sortie.pUnit; }
  const CAirOrganizeArray& GetGroups() const { return m_sortie.groups; }
  int GetCount() const { return m_sortie.pUnit->GetAircraftCount(); }
  int GetDeck() const { return m_nDeck; }  // how many can start at all

  // Afresh each time. What the runway or deck doesn't bear is out in any case.
  void Select(const CSelect& select);
  void AddEntries(CBase& from, CEntries entries);  // for an escort of those that were listed for something else

  int Take(int nMost, const CFill& fill);
  int TakeBombers(const CBombings& bombings, int nMost);  // one kind after the other
  int TakeFarthest(int nMost);
  int TakeInOrder(int nMost);  // without bombs
  void TakeEscort(int nMost);  // fighters without bombs
  void TakeGuide();            // fighters alone would lose their way

  CAirSortie Finish() { return std::move(m_sortie); }

 private:
  struct CSource {
    CAirOrganize* pGroup;
    int nLaunchLevel;
    int nLightOil;  // tenths
    double fBombs;  // tons
  };
  void AddSource(CAirOrganize& group, const CAirList& list, CEntries entries, int nLaunchLevel, int nLightOil,
                 double fBombs);

  void FindSupplies(CBase& base);  // only when somebody takes off: most of what is thought of never flies

  CKavrelDoc& m_doc;
  CAirSortie m_sortie;
  std::vector<CSource> m_sources;
  int m_nDeck;
  bool m_bSupplied = false;
};

void SelectBestBombFits(CAirOrganize& group, int nKm);  // no float planes

// From a base nobody flies of whose type fewer than ten are ready.
void ExcludeRareTypes(CAirOrganize& group);

// How far the bombers of a place reach, by the types of which ten are ready. 0 km: there is none.
int GetStrikeReach(const CBasePoint& from);
int GetStrikeReach(const CAirList& list);

// The one way into the air. Returns "ﾗﾊﾞｳﾙ>ﾎﾟｰﾄﾓﾚｽﾋﾞｰ 45機", of a scout "偵察" instead.
CAct Fly(CKavrelDoc& doc, CAirSortie sortie, CStage& stage);

// How bombers get through: by day and low, high above the night fighters, or by night where they are missing.
struct CApproach {
  int nMission = kBombingLow;
  CBase* pFeared = nullptr;  // whose interceptors have decided it
};
CApproach ChooseApproach(CKavrelDoc& doc, const CAirForce& raid, bool bMayFlyHigh);
