/*
 * Holds the table of everything that hits ships and derives names and groups from it. A weapon
 * kind is nothing but its row number, so the rows must match ENavalWeapon, and a row put in
 * between shifts every kind after it. The functions index the table without a range check and
 * expect a kind from 0 to kNavalWeaponCount - 1. GetShellName builds on the other two: guns are
 * named through GetWeaponShortName, tubes through their fire group.
 */
#include "data/forces/naval_weapon.h"

#include "platform/text.h"

// clang-format off
const std::array<CNavalWeapon, kNavalWeaponCount> NavalWeaponTable = {{
    {"なし", 0, 0, 0, 0, -1, 0, false, false},
    {"51cm砲L", 16, 380, 7000, 0, 0, 40, false, true},
    {"51㎝砲", 16, 350, 7000, 0, 0, 40, false, true},
    {"46㎝砲L", 16, 320, 5200, 0, 0, 30, false, true},
    {"46㎝砲", 15, 300, 5200, 0, 0, 30, false, true},
    {"40㎝砲L", 15, 270, 4000, 0, 0, 20, false, true},
    {"40㎝砲", 14, 250, 4000, 0, 0, 20, false, true},
    {"38㎝砲L", 14, 240, 3600, 0, 0, 17, false, true},
    {"38㎝砲", 13, 230, 3600, 0, 0, 17, false, true},
    {"36㎝砲L", 13, 220, 3100, 0, 0, 13, false, true},
    {"36㎝砲", 12, 200, 3100, 0, 0, 13, false, true},
    {"32㎝砲L", 11, 180, 2300, 0, 0, 11, false, true},
    {"32㎝砲", 10, 170, 2300, 0, 0, 11, false, true},
    {"30㎝砲L", 10, 170, 2000, 0, 0, 8, false, true},
    {"28㎝砲L", 10, 160, 1800, 0, 0, 6, false, true},
    {"20㎝砲LL", 10, 100, 1200, 0, 0, 2.5, false, true},
    {"30㎝砲", 9, 150, 2000, 0, 0, 8, false, true},
    {"28㎝砲", 9, 140, 1800, 0, 0, 6, false, true},
    {"20㎝砲L", 9, 95, 1200, 0, 0, 2.5, false, true},
    {"19㎝砲LL", 9, 95, 1100, 0, 0, 2, false, true},
    {"18㎝砲LL", 9, 90, 1000, 0, 0, 1.8, false, true},
    {"20㎝砲", 8, 85, 1200, 0, 0, 2.5, false, true},
    {"19㎝砲L", 8, 85, 1100, 0, 0, 2, false, true},
    {"18㎝砲L", 8, 80, 1000, 0, 0, 1.8, false, true},
    {"15㎝砲LL", 8, 80, 700, 0, 0, 1.1, false, true},
    {"15㎝高角砲LL", 8, 80, 700, 26, 1, 1, false, true},
    {"19㎝砲", 7, 75, 1100, 0, 0, 2, false, true},
    {"18㎝砲", 7, 70, 1000, 0, 0, 1.8, false, true},
    {"15㎝砲L", 7, 70, 700, 0, 0, 1.1, false, true},
    {"15㎝高角砲L", 7, 70, 700, 24, 1, 1.1, false, true},
    {"14㎝砲LL", 7, 70, 600, 0, 0, 0.9, false, true},
    {"14㎝高角砲LL", 7, 70, 600, 24, 1, 0.9, false, true},
    {"15㎝砲", 6, 60, 700, 0, 0, 1.1, false, true},
    {"15㎝高角砲", 6, 60, 700, 22, 1, 1.1, false, true},
    {"14㎝砲L", 6, 60, 600, 0, 0, 0.9, false, true},
    {"14㎝高角砲L", 6, 60, 600, 22, 1, 0.9, false, true},
    {"13㎝砲LL", 6, 60, 480, 0, 0, 0.7, false, true},
    {"13㎝高角砲LL", 6, 60, 480, 22, 1, 0.7, false, true},
    {"14㎝砲", 5, 55, 600, 0, 0, 0.9, false, true},
    {"14㎝高角砲", 5, 55, 600, 20, 1, 0.9, false, true},
    {"13㎝砲L", 5, 55, 480, 0, 0, 0.7, false, true},
    {"13㎝高角砲L", 5, 55, 480, 18, 1, 0.7, false, true},
    {"12㎝砲LL", 5, 55, 410, 0, 0, 0.6, false, true},
    {"12㎝高角砲LL", 5, 55, 410, 20, 1, 0.6, false, true},
    {"11㎝砲LL", 5, 50, 340, 0, 0, 0.5, false, true},
    {"11㎝高角砲LL", 5, 50, 340, 20, 1, 0.5, false, true},
    {"13㎝砲", 4, 45, 480, 0, 0, 0.7, false, true},
    {"13㎝高角砲", 4, 45, 480, 18, 1, 0.7, false, true},
    {"12㎝砲L", 4, 45, 410, 0, 0, 0.6, false, true},
    {"12㎝高角砲L", 4, 45, 410, 18, 1, 0.6, false, true},
    {"11㎝砲L", 4, 45, 340, 0, 0, 0.5, false, true},
    {"11㎝高角砲L", 4, 45, 340, 18, 1, 0.5, false, true},
    {"10㎝砲LL", 4, 40, 240, 0, 0, 0.4, false, true},
    {"10㎝高角砲LL", 4, 40, 240, 22, 1, 0.4, false, true},
    {"12㎝砲", 3, 35, 410, 0, 0, 0.6, false, true},
    {"12㎝高角砲", 3, 35, 410, 16, 1, 0.6, false, true},
    {"11㎝砲", 3, 30, 340, 0, 0, 0.5, false, true},
    {"11㎝高角砲", 3, 30, 340, 16, 1, 0.5, false, true},
    {"10㎝砲L", 3, 30, 240, 0, 0, 0.4, false, true},
    {"10㎝高角砲L", 3, 30, 240, 16, 1, 0.4, false, true},
    {"10㎝砲", 2, 25, 240, 0, 0, 0.4, false, true},
    {"10㎝高角砲", 2, 25, 240, 14, 1, 0.4, false, true},
    {"9㎝砲", 1, 20, 180, 0, 0, 0.3, false, true},
    {"9㎝高角砲", 1, 20, 180, 12, 1, 0.3, false, true},
    {"8㎝砲", 1, 15, 140, 0, 0, 0.2, false, true},
    {"8㎝高角砲", 1, 15, 140, 10, 1, 0.2, false, true},
    {"7㎝砲", 1, 10, 100, 0, 0, 0.1, false, true},
    {"7㎝高角砲", 1, 10, 100, 8, 1, 0.1, false, true},
    {"機銃", 0, 0, 0, 4, 2, 0.05, false, false},
    {"61㎝艦首発射管", kChosenRange, -1, 2800, 0, 0, 2.4, true, false},
    {"61㎝艦尾発射管", kChosenRange, -1, 2800, 0, 0, 2.4, true, false},
    {"61㎝水上発射管", kChosenRange, -1, 2800, 0, 0, 2.4, true, false},
    {"53㎝艦首発射管", 2, -1, 2000, 0, 0, 1.5, true, false},
    {"53㎝艦尾発射管", 2, -1, 2000, 0, 0, 1.5, true, false},
    {"53㎝水上発射管", 2, -1, 2000, 0, 0, 1.5, true, false},
    {"46cm艦首発射管", 1, -1, 1600, 0, 0, 1, true, false},
    {"46cm艦尾発射管", 1, -1, 1600, 0, 0, 1, true, false},
    {"46cm水上発射管", 1, -1, 1600, 0, 0, 1, true, false},
    {"爆雷投射器", 0, 0, 500, 0, 3, 0.3, false, false},
    {"機雷敷設器", 0, 0, 700, 0, 0, 7, false, false},
    {"", -1, 0, 0, 0, 0, 0, false, false},
    {"座礁ＨＩＴ", -1, 0, 0, 0, 0, 0, false, false},
    {"座礁ラスト", -1, 0, 0, 0, 0, 0, false, false},
    {"", -1, 0, 0, 0, 0, 0, false, false},
    {"46cm魚雷", 1, -1, 1600, 0, 0, 1, true, false},
    {"", -1, 0, 0, 0, 0, 0, false, false},
    {"小型爆弾", -1, 30, 1000, 0, 0, 0, false, false},
    {"中型爆弾", -1, 60, 2000, 0, 0, 0, false, false},
    {"大型爆弾", -1, 100, 3000, 0, 0, 0, false, false},
    {"航空魚雷", -1, 0, 1600, 0, 0, 0, true, false},
    {"誘導弾", -1, 0, 0, 0, 0, 0, false, false},
}};
// clang-format on

std::string GetWeaponShortName(int nWeapon) {
  std::string name = NavalWeaponTable[nWeapon].pszName;
  // The longer word has to go first, because it ends in the character that the next step removes;
  // the other way round no H would ever appear.
  ReplaceAll(name, "高角砲", "H");
  // 20㎝砲LL becomes 20㎝LL. Names of tubes, bombs and the machine gun hold neither word and come
  // back unchanged.
  ReplaceAll(name, "砲", "");
  return name;
}

std::string GetShellName(int nWeapon) {
  const CNavalWeapon& weapon = NavalWeaponTable[nWeapon];
  // Guns leave here, so a high-angle gun keeps the H in the name of its shell and is not merged
  // with its plain twin by the fire group.
  if (weapon.bGun) return GetWeaponShortName(nWeapon) + "砲弾";
  // Bow, stern and deck tubes of a calibre share the group of the deck tube, so one case covers
  // all three. The midget submarine's torpedo falls under the 46 cm case.
  switch (GetFireGroup(nWeapon)) {
    case kDeckTube61:
      return "61㎝魚雷";
    case kDeckTube53:
      return "53㎝魚雷";
    case kDeckTube46:
      return "46cm魚雷";
    case kDepthCharge:
      return "爆雷";
    case kMineLayer:
      return "機雷";
    default:
      // What is left, such as bombs and the machine gun, goes by its own name in the table.
      return weapon.pszName;
  }
}

int GetFireGroup(int nWeapon) {
  // Relies on each high-angle gun standing directly after its plain twin in the table:
  // kHighAngleGun12 is 55 and gives 54, kGun12.
  if (NavalWeaponTable[nWeapon].nAAKind == kAAHighAngle) return nWeapon - 1;
  // The bow, stern and deck tubes of a calibre must stay neighbours, with the deck tube last, for
  // these ranges to hold.
  if (nWeapon >= kBowTube61 && nWeapon <= kDeckTube61) return kDeckTube61;
  if (nWeapon >= kBowTube53 && nWeapon <= kDeckTube53) return kDeckTube53;
  // The midget torpedo stands beyond the ship weapons, outside the range, and so is tested by
  // itself.
  if ((nWeapon >= kBowTube46 && nWeapon <= kDeckTube46) || nWeapon == kMidgetTorpedo) return kDeckTube46;
  // All others, plain guns included, form a group of their own.
  return nWeapon;
}

int ConcentrationCount(int nCode) {
  constexpr int kMany[] = {15, 20, 30};
  // Codes 0 to 9 mean 1 to 10 weapons.
  if (nCode >= 0 && nCode < 10) return nCode + 1;
  // Codes 10, 11 and 12 give 15, 20 and 30, in step with ConcentrationNames. Any other code gives
  // 1, kAutoConcentration too, so the result does not tell the free choice from code 0; that has
  // to be tested on the code itself.
  return nCode >= 10 && nCode < 13 ? kMany[nCode - 10] : 1;
}
