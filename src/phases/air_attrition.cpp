/*
 * Wears out aircraft at bases, on ships and in the national stockpile, and turns part of the
 * Japanese losses into engines and metal. First an allowance is set for each type from all that is
 * counted of it; then the holders draw their losses from it one after another. The losses are
 * taken out of the holders' lists at once and gathered in a CWornAircraft, which can be written
 * out holder by holder. Allowances and rail links must be ready before the first base is worn.
 */
#include "phases/air_attrition.h"

#include <algorithm>
#include <unordered_map>

#include "data/forces/air_array.h"
#include "data/forces/engine.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// A rate of 50 gives 2, that is 2 percent.
double GetPercent(const CAir& type) { return type.GetEffectiveFailureRate() * 0.04; }

// A whole part, and one more as often as the fraction says.
int DrawRounded(double dExpected) {
  const int nWhole = static_cast<int>(dExpected);
  // The 0.0005 rounds to the nearest thousandth: 2.3 gives 2 whole and 300 thousandths, so 3 comes
  // out in about three draws of ten.
  const int nThousandths = static_cast<int>((dExpected - nWhole + 0.0005) * 1000);
  // Draws below 10 are thrown away, and 10 is taken off the others before they are compared with
  // the thousandths.
  int nDraw = 0;
  do nDraw = Random(1010);
  while (nDraw < 10);
  return nWhole + (nDraw - 10 < nThousandths ? 1 : 0);
}

// ---- what is left of them: the engines, and the metal

void SalvageForNation(CKavrelDoc& doc, const CAir& type, int nLost) {
  CMaterial& stockpile = doc.GetSinarioHeader().m_Stockpile;
  // Engines return whole to their stock, while a tenth of the metal is kept. Multiplying first
  // saves fractions: 3 aircraft of 25 iron give 75 / 10 = 7.
  if (type.m_pEngine) type.m_pEngine->AddStock(type.m_nEngines * nLost);
  stockpile.AddAmount(kIron, nLost * type.m_nIron / 10);
  stockpile.AddAmount(kAluminium, nLost * type.m_nAluminium / 10);
}

// It goes where the base's supplies come from.
void Salvage(CKavrelDoc& doc, CBase& base, const CAir& type, int nLost) {
  if (base.m_bRailLinked) return SalvageForNation(doc, type, nLost);
  // Away from the railway the engines are melted down too: 2 aircraft of 40 iron with two engines
  // of 30 each give 2 * (60 + 40) / 10 = 20.
  const int nEngineIron = type.m_pEngine ? type.m_pEngine->m_nIron * type.m_nEngines : 0;
  base.m_StockMoved.AddAmount(kIron, nLost * (nEngineIron + type.m_nIron) / 10);
  base.m_StockMoved.AddAmount(kAluminium, nLost * type.m_nAluminium / 10);
}

// ---- what a type may lose is used up in this order: bases, ships, national stockpile

class CWear {
 public:
  explicit CWear(CKavrelDoc& doc) : m_doc(doc) {}

  CWornAircraft Run() {
    SetAllowances();
    Trace<kWearOfTurn>();
    // Salvage reads m_bRailLinked, so the links must be marked before the loop.
    MarkRailLinksToTokyo(m_doc);  // tells where the metal goes
    for (CBase* p : m_doc.GetBaseArray()) {
      const CAirList lost = Wear(p->m_AirList, p->m_strName);
      if (!p->IsJapanese()) {
        // Losses of the other side are just added up, with no salvage and no holder's name.
        AddTo(m_worn.others, lost);
        continue;
      }
      for (const CAirEntry& entry : lost) Salvage(m_doc, *p, *entry.m_pType, entry.m_nReady);
      Note(p->GetName(), lost);
    }
    for (CShip* p : m_doc.GetShipArray()) {
      // Ships on a mission lose nothing, though SetAllowances has counted their aircraft. Nothing
      // is salvaged from ships.
      if (!p->m_pAirList || IsOnMission(*p)) continue;
      const CAirList lost = Wear(*p->m_pAirList, p->GetName());
      p->IsJapanese() ? Note(Format("%s %s", p->m_pClass->GetTypeName(), p->GetName()), lost)
                      : AddTo(m_worn.others, lost);
    }
    WearStockpile();
    // The result is moved out, so an object serves for one run; WearAircraft makes a new one per
    // call.
    return std::move(m_worn);
  }

 private:
  // Must come before any wear, which would lower the counts.
  void SetAllowances() {
    std::unordered_map<const CAir*, int> counts;
    const auto count = [&](const CAirList& list) {
      for (const CAirEntry& entry : list) counts[entry.m_pType] += entry.GetTotal();
    };
    for (const CBase* p : m_doc.GetBaseArray())
      if (p->IsOwn() || p->IsAllied()) count(p->m_AirList);
    for (const CShip* p : m_doc.GetShipArray())
      if (p->m_pAirList) count(*p->m_pAirList);
    for (const CAir* p : m_doc.GetAirArray()) {
      const int nTotal = p->m_nStock + counts[p];
      if (nTotal == 0) continue;
      // Rounded up, so that a small number can still lose one: 2 percent of 30 is 0.6 and allows
      // 1, while 2 percent of 100 allows 2.
      m_allowances[p] = static_cast<int>(GetPercent(*p) * nTotal * 0.01 + 0.99999);
      Trace<kWearAllowance>(p, nTotal, m_allowances[p], GetPercent(*p));
    }
  }

  CAirList Wear(CAirList& list, std::string_view strHolder) {
    CAirList lost;
    for (int i = 0; i < list.GetListSize(); ++i) {
      CAir& type = *list.GetListFirstAt(i);
      if (type.IsGuidedMissile()) continue;
      const int nAircraft = list.GetEntryTotal(i);
      // A type without an allowance gets 0 here and loses nothing.
      int& nAllowance = m_allowances[&type];
      // The draw is cut to what earlier holders have left: a draw of 3 with 2 left loses 2, and
      // later holders lose none of this type.
      const int nLost = std::min(DrawRounded(GetPercent(type) * nAircraft * 0.01), nAllowance);
      Trace<kWear>(strHolder, type, nAircraft, nLost, GetPercent(type));
      if (nLost <= 0) continue;
      nAllowance -= nLost;
      lost.Of(&type).m_nReady += nLost;
      list.RemoveAircraft(i, nLost);
    }
    // Left until after the loop, as taking entries out within it would shift the indices.
    list.RemoveEmptyEntries();
    return lost;
  }

  static bool IsOnMission(const CShip& ship) {
    const CBase* const pPlace = ship.m_pLocation ? ship.m_pLocation->AsBase() : nullptr;
    return pPlace && pPlace->m_bOffMap && pPlace->m_nBaseType == kMissionArea;
  }

  // The stocks are copied into a list so that Wear can treat them like any holder. It lowers just
  // the copy, hence m_nStock is lowered by hand afterwards.
  void WearStockpile() {
    CAirList stocks;
    for (CAir* p : m_doc.GetAirArray())
      if (p->IsJapanese() && p->m_nStock > 0) stocks.Of(p).m_nReady = p->m_nStock;
    const CAirList lost = Wear(stocks, "国家備蓄");
    for (const CAirEntry& entry : lost) {
      entry.m_pType->m_nStock -= entry.m_nReady;
      SalvageForNation(m_doc, *entry.m_pType, entry.m_nReady);
    }
    Note("国家備蓄", lost);
  }

  static void AddTo(CAirList& sum, const CAirList& lost) {
    for (const CAirEntry& entry : lost) sum.Of(entry.m_pType).m_nReady += entry.m_nReady;
  }
  void Note(const std::string& strHolder, const CAirList& lost) {
    // Holders without losses are left out, so FormatByHolder writes no empty headings.
    if (lost.GetListSize() == 0) return;
    AddTo(m_worn.japanese, lost);
    m_worn.aHolders.push_back({strHolder, lost});
  }

  CKavrelDoc& m_doc;
  std::unordered_map<const CAir*, int> m_allowances;
  CWornAircraft m_worn;
};

}  // namespace

std::string CWornAircraft::FormatByHolder() const {
  std::string strText;
  for (const CHolder& holder : aHolders) {
    // The break goes before each holder but the first, so the text doesn't end in an empty line.
    if (!strText.empty()) strText += "\r\n";
    strText += Format("-----%s-----", holder.strName);
    for (const CAirEntry& entry : holder.losses)
      strText += Format("\r\n%-14s × %3d", entry.m_pType->m_strName, entry.m_nReady);
  }
  return strText;
}

CWornAircraft WearAircraft(CKavrelDoc& doc) { return CWear(doc).Run(); }
