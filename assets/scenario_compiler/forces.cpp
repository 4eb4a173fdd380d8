// Fleets, ships with their names, docks, armies and the Allied building schedules.
#include <algorithm>
#include <map>
#include <set>

#include "ai/landing_fleets.h"
#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/allied_ship_schedule.h"
#include "data/forces/army.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "doc/campaign.h"
#include "doc/railways.h"
#include "scenario_compiler/garrisons.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"

namespace {

// ---- names

// What kind of name a ship's own name is. Those of large British ships are reserved: America's would draw them, too.
EShipNameCategory GetNameCategory(const CClass& type) {
  const int nType = type.m_nType, nGroup = type.GetTypeGroup();
  // The range test relies on the order of the type constants: whatever is numbered from
  // kSmallTransport to kMinesweeper counts as a small escort. It matters for American classes
  // alone.
  const bool bSmallEscort =
      nType == kDestroyer || nType == kEscortDestroyer || (nType >= kSmallTransport && nType <= kMinesweeper);
  switch (type.m_nNationality) {
    case kJapanese:
      // The tests run from the special to the general, and the first that fits wins. A heavy
      // cruiser must be caught by its type before the test for the cruiser group gives it a light
      // cruiser's name.
      if (nGroup == kGroupCarrier) return kJapaneseCarrierNames;
      if (nGroup == kGroupBattleship) return kJapaneseBattleshipNames;
      if (nType == kHeavyCruiser || nType == kAviationCruiser) return kJapaneseHeavyCruiserNames;
      if (nGroup == kGroupCruiser) return kJapaneseLightCruiserNames;
      if (nType == kDestroyer || nType == kSmallTransport) return kJapaneseDestroyerNames;
      if (nGroup == kGroupTender || nGroup == kGroupRepairShip) return kJapaneseTenderNames;
      if (nType == kTorpedoBoat) return kJapaneseTorpedoBoatNames;
      if (nType == kEscortShip) return kJapaneseEscortShipNames;
      return nType == kLargeMinelayer || nType == kSmallMinelayer ? kJapaneseMinelayerNames : kOtherJapaneseNames;
    case kAmerican:
      // Escort carriers have names of their own, so they are tested before the carrier group.
      if (nType == kEscortCarrier) return kAlliedEscortCarrierNames;
      if (nGroup == kGroupCarrier) return kAlliedCarrierNames;
      if (nGroup == kGroupBattleship) return kAlliedBattleshipNames;
      if (nGroup == kGroupCruiser) return kAlliedCruiserNames;
      if (nGroup == kGroupSubmarine) return kUsSubmarineNames;
      return bSmallEscort ? kUsDestroyerNames : kReservedNames;
    case kBritish:
      if (nType == kEscortDestroyer) return kHuntClassNames;
      if (nGroup == kGroupSubmarine) return kBritishSubmarineNames;
      return nType == kDestroyer || nType == kMinesweeper ? kBritishDestroyerNames : kReservedNames;
    default:
      return kReservedNames;
  }
}

// Returns the index of the name in the global table, which serves as a ship's m_nNameId. A name
// that is already there keeps the category it first got; nCategory counts for a new one only.
int AddName(const std::string& name, int nCategory) {
  CShipNameArray& names = GetShipNames();
  if (const int i = names.FindName(name); i >= 0) return i;
  const int i = names.AddName();
  names[i]->m_strName = name;
  names[i]->m_nCategory = nCategory;
  return i;
}

// Fills the name table from which unnamed ships draw. A line with '@' sets the category for the
// names after it, '#' starts a remark, and other lines hold names parted by blanks. It has to run
// before ships are built, or GetFreeName finds nothing to give.
void CompileFutureNames() {
  int nCategory = -1;
  for (const std::string& line : SplitText(ReadTableText(AssetsFolder() + "/scenario/ship_names.txt"), '\n')) {
    if (line[0] == '#') continue;
    if (line[0] == '@') {
      // Without a '=' find returns npos, and npos + 1 wraps to 0, so the whole line is taken as
      // the kind.
      const std::string kind = line.substr(line.find('=') + 1);
      nCategory = IndexIn(ShipNameCategoryNames, kind, CTableRow("ship_names.txt", {}));
      continue;
    }
    for (const std::string& name : SplitText(line, ' ')) AddName(name, nCategory);
  }
}

// ---- ships

class CShipBuilder {
 public:
  // The source is kept by reference and has to outlive the builder. The carrier groups are read
  // once here, since LoadAircraft needs them for each ship with aircraft.
  explicit CShipBuilder(const CScenarioSource& source) : m_source(source), m_groups(source.Read("carrier_groups")) {}

  // Makes a finished ship; LayDown turns it into an unfinished one afterwards. The class has to be
  // set first, because InitFromClass, GiveName and LoadAircraft work from it. An empty name means
  // that GiveName picks a number or a free name.
  CShip& Build(const CTableRow& row, CClass& type, const std::string& name, CBasePoint* pLocation) {
    CShip& ship = m_source.doc.AddShip();
    ship.m_pClass = &type;
    ship.m_nNationality = ReadNationality(row, type);
    // The side follows the nationality of the class, not that of the ship: a "nation" column
    // changes the flag but never the side.
    ship.m_nSide = type.m_nNationality == kJapanese ? kSideJapan : kSideAllies;
    ship.m_pLocation = pLocation;
    ship.InitFromClass();
    GiveName(row, ship, name);
    if (type.m_nAircraft) LoadAircraft(ship);
    return ship;
  }

  // "*8" are that many ships with the next numbers or free names of their kind.
  void BuildAll(const CTableRow& row, CClass& type, const std::vector<std::string>& names, CBasePoint* pLocation) {
    for (const std::string& name : names) {
      // "*8" gives 8 ships with an empty name each; any other entry is one ship with that name or
      // number.
      const int nShips = name[0] == '*' ? ToInt(name.substr(1), row) : 1;
      for (int i = 0; i < nShips; ++i) Build(row, type, name[0] == '*' ? "" : name, pLocation);
    }
  }

  // The ship of that name, or with that number in the class's series.
  CShip* Find(const CClass* pClass, const std::string& name) const {
    // A number counts only with a class that has a series: with a base id of 1000, "6" is id 1005.
    // Otherwise the text is looked up as a name, even if it consists of digits.
    const bool bNumber = pClass && pClass->m_nBaseNameId && name.find_first_not_of("0123456789") == std::string::npos;
    const int nId = bNumber ? pClass->m_nBaseNameId + std::stoi(name) - 1 : GetShipNames().FindName(name);
    // Only the id is compared, not the class. That is how ChangeShips finds a ship under its old
    // class when the row gives the new one.
    for (CShip* p : m_source.doc.GetShipArray())
      if (p->m_nNameId == nId) return p;
    return nullptr;
  }

  // Takes a ship out as if it had never been built: its dock falls idle and its name or number is
  // free again, so that Build can give it anew. The ship is removed last, since the steps before
  // still read it.
  void Strike(CShip& ship) {
    for (CBase* pBase : m_source.doc.GetBaseArray())
      if (CDock* pDock = pBase->GetDock())
        for (CDockSlot& slot : pDock->m_aSlots)
          if (slot.m_pShip == &ship) slot.m_pShip = nullptr, slot.m_nJob = kDockIdle;
    m_usedNames.erase(ship.m_nNameId);
    // Undoes the sum in GiveName: id 1005 in the series that starts at 1000 is number 6. The ship
    // doesn't tell which series it belongs to, so each is tried; erasing a number that isn't there
    // does nothing.
    for (auto& [nSeries, used] : m_usedNumbers) used.erase(ship.m_nNameId - nSeries + 1);
    CShipArray& ships = m_source.doc.Campaign().m_aShips;  // nothing else refers to it yet
    ships.RemoveAt(ships.IndexOf(&ship));
  }

 private:
  // The lowest free index wins, so unnamed ships get their names in the order in which the table
  // was filled. Returns -1 when the category is used up.
  int GetFreeName(int nCategory) const {
    const CShipNameArray& names = GetShipNames();
    for (int i = 0; i < names.GetSize(); ++i)
      if (names[i]->m_nCategory == nCategory && !m_usedNames.contains(i)) return i;
    return -1;
  }

  // Sets m_nNameId in one of two ways: as a number in the class's series, or as an index into the
  // name table. A class with a series may still have a ship with a proper name; that one takes the
  // second way and uses up no number.
  void GiveName(const CTableRow& row, CShip& ship, const std::string& name) {
    const int nSeries = ship.m_pClass->m_nBaseNameId;
    if (nSeries && (name.empty() || name.find_first_not_of("0123456789") == std::string::npos)) {
      std::set<int>& used = m_usedNumbers[nSeries];
      // An unnamed ship takes the lowest number that is free: with 1, 2 and 4 in use it becomes 3.
      // A number that the row gives is taken as it is, and fails below if it is in use.
      int nNumber = name.empty() ? 1 : ToInt(name, row);
      while (name.empty() && used.contains(nNumber)) ++nNumber;
      if (!used.insert(nNumber).second) row.Fail("two ships bear the number " + name);
      // Numbers start at 1, so the first ship of a series has the base id itself.
      ship.m_nNameId = nSeries + nNumber - 1;
      return;
    }
    const int nCategory = row.Has("smallnavy") ? kSmallNavyNames : GetNameCategory(*ship.m_pClass);
    // AddName never returns a negative index, so the failure below can come only from a category
    // without free names.
    ship.m_nNameId = name.empty() ? GetFreeName(nCategory) : AddName(name, nCategory);
    if (ship.m_nNameId < 0) row.Fail(std::string("no name is free of the kind ") + ShipNameCategoryNames[nCategory]);
    // Names that were drawn are spent, too. If an unnamed ship has drawn a name and a later row
    // gives it to another ship, the compilation fails here, so the order of the rows matters.
    if (!m_usedNames.insert(ship.m_nNameId).second) row.Fail("two ships are called " + name);
  }

  // Britain and others also sail ships of American classes.
  static int ReadNationality(const CTableRow& row, const CClass& type) {
    // Classes that the Allies share count as American unless the row says otherwise.
    if (!row.Has("nation")) return type.m_nNationality == kAlliedForces ? kAmerican : type.m_nNationality;
    return IndexIn(NationalityNames, row.Text("nation"), row);
  }

  // Fills the deck by the row of carrier_groups that bears the name of the class's nation; the
  // ship's own flag plays no part. Without such a row the ship gets no aircraft here.
  void LoadAircraft(CShip& ship) {
    const CClass& type = *ship.m_pClass;
    const std::string strNation = NationalityNames[type.m_nNationality];
    const auto it = std::ranges::find_if(m_groups, [&](const CTableRow& g) { return g.Text("name") == strNation; });
    if (it == m_groups.end()) return;
    ship.EnsureAirList();
    // Of several types the first that the deck is long enough for.
    const auto load = [&](const std::string& column, int n) {
      // The first type that fits gets the whole number; it isn't spread over several. A true
      // result of CheckAircraftBasing rules a type out, and carriers must have the deck for it
      // besides. If none fits, these places stay empty without an error.
      for (const std::string& name : it->List(column)) {
        CAir& air = m_source.Find(m_source.doc.GetAirArray(), name, *it);
        if (n <= 0 || type.CheckAircraftBasing(air) || (type.IsCarrierType() && !type.HasAirfieldFor(air))) continue;
        ship.m_pAirList->Of(&air).m_nReady += n;
        return;
      }
    };
    if (type.IsCarrierType()) {
      // The shares are percentages, rounded down. With 63 aircraft and shares of 33, 33 and 34
      // there are 20 fighters, 20 dive bombers and 21 torpedo bombers; two places stay empty.
      const int nFighters = type.m_nAircraft * it->Int("share") / 100;
      const int nDivers = type.m_nAircraft * it->Int("share2") / 100;
      load("fighter", nFighters);
      load("dive", nDivers);
      // The minimum keeps the group within the ship's capacity when the shares add up to more than
      // 100: of 60 aircraft with 50, 40 and 30 percent, 30 and 24 are gone, and only 6 are left
      // instead of 18.
      load("torpedo", std::min(type.m_nAircraft - nFighters - nDivers, type.m_nAircraft * it->Int("share3") / 100));
    } else {
      load("float", type.m_nAircraft);
    }
  }

  const CScenarioSource& m_source;
  std::vector<CTableRow> m_groups;
  // The numbers in use by the base id of their series. Classes with the same base id share one
  // set, so no number is given twice among them.
  std::map<int, std::set<int>> m_usedNumbers;
  // Indices into GetShipNames() that ships bear. Strike has to keep this and the numbers in step
  // with the ships.
  std::set<int> m_usedNames;
};

// A fleet that was dissolved, or one that is under way only when the scenario opens with an offensive.
bool IsDissolved(const CScenarioSource& source, const CTableRow& row) {
  constexpr int kFirstWithOffensive = 8;
  // A row with a voyage is dissolved in scenario 7 and sails in scenario 8; one marked "dissolved"
  // never sails.
  return row.Has("dissolved") || (row.Has("voyage") && source.nNumber < kFirstWithOffensive);
}

// Sets up the fleets without ships. It has to come before the ships are compiled, since FindPlace
// looks up their places by the names of these fleets.
void CompileFleets(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("fleets")) {
    if (IsDissolved(source, row)) continue;
    CForce& force = source.doc.AddForce();
    force.m_strName = row.Needed("name");
    // The index of the word is the value: 潜水隊 gives 0 and 艦隊 gives 1. The order of the words below
    // has to match the constants for the sides in the same way.
    force.m_bFleet = row.Choice("mode", {"潜水隊", "艦隊"});
    force.m_nSide = row.Choice("side", {"日本", "連合"});
    force.m_bSurfaced = force.m_bFleet;
    force.m_bPatrolBeforeDeparture = force.IsJapanese();  // as when the player forms it
    if (row.Has("voyage")) force.m_nVoyageMode = IndexIn(VoyageModeNames, row.Text("voyage"), row);
    // "120,45" is a position on the map; text without a comma is the name of a base to which the
    // fleet is linked.
    const std::string strAt = row.Needed("at");
    if (const size_t comma = strAt.find(','); comma != std::string::npos)
      force.m_ptPos = {ToInt(strAt.substr(0, comma), row), ToInt(strAt.substr(comma + 1), row)};
    else
      force.m_pLink = &source.FindBase(row, strAt);
    // The start of the game puts Allied squadrons on a patrol of their home.
    if (!force.m_bFleet && !force.IsJapanese())
      force.m_pDeparture = force.m_pDestination = &source.FindBase(row, strAt);
  }
}

// A fleet, a base, or where the ships of a dissolved fleet lie.
CBasePoint& FindPlace(const CScenarioSource& source, const CTableRow& row, const std::string& name) {
  // Dissolved fleets are looked for first, as no force was made for them. Their ships go to the
  // base in the "dissolved" column, or to the one in "at" if the row was dissolved only because of
  // its voyage.
  for (const CTableRow& fleet : source.Read("fleets"))
    if (fleet.Text("name") == name && IsDissolved(source, fleet))
      return source.FindBase(fleet, fleet.Text("dissolved", fleet.Text("at")));
  if (CForce* p = source.doc.GetForceArray().FindByName(name)) return *p;
  return source.FindBase(row, name);
}

// All ships of a nation that the change means: what fights at sea and is not bound to the Atlantic or a convoy.
std::vector<CShip*> GetNavy(const CScenarioSource& source, int nNationality) {
  std::vector<CShip*> ships;
  for (CShip* p : source.doc.GetShipArray()) {
    const CBasePoint* pLocation = p->m_pLocation;
    const CForce* pForce = dynamic_cast<const CForce*>(pLocation);
    // Allied fleets whose names begin with 連合軍第 may be drawn upon; a ship in any other fleet is
    // bound to it. Ships at a base aren't bound, as the cast gives null for them.
    const bool bBound = pForce && !pForce->m_strName.starts_with("連合軍第");
    if (p->m_nNationality != nNationality || p->m_bUnderConstruction) continue;
    // For Japan the whole navy counts, submarines included. The further conditions hold for the
    // other nations only.
    if (nNationality == kJapanese || (!bBound && pLocation != source.doc.GetOffMapBase(kAtlanticPort) &&
                                      p->m_pClass->GetTypeGroup() != kGroupSubmarine))
      ships.push_back(p);
  }
  return ships;
}

// The ships that a row of changes names. "*8" are the last ones of the row's class, "LST*8" the last of that class in
// port, "港:ﾄﾗｯｸ" all that lie there, and a nation is its whole navy.
std::vector<CShip*> GetNamedShips(const CScenarioSource& source, const CShipBuilder& builder, const CTableRow& row) {
  const CClassArray& classes = source.doc.GetClassArray();
  // The class may be missing, as in rows that move ships. Then ships are found by name, and
  // numbers of a series can't be used.
  const CClass* pClass = row.Has("class") ? &source.Find(classes, row.Text("class"), row) : nullptr;
  std::vector<CShip*> ships;
  for (const std::string& name : row.List("names")) {
    // Names of nations are tested first, then ports, then counts; what is left is the name or
    // number of one ship.
    const auto nation = std::find(std::begin(NationalityNames), std::end(NationalityNames), name);
    if (nation != std::end(NationalityNames)) {
      const std::vector<CShip*> navy = GetNavy(source, static_cast<int>(nation - std::begin(NationalityNames)));
      ships.insert(ships.end(), navy.begin(), navy.end());
    } else if (constexpr std::string_view kPort = "港:"; name.starts_with(kPort)) {
      const CBase& port = source.FindBase(row, name.substr(kPort.size()));
      for (CShip* p : source.doc.GetShipArray())
        if (p->m_pLocation == &port && !p->m_bUnderConstruction) ships.push_back(p);
    } else if (const size_t star = name.find('*'); star != std::string::npos) {
      // The position of the star tells the two forms apart. At 0, as in "*8", the row's class is
      // meant, and its ships count at sea, too; in "LST*8" the text before the star is the class,
      // and only ships at a base count.
      const CClass* pType = star ? &source.Find(classes, name.substr(0, star), row) : pClass;
      std::vector<CShip*> found;
      for (CShip* p : source.doc.GetShipArray())
        if (p->m_pClass == pType && !p->m_bUnderConstruction && (!star || dynamic_cast<CBase*>(p->m_pLocation.Get())))
          found.push_back(p);
      const size_t nWanted = ToInt(name.substr(star + 1), row);
      if (found.size() < nWanted) row.Fail("there are only " + std::to_string(found.size()));
      // Takes them from the end of the list, where ships that were built later stand: of 12 found
      // and 8 wanted, the first 4 are left alone.
      ships.insert(ships.end(), found.end() - nWanted, found.end());
    } else if (CShip* p = builder.Find(pClass, name)) {
      ships.push_back(p);
    } else {
      row.Fail("no ship is called " + name);
    }
  }
  return ships;
}

// What became of the ships: sunk (沈没) or not yet built (未成), moved ("-" instead of the class), or new. A ship that
// is built again was converted into another class.
void ChangeShips(const CScenarioSource& source, CShipBuilder& builder) {
  for (const CTableRow& row : source.ReadChanges("ships")) {
    const std::string strAt = row.Needed("at");
    if (strAt == "沈没" || strAt == "未成") {
      // GetNamedShips returns a list of its own, so striking ships from the campaign doesn't
      // disturb this loop.
      for (CShip* p : GetNamedShips(source, builder, row)) builder.Strike(*p);
    } else if (!row.Has("class")) {
      CBasePoint& place = FindPlace(source, row, strAt);
      // Only the place changes; name, class and cargo stay as they are.
      for (CShip* p : GetNamedShips(source, builder, row)) p->m_pLocation = &place;
    } else {
      CClass& type = source.Find(source.doc.GetClassArray(), row.Text("class"), row);
      // Old bearers of the names have to go before the new ships are built, or GiveName would fail
      // because the name is in use. Entries with a star name nobody and simply add ships.
      for (const std::string& name : row.List("names"))
        if (name[0] != '*')
          if (CShip* p = builder.Find(&type, name)) builder.Strike(*p);
      builder.BuildAll(row, type, row.List("names"), &FindPlace(source, row, strAt));
    }
  }
}

// Troops go aboard as far as there is room; what is left of it takes their ammunition.
void LoadTroops(const CScenarioSource& source, const CTableRow& row, const CShipArray& ships) {
  // The army only holds the list of units while they go aboard and is no part of the campaign.
  // What remains in the list afterwards found no room.
  CArmy army;
  army.m_LandList = ReadGarrison(source, row, "troops").units;
  // Tankers carry no troops. The ships are filled one after the other, in the order of the list.
  for (CShip* p : ships)
    if (p->m_pClass->m_bCargo && !p->m_pClass->m_bFuelCargo) p->LoadLandUnits(army.m_LandList, kBoth);
  // Rear units may stay behind; any other unit that is left over stops the compilation.
  if (army.m_LandList.GetTotalExceptRear() > 0) row.Fail("the ships have no room for all troops");
  // Ships that got nothing stay empty: ammunition only fills up those with cargo aboard.
  for (CShip* p : ships)
    if (p->m_pCargoList && !p->m_pCargoList->IsEmpty() && p->GetFreeCargoSpace() > 0)
      p->m_pCargoList->Add(kAmmunition, p->GetFreeCargoSpace());
}

// The number in the row is for each tanker, not for the fleet, and is cut to what the ship holds:
// 10000 for a ship with room for 8000 loads 8000.
void LoadOil(const CTableRow& row, const CShipArray& ships) {
  for (CShip* p : ships) {
    if (!p->m_pClass->m_bFuelCargo) continue;
    p->EnsureCargoList();
    p->m_pCargoList->Add(kHeavyOil, std::min(row.Int("oil"), p->m_pClass->m_nCargo));
  }
}

// Fleets that are made of what lies in their home: fast new ships to fight, old ones to cover a landing. Where no
// offensive opens the scenario, they lie in the port from which it would have begun.
void FormFleets(const CScenarioSource& source) {
  const CBasePoint* pHome = source.doc.GetOffMapBase(kUsWestPort);
  for (const CTableRow& row : source.Read("fleets")) {
    // Rows that are dissolved only for their voyage go on: their ships are still taken from home,
    // though there is no force for them.
    if (row.Has("dissolved")) continue;
    const bool bLanding = row.Int("landing");
    CForce* pForce = source.doc.GetForceArray().FindByName(row.Text("name"));
    // Troops and oil go to ships that are already in the fleet, not to those that join it below.
    // Troops come first: LoadTroops tops up whatever has cargo with ammunition, and would do so
    // with a tanker that is partly filled with oil.
    if (row.Has("troops")) LoadTroops(source, row, source.doc.GetShipArray().GetShipsAt(pForce));
    if (row.Has("oil")) LoadOil(row, source.doc.GetShipArray().GetShipsAt(pForce));
    for (const auto& [kind, nWanted] : ReadNumbers(row, "ships")) {
      std::vector<CShip*> found;
      // A kind may be the name of a type or that of a single class. Ships that an earlier row or
      // kind has taken are no longer at home, so none is taken twice.
      for (CShip* p : source.doc.GetShipArray())
        if (p->m_pLocation == pHome && (p->m_pClass->GetTypeName() == kind || p->m_pClass->m_strName == kind))
          found.push_back(p);
      // The list runs from old to new. Reversed, it yields the newest ships first; a landing fleet
      // takes it as it is.
      if (!bLanding) std::ranges::reverse(found);
      if (std::ssize(found) < nWanted)
        row.Fail("only " + std::to_string(found.size()) + " are left of the kind " + kind);
      // Goes through FindPlace and not pForce, which is null for a fleet that doesn't sail in this
      // scenario.
      CBasePoint& place = FindPlace(source, row, row.Text("name"));
      for (int i = 0; i < nWanted; ++i) found[i]->m_pLocation = &place;
    }
    // Has to wait until the ships of all kinds have joined, or the later ones would get no cargo.
    if (bLanding && pForce)
      FillLandingCargo(source.doc.GetShipArray().GetShipsAt(pForce), source.doc.GetNational(kNationUsa)->m_Stock,
                       false);
  }
}

// Turns a ship fresh from Build into one on the stocks with nDone steps finished. A base without a
// dock, or with no slot that fits, is an error in the table.
void LayDown(const CTableRow& row, CBase& base, CShip& ship, int nDone) {
  const CClass& type = *ship.m_pClass;
  CDock* pDock = base.GetDock();
  int nSlot = 0;
  // Stops at the first slot that is itself finished, holds no ship and is large enough for the
  // hull.
  while (pDock && nSlot < CDock::kSlots &&
         (!pDock->m_aSlots[nSlot].IsFinished() || pDock->m_aSlots[nSlot].IsOccupied() ||
          !pDock->CanBuildIn(nSlot, type.m_pBody->GetSizeClass())))
    ++nSlot;
  if (!pDock || nSlot == CDock::kSlots) row.Fail("there is no free dock in " + base.m_strName);
  pDock->m_aSlots[nSlot].m_pShip = &ship;
  pDock->m_aSlots[nSlot].m_nJob = kDockNewShip;
  ship.m_nState = kShipInDock;
  ship.m_bUnderConstruction = true;
  // The lower structure is built first: if it has 30 steps at most, 45 finished steps are 30 below
  // and 15 above, while 20 are all below.
  ship.m_nLower = std::min(nDone, type.GetMaxLowerStructure());
  ship.m_nUpper = nDone - ship.m_nLower;
  // Build has equipped the ship as if it were in service; aircraft, ammunition and fuel have to
  // come off again.
  ship.ResetAirList();
  if (!type.m_nAircraft) ship.DeleteAirList();
  ship.ClearAmmunition();
  ship.m_nHeavyOil = ship.m_nLightOil = 0;
}

// When Japan's ships came into service. Before that they lie on the stocks, and still earlier there is none.
void CompileDocks(const CScenarioSource& source, CShipBuilder& builder) {
  for (const CTableRow& row : source.Read("docks")) {
    CBase& base = source.FindBase(row, row.Needed("base"));
    CClass& type = source.Find(source.doc.GetClassArray(), row.Needed("class"), row);
    // The steps still to be done when the scenario starts: with 3 steps a turn and 10 turns to go,
    // 30 are left. Of 100 in all, 70 are then finished. Zero or less means that the ship is in
    // service.
    const int nLeft = type.m_nBuildSize * (ReadTurn(row.Needed("ready"), row) - source.nTurn);
    for (const std::string& name : row.List("names")) {
      CShip* pShip = name[0] == '*' ? nullptr : builder.Find(&type, name);
      // The ship may come from the general list. If it isn't ready yet it is struck, and pShip is
      // cleared so that it can be laid down below.
      if (pShip && nLeft > 0) builder.Strike(*pShip), pShip = nullptr;
      // A ship that is there and ready stays where it is. One that has all its steps still before
      // it hasn't been begun, so none is made.
      if (pShip || nLeft >= type.GetMaxSteps()) continue;
      CShip& ship = builder.Build(row, type, name[0] == '*' ? "" : name, &base);
      // Ready ships that weren't there yet simply lie at the base of their yard.
      if (nLeft <= 0) continue;
      LayDown(row, base, ship, type.GetMaxSteps() - nLeft);
      // A yard that doesn't share the national stockpile has laid in the iron.
      if (!IsRailLinkedToTokyo(source.doc, base)) base.m_StockNotMoved.AddAmount(kIron, ship.GetMissingSteps());
    }
  }
}

// What the Allied yards had delivered before the start, and what they had not.
void CompileDelivered(const CScenarioSource& source, CShipBuilder& builder) {
  for (const CTableRow& row : source.Read("schedules")) {
    // In the order of the words 米 and 英 below, whose index picks the home port.
    constexpr int kHomes[] = {kUsWestPort, kBritishPort};
    CClass& type = source.Find(source.doc.GetClassArray(), row.Needed("class"), row);
    // CompileSchedules makes the same comparison the other way round. Both have to agree, or a
    // ship would be both in service and on order, or neither.
    const bool bDelivered = ReadTurn(row.Needed("month"), row) < source.nTurn;
    for (const std::string& name : row.List("names")) {
      CShip* pShip = name[0] == '*' ? nullptr : builder.Find(&type, name);
      // Undoes a ship of the general list that this scenario is too early for. Entries with a star
      // can't be found and strike nothing.
      if (pShip && !bDelivered) builder.Strike(*pShip);
      if (!pShip && bDelivered)
        builder.BuildAll(row, type, {name}, source.doc.GetOffMapBase(kHomes[row.Choice("list", {"米", "英"})]));
    }
  }
}

// Carriers are helpless at night.
void ChooseBattleTimes(const CScenarioSource& source) {
  // Ships may have no place at all, hence the test for null. One carrier is enough to set the
  // whole fleet to fight by day.
  for (const CShip* p : source.doc.GetShipArray())
    if (CForce* const pForce = p->m_pLocation ? p->m_pLocation->AsForce() : nullptr)
      if (p->m_pClass->GetTypeGroup() == kGroupCarrier) pForce->m_bDayBattle = true;
}

void CompileShips(const CScenarioSource& source) {
  // One builder serves all steps, as it alone knows which names and numbers are in use.
  CShipBuilder builder(source);
  // In scenarios that start in 1942 or later the rows marked "smallnavy" are left out.
  const bool bNaviesCanGrow = source.nTurn < TurnOf(1942, 1, 1);
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/ships.txt")) {
    if (row.Has("smallnavy") && !bNaviesCanGrow) continue;
    CClass& type = source.Find(source.doc.GetClassArray(), row.Needed("class"), row);
    builder.BuildAll(row, type, row.List("names"), &FindPlace(source, row, row.Needed("at")));
  }
  // The order matters: docks and deliveries correct the general list by date, then the scenario's
  // own changes override them. The fleets draw on what is left at home after that, and the battle
  // times depend on which fleet has a carrier in the end.
  CompileDocks(source, builder);
  CompileDelivered(source, builder);
  ChangeShips(source, builder);
  FormFleets(source);
  ChooseBattleTimes(source);
}

// ---- armies

// The nationality of the Allied land forces of a region: of the nation that holds it, or would come to take it.
int GetArmyNationality(const CBase& base) {
  // Tested by name, since the region alone could give another nation.
  if (base.m_strName == "香港") return kBritish;
  switch (base.m_nRegion) {
    case kRegionJapan:
    case kRegionTaiwan:
    case kRegionPacific1:
    case kRegionPacific2:
    case kRegionPhilippines:
      return kAmerican;
    case kRegionChina:
      return kChinese;
    case kRegionDutchIndies:
      return kDutch;
    case kRegionManchuria:
    case kRegionKorea:
    case kRegionSouthSakhalin:
    case kRegionSoviet:
    case kRegionNorthSakhalin:
      return kSoviet;
    default:
      return kBritish;
  }
}

// Where Japan holds the army's base, the army waits beyond the map, without men, until the Allies take it.
CArmy& AddArmy(const CScenarioSource& source, const std::string& name, int nType, int nNationality, CBase* pHome) {
  CArmy& army = source.doc.AddArmy();
  army.m_strName = name;
  army.m_nType = nType;
  army.m_nNationality = nNationality;
  // The designated base is kept even when the army has no base to stand at. Equip tells a waiting
  // army by just that: designated base set, base null.
  army.m_pBase = pHome && pHome->IsJapanese() ? nullptr : pHome;
  army.m_pDesignatedBase = pHome;
  return army;
}

// Before the row is due, supplies may build the army up.
void Equip(const CScenarioSource& source, CArmy& army, const std::string& table, const CTableRow& row) {
  // The table is set for each army, even one that gets no men now. An army without any designated
  // base isn't held to be waiting and is equipped when its row is due.
  army.m_pFixLand = &source.Find(source.doc.GetFixLandArray(), table, row);
  if ((army.m_pDesignatedBase && !army.m_pBase) || !source.IsDue(row)) return;
  // Works on a copy, because ReduceToStage would otherwise cut down the table that other armies
  // share.
  CFixLand now = *army.m_pFixLand;
  now.ReduceToStage(source.nTurn);
  army.AddEstablishment(now);
}

// Marines and garrisons keep their own stores; what lies at the base besides belongs to no army.
void StockBase(CArmy& unattached, const CBase& base) {
  if (base.IsJapanese()) return;
  const bool bMain = base.m_nSector >= 0 || base.m_strName == "ｱｯｽﾞ";
  // A lesser base with a port of 3 and an airfield capacity of 160 has a scale of 3 + 2 = 5: 25000
  // heavy oil, 5000 light oil, 10000 ammunition and 500 cement.
  const int nScale = bMain ? 20 : base.m_nPortSize + base.m_nAirfieldCapacity / 80;
  // Without a port there is no heavy oil, however large the airfield.
  unattached.m_Ready.SetAmount(kHeavyOil, base.m_nPortSize ? nScale * 5000 : 0);
  unattached.m_Ready.SetAmount(kLightOil, nScale * 1000);
  unattached.m_Ready.SetAmount(kAmmunition, nScale * 2000);
  unattached.m_Ready.SetAmount(kCement, nScale * 100);
}

// Each base of the table gets an army for its unattached stores, Japanese ones as well, where it
// waits without stock. A garrison is made here only where the Allies hold the base.
void CompileBaseArmies(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("bases")) {
    CBase& base = source.FindBase(row, row.Needed("name"));
    const int nNationality = GetArmyNationality(base);
    StockBase(AddArmy(source, base.m_strName + "未所属", CArmy::kUnattached, nNationality, &base), base);
    if (!base.IsJapanese())
      Equip(source, AddArmy(source, base.m_strName + "守備隊", CArmy::kGarrison, nNationality, &base),
            row.Needed("garrison"), row);
  }
}

void CompileNamedArmies(const CScenarioSource& source) {
  // The index is used as the nationality, so the order has to match those constants.
  static const std::vector<std::string> kNations{"日本", "米国", "英国", "中国", "蘭印", "ソ連"};
  for (const CTableRow& row : source.Read("armies")) {
    static const std::map<std::string, int> kTypes{{"海兵", CArmy::kMarine},
                                                   {"英鉄道", CArmy::kBritishRailway},
                                                   {"ソ鉄道", CArmy::kSovietRailway},
                                                   {"本土", CArmy::kUsMainland}};
    const auto type = kTypes.find(row.Text("type"));
    if (type == kTypes.end()) row.Fail("no type of army is called " + row.Text("type"));
    CBase* pBase = row.Has("base") ? &source.FindBase(row, row.Text("base")) : nullptr;
    CArmy& army = AddArmy(source, row.Needed("name"), type->second, row.Choice("nation", kNations), pBase);
    Equip(source, army, row.Needed("table"), row);
    // Extra units come under the same conditions as the men: the army must stand at a base and the
    // row must be due.
    if (!army.m_pBase || !source.IsDue(row)) continue;
    for (const auto& [unit, n] : ReadNumbers(row, "extra")) {
      if (unit != "空挺") row.Fail("extra units are 空挺");
      army.m_LandList.Of(GetAlliedRoleWeapon(kParatroopRole)).m_nReady += n;
    }
  }
}

// The marines who hold what the Allies take: one army for every base of a theatre and for those named besides, waiting
// beyond the map.
void CompileLandingArmies(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("theatres")) {
    // Gathers the bases of three columns and the theatre's own name, so that one loop can serve
    // them.
    std::vector<std::string> names = row.List("near");
    for (const char* pszColumn : {"far", "besides"})
      for (const std::string& name : row.List(pszColumn)) names.push_back(name);
    names.push_back(row.Needed("name"));
    const bool bBritish = row.Needed("marines") == "英海兵";
    for (const std::string& name : names) {
      CBase& base = source.FindBase(row, name);
      // A base that several theatres list gets its marines from the first of them. Marines of
      // CompileNamedArmies that are meant for the base count, too, so those have to be compiled
      // before.
      if (source.doc.GetArmyArray().FindMarineDesignatedTo(&base)) continue;
      CArmy& marines = AddArmy(source, (bBritish ? "英" : "米") + name + "海兵隊", CArmy::kMarine,
                               bBritish ? kBritish : kAmerican, nullptr);
      // Set only now, because AddArmy would station the marines at a base that the Allies hold. It
      // has to precede Equip, which then sees that they wait and gives them no men.
      marines.m_pDesignatedBase = &base;
      Equip(source, marines, row.Needed("marines"), row);
    }
  }
}

// The last base before the first Japanese one. Armies that stand elsewhere would be brought there without their men.
CBase* GetFront(const CArmyRute& route) {
  // Stays null if the route is empty or begins with a Japanese base. Allied bases beyond the first
  // Japanese one don't count.
  CBase* pFront = nullptr;
  for (CBase* p : route.m_aBases) {
    if (p->IsJapanese()) break;
    pFront = p;
  }
  return pFront;
}

// Two armies march on each way. The garrisons on it are refilled along it, and follow where it is won back.
void CompileAdvancingArmies(const CScenarioSource& source) {
  constexpr int kArmiesOfRoute = 2;
  const std::vector<CTableRow> routes = source.Read("army_routes");
  for (size_t i = 0; i < routes.size(); ++i) {
    const CTableRow& row = routes[i];
    // Rows and routes are matched by their position, so the table has to list them in the order of
    // the campaign's routes.
    CArmyRute& route = *source.doc.GetArmyRute(static_cast<int>(i));
    for (CBase* pBase : route.m_aBases) {
      CArmy* pGarrison = nullptr;
      for (CArmy* p : source.doc.GetArmyArray())
        if (p->IsGarrisonForce() && p->m_pDesignatedBase == pBase) pGarrison = p;
      // Bases that Japan holds have no garrison from CompileBaseArmies. It is made here and waits
      // beyond the map until the base is taken.
      if (!pGarrison) {
        pGarrison = &AddArmy(source, pBase->m_strName + "守備隊", CArmy::kGarrison, GetArmyNationality(*pBase), pBase);
        Equip(source, *pGarrison, row.Needed("garrison"), row);
      }
      // Where routes cross, the garrison stays with the first one that claimed it.
      if (!pGarrison->m_pRute) pGarrison->m_pRute = &route;
    }

    CBase* pBase = GetFront(route);
    // Without a front there are no mobile armies, but the garrisons of the route have been dealt
    // with above.
    if (!pBase) continue;
    for (int n = 1; n <= kArmiesOfRoute; ++n) {
      CArmy& army = AddArmy(source, route.m_strName + "第" + std::to_string(n) + "軍", CArmy::kMobile,
                            GetArmyNationality(*pBase), pBase);
      Equip(source, army, row.Needed("army"), row);
      army.m_pRute = &route;
      // Soviet battalion types take turns by the number of the route: routes 0, 1 and 2 have types
      // 1, 2 and 3, and route 3 has type 1 again. Both armies of a route have the same type.
      if (army.m_nNationality == kSoviet) army.m_nBattalionType = static_cast<int>(i) % 3 + 1;
    }
  }
}

// The later steps look for what the earlier ones made: landing armies skip bases with marines, and
// the routes take over the garrisons that exist.
void CompileArmies(const CScenarioSource& source) {
  CompileBaseArmies(source);
  CompileNamedArmies(source);
  CompileLandingArmies(source);
  CompileAdvancingArmies(source);
}

// ---- building schedules

void CompileSchedules(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("schedules")) {
    CCPUShipProductArray& list = source.doc.Campaign().m_aCPUShipProducts[row.Choice("list", {"米", "英"})];
    CClass& type = source.Find(source.doc.GetClassArray(), row.Needed("class"), row);
    const int nCompletion = ReadTurn(row.Needed("month"), row);
    // What was due before the start has been built by CompileDelivered; a ship due in the very
    // turn of the start is still on order.
    if (nCompletion < source.nTurn) continue;
    for (const std::string& name : row.List("names")) {
      const int nShips = name[0] == '*' ? ToInt(name.substr(1), row) : 1;
      for (int i = 0; i < nShips; ++i) {
        CCPUShipProduct& product = list.AddNew();
        product.m_pClass = &type;
        product.m_nCompletion = nCompletion;
        // An entry with a star stays without a name until later, marked by -1.
        product.m_nNameId = name[0] == '*' ? -1 : AddName(name, kReservedNames);  // no other ship may take it
      }
    }
  }
  // In the order of their delivery.
  for (CCPUShipProductArray& list : source.doc.Campaign().m_aCPUShipProducts)
    list.StableSort(
        [](const CCPUShipProduct& a, const CCPUShipProduct& b) { return a.m_nCompletion < b.m_nCompletion; });
}

}  // namespace

void CompileForces(CScenarioSource& source) {
  // The table is global, and ship ids are indices into it. It has to be emptied before the first
  // name is added, never between the steps, or ids given earlier would point to other names.
  GetShipNames().RemoveAll();
  CompileFleets(source);
  CompileFutureNames();
  CompileShips(source);
  CompileArmies(source);
  CompileSchedules(source);
}
