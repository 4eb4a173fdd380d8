/*
 * Lets the player choose an operating rate by spot or digit key. Both end the dialog with a spot's
 * number, which Choose turns into a percentage.
 */
#include "production/rate_dialog.h"

#include <algorithm>

#include "production/workplaces.h"

namespace {

constexpr int kFirstChoice = kFirstControl, kChoices = std::size(kOperatingRates);

constexpr auto kSpots = [] {
  std::array<CSpot, kChoices + 1> spots{};
  for (int i = 0; i < kChoices; ++i) spots[i] = {kFirstChoice + i, RateChoice(i)};
  spots[kChoices] = {kCancel, RateChoice(kChoices)};
  return spots;
}();

}  // namespace

CRateDlg::CRateDlg(CWnd* pParent, const CRateLayout& layout, std::vector<CListCell> aTexts)
    : CPictureDialog(pParent, "操業率変更", layout.pszPicture, layout.size, kSpots),
      m_layout(layout),
      m_aTexts(std::move(aTexts)) {}

std::optional<int> CRateDlg::Choose() {
  // Cancelling gives a number outside the choices, and so no rate.
  const int i = DoModal() - kFirstChoice;
  if (i < 0 || i >= kChoices) return std::nullopt;
  return kOperatingRates[i];
}

bool CRateDlg::OnKeyDown(const CKeyPress& key) {
  const int nDigit = key.nKey - (key.nKey >= kKeyNumpad0 ? kKeyNumpad0 : kKey0);
  if (nDigit < 0 || nDigit >= kChoices) return CPictureDialog::OnKeyDown(key);
  // The digits run against the order of the choices: 0 picks the last one, the highest digit the
  // first.
  EndDialog(kFirstChoice + kChoices - 1 - nDigit);
  return true;
}

void CRateDlg::DrawContents(CCanvas& canvas) {
  // With fewer texts than cells, the remaining cells stay empty.
  DrawCells(canvas, std::span(m_layout.cells).first(std::min(m_aTexts.size(), m_layout.cells.size())), m_aTexts);
}
