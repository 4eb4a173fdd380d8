/*
 * Keeps the program's list of ship names and builds numbered names. A listed name is found by its
 * index, while a numbered one is computed from its id alone, which gives both the series and the
 * number.
 */
#include "data/forces/ship_name.h"

#include "data/forces/ship.h"
#include "platform/text.h"

const char* const ShipNameCategoryNames[kShipNameCategories] = {
    "日本戦艦名",   "日本空母名", "日本重巡名", "日本軽巡名",   "日本駆逐艦名", "日本水上機母艦名", "日本水雷艇",
    "日本海防艦",   "日本敷設艦", "連合戦艦名", "連合巡洋艦名", "連合空母名",   "連合護衛空母名",   "米国潜水艦名",
    "米国駆逐艦名", "予約固定名", "ハント型名", "日本その他",   "英国潜水艦名", "英国駆逐艦名",     "小国海軍名"};

CShipNameArray& GetShipNames() {
  static CShipNameArray names;
  return names;
}

void CShipName::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_strName, m_nCategory, m_nUseCount);
  ar.LimitKind(m_nCategory, kShipNameCategories);
}

void CShipNameArray::ClearInUse() {
  for (CShipName* p : *this) p->m_bInUse = false;
}

int CShipNameArray::AddName() {
  AddNew();
  return GetSize() - 1;
}

int CShipNameArray::FindName(std::string_view text) const {
  for (int i = 0; i < GetSize(); ++i)
    if ((*this)[i]->m_strName == text) return i;
  return -1;
}

std::string FormatNumberedShipName(int nNameId) {
  constexpr const char* kSeries[kNumberedNameSeries] = {"日商船", "連商船",   "海防艦", "伊",      "呂",
                                                        "波",     "LST",      "輸潜",   "１等輸",  "２等輸",
                                                        "掃海艇", "特設砲艦", "LSD",    "陸軍SS艇"};
  // Ids beyond the last series fall to the last one, so the index can't run past the end of
  // kSeries.
  const int nSeries = std::min((nNameId - kNumberedNames) / kNumbersInSeries, kNumberedNameSeries - 1);
  // The number is taken from the whole id, so a series starts at 1 only while kNumberedNames is a
  // multiple of kNumbersInSeries.
  return Format("%s%d号", kSeries[nSeries], nNameId % kNumbersInSeries + 1);
}
