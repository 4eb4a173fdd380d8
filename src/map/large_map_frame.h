// The window of the large map. It takes the same orders as the main frame, which carries them all out: menu, toolbar
// and steps are the main frame's.
#pragma once

#include "frame/tool_bars.h"
#include "map/large_map_view.h"
#include "platform/frame.h"

class CLargeMapFrame : public CFrameWnd {
 public:
  void Open(CWnd& mainFrame);
  CLargeMapView& GetMap() { return static_cast<CLargeMapView&>(*GetActiveView()); }

  // The player has given his command: what comes of it is seen on the main map, and so is what the Allies do.
  void StepAside();
  void ComeBack();

  bool IsAside() const { return m_bAside; }

  void ShowPhase(int nMenu);  // that begins: its menu and toolbar

  void OnActivate(bool bActive) override;
  void OnClose() override;
  void OnShow(bool bShow) override;
  void OnMove() override;
  void OnSize() override;
  void OnIdleUpdate() override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;

 private:
  void SetToolBar();
  void RememberPlace();

  CFrameToolBar m_phaseToolBar;
  bool m_bPlaced = false;  // from now on its place is remembered
  bool m_bAside = false;
  bool m_bActiveBefore = false;
};

CLargeMapFrame* GetLargeMap();     // null: it is closed, or about to be
void OpenLargeMap(CPoint center);  // or moves there

// The player has turned to that map: the floating windows of his order go along.
void WorkOnMap(EMap map);
