#include "allies/convoys.h"

#include <initializer_list>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/national.h"
#include "doc/kavrel_doc.h"

namespace {
int CountMerchantsOf(CKavrelDoc& doc, std::initializer_list<const char*> aConvoys) {
  int n = 0;
  for (const char* pszName : aConvoys)
    if (const CForce* p = doc.GetForceArray().FindByName(pszName)) n += p->GetShips().CountMerchants();
  return n;
}
}  // namespace

int GetUsaConvoyRate(CKavrelDoc& doc) { return 60 + CountMerchantsOf(doc, {"米第１船団", "米第２船団"}); }

int GetUkConvoyRate(CKavrelDoc& doc) {
  const CNational* pAustralia = doc.GetNational(kNationAustralia);
  if (!pAustralia || !pAustralia->IsAlliedPower()) return 80 + CountMerchantsOf(doc, {"インド洋英船団"});
  return 60 + CountMerchantsOf(doc, {"インド洋英船団", "濠州英船団"});
}
