#include "ai/unloading.h"

#include <algorithm>

#include "ai/fleets.h"
#include "ai/random_order.h"
#include "allies/arrivals.h"
#include "allies/reform_force.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "orders/fleet/sea_supply.h"
#include "platform/trace_lines.h"

namespace {

// They can't take what has been landed on the same day: with what is there they fill up when they leave, and with what
// their tankers carry. At sea storms or an enemy may forbid it.
void FillUp(CKavrelDoc& doc, const CBase& port, CForce& fleet) {
  const CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&port);
  for (CShip* pShip : fleet.GetShips())
    for (CArmy* p : armies)
      pShip->AddHeavyOil(p->m_Ready.TakeHeavyOil(pShip->m_pClass->m_nHeavyOil - pShip->m_nHeavyOil));
  CSeaSupply tankers(fleet);
  tankers.AutoSupply({.nSharing = CSeaSupply::kSmallFirst});
  tankers.Execute();
}

bool Leave(CKavrelDoc& doc, CForce& fleet, const CBase& port, int nVoyageMode, CStage& stage) {
  if (!SendHome(doc, fleet, port, nVoyageMode)) return false;
  if (CBase* const pHome = fleet.m_pDestination->AsBase(); nVoyageMode == kVoyageLandingReturn && pHome)
    pHome->m_bPortTraffic = true;
  Trace<kPortLeft>(fleet);
  FillUp(doc, port, fleet);
  GoOn(doc, fleet, stage);
  return true;
}

// Through the marines who hold the place: they keep what they lack, the rest is for everybody there. The heavy oil
// stays aboard for the way home unless it was sent for the base.
bool Unload(CKavrelDoc& doc, CBase& port, const CForce& fleet) {
  const auto unloadsAll = [&](const CShip& ship) {
    return IsTroopTransport(ship) || (fleet.m_bRefuellingFleet && ship.m_pClass->m_nType == kTanker);
  };
  const CShipArray loaded = fleet.GetShips().Select([&](const CShip& ship) {
    const CCarryList* const p = ship.m_pCargoList.get();
    return p && ship.IsNotMoved() && (unloadsAll(ship) ? !p->IsEmpty() : p->HasLightOil());
  });
  CArmy* const pMarines = doc.GetArmyArray().FindMarineAt(&port);
  CArmy* const pReceiver = pMarines ? pMarines : doc.GetArmyArray().FindUnattachedAt(&port);
  if (loaded.IsEmpty() || !pReceiver) return false;
  CArmy& goods = doc.AddArmy();
  goods.m_nType = CArmy::kReplacement;
  goods.m_nNationality = pReceiver->m_nNationality;
  goods.m_pBase = &port;
  goods.m_pReplenished = pReceiver;
  for (CShip* p : loaded) {
    if (unloadsAll(*p))
      goods.UnloadCargo(*p->m_pCargoList);
    else
      goods.UnloadLightOil(*p->m_pCargoList);
    p->SetMoved();
    Trace<kPortUnloads>(p, IsTroopTransport(*p) ? "積荷" : unloadsAll(*p) ? "タンカー全" : "軽油のみ");
  }
  Trace<kPortGoods>(goods);
  SupplyParentArmy(doc, goods);
  return true;
}

// Fills one of the ship's oils from the stock; what it took, or 0.
int Refuel(int& nAboard, int nFull, CMaterial& stock, int nMaterial) {
  const int n = stock.TakeAmount(nMaterial, std::max(nFull - nAboard, 0));
  nAboard += n;
  return n;
}

CShipArray GetEscorts(const CShipArray& ships) {
  return ships.Select([](const CShip& ship) {
    return ship.m_pClass->GetTypeGroup() == kGroupSmallWarship || ship.m_pClass->m_nType == kEscortCarrier;
  });
}

// Where no road leads elsewhere nobody else needs them.
bool TakeBackSurplus(const CBase& port, const CShipArray& ships, CArmy& unattached) {
  if (!port.HasNoNeighbour() || !ships.HasMerchant()) return false;
  bool bAny = false;
  for (CShip* p : ships) {
    if (p->IsMoved() || p->m_pClass->m_nCargo == 0 || p->LoadLandUnits(unattached.m_LandList, kReady).GetTotal() == 0)
      continue;
    bAny = true;
    p->SetMoved();
    Trace<kMarchLoads>(p, *p->m_pCargoList);
  }
  return bAny;
}

// After a landing: its troops go aboard again, but for those whom the marines have kept.
bool TakeBackTroops(const CShipArray& ships, CArmy& unattached) {
  const auto loadTroops = [&](CShip& ship) {
    const bool bLoaded = ship.LoadLandUnits(unattached.m_LandList, kBoth).GetTotal() > 0;
    unattached.m_LandList.RemoveEmptyEntries();
    return bLoaded;
  };
  bool bAny = false;
  for (CShip* p : ships) {
    const bool bTakesTroops = IsTroopTransport(*p) || IsLstOrLsd(*p);
    if (p->IsMoved() ||
        !(bTakesTroops ? loadTroops(*p) : p->m_pCargoList && unattached.UnloadLightOil(*p->m_pCargoList)))
      continue;
    p->SetMoved();
    Trace<kPortTakesBack>(p);
    bAny = true;
  }
  return bAny;
}

// What it does there, or null.
const char* WorkWith(CKavrelDoc& doc, CForce& fleet, CBase& port, CStage& stage) {
  const CShipArray ships = fleet.GetShips();
  CArmy* const pUnattached = doc.GetArmyArray().FindUnattachedAt(&port);
  Trace<kPortWork>(fleet, port, VoyageModeNames[fleet.m_nVoyageMode]);
  switch (fleet.m_nVoyageMode) {
    case kVoyageLandingUnload:
      if (!pUnattached || !TakeBackTroops(ships, *pUnattached))
        return Leave(doc, fleet, port, kVoyageLandingReturn, stage) ? "出港" : nullptr;
      fleet.EndMove();
      return "揚搭";
    case kVoyageSupplyPort: {
      const bool bUnloads = Unload(doc, port, fleet);
      Trace<kPortMerchants>(ships.HasMerchant() ? "がいる" : "はいない", bUnloads ? "あり" : "なし");
      bool bBusy = !bUnloads && pUnattached && TakeBackSurplus(port, ships, *pUnattached);
      if (pUnattached) bBusy |= ResupplyFromArmy(ships.HasMerchant() ? GetEscorts(ships) : ships, *pUnattached);
      bBusy |= LayMines(ships, port);
      if (bUnloads) return nullptr;  // and somebody else can do something in the same command
      fleet.m_nVoyageMode = kVoyageSupplyLoaded;
      // Who has lost all merchants has nothing to wait for.
      if (TraceUnless<kPortDone>(!bBusy)) return ships.HasMerchant() ? nullptr : WorkWith(doc, fleet, port, stage);
      fleet.EndMove();
      return "補給";
    }
    case kVoyageSupplyLoaded:
      return ships.All(std::mem_fn(&CShip::IsNotMoved)) && Leave(doc, fleet, port, kVoyageSupplyReturn, stage)
                 ? "出港"
                 : nullptr;
    default:
      return nullptr;
  }
}

}  // namespace

CAct WorkInPort(CKavrelDoc& doc, CStage& stage) {
  for (CForce* p : InRandomOrder(doc.GetForceArray())) {
    CBase* const pPort = p->m_pLink ? p->m_pLink->AsBase() : nullptr;
    if (!pPort || pPort->m_bOffMap || p->IsJapanese() || !p->m_bFleet || p->m_bSeaOperationDone ||
        doc.GetWeather().GetWeatherAt(*pPort) == kTyphoon)
      continue;
    const std::string strWho = p->m_strName + " " + pPort->m_strName + " ";  // it may be lost on its way home
    if (const char* const pszWhat = WorkWith(doc, *p, *pPort, stage)) return strWho + pszWhat;
  }
  return {};
}

bool ResupplyFromArmy(const CShipArray& ships, CArmy& army) {
  CMaterial& stock = army.m_Ready;
  bool bAny = false;
  const auto note = [&](CShip& ship, std::string_view what, int n) {
    if (n <= 0) return;
    ship.SetMoved();
    bAny = true;
    Trace<kPortFillsUp>(ship, what, n);
  };
  for (CShip* p : ships) {
    if (!p->IsNotMoved() || p->IsFullOil()) continue;
    note(*p, "軽油", Refuel(p->m_nLightOil, p->m_pClass->m_nLightOil, stock, kLightOil));
    note(*p, "重油", Refuel(p->m_nHeavyOil, p->m_pClass->m_nHeavyOil, stock, kHeavyOil));
    const int nNeeded = p->GetAmmunitionNeeded();
    if (nNeeded <= 0 || stock.GetAmmunitionAmount() < nNeeded) continue;
    stock.ConsumeAmmunition(nNeeded);
    p->RefillAmmunition();
    note(*p, "弾薬", nNeeded);
  }
  return bAny;
}

bool LayMines(const CShipArray& ships, CBase& base) {
  bool bAny = false;
  for (CShip* p : ships.GetShipsOfType(kSmallMinelayer)) {
    const int nSlot = p->m_pClass->FindMineLayerSlot();
    if (!p->IsNotMoved() || nSlot < 0 || !p->IsInAction(nSlot)) continue;
    const int nMines = p->GetMinesOfSalvo();
    base.AddSeaMines(nMines);
    p->UseSalvo(nSlot);
    p->SetMoved();
    bAny = true;
    Trace<kPortMines>(p, nMines);
  }
  return bAny;
}
