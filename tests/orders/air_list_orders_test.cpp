// The order in which aircraft are serviced, and that of their standing transfers.
#include "data/forces/air_force.h"
#include "data/forces/land.h"
#include "doc/frame_link.h"
#include "doc/world_of_bases.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "orders/air/auto_air_move_layout.h"
#include "orders/air/base_air_order_dialog.h"
#include "orders/air/base_air_order_layout.h"
#include "sinario/session.h"
#include "ui/steps.h"

namespace {

// Each type and transfer is told apart by a number the test gives it, so a change of order can be
// read as a list of numbers.
class AirListOrders : public Session {
 protected:
  AirListOrders() {
    for (CBase* p : {&m_base, &m_other}) p->m_ptPos = {500, 300};
    m_base.m_strName = "ﾗﾊﾞｳﾙ";
    m_other.m_strName = "ﾄﾗｯｸ";
    Header().m_nPhase = kPhaseMaintenance;
    // The comma keeps the text in m_strTold and then returns m_nAnswer, so a test must set its
    // answer before the press that asks.
    SetAnswerer([this](const CQuestion& question) { return m_strTold = question.strText, m_nAnswer; });
  }

  CAir& AddAir(int nMaintenancePoints, int nUsed) {
    CAir& air = m_doc.AddAir();
    air.m_nMaintenancePoints = nMaintenancePoints;
    // The count of used aircraft doubles as the mark of the type, which Order() reads back. Give
    // each type of a test its own number.
    m_base.m_AirList.Of(&air).m_nUsed = nUsed;
    return air;
  }
  std::vector<int> Order() const {
    std::vector<int> aCounts;
    for (const CAirEntry& entry : m_base.m_AirList) aCounts.push_back(entry.m_nUsed);
    return aCounts;
  }
  void AddTransfer(CAir& air, int nCount) {
    CAirForce& unit = m_doc.GetAutoAirForce().AddNew();
    unit.m_pStart = &m_base;
    unit.m_pEnd = &m_other;
    unit.m_aSlots[0] = {&air, 0, nCount};
  }
  std::vector<int> Transfers() {
    std::vector<int> aCounts;
    for (const CAirForce* p : m_doc.GetAutoAirForce()) aCounts.push_back(p->m_aSlots[0].m_nCount);
    return aCounts;
  }

  // These references are bound before the constructor's body runs, which is why it can already use
  // them.
  CBase& m_base = m_doc.AddBase();
  CBase& m_other = m_doc.AddBase();
  std::string m_strTold;
  int m_nAnswer = 1;
};

}  // namespace

TEST_F(AirListOrders, MaintenanceServesTheFirstFirst) {
  CAir &first = AddAir(4, 5), &second = AddAir(3, 10), &undemanding = AddAir(0, 7);
  CAirList list = m_base.m_AirList;
  // With 30 points the first type takes 5 x 4 = 20, and the 10 left serve 3 of the second at 3
  // each. Aircraft that need no points are all serviced, even when there are none to spend.
  EXPECT_EQ(ForecastService(list, 30), (std::vector{5, 3, 7}));
  list.SwapEntries(0, 1);
  // Now the ten at 3 points come first and use up all 30, so nothing is left for the other type.
  EXPECT_EQ(ForecastService(list, 30), (std::vector{10, 0, 7}));
  EXPECT_EQ(ForecastService(list, 0), (std::vector{0, 0, 7}));
  EXPECT_EQ(list[0].m_pType, &second);
  EXPECT_EQ(list[1].m_pType, &first);
  EXPECT_EQ(list[2].m_pType, &undemanding);
}

TEST_F(AirListOrders, ThePlayerSortsTheAircraftOfABase) {
  for (int i = 1; i <= 4; ++i) AddAir(1, i);
  m_desktop.Play([&](CPlayer& player) {
    // Opens the dialog, selects a row by clicking its middle (rows are 18 pixels high), presses
    // the buttons and closes with the key. The base keeps its order from one call to the next.
    const auto order = [&](int nRow, std::initializer_list<CSpotLayout> buttons, int nKey) {
      player.Start([&] { PostStep(kStepBaseAirOrder, &m_base); });
      CWnd& dialog = player.GetWindow();
      player.Click(dialog, kBaseAirOrderRows.TopLeft() + CPoint{20, 18 * nRow + 9});
      for (const CSpotLayout& button : buttons) player.Click(dialog, RectCenter(button.place));
      player.Key(nKey);
      EXPECT_EQ(&player.GetWindow(), &m_frame);
      return Order();
    };
    // Top brings 3 to the front and Up can't move it further. Escape drops the change, and the
    // same presses with Enter keep it.
    EXPECT_EQ(order(2, {kBaseAirOrderTop, kBaseAirOrderUp}, kKeyEscape), (std::vector{1, 2, 3, 4}));
    EXPECT_EQ(order(2, {kBaseAirOrderTop, kBaseAirOrderUp}, kKeyEnter), (std::vector{3, 1, 2, 4}));
    // From 3, 1, 2, 4 the 1 goes to the bottom, Down does nothing there, and Up puts it before the
    // 4.
    EXPECT_EQ(order(1, {kBaseAirOrderBottom, kBaseAirOrderDown, kBaseAirOrderUp}, kKeyEnter),
              (std::vector{3, 2, 1, 4}));
    EXPECT_EQ(order(0, {kBaseAirOrderDown}, kKeyEnter), (std::vector{2, 3, 1, 4}));
  });
}

TEST_F(AirListOrders, TransfersAreSortedAndCancelledAtOnce) {
  const CFrameCommand& command = *FindFrameCommand(kCmdAutoAirMoves);
  EXPECT_FALSE(command.pCanRun(m_frame)) << "there is none";
  CAir& air = AddAir(1, 1);
  for (const int n : {-1, 2, 3}) AddTransfer(air, n);
  Header().m_nPhase = kPhaseChassisProduction;
  EXPECT_FALSE(command.pCanRun(m_frame));
  Header().m_nPhase = kPhasePatrol;
  EXPECT_TRUE(command.pCanRun(m_frame));
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { command.pRun(m_frame); });
    CWnd& dialog = player.GetWindow();
    const auto press = [&](const CSpotLayout& button) { player.Click(dialog, RectCenter(button.place)); };
    // The first transfer is selected at the start, so Up changes nothing and Down moves the -1
    // behind the 2.
    press(kAutoAirMoveUp);
    press(kAutoAirMoveDown);
    EXPECT_EQ(Transfers(), (std::vector{2, -1, 3}));
    player.Wait(1000);
    press(kAutoAirMoveDown);
    EXPECT_EQ(Transfers(), (std::vector{2, 3, -1}));
    // Any transfer is cancelled only after a question: answer 2 leaves all three, answer 1 removes
    // the selected one.
    m_nAnswer = 2;
    press(kAutoAirMoveCancel);
    EXPECT_EQ(m_strTold, "ﾗﾊﾞｳﾙからﾄﾗｯｸへの自動移動を解除します。\nよろしいですか？");
    EXPECT_EQ(Transfers().size(), 3u);
    m_nAnswer = 1;
    press(kAutoAirMoveCancel);
    EXPECT_EQ(Transfers(), (std::vector{2, 3}));
    press(kAutoAirMoveUp);
    EXPECT_EQ(Transfers(), (std::vector{3, 2})) << "the new last one was selected";
    // The selected 3 goes first, then the 2. With the list empty the dialog closes by itself,
    // which the next check relies on.
    press(kAutoAirMoveCancel);
    press(kAutoAirMoveCancel);
    EXPECT_EQ(&player.GetWindow(), &m_frame);
  });
  EXPECT_TRUE(Transfers().empty());
}
