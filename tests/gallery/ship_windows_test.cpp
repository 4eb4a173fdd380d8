// The windows that tell of ships and their classes, with the records of the campaign.
#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "info/info_windows.h"
#include "info/ship_data_layout.h"

namespace {
class ShipGallery : public GallerySession {};
}  // namespace

TEST_F(ShipGallery, Sheets) {
  m_desktop.Play([&](CPlayer& player) {
    int n = 0;
    const auto save = [&](const char* pszKind) {
      player.SaveScreen(std::string("gallery_") + pszKind + std::to_string(++n) + ".png");
    };
    const CShipArray& ships = m_doc.GetShipArray();
    CShip* pSubmarine = ships.Find([](const CShip& ship) { return ship.m_pClass->m_nType == kAircraftSubmarine; });
    for (CShip* pShip :
         {ships.FindByName("大和"), ships.FindByName("赤城"), ships.FindByName("ｴﾝﾀｰﾌﾟﾗｲｽﾞ"), pSubmarine}) {
      if (!pShip) continue;
      player.Start([&] { ShowShipData(*pShip); });
      save("ship");
      player.Start([&] { ShowClassData(*pShip->m_pClass); });
      save("class");
    }
    if (CShip* pShip = m_doc.GetShipArray().FindByName("加賀")) {  // as much as can be aboard, and nothing at all
      for (CAir* pAir : m_doc.GetAirArray()) pShip->m_pAirList->AddUsed(pShip->m_pAirList->AddType(pAir), 1);
      pShip->ResetCargoList();
      for (int i = 0; i < kMaterialCount; ++i) pShip->m_pCargoList->Add(i, 999);
      for (CLand* pLand : m_doc.GetLandArray()) pShip->m_pCargoList->Add(kCargoLandUnit, 1, pLand);
      player.Start([&] { ShowShipData(*pShip); });
      save("ship_full");
      CShip& empty = m_doc.AddShip();
      empty.m_pClass = &m_doc.AddClass();
      player.Start([&] { ShowShipData(empty); });
      save("ship_empty");
      player.Start([&] { ShowClassData(*empty.m_pClass); });
      save("class_empty");
    }
    if (CShip* pShip = m_doc.GetShipArray().FindByName("赤城")) {
      m_doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
      player.Start([&] { ShowShipData(*pShip); });
      player.Click(player.GetWindow(), RectCenter(kShipDataRename.place));
      save("ship_name");
      player.Key(kKeyEscape);
    }
    if (const CShip* pShip = m_doc.GetShipArray().FindByName("雪風")) {
      player.Start([&] { ShowClassData(*pShip->m_pClass); });
      player.Click(player.GetWindow(), {300, 560});  // the ships of the class
      save("class_ships");
      player.Key(kKeyEscape);
    }
    if (const CClass* pClass = m_doc.GetClass(0)) {
      player.Start([&] { ShowClassHistory(*pClass); });
      save("history");
    }
  });
}

TEST_F(ShipGallery, Lists) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdShipList); });
    player.SaveScreen("gallery_ship_list.png");
    player.Start([&] { m_frame.SendCommand(kCmdClassList); });
    player.SaveScreen("gallery_class_list.png");
  });
}
