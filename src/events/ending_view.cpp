/*
 * Puts the end of the game on the screen. OnInitialUpdate refreshes the summary, draws the
 * scenario's title into the background and has TellStory add the banner, the picture and the text
 * of the ending that FindEnding chose. What is drawn into the background stays there, so
 * DrawContents has only the summary to draw. Leaving the phase posts the step that leaves the
 * game.
 */
#include "events/ending_view.h"

#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "events/ending.h"
#include "events/ending_layout.h"
#include "platform/text.h"
#include "ui/steps.h"

namespace {

constexpr CSpot kSpots[] = {{kEndPhase, kEndingOk}};

// The names of bases are written out here: many of them have a line of their own.
void AddGoal(std::vector<std::string>& aLines, const CGoal& goal) {
  constexpr int kMostColumns = 85;
  // The goal is rebuilt without its bases so that GetLine gives just the sign and the text; the
  // bases are then added in full width, on the same line if both fit into 85 columns.
  const std::string strGoal = " " + CGoal{goal.strText, goal.bReached}.GetLine(), strBases = FullWidth(goal.strBases);
  aLines.push_back(strGoal);
  if (TextColumns(strGoal + strBases) <= kMostColumns)
    aLines.back() += strBases;
  else
    aLines.push_back(" " + strBases);
}

// Why it ended so, below the story: what has brought the defeat, or what became of each goal.
std::vector<std::string> DescribeReasons(CKavrelDoc& doc, EEndingResult result) {
  // Stays empty for peace and for an open end, and then the frame lines are left out too.
  std::vector<std::string> aLines;
  if (result == kDefeat) {
    // Every row with kDefeat requires one of three end states, so what is neither Tokyo nor
    // industry is the surrender.
    const int nEnd = doc.GetSinarioHeader().GetGameEndState();
    aLines.push_back(nEnd == kGameTokyoLost      ? " 東京が連合軍に占領された"
                     : nEnd == kGameIndustryLost ? Format(" 本土生産力が%dを下回った", kLeastHomelandProduction)
                                                 : " 日本から降伏を申し入れた");
  } else if (result == kVictory || result == kGoalsMissed) {
    for (const CGoal& goal : ReviewGoals(doc)) AddGoal(aLines, goal);
  }
  if (aLines.empty()) return {};
  constexpr const char* kFrame = "！";
  aLines.insert(aLines.begin(), kFrame);
  aLines.push_back(kFrame);
  return aLines;
}

}  // namespace

CEndingView::CEndingView() : CPhaseView("SCNEND1.bmp", kSpots) {}

void CEndingView::OnInitialUpdate() {
  constexpr int kMusic = 4;
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  m_summary.Refresh(doc, header.m_nDate);
  // Scenario numbers start at 1, the title strips at 0. A number outside the range leaves the
  // title's place black.
  if (header.m_nNumber >= 1 && header.m_nNumber <= kSinarios)
    CCanvas(GetBackground())
        .Draw(LoadPicture("scnend4.bmp"), EndingTitleStrip(header.m_nNumber - 1), kEndingTitle.TopLeft());
  TellStory(doc);
  Begin(nullptr, kMusic);
}

void CEndingView::TellStory(CKavrelDoc& doc) {
  static const CFont kFont(CFont::kMincho, 20);
  m_text.m_file = kEndText;
  m_text.m_bForwardEscape = true;
  m_text.Create(*this, kEndingText, kFont);
  const CEnding* const pEnding = FindEnding(doc);
  // Without an ending the text window exists but shows no entry, and the places of banner and
  // picture stay black.
  if (!pEnding) return;
  CCanvas background(GetBackground());
  background.Draw(LoadPicture("scnend2.bmp"), ResultBanner(pEnding->result), kEndingResult.TopLeft());
  background.Draw(LoadPicture("scnend3.bmp"), ResultPicture(pEnding->result), kEndingPicture.TopLeft());
  // Set for every result, before ShowEntry brings up the entry; with no mediator GetPeaceTalks
  // still gives usable words.
  const CPeaceTalks talks = GetPeaceTalks(doc);
  m_text.m_strCity = talks.strCity;
  m_text.m_strNation = talks.strNation;
  m_text.m_aFurtherLines = DescribeReasons(doc, pEnding->result);
  m_text.ShowEntry(pEnding->nText);
}

void CEndingView::DrawContents(CCanvas& canvas) { m_summary.Draw(canvas, kEndingSummaryRight); }

void CEndingView::EndPhase() { ::PostStep(kStepLeaveGame); }
