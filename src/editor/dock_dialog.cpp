/*
 * Shows a base's docks as rows of controls, each bound by slot index to the dock that the base
 * holds, under a line that sets the finished docks' capacity against the base's industrial power.
 */
#include "editor/dock_dialog.h"

#include "data/forces/ship_array.h"
#include "editor/targets.h"

void CDockEditor::MakeTable() {
  constexpr const char* kSizes[] = {"ドックなし", "小ドック", "中ドック", "大ドック"};
  constexpr int kInGroup = CDock::kSlots / 2;
  Fact(
      "工業力",
      [](const CBase& base) {
        return Format("完成ドック工業力%d/根拠地工業力%d", base.m_Dock->GetTotalCapacity(), base.m_nProductionPower);
      },
      44);
  for (int i = 0; i < CDock::kSlots; ++i) {
    // Half the slots to a group: of thirty, i = 0 and i = 15 start one.
    if (i % kInGroup == 0) Group(i ? "ドック16～30" : "ドック1～15");
    const auto inSlot = [i](auto CDockSlot::*pValue) {
      return [=](CBase & base) -> auto& { return base.m_Dock->m_aSlots[i].*pValue; };
    };
    Choice("", inSlot(&CDockSlot::m_nSize), kSizes, 10);
    Link("", inSlot(&CDockSlot::m_pShip), All<&CKavrelDoc::GetShipArray>, 16).Beside();
    Choice("", inSlot(&CDockSlot::m_nJob), DockJobNames, 6).Beside();
    Check("休止状態", inSlot(&CDockSlot::m_bPaused)).Beside();
    Check("建設中", inSlot(&CDockSlot::m_bUnderConstruction)).Beside();
  }
}

void EditDocks(CWnd* pParent, CBase& base) {
  // The rows reach through m_Dock without a test, so it must exist before the editor is made.
  if (!base.m_Dock) base.m_Dock.emplace();
  CDockEditor editor(base);
  CEditorDlg(pParent, "ドックエディット", editor).DoModal();
}
