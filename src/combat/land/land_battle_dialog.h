// The window of a battle on land (land_battle.h), the menu of orders, and the list of losses at its end.
#pragma once

#include <array>
#include <vector>

#include "combat/land/land_battle.h"
#include "combat/land/land_battle_layout.h"
#include "ui/battle_dialog.h"
#include "ui/notify_list_box.h"
#include "ui/picture_chance.h"

class CLandBattleDlg : public CBattleDlg<CLandBattleScreen> {
 public:
  CLandBattleDlg(CWnd* pParent, CLandBattle& battle);

  const CLandBattleResult& GetResult() const { return m_result; }

  // ---- the screen
  CRect GetPlace(int nPlace) const override;  // the left or the right half
  void Refresh() override;
  ELandOrder ChooseOrder(CLandBattle& battle, int nSide, ELandOrder nProposed) override;
  void ShowFire(const CLandBattle& battle) override;
  void ShowLosses(const CLandBattle& battle) override;
  void ShowResult(const CLandBattle& battle) override;

  // ---- handlers
  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnOK() override;  // the round begins
  void DrawContents(CCanvas& canvas) override;

 private:
  struct CExplosion {
    CPoint at;
    int nStart = 0;
  };
  const CLandList& GetList(int i) const;
  void Enlarge(bool bLarge);
  void ChooseTactic();
  void DrawSide(CCanvas& canvas, int nSide);
  void DrawField(CCanvas& canvas);
  void Explode();

  CLandBattle& m_battle;
  CLandBattleResult m_result;
  std::array<CNotifyListBox, kLandBattleLists> m_lists;
  std::array<CLandBattle::CSide, 2> m_aStart;  // what the gauges show as full
  CPicture m_ground, m_men, m_parts, m_largeLists, m_explosion;

  bool m_bLarge = false;
  bool m_bChoosing = false;
  bool m_bOrdered = false;
  int m_nCommanded = CLandBattle::kAttacker;
  ELandOrder m_nOrder = kNoLandOrder;

  CPictureChance m_chance;
  std::vector<CExplosion> m_aExplosions;
  int m_nFrame = 0;
};

// Closed with Escape it gives no order.
class CLandBattleTacticsDlg : public CPictureDialog {
 public:
  CLandBattleTacticsDlg(CWnd* pParent, const CLandBattle& battle, bool bAttack, ELandOrder nGiven);

  ELandOrder GetOrder() const { return m_nOrder; }

  void OnFirstIdle() override { m_nOrder == kNoLandOrder ? PutCursorOnFirst() : PutCursorOn(kFirstControl + m_nOrder); }
  bool IsSpotEnabled(int nSpot) const override { return m_battle.MayOrder(GetOrderOf(nSpot)); }
  void OnSpot(int nSpot) override;

 private:
  static ELandOrder GetOrderOf(int nSpot) { return static_cast<ELandOrder>(nSpot - kFirstControl); }

  const CLandBattle& m_battle;
  ELandOrder m_nOrder;  // first the one that holds already: Enter changes nothing
};

class CLandBattleEndDlg : public CPictureDialog {
 public:
  CLandBattleEndDlg(CWnd* pParent, const CLandBattle& battle);

  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  struct CRow {
    const CLand* pLand;
    int nTookPart = 0;
    int nLost = 0;
    int nApart = 0;  // broken down, or behind and back again
  };
  CRow& RowOf(int nSide, const CLand* pLand);

  const CLandBattle& m_battle;
  std::array<std::vector<CRow>, 2> m_aRows;
  std::array<CNotifyListBox, 2> m_lists;
};
