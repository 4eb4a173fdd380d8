// Windows and rules on the records of a real campaign: December 1941.
#include <gtest/gtest.h>

#include "combat/air/fleet_raid.h"
#include "combat/air/strike_choice_dialog.h"
#include "data/forces/air_array.h"
#include "data/forces/air_force.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "orders/air/bombing_fits.h"
#include "platform/player.h"
#include "scenario_compiler/compile.h"

namespace {
class RealRecords : public ::testing::Test {
 protected:
  RealRecords() {
    SetActiveDoc(&doc);
    CompileScenario(doc, 4);
  }
  CKavrelDoc doc;
};
}  // namespace

TEST_F(RealRecords, EveryAlliedFleetCanBeAttacked) {
  CAirForce unit;
  unit.m_nMission = kBombingLow;
  for (CAir* pType : doc.GetAirArray()) {
    // Other nations' aircraft get -1, the same value that the next line rejects as no usable slot.
    const int nSlot = pType->IsJapanese() ? FindTorpedoOrHeaviestSlot(*pType, 1) : -1;
    // GetSlotCount() serves as the index of the next free slot, so the force fills from the front
    // until all its slots are taken.
    if (nSlot >= 0 && unit.GetSlotCount() < CAirForce::kSlots) unit.m_aSlots[unit.GetSlotCount()] = {pType, nSlot, 27};
  }
  ASSERT_EQ(unit.GetSlotCount(), CAirForce::kSlots);
  CForce* pLargest = nullptr;
  for (CForce* pForce : doc.GetForceArray()) {
    const CShipArray ships = pForce->GetShips();
    if (pForce->IsJapanese() || ships.IsEmpty()) continue;
    // The strict comparison keeps the first of several equally large fleets.
    if (!pLargest || ships.GetSize() > pLargest->GetShips().GetSize()) pLargest = pForce;
    // Every fleet starts from a fresh choice, so nothing completed for the previous one carries
    // over.
    CFleetStrikeChoice choice{.nGroup = FindLeadAttackGroup(unit)};
    ASSERT_TRUE(CompleteStrikeChoice(doc, choice, unit, ships, 0)) << pForce->GetName();
    EXPECT_STREQ(CheckStrikeTarget(ships, choice.nTarget), nullptr) << pForce->GetName();
    // The automatic setting must have been replaced by a definite value.
    EXPECT_LT(choice.nConcentration, kAutoConcentration);
  }
  // This also shows that the loop met at least one Allied fleet with ships; otherwise its checks
  // would have passed unused.
  ASSERT_TRUE(pLargest);
  CHeadlessDesktop desktop({500, 400});
  const CFleetRaid raid(doc, *pLargest, unit);
  CFleetTargetChoiceDlg dialog(nullptr, raid);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.CreateModeless(); });
    EXPECT_TRUE(dialog.IsSpotEnabled(kExecuteStrike)) << "the player only has to confirm";
    // Cancelling closes the dialog without confirming the strike.
    dialog.EndDialog(kCancel);
  });
}
