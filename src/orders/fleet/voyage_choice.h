// How the player sends a fleet or squadron to sea: within this turn's movement, along a saved route, or on a way of its
// own over several turns. No window is needed for it:
//
//   BeginVoyageChoice(doc, fleet);
//   BeginPlot(doc, kPlotOperation);
//   ClickMap(doc, {{520, 300}});                   // map/map_input.h adds the points
//   SailForce(doc, *EndPlot(doc, pPort), stage);   // orders/fleet/voyage.h
//
// Until then the fleet stays as it is, and a new one isn't among the document's. It may be lost at any time.
#pragma once

#include <memory>

#include "doc/work/plot_work.h"

class CBase;
class CForce;
class CKavrelDoc;
class CRute;
class CShipArray;

bool AskToLeaveRoute(const CForce& force);  // that the player chose for it before
void BeginVoyageChoice(CKavrelDoc& doc, CForce& force);
void BeginVoyageChoice(CKavrelDoc& doc, std::unique_ptr<CForce> pNewForce, const CShipArray& ships);
void CancelVoyageChoice(CKavrelDoc& doc);  // a new force is forgotten

CForce* GetForceToSail(CKavrelDoc& doc);  // null: there is none, or its last ship has gone
bool IsNewForceToSail(CKavrelDoc& doc);
CBase* GetVoyageStart(CKavrelDoc& doc);  // the port; null: it is at sea

// ---- along a saved route

// Whether ships of the force to sail may sink on that way for want of fuel: at sea the last step needs some, too.
bool MayRunDry(CKavrelDoc& doc, const CRute& rute, bool bIntoPort = true);
inline constexpr char kMayRunDryText[] = "途中で燃料が不足する可能性がありますがよろしいですか？";
// Whether from the end of that way at sea no port of our own is within reach, and no ship carries oil for the others.
bool MayNotReturn(CKavrelDoc& doc, const CRute& rute);
inline constexpr char kMayNotReturnText[] = "そこから味方の港へ戻る燃料が残りません。\nよろしいですか？";
bool EndsOffForeignPort(const CRute& rute);        // it may have been lost since the route was saved
CForce* FollowRute(CKavrelDoc& doc, CRute& rute);  // ready to sail; null: it has gone

// ---- along points that the player plots

void BeginPlot(CKavrelDoc& doc, EPlotKind kind);
void CancelPlot(CKavrelDoc& doc);
// Saves the route where that was asked for. Null: no force is ready to sail on it. Without a port the way ends at sea.
CForce* EndPlot(CKavrelDoc& doc, CBase* pPort);

// The command window asks about each new point. Meanwhile the maps take no clicks. What the player answers:
void KeepPlotPoint(CKavrelDoc& doc);    // he goes on from there
void RefusePlotPoint(CKavrelDoc& doc);  // he has closed the window
void TakeBackPlotPoint(CKavrelDoc& doc);

// ---- routes without a force

void BeginRuteSetting(CKavrelDoc& doc, CBase& start);  // new ones from there, each with a plot of its own
void BeginRuteEdit(CKavrelDoc& doc, CRute& rute);      // plots a saved one anew, and leaves it alone until the end
