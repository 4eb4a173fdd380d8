// The voyages of the Allied fleets: what they are about, which way they take, and what follows their arrival.
//
//   mission       out                       there                                              home
//   landing       12                        before the coast, 17 already; won: 14 to the port,
//                                           15 unloads there                                   17
//   interception  19 to its waiting point   20 hunts from there                                21
//   strike        25, or 26: 200 km before  bombards, flies                                    27
//   supply        31                        32 unloads in port, 33 has done so                 34
//   transfer      43                        the ships stay there                               44 when the goal is lost
//   task force    49, or 51: 200 km before  bombards, flies                                    37
//   special raid  50                        waits for weather and flies                        37
//   submarines    1 along a loop            a turn before each port                            1, or 2 straight off the
//   map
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

// km that the ships can sail with the oil that they have, and with what tankers among them carry.
int GetReachWithTankers(const CShipArray& ships);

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

// Off to where its ships belong, from the port or the coast where it is. False: no way leads there, it stays. Fleets
// that have unloaded leave in the mode of their mission.
bool SendHome(CKavrelDoc& doc, CForce& force, const CBase& from, int nVoyageMode);

// It has reached the end of its way. True: it lies in port, perhaps as single ships, and the force has gone.
bool ArriveAllied(CKavrelDoc& doc, CForce& force);
