#include "doc/base_nation.h"

#include "data/world/base.h"
#include "data/world/national.h"
#include "doc/kavrel_doc.h"

CNational* GetBaseNation(CKavrelDoc& doc, const CBase& base) {
  constexpr int kNone = -1;
  // Who holds a region, and who held it before the first was founded and after it fell.
  constexpr struct {
    int nNation;
    int nBefore = kNone;
  } kNations[kRegionCount] = {
      {kNationJapan},                          // 日本
      {kNationManchukuo},                      // 満州
      {kNationJapan},                          // 朝鮮
      {kNationJapan},                          // 台湾
      {kNationJapan},                          // 南樺太
      {kNationIndochina},                      // 仏印
      {kNationJapan},                          // 太平洋１
      {kNationUsa},                            // 太平洋２
      {kNationChina},                          // 中国
      {kNationThailand},                       // タイ
      {kNationBurma, kNationBritain},          // ビルマ
      {kNationBritain},                        // インド
      {kNationBritain},                        // インド洋
      {kNationMalaya, kNationBritain},         // マレー
      {kNationIndonesia, kNationDutchIndies},  // 蘭印
      {kNationPhilippines, kNationUsa},        // フィリピン
      {kNationUsa},                            // ニューギニア
      {kNationAustralia},                      // 濠州
      {kNationSovietUnion},                    // ソ連
      {kNationSovietUnion},                    // 北樺太
  };
  if (base.m_strName == "香港") return doc.GetNational(kNationBritain);
  const auto& nation = kNations[base.m_nRegion];
  CNational* pNation = doc.GetNational(nation.nNation);
  return nation.nBefore != kNone && pNation && pNation->m_nState >= kAnnexed ? doc.GetNational(nation.nBefore)
                                                                             : pNation;
}
