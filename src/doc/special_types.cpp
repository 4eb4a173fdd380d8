/*
 * Finds campaign records by name once and keeps them in global pointers, so that rules compare
 * pointers instead of texts. Two tables tie each pointer to its name, and both the caching and the
 * forgetting walk these tables. Caching has to be repeated when the records are replaced, and a
 * record that goes has to be forgotten first.
 */
#include "doc/special_types.h"

#include <string_view>

#include "data/forces/air_array.h"
#include "data/forces/ship.h"
#include "data/forces/us_class_names.h"
#include "doc/kavrel_doc.h"

CClass* g_pTroopTransportClass = nullptr;
CClass* g_pHugeTransportClass = nullptr;
CClass* g_pLstClass = nullptr;
CClass* g_pLsdClass = nullptr;
CClass* g_pAlliedMediumTankerClass = nullptr;
CClass* g_pOldDestroyerClass = nullptr;
CClass* g_pAlliedCargoClass = nullptr;
CClass* g_pAlliedSlowTankerClass = nullptr;
CAir* g_pB29Type = nullptr;
CAir* g_pB32Type = nullptr;
CAir* g_pB36Type = nullptr;
CAir* g_pPbyType = nullptr;

namespace {

template <class T>
struct CSpecialType {
  // A reference to the global itself, so that even the const tables can set it.
  T*& pType;
  std::string_view name;
};

// A type needs a row to be found: without one its pointer stays null.
const CSpecialType<CClass> kClasses[] = {
    {g_pTroopTransportClass, "兵員輸送船"},
    {g_pHugeTransportClass, "超大型輸送船"},
    {g_pLstClass, "LST"},
    {g_pLsdClass, "LSD"},
    {g_pAlliedMediumTankerClass, "連合中速ﾀﾝｶｰ"},
    {g_pOldDestroyerClass, us_class::kOldDestroyer},
    {g_pAlliedCargoClass, "連合貨物船"},
    {g_pAlliedSlowTankerClass, "連合低速ﾀﾝｶｰ"},
};
const CSpecialType<CAir> kAirs[] = {
    {g_pB29Type, "B29重爆"}, {g_pB32Type, "B32重爆"}, {g_pB36Type, "B36重爆"}, {g_pPbyType, "PBY飛行艇"}};

template <class T, size_t N, class Array>
void Cache(const CSpecialType<T> (&types)[N], const Array& records) {
  for (const CSpecialType<T>& type : types) type.pType = records.FindByName(type.name);
}

}  // namespace

// Without the null test a ship with no class would match when the campaign lacks the type.
bool IsTroopTransport(const CShip& ship) { return g_pTroopTransportClass && ship.m_pClass == g_pTroopTransportClass; }

bool IsLstOrLsd(const CShip& ship) {
  return ship.m_pClass && (ship.m_pClass == g_pLstClass || ship.m_pClass == g_pLsdClass);
}

bool IsHugeTransport(const CShip& ship) { return g_pHugeTransportClass && ship.m_pClass == g_pHugeTransportClass; }

void CacheSpecialTypes(CKavrelDoc& doc) {
  Cache(kClasses, doc.GetClassArray());
  Cache(kAirs, doc.GetAirArray());
}

void ForgetSpecialType(const void* pType) {
  for (const CSpecialType<CClass>& type : kClasses)
    if (type.pType == pType) type.pType = nullptr;
  for (const CSpecialType<CAir>& type : kAirs)
    if (type.pType == pType) type.pType = nullptr;
}
