/*
 * Dialogs that ask how many aircraft, land weapons, engines or chassis to make. CProductDlg draws
 * the name, the stock, the maximum and a table of needs from a layout and its own copy of the
 * order; the derived classes choose picture, layout and part name, and two of them add a symbol.
 * The table is worked out from m_nQuantity at each drawing, so it follows the number entered.
 */
#include "production/product_dialogs.h"

#include <array>

#include "data/forces/air.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "platform/text.h"
#include "production/product_dialogs_layout.h"
#include "ui/symbols.h"

static std::array<CSpot, 3> GetSpots(const CProductDialogLayout& layout) {
  return {{{kQuantityField, {.place = layout.amount}}, {kCancel, layout.cancel}, {kOk, layout.ok}}};
}

// The layout is kept by reference and has to outlive the dialog; the names and the order are
// copied.
CProductDlg::CProductDlg(CWnd* pParent, const std::string& strPicture, const CProductDialogLayout& layout,
                         const std::string& strName, const std::string& strPart, const CProductionOrder& order)
    : CQuantityDlg(pParent, "生産", strPicture, layout.size, GetSpots(layout)),
      m_layout(layout),
      m_strName(strName),
      m_strPart(strPart),
      m_order(order) {}

void CProductDlg::DrawContents(CCanvas& canvas) {
  const int n = m_nQuantity;
  canvas.Text(m_layout.name, m_strName);
  canvas.Text(m_layout.stock, std::to_string(m_order.m_nStock), FontGothic14, kWhite, kRight);
  canvas.Text(m_layout.most, Format("最大%dまで生産可能", GetMaxQuantity()));
  canvas.Text(m_layout.part, m_strPart);

  // A layout without a place for a part's name has no man-hours for parts to show either.
  const bool bParts = !m_layout.part.IsEmpty();
  for (const CProductRow& row : m_layout.rows) {
    const bool bManHours = row.nNeed == kNeedManHours;
    // The man-hours row covers two needs, so it turns red when either is short.
    const bool bShort = m_order.IsShort(row.nNeed, n) || (bManHours && m_order.IsShort(kNeedPartManHours, n));
    // With a part, the man-hours cell holds two numbers, such as "120/80": first those for the
    // product, then those for its part.
    const auto show = [&](int nColumn, auto getValue) {
      std::string strValue = std::to_string(getValue(row.nNeed));
      if (bManHours && bParts) strValue += "/" + std::to_string(getValue(kNeedPartManHours));
      canvas.Text(m_layout.Value(row, nColumn), strValue, FontGothic14, bShort ? kRed : kWhite, kRight);
    };
    // The columns are what there is, what n take and what is left: 500, 120 and 380.
    show(0, [&](int nNeed) { return m_order.GetStore(nNeed); });
    show(1, [&](int nNeed) { return m_order.GetCost(nNeed, n); });
    show(2, [&](int nNeed) { return m_order.GetStore(nNeed) - m_order.GetCost(nNeed, n); });
  }
}

// A type without an engine or chassis gets dashes instead of a name.
template <class TPart>
static std::string GetPartName(const TPart* pPart) {
  return pPart ? pPart->m_strName : "--------";
}

CAirProductQuantityDlg::CAirProductQuantityDlg(CWnd* pParent, const CAir& air, const CProductionOrder& order)
    : CProductDlg(pParent, "product4b.bmp", kAirProductLayout, air.m_strName, GetPartName(air.m_pEngine.Get()), order),
      m_nSymbol(air.m_nSmallGraphic) {}

void CAirProductQuantityDlg::DrawContents(CCanvas& canvas) {
  // The base class draws first, so that the symbol lies on top of its contents.
  CProductDlg::DrawContents(canvas);
  DrawSymbol(canvas, kAirProductLayout.symbol.TopLeft(), "airsymbg.bmp", "airsym%d.bmp", m_nSymbol);
}

CLandProductQuantityDlg::CLandProductQuantityDlg(CWnd* pParent, const CLand& land, const CProductionOrder& order)
    : CProductDlg(pParent, "product5b.bmp", kLandProductLayout, land.m_strName, GetPartName(land.m_pChassis.Get()),
                  order),
      m_nSymbol(land.m_nGraphic) {}

void CLandProductQuantityDlg::DrawContents(CCanvas& canvas) {
  CProductDlg::DrawContents(canvas);
  DrawSymbol(canvas, kLandProductLayout.symbol.TopLeft(), "landsymbg.bmp", "landsym%d.bmp", m_nSymbol);
}

// Engines and chassis share picture and layout; neither has a part of its own, so the part name
// stays empty.
CProductionQuantityDlg::CProductionQuantityDlg(CWnd* pParent, const CEngine& engine, const CProductionOrder& order)
    : CProductDlg(pParent, "product4d.bmp", kPartProductLayout, engine.m_strName, {}, order) {}
CProductionQuantityDlg::CProductionQuantityDlg(CWnd* pParent, const CChassis& chassis, const CProductionOrder& order)
    : CProductDlg(pParent, "product4d.bmp", kPartProductLayout, chassis.m_strName, {}, order) {}
