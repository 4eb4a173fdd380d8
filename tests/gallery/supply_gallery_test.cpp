// The windows in which ships take fuel, in port and at sea: "gallery_supply*.png" and its neighbours.
#include "data/world/carry.h"
#include "gallery/gallery_session.h"
#include "orders/fleet/sea_supply_dialogs.h"
#include "orders/fleet/sea_supply_layout.h"
#include "orders/loading/loading_dialogs.h"

using SupplyGallery = GallerySession;

// Shows the windows for taking fuel, first at sea, where tankers supply the fleet they sail with,
// then in port, together with ammunition and midget submarines. The ships are drained first,
// because full ones would leave the dialogs little to offer.
TEST_F(SupplyGallery, AtSea) {
  CForce& fleet = Fleet("機動部隊");
  // Being a tanker isn't enough: the class must also have room for cargo, or there would be no oil
  // to give.
  const CShipArray tankers = m_doc.GetShipArray().GetJapaneseShips().Select(
      [](const CShip& ship) { return ship.m_pClass->m_nType == kTanker && ship.m_pClass->m_nCargo > 0; });
  for (CShip* p : tankers.GetFirst(3)) {
    p->m_pLocation = &fleet;
    p->FillHeavyOilCargo();
  }
  for (CShip* p : fleet.GetShips()) p->m_nHeavyOil /= 2;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { CSeaSupplyDlg(nullptr, fleet).DoModal(); });
    CWnd& dialog = player.GetWindow();
    player.Click(dialog, RectCenter(kSeaSupplySmallShips.place));
    player.SaveScreen("gallery_sea_supply.png");
    player.Click(dialog, RectCenter(kSeaSupplyAuto.place));
    player.SaveScreen("gallery_sea_supply_auto.png");
    player.Key(kKeyEnter);
    // The double click has no target of its own, so the mouse is put on a ship of the fleet first;
    // this opens the window for a pair of ships.
    player.MoveTo(dialog, kSeaSupplyFleet.TopLeft() + CPoint{50, 30});
    player.DoubleClick();
    player.SaveScreen("gallery_sea_supply_pair.png");
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
  });
}

TEST_F(SupplyGallery, InPort) {
  const CShipArray ships = Fleet("機動部隊").GetShips();
  CShip &ship = *ships[0], &other = *ships[1];
  CBase& port = *m_doc.GetBase(0);
  ship.m_nHeavyOil /= 3;
  ship.m_nLightOil /= 2;
  ship.ClearAmmunition();
  other.m_pClass->m_nMidgetSubmarines = 5;
  other.m_nMidgetSubmarines = 3;
  // The land and air lists stay empty, as only materials matter for these windows.
  const CPortStock stock{port.m_StockNotMoved, port.m_StockMoved, {}, {}};
  m_desktop.Play([&](CPlayer& player) {
    // Each dialog must close with a single Escape, or the next would be started on top of it.
    const auto show = [&](const char* pszFile, const std::function<void()>& ask) {
      player.Start(ask);
      player.SaveScreen(pszFile);
      player.Key(kKeyEscape);
    };
    show("gallery_replenish.png", [&] { AskReplenishment(nullptr, port, ship, stock); });
    // The same dialog with an empty port, to show what it says when nothing can be had.
    show("gallery_replenish_short.png", [&] { AskReplenishment(nullptr, port, ship, {}); });
    show("gallery_fuel_unload.png", [&] { AskFuelToUnload(nullptr, port, ship, stock); });
    show("gallery_midget_load.png", [&] { AskMidgetsToLoad(nullptr, other, 100); });
    show("gallery_midget_unload.png", [&] { AskMidgetsToUnload(nullptr, other, 100); });
    // The same ship stands on both sides, which is enough for a picture since nothing is
    // confirmed.
    show("gallery_midget_transfer.png", [&] { AskMidgetsToTransfer(nullptr, other, other); });
  });
}
