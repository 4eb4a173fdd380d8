#include "orders/fleet/opening_classes.h"

#include <array>
#include <string_view>

#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/ship.h"
#include "doc/kavrel_doc.h"

namespace {

constexpr const char* kCarrierTypes[] = {"零戦21型", "99式艦爆11型", "97式艦攻3型"};
constexpr struct {
  std::string_view strClass;
  std::array<int, std::size(kCarrierTypes)> aCounts;
} kAirGroups[] = {
    {"赤城", {21, 18, 27}},      {"赤城:対空", {24, 24, 27}}, {"加賀", {21, 27, 27}},
    {"赤城:新造", {20, 20, 20}}, {"加賀:新造", {20, 20, 20}}, {"加賀:対空", {27, 27, 30}},
    {"長門:空母", {18, 18, 24}}, {"紀伊:空母", {30, 30, 30}}, {"浅間:空母", {36, 36, 36}},
};

void Embark(CKavrelDoc& doc, CShip& ship, std::string_view type, int n) {
  CAir* const pType = doc.GetAirArray().FindByName(type);
  if (pType && ship.m_pAirList) ship.m_pAirList->Of(pType).m_nReady = n;
}

}  // namespace

std::vector<CClass*> GetOpeningClasses(const CShip& ship) {
  std::vector<CClass*> aClasses = {ship.m_pClass};
  for (const CClass::CRefit& refit : ship.m_pClass->m_aRefits)
    if (refit.m_pClass) aClasses.push_back(refit.m_pClass);
  return aClasses;
}

void BeginWithClass(CKavrelDoc& doc, CShip& ship, CClass& shipClass) {
  ship.m_pClass = &shipClass;
  ship.InitFromClass();
  if (shipClass.GetTypeGroup() != kGroupCarrier) {
    if (shipClass.m_nAircraft > 0 && shipClass.m_bShipSeaplanes)
      Embark(doc, ship, shipClass.m_nType == kAviationBattleship ? "零式水観" : "零式水偵", shipClass.m_nAircraft);
    return;
  }
  for (const auto& group : kAirGroups)
    for (size_t i = 0; group.strClass == shipClass.m_strName && i < std::size(kCarrierTypes); ++i)
      Embark(doc, ship, kCarrierTypes[i], group.aCounts[i]);
}
