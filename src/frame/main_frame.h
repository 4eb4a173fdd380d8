// The window in which the game is played: menu, toolbar, and the screen of the phase. What it does stands by subject in
// tables and functions: step_table.cpp (the steps of the game), frame_commands.cpp (menus and toolbars), screens.cpp.
// Others reach it through frame_services.h.
#pragma once

#include <vector>

#include "doc/frame_link.h"
#include "frame/screens.h"
#include "map/map_guides.h"
#include "platform/frame.h"
#include "platform/picture.h"
#include "platform/sound.h"

class CMainFrame : public CFrameWnd, public CFrameLink {
 public:
  explicit CMainFrame(std::unique_ptr<CSoundOutput> pSound);
  ~CMainFrame() override;

  // On the screen, where it stood last time, with the title.
  void Open();

  // A screen that doesn't exist yet lets its phase pass.
  void ShowScreen(EScreen screen, const CScreenEntry& entry = {});
  bool IsShowing(EScreen screen) const { return m_screen == screen; }
  bool IsShowingInformation() const { return m_entry.bInformation; }
  void CloseLargeMap();
  std::vector<CRef<CFrameWnd>> GetOtherFrames();  // information windows and editors
  int GetMenuNumber() const { return m_nMenu; }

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
  void PostStep(int nStep, intptr_t nValue) override { CWnd::PostStep(nStep, nValue); }
  using CWnd::PostStep;
  void NotifyDataChanged(int nKind, const void* pRecord) override;
  void ForgetAllRecords() override;
  void StopMovement() override {}
  void RedrawMap() override;

  // ---- handlers
  void OnClose() override;
  void OnDestroy() override;
  void OnMove() override;
  void OnTimer(int nId) override;
  void OnIdleUpdate() override;
  intptr_t OnStep(CStep& step) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;

 private:
  void CloseOtherFrames();  // their records go
  void Place();
  void EnterPhase();
  void ShowPhase();  // its title, menu and toolbar, where they have changed
  void SetToolBar(int nToolBar);

  CSound m_sound;
  EScreen m_screen = kScreenTitle;
  CScreenEntry m_entry;
  int m_nMenu = 0;
  int m_nToolBar = 0;
  CPicture m_toolFaces;
  std::pair<int, int> m_shownPhase{-1, -1};  // with its date
  bool m_bPlaced = false;                    // from now on its place is remembered
};

// A step of the table in step_table.cpp.
intptr_t RunFrameStep(CMainFrame& frame, CStep& step);
