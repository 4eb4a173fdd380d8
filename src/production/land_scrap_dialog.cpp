/*
 * Lets the player choose how many weapons of one type to scrap and shows the effect on the stores.
 * The caller fills in the public store fields, OnInitDialog picks the value of one weapon for the
 * place, and the maximum and the table are both derived from these.
 */
#include "production/land_scrap_dialog.h"

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "production/land_scrap_layout.h"
#include "ui/symbols.h"

namespace {
// The first index is an EPlace, so the rows must keep the order of its enumerators.
constexpr CSpot kSpots[2][3] = {
    {{kCancel, kLandScrapClose[0]}, {kOk, kLandScrapOk[0]}, {kQuantityField, {.place = kLandScrapAmount}}},
    {{kCancel, kLandScrapClose[1]}, {kOk, kLandScrapOk[1]}, {kQuantityField, {.place = kLandScrapAmount}}}};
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
  // Set before the base class initialises, so that a maximum asked for there already counts the
  // returns. Until then the value is all zeros.
  m_value = m_place == kBase ? GetLandScrapValueAtBase(ActiveDoc(), m_land) : GetLandScrapValue(m_land);
  return CQuantityDlg::OnInitDialog();
}

int CLandScrapAmountDlg::GetMaxQuantity() const {
  return GetMostToScrap(m_value, m_nStock, {m_nIron, m_nHorses, m_nChassis, m_place == kBase});
}

void CLandScrapAmountDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kLandScrapName, m_land.m_strName);
  canvas.Text(kLandScrapStock, std::to_string(m_nStock), FontGothic14, kWhite, kRight);
  DrawSymbol(canvas, kLandScrapSymbol.TopLeft(), "landsymbg.bmp", "landsym%d.bmp", m_land.m_nGraphic);

  const bool bBase = m_place == kBase;
  // The extras enter the display but not the maximum. With 100 iron, 40 extra and 7 returned, the
  // row reads 140, 7, 147.
  const int aRows[][2] = {{m_nIron + (bBase ? m_nExtraIron : 0), GetReturnedIron()},
                          {m_nHorses + (bBase ? m_nExtraHorses : 0), GetReturnedHorses()},
                          {m_nChassis, GetReturnedChassis()}};
  for (int nRow = 0; nRow < 3; ++nRow) {
    const int aValues[] = {aRows[nRow][0], aRows[nRow][1], aRows[nRow][0] + aRows[nRow][1]};
    for (int nColumn = 0; nColumn < 3; ++nColumn)
      canvas.Text(LandScrapValue(m_place, nRow, nColumn), std::to_string(aValues[nColumn]), FontGothic14, kWhite,
                  kRight);
  }
  // The picture for a base has no field for this name.
  if (!bBase && m_land.m_pChassis) canvas.Text(kLandScrapChassisName, m_land.m_pChassis->m_strName);
}
