// The dialogs in which a date of the game is entered.
#include <gtest/gtest.h>

#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "editor/turn_input_dialog.h"
#include "editor/turn_set_dialog.h"
#include "fixtures/controls.h"
#include "platform/player.h"

namespace {

// The numbers pick the edit fields by their order in the dialog, so this order must match the
// dialog's.
enum EField { kYear, kMonth, kTurnOfMonth, kSerial };

std::string TextOf(const CWnd& dialog, EField field) { return GetControl<CEdit>(dialog, field).GetText(); }

void Enter(CPlayer& player, const CWnd& dialog, EField field, const std::string& strText) {
  player.Click(GetControl<CEdit>(dialog, field));
  // Selects the old text so that typing replaces it, otherwise the new digits would join the old
  // ones.
  player.Start([&] { GetControl<CEdit>(dialog, field).SelectAll(); });
  player.Type(strText);
}

}  // namespace

TEST(TurnDialogs, TheButtonDecidesWhichHalfCounts) {
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    const auto enter = [&](EField field, const std::string& strText, int nButton) {
      CTurnInputDlg dialog(nullptr, 1);
      player.Start([&] { dialog.DoModal(); });
      EXPECT_EQ(TextOf(dialog, kYear) + TextOf(dialog, kMonth) + TextOf(dialog, kTurnOfMonth), "193011");
      Enter(player, dialog, field, strText);
      player.Click(GetControl<CButton>(dialog, nButton));
      // A mark for a cancelled dialog that can't be taken for -1, which is the real answer for no
      // turn.
      return dialog.GetResult() == kOk ? dialog.m_nTurn : -100;
    };
    enum { kDateOk, kSerialOk, kNoTurn, kGiveUp };
    // A month has ten turns and turn 1 is the first of January 1930, so March begins with 2 * 10 +
    // 1 = 21.
    EXPECT_EQ(enter(kMonth, "3", kDateOk), 21);
    // The serial number was left untouched, so this button ignores the month typed and returns the
    // turn given at the start.
    EXPECT_EQ(enter(kMonth, "3", kSerialOk), 1);
    EXPECT_EQ(enter(kSerial, "500", kSerialOk), 500);
    EXPECT_EQ(enter(kSerial, "500", kNoTurn), -1);
    EXPECT_EQ(enter(kSerial, "500", kGiveUp), -100);
  });
}

TEST(TurnDialogs, DateAndNumberFollowEachOther) {
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  doc.GetSinarioHeader().m_nDate = TurnOf(1944, 6, 6);
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    CTurnSetDlg dialog(nullptr, TurnOf(1941, 5, 2));
    player.Start([&] { dialog.DoModal(); });
    const auto date = [&] {
      return TextOf(dialog, kYear) + "-" + TextOf(dialog, kMonth) + "-" + TextOf(dialog, kTurnOfMonth);
    };
    EXPECT_EQ(date(), "1941-5-2");
    // Month 13 of 1941 carries over into January 1942, and the serial number follows.
    Enter(player, dialog, kMonth, "13");
    EXPECT_EQ(date(), "1942-1-2");
    EXPECT_EQ(TextOf(dialog, kSerial), std::to_string(TurnOf(1942, 1, 2)));
    Enter(player, dialog, kYear, "1943");
    EXPECT_EQ(date(), "1943-1-2") << "the year is typed digit by digit";
    // Twelve months of ten turns make 120 a year, so 121 is the first turn of 1931.
    Enter(player, dialog, kSerial, "121");
    EXPECT_EQ(date(), "1931-1-1");
    player.Key(kKeyEscape);
    EXPECT_EQ(dialog.m_nTurn, TurnOf(1941, 5, 2));

    player.Start([&] { dialog.DoModal(); });
    // Takes m_nDate from the header of the active document, set above, and closes the dialog at
    // once with OK.
    player.ClickButton("シナリオ現ターン");
    EXPECT_EQ(dialog.GetResult(), kOk);
    EXPECT_EQ(dialog.m_nTurn, TurnOf(1944, 6, 6));

    player.Start([&] { dialog.DoModal(); });
    Enter(player, dialog, kSerial, "0");
    player.ClickButton("OK");
    EXPECT_EQ(dialog.m_nTurn, 0) << "a base that was never scouted has no date";
  });
  SetActiveDoc(nullptr);
}
