// How much Japan learns of the Allies: of their new types, technologies and ships, and of a landing in Japan itself.
#include <algorithm>

#include "ai/offensive_targets.h"
#include "allies/allied_production.h"
#include "data/forces/air.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "data/forces/ship_array.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// Whose types are reported, and by which nationality they are known.
struct CMaker {
  ENation nation;
  // Aircraft number their nationalities apart from land weapons, hence two columns for one
  // country.
  int nOfAircraft;
  int nOfWeapons;  // and ships
};
// Marks a column in which the country is never looked up. It works as long as no type carries -1
// as its nationality.
constexpr int kUnreported = -1;
constexpr CMaker kMakers[] = {{kNationUsa, CAir::kUsa, kAmerican},
                              {kNationBritain, CAir::kBritain, kBritish},
                              {kNationSovietUnion, CAir::kSovietUnion, kSoviet},
                              {kNationAustralia, CAir::kAustralia, kUnreported},
                              {kNationChina, kUnreported, kChinese}};

// The overloads of TellOf choose the text and the country whose chance counts; Report alone rolls
// and shows. It keeps references, so the document and the stage must outlive it.
class CReports {
 public:
  CReports(CKavrelDoc& doc, CStage& stage) : m_doc(doc), m_stage(stage) {}

  void TellOf(const CTechnology& technology) {
    Report(GetChance(kNationUsa), {.strText = "連合軍は" + technology.m_strName + "の開発を完了した模様。"});
  }
  void TellOf(const CAir& type) {
    TellOfType(&CMaker::nOfAircraft, type.m_nNationality,
               {.strText = AirRoleNames[type.m_nRole] + type.m_strName, .pAircraft = &type});
  }
  void TellOf(const CLand& type) {
    TellOfType(&CMaker::nOfWeapons, type.m_nNationality,
               {.strText = LandKindNames[type.m_nKind] + type.m_strName, .pWeapon = &type});
  }
  void TellOf(const CShip& ship) {
    if (ship.m_pClass->IsCarrierType() && !CheckFlags[CF_INFORMATION_RATE100]) return;  // stays secret
    // The place decides the text and the chance: a ship lying at Madagascar is told as a British
    // transfer, any other as an American completion. The ship's own nationality isn't consulted.
    const bool bSent = ship.m_pLocation == m_doc.GetOffMapBase(kMadagascar);
    const char* const pszText = bSent ? "英国は%sをマダガスカルに回航した模様。" : "米国は%sを完成させた模様。";
    Report(GetChance(bSent ? kNationBritain : kNationUsa),
           {.strText = Format(pszText, FullWidth(ship.GetFullName())), .pClass = ship.m_pClass});
  }

 private:
  // The member pointer picks the column to search, so aircraft and weapons share this code. A
  // nationality found in no row is dropped in silence. The text arrives as kind and name and is
  // wrapped into the sentence here.
  void TellOfType(int CMaker::*pNationality, int nNationality, CNotice news) {
    const auto* const pMaker = std::ranges::find(kMakers, nNationality, pNationality);
    if (pMaker == std::end(kMakers)) return;
    news.strText = Format("%sは新型%sの配備を開始した模様。", NationNames[pMaker->nation], news.strText);
    Report(GetChance(pMaker->nation), news);
  }

  // From a country that isn't at war everything is heard.
  int GetChance(ENation nation) const {
    // A country that isn't found gets the general rate, like one at war.
    const CNational* const p = m_doc.GetNational(nation);
    const bool bOpen = p && (p->m_nState == kFriendlyNeutral || p->m_nState == kNeutralNation);
    return bOpen ? 100 : m_doc.GetSinarioHeader().m_nIntelligenceRate;
  }
  void Report(int nChance, CNotice news) {
    // Random(100) gives 0 to 99, so a chance of 30 lets 0 to 29 through and a chance of 100 can't
    // fail.
    if (Random(100) >= nChance) return;
    news.strText = Format("情報部より報告(連絡確率%d%%)\n", nChance) + news.strText;
    m_stage.Show(news);
  }

  CKavrelDoc& m_doc;
  CStage& m_stage;
};

// Every base at which Allied units appeared brings a source.
int GetIntelligenceRate(CKavrelDoc& doc) {
  constexpr int kLeast = 30, kForBase = 5;
  if (CheckFlags[CF_INFORMATION_RATE100]) return 100;
  const auto nTaken = std::ranges::count_if(
      doc.GetBaseArray(), [](const CBase* p) { return p->IsJapanese() && p->m_nAppearanceKind != kNoAppearance; });
  // Without such a base the rate is 30, with four it is 50, and from fourteen on it stays at 100.
  return std::min(kLeast + kForBase * static_cast<int>(nTaken), 100);
}

// The nearer the fleet is to America, the likelier somebody has seen it leave.
bool IsLandingInJapanKnown(CKavrelDoc& doc) {
  constexpr int kEasternEdge = 1023, kNearKm = 2100, kChanceNear = 30, kChanceFar = 1;
  const CForce* const pFleet = doc.GetForceArray().FindAlliedLandingFleet();
  const CBasePoint* const pGoal = pFleet ? pFleet->m_pDestination.Get() : nullptr;
  if (!pGoal || std::ranges::count(kHomeBeaches, pGoal->m_strName) == 0) return false;
  // Distance is measured from the eastern edge of the map, where x is greatest, and not from a
  // port.
  const bool bNear = (kEasternEdge - pFleet->m_ptPos.x) * kKmPerMapUnit <= kNearKm;
  // The flag makes only a near fleet certain to be noticed; a far one keeps its 1 in 100. The roll
  // is repeated at each call, so two turns near the edge give 51 in 100 rather than 30.
  return Random(100) < (bNear && CheckFlags[CF_INFORMATION_RATE100] ? 100 : bNear ? kChanceNear : kChanceFar);
}

}  // namespace

// Must run before LetAlliesDevelop and LetAlliesProduce in a turn: their reports read the rate
// stored here and would otherwise use the previous one.
void LearnOfAllies(CKavrelDoc& doc, CStage& stage) {
  doc.GetSinarioHeader().m_nIntelligenceRate = GetIntelligenceRate(doc);
  if (IsLandingInJapanKnown(doc))
    stage.Show({.strText = "米軍による極秘作戦発動との情報あり。\n目下のところ詳細は不明。警戒を厳にされたし。"});
}

void LetAlliesDevelop(CKavrelDoc& doc, CStage& stage) {
  // The development is done before anything is reported, so a failed roll hides the news and
  // changes nothing in what the Allies have. These loops don't offer a missed report again.
  const CAlliedTypes types = DevelopAlliedTypes(doc);
  CReports reports(doc, stage);
  for (const CTechnology* p : types.aTechnologies) reports.TellOf(*p);
  for (const CAir* p : types.aAircraft) reports.TellOf(*p);
  for (const CLand* p : types.aWeapons) reports.TellOf(*p);
}

void LetAlliesProduce(CKavrelDoc& doc, CStage& stage) {
  const CShipArray ships = RunAlliedProduction(doc);
  Trace<kEventStep>("UsaShipProductInfo");
  CReports reports(doc, stage);
  for (const CShip* p : ships) reports.TellOf(*p);
}
