/*
 * Reads the pictures and the land mask when they are first asked for and keeps them in the
 * document's CMapData. The large map can be started earlier on another thread; SetMapVariant then
 * collects that result instead of reading the file itself.
 */
#include "doc/map_data.h"

#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "ui/question.h"
#include "ui/settings.h"

namespace {

// By map, then by variant: variant 1 of the main map, with names, is GndMap1.bmp.
constexpr const char* kMapFiles[kMapCount][2] = {{"GndMap2.bmp", "GndMap1.bmp"}, {"zoommap2.bmp", "zoommap1.bmp"}};

int ChosenVariant(EMap map) { return map == kMainMap ? GBLMAINMAPNAMEMAP : GBLLARGEMAPNAMEMAP; }

}  // namespace

const CPicture& GetMapBitmap(CKavrelDoc& doc, EMap map) {
  const CMapData& data = doc.MapData();
  if (data.m_aVariants[map] == CMapData::kNotLoaded) SetMapVariant(doc, map, ChosenVariant(map));
  return data.m_aMaps[map];
}

void LoadLargeMapAhead(CKavrelDoc& doc) {
  CMapData& data = doc.MapData();
  const int nVariant = ChosenVariant(kLargeMap);
  if (data.m_aVariants[kLargeMap] != CMapData::kNotLoaded || nVariant < 0 || nVariant > 1) return;
  std::future<CPicture>& ahead = data.m_aLargeMapsAhead[nVariant];
  // A valid future means that reading has begun, so a second call starts nothing.
  if (!ahead.valid()) ahead = std::async(std::launch::async, LoadPicture, kMapFiles[kLargeMap][nVariant]);
}

void SetMapVariant(CKavrelDoc& doc, EMap map, int nVariant) {
  CMapData& data = doc.MapData();
  if (nVariant == data.m_aVariants[map] || nVariant < 0 || nVariant > 1) return;
  // Noted before reading, so a file that cannot be read is not tried again at each GetMapBitmap.
  data.m_aVariants[map] = nVariant;
  std::future<CPicture>& ahead = data.m_aLargeMapsAhead[nVariant];
  // The old picture is better than none.
  CPicture picture = map == kLargeMap && ahead.valid() ? ahead.get() : LoadPicture(kMapFiles[map][nVariant]);
  if (!picture.IsEmpty()) data.m_aMaps[map] = std::move(picture);
}

const CPicture& GetAirfieldMarkerBitmap(CKavrelDoc& doc, EMap map) {
  CPicture& picture = doc.MapData().m_aAirfieldMarks[map];
  if (picture.IsEmpty()) picture = LoadPicture(map == kMainMap ? "MARK28.bmp" : "MARK27.bmp");
  return picture;
}

const std::vector<uint8_t>& LoadLandMask(CKavrelDoc& doc) {
  std::vector<uint8_t>& aMask = doc.MapData().m_aLandMask;
  if (!aMask.empty()) return aMask;
  std::optional<CIndexMap> map = LoadIndexMap("LANDMAP1.bmp");
  if (map && map->size == kMapSize) {
    aMask = std::move(map->aIndices);
  } else {
    // All zeros, thus all sea. The mask is no longer empty, so later calls return early without
    // the message.
    aMask.resize(kMapSize.cx * kMapSize.cy);
    Tell("陸地データ「LANDMAP1.bmp」を読み込めません。\n陸地の判定は行われません。");
  }
  return aMask;
}

void BuildClimateZoneOutlines(CKavrelDoc& doc) {
  auto& aOutlines = doc.MapData().m_aClimateOutline;
  // Emptied first, or a second call would add each rectangle twice.
  aOutlines = {};
  for (int i = 0; i < CWeather::kAreaCount; ++i)
    if (const int nZone = CWeather::GetZoneOfArea(i); nZone >= 0) aOutlines[nZone].AddRect(CWeather::GetAreaRect(i));
}
