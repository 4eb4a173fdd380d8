/*
 * Lays out the form for one technology: what it is, what it does and how far its development has
 * come. MakeTable binds each field to a member of CTechnology, and the choices take their texts
 * from name tables. The side decides how the last field is shown, as points or as a date.
 */
#include "editor/technology_editor.h"

namespace {

// With what the rules make of them; the development screen has shorter ones.
constexpr const char* kEffects[] = {
    "対空戦１火力UP",
    "根拠地迎撃度UP",
    "艦隊迎撃度UP",
    "夜間砲撃命中率UP",
    "夜間雷撃命中率UP",
    "雷撃命中率UP（海・潜用)",
    "魚雷破壊力UP（空・海・潜）",
    "潜水艦発見率変動",
    "未使用",
    "爆雷命中率ＵＰ",
    "未使用",
    "爆雷破壊力ＵＰ",
    "連合軍歩兵の対装甲火力ＵＰ（戦場限定)(バズーカ用)",
    "イ号誘導弾１型甲・量産可能",
    "イ号誘導弾１型乙・量産可能",
    "触雷率ＵＰ",
    "奮龍４が量産可能になる",
    "奮龍５が量産可能になる",
    "大口径装弾筒付弾頭　　対部隊４１～７０かつ対装甲が対部隊以上の兵器の対装甲火力＋７",
    "大口径タ弾　　　　　　対部隊４１～７０かつ対装甲が６以上対部隊未満の兵器の対装甲火力＋１０",
    "小口径タ弾　　　　　　対部隊２０～２５かつ対装甲が６以上対部隊未満の兵器の対装甲火力＋５",
    "中口径装弾筒付弾頭　　対部隊２６～４０かつ対装甲が対部隊以上の兵器の対装甲火力＋５",
    "中口径タ弾　　　　　　対部隊２６～４０かつ対装甲が６以上対部隊未満の兵器の対装甲火力＋７",
    "小口径装弾筒付弾頭　　対部隊１０～２５かつ対装甲が対部隊以上の兵器の対装甲火力＋３",
    "ロタ砲　　　　　　　　日本歩兵、空挺、騎兵の対装甲火力＋５",
    "４式自動小銃　　　　　日本歩兵、空挺、騎兵の銃撃火力＋２",
    "５式暗視装置　　　　　夜襲時の白兵戦力１．２倍",
    "Ｍ１自動小銃　　　　　米国歩兵、空挺、騎兵の銃撃火力＋２",
    "中口径ＡＰＤＳ弾頭　　対部隊２６～４０かつ対装甲が対部隊以上の兵器の対装甲火力＋５",
    "バズーカ    　　　　　米国歩兵の対戦車火力＋４",
    "ピアット　　　　　　　英国歩兵の対戦車火力＋４",
    "小口径ＡＰＤＳ弾頭　　対部隊１０～２５かつ対装甲が対部隊以上の兵器の対装甲火力＋３",
    "大口径ＡＰＤＳ弾頭　　対部隊４１～７０かつ対装甲が対部隊以上の兵器の対装甲火力＋７",
    "ＣＤＬ光源器　　　　　夜襲での白兵戦力１．２倍",
    "スーパーバズーカ　　　米国歩兵の対戦車火力＋２",
    "ＳＫＳ自動小銃　　　　ソ連歩兵、空挺、騎兵の銃撃火力＋２",
};
// An effect is chosen by its place in the table, so the entries marked 未使用 have to stay where they
// are: without the one at index 8, all later effects would move down by one. The assertion catches
// a wrong count, but not a wrong order.
static_assert(std::size(kEffects) == kTechnologyEffects);

}  // namespace

void CTechnologyEditor::MakeTable() {
  const auto isJapanese = [](const CTechnology& technology) { return technology.m_nSide == 0; };
  Group("科学技術");
  Text("名称", &CTechnology::m_strName, 24);
  Choice("勢力", &CTechnology::m_nSide, TechnologySideNames, 8);
  Number("GRP", &CTechnology::m_nGraphic, 4, -1);

  Group("効果");
  Choice("効果", &CTechnology::m_nEffect, kEffects, 86);
  Real("性能値", &CTechnology::m_dValue);
  Choice("性能値タイプ", &CTechnology::m_nValueType, TechnologyValueTypeNames, 18);

  Group("開発");
  Choice("開発系", &CTechnology::m_nLine, TechnologyLineNames);
  Number("開発順", &CTechnology::m_nOrder, 5, -1).Beside();
  Choice("開発状態", &CTechnology::m_nState, TechnologyStateNames);
  Number("開発ポイント", &CTechnology::m_nPoints, 5).Beside();
  // The Allies have a date in its place.
  Number("必要開発ポイント", &CTechnology::m_nRequiredPoints, 5).ShownIf(isJapanese);
  // Shares m_nRequiredPoints with the number above. The two conditions are opposites, so one of
  // the fields is shown at a time: side 0 gets the points, other sides the date. Changing the side
  // converts nothing, the stored number is just read differently.
  Date("実用化", &CTechnology::m_nRequiredPoints).Instead().ShownIf(std::not_fn(isJapanese));
}
