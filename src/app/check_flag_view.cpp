/*
 * Shows the debug switches of the table kCheckFlags as check boxes and keeps CheckFlags in step
 * with them. Entries without a control number get no box. A change is written to CheckFlags first
 * and then passed to onChanged.
 */
#include "app/check_flag_view.h"

#include "data/world/base.h"
#include "data/world/base_array.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/question.h"

void CCheckFlagView::OnInitialUpdate() {
  // Four columns, in dialog units.
  constexpr int kRows = 24, kWidth = 133, kHeight = 13;
  std::vector<CFormItem> aItems;
  for (const CCheckFlagInfo& info : kCheckFlags) {
    if (!info.nControl) continue;
    // Counts the boxes made so far, not the table's entries, so skipped ones leave no gap. Number
    // 24 starts the second column, at 137, 4.
    const int n = static_cast<int>(aItems.size());
    aItems.push_back({.kind = EFormItem::kCheck,
                      .nId = info.nControl,
                      .pszText = info.pszLabel,
                      .units = CRect::At(4 + n / kRows * kWidth, 4 + n % kRows * kHeight, kWidth - 2, kHeight)});
  }
  SetForm(aItems);
  for (const CCheckFlagInfo& info : kCheckFlags)
    if (info.nControl) GetForm().Button(info.nControl).SetCheck(CheckFlags[info.flag]);
}

bool CCheckFlagView::OnCommand(int nCommand) {
  for (const CCheckFlagInfo& info : kCheckFlags) {
    if (info.nControl != nCommand || !info.nControl) continue;
    CButton& box = GetForm().Button(nCommand);
    // This tick holds only if the roads pass the check. Otherwise the box is cleared again, and
    // neither the flag nor onChanged hears of it.
    if (info.flag == CF_ROAD_CHECK && box.IsChecked() && !CheckRoads()) return box.SetCheck(false), true;
    CheckFlags[info.flag] = box.IsChecked();
    if (onChanged) onChanged(info.flag);
    return true;
  }
  return false;
}

// The click counts as handled even when the switch is off and nothing closes.
bool CCheckFlagView::OnContextMenu(CPoint) {
  if (CheckFlags[CF_RIGHT_CLICK]) GetTopWindow()->PostClose();
  return true;
}

bool CheckRoads() {
  for (const CBase* pBase : ActiveDoc().GetBaseArray())
    for (const CBase* pOther : pBase->m_pAdjacentBase)
      if (pOther && pOther->IndexOfNeighbour(pBase) < 0) {
        Tell(Format("%s⇔%s艦の道路がありません", pBase->GetName(), pOther->GetName()));
        return false;
      }
  return true;
}
