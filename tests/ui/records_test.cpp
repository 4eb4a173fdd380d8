/*
 * Checks that a record list keeps its order, columns and selection when its window closes and when
 * records go. The view takes its records from g_pPorts and its setup from g_state, which both
 * outlive a window. A test therefore points g_pPorts at its own ports before opening one, and
 * resets g_state at the end so that the next test starts afresh.
 */
#include <gtest/gtest.h>

#include "fixtures/menus.h"
#include "platform/text.h"
#include "ui/info_frame.h"
#include "ui/question.h"
#include "ui/record_list.h"
#include "windows/test_window.h"

namespace {
struct CPort : CTracked {
  std::string strName;
  int nSize = 0;
  void Serialize(CArchive&) {}
};

// Each order is returned as a new array, and the ports it was made from stay as they stood.
class CPortArray : public CRecordArray<CPort> {
 public:
  CPortArray InOrder() const { return *this; }
  CPortArray SortByName() const {
    CPortArray sorted(*this);
    sorted.StableSort([](const CPort& a, const CPort& b) { return CompareText(a.strName, b.strName) < 0; });
    return sorted;
  }
  CPortArray SortBySize() const {
    // The key is negative so that the largest port comes first.
    return SortedBy(*this, [](const CPort& port) { return -port.nSize; });
  }
};

CPortArray MakePorts() {
  CPortArray ports;
  // The first pair is written out to give the list its type; the others follow it.
  for (const auto& [pszName, nSize] : {std::pair{"呉", 3}, {"横須賀", 3}, {"Truk", 2}, {"Rabaul", 1}})
    ports.Add(std::make_unique<CPort>(CPort{{}, pszName, nSize}));
  return ports;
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
    auto open = [&] { player.Start([&] { pView = &window.Open(frame); }); };
    open();
    player.Click(pView->GetList(), {20, 5});
    player.Key(kKeyEnter);
    player.DoubleClick();
    EXPECT_EQ(pView->opened, (Log{"呉", "呉"}));
    // In stored order, one step back from the first port is the last.
    EXPECT_EQ(pView->GetNeighbour(ports[0], -1), ports[3]) << "it goes round";

    player.Start([&] { pView->OnCommand(GetMenuCommand(*pView, "名前順")); });
    EXPECT_EQ(pView->GetNeighbour(ports[3], 1), ports[2]);
    EXPECT_TRUE(pView->GetTopWindow()->AskCommand(GetMenuCommand(*pView, "名前順")).bChecked);
    player.Click(pView->GetList(), {20, 5});

    // A press on the third heading takes out what stands before it.
    const int nColumn = FontGothic16.GetColumnWidth();
    // Headings stand at the top of the list's window, so this counts from the window and not from
    // its client area. Past 13 and 6 characters, 3 more reach into the third heading.
    player.Click(pView->GetList().GetWindowRect().TopLeft() + CPoint{(13 + 6 + 3) * nColumn, 10});
    EXPECT_EQ(pView->GetList().GetColumnCount(), 3);
    player.Key(kKeyEscape);
    EXPECT_FALSE(window.IsOpen());

    // The port removed isn't the selected one. Selection goes by port and not by row number, so
    // Enter opens Rabaul without a new click.
    ports.RemoveAt(0);  // while it is closed
    open();
    EXPECT_EQ(pView->GetList().GetCount(), 3);
    EXPECT_EQ(pView->GetList().GetColumnCount(), 3);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->opened, Log{"Rabaul"}) << "still by name, with the same port selected";
    player.Click(pView->GetList().GetWindowRect().TopLeft() + CPoint{10, 10});
    EXPECT_EQ(pView->GetList().GetColumnCount(), 4);

    // True comes first, because the order by name must still be there when the second round shows
    // that a reset drops it.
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
    player.Start([&] { window.Open(frame); });
    CPortListView& view = *window.Get();
    // Sorting by size works on the order by name and leaves equal sizes alone: 横須賀 and 呉 both have
    // 3 and stay as the names put them.
    for (const char* pszOrder : {"名前順", "港湾順"})
      player.Start([&] { view.GetTopWindow()->SendCommand(GetMenuCommand(view, pszOrder)); });
    EXPECT_EQ(view.GetNeighbour(ports[1], 1), ports[0]) << "by name within a size";
    // Removal and notice share one step, so the view handles no input between them with an array
    // that has changed unannounced.
    player.Start([&] {
      ports.RemoveAt(2);
      NotifyDataChanged(kBaseChanged);
    });
    EXPECT_EQ(view.GetList().GetCount(), 3);
    EXPECT_EQ(view.GetNeighbour(ports[1], 1), ports[0]);
    // With false the order built in two steps survives the reopening, and 呉 still follows 横須賀.
    // With true only the sorting by size is applied, to the ports as stored: 呉, 横須賀, Rabaul.
    for (const bool bOutlivesGame : {false, true}) {
      g_state.bOutlivesGame = bOutlivesGame;
      player.Start([&] { window.Close(); });
      player.Start([&] { window.Open(frame); });
      EXPECT_EQ(window.Get()->GetNeighbour(ports[1], 1), ports[bOutlivesGame ? 2 : 0]) << "else as they stood";
    }
    window.Close();
  });
  g_state = {};
}
