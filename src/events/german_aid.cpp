// A U-boat from Germany, and what it brings.
#include <algorithm>
#include <cmath>

#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "development/class_development.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// What can be used from now on.
struct CAid {
  EUBoatAid aid;
  const char* pszText;
  const char* pszAircraft = nullptr;  // Japan may build it, as the next
  const char* pszWeapon = nullptr;
  bool CSinarioHeader::*pInvention = nullptr;
};
// The text is for the player; the names of aircraft and weapons are looked up and have to be
// spelled as in the data, with narrow digits where the text has wide ones.
constexpr CAid kAids[] = {
    {kAidScience, "援助項目：科学技術"},  // the phase of technologies knows
    {kAidSyntheticOil, "援助項目：人造石油技術"},
    {kAidIndianLeader, "インド独立運動の指導者が同乗", nullptr, nullptr, &CSinarioHeader::m_bIndianLeaderArrived},
    {kAidSubmarine, "援助項目：Ｕ９型"},
    {kAidHs293, "援助項目：Ｈｓ２９３", "Ｈｓ２９３"},
    {kAidBalkon, "援助項目：バルコン", nullptr, nullptr, &CSinarioHeader::m_bBalkonUsable},
    {kAidBolt, "援助項目：ボルト", nullptr, nullptr, &CSinarioHeader::m_bBoltUsable},
    {kAidWren, "援助項目：ミソサザイ", nullptr, nullptr, &CSinarioHeader::m_bWrenUsable},
    {kAidFighter3, "援助項目：３式戦１型丙", "3式戦1型丙"},
    {kAidFighter2, "援助項目：２式単戦２型改", "2式単戦2型改"},
    {kAidTiger1, "援助項目：虎１式戦車", nullptr, "虎1式戦車"},
    {kAidPanther, "援助項目：豹甲型戦車", nullptr, "豹甲型戦車"},
    {kAidAntiAirTank, "援助項目：東風対空戦車", nullptr, "東風対空戦車"},
    {kAidAssaultGun, "援助項目：灰色熊突撃砲", nullptr, "灰色熊突撃砲"},
    {kAidTiger2, "援助項目：虎２式戦車", nullptr, "虎2式戦車"},
    {kAidEngineProgress, "援助項目：発動機技術"},
    {kAidEngineManHours, "援助項目：発動機技術"}};

// The aid must have a row in kAids, as the result of find is used unchecked. kNoAid has none.
const CAid& GetAid(EUBoatAid aid) { return *std::ranges::find(kAids, aid, &CAid::aid); }

// ---- which it is

// The first boats of these years bring what they brought in history.
constexpr struct {
  // nVisit counts from 1 within the year.
  int nYear, nVisit;
  EUBoatAid aid;
} kHistory[] = {{1942, 1, kAidIndianLeader}, {1943, 1, kAidSubmarine}, {1944, 1, kAidHs293},
                {1944, 2, kAidBolt},         {1945, 1, kAidBalkon},    {1945, 2, kAidWren}};

// German guns make a fighter that nobody has planned out of one that is there, as long as no better one is developed.
constexpr struct {
  EUBoatAid aid;
  const char* pszBasis;
  // Unused places are null and are skipped by CanBeMade.
  std::array<const char*, 4> aBetter;
} kFighters[] = {{kAidFighter3, "3式戦1型乙", {"3式戦1型丁", "3式戦2型", "5式戦1型", "5式戦2型"}},
                 {kAidFighter2, "2式単戦2型", {"2式単戦3型", "4式戦甲"}}};

// Needs the gift still unplanned, its basis producible and each better type not yet developed. A
// name that isn't found counts as false, so a missing better type prevents the gift too. Once
// Apply has made the type producible, it can't be chosen again.
bool CanBeMade(CKavrelDoc& doc, const decltype(kFighters[0])& fighter) {
  const auto isIn = [&](const char* pszType, int nState) {
    const CAir* const p = pszType ? doc.GetAirArray().FindByName(pszType) : nullptr;
    return p && p->m_nDevelopmentState == nState;
  };
  return isIn(GetAid(fighter.aid).pszAircraft, CAir::kUnplanned) && isIn(fighter.pszBasis, CAir::kProducible) &&
         std::ranges::all_of(fighter.aBetter, [&](const char* psz) { return !psz || isIn(psz, CAir::kNotDeveloped); });
}

constexpr struct {
  EUBoatAid aid;
  // Both turns belong to the span. The spans don't overlap, so at most one weapon is asked about
  // in a turn.
  int nFirst, nLast;
} kSecretWeapons[] = {{kAidTiger1, TurnOf(1943, 1, 1), TurnOf(1943, 3, 10)},
                      {kAidAssaultGun, TurnOf(1943, 6, 1), TurnOf(1943, 9, 10)},
                      {kAidPanther, TurnOf(1944, 1, 1), TurnOf(1944, 3, 10)},
                      {kAidTiger2, TurnOf(1944, 6, 1), TurnOf(1944, 9, 10)},
                      {kAidAntiAirTank, TurnOf(1945, 1, 1), TurnOf(1945, 3, 10)}};

// Who wants history refuses it for good.
bool IsWanted(CLand& weapon) {
  // Any answer but the first cancels the weapon. It is then no longer kUnplanned, which is why
  // FindSecretWeapon doesn't ask again.
  if (Ask({.strText = "このイベントは史実を無視したイベントです。\n"
                      "もし史実を重視されるのでしたら「いいえ」\n"
                      "を選択してください。\n"
                      "「はい」を選択するとシークレットイベントが\n"
                      "発動します。",
           .strFirst = "はい",
           .strSecond = "いいえ",
           .strTitle = "シークレットイベント"}) == 1)
    return true;
  weapon.m_nDevelopmentState = CLand::kCancelled;
  return false;
}

EUBoatAid FindSecretWeapon(CKavrelDoc& doc) {
  const int nDate = doc.GetSinarioHeader().m_nDate;
  for (const auto& [aid, nFirst, nLast] : kSecretWeapons) {
    CLand* const p = doc.GetLandArray().FindByName(GetAid(aid).pszWeapon);
    // IsWanted has to stay last: it asks the player and may change the weapon, so everything else
    // must be settled before.
    if (p && p->m_nDevelopmentState == CLand::kUnplanned && nDate >= nFirst && nDate <= nLast && IsWanted(*p))
      return aid;
  }
  return kNoAid;
}

// For the maker of the engines that Germany builds as well. Tells what has become better.
EUBoatAid HelpEngines(CKavrelDoc& doc, std::string& strDetail) {
  constexpr int kKawasaki = 2, kProgress = 50, kLeastManHours = 10;
  if (doc.GetSinarioHeader().m_nEnginePriority != kKawasaki) return kNoAid;
  const auto canGain = [](const CEngine* p) {
    // More than kProgress points must be missing: with 51 to go an engine qualifies, with 50 it
    // doesn't.
    return p && p->m_nState == kEngineInDevelopment && p->m_nPeriod - p->m_nPoints > kProgress;
  };
  // Changes the engine at once, so Apply has nothing left to do for it. The 50 is also written out
  // in the text and has to follow kProgress.
  const auto advance = [&](CEngine& engine) {
    engine.AddDevelopmentPoints(kProgress);
    engine.UpdateCompletion();
    strDetail = engine.m_strName + "の開発ポイント５０加算";
    return kAidEngineProgress;
  };
  CEngineArray& engines = doc.GetEngineArray();
  // A Japanese jet engine goes before the two piston engines below; the first that can gain gets
  // the points.
  for (CEngine* p : engines)
    if (p->IsJapanese() && p->IsJet() && canGain(p)) return advance(*p);

  CEngine *const pOlder = engines.FindByName("熱田2型"), *const pNewer = engines.FindByName("熱田3型");
  // The newer engine if it is in production, otherwise the older, whose state is checked next.
  CEngine* const pBuilt = pNewer && pNewer->m_nState == kEngineInProduction ? pNewer : pOlder;
  if (pBuilt && pBuilt->m_nState == kEngineInProduction && pBuilt->m_nManHours >= kLeastManHours) {
    // A quarter less, with the cut rounded up: 10 man-hours lose (250 + 99) / 100 = 3 and become
    // 7, which is below kLeastManHours and ends further cuts.
    pBuilt->m_nManHours -= (pBuilt->m_nManHours * 25 + 99) / 100;
    strDetail = pBuilt->m_strName + "の工数２５％減";
    return kAidEngineManHours;
  }
  // The first of the two in development decides. If the older one is too near its end to gain, the
  // newer isn't tried.
  for (CEngine* p : {pOlder, pNewer})
    if (p && p->m_nState == kEngineInDevelopment) return canGain(p) ? advance(*p) : kNoAid;
  return kNoAid;
}

// Tries the sources in order of rank: history, fighters, secret weapons, engines, and at last oil
// or science, so there is always a result. The tests below rely on kNoAid being zero. strDetail is
// filled only by HelpEngines.
EUBoatAid ChooseAid(CKavrelDoc& doc, std::string& strDetail) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (const auto& [nYear, nVisit, aid] : kHistory)
    if (nYear == CDays(header.m_nDate).m_nYear && nVisit == header.m_nUBoatsThisYear) return aid;
  for (const auto& fighter : kFighters)
    if (CanBeMade(doc, fighter)) return fighter.aid;
  if (const EUBoatAid aid = FindSecretWeapon(doc)) return aid;
  // Engines are helped only in turns whose number divides by 3.
  if (header.m_nDate % 3 == 0)
    if (const EUBoatAid aid = HelpEngines(doc, strDetail)) return aid;
  // Oil has 10 chances in 40 while the efficiency is below 1; after that it is always science.
  return header.m_dSyntheticOilEfficiency < 1 && Random(40) < 10 ? kAidSyntheticOil : kAidScience;
}

// ---- what it does

// Japan takes the boat over as 呂500.
void TakeSubmarine(CKavrelDoc& doc) {
  constexpr int kSeries = kNumberedNames + 4 * kNumbersInSeries, kFirstNumber = 500;
  CBase* const pKure = doc.GetBaseArray().FindByName("呉");
  CClass* const pClass = doc.GetClassArray().FindByName("呂500潜");
  const int nNameId = doc.GetShipArray().FindFreeNumberedNameId(kSeries, kFirstNumber);
  // Everything is checked before AddShip, so that no half-made ship is left behind. An id below
  // the first number means that none was found. If Kure is lost, no boat is added, though the
  // notice still tells of the aid.
  if (!pKure || !pKure->IsJapanese() || !pClass || nNameId < kSeries + kFirstNumber) return;
  CShip& ship = doc.AddShip();
  // The class has to be set before InitFromClass.
  ship.m_pClass = pClass;
  ship.m_nNameId = nNameId;
  ship.InitFromClass();
  ship.m_pLocation = pKure;
}

void OfferDevelopment(CKavrelDoc& doc) {
  CClass* const pClass = doc.GetClassArray().FindByName("呂500潜");
  if (!pClass || AskYesNo("呂500潜型の開発に着手しますか？") != 1) return;
  pClass->m_nRequiredPoints = 80 + 2 * Random(21);
  pClass->m_nPoints = 0;
  DevelopSubmarineFirst(doc.GetClassArray(), *pClass);
}

// Carries out what the row of kAids says. For science and engines it does nothing.
void Apply(CKavrelDoc& doc, const CAid& aid) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (aid.pInvention) header.*aid.pInvention = true;
  if (CAir* const p = aid.pszAircraft ? doc.GetAirArray().FindByName(aid.pszAircraft) : nullptr)
    p->m_nDevelopmentState = CAir::kProducible;
  if (CLand* const p = aid.pszWeapon ? doc.GetLandArray().FindByName(aid.pszWeapon) : nullptr) {
    p->m_nDevelopmentState = CLand::kProducible;
    // The weapon's chassis has to be permitted along with it.
    if (p->m_pChassis) p->m_pChassis->m_bPermitted = true;
  }
  // In whole tenths: a plant's output is cut down to full tons, so 0.799… would give less than 0.8.
  if (aid.aid == kAidSyntheticOil)
    header.m_dSyntheticOilEfficiency = std::round(10 * header.m_dSyntheticOilEfficiency + 1) / 10;
  if (aid.aid == kAidSubmarine) TakeSubmarine(doc);
}

}  // namespace

void ReceiveUBoat(CKavrelDoc& doc, CStage& stage) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  // Cleared every turn, so that the aid is known only in the turn of its arrival.
  header.m_nUBoatAid = kNoAid;
  const CDays today(header.m_nDate);
  // Stands before the early returns, so the count starts anew each January even without a boat.
  if (today.m_nMonth == 1 && today.m_nTurn == 1) header.m_nUBoatsThisYear = 0;
  std::vector<int>& visits = header.m_aUBoatVisits;
  if (visits.empty()) return;
  // A truce in Europe doesn't keep them; Germany's surrender does.
  const bool bComes = visits.front() != 0 && (header.m_bGermanyAtWar || header.m_bEuropeEventsStopped);
  // The list holds one entry for each turn, this turn's in front. It is removed whether or not a
  // boat comes, which keeps the rest in step with the calendar.
  visits.erase(visits.begin());
  if (!bComes) return;

  ++header.m_nUBoatsArrived;
  // Has to come before ChooseAid, which compares this count with nVisit: the first boat of 1943
  // must find 1 there to bring the submarine.
  ++header.m_nUBoatsThisYear;
  std::string strDetail;
  const CAid& aid = GetAid(ChooseAid(doc, strDetail));
  header.m_nUBoatAid = aid.aid;
  Apply(doc, aid);
  if (!strDetail.empty()) strDetail.insert(0, "\n　　");
  stage.Show(
      {.strText = Format("Ｕボートが到着しました。\n　　%s", aid.pszText) + strDetail, .strPicture = "eventdsp1.bmp"});
  Trace<kEventStep>("NewSSDevelopmentCheck");
  // Asked only after the notice has been shown.
  if (aid.aid == kAidSubmarine) OfferDevelopment(doc);
}
