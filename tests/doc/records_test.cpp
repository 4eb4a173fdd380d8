// The document's arrays: one numbering over several, and records that go without leaving a trace.
#include <gtest/gtest.h>

#include "data/world/national.h"
#include "doc/frame_link.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "fixtures/full_campaign.h"
#include "ui/data_watcher.h"

namespace {

// Counts the links to one record.
class CFinder : public fixtures::CFieldWalker<CFinder> {
 public:
  // Only the address of pRecord is kept. It is compared and never followed, so it may belong to a
  // record that has already been removed.
  CFinder(CKavrelDoc& doc, const void* pRecord) : CFieldWalker(doc), m_pRecord(pRecord) {}

  int m_nFound = 0;

  void Begin(const char*) {}
  template <class T>
  void Value(T&) {}
  template <class T, class At, class IndexOf>
  void Link(CLink<T>& link, int, At, IndexOf) {
    // A match adds 1 and anything else adds 0, so a record that is linked from three fields counts
    // three times.
    m_nFound += link.Get() == m_pRecord;
  }
  template <class First, class Second>
  void OneOf(CLink<First>& first, CLink<Second>& second) {
    (*this)(first, second);
  }
  template <class T>
  bool Has(T& held) {
    return static_cast<bool>(held);
  }
  template <class T>
  void Size(T&) {}
  template <class List>
  void Stock(List& list) {
    // The entries of a stock come in two shapes. Those that have m_nKind carry their link in
    // m_pLand, the others in m_pType, and the requires test picks the member at compile time.
    for (auto& entry : list.m_aEntries) {
      if constexpr (requires { entry.m_nKind; })
        (*this)(entry.m_pLand);
      else
        (*this)(entry.m_pType);
    }
  }

 private:
  const void* m_pRecord;
};

int CountLinks(CKavrelDoc& doc, const void* pRecord) {
  CFinder finder(doc, pRecord);
  finder(doc.Campaign());
  return finder.m_nFound;
}

// Keeps the kinds of change in order of arrival, so a test can compare which were reported, how
// often and in what sequence.
struct CRecorder : CFrameLink, CDataWatcher {
  void PostStep(int, intptr_t, CRef<CBasePoint>) override {}
  void OnDataChanged(int nKind, const void*) override { m_changes.push_back(nKind); }
  void ForgetAllRecords() override { ++m_nForgotten; }
  void RedrawMap() override {}

  std::vector<int> m_changes;
  int m_nForgotten = 0;
};

}  // namespace

class RecordsTest : public testing::Test {
 protected:
  void SetUp() override {
    SetActiveDoc(&m_Doc);
    fixtures::MakeCampaign(m_Doc);
  }

  CKavrelDoc m_Doc;
};

// Numbers run through the bases first, then the off-map bases, then the forces. With 3 bases and 2
// off-map bases, number 3 is the first off-map base and number 5 the first force. Going from
// number to record and back must give the same number, and a number outside the range gives null.
TEST_F(RecordsTest, BasesOffMapBasesAndForcesShareOneNumbering) {
  const int nBases = m_Doc.GetBaseCount();
  const int nAnyBases = m_Doc.GetAnyBaseCount();
  EXPECT_EQ(m_Doc.GetAnyBase(nBases), m_Doc.GetOffMapBase(0));
  EXPECT_EQ(m_Doc.GetAnyBase(nAnyBases), nullptr);
  EXPECT_EQ(m_Doc.GetBaseOrForce(nAnyBases), m_Doc.GetForce(0));
  EXPECT_EQ(m_Doc.GetBaseOrForce(m_Doc.GetAnyBaseCount() + m_Doc.GetForceCount()), nullptr);
  EXPECT_EQ(m_Doc.GetBaseOrForce(-1), nullptr);
  for (int i = 0; i < m_Doc.GetAnyBaseCount() + m_Doc.GetForceCount(); ++i)
    EXPECT_EQ(m_Doc.GetBaseOrForceIndex(m_Doc.GetBaseOrForce(i)), i);
  EXPECT_TRUE(m_Doc.AddOffMapBase().m_bOffMap);
  EXPECT_FALSE(m_Doc.AddBase().m_bOffMap);
  // This force belongs to no document, so it has no number, just like null.
  const CForce elsewhere;
  EXPECT_EQ(m_Doc.GetBaseOrForceIndex(&elsewhere), -1);
  EXPECT_EQ(m_Doc.GetBaseOrForceIndex(nullptr), -1);
}

// No link leads to a removed record, whatever its kind.
TEST_F(RecordsTest, RemovedRecordsAreForgottenEverywhere) {
// Removal runs from the last record down to 0, so the numbers still to be visited don't shift. The
// address is fetched before the record goes and is only compared afterwards.
#define REMOVE(One, Several, Record, Array)                 \
  for (int i = m_Doc.Get##One##Count() - 1; i >= 0; --i) {  \
    const void* p = m_Doc.Get##One(i);                      \
    m_Doc.Remove##One(i);                                   \
    EXPECT_EQ(CountLinks(m_Doc, p), 0) << #One << " " << i; \
  }
  // A count of 0 after removal proves something only if the walker finds links beforehand.
  EXPECT_GT(CountLinks(m_Doc, m_Doc.GetBase(0)), 10);
  EXPECT_GT(CountLinks(m_Doc, m_Doc.GetAir(0)), 10);
  DOC_RECORD_KINDS(REMOVE)
#undef REMOVE
}

TEST_F(RecordsTest, TheWorkingStateForgetsThemToo) {
  CWorkState& work = m_Doc.Work();
  CForce* pForce = m_Doc.GetForce(0);
  CShip* pShip = m_Doc.GetShip(0);
  CAir* pAir = m_Doc.GetAir(0);
  work.m_pVoyage->m_pCurrentForce = pForce;
  work.m_pMapDisplay->m_pSelectedPoint = pForce;
  work.m_pSightings->m_aEncounterTargets.Add(pForce);
  work.m_pSightings->m_aPatrol[0].AddForce(*pForce);
  work.m_pVoyage->m_aVoyageShips.Add(pShip);
  work.m_pAirMission->m_pAirUnit = std::make_unique<CAirForce>();
  work.m_pAirMission->m_pAirUnit->TakeEmptySlot(pAir);
  work.m_pAirMission->m_pAirUnit->m_pTarget = pForce;
  // This pointer is a global outside the working state, yet it has to be cleared along with the
  // type.
  g_pPbyType = pAir;

  DeleteForce(m_Doc, pForce);
  EXPECT_FALSE(work.m_pVoyage->m_pCurrentForce);
  EXPECT_FALSE(work.m_pMapDisplay->m_pSelectedPoint);
  EXPECT_TRUE(work.m_pSightings->m_aEncounterTargets.IsEmpty());
  EXPECT_EQ(work.m_pSightings->m_aPatrol[0].GetListSize(), 0);
  EXPECT_FALSE(work.m_pAirMission->m_pAirUnit->m_pTarget);
  // The list passed in names the ships to delete and is also the list that has to be empty
  // afterwards.
  DeleteShips(m_Doc, work.m_pVoyage->m_aVoyageShips);
  EXPECT_TRUE(work.m_pVoyage->m_aVoyageShips.IsEmpty());
  m_Doc.RemoveAir(0);
  EXPECT_EQ(work.m_pAirMission->m_pAirUnit->GetSlotCount(), 0);
  EXPECT_EQ(g_pPbyType, nullptr);
}

// The series are matched to the land blocks by position. Swapping blocks 0 and 2 turns {10, 20,
// 30} into {30, 20, 10}, and removing block 1 takes out the 20.
TEST_F(RecordsTest, ReservesFollowTheWeaponLinesThatTheyCount) {
  CWeaponReserve& stock = m_Doc.GetNational(0)->m_Stock;
  stock.m_aSeries = {10, 20, 30};
  m_Doc.SwapLandBlocks(0, 2);
  EXPECT_EQ(stock.m_aSeries, (std::vector<int>{30, 20, 10}));
  m_Doc.RemoveLandBlock(1);
  EXPECT_EQ(stock.m_aSeries, (std::vector<int>{30, 10}));
}

TEST_F(RecordsTest, WindowsHearOfWhatGoes) {
  CRecorder frame;
  SetFrameLink(&frame);
  DeleteShip(m_Doc, m_Doc.GetShip(0));
  DeleteForce(m_Doc, m_Doc.GetForce(0));
  // Each deletion is reported exactly once, in the order of the calls.
  EXPECT_EQ(frame.m_changes, (std::vector<int>{kShipChanged, kForceChanged}));
  m_Doc.ReplaceCampaign(std::make_unique<CCampaign>());
  EXPECT_EQ(frame.m_nForgotten, 1);
  CKavrelDoc other;  // that no window shows
  other.ReplaceCampaign(std::make_unique<CCampaign>());
  EXPECT_EQ(frame.m_nForgotten, 1);
  // The recorder is a local object, so the global link must be taken back before it is destroyed.
  SetFrameLink(nullptr);
}
