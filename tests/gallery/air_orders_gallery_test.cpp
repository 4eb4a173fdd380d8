// Aircraft that come home to their carriers, and the lists that order them: "gallery_air_orders*.png".
#include "data/forces/ship_array.h"
#include "gallery/gallery_session.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/auto_air_move_dialog.h"
#include "orders/air/base_air_order_dialog.h"
#include "orders/air/carrier_landing_layout.h"

using AirOrdersGallery = GallerySession;

TEST_F(AirOrdersGallery, Landing) {
  CForce& fleet = Fleet("機動部隊");
  CAirForce unit;
  // Five groups of 40 make 200 aircraft that look for a deck.
  for (int i = 0; const char* pszName : {"零戦21型", "99式艦爆11型", "97式艦攻3型", "零式水偵", "1式陸攻11型"})
    unit.m_aSlots[i++] = {&Air(pszName), CAir::kBombSlot1, 40};
  // Ships without an air list are passed over. The others keep a third of their ready aircraft,
  // rounded down, so 20 become 6 before the landing is asked.
  for (CShip* p : fleet.GetShips())
    if (p->m_pAirList)
      for (CAirEntry& entry : *p->m_pAirList) entry.m_nReady /= 3;
  m_desktop.Play([&](CPlayer& player) {
    // The question stays open inside the started call, which lets the test go on to press its
    // buttons and take pictures.
    player.Start([&] { AskLandingOnFleet(nullptr, fleet, unit); });
    CWnd& dialog = player.GetWindow();
    player.SaveScreen("gallery_air_orders_landing1.png");
    player.Click(dialog, RectCenter(kLandingFillByShip.place));
    player.MoveTo(dialog, RectCenter(LandingRow(1)));
    player.SaveScreen("gallery_air_orders_landing2.png");
  });
}

TEST_F(AirOrdersGallery, Lists) {
  CBase& base = Base("台北");
  // Half of each entry counts as used, rounded down: of 27 ready, 13.
  for (CAirEntry& entry : base.m_AirList) entry.m_nUsed = entry.m_nReady / 2;
  for (int i = 0; i < 5; ++i) {
    CAirForce& unit = m_doc.GetAutoAirForce().AddNew();
    unit.m_pStart = &base;
    // The five transfers go to bases 3, 10, 17, 24 and 31.
    unit.m_pEnd = m_doc.GetBase(7 * i + 3);
    // Transfer i has i + 1 groups, so the rows differ in length. The last one holds types 4, 7,
    // 10, 13 and 16 with the amounts -1, 9, 18, 27 and 36.
    for (int n = 0; n <= i; ++n) unit.m_aSlots[n] = {m_doc.GetAir(3 * n + i), 0, n == 0 ? -1 : 9 * n};
  }
  m_desktop.Play([&](CPlayer& player) {
    CBaseAirOrderDlg order(nullptr, base);
    CAutoAirMoveListDlg transfers(nullptr);
    player.Start([&] {
      order.CreateModeless();
      order.SetPosition({20, 20});
      transfers.CreateModeless();
      transfers.SetPosition({20, 380});
    });
    player.Key(kKeyDown);
    player.SaveScreen("gallery_air_orders_lists.png");
    // Both windows are modeless and live in this lambda, so they are ended before it returns.
    player.Start([&] { order.EndDialog(kCancel), transfers.EndDialog(kCancel); });
  });
}
