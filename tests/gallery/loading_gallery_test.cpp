// The windows in which ships load and unload in port: "gallery_loading*.png".
#include "gallery/gallery_session.h"
#include "orders/loading/mine_laying_dialog.h"
#include "orders/loading/ship_orders_dialog.h"
#include "orders/loading/ship_orders_layout.h"
#include "platform/text.h"

using LoadingGallery = GallerySession;

TEST_F(LoadingGallery, ShipOrders) {
  m_desktop.Play([&](CPlayer& player) {
    // Lives within the script, so the two Escapes at the end have to close it before the script
    // returns.
    CFleetShipOrderDlg dialog(nullptr, Base("三亜"));
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, RectCenter(kShipOrderButtons[0].spot.place));
    player.Click(dialog, kShipOrdersList.TopLeft() + CPoint{40, 30});
    // The same ship stays chosen while the three pages are saved.
    for (int nPage = 0; nPage < 3; ++nPage) {
      player.Click(dialog, RectCenter(ShipOrdersPage(nPage).place));
      player.SaveScreen(Format("gallery_loading_page%d.png", nPage));
    }
    for (int i = 0; i < 5; ++i) {
      if (i == 2) continue;  // asks nothing
      player.Click(dialog, RectCenter(kShipOrderButtons[i].bulk.place));
      player.SaveScreen(Format("gallery_loading_bulk%d.png", i));
      // Accepts the question of the bulk order, so that the next button can be reached.
      player.Key(kKeyEnter);
    }
    player.Click(dialog, RectCenter(kShipOrderButtons[8].spot.place));
    player.SaveScreen("gallery_loading_ordered.png");
    // Drops the orders given so far, so that the last picture starts from a ship without them.
    player.Click(dialog, RectCenter(kShipOrdersReset.place));
    player.Click(dialog, RectCenter(kShipOrderButtons[0].spot.place));
    player.Click(dialog, kShipOrdersList.TopLeft() + CPoint{40, 30});
    // End goes to the last line of the list, and Space chooses it.
    player.Key(kKeyEnd);
    player.Key(kKeySpace);
    player.SaveScreen("gallery_loading_ship.png");
    // The first Escape leaves the inner window, the second the dialog itself.
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
  });
}

TEST_F(LoadingGallery, MineLaying) {
  m_desktop.Play([&](CPlayer& player) {
    CShipArray mineLayers = m_doc.GetShipArray().GetMineLayers().GetFirst(5);
    // The first ship has already moved, so the list shows such a ship among the others. Down then
    // passes it, and Space chooses the second.
    mineLayers[0]->SetMoved();
    CMineLayingDlg dialog(nullptr, Base("三亜"), mineLayers);
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyDown);
    player.Key(kKeySpace);
    player.SaveScreen("gallery_loading_mines.png");
    player.Key(kKeyEscape);
  });
}
