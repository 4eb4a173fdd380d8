// A fleet is sent to sea: "gallery_voyage*.png".
#include "doc/frame_link.h"
#include "gallery/gallery_session.h"
#include "ui/steps.h"

using VoyageGallery = GallerySession;

// Follows a fleet in port through the choice of a voyage: by a stored route, by plotting one on
// the map, and by the selection at the port. The steps are posted as the map would post them, and
// nothing is confirmed to the end.
TEST_F(VoyageGallery, FromPortToPort) {
  Header().m_nPhase = kPhaseOperations;
  m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  CForce& fleet = Fleet("比島攻略隊");
  CBase& port = *fleet.m_pLink->AsBase();
  // One is too long, one leads to a port that isn't ours.
  for (const auto& [pszEnd, nWay] : {std::pair("ｻｲﾊﾟﾝ", 0), std::pair("ｻｲﾊﾟﾝ", 400), std::pair("ﾏﾆﾗ", 0)}) {
    CRute& rute = m_doc.AddRute();
    rute.m_pStart = &port;
    rute.m_pEnd = &Base(pszEnd);
    // The middle point bends the route: with 0 it lies 60 right and 90 below the port, with 400 it
    // lies 340 left and 490 below, which makes that route far longer.
    rute.m_aPoints = {port.m_ptPos, {port.m_ptPos.x + 60 - nWay, port.m_ptPos.y + 90 + nWay}, {600, 400}};
    rute.m_strName = rute.GetEndsText();
  }
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { PostStep(kStepFleetSettings, &fleet); });
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_voyage_kinds.png");
    player.Type("3");
    player.SaveScreen("gallery_voyage_rutes.png");
    // The last route in the list is the one that ends in a lost port.
    for (const int nKey : {kKeyEnd, kKeyEnter}) player.Key(nKey);
    player.SaveScreen("gallery_voyage_lost_port.png");
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    player.Type("1");
    player.Click(*m_frame.GetActiveView(), port.m_ptPos + CPoint{6, 14});
    player.SaveScreen("gallery_voyage_plot.png");
    player.Start([&] { PostStep(kStepPlotOn); });
    player.Click(*m_frame.GetActiveView(), port.m_ptPos + CPoint{1, 2});
    player.Start([&] { PostStep(kStepEndPlotInPort); });
    player.SaveScreen("gallery_voyage_port.png");
    player.Key(kKeyEscape);
    player.Start([&] { PostStep(kStepCancelPlot); });
    player.Key(kKeyEscape);
    player.Start([&] { PostStep(kStepShowRuteSelection, &port); });
    player.SaveScreen("gallery_voyage_setting.png");
  });
}
