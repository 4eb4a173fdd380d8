// The dialogs in which the player says what one ship loads or unloads in port. They change nothing: whoever opens them
// carries out the answer. Empty: the player thought better of it.
#pragma once

#include <optional>

#include "data/world/carry.h"
#include "orders/loading/port_stock.h"

class CBase;
class CShip;
class CWnd;

std::optional<CCarryList> AskCargoToLoad(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock);
std::optional<CCarryList> AskCargoToUnload(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock);
std::optional<CAirList> AskAircraftToLoad(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock);
std::optional<CAirList> AskAircraftToUnload(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock);

// The oils and ammunition that the ship itself uses.
std::optional<CCarryList> AskReplenishment(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock);
std::optional<CCarryList> AskFuelToUnload(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock);

// Midget submarines: those that the ship doesn't carry belong to the nation.
std::optional<int> AskMidgetsToLoad(CWnd* pParent, CShip& ship, int nInStock);
std::optional<int> AskMidgetsToUnload(CWnd* pParent, CShip& ship, int nInStock);
std::optional<int> AskMidgetsToTransfer(CWnd* pParent, CShip& from, CShip& to);
