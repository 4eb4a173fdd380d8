// The windows of the national stockpile: "gallery_stockpile*.png".
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "gallery/gallery_data.h"
#include "orders/logistics/base_stock_edit_dialog.h"
#include "orders/logistics/stockpile_dialog.h"
#include "orders/logistics/stockpile_move_dialog.h"
#include "orders/logistics/stockpile_move_layout.h"
#include "platform/files.h"
#include "platform/player.h"

TEST(StockpileGallery, Windows) {
  ProgramFolder = GalleryData.m_strPath;
  CHeadlessDesktop desktop{{860, 740}};
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  CBase* pBase = doc.GetBaseArray().FindByName("東京");
  if (!pBase) return;  // without the data folder
  for (CAir* p : doc.GetAirArray())
    if (p->IsJapanese()) p->m_nStock = 999999;
  for (CLand* p : doc.GetLandArray())
    if (p->IsJapanese()) p->m_nStock = 999999;
  for (CEngine* p : doc.GetEngineArray()) p->m_nStock = 999999;
  for (CChassis* p : doc.GetChassisArray()) p->m_nStock = 999999;
  pBase->m_KeepMaterial.SetAmount(kHeavyOil, CMaterial::kNoLimit);
  for (int i = 0; i < kMaterialCount; ++i) {
    pBase->m_StockNotMoved.SetAmount(i, CMaterial::kStandardCap);
    pBase->m_StockMoved.SetAmount(i, CMaterial::kStandardCap - 400);
  }
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { CStockpileMoveDlg(nullptr, *pBase).DoModal(); });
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
    player.Start([&] { CBaseStockEditDlg(nullptr, *pBase).DoModal(); });
    player.SaveScreen("gallery_stockpile_keep.png");
    player.Key(kKeyEscape);
  });
  SetActiveDoc(nullptr);
}
