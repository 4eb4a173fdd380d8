/*
 * Holds the player's choice for one base apart from the game's data, checks where a railway can
 * go, and changes the missions of many bases at once. The order starts from the base's own
 * mission, targets and railway; Choose and Set methods alter the copy, and Give writes it back. A
 * railway in progress is an entry in the scenario header that names both ends, so giving one up
 * resets the mission of both.
 */
#include "orders/construction/construction_order.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/amount.h"
#include "ui/question.h"

namespace {

constexpr const char* kNoMoreRailways = "敷設設定枠が最大です。これ以上の設定はできません";

// Either end may have been removed.
std::string NameLaying(const CRailwayLaying& laying) {
  const auto name = [](const CBase* pEnd) { return pEnd ? pEnd->m_strName : std::string(); };
  return Format("「%s」～「%s」", name(laying.m_pBaseA), name(laying.m_pBaseB));
}

// Both ends are without work then.
void ReleaseLayingOf(CSinarioHeader& header, const CBase& base) {
  // The ends are reset while the entry still names them; a removed end is passed over.
  const int i = header.FindRailwayLayingOf(&base);
  if (i < 0) return;
  for (CBase* pEnd : {header.m_RailwayLaying[i].m_pBaseA.Get(), header.m_RailwayLaying[i].m_pBaseB.Get()})
    if (pEnd) pEnd->m_nEngineerMission = kNoEngineerMission;
  header.ClearRailwayLaying(i);
}

}  // namespace

CConstructionOrder::CConstructionOrder(CKavrelDoc& doc, CBase& base)
    : m_doc(doc), m_base(base), m_nMission(base.m_nEngineerMission), m_aTargets(base.m_aEngineeringTargets) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int i = header.FindRailwayLayingOf(&base);
  if (i < 0) return;
  const CRailwayLaying& laying = header.m_RailwayLaying[i];
  // The base may be entered as either end; the partner is the other.
  m_pPartner = laying.m_pBaseA == &base ? laying.m_pBaseB : laying.m_pBaseA;
}

bool CConstructionOrder::ChooseMission(int nMission) {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Looks at the header and not at m_pPartner: a railway chosen in the dialog but not given yet is
  // dropped without a question.
  const int i = header.FindRailwayLayingOf(&m_base);
  if (i >= 0 && AskYesNo(NameLaying(header.m_RailwayLaying[i]) + "の敷設を解除しますよろしいですか？", 2) != 1)
    return false;
  m_nMission = nMission;
  m_pPartner = nullptr;
  return true;
}

void CConstructionOrder::ChooseRailway(CBase& partner) {
  m_nMission = kLayRailway;
  m_pPartner = &partner;
}

// An airfield may be given more than its place allows: the work then ends at what it does allow.
void CConstructionOrder::SetTarget(int nMission, int nValue) {
  // Indexed by mission, 0 to 2. Mines above the most are cut to it, an airfield keeps the higher
  // figure, and a negative amount becomes 0.
  const int aMost[] = {CBase::kMaxEntrenchment, m_base.GetMaxAirfieldCapacity(), m_base.GetMaxLandMines()};
  const bool bMost = nValue == kMaximumAmount || (nMission != kBuildAirfield && nValue > aMost[nMission]);
  m_aTargets[nMission] = bMost ? aMost[nMission] : std::max(nValue, 0);
}

std::string CConstructionOrder::FormatProgress() const {
  if (!m_pPartner) return "----/----";
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const int i = header.FindRailwayLaying(&m_base, m_pPartner);
  // A railway that is chosen but not yet entered in the header shows 0 of 100.
  return Format("%3d/%3d", i < 0 ? 0 : header.m_RailwayLaying[i].m_nProgress, 100);
}

bool CConstructionOrder::Give() {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Stored before the railway is dealt with, so the targets hold even if there is no room for it.
  for (int i = 0; i < 3; ++i) m_base.SetEngineeringTarget(i, m_aTargets[i]);
  if (m_nMission != kLayRailway || !m_pPartner) {
    // Must come before the mission is set, as the release puts this base to kNoEngineerMission.
    ReleaseLayingOf(header, m_base);
    m_base.m_nEngineerMission = m_nMission;
    return true;
  }
  if (header.FindRailwayLaying(&m_base, m_pPartner) >= 0) return true;  // the work goes on
  // Both ends may be tied to other railways. Those are released before a free entry is sought,
  // since they can be what makes room.
  ReleaseLayingOf(header, m_base);
  ReleaseLayingOf(header, *m_pPartner);
  const int nFree = header.FindFreeRailwayLaying();
  if (nFree < 0) {
    Tell(kNoMoreRailways);
    return false;
  }
  header.ClearRailwayLaying(nFree);
  header.SetRailwayLaying(nFree, &m_base, m_pPartner);
  m_base.m_nEngineerMission = m_pPartner->m_nEngineerMission = kLayRailway;
  return true;
}

CRefusal CheckRailwayLaying(CKavrelDoc& doc, const CBase& base, const CBase& neighbour) {
  if (!neighbour.IsJapanese()) return "非日本軍根拠地";
  if (doc.GetTrainArray().FindSection(&base, &neighbour) >= 0) return "鉄道敷設済";
  // A base that isn't a neighbour gives a negative index and isn't refused here; the dialog offers
  // neighbours alone.
  const int i = base.IndexOfNeighbour(&neighbour);
  return i >= 0 && base.m_nRoadClass[i] == kImpassableRoad ? "トンネル鉄道敷設不可" : nullptr;
}

ERoomForRailway AskRoomForRailway(CKavrelDoc& doc, const CBase& base, const CBase& neighbour) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  if (header.FindRailwayLaying(&base, &neighbour) >= 0) return ERoomForRailway::kImpossible;  // it is being laid
  int nLayings = header.CountRailwayLaying();
  // Only asks and counts; Give does the releasing. With the table full, one railway given up
  // leaves one less than its size, and that is enough for kFree.
  for (const CBase* pEnd : {&neighbour, &base}) {
    const int i = header.FindRailwayLayingOf(pEnd);
    if (i < 0) continue;
    if (AskYesNo(NameLaying(header.m_RailwayLaying[i]) + "の敷設を解除します。よろしいですか？", 2) != 1)
      return ERoomForRailway::kDeclined;
    --nLayings;
  }
  if (nLayings < static_cast<int>(header.m_RailwayLaying.size())) return ERoomForRailway::kFree;
  Tell(kNoMoreRailways);
  return ERoomForRailway::kImpossible;
}

void ChangeEngineerMissions(CKavrelDoc& doc, int nFrom, int nTo, int nRegion) {
  // Bases that lay a railway are left out even for "anything", because their mission is tied to an
  // entry and to the other end.
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nEngineerMission != kLayRailway && (nFrom < 0 || p->m_nEngineerMission == nFrom) &&
        (nRegion < 0 || p->m_nRegion == nRegion))
      p->m_nEngineerMission = nTo;
}
