/*
 * Sells the raw materials of other nations to Japan, moves the market prices and sets the American
 * embargo. CanTrade and HasOffer decide whether there is a deal; GetOffer and GetPrice then give
 * the quantity and its cost, and Buy books both in the stockpile. MovePrices feeds the price
 * levels that GetPrice reads, and TightenEmbargo the level that cuts GetOffer. Both work on the
 * scenario header, MovePrices using up one queued step per market with each call, so it belongs
 * once in a turn.
 */
#include "diplomacy/trade.h"

#include <algorithm>
#include <iterator>

#include "data/forces/ship_array.h"
#include "data/world/europe.h"
#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// At this level GetShareSold comes to 100 - 20 * 5 = 0 percent.
constexpr int kFullEmbargo = 5;

constexpr struct COffer {
  int nNation, nMaterial, nQuantity;
} kOffers[] = {
    {kNationUsa, kCrudeOil, 6000},         {kNationUsa, kIron, 800},
    {kNationBritain, kBauxite, 8000},      {kNationBritain, kIronOre, 8000},
    {kNationChina, kIronOre, 20000},       {kNationSovietUnion, kIronOre, 6000},
    {kNationSovietUnion, kCrudeOil, 4000}, {kNationDutchIndies, kCrudeOil, 4000},
    {kNationDutchIndies, kBauxite, 16000}, {kNationAustralia, kIronOre, 6000},
};
const COffer* FindOffer(int nNation, int nMaterial) {
  const auto it = std::ranges::find_if(
      kOffers, [=](const COffer& offer) { return offer.nNation == nNation && offer.nMaterial == nMaterial; });
  return it == std::end(kOffers) ? nullptr : it;
}

// Of a ton, by the materials that have a market.
double GetValue(int nMaterial) {
  // Indexed by the material itself, so the order must follow the materials' numbers, and only the
  // first six have a value.
  constexpr double kValues[] = {1, 0.5, 2.5, 30, 100, 4};
  return kValues[nMaterial];
}

// Percent of the offer that the embargo leaves.
int GetShareSold(const CSinarioHeader& header) { return 100 - 20 * header.m_nEmbargoLevel; }

}  // namespace

bool CanTrade(CKavrelDoc& doc, int nNation) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CNational& nation = GetNation(doc, nNation);
  const bool bSells = std::ranges::find(kOffers, nNation, &COffer::nNation) != std::end(kOffers);
  // A nation that Japan's troops are still leaving after a treaty sells nothing, friendly or not.
  if (!bSells || nation.m_nWithdrawalTurns > 0) return false;
  // Past this line the nation is neutral. A friendly one sells at any embargo level, and any other
  // state sells nothing.
  if (nation.m_nState != kNeutralNation) return nation.m_nState == kFriendlyNeutral;
  if (nNation != kNationSovietUnion) return header.m_nEmbargoLevel < kFullEmbargo;
  // The embargo doesn't bind the Soviet Union; its war with Germany and its own steps towards war
  // with Japan do.
  return !header.m_bGermanSovietWar && header.m_nSovietEntryLevel < kSovietsBrokeRelations;
}

bool HasOffer(int nNation, int nMaterial) { return FindOffer(nNation, nMaterial); }

int GetOffer(CKavrelDoc& doc, int nNation, int nMaterial) {
  constexpr int kChineseRest = 5;
  // Needs a pair for which HasOffer is true, as FindOffer gives null for others.
  int nQuantity = FindOffer(nNation, nMaterial)->nQuantity;
  if (nNation == kNationChina && HoldsBase(doc, "南京")) nQuantity /= kChineseRest;
  const bool bFree = nNation == kNationSovietUnion || IsInState(doc, nNation, kFriendlyNeutral);
  // China offers 20000 t of iron ore, 4000 t once Japan holds Nanking. At embargo level 2 the
  // share is 60 percent, which leaves 2400 t.
  return bFree ? nQuantity : nQuantity * GetShareSold(doc.GetSinarioHeader()) / 100;
}

int GetPrice(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment) {
  constexpr int kPerLevel = 5;  // percent
  const auto& markets = doc.GetSinarioHeader().m_Markets;
  const int nValue = static_cast<int>(GetOffer(doc, nNation, nMaterial) * GetValue(nMaterial));
  // What counts is the difference between the two levels, 5 percent for each step. Goods worth
  // 20000 whose level stands 2 above that of the payment cost 20000 * 90 / 100 = 18000, or 180 t
  // of a payment worth 100 a ton. Fractions are dropped.
  const int nCheaper = markets[nMaterial].m_nPriceLevel - markets[nPayment].m_nPriceLevel;
  return static_cast<int>(nValue * (100 - kPerLevel * nCheaper) / 100 / GetValue(nPayment));
}

bool Buy(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment) {
  // HasOffer must come before GetPrice, which relies on the offer being there.
  if (!CanTrade(doc, nNation) || !HasOffer(nNation, nMaterial)) return false;
  CMaterial& stock = doc.GetSinarioHeader().m_Stockpile;
  const int nPrice = GetPrice(doc, nNation, nMaterial, nPayment);
  // The whole offer is bought or nothing: a stock that is too small leaves everything as it was.
  if (stock.GetAmount(nPayment) < nPrice) return false;
  stock.AddAmount(nMaterial, GetOffer(doc, nNation, nMaterial));
  stock.SubtractAmount(nPayment, nPrice);
  GetNation(doc, nNation).m_bActed = true;
  return true;
}

// ---- the markets

void MovePrices(CSinarioHeader& header) {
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

  // A new pattern goes behind what is still queued, so a second event takes effect when the
  // earlier one has run out.
  const auto append = [](CMarket& market, const CPattern& pattern) {
    market.m_aQueue.insert(market.m_aQueue.end(), pattern.begin(), pattern.end());
  };
  // A negative index means no news. kNoEffect then matches no row, and the queues only run down.
  const EMarketEffect now = header.m_nEuropeEvent >= 0 ? GetEuropeEvent(header.m_nEuropeEvent).market : kNoEffect;
  for (const auto& [effect, nMarket, pPattern] : kEffects)
    if (effect == now) append(header.m_Markets[nMarket], *pPattern);
  if (now == kTurmoil)
    for (CMarket& market : header.m_Markets) append(market, kRestless);

  for (CMarket& market : header.m_Markets) {
    int nTrend = kAnywhere;
    if (!market.m_aQueue.empty()) {
      nTrend = market.m_aQueue.front();
      market.m_aQueue.erase(market.m_aQueue.begin());
    }
    // The chances of a high and of a low price; what is left is normal.
    static constexpr int kChances[][2] = {{30, 30}, {0, 45}, {100, 0}, {45, 0}, {0, 100}, {50, 50}};
    // The roll is cut into high, low and normal in that order. For kAnywhere a roll below 30 is
    // high, 30 to 59 low and the rest normal; for kDown a roll below 45 is low and the rest
    // normal. The rows of kChances must keep the order of ETrend.
    const int nRoll = Random(100);
    const auto& chances = kChances[std::clamp(nTrend, 0, 5)];
    market.m_nPriceLevel = nRoll < chances[0] ? kHighPrice : nRoll < chances[0] + chances[1] ? kLowPrice : kNormalPrice;
  }
}

// ---- the embargo

int GetJapaneseHeavyOil(CKavrelDoc& doc) {
  // Counts what lies in the stockpile and in Japan's own bases as well as the cargo of Japanese
  // ships, so moving oil about doesn't hide it from the embargo.
  int nOil = doc.GetSinarioHeader().m_Stockpile.GetHeavyOilAmount();
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsOwn()) nOil += p->GetMaterialTotal(kHeavyOil);
  for (const CShip* p : doc.GetShipArray())
    if (p->IsJapanese()) nOil += p->GetCargoHeavyOil();
  return nOil;
}

// To others than the Soviet Union.
static bool HasJapanDeclaredWar(const CNationalArray& nations) {
  return std::ranges::any_of(nations, [soviet = nations.GetAt(kNationSovietUnion)](const CNational* p) {
    return p != soviet && p->m_bJapanDeclaredWar;
  });
}

void TightenEmbargo(CKavrelDoc& doc, CStage& stage) {
  constexpr int kFirstStep = 200000, kStep = 100000, kLimited = kFullEmbargo - 1;
  CSinarioHeader& header = doc.GetSinarioHeader();
  CNationalArray& nations = doc.GetNationalArray();
  // The pressure is used up even when one of the returns below leaves the level alone, so it can't
  // pile up for later.
  const int nPressure = std::exchange(header.m_nEmbargoPressure, 0);
  const int nBefore = header.m_nEmbargoLevel;
  if (GetNation(doc, kNationUsa).IsAlliedPower()) {
    header.m_nEmbargoLevel = kFullEmbargo;
    return;
  }
  if (!IsInState(doc, kNationUsa, kNeutralNation) || nBefore == kFullEmbargo) return;

  const int nOil = GetJapaneseHeavyOil(doc);
  // 200000 is the first step and each further 100000 adds one: 350000 gives 150000 / 100000 + 1 =
  // 2. Oil alone stops at level 4; the full embargo takes pressure or an outrage.
  const int nByOil = nOil < kFirstStep ? 0 : std::min((nOil - kFirstStep) / kStep + 1, kLimited);
  const bool bOutrage = HasJapanDeclaredWar(nations) || GetNation(doc, kNationIndochina).m_bAlliedNow ||
                        std::ranges::any_of(nations, [](const CNational* p) { return p->m_bAnnexedNow; });
  // The old level is part of the maximum, so burning oil doesn't ease the embargo. Level 2 with a
  // pressure of 1 gives 3, even if the oil alone would give 1.
  const int nLevel = bOutrage ? kFullEmbargo : std::min(std::max(nByOil, nBefore + nPressure), kFullEmbargo);
  if (nLevel == nBefore) return;
  header.m_nEmbargoLevel = nLevel;
  if (nLevel == kFullEmbargo) return Say(stage, "外相", "大変です！米国が全面禁輸措置を発動しました！");
  stage.Show({.strText = Format("外相「大変です！米国が限定禁輸措置(%d％)を発動しました！」", GetShareSold(header))});
}
