/*
 * Runs the development of ship classes in three category lines. Opening the phase builds the queue
 * of each line from the order numbers of its classes and puts the next class to work. The base's
 * Finish() then calls Advance(), which adds points and takes a class through basic design to
 * buildable, while Cancel() ends the work earlier. State, order and points live in the CClass
 * records, and the queues merely point to them, so a change made here is at once one of the
 * document.
 */
#include "development/class_development.h"

#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"

CDevelopmentItem GetDevelopmentItem(const CClass& type) {
  return {type.m_strName, ClassStateNames[type.m_nState], type.m_nPoints, type.m_nRequiredPoints};
}

// When the phase has no news to write into, the entry is dropped, but the change of state that led
// here still stands.
static void AddNews(CKavrelDoc& doc, CClass& type, int nEvent) {
  if (CHistory* pNews = GetPhaseNews(doc, kHistoryClasses)) pNews->GetShipList().AddEvent(&type, nEvent);
}

// Looks for order 0, then 1 and so on, and ends at the first number that is missing: orders 0, 1
// and 3 give a queue of two. Of two classes with the same order, the earlier in the array is
// taken.
CClassArray GetDevelopmentQueue(const CClassArray& classes, int nCategory) {
  CClassArray queue;
  for (bool bFound = true; bFound;) {
    bFound = false;
    for (CClass* p : classes) {
      if (p->m_nCategory != nCategory || p->m_nOrder != queue.GetSize()) continue;
      queue.Add(p);
      bFound = true;
      break;
    }
  }
  return queue;
}

// State outranks place: a class under way at the end of the queue comes before an undeveloped one
// at its head.
CClass* FindCurrentDevelopment(const CClassArray& queue) {
  for (const int nState : {kClassInDevelopment, kClassBasicDesign, kClassUndeveloped})
    for (CClass* p : queue)
      if (p->m_nState == nState) return p;
  return nullptr;
}

void DevelopSubmarineFirst(const CClassArray& classes, CClass& type) {
  constexpr int kSubmarines = 1;
  type.m_nCategory = kSubmarines;
  const CClassArray others =
      Selected(classes, [&](const CClass& other) { return &other != &type && other.m_nCategory == kSubmarines; });
  const CClassArray current = Selected(others, [](const CClass& other) {
    return other.m_nState == kClassInDevelopment || other.m_nState == kClassBasicDesign;
  });
  if (current.IsEmpty()) {
    type.m_nState = kClassUndeveloped;
    type.m_nOrder = 0;
    for (const CClass* p : others) type.m_nOrder = std::max(type.m_nOrder, p->m_nOrder + 1);
    return;
  }
  // With orders 1 (under way), 2 and 3 (undeveloped), the waiting ones become 3 and 4, the new
  // class gets 1 and the displaced one 2. This must run before the displaced class is marked
  // undeveloped, or it would be moved twice.
  for (CClass* p : others)
    if (p->m_nState == kClassUndeveloped) ++p->m_nOrder;
  type.m_nState = kClassInDevelopment;
  type.m_nOrder = current[0]->m_nOrder++;
  current[0]->m_nState = kClassUndeveloped;
}

CClassDevelopment::CClassDevelopment(CKavrelDoc& doc)
    : CDevelopmentLines(doc, {kPhaseShipDevelopment, &CSinarioHeader::m_nClassPriority}) {
  for (int i = 0; i < kLines; ++i) {
    m_aLines[i].aQueue = GetDevelopmentQueue(doc.GetClassArray(), i);
    TakeNext(i);
  }
  TakePreferred(true);
  if (GetPreferred() == kNone) SetPreferred(kNone);  // nothing is kept for later
}

void CClassDevelopment::TakeNext(int nCategory) {
  CLine& line = m_aLines[nCategory];
  line.pCurrent = FindCurrentDevelopment(line.aQueue);
  if (line.pCurrent && line.pCurrent->m_nState == kClassUndeveloped) line.pCurrent->m_nState = kClassInDevelopment;
}

bool CClassDevelopment::IsDesigned(const CClass& type) const {
  // Multiplies before it divides: 25 percent of 160 points is 4000 / 100, so 40 points are enough.
  return type.m_nPoints >= type.m_nRequiredPoints * m_doc.GetSinarioHeader().GetClassDesignPercent() / 100;
}

bool CClassDevelopment::CanCancel(int nCategory) const {
  return IsAtWork(nCategory) && IsDesigned(*GetCurrentRecord(nCategory));
}

void CClassDevelopment::Cancel(int nCategory) {
  if (!CanCancel(nCategory)) return;
  CClass& type = *GetCurrentRecord(nCategory);
  // The state has to change first, because TakeNext() would otherwise find the same class again.
  type.m_nState = kClassStopped;
  AddNews(m_doc, type, kClassCancelled);
  TakeNext(nCategory);
}

void CClassDevelopment::Advance(int nCategory) {
  CClass& type = *GetCurrentRecord(nCategory);
  type.AddDevelopmentPoints(GetGain(nCategory));
  if (type.m_nState == kClassInDevelopment && IsDesigned(type)) {
    type.m_nState = kClassBasicDesign;
    AddNews(m_doc, type, kClassDesigned);
    Report("「" + type.m_strName + "」基本設計完了");
  }
  // Not an else: points that reach the full requirement at once bring both the design and the
  // completion in one phase.
  if (type.m_nState == kClassBasicDesign && type.m_nPoints >= type.m_nRequiredPoints) {
    type.m_nState = kClassBuildable;
    AddNews(m_doc, type, kClassDeveloped);
    Report("「" + type.m_strName + "」開発完了");
    TakeNext(nCategory);
  }
}
