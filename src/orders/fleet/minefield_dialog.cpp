#include "orders/fleet/minefield_dialog.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "orders/fleet/minefield_layout.h"
#include "platform/text.h"
#include "ui/cells.h"
#include "ui/picture_window.h"

namespace {

enum { kTurnAway = kFirstControl, kGoThrough, kSweepByForce };
constexpr CSpot kSweeperSpots[] = {
    {kTurnAway, MinefieldButton(0)}, {kGoThrough, MinefieldButton(1)}, {kSweepByForce, MinefieldButton(2)}};
constexpr CSpot kOtherSpots[] = {{kTurnAway, MinefieldFewerButton(0)}, {kGoThrough, MinefieldFewerButton(1)}};

class CMinefieldDlg : public CPictureQuestion {
 public:
  CMinefieldDlg(CWnd* pParent, const CForce& fleet, const CBase& base)
      : CPictureQuestion(pParent, "機雷原", "MINESEL1.bmp", kMinefieldSize),
        m_base(base),
        m_nSweepers(fleet.GetShips().CountActiveMinesweepers()) {
    SetSpots(m_nSweepers > 0 ? std::span<const CSpot>(kSweeperSpots) : kOtherSpots);
  }

  // Whoever has brought sweepers wants to get through: turning away costs the operation and leaves the fleet offshore.
  void OnFirstIdle() override { m_nSweepers > 0 ? PutCursorOn(kSweepByForce) : PutCursorOnFirst(); }
  void OnSpot(int nSpot) override { EndDialog(nSpot); }
  void DrawContents(CCanvas& canvas) override {
    if (m_nSweepers == 0) canvas.Draw(GetBackground(), kMinefieldFewer, kMinefieldFewerPlace);
    canvas.Text(kMinefieldTitle, m_base.GetName() + "沿岸に機雷原発見!", FontGothic16Bold, kWhite, kCenter);
    DrawCells(
        canvas, kMinefieldCells,
        {Format("%d", m_base.m_nSeaMines), Format("%2d%%", m_base.GetMinefieldRate()), Format("%d隻", m_nSweepers)});
  }

 private:
  const CBase& m_base;
  const int m_nSweepers;
};

}  // namespace

bool AskMinefield(CWnd* pParent, const CForce& fleet, const CBase& base, EMinesweeping& sweeping) {
  const int nAnswer = CMinefieldDlg(pParent, fleet, base).DoModal();
  sweeping = nAnswer == kSweepByForce ? kForcedSweeping : kNoSweeping;
  return nAnswer != kTurnAway;
}
