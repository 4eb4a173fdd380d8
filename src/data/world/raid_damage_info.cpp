/*
 * Collects what a raid or bombardment destroyed and words it for the war history. The Add methods
 * count losses into arrays indexed by ship group, land kind, aircraft role or material. An array
 * stays empty until something is counted into it, and GetLines takes an empty one to mean that
 * there is no such line.
 */
#include "data/world/raid_damage_info.h"

#include "data/forces/air_list.h"
#include "data/forces/air_texts.h"
#include "data/forces/land_list.h"
#include "data/forces/land_texts.h"
#include "data/forces/ship.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/material.h"
#include "platform/text.h"

namespace {

// The first loss brings the array to its full number of kinds, so later ones only add to their
// entry. The kind has to be below that number, as it is not checked.
void AddTo(CVolumeArray& losses, size_t nKinds, int nKind, int n) {
  if (losses.size() < nKinds) losses.resize(nKinds);
  losses[nKind] += n;
}

// A blank, the item and its count for everything that was lost.
template <size_t N>
std::string FormatItems(std::string_view format, const char* const (&names)[N], const CVolumeArray& losses) {
  std::string text;
  // Ends at the shorter of the two, since an array read from an archive has the length that was
  // stored with it.
  for (size_t i = 0; i < std::min(N, losses.size()); ++i)
    if (losses[i] != 0) text += Format(format, names[i], losses[i]);
  return text;
}

// The history's lists stand with a count of four bytes.
void SerializeLosses(CArchive& ar, CVolumeArray& losses) {
  losses.resize(ar.Count(losses.GetSize()));
  for (int& n : losses) ar(n);
}

// Attacks are headed as results and defences as damage. The other kinds give null, and GetLines
// then shows its lines without a heading.
const char* GetHeading(int nHistoryKind) {
  switch (nHistoryKind) {
    case kHistoryLandingAttack:
    case kHistoryAirborneAttack:
    case kHistoryBombardmentByFleet:
    case kHistoryAirRaid:
    case kHistoryAirSeaBattle:
      return "      戦果：";
    case kHistoryLandingDefence:
    case kHistoryAirborneDefence:
    case kHistoryBombardmentOfBase:
    case kHistoryAirDefence:
    case kHistorySeaAirBattle:
      return "      損害：";
    default:
      return nullptr;
  }
}

}  // namespace

// The order of these calls is the stored layout, for reading and writing alike.
void CBombingCannonInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_nKind);
  SerializeLosses(ar, m_aShips);
  form(m_nEntrenchment);
  SerializeLosses(ar, m_aLands);
  form(m_nAirfield);
  SerializeLosses(ar, m_aAirs);
  SerializeLosses(ar, m_aMaterials);
  form(m_nProduction);
}

void CBombingCannonInfo::AddSunkShip(const CShip& ship) {
  AddTo(m_aShips, kShipGroupCount, ship.m_pClass->GetTypeGroup(), 1);
}

void CBombingCannonInfo::AddLandLosses(const CLandList& losses) {
  for (const CLandEntry& entry : losses) AddTo(m_aLands, CLand::kKinds, entry.m_pType->m_nKind, entry.GetTotal());
}

void CBombingCannonInfo::AddAircraftLosses(const CAirList& losses) {
  for (const CAirEntry& entry : losses)
    AddTo(m_aAirs, std::size(AirRoleNames), entry.m_pType->m_nRole, entry.GetTotal());
}

// Zeros are counted too, so the array has its full size after this call even when nothing was
// lost.
void CBombingCannonInfo::AddMaterialLosses(const CMaterial& losses) {
  for (int i = 0; i < kMaterialCount; ++i) AddTo(m_aMaterials, kMaterialCount, i, losses.GetAmount(i));
}

std::vector<std::string> CBombingCannonInfo::GetLines(int nHistoryKind, int nFactoryKind) const {
  std::vector<std::string> lines;
  const std::string strIndent(6, ' ');
  // Only the four air kinds indent the ships. The test relies on their standing together in
  // EHistoryKind, from kHistoryAirRaid to kHistorySeaAirBattle.
  if (!m_aShips.empty())
    lines.push_back((nHistoryKind >= kHistoryAirRaid && nHistoryKind <= kHistorySeaAirBattle ? strIndent : "") +
                    FormatItems(" %s%3d隻", ShipGroupNames, m_aShips));
  if (m_nEntrenchment != 0) lines.push_back(Format("       陣地%d低下", m_nEntrenchment));
  if (!m_aLands.empty()) lines.push_back(strIndent + FormatItems(" %s%d", LandKindNames, m_aLands));
  if (m_nAirfield != 0) lines.push_back(Format("       飛行場%d低下", m_nAirfield));
  if (!m_aAirs.empty()) lines.push_back(strIndent + FormatItems(" %s%d", AirRoleNames, m_aAirs));
  if (!m_aMaterials.empty()) {
    // An array of nothing but zeros gives no items, and the closing word is then left off.
    const std::string strItems = FormatItems(" %s%d", MaterialNames, m_aMaterials);
    lines.push_back(strIndent + strItems + (strItems.empty() ? "" : "低下"));
  }
  // kNoFactory has to be tested before the names are indexed; the line then speaks of production
  // without naming a factory.
  if (m_nProduction != 0)
    lines.push_back(
        Format("       %s生産力%d低下", nFactoryKind == kNoFactory ? "" : FactoryNames[nFactoryKind], m_nProduction));
  // The heading goes in last, because only now is it known whether anything stands below it.
  if (const char* pszHeading = GetHeading(nHistoryKind); pszHeading && !lines.empty())
    lines.insert(lines.begin(), pszHeading);
  return lines;
}
