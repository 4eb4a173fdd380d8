// The windows that tell of aircraft, with the scenario's own types: "gallery_air*.png".
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/forces/ship_array.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "fixtures/controls.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "info/air_data_layout.h"
#include "info/info_windows.h"
#include "platform/files.h"
#include "platform/player.h"
#include "production/air_scrap_dialogs.h"
#include "ui/settings.h"

namespace {

class AircraftGallery : public testing::Test {
 protected:
  AircraftGallery() {
    ProgramFolder = GalleryData.m_strPath;
    SetActiveDoc(&doc);
    ForgetWindowPlaces();
    frame.Open();
    if (!LoadSinario(doc, MakeDataPath("kv3snr4.snr"))) doc.AddAir();
  }
  ~AircraftGallery() override { SetActiveDoc(nullptr); }

  CHeadlessDesktop desktop{{1280, 900}};
  std::vector<std::string> aPlayed;
  CKavrelDoc doc;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
};

TEST_F(AircraftGallery, Sheets) {
  desktop.Play([&](CPlayer& player) {
    int nNumber = 0;
    for (const char* pszName : {"零戦21型", "B17E重爆", "桜花11型", "1式陸攻11型"}) {
      CAir* pAir = doc.GetAirArray().FindByName(pszName);
      if (!pAir) continue;  // no data folder
      player.Start([&] { ShowAirData(*pAir); });
      player.SaveScreen("gallery_air_" + std::to_string(++nNumber) + ".png");
    }
    if (!nNumber) return;
    player.Click(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView(), RectCenter(kAirDataHolders.place));
    player.Click(GetControl<CListBox>(player.GetWindow()), {60, 50});
    player.SaveScreen("gallery_air_holders.png");
    player.Key(kKeyEscape);
  });
}

TEST_F(AircraftGallery, LineUpAndScrapping) {
  CAir* pZero = doc.GetAirArray().FindByName("零戦21型");
  if (!pZero) return;
  CAirScrap stock(doc, *pZero), base(doc, *pZero, doc.GetBase(0));
  CAirScrapAmountDlg fromStock(&frame, stock), fromBase(&frame, base);
  CShip* pCarrier = nullptr;
  for (CShip* p : doc.GetShipArray())
    if (!pCarrier && p->m_pAirList && p->m_pAirList->GetListSize() > 2) pCarrier = p;
  CAirScrapListDlg aboard(&frame, *pCarrier);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowAirLineData(*pZero); });
    player.SaveScreen("gallery_air_line.png");
    player.Key(kKeyEscape);
    int x = 0;
    for (CDialog* pDialog : std::initializer_list<CDialog*>{&fromStock, &fromBase, &aboard})
      player.Start([&] {
        pDialog->CreateModeless();
        pDialog->SetPosition({140 + 320 * x++, 200});
      });
    player.Start([&] { fromStock.SetQuantity(4), fromBase.SetQuantity(4); });
    player.SaveScreen("gallery_air_scrap.png");
    for (CDialog* pDialog : std::initializer_list<CDialog*>{&fromStock, &fromBase, &aboard})
      player.Start([&] { pDialog->EndDialog(kCancel); });
  });
}

TEST_F(AircraftGallery, List) {
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { frame.SendCommand(kCmdAirList); });
    player.SaveScreen("gallery_air_list.png");
  });
}
}  // namespace
