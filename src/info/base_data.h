// What the windows tell of a base. How much that is of an enemy's goes by what reconnaissance has shown.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "data/forces/ship_total.h"
#include "doc/base_knowledge.h"
#include "ui/cells.h"

class CAirList;
class CBase;
class CKavrelDoc;
class CLandList;
class CMaterial;

// The base as the player knows it: his own as it is, an enemy's as it was when he last saw it.
struct CKnownBase {
  CKnownBase(CKavrelDoc& doc, const CBase& base, int nLevel);

  CKavrelDoc& doc;
  const CBase& base;
  const int nLevel;
  const CAirList& airList;
  const CLandList& landList;
  const CMaterial& stockNotMoved;
  const CMaterial& stockMoved;
  int nEntrenchment;
  int nAirfieldCapacity;
  CShipTotal ships;  // in port, not in dock

  bool IsOutdated() const;                // seen on an earlier turn
  bool IsJapanese() const;                // and not only unarmed: he orders its production and its garrison
  int GetFleetCount(bool bFleets) const;  // -1: not known
};

// ---- texts

std::vector<CListCell> GetBaseSheet(const CKnownBase& known);  // in the order of kBaseDataCells
std::string FormatEntrenchmentRates(const CKnownBase& known);  // of all units but vehicles, and without the rear
std::string FormatPatrol(const CBase& base);                   // of this turn: a regular one, or one ordered for it

// What appears when the mouse rests on the headings of the sheet.
enum EBaseHint {
  kFactoryExpansionHint,
  kMiningExpansionHint,
  kEngineerMissionHint,
  kFactoryOutputHint,
  kBaseHintCount
};
std::array<std::string, kBaseHintCount> GetBaseHints(const CKnownBase& known);
