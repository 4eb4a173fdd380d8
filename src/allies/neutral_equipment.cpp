#include "allies/neutral_equipment.h"

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace.h"

namespace {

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

// Replaces a part of the ready ones by their successors. The part is asked of the function: 4 for a quarter to 1 for
// all, -1 for none.
template <class T, class List, class GetPart>
void Update(List& list, GetPart getPart) {
  for (int i = list.GetListSize(); i-- > 0;) {
    T* pNewer = nullptr;
    const int nPart = getPart(*list[i].m_pType, pNewer);
    if (nPart <= 0 || !pNewer) continue;
    const int n = list[i].m_nReady / nPart;
    list[i].m_nReady -= n;
    list.Of(pNewer).m_nReady += n;
  }
  list.RemoveEmptyEntries();
}

}  // namespace

void UpdateNeutralArmies(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (CArmy* p : doc.GetArmyArray()) {
    const CNational* const pNation = GetNation(doc, *p);
    if (!pNation || (pNation->m_nState != kNeutralNation && pNation->m_nState != kFriendlyNeutral) || !p->m_pFixLand)
      continue;
    Update<CLand>(p->m_LandList, [&](const CLand& type, CLand*& pNewer) {
      return p->m_pFixLand->GetUpgradeStep(type, pNewer, header.m_nDate, header.m_nEndTurn);
    });
  }
}

void UpdateNeutralAircraft(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (CBase* p : doc.GetBaseArray())
    if (p->IsNeutral() && p->m_pAirCategory[0])
      Update<CAir>(p->m_AirList, [&](const CAir& type, CAir*& pNewer) {
        return p->GetSuccessorStage(&type, pNewer, header.m_nDate, header.m_nEndTurn);
      });
}
