// The menu of orders, and the list of losses.
#include <algorithm>

#include "combat/land/land_battle_dialog.h"
#include "combat/land/land_battle_end_layout.h"
#include "combat/land/land_tactics_layout.h"
#include "data/forces/land.h"
#include "platform/text.h"

// ---- orders

namespace {
// A button's number is kFirstControl plus its order, so the orders of one menu must stay next to
// each other in ELandOrder. For the fifth attack button i is 4 and kNormalAttack is 1: together 5,
// which is kNightAttack.
template <bool bAttack>
constexpr auto MakeSpots() {
  std::array<CSpot, LandOrderCount(bAttack)> aSpots{};
  for (int i = 0; i < LandOrderCount(bAttack); ++i)
    aSpots[i] = {kFirstControl + (bAttack ? kNormalAttack : kNormalDefence) + i, LandOrderSpot(bAttack, i)};
  return aSpots;
}
constexpr auto kAttackSpots = MakeSpots<true>();
constexpr auto kDefenceSpots = MakeSpots<false>();
constexpr CSpot kEndSpots[] = {{kOk, kLandBattleEndClose}};
}  // namespace

CLandBattleTacticsDlg::CLandBattleTacticsDlg(CWnd* pParent, const CLandBattle& battle, bool bAttack, ELandOrder nGiven)
    : CPictureDialog(pParent, "戦術", bAttack ? "LBTACSEL1.bmp" : "LBTACSEL2.bmp", LandTacticsSize(bAttack)),
      m_battle(battle),
      m_nOrder(nGiven) {
  if (bAttack)
    SetSpots(kAttackSpots);
  else
    SetSpots(kDefenceSpots);
}

void CLandBattleTacticsDlg::OnSpot(int nSpot) {
  // The order has to be stored before the dialog ends, because the caller reads it back after kOk
  // alone. Closed any other way, the menu changes nothing for him.
  m_nOrder = GetOrderOf(nSpot);
  EndDialog(kOk);
}

// ---- losses

CLandBattleEndDlg::CLandBattleEndDlg(CWnd* pParent, const CLandBattle& battle)
    : CPictureDialog(pParent, "陸戦結果", "lbend1.bmp", kLandBattleEndSize, kEndSpots), m_battle(battle) {
  // The counting is done once, here, so the battle must be over by now. Breakdowns stand apart
  // from the losses because those units left the battle without being destroyed.
  for (int nSide = 0; nSide < 2; ++nSide) {
    const CLandBattle::CSide& side = battle.GetSide(nSide);
    for (const CLandEntry& entry : side.participants) RowOf(nSide, entry.m_pType).nTookPart += entry.GetTotal();
    for (const CLandEntry& entry : side.totalLosses) RowOf(nSide, entry.m_pType).nLost += entry.GetTotal();
    for (const CLandEntry& entry : side.breakdowns) RowOf(nSide, entry.m_pType).nApart += entry.GetTotal();
  }
  // Only the attacker has stragglers: LoseStragglers goes through no other side.
  for (const CLandEntry& entry : battle.GetStragglers()) {
    CRow& row = RowOf(CLandBattle::kAttacker, entry.m_pType);
    row.nApart += battle.CountRecovered(entry);
    row.nLost += entry.m_nReady;
  }
}

CLandBattleEndDlg::CRow& CLandBattleEndDlg::RowOf(int nSide, const CLand* pLand) {
  // Rows stand in the order in which the weapons are first met, those that took part ahead of the
  // rest. A new row may move the vector's storage, so the reference is good only until the next
  // RowOf for the same side.
  std::vector<CRow>& rows = m_aRows[nSide];
  const auto it = std::find_if(rows.begin(), rows.end(), [=](const CRow& row) { return row.pLand == pLand; });
  return it != rows.end() ? *it : rows.emplace_back(CRow{pLand});
}

bool CLandBattleEndDlg::OnInitDialog() {
  for (int nSide = 0; nSide < 2; ++nSide) {
    // nSide is captured by value, since the loop is long over when the list asks for a row.
    m_lists[nSide].getRow = [this, nSide](int i) {
      const CRow& row = m_aRows[nSide][i];
      return CListRow{{row.pLand->m_strName, FormatCompactNumber(row.nTookPart), FormatCompactNumber(row.nLost),
                       FormatCompactNumber(row.nApart)}};
    };
    m_lists[nSide].Create(*this, kFirstControl + nSide, kLandBattleEndLists[nSide], kLandBattleEndColumns);
    m_lists[nSide].Refill(static_cast<int>(m_aRows[nSide].size()));
  }
  return true;
}

void CLandBattleEndDlg::DrawContents(CCanvas& canvas) {
  for (int nSide = 0; nSide < 2; ++nSide) {
    const bool bJapanese = m_battle.GetSide(nSide).bJapanese;
    canvas.Text(LandBattleEndName(nSide), nSide == CLandBattle::kAttacker ? "進攻側" : "防御側", FontGothic16Bold);
    canvas.Draw(GetBackground(), LandBattleEndFlagSign(bJapanese), LandBattleEndFlag(nSide).TopLeft());
  }
}
