// Which names a new Japanese fleet can bear, and a ship of a class.
#pragma once

#include <string>
#include <vector>

class CClass;
class CForceArray;
class CShipArray;

std::vector<std::string> GetFreeForceNames(const CForceArray& forces, bool bFleet);  // numbered ones

// The ids of the names that no Japanese ship bears: those for ships of its kind, or for all kinds.
std::vector<int> GetFreeShipNames(const CShipArray& ships, const CClass& type, bool bAllKinds);
