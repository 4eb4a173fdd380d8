// The windows that tell of aircraft, with the scenario's own types: "gallery_air*.png".
#include "data/forces/ship_array.h"
#include "fixtures/controls.h"
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "info/air_data_layout.h"
#include "info/info_windows.h"
#include "production/air_scrap_dialogs.h"

namespace {

class AircraftGallery : public GallerySession {
 protected:
  AircraftGallery() : GallerySession(kLargeScreen) {}
};

TEST_F(AircraftGallery, Sheets) {
  m_desktop.Play([&](CPlayer& player) {
    // The counter goes up before it is written, so the sheets are numbered 1 to 4.
    for (int n = 0; const char* pszName : {"零戦21型", "B17E重爆", "桜花11型", "1式陸攻11型"}) {
      player.Start([&] { ShowAirData(Air(pszName)); });
      player.SaveScreen("gallery_air_" + std::to_string(++n) + ".png");
    }
    // The front window is the sheet shown last, that of the fourth type, and its button leads to
    // the list of holders.
    player.Click(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView(), RectCenter(kAirDataHolders.place));
    player.Click(GetControl<CListBox>(player.GetWindow()), {60, 50});
    player.SaveScreen("gallery_air_holders.png");
    player.Key(kKeyEscape);
  });
}

TEST_F(AircraftGallery, LineUpAndScrapping) {
  CAir& zero = Air("零戦21型");
  // One type is scrapped from two places: the first object names no base, the second takes base 0.
  CAirScrap stock(m_doc, zero), base(m_doc, zero, m_doc.GetBase(0));
  CAirScrapAmountDlg fromStock(&m_frame, stock), fromBase(&m_frame, base);
  CAirScrapListDlg aboard(&m_frame, Find(m_doc.GetShipArray(), "赤城"));
  // Holds pointers to the three dialogs above, which must therefore outlive every use of the list.
  const std::initializer_list<CDialog*> dialogs{&fromStock, &fromBase, &aboard};
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowAirLineData(zero); });
    player.SaveScreen("gallery_air_line.png");
    player.Key(kKeyEscape);
    // The windows stand side by side at 140, 460 and 780, which is why all three fit into one
    // picture.
    for (int x = 140; CDialog* const pDialog : dialogs) {
      player.Start([&] {
        pDialog->CreateModeless();
        pDialog->SetPosition({x, 200});
      });
      x += 320;
    }
    // Only the two amount windows take a quantity; the list of what is aboard stays as it opened.
    player.Start([&] { fromStock.SetQuantity(4), fromBase.SetQuantity(4); });
    player.SaveScreen("gallery_air_scrap.png");
    // Modeless windows do not end by themselves, so each is closed before its object leaves the
    // test.
    for (CDialog* const pDialog : dialogs) player.Start([&] { pDialog->EndDialog(kCancel); });
  });
}

TEST_F(AircraftGallery, List) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdAirList); });
    player.SaveScreen("gallery_air_list.png");
  });
}
}  // namespace
