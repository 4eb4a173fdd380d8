// What both maps are drawn from, and what tells land from sea. It comes from the data folder on first use, and is the
// same in every campaign.
#pragma once

#include <array>
#include <cstdint>
#include <future>
#include <vector>

#include "doc/map_kind.h"
#include "platform/geometry.h"
#include "platform/outline.h"
#include "platform/picture.h"

class CKavrelDoc;

inline constexpr CSize kMapSize{1024, 660};  // map units

struct CMapData {
  static constexpr int kNotLoaded = -1;

  std::array<CPicture, kMapCount> m_aMaps;
  std::array<int, kMapCount> m_aVariants{kNotLoaded, kNotLoaded};
  std::array<std::future<CPicture>, 2> m_aLargeMapsAhead;  // by their variant
  std::array<CPicture, kMapCount> m_aAirfieldMarks;
  std::vector<uint8_t> m_aLandMask;                  // a byte for each map unit, other than 0 on land
  std::array<CLineFrameArray, 7> m_aClimateOutline;  // of each climate zone
};

// The map's picture, chosen by the player's options while no other has been set.
const CPicture& GetMapBitmap(CKavrelDoc& doc, EMap map);
inline const CPicture& GetMainMapBitmap(CKavrelDoc& doc) { return GetMapBitmap(doc, kMainMap); }
inline const CPicture& GetLargeMapBitmap(CKavrelDoc& doc) { return GetMapBitmap(doc, kLargeMap); }

// The large one takes most of a second to read. This begins with it in the background, so that nobody waits for it.
void LoadLargeMapAhead(CKavrelDoc& doc);

// 1 with the names of places, 0 without; nothing else is a variant.
void SetMapVariant(CKavrelDoc& doc, EMap map, int nVariant);

const CPicture& GetAirfieldMarkerBitmap(CKavrelDoc& doc, EMap map);

// A missing or unfit mask is told once, and then all is sea.
const std::vector<uint8_t>& LoadLandMask(CKavrelDoc& doc);

void BuildClimateZoneOutlines(CKavrelDoc& doc);
