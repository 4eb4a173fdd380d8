// Aircraft are put together for a mission: "gallery_air_plan*.png".
#include "data/forces/ship_array.h"
#include "gallery/gallery_session.h"
#include "orders/air/air_cargo_layout.h"
#include "orders/air/air_plan_layout.h"
#include "orders/air/air_sortie.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/base_air_layout.h"
#include "orders/air/fleet_air_layout.h"
#include "platform/text.h"

using AirPlanGallery = GallerySession;

TEST_F(AirPlanGallery, Base) {
  CBase& base = Base("高雄");
  // Takes types 0, 7, 14 up to 77 and adds 0, 4, 8 up to 44 aircraft, so the rows show different
  // amounts.
  for (int i = 0; i < 12; ++i) base.m_AirList.Of(m_doc.GetAir(7 * i)).m_nReady += 4 * i;
  for (const char* pszName : {"桜花11型", "奮龍４"}) base.m_AirList.Of(&Air(pszName)).m_nReady = 40;
  for (int i = 0; i < 10; ++i) base.m_LandList.Of(m_doc.GetLand(i)).m_nReady += 30;
  // Whatever the rules ask is answered with 1, so the key presses below need not allow for
  // questions.
  SetAnswerer([](const CQuestion&) { return 1; });
  m_desktop.Play([&](CPlayer& player) {
    for (const int nMission : {kTransfer, kReconFlight, kRegularPatrol, kBombingLow, kPassingLow, kInterceptLow,
                               kAirborneLanding, kAutoTransfer, kMissileDefence}) {
      // Declared outside the started call because the organizing window works on it until the last
      // Escape of this round.
      CAirSortie sortie;
      // The two defence missions are told of a raid, 54 aircraft at level 9. The others get level
      // -1 and no raiders.
      const bool bDefence = nMission == kInterceptLow || nMission == kMissileDefence;
      player.Start([&] {
        OrganizeBaseSortie(nullptr, base,
                           {.nMission = nMission, .nLevel = bDefence ? 9 : -1, .nRaiders = bDefence ? 54 : 0}, sortie);
      });
      // For these four missions the rows are marked by hand; the others use the automatic choice.
      if (nMission == kTransfer || nMission == kRegularPatrol || nMission == kAirborneLanding ||
          nMission == kAutoTransfer) {
        for (int i = 0; i < 12; ++i) {
          // A transfer leaves rows 0 to 5 unmarked and takes 6 to 11; the other three mark all
          // twelve.
          if (nMission != kTransfer || i > 5) player.Key(kKeySpace);
          player.Key(kKeyDown);
        }
      } else {
        player.Click(player.GetWindow(), RectCenter(AirPlanAuto(kBaseAirLayout).place));
        if (nMission == kBombingLow) player.SaveScreen("gallery_air_plan_settings.png");
        // The automatic choice first shows its settings, which Enter accepts. For the defence
        // missions no Enter is sent.
        if (!bDefence) player.Key(kKeyEnter);
      }
      player.SaveScreen(Format("gallery_air_plan_%d.png", nMission));
      // These two carry troops as well, so Enter leads on to the cargo window. The Escape after
      // its picture is for that window, the one below for the plan.
      if (nMission == kTransfer || nMission == kAirborneLanding) {
        player.Key(kKeyEnter);
        player.Click(player.GetWindow(), RectCenter(AirCargoTroops(1, 3).place));
        player.Type("7");
        player.Key(kKeyEnter);
        player.SaveScreen(Format("gallery_air_plan_cargo%d.png", nMission));
        player.Key(kKeyEscape);
      }
      player.Key(kKeyEscape);
    }
  });
}

TEST_F(AirPlanGallery, Fleet) {
  m_desktop.Play([&](CPlayer& player) {
    for (const int nMission :
         {kTransfer, kReconFlight, kRegularPatrol, kTemporaryPatrol, kBombingLow, kInterceptLow, kCounterAttack}) {
      CAirSortie sortie;
      // Missions against a raid get level 7, the others -1. The number of raiders is passed to all
      // alike.
      const int nLevel = nMission == kInterceptLow || nMission == kCounterAttack ? 7 : -1;
      player.Start([&] {
        OrganizeFleetSortie(nullptr, Fleet("機動部隊"), {.nMission = nMission, .nLevel = nLevel, .nRaiders = 54},
                            sortie);
      });
      // Asks for the front window at the moment of the click, so it works whichever window is open
      // by then.
      const auto press = [&](const CRect& place) { player.Click(player.GetWindow(), RectCenter(place)); };
      if (nMission == kRegularPatrol) {
        player.Key(kKeySpace);
      } else if (nMission == kTransfer) {
        press(kFleetAirFillShip.place);
      } else {
        // Here the interception also takes an Enter after the automatic choice, unlike at a base.
        press(AirPlanAuto(kFleetAirLayout).place);
        player.Key(kKeyEnter);
      }
      player.SaveScreen(Format("gallery_air_fleet_%d.png", nMission));
      player.Key(kKeyEscape);
    }
  });
}
