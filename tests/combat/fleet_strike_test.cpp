/*
 * Checks how an air raid on a fleet is planned: which group may attack, what it aims at, how
 * strongly it concentrates and how often it hits. The fixture fills one air unit with groups and
 * one Allied fleet with targets, and the planning functions then get both. Groups are known by
 * their index in the unit, so the order in which a test adds them matters. The last two tests go
 * the same way through the dialog, where a player makes the choice.
 */
#include "combat/air/fleet_raid.h"

#include "combat/air/strike_choice_dialog.h"
#include "combat/air/strike_choice_layout.h"
#include "data/forces/air_force.h"
#include "data/world/weather.h"
#include "fixtures/refusals.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {
constexpr int kCruiser = 7;

class FleetStrike : public CFleetTest {
 protected:
  // A group with one load for each aircraft.
  CAirForce::CSlot& AddGroup(int nLoadKind, int nCount = 20, int nBombingType = CAir::kLevel) {
    CAir& type = doc.AddAir();
    // The running number keeps the names of the groups apart.
    type.m_strName = "爆撃機" + std::to_string(doc.GetAirCount());
    type.m_nBombingType = nBombingType;
    type.m_aSlots[CAir::kBombSlot1].m_nLoadKind = nLoadKind;
    type.m_aSlots[CAir::kBombSlot1].m_nLoadCount = 1;
    // The count of slots in use is the index of the next free one. A group with no aircraft still
    // keeps its slot, so later groups do not move up.
    CAirForce::CSlot& slot = unit.m_aSlots[unit.GetSlotCount()];
    slot = {&type, CAir::kBombSlot1, nCount};
    return slot;
  }
  CShip& AddTarget(int nType, int nDeckArmour = 30, int nSteps = 2000) {
    CClass& shipClass = AddClass(nType);
    shipClass.m_nDeckArmour = nDeckArmour;
    CShip& ship = AddShip(shipClass, &fleet);
    // nSteps is the strength of the whole ship, split evenly between upper part and hull. It is
    // set on the ship, so the class keeps its own values.
    ship.m_nLower = ship.m_nUpper = nSteps / 2;
    return ship;
  }
  CForce& fleet = AddForce(nullptr, kSideAllies);
  CAirForce unit;
};
}  // namespace

TEST_F(FleetStrike, TellsWhyAGroupCannotAttack) {
  // Group 0 carries nothing, group 1 bombs and group 2 a torpedo; the three texts that check
  // returns come in this order.
  for (const int nLoad : {CAirEquipment::kNoLoad, CAirEquipment::kLargeBomb, CAirEquipment::kTorpedo}) AddGroup(nLoad);
  using Texts = std::vector<std::string>;
  const auto check = [&](int nMission) {
    unit.m_nMission = nMission;
    // An empty text means there is no objection to the group.
    return Texts{ToText(CheckStrikeGroup(unit, 0)), ToText(CheckStrikeGroup(unit, 1)),
                 ToText(CheckStrikeGroup(unit, 2))};
  };
  EXPECT_EQ(check(kBombingLow), (Texts{"爆弾装備無し", "", ""}));
  EXPECT_EQ(check(kPassingHigh), (Texts{"爆弾装備無し", "", ""}));
  EXPECT_EQ(check(kStrategicNight), (Texts{"爆弾装備無し", "夜間対艦爆撃では爆弾使用不可", ""}))
      << "no bombs on ships by night";

  AddTarget(kFleetCarrier);
  // With one carrier as the whole fleet, only carriers and the targets from kStrikeUnspecified on
  // are allowed. The others are refused with a text that names what is missing.
  for (int nTarget = 0; nTarget < kStrikeTargets; ++nTarget)
    EXPECT_EQ(!CheckStrikeTarget(fleet.GetShips(), nTarget),
              nTarget == kStrikeCarriers || nTarget >= kStrikeUnspecified);
  EXPECT_STREQ(CheckStrikeTarget(fleet.GetShips(), kStrikeBattleships), "戦艦無し");
  EXPECT_STREQ(CheckStrikeTarget(fleet.GetShips(), kStrikeOthers), "その他無し");
}

TEST_F(FleetStrike, AimsAtWhatItsLoadCanSink) {
  // Deck armour limits the bombs but not the torpedo, which picks battleships even at 999. The
  // large bomb does so up to 179; at 180 no type is named. The medium bomb turns to carriers at
  // 69, and the small one gives up on cruisers and destroyers between 30 and 40. Numbers count
  // too: two tankers draw the medium bomb away from a carrier, one does not. Without a load the
  // answer is -1.
  struct {
    int nLoad;
    std::vector<int> aTypes;
    int nDeckArmour, nTarget;
  } const kCases[] = {
      {CAirEquipment::kNoLoad, {kBattleship}, 30, -1},
      {CAirEquipment::kTorpedo, {kBattleship, kFleetCarrier}, 999, kStrikeBattleships},
      {CAirEquipment::kLargeBomb, {kBattleship, kFleetCarrier}, 179, kStrikeBattleships},
      {CAirEquipment::kLargeBomb, {kBattleship, kFleetCarrier}, 180, kStrikeUnspecified},
      {CAirEquipment::kMediumBomb, {kBattleship, kFleetCarrier}, 69, kStrikeCarriers},
      {CAirEquipment::kMediumBomb, {kFleetCarrier, kTanker}, 30, kStrikeCarriers},
      {CAirEquipment::kMediumBomb, {kFleetCarrier, kTanker, kTanker}, 30, kStrikeOthers},
      {CAirEquipment::kMediumBomb, {kCruiser, kDestroyer}, 30, kStrikeCruisers},
      {CAirEquipment::kSmallBomb, {kCruiser, kDestroyer}, 30, kStrikeSmallShips},
      {CAirEquipment::kSmallBomb, {kCruiser, kDestroyer}, 40, kStrikeUnspecified},
      {CAirEquipment::kSmallBomb, {kBattleship}, 30, kStrikeUnspecified},
  };
  for (const auto& known : kCases) {
    // Groups and ships of the last case must go, or index 0 would still be the old group and the
    // old ships would count as targets.
    unit.ClearSlots();
    while (doc.GetShipCount() > 0) doc.RemoveShip(0);
    for (const int nType : known.aTypes) AddTarget(nType, known.nDeckArmour);
    AddGroup(known.nLoad);
    EXPECT_EQ(ChooseFleetTargetShipType(unit, 0, fleet.GetShips()), known.nTarget) << &known - kCases;
  }
}

TEST_F(FleetStrike, ConcentratesAsTheTargetsNeed) {
  // Such strong ships need many hits, so the number of aircraft makes a difference.
  AddTarget(kFleetCarrier, 30, 40000);
  AddTarget(kBattleship, 30, 40000);
  const CShipArray ships = fleet.GetShips();
  const auto choose = [&](int nLoad, int nTarget, int nHitRate, int nCount = 200) {
    unit.ClearSlots();
    AddGroup(nLoad, nCount);
    return ChooseFleetConcentration(unit, 0, nTarget, ships, nHitRate);
  };
  EXPECT_EQ(choose(CAirEquipment::kMediumBomb, kStrikeBattleships, 50), 11) << "18 hits";
  // 40 aircraft at 50 percent make 20 hits, just above the 18 that one battleship needs. The 200
  // above make 100, enough for several.
  EXPECT_EQ(choose(CAirEquipment::kMediumBomb, kStrikeBattleships, 50, 40), 9) << "enough for one and a bit";
  // With a hit rate of 0 no number of aircraft is enough, and the answer must still be a usable
  // one.
  EXPECT_EQ(choose(CAirEquipment::kMediumBomb, kStrikeBattleships, 0, 40), 11);
  EXPECT_EQ(choose(CAirEquipment::kMediumBomb, kStrikeCarriers, 50), 9) << "half is enough to stop its aircraft";
  EXPECT_EQ(choose(CAirEquipment::kTorpedo, kStrikeCarriers, 50), 10) << "only the hull counts, and no half";

  const auto chooseInPort = [&](int nLoad, int nTarget, int nCount) {
    unit.ClearSlots();
    AddGroup(nLoad, nCount);
    // The same ships and rate as above, but by the rules for ports. These give 11 where 40 medium
    // bombers at sea got 9.
    return ChoosePortConcentration(unit, 0, nTarget, ships, 50);
  };
  EXPECT_EQ(chooseInPort(CAirEquipment::kMediumBomb, kStrikeCarriers, 200), 11) << "no half for carriers there";
  EXPECT_EQ(chooseInPort(CAirEquipment::kMediumBomb, kStrikeBattleships, 40), 11);
  EXPECT_EQ(chooseInPort(CAirEquipment::kSmallBomb, kStrikeBattleships, 200), 12);
  EXPECT_EQ(chooseInPort(CAirEquipment::kSmallBomb, kStrikeBattleships, 80), 10) << "enough for one and a bit";
}

TEST_F(FleetStrike, HitsLessInBadWeatherAndByNight) {
  // Weather and height count by the way of bombing. The glide bomber falls from 20 to 10 in strong
  // wind, while the dive bomber keeps its 20 under clouds but from high up has only the 4 of level
  // bombing. The torpedo has 20 whatever the type's way of bombing, and half of that by night.
  struct {
    int nLoad, nBombingType, nMission, nWeather, nRate;
  } const kCases[] = {
      {CAirEquipment::kLargeBomb, CAir::kLevel, kBombingLow, kCloudy, 4},
      {CAirEquipment::kLargeBomb, CAir::kGlide, kBombingLow, kFine, 20},
      {CAirEquipment::kLargeBomb, CAir::kGlide, kBombingLow, kStrongWind, 10},
      {CAirEquipment::kLargeBomb, CAir::kDive, kBombingLow, kCloudy, 20},
      {CAirEquipment::kLargeBomb, CAir::kDive, kBombingHigh, kFine, 4},
      {CAirEquipment::kTorpedo, CAir::kLevel, kBombingLow, kCloudy, 20},
      {CAirEquipment::kTorpedo, CAir::kLevel, kBombingNight, kFine, 10},
  };
  for (const auto& known : kCases) {
    unit.ClearSlots();
    AddGroup(known.nLoad, 20, known.nBombingType);
    unit.m_nMission = known.nMission;
    EXPECT_EQ(GetFleetBaseHitRate(doc, unit, 0, known.nWeather), known.nRate) << &known - kCases;
  }
}

TEST_F(FleetStrike, TheRulesChooseWhatIsLeftOpen) {
  AddGroup(CAirEquipment::kNoLoad, 50);
  AddTarget(kFleetCarrier, 30, 40000);
  EXPECT_EQ(FindLeadAttackGroup(unit), -1) << "nobody carries anything";
  AddGroup(CAirEquipment::kLargeBomb, 30);
  AddGroup(CAirEquipment::kTorpedo, 10);
  // Only the group is given; target and concentration are left open for the rules to fill in.
  CFleetStrikeChoice choice{.nGroup = FindLeadAttackGroup(unit)};
  // The load decides and not the number: ten aircraft with torpedoes lead before thirty with
  // bombs.
  EXPECT_EQ(choice.nGroup, 2) << "torpedoes first";
  EXPECT_TRUE(CompleteStrikeChoice(doc, choice, unit, fleet.GetShips(), kFine));
  EXPECT_EQ(choice.nTarget, kStrikeCarriers);
  EXPECT_EQ(choice.nConcentration, 10);
  // All three are given this time and must come back unchanged. kStrikeUnspecified is a choice too
  // and is not replaced by the carriers found above.
  choice = {1, kStrikeUnspecified, 3};
  EXPECT_TRUE(CompleteStrikeChoice(doc, choice, unit, fleet.GetShips(), kFine));
  EXPECT_EQ(choice.nTarget, kStrikeUnspecified);
  EXPECT_EQ(choice.nConcentration, 3);
}

TEST_F(FleetStrike, EnterSendsHomeWhoHasNoBombs) {
  AddTarget(kFleetCarrier);
  AddGroup(CAirEquipment::kNoLoad);
  unit.m_nMission = kBombingLow;
  CHeadlessDesktop desktop;
  const CFleetRaid raid(doc, fleet, unit);
  CFleetTargetChoiceDlg dialog(&CTestWnd::Open({0, 0, 800, 700}), raid);
  int nAsked = 0;
  // Counts the questions. None may come, since a unit whose only group has no load has nothing to
  // decide.
  SetAnswerer([&](const CQuestion&) { return ++nAsked; });
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyEnter);
  });
  // The answerer refers to the local nAsked, so it must not outlive the test.
  SetAnswerer({});
  EXPECT_EQ(dialog.GetResult(), kCancel);
  EXPECT_EQ(nAsked, 0);
}

TEST_F(FleetStrike, ThePlayerChoosesGroupAndTarget) {
  AddTarget(kFleetCarrier);
  AddGroup(CAirEquipment::kLargeBomb);
  AddGroup(CAirEquipment::kTorpedo, 0);  // all shot down
  AddGroup(CAirEquipment::kTorpedo, 12);
  unit.m_nMission = kBombingNight;
  CHeadlessDesktop desktop;
  const CFleetRaid raid(doc, fleet, unit);
  CFleetTargetChoiceDlg dialog(&CTestWnd::Open({0, 0, 800, 700}), raid);
  Log log;
  int nAnswer = 2;
  // nAnswer is read when the question comes, so changing it later changes the answer: 2 keeps the
  // dialog open, 1 lets it close.
  SetAnswerer([&](const CQuestion& question) { return log.push_back(question.strText), nAnswer; });
  const CPoint execute = RectCenter(StrikeChoiceExecute(false).place);
  // Rows are 17 apart, the first one 8 below the top edge. The group without aircraft has no row,
  // so row 1 is group 2 of the unit.
  const auto groupRow = [](int i) { return kStrikeChoiceGroups.TopLeft() + CPoint{20, 8 + 17 * i}; };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, execute);
    EXPECT_TRUE(dialog.IsWindow()) << "no bombs by night";
    player.MoveTo(dialog, groupRow(0));
    player.DoubleClick();
    // One text for two tries: only the double click on the bombers explains itself. The exchange
    // also empties the log for the next steps.
    EXPECT_EQ(std::exchange(log, {}), Log{"夜間対艦爆撃では爆弾使用不可"}) << "the grey button is silent";

    player.Click(dialog, groupRow(1));
    player.Click(*dialog.GetChild(kStrikeShips));
    // Home goes to the first target in the list, the battleships. Enter and the button must then
    // both do nothing, and without a message.
    player.Key(kKeyHome);
    player.Key(kKeyEnter);
    player.Click(dialog, execute);
    EXPECT_TRUE(dialog.IsWindow()) << "there is no battleship";
    EXPECT_TRUE(log.empty());
    // One down is the carriers, which the fleet has. Escape then asks before it closes, and the
    // answer 2 means staying.
    player.Key(kKeyDown);
    player.Key(kKeyEscape);
    EXPECT_TRUE(dialog.IsWindow()) << "he goes on";
    EXPECT_EQ(log.size(), 1u);
    player.Click(dialog, execute);
    EXPECT_EQ(dialog.GetResult(), kOk);
    EXPECT_EQ(dialog.m_choice.nGroup, 2);
    EXPECT_EQ(dialog.m_choice.nTarget, kStrikeCarriers);
    EXPECT_EQ(dialog.m_choice.nConcentration, 13);

    // The same dialog is opened again, and the carriers chosen before must be forgotten. The
    // strike can be ordered without a target.
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, groupRow(1));
    player.Click(dialog, execute);
    EXPECT_EQ(dialog.m_choice.nTarget, kStrikeAny) << "each group begins anew";

    nAnswer = 1;
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, RectCenter(StrikeChoiceEnd(false).place));
    EXPECT_EQ(dialog.GetResult(), kCancel);
  });
  SetAnswerer({});
}
