// Diplomacy: answers whoever asks, and tries what is possible now and then.
#pragma once

#include "diplomacy/diplomacy.h"
#include "diplomacy/mediation.h"
#include "diplomacy/nations.h"
#include "diplomacy/peace.h"
#include "machine/machine_orders.h"

class CMachineDiplomacy : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  void PlayPhase() {
    BeginDiplomacy(m_doc, GetStage());
    for (int i = 0; i < kForeignNations; ++i)
      if (!CheckNation(m_doc, i)) DealWith(i);
    FinishDiplomacy(m_doc, GetStage());
    if (m_doc.GetSinarioHeader().GetGameEndState() == kGameGoesOn) PostStep(kStepEndPhase);
  }

 private:
  void DealWith(int nNation) {
    if (!CheckTalks(m_doc, nNation)) {
      DemandPeace(m_doc, nNation, 1 + Random(GetBestDemand(m_doc, nNation) + 1), GetStage());
      Count("講和");
    } else if (!CheckMediation(m_doc, nNation)) {
      AskToMediate(m_doc, nNation, GetStage());
      Count("仲介");
    }
  }
};
