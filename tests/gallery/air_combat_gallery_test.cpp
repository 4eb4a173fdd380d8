// Air battles as a player sees them: "gallery_air*.png".
#include "combat/air/air_combat_dialog.h"
#include "combat/air/base_raid_dialog.h"
#include "combat/air/fleet_raid_dialog.h"
#include "gallery/gallery_session.h"
#include "gallery/watched_battle.h"

namespace {

class AirGallery : public GallerySession {
 protected:
  // Each name is only a fragment: the first type in the document's aircraft array whose name
  // contains it is taken, so a short one such as "零" depends on the order of that array. Groups go
  // into slots 0, 1, 2 in the order given, and a unit must have a slot for every group listed.
  void Fill(CAirForce& unit, std::initializer_list<std::pair<const char*, int>> groups) {
    for (int i = 0; const auto& [pszName, nCount] : groups) {
      const auto it = std::ranges::find_if(
          m_doc.GetAirArray(), [=](const CAir* p) { return p->m_strName.find(pszName) != std::string::npos; });
      // A failed ASSERT leaves Fill before the end iterator is read, but the calling test goes on
      // with the groups placed so far.
      ASSERT_NE(it, m_doc.GetAirArray().end()) << pszName;
      unit.m_aSlots[i++] = {*it, (*it)->IsFighter() ? CAir::kInterceptSlot : CAir::kBombSlot1, nCount};
    }
  }
};

}  // namespace

TEST_F(AirGallery, Combat) {
  CAirForce raid, interceptors;
  Fill(raid, {{"零", 27}, {"99式艦爆", 36}, {"97式艦攻", 40}});
  Fill(interceptors, {{"P40", 24}, {"F4F", 18}});
  // Only the defenders get a side here; the raid keeps the one a new unit has.
  interceptors.m_nSide = kSideAllies;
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
    // The modal loop runs inside the started call, so bOver turns true only once the dialog has
    // closed. No key is sent during the wait.
    player.Start([&] {
      dialog.DoModal();
      bOver = true;
    });
    player.Wait(60000);
    EXPECT_TRUE(bOver);
    // The started call still uses the dialog and the combat, which are locals, so an open window
    // is taken down before they go.
    if (!bOver) dialog.DestroyWindow();
  });
}

TEST_F(AirGallery, RaidOnABase) {
  m_desktop.Play([&](CPlayer& player) {
    CAirForce unit;
    unit.m_nMission = kBombingLow;
    // The same type named twice makes two groups of 40 in slots 2 and 3, not one of 80.
    Fill(unit, {{"零", 27}, {"99式艦爆", 36}, {"97式艦攻", 40}, {"97式艦攻", 40}});
    CBaseRaid raid(m_doc, Base("ﾊﾜｲ"), unit);
    CBaseAirRaidDlg dialog(nullptr, raid);
    WatchBattle(player, dialog, "raid_base");
  });
}

TEST_F(AirGallery, RaidOnAFleet) {
  const CForceArray fleets = m_doc.GetForceArray().GetForces(true, kSideAllies);
  // Of fleets with equally many ships the first wins. The double dereference needs at least one
  // Allied fleet in the scenario.
  CForce& largest = **std::ranges::max_element(fleets, {}, [](const CForce* p) { return p->GetShips().GetSize(); });
  m_desktop.Play([&](CPlayer& player) {
    CAirForce unit;
    unit.m_nMission = kBombingLow;
    Fill(unit, {{"99式艦爆", 36}, {"97式艦攻", 40}});
    CFleetRaid raid(m_doc, largest, unit);
    CFleetBombingDlg dialog(nullptr, raid);
    WatchBattle(player, dialog, "raid_fleet");
  });
}
