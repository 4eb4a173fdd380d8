// Technologies: when one is finished, a combat or production value of its side changes.
#pragma once

#include <string>

#include "platform/record_array.h"
#include "platform/tracked.h"

class CBasePoint;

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
  int m_nEffect = 0;
  double m_dValue = 0.0;
  int m_nValueType = kValueIgnored;

  void Serialize(CArchive& ar);

  void AddDevelopmentPoints(int n) { m_nPoints += n; }
  std::string GetEffectText() const;
};

class CTechnologyArray : public CRecordArray<CTechnology> {
 public:
  // For an array that holds one development line.
  CTechnology* FindInDevelopment() const { return FindInState(kTechnologyInDevelopment); }
  CTechnology* FindUndeveloped() const { return FindInState(kTechnologyUndeveloped); }

  // Products of the values of what a side has finished; 1 when there is nothing.
  double GetAAFirepowerFactor(int nSide) const { return GetFactor(nSide, 0); }
  double GetNightGunHitFactor(int nSide) const { return GetFactor(nSide, 3); }
  double GetNightTorpedoHitFactor(int nSide) const { return GetFactor(nSide, 4); }
  double GetTorpedoHitFactor(int nSide) const { return GetFactor(nSide, 5); }
  double GetTorpedoPowerFactor(int nSide) const { return GetFactor(nSide, 6); }
  double GetSubDetectionRaiseFactor(int nSide) const { return GetFactor(nSide, 7, kRaising); }
  double GetSubDetectionLowerFactor(int nSide) const { return GetFactor(nSide, 7, kLowering); }
  double GetDepthChargeHitRaiseFactor(int nSide) const { return GetFactor(nSide, 9, kRaising); }
  double GetDepthChargeHitLowerFactor(int nSide) const { return GetFactor(nSide, 9, kLowering); }
  double GetDepthChargePowerFactor(int nSide) const { return GetFactor(nSide, 11); }
  double GetMineHitFactor(int nSide) const { return GetFactor(nSide, 15); }
  double GetNightMeleeFactor(int nNationality) const;  // 0 Japan, all others the Allies

  int CountBaseInterceptTechs(const CBasePoint& point) const { return CountFinished(point, 1); }
  int CountFleetInterceptTechs(const CBasePoint& point) const { return CountFinished(point, 2); }

 private:
  enum EValues { kAll, kRaising, kLowering };
  CTechnology* FindInState(int nState) const;
  double GetFactor(int nSide, int nEffect, EValues values = kAll) const;
  int CountFinished(const CBasePoint& point, int nEffect) const;
};

inline constexpr int kTechnologyEffects = 36;
extern const char* const TechnologyEffectNames[kTechnologyEffects];
extern const char* const TechnologySideNames[2];
extern const char* const TechnologyLineNames[5];
extern const char* const TechnologyStateNames[3];
extern const char* const TechnologyValueTypeNames[3];
