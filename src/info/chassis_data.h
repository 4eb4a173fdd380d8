// What the windows tell of a chassis and of the land weapons on it.
#pragma once

#include <string>

#include "ui/notify_list_box.h"

class CChassis;
class CLand;

// Dashes while Japan has nothing to build on it.
std::string GetChassisStockText(const CChassis& chassis);

// A land weapon in the sheet's list, in the order of kChassisWeaponColumns.
CListRow GetChassisWeaponRow(const CLand& land);

CListRow GetChassisRow(const CChassis& chassis);  // in the list of all
