// Files that are cut off, damaged or foreign, and saves that never come to their end. DAMAGED_FILES=1000000 for a
// thorough run by hand, which tells the file that it is at; DAMAGED_FILES_FROM=n begins there.
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>
#include <zlib.h>

#include <array>
#include <chrono>
#include <cstring>
#include <iostream>
#include <limits>
#include <random>
#include <thread>

#include "ai/engineering_choice.h"
#include "ai/offensive_targets.h"
#include "ai/replacements.h"
#include "ai/supply.h"
#include "allies/air_readiness.h"
#include "data/forces/army.h"
#include "data/forces/ship_array.h"
#include "diplomacy/peace.h"
#include "diplomacy/trade.h"
#include "doc/army_morale.h"
#include "doc/base_armies.h"
#include "doc/campaign_files.h"
#include "doc/data_files.h"
#include "doc/garrisons.h"
#include "doc/load_fixes.h"
#include "doc/local_weather.h"
#include "doc/railways.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "doc/terrain.h"
#include "doc/totals.h"
#include "events/turn_end.h"
#include "events/turn_events.h"
#include "events/weather_change.h"
#include "fixtures/full_campaign.h"
#include "fixtures/read_number.h"
#include "fixtures/temporary_folder.h"
#include "frame/command_window_layout.h"
#include "frame/command_window_pages.h"
#include "orders/fleet/repair_ships.h"
#include "orders/logistics/regular_transports.h"
#include "orders/logistics/stockpile_auto_moves.h"
#include "phases/air_attrition.h"
#include "phases/maintenance.h"
#include "phases/phase_work.h"
#include "production/land_industry.h"
#include "production/recipes.h"

namespace {

// A few numbers become others, or a piece goes, comes twice or is wiped out: always the same for a seed.
CBytes Damage(CBytes bytes, uint32_t nSeed) {
  // The standard fixes the numbers of this generator, and only plain remainders are taken from
  // them, so a seed means the same damage with any standard library.
  std::mt19937 random(nSeed);
  for (int n = 1 + random() % 3; n > 0; --n) {
    // The first 12 bytes and the last 4, which hold the checksum, are left alone: nAt ends at size
    // - 17, and a piece of 1 to 64 bytes stops at size - 4. The bytes must number more than 28, or
    // the remainder makes no sense.
    const size_t nAt = 12 + random() % (bytes.size() - 28);
    const auto at = bytes.begin() + nAt;
    const auto end = at + std::min<size_t>(1 + random() % 64, bytes.end() - at - 4);
    // A copy, because a container must not be given a range of itself to insert.
    const CBytes piece(at, end);
    const int nNumber =
        std::array{-1, 0, 1000000, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()}[random() % 5];
    switch (random() % 8) {
      case 0:
        bytes.erase(at, end);
        break;
      case 1:
        bytes.insert(at, piece.begin(), piece.end());
        break;
      case 2:
        std::fill(at, end, uint8_t{0});
        break;
      case 3:
        *at = static_cast<uint8_t>(random() % 64);
        break;
      case 4:
        *at ^= 1 << random() % 8;
        break;
      default:
        // Cases 4 to 7 but for the bit flip come here, so three damages in eight put in a whole
        // number. There is always room: even at size - 17 the four bytes end well before the
        // checksum. The place need not be aligned, hence the copy by bytes.
        std::memcpy(&*at, &nNumber, 4);
    }
  }
  return bytes;
}

// As if the damage had happened before the game was saved.
CBytes WithRightChecksum(CBytes bytes) {
  // The sum covers all from byte 12 up to its own four bytes at the end. Without a new one
  // LoadGame would refuse each damaged file for its checksum, and the checks on the records
  // themselves would never be tried.
  constexpr size_t kStart = 12;
  const size_t nEnd = bytes.size() - 4;
  const uint32_t nSum = static_cast<uint32_t>(crc32_z(0, bytes.data() + kStart, nEnd - kStart));
  std::memcpy(&bytes[nEnd], &nSum, 4);
  return bytes;
}

// Walks past everything but what the derived visitor looks at.
template <class Visitor>
class CLooker : public fixtures::CFieldWalker<Visitor> {
 public:
  using fixtures::CFieldWalker<Visitor>::CFieldWalker;

  void Begin(const char*) {}
  template <class T>
  void Value(T&) {}
  template <class T, class At, class IndexOf>
  void Link(CLink<T>&, int, At, IndexOf) {}
  template <class First, class Second>
  void OneOf(CLink<First>&, CLink<Second>&) {}
  // Only reports whether the optional part is there and creates nothing, so the walk leaves the
  // campaign as it is.
  template <class T>
  bool Has(T& held) {
    return static_cast<bool>(held);
  }
  template <class T>
  void Size(T&) {}
  template <class List>
  void Stock(List&) {}
};

// Points one field that chooses a row of a table beside that table.
class CStrayKind : public CLooker<CStrayKind> {
 public:
  CStrayKind(CKavrelDoc& doc, int nField, int nStray) : CLooker(doc), m_nField(nField), m_nStray(nStray) {}

  // Counts the numbers met so far and is also the index of the next one. With m_nField at -1 none
  // is changed, and after the walk this is how many there are.
  int m_nSeen = 0;

  // The limit that comes first is ignored. The fold goes through the fields from left to right, so
  // a field keeps its index from one walk to the next.
  template <class... T>
  void Below(int, T&... fields) {
    (Stray(fields), ...);
  }

 private:
  template <class T>
  void Stray(T& field) {
    if constexpr (std::is_arithmetic_v<T>) {
      if (m_nSeen++ == m_nField) field = m_nStray;
    } else {
      // What is no number is taken as an array, and its first element stands for all of them.
      // Arrays of arrays are followed down to a number.
      Stray(field[0]);
    }
  }

  int m_nField;
  int m_nStray;
};

// What the program does with a game as soon as it is loaded, and what its windows ask of the records.
void Use(CKavrelDoc& doc) {
  // The results of the calls here are mostly dropped: what counts is that each of them comes to
  // its end with whatever odd values the records hold.
  ApplyLoadFixes(doc);
  UpdateForceDetection(doc);
  CreateDefaultMarkers(doc);
  StartTurn(doc);
  RunRegularTransports(doc);
  RunStockpileAutoMoves(doc);
  CountCurrentTotals(doc);
  CMaterial materials;
  SumJapaneseMaterials(doc, materials);
  GetPeaceLevel(doc);
  GetProducts(doc.GetSinarioHeader(), kOilRefinery, 100, true);
  for (CBase* p : doc.GetBaseArray()) {
    p->FormatResource();
    p->FormatFactory();
    p->GetPortCapacity();
    p->GetMinefieldRate();
    p->GetLandCapacity();
    p->GetSecurityPower();
    p->RefreshSummary();
    RecalcBaseArmyTotals(doc, *p);
    IsRailLinkedToTokyo(doc, *p);
    GetLandMineDifficulty(doc, *p);
    GetTerrainDefenceBonus(doc, *p);
    GetRequiredGarrison(doc, *p);
    GetArmyMoraleForDate(*p, doc.GetSinarioHeader().m_nDate);
    for (int i = 0; i < kCommandPages; ++i) GetBasePage(doc, *p, i);
    GetBaseStocks(doc, *p);
  }
  for (CShip* p : doc.GetShipArray()) {
    p->GetFullName();
    p->GetTypeAndName();
    p->GetRange();
    p->GetDamageLevel();
    p->GetAmmunitionNeeded();
    for (int i = 0; i < CClass::kWeaponSlots; ++i) p->FormatWeaponLine(i);
  }
  for (CForce* p : doc.GetForceArray()) {
    p->GetName();
    for (int i = 0; i < kCommandPages; ++i) GetForcePage(doc, *p, i, false);
    p->GetMoveRating(p->GetShips());
    p->PrepareRouteMove();
    p->GetNextRutePoint();
    p->GetRemainingKm();
    IsNoStormOrThickFogAt(doc, *p);
  }
  for (int i = 0; i < doc.GetHistoryArray().GetSize(); ++i) doc.GetHistoryArray().GetLines(i);
}

// What happens to every record from turn to turn.
void PlayTurn(CKavrelDoc& doc) {
  // Follows Use, which has already started the turn. NextTurn comes last, so that the calls before
  // it work on the turn that was loaded.
  CSinarioHeader& header = doc.GetSinarioHeader();
  CStage unseen;
  TellOfEurope(doc, unseen);
  MovePrices(header);
  NextWeather(doc);
  SetManHours(header.m_LandProduct);
  for (CBase* p : doc.GetBaseArray()) {
    p->EndOfTurnRefresh(0);
    p->FindCategorySlots();
    RateAirSufficiency(*p, kFighterEstablishment, 1.0);
    p->GetFlyingBoatShortfall();
    ChooseStrikeTarget(doc, *p, true, 100);
    ChooseAlliedEngineering(doc, *p);
    if (p->m_Dock) p->m_Dock->GetTotalCapacity();
  }
  const CShipArray& ships = doc.GetShipArray();
  WearAircraft(doc);
  RunAssignedRepairs(doc, ships);
  RunAlliedRepairs(doc, ships);
  CShipTotal total;
  total.AddShipsSummary(ships);
  total.AddGunfireByRange(ships);
  for (const CClass* p : doc.GetClassArray()) total.CountClassDetailed(*p);
  RestCrews(doc.GetForceArray());
  for (CArmy* p : doc.GetArmyArray()) {
    GetSupplyLevel(*p, header.m_nDate);
    GetShortageOfGoods(*p, header.m_nDate);
    p->HasHalfMaintenanceTroops(header.m_nDate);
    p->Restore();
  }
  for (CNational* p : doc.GetNationalArray()) {
    for (int i = 0; i < p->m_Stock.GetSeriesLength(); ++i) p->m_Stock.GetSeriesName(i);
    for (const CFixLand* pTable : doc.GetFixLandArray()) p->m_Stock.AddEstablishment(*pTable);
  }
  CheckTurnEnd(doc);
  header.NextTurn();
}

}  // namespace

class DamagedFilesTest : public testing::Test {
 protected:
  void SetUp() override {
    // The ship names belong to no document but to the whole process, so they are set up here with
    // a single entry and emptied again in TearDown, lest one test leave names to the next.
    SetActiveDoc(&m_Doc);
    GetShipNames().RemoveAll();
    GetShipNames().AddNew();
  }
  void TearDown() override { GetShipNames().RemoveAll(); }

  // The campaign is built in a document of its own and only its bytes come out, so m_Doc holds
  // nothing of it until a test loads them.
  CBytes MakeGame(const fixtures::CCampaignSize& size) {
    CKavrelDoc doc;
    fixtures::MakeCampaign(doc, size);
    return StoreGame(doc);
  }

  CKavrelDoc m_Doc;
  // Used only for the waits before a save is killed. The seed is fixed, but where the kill strikes
  // still depends on the machine.
  std::mt19937 m_Random{1940};
};

TEST_F(DamagedFilesTest, AGameThatIsCutOffAnywhereIsRefused) {
  m_Doc.Campaign().m_strMemo = "the running game";
  const CBytes small = MakeGame({1, 1, 1, 1, 1, 1, 1, 1, 1});
  const CBytes full = MakeGame({20, 40, 10, 100, 10, 30, 50, 50, 5});
  ASSERT_TRUE(LoadGame(m_Doc, small));
  // The load has put the stored campaign in the place of this one, so the mark is set again. It
  // must outlast every refused load below.
  m_Doc.Campaign().m_strMemo = "the running game";

  // At most some 300 cuts, however large the game: with 3000 bytes the step is 11. Length 0, an
  // empty file, is among them.
  for (size_t nLength = 0; nLength < small.size(); nLength += 1 + small.size() / 300)
    ASSERT_FALSE(LoadGame(m_Doc, CBytes(small.begin(), small.begin() + nLength))) << nLength;
  for (int i = 1; i < 20; ++i)
    ASSERT_FALSE(LoadGame(m_Doc, CBytes(full.begin(), full.begin() + full.size() * i / 20))) << i;
  EXPECT_EQ(m_Doc.Campaign().m_strMemo, "the running game");
}

TEST_F(DamagedFilesTest, EveryDamageIsNoticed) {
  const CBytes game = MakeGame({1, 1, 1, 1, 1, 1, 1, 1, 1});
  ASSERT_TRUE(LoadGame(m_Doc, game));
  // The checksum begins at byte 12, so the bytes before it are not tried. The version is tested
  // bit by bit; after it come samples, with bits 0, 3 and 6 of each byte chosen.
  for (size_t i = 12; i < game.size(); i += i < 16 ? 1 : 1 + game.size() / 300)
    for (int nBit = 0; nBit < 8; nBit += i < 16 ? 1 : 3) {  // the first four bytes are the version
      CBytes damaged = game;
      damaged[i] ^= 1 << nBit;
      ASSERT_FALSE(LoadGame(m_Doc, damaged)) << i;
    }
}

// DAMAGED_FILES=1000000 for a thorough run by hand, which tells the file that it is at; DAMAGED_FILES_FROM=n begins
// there.
TEST_F(DamagedFilesTest, ADamagedGameIsRefusedOrPlayable) {
  const CBytes game = MakeGame({3, 4, 2, 4, 3, 2, 2, 2, 2});
  // Without the variables these are the seeds 1 to 1000.
  const int nFirst = ReadNumber("DAMAGED_FILES_FROM", 1), nFiles = ReadNumber("DAMAGED_FILES", 1000);
  int nLoaded = 0;
  for (int nSeed = nFirst; nSeed < nFirst + nFiles; ++nSeed) {
    SCOPED_TRACE(nSeed);
    if (nFiles > 1000) std::cerr << nSeed << '\n';
    m_Doc.DropRemoved();  // as the program does between two inputs
    // A refusal is a good answer too. m_Doc then keeps the game of an earlier seed, and the next
    // one is tried.
    if (!LoadGame(m_Doc, WithRightChecksum(Damage(game, nSeed)))) continue;
    ++nLoaded;
    Use(m_Doc);
    PlayTurn(m_Doc);
    // What a turn makes of odd values must still pass the checks of the loader, or the player
    // could save a game that never opens again.
    ASSERT_TRUE(LoadGame(m_Doc, StoreGame(m_Doc)));
  }
  // If every file were refused, the loop would pass without playing a single one.
  EXPECT_GT(nLoaded, 0);
  RecordProperty("loaded", nLoaded);
}

TEST_F(DamagedFilesTest, AnUnknownKindLeadsNowhere) {
  CKavrelDoc doc;
  fixtures::MakeCampaign(doc, {1, 1, 1, 1, 1, 1, 1, 1, 1});
  const CBytes game = StoreGame(doc);
  // No field has the index -1, so this walk only counts them.
  CStrayKind all(doc, -1, 0);
  all(doc.Campaign());
  ASSERT_GT(all.m_nSeen, 100);
  for (int i = 0; i < all.m_nSeen; ++i)
    for (const int nStray : {1000000, -1000000}) {
      // A fresh copy for each try, so that there is one stray field at a time.
      ASSERT_TRUE(LoadGame(doc, game));
      CStrayKind stray(doc, i, nStray);
      stray(doc.Campaign());
      SCOPED_TRACE(i);
      // StoreGame has written a checksum that fits the stray value, so a refusal here comes from
      // the check of the value itself.
      if (!LoadGame(m_Doc, StoreGame(doc))) continue;
      Use(m_Doc);
      PlayTurn(m_Doc);
    }
}

TEST_F(DamagedFilesTest, AFleetOnARouteOffTheWorldStillMoves) {
  // The way from -kFar to kFar is 4294967294, twice what an int can hold, so differences of such
  // points must not be taken in int.
  constexpr int kFar = std::numeric_limits<int>::max();
  CKavrelDoc doc;
  fixtures::MakeCampaign(doc, {1, 1, 1, 1, 1, 1, 1, 1, 1});
  // First the start of the route, then an index far beyond its three points. Both games must load,
  // not be refused.
  for (const int nPoint : {0, kFar}) {
    CRuteMove& way = doc.GetForceArray()[0]->m_ruteMove;
    way.m_aPoints = {{-kFar, 0}, {kFar, kFar}, {0, -kFar}};
    way.m_nPoint = nPoint;
    ASSERT_TRUE(LoadGame(m_Doc, StoreGame(doc)));
    CForce& force = *m_Doc.GetForceArray()[0];
    force.PrepareRouteMove();
    force.MoveAlongRoute();
    EXPECT_GE(force.GetRemainingKm(), 0);
  }
}

TEST_F(DamagedFilesTest, ADamagedDataFileChangesNothing) {
  CTemporaryFolder folder;
  fixtures::MakeCampaign(m_Doc);
  const std::string strBefore = fixtures::Tell(m_Doc);
  for (int i = 0; i < kDataFileCount; ++i) {
    const EDataFile kind = static_cast<EDataFile>(i);
    SCOPED_TRACE(GetDataFileKind(kind));
    ASSERT_TRUE(SaveDataFile(m_Doc, kind, folder / "good"));
    const CBytes good = *ReadWholeFile(folder / "good");
    // The file is cut to nothing, one third, two thirds and all but its last byte: of 301 bytes,
    // 0, 100, 200 and 300 are left.
    for (int nShare : {0, 1, 2, 3}) {
      ASSERT_TRUE(WriteWholeFile(folder / "bad", CBytes(good.begin(), good.begin() + (good.size() - 1) * nShare / 3)));
      EXPECT_FALSE(LoadDataFile(m_Doc, kind, folder / "bad"));
    }
    // A whole file is refused as well when it is of another kind than the one asked for.
    EXPECT_FALSE(LoadDataFile(m_Doc, kind == kBaseFile ? kAirFile : kBaseFile, folder / "good"));
  }
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(m_Doc)), "");
}

TEST_F(DamagedFilesTest, AKilledSaveLeavesTheOldOrTheNewGame) {
  CTemporaryFolder folder;
  fixtures::MakeCampaign(m_Doc, {10, 30, 5, 60, 5, 20, 20, 20, 5});
  m_Doc.Campaign().m_strMemo = "0";
  ASSERT_TRUE(SaveGame(m_Doc, folder / "game"));
  CKavrelDoc loaded;
  for (int i = 0; i < 10; ++i) {
    const pid_t child = fork();
    ASSERT_GE(child, 0);
    // The child works on its own copy of m_Doc, so the parent's stays as it was. Its loop has no
    // end: it must never return into the test framework.
    if (child == 0)
      for (int n = 1;; ++n) {
        m_Doc.Campaign().m_strMemo = std::to_string(n);
        SaveGame(m_Doc, folder / "game");
      }
    // Waits of 5 to 64 milliseconds let the kill fall at different points of a save.
    std::this_thread::sleep_for(std::chrono::milliseconds(5 + m_Random() % 60));
    kill(child, SIGKILL);
    // Only when the child is gone is it certain that nobody still writes to the file.
    waitpid(child, nullptr, 0);
    ASSERT_TRUE(LoadGame(loaded, folder / "game"));
    // The saves differ only in the memo, so the count fits whether the old or the new game is
    // found.
    EXPECT_EQ(loaded.GetShipCount(), m_Doc.GetShipCount());
  }
}

TEST_F(DamagedFilesTest, ASaveWithoutRoomFailsAndKeepsTheOldGame) {
  CTemporaryFolder folder;
  fixtures::MakeCampaign(m_Doc);
  ASSERT_TRUE(SaveGame(m_Doc, folder / "game"));
  const auto before = ReadWholeFile(folder / "game");

  rlimit old{};
  getrlimit(RLIMIT_FSIZE, &old);
  // By default this signal ends the process when a file outgrows the limit. Ignored, it lets the
  // write fail with an error, which SaveGame has to report.
  const auto oldHandler = signal(SIGXFSZ, SIG_IGN);
  // Only the soft limit drops to 1000 bytes. A hard limit once lowered could not be raised again
  // without privileges.
  const rlimit small{1000, old.rlim_max};
  setrlimit(RLIMIT_FSIZE, &small);
  m_Doc.Campaign().m_strMemo = "new";
  const bool bSaved = SaveGame(m_Doc, folder / "game");
  // The limit holds for the whole process, so it is lifted before the checks, whose output may
  // itself go to a file.
  setrlimit(RLIMIT_FSIZE, &old);
  signal(SIGXFSZ, oldHandler);

  EXPECT_FALSE(bSaved);
  EXPECT_FALSE(SaveGame(m_Doc, folder / "no such folder/game"));
  EXPECT_TRUE(ReadWholeFile(folder / "game") == before);
}
