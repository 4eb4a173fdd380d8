/*
 * Stores a land weapon type in a versioned form and keeps its counters below their ceilings.
 * Serialize runs one list of fields for both saving and loading, then checks the numbers that
 * serve as kinds or indexes; the chassis is a link that FixupLinks has to resolve afterwards.
 * GetRole turns the role flags into an index of LandRoles.
 */
#include "data/forces/land.h"

#include <algorithm>

#include "data/forces/land_texts.h"
#include "data/forces/naval_weapon.h"
#include "doc/links.h"

void CLand::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, kMostInStock);
  CStoredForm form(ar, 15);
  // The order of the fields is the layout of the stored record, so they cannot be rearranged
  // without losing older data.
  form(m_strName, m_nStock, m_nKind, m_pChassis, m_nDevelopmentState, m_nDevelopmentOrder, m_nRequiredPoints,
       m_nCurrentPoints, m_strCommonName, m_nNationality, m_nForm);
  form(m_nAntiArmourFire, m_nAntiUnitFire, m_nStrafingFire, m_nCloseCombat, m_nAntiAirFire, m_nGuardStrength,
       m_nGunRange, m_nDurability, m_nCrossCountry, m_nBreakdownRate, m_nLightOilUse);
  form(m_nIron, m_nManHours, m_nCategory, m_nAirCost, m_nSeaCost, m_bAmphibious, m_bAntiShip, m_bAntiAir1);
  form.SinceOrReset(2, m_bMaintenance);
  form.SinceOrReset(2, m_bEngineers);
  form.SinceOrReset(2, m_bTruck);
  form.SinceOrReset(2, m_bWarHorse);
  form.SinceOrReset(3, m_bParatroops);
  form.SinceOrReset(4, m_bProductionStopped);
  form.SinceOrReset(5, m_nTurnProduction);
  form.SinceOrReset(5, m_nTotalProduction);
  form.SinceOrReset(6, m_bProducible);
  form.SinceOrReset(7, m_nHorses);
  // A record older than form 8 gets -1, the value that a new type starts with, because 0 would be
  // an ordinary number.
  form.SinceOrReset(8, m_nGraphic, -1);
  form.SinceOrReset(9, m_bInfantry);
  form.SinceOrReset(9, m_bCavalry);
  form.SinceOrReset(10, m_bBulldozer);
  form.SinceOrReset(11, m_nHistory, -1);
  form.SinceOrReset(12, m_nShipWeapon);
  form.SinceOrReset(13, m_nNeutralClass);
  form.SinceOrReset(14, m_bDevelopmentShown);
  form.SinceOrReset(15, m_bCustom);
  ar.LimitKind(m_nKind, kKinds);
  ar.LimitKind(m_nNationality, kNationalityCount);
  ar.LimitKind(m_nForm, std::size(LandFormNames), kOtherForm);
  ar.LimitKind(m_nCategory, std::size(LandCategoryNames), kNoDevelopment);
  ar.LimitKind(m_nDevelopmentState, std::size(DevelopmentStateNames));
  ar.LimitKind(m_nNeutralClass, std::size(LandNeutralClassNames));
  // ShipWeaponOf indexes NavalWeaponTable with this number, so a value outside the table ends the
  // loading.
  if (ar.IsLoading() && (m_nShipWeapon < 0 || m_nShipWeapon >= kNavalWeaponCount))
    throw CArchiveError("a land weapon type with an unknown ship weapon");
}

void CLand::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pChassis); }

bool CLand::IsPlainTroops() const {
  return IsTroops() && !m_bInfantry && !m_bCavalry && !m_bParatroops && !m_bMaintenance && !m_bEngineers;
}

int CLand::GetRole() const {
  // The first flag in the order of LandRoles wins: a type with both the infantry and the engineer
  // flag gives 0.
  const auto it = std::find_if(LandRoles.begin(), LandRoles.end(), [this](auto pRole) { return this->*pRole; });
  return it == LandRoles.end() ? -1 : static_cast<int>(it - LandRoles.begin());
}

void CLand::AddStock(int n) { m_nStock = std::min(m_nStock + n, kMostInStock); }

// Points beyond the requirement are dropped: with 100 required and 95 reached, adding 10 ends at
// 100.
void CLand::AddDevelopmentPoints(int n) { m_nCurrentPoints = std::min(m_nCurrentPoints + n, m_nRequiredPoints); }
