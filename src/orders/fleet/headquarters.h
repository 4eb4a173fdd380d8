// Headquarters (司令部) are names: of a force, or of the army at a base. An empty name means that there is none.
//
// Moving one to where there is another dissolves that one. The player is asked first; false: he declined.
#pragma once

#include <string>

class CBase;
class CForce;

bool EmbarkHeadquarters(CBase& base, CForce& force);
bool LandHeadquarters(CForce& force, CBase& base);

// What the player is told when a force goes that has one; nothing otherwise.
inline constexpr const char* kHeadquartersGo = "\n司令部「%s」も解散します";
std::string NameLostHeadquarters(const CForce& force, const char* pszText = kHeadquartersGo);
