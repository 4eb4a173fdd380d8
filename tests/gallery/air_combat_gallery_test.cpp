// Air battles as a player sees them: "gallery_air*.png".
#include <filesystem>

#include "combat/air/air_combat_dialog.h"
#include "data/forces/air_array.h"
#include "platform/files.h"
#include "sinario/session.h"

namespace {

class AirGallery : public Session {
 protected:
  AirGallery() {
    ProgramFolder = m_data;
    LoadSinario(m_doc, MakeDataPath("kv3snr4.snr"));
  }

  // Without the data folder any type does.
  void Fill(CAirForce& unit, std::initializer_list<std::pair<const char*, int>> groups) {
    for (int i = 0; const auto& [pszName, nCount] : groups) {
      CAir* pType = nullptr;
      for (CAir* p : m_doc.GetAirArray())
        if (p->m_strName.find(pszName) != std::string::npos && !pType) pType = p;
      const int nEquipment = pType && !pType->IsFighter() ? 3 : 1;
      unit.m_aSlots[i++] = {pType ? pType : &m_doc.AddAir(), nEquipment, nCount};
    }
  }

  static inline const std::string m_data = std::filesystem::current_path() / "data";
};

}  // namespace

TEST_F(AirGallery, Combat) {
  CAirForce raid, interceptors;
  Fill(raid, {{"零", 27}, {"99式艦爆", 36}, {"97式艦攻", 40}});
  Fill(interceptors, {{"P40", 24}, {"F4F", 18}});
  interceptors.m_nSide = 1;
  raid.m_nMission = kBombingLow;
  m_desktop.Play([&](CPlayer& player) {
    CAirCombat combat(m_doc, raid, interceptors);
    CAirCombatDlg dialog(nullptr, combat, "ハワイ", 0);
    player.Start([&] { dialog.DoModal(); });
    for (int i = 0; dialog.IsWindow() && i < 400; ++i) {
      if (i < 12) player.SaveScreen("gallery_air" + std::to_string(i) + ".png");
      player.Key(kKeySpace);
      player.Wait(700);
    }
    EXPECT_FALSE(dialog.IsWindow());
  });
}
