// The campaign of the data folder and a player at it: he gives his orders through the command window, then reads and
// answers what comes of them. What he sees is kept in "gallery_play_*.png".
#pragma once

#include <set>
#include <string>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/weather.h"
#include "doc/work/plot_work.h"
#include "doc/work/turn_work.h"
#include "frame/command_window.h"
#include "gallery/gallery_data.h"
#include "map/large_map_frame.h"
#include "platform/check_flags.h"
#include "platform/controls/list_box.h"
#include "platform/files.h"
#include "platform/random.h"
#include "sinario/session.h"

// The computer player decides nothing: for plays that last several turns.
class CRestingAllies {
 public:
  CRestingAllies() { Rest(true); }
  ~CRestingAllies() { Rest(false); }
  CRestingAllies(const CRestingAllies&) = delete;
  CRestingAllies& operator=(const CRestingAllies&) = delete;

 private:
  static void Rest(bool bRest) {
    for (const int n : {CF_CPU_AIR_OPERATION_STOP, CF_CPU_LAND_OPERATION_STOP, CF_CPU_SEA_OPERATION_STOP})
      CheckFlags[n] = bRest;
  }
};

class CampaignPlay : public Session {
 protected:
  void SetUp() override {
    ProgramFolder = GalleryData.m_strPath;
    ASSERT_TRUE(LoadSinario(m_doc, MakeDataPath("kv3snr4.snr")));
    SeedRandom(13);
    m_doc.GetWeather().m_aStates.fill(kFine);
    Header().m_nPhase = kPhaseOperations;
    Header().m_nJapaneseCommands = Header().m_nAlliedCommands = 5;
    Header().m_bAlliedPanic = true;  // their next command passes
    m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  }
  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }

  // These ships leave wherever they are.
  CForce& Gather(const char* pszName, int nSide, CPoint at, std::initializer_list<const char*> ships,
                 bool bFleet = true) {
    CForce& force = m_doc.AddForce();
    force.m_strName = pszName;
    force.m_nSide = nSide;
    if (nSide == kSideAllies) force.m_nVoyageMode = kVoyagePlotted;  // without a mission it wouldn't know how to fight
    force.m_ptPos = at;
    force.m_bFleet = bFleet;
    force.m_bSurfaced = bFleet;
    for (const char* psz : ships) {
      CShip* const pShip = m_doc.GetShipArray().FindByName(psz);
      EXPECT_TRUE(pShip) << psz;
      if (pShip) pShip->m_pLocation = &force;
    }
    return force;
  }

  // ---- orders

  CCommandWnd* Card() { return dynamic_cast<CCommandWnd*>(m_frame.m_pCommandWnd.Get()); }
  template <class T>
  T* FindLast() {
    T* pFound = nullptr;
    for (CWnd* p : Desktop().GetTopWindows())
      if (auto* pWnd = dynamic_cast<T*>(p)) pFound = pWnd;
    return pFound;
  }
  bool IsOrderOver() { return !m_doc.Work().m_pTurn->m_bCommandMode; }

  // On the map where he works.
  void ClickMap(CPlayer& player, CPoint at) {
    CLargeMapFrame* const pLargeMap = GetLargeMap();
    auto& map =
        pLargeMap && pLargeMap->IsVisible() ? pLargeMap->GetMap() : static_cast<CMapView&>(*m_frame.GetActiveView());
    player.Click(map, map.MapToClient(at));
  }
  // Among all that lies there.
  void ChooseUnit(CPlayer& player, const CBasePoint& unit) {
    ClickMap(player, unit.m_pLink ? unit.m_pLink->m_ptPos : unit.m_ptPos);
    ASSERT_TRUE(Card());
    auto* const pChoice = FindLast<CUnitChoiceWnd>();
    for (int i = 0; pChoice && Card()->GetUnit() != &unit; ++i) {
      auto& list = static_cast<CListBox&>(*pChoice->GetChildren()[0]);
      ASSERT_LT(i, list.GetCount());
      player.Click(list, RectCenter(list.GetItemRect(i)));
    }
    ASSERT_EQ(Card()->GetUnit(), &unit);
  }
  void PressOrder(CPlayer& player, int nOrder) {
    ASSERT_TRUE(Card());
    const int nTop = Card()->GetUnit()->IsForce() ? kCommandForceHeight : kCommandBaseHeight;
    player.Click(*Card(), {kOrderFace.cx * (nOrder % 2) + 50, nTop + kOrderFace.cy * (nOrder / 2) + 12});
  }
  // A button of the command window, then rows of the lists that open; the first is 1.
  void Order(CPlayer& player, CBasePoint& unit, int nOrder, std::initializer_list<int> rows) {
    ChooseUnit(player, unit);
    PressOrder(player, nOrder);
    for (const int nRow : rows) {
      if (m_doc.Work().m_pPlot->m_bPlotting) return;  // nobody can supply the ships, so nothing was asked about it
      CWnd* const pList = FindLast<CSubCommandWnd>();
      ASSERT_TRUE(pList);
      player.Click(*pList, RectCenter(OrderFace(nRow, kOrderNormal)));
    }
  }
  // Without supply at sea, straight to that point.
  void Sail(CPlayer& player, CForce& force, CPoint to) {
    constexpr int kAtSea = 1, kSail = 1, kWithoutSupply = 2, kEndHere = 2;
    Order(player, force, kAtSea, {kSail, kWithoutSupply});
    ClickMap(player, to);
    PressOrder(player, kEndHere);
  }

  // ---- what comes of them

  // What Enter doesn't decide.
  virtual bool Decide(CPlayer&, CWnd&) { return false; }

  // Each window is pictured when it comes up, a battle now and then. In the end he closes the battles.
  void ReadOn(CPlayer& player, const std::string& strName) {
    constexpr int kWatched = 160, kMost = 4000, kBetween = 40;
    int nPictures = 0;
    m_seen.clear();
    const auto keep = [&] { player.SaveScreen("gallery_play_" + strName + std::to_string(nPictures++) + ".png"); };
    for (int i = 0; !IsOrderOver() && i < kMost; ++i) {
      CWnd& window = player.GetWindow();
      const bool bNew = &window != &m_frame && m_seen.insert(window.GetCaption()).second;
      if (bNew || (i < kWatched && i % kBetween == kBetween - 1)) keep();
      CheckFlags[CF_RIGHT_CLICK] = i > kWatched;
      if (!Decide(player, window)) {
        constexpr int kKeys[] = {kKeySpace, kKeyEnter, kKeyEscape};
        player.Key(kKeys[i % (i > kWatched ? 3 : 2)]);
      }
      player.Wait(600);
    }
    CheckFlags[CF_RIGHT_CLICK] = false;
    EXPECT_TRUE(IsOrderOver()) << player.GetWindow().GetCaption();
  }

  std::set<std::string> m_seen;  // captions, since the last order
};
