/*
 * Turns the mobilisation modes of the towns into squads, the squads into orders by type, and the
 * orders into stock. Modes can change until BeginOrders, which calls up the horses and fixes the
 * modes. Orders are held in m_aOrdered, parallel to m_types, and take nothing from the stores
 * until Finish; the functions for what is left subtract them on the fly. Two flags in the
 * document's header record how far the phase has come.
 */
#include "production/mobilisation.h"

#include <cstdint>
#include <utility>

#include "data/forces/chassis.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "platform/random.h"
#include "platform/text.h"
#include "production/land_scrap.h"
#include "production/part_scrap.h"
#include "ui/question.h"

namespace {
constexpr int kMaxHorses = 99999999;

const CLand* FindHorseType(CKavrelDoc& doc) {
  const CLandArray& lands = doc.GetLandArray();
  return lands.GetAt(lands.FindWarHorseType(kJapanese));
}

int GetYield(const CBase& base, int nMode) {
  // City size 3 gives 4 squads, or 8 when doubled. The size is used as an index and must lie
  // between 0 and 4.
  constexpr int kSquads[] = {0, 0, 1, 4, 9};  // by city size
  return nMode == kNoMobilisation ? 0 : kSquads[base.m_nCitySize] * (nMode == kDoubleMobilisation ? 2 : 1);
}
}  // namespace

CMobilisation::CMobilisation(CKavrelDoc& doc, bool bPhaseStart) : m_doc(doc) {
  for (CBase* p : doc.GetBaseArray())
    if (p->m_nRegion == kRegionJapan && static_cast<int>(m_aBases.size()) < kMaxBases) m_aBases.push_back(p);
  // What is mobilised here are the Japanese types that industry can't produce, except war horses,
  // which CallUpHorses handles.
  for (CLand* p : doc.GetLandArray())
    if (p->IsJapanese() && !p->IsProducible() && !p->IsWarHorse()) m_types.Add(p);
  m_aOrdered.assign(m_types.GetSize(), 0);
  // Without a phase start the flags keep their state, so horses aren't called up twice. The orders
  // begin at zero either way.
  if (!bPhaseStart) return;
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_bWarHorsesDelivered = header.m_bMobilizeOrderStage = false;
}

// ---- towns

bool CMobilisation::IsModeAllowed(const CBase& base, int nMode) {
  // Indexed by mode: the single mode needs civil level 30, the double one 50.
  constexpr int kLeastCivilLevel[] = {0, 30, 50};
  return nMode == kNoMobilisation || base.m_nCivilLevel >= kLeastCivilLevel[nMode];
}

int CMobilisation::GetMode(const CBase& base) {
  // Lowers a copy and leaves the stored choice alone. At civil level 40 a stored mode 2 acts as 1,
  // and acts as 2 again once the level reaches 50. The loop ends because no mobilisation is
  // allowed at any level.
  int nMode = base.m_nMobilisation;
  while (!IsModeAllowed(base, nMode)) --nMode;
  return nMode;
}

bool CMobilisation::SetMode(CBase& base, int nMode) {
  // Once orders have begun the number of squads must not change, as the limits of the orders rest
  // on it.
  if (IsOrdering() || !base.IsJapanese() || !IsModeAllowed(base, nMode)) return false;
  base.m_nMobilisation = nMode;
  return true;
}

void CMobilisation::SetAllModes(int nMode) {
  for (CBase* p : m_aBases) SetMode(*p, nMode);
}

int CMobilisation::GetSquads() const {
  int nSquads = 0;
  for (const CBase* p : m_aBases)
    if (p->IsJapanese()) nSquads += GetYield(*p, GetMode(*p));
  return nSquads;
}

void CMobilisation::CallUpHorses() {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Sets the flag and tests its old value in one step, so a second call in the phase does nothing,
  // even if the first found no horses.
  if (std::exchange(header.m_bWarHorsesDelivered, true)) return;
  int nHorses = 0;
  for (const CBase* p : m_aBases)
    if (p->IsJapanese()) nHorses += GetYield(*p, kDoubleMobilisation);
  // Cut to the room left in the stock. A full stock gives 0 or less and ends the call without
  // news.
  nHorses = std::min(nHorses, kMaxHorses - header.m_nHorseStock);
  if (nHorses <= 0) return;
  header.AddWarHorses(nHorses);
  if (const CLand* pHorse = FindHorseType(m_doc)) header.m_LandProducedTally.Add(*pHorse, nHorses);
  Report(nullptr, nHorses);
  Tell(Format("軍馬動員数：%d頭", nHorses));
}

// ---- orders

bool CMobilisation::IsOrdering() const { return m_doc.GetSinarioHeader().m_bMobilizeOrderStage; }

// Horses come first, because the limits of the orders count them. Further calls in the same phase
// change nothing.
void CMobilisation::BeginOrders() {
  CallUpHorses();
  m_doc.GetSinarioHeader().m_bMobilizeOrderStage = true;
}

int CMobilisation::GetOrderedSquads() const { return SumDWordArray(m_aOrdered); }

int CMobilisation::GetIronNeed(const CLand& type, int nSquads) {
  // Rounds up, so that part of a ton is paid in full: 3 squads at 7 tenths need 21 tenths, that is
  // 3 iron.
  return static_cast<int>((static_cast<int64_t>(nSquads) * type.m_nIron + 9) / 10);
}

int CMobilisation::GetMaterialLeft(int nMaterial) const {
  int nLeft = m_doc.GetSinarioHeader().m_Stockpile.GetAmount(nMaterial);
  // Orders use no material but iron, so for others the loop ends at once. Rounding type by type
  // matches what Mobilise takes later.
  for (int i = 0; nMaterial == kIron && i < m_types.GetSize(); ++i) nLeft -= GetIronNeed(*m_types[i], m_aOrdered[i]);
  return nLeft;
}

int CMobilisation::GetHorsesLeft() const {
  int nLeft = m_doc.GetSinarioHeader().m_nHorseStock;
  for (int i = 0; i < m_types.GetSize(); ++i) nLeft -= m_aOrdered[i] * m_types[i]->m_nHorses;
  return nLeft;
}

int CMobilisation::GetChassisLeft(const CChassis& chassis) const {
  int nLeft = chassis.m_nStock;
  for (int i = 0; i < m_types.GetSize(); ++i)
    if (m_types[i]->m_pChassis == &chassis) nLeft -= m_aOrdered[i];
  return nLeft;
}

CMobilisation::CLimits CMobilisation::GetLimits(int i) const {
  const CLand& type = *m_types[i];
  const int nOrdered = m_aOrdered[i];
  CLimits limits;
  limits.nStock = kMostInStock - type.m_nStock;
  // The type's own order is added back, so each limit is a total for the type and not an addition.
  // With 100 squads, 60 ordered and 20 of them here, 60 are possible; a type other than infantry
  // is then cut to 20.
  limits.nSquads = GetSquads() - GetOrderedSquads() + nOrdered;
  if (!type.m_bInfantry) limits.nSquads = std::min(limits.nSquads, GetSpecialistLimit());
  // A type that doesn't need one of these keeps this value, which is no tighter than the stock
  // limit.
  limits.nIron = limits.nHorses = limits.nChassis = kMostInStock;
  if (type.m_nIron > 0) {
    // The iron of the present order counts as available again. With 3 iron and 7 tenths per squad,
    // 30 / 7 allows 4 squads, which need 28 tenths, rounded up to 3.
    const int64_t nIron = GetMaterialLeft(kIron) + GetIronNeed(type, nOrdered);
    limits.nIron = static_cast<int>(std::min<int64_t>(nIron * 10 / type.m_nIron, kMostInStock));
  }
  if (type.m_nHorses > 0) limits.nHorses = GetHorsesLeft() / type.m_nHorses + nOrdered;
  if (type.m_pChassis) limits.nChassis = GetChassisLeft(*type.m_pChassis) + nOrdered;
  return limits;
}

void CMobilisation::Order(int i, int nSquads) {
  // Must precede the limits, which depend on the fixed modes and the called-up horses. Even an
  // order of 0 begins the order stage.
  BeginOrders();
  m_aOrdered[i] = std::clamp(nSquads, 0, GetLimits(i).GetMaximum());
}

int CMobilisation::GetSquadsToOrder() const {
  // If one type can still grow, all unordered squads are reported. If none can, the result is 0,
  // though squads may remain.
  for (int i = 0; i < m_types.GetSize(); ++i)
    if (GetLimits(i).GetMaximum() > m_aOrdered[i]) return GetSquads() - GetOrderedSquads();
  return 0;
}

void CMobilisation::ResetOrders() { std::fill(m_aOrdered.begin(), m_aOrdered.end(), 0); }

// ---- scrapping

bool CMobilisation::CanScrap(const CChassis& chassis) const { return !m_types.IsChassisUsed(&chassis); }

int CMobilisation::GetMostToScrap(const CChassis& chassis) const {
  // Chassis that orders already claim are held back. The leading colons reach the free function,
  // which the member of the same name hides.
  return std::min(::GetMostToScrap(m_doc, chassis), GetChassisLeft(chassis));
}

void CMobilisation::Scrap(CChassis& chassis, int n) {
  if (CanScrap(chassis)) ScrapParts(m_doc, chassis, std::min(n, GetMostToScrap(chassis)));
}

void CMobilisation::Scrap(CLand& land, int n) {
  if (CanScrap(land)) ScrapLandWeapons(m_doc, land, n);
}

// ---- the end of the phase

void CMobilisation::Report(CLand* pType, int n) {
  // A null type stands for the war horses, as CallUpHorses passes it.
  CHistory* const pNews = GetPhaseNews(m_doc, kHistoryMobilisation);
  if (!pNews) return;
  pNews->GetLandInfo().m_bMobilisation = true;
  pNews->GetLandInfo().AddEntry(pType, n);
}

void CMobilisation::Mobilise(CLand& type, int nSquads) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Takes the same rounded amount that GetIronNeed reserved while ordering, so the stock ends at
  // what the player was shown.
  header.m_Stockpile.SubtractAmount(kIron, GetIronNeed(type, nSquads));
  header.RemoveWarHorses(nSquads * type.m_nHorses);
  if (const CLand* pHorse = FindHorseType(m_doc)) header.m_LandBaseTally.Subtract(*pHorse, nSquads * type.m_nHorses);
  if (type.m_pChassis) type.m_pChassis->UseStock(nSquads);
  // Half of the paratroops are lost, rounded in their favour: 5 squads leave 3. Iron, horses and
  // chassis are still paid for all 5.
  const int nReady = type.m_bParatroops ? (nSquads + 1) / 2 : nSquads;
  type.AddStock(nReady);
  header.m_LandProducedTally.Add(type, nReady);
  Report(&type, nReady);
}

void CMobilisation::Finish() {
  // Calls up the horses even if no order was given.
  BeginOrders();
  for (CBase* p : m_aBases) {
    if (!p->IsJapanese()) continue;
    // The mode in effect counts, not the stored choice. Double mobilisation costs 3 points, none
    // gains 3, and the single mode changes nothing.
    const int nMode = GetMode(*p);
    if (nMode == kDoubleMobilisation) p->LowerCivilLevel(3);
    if (nMode == kNoMobilisation) p->RaiseCivilLevel(3);
  }
  int nHalved = 0;
  for (int i = 0; i < m_types.GetSize(); ++i) {
    if (m_aOrdered[i] == 0) continue;
    // Books the stored counts without asking for limits again, so a civil level that has just
    // fallen doesn't reduce these orders.
    Mobilise(*m_types[i], m_aOrdered[i]);
    if (m_types[i]->m_bParatroops) ++nHalved;
  }
  // Clears what has been booked, so that the same orders can't be booked again.
  ResetOrders();
  ClosePhaseNews(m_doc);
  while (nHalved-- > 0) Tell("訓練による損耗で空挺歩兵の動員数が半減しました。", "損耗");
}
