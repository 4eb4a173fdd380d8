#include "data/world/sinario_header.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/europe.h"
#include "data/world/national.h"
#include "doc/kavrel_doc.h"
#include "platform/files.h"
#include "platform/random.h"

const std::array<const char*, kPhaseCount> PhaseNames = {
    "ゲーム設定",     "シナリオ設定",   "シナリオ編集",   "ターン開始",     "イベント",     "外交",
    "科学兵器開発",   "発動機開発",     "航空機開発",     "陸戦兵器開発",   "艦船開発",     "中央根拠地採掘",
    "地方根拠地採掘", "中央根拠地加工", "地方根拠地加工", "動員",           "中央艦船建造", "地方艦船建造",
    "航空機生産",     "発動機生産",     "陸戦兵器生産",   "シャーシ生産",   "哨戒",         "作戦",
    "航空機",         "航路",           "物動",           "工兵任務",       "整備",         "潜水艦特務①",
    "潜水艦特務②",    "ターン終了",     "Marovia３",      "シナリオロード", "シナリオ説明", "シナリオ終了"};

namespace {

void CountDown(int& nCounter) {
  if (nCounter != 0) --nCounter;
}

// Names of Allied fleets and submarine groups use 1 to 99.
int TakeNumber(int& nNext) {
  const int nNumber = nNext;
  nNext = nNumber >= 99 ? 1 : nNumber + 1;
  return nNumber;
}

// The engineers at the other end have nothing to build towards any more.
void Abandon(CRailwayLaying& railway, const CBase& lost) {
  CBase* const pOther = railway.m_pBaseA == &lost ? railway.m_pBaseB : railway.m_pBaseA;
  if (pOther) pOther->m_nEngineerMission = kNoEngineerMission;
  railway.Clear();
}

}  // namespace

CSinarioHeader::CSinarioHeader() {
  m_Stockpile.SetLargeCapacity();
  m_StockpileLimit.SetLargeCapacity();
  m_StockpileLimit.FillToCapacity();
}

void CSinarioHeader::NextTurn() {
  CountDown(m_nMainlandLandingStop);
  CountDown(m_nSpecialTaskForceStop);
  ++m_nDate;
}

void CSinarioHeader::EndFirstCommand() { CountDown(m_nJapaneseCommands); }

void CSinarioHeader::EndSecondCommand() {
  CountDown(m_nAlliedCommands);
  CountDown(m_nSurpriseCommands);
}

void CSinarioHeader::StartSurpriseAttack() { m_nSurpriseCommands = Random(30) / 10 + 7; }

// ---- factors and stocks

double CSinarioHeader::GetAircrewFactor(int nNationality) const {
  static constexpr double kFactors[] = {0.6, 0.7, 0.8, 0.9, 1.0, 1.0, 1.1, 1.2, 1.3, 1.4};
  return kFactors[std::clamp((m_nCrewSkill[nNationality] - 1) / 10, 0, 9)];
}

int CSinarioHeader::ReduceAircrewSkill(int nNationality, int n) {
  int& nSkill = m_nCrewSkill[nNationality];
  const int nFall = nSkill > n ? n : std::max(nSkill - 1, 0);
  nSkill -= nFall;
  return nFall;
}

int CSinarioHeader::TrainAircrew(int nNationality) {
  return m_nCrewSkill[nNationality] = std::min(m_nCrewSkill[nNationality] + 2, 100);
}

void CSinarioHeader::AddManufacturerFatigue(int nMaker, int n) {
  m_nMakerFatigue[nMaker] = std::clamp(m_nMakerFatigue[nMaker] + n, 0, 50);
}

int CSinarioHeader::AddCargoToStockpile(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo) {
    if (!entry.m_pLand) continue;
    if (entry.m_pLand->IsWarHorse())
      AddWarHorses(entry.m_nQuantity);  // the horses are counted here, not with their type
    else
      entry.m_pLand->AddStock(entry.m_nQuantity);
  }
  return m_Stockpile.AddCarryList(cargo);
}

// ---- the computer side

int CSinarioHeader::NextAlliedFleetNumber() { return TakeNumber(m_nAlliedFleetNumber); }
int CSinarioHeader::NextAlliedSubmarineNumber() { return TakeNumber(m_nAlliedSubmarineNumber); }

void CSinarioHeader::PushLandingDestination(CBase* pBase) {
  m_aLandingDestinations[1] = m_aLandingDestinations[0];
  m_aLandingDestinations[0] = pBase;
}

void CSinarioHeader::CountAlliedSubmarineSunk() {
  if (++m_nSubmarinesSunk % 20 == 0) m_nSubmarineGroupSize = std::min(m_nSubmarineGroupSize + 1, 10);
}

void CSinarioHeader::CountUsTorpedoDud() { m_nUsTorpedoDuds = std::min(m_nUsTorpedoDuds + 1, 49); }

int CSinarioHeader::CountOccupations() const {
  return m_bBombingStatement + m_bHawaiiFell + m_bDutchHarborFell + m_bSamoaFell + m_bNewCaledoniaFell;
}

void CSinarioHeader::NoteRecentBase(const CForce& force) {
  CBase* const pBase = force.m_pDestination ? force.m_pDestination->AsBase() : nullptr;
  if (!pBase) return;
  std::vector<CBase*> bases;
  for (CBase* pOther : m_aRecentBases)
    if (pOther && pOther != pBase) bases.push_back(pOther);
  if (bases.size() == m_aRecentBases.size()) bases.erase(bases.begin());
  bases.push_back(pBase);
  bases.resize(m_aRecentBases.size());
  std::copy(bases.begin(), bases.end(), m_aRecentBases.begin());
}

// ---- railways

int CSinarioHeader::FindRailwayLaying(const CBase* pA, const CBase* pB) const {
  return FindRailway([=](const CRailwayLaying& railway) {
    return (railway.m_pBaseA == pA && railway.m_pBaseB == pB) || (railway.m_pBaseA == pB && railway.m_pBaseB == pA);
  });
}

int CSinarioHeader::FindFreeRailwayLaying() const {
  return FindRailway([](const CRailwayLaying& railway) { return !railway.m_pBaseA; });
}

int CSinarioHeader::FindRailwayLayingOf(const CBase* pBase) const {
  return FindRailway([=](const CRailwayLaying& railway) { return railway.HasEnd(pBase); });
}

int CSinarioHeader::CountRailwayLaying() const {
  return static_cast<int>(std::count_if(m_RailwayLaying.begin(), m_RailwayLaying.end(),
                                        [](const CRailwayLaying& railway) { return railway.m_pBaseA != nullptr; }));
}

void CSinarioHeader::SetRailwayLaying(int i, CBase* pA, CBase* pB) {
  m_RailwayLaying[i].m_pBaseA = pA;
  m_RailwayLaying[i].m_pBaseB = pB;
}

void CSinarioHeader::LoseBaseToAllies(CBase& base) {
  base.m_nSide = kSideAllies;
  base.m_AirList.RemoveAll();
  base.m_StockNotMoved.Reset();
  base.m_StockMoved.Reset();
  for (CRailwayLaying& railway : m_RailwayLaying)
    if (railway.HasEnd(&base)) Abandon(railway, base);
}

void CSinarioHeader::CancelRailwayLinesOf(CBase& base) {
  for (CRailwayLaying* pRailway : {&m_BritishRailway, &m_SovietRailway})
    if (pRailway->HasEnd(&base)) Abandon(*pRailway, base);
}

// ---- Europe

int CSinarioHeader::CheckEuropeanEvent(CKavrelDoc& doc) { return m_nEuropeEvent = FindEuropeanEvent(doc); }

int CSinarioHeader::FindEuropeanEvent(CKavrelDoc& doc) {
  // The two ways in which Japan's own war ends the one in Europe early.
  constexpr int kSovietUnionAtWar = 0;
  constexpr int kJapanDeclaredWar = 1;
  const int nOutbreak = TurnOf(1939, 9, 7);
  CNationalArray& nationals = doc.GetNationalArray();
  int nEnd = -1;
  if (m_nDate == nOutbreak) {
    if (nationals.GetAt(kNationSovietUnion)->IsAlliedPower()) nEnd = kSovietUnionAtWar;
  } else if (m_nDate > nOutbreak && m_nDate <= TurnOf(1941, 6, 8) && m_bGermanyAtWar && nationals.AnyDeclaredWar()) {
    nationals.ClearDeclaredWar();
    nEnd = kJapanDeclaredWar;
  }
  if (nEnd >= 0) {
    m_bEuropeEventsStopped = true;
    m_bGermanyAtWar = false;
    return nEnd;
  }
  if (m_bEuropeEventsStopped) return -1;

  const int nLast = m_bGermanSovietPeace ? kEuropeEventCount : kEuropePeaceEvent;
  int nEvent = m_bGermanSovietPeace ? kEuropePeaceEvent : kJapanDeclaredWar + 1;
  while (nEvent < nLast && GetEuropeEvent(nEvent).nTurn != m_nDate) ++nEvent;
  if (nEvent == nLast) return -1;
  switch (GetEuropeEvent(nEvent).world) {
    case kFranceSurrenders:
      m_bFranceSurrendered = true;
      break;
    case kGermanSovietWar:
      m_bGermanSovietWar = true;
      break;
    case kUsPresidentDies:
      nationals.GetAt(kNationUsa)->SubtractWarMorale(20);
      break;
    case kGermanySurrenders:
      m_bGermanyAtWar = m_bGermanSovietWar = false;
      break;
    case kNoWorldEffect:
      break;
  }
  return nEvent;
}

void CSinarioHeader::UpdateEventQueues() {
  // Where a price is drawn to in a turn.
  enum ETrend { kAnywhere, kDown, kHigh, kUp, kLow, kHighOrLow };
  // Of a market over the next six turns.
  using CPattern = std::array<int, 6>;
  static constexpr CPattern kRestless = {kHighOrLow, kHighOrLow, kHighOrLow, kHighOrLow, kHighOrLow, kHighOrLow};
  static constexpr CPattern kPeak = {kUp, kUp, kHigh, kHigh, kUp, kUp};
  static constexpr CPattern kShortage = {kHigh, kHigh, kHigh, kUp, kUp, kUp};
  static constexpr CPattern kDip = {kDown, kDown, kLow, kLow, kDown, kDown};
  static constexpr CPattern kGlut = {kLow, kLow, kLow, kDown, kDown, kDown};

  static constexpr struct {
    EMarketEffect effect;
    int nMarket;
    const CPattern* pPattern;
  } kEffects[] = {{kCrudeOilPeak, kCrudeOil, &kPeak},
                  {kCrudeOilDip, kCrudeOil, &kDip},
                  {kCrudeOilShortage, kCrudeOil, &kShortage},
                  {kIronOreShortage, kIronOre, &kShortage},
                  {kIronOreDip, kIronOre, &kDip},
                  {kIronPeak, kIron, &kPeak},
                  {kIronShortage, kIron, &kShortage},
                  {kBauxiteShortage, kBauxite, &kShortage},
                  {kAluminiumPeak, kAluminium, &kPeak},
                  {kAluminiumShortage, kAluminium, &kShortage},
                  {kCementPeak, kCement, &kPeak},
                  {kCementShortage, kCement, &kShortage},
                  {kCementGlut, kCement, &kGlut}};

  const auto append = [](CMarket& market, const CPattern& pattern) {
    market.m_aQueue.insert(market.m_aQueue.end(), pattern.begin(), pattern.end());
  };
  const EMarketEffect now = m_nEuropeEvent >= 0 ? GetEuropeEvent(m_nEuropeEvent).market : kNoEffect;
  for (const auto& [effect, nMarket, pPattern] : kEffects)
    if (effect == now) append(m_Markets[nMarket], *pPattern);
  if (now == kTurmoil)
    for (CMarket& market : m_Markets) append(market, kRestless);

  for (CMarket& market : m_Markets) {
    int nTrend = kAnywhere;
    if (!market.m_aQueue.empty()) {
      nTrend = market.m_aQueue.front();
      market.m_aQueue.erase(market.m_aQueue.begin());
    }
    // The chances of a high and of a low price; what is left is normal.
    static constexpr int kChances[][2] = {{30, 30}, {0, 45}, {100, 0}, {45, 0}, {0, 100}, {50, 50}};
    const int nRoll = Random(100);
    const auto& chances = kChances[std::clamp(nTrend, 0, 5)];
    market.m_nPriceLevel = nRoll < chances[0] ? kHighPrice : nRoll < chances[0] + chances[1] ? kLowPrice : kNormalPrice;
  }
}
