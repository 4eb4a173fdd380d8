// The stretch of the map in the main frame, and a player before it.
#pragma once

#include "frame/command_window.h"
#include "frame/main_frame.h"
#include "map/map_guide_layout.h"
#include "map/map_guide_window.h"
#include "map_fixture.h"
#include "platform/player.h"
#include "ui/settings.h"

// The frame lives until the script ends.
inline void PlayAtMap(CMainFrame*& pFrame, const std::function<void(CPlayer&)>& script) {
  CHeadlessDesktop desktop;
  std::vector<std::string> aHeard;
  // The frame is stored through the reference before the script starts, so a script that captured
  // pFrame earlier finds it set.
  pFrame = &CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aHeard));
  pFrame->Open();
  pFrame->ShowScreen(kScreenMainMap, {.bNoTitle = true});
  desktop.Play(script);
  // The frame is gone by now, so the link to it is dropped, and pFrame isn't to be used after
  // this.
  SetFrameLink(nullptr);
}

// A document with a few units for scripts that run in the real frame. The two home bases are 5
// points apart, so that one click can find both. In the maintenance phase the map opens without a
// text or a step when the title is left out.
class MapSession : public MapTest {
 protected:
  MapSession() {
    doc.GetSinarioHeader().m_nPhase = kPhaseMaintenance;
    pTokyo = &AddBase("東京", {500, 200}, kSideJapan);
    AddBase("横須賀", {504, 203}, kSideJapan);
    pHawaii = &AddBase("ハワイ", {900, 300}, kSideAllies);
    pFleet = &AddForce("第1艦隊", {600, 400}, kSideJapan);
    MAINMAPCOMMAND = {10, 150};  // beside what the tests click
  }
  // The place of the command window is global and would otherwise carry over to the next test.
  ~MapSession() override { MAINMAPCOMMAND = kUnsetPoint; }

  void Play(const std::function<void(CPlayer&)>& script) { PlayAtMap(pFrame, script); }

  CView& Map() { return *pFrame->GetActiveView(); }
  CCommandWnd* Card() { return dynamic_cast<CCommandWnd*>(pFrame->m_pCommandWnd.Get()); }
  CMapGuideWnd* Guide() { return pFrame->m_guides.Get(kScaleGuide); }
  // The buttons differ from mode to mode, so the layout is looked up at the moment of pressing.
  void PressGuide(CPlayer& player, int nButton) {
    player.Click(*Guide(), RectCenter(kMapGuideLayouts[Guide()->GetMode()].buttons[nButton].place));
  }

  CMainFrame* pFrame = nullptr;
  static std::vector<CWnd*> GetLists() {
    std::vector<CWnd*> aLists;
    for (CWnd* p : Desktop().GetTopWindows())
      if (dynamic_cast<CSubCommandWnd*>(p)) aLists.push_back(p);
    return aLists;
  }
  // Row 0 is the title of a list; the orders start at 1.
  static CPoint Row(int n) { return RectCenter(OrderFace(n, kOrderNormal)); }

  CBase* pTokyo;
  CBase* pHawaii;
  CForce* pFleet;
};
