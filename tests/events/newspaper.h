// Keeps the news that a player would read, and what the phase of events asks him: for tests, and to count them.
#pragma once

#include <string>
#include <vector>

#include "data/world/europe.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "ui/question.h"

// On any stage that plays a part of its own. Questions go on to whoever answered before.
template <class TStage>
class CNewspaper : public TStage {
 public:
  template <class... T>
  explicit CNewspaper(T&... arguments) : TStage(arguments...) {
    m_before = SetAnswerer([this](const CQuestion& question) {
      if (ActiveDoc().GetSinarioHeader().m_nPhase == kPhaseEvent) m_aNews.push_back(question.strText);
      return m_before ? m_before(question) : question.nDefault;
    });
  }
  ~CNewspaper() override { SetAnswerer(m_before); }

  void Show(const CNotice& notice) override {
    m_aNews.push_back(notice.nEuropeEvent < 0 ? notice.strText : GetEuropeEvent(notice.nEuropeEvent).pszName);
  }
  std::vector<std::string> Take() { return std::exchange(m_aNews, {}); }

 private:
  std::vector<std::string> m_aNews;
  CAnswerer m_before;
};
