// The window that tells histories: which text it finds, how it breaks and frames it, and how it scrolls.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "fixtures/temporary_folder.h"
#include "info/history_text_window.h"
#include "platform/text.h"
#include "ui/steps.h"
#include "windows/test_window.h"

using testing::ElementsAre;

namespace {

// The text is written in code page 932. ASSERT_TRUE needs a function returning void and leaves
// only this helper, so the calling test runs on after a failure.
void WriteText(const CTemporaryFolder& folder, const std::string& strName, const std::string& strText) {
  const std::string bytes = ToCp932(strText);
  ASSERT_TRUE(WriteWholeFile(folder / strName, {bytes.begin(), bytes.end()}));
}

class HistoryText : public testing::Test {
 protected:
  // Twenty columns wide and five lines high, in the usual font.
  CHistoryTextWnd& Open(EHistoryFile file) {
    m_wnd.m_file = file;
    // At 8 pixels a column and 21 a line, 160 by 105 gives the twenty columns and five lines.
    m_wnd.Create(CTestWnd::Open(), {0, 0, 160, 105});
    return m_wnd;
  }

  // Members are destroyed in reverse order: the window goes before the desktop, and the folder
  // last.
  CTemporaryFolder m_folder;
  CHeadlessDesktop m_desktop;
  CHistoryTextWnd m_wnd;
};

}  // namespace

TEST_F(HistoryText, EachKindOfFileCountsItsEntriesItsOwnWay) {
  // Here a line with nothing but ? opens an entry, so ?x is ordinary text. Entries count from 0,
  // and the title before the first mark belongs to none.
  WriteText(m_folder, "clshis.txt", "題\r\n?\r\n大和\r\n?x\r\n?\r\n武蔵\r\n");
  // In this file the mark carries a heading, which isn't shown, and entries count from 1: entry 0
  // is empty. The bracketed words are replaced by the city and nation set below.
  WriteText(m_folder, "EndText.txt", "題\r\n?講和\r\n（都市名）で（国家）と講和\r\n?降伏\r\n終\r\n");

  Open(kClassHistory).ShowEntry(0);
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre("大和", "?x"));
  m_wnd.ShowEntry(1);
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre("武蔵"));
  m_wnd.ShowEntry(2);
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre()) << "the file has no such entry";

  m_wnd.m_file = kEndText;
  m_wnd.m_strCity = "東京";
  m_wnd.m_strNation = "米国";
  m_wnd.ShowEntry(1);
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre("東京で米国と講和"));
  m_wnd.ShowEntry(0);
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre());
  m_wnd.m_file = kAirHistory;
  m_wnd.ShowEntry(1);
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre()) << "there is no such file";
}

TEST_F(HistoryText, BreaksToItsWidthAndKeepsFramedLinesWhole) {
  WriteText(m_folder, "scnhis.txt",
            "?\r\nあいうえおかきくけこさし\r\n\r\n？\r\n"
            "?\r\n！\r\n期限　昭和十七年六月第一ターン\r\n！\r\nあいうえおかきくけこさしすせそたちつて\r\n");
  Open(kSinarioHistory).ShowEntry(0);
  // Twenty columns hold ten full-width characters, so twelve break into ten and two. The
  // full-width ？ is text and opens no entry.
  EXPECT_THAT(m_wnd.GetLines(), ElementsAre("あいうえおかきくけこ", "さし", "", "？"));
  EXPECT_EQ(m_wnd.GetScroll(EBar::kVertical).GetLast(), 0);
  EXPECT_EQ(m_wnd.GetScroll(EBar::kHorizontal).GetLast(), 0);

  m_wnd.ShowEntry(1);
  // The framed line needs 31 columns with its leading space and isn't broken. The frame is 32
  // wide, and the text after it breaks at that width too, after sixteen characters.
  EXPECT_THAT(m_wnd.GetLines(),
              ElementsAre("！", " 期限　昭和十七年六月第一ターン", "！", "あいうえおかきくけこさしすせそた", "ちつて"));
  EXPECT_EQ(m_wnd.GetScroll(EBar::kHorizontal).nCount, 32 * 8) << "as wide as the frame";
  EXPECT_GT(m_wnd.GetScroll(EBar::kVertical).GetLast(), 0) << "the bar below takes the fifth line's place";
}

TEST_F(HistoryText, ScrollsByKeysAndWheelAndHandsEscapeOn) {
  WriteText(m_folder, "airhis.txt", "?\r\n1\r\n2\r\n3\r\n4\r\n5\r\n6\r\n7\r\n8\r\n9\r\n10\r\n?\r\n1\r\n");
  std::vector<intptr_t> aKeys;
  CTestWnd& parent = CTestWnd::Open();
  // Returns 1 for a forwarded key, which it records, and 0 for other steps.
  parent.onStep = [&](CStep& step) { return step.nCode == kStepForwardedKey ? aKeys.push_back(step.nValue), 1 : 0; };
  m_wnd.m_file = kAirHistory;
  m_wnd.m_bForwardEscape = true;
  m_wnd.Create(parent, {0, 0, 160, 105});
  m_wnd.ShowEntry(0);
  m_wnd.SetFocus();
  const auto line = [&] { return m_wnd.GetScroll(EBar::kVertical).nPos / 21; };
  m_desktop.Play([&](CPlayer& player) {
    player.Key(kKeyDown);
    EXPECT_EQ(line(), 1);
    player.MoveTo(m_wnd);
    player.Wheel(-1);
    // A notch moves three lines. The next one would reach 7, but ten lines with five in view stop
    // at 5.
    EXPECT_EQ(line(), 4);
    player.Wheel(-1);
    EXPECT_EQ(line(), 5) << "the last line is in view";
    player.Wheel(1);
    player.Key(kKeyUp);
    EXPECT_EQ(line(), 1);
    player.Key(kKeyEscape);
    EXPECT_THAT(aKeys, ElementsAre(kKeyEscape));
  });

  // A device that splits a notch: half of it does nothing yet.
  m_wnd.OnMouseWheel(-60, {});
  EXPECT_EQ(line(), 1);
  m_wnd.OnMouseWheel(-60, {});
  EXPECT_EQ(line(), 4);
  m_wnd.ShowEntry(1);
  EXPECT_EQ(line(), 0);
}
