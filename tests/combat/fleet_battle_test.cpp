// Fleets in battle: what a hit does, the rounds by day and night, and battles of all kinds that come to an end.
#include "combat/naval/fleet_battle.h"

#include "combat/naval/fleet_tactics.h"
#include "combat/naval/harbour_attack.h"
#include "combat/naval/ship_loss.h"
#include "combat/naval/submarine_battle_dialog.h"
#include "combat/naval/submarine_battle_layout.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "data/world/weather.h"
#include "doc/ship_removal.h"
#include "platform/text.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

// Both fleets start with the attack stance and morale 5, so each test sets only what it is about.
// The document comes from CFleetTest, and forces, ships and header are all changed in place there.
class FleetBattle : public CFleetTest {
 protected:
  // Keeps only the messages for the whole screen. Those shown at some other place are dropped, so
  // texts holds round titles and closing words in the order they came.
  struct CRecorder : CFleetBattleScreen {
    std::vector<std::string> texts;
    void ShowMessage(const std::string& strText, int nPlace) override {
      if (nPlace == kWholeScreen) texts.push_back(strText);
    }
  };

  FleetBattle() {
    m_japanese.m_nBattleStance = m_allied.m_nBattleStance = kStanceAttack;
    m_japanese.m_nMorale = m_allied.m_nMorale = 5;
  }
  // The side is set by hand to that of the force, so that both agree on whose ship it is. With n
  // at 0 no ship is added, which the random battles below make use of.
  void Join(CForce& force, int n, CClass& shipClass) {
    while (n-- > 0) {
      CShip& ship = AddShip(shipClass, &force);
      ship.m_nSide = force.m_nSide;
    }
  }
  // Fires one shot entry whose shells all hit, as nShells equals nHits. With nHits at 0 it stands
  // for fire that misses. Finish() runs before the result is handed back, so callers can read both
  // the ship and the text at once.
  CShipHits Hit(CShip& ship, int nWeapon, int nHits, const CMunition& munition = {}, bool bInPort = false) {
    CFireData fire;
    fire.m_shots = {{.nWeapon = nWeapon, .nShells = nHits, .nHits = nHits}};
    CShipHits hits(doc, ship, fire, munition, bInPort);
    hits.Finish();
    return hits;
  }

  // Neither force has a base. The references are bound before the constructor's body runs, so it
  // may already set stance and morale through them.
  CForce& m_japanese = AddForce(nullptr, kSideJapan);
  CForce& m_allied = AddForce(nullptr, kSideAllies);
};

}  // namespace

TEST_F(FleetBattle, EachKindOfHitTakesItsShare) {
  CClass& cruiser = AddClass(kLightCruiser);
  cruiser.m_nUpper = 1000;  // its hull, too, has 1000; its armour 100
  struct CCase {
    // nUpper and nLower are what is left of 1000 each after the hit, not the damage.
    int nWeapon, nUpper, nLower, nEvent;
  };
  // The loss is shared out by the kind of weapon. The big gun's 1020 is halved: 510 off each
  // leaves 490 and 490. The mine takes 700, a quarter above and three quarters below: 175 and 525.
  // The medium bomb does the reverse with 1200: 900 above and 300 below. The depth charge takes
  // 500 from the upper part alone, grounding 200 from the lower part alone.
  for (const CCase& c :
       {CCase{kGun20, 490, 490, kShipSunkByGuns},   // 85 of 100 go through: 1020 of 1200
        CCase{kGun7, 1000, 1000, kShipSunkByGuns},  // less than a fifth does nothing
        CCase{kMineLayer, 825, 475, kShipSunkByMines}, CCase{kDepthCharge, 500, 1000, kShipSunkByDepthCharges},
        CCase{kMediumBomb, 100, 700, kShipSunkByBombs},  // 60 of 100
        CCase{kGroundingLast, 1000, 800, kShipSunkAground}}) {
    // A fresh ship for each case, or the damage of one weapon would add to that of the next.
    CShip& ship = AddShip(cruiser);
    const CShipHits hits = Hit(ship, c.nWeapon, 1);
    EXPECT_EQ(ship.m_nUpper, c.nUpper) << c.nWeapon;
    EXPECT_EQ(ship.m_nLower, c.nLower) << c.nWeapon;
    // The event is known from the kind of weapon even though the ship is still afloat, and even
    // when the hit did nothing, as with kGun7.
    EXPECT_EQ(hits.GetSinkEvent(), c.nEvent) << c.nWeapon;
    EXPECT_FALSE(hits.HasSunk());
  }
}

TEST_F(FleetBattle, AShipTakesNoHitsAfterItsEnd) {
  CShip& ship = AddShip(AddClass(kDestroyer));
  // Nine torpedoes hit, but the first one ends the ship. The other eight must not be counted, so
  // the text may speak of one hit and not of two.
  const CShipHits hits = Hit(ship, kDeckTube61, 9);
  EXPECT_TRUE(hits.HasSunk());
  EXPECT_NE(hits.GetText().find("1発命中"), std::string::npos) << hits.GetText();
  EXPECT_EQ(hits.GetText().find("2発命中"), std::string::npos);
  EXPECT_NE(hits.GetText().find("沈没！"), std::string::npos);

  // The setting works only together with bInPort. The moored ship takes the same nine torpedoes
  // that are enough to sink a destroyer at sea, yet keeps 250 of its hull.
  doc.GetSinarioHeader().m_aSettings[kSetSettleOnBottom] = 1;
  CShip& moored = AddShip(AddClass(kDestroyer));
  EXPECT_FALSE(Hit(moored, kDeckTube61, 9, {}, true).HasSunk()) << "it settles on the ground";
  EXPECT_EQ(moored.m_nLower, 250);
  // The setting is still on, but this ship is not hit in port. Its hull of 100 is too weak to
  // survive, yet that is looked at only when something hits: no hit leaves it afloat, a single one
  // sinks it.
  CShip& building = AddShip(AddClass(kDestroyer));
  building.m_nLower = 100;
  EXPECT_FALSE(Hit(building, kGun12, 0).HasSunk()) << "a weak hull stays afloat as long as nothing hits it";
  EXPECT_TRUE(Hit(building, kGun12, 1).HasSunk());
}

TEST_F(FleetBattle, OneTorpedoOfASalvoMayFail) {
  CClass& large = AddClass(kBattleship);
  // Upper part and hull are made so large that four torpedoes cannot sink the ship. If it sank
  // early, the rest of the salvo would be skipped and a second dud could go unseen.
  large.m_nUpper = 100000;
  large.m_pBody = &doc.AddBody();
  large.m_pBody->m_nSize = 100000;
  // Held by reference, so the dud count read after the loop includes the duds of these 200 salvos.
  CSinarioHeader& header = doc.GetSinarioHeader();
  int nDuds = 0;
  for (int i = 0; i < 200; ++i) {
    const std::string strText = Hit(AddShip(large), kDeckTube53, 4, {.bCanFail = true, .bFailsOften = true}).GetText();
    EXPECT_EQ(strText.find("2発不発"), std::string::npos);
    // Adds 1 for a salvo with a dud and 0 for one without. As no salvo has two, this is also the
    // number of duds.
    nDuds += strText.find("1発不発") != std::string::npos;
  }
  // Chance decides, so only a low bound is asked for: more than 50 duds in 200 salvos of four.
  EXPECT_GT(nDuds, 50);
  // The percentage falls in steps as the count of duds grows: still 30 at nine, 25 from the tenth,
  // and down to 10 after the more than 50 of this test.
  EXPECT_EQ(GetUsDudPercent(header.m_nUsTorpedoDuds), 10) << "they have learnt from it";
  EXPECT_EQ(GetUsDudPercent(9), 30);
  EXPECT_EQ(GetUsDudPercent(10), 25);
}

TEST_F(FleetBattle, BombersOnDeckTearACarrierApart) {
  CClass& carrier = AddClass(kFleetCarrier);
  carrier.m_nAircraft = 20;
  // Without deck armour even the small bomb goes through, so only the aircraft on board make the
  // difference between the two ships.
  carrier.m_nDeckArmour = 0;
  CAir& bomber = doc.AddAir();
  bomber.m_nRole = CAir::kBomber;
  for (const bool bBombers : {true, false}) {
    CShip& ship = AddShip(carrier);
    ship.m_pAirList->Of(&bomber).m_nReady = bBombers ? 16 : 2;
    Hit(ship, kSmallBomb, 1);
    // The same bomb hits both ships. With 16 bombers ready the upper part falls to 0 and all
    // aircraft are lost; with two, 250 of it and one aircraft remain.
    EXPECT_EQ(ship.m_nUpper, bBombers ? 0 : 250);
    EXPECT_EQ(ship.m_pAirList->GetTotalAircraft(), bBombers ? 0 : 1);
  }
}

TEST_F(FleetBattle, FleetsCloseInByOneOrInThreeSteps) {
  CClass& unarmed = AddClass(kDestroyer);
  // Without its weapon neither fleet can fire, so nothing sinks and the battle runs through to its
  // last round.
  unarmed.m_aWeapons[0] = {};
  Join(m_japanese, 1, unarmed);
  Join(m_allied, 1, unarmed);
  CRecorder day, night;
  CFleetBattle(doc, m_japanese, m_allied, true, kEncounterBattle).Fight(day);
  // Sixteen round titles and the closing message. By day the fleets go on round by round, while by
  // night the same sixteen rounds come in three steps, 1 to 7, 8 to 10 and 11 to 16, which with
  // the closing message makes four texts.
  EXPECT_EQ(day.texts.size(), 17u);
  EXPECT_EQ(day.texts.front(), "第１ラウンド");
  CFleetBattle(doc, m_japanese, m_allied, false, kEncounterBattle).Fight(night);
  EXPECT_EQ(night.texts, (std::vector<std::string>{"第１ラウンド～第７ラウンド", "第８ラウンド～第１０ラウンド",
                                                   "第１１ラウンド～第１６ラウンド",
                                                   "最終ラウンド終了\n距離が縮まらず、射撃の機会なし"}));

  // The slow ship joins the faster one already there, and the fleet is held to its 10 knots. The
  // end is known from the constructor on, so this battle need not be fought.
  CClass& slow = AddClass(kDestroyer);
  slow.m_nSurfaceSpeed = 10;
  slow.m_aWeapons[0] = {};
  Join(m_japanese, 1, slow);
  m_allied.m_nBattleStance = kStanceRetreat;
  const CFleetBattle pursuit(doc, m_japanese, m_allied, false, kPursuitBattle);
  EXPECT_EQ(pursuit.GetEnd(), 2) << "20 knots slower";
  EXPECT_EQ(pursuit.GetLastRound(), 2);
}

TEST_F(FleetBattle, DistanceNightAndWeatherSpoilTheAim) {
  constexpr int kJapan = CFleetBattle::kJapan, kAllies = CFleetBattle::kAllies;
  Join(m_japanese, 1, AddClass(kDestroyer));
  Join(m_allied, 1, AddClass(kDestroyer));
  // Builds a new battle for each question, so that weather and header values changed between two
  // calls are taken into account.
  const auto getRate = [&](bool bDay, int nSide, int nWeapon, int nDistance = 0) {
    return CFleetBattle(doc, m_japanese, m_allied, bDay, kEncounterBattle).GetHitRate(nSide, nWeapon, nDistance).Get();
  };
  CSinarioHeader& header = doc.GetSinarioHeader();
  const double dGuns = header.GetGunBaseHitRate(kJapan), dTorpedoes = header.GetTorpedoBaseHitRate(kJapan);
  // All states are set alike, so it does not matter which of them the battle looks at.
  doc.GetWeather().m_aStates.fill(kFine);
  // By day and in fine weather guns keep their full rate even at distance 6. Night takes its share
  // from both sides, but more from the Allies: 0.6 against 0.7.
  EXPECT_DOUBLE_EQ(getRate(true, kJapan, kGun12, 6), dGuns);
  EXPECT_DOUBLE_EQ(getRate(false, kJapan, kGun12), dGuns * 0.7);
  EXPECT_DOUBLE_EQ(getRate(false, kAllies, kGun12), header.GetGunBaseHitRate(kAllies) * 0.6);
  // By day kDeckTube61 loses a fifth of the base rate for each step beyond 2: distance 4 leaves
  // 0.6 of it, distance 6 only 0.2. By night distance does not count and the factor stays at 0.7.
  // kDeckTube53 keeps its rate at each of these distances.
  for (const auto& [nDistance, dFactor] : {std::pair{2, 1.0}, {3, 0.8}, {4, 0.6}, {5, 0.4}, {6, 0.2}}) {
    EXPECT_DOUBLE_EQ(getRate(true, kJapan, kDeckTube61, nDistance), dTorpedoes * dFactor) << nDistance;
    EXPECT_DOUBLE_EQ(getRate(false, kJapan, kDeckTube61, nDistance), dTorpedoes * 0.7) << nDistance;
    EXPECT_DOUBLE_EQ(getRate(true, kJapan, kDeckTube53, nDistance), dTorpedoes) << nDistance;
  }
  // This raises the rate of the Japanese torpedoes only. It stays on for the rain case below,
  // where the gun rate shows no trace of it.
  header.m_bWrenUsable = true;
  EXPECT_DOUBLE_EQ(getRate(true, kJapan, kDeckTube53), dTorpedoes * 1.2);
  EXPECT_DOUBLE_EQ(getRate(true, kAllies, kDeckTube53), header.GetTorpedoBaseHitRate(kAllies));
  doc.GetWeather().m_aStates.fill(kRain);
  EXPECT_DOUBLE_EQ(getRate(true, kJapan, kGun12), dGuns * 0.6);
}

// By night the torpedoes would leave in the same step.
TEST_F(FleetBattle, AlliedGunsThatHurtNobodySilenceTheirStep) {
  CClass &battleship = AddClass(kBattleship), &destroyer = AddClass(kDestroyer);
  // The armour is far too thick for the destroyers' guns, and the battleships have no guns of
  // their own. That leaves the torpedoes in slot 1 as the only weapon that can do harm.
  battleship.m_nSideArmour = 3000;
  battleship.m_aWeapons[0] = {};
  destroyer.m_aWeapons[1] = {kDeckTube53, 8, 1};
  Join(m_japanese, 2, battleship);
  Join(m_allied, 8, destroyer);
  // By day the torpedoes have a step of their own, which is the one volley and the one round to
  // wait for. By night they share the step of the useless guns and are silenced with it, so both
  // counts stay at 0.
  for (const bool bDay : {true, false}) {
    struct CScreen : CFleetBattleScreen {
      int nVolleys = 0, nWaiting = 0;
      void PlayEffect(const CEffect&, int) override { ++nVolleys; }
      // Counts round titles only. The closing message has the same word in it but does not end
      // with it.
      void ShowMessage(const std::string& strText, int) override { nWaiting += strText.ends_with("ラウンド"); }
      // Left empty so that rounds without fire cannot add to nWaiting.
      void ShowInPassing(const std::string&) override {}
    } screen;
    CFleetBattle(doc, m_japanese, m_allied, bDay, kEncounterBattle).Fight(screen);
    EXPECT_EQ(screen.nVolleys, bDay) << bDay;
    EXPECT_EQ(screen.nWaiting, bDay) << bDay;
  }
}

TEST_F(FleetBattle, OnlyRoundsWithFireWaitForThePlayer) {
  Join(m_japanese, 1, AddClass(kDestroyer));
  Join(m_allied, 1, AddClass(kDestroyer));
  struct CScreen : CFleetBattleScreen {
    int nWaiting = 0, nPassing = 0;
    // Other messages, such as those on the outcome of a round, also come this way, so the ending
    // of the text picks out the round titles.
    void ShowMessage(const std::string& strText, int) override { nWaiting += strText.ends_with("ラウンド"); }
    void ShowInPassing(const std::string&) override { ++nPassing; }
  } screen;
  CFleetBattle(doc, m_japanese, m_allied, true, kEncounterBattle).Fight(screen);
  EXPECT_GT(screen.nWaiting, 0);
  EXPECT_GT(screen.nPassing, screen.nWaiting);
}

TEST_F(FleetBattle, AFleetWithoutMoraleIsHunted) {
  CClass& unarmed = AddClass(kDestroyer);
  // With no weapons nobody is sunk, and morale alone decides how the battle goes.
  unarmed.m_aWeapons[0] = {};
  Join(m_japanese, 1, unarmed);
  Join(m_allied, 1, unarmed);
  m_allied.m_nMorale = 0;
  CRecorder screen;
  CFleetBattle battle(doc, m_japanese, m_allied, true, kEncounterBattle);
  battle.Fight(screen);
  // An encounter was asked for, but the battle turns itself into a hunt because one side has no
  // morale left. GetForm() tells the form in force, not the one handed to the constructor.
  EXPECT_EQ(battle.GetForm(), kMopUpBattle);
  EXPECT_EQ(battle.GetEnd(), 4) << "equal speed";
  m_japanese.m_nMorale = 0;
  // Set again so that the second battle starts from the attack stance, whatever the first one left
  // behind.
  m_allied.m_nBattleStance = kStanceAttack;
  screen.texts.clear();
  CFleetBattle(doc, m_japanese, m_allied, true, kEncounterBattle).Fight(screen);
  EXPECT_EQ(screen.texts.back(), "両軍士気０、海戦終了");
}

TEST_F(FleetBattle, CommandersWeighStrengthAndTask) {
  CClass& cruiser = AddClass(kLightCruiser);
  Join(m_japanese, 10, cruiser);
  Join(m_allied, 7, cruiser);
  std::vector<std::string> aTold;
  // Notes the question and answers 1. The comma makes both fit into one return statement.
  SetAnswerer([&](const CQuestion& question) { return aTold.push_back(question.strText), 1; });
  struct CCase {
    int nMode, nShips;
    bool bJapaneseMove;
    EBattleStance stance;
    int nMorale;
  };
  // The Allied fleet is cut or filled up to nShips against ten Japanese cruisers. Seven are enough
  // to attack and six are not. On kVoyageRute the six defend when the Japanese move, but retreat
  // and lose all morale when they move themselves. A landing force that retreats keeps its morale,
  // while a supply run retreats even with seven.
  for (const CCase& c :
       {CCase{kVoyageRute, 7, true, kStanceAttack, 5}, CCase{kVoyageRute, 6, true, kStanceDefence, 5},
        CCase{kVoyageRute, 6, false, kStanceRetreat, 0}, CCase{kVoyageLandingOut, 7, false, kStanceAttack, 5},
        CCase{kVoyageLandingOut, 6, false, kStanceRetreat, 5}, CCase{kVoyageLandingOut, 7, true, kStanceDefence, 5},
        CCase{kVoyageSupplyOut, 7, false, kStanceRetreat, 0}, CCase{kVoyageOperation, 7, false, kStanceRetreat, 5}}) {
    while (m_allied.GetShips().GetSize() > c.nShips) doc.RemoveShip(doc.GetShipIndex(m_allied.GetShips()[0]));
    while (m_allied.GetShips().GetSize() < c.nShips) Join(m_allied, 1, cruiser);
    m_allied.m_nVoyageMode = c.nMode;
    // The call below may set morale to 0, so it is put back for each case.
    m_allied.m_nMorale = 5;
    EXPECT_EQ(ThinkAlliedStance(m_allied, m_japanese, c.bJapaneseMove), c.stance) << c.nMode << " " << c.nShips;
    EXPECT_EQ(m_allied.m_nMorale, c.nMorale) << c.nMode << " " << c.nShips;
  }
  // The answerer refers to aTold, a local variable, so it must be taken out before the test ends.
  SetAnswerer({});
  // Just one question in all eight cases: the one for kVoyageOperation. The others must decide
  // without a word.
  EXPECT_EQ(aTold, std::vector{m_allied.GetName() + "のコマンド設定エラー"}) << "it has no mission";
  EXPECT_EQ(GetBattleForm(kStanceAttack, kStanceDefence), kPursuitBattle);
  EXPECT_EQ(GetBattleForm(kStanceRetreat, kStanceDefence), kBattleAvoided);
}

// Whatever meets whatever: it ends, and every ship is either afloat or counted among the lost.
TEST_F(FleetBattle, EveryBattleEnds) {
  std::vector<CClass*> aClasses;
  // Tankers and transports get the same guns and torpedoes as the warships, so any mixture of
  // ships is able to do harm.
  for (const int nType : {kBattleship, kFleetCarrier, kLightCruiser, kDestroyer, kSubmarine, kTanker, kTransport}) {
    CClass& shipClass = AddClass(nType);
    shipClass.m_aWeapons[0] = {kGun20, 8, 4};
    shipClass.m_aWeapons[1] = {kGun12, 6, 9};
    shipClass.m_aWeapons[2] = {kDeckTube61, 8, 1};
    aClasses.push_back(&shipClass);
  }
  for (int i = 0; i < 200; ++i) {
    CForce &japanese = AddForce(nullptr, kSideJapan), &allied = AddForce(nullptr, kSideAllies);
    for (CForce* p : {&japanese, &allied})
      for (int n = Random(12) + 1; n > 0; --n) Join(*p, 1, *aClasses[Random(static_cast<int>(aClasses.size()))]);
    const int nBefore = doc.GetShipCount();
    japanese.m_nBattleStance = Random(3);
    // At least one side has to attack, since two that do not would avoid each other and there
    // would be nothing to fight. The int{} gives both branches the same type.
    allied.m_nBattleStance = japanese.m_nBattleStance == kStanceAttack ? Random(3) : int{kStanceAttack};
    const EBattleForm form = GetBattleForm(static_cast<EBattleStance>(japanese.m_nBattleStance),
                                           static_cast<EBattleStance>(allied.m_nBattleStance));
    const bool bJapaneseMove = Random(2);
    CFleetBattle battle(doc, bJapaneseMove ? japanese : allied, bJapaneseMove ? allied : japanese, Random(2), form);
    CFleetBattleScreen screen;
    battle.Fight(screen);
    // Ships missing from the document must match the losses the two sides have counted, so none
    // may vanish unnoticed or be counted twice.
    EXPECT_EQ(nBefore - doc.GetShipCount(),
              battle.GetSide(0).lost.GetShipCount() + battle.GetSide(1).lost.GetShipCount());
    for (CForce* p : {&japanese, &allied}) {
      // Sides go by nation and not by who moved: index 0 is Japan and 1 the Allies, although the
      // constructor gets the moving force first.
      EXPECT_EQ(battle.GetSide(p == &allied).ships.GetSize(), p->GetShips().GetSize());
      // A force that has lost all its ships is removed by this call, so p must not be used after
      // it.
      if (RemoveIfAnnihilated(doc, *p)) continue;
      for (CShip* pShip : p->GetShips()) DeleteShip(doc, pShip);
      DeleteForce(doc, p);
    }
    // What was removed is dropped only now, when the forces and the battle have been read for the
    // last time in this pass.
    doc.DropRemoved();
  }
}

// ---- submarines

TEST_F(FleetBattle, SubmarineBattlesHaveTheirAttacksInTurn) {
  CClass& unarmed = AddClass(kSubmarine);
  unarmed.m_aWeapons[0] = {};
  Join(m_japanese, 1, unarmed);
  Join(m_allied, 1, unarmed);
  struct CNotes : CSubmarineBattleScreen {
    std::string strTexts;
    void ShowMessage(const std::string& strText, int) override { strTexts += strText + "/"; }
  };
  // Each attack is announced and then reported as not made, as nobody is armed. The surprise opens
  // with a torpedo attack of its own; the escape leaves that out and starts with the second depth
  // charge attack.
  for (const auto& [kind, pszTexts] :
       {std::pair(kSurpriseBattle,
                  "第１次雷撃/第１次雷撃なし/第２次対潜攻撃/第２次対潜攻撃なし/第２次雷撃/第２次雷撃なし/"),
        {kEscapeBattle, "第２次対潜攻撃/第２次対潜攻撃なし/第２次雷撃/第２次雷撃なし/"}}) {
    CNotes notes;
    CSubmarineBattle(doc, m_japanese, m_allied, {.kind = kind}).Fight(notes);
    EXPECT_EQ(notes.strTexts, pszTexts);
  }
}

TEST_F(FleetBattle, DepthAndNoiseTellWhetherDepthChargesHit) {
  CClass& boat = AddClass(kSubmarine);
  boat.m_nSubmergedSpeed = 8;
  boat.m_nDivingDepth = 3;
  boat.m_nNoise = 3;
  Join(m_japanese, 1, boat);
  Join(m_allied, 1, AddClass(kDestroyer));
  const CSubmarineBattle battle(doc, m_japanese, m_allied, {.nWeather = kRain, .bPatrol = true});
  const int nBase = battle.GetBaseHitRate(CSubmarineBattle::kFleet);
  // Without a boat only the general factors count. The product is rounded once at the end: a base
  // of 10 would give 9.6 and so 10, and with the boat's own 1.1 and 1.2 it would give 12.67 and so
  // 13.
  EXPECT_EQ(battle.GetDepthChargeHitRate(nullptr), static_cast<int>(nBase * 0.8 * 1.2 + 0.5));
  std::string strText;
  EXPECT_EQ(battle.GetDepthChargeHitRate(m_japanese.GetShips()[0], &strText),
            static_cast<int>(nBase * 0.8 * 1.2 * 1.1 * 1.2 + 0.5));
  EXPECT_NE(strText.find("潜航深度修正 1.2倍"), std::string::npos) << strText;
}

TEST_F(FleetBattle, SurpriseHelpsTorpedoesAndRainAndPatrolsSpoilThem) {
  Join(m_japanese, 1, AddClass(kSubmarine));
  Join(m_allied, 1, AddClass(kDestroyer));
  const auto getRate = [&](const CSubmarineBattle::CSetting& setting) {
    return CSubmarineBattle(doc, m_japanese, m_allied, setting).GetTorpedoHitRate(nullptr);
  };
  doc.GetSinarioHeader().m_aSettings[kSetSubmarineTorpedoHit] = 2;  // ten percent
  // The other rates follow from these ten percent: surprise times 1.2 gives 12, rain times 0.6
  // gives 6, a patrol times 0.8 gives 8. The flag set at the end gives the Japanese boats 1.2
  // again.
  EXPECT_EQ(getRate({.kind = kOpenBattle}), 10);
  EXPECT_EQ(getRate({.kind = kSurpriseBattle}), 12);
  EXPECT_EQ(getRate({.nWeather = kRain, .kind = kOpenBattle}), 6);
  EXPECT_EQ(getRate({.kind = kOpenBattle, .bPatrol = true}), 8);
  doc.GetSinarioHeader().m_bWrenUsable = true;
  EXPECT_EQ(getRate({.kind = kOpenBattle}), 12);
}

TEST_F(FleetBattle, SubmarinesMayAttackWithTheirLastTorpedoGone) {
  Join(m_japanese, 1, AddClass(kSubmarine));
  Join(m_allied, 1, AddClass(kDestroyer));
  CHeadlessDesktop desktop;
  CSubEngageDlg dialog(&CTestWnd::Open({0, 0, 800, 700}), m_japanese, m_allied, {.nAttack = 100}, kFine);
  desktop.Play([&](CPlayer& player) {
    // DoModal() does not return until the dialog closes, so it is started through the player,
    // which can then go on to click.
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, RectCenter(kEngageAttack.place));
    player.Click(dialog, RectCenter(kEngageClose.place));
  });
  EXPECT_EQ(dialog.GetBattle(), kOpenBattle);
}

TEST_F(FleetBattle, EverySubmarineBattleEnds) {
  CClass &boat = AddClass(kSubmarine), &escort = AddClass(kDestroyer), &tanker = AddClass(kTanker);
  boat.m_aWeapons[0] = {kBowTube53, 6, 2};
  boat.m_aWeapons[1] = {kSternTube53, 4, 1};
  escort.m_aWeapons[1] = {kDepthCharge, 8, 6};
  for (int i = 0; i < 200; ++i) {
    // The boats change sides from one battle to the next, so both nations are tried in both parts.
    CForce &boats = AddForce(nullptr, i % 2 ? kSideJapan : kSideAllies),
           &fleet = AddForce(nullptr, i % 2 ? kSideAllies : kSideJapan);
    boats.m_bFleet = false;
    Join(boats, Random(5) + 1, boat);
    // There may be no escort at all, but at least one tanker follows, so the fleet is never empty.
    Join(fleet, Random(6), escort);
    Join(fleet, Random(8) + 1, tanker);
    const int nBefore = doc.GetShipCount();
    CSubmarineBattle battle(doc, boats, fleet,
                            {.nWeather = Random(10), .kind = static_cast<ESubmarineBattle>(Random(3))});
    CSubmarineBattleScreen screen;
    battle.Fight(screen);
    EXPECT_EQ(nBefore - doc.GetShipCount(),
              battle.GetSide(0).lost.GetShipCount() + battle.GetSide(1).lost.GetShipCount());
    for (CForce* p : {&boats, &fleet}) {
      if (RemoveIfAnnihilated(doc, *p)) continue;
      for (CShip* pShip : p->GetShips()) DeleteShip(doc, pShip);
      DeleteForce(doc, p);
    }
    doc.DropRemoved();
  }
}

TEST_F(FleetBattle, MidgetSubmarinesAttackAHarbour) {
  CBase& port = doc.AddBase();
  port.m_nSide = kSideAllies;
  Join(AddForce(&port, kSideAllies), 1, AddClass(kDestroyer));
  // Asks the document anew each time, because the force in port is removed with its last ship and
  // a kept reference would be left hanging.
  const auto isFleetInPort = [&] { return !doc.GetForceArray().GetForcesAtBase(port).IsEmpty(); };
  CFleetBattleScreen screen;
  EXPECT_FALSE(AttackHarbour(doc, m_japanese, port, screen)) << "nobody carries any";
  // Hits are a matter of chance, so there are up to 60 attacks. Each needs a new carrier, as one
  // attack uses up all 20 midget submarines.
  for (int i = 0; i < 60 && isFleetInPort(); ++i) {
    CShip& carrier = AddShip(AddClass(kSubmarine), &m_japanese);
    carrier.m_nMidgetSubmarines = 20;
    EXPECT_TRUE(AttackHarbour(doc, m_japanese, port, screen));
    EXPECT_EQ(carrier.m_nMidgetSubmarines, 0);
  }
  EXPECT_TRUE(m_japanese.m_bLandOperationDone);
  EXPECT_FALSE(isFleetInPort()) << "a fleet without ships is gone";
}

TEST_F(FleetBattle, ShipsSettleInHarboursOfTheMapAndSinkBeyondIt) {
  doc.GetSinarioHeader().m_aSettings[kSetSettleOnBottom] = 1;
  CShip& carrier = AddShip(AddClass(kSubmarine), &m_japanese);
  CSeaBattleScreen unseen;
  for (const bool bOffMap : {false, true}) {
    CBase& port = bOffMap ? doc.AddOffMapBase() : doc.AddBase();
    port.m_bOffMap = bOffMap;
    Join(AddForce(&port, kSideAllies), 1, AddClass(kDestroyer));
    const auto targets = [&] { return doc.GetShipArray().GetShipsAtBase(port); };
    // On the map the ships settle and stay, so all 60 attacks are made and the targets remain.
    // Beyond it they sink and the loop ends early. The setting is on in both cases; the carrier is
    // loaded again for each attack.
    for (int i = 0; i < 60 && !targets().IsEmpty(); ++i) {
      carrier.m_nMidgetSubmarines = 20;
      AttackHarbour(doc, m_japanese.GetShips(), port, targets(), unseen);
    }
    EXPECT_EQ(targets().IsEmpty(), bOffMap);
  }
}
