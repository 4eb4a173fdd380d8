// What a ship's weapons can do: with the guns that its damage leaves and the salvos that are left.
#include "data/forces/naval_weapon.h"
#include "data/forces/ship.h"
#include "platform/text.h"

template <class Value>
int CShip::SumSlots(Value value) const {
  int nSum = 0;
  for (int i = 0; i < CClass::kWeaponSlots; ++i)
    if (m_pClass->m_aWeapons[i].m_nWeapon != kNoWeapon) nSum += value(i);
  return nSum;
}

// ---- ammunition

double CShip::SumAmmunition(const std::array<int, CClass::kWeaponSlots>& salvos) const {
  // Weighs each slot's salvos by the guns that still work, so guns lost to damage neither hold nor
  // need ammunition.
  double dSum = 0;
  for (int i = 0; i < CClass::kWeaponSlots; ++i)
    if (m_pClass->m_aWeapons[i].m_nWeapon != kNoWeapon)
      dSum += salvos[i] * GetEffectiveWeaponCount(i) * m_pClass->GetWeaponAmmoPerSalvo(i);
  return dSum;
}

int CShip::GetAmmunitionNeeded() const {
  std::array<int, CClass::kWeaponSlots> missing{};
  for (int i = 0; i < CClass::kWeaponSlots; ++i) missing[i] = m_pClass->m_aWeapons[i].m_nSalvos - m_aSalvos[i];
  // Rounds up, so that a started ton counts whole: 12.3 becomes 13, while 12 stays 12.
  return static_cast<int>(SumAmmunition(missing) + 0.99999999);
}

double CShip::GetAmmunitionAboard() const { return SumAmmunition(m_aSalvos); }

void CShip::RefillAmmunition() {
  for (int i = 0; i < CClass::kWeaponSlots; ++i) m_aSalvos[i] = m_pClass->m_aWeapons[i].m_nSalvos;
}

int CShip::FindUnfilledSlot() const {
  for (int i = 0; i < CClass::kWeaponSlots; ++i) {
    const int nFull = m_pClass->m_aWeapons[i].m_nSalvos;
    // A slot whose class gives no salvos can't be unfilled, so it is passed over.
    if (nFull != 0 && nFull != m_aSalvos[i]) return i;
  }
  return -1;
}

// ---- against aircraft

int CShip::GetAntiAircraftFire() const {
  // The condition counts twice: for the guns that still stand and for how well they are served.
  return SumSlots([&](int i) {
    if (m_aSalvos[i] == 0 || m_pClass->GetWeaponAAKind(i) != kAAHighAngle) return 0;
    // Whole numbers throughout, and the division comes before the firepower: at condition 50, 3
    // guns count as 150 / 100 = 1, so firepower 10 gives 10 and not 15. A weak slot can drop to 0
    // this way.
    return GetUpperCondition() * GetEffectiveWeaponCount(i) / 100 * m_pClass->GetWeaponAAFirepower(i);
  });
}

// ---- against ships

int CShip::CountBowTorpedoTubes() const {
  // Tubes without a salvo left don't count, even when they are undamaged.
  return SumSlots(
      [&](int i) { return m_pClass->IsBowTorpedoTube(i) && m_aSalvos[i] != 0 ? GetEffectiveWeaponCount(i) : 0; });
}

std::string CShip::FormatWeaponLine(int nSlot) const {
  const CClass::CWeaponSlot& slot = m_pClass->m_aWeapons[nSlot];
  if (slot.m_nWeapon == kNoWeapon) return {};
  // The last two numbers are the salvos left and the full load, as in 3/5.
  return Format(" %-14s%3d門×%d/%d回", NavalWeaponTable[slot.m_nWeapon].pszName, GetEffectiveWeaponCount(nSlot),
                m_aSalvos[nSlot], slot.m_nSalvos);
}
