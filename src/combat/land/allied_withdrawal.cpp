/*
 * Clears a lost base of its Allied armies: CheckRetreatStack works out whether they would fit
 * elsewhere, WithdrawArmies moves them, and ClearParticipants empties them on the spot. Mobile and
 * railway units go one step back along their route. The unattached force serves the withdrawal as
 * a common pool: dissolved armies and surplus units join it, the moving armies load from its
 * stocks, and only then is it spread over the neighbours itself.
 */
#include "combat/land/allied_withdrawal.h"

#include <algorithm>
#include <vector>

#include "allies/reform_force.h"
#include "combat/land/allied_armies.h"
#include "combat/land/stragglers.h"
#include "data/forces/army_rute.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

std::vector<CBase*> GetAlliedNeighbours(const CBase& base) {
  std::vector<CBase*> neighbours;
  for (CBase* p : base.m_pAdjacentBase)
    if (p && p->IsAllied()) neighbours.push_back(p);
  return neighbours;
}

// The base before this one on the army's route; null when there is none that the Allies hold.
CBase* GetRetreatBase(const CArmy& army, const CBase& base) {
  // On a route of A, B and C, index 2 for C leads back to B. Index 0 has nothing before it, and -1
  // means no route or a base that isn't on it; both give null.
  const int i = army.m_pRute ? army.m_pRute->IndexOfBase(&base) : -1;
  CBase* p = i > 0 ? army.m_pRute->m_aBases.GetAt(i - 1) : nullptr;
  return p && p->IsAllied() ? p : nullptr;
}

const char* GetWhyNoRetreat(const CArmy& army, const CBase& base) {
  if (!army.m_pRute) return "ルートがない";
  if (army.m_pRute->IndexOfBase(&base) <= 0) return "進撃ルートの最初の位置なので後退先がない";
  return army.IsMobileForce() ? "後退先が連合ではない" : "後退先が非連合";
}

bool FollowsRoute(const CArmy& army) { return army.IsMobileForce() || army.IsRailwayUnit(); }

void DeleteArmy(CKavrelDoc& doc, CAlliedArmies& armies, CArmy* pArmy) {
  // The list lets go first, so it never holds an army that the document has dropped.
  armies.RemoveArmy(pArmy);
  doc.RemoveArmy(doc.GetArmyIndex(pArmy));
}

// One step back, with what it can carry of the supplies. Whom there is no room for joins the others.
void WithdrawArmy(CKavrelDoc& doc, CArmy& army, CBase& to, CArmy* pUnattached) {
  Trace<kWithdraws>(army, army.m_pRute, army.m_pBase, to);
  Trace<kWithdrawBefore>(army.m_LandList);
  // Has to come while m_pBase still names the old base, and before the count, so that stragglers
  // take up no room at the new one.
  ApplyStragglers(doc, army.m_LandList, *army.m_pBase, to);
  CLandList surplus;
  const int nRoom = GetRoomFor(doc, to), nUnits = army.m_LandList.GetTotalExceptRear();
  const int nSurplus = nUnits - nRoom;
  Trace<kWithdrawUnits>(nRoom, nUnits);
  // With room for 12 and 15 units left, the 3 cheapest go to surplus. They are lost when there is
  // no unattached force to take them.
  if (TraceIf<kWithdrawTooMany>(nSurplus > 0, nSurplus)) army.m_LandList.MoveCheapestUnits(nSurplus, surplus);
  army.m_pBase = &to;
  // The capacity below is asked for used units, so they must all be marked as used before it.
  army.MoveReadyToUsed();
  if (pUnattached) {
    pUnattached->m_LandList.Add(surplus);
    int nCarry = army.m_LandList.GetTransportCapacity(kUsed);
    Trace<kWithdrawCarries>(nCarry);
    // Ammunition loads first and may leave no space for the rest: with a capacity of 50, 30 used
    // and 40 ready, it takes 30 and then 20, and light oil and cement stay behind.
    for (const int nMaterial : {kAmmunition, kLightOil, kCement})
      for (CMaterial* pStock : {&pUnattached->m_Used, &pUnattached->m_Ready}) {
        const int n = pStock->TakeAmount(nMaterial, nCarry);
        army.m_Used.AddAmount(nMaterial, n);
        nCarry -= n;
      }
  }
  Trace<kWithdrawMoved>(army, to, army.m_LandList);
}

// A neighbour that takes in those who belong to no army.
struct CRefuge {
  CBase* pBase;
  CArmy* pArmy;
  int nRoom;
  // Newcomers are held apart from pArmy's own units until the stragglers have been taken off, so
  // that only those who marched lose men.
  CLandList units = {};
  CMaterial supplies = {};
  int nCarry = 0;
};

// One unit to each in turn, as long as there is room.
void SpreadUnits(CLandList& units, std::vector<CRefuge>& refuges) {
  units.RemoveEmptyEntries();
  // Ends after a round in which nobody was moved. Four units that need room, with rooms of 2 and
  // 1, go to the first refuge, the second and the first again; the last one stays in the list.
  for (bool bMoved = true; bMoved;) {
    bMoved = false;
    for (CRefuge& refuge : refuges) {
      const int i = units.FindHighestSeaCost();  // the heaviest first: light ones behind them may have to stay
      if (i < 0) break;
      const bool bNeedsRoom = !units[i].m_pType->IsRear();
      if (bNeedsRoom && refuge.nRoom == 0) continue;
      CLandList one;
      if (units.MoveUnits(i, 1, one) == 0) break;
      units.RemoveEmptyEntries();
      one.MoveAllReadyToUsed();
      refuge.units.Add(one);
      refuge.nRoom -= bNeedsRoom;
      bMoved = true;
    }
  }
}

// A ton with each in turn, as long as its units can carry more.
void SpreadSupplies(CArmy& unattached, std::vector<CRefuge>& refuges) {
  const auto takeOne = [&](CMaterial& supplies) {
    for (const int nMaterial : {kAmmunition, kLightOil})
      for (CMaterial* pStock : {&unattached.m_Ready, &unattached.m_Used})
        if (pStock->TakeAmount(nMaterial, 1)) {
          supplies.AddAmount(nMaterial, 1);
          return true;
        }
    return false;
  };
  for (bool bMoved = true; bMoved;) {
    bMoved = false;
    for (CRefuge& refuge : refuges)
      if (refuge.nCarry > 0 && takeOne(refuge.supplies)) {
        --refuge.nCarry;
        bMoved = true;
      }
  }
}

void SpreadUnattached(CKavrelDoc& doc, CArmy& unattached, const CBase& base) {
  std::vector<CRefuge> refuges;
  for (CBase* p : GetAlliedNeighbours(base))
    if (CArmy* pArmy = doc.GetArmyArray().FindUnattachedAt(p)) refuges.push_back({p, pArmy, GetRoomFor(doc, *p)});

  SpreadUnits(unattached.m_LandList, refuges);
  // Capacity is read from the units that arrive, and for every refuge before the first ton is
  // dealt, since SpreadSupplies goes round them all.
  for (CRefuge& refuge : refuges) {
    ApplyStragglers(doc, refuge.units, base, *refuge.pBase);
    refuge.pArmy->m_LandList.Add(refuge.units);
    refuge.nCarry = refuge.units.GetTransportCapacity(kUsed);
    Trace<kWithdrawTo>(refuge.pBase, refuge.nRoom, refuge.units);
    Trace<kWithdrawCarry>(refuge.pBase, refuge.nCarry);
  }
  SpreadSupplies(unattached, refuges);
  for (CRefuge& refuge : refuges) refuge.pArmy->m_Used.Add(refuge.supplies);
  // Whatever found no place is lost here.
  unattached.m_pBase = nullptr;
  unattached.Clear();
}

}  // namespace

bool CheckRetreatStack(CKavrelDoc& doc, const CBase& base) {
  const std::vector<CBase*> refuges = GetAlliedNeighbours(base);
  std::vector<int> aRooms;
  for (const CBase* p : refuges) {
    aRooms.push_back(GetRoomFor(doc, *p));
    Trace<kWithdrawRoom>(p, doc.GetArmyArray().GetTotalExceptRearAt(p), p->GetLandCapacity());
  }
  // An army with a route counts against its own refuge alone. The others may go to any neighbour,
  // so they are summed up and compared with the room left over.
  int nOthers = 0;
  for (const CArmy* p : doc.GetArmyArray().GetArmiesAt(&base)) {
    const int nUnits = p->m_LandList.GetTotalExceptRear();
    if (!FollowsRoute(*p)) {
      nOthers += nUnits;
      continue;
    }
    Trace<kWithdrawFrom>(p->IsRailwayUnit() ? "敷設" : "機動", p);
    const auto it = std::find(refuges.begin(), refuges.end(), GetRetreatBase(*p, base));
    // The first test keeps the end of the list from being used as an index; the second also books
    // the units, so that the next army finds less room.
    if (TraceIf<kWithdrawNowhere>(it == refuges.end(), p) ||
        TraceIf<kWithdrawNoRoom>((aRooms[it - refuges.begin()] -= nUnits) < 0, p))
      return false;
  }
  // A base over its limit counts as 0, so it doesn't eat up room elsewhere. With 5 and 2 left, 7
  // others fit and 8 don't.
  for (const int nRoom : aRooms) nOthers -= std::max(nRoom, 0);
  return TraceUnless<kWithdrawTooManyOthers>(nOthers <= 0);
}

void WithdrawArmies(CKavrelDoc& doc, CAlliedArmies& armies, const CBase& base) {
  CArmy* const pUnattached = armies.GetArmies().FindFirstUnattached();
  Trace<kWithdrawLost>();
  // A copy is walked, since DeleteArmy shortens the original.
  for (CArmy* p : CArmyArray(armies.GetArmies())) {
    if (FollowsRoute(*p) && !GetRetreatBase(*p, base)) {
      Trace<kWithdrawDissolved>(p, GetWhyNoRetreat(*p, base));
      if (pUnattached)
        p->TransferAllTo(*pUnattached);
      else
        p->Clear();
      // Without a base the army is passed over by the moves below.
      p->m_pBase = p->m_pDesignatedBase = nullptr;
      p->m_pRute = nullptr;
    }
    if (p->IsGarrisonForce() || p->IsMarineForce()) p->m_pBase = nullptr;
    if (TraceIf<kWithdrawDeleted>(p->IsReplacementForce(), p)) DeleteArmy(doc, armies, p);
  }
  // Mobile forces are served first, from stocks that all share.
  for (const bool bMobile : {true, false}) {
    Trace<kWithdrawKind>(bMobile ? "３" : "４", bMobile ? "機動" : "敷設");
    for (CArmy* p : armies.GetArmies())
      if (FollowsRoute(*p) && p->IsMobileForce() == bMobile && p->m_pBase)
        WithdrawArmy(doc, *p, *GetRetreatBase(*p, base), pUnattached);
  }
  Trace<kWithdrawKind>("５", "未所属");
  // Has to be last: by now the pool holds the dissolved armies and the surplus, and the moving
  // armies have loaded from its stocks.
  if (pUnattached) SpreadUnattached(doc, *pUnattached, base);
}

void ClearParticipants(CKavrelDoc& doc, CAlliedArmies& armies) {
  for (CArmy* p : CArmyArray(armies.GetArmies())) {
    // These keep their base, units and supplies. From all others units and supplies are wiped out,
    // not handed on.
    if (p->IsUsMainlandForce()) continue;
    p->m_pBase = nullptr;
    p->Clear();
    if (p->IsRailwayUnit()) {
      p->m_pDesignatedBase = nullptr;
      p->m_pRute = nullptr;
    }
    if (p->IsReplacementForce()) DeleteArmy(doc, armies, p);
  }
}
