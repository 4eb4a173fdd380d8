// The windows of the national stockpile: "gallery_stockpile*.png".
#include "gallery/gallery_session.h"
#include "orders/logistics/base_stock_edit_dialog.h"
#include "orders/logistics/stockpile_dialog.h"
#include "orders/logistics/stockpile_move_dialog.h"
#include "orders/logistics/stockpile_move_layout.h"

using StockpileGallery = GallerySession;

// Opens the dialogs for moving, viewing and keeping stock with nearly the largest numbers they
// will meet, so that the pictures show whether the columns are wide enough. In the first dialog a
// material, an aircraft and a unit are also planned for a move.
TEST_F(StockpileGallery, Windows) {
  CBase& base = Base("東京");
  for (CAir* p : m_doc.GetAirArray())
    if (p->IsJapanese()) p->m_nStock = 999999;
  for (CLand* p : m_doc.GetLandArray())
    if (p->IsJapanese()) p->m_nStock = 999999;
  for (CEngine* p : m_doc.GetEngineArray()) p->m_nStock = 999999;
  for (CChassis* p : m_doc.GetChassisArray()) p->m_nStock = 999999;
  // One material without a limit, so that the dialog for what a base keeps shows this case beside
  // ordinary amounts.
  base.m_KeepMaterial.SetAmount(kHeavyOil, CMaterial::kNoLimit);
  for (int i = 0; i < kMaterialCount; ++i) {
    base.m_StockNotMoved.SetAmount(i, CMaterial::kStandardCap);
    // 400 below the cap, so the two stocks of the base can be told apart in the pictures.
    base.m_StockMoved.SetAmount(i, CMaterial::kStandardCap - 400);
  }
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { CStockpileMoveDlg(nullptr, base).DoModal(); });
    // Kept for the clicks below, which are all meant for this dialog.
    CWnd& move = player.GetWindow();
    player.SaveScreen("gallery_stockpile_move.png");
    player.Click(move, RectCenter(StockpileMoveNational(kIron)));
    player.Key(kKeySpace);
    player.Click(move, kStockpileMoveNationalAircraft.TopLeft() + CPoint{50, 26});
    player.Key(kKeySpace);
    player.Click(move, kStockpileMoveNationalUnits.TopLeft() + CPoint{50, 26});
    player.Key(kKeySpace);
    player.Click(move, kStockpileMoveAirFilter.TopLeft() + CPoint{20, 10});
    player.SaveScreen("gallery_stockpile_move_planned.png");
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
    player.Start([&] { CStockpileDlg(nullptr).DoModal(); });
    player.SaveScreen("gallery_stockpile.png");
    player.Key(kKeyEscape);
    player.Start([&] { CBaseStockEditDlg(nullptr, base).DoModal(); });
    player.SaveScreen("gallery_stockpile_keep.png");
    player.Key(kKeyEscape);
  });
}
