/*
 * Collects the news of a turn and turns it into lines of text for the player. AddEntry and
 * AddEvent record links and numbers, and the wording is made only when GetLines is called, from
 * the names the types have by then. Aircraft, land weapons and technologies share one form of item
 * with two links, of which normally one is set, and so share the helpers for adding and for links.
 * Ships have records of their own, since they need a name, a place and an event.
 */
#include "data/world/turn_news.h"

#include <algorithm>

#include "data/forces/air.h"
#include "data/forces/air_texts.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/ship.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/links.h"
#include "platform/text.h"

// ---- what the records have in common

template <class Item>
static void AddOrRaise(std::vector<Item>& items, const Item& added) {
  // The same pair of links is kept once and its number grows: 3 and then 5 of one aircraft make a
  // single entry of 8.
  for (Item& item : items)
    if (item.m_pFirst == added.m_pFirst && item.m_pSecond == added.m_pSecond) {
      item.m_nValue += added.m_nValue;
      return;
    }
  items.push_back(added);
}

// News of a type goes with it: without a type it would tell of war horses.
template <class Item>
static void FixUpItems(const CArchive& ar, std::vector<Item>& items) {
  // Only the address is compared, so the type that is going needn't be usable any more. This comes
  // before FixUpLinks, after which an item might no longer show what it had pointed to.
  if (const void* pGone = ar.GetForgotten())
    std::erase_if(items,
                  [pGone](const Item& item) { return item.m_pFirst.Get() == pGone || item.m_pSecond.Get() == pGone; });
  for (Item& item : items) FixUpLinks(ar, item.m_pFirst, item.m_pSecond);
}

static std::string Quoted(const std::string& name) { return "「" + name + "」"; }

// Lines of names with numbers, one below the other.
class CCountLines {
 public:
  // The unit is kept as a bare pointer, so it must outlive this object; the callers pass literals.
  void Add(const std::string& name, int nCount, const char* pszUnit) { m_aCounts.push_back({name, nCount, pszUnit}); }

  std::vector<std::string> Get() const {
    // Both widths depend on all the lines, so nothing can be formatted until the last count is in.
    // With counts of 8 and 120 the number column is three wide and the 8 is padded.
    int nNameColumns = 0, nCountColumns = 0;
    for (const CCount& count : m_aCounts) {
      nNameColumns = std::max(nNameColumns, TextColumns(count.name));
      nCountColumns = std::max(nCountColumns, CountDigits(count.nCount));
    }
    std::vector<std::string> lines;
    for (const CCount& count : m_aCounts)
      lines.push_back(Format("    %-*s：%*d%s", nNameColumns, count.name, nCountColumns, count.nCount, count.pszUnit));
    return lines;
  }

 private:
  struct CCount {
    std::string name;
    int nCount;
    const char* pszUnit;
  };
  std::vector<CCount> m_aCounts;
};

// ---- aircraft and engines

void CAirInfo::AddEntry(CAir* pAir, int nValue) { AddOrRaise(m_aItems, {pAir, nullptr, nValue}); }
void CAirInfo::AddEntry(CEngine* pEngine, int nValue) { AddOrRaise(m_aItems, {nullptr, pEngine, nValue}); }
void CAirInfo::FixupLinks(const CArchive& ar) { FixUpItems(ar, m_aItems); }

void CAirInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  ar.List(m_aItems);
  // News from before version 2 has no mode and is read as news of development.
  form.SinceOrReset(2, m_nMode, kDevelopment);
}

static std::string DevelopmentLine(const CAir& air, int nResult) {
  constexpr const char* kResults[] = {"試作完成", "開発完了", "開発中止", "試作のみ"};
  // Also keeps the index inside kResults. The results that concern engines only have no wording
  // for aircraft and give an empty line.
  if (nResult < CAirInfo::kPrototypeDone || nResult > CAirInfo::kPrototypeOnly) return "";
  return Format("    %s%s%s", AirRoleNames[air.m_nRole], Quoted(air.m_strName), kResults[nResult]);
}

static std::string DevelopmentLine(const CEngine& engine, int nResult) {
  const std::string name = Quoted(engine.m_strName);
  if (nResult == CAirInfo::kFatalFlaw) return Format("    発動機%sに致命的欠陥発見", name);
  if (nResult == CAirInfo::kPutIntoUse) return Format("    発動機%s完成度%d%%で実用化", name, engine.m_nCompletion);
  return "";
}

std::vector<std::string> CAirInfo::GetLines() const {
  std::vector<std::string> lines;
  CCountLines counts;
  for (const auto& [pAir, pEngine, nValue] : m_aItems) {
    // Nothing is left to name once both links are empty.
    if (!pAir && !pEngine) continue;
    if (m_nMode == kDevelopment)
      lines.push_back(pAir ? DevelopmentLine(*pAir, nValue) : DevelopmentLine(*pEngine, nValue));
    else
      counts.Add(pAir ? pAir->m_strName : pEngine->m_strName, nValue, pAir ? "機生産" : "基生産");
  }
  return m_nMode == kDevelopment ? lines : counts.Get();
}

// ---- land weapons and chassis

void CLandInfo::AddEntry(CLand* pLand, int nValue) { AddOrRaise(m_aItems, {pLand, nullptr, nValue}); }
void CLandInfo::AddEntry(CChassis* pChassis, int nValue) { AddOrRaise(m_aItems, {nullptr, pChassis, nValue}); }
void CLandInfo::FixupLinks(const CArchive& ar) { FixUpItems(ar, m_aItems); }

void CLandInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 3);
  ar.List(m_aItems);
  // Older files leave both flags off, and GetLines then reads the items as production.
  form.SinceOrReset(2, m_bDevelopment);
  form.SinceOrReset(3, m_bMobilisation);
}

std::vector<std::string> CLandInfo::GetLines() const {
  constexpr const char* kResults[] = {"試作完成", "開発完了", "開発中止"};
  std::vector<std::string> lines;
  CCountLines counts;
  for (const auto& [pLand, pChassis, nValue] : m_aItems) {
    // Asked first, so mobilisation wins if both flags are set. Here an entry without a land weapon
    // is meaningful, as it counts war horses; in the other modes it is passed over or taken for a
    // chassis.
    if (m_bMobilisation) {
      counts.Add(pLand ? pLand->m_strName : "軍馬", nValue, "動員");
    } else if (m_bDevelopment) {
      if (!pLand) continue;
      // The value is an index into kResults, so it is tested before use.
      const bool bKnown = nValue >= kPrototypeDone && nValue <= kCancelled;
      lines.push_back(bKnown ? Format("    陸戦兵器%s%s", Quoted(pLand->m_strName), kResults[nValue]) : "");
    } else if (pLand) {
      // Japanese counts guns, vehicles and other equipment with different words.
      counts.Add(pLand->m_strName, nValue, pLand->IsGun() ? "門生産" : pLand->IsVehicle() ? "両生産" : "台生産");
    } else if (pChassis) {
      counts.Add(pChassis->m_strName, nValue, "台生産");
    }
  }
  // Has to match the order of the tests in the loop, or the list that was not filled would be
  // returned.
  return m_bDevelopment && !m_bMobilisation ? lines : counts.Get();
}

// ---- ships and their classes

static constexpr const char* kShipEvents[kShipEventCount] = {
    "竣工",           "爆撃により沈没", "砲撃により沈没", "雷撃により沈没",     "誘導弾により沈没",
    "座礁により沈没", "触雷により沈没", "爆雷により沈没", "対艦砲撃により沈没", "ﾄﾞｯｸ減少により破壊",
    "占領により破壊", "基本設計完了",   "開発終了",       "開発中止",
};

// Copies the name and class out of the ship, so the news doesn't depend on the ship afterwards.
void CShipList::AddEvent(const CShip& ship, CBase* pPlace, int nEvent) {
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  // The player's choice for commissions covers completion alone; every other event of a ship
  // follows the one for sinkings.
  const int nRecorded = nEvent == kShipCompleted ? header.m_nCommissionRecord : header.m_nSinkingRecord;
  // Any value besides these two records ships of all sizes.
  if (nRecorded == kRecordNoShips ||
      (nRecorded == kRecordLargeShips && ship.m_pClass->GetShipCategory() != kCategoryMajor))
    return;
  m_aNews.push_back({ship.GetName(), ship.m_pClass, pPlace, nEvent});
}

// News of a class isn't subject to those choices and has neither ship name nor place.
void CShipList::AddEvent(CClass* pClass, int nEvent) { m_aNews.push_back({"", pClass, nullptr, nEvent}); }

bool CShipList::HasLosses() const {
  return std::any_of(m_aNews.begin(), m_aNews.end(), [](const CShipNews& news) {
    // Relies on the order of the events: all losses lie between completion and the news of
    // classes. A new kind of loss must be placed within this range, and its text at the same
    // position in kShipEvents.
    return news.m_nEvent >= kShipSunkByBombs && news.m_nEvent <= kShipLostWithBase;
  });
}

void CShipList::FixupLinks(const CArchive& ar) {
  for (CShipNews& news : m_aNews) FixUpLinks(ar, news.m_pClass, news.m_pPlace);
}

void CShipList::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  ar.List(m_aNews);
}

std::vector<std::string> CShipList::GetLines() const {
  std::vector<std::string> lines;
  for (const CShipNews& news : m_aNews) {
    // The class may be gone and the event may come from a file, so both are checked before the
    // table is read.
    if (!news.m_pClass || news.m_nEvent < 0 || news.m_nEvent >= kShipEventCount) continue;
    const CClass& shipClass = *news.m_pClass;
    const char* pszEvent = kShipEvents[news.m_nEvent];
    if (news.m_nEvent == kShipCompleted) {
      std::string text = "    ";
      // Three forms: the type alone, the class name with 型 and the type, or, for a class with a
      // base name id and no short name, just the ship's own name.
      if (shipClass.m_bShortName)
        text += shipClass.GetTypeName();
      else if (shipClass.m_nBaseNameId == 0)
        text += shipClass.m_strName + "型" + shipClass.GetTypeName();
      text += Quoted(news.m_strName);
      if (news.m_pPlace) text += news.m_pPlace->GetName() + "にて";
      lines.push_back(text + pszEvent);
    } else if (news.m_nEvent >= kClassDesigned) {
      lines.push_back(Format("    %s%s%s", shipClass.GetTypeName(), Quoted(shipClass.m_strName), pszEvent));
    } else {
      // Padded so that types, names and causes stand in columns when several losses follow each
      // other.
      lines.push_back(Format("       %-10s %-13s %s", shipClass.GetTypeName(), news.m_strName, pszEvent));
    }
  }
  return lines;
}

// ---- technologies and oil fields

void CTechnologyInfo::AddEntry(CTechnology* pTechnology) { m_aItems.push_back({nullptr, pTechnology, 0}); }
void CTechnologyInfo::AddEntry(CBase* pOilField) { m_aItems.push_back({pOilField, nullptr, 1}); }
void CTechnologyInfo::FixupLinks(const CArchive& ar) { FixUpItems(ar, m_aItems); }

void CTechnologyInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  ar.List(m_aItems);
}

std::vector<std::string> CTechnologyInfo::GetLines() const {
  std::vector<std::string> lines;
  for (const auto& [pOilField, pTechnology, nValue] : m_aItems) {
    if (pOilField) lines.push_back(Format("    %sの油田を発見", pOilField->GetName()));
    if (pTechnology) lines.push_back(Format("    科学技術「%s」開発完了", pTechnology->m_strName));
  }
  return lines;
}
