// Which of the player's bases run short, of what, and for how long that still lasts: when everything there acts in
// every turn. Aircraft fly with bombs, ships put to sea, engineers go on with their work, and the garrison is in
// battle.
#pragma once

#include <string>
#include <vector>

class CBase;
class CKavrelDoc;

struct CShortage {
  int nMaterial;
  int nTurns;
};

// What lasts for less than a month; the first to run out stands first.
std::vector<CShortage> GetShortages(CKavrelDoc& doc, const CBase& base);
std::string FormatShortages(const std::vector<CShortage>& aShortages);
