#include "data/forces/ship_name.h"

#include "data/forces/ship_array.h"
#include "platform/text.h"
#include "ui/question.h"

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

void CShipNameArray::CheckDuplicates() const {
  for (int i = 0; i < GetSize(); ++i)
    for (int j = i + 1; j < GetSize(); ++j)
      if ((*this)[i]->m_strName == (*this)[j]->m_strName)
        Tell(Format("%dの「%s」と%dの「%s」が同一", i, (*this)[i]->m_strName, j, (*this)[j]->m_strName));
  Tell("チェック終了");
}

std::string FormatNumberedShipName(int nNameId) {
  constexpr const char* kSeries[kNumberedNameSeries] = {"日商船", "連商船",   "海防艦", "伊",      "呂",
                                                        "波",     "LST",      "輸潜",   "１等輸",  "２等輸",
                                                        "掃海艇", "特設砲艦", "LSD",    "陸軍SS艇"};
  const int nSeries = std::min((nNameId - kNumberedNames) / kNumbersInSeries, kNumberedNameSeries - 1);
  return Format("%s%d号", kSeries[nSeries], nNameId % kNumbersInSeries + 1);
}

// ---- free names

namespace {

// -1: ships of this type have no names of their own.
int GetNameCategory(int nType) {
  switch (nType) {
    case kArmouredCarrier:
    case kFleetCarrier:
    case kLightCarrier:
    case kEscortCarrier:
      return kJapaneseCarrierNames;
    case kBattleship:
    case kAviationBattleship:
      return kJapaneseBattleshipNames;
    case kBattlecruiser:
    case kHeavyCruiser:
    case kAviationCruiser:
      return kJapaneseHeavyCruiserNames;
    case kLightCruiser:
    case kTrainingCruiser:
      return kJapaneseLightCruiserNames;
    case kLargeTransport:
    case kAircraftTransport:
    case kMidgetSubmarine:
    case kAuxiliaryCarrier:
    case kAuxiliaryCruiser:
    case kAuxiliaryGunboat:
    case kAuxiliarySeaplaneTender:
    case kAuxiliarySubmarineTender:
      return kOtherJapaneseNames;
    case kSeaplaneTender:
    case kFlyingBoatTender:
    case kSubmarineTender:
    case kRepairShip:
      return kJapaneseTenderNames;
    case kLargeMinelayer:
    case kSmallMinelayer:
      return kJapaneseMinelayerNames;
    case kDestroyer:
    case kSmallTransport:
      return kJapaneseDestroyerNames;
    case kEscortShip:
      return kJapaneseEscortShipNames;
    case kTorpedoBoat:
      return kJapaneseTorpedoBoatNames;
    default:
      return -1;
  }
}

// Names of the Allies' ships, and those that wait for a certain ship.
bool IsReserved(int nCategory) {
  return (nCategory >= kAlliedBattleshipNames && nCategory <= kHuntClassNames) || nCategory == kBritishSubmarineNames ||
         nCategory == kBritishDestroyerNames;
}

std::vector<int> GetFreeNumbers(const CShipArray& ships, int nSeriesStart) {
  constexpr int kSeries = 1000;
  constexpr size_t kOffered = 100;
  std::vector<int> aNames;
  for (int nId = nSeriesStart; nId < nSeriesStart + kSeries && aNames.size() < kOffered; ++nId)
    if (!ships.IsListNameTaken(nId)) aNames.push_back(nId);
  return aNames;
}

}  // namespace

std::vector<int> GetFreeShipNames(const CShipArray& ships, const CClass& type, bool bAllKinds) {
  if (type.m_nBaseNameId) return GetFreeNumbers(ships, type.m_nBaseNameId);
  const CShipNameArray& names = GetShipNames();
  std::vector<int> aNames;
  for (int i = 0; i < names.GetSize(); ++i) {
    const int nCategory = names[i]->m_nCategory;
    if (!IsReserved(nCategory) && (bAllKinds || nCategory == GetNameCategory(type.m_nType)) &&
        !ships.IsListNameTaken(i))
      aNames.push_back(i);
  }
  return aNames;
}
