// What a land force holds, can do and shows.
#include <cmath>

#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/forces/land_list.h"
#include "platform/trace_lines.h"

// Width that FormatEntries pads each name to, so that the totals after it start in one column.
static constexpr int kNameColumns = 20;

// ---- counts

int CLandList::CountKind(int nKind, int nWhich) const {
  return SumIf(nWhich, [=](const CLand& land) { return land.m_nKind == nKind; });
}

int CLandList::CountEngineers(int nWhich) const {
  // Adds up all entries with the flag, whereas GetEngineerCount goes through CountRole and reads
  // the first of them alone.
  return SumIf(nWhich, [](const CLand& land) { return land.m_bEngineers; });
}

// Rounding to tens is done on the whole entry: 5 ready and 5 used war horses make 1 here, while
// GetCountArray turns the same entry into 1 and 1.
int CLandList::SumNonVehicleUnits() const {
  int nSum = 0;
  for (const CLandEntry& entry : *this) {
    if (entry.m_pType->IsVehicle()) continue;
    nSum += entry.m_pType->IsRear() ? entry.InTens(entry.GetTotal()) : entry.GetTotal();
  }
  return nSum;
}

// Entries with a count of 0 keep their place, so entry i stands at i, or for both at 2 * i (ready)
// and 2 * i + 1 (used).
std::vector<int> CLandList::GetCountArray(int nWhich) const {
  std::vector<int> aCounts;
  for (const CLandEntry& entry : *this) {
    if (nWhich != kUsed) aCounts.push_back(entry.InTens(entry.m_nReady));
    if (nWhich != kReady) aCounts.push_back(entry.InTens(entry.m_nUsed));
  }
  return aCounts;
}

int CLandList::FindRole(bool CLand::*pRole) const {
  return FindIf([=](const CLandEntry& entry) { return entry.m_pType->*pRole; });
}

int CLandList::CountRole(bool CLand::*pRole, int nWhich) const {
  const int i = FindRole(pRole);
  // A missing role counts as 0, which spares the callers the test for -1.
  return i < 0 ? 0 : m_aEntries[i].GetCount(nWhich);
}

int CLandList::FindBlockWeapon(const CLandBlock& block) const {
  // The line is searched from its end, so the order of the block decides which weapon is found,
  // not the order of this list.
  for (auto it = block.m_aWeapons.rbegin(); it != block.m_aWeapons.rend(); ++it)
    if (const int i = FindListItem(*it); i >= 0) return i;
  return -1;
}

// ---- strength

static constexpr int kMaintenancePoints = 6;  // that each of the troops has in a turn

int CLandList::GetMaintenanceCapacity() const {
  // Works over all entries with the role and takes ready troops only: 3 in one entry and 2 in
  // another give 30.
  return SumValues(kReady, [](const CLand& land) { return land.m_bMaintenance ? kMaintenancePoints : 0; });
}

int CLandList::GetFirstMaintenanceCapacity() const {
  return kMaintenancePoints * CountRole(&CLand::m_bMaintenance, kReady);
}

int CLandList::GetEngineeringPower() const {
  // Of several entries with the role the last one works.
  const auto countLast = [this](bool CLand::*pRole) {
    // The reverse search stops at the last entry with the role even if none of its units are
    // ready; earlier entries are not asked then.
    const auto it = std::find_if(m_aEntries.rbegin(), m_aEntries.rend(),
                                 [=](const CLandEntry& entry) { return entry.m_pType->*pRole; });
    return it == m_aEntries.rend() ? 0 : it->m_nReady;
  };
  const int nEngineers = countLast(&CLand::m_bEngineers);
  // Five infantry do the work of one engineer, but only as many such shares count as there are
  // engineers. With 10 engineers, 80 infantry and 2 bulldozers it is 10 + min(10, 16) + 8 = 28.
  // Without engineers infantry adds nothing, while bulldozers still add 4 each.
  return nEngineers + std::min(nEngineers, countLast(&CLand::m_bInfantry) / 5) + 4 * countLast(&CLand::m_bBulldozer);
}

int CLandList::GetGuardStrength() const {
  return std::min(SumValues(kBoth, [](const CLand& land) { return land.m_nGuardStrength; }), 999);
}

int CLandList::GetAntiAircraftFire() const {
  // Used units fire too. This sum and GetOtherAntiAircraftFire split the types by the same flag,
  // so no unit is counted in both.
  return SumValues(kBoth, [](const CLand& land) { return land.m_bAntiAir1 ? land.m_nAntiAirFire : 0; });
}

double CLandList::GetOtherAntiAircraftFire() const {
  return SumValues(kBoth, [](const CLand& land) { return land.m_bAntiAir1 ? 0 : land.m_nAntiAirFire; });
}

int CLandList::GetTransportCapacity(int nWhich, bool bRoundUp) const {
  long nTenths = 0;  // three trucks and two horses carry eight tons, not a little less
  // The capacity of a type is rounded to whole tenths before it is multiplied, so the sum is
  // exact. 25 tenths give 2 tons, or 3 when rounded up.
  for (const CLandEntry& entry : *this)
    nTenths += (nWhich == kReady ? entry.m_nReady : entry.m_nUsed) *
               std::lround(10 * entry.m_pType->GetTransportCapacityPerUnit());
  return static_cast<int>((nTenths + (bRoundUp ? 9 : 0)) / 10);
}

int CLandList::GetLightOilUse() const {
  // The values are summed in tenths and rounded up once at the end: 21 gives 3, 20 gives 2.
  return (SumValues(kReady, [](const CLand& land) { return land.m_nLightOilUse; }) + 9) / 10;
}

int CLandList::FindHighestSeaCost() const {
  return FindHighest([](const CLandEntry& entry) { return entry.m_pType->m_nSeaCost; });
}

int CLandList::FindLowestSeaCost() const {
  // Turns the search for the lowest cost into one for the highest score: a cost of 30 scores 970
  // and beats a cost of 50 with 950. Rear units score 0, below any other type whose cost is under
  // 1000.
  return FindHighest(
      [](const CLandEntry& entry) { return entry.m_pType->IsRear() ? 0 : 1000 - entry.m_pType->m_nSeaCost; });
}

bool CLandList::HasNonRear() const {
  return FindIf([](const CLandEntry& entry) { return !entry.m_pType->IsRear(); }) >= 0;
}

bool CLandList::MeetsHalfOfEstablishment(const CFixLand& table) const {
  // More than the halved requirement must be there, and the halving drops the remainder: 10 asks
  // for 6, 5 for 3 and 1 for 1. A requirement of 0 is met by nothing at all.
  const auto isMet = [](int nRequired, int nHeld) { return nRequired == 0 || nRequired / 2 < nHeld; };
  // Role i of the table belongs to LandRoles[i], so both must keep the same order. Only the first
  // stage is compared, for roles and blocks alike.
  for (size_t i = 0; i < LandRoles.size(); ++i)
    if (!isMet(table.m_aStages[0].m_aRoles[i], CountRole(LandRoles[i], kBoth))) return false;
  for (const CFixLand::CBlockLine& line : table.m_aBlocks)
    if (line.m_pBlock && !isMet(line.m_aCounts[0], CountBlock(*line.m_pBlock))) return false;
  return true;
}

int CLandList::CountBlock(const CLandBlock& block) const {
  return SumIf(kBoth, [&](const CLand& land) { return block.IndexOf(&land) >= 0; });
}

CRefusal CLandList::Validate() const {
  // Faults of the list as a whole come before those of single entries, and the first one found
  // ends the check.
  if (HasDuplicateTypes()) return "同じ陸戦兵器が複数配置されています";
  if (FindIf([](const CLandEntry& entry) { return entry.IsEmpty(); }) >= 0) return "数量が０の陸戦兵器があります";
  for (const CLandEntry& entry : *this) {
    // The text repeats the value of kMaxRear, so the two have to change together.
    if (entry.m_pType->IsRear() && entry.m_nReady > kMaxRear) return "後方ﾕﾆｯﾄの未行動が999999を超えています";
    if (!entry.m_pType->IsJapanese()) return "日本以外の陸戦兵器は配置不可";
  }
  return nullptr;
}

// ---- text

void CLandList::FormatEntries(std::string& text) const {
  // Built apart from the text so that line breaks stand only between entries, whatever the text
  // already holds.
  std::string lines;
  for (const CLandEntry& entry : *this) {
    if (entry.GetTotal() <= 0) continue;
    if (!lines.empty()) lines += "\n";
    lines += Format("%-*s %d", kNameColumns, entry.m_pType->m_strName, entry.GetTotal());
  }
  text += lines;
}

void CLandList::TraceEntries(const CTraceList& lines) const {
  for (const CLandEntry& entry : *this)
    lines.Add<kListUnits>(entry.m_pType, entry.m_nReady, entry.m_nUsed, entry.m_nDefence);
  // Depends on entries, not on units: a list whose counts are all 0 still traces its entries.
  if (m_aEntries.empty()) lines.Add<kListEmpty>();
}

void CLandList::TraceEntriesShort(const CTraceList& lines) const {
  for (const CLandEntry& entry : *this) lines.Add<kListArmyUnits>(entry.m_pType, entry.m_nReady, entry.m_nUsed);
  if (m_aEntries.empty()) lines.Add<kListArmyEmpty>();
}
