/*
 * Turns the rows of three text tables into pictures: each row becomes a shape, which is registered
 * under a running number together with its nation. The number comes from the place of the row in
 * its table, so moving a row renumbers the pictures after it. Aircraft and land weapons count from
 * 0, ships from 1. Nations are handed on as their index in a list of names, and the drawing code
 * picks its colours by that index. A value that fits no list ends in Fail, which must not return,
 * since the code after it relies on the value.
 */
#include "painter/equipment_pictures.h"

#include <filesystem>
#include <map>

#include "painter/aircraft_shape.h"
#include "painter/land_weapon_shape.h"
#include "painter/ship_profile.h"
#include "painter/ship_shape.h"
#include "tables/text_table.h"

namespace {

std::vector<CTableRow> ReadIfThere(const std::string& folder, const std::string& name) {
  const std::string path = folder + "/" + name + ".txt";
  return std::filesystem::exists(path) ? ReadTable(path) : std::vector<CTableRow>();
}

// Outlines under the aircraft's own name win over those of the type that look= names first. With
// look=a+olive the list is {a, olive}: a gives the outlines, olive the paint.
CAircraftShape ShapeOfAircraft(const CTableRow& row) {
  static const std::map<std::string, EPaintwork> kPaints = {
      {"grey", EPaintwork::kPaleGrey}, {"silver", EPaintwork::kSilver},  {"mottled", EPaintwork::kMottled},
      {"olive", EPaintwork::kOlive},   {"blue", EPaintwork::kNightBlue}, {"black", EPaintwork::kBlack}};
  const std::vector<std::string> look = row.List("look", '+');
  if (look.empty()) row.Fail("it has no look=");
  // A variant that looks different has outlines under its own name.
  const CAircraftShape* pOwn = FindAircraftType(row.Needed("name"));
  CAircraftShape shape = pOwn ? *pOwn : AircraftType(look[0]);
  // Without a length column the default is the shape's own length, so its size stays.
  shape = shape.Scaled(row.Real("length", shape.Length()));
  // The paint in the table gives way to one that the aircraft's own outlines bring along; only
  // kOfNation there leaves the choice to the table.
  if (look.size() > 1 && (!pOwn || pOwn->paint == EPaintwork::kOfNation)) {
    const auto paint = kPaints.find(look[1]);
    if (paint == kPaints.end()) row.Fail("an aircraft can't be painted " + look[1]);
    shape.paint = paint->second;
  }
  shape.overLand = row.Text("base") == "陸上" && row.Text("maker") != "ﾎﾞｰﾄ";  // the Corsair is the navy's
  // Compared as text, which sorts like dates while the year has four digits and the month two:
  // "1943-11" passes, "1942-12" and an empty text don't.
  shape.barred = row.Text("state") >= "1943-06";
  return shape;
}

void AddAircraft(const std::string& folder) {
  int number = 0;
  for (const CTableRow& row : ReadIfThere(folder, "aircraft")) {
    // The order of this list is the numbering that the pictures are coloured by.
    const int nation =
        row.Choice("nation", {"海軍", "陸軍", "米", "英", "ソ", "蘭", "中", "タイ", "濠", "仏", "独", "伊"});
    AddAircraftPictures(number++, ShapeOfAircraft(row), nation);
  }
}

// The profile of the class itself, of the class that it is a variant of, or the usual one of its nation and type.
CShipShape ShapeOfShip(const CTableRow& row) {
  const std::string name = row.Needed("name"), type = row.Text("type");
  // For the name "a:b" this tries "a:b", "a", nation and type joined, then the type alone. Without
  // a colon, find gives npos and substr the whole name, so the second try merely repeats the
  // first.
  for (const std::string& profile : {name, name.substr(0, name.find(':')), row.Text("nation") + type, type})
    if (FindShipProfile(profile)) return {profile, row.Real("length")};
  row.Fail("ship_profile.txt has nothing for " + name);
}

void AddShips(const std::string& folder) {
  static const std::vector<std::string> kNations = {"日本", "米国", "英国", "中国", "ｵﾗﾝﾀﾞ",  "ソ連",
                                                    "ﾌﾗﾝｽ", "ﾀｲ",   "ﾄﾞｲﾂ", "ｲﾀﾘｱ", "連合軍", "中立"};
  // Collected first, because the mini pictures take the ships of the whole table in one call.
  std::vector<CShipOfNation> ships;
  for (const CTableRow& row : ReadIfThere(folder, "classes"))
    ships.push_back({ShapeOfShip(row), row.Choice("nation", kNations)});
  if (ships.empty()) return;
  // The 11 is the last of kNations, the neutral one. Number 0 is taken by this picture, hence the
  // + 1 below.
  AddShipPictures(0, {"駆逐艦"}, 11);  // stands for any ship
  for (size_t i = 0; i < ships.size(); ++i)
    AddShipPictures(static_cast<int>(i) + 1, ships[i].shape, ships[i].nationality);
  // The list is moved away here, so this has to come after the loop that reads it.
  AddMiniShipPictures(std::move(ships));
}

void AddLandWeapons(const std::string& folder) {
  using enum ELandKind;
  static const std::map<std::string, ELandKind> kKinds = {{"infantry", kInfantry},
                                                          {"rebels", kRebels},
                                                          {"cavalry", kCavalry},
                                                          {"paratroops", kParatroops},
                                                          {"maintenance", kMaintenance},
                                                          {"engineers", kEngineers},
                                                          {"horse", kHorse},
                                                          {"truck", kTruck},
                                                          {"bulldozer", kBulldozer},
                                                          {"field", kFieldGun},
                                                          {"at", kAntiTankGun},
                                                          {"mortar", kMortar},
                                                          {"aa", kAntiAircraftGun},
                                                          {"cannon", kMachineCannon},
                                                          {"coast", kCoastGun},
                                                          {"rocket", kRocket},
                                                          {"tank", kTank},
                                                          {"assault", kAssaultGun},
                                                          {"aatank", kAntiAircraftTank},
                                                          {"halftrack", kHalfTrack},
                                                          {"amphibian", kAmphibian},
                                                          {"car", kArmouredCar}};
  static const std::vector<std::string> kNations = {"日本",     "米国", "英国",   "中国",     "オランダ", "ソ連",
                                                    "フランス", "タイ", "ドイツ", "イタリア", "連合軍",   "中立"};
  int number = 0;
  for (const CTableRow& row : ReadIfThere(folder, "land_weapons")) {
    const std::vector<std::string> look = row.List("look", ':');
    // A row without look= is infantry, so look[0] in the message below is reached only when there
    // is one.
    const auto kind = kKinds.find(look.empty() ? "infantry" : look[0]);
    if (kind == kKinds.end()) row.Fail("a land weapon can't look " + look[0]);
    // Parts missing from look= keep the values that Unit gives.
    CLandWeaponShape shape = Unit(kind->second);
    const bool tank =
        shape.kind == kTank || shape.kind == kAssaultGun || shape.kind == kAntiAircraftTank || shape.kind == kAmphibian;
    if (tank) {
      if (look.size() < 4) row.Fail("a tank looks like kind:type:millimetres:metres of the barrel");
      const CTankShape* pOwn = FindTankType(row.Needed("name"));  // of a variant that looks different
      shape.tank = pOwn ? *pOwn : TankType(look[1]);
    }
    // Where the length stands in look=. A tank has its type in second place, so "tank:x:75:3.4"
    // means 75 mm and 3.4 m, while "aa:2.1:40:2" means 2.1 m, 40 mm and 2 barrels.
    const size_t length = tank ? 3 : 1;
    if (look.size() > length) shape.length = std::stod(look[length]);
    if (look.size() > 2) shape.calibre = ToInt(look[2], row);
    // `tank` counts as 1 here: the barrels stand at index 3 + 2 - 1 = 4 for a tank and at 1 + 2 -
    // 0 = 3 otherwise.
    if (look.size() > length + 2 - tank) shape.barrels = ToInt(look[length + 2 - tank], row);
    AddLandWeaponPictures(number++, shape, row.Choice("nation", kNations));
  }
}

}  // namespace

void AddEquipmentPictures(const std::string& folder) {
  AddAircraft(folder);
  AddShips(folder);
  AddLandWeapons(folder);
}
