/*
 * Stores technologies, puts their effects into words and works out what the finished ones of a
 * side add up to. The name tables are indexed by the stored numbers, so Serialize limits these to
 * the table sizes before GetEffectText uses them. GetFactor and CountFinished look at a technology
 * only once its state is finished, and go through the whole array on each call.
 */
#include "data/forces/technology.h"

#include <algorithm>

#include "platform/text.h"

const char* const TechnologySideNames[2] = {"日本", "連合"};
const char* const TechnologyLineNames[5] = {"対艦兵器系", "対潜兵器系", "対空兵器系", "陸戦兵器系", "開発外"};
const char* const TechnologyStateNames[3] = {"未開発", "開発中", "開発終了"};
const char* const TechnologyValueTypeNames[3] = {"機能値は加算型", "機能値は乗算型", "機能値は無視"};
// The place in the table is the effect's number, so the order must match ETechnologyEffect. Unused
// places have to stay, or the later texts would move to other effects.
const char* const TechnologyEffectNames[kTechnologyEffects] = {
    "対空戦１火力",
    "根拠地迎撃度",
    "艦隊迎撃度",
    "夜間砲撃命中率",
    "夜間雷撃命中率",
    "雷撃命中率",
    "魚雷破壊力",
    "潜水艦発見率",
    "未使用",
    "爆雷命中率",
    "未使用",
    "爆雷破壊力",
    "連合軍歩兵の対装甲火力",
    "イ号誘導弾１型甲が量産可能",
    "イ号誘導弾１型乙が量産可能",
    "触雷率",
    "奮龍４が量産可能",
    "奮龍５が量産可能",
    "対部隊41～70かつ対装甲が対部隊以上の兵器の対装甲火力",
    "対部隊41～70かつ対装甲が6以上対部隊未満の兵器の対装甲火力",
    "対部隊20～25かつ対装甲が6以上対部隊未満の兵器の対装火力",
    "対部隊26～40かつ対装甲が対部隊以上の兵器の対装甲火力",
    "対部隊26～40かつ対装甲が6以上対部隊未満の兵器の対装甲火力",
    "対部隊10～25かつ対装甲が対部隊以上の兵器の対装甲火力",
    "日本歩兵、空挺、騎兵の対装甲火力",
    "日本歩兵、空挺、騎兵の銃撃火力",
    "夜襲時の白兵戦力",
    "米国歩兵、空挺、騎兵の銃撃火力",
    "対部隊26～40かつ対装甲が対部隊以上の兵器の対装甲火力",
    "米国歩兵の対戦車火力",
    "英国歩兵の対戦車火力",
    "対部隊10～25かつ対装甲が対部隊以上の兵器の対装甲火力",
    "対部隊41～70かつ対装甲が対部隊以上の兵器の対装甲火力",
    "夜襲での白兵戦力",
    "米国歩兵の対戦車火力",
    "ソ連歩兵、空挺、騎兵の銃撃火力",
};

void CTechnology::Serialize(CArchive& ar) {
  CStoredForm form(ar, 5);
  form(m_strName, m_nSide, m_nLine, m_nOrder, m_nPoints, m_nRequiredPoints, m_nState);
  // These fields came with later numbers of the form, given first; the last argument is what the
  // field is reset to.
  form.SinceOrReset(2, m_nGraphic, -1);
  form.SinceOrReset(3, m_nEffect);
  form.SinceOrReset(4, m_dValue, 1.0);
  form.SinceOrReset(5, m_nValueType, kValueIgnored);
  ar.LimitKind(m_nSide, std::size(TechnologySideNames));
  ar.LimitKind(m_nLine, std::size(TechnologyLineNames), std::size(TechnologyLineNames) - 1);
  ar.LimitKind(m_nState, std::size(TechnologyStateNames));
  ar.LimitKind(m_nEffect, kTechnologyEffects);
  ar.LimitKind(m_nValueType, std::size(TechnologyValueTypeNames), kValueIgnored);
}

std::string CTechnology::GetEffectText() const {
  std::string text = TechnologyEffectNames[m_nEffect];
  // The cast drops the fraction: 2.7 shows as +2. An ignored value adds nothing to the name.
  if (m_nValueType == kValueAdds) text += Format(" +%d", static_cast<int>(m_dValue));
  if (m_nValueType == kValueMultiplies) text += Format(" %.1f倍", m_dValue);
  return text;
}

double CTechnologyArray::GetFactor(int nSide, ETechnologyEffect effect, EValues values) const {
  double dFactor = 1.0;
  for (const CTechnology* p : *this) {
    if (p->m_nState != kTechnologyFinished || p->m_nSide != nSide || p->m_nEffect != effect) continue;
    // A value of exactly 1 is left out of both halves. Finished values 1.2, 1.5 and 0.9 give 1.8
    // for kRaising, 0.9 for kLowering and 1.62 for kAll.
    if ((values == kRaising && p->m_dValue <= 1) || (values == kLowering && p->m_dValue >= 1)) continue;
    dFactor *= p->m_dValue;
  }
  return dFactor;
}

int CTechnologyArray::CountFinished(int nSide, ETechnologyEffect effect) const {
  return static_cast<int>(std::count_if(begin(), end(), [&](const CTechnology* p) {
    return p->m_nState == kTechnologyFinished && p->m_nSide == nSide && p->m_nEffect == effect;
  }));
}
