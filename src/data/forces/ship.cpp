/*
 * Keeps one ship: its stored form, its undo copies, the lists aboard and the ways to write its
 * name. Copy is the centre of it, as Clear, SaveSnapshot and RestoreSnapshot all work through it.
 * The air list and the cargo list may be missing, so code that needs one calls the Ensure or Reset
 * method first. The air list has a second backup of its own, independent of the snapshot. After
 * loading, FixupLinks has to run before links to the class, the location or the repair targets are
 * followed.
 */
#include "data/forces/ship.h"

#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/links.h"
#include "platform/text.h"

const char* const ShipStateNames[kShipStateCount] = {"建造前", "入渠中", "未移動",
                                                     "移動済", "沈没",   "パナマ通行不能待機終了"};
const char* const DamageLevelNames[4] = {"----", "小破", "中破", "大破"};
std::string FormatStructure(int nSteps, int nFull) { return Format("%5d/%5d", nSteps, nFull); }

namespace {

// First number of the series that GetTypeAndName shows without the type.
constexpr int kCoastalEscortNames = 12000;  // 海防艦: their series tells the type

// Keeps the list itself, since windows may show it.
template <class List>
void CopyList(std::unique_ptr<List>& pTo, const std::unique_ptr<List>& pFrom) {
  // A missing source removes the target list as well, so afterwards both sides either have a list
  // or have none.
  if (!pFrom)
    pTo.reset();
  else if (pTo)
    *pTo = *pFrom;
  else
    pTo = std::make_unique<List>(*pFrom);
}

template <class List>
void EmptyList(std::unique_ptr<List>& pList) {
  // Leaves an empty list in either case, never a null pointer.
  if (pList)
    pList->RemoveAll();
  else
    pList = std::make_unique<List>();
}

// A flag, then the list when there is one.
template <class List>
void SerializeOptional(CStoredForm& form, std::unique_ptr<List>& pList) {
  bool bPresent = pList != nullptr;
  form(bPresent);
  // On loading the flag may differ from what the ship has now, so the list is made or dropped to
  // match before its contents are read. On storing, this line and the next change nothing.
  if (bPresent && !pList) pList = std::make_unique<List>();
  if (!bPresent) pList.reset();
  if (pList) form(*pList);
}

}  // namespace

CShip::CShip() = default;
CShip::~CShip() = default;

void CShip::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, 99999);
  CStoredForm form(ar, 11);
  form(m_strName, m_pClass, m_pLocation, m_strName);  // the name stands twice
  form(m_nNameId, m_nUpper, m_nLower, m_nMidgetSubmarines, m_nNationality, m_nHeavyOil, m_aSalvos, m_nLightOil);
  if (form.Has(2)) SerializeOptional(form, m_pAirList);
  if (form.Has(3)) SerializeOptional(form, m_pCargoList);
  form.SinceOrReset(4, m_nState, kShipNotMoved);
  form.SinceOrReset(5, m_nSide);
  form.SinceOrReset(6, m_bUnderConstruction);
  form.Dropped<int>(7, 8);
  form.Dropped<std::array<int, 3>>(8, 8);
  form.SinceOrReset(11, m_pRepairTarget);
  ar.LimitKind(m_nState, kShipPanamaHeld + 1, kShipNotMoved);
  ar.LimitKind(m_nSide, kSideCount);
  ar.LimitKind(m_nNationality, kNationalityCount);
}

void CShip::FixupLinks(CArchive& ar) {
  if (m_pAirList) m_pAirList->FixupLinks(ar);
  if (m_pCargoList) m_pCargoList->FixupLinks(ar);
  FixUpLinks(ar, m_pClass, m_pRepairTarget[0], m_pRepairTarget[1]);
  FixUpPoint(ar, m_pLocation);

  // What undo keeps belongs to the records as they were: it forgets with them and ends when they are replaced.
  if (ar.IsLoading()) {
    m_pSnapshot.reset();
    m_pSavedAirList.reset();
  } else if (ar.GetForgotten()) {
    // The snapshot is a ship itself, so its links are cleared by the same method. It goes one
    // level deep, because Copy gives a snapshot no snapshot of its own.
    if (m_pSnapshot) m_pSnapshot->FixupLinks(ar);
    if (m_pSavedAirList) m_pSavedAirList->FixupLinks(ar);
  }
}

void CShip::Clear() {
  // Copy overwrites the name too, so it is put aside. The name id is not kept, and undo copies
  // stay because Copy leaves them alone.
  const std::string strName = m_strName;
  Copy(CShip());
  m_strName = strName;
}

// Leaves out m_pSnapshot and m_pSavedAirList. RestoreSnapshot copies from the ship's own snapshot,
// which must not be replaced in the middle of that. A new field has to be added here, or undo and
// Clear will miss it.
void CShip::Copy(const CShip& other) {
  m_pClass = other.m_pClass;
  m_pLocation = other.m_pLocation;
  m_strName = other.m_strName;
  m_nNameId = other.m_nNameId;
  m_nState = other.m_nState;
  m_nSide = other.m_nSide;
  m_nUpper = other.m_nUpper;
  m_nLower = other.m_nLower;
  m_nNationality = other.m_nNationality;
  m_nHeavyOil = other.m_nHeavyOil;
  m_nLightOil = other.m_nLightOil;
  m_bUnderConstruction = other.m_bUnderConstruction;
  m_pRepairTarget = other.m_pRepairTarget;
  CopyList(m_pAirList, other.m_pAirList);
  CopyList(m_pCargoList, other.m_pCargoList);
  m_nMidgetSubmarines = other.m_nMidgetSubmarines;
  m_aSalvos = other.m_aSalvos;
}

// ---- undo

void CShip::SaveSnapshot() {
  // The first save counts: later calls keep the older state until RestoreSnapshot has used it up.
  if (m_pSnapshot) return;
  m_pSnapshot = std::make_unique<CShip>();
  m_pSnapshot->Copy(*this);
}

void CShip::RestoreSnapshot() {
  if (!m_pSnapshot) return;
  Copy(*m_pSnapshot);
  m_pSnapshot.reset();
}

void CShip::CopyMidgetSubmarinesToSnapshot() {
  // Brings the snapshot up to the present number, so a later restore does not take back this
  // change.
  if (m_pSnapshot) m_pSnapshot->m_nMidgetSubmarines = m_nMidgetSubmarines;
}

void CShip::BackupAirList() {
  // Unlike SaveSnapshot, each call replaces the earlier backup. Without an air list the earlier
  // backup stays.
  if (m_pAirList) CopyList(m_pSavedAirList, m_pAirList);
}

void CShip::RestoreAirList() {
  if (!m_pSavedAirList) return;
  CopyList(m_pAirList, m_pSavedAirList);
  // A backup serves once; a second restore without a new backup does nothing.
  m_pSavedAirList.reset();
}

void CShip::DiscardAirListBackup() { m_pSavedAirList.reset(); }

// ---- the lists aboard

void CShip::ResetAirList() { EmptyList(m_pAirList); }
void CShip::DeleteAirList() { m_pAirList.reset(); }
void CShip::ResetCargoList() { EmptyList(m_pCargoList); }
void CShip::DeleteCargoList() { m_pCargoList.reset(); }

void CShip::EnsureAirList() {
  // Keeps the contents of an existing list, where ResetAirList would empty it.
  if (!m_pAirList) ResetAirList();
}

void CShip::EnsureCargoList() {
  if (!m_pCargoList) ResetCargoList();
}

CBase* CShip::GetBase() const {
  CBasePoint* pPoint = m_pLocation;
  // A ship in a force is where the force is, so one link is followed. The link may be null, hence
  // the second test below.
  if (pPoint && pPoint->IsForce()) pPoint = pPoint->m_pLink;
  return pPoint ? pPoint->AsBase() : nullptr;
}

// ---- names

std::string CShip::GetName() const {
  // The id chooses the source: below 0 the ship's own text, from kNumberedNames on a name formed
  // from the number, in between an entry of the name table. An id without an entry gives an empty
  // name.
  if (m_nNameId < 0) return m_strName;
  if (m_nNameId >= kNumberedNames) return FormatNumberedShipName(m_nNameId);
  const CShipName* pName = GetShipNames().GetAt(m_nNameId);
  return pName ? pName->m_strName : std::string();
}

std::string CShip::GetFullName() const {
  const std::string strType = m_pClass->GetTypeName();
  // Names that already begin with the type are returned first, so that the type is not written
  // twice. The class must be set, here and in the two methods below.
  if (GetName().starts_with(strType)) return GetName();  // 掃海艇7号
  if (m_pClass->m_bShortName) return strType + " " + GetName();
  if (m_pClass->m_nBaseNameId == 0) return m_pClass->m_strName + "型" + strType + " " + GetName();
  return GetName();
}

std::string CShip::GetTypePrefixedName() const {
  const std::string strType = m_pClass->GetTypeName(), strName = GetName();
  return strName.starts_with(strType) ? strName : strType + strName;
}

std::string CShip::GetTypeAndName() const {
  // The numbers from 12000 up to the length of one series belong here; the next series gets its
  // type in front again.
  const bool bNameTellsType = m_nNameId >= kCoastalEscortNames && m_nNameId < kCoastalEscortNames + kNumbersInSeries;
  return bNameTellsType ? GetName() : GetTypePrefixedName();
}

bool CShip::HasListName(int nNameId) const {
  if (m_nNameId == nNameId) return true;
  // Numbered names have no entry in the table and so can match by id alone. For the others equal
  // text is enough, which also finds a ship whose name was typed in.
  const CShipName* pName = nNameId < kNumberedNames ? GetShipNames().GetAt(nNameId) : nullptr;
  return pName && GetName() == pName->m_strName;
}

void CShip::MarkNameInUse() const {
  // Marks the entry in the shared name table, not the ship, which is why the method can be const.
  // Numbered names have no entry to mark.
  if (CShipName* pName = m_nNameId < kNumberedNames ? GetShipNames().GetAt(m_nNameId) : nullptr) pName->m_bInUse = true;
}
