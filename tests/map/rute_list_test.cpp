// The list of saved sea routes, and the files in which players keep sets of them.
#include "orders/fleet/rute_list.h"
#include "data/world/rute.h"
#include "doc/data_files.h"
#include "doc/sightings.h"
#include "doc/work/map_display_work.h"
#include "doc/work/sighting_work.h"
#include "doc/work/turn_work.h"
#include "map_fixture.h"

namespace {

// Checks how saved sea routes are listed and how a set of them is written to a file and read back.
// The fixture holds two routes that run opposite ways between the same two ports, so sorting by
// start and by end gives opposite lists. Loading replaces every route in the document, frees
// fleets that were following one, and leaves the rest of the turn's state alone; a file that
// doesn't fit changes nothing.
class RuteList : public MapTest {
 protected:
  CRute& AddRute(const std::string& strName, CBase& from, CBase& to) {
    CRute& rute = doc.AddRute();
    rute.m_strName = strName;
    rute.m_pStart = &from;
    rute.m_pEnd = &to;
    rute.m_aPoints = {from.m_ptPos, {300, 300}, to.m_ptPos};
    return rute;
  }
  std::vector<std::string> GetNames(bool bByEnd) {
    std::vector<std::string> aNames;
    for (const CRute* p : ListRutes(doc, bByEnd)) aNames.push_back(p->m_strName);
    return aNames;
  }

  CBase& tokyo = AddBase("東京", {500, 200}, kSideJapan);
  CBase& truk = AddBase("トラック", {640, 420}, kSideJapan);
  CRute& south = AddRute("南へ", tokyo, truk);
  CRute& north = AddRute("北へ", truk, tokyo);
};

TEST_F(RuteList, RoutesAreListedByTheirPorts) {
  // The route touching tokyo at the sorted end comes first: south starts there, north ends there.
  EXPECT_EQ(GetNames(false), (std::vector<std::string>{"南へ", "北へ"}));
  EXPECT_EQ(GetNames(true), (std::vector<std::string>{"北へ", "南へ"}));
}

TEST_F(RuteList, ASetFromAFileTakesThePlaceOfAllRoutes) {
  CForce& fleet = AddForce("第1艦隊", {600, 400}, kSideJapan);
  fleet.m_nVoyageMode = kVoyageRute;
  fleet.m_pRute = &south;
  const CForce& enemy = AddForce("敵艦隊", {601, 400}, kSideAllies);
  EXPECT_FALSE(CanDeleteRute(doc, south));
  EXPECT_TRUE(CanDeleteRute(doc, north));

  const std::string strSet = folder / "south.ROUTE", strOther = folder / "other.ROUTE";
  // The second file has the same ending but holds railways, so its content and not its name must
  // give it away.
  ASSERT_TRUE(SaveDataFile(doc, kRuteFile, strSet) && SaveDataFile(doc, kTrainFile, strOther));
  // Renaming one route and adding a third after saving shows that loading brings back the saved
  // two and merges nothing.
  south.m_strName = "別の航路";
  AddRute("三つ目", tokyo, truk);
  EXPECT_FALSE(LoadRuteSet(doc, strOther));
  EXPECT_EQ(doc.GetRuteCount(), 3) << "another kind of file changes nothing";
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageRute);

  // These values have nothing to do with routes; they are set so that a load which reset the
  // working state would show.
  doc.Work().m_pTurn->m_nCommandSkip = 7;
  doc.Work().m_pMapDisplay->m_aLayers[kMainMap][kLayerWeather] = true;
  RebuildPatrolData(doc, true);
  EXPECT_TRUE(LoadRuteSet(doc, strSet));
  EXPECT_EQ(GetNames(false), (std::vector<std::string>{"南へ", "北へ"}));
  // The fleet's route was replaced, so it falls back to this mode with no route, even though one
  // of the same name has returned.
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageOperation);
  EXPECT_FALSE(fleet.m_pRute);
  EXPECT_EQ(doc.Work().m_pTurn->m_nCommandSkip, 7) << "the turn goes on";
  EXPECT_TRUE(doc.Work().m_pMapDisplay->m_aLayers[kMainMap][kLayerWeather]);
  EXPECT_TRUE(doc.Work().m_pSightings->m_aPatrol[0].IsDetected(enemy)) << "who is seen stays seen";

  // The saved routes run to truk, so without that base the file can't be fitted to the map, and
  // the two present routes stay.
  doc.RemoveBase(doc.GetBaseIndex(&truk));
  EXPECT_FALSE(LoadRuteSet(doc, strSet)) << "it belongs to another map";
  EXPECT_EQ(doc.GetRuteCount(), 2);
}

}  // namespace
