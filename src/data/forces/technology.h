// Technologies: when one is finished, a combat or production value of its side changes.
#pragma once

#include <string>

#include "platform/record_array.h"
#include "platform/tracked.h"

// What a technology changes. Files know the effects by their place here.
enum ETechnologyEffect {
  kEffectLargeFlak,
  kEffectBaseInterception,
  kEffectFleetInterception,
  kEffectNightGunHits,
  kEffectNightTorpedoHits,
  kEffectTorpedoHits,
  kEffectTorpedoPower,
  kEffectSubmarineDetection,  // above 1 by its owner, below 1 of its owner's boats
  kEffectUnused1,
  kEffectDepthChargeHits,  // the same
  kEffectUnused2,
  kEffectDepthChargePower,
  kEffectAlliedInfantry,  // no rule asks for it
  // Missiles that can be made then.
  kEffectMissileI1A,
  kEffectMissileI1B,
  kEffectMineHits,
  kEffectFunryu4,
  kEffectFunryu5,
  // What guns, by their calibre, and infantry do to armour; rifles; close combat at night.
  kEffectLargeSabot,
  kEffectLargeShapedCharge,
  kEffectSmallShapedCharge,
  kEffectMediumSabot,
  kEffectMediumShapedCharge,
  kEffectSmallSabot,
  kEffectRocketLauncher,
  kEffectJapaneseRifle,
  kEffectNightSight,
  kEffectAmericanRifle,
  kEffectAlliedMediumSabot,
  kEffectBazooka,
  kEffectPiat,
  kEffectAlliedSmallSabot,
  kEffectAlliedLargeSabot,
  kEffectSearchlight,
  kEffectSuperBazooka,
  kEffectSovietRifle,
  kTechnologyEffects
};
extern const char* const TechnologyEffectNames[kTechnologyEffects];

enum ETechnologyState { kTechnologyUndeveloped, kTechnologyInDevelopment, kTechnologyFinished };

class CTechnology : public CTracked {
 public:
  enum EValueType { kValueAdds, kValueMultiplies, kValueIgnored };

  std::string m_strName;
  int m_nSide = 0;
  int m_nLine = 0;  // 0 対艦兵器系 … 3 陸戦兵器系, 4 開発外
  int m_nOrder = -1;
  int m_nPoints = 0;
  int m_nRequiredPoints = 0;  // the editor also shows it as a date
  int m_nState = kTechnologyUndeveloped;
  int m_nGraphic = -1;
  int m_nEffect = kEffectLargeFlak;
  double m_dValue = 0.0;
  int m_nValueType = kValueIgnored;

  void Serialize(CArchive& ar);

  void AddDevelopmentPoints(int n) { m_nPoints += n; }
  std::string GetEffectText() const;
};

class CTechnologyArray : public CRecordArray<CTechnology> {
 public:
  // The product of the values of what a side has finished; 1 when there is nothing.
  enum EValues { kAll, kRaising, kLowering };
  double GetFactor(int nSide, ETechnologyEffect effect, EValues values = kAll) const;
  int CountFinished(int nSide, ETechnologyEffect effect) const;
};

extern const char* const TechnologySideNames[2];
extern const char* const TechnologyLineNames[5];
extern const char* const TechnologyStateNames[3];
extern const char* const TechnologyValueTypeNames[3];
