// Changes the weather of the map's areas while the game is being debugged: three controls lie over each of them.
#pragma once

#include <memory>
#include <vector>

#include "data/world/weather.h"
#include "platform/window.h"

class CKavrelDoc;

class CWeatherEditor {
 public:
  // The controls of the first area; the others follow.
  enum { kStates = kFirstControl, kMud = kStates + CWeather::kAreaCount, kFrost = kMud + CWeather::kAreaCount };

  CWeatherEditor(CWnd& map, CKavrelDoc& doc);
  ~CWeatherEditor();

  void OnNotice(int nId, ENotice notice);  // from the map, the controls' parent

 private:
  struct CArea;

  CKavrelDoc& m_doc;
  std::vector<std::unique_ptr<CArea>> m_aAreas;
};
