/*
 * Shows the orders for a unit as buttons and opens a further list for those that have choices. A
 * click passes GetRefusal before OnSpot, which asks for confirmation and then either posts the
 * order's step through Give or opens a CSubCommandWnd. Such a list is itself a COrderWnd, so lists
 * can nest, each window holding the one it has opened. Moving a window moves the chain along
 * through OnMove and SetAnchor.
 */
#include "frame/order_window.h"

#include "data/world/base_point.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "platform/canvas.h"
#include "platform/desktop.h"
#include "ui/question.h"

CRefusal COrderWnd::GetRefusal(int nOrder) const {
  const COrder& order = m_orders[nOrder];
  if (!m_pUnit) return kNoReason;
  CKavrelDoc& doc = ActiveDoc();
  const CTurnWork& turn = *doc.Work().m_pTurn;
  const bool bOtherOrder = turn.m_bCommandMode && GetCommandMode(doc) == kGiveOrders;
  // Showing data changes nothing, so it is exempt from both holds.
  if (order.nStep != kShowData && (turn.m_nDataLock > 0 || bOtherOrder)) return "コマンドホールド";
  return CheckOrder({doc, *m_pUnit}, order);
}

bool COrderWnd::IsSpotEnabled(int nSpot) const {
  // Spots beyond the orders, such as the title row of a list, are always enabled.
  return nSpot >= static_cast<int>(m_orders.size()) || !GetRefusal(nSpot);
}

void COrderWnd::OnLButtonDown(const CMousePoint& point) {
  if (Desktop().GetModalDialog()) return;  // a question comes first
  for (int i = 0; i < static_cast<int>(m_orders.size()); ++i) {
    const CRefusal why = FindSpot(i)->layout.place.Contains(point.at) ? GetRefusal(i) : nullptr;
    // Only a text with content is told; null or an empty one leaves the click to CPictureWnd.
    if (why && *why) return Tell(why);
  }
  CPictureWnd::OnLButtonDown(point);
}

void COrderWnd::OnSpot(int nSpot) {
  const COrder& order = m_orders[nSpot];
  const CRef<CWnd> pOwn = this;
  if (order.pConfirm && !order.pConfirm(*m_pUnit)) return;
  // The confirmation may let other things happen while it waits. pOwn is tested first because
  // m_pUnit may be read only while this window still exists.
  if (!pOwn || !m_pUnit) return;
  if (!order.list) return Give(order);
  const std::span<const COrder> choice = GetOrderList(order.list).orders;
  // Where nothing can be supplied the voyage begins at once.
  if (order.list == kSailOrders && CheckOrder({ActiveDoc(), *m_pUnit}, choice.front())) return Give(choice.back());
  CloseList();
  m_nListOrder = nSpot;
  CSubCommandWnd& list = CWnd::Create<CSubCommandWnd>();
  m_pList = &list;
  list.Open(*this, *m_pUnit, order.list, GetAnchor(nSpot));
}

void COrderWnd::Give(const COrder& order) { ::PostStep(order.nStep, m_pUnit); }

void COrderWnd::CloseList() {
  if (m_pList) m_pList->DestroyWindow();
}

bool COrderWnd::CloseInnermostList() {
  if (!m_pList) return false;
  // Recurses to the deepest list. With list B open from list A, the first call closes B, the
  // second A, and the third returns false.
  if (!m_pList->CloseInnermostList()) CloseList();
  return true;
}

void COrderWnd::ShowList(bool bShow) {
  if (!m_pList) return;
  m_pList->ShowList(bShow);
  m_pList->ShowWindow(bShow, false);
}

CRect COrderWnd::GetAnchor(int nOrder) const {
  const CSpot* pSpot = FindSpot(nOrder);
  return pSpot ? ClientToScreen(pSpot->layout.place) : CRect();
}

void COrderWnd::OnMove() {
  if (m_pList) m_pList->SetAnchor(GetAnchor(m_nListOrder));
}

// ---- the list of a button

void CSubCommandWnd::Open(CWnd& owner, CBasePoint& unit, EOrderList list, const CRect& anchor) {
  const COrderSet set = GetOrderList(list);
  const CCommandSheet& sheet = kCommandSheets[set.sheet];
  m_pUnit = &unit;
  m_orders = set.orders;
  const int nOrders = static_cast<int>(m_orders.size());
  CWndStyle style;
  style.bNeverActive = true;
  const CSize border{4, 4};
  // One row more than there are orders, for the title: three orders make four rows, plus 2 pixels
  // of border on each side.
  CreateTop(&owner, CRect::At(0, 0, kOrderFace.cx + border.cx, kOrderFace.cy * (nOrders + 1) + border.cy), style);
  SetBackground(sheet.file);
  std::vector<CSpot> aSpots;
  for (int i = 0; i < nOrders; ++i) aSpots.push_back({i, OrderSpot(OrderFace(i + 1, kOrderNormal), {}, i + 1)});
  // The title takes the number after the last order, which is how OnSpot tells it apart.
  aSpots.push_back({nOrders, {.place = OrderFace(0, kOrderNormal)}});
  SetSpots(aSpots);
  SetAnchor(anchor);
  if (auto* const pList = dynamic_cast<CSubCommandWnd*>(&owner)) pList->SetCovered(true);
}

void CSubCommandWnd::OnWindowClosed(CWnd& wnd) {
  COrderWnd::OnWindowClosed(wnd);
  SetCovered(false);
}

// The rows that are still seen must not seem to be those of the other list: they are dark, and have no frame.
void CSubCommandWnd::SetCovered(bool bCovered) {
  m_bCovered = bCovered;
  SetDimmed(bCovered);
  InvalidateFrame();
}

void CSubCommandWnd::SetAnchor(const CRect& anchor) {
  const CSize size = GetWindowRect().Size();
  const CRect area = Desktop().GetWorkArea();
  // Shifted by the border width, so that the title row lies exactly over the button that opened
  // the list.
  CRect place = CRect::At(anchor.left - 2, anchor.top - 2, size.cx, size.cy);
  // Moved up by whole rows, it covers no button of the window by half.
  while (place.bottom > area.bottom) place = place.Moved(0, -kOrderFace.cy);
  KeepRectInside(area, place);
  MoveWindow(place);
}

void CSubCommandWnd::OnSpot(int nSpot) {
  nSpot < static_cast<int>(m_orders.size()) ? COrderWnd::OnSpot(nSpot) : DestroyWindow();
}

void CSubCommandWnd::OnPaintBorder(CCanvas& canvas, const CRect& outer) {
  canvas.Frame(outer, m_bCovered ? kBlack : kRed, 2);
}
