// Materials on their way over land, on the map and in the lists: "gallery_transport_*.png".
#include "data/world/train.h"
#include "data/world/transport.h"
#include "doc/frame_link.h"
#include "frame/commands.h"
#include "gallery/campaign_play.h"
#include "gallery/gallery_session.h"
#include "orders/logistics/material_move_layout.h"
#include "orders/logistics/regular_transports.h"
#include "orders/logistics/transport_list_layout.h"
#include "ui/steps.h"

using TransportGallery = GallerySession;

// Shows materials carried over land: regular routes and their legs in the lists, the steps of
// plotting on the map, and a route of oil by rail that loses a base on its way. One test prepares
// routes in the data and posts the steps itself; the other gives the order as a player would. Both
// pick lines of the lists with Row, which takes rows 18 high and aims at the middle of one: row 2
// is clicked 45 below the top of the list.
static CPoint Row(const CRect& list, int i) { return {list.left + 20, list.top + 9 + 18 * i}; }

TEST_F(TransportGallery, FromKoreaToManchuria) {
  CBase &pusan = Base("釜山"), &mukden = Base("奉天");
  Header().m_nPhase = kPhaseTransport;
  // Everything starts without a limit, and only iron gets an amount, so the lists show both cases.
  CMaterial order(CMaterial::kNoLimit);
  order.SetAmount(kIron, 1200);
  const auto addRoute = [&](CBase& from, CBase& to, const char* pszName) {
    // The legs are plotted first; AddRegularTransport then makes a named route of them, so the two
    // calls belong together.
    PlotRegularTransportLegs(m_doc, from, to, order);
    AddRegularTransport(m_doc, pszName);
  };
  addRoute(pusan, mukden, "朝鮮縦断");
  addRoute(mukden, pusan, "満州の鉄");
  const CTransport& leg = *GetRegularTransportArray(m_doc)[1];
  // Takes away the railway section under one leg, so that the list has a leg without a train. The
  // leg is read from the array, so its ends are sure to match a plotted one.
  m_doc.GetTrainArray().RemoveAt(m_doc.GetTrainArray().FindSection(leg.m_pSource, leg.m_pDestination));
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    const auto post = [&](int nStep, CBasePoint& point) { player.Start([&] { PostStep(nStep, &point); }); };
    const auto show = [&](const char* pszName) { player.SaveScreen(std::string("gallery_transport_") + pszName); };
    player.Start([&] { m_frame.SendCommand(kCmdRegularTransports); });
    player.Click(player.GetWindow(), Row(kTransportRoutes, 1));
    player.Click(player.GetWindow(), Row(kTransportLegs, 2));
    show("list.png");
    player.Key(kKeyEscape);
    player.Start([&] { m_frame.SendCommand(kCmdMaterials); });
    show("materials.png");
    player.Key(kKeyEscape);
    post(kStepTransportRoute, mukden);
    show("leg.png");
    player.Start([&] { PostStep(kStepEndTransportRoute); });
    // The start must be posted before the target, since the second step completes what the first
    // began.
    post(kStepRailTransport, mukden);
    post(kStepRailTransportTarget, pusan);
    player.Key(kKeySpace);
    show("amounts.png");
    player.Key(kKeyEscape);
  });
}

// The oil that tankers have brought to 呉 goes on by rail, until a base on the way is lost.
TEST_F(CampaignPlay, OilGoesOnByRail) {
  // Entries of the order menus: the first sends oil by rail every turn, the second takes the
  // chosen base as its target.
  constexpr int kEveryTurnByRail = 3, kHere = 1;
  CBase &kure = Base("呉"), &osaka = Base("大阪"), &okayama = Base("岡山");
  Header().m_nPhase = kPhaseTransport;
  m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  m_desktop.Play([&](CPlayer& player) {
    const auto show = [&](const char* pszName) { player.SaveScreen(std::string("gallery_transport_") + pszName); };
    const auto list = [&] {
      player.Start([&] { m_frame.SendCommand(kCmdRegularTransports); });
      player.Click(player.GetWindow(), Row(kTransportRoutes, 1));
    };
    Order(player, kure, kEveryTurnByRail, {});
    ChooseUnit(player, osaka);
    show("oil_target.png");
    PressOrder(player, kHere);
    // One Tab for each material between iron ore and crude oil, counting on the focus being on
    // iron ore when the dialog opens.
    for (int i = kIronOre; i < kCrudeOil; ++i) player.Key(kKeyTab);
    player.Key(kKeySpace);
    show("oil_amounts.png");
    player.Click(player.GetWindow(), RectCenter(kMaterialMoveFinish.place));
    player.Key(kKeyEnter);
    show("oil_way.png");
    player.Click();  // the mouse has been put there

    list();
    // A negative height in client coordinates lies above the client area, in the title bar, where
    // a window can be dragged. It goes 250 down to uncover the map behind it.
    const CPoint title = player.GetWindow().ClientToScreen(CPoint{100, -10});
    player.Drag(title, title + CPoint{0, 250});
    show("oil_legs.png");
    player.Key(kKeyEscape);
    // The base between the two ends changes sides, which breaks the way but leaves both ends in
    // Japanese hands.
    player.Start([&] { okayama.m_nSide = kSideAllies; });
    list();
    player.Click(player.GetWindow(), Row(kTransportLegs, 1));
    player.Key(kKeySpace);
    show("oil_stopped.png");
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
  });
  // The route is still there with its old destination.
  EXPECT_EQ(GetRegularTransportArray(m_doc).GetLastDestination(), &osaka);
}
