/*
 * Runs the shipyards' phase for either the central or the local yards: asking about finished
 * ships, extending docks, and the turn's scrapping, building and repairing. Work does the turn in
 * both modes: Forecast runs it on copies of the stocks to fill the sums and the shortage marks,
 * and Finish runs it on the real ones. The orders given in between live in the dock slots and in
 * the yards' m_bExpanding, so a forecast is out of date after each change. A ship is commissioned
 * once, whichever path finds it finished.
 */
#include "production/ship_building.h"

#include <algorithm>

#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "doc/railways.h"
#include "orders/fleet/scuttle.h"
#include "production/workplaces.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

namespace {

std::string Where(const CShip& ship, const CBase& yard) { return ship.GetFullName() + "(" + yard.GetName() + ")"; }

// What the ship is made of.
EMaterial GetHullMaterial(const CClass& type) { return type.m_bConcrete ? kCement : kIron; }

struct CScrapping {
  int nUpper;  // what is left of the ship afterwards
  int nLower;
  int nSteps;  // removed
};

// Work goes into the lower structure first, one point a step, and only the surplus into the upper,
// at kWorkOfUpper a step. With 10 of work and a lower structure of 4, 6 are left for the upper; a
// remainder too small for a whole step is lost. With the setting off, the whole ship goes at once.
CScrapping ScrapOneTurn(const CSinarioHeader& header, const CClass& type, int nUpper, int nLower) {
  if (!header.IsOn(kSetShipScrapping)) return {0, 0, nUpper + nLower};
  const int nWork = 2 * GetRepairWork(header, type);
  const int nLeftOver = std::max(nWork - nLower, 0);
  const int nNewLower = std::max(nLower - nWork, 0), nNewUpper = std::max(nUpper - nLeftOver / CShip::kWorkOfUpper, 0);
  return {nNewUpper, nNewLower, nUpper + nLower - nNewUpper - nNewLower};
}

// Three quarters, rounded down: 5 steps give 3 iron. Concrete hulls give none.
int GetIronOfScrap(const CClass& type, int nSteps) { return type.m_bConcrete ? 0 : nSteps * 3 / 4; }

int DivideUp(int n, int nBy) { return (n + nBy - 1) / nBy; }

}  // namespace

int GetTurnsOfDockWork(const CSinarioHeader& header, const CDockSlot& slot) {
  // These marks are set by the forecast, so the answer is only as fresh as the last one. They are
  // tested before the ship, because an ordered midget can be short of iron without there being a
  // ship in the slot.
  if (slot.m_bIronShort || slot.m_bCementShort) return -1;
  if (!slot.m_pShip) return 0;
  const CShip& ship = *slot.m_pShip;
  const CClass& type = *ship.m_pClass;
  // This turn counts as 0: 10 steps at 4 a turn take 3 turns, which gives 2, or 3 if the dock is
  // paused. A rate of 0 would never finish.
  const auto count = [&](int nSteps, int nRate) {
    return nRate <= 0 ? -1 : std::max(DivideUp(nSteps, nRate) - 1, 0) + slot.m_bPaused;
  };
  switch (slot.m_nJob) {
    case kDockNewShip:
      return count(ship.GetMissingSteps(), type.m_nBuildSize);
    case kDockRepair:
    case kDockRefit:
      return count((type.m_nUpper - ship.m_nUpper) * CShip::kWorkOfUpper + type.GetMaxLowerStructure() - ship.m_nLower,
                   GetRepairWork(header, type));
    case kDockScrapping: {
      int nTurns = 0;
      // The 1 only lets the loop start. After that, a turn that removes nothing ends it, which
      // would otherwise run for ever.
      CScrapping rest{ship.m_nUpper, ship.m_nLower, 1};
      for (; rest.nUpper + rest.nLower > 0 && rest.nSteps > 0; ++nTurns)
        rest = ScrapOneTurn(header, type, rest.nUpper, rest.nLower);
      return std::max(nTurns - 1, 0);
    }
    default:
      return 0;
  }
}

bool HasRoomForDock(int nProductionPower, int nSize) {
  return nProductionPower + CDock::GetSizeCapacity(nSize) <= kMostProductionPower;
}

CShipBuilding::CShipBuilding(CKavrelDoc& doc, bool bCentral) : m_doc(doc), m_bCentral(bCentral) {
  // The links must be marked first, since the loop below sorts the yards by them.
  MarkRailLinksToTokyo(doc);
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsJapanese() || p->m_nFactoryKind != kShipyard || p->m_bRailLinked != bCentral) continue;
    // Every yard in the list gets a dock here, so the other methods use m_Dock without testing it.
    if (!p->m_Dock) p->m_Dock.emplace();
    m_aYards.push_back(p);
  }
}

void CShipBuilding::Report(CBase& yard, const std::string& strText) {
  if (onNews) onNews(yard);
  Tell(strText);
}

// True only the first time for a ship. The flag keeps it from being counted again when a later
// turn finds it still lying finished in its dock.
bool CShipBuilding::Commission(CShip& ship) {
  if (!ship.m_bUnderConstruction) return false;
  ship.m_bUnderConstruction = false;
  m_doc.GetSinarioHeader().m_totalCommissioned.CountShipDetailed(ship);
  return true;
}

void CShipBuilding::AskForFinishedShips() {
  for (CBase* pYard : m_aYards)
    for (int i = 0; i < CDock::kSlots; ++i) {
      const CDockSlot& slot = pYard->m_Dock->m_aSlots[i];
      const char* const pszDone = slot.m_nJob == kDockNewShip  ? "完成\n"
                                  : slot.m_nJob == kDockRepair ? "修理完了\n"
                                  : slot.m_nJob == kDockRefit  ? "改装完了\n"
                                                               : nullptr;
      // Scrapping and empty slots have no text and are passed over. A ship that the player leaves
      // in its dock is asked about again at the next call.
      if (!slot.m_pShip || !pszDone || slot.m_pShip->GetMissingSteps() > 0) continue;
      Commission(*slot.m_pShip);
      if (onNews) onNews(*pYard);
      if (AskYesNo(Where(*slot.m_pShip, *pYard) + pszDone + "出渠しますか？") == 1)
        CDockOrders(m_doc, *pYard, i).Undock();
    }
}

// ---- docks

bool CShipBuilding::IsDockBegun(const CBase& yard) { return yard.m_Dock->FindUnderConstruction() >= 0; }

CRefusal CShipBuilding::CheckExpansion(const CBase& yard) {
  // Refreshes the sums that GetStockpileAfterwards uses, so that central yards are measured by
  // what the orders given so far leave over.
  Forecast();
  const CMaterial stocks = m_bCentral ? GetStockpileAfterwards() : yard.m_StockNotMoved;
  if (stocks.GetIronAmount() < yard.GetFactoryExpansionIronCost(false)) return kNoIron;
  if (stocks.GetCementAmount() < yard.GetFactoryExpansionCementCost(false)) return kNoCement;
  if (yard.m_nCivilLevel < kCivilLevelToExpand) return "民度不足";
  const auto& aSlots = yard.m_Dock->m_aSlots;
  // A dock under construction already occupies a slot. A yard building its last one therefore
  // counts as full, but must still be allowed to go on, hence the test of IsDockBegun.
  const bool bFull = std::all_of(aSlots.begin(), aSlots.end(), [](auto& slot) { return slot.m_nSize != kNoDock; });
  return bFull && !IsDockBegun(yard) ? "工場生産力最大" : nullptr;
}

bool CShipBuilding::Expand(CBase& yard, int nSize) {
  if (!IsExpansionTurn(m_doc) || yard.m_bExpanding || CheckExpansion(yard)) return false;
  // The size matters only for a new dock; with one already begun it is ignored, and without one
  // the default kNoDock is refused.
  if (!IsDockBegun(yard)) {
    if (nSize == kNoDock || !HasRoomForDock(yard.m_nProductionPower, nSize)) return false;
    yard.m_Dock->Start(nSize);
  }
  yard.m_bExpanding = true;
  Forecast();
  NotifyDataChanged(kBaseChanged, &yard);
  return true;
}

// What is built already stays for a later order.
bool CShipBuilding::CancelExpansion(CBase& yard) {
  if (!IsExpansionTurn(m_doc) || !yard.m_bExpanding) return false;
  // Only a dock on which nothing has been built yet is given up altogether.
  if (yard.m_Dock->m_nProgress == 0) yard.m_Dock->CancelConstruction();
  yard.m_bExpanding = false;
  Forecast();
  NotifyDataChanged(kBaseChanged, &yard);
  return true;
}

// ---- this turn's work

void CShipBuilding::Forecast() {
  // A forecast during Finish would also reset the sums that the real work is still adding up.
  if (!m_bFinishing) Work(true);  // news repaint the screen in the midst of the work
}

void CShipBuilding::Finish() {
  m_bFinishing = true;
  Work(false);
  m_bFinishing = false;
  m_needed.Reset();  // it is spent
  m_returned.Reset();
  ClosePhaseNews(m_doc);
}

CMaterial CShipBuilding::GetStockpileAfterwards() const {
  CMaterial after = m_doc.GetSinarioHeader().m_Stockpile;
  // During Finish the stockpile is already being drawn on, so subtracting the needs would count
  // them twice. Finish clears the sums afterwards for the same reason.
  if (m_bFinishing) return after;
  after.Subtract(m_needed);
  after.Add(m_returned);
  return after;
}

// The forecast is the same work on copies of the stocks; no ship and no yard changes.
void CShipBuilding::Work(bool bForecast) {
  CMaterial& stockpile = m_doc.GetSinarioHeader().m_Stockpile;
  std::vector<CMaterial> aCopies;
  for (const CBase* p : m_aYards) aCopies.push_back(m_bCentral ? stockpile : p->m_StockNotMoved);
  const auto forAll = [&](auto work) {
    for (size_t i = 0; i < m_aYards.size(); ++i) {
      CBase& yard = *m_aYards[i];
      // Central yards all draw on the first copy, so what one yard uses is missing for those after
      // it, just as in the real stockpile. Local yards have a copy each.
      CMaterial& copy = aCopies[m_bCentral ? 0 : i];
      work(yard, bForecast    ? CStocks{copy, copy}
                 : m_bCentral ? CStocks{stockpile, stockpile}
                              : CStocks{yard.m_StockNotMoved, yard.m_StockMoved});
    }
  };

  m_needed.Reset();
  m_returned.Reset();
  for (CBase* p : m_aYards) p->m_Dock->ClearWork();
  // The order of the three passes decides who gets scarce material. Scrapping comes first, so that
  // its iron is in the central stockpile before anything is built; docks come next, and ships get
  // what is left. Within a pass, earlier yards and slots have the first claim.
  forAll([&](CBase& yard, const CStocks& stocks) {
    for (CDockSlot& slot : yard.m_Dock->m_aSlots)
      if (slot.m_pShip && slot.m_nJob == kDockScrapping && !slot.m_bPaused) Scrap(yard, slot, stocks, bForecast);
  });
  forAll([&](CBase& yard, const CStocks& stocks) {
    if (yard.m_bExpanding) BuildDock(yard, stocks, bForecast);
  });
  forAll([&](CBase& yard, const CStocks& stocks) {
    for (CDockSlot& slot : yard.m_Dock->m_aSlots) {
      if (slot.m_bPaused) continue;
      // A midget is only an order without a ship, so it is looked for first. Repairs use no
      // stocks, and the forecast can leave them out.
      if (slot.m_pOrder)
        OrderMidget(slot, stocks, bForecast);
      else if (slot.m_pShip && slot.m_nJob == kDockNewShip)
        BuildShip(yard, slot, stocks, bForecast);
      else if (slot.m_pShip && (slot.m_nJob == kDockRepair || slot.m_nJob == kDockRefit) && !bForecast)
        RepairShip(yard, slot);
    }
  });
}

void CShipBuilding::Scrap(CBase& yard, CDockSlot& slot, const CStocks& stocks, bool bForecast) {
  CShip& ship = *slot.m_pShip;
  const CScrapping rest = ScrapOneTurn(m_doc.GetSinarioHeader(), *ship.m_pClass, ship.m_nUpper, ship.m_nLower);
  const int nIron = GetIronOfScrap(*ship.m_pClass, rest.nSteps);
  stocks.to.AddAmount(kIron, nIron);
  m_returned.AddAmount(kIron, nIron);
  // Up to here only stocks and sums have changed, which is all that a forecast may do; the ship is
  // touched below.
  if (bForecast) return;

  ship.m_nUpper = rest.nUpper;
  ship.m_nLower = rest.nLower;
  if (ship.GetSteps() > 0) return MoveIntoYard(m_doc, ship, yard);  // its fleet may sail before this is done
  // The news names the ship, so it is told before the ship is scuttled.
  Report(yard, Where(ship, yard) + "解体完了");
  slot.ClearJob();
  ScuttleShip(m_doc, ship);
}

void CShipBuilding::BuildDock(CBase& yard, const CStocks& stocks, bool bForecast) {
  const int nIron = yard.GetFactoryExpansionIronCost(false), nCement = yard.GetFactoryExpansionCementCost(false);
  // The amount isn't tested here; CheckExpansion did so when the order was given, and docks are
  // served before ships.
  stocks.from.SubtractAmount(kIron, nIron);
  stocks.from.SubtractAmount(kCement, nCement);
  m_needed.AddAmount(kIron, nIron);
  m_needed.AddAmount(kCement, nCement);
  if (bForecast) return;

  const int nStep = yard.GetFactoryExpansionStep(false);
  yard.m_nProductionPower += nStep;
  yard.DecrementCivilLevel();
  CDock& dock = *yard.m_Dock;
  dock.AddConstructionWork(nStep);
  const int nSlot = dock.FindUnderConstruction();
  if (nSlot < 0 || dock.m_nProgress < dock.GetCapacity(nSlot)) return;
  dock.m_nProgress = 0;
  dock.m_aSlots[nSlot].m_bUnderConstruction = false;
  // The power is set anew from the docks' capacity, so a last step that went beyond what the dock
  // needed leaves no surplus: progress 105 of 100 doesn't leave 5 behind.
  yard.m_nProductionPower = dock.GetTotalCapacity();
  Report(yard, yard.GetName() + "のドックが完成しました");
}

// It is ready within the turn, or never.
void CShipBuilding::OrderMidget(CDockSlot& slot, const CStocks& stocks, bool bForecast) {
  const int nIron = slot.m_pOrder->m_nBuildSize;
  const bool bShort = stocks.from.GetIronAmount() < nIron;
  if (bForecast) slot.m_bIronShort = bShort;
  if (!bShort) {
    stocks.from.SubtractAmount(kIron, nIron);
    m_needed.AddAmount(kIron, nIron);
  }
  if (bForecast) return;
  // The order is cleared whether or not there was iron, so one that was short isn't tried again
  // next turn.
  slot.ClearJob();
  if (!bShort) m_doc.GetSinarioHeader().AddMidgetSubmarines(1);
}

void CShipBuilding::BuildShip(CBase& yard, CDockSlot& slot, const CStocks& stocks, bool bForecast) {
  CShip& ship = *slot.m_pShip;
  const int nMissing = ship.GetMissingSteps();
  // The last turn takes only what is missing: with 3 steps left and a build size of 8, 3 units of
  // material.
  const int nNeed = std::min(nMissing, ship.m_pClass->m_nBuildSize);
  const EMaterial material = GetHullMaterial(*ship.m_pClass);
  // All or nothing: if the stock doesn't cover the turn's whole need, nothing is taken and the
  // ship waits. The mark names the material that is lacking, and only the forecast sets it.
  if (stocks.from.GetAmount(material) < nNeed) {
    if (bForecast) (material == kCement ? slot.m_bCementShort : slot.m_bIronShort) = true;
    return;
  }
  stocks.from.SubtractAmount(material, nNeed);
  m_needed.AddAmount(material, nNeed);
  if (bForecast) return;

  ship.Build(nNeed);
  // With nothing missing beforehand, the ship was finished earlier and is merely still in its
  // dock, so it isn't reported again.
  if (nMissing == 0 || ship.GetMissingSteps() > 0) return;
  const bool bNew = Commission(ship);
  Report(yard, Where(ship, yard) + "完成");
  // Only a ship commissioned just now enters the history.
  if (!bNew) return;
  if (CHistory* pNews = GetPhaseNews(m_doc, kHistoryShipBuilding))
    pNews->GetShipList().AddEvent(ship, &yard, kShipCompleted);
}

// A ship that was whole already and only hasn't left yet is no news.
void CShipBuilding::RepairShip(CBase& yard, const CDockSlot& slot) {
  CShip& ship = *slot.m_pShip;
  if (ship.GetMissingSteps() == 0) return;
  ship.Repair(GetRepairWork(m_doc.GetSinarioHeader(), *ship.m_pClass));
  if (ship.GetMissingSteps() > 0) return;
  // Has no effect on a ship that is already in service.
  Commission(ship);
  Report(yard, Where(ship, yard) + (slot.m_nJob == kDockRepair ? "修理完了" : "改装完了"));
}
