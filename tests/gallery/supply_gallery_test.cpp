// The windows in which ships take fuel, in port and at sea: "gallery_supply*.png" and its neighbours.
#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "gallery/gallery_data.h"
#include "orders/fleet/sea_supply_dialogs.h"
#include "orders/fleet/sea_supply_layout.h"
#include "orders/loading/loading_dialogs.h"
#include "orders/loading/midget_layout.h"
#include "orders/loading/supply_order_layout.h"
#include "platform/files.h"
#include "platform/player.h"

namespace {

class SupplyGallery : public testing::Test {
 protected:
  SupplyGallery() {
    ProgramFolder = GalleryData.m_strPath;
    SetActiveDoc(&doc);
    LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  }
  ~SupplyGallery() override { SetActiveDoc(nullptr); }

  CHeadlessDesktop desktop{{1060, 770}};
  CKavrelDoc doc;
};

TEST_F(SupplyGallery, AtSea) {
  CForce* pFleet = doc.GetForceArray().FindByName("機動部隊");
  if (!pFleet) return;  // without the data folder
  const CShipArray tankers = doc.GetShipArray().GetJapaneseShips().Select(
      [](const CShip& ship) { return ship.m_pClass->m_nType == kTanker && ship.m_pClass->m_nCargo > 0; });
  for (CShip* p : tankers.GetFirst(3)) {
    p->m_pLocation = pFleet;
    p->FillHeavyOilCargo();
  }
  for (CShip* p : pFleet->GetShips()) p->m_nHeavyOil /= 2;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { CSeaSupplyDlg(nullptr, *pFleet).DoModal(); });
    CWnd& dialog = player.GetWindow();
    player.Click(dialog, RectCenter(kSeaSupplySmallShips.place));
    player.SaveScreen("gallery_sea_supply.png");
    player.Click(dialog, RectCenter(kSeaSupplyAuto.place));
    player.SaveScreen("gallery_sea_supply_auto.png");
    player.Key(kKeyEnter);
    player.MoveTo(dialog, kSeaSupplyFleet.TopLeft() + CPoint{50, 30});
    player.DoubleClick();
    player.SaveScreen("gallery_sea_supply_pair.png");
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
  });
}

TEST_F(SupplyGallery, InPort) {
  CForce* pFleet = doc.GetForceArray().FindByName("機動部隊");
  if (!pFleet) return;
  CShip &ship = *pFleet->GetShips()[0], &other = *pFleet->GetShips()[1];
  CBase& port = *doc.GetBase(0);
  ship.m_nHeavyOil /= 3;
  ship.m_nLightOil /= 2;
  ship.ClearAmmunition();
  other.m_pClass->m_nMidgetSubmarines = 5;
  other.m_nMidgetSubmarines = 3;
  const CPortStock stock{port.m_StockNotMoved, port.m_StockMoved, {}, {}};
  desktop.Play([&](CPlayer& player) {
    const auto show = [&](const char* pszFile, const std::function<void()>& ask) {
      player.Start(ask);
      player.SaveScreen(pszFile);
      player.Key(kKeyEscape);
    };
    show("gallery_replenish.png", [&] { AskReplenishment(nullptr, port, ship, stock); });
    show("gallery_replenish_short.png", [&] { AskReplenishment(nullptr, port, ship, {}); });
    show("gallery_fuel_unload.png", [&] { AskFuelToUnload(nullptr, port, ship, stock); });
    show("gallery_midget_load.png", [&] { AskMidgetsToLoad(nullptr, other, 100); });
    show("gallery_midget_unload.png", [&] { AskMidgetsToUnload(nullptr, other, 100); });
    show("gallery_midget_transfer.png", [&] { AskMidgetsToTransfer(nullptr, other, other); });
  });
}

}  // namespace
