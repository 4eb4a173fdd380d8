/*
 * Sells one lot of a material against aluminium or cement. The spot's number carries the choice:
 * it is kPay plus the material, so subtracting kPay gives the payment back. Nothing changes hands
 * here: the dialog ends with kOk and leaves m_nPayment to its caller, who buys.
 */
#include "diplomacy/material_trade_dialog.h"

#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "diplomacy/material_trade_layout.h"
#include "diplomacy/trade.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {
constexpr int kPay = kFirstControl;  // and the material
constexpr CSpot kSpots[] = {{kPay + kAluminium, kPayAluminium}, {kPay + kCement, kPayCement}, {kCancel, kTradeCancel}};
}  // namespace

CMaterialTradeDlg::CMaterialTradeDlg(CWnd* pParent, int nNation, int nMaterial)
    : CPictureDialog(pParent, std::string(NationNames[nNation]) + "との貿易", "diplocom7.bmp", kMaterialTradeSize),
      m_nNation(nNation),
      m_nMaterial(nMaterial) {
  SetSpots(kSpots);
}

// Numbers below kPay are no payments and stay enabled. A payment needs a stock of at least the
// full price; one that just equals it will do.
bool CMaterialTradeDlg::IsSpotEnabled(int nSpot) const {
  if (nSpot < kPay) return true;
  CKavrelDoc& doc = ActiveDoc();
  const int nPayment = nSpot - kPay;
  return doc.GetSinarioHeader().m_Stockpile.GetAmount(nPayment) >= GetPrice(doc, m_nNation, m_nMaterial, nPayment);
}

// Counts on nSpot being one of the two payments, since the subtraction isn't checked.
void CMaterialTradeDlg::OnSpot(int nSpot) {
  m_nPayment = nSpot - kPay;
  EndDialog(kOk);
}

void CMaterialTradeDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  const auto price = [&](int nPayment) { return GetPrice(doc, m_nNation, m_nMaterial, nPayment); };
  canvas.Text(kTradeOffer, Format("%-7s:%4dt", MaterialNames[m_nMaterial], GetOffer(doc, m_nNation, m_nMaterial)));
  canvas.Text(kTradeAluminiumPrice, Format("ｱﾙﾐ :%6dt", price(kAluminium)));
  canvas.Text(kTradeCementPrice, Format("ｾﾒﾝﾄ:%6dt", price(kCement)));
}
