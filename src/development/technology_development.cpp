/*
 * Develops science in four lines, each a queue in a fixed order. The constructor builds the queues
 * and begins the next technology where none is under way. Advance adds the points and calls
 * Complete when the requirement is met. The line isn't moved on then: that is left to the
 * constructor of the next phase's object.
 */
#include "development/technology_development.h"

#include "data/forces/air_array.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"

CDevelopmentItem GetDevelopmentItem(const CTechnology& technology) {
  return {technology.m_strName, TechnologyStateNames[technology.m_nState], technology.m_nPoints,
          technology.m_nRequiredPoints};
}

// Up to the first place in the order that nothing has.
static CTechnologyArray GetQueue(const CTechnologyArray& technologies, int nLine) {
  // The size of the queue is the order looked for next. Orders 0, 1 and 3 give a queue of two, as
  // nothing has 2. If two share an order, the first in the array is taken and the other left out.
  CTechnologyArray aQueue;
  const auto findNext = [&]() -> CTechnology* {
    for (CTechnology* p : technologies)
      if (p->m_nSide == 0 && p->m_nLine == nLine && p->m_nOrder == aQueue.GetSize()) return p;
    return nullptr;
  };
  while (CTechnology* pNext = findNext()) aQueue.Add(pNext);
  return aQueue;
}

CTechnologyDevelopment::CTechnologyDevelopment(CKavrelDoc& doc)
    : CDevelopmentLines(doc, {kPhaseTechnologyDevelopment, &CSinarioHeader::m_nTechnologyPriority,
                              CSinarioHeader::kNoTechnologyPriority}) {
  for (int i = 0; i < kLines; ++i) {
    CLine& line = m_aLines[i];
    line.aQueue = GetQueue(doc.GetTechnologyArray(), i);
    const auto findFirst = [&](ETechnologyState state) {
      return line.aQueue.Find([=](const CTechnology& technology) { return technology.m_nState == state; });
    };
    // What is under way goes on; only without it is the first undeveloped one begun, and its state
    // is changed right here.
    line.pCurrent = findFirst(kTechnologyInDevelopment);
    if (line.pCurrent) continue;
    line.pCurrent = findFirst(kTechnologyUndeveloped);
    if (line.pCurrent) line.pCurrent->m_nState = kTechnologyInDevelopment;
  }
  TakePreferred(false);
}

bool CTechnologyDevelopment::HasUBoatAid() const { return m_doc.GetSinarioHeader().m_nUBoatAid == kAidScience; }

// The next one begins with the next phase.
void CTechnologyDevelopment::Advance(int nLine) {
  CTechnology& technology = *GetCurrentRecord(nLine);
  // GetGain alone would leave out the aid: a gain of 10 counts as 60 while it lasts.
  technology.AddDevelopmentPoints(GetGainNow(nLine));
  if (technology.m_nPoints >= technology.m_nRequiredPoints) Complete(technology);
}

// Marks the technology as finished and reports it. If its effect is in the table, the missile
// named there becomes producible; another effect changes no aircraft here.
void CTechnologyDevelopment::Complete(CTechnology& technology) {
  // Missiles whose guidance works then.
  constexpr struct {
    ETechnologyEffect effect;
    const char* pszMissile;
  } kMissiles[] = {{kEffectMissileI1A, "イ号１型甲"},
                   {kEffectMissileI1B, "イ号１型乙"},
                   {kEffectFunryu4, "奮龍４"},
                   {kEffectFunryu5, "奮龍５"}};
  if (CHistory* pNews = GetPhaseNews(m_doc, kHistoryTechnologies)) pNews->GetTechnologyInfo().AddEntry(&technology);
  technology.m_nState = kTechnologyFinished;
  // A missile that isn't among the aircraft is passed over without a message.
  for (const auto& missile : kMissiles)
    if (missile.effect == technology.m_nEffect)
      if (CAir* pAir = m_doc.GetAirArray().FindByName(missile.pszMissile))
        pAir->m_nDevelopmentState = CAir::kProducible;
  Report("「" + technology.m_strName + "」開発完了");
}
