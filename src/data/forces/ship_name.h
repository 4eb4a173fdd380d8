// The names that new ships receive. One list serves the whole program; the index of an entry is its name id.
#pragma once

#include <string>
#include <string_view>

#include "platform/record_array.h"

class CShipName {
 public:
  std::string m_strName = "空き";  // marks a free entry
  int m_nCategory = 0;
  int m_nUseCount = 0;
  bool m_bInUse = false;  // a ship bears the name now; not stored

  void Serialize(CArchive& ar);
};

class CShipNameArray : public CRecordArray<CShipName> {
 public:
  void ClearInUse();
  int AddName();                              // a free entry; returns its index
  int FindName(std::string_view text) const;  // -1 when absent
};

enum EShipNameCategory {
  kJapaneseBattleshipNames,
  kJapaneseCarrierNames,
  kJapaneseHeavyCruiserNames,
  kJapaneseLightCruiserNames,
  kJapaneseDestroyerNames,
  kJapaneseTenderNames,
  kJapaneseTorpedoBoatNames,
  kJapaneseEscortShipNames,
  kJapaneseMinelayerNames,
  kAlliedBattleshipNames,
  kAlliedCruiserNames,
  kAlliedCarrierNames,
  kAlliedEscortCarrierNames,
  kUsSubmarineNames,
  kUsDestroyerNames,
  kReservedNames,  // no new ship draws these
  kHuntClassNames,
  kOtherJapaneseNames,
  kBritishSubmarineNames,
  kBritishDestroyerNames,
  kSmallNavyNames,  // of ships that sail only when small navies are reinforced
  kShipNameCategories,
};
extern const char* const ShipNameCategoryNames[kShipNameCategories];

CShipNameArray& GetShipNames();
std::string FormatNumberedShipName(int nNameId);  // of an id from kNumberedNames on: "海防艦5号"
