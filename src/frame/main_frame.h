// The window in which the game is played: menu, toolbar, and the screen of the phase. What its steps and commands do
// stands with their subjects: frame_tables.h tells how.
// Others reach it through frame_services.h.
#pragma once

#include <vector>

#include "doc/frame_link.h"
#include "frame/player_stage.h"
#include "frame/screens.h"
#include "frame/tool_bars.h"
#include "map/map_guides.h"
#include "platform/frame.h"
#include "platform/sound.h"
#include "ui/data_watcher.h"

class CMainFrame : public CFrameWnd, public CFrameLink, public CDataWatcher {
 public:
  explicit CMainFrame(std::unique_ptr<CSoundOutput> pSound);
  ~CMainFrame() override;

  // On the screen, where it stood last time, with the title.
  void Open();

  void ShowScreen(EScreen screen, const CScreenEntry& entry = {});
  bool IsShowing(EScreen screen) const { return m_screen == screen; }
  bool IsShowingInformation() const { return m_entry.bInformation; }
  void CloseInformation();  // the phase's screen comes back as it was left
  void CloseLargeMap();
  void PutLargeMapAside();                        // until the player's next command, if he wants it back
  std::vector<CRef<CFrameWnd>> GetOtherFrames();  // information windows and editors

  // The player's next command comes when everything is painted.
  void DeferPlayerTurn();
  void BeginPlayerTurn();

  void SetBlinking(bool bOn);   // the marks on the maps
  void ShowThinking(bool bOn);  // the Allies consider their command

  // Whether the program may be left now; else the player hears why not.
  bool CheckBusy();

  CRef<CWnd> m_pLargeMap;    // the frame of the large map
  CRef<CWnd> m_pCommandWnd;  // the orders for what lies at a place
  CMapGuides m_guides;

  // ---- from rules without windows
  using CWnd::PostStep;
  void PostStep(int nStep, intptr_t nValue, CRef<CBasePoint> pPoint) override;
  void OnDataChanged(int nKind, const void* pRecord) override;
  void ForgetAllRecords() override;
  void RedrawMap() override;
  CStage& GetStage() override { return m_stage; }

  // ---- handlers
  void OnClose() override;
  void OnActivate(bool bActive) override;
  void OnDestroy() override;
  void OnMove() override;
  void OnTimer(int nId) override;
  bool IsStepHeld(const CStep& step) const override;
  void OnStep(CStep& step) override;
  void OnIdleUpdate() override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;

 private:
  void CloseOtherFrames();  // their records go
  void LetLargeMapRest(bool bRests);
  void Place();
  void EnterPhase();
  void ShowPhase();  // its title, menu and toolbar, where they have changed

  CSound m_sound;
  CPlayerStage m_stage;
  EScreen m_screen = kScreenTitle;
  CScreenEntry m_entry;
  std::pair<EScreen, CScreenEntry> m_covered;  // by information
  int m_nMenu = kNoMenu;
  CFrameToolBar m_phaseToolBar;
  std::pair<int, int> m_shownPhase{-1, -1};  // with its date
  bool m_bPlaced = false;                    // from now on its place is remembered
};
