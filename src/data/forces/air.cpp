/*
 * Stores aircraft types and answers questions about their state and equipment. Serialize handles
 * the fields in a fixed order and refuses types whose kinds are out of range; FixupLinks then
 * deals with the links to engine, parent and guided weapons. The remaining methods derive their
 * answers from the stored fields and the equipment slots, whose load kind decides name, weight and
 * way of attack.
 */
#include "data/forces/air.h"

#include <algorithm>

#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "doc/links.h"

void CAir::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, kMostInStock);
  // 17 is the highest version that a field below asks for. A new field belongs at the end with the
  // next number, and this one has to rise with it.
  CStoredForm form(ar, 17);
  // The order of the fields is the stored format: moving one, or dropping a Reserved, would shift
  // everything after it.
  form(m_strName, m_nNationality, m_nBasing, m_bBaseModel, m_nMaker, m_nRole, m_nEngines, m_nIron, m_nAluminium,
       m_nManHours, m_nDevelopmentState, m_nDevelopmentOrder, m_nRequiredPoints, m_nCurrentPoints, m_pEngine,
       m_nDevelopmentLine, m_nFixedAirFire, m_nFixedStrafing, m_nStock, m_nLaunchLevel);
  form(m_strCommonName, m_nSpeed, m_nTurning, m_nDefence, m_nTurningAirFire);
  form.Reserved();
  form(m_nAmmunition, m_nMaintenancePoints, m_nLightOilUse, m_nFailureRate, m_nTransportCapacity, m_nBombingType);
  for (CAirEquipment& slot : m_aSlots) {
    form(slot.m_nRange, slot.m_bAirCombat, slot.m_nLoadKind, slot.m_nLoadCount);
    form.Reserved();
    form(slot.m_pGuidedWeapon);
  }
  form(m_nGraphic, m_nSmallGraphic, m_nHistory, m_pParent);
  form.SinceOrReset(2, m_strSeries);
  if (form.Has(3)) form.Reserved();
  form.SinceOrReset(4, m_bProductionStopped);
  form.SinceOrReset(5, m_nTurnProduction);
  form.SinceOrReset(6, m_nTotalProduction);
  form.SinceOrReset(7, m_bDoubleAntiSubRange);
  form.SinceOrReset(8, m_bHighAltitude);
  form.SinceOrReset(8, m_bNight);
  form.SinceOrReset(9, m_nGuidedAccuracy);
  form.SinceOrReset(10, m_nGuidedPower);
  form.SinceOrReset(11, m_bPby);
  form.SinceOrReset(11, m_bSunderland);
  form.SinceOrReset(12, m_bPb2y);
  form.SinceOrReset(13, m_bLincoln);
  form.SinceOrReset(14, m_bDevelopmentShown);
  // Forms before version 15 get 8401, the turn that stands for never, since 0 would be a real
  // limit.
  form.SinceOrReset(15, m_nObsoleteTurn, 8401);
  form.SinceOrReset(16, m_nStrategicLevel);
  form.SinceOrReset(17, m_bCustom);

  ar.LimitKind(m_nNationality, std::size(AirNationalityNames));
  ar.LimitKind(m_nMaker, std::size(AirMakerNames));
  ar.LimitKind(m_nBombingType, std::size(AirBombingNames));
  ar.LimitKind(m_nDevelopmentLine, std::size(AirDevelopmentLineNames), std::size(AirDevelopmentLineNames) - 1);
  ar.LimitKind(m_nDevelopmentState, std::size(DevelopmentStateNames));
  // Without these a type is none.
  const auto isBelow = [](int n, int nEnd) { return n >= 0 && n < nEnd; };
  // Load kinds index AirLoadNames and the load weights, so one out of range can't be let in.
  // Negative numbers are refused too.
  bool bSound = isBelow(m_nBasing, kBasings) && isBelow(m_nRole, kRoles);
  for (const CAirEquipment& slot : m_aSlots) bSound &= isBelow(slot.m_nLoadKind, CAirEquipment::kLoads);
  if (ar.IsLoading() && !bSound) throw CArchiveError("an aircraft type of an unknown kind");
}

// The slots hold links as well, so each is visited. A link added to the type has to be added here.
void CAir::FixupLinks(const CArchive& ar) {
  FixUpLinks(ar, m_pEngine, m_pParent);
  for (CAirEquipment& slot : m_aSlots) FixUpLinks(ar, slot.m_pGuidedWeapon);
}

bool CAir::IsDeveloped() const {
  return m_nDevelopmentState == kProducible || m_nDevelopmentState == kPrototypeDone ||
         m_nDevelopmentState == kPrototypeOnly;
}

// A type without an engine counts as available.
bool CAir::IsEngineAvailable() const { return !m_pEngine || m_pEngine->m_nState == kEngineInProduction; }

std::string CAirEquipment::GetLoadName() const {
  // A guided weapon without a link falls back on the general name of its load kind.
  return m_nLoadKind == kGuidedWeapon && m_pGuidedWeapon ? m_pGuidedWeapon->m_strName : AirLoadNames[m_nLoadKind];
}

bool CAir::HasLoad(int nLoadKind) const {
  return std::any_of(m_aSlots.begin(), m_aSlots.end(),
                     [=](const CAirEquipment& slot) { return slot.m_nLoadKind == nLoadKind; });
}

CAir* CAir::GetGuidedWeaponType() const {
  for (const CAirEquipment& slot : m_aSlots)
    if (slot.m_nLoadKind == CAirEquipment::kGuidedWeapon) return slot.m_pGuidedWeapon;
  return nullptr;
}

int CAir::GetEffectiveFailureRate() const {
  // Nothing is reported without an engine, or while the engine isn't in production yet.
  if (!m_pEngine || !IsEngineAvailable()) return 0;
  // Rounds to the nearest percent: a rate of 15 with a factor of 1.5 gives 22.5 and so 23.
  return static_cast<int>(m_nFailureRate * m_pEngine->GetCompletionFactor() + 0.5);
}

double CAir::GetWeightedLoad(int nSlot) const {
  // One weight for each ELoad, in its order: four medium bombs weigh 4 * 0.5 = 2, one torpedo 1.
  // Guided weapons add nothing.
  constexpr double kLoadWeights[] = {0, 0.25, 0.5, 0.8, 1.0, 0};  // of one bomb or torpedo, by load kind
  return m_aSlots[nSlot].m_nLoadCount * kLoadWeights[m_aSlots[nSlot].m_nLoadKind];
}

int CAir::GetAttackClass(int nSlot, bool bHighAltitude, bool bNight) const {
  switch (m_aSlots[nSlot].m_nLoadKind) {
    case CAirEquipment::kNoLoad:
      return kNoAttack;
    case CAirEquipment::kTorpedo:
      return kTorpedoAttack;
    case CAirEquipment::kGuidedWeapon:
      return kGuidedAttack;
    default:
      // Height and night change only bombing: a dive bomber then attacks level, while the torpedo
      // and guided classes above stay the same.
      return bHighAltitude || bNight ? kLevel : m_nBombingType;
  }
}
