// What the windows of all air raids show alike: the unit in the sky, and how guns fire at it.
#pragma once

#include <array>
#include <string>

#include "combat/air/air_raid.h"
#include "combat/air/burst_film.h"
#include "platform/picture.h"

class CBattlePane;
class CCanvas;

class CRaidScene {
 public:
  explicit CRaidScene(const CAirRaid& raid);

  enum ESky { kStormySky, kClearSky, kCloudySky, kNightSky };
  static ESky GetSky(const CAirRaid& raid);
  static std::string GetSkyPicture(const CAirRaid& raid);   // the background of the window
  static std::string GetLossPicture(const CAirRaid& raid);  // above what the guns have shot down
  // What stands before ".bmp" in the names of the lower pictures: those under a cloudy sky have one of their own.
  static const char* GetGroundLight(const CAirRaid& raid) { return GetSky(raid) == kCloudySky ? "c" : ""; }

  void ShowFlak(CBattlePane& stage, EFlak guns, const std::vector<CAirLosses>& losses);
  void DrawSky(CCanvas& canvas, const std::string& strPlace) const;
  void DrawFlak(CCanvas& canvas) const;  // over everything else

 private:
  const CAirRaid& m_raid;
  const int m_nFullCount;
  CPicture m_parts;
  CPicture m_flash;
  std::array<CPicture, CAirForce::kSlots> m_aSymbols;
  CBurstFilm m_film;
  std::array<int, 3> m_aFlashes{};  // guns that fire now
  bool m_bLargeGuns = false;
  CPictureChance m_chance;
};
