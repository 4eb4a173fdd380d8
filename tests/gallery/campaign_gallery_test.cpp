// Windows that need records of many kinds: the choices of an air strike, and the editors with their dialogs.
#include <gtest/gtest.h>

#include "combat/air/fleet_raid.h"
#include "combat/air/strike_choice_dialog.h"
#include "combat/air/strike_choice_layout.h"
#include "data/forces/air_force.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/land_block.h"
#include "doc/kavrel_doc.h"
#include "editor/army_editor.h"
#include "editor/fix_land_dialog.h"
#include "editor/turn_input_dialog.h"
#include "editor/type_list_dialogs.h"
#include "gallery/gallery_data.h"
#include "platform/files.h"
#include "ui/info_frame.h"
#include "windows/test_window.h"

namespace {
// Builds a few records by hand, opens windows over them on a headless desktop and saves pictures
// of the result. The fixture sets the program folder and makes its own document the active one
// before a test body runs, and withdraws it afterwards. One test drives the choice dialog of an
// air strike through a raid made from a fleet and an air unit; the other shows an editor window
// and three modeless dialogs at once. In both, the windows are closed before the play ends.
class CampaignGallery : public testing::Test {
 protected:
  CampaignGallery() {
    ProgramFolder = GalleryData.m_strPath;
    // Members are constructed before this body runs, so the address already belongs to a complete
    // document.
    SetActiveDoc(&doc);
  }
  // This runs before doc is destroyed, so the active document doesn't point to a dead object.
  ~CampaignGallery() override { SetActiveDoc(nullptr); }
  CKavrelDoc doc;
};
}  // namespace

TEST_F(CampaignGallery, AirStrikes) {
  CHeadlessDesktop desktop({440, 420});
  CForce& fleet = doc.AddForce();
  fleet.m_strName = "米第16任務部隊";
  fleet.m_ptPos = {500, 300};
  CClass& carrier = doc.AddClass();
  carrier.m_nType = kFleetCarrier;
  CShip& ship = doc.AddShip();
  ship.m_pClass = &carrier;
  ship.m_pLocation = &fleet;
  CAirForce unit;
  unit.m_nMission = kBombingNight;
  // One type for each kind of load: a medium bomb, a torpedo and nothing.
  for (const auto& [pszName, nLoad] : {std::pair{"九九艦爆一一型", CAirEquipment::kMediumBomb},
                                       {"九七艦攻一二型", CAirEquipment::kTorpedo},
                                       {"零戦二一型", CAirEquipment::kNoLoad}}) {
    CAir& type = doc.AddAir();
    type.m_strName = pszName;
    type.m_nGraphic = doc.GetAirCount();
    type.m_aSlots[CAir::kBombSlot1].m_nLoadKind = nLoad;
    // The type is already added here, so the count is 1, 2, 3 while the slots filled are 0, 1, 2.
    unit.m_aSlots[doc.GetAirCount() - 1] = {&type, CAir::kBombSlot1, 18};
  }
  const CFleetRaid raid(doc, fleet, unit);
  CFleetTargetChoiceDlg choice(nullptr, raid);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { choice.CreateModeless(); });
    player.Click(choice, kStrikeChoiceGroups.TopLeft() + CPoint{20, 25});
    // The cursor only rests on the button and doesn't press it, so the dialog is still open for
    // the picture.
    player.MoveTo(choice, RectCenter(StrikeChoiceExecute(false).place));
    player.SaveScreen("gallery_strike.png");
    player.Click(*choice.GetChild(kStrikeShips));
    player.SaveScreen("gallery_drop_down.png");
    player.Key(kKeyEscape);
    choice.EndDialog(kCancel);
  });
}

TEST_F(CampaignGallery, Editors) {
  CHeadlessDesktop desktop({1480, 960});
  CTestWnd& frame = CTestWnd::Open({1300, 800, 1400, 900});
  CLand& infantry = doc.AddLand();
  infantry.m_strName = "米歩兵大隊";
  doc.AddLandBlock().m_strName = "米対戦車自走砲系列";
  CFixLand& table = doc.AddFixLand();
  table.m_strName = "米歩兵師団";
  table.m_aStages[0].m_nLastTurn = 1500;
  table.m_aStages[1].m_nLastTurn = 1600;
  table.m_aBlocks[0].m_pBlock = doc.GetLandBlock(0);
  CArmy& army = doc.AddArmy();
  army.m_strName = "米第６軍";
  army.m_pFixLand = &table;
  army.m_LandList.Of(&infantry).m_nReady = 27;
  CRect saved{10, 10, 900, 480};
  CInfoWindow<CArmyEditor> editor("軍エディット", saved);
  CLandListEditDlg units(&frame, army.m_LandList);
  CFixLandEntryEditor establishmentEditor(table, false);
  CEditorDlg establishment(&frame, "陸戦兵器定数表エディット", establishmentEditor);
  CTurnInputDlg turn(&frame, 1500);
  // The editor's rectangle ends at x 900 and y 480, so two dialogs begin to the right of it at x
  // 980 and the third below it at y 490.
  const std::pair<CDialog*, CPoint> kPlaces[] = {{&units, {980, 10}}, {&turn, {980, 320}}, {&establishment, {10, 490}}};
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { editor.Open(frame); });
    // The lambda holds its own copies of the pointer and the place, so it doesn't refer to the
    // loop's bindings.
    for (const auto& [pDialog, at] : kPlaces)
      player.Start([pDialog = pDialog, at = at] {
        pDialog->CreateModeless();
        pDialog->SetPosition(at);
      });
    player.SaveScreen("gallery_editors.png");
    for (const auto& [pDialog, at] : kPlaces) pDialog->EndDialog(kCancel);
    editor.Close();
  });
}
