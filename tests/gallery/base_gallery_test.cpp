// The windows that tell of bases, by what the player knows of them: "gallery_base*.png".
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "info/base_data_layout.h"
#include "info/info_windows.h"
#include "info/port_ships_layout.h"
#include "platform/check_flags.h"
#include "platform/text.h"

namespace {
class BaseGallery : public GallerySession {
 protected:
  BaseGallery() { Header().m_nPhase = kPhaseMaintenance; }
  // The flags are global. Clearing them here keeps one set by a test from reaching the next, even
  // if the test stops before it resets it.
  ~BaseGallery() override { CheckFlags = {}; }
};
}  // namespace

TEST_F(BaseGallery, Sheets) {
  CBase &tokyo = Base("東京"), &enemy = Base("ﾊﾜｲ"), &empty = m_doc.AddBase(), &full = m_doc.AddBase();
  empty.m_strName = "無人島";
  empty.m_ptPos = {500, 300};
  empty.m_nCitySize = kUninhabited;
  // Copied first, since the values set below are meant to replace those of the copy.
  full.Copy(tokyo);
  full.m_strName = "ﾆｭｰｶﾚﾄﾞﾆｱ基地";
  full.m_strArmyHQ = "南太平洋方面陸軍総司令部";
  // Every aircraft and land type gets an entry with a large number, so the sheet is drawn with
  // long lists and wide figures.
  for (CAir* pAir : m_doc.GetAirArray()) full.m_AirList.Of(pAir).m_nReady = 999;
  for (CLand* pLand : m_doc.GetLandArray()) full.m_LandList.Of(pLand).m_nReady = 9999;
  for (int i = 0; i < kMaterialCount; ++i) {
    full.m_StockNotMoved.SetAmount(i, 9999999);
    full.m_StockMoved.SetAmount(i, 9999999);
  }
  full.m_nCivilLevel = full.m_nPublicOrder = 100;
  full.m_nFactoryKind = kSyntheticOilPlant;
  full.m_nResourceKind = kBauxite;
  full.m_nProductionPower = 999;
  full.m_nMiningAmount = 9999;
  full.m_nFactoryRate = full.m_nMiningRate = 200;
  full.m_nEntrenchment = full.m_aEngineeringTargets[0] = 20000;
  full.m_nRegion = kRegionManchuria;
  full.m_nPatrolRange = 9999;
  full.m_pPatrolAir = m_doc.GetAir(0);
  int n = 0;
  m_desktop.Play([&](CPlayer& player) {
    // Shows the sheet and then reports the base as changed, so that a window already open for it
    // takes up the new state. The pictures are numbered 1 to 7 in the order of the calls.
    const auto save = [&](CBase& base) {
      player.Start([&] { ShowBaseData(base); });
      player.Start([&] { NotifyDataChanged(kBaseChanged, &base); });
      player.SaveScreen(Format("gallery_base%d.png", ++n));
    };
    save(tokyo);
    save(enemy);
    // The enemy base is shown four times: as it stands, reconnoitred on the current date, one day
    // later, and with the flag that frees the data.
    enemy.m_nLastReconnaissance = Header().m_nDate;
    save(enemy);
    // The date moves on while the reconnaissance keeps its own, so it is now a day old.
    ++Header().m_nDate;
    save(enemy);
    CheckFlags[CF_DATA_FREE] = true;
    save(enemy);
    // Turned off again so that the last two sheets are drawn under the normal rules.
    CheckFlags[CF_DATA_FREE] = false;
    save(empty);
    save(full);
  });
}

TEST_F(BaseGallery, Lists) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdBaseList); });
    player.SaveScreen("gallery_base_list.png");
    // The view is fetched once and used for all six clicks, which go to the header 40 from the
    // right edge.
    auto& list = *static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView();
    for (int i = 0; i < 6; ++i) {  // each press brings later columns
      player.Click(list, {list.GetClientRect().right - 40, 10});
      player.SaveScreen(Format("gallery_base_list%d.png", i));
    }

    player.Start([&] { ShowBaseData(Base("呉")); });
    // The button on the sheet of this base opens the window of ships in port.
    player.Click(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView(), RectCenter(kBaseDataShips.place));
    // Goes through the tabs 0 to 2 with one picture for each.
    for (int i = 0; i < 3; ++i) {
      player.Click(player.GetWindow(), RectCenter(PortShipTab(i).place));
      player.SaveScreen(Format("gallery_port_ships%d.png", i));
    }
  });
}
