// Air battles as a player sees them: "gallery_air*.png".
#include "combat/air/air_combat_dialog.h"
#include "combat/air/base_raid_dialog.h"
#include "combat/air/fleet_raid_dialog.h"
#include "data/forces/air_array.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "gallery/gallery_session.h"
#include "gallery/watched_battle.h"

namespace {

class AirGallery : public GallerySession {
 protected:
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
    WatchBattle(player, dialog, "air_combat");
  });
}

TEST_F(AirGallery, CombatNeedsNoKeyWhereMessagesGoByThemselves) {
  CAirForce raid, interceptors;
  Fill(raid, {{"99式艦爆", 36}});
  Fill(interceptors, {{"P40", 24}});
  interceptors.m_nSide = kSideAllies;
  bool bOver = false;
  m_desktop.Play([&](CPlayer& player) {
    CAirCombat combat(m_doc, raid, interceptors);
    CAirCombatDlg dialog(nullptr, combat, "ハワイ", 0, true);
    player.Start([&] {
      dialog.DoModal();
      bOver = true;
    });
    player.Wait(60000);
    EXPECT_TRUE(bOver);
    if (!bOver) dialog.DestroyWindow();
  });
}

TEST_F(AirGallery, RaidOnABase) {
  CBase* pBase = m_doc.GetBaseArray().FindByName("ﾊﾜｲ");
  if (!pBase) pBase = &m_doc.AddBase();
  pBase->m_nSide = kSideAllies;
  m_desktop.Play([&](CPlayer& player) {
    CAirForce unit;
    unit.m_nMission = kBombingLow;
    Fill(unit, {{"零", 27}, {"99式艦爆", 36}, {"97式艦攻", 40}, {"97式艦攻", 40}});
    CBaseRaid raid(m_doc, *pBase, unit);
    CBaseAirRaidDlg dialog(nullptr, raid);
    WatchBattle(player, dialog, "raid_base");
  });
}

TEST_F(AirGallery, RaidOnAFleet) {
  CForce* pFleet = nullptr;
  for (CForce* p : m_doc.GetForceArray().GetForces(true, kSideAllies))
    if (!pFleet || p->GetShips().GetSize() > pFleet->GetShips().GetSize()) pFleet = p;
  if (!pFleet) pFleet = &m_doc.AddForce();
  m_desktop.Play([&](CPlayer& player) {
    CAirForce unit;
    unit.m_nMission = kBombingLow;
    Fill(unit, {{"99式艦爆", 36}, {"97式艦攻", 40}});
    CFleetRaid raid(m_doc, *pFleet, unit);
    CFleetBombingDlg dialog(nullptr, raid);
    WatchBattle(player, dialog, "raid_fleet");
  });
}
