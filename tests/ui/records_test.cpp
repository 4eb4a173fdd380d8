#include <gtest/gtest.h>

#include "fixtures/menus.h"
#include "platform/text.h"
#include "ui/info_frame.h"
#include "ui/question.h"
#include "ui/record_editor.h"
#include "ui/record_list.h"
#include "windows/test_window.h"

namespace {
struct CPort : CTracked {
  std::string strName;
  int nSize = 0;
  void Serialize(CArchive&) {}
};

class CPortArray : public CRecordArray<CPort> {
 public:
  CPortArray InOrder() const { return *this; }
  CPortArray SortByName() const {
    CPortArray sorted(*this);
    sorted.StableSort([](const CPort& a, const CPort& b) { return CompareText(a.strName, b.strName) < 0; });
    return sorted;
  }
  CPortArray SortBySize() const {
    return SortedBy(*this, [](const CPort& port) { return -port.nSize; });
  }
};

CPortArray MakePorts() {
  CPortArray ports;
  for (const auto& [pszName, nSize] : {std::pair{"呉", 3}, {"横須賀", 3}, {"Truk", 2}, {"Rabaul", 1}})
    ports.Add(std::make_unique<CPort>(CPort{{}, pszName, nSize}));
  return ports;
}

CFrameWnd& OpenMainFrame() {
  auto& frame = CWnd::Create<CFrameWnd>();
  frame.CreateTop(nullptr, {0, 0, 1000, 700}, {});
  Desktop().SetMainWindow(frame);
  return frame;
}
}  // namespace

// ---- list windows

namespace {
CPortArray* g_pPorts = nullptr;
CRecordListState<CPortArray> g_state;
constexpr CReportColumn kColumns[] = {{"名前", 13, kLeft}, {"規模", 6}, {"二倍", 6}, {"三倍", 6}};

class CPortListView : public CRecordListView<CPortArray> {
 public:
  CPortListView()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", &CPortArray::InOrder},
                         {"名前順", &CPortArray::SortByName},
                         {"港湾順", &CPortArray::SortBySize}}) {}
  Log opened;
  CListCtrl& GetList() { return m_list; }

  const CPortArray& GetRecords() const override { return *g_pPorts; }
  CListRow GetCells(const CPort& port) const override {
    const int n = port.nSize;
    return {{port.strName, std::to_string(n), std::to_string(2 * n), std::to_string(3 * n)}};
  }
  void OpenRecord(CPort& port) override { opened.push_back(port.strName); }
};
}  // namespace

TEST(RecordLists, KeepWhatThePlayerHasSetUp) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame();
  CPortArray ports = MakePorts();
  g_pPorts = &ports;
  CRect saved;
  CInfoWindow<CPortListView> window("港", saved);
  desktop.Play([&](CPlayer& player) {
    CPortListView* pView = nullptr;
    auto open = [&] { player.Start([&] { pView = &window.Open(frame, nullptr); }); };
    open();
    player.Click(pView->GetList(), {20, 5});
    player.Key(kKeyEnter);
    player.DoubleClick();
    EXPECT_EQ(pView->opened, (Log{"呉", "呉"}));
    EXPECT_EQ(pView->GetNeighbour(ports[0], -1), ports[3]) << "it goes round";

    player.Start([&] { pView->OnCommand(GetMenuCommand(*pView, "名前順")); });
    EXPECT_EQ(pView->GetNeighbour(ports[3], 1), ports[2]);
    EXPECT_TRUE(pView->GetTopWindow()->AskCommand(GetMenuCommand(*pView, "名前順")).bChecked);
    player.Click(pView->GetList(), {20, 5});

    // A press on the third heading takes out what stands before it.
    const int nColumn = FontGothic16.GetColumnWidth();
    player.Click(pView->GetList().GetWindowRect().TopLeft() + CPoint{(13 + 6 + 3) * nColumn, 10});
    EXPECT_EQ(pView->GetList().GetColumnCount(), 3);
    player.Key(kKeyEscape);
    EXPECT_FALSE(window.IsOpen());

    ports.RemoveAt(0);  // while it is closed
    open();
    EXPECT_EQ(pView->GetList().GetCount(), 3);
    EXPECT_EQ(pView->GetList().GetColumnCount(), 3);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->opened, Log{"Rabaul"}) << "still by name, with the same port selected";
    player.Click(pView->GetList().GetWindowRect().TopLeft() + CPoint{10, 10});
    EXPECT_EQ(pView->GetList().GetColumnCount(), 4);

    for (const bool bOutlivesGame : {true, false}) {
      g_state.bOutlivesGame = bOutlivesGame;
      player.Key(kKeyEscape);
      ResetRecordLists();
      open();
      EXPECT_EQ(pView->GetTopWindow()->AskCommand(GetMenuCommand(*pView, "名前順")).bChecked, bOutlivesGame);
    }
    pView->GetTopWindow()->PostClose();
  });
  g_state = {};
}

TEST(RecordLists, KeepTheirOrderWhenARecordGoes) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame();
  CPortArray ports = MakePorts();
  g_pPorts = &ports;
  CRect saved;
  CInfoWindow<CPortListView> window("港", saved);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { window.Open(frame, nullptr); });
    CPortListView& view = *window.Get();
    for (const char* pszOrder : {"名前順", "港湾順"})
      player.Start([&] { view.GetTopWindow()->SendCommand(GetMenuCommand(view, pszOrder)); });
    EXPECT_EQ(view.GetNeighbour(ports[1], 1), ports[0]) << "by name within a size";
    player.Start([&] {
      ports.RemoveAt(2);
      NotifyDataChanged(kBaseChanged);
    });
    EXPECT_EQ(view.GetList().GetCount(), 3);
    EXPECT_EQ(view.GetNeighbour(ports[1], 1), ports[0]);
    view.GetTopWindow()->PostClose();
  });
  g_state = {};
}

// ---- editors

namespace {
class CPortEditView : public CRecordEditView {
 public:
  static constexpr int kName = 2034;
  static constexpr int kSize = 2035;

  std::vector<CFormItem> GetFields() const override {
    return {{EFormItem::kEdit, kName, "名称", 20}, {EFormItem::kCombo, kSize, "規模", 8}};
  }
  void FillForm() override {
    for (const char* pszSize : {"なし", "小", "中"}) GetForm().Combo(kSize).AddString(pszSize);
  }
  void Exchange(CDataExchange& dx, int i) override {
    dx.Text(kName, (*g_pPorts)[i]->strName);
    dx.Selection(kSize, (*g_pPorts)[i]->nSize);
  }
  int GetRecordCount() const override { return g_pPorts->GetSize(); }
  std::string GetRecordName(int i) const override { return (*g_pPorts)[i]->strName; }
  void AddRecord() override { g_pPorts->AddNew(); }
  void RemoveRecord(int i) override { g_pPorts->RemoveAt(i); }
  void SwapRecords(int i, int j) override { g_pPorts->Swap(i, j); }
  std::string CheckRecord(int i) const override {
    return GetRecordName(i).empty() ? QuoteName(i) + "の名称がありません" : "";
  }
  int GetBackStep() const override { return 2; }
};
}  // namespace

TEST(RecordEditors, WriteEveryChangeAtOnce) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame();
  CPortArray ports = MakePorts();
  g_pPorts = &ports;
  CRect saved;
  CInfoWindow<CPortEditView> window("エディット", saved);
  desktop.Play([&](CPlayer& player) {
    CPortEditView* pView = nullptr;
    player.Start([&] { pView = &window.Open(frame, nullptr); });
    CForm& form = pView->GetForm();
    player.Start([&] { form.Edit(CPortEditView::kName).SetFocus(); });
    player.Type("X");
    EXPECT_EQ(ports[0]->strName, "呉X");
    EXPECT_EQ(ports[0]->nSize, 3) << "a value that its list doesn't know survives";
    EXPECT_EQ(form.Combo(kRecordName).GetText(), "呉X");

    player.Start([&] { form.Spin(kRecordSpin).Step(1); });
    EXPECT_EQ(form.Edit(CPortEditView::kName).GetText(), "横須賀");
    player.Key(kKeyPageUp);
    EXPECT_EQ(pView->GetCurrent(), 2);
    for (int i = 0; i < 3; ++i) player.Key(kKeyPageDown);
    EXPECT_EQ(pView->GetCurrent(), 0) << "it stops at the end";
    player.Key(kKeyPageUp);
    player.ClickButton("UP");
    EXPECT_EQ(ports[0]->strName, "横須賀");
    EXPECT_EQ(pView->GetCurrent(), 0);
    player.ClickButton("追加");
    EXPECT_EQ(pView->GetCurrent(), 4);
    player.Start([&] { form.Edit(CPortEditView::kName).SetFocus(); });
    player.Type("Y");
    EXPECT_EQ(ports[4]->strName, "Y");
    player.ClickButton("削除");
    EXPECT_EQ(ports.GetSize(), 4);
    EXPECT_EQ(pView->GetCurrent(), -1);
    player.Type("Z");  // goes nowhere
  });
}

TEST(RecordEditors, ThePlayerLeavesOnlyThroughTheChecks) {
  class CMainFrame : public CFrameWnd {
   public:
    Log log;
    intptr_t OnStep(CStep& step) override { return log.push_back(std::to_string(step.nCode)), 0; }
  };
  CHeadlessDesktop desktop;
  auto& frame = CWnd::Create<CMainFrame>();
  frame.CreateTop(nullptr, {0, 0, 1000, 700}, {});
  desktop.SetMainWindow(frame);
  CPortArray ports = MakePorts();
  ports[2]->strName.clear();
  g_pPorts = &ports;
  SetAnswerer([&](const CQuestion& question) { return frame.log.push_back(question.strText), 1; });
  desktop.Play([&](CPlayer& player) {
    CPortEditView* pView = nullptr;
    player.Start([&] {
      CRect saved;
      auto& editor = CWnd::Create<CInfoFrame>(saved, CSize{});
      editor.Open(frame, "エディット");
      pView = &editor.CreateView<CPortEditView>(nullptr);
      pView->m_bUserEdit = true;
      pView->OnInitialUpdate();
      editor.Place(frame);
    });
    EXPECT_FALSE(pView->GetForm().Has(kRecordAdd));
    player.ClickButton("戻る");
    EXPECT_EQ(pView->GetCurrent(), 2);
    ports[2]->strName = "Truk";
    player.ClickButton("戻る");
    player.ClickButton("エディット中断");
    pView->GetTopWindow()->DestroyWindow();
  });
  EXPECT_EQ(frame.log,
            (Log{"ID:2「」の名称がありません", "2", "エディットを中断してメインタイトルへ戻ります。", "12"}));
  SetAnswerer({});
}
