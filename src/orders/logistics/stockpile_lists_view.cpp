/*
 * Turns aircraft and land types into list cells, and decides from the selected line of a drop-down
 * list which types a window shows. Create gives the box a getRow that reads a table of names, and
 * Admits asks for the current selection at each call. A window therefore has to rebuild its rows
 * itself when the selection changes.
 */
#include "orders/logistics/stockpile_lists_view.h"

#include "data/forces/air.h"
#include "data/forces/air_texts.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "platform/text.h"

namespace {
// The values are positions in kAirFilters, because Admits compares them with GetCurSel. A new
// filter has to go into both at the same place.
enum { kAllAircraft, kFighters, kBombers, kCarrierAircraft, kOtherAircraft };
constexpr const char* kAirFilters[] = {"全部", "戦闘機のみ", "爆撃機のみ", "艦上機のみ", "その他"};
constexpr const char* kLandFilters[] = {"全部", "兵員のみ", "車両のみ", "火砲のみ", "後方のみ"};
// Runs parallel to kLandFilters. Entry 0 only fills the place of the line that admits everything,
// as Admits returns before it would look there.
constexpr int kLandFilterKinds[] = {CLand::kKinds, CLand::kTroops, CLand::kVehicles, CLand::kGuns, CLand::kRear};

CListRow FilterRow(const char* pszName) { return {{pszName}, kWhite, kFilterGround}; }
}  // namespace

std::vector<CListCell> GetStockCells(const CAir& air) {
  return {air.m_strName, std::to_string(air.m_nLaunchLevel), CutText(AirRoleNames[air.m_nRole], 4),
          AirShortBasingNames[air.m_nBasing]};
}

std::vector<CListCell> GetStockCells(const CLand& land) { return {land.m_strName, LandKindNames[land.m_nKind]}; }

bool CAirFilterBox::Create(CWnd& parent, int nId, const CRect& rect) {
  getRow = [](int i) { return FilterRow(kAirFilters[i]); };
  return CKeyForwardComboBox::Create(parent, nId, rect, std::size(kAirFilters), 2);
}

// The filters overlap: a carrier-based fighter passes kFighters as well as kCarrierAircraft.
// kOtherAircraft takes what none of the three admits. No selection falls to the default and admits
// everything.
bool CAirFilterBox::Admits(const CAir& air) const {
  const bool bCarrierBased = air.m_nBasing == CAir::kCarrierBased;
  switch (GetCurSel()) {
    case kFighters:
      return air.IsFighter();
    case kBombers:
      return air.IsBomber();
    case kCarrierAircraft:
      return bCarrierBased;
    case kOtherAircraft:
      return !air.IsFighter() && !air.IsBomber() && !bCarrierBased;
    default:
      return true;
  }
}

bool CLandFilterBox::Create(CWnd& parent, int nId, const CRect& rect, int nSpacing) {
  getRow = [](int i) { return FilterRow(kLandFilters[i]); };
  return CKeyForwardComboBox::Create(parent, nId, rect, std::size(kLandFilters), nSpacing);
}

bool CLandFilterBox::Admits(const CLand& land) const {
  const int i = GetCurSel();
  // The test for i <= 0 comes first, so that an empty selection of -1 doesn't index the table.
  return i <= 0 || land.m_nKind == kLandFilterKinds[i];
}
