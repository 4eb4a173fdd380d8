/*
 * Tests the general record editor with a small record type of its own, so that no table of the
 * game is involved. The port editor hands its base class functions that add, remove and swap ports
 * in a global array, and describes its fields with their limits and dependences. The fixture fills
 * that array with four ports for each test. One test edits freely and checks that record, lists
 * and position follow at once. The other works as the player, who may leave only when the ports
 * open to him pass their checks.
 */
#include "editor/record_editor.h"

#include <gtest/gtest.h>

#include "ui/question.h"
#include "windows/test_window.h"

namespace {
struct CPort : CTracked {
  std::string m_strName;
  int m_nSize = 0;
  // The default lies within the limits for all four ports of the fixture, so only faults that a
  // test sets itself are found.
  int m_nCranes = 5;
  bool m_bJapanese = true;
  int m_nIron = 0;
  CLink<CPort> m_pNeighbour;
  void Serialize(CArchive&) {}
};

// The functions given to the editor capture nothing and find the array through this pointer, which
// the fixture sets before a test begins.
CRecordArray<CPort>* g_pPorts = nullptr;
CRecordArray<CPort> Ports() { return *g_pPorts; }

class CPortEditor : public CRecordEditor<CPort> {
 public:
  explicit CPortEditor(bool bPlayer = false)
      : CRecordEditor({Ports, [] { g_pPorts->AddNew(); }, [](int i) { g_pPorts->RemoveAt(i); },
                       [](int i, int j) { g_pPorts->Swap(i, j); }},
                      bPlayer) {}

 protected:
  // A port that isn't Japanese is closed to the player and is also left out of the checks when he
  // leaves.
  bool IsOpenToPlayer(const CPort& port) const override { return port.m_bJapanese; }
  void MakeTable() override {
    // The list ends at index 2 on purpose: two ports have size 3, which it can't show and must not
    // overwrite.
    constexpr const char* kSizes[] = {"なし", "小", "中"};
    // Locked holds for the player only; the other mode can still type a name.
    Text("名称", &CPort::m_strName).Locked();
    // Choosing a size also sets the cranes, so size 2 gives 4. Their own limits depend on the size
    // as well: a port of size 3 may have 3 to 10.
    Choice("規模", &CPort::m_nSize, kSizes, 8).Then([](CPort& port) { port.m_nCranes = 2 * port.m_nSize; });
    Number("クレーン", &CPort::m_nCranes, 4).In([](const CPort& port) { return CLimits{port.m_nSize, 10}; });
    // From 100 on the last digit must be 0, so 110 passes and 105 doesn't. A port of size 0 has
    // this field disabled.
    Number("鉄", &CPort::m_nIron, 4).In(0, 900).InTens().Needs([](const CPort& port) { return port.m_nSize; });
    Link("隣", &CPort::m_pNeighbour, Ports);
    Fact("合計", [](const CPort& port) { return std::to_string(port.m_nCranes + port.m_nIron); });
  }
};

class RecordEditors : public ::testing::Test {
 protected:
  RecordEditors() {
    SetActiveDoc(&m_doc);
    g_pPorts = &ports;
    for (const auto& [pszName, nSize] : {std::pair{"呉", 3}, {"横須賀", 3}, {"Truk", 2}, {"Rabaul", 1}})
      ports.Add(std::make_unique<CPort>(CPort{{}, pszName, nSize}));
    OpenMainFrame();
  }
  ~RecordEditors() override { SetAnswerer({}); }

  CKavrelDoc m_doc;
  CHeadlessDesktop desktop;
  CRecordArray<CPort> ports;
};
}  // namespace

TEST_F(RecordEditors, WriteEveryChangeAtOnce) {
  CRect saved;
  CInfoWindow<CPortEditor> window("エディット", saved);
  desktop.Play([&](CPlayer& player) {
    CPortEditor* pEditor = nullptr;
    player.Start([&] { pEditor = &window.Open(*desktop.GetMainWindow()); });
    CForm& form = pEditor->GetForm();
    const auto field = [&](const char* pszLabel) -> CWnd& { return pEditor->GetField(pszLabel); };
    const auto type = [&](const char* pszLabel, const char* pszText) {
      player.Start([&] { field(pszLabel).SetFocus(); });
      player.Type(pszText);
    };
    // The lambda sets the focus without selecting, so the letter is added behind the old name.
    type("名称", "X");
    EXPECT_EQ(ports[0]->m_strName, "呉X");
    EXPECT_EQ(ports[0]->m_nSize, 3) << "a value that its list doesn't know survives";
    EXPECT_EQ(form.Combo(kRecordName).GetText(), "呉X");
    // The second list is sorted by name, so it begins with Rabaul although that port was added
    // last.
    EXPECT_EQ(form.Combo(kRecordByName).GetList().GetText(0), "Rabaul");

    player.Start([&] { field("規模").SetFocus(); });
    // Home chooses size 0. The cranes follow with 2 * 0, the sum becomes 0, and the iron is
    // disabled because it needs a size.
    player.Key(kKeyHome);
    EXPECT_EQ(ports[0]->m_nCranes, 0) << "other fields follow";
    EXPECT_EQ(dynamic_cast<CEdit&>(field("クレーン")).GetText(), "0");
    EXPECT_EQ(field("合計").GetCaption(), "0");
    EXPECT_FALSE(field("鉄").IsEnabled());
    player.Start([&] { dynamic_cast<CEdit&>(field("クレーン")).SelectAll(); });
    type("クレーン", "-7");
    EXPECT_EQ(ports[0]->m_nCranes, 0) << "no rule counts with less";
    // One character is enough to find the entry that begins with it.
    type("隣", "横");
    EXPECT_EQ(ports[0]->m_pNeighbour, ports[1]);

    player.Start([&] { form.Spin(kRecordSpin).Step(1); });
    EXPECT_EQ(dynamic_cast<CEdit&>(field("名称")).GetText(), "横須賀");
    // The editor holds on to the record and not to the index: port 1 is shown, moves to 3, and the
    // editor goes with it once it is told of the change. The second swap restores the order.
    player.Start([&] { ports.Swap(1, 3), NotifyDataChanged(kBaseChanged); });
    EXPECT_EQ(pEditor->GetCurrent(), 3) << "the record has moved";
    player.Start([&] { ports.Swap(1, 3), NotifyDataChanged(kBaseChanged); });
    player.Key(kKeyPageUp);
    EXPECT_EQ(pEditor->GetCurrent(), 2);
    // Page Up goes to higher numbers and Page Down to lower ones, so from 2 the three presses give
    // 1, 0 and 0 again.
    for (int i = 0; i < 3; ++i) player.Key(kKeyPageDown);
    EXPECT_EQ(pEditor->GetCurrent(), 0) << "it stops at the end";
    player.Key(kKeyPageUp);
    player.ClickButton("UP");
    EXPECT_EQ(ports[0]->m_strName, "横須賀");
    EXPECT_EQ(pEditor->GetCurrent(), 0);
    player.ClickButton("追加");
    EXPECT_EQ(pEditor->GetCurrent(), 4);
    type("名称", "Y");
    EXPECT_EQ(ports[4]->m_strName, "Y");
    player.ClickButton("削除");
    // The last record was removed, so the editor falls back to the new last one, index 3.
    EXPECT_EQ(pEditor->GetCurrent(), 3);
    player.Start([&] { form.Edit(kRecordNumber).SelectAll(), form.Edit(kRecordNumber).SetFocus(); });
    player.Type("-1");
    EXPECT_EQ(pEditor->GetCurrent(), 3) << "no such record";
    for (int i = 0; i < 4; ++i) player.ClickButton("削除");
    EXPECT_EQ(ports.GetSize(), 0);
    EXPECT_FALSE(field("名称").IsEnabled());
    // All that needs a record is disabled in an empty table. Adding must stay possible, or there
    // would be no way out.
    for (const int nId : {kRecordNumber, kRecordName, kRecordByName, kRecordDelete, kRecordUp, kRecordDown})
      EXPECT_FALSE(form.Control(nId).IsEnabled()) << nId;
    player.ClickButton("追加");
    EXPECT_TRUE(form.Control(kRecordNumber).IsEnabled());
  });
}

TEST_F(RecordEditors, ThePlayerLeavesOnlyThroughTheChecks) {
  Log log;
  // The text is logged before the size is looked at, so the fourth question is the one that gets
  // 2. It is the question about breaking off, and 2 declines it.
  SetAnswerer([&](const CQuestion& question) { return log.push_back(question.strText), log.size() == 4 ? 2 : 1; });
  // Three faults: 12 cranes exceed the limit of 10, 105 doesn't end in 0, and 9999 exceeds 900.
  // The last is in a port that the player can't change.
  ports[1]->m_nCranes = 12;
  ports[2]->m_nIron = 105;
  ports[3]->m_bJapanese = false;
  ports[3]->m_nIron = 9999;
  CPortEditor editor(true);
  CEditorDlg dialog(nullptr, "エディット", editor);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_FALSE(dialog.CanClose());
    EXPECT_FALSE(editor.GetForm().Has(kRecordAdd));
    EXPECT_FALSE(editor.GetField("名称").IsEnabled()) << "he can only read it";
    player.ClickButton("戻る");
    EXPECT_EQ(editor.GetCurrent(), 1);
    player.Type("9");  // he stands in the field, with its text selected
    EXPECT_EQ(ports[1]->m_nCranes, 9);
    player.ClickButton("戻る");
    player.Type("110");
    player.Start([&] { editor.Show(0); });
    player.Start([&] { editor.GetField("クレーン").SetFocus(); });
    // The backspace removes the 5 and leaves 2 in the field, one less than the 3 that a port of
    // this size needs.
    player.Type("\b2");
    player.ClickButton("戻る");
    player.Type("3");
    player.Key(kKeyEscape);
    EXPECT_TRUE(dialog.IsWindow()) << "he has thought better of it";
    player.ClickButton("戻る");
    // With 3 cranes the first port passes, and the port with 9999 iron doesn't keep him.
    EXPECT_EQ(dialog.GetResult(), kOk) << "what he can't change is not held against him";
  });
  EXPECT_EQ(log, (Log{"ID:1「横須賀」のクレーンは3～10の範囲で入力してください",
                      "ID:2「Truk」の鉄が100以上の数値の時は下１桁が０になるように入力してください",
                      "ID:0「呉」のクレーンは3～10の範囲で入力してください",
                      "エディットを中断してメインタイトルへ戻ります。"}));
}
