// Screens on which the player sees to the economy: mines, plants, docks, what is developed and made. Each belongs to a
// phase; some can also be opened from the menu at any time and then only inform.
//
//   constexpr CSpot kSpots[] = {{kAllRates, kMineAllRates}, {kEndPhase, kMineEnd}};
//
//   CMineProductView::CMineProductView(const CScreenEntry& entry)
//       : CTurnScreen(entry, "product1a.bmp", kSpots), m_mining(ActiveDoc(), entry.bCentral, entry.bPhaseStart) {}
//   void CMineProductView::OnInitialUpdate() {
//     ... lists and texts ...
//     Open(&m_mines);
//   }
//   void CMineProductView::FinishPhase() {
//     m_mining.Finish();
//     PostPhaseEnd();
//   }
//
// What a phase does is a class without windows, beside its screen. It is made when the phase begins, takes the player's
// orders, forecasts with the same computation that is carried out in the end, and can do without any screen.
#pragma once

#include <span>
#include <string>

#include "frame/screens.h"
#include "phases/turn_screen_layout.h"
#include "ui/phase_view.h"

class CTurnScreen : public CPhaseView {
 public:
  CTurnScreen(const CScreenEntry& entry, const std::string& strPicture, std::span<const CSpot> spots,
              const CInformationFaces* pInformation = nullptr);

  bool IsInformation() const { return m_bInformation; }

  // Where the phase isn't over yet it doesn't call PostPhaseEnd().
  virtual void FinishPhase() { PostPhaseEnd(); }
  void EndPhase() final;
  void DrawContents(CCanvas& canvas) override;                   // the date
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;  // Tab

 protected:
  void Open(CWnd* pMainList = nullptr);         // when everything is there
  void PointAt(CCanvas& canvas, CPoint place);  // with an arrow: for small maps. Nothing where the place isn't set

 private:
  const bool m_bInformation;
  CPicture m_arrows;
};
