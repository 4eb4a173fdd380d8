/*
 * Lists the standing transfers and lets the player reorder or cancel them. It works directly on
 * the document's list, so there is nothing to apply or undo on closing. The selected row decides
 * what the second list, the map and the buttons show; after a change of order, a removal or a
 * notice from a list, ShowTransfers refills both lists and redraws. The command is offered only
 * while there are transfers, and cancelling the last one closes the window.
 */
#include "orders/air/auto_air_move_dialog.h"

#include "data/forces/air_force.h"
#include "data/world/base_point.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/info_windows.h"
#include "info/place_list_dialog.h"
#include "orders/air/auto_air_move_layout.h"
#include "ui/question.h"

namespace {
enum { kUp = kFirstControl, kDown, kCancelTransfer, kTransferList, kUnitList };
constexpr CSpot kSpots[] = {{kUp, kAutoAirMoveUp},
                            {kDown, kAutoAirMoveDown},
                            {kCancelTransfer, kAutoAirMoveCancel},
                            {kCancel, kAutoAirMoveClose}};

CAutoAirForce& Transfers() { return ActiveDoc().GetAutoAirForce(); }
// A missing end gives an empty name, so a row can still be drawn.
std::string GetName(const CBasePoint* pPoint) { return pPoint ? pPoint->GetName() : std::string(); }
}  // namespace

CAutoAirMoveListDlg::CAutoAirMoveListDlg(CWnd* pParent)
    : CPictureDialog(pParent, "航空機自動移動一覧", "airmove1.bmp", kAutoAirMoveSize, kSpots) {}

bool CAutoAirMoveListDlg::OnInitDialog() {
  m_transfers.getRow = [](int i) {
    const CAirForce& unit = *Transfers()[i];
    return CListRow{{GetName(unit.m_pStart), "～", GetName(unit.m_pEnd)}};
  };
  // Relies on a selection without testing for it: ShowTransfers gives this list no rows when
  // nothing is selected.
  m_unit.getRow = [this](int i) {
    const CAirForceData::CSlot& slot = GetSelected()->m_aSlots[i];
    // A negative count stands for as many as possible and is shown as a word.
    return CListRow{{slot.m_pType->m_strName, slot.m_nCount < 0 ? "最大" : std::to_string(slot.m_nCount)}};
  };
  m_unit.getMenu = [this](int i) { return RecordMenu(*GetSelected()->m_aSlots[i].m_pType); };
  m_unit.m_bShowsSelection = false;
  m_transfers.Create(*this, kTransferList, kAutoAirMoveRows, kAutoAirMoveColumns);
  m_unit.Create(*this, kUnitList, kAutoAirMoveUnit, kAutoAirMoveUnitColumns);
  // The rows must be there before the first can be selected, and the selection before
  // ShowTransfers can fill the list of the unit.
  m_transfers.Refill(Transfers().GetSize());
  m_transfers.SetCurSel(0);
  ShowTransfers();
  return true;
}

// Null when no transfer is selected; ShowTransfers, IsSpotEnabled and DrawContents test for that.
CAirForce* CAutoAirMoveListDlg::GetSelected() const { return Transfers().GetAt(m_transfers.GetCurSel()); }

void CAutoAirMoveListDlg::ShowTransfers() {
  m_transfers.Refill(Transfers().GetSize());
  m_unit.Refill(GetSelected() ? GetSelected()->GetSlotCount() : 0);
  Invalidate();
}

bool CAutoAirMoveListDlg::IsSpotEnabled(int nSpot) const {
  const int nRow = m_transfers.GetCurSel();
  if (nSpot == kUp) return nRow > 0;
  // Of three transfers the last is row 2, and 2 + 1 < 3 fails, so it can't go down. Without the
  // first test a missing selection of -1 would pass as 0 < 3.
  if (nSpot == kDown) return nRow >= 0 && nRow + 1 < Transfers().GetSize();
  return nSpot != kCancelTransfer || GetSelected();
}

// Has no range check of its own: it relies on IsSpotEnabled to rule out a move past either end. Up
// on row 2 swaps rows 2 and 1, and the selection follows the transfer to row 1, so that pressing
// again moves it further.
void CAutoAirMoveListDlg::OnSpot(int nSpot) {
  if (nSpot == kCancelTransfer) return CancelTransfer();
  const int nRow = m_transfers.GetCurSel();
  const int nTo = nSpot == kUp ? nRow - 1 : nRow + 1;
  Transfers().Swap(nRow, nTo);
  m_transfers.SetCurSel(nTo);
  ShowTransfers();
}

// Two quick presses are two steps.
void CAutoAirMoveListDlg::OnSpotDoubleClick(int nSpot) {
  if (nSpot == kUp || nSpot == kDown) OnSpot(nSpot);
}

void CAutoAirMoveListDlg::CancelTransfer() {
  // Refers into the list, so the question is put together before RemoveAt and `unit` is not used
  // after it.
  const CAirForce& unit = *GetSelected();
  const std::string strQuestion =
      GetName(unit.m_pStart) + "から" + GetName(unit.m_pEnd) + "への自動移動を解除します。\nよろしいですか？";
  if (AskYesNo(strQuestion, 2) != 1) return;
  Transfers().RemoveAt(m_transfers.GetCurSel());
  if (Transfers().IsEmpty()) return EndDialog(kCancel);
  ShowTransfers();
}

void CAutoAirMoveListDlg::DrawContents(CCanvas& canvas) {
  const CAirForce* pUnit = GetSelected();
  if (!pUnit) return;
  DrawCells(canvas, kAutoAirMoveEnds, {GetName(pUnit->m_pStart), GetName(pUnit->m_pEnd)});
  const CPoint from = GetMapPlace(pUnit->m_pStart), to = GetMapPlace(pUnit->m_pEnd);
  // An end without a place on the map leaves out the line, while the names above are still drawn.
  if (!from.IsSet() || !to.IsSet()) return;
  constexpr CColor kWay(0, 255, 0);
  canvas.Line(PlaceOnSmallMap(kAutoAirMoveMap, from), PlaceOnSmallMap(kAutoAirMoveMap, to), kWay, 3);
}

// ---- the main frame's

namespace {
void ListTransfers(CMainFrame& frame) { CAutoAirMoveListDlg(&frame).DoModal(); }
// While they are flown their order stands.
bool CanListTransfers(CMainFrame&) {
  return !IsOrderUnderWay() && !Transfers().IsEmpty() && GetPhase() >= kPhasePatrol && GetPhase() <= kPhaseMaintenance;
}
constexpr CFrameCommand kCommands[] = {{kCmdAutoAirMoves, ListTransfers, CanListTransfers}};
}  // namespace

constinit const std::span<const CFrameCommand> AutoAirMoveCommands = kCommands;
