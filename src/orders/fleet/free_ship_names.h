// Which names a Japanese ship of a class can bear.
#pragma once

#include <vector>

class CClass;
class CShipArray;

// The ids of the names that no Japanese ship bears: those for ships of its kind, or for all kinds.
std::vector<int> GetFreeShipNames(const CShipArray& ships, const CClass& type, bool bAllKinds);
