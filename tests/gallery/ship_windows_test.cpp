// The windows that tell of ships and their classes, with the records of a campaign.
#include <gtest/gtest.h>

#include <filesystem>

#include "data/forces/ship_array.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/files.h"
#include "windows/test_window.h"

namespace {
class ShipGallery : public testing::Test {
 protected:
  void SetUp() override {
    ProgramFolder = std::filesystem::current_path() / "data";
    SetActiveDoc(&doc);
    LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  }
  void TearDown() override { SetActiveDoc(nullptr); }

  CKavrelDoc doc;
};
}  // namespace

TEST_F(ShipGallery, Classes) {
  CHeadlessDesktop desktop({1040, 750});
  desktop.SetMainWindow(CTestWnd::Open({0, 0, 1030, 740}));
  desktop.Play([&](CPlayer& player) {
    for (const char* pszName : {"大和", "伊15潜", "ｲﾝﾃﾞｨﾍﾟﾝﾃﾞﾝｽ"}) {
      CClass* pClass = doc.GetClassArray().FindByName(pszName);
      if (!pClass) continue;
      player.Start([&] { ShowClassData(*pClass); });
      player.SaveScreen(std::string("gallery_class_") + std::to_string(doc.GetClassIndex(pClass)) + ".png");
    }
    player.Start([&] {
      if (CClass* pClass = doc.GetClassArray().FindByName("大和")) ShowClassHistory(*pClass);
    });
    player.SaveScreen("gallery_class_history.png");
  });
}

TEST_F(ShipGallery, Ships) {
  CHeadlessDesktop desktop({1040, 780});
  desktop.SetMainWindow(CTestWnd::Open({0, 0, 1030, 770}));
  desktop.Play([&](CPlayer& player) {
    for (const char* pszName : {"大和", "赤城", "ｴﾝﾀｰﾌﾟﾗｲｽﾞ", "伊168"}) {
      CShip* pShip = doc.GetShipArray().FindByName(pszName);
      if (!pShip) continue;
      player.Start([&] { ShowShipData(*pShip); });
      player.SaveScreen(std::string("gallery_ship_") + std::to_string(doc.GetShipIndex(pShip)) + ".png");
    }
  });
}
