// Weapon lines, the land weapon industry's records, tallies and the map layer's data.
#include <algorithm>

#include "data/forces/land_block.h"
#include "data/forces/land_graph_data.h"
#include "data/forces/land_list.h"
#include "data/forces/land_product.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/links.h"

// ---- CLandBlock

void CLandBlock::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  // Without the stored part the name and the weapons stay as they are.
  if (!form.Has(1)) return;
  form(m_strName);
  ar.List(m_aWeapons);
}

void CLandBlock::FixupLinks(const CArchive& ar) { FixUpList(ar, m_aWeapons); }

int CLandBlock::GetLatestProducibleIndex() const {
  // Searches from the end of the line, so a later weapon that cannot be mass produced yet is
  // passed over for an earlier one that can.
  return m_aWeapons.FindLast([](const CLand& land) { return land.IsMassProducible(); });
}

int CLandBlockArray::FindBlockOf(const CLand* pType) const {
  // The first block that holds the type wins; -1 means that it belongs to none.
  for (int i = 0; i < GetSize(); ++i)
    if (GetAt(i)->IndexOf(pType) >= 0) return i;
  return -1;
}

// ---- the land weapon industry

void CLandProduct::Update() {
  // Sets the hours anew from the output, so what was left unspent is not carried over. An output
  // of 52 gives 10 hours for land weapons, and the same chassis output gives 5.
  m_nLandManHours = m_nLandOutput / 5;
  m_nChassisManHours = m_nChassisOutput / 10;
}

void CLandProduct::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.From(1, m_nLandOutput, m_nLandManHours, m_nChassisOutput, m_nChassisManHours);
}

// ---- CLandTotal

void CLandTotal::Serialize(CArchive& ar) { ar(m_aCounts); }

void CLandTotal::Add(const CLand& type, int n) {
  // A kind outside the array is not counted, since it would index past the tallies.
  if (type.m_nKind >= 0 && type.m_nKind < CLand::kKinds) m_aCounts[type.m_nKind] += n;
}

void CLandTotal::AddLandList(const CLandList* pList) {
  if (!pList) return;
  // Ready and used units count alike.
  for (const CLandEntry& entry : *pList) Add(*entry.m_pType, entry.GetTotal());
}

void CLandTotal::AddCargo(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo)
    if (entry.m_nKind == kCargoLandUnit) Add(*entry.m_pLand, entry.m_nQuantity);
}

// ---- CLandGraphData

void CLandGraphData::AddBase(CBase& base) {
  const CLandList& list = base.m_LandList;
  // Each call appends an entry, so a base that is added twice stands in the data twice.
  CEntry& entry = m_aEntries.emplace_back();
  entry.m_pBase = &base;
  entry.m_nTroops = list.CountTroops(kBoth);
  entry.m_nOthers = list.CountGuns(kBoth) + list.CountVehicles(kBoth);
  // Six horses make one, and the rest is dropped: 20 give 3, 5 give 0. CountRole reads the first
  // entry with the role only.
  entry.m_nHorses = list.CountRole(&CLand::m_bWarHorse, kBoth) / 6;
  entry.m_nTrucks = list.CountRole(&CLand::m_bTruck, kBoth);
}
