/*
 * Shows a small menu of commands for one squadron and reports the choice as the result of DoModal.
 * The data window and the split are dealt with here, while the order to return is only reported
 * and the caller changes the flag.
 */
#include "submarines/squadron_command_dialog.h"

#include "data/forces/force.h"
#include "info/info_windows.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "submarines/squadron_command_layout.h"

CSubmarineCommandDlg::CSubmarineCommandDlg(CWnd* pParent, CForce& squadron, bool bCanReturn, bool bCanSplit)
    : CPictureDialog(pParent, "潜水隊", "subcom1.bmp", kSquadronCommandSize),
      m_squadron(squadron),
      m_bCanReturn(bCanReturn),
      m_bCanSplit(bCanSplit) {
  // The flag is read once, when the dialog is built, which is enough because nothing here changes
  // it while the menu is open.
  const CSpot spots[] = {{kData, kSquadronData},
                         {kReturn, squadron.m_bMissionReturn ? kSquadronStay : kSquadronReturn},
                         {kSplit, kSquadronSplit},
                         {kCancel, kSquadronClose}};
  SetSpots(spots);
}

bool CSubmarineCommandDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kReturn ? m_bCanReturn : nSpot == kSplit ? m_bCanSplit : true;
}

// Data leaves the menu open, and so does a split that is called off. A split that was made closes
// it with kSplit, and the other spots close it with their own number.
void CSubmarineCommandDlg::OnSpot(int nSpot) {
  if (nSpot == kData) return ShowForceData(m_squadron);
  if (nSpot == kSplit) {
    const CDimmed dimmed(*this);
    if (!AskFleetSplit(this, m_squadron)) return;
  }
  EndDialog(nSpot);
}

void CSubmarineCommandDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kSquadronCommandName, m_squadron.GetName(), FontGothic14, kWhite, kCenter);
  // The picture has the order to return painted in this place, so the face that takes it back is
  // laid over it.
  if (m_squadron.m_bMissionReturn)
    canvas.Draw(GetBackground(), kSquadronStay.Face(kSquadronStayFace), kSquadronStay.place.TopLeft());
}
