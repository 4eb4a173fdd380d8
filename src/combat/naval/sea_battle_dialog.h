// The window of any battle at sea: what all of them show and ask in the same way.
#pragma once

#include <string>

#include "combat/naval/battle_line.h"
#include "combat/naval/fire_plot_dialog.h"
#include "combat/naval/hit_display_window.h"
#include "combat/naval/sea_battle_screen.h"
#include "combat/sprites_layout.h"
#include "ui/battle_dialog.h"

// Plays hits, marks the target and asks for the fire plot in the same window. A derived class
// tells through GetShipPlace where a ship stands, and calls DrawTarget from its own drawing, after
// whatever the mark is to cover.
template <class TScreen>
class CSeaBattleDlg : public CBattleDlg<TScreen> {
 public:
  CSeaBattleDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture,
                std::function<void(TScreen&)> fight, bool bAnimates, bool bAutoMessages)
      : CBattleDlg<TScreen>(pParent, strCaption, std::move(strPicture), std::move(fight)),
        m_marker(LoadPicture(kTargetMarker.file)) {
    this->m_stage.m_bAnimates = bAnimates;
    this->m_stage.m_bAutoMessages = bAutoMessages;
  }

  virtual CRect GetShipPlace(const CShip& ship) const = 0;  // where the mark of a target stands

  void ShowHits(CShipHits& hits, const CHitScene& scene) override {
    m_hits.Show(*this, hits, scene, this->m_stage.m_bAutoMessages);
  }
  bool OnAccelerator(const CKeyPress& key) override {
    // The hit display gets the key first, because it doesn't have the focus itself while it lies
    // over this window.
    return m_hits.TakeKey(key) || CBattleDlg<TScreen>::OnAccelerator(key);
  }
  void MarkTarget(const CShip* pShip) override {
    // Keeps the place and not the ship, so drawing doesn't depend on a ship that may have left the
    // line meanwhile. A null ship leaves an empty rectangle, which DrawTarget skips.
    m_rcTarget = pShip ? GetShipPlace(*pShip) : CRect();
    this->Refresh();
  }
  bool PlotFire(CFirePlot& plot) override {
    // Without a window nobody can be asked, and true lets the ships fire.
    if (!this->IsWindow()) return true;
    const CDimmed dimmed(*this);
    return CFirePlotDlg(this, plot).DoModal() == kOk;
  }

 protected:
  void DrawTarget(CCanvas& canvas) {
    if (m_rcTarget.IsEmpty()) return;
    const CPoint middle = RectCenter(m_rcTarget);
    canvas.DrawMasked(m_marker, kTargetMarker.Picture(0), kTargetMarker.Mask(0).TopLeft(),
                      {middle.x - kTargetMarker.cell.cx / 2, middle.y - kTargetMarker.cell.cy / 2});
  }

 private:
  CHitDisplayWnd m_hits;
  CPicture m_marker;
  CRect m_rcTarget;
};
