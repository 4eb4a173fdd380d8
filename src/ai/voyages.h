// The voyages of the Allied fleets: what they are about and which way they take. How they end: allies/arrivals.h
//
//   mission       out                           there                                       home
//   landing       LandingOut                    before the coast, LandingReturn already;    LandingReturn
//                                               won: LandingPort on the way to the port,
//                                               LandingUnload there
//   interception  InterceptOut, to where it     InterceptFree hunts from there              InterceptReturn
//                 waits
//   strike        StrikeOut, StrikeShort        bombards, flies                             StrikeReturn
//   supply        SupplyOut                     SupplyPort unloads, SupplyLoaded has done   SupplyReturn
//   transfer      Transfer                      the ships stay there                        TransferReturn, when the
//                                                                                           goal is lost
//   task force    TaskForceOut, TaskForceShort  bombards, flies                             ReturnToPort
//   special raid  SpecialForceOut               waits for weather and flies                 ReturnToPort
//   submarines    Rute, along a loop            a turn before each port                     Rute, or Plotted straight
//                                                                                           off the map
//
// These are the modes of EVoyageMode without their kVoyage. One that is Short ends 200 km before the goal.
//
// A fleet always knows a way: without a route of its own it sails back on the one that it came.
#pragma once

#include <initializer_list>
#include <string>

#include "data/forces/ship_array.h"
#include "platform/geometry.h"

class CBase;
class CForce;
class CKavrelDoc;
class CRute;

bool CarriesFuel(const CShip& ship);
void LoadTankersWithHeavyOil(const CShipArray& ships);
void LoadFuelCargoShips(const CShipArray& ships);  // the others that can carry some

int GetShortestKm(CKavrelDoc& doc, const CBase& home, const CBase& goal);  // -1: no way leads there

enum EOilFor { kOneWay, kThereAndBack };
// One of the ways from base to base for which the ships have oil, by chance. Null: there is none.
CRute* FindWay(CKavrelDoc& doc, const CBase& home, const CBase& goal, const CShipArray& ships, EOilFor oil);

struct CSortie {
  CShipArray ships;
  CBase& home;
  CBase& goal;
  CRute& way;
  int nVoyageMode;
  bool bFuel = false;  // supplies that are all unloaded, down to the oil of the tankers
};
// It lies ready to sail: nothing can go wrong any more. Submarines on patrol form a squadron.
CForce& FormFleet(CKavrelDoc& doc, const CSortie& sortie);
CForce& FormFleet(CKavrelDoc& doc, const CShipArray& ships, CBase& home, int nVoyageMode);  // it has no way yet

// A way of its own: out of port, or on from where it is, and into a port if one is given.
void PlotWay(CForce& force, const std::string& strName, std::initializer_list<CPoint> points, CBase* pPort = nullptr);

// A carrier or battleship that could come out against who goes there.
bool IsJapaneseFleetNear(CKavrelDoc& doc, const CBase& base);
