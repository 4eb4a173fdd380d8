#include "orders/fleet/opening_deployment_dialog.h"

#include <map>
#include <utility>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/opening_deployment_layout.h"

namespace {
constexpr int kFirstBox = kFirstControl;
constexpr CSpot kSpots[] = {{kOk, kOpeningDeployOk}};
}  // namespace

COpeningDeployDlg::COpeningDeployDlg(CWnd* pParent)
    : CPictureDialog(pParent, "艦隊配置変更", "remove1.bmp", kOpeningDeploySize, kSpots) {}

bool COpeningDeployDlg::OnInitDialog() {
  for (size_t i = 0; i < m_aPorts.size(); ++i) {
    m_aPorts[i].getRow = [](int n) {
      return CListRow{{n ? kOpeningPorts[n - 1] : "初期位置"}, kYellow, kFilterGround};
    };
    m_aPorts[i].Create(*this, kFirstBox + static_cast<int>(i), OpeningDeployBox(static_cast<int>(i)),
                       std::size(kOpeningPorts) + 1);
  }
  return true;
}

void COpeningDeployDlg::DrawContents(CCanvas& canvas) {
  constexpr int kDot = 7;
  std::map<std::pair<int, int>, int> aCounts;  // forces in one place stand side by side
  for (size_t i = 0; i < m_aPorts.size(); ++i) {
    const int nPort = m_aPorts[i].GetCurSel();
    const CBasePoint* pPlace = ActiveDoc().GetForceArray().FindByName(kOpeningForces[i]);
    if (pPlace && nPort > 0) pPlace = ActiveDoc().GetBaseArray().FindByName(kOpeningPorts[nPort - 1]);
    if (!pPlace || pPlace->GetPosition() == kUnsetPoint) continue;
    const CPoint at = OnOpeningMap(pPlace->GetPosition());
    const int n = aCounts[{at.x, at.y}]++;
    const CRect dot = CRect::At(at.x - kDot / 2 + n * kDot, at.y - kDot / 2 + (n > 0 ? kDot : 0), kDot, kDot);
    canvas.FillEllipse(dot, kWhite);
    canvas.FillEllipse(dot.Inflated(-1), kRed);
  }
}

void COpeningDeployDlg::OnOK() {
  for (size_t i = 0; i < m_aPorts.size(); ++i)
    if (const int n = m_aPorts[i].GetCurSel(); n > 0) BeginInPort(ActiveDoc(), kOpeningForces[i], kOpeningPorts[n - 1]);
  EndDialog(kOk);
}
