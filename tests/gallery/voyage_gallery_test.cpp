// A fleet is sent to sea: "gallery_voyage*.png".
#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "platform/files.h"
#include "platform/player.h"
#include "ui/settings.h"
#include "ui/steps.h"

TEST(VoyageGallery, FromPortToPort) {
  CHeadlessDesktop desktop{{1060, 770}};
  ProgramFolder = GalleryData.m_strPath;
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ForgetWindowPlaces();
  std::vector<std::string> aPlayed;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  CForce* pFleet = nullptr;
  for (CForce* p : doc.GetForceArray())
    if (!pFleet && p->IsJapanese() && p->m_bFleet && p->IsAtBase()) pFleet = p;
  if (pFleet) {
    auto& port = *pFleet->m_pLink->AsBase();
    CBase* pEnd = doc.GetBaseArray().FindByName("ｻｲﾊﾟﾝ");
    for (const int nWay : {0, 400}) {
      CRute& rute = doc.AddRute();
      rute.m_pStart = &port;
      rute.m_pEnd = pEnd;
      rute.m_aPoints = {port.m_ptPos, {port.m_ptPos.x + 60 - nWay, port.m_ptPos.y + 90 + nWay}, {600, 400}};
      rute.m_strName = rute.GetEndsText();
    }
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { PostStep(kStepFleetSettings, pFleet); });
      player.Key(kKeyEnter);
      player.SaveScreen("gallery_voyage_kinds.png");
      player.Type("3");
      player.SaveScreen("gallery_voyage_rutes.png");
      player.Key(kKeyEscape);
      player.Type("1");
      player.Click(*frame.GetActiveView(), port.m_ptPos + CPoint{6, 14});
      player.SaveScreen("gallery_voyage_plot.png");
      player.Start([&] { PostStep(kStepPlotOn); });
      player.Click(*frame.GetActiveView(), port.m_ptPos + CPoint{1, 2});
      player.Start([&] { PostStep(kStepEndPlotInPort); });
      player.SaveScreen("gallery_voyage_port.png");
      player.Key(kKeyEscape);
      player.Start([&] { PostStep(kStepCancelPlot); });
      player.Key(kKeyEscape);
      player.Start([&] { PostStep(kStepShowRuteSelection, &port); });
      player.SaveScreen("gallery_voyage_setting.png");
    });
  }
  SetActiveDoc(nullptr);
}
