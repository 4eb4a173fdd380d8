/*
 * Loads establishment tables, picks the stage for a turn, and turns wanted counts into shortages
 * and ready weapons. A table counts weapons in two ways, by role and by weapon line. GetStageIndex
 * chooses the stage; results land in stage 0, which the merge, the scaling, the total, the trace
 * and the setting of ready weapons then work on. The templates at the end fill stage 0 directly
 * from fixed numbers.
 */
#include "data/forces/fix_land.h"

#include <algorithm>
#include <numeric>

#include "data/forces/land_block.h"
#include "data/forces/land_list.h"
#include "doc/links.h"
#include "platform/trace_lines.h"

CLand* GetAlliedRoleWeapon(int nRole) {
  if (nRole < 0 || nRole >= kLandRoleCount) return nullptr;
  const CLandArray& lands = ActiveDoc().GetLandArray();
  return lands.GetAt(lands.FindRole(kAlliedForces, LandRoles[nRole]));
}

void CFixLand::Serialize(CArchive& ar) {
  CStoredForm form(ar, 3);
  form(m_strName);
  for (CStage& stage : m_aStages) {
    form(stage.m_nLastTurn, stage.m_aRoles);
    // Before form 3 four reserved values stood where the materials are now; they have to be passed
    // over to keep the later fields in place.
    if (!form.Has(3)) form.Reserved(4);
    form.SinceOrReset(3, stage.m_Materials);
  }
  for (int i = 0; i < kBlocks; ++i) {
    // The first version had five lines.
    if (i < 5 || form.Has(2))
      form(m_aBlocks[i].m_pBlock, m_aBlocks[i].m_aCounts);
    else
      m_aBlocks[i] = {};
  }
}

void CFixLand::FixupLinks(const CArchive& ar) {
  for (CBlockLine& line : m_aBlocks) {
    FixUpLinks(ar, line.m_pBlock);
    // A line without its block is cleared whole, since GetStage0Total adds counts without asking
    // for a block and Merge takes such a line as free.
    if (!line.m_pBlock) line = {};
  }
}

int CFixLand::GetStageIndex(int nTurn) const {
  // Takes the first stage that is open (-1) or ends at the turn or later. With last turns 10, 20
  // and -1, turn 10 gives 0, turn 11 gives 1 and turn 21 gives 2. Stages behind a -1 are never
  // reached.
  const auto it = std::find_if(m_aStages.begin(), m_aStages.end(), [=](const CStage& stage) {
    return stage.m_nLastTurn == -1 || stage.m_nLastTurn >= nTurn;
  });
  return it == m_aStages.end() ? 0 : static_cast<int>(it - m_aStages.begin());
}

void CFixLand::ReduceToStage(int nTurn) {
  const int nStage = GetStageIndex(nTurn);
  m_aStages[0].m_aRoles = m_aStages[nStage].m_aRoles;
  m_aStages[0].m_Materials = m_aStages[nStage].m_Materials;
  for (CBlockLine& line : m_aBlocks) line.m_aCounts[0] = line.m_aCounts[nStage];
}

int CFixLand::GetRoleCount(int nRole, int nStage) const {
  // Only the role is checked here; nStage must be 0 to 5.
  return nRole >= 0 && nRole < kLandRoleCount ? m_aStages[nStage].m_aRoles[nRole] : 0;
}

void CFixLand::SetRoleCount(int nRole, int nStage, int n) {
  if (nRole >= 0 && nRole < kLandRoleCount) m_aStages[nStage].m_aRoles[nRole] = n;
}

int CFixLand::FindBlockSlot(const CLand& type) const {
  for (int i = 0; i < kBlocks; ++i)
    if (m_aBlocks[i].m_pBlock && m_aBlocks[i].m_pBlock->IndexOf(&type) >= 0) return i;
  return -1;
}

CFixLand::CPlace CFixLand::ClassifyWeapon(const CLand& type) const {
  const int nRole = type.GetRole();
  // A type with a role never has its weapon line looked up, so GetRequirement gives the role's
  // count for it.
  return nRole >= 0 ? CPlace{true, nRole} : CPlace{false, FindBlockSlot(type)};
}

int CFixLand::GetRequirement(const CLand& type, int nStage) const {
  const CPlace place = ClassifyWeapon(type);
  if (place.nIndex < 0) return 0;
  return place.bRole ? m_aStages[nStage].m_aRoles[place.nIndex] : m_aBlocks[place.nIndex].m_aCounts[nStage];
}

// ---- shortages

void CFixLand::GetShortage(int nTurn, const CLandList& list, CFixLand& result) const {
  const int nStage = GetStageIndex(nTurn);
  for (int i = 0; i < kBlocks; ++i) {
    result.m_aBlocks[i].m_pBlock = m_aBlocks[i].m_pBlock;
    result.m_aBlocks[i].m_aCounts[0] = m_aBlocks[i].m_aCounts[nStage];
  }
  for (const CLandEntry& entry : list) {
    // Each entry is looked up among the lines, also a type with a role, so one weapon can cover
    // both a role and a line.
    const int i = FindBlockSlot(*entry.m_pType);
    if (i >= 0) result.m_aBlocks[i].m_aCounts[0] -= entry.GetTotal();
  }
  // Wanted 10 with 14 in hand gives 0, not -4, so a surplus in one line can't hide a lack
  // elsewhere in the total.
  for (CBlockLine& line : result.m_aBlocks) line.m_aCounts[0] = std::max(line.m_aCounts[0], 0);
  for (int i = 0; i < kLandRoleCount; ++i)
    result.m_aStages[0].m_aRoles[i] = std::max(m_aStages[nStage].m_aRoles[i] - list.CountRole(LandRoles[i], kBoth), 0);
}

void CFixLand::GetMaterialShortage(int nTurn, const CMaterial& stockA, const CMaterial& stockB,
                                   CFixLand& result) const {
  CMaterial& materials = result.m_aStages[0].m_Materials;
  materials = m_aStages[GetStageIndex(nTurn)].m_Materials;
  materials.SubtractSupplies(stockA);
  materials.SubtractSupplies(stockB);
}

// ---- the table as a whole

int CFixLand::GetStage0Total() const {
  const auto& roles = m_aStages[0].m_aRoles;
  return std::accumulate(m_aBlocks.begin(), m_aBlocks.end(), std::accumulate(roles.begin(), roles.end(), 0),
                         [](int n, const CBlockLine& line) { return n + line.m_aCounts[0]; });
}

static void SetReady(CLandList& list, CLand* pType, int n) {
  // Zero leaves the list alone instead of clearing the entry, so a ready count set before stands.
  if (pType && n != 0) list.Of(pType).m_nReady = n;
}

void CFixLand::SetRoleWeapons(CLandList& list) const {
  for (int i = 0; i < kLandRoleCount; ++i) SetReady(list, GetAlliedRoleWeapon(i), m_aStages[0].m_aRoles[i]);
}

void CFixLand::SetBlockWeapons(CLandList& list) const {
  for (const CBlockLine& line : m_aBlocks)
    if (line.m_pBlock) SetReady(list, line.m_pBlock->GetLatestProducible(), line.m_aCounts[0]);
}

void CFixLand::SetWeapons(CLandList& list) const {
  SetRoleWeapons(list);
  SetBlockWeapons(list);
}

void CFixLand::Merge(const CFixLand& other) {
  for (int i = 0; i < kLandRoleCount; ++i) m_aStages[0].m_aRoles[i] += other.m_aStages[0].m_aRoles[i];
  for (const CBlockLine& added : other.m_aBlocks) {
    if (!added.m_pBlock) continue;
    const auto findLine = [this](const CLandBlock* pBlock) {
      return std::find_if(m_aBlocks.begin(), m_aBlocks.end(),
                          [=](const CBlockLine& line) { return line.m_pBlock == pBlock; });
    };
    // A line with the same block comes first, then the first free one, so a block already listed
    // doesn't take up a second line. With all eight lines held by other blocks the added one is
    // dropped.
    auto it = findLine(added.m_pBlock);
    if (it == m_aBlocks.end()) it = findLine(nullptr);
    if (it == m_aBlocks.end()) continue;
    if (!it->m_pBlock) *it = {added.m_pBlock};
    it->m_aCounts[0] += added.m_aCounts[0];
  }
}

void CFixLand::Scale(int n) {
  for (int& nCount : m_aStages[0].m_aRoles) nCount *= n;
  for (CBlockLine& line : m_aBlocks) line.m_aCounts[0] *= n;
  m_aStages[0].m_Materials.Multiply(n);
}

void CFixLand::SetStageKeys(int nFirst) {
  // Keys go by position: nFirst 10 gives 10, 15, 20 and so on up to 35. Unused stages keep their
  // -1.
  for (int i = 0; i < kStages; ++i)
    if (m_aStages[i].m_nLastTurn != -1) m_aStages[i].m_nLastTurn = nFirst + 5 * i;
}

void CFixLand::TraceEntries(const CTraceList& lines) const {
  bool bEmpty = true;
  const auto trace = [&](std::string_view name, int n) {
    if (n == 0) return;
    lines.Add<kListWanted>(name, n);
    bEmpty = false;
  };
  for (int i = 0; i < kLandRoleCount; ++i) {
    const CLand* pWeapon = GetAlliedRoleWeapon(i);
    trace(pWeapon ? pWeapon->m_strName : "なし", m_aStages[0].m_aRoles[i]);
  }
  for (const CBlockLine& line : m_aBlocks)
    if (line.m_pBlock) trace(line.m_pBlock->m_strName, line.m_aCounts[0]);
  for (const EMaterial material : kArmySupplies)
    trace(MaterialNames[material], m_aStages[0].m_Materials.GetAmount(material));
  if (bEmpty) lines.Add<kListNothingWanted>();
}

// ---- templates

void CFixLand::MakeTemplate(std::initializer_list<std::pair<ELandRole, int>> roles,
                            std::initializer_list<CLine> lines) {
  // Clear also sets each last turn to -1, so GetStageIndex gives 0 for a template at any turn.
  Clear();
  for (const auto& [nRole, nCount] : roles) m_aStages[0].m_aRoles[nRole] = nCount;
  CKavrelDoc& doc = ActiveDoc();
  auto it = m_aBlocks.begin();
  for (const CLine& line : lines) {
    it->m_pBlock = doc.GetLandBlockArray().FindByName(line.pszBlock);
    // Moves on only when the block was found; an unknown name leaves its line to the next one.
    // There may be no more than eight names.
    if (it->m_pBlock) (it++)->m_aCounts[0] = line.nCount;
  }
}

void CFixLand::MakeUsLightTemplate() { MakeTemplate({{kInfantryRole, 13}, {kTruckRole, 4}}, {{"米迫撃砲系列", 5}}); }

void CFixLand::MakeUsTemplate() {
  MakeTemplate({{kInfantryRole, 27}, {kEngineerRole, 3}, {kTruckRole, 16}},
               {{"米迫撃砲系列", 6}, {"米野砲系列", 6}, {"米重砲系列", 2}, {"米対戦車砲系列", 6}});
}

void CFixLand::MakeBritishTemplate() {
  MakeTemplate({{kInfantryRole, 54}, {kEngineerRole, 6}, {kWarHorseRole, 240}},
               {{"英野砲系列２", 12}, {"英迫撃砲系列", 16}, {"英対戦車砲系列", 12}});
}

void CFixLand::MakeUsArmourTemplate(bool bLate) {
  // The counts are loads here: as many weapons as fit into them.
  MakeTemplate({{kTruckRole, 6}}, {{bLate ? "米戦車系列２" : "米戦車系列１", 700}, {"米軽対空砲系列", 300}});
  for (CBlockLine& line : m_aBlocks) {
    // A load of 700 at a sea cost of 30 gives 23 weapons. Without a producible type, or with a
    // cost of 0, the line wants none, which also avoids a division by zero.
    const CLand* pType = line.m_pBlock ? line.m_pBlock->GetLatestProducible() : nullptr;
    line.m_aCounts[0] = pType && pType->m_nSeaCost > 0 ? line.m_aCounts[0] / pType->m_nSeaCost : 0;
  }
}
