// Windows that need records of many kinds: the choices of an air strike, and the editors with their dialogs.
#include <gtest/gtest.h>

#include <filesystem>

#include "combat/air/fleet_raid.h"
#include "combat/air/strike_choice_dialog.h"
#include "combat/air/strike_choice_layout.h"
#include "data/forces/air_force.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/land_block.h"
#include "doc/kavrel_doc.h"
#include "platform/files.h"
#include "ui/info_frame.h"
#include "windows/test_window.h"

namespace {
class CampaignGallery : public testing::Test {
 protected:
  CampaignGallery() {
    ProgramFolder = std::filesystem::current_path() / "data";
    SetActiveDoc(&doc);
  }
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
  for (const auto& [pszName, nLoad] : {std::pair{"九九艦爆一一型", CAirEquipment::kMediumBomb},
                                       {"九七艦攻一二型", CAirEquipment::kTorpedo},
                                       {"零戦二一型", CAirEquipment::kNoLoad}}) {
    CAir& type = doc.AddAir();
    type.m_strName = pszName;
    type.m_nGraphic = doc.GetAirCount();
    type.m_aSlots[CAir::kBombSlot1].m_nLoadKind = nLoad;
    unit.m_aSlots[doc.GetAirCount() - 1] = {&type, CAir::kBombSlot1, 18};
  }
  const CFleetRaid raid(doc, fleet, unit);
  CFleetTargetChoiceDlg choice(nullptr, raid);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { choice.CreateModeless(); });
    player.Click(choice, kStrikeChoiceGroups.TopLeft() + CPoint{20, 25});
    player.MoveTo(choice, RectCenter(StrikeChoiceExecute(false).place));
    player.SaveScreen("gallery_strike.png");
    player.Click(*choice.GetChild(1386));
    player.SaveScreen("gallery_drop_down.png");
    player.Key(kKeyEscape);
    choice.EndDialog(kCancel);
  });
}
