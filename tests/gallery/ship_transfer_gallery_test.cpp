// What ships load and unload in port: "gallery_cargo*.png" and "gallery_aircraft*.png".
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "gallery/gallery_session.h"
#include "orders/loading/cargo_layout.h"
#include "orders/loading/cargo_pattern_layout.h"
#include "orders/loading/loading_dialogs.h"

using ShipTransferGallery = GallerySession;

// Shows what a cargo ship and a carrier can load and unload in one port, by opening the four
// dialogs in turn and saving each. They all work on one port stock, which is filled beforehand
// with large and varied numbers. Each dialog has to be closed again before the next one is
// started.
TEST_F(ShipTransferGallery, OneShip) {
  const CShipArray& ships = m_doc.GetShipArray();
  CShip& carrier = Find(ships, "赤城");
  // Chosen by what it can carry rather than by name: the first Japanese cargo ship with more than
  // 4000 free.
  CShip& transport = *ships.Find([](const CShip& ship) {
    return ship.IsJapanese() && ship.m_pClass->m_bCargo && ship.GetFreeCargoSpace() > 4000;
  });
  CBase& port = Base("東京");
  CPortStock stock{port.m_StockNotMoved, port.m_StockMoved, port.m_LandList, port.m_AirList};
  // The amounts shrink with the index, 1234567, 617283, 411522 and so on, so the columns show
  // numbers of different lengths.
  for (int i = 0; i < kMaterialCount; ++i) stock.m_NotMoved.SetAmount(i, 1234567 / (i + 1));
  // The first kind gets nothing extra, the last one 116 units or 87 aircraft.
  for (int i = 0; i < 30; ++i) {
    stock.m_Lands.Of(m_doc.GetLand(i)).m_nReady += 4 * i;
    stock.m_Airs.Of(m_doc.GetAir(i)).m_nReady += 3 * i;
  }
  // Put aboard now, so that the unloading dialog further down has both a material and a land unit
  // to show.
  transport.m_pCargoList->Add(kIron, 200);
  transport.m_pCargoList->Add(kCargoLandUnit, 12, m_doc.GetLand(3));
  m_desktop.Play([&](CPlayer& player) {
    const auto chooseFirst = [&](const CRect& list) {
      player.Click(player.GetWindow(), list.TopLeft() + CPoint{20, 25});
      player.Key(kKeySpace);
    };
    player.Start([&] { AskCargoToLoad(nullptr, port, transport, stock); });
    chooseFirst(kCargoLoadLayout.portUnits);
    player.SaveScreen("gallery_cargo_load.png");
    player.Click(player.GetWindow(), RectCenter(kCargoLoadRegister.place));
    player.SaveScreen("gallery_cargo_pattern_new.png");
    player.Click(player.GetWindow(), RectCenter(kCargoPatternOk.place));
    // The name under which the pattern is kept. It has to be registered before the list of
    // patterns is opened, where the first row is then clicked.
    player.Type("abc");
    player.Key(kKeyEnter);
    player.Click(player.GetWindow(), RectCenter(kCargoLoadPattern.place));
    player.Click(player.GetWindow(), kCargoPatternNames.TopLeft() + CPoint{20, 5});
    player.SaveScreen("gallery_cargo_pattern.png");
    player.Click(player.GetWindow(), RectCenter(kCargoPatternCancel.place));
    player.Key(kKeyEscape);

    player.Start([&] { AskCargoToUnload(nullptr, port, transport, stock); });
    player.Click();
    player.SaveScreen("gallery_cargo_unload.png");
    player.Key(kKeyEscape);
    player.Start([&] { AskAircraftToLoad(nullptr, port, carrier, stock); });
    player.Key(kKeyDown);
    player.Key(kKeySpace);
    player.SaveScreen("gallery_aircraft_load.png");
    player.Key(kKeyEscape);
    player.Start([&] { AskAircraftToUnload(nullptr, port, carrier, stock); });
    player.Click();
    player.SaveScreen("gallery_aircraft_unload.png");
    player.Key(kKeyEscape);
  });
}
