// The pictures of every aircraft, ship and land weapon in the scenario's tables, from their columns "length" and
// "look".
#pragma once

#include <string>

void AddEquipmentPictures(
    const std::string& folder);  // with aircraft.txt, classes.txt and so on; absent ones are left out
