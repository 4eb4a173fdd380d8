// An attack on a harbour (harbour_attack.h) has no screen of its own: its messages, and the ships that are hit, lie
// over the one from which it was ordered. That can be seen through this window, and takes no input while it is there.
//
//   CHarbourAttackWnd seen(*pFrame->GetActiveView());
//   AttackHarbour(doc, fleet, port, seen);
#pragma once

#include "combat/naval/hit_display_window.h"
#include "combat/naval/sea_battle_screen.h"
#include "ui/battle_pane.h"

class CHarbourAttackWnd : public CPictureWnd, public CSeaBattleScreen {
 public:
  explicit CHarbourAttackWnd(CWnd& screen);

  void ShowMessage(const std::string& strText, int nPlace) override;
  void ShowHits(CShipHits& hits, const CHitScene& scene) override;
  bool PlotFire(CFirePlot& plot) override;

  bool OnAccelerator(const CKeyPress& key) override;
  bool OnKeyDown(const CKeyPress&) override { return true; }

 private:
  CBattlePane m_pane;
  CHitDisplayWnd m_hits;
};
