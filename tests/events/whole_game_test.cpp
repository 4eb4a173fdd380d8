// The longest game, from September 1939 on: what happens when nobody looks is what the player reads. With
// NEWS_TURNS=990 until its last turn.
#include "data/world/national.h"
#include "events/event_view.h"
#include "events/events.h"
#include "events/newspaper.h"
#include "fixtures/campaign.h"
#include "fixtures/read_number.h"
#include "phases/phase_driver.h"
#include "phases/phase_work.h"
#include "platform/random.h"
#include "scenario_compiler/texts.h"

namespace {

// Plays the same scenario twice. PlayUnseen runs the event phase directly, with a newspaper as its
// stage, while PlaySeen goes through the real frame with keys and reads what its windows show. The
// test then compares both lists of news entry by entry.
class WholeGame : public Session {
 protected:
  using CNews = std::vector<std::string>;

  // With the truce that lets the war in Europe go on.
  static void Open(CKavrelDoc& doc) {
    SetActiveDoc(&doc);
    CompileScenario(doc, 3);
    doc.GetNational(kNationSovietUnion)->m_nState = kNeutralNation;
  }
  static void BeginTurn(CKavrelDoc& doc) {
    doc.GetSinarioHeader().NextTurn();
    // Seeding by the date gives both games the same dice in a turn, however many random numbers
    // the windows have used up before.
    SeedRandom(doc.GetSinarioHeader().m_nDate);
  }

  static CNews PlayUnseen(int nTurns) {
    CKavrelDoc doc;
    Open(doc);
    doc.GetSinarioHeader().m_nPhase = kPhaseEvent;
    CNewspaper<CStage> paper;
    for (int i = 0; i < nTurns; ++i) {
      StartTurn(doc);
      BeginTurn(doc);
      RunEventPhase(doc, paper);
    }
    return paper.Take();
  }

  CNews PlaySeen(int nTurns) {
    WriteTextFiles(ProgramFolder);
    WriteWholeFile(m_folder / "kv3bgm2.mid", {});
    Open(m_doc);
    CNews news;
    CAnswerer box;
    // The box is the answerer that was there before. The function holds it by reference, since it
    // is known only after SetAnswerer returns.
    box = SetAnswerer([&](const CQuestion& question) {
      if (m_frame.IsShowing(kScreenEvents)) news.push_back(question.strText);
      return box(question);
    });
    m_desktop.Play([&](CPlayer& player) {
      const std::string strBanner = "ターン開始";
      Header().m_nPhase = kPhaseTurnEnd;
      player.Start([&] { AdvancePhase(m_doc); });
      for (int i = 1; i <= nTurns; ++i) {
        ASSERT_EQ(Title(player), strBanner);
        BeginTurn(m_doc);
        // Left out on the last turn, so that the game does not run on into one more.
        if (i < nTurns) Header().m_nPhase = kPhaseTurnEnd;  // the next turn follows at once
        player.Key(kKeyEnter);
        // One key for each round: Enter for a question, which has a window of its own, and Space
        // for a notice in the frame. A notice is read before its key, because the key takes it
        // away; the text of a question has been kept by the answerer.
        while (m_frame.IsShowing(kScreenEvents) && Title(player) != strBanner) {
          const bool bQuestion = &player.GetWindow() != &m_frame;
          if (!bQuestion) news.push_back(ReadNotice());
          player.Key(bQuestion ? kKeyEnter : kKeySpace);
          player.Wait(100);
        }
      }
    });
    return news;
  }

  // What stands in the box below the picture.
  std::string ReadNotice() {
    std::string strText;
    for (const CWnd* pChild : m_frame.GetActiveView()->GetChildren())
      if (const auto* const pText = dynamic_cast<const CHistoryTextWnd*>(pChild))
        for (const std::string& strLine : pText->GetLines()) strText += strLine;
    return strText;
  }
};

TEST_F(WholeGame, TellsThePlayerWhatHappensUnseen) {
  const int nTurns = ReadNumber("NEWS_TURNS", 40);
  SetAnswerer({});  // each question has its default
  CNews unseen = PlayUnseen(nTurns);
  EXPECT_GE(unseen.size(), size_t(nTurns));
  InstallMessageBox();
  CNews seen = PlaySeen(nTurns);
  EXPECT_EQ(seen.size(), unseen.size());
  // Stops at the first entry that differs, as those after it would mostly be shifted.
  for (size_t i = 0; i < std::min(seen.size(), unseen.size()) && !HasFailure(); ++i) {
    // The window breaks lines in its own places, so breaks and spaces are taken out of both texts.
    for (std::string* p : {&seen[i], &unseen[i]})
      for (const char* pszGap : {"\n", " "}) ReplaceAll(*p, pszGap, "");
    // The window may show more after the text, but must begin with it.
    EXPECT_TRUE(seen[i].starts_with(unseen[i])) << seen[i] << "\n" << unseen[i];
  }
}

}  // namespace
