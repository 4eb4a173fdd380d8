/*
 * Shows two bases and takes the amounts to move and the levels to keep. The fields write into
 * m_move, and ShowAmounts then refreshes both the fields and the drawn stocks. The mode decides
 * which buttons work and so how the dialog ends: with a direct order, with one more leg, or with a
 * named route.
 */
#include "orders/logistics/material_move_dialog.h"

#include "doc/kavrel_doc.h"
#include "doc/name_dialogs.h"
#include "info/info_windows.h"
#include "orders/logistics/base_facts_view.h"
#include "orders/logistics/material_move_layout.h"

namespace {
// The fields are numbered after the last button, amounts first and then keep levels, so that no
// two controls share a number.
enum { kFirstAmount = CMaterialMoveDlg::kFinished + 1, kFirstKeepLevel = kFirstAmount + kMaterialCount };

constexpr CSpot kSpots[] = {{kCancel, kMaterialMoveCancel},
                            {CMaterialMoveDlg::kNextLeg, kMaterialMoveNext},
                            {CMaterialMoveDlg::kFinished, kMaterialMoveFinish},
                            {kOk, kMaterialMoveOk}};

CRect FieldPlace(int nColumn, int nMaterial) {
  CRect place = MaterialMoveCell(nColumn, nMaterial);
  place.left += 2;
  return place;
}
}  // namespace

CMaterialMoveDlg::CMaterialMoveDlg(CWnd* pParent, CMaterialMove::EMode mode, CBase& source, CBase& target)
    : CPictureDialog(pParent, "物資移動", "moveback1.bmp", kMaterialMoveSize, kSpots),
      m_move(ActiveDoc(), mode, source, target) {}

bool CMaterialMoveDlg::OnInitDialog() {
  for (int i = 0; i < kMaterialCount; ++i)
    m_aAmounts[i].Create(*this, kFirstAmount + i, FieldPlace(kMoveAmount, i), [this, i](int nAmount) {
      // SetAmount may clamp the number, and in a direct move it also changes the stocks that are
      // drawn, hence the full refresh.
      m_move.SetAmount(i, nAmount);
      ShowAmounts();
    });
  for (int i = 0; i < kMaterialCount; ++i)
    m_aKeepLevels[i].Create(*this, kFirstKeepLevel + i, FieldPlace(kMoveKeepLevel, i), [this, i](int nAmount) {
      m_move.SetKeepLevel(i, nAmount);
      ShowAmounts();
    });
  ShowAmounts();
  return true;
}

// The amounts of the leg before are offered again.
void CMaterialMoveDlg::OnFirstIdle() {
  // This holds only for a transport by legs that already has amounts; otherwise the cursor isn't
  // moved.
  if (IsSpotEnabled(kNextLeg)) PutCursorOn(kNextLeg);
}

void CMaterialMoveDlg::ShowAmounts() {
  for (int i = 0; i < kMaterialCount; ++i) {
    m_aAmounts[i].ShowAmount(m_move.m_Amounts.GetAmount(i));
    m_aKeepLevels[i].ShowAmount(m_move.m_KeepLevel.GetAmount(i));
  }
  Invalidate();
}

void CMaterialMoveDlg::DrawContents(CCanvas& canvas) {
  const CBase& from = m_move.m_source;
  const CBase& to = m_move.m_target;
  CMaterialMove::CStocks source, target;
  // For a direct move these are the stocks after it, for the other modes the present ones.
  m_move.GetStocks(source, target);
  const auto draw = [&](int nColumn, const CBase& base, const CMaterial& stock) {
    // Null makes DrawStock write dashes, so the stocks of a base that isn't the player's own stay
    // hidden.
    DrawStock(canvas, base.IsOwn() ? &stock : nullptr, [=](int i) { return MaterialMoveCell(nColumn, i); });
  };
  canvas.Text(kMaterialMoveSource, from.GetName());
  canvas.Text(kMaterialMoveTarget, to.GetName());
  draw(kMoveSourceReady, from, source.ready);
  draw(kMoveSourceUsed, from, source.used);
  draw(kMoveTargetReady, to, target.ready);
  draw(kMoveTargetUsed, to, target.used);
  DrawCells(canvas, kMaterialMoveSourceFacts, GetBaseFacts(ActiveDoc(), from, PortNames));
  DrawCells(canvas, kMaterialMoveTargetFacts, GetBaseFacts(ActiveDoc(), to, PortNames));
}

bool CMaterialMoveDlg::IsSpotEnabled(int nSpot) const {
  // A direct move can end with kOk, a move by legs with kNextLeg or kFinished, one by route with
  // kFinished alone. Without amounts none of the three is enabled.
  const CMaterialMove::EMode mode = m_move.m_nMode;
  switch (nSpot) {
    case kOk:
      return mode == CMaterialMove::kDirect && m_move.HasAmounts();
    case kNextLeg:
      return mode == CMaterialMove::kByLegs && m_move.HasAmounts();
    case kFinished:
      return mode != CMaterialMove::kDirect && m_move.HasAmounts();
    default:
      return true;
  }
}

// While legs are plotted Enter adds the next one.
bool CMaterialMoveDlg::RouteCommand(int nCommand) {
  // kOk itself is disabled in this mode. If there is nothing to add, the command takes its usual
  // way.
  if (nCommand != kOk || !IsSpotEnabled(kNextLeg)) return CPictureDialog::RouteCommand(nCommand);
  OnSpot(kNextLeg);
  return true;
}

void CMaterialMoveDlg::OnSpot(int nSpot) {
  if (nSpot == kFinished) return Finish();
  // Whatever isn't kFinished is taken for kNextLeg, so a further button would need a case of its
  // own.
  m_move.AddLeg();
  End(kNextLeg);
}

void CMaterialMoveDlg::Finish() {
  // Declared before the name dialog and therefore destroyed after it.
  const CDimmed dimmed(*this);
  CNameEntryDlg dialog(this, m_move.GetRouteStart(), m_move.m_target);
  // Without a name nothing has been changed yet: no leg is added, and this dialog stays open.
  if (dialog.DoModal() != kOk) return;
  m_strRoute = dialog.GetName();
  // By legs, the last leg is added here together with the transport. By route, only the name is
  // kept in m_strRoute and no transport is made here.
  if (m_move.m_nMode == CMaterialMove::kByLegs) m_move.AddTransport(m_strRoute);
  End(kFinished);
}

void CMaterialMoveDlg::End(int nResult) {
  // Both kNextLeg and kFinished end here, so the keep levels reach the source base either way.
  m_move.StoreKeepLevel();
  EndDialog(nResult);
}

CActionMenu CMaterialMoveDlg::GetMenuAt(CPoint at) {
  // Only the two name fields offer a menu, that of the base named there; elsewhere it is empty.
  for (const auto& [place, pBase] :
       {std::pair(kMaterialMoveSource, &m_move.m_source), std::pair(kMaterialMoveTarget, &m_move.m_target)})
    if (place.Contains(at)) return RecordMenu(*pBase);
  return {};
}
