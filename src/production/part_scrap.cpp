/*
 * Limits how many engines or chassis can be scrapped and books the scrapping. The overloads lead
 * to two templates, and Scrap asks GetMost again, so a count that is too large or negative is cut
 * before stock and iron change.
 */
#include "production/part_scrap.h"

#include <algorithm>
#include <cstdint>

#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

namespace {

// With room for 25 and 30 per ten parts, 25 * 10 / 30 = 8 parts fit and yield 24.
template <class TPart>
int GetMost(CKavrelDoc& doc, const TPart& part) {
  const CMaterial& stockpile = doc.GetSinarioHeader().m_Stockpile;
  const int64_t nRoom = std::max(CMaterial::kLargeCap - stockpile.GetIronAmount(), 0);
  return part.m_nIron > 0 ? static_cast<int>(std::min<int64_t>(part.m_nStock, nRoom * 10 / part.m_nIron))
                          : part.m_nStock;
}

template <class TPart>
void Scrap(CKavrelDoc& doc, TPart& part, int n) {
  // The inner max keeps the upper bound from falling below 0, which std::clamp doesn't allow.
  n = std::clamp(n, 0, std::max(GetMost(doc, part), 0));
  part.UseStock(n);
  doc.GetSinarioHeader().m_Stockpile.AddAmount(kIron, GetIronOfParts(part.m_nIron, n));
}

}  // namespace

// Multiplies in 64 bits before dividing; 3 parts at 5 give 15 / 10 = 1.
int GetIronOfParts(int nIron, int nParts) { return static_cast<int>(int64_t{nParts} * nIron / 10); }

int GetMostToScrap(CKavrelDoc& doc, const CEngine& engine) { return GetMost(doc, engine); }
int GetMostToScrap(CKavrelDoc& doc, const CChassis& chassis) { return GetMost(doc, chassis); }
void ScrapParts(CKavrelDoc& doc, CEngine& engine, int n) { Scrap(doc, engine, n); }
void ScrapParts(CKavrelDoc& doc, CChassis& chassis, int n) { Scrap(doc, chassis, n); }
