// What Japan can order about a nation, by the state that it is in: a menu for each state, a row for each order.
#pragma once

#include "diplomacy/nation_menu_dialog.h"

bool HasNationOrders(int nState);                           // ENationState
CNationOrder ChooseNationOrder(CWnd& parent, int nNation);  // empty: none
