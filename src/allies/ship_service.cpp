/*
 * Fills up Allied ships that lie in port and haven't moved. Four ports beyond the map give without
 * payment; at Allied bases on the map the armies pay, and a ship gets all that it lacks or
 * nothing. Ships are served in list order, so earlier ones may use up what later ones need.
 */
#include "allies/ship_service.h"

#include <map>

#include "data/forces/army_array.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "doc/kavrel_doc.h"

namespace {

void FillUp(CShip& ship) {
  ship.m_nHeavyOil = ship.m_pClass->m_nHeavyOil;
  ship.m_nLightOil = ship.m_pClass->m_nLightOil;
  ship.RefillAmmunition();
}

// The armies of a base that supply ships, as those pay that are asked for materials.
CArmyArray GetSuppliers(CKavrelDoc& doc, const CBase& base) {
  const CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  CArmyArray suppliers;
  for (CArmy* p : {armies.FindFirstUnattached(), armies.FindFirstGarrison(), armies.FindFirstMarine()})
    if (p) suppliers.Add(p);
  return suppliers;
}

// All that the ship lacks, or nothing.
void FillUpFrom(CArmyArray& suppliers, CShip& ship) {
  const int nHeavyOil = ship.m_pClass->m_nHeavyOil - ship.m_nHeavyOil;
  const int nLightOil = ship.m_pClass->m_nLightOil - ship.m_nLightOil;
  const int nAmmunition = ship.GetAmmunitionNeeded();
  // All three stocks are checked before any is touched: a ship short of 50 heavy and 10 light oil
  // takes nothing from stocks of 50 and 9.
  if (suppliers.SumReadyHeavyOil() < nHeavyOil || suppliers.SumReadyLightOil() < nLightOil ||
      suppliers.SumReadyAmmunition() < nAmmunition)
    return;
  suppliers.ConsumeHeavyOil(nHeavyOil);
  suppliers.ConsumeLightOil(nLightOil);
  suppliers.ConsumeAmmunition(nAmmunition);
  FillUp(ship);
}

}  // namespace

void ServiceAlliedShips(CKavrelDoc& doc) {
  std::map<const CBase*, CArmyArray> suppliers;  // to gather them takes long
  for (CShip* p : doc.GetShipArray()) {
    const CBase* pBase = p->GetBase();
    if (!pBase || p->IsJapanese() || !p->IsNotMoved()) continue;
    // Ships here are filled up but not marked as moved, unlike those in the other ports.
    if (pBase == doc.GetOffMapBase(kUsWestPort) || pBase == doc.GetOffMapBase(kMadagascar)) {
      FillUp(*p);
    } else if (pBase == doc.GetOffMapBase(kUsEastPort) || pBase == doc.GetOffMapBase(kBritishPort)) {
      FillUp(*p);
      p->SetMoved();
    } else if (!pBase->m_bOffMap && pBase->IsAllied()) {
      const auto [it, bNew] = suppliers.try_emplace(pBase);
      if (bNew) it->second = GetSuppliers(doc, *pBase);
      FillUpFrom(it->second, *p);
      // Set even if the stocks didn't suffice and the ship got nothing.
      p->SetMoved();
    }
  }
}
