// Engines, aircraft, land weapons, hulls, ship classes and technologies.
#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/air_texts.h"
#include "data/forces/body.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/land_block.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_class.h"
#include "data/forces/technology.h"
#include "data/world/base_point.h"
#include "data/world/days.h"
#include "scenario_compiler/source.h"
#include "scenario_compiler/texts.h"

namespace {

// From 100 on the game's editors accept only multiples of 10.
int Cost(double value, int nMax) {
  // Rounds to the nearest whole number and never gives less than 1, so that even the lightest
  // thing costs something.
  const int n = std::clamp(static_cast<int>(std::lround(value)), 1, nMax);
  // Cut down, not rounded: 99 stays 99, 141 becomes 140 and 149 becomes 140 too. The limits passed
  // in are multiples of 10 from 100 up, so the cut keeps to them.
  return n < 100 ? n : n / 10 * 10;
}

// ---- when something is ready

// Development states are numbered alike for engines, aircraft and land weapons.
enum { kPlanned = 0, kDeveloping = 1, kReady = 2, kUnplanned = 6 };

// The defaults describe something ready since turn 0 that took 100 points; ReadReadiness changes
// what the row states.
struct CReadiness {
  int nTurn = 0;      // the month in which it was ready
  int nPoints = 100;  // what its development takes
  int nState = kReady;
};

// "1943-8", "1943-8:130" or, for what only an event brings, "未計画:100".
CReadiness ReadReadiness(const CScenarioSource& source, const CTableRow& row) {
  // The colon separates the month from the points. "1943-8:130" gives the turn of August 1943 and
  // 130 points, "1943-8" the same turn and the default 100.
  const std::vector<std::string> parts = row.List("state", ':');
  if (parts.empty()) row.Fail("the month in which it was ready is missing");
  CReadiness readiness;
  if (parts.size() > 1) readiness.nPoints = ToInt(parts[1], row);
  // What only an event brings has no month, so its turn stays 0. Callers must look at the state
  // before they take that turn for a date.
  if (parts[0] == "未計画") {
    readiness.nState = kUnplanned;
  } else {
    readiness.nTurn = ReadTurn(parts[0], row);
    // Ready on the very turn of the start counts as ready. Something later is only planned here;
    // which of these is already being worked on is decided when its whole line is known.
    readiness.nState = readiness.nTurn <= source.nTurn ? kReady : kPlanned;
  }
  return readiness;
}

// What Japan develops one after the other. Each takes the time since the one before it was ready, so that the line
// keeps the months of history at its usual pace: it gains 2 points a turn, and 3 while the player prefers it.
template <class Record>
class CDevelopmentLine {
 public:
  // Engines, land weapons, technologies and classes name these four fields differently, so the
  // line is told which members to write. The last argument is needed by the classes, whose
  // finished state has its own number.
  CDevelopmentLine(int Record::*pState, int Record::*pPoints, int Record::*pNeeded, int Record::*pOrder,
                   int nReadyState = kReady)
      : m_pState(pState), m_pPoints(pPoints), m_pNeeded(pNeeded), m_pOrder(pOrder), m_nReadyState(nReadyState) {}

  // Keeps the record's address until Develop writes to it, so the record must not move in between.
  void Add(Record& record, int nReady) { m_plans.emplace_back(nReady, &record); }

  // Sorts the plans by the turn they were ready and fills in order, state and points for each.
  // Everything up to the start is finished, the first after it is in work and the rest wait with
  // no points. An empty line does nothing.
  void Develop(int nStart) {
    // Stable, so that records of the same turn keep the order of the table.
    std::ranges::stable_sort(m_plans, {}, &std::pair<int, Record*>::first);
    constexpr int kYear = 120;
    // The first record has none before it and is given a year, which is 120 turns or 288 points.
    int nBefore = m_plans.empty() ? 0 : m_plans[0].first - kYear, nOrder = 0;
    bool bBusy = false;
    for (const auto& [nReady, p] : m_plans) {
      p->*m_pOrder = nOrder++;
      // With 50 turns since the one before, 120 points are needed. Two records of the same turn
      // are 0 apart, and the second gets the least value of 10; from 417 turns on the limit of 999
      // applies.
      const int nNeeded = p->*m_pNeeded = std::clamp(GetPoints(nReady - nBefore), 10, 999);
      // Moved on for finished records as well, as the next one is measured from its forerunner and
      // not from the start of the scenario.
      nBefore = nReady;
      if (nReady <= nStart) {
        p->*m_pState = m_nReadyState;
        p->*m_pPoints = nNeeded;
      } else {
        // Only the first unfinished record finds the line free; bBusy then holds back the rest.
        p->*m_pState = bBusy ? kPlanned : kDeveloping;
        // The points already earned are what remains after the turns still to go. A record of 120
        // points that is due 20 turns after the start lacks 48 and begins with 72. If it is due in
        // 60 turns it would lack 144, and begins with 0.
        p->*m_pPoints = bBusy ? 0 : std::max(0, nNeeded - GetPoints(nReady - nStart));
        bBusy = true;
      }
    }
  }

 private:
  // 2.4 points a turn, between the usual 2 and the preferred 3, in whole numbers: 5 turns give 12
  // and a single turn gives 2.
  static int GetPoints(int nTurns) { return nTurns * 12 / 5; }

  int Record::*m_pState, Record::*m_pPoints, Record::*m_pNeeded, Record::*m_pOrder;
  const int m_nReadyState;
  std::vector<std::pair<int, Record*>> m_plans;
};

// ---- engines

void CompileEngines(const CScenarioSource& source) {
  // An empty line that serves as the pattern; the array below copies it once for each of the three
  // makers.
  const CDevelopmentLine<CEngine> line(&CEngine::m_nState, &CEngine::m_nPoints, &CEngine::m_nPeriod,
                                       &CEngine::m_nOrder);
  std::array makers{line, line, line};
  for (const CTableRow& row : source.Read("engines")) {
    CEngine& engine = source.doc.AddEngine();
    engine.m_strName = row.Needed("name");
    const std::string strMaker = row.Text("maker") == "他" ? "その他" : row.Text("maker");
    engine.m_nMaker = IndexIn(EngineMakerNames, strMaker, row);
    engine.m_nKind = row.Choice("kind", {"空冷", "水冷", "噴流"});
    engine.m_nOutput = row.Int("output");
    engine.m_nIron = Cost(row.Int("weight") / 90.0, 900);
    const bool bSimple = engine.m_nKind == CEngine::kAirCooled;
    // Air-cooled engines take less work for their weight: 660 kg cost 6 when air-cooled and 10
    // when not.
    engine.m_nManHours = Cost(row.Int("weight") / (bSimple ? 110.0 : 65.0), 900);
    const CReadiness readiness = ReadReadiness(source, row);
    engine.m_nState = readiness.nState;
    // For Japanese engines these are only first values, as the line of their maker sets the points
    // and the state anew in Develop.
    engine.m_nPoints = engine.m_nPeriod = readiness.nPoints;
    if (engine.IsJapanese()) makers[engine.m_nMaker].Add(engine, readiness.nTurn);
  }
  // Must wait until all rows are read, because the time an engine takes depends on the one before
  // it, wherever that stands in the table.
  for (auto& maker : makers) maker.Develop(source.nTurn);
  for (CEngine* p : source.doc.GetEngineArray()) {
    // The completion follows from the state and points set by Develop, so it is brought up to date
    // after that and before the mark for the message is taken from it.
    p->UpdateCompletion();
    p->m_bReadyMessage = p->m_nCompletion >= 60;
  }
}

// ---- aircraft

// The fire of guns by calibre: "20x2+7x2".
int SumGuns(const std::string& text, const CTableRow& row) {
  // Adds up a weight for each gun by its calibre, and rounds only the sum. 20x2+7x2 is 2 * 5 + 2 *
  // 1.2 = 12.4, which gives 12. The result never exceeds 99.
  double fire = 0;
  for (const std::string& gun : SplitText(text, '+')) {
    const std::vector<std::string> parts = SplitText(gun, 'x');
    if (parts.size() != 2) row.Fail("guns are written 20x2+7x2");
    const int nCalibre = ToInt(parts[0], row);
    const double each = nCalibre < 10 ? 1.2 : nCalibre < 15 ? 2.6 : nCalibre < 25 ? 5 : nCalibre < 35 ? 8 : 10;
    fire += each * ToInt(parts[1], row);
  }
  return std::min(99, static_cast<int>(std::lround(fire)));
}

// Fills up to three slots in the order of the table. Each fit begins with its range, and the part
// after the colon is a dash, a guided weapon with its name, or a load with its number.
void ReadBombs(const CScenarioSource& source, const CTableRow& row, CAir& air) {
  int nSlot = CAir::kBombSlot1;
  for (const std::string& fit : row.List("bombs")) {
    if (nSlot > CAir::kBombSlot3) row.Fail("more than three bombing fits");
    CAirEquipment& slot = air.m_aSlots[nSlot++];
    const std::vector<std::string> parts = SplitText(fit, ':');
    if (parts.size() < 2) row.Fail("a bombing fit is km:load");
    slot.m_nRange = ToInt(parts[0], row);
    // A flight without a load. A fighter can fight in the air on it, any other type can't.
    if (parts[1] == "-") {
      slot.m_bAirCombat = air.IsFighter();
    } else if (parts[1] == "誘") {
      // The third part names the weapon, which is itself a record among the aircraft. It is found
      // even if its row comes later, since CompileAircraft creates all names first.
      slot.m_nLoadKind = CAirEquipment::kGuidedWeapon;
      slot.m_nLoadCount = 1;
      slot.m_pGuidedWeapon = &source.Find(source.doc.GetAirArray(), parts.at(2), row);
    } else {
      static const std::vector<std::string> kLoads{"無", "小", "中", "大", "魚"};
      // The position in the list is the kind of load, and the rest of the text is the count: 中2
      // gives kind 3 - 1 = 2 and a count of 2. The search starts at 1 because 0 stands for no
      // load.
      for (int nKind = 1; nKind < 5; ++nKind)
        if (parts[1].starts_with(kLoads[nKind])) {
          slot.m_nLoadKind = nKind;
          slot.m_nLoadCount = ToInt(parts[1].substr(kLoads[nKind].size()), row);
        }
      // A kind still at 0 shows that none of the prefixes matched.
      if (slot.m_nLoadKind == 0) row.Fail("\"" + parts[1] + "\" is no load");
    }
  }
}

// The table's own value goes first. Without it carrier aircraft get 45, land-based ones 50 with
// several engines and 40 with one, and all others 0.
int ReadLaunchLevel(const CTableRow& row, const CAir& air) {
  if (row.Has("launch")) return row.Int("launch");
  if (air.m_nBasing == CAir::kCarrierBased) return 45;
  if (air.m_nBasing == CAir::kLandBased) return air.m_nEngines > 1 ? 50 : 40;
  return 0;
}

// Turns a row into an aircraft. Performance is taken over or scaled, while the costs are worked
// out from weight and engine output. The engine must already be compiled, and the parent and
// guided weapons must at least exist by name.
void FillAir(const CScenarioSource& source, const CTableRow& row, CAir& air) {
  // The position in each of these lists is the number that is stored, so entries can't be moved or
  // inserted without changing what the numbers mean.
  static const std::vector<std::string> kNations{"海軍", "陸軍", "米", "英", "ソ", "蘭",
                                                 "中",   "タイ", "濠", "仏", "独", "伊"};
  static const std::vector<std::string> kBasings{"艦上", "陸上", "水上", "艦水", "潜水", "誘導"};
  static const std::vector<std::string> kLines{"海戦小", "海戦大", "海爆小", "海爆大",
                                               "陸戦小", "陸戦大", "陸爆小", "陸爆大"};
  air.m_strCommonName = row.Text("text", air.m_strName);
  air.m_nNationality = row.Choice("nation", kNations);
  air.m_nBasing = row.Choice("base", kBasings);
  air.m_nRole = row.Choice("role", {"戦", "爆", "偵", "輸", "対艦", "対空"});
  // The table shortens some makers' names; these are spelled out before the search.
  const std::string strMaker = row.Text("maker") == "川愛" ? "川崎"
                               : row.Text("maker") == "他" ? "その他"
                                                           : row.Text("maker");
  // The beginning of a name is enough, and the first maker that matches is taken.
  const auto it = std::find_if(std::begin(AirMakerNames), std::end(AirMakerNames),
                               [&](std::string_view name) { return name.starts_with(strMaker); });
  if (it == std::end(AirMakerNames)) row.Fail("no aircraft maker is called " + strMaker);
  air.m_nMaker = static_cast<int>(it - std::begin(AirMakerNames));

  // "name*2" is two engines of that kind, and a name alone is one.
  const std::vector<std::string> engine = row.List("engine", '*');
  air.m_pEngine = &source.Find(source.doc.GetEngineArray(), engine.at(0), row);
  air.m_nEngines = engine.size() > 1 ? ToInt(engine[1], row) : 1;

  // Output times engines, divided by 50: two engines with an output of 1,000 each give 40.
  const int nWeight = row.Int("kg"), nFuel = air.m_pEngine->m_nOutput * air.m_nEngines / 50;
  const bool bMissile = air.IsGuidedMissile();
  // Whole steps of 28 km/h, cut down and kept to 1 to 30: 560 km/h is 20, and so is 580.
  air.m_nSpeed = std::clamp(row.Int("kmh") / 28, 1, 30);
  air.m_nTurning = row.Int("turn");
  air.m_nDefence = row.Int("def");
  air.m_nIron = Cost(nWeight / 300.0, 900);
  air.m_nAluminium = Cost(nWeight / 85.0, 900);
  // Britain's makers work for Europe first: a third of what they make comes to the East.
  air.m_nManHours = Cost(nWeight / 160.0 * (air.m_nNationality == CAir::kBritain ? 3 : 1), 300);
  // A missile's cost in ammunition follows its power, that of an aircraft its weight.
  air.m_nAmmunition = bMissile ? Cost(row.Int("power") / 20.0, 900) : Cost(nWeight / 400.0, 900);
  air.m_nLightOilUse = Cost(nFuel, 990);
  // One point, and one more for each full 2,500 kg up to 10: 5,000 kg give 3.
  air.m_nMaintenancePoints = std::clamp(nWeight / 2500 + 1, 1, 10);
  // Without an entry of its own a type with a jet engine fails at 12, another Japanese type at 5
  // and the rest at 4. Kind 2 is the third entry in the list of engine kinds, 噴流.
  air.m_nFailureRate = row.Int("fail", air.m_pEngine->m_nKind == 2 ? 12 : air.IsJapanese() ? 5 : 4);
  air.m_nTransportCapacity = row.Int("cargo") * 10;

  const std::string strGuns = row.Text("guns");
  // Guns before the slash are fixed and those after it turn. Without a slash the search result is
  // brought down to the length of the text, so that all guns count as fixed.
  const size_t slash = std::min(strGuns.find('/'), strGuns.size());
  air.m_nFixedAirFire = SumGuns(strGuns.substr(0, slash), row);
  air.m_nFixedStrafing = air.m_nFixedAirFire * 4 / 5;
  // A third of the turning guns bears on an attacker.
  air.m_nTurningAirFire = (SumGuns(slash < strGuns.size() ? strGuns.substr(slash + 1) : "", row) + 2) / 3;
  air.m_nLaunchLevel = ReadLaunchLevel(row, air);
  air.m_nBombingType = row.Choice("dive", {"水平", "緩", "急"});
  air.m_bHighAltitude = row.Int("high");
  air.m_bNight = row.Int("night");
  air.m_bDoubleAntiSubRange = air.m_nBasing == CAir::kFloatPlane && air.m_nEngines > 1;
  air.m_nGuidedAccuracy = row.Int("hit");
  air.m_nGuidedPower = row.Int("power");
  air.m_nStrategicLevel = row.Int("strategic");

  air.m_aSlots[CAir::kTransferSlot].m_nRange = row.Int("ferry");
  // Interception doesn't come from the table: fighters and missiles against aircraft all get the
  // same range of 140.
  if (air.IsFighter() || air.m_nRole == CAir::kAntiAirMissile) {
    air.m_aSlots[CAir::kInterceptSlot].m_nRange = 140;
    air.m_aSlots[CAir::kInterceptSlot].m_bAirCombat = true;
  }
  air.m_aSlots[CAir::kReconSlot].m_nRange = row.Int("recon");
  air.m_aSlots[CAir::kAirborneSlot].m_nRange = row.Int("drop");
  ReadBombs(source, row, air);

  // The same field has two meanings. For Japan m_nRequiredPoints holds the points of development,
  // for the other nations the turn on which the type is ready.
  const CReadiness readiness = ReadReadiness(source, row);
  air.m_nDevelopmentState = readiness.nState;
  air.m_nRequiredPoints = air.IsJapanese() ? readiness.nPoints : readiness.nTurn;
  if (readiness.nState == kReady) air.m_nCurrentPoints = air.m_nRequiredPoints;
  // A type without a line gets 8, one past the last of the eight names. CompileAircraft keeps a
  // ninth list for these.
  air.m_nDevelopmentLine = row.Choice("line", kLines, 8);
  air.m_bDevelopmentShown = air.IsJapanese();
  air.m_nObsoleteTurn = row.Has("old") ? ReadTurn(row.Text("old"), row) : 8401;
  air.m_bBaseModel = !row.Has("of");
  if (row.Has("of")) air.m_pParent = &source.Find(source.doc.GetAirArray(), row.Text("of"), row);
  // A variant goes under its parent's name and a base model under its own. The parent's name is
  // already there even if its row hasn't been filled in yet.
  air.m_strSeries = air.m_pParent ? air.m_pParent->m_strName : air.m_strName;

  const std::string strMark = row.Text("mark");
  air.m_bPby = strMark == "ＰＢＹ";
  air.m_bPb2y = strMark == "ＰＢ２Ｙ";
  air.m_bSunderland = strMark == "サンダーランド";
  air.m_bLincoln = strMark == "リンカーン";
}

// Each line works on one type, and the player chooses the next. At the start it is the one that was ready next.
void StartDevelopment(const std::vector<std::pair<int, CAir*>>& line, int nStart) {
  constexpr int kPointsOfTurn = 2;
  // Points into the caller's list, which must stay unchanged until the end of the function.
  const std::pair<int, CAir*>* pNext = nullptr;
  for (const auto& plan : line) {
    const CAir& air = *plan.second;
    const bool bPossible = !air.m_pParent || air.m_pParent->m_nDevelopmentState == CAir::kProducible;
    // A variant can be begun only when its parent is producible. Among the possible types the
    // earliest is taken, and on the same turn the one that stands first in the table.
    if (air.m_nDevelopmentState == CAir::kNotDeveloped && bPossible && (!pNext || plan.first < pNext->first))
      pNext = &plan;
  }
  // A line whose types are all finished or blocked has nothing in work.
  if (!pNext) return;
  CAir& air = *pNext->second;
  air.m_nDevelopmentState = kDeveloping;
  // Counted back from the turn it was ready, at 2 points a turn. With 100 points needed and 30
  // turns to go it begins with 40; with 50 turns or more it begins with 0.
  air.m_nCurrentPoints = std::max(0, air.m_nRequiredPoints - kPointsOfTurn * (pNext->first - nStart));
}

// A maker with three types at once tires until none of them advances. What hasn't been begun waits for the player.
void SpareMakers(const std::vector<std::pair<int, CAir*>>& plans) {
  // Goes through the types from the latest to the earliest, so CompileAircraft has to sort them
  // that way. A maker with three types in work loses the latest one that has no points. Types with
  // points are kept, so a maker may stay above two.
  constexpr int kBearable = 2;
  std::map<int, int> counts;
  // The comparison adds 1 for a type in development and 0 for any other, over all lines of a
  // maker.
  for (const auto& [nReady, p] : plans) counts[p->m_nMaker] += p->m_nDevelopmentState == kDeveloping;
  for (const auto& [nReady, p] : plans)  // the last to be ready first
    if (p->m_nDevelopmentState == kDeveloping && p->m_nCurrentPoints == 0 && counts[p->m_nMaker] > kBearable) {
      p->m_nDevelopmentState = kPlanned;
      --counts[p->m_nMaker];
    }
}

void CompileAircraft(const CScenarioSource& source) {
  // Two passes: first every aircraft gets its name, then the rows are filled in. Parents and
  // guided weapons can so be named before their own row is reached.
  const std::vector<CTableRow> rows = source.Read("aircraft");
  for (const CTableRow& row : rows) source.doc.AddAir().m_strName = row.Needed("name");
  const CHistories histories("aircraft");
  std::array<std::vector<std::pair<int, CAir*>>, 9> lines;
  for (size_t i = 0; i < rows.size(); ++i) {
    // Row i must be aircraft i, which holds as long as the document had no aircraft before this
    // function.
    CAir& air = *source.doc.GetAir(static_cast<int>(i));
    FillAir(source, rows[i], air);
    air.m_nGraphic = air.m_nSmallGraphic = static_cast<int>(i);
    // The name in "of" is handed over as well, as a second name for the search of histories.
    air.m_nHistory = histories.Find(air.m_strName, rows[i].Text("of"));
    if (!air.IsJapanese()) continue;
    // The order within a line is that of the table, not of the dates.
    air.m_nDevelopmentOrder = static_cast<int>(lines[air.m_nDevelopmentLine].size());
    lines[air.m_nDevelopmentLine].emplace_back(ReadReadiness(source, rows[i]).nTurn, &air);
  }
  std::vector<std::pair<int, CAir*>> plans;
  // Every line picks its type first. Only then are the makers counted, since one maker can have
  // types in several lines.
  for (const auto& line : lines) {
    StartDevelopment(line, source.nTurn);
    plans.insert(plans.end(), line.begin(), line.end());
  }
  // Descending by turn, as SpareMakers needs it; types of the same turn keep their order.
  std::ranges::stable_sort(plans, std::greater(), &std::pair<int, CAir*>::first);
  SpareMakers(plans);

  // Categories refer to aircraft by name and are therefore read after them.
  for (const CTableRow& row : source.Read("air_categories")) {
    CAirCategory& category = source.doc.AddAirCategory();
    category.m_strName = row.Needed("name");
    category.m_nKind = row.Choice("kind", {"昼戦", "夜戦", "軽爆", "重爆", "水艇", "濠州"});
    for (const std::string& name : row.List("types"))
      category.m_aTypes.emplace_back(&source.Find(source.doc.GetAirArray(), name, row));
  }
}

// ---- land weapons

void FillLand(const CScenarioSource& source, const CTableRow& row, CLand& land) {
  static const std::vector<std::string> kNations{"日本",     "米国", "英国",   "中国",     "オランダ", "ソ連",
                                                 "フランス", "タイ", "ドイツ", "イタリア", "連合軍",   "中立"};
  static const std::vector<std::string> kRoles{"歩兵", "騎兵",     "空挺", "整備兵",
                                               "工兵", "トラック", "軍馬", "ブルドーザー"};
  land.m_strCommonName = row.Text("text", land.m_strName);
  land.m_nNationality = row.Choice("nation", kNations);
  land.m_nKind = row.Choice("kind", {"兵員", "火砲", "車両", "後方"});
  land.m_nForm = row.Choice("form", {"回転", "固定", "その他"});
  // The chassis are looked up among those already compiled, and a weapon without an entry keeps
  // none.
  if (row.Has("chassis")) land.m_pChassis = &source.Find(source.doc.GetChassisArray(), row.Text("chassis"), row);
  land.m_nIron = row.Int("iron");
  land.m_nManHours = row.Int("work");
  land.m_nHorses = row.Int("horses");
  land.m_nAntiArmourFire = row.Int("armour");
  land.m_nAntiUnitFire = row.Int("unit");
  land.m_nStrafingFire = row.Int("mg");
  land.m_nCloseCombat = row.Int("close");
  land.m_nAntiAirFire = row.Int("air");
  land.m_nGuardStrength = row.Int("guard");
  land.m_nGunRange = row.Int("range");
  land.m_nDurability = row.Int("tough");
  land.m_nCrossCountry = row.Int("cross");
  land.m_nBreakdownRate = row.Int("fail");
  land.m_nLightOilUse = row.Int("oil");
  land.m_nAirCost = row.Int("byair");
  land.m_nSeaCost = row.Int("bysea");
  land.m_bAntiAir1 = row.Int("aa");
  land.m_bAmphibious = row.Int("amph");
  land.m_bProducible = row.Int("prod");
  if (row.Has("ship")) {
    // Stores the position in the table of naval weapons instead of a name. An unknown name is an
    // error, as the weapon would otherwise silently lose its use against ships.
    const auto it = std::find_if(NavalWeaponTable.begin(), NavalWeaponTable.end(),
                                 [&](const CNavalWeapon& weapon) { return weapon.pszName == row.Text("ship"); });
    if (it == NavalWeaponTable.end()) row.Fail("no ship's gun is called " + row.Text("ship"));
    land.m_nShipWeapon = static_cast<int>(it - NavalWeaponTable.begin());
    land.m_bAntiShip = true;
  }
  // The role chosen is the index of a member in LandRoles, and that flag is set. The names in
  // kRoles must therefore stand in the same order as LandRoles.
  if (row.Has("role")) land.*LandRoles[row.Choice("role", kRoles)] = true;
  // Weapons without an entry belong to no line, and CompileLandWeapons leaves their state as it is
  // set below.
  land.m_nCategory = row.Choice("dev", {"戦車", "対空", "その他"}, CLand::kNoDevelopment);
  const CReadiness readiness = ReadReadiness(source, row);
  land.m_nDevelopmentState = readiness.nState;
  // As with aircraft, this holds points for Japan and the turn of readiness for the others.
  // Weapons in a line have state and points replaced by Develop afterwards.
  land.m_nRequiredPoints = land.IsJapanese() ? readiness.nPoints : readiness.nTurn;
  if (readiness.nState == kReady) land.m_nCurrentPoints = land.m_nRequiredPoints;
  land.m_bDevelopmentShown = land.IsJapanese();
}

// Chassis come first because weapons refer to them, and the lines of weapons come last because
// they refer to the weapons.
void CompileLandWeapons(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("chassis")) {
    CChassis& chassis = source.doc.AddChassis();
    chassis.m_strName = row.Needed("name");
    chassis.m_nIron = row.Int("iron");
    chassis.m_nCost = row.Int("work");
    chassis.m_bPermitted = row.Int("japan");
  }
  const CHistories histories("land_weapons");
  const CDevelopmentLine<CLand> line(&CLand::m_nDevelopmentState, &CLand::m_nCurrentPoints, &CLand::m_nRequiredPoints,
                                     &CLand::m_nDevelopmentOrder);
  std::array lines{line, line, line};
  for (const CTableRow& row : source.Read("land_weapons")) {
    CLand& land = source.doc.AddLand();
    land.m_strName = row.Needed("name");
    FillLand(source, row, land);
    // The weapon has just been added, so the count less one is its own position and also that of
    // its picture.
    land.m_nGraphic = source.doc.GetLandCount() - 1;
    land.m_nHistory = histories.Find(land.m_strName);
    // The category is the index of the line, which is why weapons without development must be kept
    // out.
    if (land.m_nCategory != CLand::kNoDevelopment) lines[land.m_nCategory].Add(land, ReadReadiness(source, row).nTurn);
  }
  for (auto& l : lines) l.Develop(source.nTurn);

  for (const CTableRow& row : source.Read("weapon_lines")) {
    CLandBlock& line = source.doc.AddLandBlock();
    line.m_strName = row.Needed("name");
    for (const std::string& name : row.List("weapons"))
      line.m_aWeapons.emplace_back(&source.Find(source.doc.GetLandArray(), name, row));
  }
}

// ---- technologies

static ETechnologyEffect ReadEffect(const CTableRow& row) {
  // Ties the words of the table to the effects in the rules. The text must match an entry exactly;
  // a word that isn't listed is reported as a mistake in the row.
  constexpr std::pair<std::string_view, ETechnologyEffect> kEffects[] = {
      {"対空火力", kEffectLargeFlak},
      {"根拠地迎撃", kEffectBaseInterception},
      {"艦隊迎撃", kEffectFleetInterception},
      {"夜間砲撃", kEffectNightGunHits},
      {"夜間雷撃", kEffectNightTorpedoHits},
      {"雷撃命中", kEffectTorpedoHits},
      {"魚雷威力", kEffectTorpedoPower},
      {"潜水艦発見", kEffectSubmarineDetection},
      {"爆雷命中", kEffectDepthChargeHits},
      {"爆雷威力", kEffectDepthChargePower},
      {"イ号一型甲", kEffectMissileI1A},
      {"イ号一型乙", kEffectMissileI1B},
      {"奮龍四型", kEffectFunryu4},
      {"奮龍五型", kEffectFunryu5},
      {"小口径タ弾", kEffectSmallShapedCharge},
      {"ロタ砲", kEffectRocketLauncher},
      {"日本小銃", kEffectJapaneseRifle},
      {"暗視装置", kEffectNightSight},
      {"米国小銃", kEffectAmericanRifle},
      {"バズーカ", kEffectBazooka},
      {"ピアット", kEffectPiat},
      {"ソ連小銃", kEffectSovietRifle},
  };
  const auto* const p =
      std::ranges::find(kEffects, row.Text("effect"), &std::pair<std::string_view, ETechnologyEffect>::first);
  if (p == std::end(kEffects)) row.Fail("\"" + row.Text("effect") + "\" is no effect");
  return p->second;
}

void CompileTechnologies(const CScenarioSource& source) {
  const CDevelopmentLine<CTechnology> line(&CTechnology::m_nState, &CTechnology::m_nPoints,
                                           &CTechnology::m_nRequiredPoints, &CTechnology::m_nOrder);
  std::array lines{line, line, line, line};
  // The Allies have no development line, so their order within each subject is counted here in the
  // order of the table.
  std::array<int, 4> allied{};
  for (const CTableRow& row : source.Read("technologies")) {
    CTechnology& technology = source.doc.AddTechnology();
    technology.m_strName = row.Needed("name");
    technology.m_nSide = row.Choice("side", {"日本", "連合"});
    technology.m_nLine = row.Choice("line", {"対艦", "対潜", "対空", "陸戦"});
    technology.m_nEffect = ReadEffect(row);
    const std::string strValue = row.Text("value");
    if (!strValue.empty()) {
      // The first character tells how the value works and the rest is the number: "*1.5"
      // multiplies by 1.5, "+3" adds 3. Without a text the technology keeps its default type and
      // value.
      technology.m_nValueType = strValue[0] == '*' ? CTechnology::kValueMultiplies : CTechnology::kValueAdds;
      technology.m_dValue = std::stod(strValue.substr(1));
    }
    technology.m_nGraphic = technology.m_nLine;
    const int nReady = ReadTurn(row.Needed("ready"), row);
    // Japan's technologies go through a line that works out their points. For the Allies the turn
    // of readiness is stored in the field for the points, and the state is settled at once.
    if (technology.m_nSide == kSideJapan) {
      lines[technology.m_nLine].Add(technology, nReady);
    } else {
      technology.m_nOrder = allied[technology.m_nLine]++;
      technology.m_nRequiredPoints = nReady;
      technology.m_nState = nReady <= source.nTurn ? kTechnologyFinished : kTechnologyUndeveloped;
    }
  }
  for (auto& l : lines) l.Develop(source.nTurn);
}

// ---- ships

// "高13L" is the long high-angle gun of 13 cm, "魚61" the tubes on deck of 61 cm.
int FindNavalWeapon(const std::string& code, const CTableRow& row) {
  // Translates the short code of the table into the full name and returns its index. Fixed words
  // are tried first, then the three kinds of torpedo tube, and whatever is left is read as a gun.
  static const std::vector<std::pair<std::string, std::string>> kFixed{
      {"機", "機銃"}, {"爆雷", "爆雷投射器"}, {"機雷", "機雷敷設器"}};
  std::string name;
  for (const auto& [text, full] : kFixed)
    if (code == text) name = full;
  // Does nothing if the prefix doesn't fit. 魚61 becomes 61㎝水上発射管; the calibre 46 is written with
  // two letters for cm.
  const auto tube = [&](std::string_view prefix, std::string_view kind) {
    if (!code.starts_with(prefix)) return;
    const std::string calibre = code.substr(prefix.size());
    name = calibre + (calibre == "46" ? "cm" : "㎝") + std::string(kind) + "発射管";
  };
  tube("魚", "水上"), tube("艦首", "艦首"), tube("艦尾", "艦尾");
  if (name.empty()) {
    const bool bHighAngle = code.starts_with("高");
    // For 高13L the rest is 13L, the digits end before the L, and the name becomes 13㎝高角砲L. Without
    // the L the whole rest is the calibre.
    const std::string rest = bHighAngle ? code.substr(std::string("高").size()) : code;
    const size_t digits = std::min(rest.find('L'), rest.size());
    const std::string gun = (bHighAngle ? "高角砲" : "砲") + rest.substr(digits);
    name = rest.substr(0, digits) + "㎝" + gun;
    // The table writes some calibres with two letters.
    if (std::ranges::none_of(NavalWeaponTable, [&](const CNavalWeapon& w) { return w.pszName == name; }))
      name = rest.substr(0, digits) + "cm" + gun;
  }
  // Starts at 1, so entry 0 of the table is never given to a ship as a weapon.
  for (int i = 1; i < kShipWeaponCount; ++i)
    if (NavalWeaponTable[i].pszName == name) return i;
  row.Fail("no ship's weapon is called " + code);
}

void ReadCarrying(const CTableRow& row, CClass& type) {
  type.m_nAircraft = row.Int("air");
  // The kinds of aircraft follow from the type of ship. Carriers take carrier and land aircraft,
  // all others seaplanes, and a submarine with aircraft is marked for its own kind as well.
  if (type.m_nAircraft) {
    type.m_bCarrierAircraft = type.IsCarrierType();
    type.m_bLandAircraft = type.IsCarrierType();
    type.m_bSubmarineAircraft = type.m_nType == kAircraftSubmarine;
    type.m_bShipSeaplanes = !type.IsCarrierType();
  }
  type.m_nAirfield = row.Int("deck");
  // Without an entry there are three units of fuel for each aircraft, so 20 aircraft give 60.
  type.m_nLightOil = row.Int("aviation", type.m_nAircraft * 3);
  type.m_nMidgetSubmarines = row.Int("midget");
  type.m_nCargo = row.Int("cargo");
  const std::string flags = row.Text("flags");
  // Each flag is one character, and they may stand in any order in the same text.
  const auto has = [&](const char* flag) { return flags.find(flag) != std::string::npos; };
  type.m_bCargo = has("貨");
  type.m_bFuelCargo = has("燃");
  type.m_bLanding = has("上");
  type.m_bUnloadAfterMove = has("揚");
}

void FillClass(const CScenarioSource& source, const CTableRow& row, CClass& type) {
  const auto findType = [&] {
    for (int i = 0; i < kShipTypeCount; ++i)
      if (ShipTypeTable[i].pszName == row.Text("type")) return i;
    row.Fail("no type of ship is called " + row.Text("type"));
  };
  type.m_nType = findType();
  type.m_nNationality = IndexIn(NationalityNames, row.Text("nation"), row);
  // The hull must have been compiled before, as its size is needed for the upper works below.
  type.m_pBody = &source.Find(source.doc.GetBodyArray(), row.Needed("hull"), row);

  const int nTons = row.Int("tons");
  // What the hull doesn't account for is upper works, but at least 20: 10,000 tons on a hull of
  // 7,000 leave 3,000.
  type.m_nUpper = std::max(20, nTons - type.m_pBody->m_nSize);
  // Without a rate of its own the ship is spread over its months at ten turns each: 3,600 steps in
  // 12 months are 3600 / 120 = 30 a turn.
  type.m_nBuildSize = std::clamp(row.Int("build", type.GetMaxSteps() / (10 * row.Int("months", 1))), 1, 999);
  type.m_nSideArmour = row.Int("side");
  type.m_nDeckArmour = row.Int("top");
  type.m_nSurfaceSpeed = row.Int("knots");
  type.m_nSubmergedSpeed = row.Int("under");
  type.m_nDivingDepth = row.Int("depth");
  type.m_nNoise = row.Int("noise");
  type.m_nHeavyOil = row.Int("oil");
  // The longer the range for the same oil, the lower the use: 5,000 of oil and a range of 8,120
  // give 250. Without a range the factor cancels out and the use equals the oil, up to 999.
  type.m_nFuelUse = std::clamp(type.m_nHeavyOil * 406 / row.Int("range", 406), 1, 999);
  ReadCarrying(row, type);

  int nSlot = 0;
  for (const std::string& weapon : row.List("weapons")) {
    const std::vector<std::string> parts = SplitText(weapon, '*');
    // The number of slots is tested before the next weapon is written, so a sixth one is reported
    // and never stored.
    if (parts.size() != 3 || nSlot >= CClass::kWeaponSlots) row.Fail("weapons: up to five of kind*pieces*salvos");
    type.m_aWeapons[nSlot++] = {FindNavalWeapon(parts[0], row), ToInt(parts[1], row), ToInt(parts[2], row)};
  }
  type.m_nBaseNameId = row.Int("series");
  // A ship is called "高雄型重巡 愛宕", but "A型駆逐艦型駆逐艦" would tell the type twice.
  const std::string& strName = type.m_strName;
  type.m_bShortName = strName.ends_with(type.GetTypeName()) || strName.ends_with("級") || strName.ends_with("型") ||
                      strName.find(':') != std::string::npos;
}

void CompileClasses(const CScenarioSource& source) {
  // Hulls are read first because each class looks up its own.
  for (const CTableRow& row : source.Read("hulls")) {
    CBody& body = source.doc.AddBody();
    body.m_strName = row.Needed("name");
    body.m_nSize = row.Int("tons");
    body.m_nType = row.Choice("kind", {"艦艇", "商船"});
  }
  const std::vector<CTableRow> rows = source.Read("classes");
  // All names are created before any class is filled in, so a refit may lead to a class further
  // down the table.
  for (const CTableRow& row : rows) source.doc.AddClass().m_strName = row.Needed("name");

  const CHistories histories("classes");
  // Classes call their finished state kClassBuildable, so it is handed over in place of the
  // default.
  const CDevelopmentLine<CClass> line(&CClass::m_nState, &CClass::m_nPoints, &CClass::m_nRequiredPoints,
                                      &CClass::m_nOrder, kClassBuildable);
  std::array plans{line, line, line};
  for (size_t i = 0; i < rows.size(); ++i) {
    const CTableRow& row = rows[i];
    CClass& type = *source.doc.GetClass(static_cast<int>(i));
    FillClass(source, row, type);
    type.m_nGraphic = static_cast<int>(i) + 1;  // picture 0 stands for any ship
    type.m_nSmallPicture = type.m_n3DPicture = type.m_nGraphic;
    // The silhouette behind the last class is a submarine below the surface.
    if (type.GetShipCategory() == kCategorySubmarine) type.m_nSubmergedPicture = static_cast<int>(rows.size()) + 1;
    type.m_nHistoryText = histories.Find(type.m_strName);
    int nRefit = 0;
    for (const std::string& refit : row.List("refit")) {
      // The last colon is the one that separates the kind of refit; everything before it is the
      // name of the class.
      const size_t colon = refit.rfind(':');  // class names hold one themselves
      if (colon == std::string::npos || nRefit >= CClass::kRefits) row.Fail("refits: up to six of class:大/中/小");
      static const std::vector<std::string> kKinds{"大", "中", "小"};
      const auto kind = std::ranges::find(kKinds, refit.substr(colon + 1));
      if (kind == kKinds.end()) row.Fail("a refit ends in :大, :中 or :小");
      // Kind and class go into the same slot, and the count moves on only with the second of them.
      type.m_aRefits[nRefit].m_nKind = static_cast<int>(kind - kKinds.begin());
      type.m_aRefits[nRefit++].m_pClass = &source.Find(source.doc.GetClassArray(), refit.substr(0, colon), row);
    }
    const std::vector<std::string> plan = row.List("plan", ':');
    // A class without a plan keeps its default state and takes no part in development.
    if (plan.empty()) continue;
    static const std::vector<std::string> kCategories{"水上", "潜水", "商船"};
    if (plan.size() != 2) row.Fail("a plan is category:month");
    // Here the second part is a number of points and not a month. The class stays out of the
    // lines, because Develop would replace its state with one that follows from a date.
    if (plan[0] == "未計画") {
      type.m_nState = kClassUnplanned;
      type.m_nRequiredPoints = ToInt(plan[1], row);
      continue;
    }
    const auto category = std::ranges::find(kCategories, plan[0]);
    if (category == kCategories.end()) row.Fail("classes are developed as 水上, 潜水 or 商船");
    type.m_nCategory = static_cast<int>(category - kCategories.begin());
    plans[type.m_nCategory].Add(type, ReadTurn(plan[1], row));
  }
  // Runs after all classes are read, as each line needs its full set of dates.
  for (auto& plan : plans) plan.Develop(source.nTurn);
}

// What lies in the depots of every type that Japan produces.
void FillDepots(const CScenarioSource& source) {
  const CTableRow& stock = source.Read("stockpile").at(0);
  for (CEngine* p : source.doc.GetEngineArray())
    if (p->IsJapanese() && p->m_nState == kReady) p->m_nStock = stock.Int("engines");
  // A chassis has no state of its own; it is stocked if some land weapon in production uses it.
  for (CChassis* p : source.doc.GetChassisArray())
    if (source.doc.GetLandArray().IsChassisInProduction(p)) p->m_nStock = stock.Int("chassis");
  for (CAir* p : source.doc.GetAirArray())
    if (p->IsJapanese() && p->m_nDevelopmentState == kReady) p->m_nStock = stock.Int("aircraft");
  // War horses are left out here. Troops are stocked by the number of squads and all other weapons
  // by their own number.
  for (CLand* p : source.doc.GetLandArray())
    if (p->IsJapanese() && p->IsProducible() && p->m_nDevelopmentState == kReady && !p->IsWarHorse())
      p->m_nStock = stock.Int(p->IsTroops() ? "squads" : "weapons");
}

}  // namespace

// Aircraft look up their engines by name, so engines come first. The depots come last, since they
// are filled according to states that are only final once every line has been developed.
void CompileEquipment(CScenarioSource& source) {
  CompileEngines(source);
  CompileAircraft(source);
  CompileLandWeapons(source);
  CompileTechnologies(source);
  CompileClasses(source);
  FillDepots(source);
}
