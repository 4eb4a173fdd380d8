/*
 * Checks the texts, signs and lists that the sheets of ships and classes are filled with, on a
 * small document built by hand. The fixture makes this document the active one, gives it one class
 * and one ship of that class, and puts the ship at a base. The tests change a few fields and ask
 * again, since the facts are built anew at each call. The later tests turn to the rules around the
 * sheets: which names are free, whose ships may be listed and when a ship may be scuttled.
 */
#include <gtest/gtest.h>

#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/class_data.h"
#include "info/class_ships_dialog.h"
#include "info/ship_data.h"
#include "info/ship_data_layout.h"
#include "orders/fleet/free_names.h"
#include "orders/fleet/scuttle.h"
#include "orders/fleet/ship_name_dialog.h"

namespace {

class ShipData : public testing::Test {
 protected:
  ShipData() {
    SetActiveDoc(&m_doc);
    m_hull.m_nSize = 4000;
    m_class.m_strName = "赤城";
    m_class.m_pBody = &m_hull;
    m_class.m_nUpper = 1000;
    m_class.m_nAircraft = 10;
    m_class.m_bCarrierAircraft = true;
    m_class.m_nHeavyOil = 100;
    m_class.m_aWeapons[0] = {kDeckTube61, 8, 2};
    // The class is filled in and attached first, because the ship takes its starting values from
    // it: the full 100 t of oil come from m_nHeavyOil.
    m_ship.m_pClass = &m_class;
    m_ship.InitFromClass();
    m_ship.m_pLocation = &m_doc.AddBase();
  }
  // This runs before m_doc is destroyed, so the active document never points at a dead one.
  ~ShipData() override { SetActiveDoc(nullptr); }

  // What stands beside the label.
  template <size_t N>
  static std::string Find(const CCellLayout (&cells)[N], const std::vector<CListCell>& aTexts, std::string_view label) {
    // Cells and texts belong together by their index alone, so a text added without its cell would
    // shift all that follow.
    EXPECT_EQ(aTexts.size(), N);
    for (size_t i = 0; i < N; ++i)
      if (cells[i].label == label) return aTexts[i].strText;
    return "no such label";
  }
  std::string Fact(std::string_view label) { return Find(kShipDataCells, GetShipFacts(m_ship), label); }
  std::string ClassFact(std::string_view label) { return Find(kClassDataCells, GetClassFacts(m_class), label); }

  CKavrelDoc m_doc;
  CBody m_hull;
  // The references are bound while the fixture is built, so m_doc has to be declared above them.
  CClass& m_class = m_doc.AddClass();
  CShip& m_ship = m_doc.AddShip();
};

}  // namespace

TEST_F(ShipData, TellsEverythingOfTheOwnShips) {
  EXPECT_EQ(Fact("重油"), "  100/  100t(100%)");
  EXPECT_EQ(Fact("燃費"), "1") << "nothing is burnt, but a ship can't go on for ever";
  EXPECT_EQ(Fact("航続距離"), "40600/40600km");
  EXPECT_EQ(ClassFact("航続距離"), "0km");
  EXPECT_EQ(Fact("水中戦速"), "--/--:--");
  EXPECT_EQ(ClassFact("水中戦速"), "--");
  EXPECT_EQ(Find(kShipWeaponCells, GetShipWeapon(m_ship, 0), "貫徹/威力"), "---/2800");
  EXPECT_EQ(Find(kShipWeaponCells, GetShipWeapon(m_ship, 0), "射程"), " 2");
  EXPECT_EQ(Find(kShipWeaponCells, GetShipWeapon(m_ship, 1), "門数"), "--門");
  EXPECT_EQ(GetShipSigns(m_ship), (std::vector{3, 0, 5}));

  CAir zero;
  m_ship.m_pAirList->Of(&zero).m_nReady = 13;
  // 13 aircraft stand where the class has 10. Room is reckoned on twice the 10, so 20 - 13 leaves
  // 7.
  EXPECT_EQ(Fact("搭載数"), "  13/  10");
  EXPECT_EQ(Fact("余積"), "7") << "crowded, it takes twice as many";
  EXPECT_EQ(GetShipSigns(m_ship), (std::vector{3, 0, 6}));
  EXPECT_EQ(GetShipAircraft(m_ship).size(), 1u);
}

TEST_F(ShipData, HidesWhatIsAboardTheEnemy) {
  CForce& fleet = m_doc.AddForce();
  fleet.m_ptPos = {500, 300};
  m_ship.m_pLocation = &fleet;
  m_ship.m_nSide = fleet.m_nSide = kSideAllies;
  EXPECT_EQ(Fact("艦型"), "赤城");
  EXPECT_EQ(Fact("重油"), "-----/-----");
  EXPECT_EQ(Fact("搭載数"), "----/----");
  EXPECT_EQ(Fact("位置"), "X=----,Y=----");
  fleet.m_bVisible = true;
  EXPECT_EQ(Fact("位置"), "X= 500,Y= 300");
  // The fleet is in sight by now, which gives away its position but still not what its ships
  // carry.
  EXPECT_EQ(GetShipAircraft(m_ship)[0][0].strText, "搭載機不明");
  EXPECT_EQ(GetShipCargo(m_ship)[0][0].strText, "搭載貨物不明");
  EXPECT_EQ(GetShipSigns(m_ship), std::vector{5});
  EXPECT_EQ(GetShipGauges(m_ship)[2].nTotal, 0);
}

TEST_F(ShipData, NamesEveryState) {
  m_ship.m_nState = kShipPanamaHeld;  // and counts down
  CClassShipListDlg list(nullptr, m_class);
  ASSERT_EQ(list.CollectRows(), 1);
  EXPECT_EQ(list.GetRow(0).aCells[2].strText, "パナマ通行不能待機終了");

  m_ship.m_nState = kShipInDock;
  EXPECT_EQ(GetShipSigns(m_ship), (std::vector<int>{3, 2}));
  m_ship.m_nSide = kSideAllies;
  EXPECT_EQ(GetShipSigns(m_ship), std::vector<int>()) << "nothing is seen of an enemy in dock";
}

TEST_F(ShipData, OffersTheFirstFreeNumbersOfASeries) {
  m_class.m_nBaseNameId = 13000;
  m_ship.m_nNameId = 13000;
  CShip& enemy = m_doc.AddShip();
  enemy.m_pClass = &m_class;
  enemy.m_nNameId = 13001;
  enemy.m_nSide = kSideAllies;
  // The enemy's 13001 is not counted as taken, while 13000, borne by our own ship, is.
  const std::vector<int> aNames = GetFreeShipNames(ActiveDoc().GetShipArray(), m_class, false);
  EXPECT_EQ(aNames.size(), 100u);
  EXPECT_EQ(aNames.front(), 13001);
}

TEST_F(ShipData, ListsTheShipsOfFriendsOnly) {
  EXPECT_TRUE(CanListShips(m_class));
  for (int i = 0; i < kNationCount; ++i) m_doc.AddNational();
  m_class.m_nNationality = kThai;
  // The class names its nation with kThai, the document looks it up with kNationThailand: two
  // different sets of constants.
  m_doc.GetNational(kNationThailand)->m_nState = kNeutralNation;
  EXPECT_FALSE(CanListShips(m_class));
  m_doc.GetNational(kNationThailand)->m_nState = kAllyOfJapan;
  EXPECT_TRUE(CanListShips(m_class));
  EXPECT_EQ(ClassFact("開発状況"), "----------:--------");
  m_class.m_nNationality = kAmerican;
  EXPECT_FALSE(CanListShips(m_class));
}

TEST_F(ShipData, AScuttledShipTakesItsEmptyFleetAlong) {
  CForce& fleet = m_doc.AddForce();
  CShip& other = m_doc.AddShip();
  other.m_pClass = &m_class;
  m_ship.m_pLocation = other.m_pLocation = &fleet;
  fleet.m_pPatrolShip = &m_ship;

  m_doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  EXPECT_TRUE(CanScuttle(m_ship));
  m_ship.m_nState = kShipInDock;
  EXPECT_FALSE(CanScuttle(m_ship));
  m_ship.m_nState = kShipNotMoved;
  m_doc.GetSinarioHeader().m_nPhase = kPhaseAirProduction;
  EXPECT_FALSE(CanScuttle(m_ship));

  // CanScuttle has just refused in this phase, yet the ship goes: ScuttleShip leaves the question
  // to its callers.
  ScuttleShip(m_doc, m_ship);
  EXPECT_EQ(m_doc.GetForceCount(), 1);
  // The fleet can still be read here because the other ship is in it; with that one gone the fleet
  // is removed, too.
  EXPECT_EQ(fleet.m_pPatrolShip.Get(), nullptr);
  ScuttleShip(m_doc, other);
  EXPECT_EQ(m_doc.GetForceCount(), 0);
}
