/*
 * Raises a weapon's anti-armour or rifle fire by the values of finished technologies. Both public
 * functions pass a table of rules to Correct, which goes through the technologies in the order of
 * the document and adds the value wherever effect, nation and weapon fit a rule. The weapon type
 * itself stays unchanged; the sum is returned, and each rule used is traced.
 */
#include "combat/land/weapon_technologies.h"

#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "data/forces/technology.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// Bits, so that one nation can belong to several groups and a rule can match through one of them.
enum EWhose { kJapan = 1, kUsa = 2, kBritain = 4, kSovietUnion = 8, kAlliedArmies = 16 };
enum EWeapons {
  kGunsFromUnitFire,   // anti-armour fire at least as high as the fire on units
  kGunsBelowUnitFire,  // lower, but at least 6
  kInfantry,
  kFootAndHorse,
};

// What technologies of an effect add to, and for whom. Guns go by their fire on units, their calibre.
struct CRule {
  ETechnologyEffect effect;
  const char* pszName;
  int nWhose;
  EWeapons weapons;
  // Both bounds are inclusive and count only for the two kinds of guns; rules for men leave them
  // at 0.
  int nLowest = 0;
  int nHighest = 0;
};

// The calibres fall into 10 to 25, 26 to 40 and 41 to 70 without overlap, but the small shaped
// charge begins only at 20. The order of the rows doesn't set the order of the additions, which
// follows the technologies.
constexpr CRule kAntiArmourRules[] = {
    {kEffectLargeSabot, "大口径装弾筒付弾頭", kJapan, kGunsFromUnitFire, 41, 70},
    {kEffectLargeShapedCharge, "大口径タ弾", kJapan, kGunsBelowUnitFire, 41, 70},
    {kEffectSmallShapedCharge, "小口径タ弾", kJapan, kGunsBelowUnitFire, 20, 25},
    {kEffectMediumSabot, "中口径装弾筒付弾頭", kJapan, kGunsFromUnitFire, 26, 40},
    {kEffectMediumShapedCharge, "中口径タ弾", kJapan, kGunsBelowUnitFire, 26, 40},
    {kEffectSmallSabot, "小口径装弾筒付弾頭", kJapan, kGunsFromUnitFire, 10, 25},
    {kEffectRocketLauncher, "ロタ砲", kJapan, kFootAndHorse},
    {kEffectAlliedMediumSabot, "中口径ＡＰＤＳ弾頭", kAlliedArmies, kGunsFromUnitFire, 26, 40},
    {kEffectBazooka, "バズーカ", kUsa, kInfantry},
    {kEffectPiat, "ピアット", kBritain, kInfantry},
    {kEffectAlliedSmallSabot, "小口径ＡＰＤＳ弾頭", kAlliedArmies, kGunsFromUnitFire, 10, 25},
    {kEffectAlliedLargeSabot, "大口径ＡＰＤＳ弾頭", kAlliedArmies, kGunsFromUnitFire, 41, 70},
    {kEffectSuperBazooka, "スーパーバズーカ", kUsa, kInfantry},
};
constexpr CRule kRifleRules[] = {
    {kEffectJapaneseRifle, "４式自動小銃", kJapan, kFootAndHorse},
    {kEffectAmericanRifle, "Ｍ１自動小銃", kUsa, kFootAndHorse},
    {kEffectSovietRifle, "ＳＫＳ自動小銃", kSovietUnion, kFootAndHorse},
};

// An American weapon answers to rules for the USA and to those for all Allied armies, a Chinese
// one only to the latter. An unknown nationality gets 0, which matches no rule.
int WhoseOf(int nNationality) {
  switch (nNationality) {
    case kJapanese:
      return kJapan;
    case kAmerican:
      return kUsa | kAlliedArmies;
    case kBritish:
      return kBritain | kAlliedArmies;
    case kChinese:
      return kAlliedArmies;
    case kSoviet:
      return kSovietUnion | kAlliedArmies;
    default:
      return 0;
  }
}

// nFire is the value raised so far, while the fire on units stays that of the type. A gun with 30
// on units and 28 against armour takes shaped charges; once raised to 33 it takes sabots instead.
bool IsAffected(const CRule& rule, const CLand& type, int nFire) {
  const int nUnitFire = type.m_nAntiUnitFire;
  const bool bCalibre = nUnitFire >= rule.nLowest && nUnitFire <= rule.nHighest;
  switch (rule.weapons) {
    case kGunsFromUnitFire:
      return bCalibre && nFire >= nUnitFire;
    case kGunsBelowUnitFire:
      return bCalibre && nFire >= 6 && nFire < nUnitFire;
    case kInfantry:
      return type.m_bInfantry;
    case kFootAndHorse:
      return type.m_bInfantry || type.m_bParatroops || type.m_bCavalry;
  }
  return false;
}

// The rules look at the fire as it stands after the technologies before.
template <size_t N>
int Correct(CKavrelDoc& doc, const CRule (&rules)[N], int nNationality, const CLand& type, int nFire) {
  const int nWhose = WhoseOf(nNationality);
  // The order of this array matters for guns, as an earlier addition can carry one from one kind
  // to the other.
  for (const CTechnology* p : doc.GetTechnologyArray()) {
    if (p->m_nState != kTechnologyFinished) continue;
    for (const CRule& rule : rules) {
      if (rule.effect != p->m_nEffect || !(rule.nWhose & nWhose) || !IsAffected(rule, type, nFire)) continue;
      // The fraction is dropped for each technology by itself: two of 2.5 add 4, not 5.
      nFire += static_cast<int>(p->m_dValue);
      Trace<kWeaponRule>(rule.pszName);
    }
  }
  return nFire;
}

}  // namespace

// The nationality is also an index into LandNationalityNames, so it has to be one of that table's.
CCorrectedFire GetCorrectedAntiArmour(CKavrelDoc& doc, int nNationality, const CLand& type) {
  Trace<kWeaponFire>(type, LandNationalityNames[nNationality], type.m_nAntiUnitFire, type.m_nAntiArmourFire);
  const CCorrectedFire fire{type.m_nAntiUnitFire,
                            Correct(doc, kAntiArmourRules, nNationality, type, type.m_nAntiArmourFire)};
  Trace<kWeaponFireCorrected>(type, fire.m_nAntiUnit, fire.m_nAntiArmour);
  return fire;
}

int GetCorrectedRifleFire(CKavrelDoc& doc, int nNationality, const CLand& type) {
  Trace<kRifleFire>(type, LandNationalityNames[nNationality], type.m_nStrafingFire);
  // These rules ask only for the kind of troops, never for the fire reached so far, so here the
  // order of the technologies doesn't change the sum.
  const int nFire = Correct(doc, kRifleRules, nNationality, type, type.m_nStrafingFire);
  Trace<kRifleFireCorrected>(type, nFire);
  return nFire;
}
