// The windows that tell of land weapons, engines and chassis, the chronicle and the memo: "gallery_equipment*.png".
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "info/info_windows.h"
#include "platform/files.h"
#include "platform/player.h"
#include "ui/settings.h"

namespace {

class EquipmentGallery : public testing::Test {
 protected:
  EquipmentGallery() {
    ProgramFolder = GalleryData.m_strPath;
    SetActiveDoc(&doc);
    ForgetWindowPlaces();
    frame.Open();
    LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  }
  ~EquipmentGallery() override { SetActiveDoc(nullptr); }

  // The record that most others use.
  template <class Array, class Count>
  static auto* FindFullest(const Array& records, Count count) {
    return *std::max_element(records.begin(), records.end(), [&](auto* a, auto* b) { return count(a) < count(b); });
  }

  CHeadlessDesktop desktop{{1280, 900}};
  std::vector<std::string> aPlayed;
  CKavrelDoc doc;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
};

TEST_F(EquipmentGallery, Sheets) {
  if (doc.GetLandArray().IsEmpty()) return;  // no data folder
  const CLandArray& lands = doc.GetLandArray();
  CChassis* pChassis =
      FindFullest(doc.GetChassisArray(), [&](CChassis* p) { return lands.GetTypesOnChassis(p).GetSize(); });
  CEngine* pEngine = FindFullest(doc.GetEngineArray(), [&](CEngine* p) {
    const CAirArray& airs = doc.GetAirArray();
    return std::count_if(airs.begin(), airs.end(), [=](CAir* pAir) { return pAir->m_pEngine == p; });
  });
  desktop.Play([&](CPlayer& player) {
    const auto place = [&](CPoint at) { player.Start([&] { player.GetWindow().SetPosition(at); }); };
    player.Start([&] { ShowChassisData(*pChassis); });
    place({5, 5});
    player.Start([&] { ShowEngineData(*pEngine); });
    place({900, 5});
    int nNumber = 0;
    for (const char* pszName : {"日本軍輸送馬", "98式20mm高射機関砲", "M4中戦車"}) {
      CLand* pLand = lands.FindByName(pszName);
      if (!pLand) continue;
      player.Start([&] { ShowLandData(*pLand); });
      place({150, 400});
      player.SaveScreen("gallery_equipment_" + std::to_string(++nNumber) + ".png");
    }
  });
}

TEST_F(EquipmentGallery, Lists) {
  desktop.Play([&](CPlayer& player) {
    for (const int nCommand : {kCmdLandList, kCmdEngineList, kCmdChassisList}) {
      player.Start([&] { frame.SendCommand(nCommand); });
      player.SaveScreen("gallery_equipment_list_" + std::to_string(nCommand) + ".png");
    }
  });
}

TEST_F(EquipmentGallery, Notes) {
  doc.GetSinarioHeader().m_bHistoryRecording = true;
  doc.Work().m_pTurn->m_bGameActive = true;
  CHistoryArray& history = doc.GetHistoryArray();
  for (int nKind = kHistoryThaiAlliance; nKind < kHistoryTechnologies; ++nKind, ++doc.GetSinarioHeader().m_nDate) {
    history.AddEntry(nKind);
    history.CloseEntry();
  }
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { frame.SendCommand(kCmdMemo); });
    player.Type("輸送船団の護衛を増やす。トラックへ重油。");
    player.Start([&] { player.GetWindow().MoveWindow({700, 400, 1200, 800}); });
    player.Start([&] { frame.SendCommand(kCmdHistory); });
    player.Start([&] { player.GetWindow().MoveWindow({20, 20, 690, 800}); });
    player.SaveScreen("gallery_equipment_notes.png");
  });
}
}  // namespace
