/*
 * Changes the equipment of neutral armies and bases over to newer types. Both updates walk the
 * stocks, ask for each type whether a step towards its successor is due at this turn, and move a
 * share of the ready units to the successor. GetStep holds the timetable for both; land weapons
 * find their successor through the blocks of the army's table, aircraft through the categories of
 * the base. The steps are tied to exact turns, so the updates have to run every turn, and once
 * only.
 */
#include "allies/neutral_equipment.h"

#include <algorithm>

#include "data/forces/air_category.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// Null for any other nationality; the caller leaves such armies alone.
CNational* GetNation(CKavrelDoc& doc, const CArmy& army) {
  switch (army.m_nNationality) {
    case kAmerican:
      return doc.GetNational(kNationUsa);
    case kBritish:
      return doc.GetNational(kNationBritain);
    case kChinese:
      return doc.GetNational(kNationChina);
    case kSoviet:
      return doc.GetNational(kNationSovietUnion);
    default:
      return nullptr;
  }
}

// A new type replaces the one before it in the first half of the time until the type after it appears, in four steps.
// What is due at the turn: 4 for a quarter of what is left to 1 for all of it, -1 for nothing. The types of the Allies
// appear when their development points, as a date, come up.
template <class Type>
int GetStep(const Type& newer, const Type* pLater, int nTurn, int nLimit) {
  const int nAppeared = newer.m_nRequiredPoints;
  // Without a later type the change is planned as if one came 120 turns on, or at nLimit if that
  // is earlier.
  const int nReplaced = pLater ? pLater->m_nRequiredPoints : std::min(nAppeared + 120, nLimit);
  // Dividing by 8 puts four steps into the first half. A type of turn 100 with a successor at 180
  // has steps of 10: turn 110 gives 4, 120 gives 3, 130 gives 2 and 140 gives 1.
  const int nStep = (nReplaced - nAppeared) / 8;
  for (int i = 1; i <= 4; ++i)
    if (nTurn == nAppeared + i * nStep) return 5 - i;
  return -1;
}

// pNewer is set as soon as a producible successor exists, even if no step is due, and stays as it
// was otherwise. Callers may use it only when the result is positive.
int GetUpgradeStep(const CFixLand& table, const CLand& type, CLand*& pNewer, int nTurn, int nLimit) {
  const int nSlot = table.FindBlockSlot(type);
  if (nSlot < 0) return -1;
  const CLandBlock& block = *table.m_aBlocks[nSlot].m_pBlock;
  CLand* pNext = block.GetNext(&type);
  if (!pNext || !pNext->IsMassProducible()) return -1;
  pNewer = pNext;
  return GetStep<CLand>(*pNext, block.GetNext(pNext), nTurn, nLimit);
}

// Part 4 becomes the value 0 and part 1 the value 3, so this depends on the order of EStockShare.
EStockShare GetStepShare(int nPart) { return static_cast<EStockShare>(4 - nPart); }

}  // namespace

void UpdateNeutralArmies(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  Trace<kNeutralArmies>(header.m_nDate, header.m_nEndTurn);
  for (CArmy* p : doc.GetArmyArray()) {
    const CNational* const pNation = GetNation(doc, *p);
    if (!pNation || (pNation->m_nState != kNeutralNation && pNation->m_nState != kFriendlyNeutral) || !p->m_pFixLand)
      continue;
    // Walks a copy, because the body changes the army's own list. A type that first comes in here
    // isn't visited in the same pass.
    for (const CLandEntry& entry : CLandList(p->m_LandList)) {
      CLand* pNewer = nullptr;
      const int nPart = GetUpgradeStep(*p->m_pFixLand, *entry.m_pType, pNewer, header.m_nDate, header.m_nEndTurn);
      if (nPart <= 0) continue;
      Trace<kNeutralWeapons>(p, entry.m_pType, pNewer);
      CLandList& units = p->m_LandList;
      // Read from the live list and not from the copy: an earlier entry may have added units to
      // this type.
      const int n = GetShare(units.Of(entry.m_pType).m_nReady, GetStepShare(nPart));
      units.Of(entry.m_pType).m_nReady -= n;
      if (n != 0) units.Of(pNewer).m_nReady += n;
    }
    p->m_LandList.RemoveEmptyEntries();
  }
}

// Follows the same rules for pSuccessor as GetUpgradeStep does for pNewer.
int GetSuccessorStage(const CBase& base, const CAir& type, CAir*& pSuccessor, int nDate, int nLimit) {
  const int nSlot = base.FindCategorySlot(&type);
  if (nSlot < 0) return -1;
  const CAirCategory& category = *base.m_pAirCategory[nSlot];
  CAir* const pNext = category.GetNextType(&type);
  if (!pNext || pNext->m_nDevelopmentState != CAir::kProducible) return -1;
  pSuccessor = pNext;
  return GetStep<CAir>(*pNext, category.GetNextType(pNext), nDate, nLimit);
}

void UpdateNeutralAircraft(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsNeutral() || !p->m_pAirCategory[0]) continue;
    for (const CAirEntry& entry : CAirList(p->m_AirList)) {
      CAir* pNewer = nullptr;
      const int nPart = GetSuccessorStage(*p, *entry.m_pType, pNewer, header.m_nDate, header.m_nEndTurn);
      if (nPart <= 0) continue;
      if (CheckFlags[CF_INFORMATION_RATE100])
        Tell(Format("中立根拠地の[%s⇒%s]差し替えを行います（ﾚﾍﾞﾙ:%d)", entry.m_pType->m_strName, pNewer->m_strName,
                    4 - nPart));
      // The shares even out: 100 aircraft lose 100 / 4, then 75 / 3, 50 / 2 and 25 / 1, which is
      // 25 at each step.
      Trace<kNeutralAircraft>(p, entry.m_pType, entry.m_nReady / nPart, pNewer);
      p->m_AirList.ConvertReadyShare(entry.m_pType, pNewer, GetStepShare(nPart));
    }
  }
}
