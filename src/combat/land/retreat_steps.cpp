/*
 * Leads the whole retreat inside one call, with a loop that waits for a base, opens the dialog for
 * it and lets the chosen units march. The wait keeps the desktop running, and the frame steps end
 * it by writing into the shared land operation work. Each march shortens the list of evacuees
 * there, so the next refuge is offered only those who are left.
 */
#include "combat/land/retreat_steps.h"

#include <utility>

#include "combat/land/retreat_dialog.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_window_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/map_guide_window.h"
#include "platform/desktop.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

CLandOperationWork& Work() { return *ActiveDoc().Work().m_pLandOperation; }

void ShowCount(CMainFrame& frame) {
  frame.m_guides.Show(frame, kRetreatGuide, kGuideRetreat, std::to_string(Work().m_Evacuees.GetTotal()));
}

// Null: the others stay.
CBase* WaitForRefuge() {
  CLandOperationWork& work = Work();
  // Both results of the last round must go first, or the wait would end at once.
  work.m_pRefuge = nullptr;
  work.m_bRetreatOver = false;
  // The end of the desktop also ends the wait, so null alone doesn't tell that the player has
  // finished.
  Desktop().RunUntil([&] { return work.m_pRefuge || work.m_bRetreatOver || Desktop().HasEnded(); });
  return work.m_pRefuge;
}

void RetreatTo(CBase& refuge) {
  CloseCommandWnd();
  CLandOperationWork& work = Work();
  // The order lives only for this call: if the dialog isn't confirmed, its quantities vanish and
  // the evacuees still wait.
  CRetreatOrder retreat(ActiveDoc(), work.m_Evacuees, work.m_EvacueeSupplies, *work.m_pLostBase, refuge);
  CLandRetreatDlg dialog(GetOrderMapFrame(), retreat, *work.m_pLostBase, refuge, work.m_strRetreatHQ);
  const bool bMarch = dialog.DoModal() == kOk;
  CloseInfoWindows();
  if (bMarch) retreat.March();
}

constexpr CFrameStep kSteps[] = {
    {kStepRefugePicked, [](CMainFrame&, CStep& step) { Work().m_pRefuge = GetStepBase(step); }, kAtOnce},
    {kStepEndRetreat, [](CMainFrame&, CStep&) { Work().m_bRetreatOver = true; }, kAtOnce},
};

}  // namespace

constinit const std::span<const CFrameStep> RetreatSteps = kSteps;

void LeadRetreat(CBase& lost) {
  CLandOperationWork& work = Work();
  CMainFrame& frame = *GetMainFrame();
  bool& bMapLocked = ActiveDoc().Work().m_pMapWindows->m_bMapLocked;
  // The old state is kept, so that a map that was already locked stays locked afterwards.
  const bool bWasLocked = std::exchange(bMapLocked, true);
  // Must come before the map is redrawn, since CheckRefuge measures the bases by it.
  work.m_pLostBase = &lost;
  RefreshMainMap();  // the marks of the bases tell which of them can be chosen
  ShowCount(frame);
  Tell("退却先根拠地を選択してください。");
  const auto isAnyoneLeft = [&] { return work.m_Evacuees.GetUsedTotal() > 0; };
  do {  // also when nobody has survived: the player ends it himself
    CBase* const pRefuge = WaitForRefuge();
    // Asked before the result is used, so that neither a dialog nor a question opens while the
    // desktop is ending.
    if (Desktop().HasEnded()) break;
    // Without a refuge, answer 1 gives up those who are left, and another answer leads back to the
    // choice. The question is skipped when nobody is left to lose.
    if (pRefuge)
      RetreatTo(*pRefuge);
    else if (!isAnyoneLeft() || Ask({.strText = "未退却戦力は失われます", .strSecond = "ｷｬﾝｾﾙ"}) == 1)
      break;
    ShowCount(frame);
  } while (isAnyoneLeft());
  work.m_pLostBase = nullptr;
  bMapLocked = bWasLocked;
  frame.m_guides.Close(kRetreatGuide);
  CloseCommandWnd();
  frame.PutLargeMapAside();
  RefreshMainMap();
}
