// The windows that tell of ships and their classes, with the records of the campaign.
#include <filesystem>

#include "data/forces/ship_array.h"
#include "data/world/sinario_header.h"
#include "frame/commands.h"
#include "info/info_windows.h"
#include "info/ship_data_layout.h"
#include "platform/files.h"
#include "sinario/session.h"

namespace {
class ShipGallery : public Session {
 protected:
  ShipGallery() {
    ProgramFolder = m_data;
    LoadSinario(m_doc, MakeDataPath("kv3snr4.snr"));
  }
  static inline const std::string m_data = std::filesystem::current_path() / "data";
};
}  // namespace

TEST_F(ShipGallery, Sheets) {
  m_desktop.Play([&](CPlayer& player) {
    int n = 0;
    const auto save = [&](const char* pszKind) {
      player.SaveScreen(std::string("gallery_") + pszKind + std::to_string(++n) + ".png");
    };
    for (const char* pszName : {"大和", "赤城", "ｴﾝﾀｰﾌﾟﾗｲｽﾞ", "伊168"}) {
      CShip* pShip = m_doc.GetShipArray().FindByName(pszName);
      if (!pShip) continue;
      player.Start([&] { ShowShipData(*pShip); });
      save("ship");
      player.Start([&] { ShowClassData(*pShip->m_pClass); });
      save("class");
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
