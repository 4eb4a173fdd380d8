/*
 * Runs lists, combos, edit fields, forms and scroll bars on a headless desktop and checks how they
 * answer clicks, keys and the wheel. A test opens a screen window as the parent, fills its
 * controls and gives desktop.Play a script in which the player acts as the user. What a control
 * tells its parent arrives in OnNotice and lands in a log. Take empties that log, so an
 * expectation covers just what has happened since the Take before it. Optional callbacks let a
 * test answer keys or react from inside a notice.
 */
#include <gtest/gtest.h>

#include "platform/controls/form.h"
#include "platform/controls/list_ctrl.h"
#include "platform/controls/scroll_bar.h"
#include "platform/dialog.h"
#include "test_window.h"

namespace {
// A screen with controls, which notes what they tell it.
class CScreenWnd : public CTestWnd {
 public:
  Log log;
  std::function<EKeyAnswer(int)> onKeyToItem;
  std::function<void(int, ENotice)> onNotice;

  static CScreenWnd& Open() {
    auto& wnd = CWnd::Create<CScreenWnd>();
    wnd.CreateTop(nullptr, {100, 50, 900, 700}, {});
    return wnd;
  }
  // The entry is logged before the callback runs, so whatever the callback sets off stands after
  // its cause. Focus changes are left out, since a click that moves the focus would otherwise add
  // entries and, in the test with held controls, open a dialog.
  void OnNotice(int nId, ENotice notice) override {
    if (notice == ENotice::kFocus || notice == ENotice::kFocusLost) return;
    log.push_back(std::to_string(nId) + " " + std::to_string(static_cast<int>(notice)));
    if (onNotice) onNotice(nId, notice);
  }
  EKeyAnswer OnKeyToItem(int, const CKeyPress& key) override {
    return onKeyToItem ? onKeyToItem(key.nKey) : EKeyAnswer::kUsual;
  }
  // Lists drawn by the parent take their row height from here. The pixel positions in the tests
  // rest on it: a list 180 high shows ten rows.
  int OnMeasureItem(int) override { return 18; }
  void OnDrawItem(const CDrawItem& item) override {
    item.canvas.Fill(item.rect, item.bSelected ? kWhite : kBlack);
    if (item.nItem >= 0)
      item.canvas.Text(item.rect, std::to_string(item.nItem), FontGothic14, item.bSelected ? kBlack : kWhite);
  }
  void OnWindowClosed(CWnd& wnd) override {
    if (wnd.GetId()) log.push_back("closed " + std::to_string(wnd.GetId()));
  }
  Log Take() { return std::exchange(log, {}); }
};

// Builds an entry in the form that OnNotice logs. The two must change together or the comparisons
// fail.
std::string Told(int nId, ENotice notice) {
  return std::to_string(nId) + " " + std::to_string(static_cast<int>(notice));
}
}  // namespace

// ---- lists

TEST(Lists, TellOnlyOfWhatThePlayerSelects) {
  // The desktop is declared before the controls, so it is destroyed after them and still exists
  // while their destructors run.
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CListBox list;
  list.Create(wnd, 5, {10, 10, 200, 190});
  EXPECT_EQ(list.GetItemRect(0).Height(), 18);
  list.SetCount(3000);
  // Ten rows fit, so selecting the last one scrolls the top to 2999 - 9 = 2990. A selection made
  // by code isn't told to the parent.
  list.SetCurSel(2999);
  desktop.Play([&](CPlayer& player) {
    EXPECT_TRUE(wnd.Take().empty());
    EXPECT_EQ(list.GetTopIndex(), 2990);
    EXPECT_EQ(list.GetCurSel(), 2999);
    player.Click(list, {20, 5});
    EXPECT_EQ(list.GetCurSel(), 2990);
    EXPECT_EQ(wnd.Take(), Log{Told(5, ENotice::kSelected)});
    player.Key(kKeyUp);
    EXPECT_EQ(list.GetCurSel(), 2989);
    EXPECT_EQ(list.GetTopIndex(), 2989);
    EXPECT_EQ(wnd.Take(), Log{Told(5, ENotice::kSelected)});
    // The mouse still rests at y = 5, where row 2989 stands after the scroll. That row is selected
    // already, so kSelected doesn't come again.
    player.DoubleClick();
    EXPECT_EQ(wnd.Take(), (Log{Told(5, ENotice::kDoubleClicked)}));
    player.Wheel(-1);
    EXPECT_EQ(list.GetTopIndex(), 2990);
    list.SetCount(2);  // below the last row there is nothing to press
    // At 18 pixels a row, y = 100 would be row 5, but only rows 0 and 1 are left. y = 30 lies in
    // row 1, which spans 18 to 36.
    player.Click(list, {20, 100});
    EXPECT_EQ(list.GetCurSel(), -1);
    EXPECT_EQ(list.ItemFromPoint({20, 30}), 1);
    EXPECT_TRUE(wnd.Take().empty());
  });
}

TEST(Lists, SomeRowsMayBeHigher) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CListBox list;
  list.Create(wnd, 5, {10, 10, 200, 10 + 10 * 18});
  list.SetCount(12);
  // Row 1 now spans 18 to 54, so y = 50 is still in it and y = 55 is in row 2. Positions must be
  // added up from the single heights, not multiplied.
  for (const int i : {1, 11}) list.SetItemHeightOf(i, 36);
  EXPECT_EQ(list.GetItemRect(2).top, 18 + 36);
  EXPECT_EQ(list.ItemFromPoint({5, 50}), 1);
  EXPECT_EQ(list.ItemFromPoint({5, 55}), 2);
  list.SetCurSel(11);
  EXPECT_EQ(list.GetItemRect(11).bottom, 10 * 18) << "the last one can be scrolled into view";
  desktop.Play([&](CPlayer& player) {
    player.Click(list, {20, 10 * 18 - 30});
    EXPECT_EQ(list.GetCurSel(), 11);
    // From the top, rows 0 and 1 take 54 pixels and rows 2 to 8 the other 126, so the view of 180
    // ends exactly below row 8. Dragging 5 pixels further down must select row 9.
    player.Start([&] { list.SetItemHeightOf(10, 36), list.SetTopIndex(0); });
    player.Drag(list.ClientToScreen(CPoint{20, 5}), list.ClientToScreen(CPoint{20, 10 * 18 + 5}));
    EXPECT_EQ(list.GetCurSel(), 9) << "the first below the lower edge";
  });
}

TEST(Lists, ShowNoRowThatTheirEdgeWouldCutOff) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CListBox list;
  // The 63 pixels hold three rows and half of a fourth. That half stays bare ground and takes no
  // click.
  list.Create(wnd, 5, {10, 10, 200, 10 + 3 * 18 + 9}, CListBox::kTexts);
  list.SetTexts(std::make_shared<std::vector<std::string>>(10, "■■■"));
  const CPoint inRow{20, 3 * 18 + 5};
  const auto isSeen = [&] { return desktop.GetScreen().GetPixel(list.ClientToScreen(inRow)) != kFieldGround; };
  desktop.Play([&](CPlayer& player) {
    player.Click(list, inRow);
    EXPECT_FALSE(isSeen());
    EXPECT_EQ(list.GetCurSel(), -1);
    player.Start([&] { list.SetTopIndex(7); });
    player.Key(kKeyEnd);
    EXPECT_EQ(list.GetItemRect(9).bottom, 3 * 18);

    // Less than the space between two lines may be missing. Such a row stays below the mouse.
    player.Start([&] { list.MoveWindow({10, 10, 200, 10 + 4 * 18 - 2}), list.SetTopIndex(0); });
    EXPECT_TRUE(isSeen());
    wnd.Take();
    player.MoveTo(list.ClientToScreen(inRow));
    // Row 3 lacks only 2 of its pixels here. If the first press scrolled it fully into view, the
    // second would land on row 4 and the selection would be wrong.
    player.DoubleClick();
    EXPECT_EQ(list.GetCurSel(), 3);
    EXPECT_EQ(wnd.Take(), (Log{Told(5, ENotice::kSelected), Told(5, ENotice::kDoubleClicked)}));
  });
}

TEST(Lists, OfferTheirKeysToTheParentFirst) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CListBox list;
  list.Create(wnd, 5, {10, 10, 200, 190});
  list.SetCount(5);
  list.SetCurSel(2);
  list.SetFocus();
  std::vector<int> aKeys;
  // With kHandled the list leaves the key alone, so Down doesn't move the selection from row 2.
  wnd.onKeyToItem = [&](int nKey) { return aKeys.push_back(nKey), EKeyAnswer::kHandled; };
  desktop.Play([&](CPlayer& player) {
    for (const int nKey : {kKeyEscape, kKeyTab, kKeySpace, kKeyLeft, kKeyDown}) player.Key(nKey);
  });
  EXPECT_EQ(aKeys, (std::vector<int>{kKeyEscape, kKeyTab, kKeySpace, kKeyLeft, kKeyDown}));
  EXPECT_EQ(list.GetCurSel(), 2);
}

TEST(Lists, FindRowsByTheirBeginningAndShareTexts) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  const auto pNames = std::make_shared<const std::vector<std::string>>(
      std::vector<std::string>{"Akagi", "Kaga", "Hiryu", "Hyuga", "Haruna"});
  CListBox first, second;
  for (CListBox* p : {&first, &second}) {
    p->Create(wnd, 5, {10, 10, 200, 190}, CListBox::kTexts);
    p->SetTexts(pNames);
  }
  // The names are shared as const, so the second list needs texts of its own before it can add a
  // row. The first must not see the change.
  second.AddString("Ise");
  EXPECT_EQ(second.GetText(5), "Ise");
  EXPECT_EQ(first.GetText(0), "Akagi");
  second.DestroyWindow();
  first.SetFocus();
  desktop.Play([&](CPlayer& player) {
    player.Type("Ha");
    EXPECT_EQ(first.GetCurSel(), 4);
    // After two seconds the typed letters start anew. The search goes on behind row 4, wraps round
    // and finds Hiryu at 2 instead of Haruna again.
    player.Wait(2000);
    player.Type("H");
    EXPECT_EQ(first.GetCurSel(), 2);
    first.SetTexts(std::make_shared<const std::vector<std::string>>(std::vector<std::string>{"赤城", "加賀", "赤石"}));
    for (const int nNext : {0, 2}) {
      player.Wait(2000);
      player.Type("赤");
      EXPECT_EQ(first.GetCurSel(), nNext);
    }
  });
}

// A press on the header of a later column takes out those between it and the names; one on the names brings them back.
TEST(Lists, ColumnsCanBeTakenOutAndPutBack) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CListCtrl list;
  list.Create(wnd, 5, {10, 10, 410, 190});
  // nNumber stays with a column when its place changes, so this shows which columns are left and
  // in what order.
  auto numbers = [&] {
    std::vector<int> aNumbers;
    for (int i = 0; i < list.GetColumnCount(); ++i) aNumbers.push_back(list.GetColumn(i).nNumber);
    return aNumbers;
  };
  auto restore = [&] {
    while (list.GetColumnCount()) list.DeleteColumn(0);
    for (int i = 0; i < 7; ++i) list.InsertColumn(i, {i, "列" + std::to_string(i), 60});
  };
  restore();
  wnd.onNotice = [&](int, ENotice notice) {
    if (notice != ENotice::kColumnClicked) return;
    const int nPlace = list.GetClickedColumn();
    if (nPlace == 0) return restore();
    // Each deletion moves the rest one place to the left, so place 1 is deleted repeatedly: a
    // press on place 4 removes 1, 2 and 3 and leaves 0, 4, 5, 6. This happens inside the list's
    // own notice, so the list must bear losing columns while it is still reporting the click.
    for (int i = 1; i < nPlace; ++i) list.DeleteColumn(1);
  };
  desktop.Play([&](CPlayer& player) {
    player.Click(wnd, {10 + 4 * 60 + 30, 10 + 8});
    EXPECT_EQ(numbers(), (std::vector<int>{0, 4, 5, 6}));
    player.Click(wnd, {10 + 30, 10 + 8});
    EXPECT_EQ(numbers(), (std::vector<int>{0, 1, 2, 3, 4, 5, 6}));
    // The drag moves the right border of column 0 from 60 to 100. The widths then add up to 100 +
    // 6 * 60 = 460 in a list 400 wide, which leaves 60 to scroll.
    player.Drag(wnd.ClientToScreen(CPoint{10 + 60, 18}), wnd.ClientToScreen(CPoint{10 + 100, 18}));
    EXPECT_EQ(list.GetColumn(0).nWidth, 100);
    EXPECT_EQ(list.GetScroll(EBar::kHorizontal).GetLast(), 460 - 400);
  });
}

// ---- combos

TEST(Combos, EscapeClosesTheOpenListAndGoesNoFurther) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CComboBox combo;
  combo.Create(wnd, 7, {10, 10, 200, 200});
  combo.SetCount(40);
  combo.SetCurSel(3);
  std::vector<int> aKeys;
  wnd.onKey = [&](int nKey) { return aKeys.push_back(nKey), true; };
  desktop.Play([&](CPlayer& player) {
    player.Click(combo);
    EXPECT_TRUE(combo.IsOpen());
    // Down only moves the mark in the open list. Escape drops that choice and goes back to row 3,
    // and the parent hears of the closing alone.
    player.Key(kKeyDown);
    player.Key(kKeyEscape);
    EXPECT_FALSE(combo.IsOpen());
    EXPECT_EQ(combo.GetCurSel(), 3);
    EXPECT_TRUE(aKeys.empty());
    player.Key(kKeyEscape);
    EXPECT_EQ(aKeys, std::vector<int>{kKeyEscape});

    EXPECT_EQ(wnd.Take(), Log{Told(7, ENotice::kClosed)});
    player.Click(combo);
    // The rows begin one pixel beneath the closed combo, so four rows and 5 pixels further down is
    // row 4. The choice is told before the closing.
    player.Click(wnd, {50, 10 + combo.GetRectInParent().Height() + 1 + 18 * 4 + 5});
    EXPECT_EQ(combo.GetCurSel(), 4);
    EXPECT_EQ(wnd.Take(), (Log{Told(7, ENotice::kSelected), Told(7, ENotice::kClosed)}));
    player.Click(combo);
    player.Click(wnd, {500, 500});  // beside it: the list closes, nothing else happens
    EXPECT_FALSE(combo.IsOpen());
    EXPECT_EQ(combo.GetCurSel(), 4);
  });
}

// ---- fields

TEST(Fields, EditText) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CEdit edit;
  edit.Create(wnd, 9, {10, 10, 200, 30});
  edit.SetFocus();
  // The limit counts columns: the five wide characters typed first take 10 of the 12.
  edit.SetLimit(12);
  desktop.Play([&](CPlayer& player) {
    player.Type("戦艦やまと");
    EXPECT_EQ(edit.GetText(), "戦艦やまと");
    player.Type("abc");  // two columns are left
    EXPECT_EQ(edit.GetText(), "戦艦やまとab");
    player.Key(kKeyBackspace);
    player.Key(kKeyBackspace);
    player.Type("€");  // not in the code page
    EXPECT_EQ(edit.GetText(), "戦艦やまと");
    player.Key(kKeyHome);
    player.Key(kKeyRight, {.bShift = true});
    player.Key(kKeyRight, {.bShift = true});
    player.Key('X', {.bControl = true});
    EXPECT_EQ(edit.GetText(), "やまと");
    player.Key(kKeyEnd);
    player.Key('V', {.bControl = true});
    EXPECT_EQ(edit.GetText(), "やまと戦艦");
    // One undo takes back the whole paste, not a single character.
    player.Key('Z', {.bControl = true});
    EXPECT_EQ(edit.GetText(), "やまと");
    wnd.Take();
    // SetText tells the parent as typing does. ShowText stays silent, so filling in a value isn't
    // taken for a change by the player.
    edit.SetText("大和");
    EXPECT_EQ(wnd.Take(), Log{Told(9, ENotice::kChanged)});
    edit.ShowText("武蔵");
    EXPECT_TRUE(wnd.Take().empty());
  });
}

TEST(Fields, NumbersStandAtTheRight) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CEdit number;
  number.Create(wnd, 9, {10, 10, 110, 30}, {.bNumber = true});
  number.ShowText("1234");
  desktop.Play([&](CPlayer& player) {
    number.SetFocus();
    EXPECT_GT(number.GetCaretRect().left, 85) << "behind the last digit";
    player.Key(kKeyHome);
    // A digit is about 7 pixels wide, so 15 pixels behind the start of the number lies between 2
    // and 3, and the 0 goes in there.
    player.Click(number, number.GetCaretRect().TopLeft() + CPoint{15, 5});  // two digits further
    player.Type("0");
    EXPECT_EQ(number.GetText(), "12034");
  });
}

TEST(Fields, EditSeveralLines) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CEdit edit;
  // There are 4 pixels at each side and ten columns of 7 between them. Five wide characters fill a
  // line, so the sixth wraps and the text after the break makes a third line. The wrap is only
  // shown: GetText returns just the real break, with the carriage return taken out.
  edit.Create(wnd, 9, {10, 10, 10 + 4 + 4 + 7 * 10, 100}, {.bMultiline = true});
  edit.SetFocus();
  desktop.Play([&](CPlayer& player) {
    edit.ShowText("一二三四五六\r\n七");
    EXPECT_EQ(edit.GetText(), "一二三四五六\n七");
    EXPECT_EQ(edit.GetLineCount(), 3) << "ten columns a line";
    player.Key(kKeyDown);
    player.Key(kKeyDown);
    player.Key(kKeyEnd);
    player.Key(kKeyEnter);
    player.Type("八");
    EXPECT_EQ(edit.GetText(), "一二三四五六\n七\n八");
    for (int i = 0; i < 10; ++i) player.Key(kKeyEnter);
    EXPECT_GT(edit.GetFirstLine(), 0) << "the caret stays in view";
  });
}

TEST(Fields, TheInputMethodHasItsKeysForItself) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CDialog dialog;
  CEdit edit;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    edit.Create(dialog, 9, {10, 10, 190, 30});
    edit.SetFocus();
    player.Compose("むさし");
    EXPECT_EQ(desktop.GetHeadless().GetCaret().TopLeft(), edit.ClientToScreen(edit.GetCaretRect()).TopLeft());
    EXPECT_EQ(edit.GetText(), "");
    // During composition Enter belongs to the input method. It puts the text into the field and
    // must not reach the dialog, which the next Enter closes.
    player.Key(kKeyEnter);
    EXPECT_EQ(edit.GetText(), "むさし");
    EXPECT_TRUE(dialog.IsWindow());
    player.Key(kKeyEnter);
    EXPECT_FALSE(dialog.IsWindow());
  });
}

TEST(Fields, ASpinStepTellsAsTypingDoes) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CForm form;
  form.Create(wnd, {{EFormItem::kNumber, 20, "ID"}, {EFormItem::kEdit, 30, "名称"}});
  form.Spin(21).SetRange(0, 3);
  int nRecord = 2;
  // With false the variable goes into the field without a notice; with true the field is read back
  // into the variable.
  CDataExchange(wnd, false).Number(20, nRecord);
  EXPECT_TRUE(wnd.Take().empty());
  desktop.Play([&](CPlayer& player) {
    player.Click(form.Spin(21), {5, 3});
    EXPECT_EQ(wnd.Take(), Log{Told(20, ENotice::kChanged)});
    // The first step went from 2 to 3, the upper end, so this one goes on to 0.
    player.Click(form.Spin(21), {5, 3});
    CDataExchange(wnd, true).Number(20, nRecord);
    EXPECT_EQ(nRecord, 0) << "it wraps";
    form.Edit(20).ShowText("-");
    nRecord = 3;
    CDataExchange(wnd, true).Number(20, nRecord);
    EXPECT_EQ(nRecord, 3) << "half-typed";
    // This number doesn't fit into an int of 32 bits, yet the step must still end inside the range
    // of 0 to 3.
    form.Edit(20).ShowText("99999999999");
    player.Click(form.Spin(21), {5, 3});
    EXPECT_EQ(form.Edit(20).GetText(), "0");
    // An upper end below the lower one leaves no number to step to, so the arrows are disabled.
    form.Spin(21).SetRange(0, -1);
    EXPECT_FALSE(form.Spin(21).IsEnabled());
  });
}

TEST(Forms, ALongGroupStandsInColumns) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  std::vector<CFormItem> aItems{{EFormItem::kGroup, 0, "ドック"}};
  for (int i = 0; i < 30; ++i) {
    aItems.push_back({EFormItem::kCombo, 100 + i, "規模", 10});
    aItems.push_back({EFormItem::kCheck, 200 + i, "建設中", 0, kBeside});
  }
  aItems.push_back({EFormItem::kEndGroup});
  aItems.push_back({.kind = EFormItem::kColumns, .nId = 50, .aColumns = {{0, "艦名", 100}, {1, "数", 50, kRight}}});
  CForm form;
  const CSize size = form.Create(wnd, aItems);
  EXPECT_LE(size.cy, 640);
  // Fifteen rows go into a column: 100 to 114 stand below each other, and 115 starts again at the
  // top, to the right of the check boxes in the first column.
  const CRect first = form.Control(100).GetRectInParent(), below = form.Control(114).GetRectInParent(),
              beside = form.Control(115).GetRectInParent();
  EXPECT_EQ(beside.top, first.top);
  EXPECT_EQ(below.left, first.left);
  EXPECT_GT(beside.left, form.Control(200).GetRectInParent().right);
  EXPECT_EQ(dynamic_cast<CListCtrl&>(form.List(50)).GetColumnCount(), 2);
}

TEST(Fields, TheLabelAndTheArrowsGoWithTheirField) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CForm form;
  form.Create(wnd, {{EFormItem::kNumber, 20, "ID"}, {EFormItem::kEdit, 30, "名称"}});
  form.Enable(20, false);
  // Disabling the field must reach its arrows as well, or this press would put a number into the
  // empty field.
  desktop.Play([&](CPlayer& player) { player.Click(form.Spin(21), {5, 3}); });
  EXPECT_EQ(form.Edit(20).GetText(), "");
  form.Show(20, false);
  EXPECT_FALSE(form.Spin(21).IsVisible());
  form.Remove(20);
  EXPECT_FALSE(form.Has(21));
  EXPECT_EQ(wnd.GetChildren().size(), 2u) << "the other field and its label";
}

TEST(Fields, AChoiceMayRebuildItsForm) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CForm form;
  const auto build = [&] {
    form.Create(wnd, {{EFormItem::kCombo, 20, "種類"}, {EFormItem::kNumber, 30, "数"}});
    for (const char* pszKind : {"艦船", "航空機", "陸上兵器"}) form.Combo(20).AddString(pszKind);
  };
  build();
  const size_t nControls = wnd.GetChildren().size();
  wnd.onNotice = [&](int nId, ENotice notice) {
    // The form is rebuilt while its combo is still sending kSelected, so the combo must not rely
    // on itself after the notice. The test looks the combo up by its ID again for the same reason:
    // a reference kept from before would point to the old one.
    if (nId == 20 && notice == ENotice::kSelected) build();
  };
  desktop.Play([&](CPlayer& player) {
    player.Click(form.Combo(20));
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(form.Combo(20).GetCurSel(), -1) << "a new one";
    EXPECT_EQ(wnd.GetChildren().size(), nControls);
  });
}

// The dialog takes the release of the button, so the control must not wait for it.
TEST(Fields, AHeldControlLetsGoWhenADialogOpens) {
  CHeadlessDesktop desktop;
  CScreenWnd& wnd = CScreenWnd::Open();
  CForm form;
  form.Create(wnd, {{EFormItem::kNumber, 20, "ID"}});
  form.Edit(20).ShowText("1");
  CScrollBar bar;
  bar.Create(wnd, 30, {300, 10, 316, 200});
  bar.SetScrollInfo({100, 10});
  int nDialogs = 0;
  wnd.onNotice = [&](int, ENotice) {
    ++nDialogs;
    CDialog(&wnd).DoModal();
  };
  desktop.Play([&](CPlayer& player) {
    for (const auto& [pControl, at] : {std::pair<CWnd*, CPoint>{&form.Spin(21), {5, 3}}, {&bar, {5, 185}}}) {
      nDialogs = 0;
      player.MoveTo(*pControl, at);
      player.Press();
      // The first step opens the dialog while the button is down. A control that still took itself
      // for held would step again during this wait, or during the one after Escape, and nDialogs
      // would rise above 1.
      player.Wait(2000);
      EXPECT_EQ(nDialogs, 1);
      player.Release();
      player.Key(kKeyEscape);
      player.Wait(2000);
      EXPECT_EQ(nDialogs, 1);
    }
  });
}
