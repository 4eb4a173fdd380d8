// The windows that tell of land weapons, engines and chassis, the chronicle and the memo: "gallery_equipment*.png".
#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/world/history.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "info/info_windows.h"

namespace {

// Opens the data sheets, lists, chronicle and memo on a large screen and saves pictures of them.
// The sheets are shown for the chassis and the engine that the most other records use, so that
// they are well filled. The chronicle gets made-up entries before it opens. Windows stay open from
// one picture to the next, so they are moved apart where they should be seen together.
class EquipmentGallery : public GallerySession {
 protected:
  EquipmentGallery() : GallerySession(kLargeScreen) {}

  // The record that most others use.
  template <class Array, class Count>
  static auto* FindFullest(const Array& records, Count count) {
    // The records must not be empty, since the result is dereferenced at once. Among equals the
    // first wins: counts of 2, 5, 5 give the second record.
    return *std::max_element(records.begin(), records.end(), [&](auto* a, auto* b) { return count(a) < count(b); });
  }
};

TEST_F(EquipmentGallery, Sheets) {
  const CLandArray& lands = m_doc.GetLandArray();
  CChassis* pChassis =
      FindFullest(m_doc.GetChassisArray(), [&](CChassis* p) { return lands.GetTypesOnChassis(p).GetSize(); });
  CEngine* pEngine = FindFullest(m_doc.GetEngineArray(), [&](CEngine* p) {
    const CAirArray& airs = m_doc.GetAirArray();
    return std::count_if(airs.begin(), airs.end(), [=](CAir* pAir) { return pAir->m_pEngine == p; });
  });
  m_desktop.Play([&](CPlayer& player) {
    // Moves whatever window is in front, so it has to follow directly on the call that opens one.
    const auto place = [&](CPoint at) { player.Start([&] { player.GetWindow().SetPosition(at); }); };
    player.Start([&] { ShowChassisData(*pChassis); });
    place({5, 5});
    player.Start([&] { ShowEngineData(*pEngine); });
    place({900, 5});
    for (int nNumber = 0; const char* pszName : {"日本軍輸送馬", "98式20mm高射機関砲", "M4型中戦車"}) {
      player.Start([&] { ShowLandData(Find(lands, pszName)); });
      place({150, 400});
      player.SaveScreen("gallery_equipment_" + std::to_string(++nNumber) + ".png");
    }
  });
}

TEST_F(EquipmentGallery, Lists) {
  m_desktop.Play([&](CPlayer& player) {
    for (const int nCommand : {kCmdLandList, kCmdEngineList, kCmdChassisList}) {
      player.Start([&] { m_frame.SendCommand(nCommand); });
      // The command's number goes into the name, so the pictures are renamed if the constants
      // change.
      player.SaveScreen("gallery_equipment_list_" + std::to_string(nCommand) + ".png");
    }
  });
}

TEST_F(EquipmentGallery, Notes) {
  // Recording is switched on before the entries are added.
  Header().m_bHistoryRecording = true;
  m_doc.Work().m_pTurn->m_bGameActive = true;
  CHistoryArray& history = m_doc.GetHistoryArray();
  // The last kind is left out. The date moves on with each entry, so no two share a turn.
  for (int nKind = kHistoryThaiAlliance; nKind < kHistoryTechnologies; ++nKind, ++Header().m_nDate) {
    history.AddEntry(nKind);
    history.CloseEntry();
  }
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdMemo); });
    // Typing goes to the window in front, so the memo is written before the chronicle opens over
    // it.
    player.Type("輸送船団の護衛を増やす。トラックへ重油。");
    player.Start([&] { player.GetWindow().MoveWindow({700, 400, 1200, 800}); });
    player.Start([&] { m_frame.SendCommand(kCmdHistory); });
    // The chronicle ends at x 690 and the memo begins at 700, so both are seen in one picture.
    player.Start([&] { player.GetWindow().MoveWindow({20, 20, 690, 800}); });
    player.SaveScreen("gallery_equipment_notes.png");
  });
}
}  // namespace
