/*
 * Works out from load, altitude and aircraft type how a group attacks, and from that its hit rate
 * and its handicap. The form is the key to the rest: the rate is picked by it, and so is the
 * effect of weather or night. Nothing is stored here, so an answer holds only as long as the group
 * keeps its load and the unit its mission.
 */
#include "combat/air/attack_form.h"

#include "data/forces/air_force.h"
#include "data/forces/naval_weapon.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"

int GetAttackForm(const CAirForce& unit, int nGroup) {
  const CAirForceData::CSlot& slot = unit.m_aSlots[nGroup];
  const int nAltitude = GetAttackAltitude(unit.m_nMission);
  return slot.m_pType->GetAttackClass(slot.m_nEquipment, nAltitude == kHighAltitude, nAltitude == kNightAltitude);
}

// Without a load, low altitude gives the form the aircraft type is built for, and other altitudes
// count as level.
int GetRaidForm(const CAirForce& unit, int nGroup) {
  const int nForm = GetAttackForm(unit, nGroup);
  if (nForm != CAir::kNoAttack) return nForm;
  return GetAttackAltitude(unit.m_nMission) == kLowAltitude ? unit.m_aSlots[nGroup].m_pType->m_nBombingType
                                                            : int{CAir::kLevel};
}

bool IsHamperedByWeather(int nForm, int nWeather) {
  return (nForm == CAir::kGlide || nForm == CAir::kDive) && (nWeather == kStrongWind || nWeather == kCloudy);
}

// Both enumerations must list their kinds in the same order from the small bomb on, as the
// distance from it is simply carried over.
int GetShipWeapon(int nLoadKind) { return int{kSmallBomb} - int{CAirEquipment::kSmallBomb} + nLoadKind; }

// The order of the forms outranks size: a small group in the first form is taken before a large
// one in the second.
int FindLargestGroup(const CAirForce& unit, std::initializer_list<int> forms) {
  for (const int nForm : forms) {
    const int i = unit.FindHighestSlot(
        [=](const CAirForceData::CSlot& slot) { return slot.GetAttackClass() == nForm ? slot.m_nCount : 0; });
    if (i >= 0) return i;
  }
  return -1;
}

// A guided attack takes the accuracy of its weapon, not a rate of the side. Forms not named here,
// a missing load among them, give 100.
int GetAttackHitRate(CKavrelDoc& doc, const CAirForce& unit, int nGroup) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CAir* const pGuided = unit.m_aSlots[nGroup].GetEquipment().m_pGuidedWeapon;
  switch (GetAttackForm(unit, nGroup)) {
    case CAir::kLevel:
      return header.GetLevelBombHitRate(unit.m_nSide);
    case CAir::kGlide:
      return header.GetGlideBombHitRate(unit.m_nSide);
    case CAir::kDive:
      return header.GetDiveBombHitRate(unit.m_nSide);
    case CAir::kTorpedoAttack:
      return header.GetTorpedoHitRate(unit.m_nSide);
    case CAir::kGuidedAttack:
      return pGuided ? pGuided->m_nGuidedAccuracy : 0;
    default:
      return 100;
  }
}

// Weather is asked first, but the two reasons can't meet, since they concern different forms.
const char* GetHandicap(const CAirForce& unit, int nGroup, int nWeather) {
  const int nForm = GetAttackForm(unit, nGroup);
  if (IsHamperedByWeather(nForm, nWeather)) return "悪天候により";
  const bool bNight = GetAttackAltitude(unit.m_nMission) == kNightAltitude;
  return bNight && (nForm == CAir::kTorpedoAttack || nForm == CAir::kGuidedAttack) ? "夜間により" : nullptr;
}
