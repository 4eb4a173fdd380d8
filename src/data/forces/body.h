// Hulls: the lower structure that ship classes share.
#pragma once

#include <string>

#include "platform/record_array.h"
#include "platform/tracked.h"

enum EBodySize { kBodyLarge, kBodyMedium, kBodySmall };

class CBody : public CTracked {
 public:
  std::string m_strName;
  int m_nSize = 0;  // the full lower structure of a ship on this hull
  int m_nType = 0;  // 0 艦艇, 1 商船, 2 その他

  void Serialize(CArchive& ar);

  int GetSizeClass() const;  // EBodySize; also the size of the dock that a ship needs
  int GetBuildRate() const;  // shipyard work in a turn
};

class CBodyArray : public CRecordArray<CBody> {};

extern const char* const BodySizeNames[3];
extern const char* const BodyTypeNames[3];
