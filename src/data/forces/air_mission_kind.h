// What an air unit is sent out for, and what missions have in common.
#pragma once

enum EAirMission {
  kTransfer,
  kReconFlight,
  kRegularPatrol,
  kTemporaryPatrol,
  kBombingLow,
  kBombingHigh,
  kBombingNight,
  kPassingLow,  // bombs on its way to another base
  kPassingHigh,
  kPassingNight,
  kInterceptLow,
  kInterceptHigh,
  kInterceptNight,
  kStrategicLow,  // against or from the US mainland
  kStrategicHigh,
  kStrategicNight,
  kAirborneLanding,
  kCounterAttack,
  kInterception,
  kAutoTransfer,
  kMissileDefence,
  kAirMissionCount
};
inline constexpr const char* AirMissionNames[] = {
    "移動編成",     "偵察編成",     "定期哨戒編成", "臨時哨戒編成", "爆撃編成昼低", "爆撃編成昼高", "爆撃編成夜間",
    "通過爆撃昼低", "通過爆撃昼高", "通過爆撃夜間", "迎撃編成昼低", "迎撃編成昼高", "迎撃編成夜間", "戦略編成昼低",
    "戦略編成昼高", "戦略編成夜間", "空挺編成",     "航空反撃編成", "迎撃編成",     "自動移動編成", "対空ミサイル編成"};

inline constexpr int kPatrolAircraft = 8;  // that fly a patrol together

// Raids come low or high by day, or by night: their missions stand in threes, as do those that meet them.
enum EAttackAltitude { kLowAltitude, kHighAltitude, kNightAltitude };
constexpr int GetAttackAltitude(int nMission) {
  return nMission >= kBombingLow && nMission <= kStrategicNight ? (nMission - kBombingLow) % 3 : int{kLowAltitude};
}

constexpr bool IsPatrolMission(int nMission) { return nMission == kRegularPatrol || nMission == kTemporaryPatrol; }
constexpr bool IsTransferMission(int nMission) { return nMission == kTransfer || nMission == kAutoTransfer; }
constexpr bool IsPassingMission(int nMission) { return nMission >= kPassingLow && nMission <= kPassingNight; }
constexpr bool IsStrategicMission(int nMission) { return nMission >= kStrategicLow && nMission <= kStrategicNight; }
constexpr bool IsBombingMission(int nMission) {
  return (nMission >= kBombingLow && nMission <= kPassingNight) || IsStrategicMission(nMission) ||
         nMission == kCounterAttack;
}
constexpr bool IsInterceptMission(int nMission) {
  return (nMission >= kInterceptLow && nMission <= kInterceptNight) || nMission == kInterception;
}
constexpr bool LandsElsewhere(int nMission) { return IsTransferMission(nMission) || IsPassingMission(nMission); }
