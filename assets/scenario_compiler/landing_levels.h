// What the Americans could take by sea when the scenario begins, and where their offensive would stand.
#pragma once

#include <array>

#include "data/forces/land_list.h"

class CBase;
class CForce;
class CKavrelDoc;

// The land forces aboard its ships.
CLandList GetTroopsAboard(CKavrelDoc& doc, const CForce& fleet);

class CLandingLevels {
 public:
  static constexpr int kLevels = 16;

  explicit CLandingLevels(CKavrelDoc& doc);

  // The weakest landing that would win there, 1 to 16, of those for which the American reserve suffices. Transports
  // come from the yards within weeks. 0: none.
  int FindWinning(const CBase& base) const;
  bool Wins(const CLandList& units, const CBase& base) const;
  // The first decision on the theatre: the first contested one that marines hold, if possible one where a landing would
  // win. Null: the offensive waits at home.
  CBase* ChooseTheatre() const;

 private:
  CKavrelDoc& m_doc;
  std::array<CLandList, kLevels> m_aLevels;  // empty where the reserve doesn't suffice
};
