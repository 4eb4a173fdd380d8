// A campaign, what Japan holds in it, and all that is told.
#pragma once

#include <gtest/gtest.h>

#include "data/world/sinario_header.h"
#include "diplomacy/diplomacy.h"
#include "diplomacy/nations.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "fixtures/campaign.h"

// Gives the diplomacy tests a compiled scenario and a stage that gathers each notice as text. A
// test sets up the map and nations by hand, runs the phase with Begin and Finish, and searches the
// text they return.
class CNews : public CStage {
 public:
  void Show(const CNotice& notice) override { m_strText += notice.strText + "\n"; }
  // Leaves the text empty, so each call returns only what was told since the last one.
  std::string Take() { return std::exchange(m_strText, {}); }

 private:
  std::string m_strText;
};

class Diplomacy : public testing::Test {
 protected:
  explicit Diplomacy(int nScenario = 4) {
    CompileScenario(m_doc, nScenario);
    SetActiveDoc(&m_doc);
  }
  ~Diplomacy() override { SetActiveDoc(nullptr); }

  CSinarioHeader& Header() { return m_doc.GetSinarioHeader(); }
  CNational& Nation(int n) { return GetNation(m_doc, n); }
  // The name must exist in the scenario, as the result is dereferenced at once.
  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  void Take(std::initializer_list<const char*> bases) {
    for (const char* psz : bases) Base(psz).m_nSide = kSideJapan;
  }
  void TakeRegion(int nRegion) {
    for (CBase* p : m_doc.GetBaseArray())
      if (p->m_nRegion == nRegion) p->m_nSide = kSideJapan;
  }
  // A phase in which Japan does what it is told here.
  std::string Begin() {
    // The date moves before the phase runs; Finish stays in the same turn.
    ++Header().m_nDate;
    BeginDiplomacy(m_doc, m_news);
    return m_news.Take();
  }
  std::string Finish() {
    FinishDiplomacy(m_doc, m_news);
    return m_news.Take();
  }

  CKavrelDoc m_doc;
  CNews m_news;
};
