// The windows that tell of ships and their classes, with the records of the campaign.
#include "data/forces/air_list.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "info/info_windows.h"
#include "info/ship_data_layout.h"

using ShipGallery = GallerySession;

// Opens the data sheets of ships and classes for well-known ships, then for extreme records: a
// ship carrying one of everything and a ship with nothing set. Afterwards it goes on to the
// windows reached from the sheets. The sheets need no key to make way for the next, and the
// pictures are taken with the newest one open.
TEST_F(ShipGallery, Sheets) {
  m_desktop.Play([&](CPlayer& player) {
    int n = 0;
    // One count runs through all kinds, so the names go ship1, class2, ship3 and on to history14.
    const auto save = [&](const char* pszKind) {
      player.SaveScreen(std::string("gallery_") + pszKind + std::to_string(++n) + ".png");
    };
    const CShipArray& ships = m_doc.GetShipArray();
    CShip* const pSubmarine =
        ships.Find([](const CShip& ship) { return ship.m_pClass->m_nType == kAircraftSubmarine; });
    for (CShip* const pShip : {&Find(ships, "大和"), &Find(ships, "赤城"), &Find(ships, "ｴﾝﾀｰﾌﾟﾗｲｽﾞ"), pSubmarine}) {
      player.Start([&] { ShowShipData(*pShip); });
      save("ship");
      player.Start([&] { ShowClassData(*pShip->m_pClass); });
      save("class");
    }

    // As much as can be aboard, and nothing at all.
    CShip& full = Find(ships, "加賀");
    // AddType gives the entry for the aircraft, and AddUsed then puts one of them in it.
    for (CAir* p : m_doc.GetAirArray()) full.m_pAirList->AddUsed(full.m_pAirList->AddType(p), 1);
    full.ResetCargoList();
    for (int i = 0; i < kMaterialCount; ++i) full.m_pCargoList->Add(i, 999);
    for (CLand* p : m_doc.GetLandArray()) full.m_pCargoList->Add(kCargoLandUnit, 1, p);
    player.Start([&] { ShowShipData(full); });
    save("ship_full");
    // Ship and class are new and only joined to each other, so the sheets have to cope with fields
    // nobody has filled.
    CShip& empty = m_doc.AddShip();
    empty.m_pClass = &m_doc.AddClass();
    player.Start([&] { ShowShipData(empty); });
    save("ship_empty");
    player.Start([&] { ShowClassData(*empty.m_pClass); });
    save("class_empty");

    Header().m_nPhase = kPhaseOperations;
    player.Start([&] { ShowShipData(Find(ships, "赤城")); });
    player.Click(player.GetWindow(), RectCenter(kShipDataRename.place));
    save("ship_name");
    player.Key(kKeyEscape);
    player.Start([&] { ShowClassData(*Find(ships, "雪風").m_pClass); });
    player.Click(player.GetWindow(), {300, 560});  // the ships of the class
    save("class_ships");
    player.Key(kKeyEscape);
    player.Start([&] { ShowClassHistory(*m_doc.GetClass(0)); });
    save("history");
  });
}

// Opens both lists by the frame's commands, as the menu would, the second without closing the
// first.
TEST_F(ShipGallery, Lists) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdShipList); });
    player.SaveScreen("gallery_ship_list.png");
    player.Start([&] { m_frame.SendCommand(kCmdClassList); });
    player.SaveScreen("gallery_class_list.png");
  });
}
