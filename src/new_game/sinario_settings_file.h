// "kv3SinarioSetting.dat": the player's own scenario settings, to begin other games with.
#pragma once

class CSinarioSettings;

bool HasSettingsFile();
bool SaveSettingsFile(const CSinarioSettings& settings);
// Takes over what the file holds, and leaves all else: older files are shorter. False: it is unreadable, or cut short.
bool LoadSettingsFile(CSinarioSettings& settings);
