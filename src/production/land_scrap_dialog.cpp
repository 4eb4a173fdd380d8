#include "production/land_scrap_dialog.h"

#include <algorithm>

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "platform/text.h"
#include "production/land_scrap_layout.h"
#include "ui/symbols.h"

namespace {
constexpr CSpot kSpots[2][3] = {
    {{kCancel, kLandScrapClose[0]}, {kOk, kLandScrapOk[0]}, {kQuantityField, {.place = kLandScrapAmount}}},
    {{kCancel, kLandScrapClose[1]}, {kOk, kLandScrapOk[1]}, {kQuantityField, {.place = kLandScrapAmount}}}};

struct CCaps {
  int nIron;
  int nHorses;
};
constexpr CCaps kCaps[] = {{99999999, 99999999}, {9999999, 999999}};
}  // namespace

CLandScrapAmountDlg::CLandScrapAmountDlg(CWnd* pParent, EPlace place, const CLand& land, int nStock)
    : CQuantityDlg(pParent, "廃棄", place == kBase ? "scrap4.bmp" : "scrap3.bmp", kLandScrapSizes[place],
                   kSpots[place]),
      m_place(place),
      m_land(land),
      m_nStock(nStock) {
  m_bShowsMaximum = false;
}

bool CLandScrapAmountDlg::OnInitDialog() {
  m_value = m_place == kBase ? GetLandScrapValueAtBase(m_land) : GetLandScrapValue(m_land);
  return CQuantityDlg::OnInitDialog();
}

// No total may pass what its stock can hold.
int CLandScrapAmountDlg::GetMaxQuantity() const {
  const CCaps& caps = kCaps[m_place];
  int64_t nMost = m_nStock;
  if (m_value.nIron > 0) nMost = std::min(nMost, (std::max<int64_t>(0, caps.nIron - m_nIron) * 10 + 9) / m_value.nIron);
  if (m_value.nHorses > 0) nMost = std::min<int64_t>(nMost, std::max(0, caps.nHorses - m_nHorses) / m_value.nHorses);
  if (m_value.nChassis > 0) nMost = std::min<int64_t>(nMost, std::max(0, CChassis::kMaxStock - m_nChassis));
  return static_cast<int>(nMost);
}

void CLandScrapAmountDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kLandScrapName, m_land.m_strName);
  canvas.Text(kLandScrapStock, std::to_string(m_nStock), FontGothic14, kWhite, kRight);
  DrawSymbol(canvas, kLandScrapSymbol.TopLeft(), "landsymbg.bmp", "landsym%d.bmp", m_land.m_nGraphic);

  const bool bBase = m_place == kBase;
  const int aRows[][2] = {{m_nIron + (bBase ? m_nExtraIron : 0), GetReturnedIron()},
                          {m_nHorses + (bBase ? m_nExtraHorses : 0), GetReturnedHorses()},
                          {m_nChassis + (bBase ? m_nExtraChassis : 0), GetReturnedChassis()}};
  for (int nRow = 0; nRow < 3; ++nRow) {
    const int aValues[] = {aRows[nRow][0], aRows[nRow][1], aRows[nRow][0] + aRows[nRow][1]};
    for (int nColumn = 0; nColumn < 3; ++nColumn)
      canvas.Text(LandScrapValue(m_place, nRow, nColumn), std::to_string(aValues[nColumn]), FontGothic14, kWhite,
                  kRight);
  }
  if (!bBase && m_land.m_pChassis) canvas.Text(kLandScrapChassisName, m_land.m_pChassis->m_strName);
}
