/*
 * Puts battle messages and the hit display over the screen that was there before, through a
 * see-through child window that covers its client area.
 */
#include "combat/naval/harbour_attack_window.h"

#include "combat/naval/fire_plot_dialog.h"
#include "ui/settings.h"

CHarbourAttackWnd::CHarbourAttackWnd(CWnd& screen) : m_pane(*this, *this) {
  m_pane.m_bAutoMessages = GBLSSBATTLEAUTOMESSAGE;
  CreateChild(screen, kNoId, screen.GetClientRect(), {.bSeeThrough = true});
  // Keys have to arrive here, because OnAccelerator offers them first to the hit display, which
  // closes on them.
  SetFocus();
}

void CHarbourAttackWnd::ShowMessage(const std::string& strText, int) { m_pane.ShowMessage({.strText = strText}); }

void CHarbourAttackWnd::ShowHits(CShipHits& hits, const CHitScene& scene) {
  m_hits.Show(*this, hits, scene, m_pane.m_bAutoMessages);
}

bool CHarbourAttackWnd::PlotFire(CFirePlot& plot) { return IsWindow() && CFirePlotDlg(this, plot).DoModal() == kOk; }

bool CHarbourAttackWnd::OnAccelerator(const CKeyPress& key) {
  return m_hits.TakeKey(key) || CPictureWnd::OnAccelerator(key);
}
