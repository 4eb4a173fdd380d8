// Nationalities of ships and land weapons; nations have numbers of their own.
#pragma once

enum ENationality {
  kJapanese,
  kAmerican,
  kBritish,
  kChinese,
  kDutch,
  kSoviet,
  kFrench,
  kThai,
  kGerman,
  kItalian,
  kAlliedForces,
  kNeutral,
  kNationalityCount,
};
