/*
 * Holds the name tables and the behaviour of a ship class. Serialize reads or writes the design
 * and, when loading, rejects type and weapon numbers that later lookups could not index;
 * FixupLinks covers the links to the hull and the refit classes. The other methods derive their
 * answers from the stored fields: groups come from ShipTypeTable, weapon values from
 * NavalWeaponTable through the number in a slot. Searches answer -1 when nothing fits, and a null
 * refusal means no objection.
 */
#include "data/forces/ship_class.h"

#include "data/forces/air.h"
#include "data/forces/naval_weapon.h"
#include "doc/links.h"
#include "platform/text.h"

// clang-format off
const CShipTypeInfo ShipTypeTable[kShipTypeCount] = {
    {"装甲空母", "装空母", kGroupCarrier},
    {"空母", "空母", kGroupCarrier},
    {"軽空母", "軽空母", kGroupCarrier},
    {"護衛空母", "護空母", kGroupCarrier},
    {"戦艦", "戦艦", kGroupBattleship},
    {"巡洋戦艦", "巡戦", kGroupBattleship},
    {"航空戦艦", "航戦", kGroupBattleship},
    {"重巡", "重巡", kGroupCruiser},
    {"軽巡", "軽巡", kGroupCruiser},
    {"航空巡", "航空巡", kGroupCruiser},
    {"練習巡", "練習巡", kGroupCruiser},
    {"海防巡", "海防巡", kGroupCruiser},
    {"大型輸送艦", "大輸艦", kGroupLargeTransport},
    {"航空輸送艦", "航輸艦", kGroupLargeTransport},
    {"水上機母艦", "水母", kGroupTender},
    {"飛行艇母艦", "飛艇母", kGroupTender},
    {"潜水母艦", "潜母", kGroupSubmarineTender},
    {"工作艦", "工作艦", kGroupRepairShip},
    {"大型敷設艦", "大敷艦", kGroupLargeMinelayer},
    {"駆逐艦", "駆逐艦", kGroupSmallWarship},
    {"護衛駆逐艦", "護駆艦", kGroupSmallWarship},
    {"海防艦", "海防艦", kGroupSmallWarship},
    {"水雷艇", "水雷艇", kGroupSmallWarship},
    {"通報艦", "通報艦", kGroupSmallWarship},
    {"小型輸送艦", "小輸艦", kGroupSmallWarship},
    {"小型敷設艦", "小敷艦", kGroupSmallWarship},
    {"掃海艇", "掃海艇", kGroupSmallWarship},
    {"潜水艦", "潜水艦", kGroupSubmarine},
    {"航空潜水艦", "航空潜", kGroupSubmarine},
    {"輸送潜水艦", "輸送潜", kGroupSubmarine},
    {"特殊潜航艇", "特殊潜", kGroupSubmarine},
    {"タンカー", "ﾀﾝｶｰ", kGroupMerchant},
    {"輸送船", "輸送船", kGroupMerchant},
    {"補助空母", "補空母", kGroupMerchant},
    {"特設巡洋艦", "特設巡", kGroupMerchant},
    {"特設砲艦", "特砲艦", kGroupMerchant},
    {"特設水母", "特水母", kGroupMerchant},
    {"特設潜母", "特潜母", kGroupMerchant},
};
// clang-format on

const char* const NationalityNames[kNationalityCount] = {"日本", "米国", "英国", "中国", "ｵﾗﾝﾀﾞ",  "ソ連",
                                                         "ﾌﾗﾝｽ", "ﾀｲ",   "ﾄﾞｲﾂ", "ｲﾀﾘｱ", "連合軍", "中立"};
// Indexed by EClassState, so both must keep the same order.
const char* const ClassStateNames[6] = {"未開発", "開発中", "基本設計", "建造可能", "開発中止", "未計画"};
// The last entry belongs to kNoDevelopment, the default category of a class.
const char* const ClassCategoryNames[4] = {"水上艦艇系", "潜水艦系", "商船系", "非開発"};
const char* const RefitKindNames[3] = {"大改装", "中改装", "小改装"};

void CClass::CWeaponSlot::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, 999);
  ar(m_nWeapon, m_nCount, m_nSalvos);
}
void CClass::CRefit::Serialize(CArchive& ar) { ar(m_nKind, m_pClass); }

void CClass::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, 99999);
  // The calls below follow the stored order, and the number in front of a later field is the form
  // that brought it in. A new field goes at the end under the next number, with the 14 here raised
  // to match.
  CStoredForm form(ar, 14);
  form(m_nType, m_bLanding, m_bCargo);
  form.Reserved();
  form(m_bFuelCargo, m_bUnloadAfterMove, m_pBody, m_nUpper, m_nNationality, m_nMidgetSubmarines, m_strName);
  form.Reserved();
  form(m_nAirfield, m_nBuildSize, m_nSideArmour, m_nDeckArmour, m_nDivingDepth, m_nNoise, m_nSurfaceSpeed,
       m_nSubmergedSpeed);
  form.Reserved(2);
  form(m_nFuelUse, m_nHeavyOil, m_aWeapons, m_nLightOil, m_nAircraft, m_bCarrierAircraft, m_bShipSeaplanes,
       m_bLandAircraft, m_nCargo);
  form.SinceOrReset(2, m_nGraphic, -1);
  form.SinceOrReset(3, m_bSubmarineAircraft);
  form.SinceOrReset(4, m_pBody);  // the hull's numbers changed; the first one stays for the layout
  form.SinceOrReset(5, m_nCategory, kNoDevelopment);
  form.SinceOrReset(5, m_nOrder, -1);
  form.SinceOrReset(5, m_nPoints);
  form.SinceOrReset(5, m_nRequiredPoints);
  form.SinceOrReset(5, m_nState, kClassBuildable);
  form.SinceOrReset(6, m_bExcluded);
  form.SinceOrReset(7, m_aRefits);
  form.SinceOrReset(8, m_nBaseNameId);
  form.SinceOrReset(9, m_bShortName);
  form.SinceOrReset(10, m_bConcrete);
  form.SinceOrReset(11, m_nSmallPicture, -1);
  form.SinceOrReset(11, m_n3DPicture, -1);
  form.SinceOrReset(12, m_nSubmergedPicture, -1);
  form.SinceOrReset(13, m_nHistoryText, -1);
  form.SinceOrReset(14, m_bCustomWeapon);
  ar.LimitKind(m_nNationality, kNationalityCount);
  ar.LimitKind(m_nCategory, std::size(ClassCategoryNames));
  ar.LimitKind(m_nState, std::size(ClassStateNames), kClassBuildable);
  for (CRefit& refit : m_aRefits) ar.LimitKind(refit.m_nKind, std::size(RefitKindNames));
  // Without these a class is none.
  if (!ar.IsLoading()) return;
  // Type and weapon numbers index their tables unchecked from here on, so a bad one must stop the
  // load. Weapon 0 passes, since empty slots hold it.
  if (m_nType < 0 || m_nType >= kShipTypeCount) throw CArchiveError("a ship class has an unknown type");
  for (const CWeaponSlot& slot : m_aWeapons)
    if (slot.m_nWeapon < 0 || slot.m_nWeapon >= kShipWeaponCount)
      throw CArchiveError("a ship class has an unknown weapon");
}

// Covers the hull and the refit targets, the links that Serialize stores; a further link would
// need its call here as well.
void CClass::FixupLinks(const CArchive& ar) {
  FixUpLinks(ar, m_pBody);
  for (CRefit& refit : m_aRefits) FixUpLinks(ar, refit.m_pClass);
}

// What is not small, submarine or merchant falls to major, so tenders and repair ships stand
// beside battleships.
int CClass::GetShipCategory() const {
  const int nGroup = GetTypeGroup();
  if (nGroup == kGroupSmallWarship) return kCategorySmall;
  if (nGroup == kGroupSubmarine) return kCategorySubmarine;
  return nGroup == kGroupMerchant ? kCategoryMerchant : kCategoryMajor;
}

// The two extra types sit in the transport and merchant groups, so the group test alone would miss
// them.
bool CClass::IsCarrierType() const {
  return GetTypeGroup() == kGroupCarrier || m_nType == kAircraftTransport || m_nType == kAuxiliaryCarrier;
}

// Rounds up, so a started turn counts whole: 50 steps at 8 a turn give 57 / 8 = 7. A build size of
// 0 is answered before it can become a divisor.
int CClass::GetBuildTurns() const { return m_nBuildSize > 0 ? (GetMaxSteps() + m_nBuildSize - 1) / m_nBuildSize : 0; }

// ---- weapons

template <class T>
T CClass::GetWeaponValue(int nSlot, T CNavalWeapon::*pValue) const {
  // An empty slot gives -1 in the field's own type, so the ammunition getter yields -1.0.
  const int nWeapon = m_aWeapons[nSlot].m_nWeapon;
  return nWeapon == kNoWeapon ? T(-1) : NavalWeaponTable[nWeapon].*pValue;
}

int CClass::GetWeaponAAKind(int nSlot) const { return GetWeaponValue(nSlot, &CNavalWeapon::nAAKind); }
int CClass::GetWeaponRange(int nSlot) const { return GetWeaponValue(nSlot, &CNavalWeapon::nRange); }
int CClass::GetWeaponFirepower(int nSlot) const { return GetWeaponValue(nSlot, &CNavalWeapon::nFirepower); }
int CClass::GetWeaponAAFirepower(int nSlot) const { return GetWeaponValue(nSlot, &CNavalWeapon::nAAFirepower); }
double CClass::GetWeaponAmmoPerSalvo(int nSlot) const { return GetWeaponValue(nSlot, &CNavalWeapon::dAmmunition); }
bool CClass::GetWeaponGunFlag(int nSlot) const { return NavalWeaponTable[m_aWeapons[nSlot].m_nWeapon].bGun; }
bool CClass::IsTorpedoWeapon(int nWeapon) { return NavalWeaponTable[nWeapon].bTorpedo; }

bool CClass::IsBowTorpedoTube(int nSlot) const {
  const int nWeapon = m_aWeapons[nSlot].m_nWeapon;
  return nWeapon == kBowTube61 || nWeapon == kBowTube53 || nWeapon == kBowTube46;
}

// The first match wins. Given kNoWeapon, it finds the first empty slot.
int CClass::FindWeaponSlot(int nWeapon) const {
  for (int i = 0; i < kWeaponSlots; ++i)
    if (m_aWeapons[i].m_nWeapon == nWeapon) return i;
  return -1;
}

int CClass::FindMineLayerSlot() const { return FindWeaponSlot(kMineLayer); }
int CClass::FindDepthChargeSlot() const { return FindWeaponSlot(kDepthCharge); }

int CClass::FindMachineGunSlot() const {
  // Goes by the anti-aircraft kind in the weapon table and not by one weapon number; the first
  // such slot wins.
  for (int i = 0; i < kWeaponSlots; ++i)
    if (GetWeaponAAKind(i) == kAAMachineGun) return i;
  return -1;
}

int CClass::GetMineLayingSalvos() const {
  const int nSlot = FindMineLayerSlot();
  return nSlot >= 0 ? m_aWeapons[nSlot].m_nSalvos : -1;
}

bool CClass::HasDuplicateWeapons() const {
  // A weapon is a duplicate when its first slot is not the one being looked at: held in slots 1
  // and 3, it is found at 1 when i is 3. Empty slots are left out, or two of them would count.
  for (int i = 0; i < kWeaponSlots; ++i)
    if (m_aWeapons[i].m_nWeapon != kNoWeapon && FindWeaponSlot(m_aWeapons[i].m_nWeapon) != i) return true;
  return false;
}

std::string CClass::GetArmamentText(int nSlot) const {
  const CWeaponSlot& slot = m_aWeapons[nSlot];
  if (slot.m_nWeapon == kNoWeapon) return {};
  return Format(" %-14s×%3d門", NavalWeaponTable[slot.m_nWeapon].pszName, slot.m_nCount);
}

// ---- movement and aircraft

int CClass::SpeedToMoveRating(int nSpeed) {
  // Ratings are multiples of 3, so GetStepsInTurn makes 1 to 5 whole steps of them. Speed 20 still
  // rates 12, while 21 rates 15. Speed 0 rates 3, so a caller that means no movement must test for
  // it first.
  if (nSpeed > 20) return 15;
  return nSpeed > 15 ? 12 : nSpeed > 10 ? 9 : nSpeed > 5 ? 6 : 3;
}

// Returns null when the aircraft may be based here, else the text of the reason. Land-based and
// float planes are refused whatever the class; missiles go by ship type and not by a flag.
CRefusal CClass::CheckAircraftBasing(const CAir& air) const {
  switch (air.m_nBasing) {
    case CAir::kCarrierBased:
      return m_bCarrierAircraft ? nullptr : "艦載機着艦不可";
    case CAir::kLandBased:
      return "陸上機着艦不可";
    case CAir::kFloatPlane:
      return "水上機着艦不可";
    case CAir::kShipFloatPlane:
      return m_bShipSeaplanes ? nullptr : "艦水機着艦不可";
    case CAir::kSubmarineBorne:
      return m_bSubmarineAircraft ? nullptr : "潜水機着艦不可";
    case CAir::kMissile:
      return IsCarrierType() ? nullptr : "誘導弾搭載不可";
    default:
      return nullptr;
  }
}

bool CClass::HasAirfieldFor(const CAir& air) const { return m_nAirfield >= air.m_nLaunchLevel; }

// ---- development and refits

void CClass::AddDevelopmentPoints(int n) { m_nPoints = std::min(m_nPoints + n, m_nRequiredPoints); }

int CClass::FindRefitSlot(const CClass* pClass) const {
  // The null test keeps a null class from matching unused refit slots.
  for (int i = 0; i < kRefits; ++i)
    if (pClass && m_aRefits[i].m_pClass == pClass) return i;
  return -1;
}

CClassArray CClassArray::GetSisterClasses(const CClass& shipClass) const {
  // Without the test for a hull, classes that have none would all pass as sisters of one another.
  return Selected(*this, [&](const CClass& other) {
    return &other != &shipClass && other.m_pBody && other.m_pBody == shipClass.m_pBody;
  });
}
