/*
 * Lets the player pick one of the demands that GetDemands lists for a nation. Each row is a spot
 * numbered from kFirstRow, and m_nSelected holds its index from 0, which GetDemand turns into the
 * count from 1 that DemandPeace expects. The first row is chosen at the start, so OK gives a valid
 * demand without a click.
 */
#include "diplomacy/peace_terms_dialog.h"

#include "data/world/national.h"
#include "diplomacy/peace.h"
#include "diplomacy/peace_terms_layout.h"

namespace {
constexpr int kFirstRow = kFirstControl;
}  // namespace

CPeaceTermsDlg::CPeaceTermsDlg(CWnd* pParent, int nNation)
    : CPictureDialog(pParent, std::string(NationNames[nNation]) + "への要求", "diplosel1.bmp", kPeaceTermsSize),
      m_demands(GetDemands(nNation)) {
  std::vector<CSpot> aSpots;
  for (int i = 0; i < kPeaceTermRows; ++i) aSpots.push_back({kFirstRow + i, PeaceTerm(i)});
  aSpots.push_back({kOk, kPeaceTermsOk});
  aSpots.push_back({kCancel, kPeaceTermsCancel});
  SetSpots(aSpots);
}

// The picture has nine rows whatever the nation. With four demands, rows 0 to 3 can be chosen and
// 4 to 8 are disabled, which keeps m_nSelected within m_demands.
bool CPeaceTermsDlg::IsSpotEnabled(int nSpot) const {
  return nSpot < kFirstRow || nSpot - kFirstRow < static_cast<int>(m_demands.size());
}

void CPeaceTermsDlg::OnSpot(int nSpot) {
  m_nSelected = nSpot - kFirstRow;
  Invalidate();
}

void CPeaceTermsDlg::OnSpotDoubleClick(int nSpot) {
  if (nSpot < kFirstRow) return CPictureDialog::OnSpotDoubleClick(nSpot);
  OnSpot(nSpot);
  OnOK();
}

void CPeaceTermsDlg::DrawContents(CCanvas& canvas) {
  for (int i = 0; i < static_cast<int>(m_demands.size()); ++i) {
    const CRect& place = PeaceTerm(i).place;
    if (IsSpotLit(kFirstRow + i)) canvas.Draw(GetBackground(), PeaceTerm(i).Face(kPeaceTermLit), place.TopLeft());
    canvas.Fill(PeaceTermMarker(i), i == m_nSelected ? kRed : kDarkGrey);
    canvas.Text(PeaceTermText(i), m_demands[i], FontGothic16);
  }
}
