/*
 * Writes the settings as a magic string followed by one integer per setting, and reads them back
 * one at a time against the choice counts of the settings table, so a shorter file changes just
 * the settings it reaches.
 */
#include "new_game/sinario_settings_file.h"

#include <algorithm>

#include "new_game/sinario_settings_table.h"
#include "platform/archive.h"

namespace {
constexpr std::string_view kMagic{"KAVREL SINARIO_SETTING\0", 23};
constexpr size_t kEditions[] = {299, 301, 303, 305, 311, 323, 327};  // how long each of the program has made the file

std::string GetPath() { return MakeDataPath("kv3SinarioSetting.dat"); }
}  // namespace

bool HasSettingsFile() { return FileExists(GetPath()); }

bool SaveSettingsFile(const CSinarioSettings& settings) {
  CArchive ar = CArchive::Storing();
  ar.Magic(kMagic);
  std::array<int, kSettingCount> aValues = settings.m_aSettings;
  // The array is a copy, so this zero stays out of the caller's settings.
  aValues[kSetUnused] = 0;
  ar(aValues);
  return WriteWholeFile(GetPath(), ar.GetBytes());
}

bool LoadSettingsFile(CSinarioSettings& settings) {
  std::optional<CBytes> file = ReadWholeFile(GetPath());
  if (!file) return false;
  const size_t nSize = file->size();
  CArchive ar = CArchive::Loading(std::move(*file));
  try {
    ar.Magic(kMagic);
  } catch (const CArchiveError&) {
    return false;
  }
  for (int i = 0; i < kSettingCount && ar.GetBytesLeft() >= 4; ++i) {
    int nValue = 0;
    ar(nValue);
    // A value that is no index among the setting's choices is dropped, and the one held before
    // remains.
    if (i != kSetUnused && nValue >= 0 && nValue < CountChoices(i)) settings.m_aSettings[i] = nValue;
  }
  // The values read have been taken over by now, even when an unknown size makes the result false.
  return std::ranges::find(kEditions, nSize) != std::end(kEditions);
}
