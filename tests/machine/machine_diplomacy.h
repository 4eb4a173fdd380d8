// Diplomacy: answers whoever asks, and tries what is possible now and then.
#pragma once

#include "diplomacy/aid.h"
#include "diplomacy/alliances.h"
#include "diplomacy/diplomacy.h"
#include "diplomacy/governments.h"
#include "diplomacy/mediation.h"
#include "diplomacy/nations.h"
#include "diplomacy/peace.h"
#include "diplomacy/trade.h"
#include "diplomacy/war_entries.h"
#include "machine/machine_orders.h"

class CMachineDiplomacy : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  int m_nPeaceWanted = 0;  // who holds out for this demand asks for it when it can be had, not before

  // Who gives mostly sensible orders does nothing rash: one declaration of war spoils a whole campaign.
  void PlayPhase(int nSensible) {
    constexpr int kMostly = 75;  // percent
    m_bRash = nSensible < kMostly && Random(100) >= nSensible;
    BeginDiplomacy(m_doc, GetStage());
    for (int i = 0; i < kForeignNations; ++i)
      if (IsOpenToTalks(m_doc, i)) DealWith(i);
    FinishDiplomacy(m_doc, GetStage());
    if (m_doc.GetSinarioHeader().GetGameEndState() == kGameGoesOn) PostStep(kStepEndPhase);
  }

 private:
  bool IsRashNow() const {
    constexpr int kSeldom = 250;
    return m_bRash && Random(kSeldom) == 0;
  }

  void Trade(int nNation) {
    for (const int nMaterial : {kIron, kIronOre, kBauxite, kCrudeOil})
      if (Buy(m_doc, nNation, nMaterial, kCement)) return Count("貿易");
  }
  // Support, and once in a while what a friend doesn't forgive.
  void DealWithFriend(int nNation) {
    if (CanGrantAid(m_doc, nNation)) {
      GrantAid(m_doc, nNation, ChooseAidMaterial(m_doc, nNation));
      Count("援助");
    } else if (IsRashNow() && TakeOverShips(m_doc, nNation, GetStage())) {
      Count("艦艇接収");
    } else if (IsRashNow() && AnnexNation(m_doc, nNation, GetStage())) {
      Count("併合");
    } else if (Random(20) == 0 && Support(m_doc, nNation, FindGovernment(nNation)->wanted[Random(2)])) {
      Count("支援");
    }
  }
  void DealWith(int nNation) {
    if (CanTalk(m_doc, nNation)) {
      const int nBest = GetBestDemand(m_doc, nNation);
      DemandPeace(m_doc, nNation, m_nPeaceWanted ? std::max(nBest, 1) : 1 + Random(nBest + 1), GetStage());
      Count("講和");
    } else if (GetPeaceLevel(m_doc) >= m_nPeaceWanted && CanMediate(m_doc, nNation)) {
      AskToMediate(m_doc, nNation, GetStage());
      Count("仲介");
    } else if (IsInState(m_doc, nNation, kAllyOfJapan)) {
      DealWithFriend(nNation);
    } else if (IsInState(m_doc, nNation, kNotFounded)) {
      if (FoundState(m_doc, nNation)) Count("政権樹立");
    } else if (CanDeclareWar(m_doc, nNation) && IsRashNow()) {
      DeclareWar(m_doc, nNation, GetStage());
      Count("宣戦布告");
    } else if (ProposeAlliance(m_doc, nNation, GetStage())) {
      Count("同盟");
    } else if (CanTrade(m_doc, nNation)) {
      Trade(nNation);
    }
  }

  bool m_bRash = false;
};
