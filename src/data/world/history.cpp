/*
 * Keeps the history of a game as entries with optional details, and turns them into lines of text.
 * AddEntry appends an entry and leaves it open, so that its details can be filled in through
 * GetOpenEntry and the getters; CloseEntry then keeps or drops it by the settings. The open entry
 * is the last of the array, marked by m_bOpen alone, so the code that removes entries or loads
 * them has to keep that flag in step. For reading, CHistoryArray::GetLines adds blank lines and
 * dates around the headline and details that each entry supplies.
 */
#include "data/world/history.h"

#include <algorithm>
#include <array>

#include "data/forces/air_force.h"
#include "data/world/air_bombing_info.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/land_battle_info.h"
#include "data/world/raid_damage_info.h"
#include "data/world/sea_battle_info.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/links.h"
#include "platform/text.h"

// ---- one entry: its details

CHistory::CHistory() = default;
// Destroying the unique_ptr members needs their full types, which are known here.
CHistory::~CHistory() = default;

// Makes the details at the first call and returns the same object later, when the arguments no
// longer matter: GetAirInfo with another mode does not change an existing one. As asking creates,
// code that only wants to know whether details exist must test the pointer.
template <class T, class... Args>
static T& Make(std::unique_ptr<T>& p, Args... args) {
  if (!p) p = std::make_unique<T>(args...);
  return *p;
}

CLandBattleInfo& CHistory::GetLandBattleInfo() { return Make(m_pLandBattle); }
CAirBombingInfo& CHistory::GetAirBombingInfo() { return Make(m_pAirBombing); }
CSeaBattleInfo& CHistory::GetSeaBattleInfo() { return Make(m_pSeaBattle); }
CAirInfo& CHistory::GetAirInfo(int nMode) { return Make(m_pAirInfo, nMode); }
CLandInfo& CHistory::GetLandInfo() { return Make(m_pLandInfo); }
CMaterial& CHistory::MakeMaterials() { return Make(m_pMaterials); }
CShipList& CHistory::GetShipList() { return Make(m_pShipList); }
CTechnologyInfo& CHistory::GetTechnologyInfo() { return Make(m_pTechnologyInfo); }

CBombingCannonInfo& CHistory::GetBombingCannonInfo(int nKind) {
  // The kind is set only when the details are made; a later call with another kind keeps the
  // first.
  if (!m_pBombingCannon) Make(m_pBombingCannon).m_nKind = nKind;
  return *m_pBombingCannon;
}

void CHistory::SetAirborneCount(const CAirForce& force) {
  // Returns before the getter, so that a force without cargo does not create empty details.
  if (!force.m_pCargo) return;
  CAirBombingInfo& info = GetAirBombingInfo();
  info.m_nParatroopsSent = info.m_nParatroopsLost = force.m_pCargo->CountLandUnits();
}

// ---- one entry: storage

void CHistory::FixupLinks(const CArchive& ar) {
  FixUpAnyBase(ar, m_pSubject);
  // Tests the pointers instead of calling the getters, which would create the missing details.
  if (m_pAirInfo) m_pAirInfo->FixupLinks(ar);
  if (m_pLandInfo) m_pLandInfo->FixupLinks(ar);
  if (m_pShipList) m_pShipList->FixupLinks(ar);
  if (m_pTechnologyInfo) m_pTechnologyInfo->FixupLinks(ar);
}

// Stores a flag and, if it is set, the object. Loading replaces whatever p held, so details absent
// from the file end as null.
template <class T>
static void Detail(CArchive& ar, std::unique_ptr<T>& p) {
  bool bThere = p != nullptr;
  ar(bThere);
  if (ar.IsLoading()) p = bThere ? std::make_unique<T>() : nullptr;
  if constexpr (std::is_same_v<T, CMaterial>)
    if (bThere) p->SetLargeCapacity();  // it tells of the national stockpile
  if (bThere) ar(*p);
}

// Older files hold a list of pairs there, which nothing needs. It is written as absent.
static void SkipOldList(CArchive& ar) {
  struct CPair {
    int a = 0, b = 0;
    void Serialize(CArchive& ar) { ar(a, b); }
  };
  int nFlag = 0, nVersion = 0;
  ar(nFlag);
  // When writing, the flag is 0 and nothing follows it. When reading an older file, the version
  // and the pairs must still be consumed, or the next field would be read from the wrong place.
  if (nFlag == 0) return;
  ar(nVersion);
  std::vector<CPair> pairs;
  if (nVersion >= 1) ar.List(pairs);
}

// The order of the calls is the layout of the file, so new fields belong at the end under a higher
// version. Details newer than the file are not touched, which leaves them null in an entry just
// made for loading.
void CHistory::Serialize(CArchive& ar) {
  CStoredForm form(ar, 7);
  form(m_nDate, m_pSubject, m_nKind, m_nNumber);
  form.Reserved();
  SkipOldList(ar);
  Detail(ar, m_pAirInfo);
  if (form.Has(2)) {
    Detail(ar, m_pLandInfo);
    SkipOldList(ar);
  }
  if (form.Has(3)) {
    Detail(ar, m_pMaterials);
    Detail(ar, m_pShipList);
  }
  form.SinceOrReset(4, m_bTreaty);
  if (form.Has(5)) Detail(ar, m_pLandBattle);
  if (form.Has(6)) {
    Detail(ar, m_pAirBombing);
    Detail(ar, m_pSeaBattle);
    Detail(ar, m_pBombingCannon);
  }
  if (form.Has(7)) Detail(ar, m_pTechnologyInfo);
}

// ---- one entry: what it tells

struct CHeadline {
  int nKind;
  const char* pszText;  // "#" stands for the number, "@" for the base
};
// The other kinds have none: their details speak for themselves.
static constexpr CHeadline kHeadlines[] = {
    {kHistoryAttack, "第#次@攻略戦"},
    {kHistoryDefence, "第#次@防衛戦"},
    {kHistoryLandingAttack, "第#次@攻略戦"},
    {kHistoryLandingDefence, "第#次@防衛戦"},
    {kHistoryAirborneAttack, "第#次@攻略戦"},
    {kHistoryAirborneDefence, "第#次@防衛戦"},
    {kHistoryBombardmentByFleet, "第#次@艦砲射撃戦(艦隊)"},
    {kHistoryBombardmentOfBase, "第#次@艦砲射撃戦(根拠地)"},
    {kHistoryUprising, "@で蜂起発生"},
    {kHistorySeaBattle, "第#次@沖海戦"},
    {kHistoryAirRaid, "第#次@爆撃戦"},
    {kHistoryAirDefence, "第#次@防空戦"},
    {kHistoryAirSeaBattle, "第#次@沖空海戦"},
    {kHistorySeaAirBattle, "第#次@沖海空戦"},
    {kHistoryThaiAlliance, "日タイ同盟締結"},
    {kHistoryIndochinaAlliance, "日仏印同盟締結"},
    {kHistorySovietTreatyBroken, "ソ連中立条約破棄"},
    {kHistorySovietRelationsBroken, "ソ連国交断絶"},
    {kHistorySovietWar, "対ソ戦勃発"},
    {kHistoryPeaceSoviet, "第#次日ソ和平交渉"},
    {kHistoryPeaceChina, "第#次日中和平交渉"},
    {kHistoryPeaceBritain, "第#次日英和平交渉"},
    {kHistoryPeaceAustralia, "第#次日濠和平交渉"},
    {kHistoryThailandAnnexed, "タイ併合"},
    {kHistoryManchuriaAnnexed, "満州併合"},
    {kHistoryIndochinaAnnexed, "仏印併合"},
    {kHistoryPhilippinesAnnexed, "フィリピン共和国併合"},
    {kHistoryIndonesiaAnnexed, "インドネシア共和国併合"},
    {kHistoryBurmaAnnexed, "ビルマ共和国併合"},
    {kHistoryMalayaAnnexed, "マレー共和国併合"},
    {kHistoryThailandLost, "タイ親日政権失脚"},
    {kHistoryManchuriaLost, "満州親日政権失脚"},
    {kHistoryIndochinaLost, "仏印親日政権失脚"},
    {kHistoryFreeIndiaDissolved, "自由インド仮政府解散"},
    {kHistoryFreeIndiaFounded, "自由インド仮政府樹立"},
    {kHistoryThaiWar, "対タイ戦勃発"},
    {kHistoryAustralianWar, "対濠戦勃発"},
    {kHistoryBritishWar, "対英戦勃発"},
    {kHistoryIndochinaWar, "対仏印戦勃発"},
    {kHistoryDutchWar, "対蘭印戦勃発"},
    {kHistoryUsWar, "対米戦勃発"},
    {kHistoryBurmaFounded, "ビルマ共和国政府樹立"},
    {kHistoryBurmaDissolved, "ビルマ共和国政府解散"},
    {kHistoryMalayaFounded, "マレー共和国政府樹立"},
    {kHistoryMalayaDissolved, "マレー共和国政府解散"},
    {kHistoryIndonesiaFounded, "インドネシア共和国政府樹立"},
    {kHistoryIndonesiaDissolved, "インドネシア共和国政府解散"},
    {kHistoryPhilippinesFounded, "フィリピン共和国政府樹立"},
    {kHistoryPhilippinesDissolved, "フィリピン共和国政府解散"},
    {kHistoryNomonhanTruce, "ノモンハン事件 停戦交渉成立"},
};
// Indexed by the distance from kHistoryPeaceSoviet, so the order must follow that of the peace
// talk kinds.
static constexpr const char* kTreaties[] = {"日ソ不戦条約締結", "日中不戦条約締結", "日英不戦条約締結",
                                            "日濠不戦条約締結"};

static bool IsPeaceTalk(int nKind) { return nKind >= kHistoryPeaceSoviet && nKind <= kHistoryPeaceAustralia; }
static bool IsLandBattle(int nKind) { return nKind >= kHistoryAttack && nKind <= kHistoryAirborneDefence; }

void CHistory::AddHeadline(std::vector<std::string>& lines) const {
  const std::string indent = "　　";
  if (m_nKind == kHistoryGameEnd) {
    const std::string aEndings[] = {"日米和平交渉締結", "日本降伏", "東京占領",
                                    Format("工業力合計%d未満に低下", kLeastHomelandProduction), "最終ターン終了"};
    const int nEnding = ActiveDoc().GetSinarioHeader().m_nGameEndState;
    // A state outside the list gives no line.
    if (nEnding >= 0 && nEnding < static_cast<int>(std::size(aEndings))) lines.push_back(indent + aEndings[nEnding]);
    return;
  }
  const auto it = std::find_if(std::begin(kHeadlines), std::end(kHeadlines),
                               [&](const CHeadline& headline) { return headline.nKind == m_nKind; });
  if (it == std::end(kHeadlines)) return;
  std::string text = indent + it->pszText;
  // With number 2, "第#次@攻略戦" becomes "第2次", the name of the base, then "攻略戦". The name goes in
  // last, so a "#" in it would stay.
  ReplaceAll(text, "#", std::to_string(m_nNumber));
  ReplaceAll(text, "@", m_pSubject ? m_pSubject->GetName() : "");
  lines.push_back(text);
  if (IsPeaceTalk(m_nKind) && m_bTreaty) lines.push_back(indent + kTreaties[m_nKind - kHistoryPeaceSoviet]);
}

void CHistory::AddDetails(std::vector<std::string>& lines, bool bForFile) const {
  auto add = [&](const std::vector<std::string>& added) { lines.insert(lines.end(), added.begin(), added.end()); };
  if (m_pAirBombing) add(m_pAirBombing->GetLines(m_nKind, bForFile));
  // AddEntry makes these details for a bombardment by a fleet too, but they are printed here for a
  // sea battle only.
  if (m_pSeaBattle && m_nKind == kHistorySeaBattle) add(m_pSeaBattle->GetLines());
  if (m_pBombingCannon) add(m_pBombingCannon->GetLines(m_nKind, m_pSubject ? m_pSubject->m_nFactoryKind : kNoFactory));
  if (m_pLandBattle) add(m_pLandBattle->GetLines(m_nKind, m_pSubject, bForFile));
  if (m_pAirInfo) add(m_pAirInfo->GetLines());
  if (m_pLandInfo) add(m_pLandInfo->GetLines());
  if (m_pMaterials) add(m_pMaterials->GetStockpileLines());
  if (m_pTechnologyInfo) add(m_pTechnologyInfo->GetLines());
  if (m_pShipList) add(m_pShipList->GetLines());
}

bool CHistory::PassesFilter(int nFilter) const {
  switch (nFilter) {
    case CHistoryArray::kWithoutProduction:
      // Hides the whole range of kinds from kHistoryStockpile to kHistoryShipBuilding, so a kind
      // inserted between them would be hidden as well.
      return m_nKind != kHistoryMobilisation && (m_nKind < kHistoryStockpile || m_nKind > kHistoryShipBuilding);
    case CHistoryArray::kSunkShips:
      return m_pShipList && m_pShipList->HasLosses();
    case CHistoryArray::kCaptures:
      return IsLandBattle(m_nKind) && m_pLandBattle && m_pLandBattle->m_bFell;
    default:
      return true;
  }
}

std::vector<std::string> CHistory::GetLines(bool bForFile) const {
  std::vector<std::string> lines;
  AddHeadline(lines);
  AddDetails(lines, bForFile);
  return lines;
}

// ---- the history: storage

void CHistoryArray::RemoveAll() {
  CRecordArray::RemoveAll();
  // A flag left set would make GetOpenEntry ask for entry -1 of the empty array.
  m_bOpen = false;
}

void CHistoryArray::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  // A long war has more entries than any other list has records. Each is made when its turn comes, so that the file's
  // end stops a damaged count.
  int nCount = GetSize();
  ar(nCount);
  if (ar.IsLoading()) RemoveAll();
  for (int i = 0; i < nCount; ++i) ar(ar.IsLoading() ? AddNew() : *GetAt(i));
  // Comes after the entries because RemoveAll has cleared the flag during loading.
  form.SinceOrReset(2, m_bOpen);
  if (IsEmpty()) m_bOpen = false;
}

// ---- the history: writing it

// Attacks by land, from the sea and from the air count together, and so do the defences.
static int GetClass(int nKind) { return IsLandBattle(nKind) ? kHistoryAttack + nKind % 2 : nKind; }

// Compares classes, not kinds, so a landing attack continues the numbering of the land attacks on
// the same base. A null subject matches the entries without a base.
int CHistoryArray::CountSameClass(int nKind, const CBase* pSubject) const {
  return static_cast<int>(std::count_if(begin(), end(), [&](const CHistory* p) {
    return GetClass(p->m_nKind) == GetClass(nKind) && p->m_pSubject == pSubject;
  }));
}

// Returns null when recording is off, so the result must be tested. The array owns the entry, and
// CloseEntry may delete it.
CHistory* CHistoryArray::AddEntry(int nKind, CBasePoint* pSubject) {
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  if (!header.m_bHistoryRecording) return nullptr;

  auto pEntry = std::make_unique<CHistory>();
  pEntry->m_nDate = header.m_nDate;
  pEntry->m_nKind = nKind;
  switch (nKind) {
    case kHistorySeaBattle:
    case kHistoryAirSeaBattle:
    case kHistorySeaAirBattle:
      // A battle at sea is named after the base nearest to its position.
      if (pSubject) pEntry->m_pSubject = doc.GetBaseArray().FindNearest(pSubject->m_ptPos);
      break;
    default:
      // The other kinds keep the subject only within this range and only if it is a base, which
      // the cast below relies on.
      if (nKind >= kHistoryAttack && nKind <= kHistoryAirDefence && nKind != kHistoryShips && pSubject &&
          pSubject->IsBase())
        pEntry->m_pSubject = static_cast<CBase*>(pSubject);
  }
  if (nKind == kHistoryBombardmentByFleet || nKind == kHistorySeaBattle) pEntry->GetSeaBattleInfo();
  if (nKind >= kHistoryAirRaid && nKind <= kHistorySeaAirBattle) pEntry->GetAirBombingInfo();
  // Counted before the entry is added, or it would count itself: after two attacks on a base the
  // next gets 3. Entries with neither a subject nor peace talks get -1.
  pEntry->m_nNumber = pSubject || IsPeaceTalk(nKind) ? CountSameClass(nKind, pEntry->m_pSubject) + 1 : -1;

  // Only the last entry can be open. Adding another before CloseEntry leaves the earlier one in
  // the array without the test of IsWorthKeeping.
  m_bOpen = true;
  return &Add(std::move(pEntry));
}

CHistory* CHistoryArray::GetOpenEntry() const { return m_bOpen ? GetAt(GetSize() - 1) : nullptr; }
// Needs at least one entry and leaves m_bOpen alone; CloseEntry clears it beforehand.
void CHistoryArray::DropLast() { RemoveAt(GetSize() - 1); }

// What a battle needs to be kept at the level of the settings.
static int GetThreshold(const std::array<int, 3>& thresholds, int nLevel) {
  // A level outside 0 to 2 takes the nearest threshold.
  return thresholds[std::clamp(nLevel, 0, 2)];
}

bool CHistoryArray::IsWorthKeeping(const CHistory& entry) const {
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  const bool bShips = entry.m_pShipList != nullptr;
  switch (entry.m_nKind) {
    case kHistoryEngines:
    case kHistoryAirs:
    case kHistoryLands:
    case kHistoryAirProduction:
    case kHistoryEngineProduction:
    case kHistoryLandProduction:
    case kHistoryChassisProduction:
    case kHistoryMobilisation:
      return header.m_bProductionHistory;
    case kHistoryShips:
    case kHistoryShipBuilding:
      // Takes the mere presence of a list as news of ships, which holds because CloseEntry removes
      // an empty list first.
      return bShips;
    case kHistoryAirRaid:
    case kHistoryAirDefence:
    case kHistoryAirSeaBattle:
    case kHistorySeaAirBattle:
      // At level 1 the threshold is 100: with a largest sortie of 99 the entry stays only if it
      // has a ship list.
      return bShips || (entry.m_pAirBombing && entry.m_pAirBombing->GetLargestSortie() >=
                                                   GetThreshold({50, 100, 200}, header.m_nBombingRecord));
    default: {
      if (!IsLandBattle(entry.m_nKind)) return true;
      const CLandBattleInfo* pBattle = entry.m_pLandBattle.get();
      const int nUnits = GetThreshold({0, 500, 1000}, header.m_nLandBattleRecord);
      // One side reaching the threshold is enough, and the fall of the base keeps a battle of any
      // size. A land battle without details is dropped.
      return pBattle &&
             (pBattle->m_bFell || pBattle->GetStrengthTotal(0) >= nUnits || pBattle->GetStrengthTotal(1) >= nUnits);
    }
  }
}

void CHistoryArray::CloseEntry() {
  // Fetched before the flag is cleared, as GetOpenEntry returns null afterwards.
  CHistory* pEntry = GetOpenEntry();
  m_bOpen = false;
  if (!pEntry) return;
  if (pEntry->m_pShipList && pEntry->m_pShipList->m_aNews.empty()) pEntry->m_pShipList.reset();
  // Deletes the entry, so pEntry must not be used after this.
  if (!IsWorthKeeping(*pEntry)) DropLast();
}

// ---- the history: reading it

// The entry shown before this one; null for the first.
const CHistory* CHistoryArray::GetShownBefore(int nEntry) const {
  while (--nEntry >= 0)
    if (GetAt(nEntry)->PassesFilter(m_nFilter)) return GetAt(nEntry);
  return nullptr;
}

std::vector<std::string> CHistoryArray::GetLines(int nEntry, bool bForFile) const {
  const CHistory& entry = *GetAt(nEntry);
  const bool bShown = entry.PassesFilter(m_nFilter);
  if (!bShown && !bForFile) return {};
  // In a file even a filtered entry writes its new date, so the entry directly before decides
  // whether the date is repeated. On screen a filtered entry writes nothing, so the last one shown
  // decides.
  const CHistory* pBefore = bForFile ? GetAt(nEntry - 1) : GetShownBefore(nEntry);
  const bool bNewDate = !pBefore || pBefore->m_nDate != entry.m_nDate;
  std::vector<std::string> lines;
  // The blank line separates this entry from earlier text, so the first one gets none.
  if (pBefore && (bShown || bNewDate)) lines.emplace_back();
  if (bNewDate) lines.push_back(CDays(entry.m_nDate).Format());
  // Reached only for a file: a filtered entry leaves at most a blank line and its date.
  if (!bShown) return lines;
  const std::vector<std::string> told = entry.GetLines(bForFile);
  lines.insert(lines.end(), told.begin(), told.end());
  return lines;
}

void CHistoryArray::ExportText(CArchive& ar) const {
  // The filter chosen for the display applies to the exported text as well, since GetLines reads
  // m_nFilter.
  for (int i = 0; i < GetClosedCount(); ++i)
    for (const std::string& line : GetLines(i, true)) ar.RawText(line + "\r\n");
}
