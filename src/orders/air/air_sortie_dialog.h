// The player puts a sortie together in his window, and places what comes home to a fleet.
#pragma once

#include "orders/air/air_sortie.h"

class CBase;
class CForce;
class CWnd;

// What the sortie holds already is proposed; on kFormed it holds what he decided.
enum class EAirAnswer { kCancelled, kFormed, kMeasure };  // kMeasure: he wants to point at a place on the map first
EAirAnswer OrganizeBaseSortie(CWnd* pParent, CBase& base, const CAirTask& task, CAirSortie& sortie);
EAirAnswer OrganizeFleetSortie(CWnd* pParent, CForce& fleet, const CAirTask& task, CAirSortie& sortie);

// Brings a unit down on the ships of its fleet. What finds no room stays in the unit, and is lost.
void AskLandingOnFleet(CWnd* pParent, CForce& fleet, CAirForce& unit);
