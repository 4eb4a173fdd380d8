#include "painter/equipment_pictures.h"

#include <filesystem>
#include <map>

#include "painter/aircraft_shape.h"
#include "painter/land_weapon_shape.h"
#include "painter/ship_shape.h"
#include "tables/text_table.h"

namespace {

std::vector<CTableRow> ReadIfThere(const std::string& folder, const std::string& name) {
  const std::string path = folder + "/" + name + ".txt";
  return std::filesystem::exists(path) ? ReadTable(path) : std::vector<CTableRow>();
}

CAircraftShape ShapeOfAircraft(const CTableRow& row) {
  static const std::map<std::string, EPaintwork> kPaints = {
      {"grey", EPaintwork::kPaleGrey}, {"silver", EPaintwork::kSilver},  {"mottled", EPaintwork::kMottled},
      {"olive", EPaintwork::kOlive},   {"blue", EPaintwork::kNightBlue}, {"black", EPaintwork::kBlack}};
  const std::vector<std::string> look = row.List("look", '+');
  if (look.empty()) row.Fail("it has no look=");
  CAircraftShape shape = AircraftType(look[0]);
  shape = shape.Scaled(row.Real("length", shape.Length()));
  if (look.size() > 1) {
    const auto paint = kPaints.find(look[1]);
    if (paint == kPaints.end()) row.Fail("an aircraft can't be painted " + look[1]);
    shape.paint = paint->second;
  }
  shape.overLand = row.Text("base") == "陸上" && row.Text("maker") != "ﾎﾞｰﾄ";  // the Corsair is the navy's
  shape.barred = row.Text("state") >= "1943-06";
  return shape;
}

void AddAircraft(const std::string& folder) {
  int number = 0;
  for (const CTableRow& row : ReadIfThere(folder, "aircraft")) {
    const int nation =
        row.Choice("nation", {"海軍", "陸軍", "米", "英", "ソ", "蘭", "中", "タイ", "濠", "仏", "独", "伊"});
    AddAircraftPictures(number++, ShapeOfAircraft(row), nation);
  }
}

CShipShape ShapeOfShip(const CTableRow& row) {
  static const std::vector<std::string> kTypes = {
      "装甲空母",   "空母",       "軽空母",     "護衛空母", "戦艦",       "巡洋戦艦",   "航空戦艦",   "重巡",
      "軽巡",       "航空巡",     "練習巡",     "海防巡",   "大型輸送艦", "航空輸送艦", "水上機母艦", "飛行艇母艦",
      "潜水母艦",   "工作艦",     "大型敷設艦", "駆逐艦",   "護衛駆逐艦", "海防艦",     "水雷艇",     "通報艦",
      "小型輸送艦", "小型敷設艦", "掃海艇",     "潜水艦",   "航空潜水艦", "輸送潜水艦", "特殊潜航艇", "タンカー",
      "輸送船",     "補助空母",   "特設巡洋艦", "特設砲艦", "特設水母",   "特設潜母"};
  CShipShape shape = Ship(row.Choice("type", kTypes), row.Real("length", 100));
  for (const std::string& word : row.List("look", '+')) {
    const std::vector<std::string> parts = SplitText(word, ':');
    const auto number = [&](size_t i, int otherwise) { return i < parts.size() ? ToInt(parts[i], row) : otherwise; };
    if (parts[0] == "Turrets")
      shape = shape.Turrets(number(1, 1), number(2, 1), number(3, 2));
    else if (parts[0] == "Funnels")
      shape = shape.Funnels(number(1, 1));
    else if (parts[0] == "Superstructure")
      shape = shape.Superstructure(number(1, 0));
    else if (word == "Tower")
      shape = shape.Tower();
    else if (word == "Tripod")
      shape = shape.Tripod();
    else if (word == "FlushDeck")
      shape = shape.FlushDeck();
    else if (word == "NoIsland")
      shape = shape.NoIsland();
    else if (word == "ClosedBow")
      shape = shape.ClosedBow();
    else if (word == "Hangar")
      shape = shape.Hangar();
    else
      row.Fail("a ship can't look " + word);
  }
  return shape;
}

void AddShips(const std::string& folder) {
  static const std::vector<std::string> kNations = {"日本", "米国", "英国", "中国", "ｵﾗﾝﾀﾞ",  "ソ連",
                                                    "ﾌﾗﾝｽ", "ﾀｲ",   "ﾄﾞｲﾂ", "ｲﾀﾘｱ", "連合軍", "中立"};
  std::vector<CShipOfNation> ships;
  for (const CTableRow& row : ReadIfThere(folder, "classes"))
    ships.push_back({ShapeOfShip(row), row.Choice("nation", kNations)});
  if (ships.empty()) return;
  AddShipPictures(0, Ship(19, 110), 11);  // stands for any ship
  for (size_t i = 0; i < ships.size(); ++i)
    AddShipPictures(static_cast<int>(i) + 1, ships[i].shape, ships[i].nationality);
  AddMiniShipPictures(std::move(ships));
}

void AddLandWeapons(const std::string& folder) {
  using enum ELandKind;
  static const std::map<std::string, ELandKind> kKinds = {{"infantry", kInfantry},     {"cavalry", kCavalry},
                                                          {"paratroops", kParatroops}, {"maintenance", kMaintenance},
                                                          {"engineers", kEngineers},   {"horse", kHorse},
                                                          {"truck", kTruck},           {"bulldozer", kBulldozer},
                                                          {"field", kFieldGun},        {"at", kAntiTankGun},
                                                          {"mortar", kMortar},         {"aa", kAntiAircraftGun},
                                                          {"cannon", kMachineCannon},  {"coast", kCoastGun},
                                                          {"rocket", kRocket},         {"tank", kTank},
                                                          {"assault", kAssaultGun},    {"aatank", kAntiAircraftTank},
                                                          {"halftrack", kHalfTrack},   {"amphibian", kAmphibian},
                                                          {"car", kArmouredCar}};
  static const std::vector<std::string> kNations = {"日本",     "米国", "英国",   "中国",     "オランダ", "ソ連",
                                                    "フランス", "タイ", "ドイツ", "イタリア", "連合軍",   "中立"};
  int number = 0;
  for (const CTableRow& row : ReadIfThere(folder, "land_weapons")) {
    const std::vector<std::string> look = row.List("look", ':');
    const auto kind = kKinds.find(look.empty() ? "infantry" : look[0]);
    if (kind == kKinds.end()) row.Fail("a land weapon can't look " + look[0]);
    CLandWeaponShape shape = Unit(kind->second);
    const bool tank =
        shape.kind == kTank || shape.kind == kAssaultGun || shape.kind == kAntiAircraftTank || shape.kind == kAmphibian;
    if (tank) {
      if (look.size() < 4) row.Fail("a tank looks like kind:type:millimetres:metres of the barrel");
      shape.tank = TankType(look[1]);
    }
    const size_t length = tank ? 3 : 1;
    if (look.size() > length) shape.length = std::stod(look[length]);
    if (look.size() > 2) shape.calibre = ToInt(look[2], row);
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
