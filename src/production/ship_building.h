// The phase in which ships are built: first in the yards that the railway joins to Tokyo (中央), which share the
// national stockpile, then in the others (地方), each with the stocks of its base.
//
//   CShipBuilding building(doc, true);
//   building.AskForFinishedShips();
//   CDockOrders(doc, *building.GetYards()[0], 3).Build(*pClass, nNameId);
//   building.Forecast();                 // after every order: what will be used, and which docks will lack it
//   building.Finish();                   // does what was forecast
#pragma once

#include <functional>
#include <vector>

#include "data/refusal.h"
#include "data/world/material.h"
#include "production/dock_orders.h"

// The docks of a yard count together; it never gets beyond a power of 999.
bool HasRoomForDock(int nProductionPower, int nSize);

// In how many turns the dock will be done, 0 being this one; -1: nobody knows, it doesn't get on.
int GetTurnsOfDockWork(const CSinarioHeader& header, const CDockSlot& slot);

class CShipBuilding {
 public:
  CShipBuilding(CKavrelDoc& doc, bool bCentral);

  // Called before the player is told of something in a yard.
  std::function<void(CBase& yard)> onNews;

  bool IsCentral() const { return m_bCentral; }
  const std::vector<CBase*>& GetYards() const { return m_aYards; }

  // Finished ships leave their docks when the player wants it.
  void AskForFinishedShips();

  // ---- the next dock of a yard: a part of it is built on each turn of expansion

  CRefusal CheckExpansion(const CBase& yard);
  static bool IsDockBegun(const CBase& yard);
  // The size of a new dock; one that is begun is gone on with. False: refused.
  bool Expand(CBase& yard, int nSize = kNoDock);
  bool CancelExpansion(CBase& yard);

  // ---- this turn's work

  void Forecast();
  CMaterial GetStockpileAfterwards() const;
  void Finish();

 private:
  struct CStocks {
    CMaterial& from;
    CMaterial& to;  // for scrapped iron
  };
  void Work(bool bForecast);
  void Scrap(CBase& yard, CDockSlot& slot, const CStocks& stocks, bool bForecast);
  void BuildDock(CBase& yard, const CStocks& stocks, bool bForecast);
  void OrderMidget(CDockSlot& slot, const CStocks& stocks, bool bForecast);
  void BuildShip(CBase& yard, CDockSlot& slot, const CStocks& stocks, bool bForecast);
  void RepairShip(CBase& yard, const CDockSlot& slot);
  bool Commission(CShip& ship);
  void Report(CBase& yard, const std::string& strText);

  CKavrelDoc& m_doc;
  const bool m_bCentral;
  bool m_bFinishing = false;
  std::vector<CBase*> m_aYards;
  CMaterial m_needed;
  CMaterial m_returned;
};
