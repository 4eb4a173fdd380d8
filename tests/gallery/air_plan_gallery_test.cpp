// Aircraft are put together for a mission: "gallery_air_plan*.png".
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "gallery/gallery_session.h"
#include "orders/air/air_cargo_layout.h"
#include "orders/air/air_plan_layout.h"
#include "orders/air/air_sortie.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/base_air_layout.h"
#include "orders/air/fleet_air_layout.h"
#include "platform/text.h"

namespace {
class AirPlanGallery : public GallerySession {};
}  // namespace

TEST_F(AirPlanGallery, Base) {
  CBase* pBase = m_doc.GetBaseArray().FindByName("高雄");
  if (!pBase) return;  // without the data folder
  for (int i = 0; i < 12; ++i) pBase->m_AirList.Of(m_doc.GetAir(7 * i)).m_nReady += 4 * i;
  for (const char* pszName : {"桜花11型", "奮龍４"})
    for (int i = 0; i < m_doc.GetAirCount(); ++i)
      if (m_doc.GetAir(i)->m_strName == pszName) pBase->m_AirList.Of(m_doc.GetAir(i)).m_nReady = 40;
  for (int i = 0; i < 10; ++i) pBase->m_LandList.Of(m_doc.GetLand(i)).m_nReady += 30;
  SetAnswerer([](const CQuestion&) { return 1; });
  m_desktop.Play([&](CPlayer& player) {
    for (const int nMission : {kTransfer, kReconFlight, kRegularPatrol, kBombingLow, kPassingLow, kInterceptLow,
                               kAirborneLanding, kAutoTransfer, kMissileDefence}) {
      CAirSortie sortie;
      const bool bDefence = nMission == kInterceptLow || nMission == kMissileDefence;
      player.Start([&] {
        OrganizeBaseSortie(nullptr, *pBase,
                           {.nMission = nMission, .nLevel = bDefence ? 9 : -1, .nRaiders = bDefence ? 54 : 0}, sortie);
      });
      if (nMission == kTransfer || nMission == kRegularPatrol || nMission == kAirborneLanding ||
          nMission == kAutoTransfer) {
        for (int i = 0; i < 12; ++i) {
          if (nMission != kTransfer || i > 5) player.Key(kKeySpace);
          player.Key(kKeyDown);
        }
      } else {
        player.Click(player.GetWindow(), RectCenter(AirPlanAuto(kBaseAirLayout).place));
        if (nMission == kBombingLow) player.SaveScreen("gallery_air_plan_settings.png");
        if (!bDefence) player.Key(kKeyEnter);
      }
      player.SaveScreen(Format("gallery_air_plan_%d.png", nMission));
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
  CForce* pFleet = nullptr;
  for (CForce* p : m_doc.GetForceArray())
    if (p->IsJapanese() && (!pFleet || p->GetShips().CountCarriers() > pFleet->GetShips().CountCarriers())) pFleet = p;
  if (!pFleet || pFleet->GetShips().IsEmpty()) return;  // without the data folder
  m_desktop.Play([&](CPlayer& player) {
    for (const int nMission :
         {kTransfer, kReconFlight, kRegularPatrol, kTemporaryPatrol, kBombingLow, kInterceptLow, kCounterAttack}) {
      CAirSortie sortie;
      const int nLevel = nMission == kInterceptLow || nMission == kCounterAttack ? 7 : -1;
      player.Start([&] {
        OrganizeFleetSortie(nullptr, *pFleet, {.nMission = nMission, .nLevel = nLevel, .nRaiders = 54}, sortie);
      });
      const auto press = [&](const CRect& place) { player.Click(player.GetWindow(), RectCenter(place)); };
      if (nMission == kRegularPatrol) {
        player.Key(kKeySpace);
      } else if (nMission == kTransfer) {
        press(kFleetAirFillShip.place);
      } else {
        press(AirPlanAuto(kFleetAirLayout).place);
        player.Key(kKeyEnter);
      }
      player.SaveScreen(Format("gallery_air_fleet_%d.png", nMission));
      player.Key(kKeyEscape);
    }
  });
}
