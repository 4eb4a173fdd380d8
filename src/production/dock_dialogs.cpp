/*
 * Lets the player give orders for a dock and choose the size of a new one. The dock's own dialog
 * enables its commands by asking CDockOrders, then opens a further dialog where a class, ship or
 * refit must be chosen. The construction list gives its order itself through the shared
 * CDockOrders; the ship and refit dialogs merely return a choice, which the dock's dialog passes
 * on. The size dialog stands apart and returns a size. A few variables at file level keep list
 * positions from one opening to the next.
 */
#include "production/dock_dialogs.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/fleet/ship_name_dialog.h"
#include "platform/text.h"
#include "production/dock_dialogs_layout.h"
#include "production/ship_building.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

// An answer of 1 means yes. Callers pass 1 as the default for a ship already in the dock and 2 for
// one still in the port.
bool ConfirmScrapping(int nDefault) {
  return AskYesNo("解体は設定すると解除できません。\n解体しますか？", nDefault) == 1;
}

}  // namespace

// ---- the dock

namespace {

enum { kData = kFirstControl, kDoRepair, kDoRefit, kDoBuild, kDoUndock, kDoScrap, kDoPause };
// The order matters: each command is tied to a position in the picture by its DockCommand number,
// with closing as the last.
constexpr CSpot kDockSpots[] = {{kData, DockCommand(0)},    {kDoRepair, DockCommand(1)}, {kDoRefit, DockCommand(2)},
                                {kDoBuild, DockCommand(3)}, {kDoUndock, DockCommand(4)}, {kDoScrap, DockCommand(5)},
                                {kDoPause, DockCommand(6)}, {kCancel, DockCommand(7)}};

}  // namespace

// The picture is chosen once, from the pause state at opening. That is enough because switching
// the pause closes the dialog.
CDockDlg::CDockDlg(CWnd* pParent, CDockOrders orders)
    : CPictureDialog(pParent, "ドック", orders.GetSlot().m_bPaused ? "product6H.bmp" : "product6c.bmp", kDockDialogSize,
                     kDockSpots),
      m_orders(orders) {}

bool CDockDlg::IsSpotEnabled(int nSpot) const {
  switch (nSpot) {
    case kData:
      return m_orders.GetSlot().IsOccupied();
    case kDoRepair:
      return m_orders.CanBegin(kDockRepair);
    case kDoRefit:
      return m_orders.CanBegin(kDockRefit);
    case kDoBuild:
      return m_orders.CanBegin(kDockNewShip);
    case kDoUndock:
      return m_orders.CanUndock();
    case kDoScrap:
      return m_orders.CanBegin(kDockScrapping);
    case kDoPause:
      return m_orders.CanPause();
    default:
      return true;
  }
}

// Refit and scrap have two meanings: with an occupied slot they act on what is there, with an
// empty one they first fetch a ship from the port.
void CDockDlg::OnSpot(int nSpot) {
  const bool bOccupied = m_orders.GetSlot().IsOccupied();
  switch (nSpot) {
    case kData:
      return ShowData();
    case kDoRepair:
      return TakeIn(kDockRepair);
    case kDoRefit:
      return bOccupied ? Refit() : TakeIn(kDockRefit);
    case kDoBuild:
      return Build();
    case kDoUndock:
      return Undock();
    case kDoScrap:
      return bOccupied ? Scrap() : TakeIn(kDockScrapping);
    case kDoPause:
      m_orders.TogglePause();
      return EndDialog(kOk);
  }
}

// Needs an occupied slot, which IsSpotEnabled demands for this button: without a ship, m_pOrder is
// used unchecked.
void CDockDlg::ShowData() {
  const CDockSlot& slot = m_orders.GetSlot();
  slot.m_pShip ? ShowShipData(*slot.m_pShip) : ShowClassData(*slot.m_pOrder);
}

void CDockDlg::Build() {
  {
    // The inner block ends the dimming before the cursor is moved or the dialog closes.
    const CDimmed dimmed(*this);
    CShipConstructionListDlg(this, m_orders).DoModal();
  }
  // The slot, not the result of DoModal, tells whether something was ordered for this dock. If it
  // is still empty, the dialog stays open with the cursor back on the build button.
  m_bLeavesCursor = m_orders.GetSlot().IsOccupied();
  m_bLeavesCursor ? EndDialog(kOk) : PutCursorOn(kDoBuild);
}

void CDockDlg::TakeIn(EDockJob job) {
  const CDimmed dimmed(*this);
  CShipActionDlg dialog(this, m_orders, job);
  // The order is given after OK only, and if it is refused this dialog stays open. The refit
  // passed along is filled in for kDockRefit; for other jobs it is as constructed.
  if (dialog.DoModal() == kOk && m_orders.TakeIn(dialog.GetShip(), job, dialog.GetRefit())) EndDialog(kOk);
}

void CDockDlg::Refit() {
  const CDimmed dimmed(*this);
  CRefitClassDlg dialog(this, *m_orders.GetSlot().m_pShip->m_pClass);
  const bool bChosen = dialog.DoModal() == kOk;
  // Unlike TakeIn, this closes the dock's dialog in any case, with kCancel if no refit was chosen
  // or the order was refused.
  EndDialog(bChosen && m_orders.Refit(dialog.GetRefit()) ? kOk : kCancel);
}

void CDockDlg::Scrap() {
  // Read before m_orders.Scrap() changes the slot. A mere order is dropped without a question, and
  // the cursor stays; a ship needs the player's yes.
  const bool bOrder = m_orders.GetSlot().m_pOrder;
  if (!bOrder && !ConfirmScrapping(1)) return;
  m_bLeavesCursor = bOrder;
  m_orders.Scrap();
  EndDialog(kOk);
}

void CDockDlg::Undock() {
  const CShip& ship = *m_orders.GetSlot().m_pShip;
  // Only a ship still under construction brings up the question; any answer but 1 leaves it in the
  // dock.
  if (ship.m_bUnderConstruction && AskYesNo(ship.GetName() + "は未竣工ですが出渠しますか？", 2) != 1) return;
  m_bLeavesCursor = m_orders.Undock();
  EndDialog(kOk);
}

void CDockDlg::DrawContents(CCanvas& canvas) {
  const CDockSlot& slot = m_orders.GetSlot();
  const std::string strTitle = FullWidth(Format("%s%d号ﾄﾞｯｸ", m_orders.GetYard().GetName(), m_orders.GetNumber()));
  // Reckons 7 pixels for a column: a title of 30 columns needs 210, and if kDockTitle is narrower
  // the smaller font is used.
  canvas.Text(kDockTitle, strTitle, TextColumns(strTitle) * 7 > kDockTitle.Width() ? FontGothic12 : FontGothic14);
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  // An empty slot gets -1, which shows as dashes below. Zero is a valid value and shows today's
  // date; on day 100, 5 turns show day 105.
  const int nTurns = slot.IsOccupied() ? GetTurnsOfDockWork(header, slot) : -1;
  DrawCells(canvas, kDockDialogCells,
            {DockSizeNames[slot.m_nSize],
             slot.m_pShip    ? slot.m_pShip->GetName()
             : slot.m_pOrder ? slot.m_pOrder->m_strName
                             : std::string(13, '-'),
             slot.IsOccupied() ? slot.GetJobName() : "----",
             nTurns < 0 ? "----" : CDays(header.m_nDate + nTurns).FormatShort()});
}

// ---- new ships

namespace {

enum { kRestore = kFirstControl, kClassList, kGroupBox };
constexpr CSpot kNewShipSpots[] = {{kRestore, kNewShipRestore}, {kCancel, kNewShipClose}, {kOk, kNewShipBuild}};
// Row 0 of the group box stands for all classes, so a row is one higher than its group: row 3 is
// group 2, and row 0 becomes -1 in Refill.
constexpr int kGroups = 1 + kShipGroupCount;  // all of them come first

// As the last one was left.
int g_nGroup = 0;
// Rows, not classes: they are set in OnOK and may point to another class once the list has
// changed.
int g_nTopClass = 0, g_nLastClass = 0;

}  // namespace

CShipConstructionListDlg::CShipConstructionListDlg(CWnd* pParent, CDockOrders& orders)
    : CPictureDialog(pParent, "新造艦船", "product6d.bmp", kNewShipSize, kNewShipSpots), m_orders(orders) {}

bool CShipConstructionListDlg::OnInitDialog() {
  m_list.getRow = [this](int i) {
    const CClass& type = *m_classes[i];
    return CListRow{{type.GetTypeName(), type.m_strName, BodySizeNames[type.m_pBody->GetSizeClass()],
                     Format("%6d", type.GetMaxSteps())}};
  };
  m_list.getRefusal = [this](int i) { return m_orders.CheckClass(*m_classes[i]); };
  m_list.getMenu = [this](int i) {
    CClass& type = *m_classes[i];
    CActionMenu menu = RecordMenu(type);
    // The action keeps the class itself rather than the row, because Refill replaces m_classes.
    // The top row is read first and set again afterwards, as Refill goes back to the first row.
    menu.push_back({"建造中止(&S)", [this, &type] {
                      type.m_bExcluded = true;
                      const int nTop = m_list.GetTopIndex();
                      Refill();
                      m_list.SetTopIndex(nTop);
                    }});
    return menu;
  };
  m_list.m_bMenuSelects = false;
  m_list.Create(*this, kClassList, kNewShipList, kNewShipColumns);
  m_groups.getRow = [](int i) { return CListRow{{i == 0 ? "全部" : ShipGroupNames[i - 1]}, kWhite, kFilterGround}; };
  m_groups.Create(*this, kGroupBox, kNewShipGroups, kGroups);
  // Shows the remembered group; Refill takes it from g_nGroup, not from the box.
  m_groups.SetCurSel(g_nGroup);
  Refill();
  // The list may have become shorter since: with row 12 remembered and 10 classes left, the first
  // row chosen by Refill stays.
  if (g_nLastClass < m_classes.GetSize()) {
    m_list.SetTopIndex(g_nTopClass);
    m_list.SetCurSel(g_nLastClass);
  }
  m_list.SetFocus();
  return false;
}

// m_classes must be replaced before the list is refilled, since the list's callbacks use the row
// as an index into it.
void CShipConstructionListDlg::Refill() {
  m_classes = GetBuildableClasses(ActiveDoc(), g_nGroup - 1);
  m_list.Refill(m_classes.GetSize());
  m_list.SetCurSel(0);
  Invalidate();
}

// Restoring is possible as soon as one class is excluded, even one outside the group shown.
// Building needs a selected row.
bool CShipConstructionListDlg::IsSpotEnabled(int nSpot) const {
  if (nSpot == kRestore) return std::ranges::any_of(ActiveDoc().GetClassArray(), &CClass::m_bExcluded);
  return nSpot != kOk || m_list.GetCurSel() >= 0;
}

// The spot needn't be tested, as kRestore is the only one here besides OK and cancel. Classes of
// all groups come back, not just those of the group shown.
void CShipConstructionListDlg::OnSpot(int) {
  for (CClass* p : ActiveDoc().GetClassArray()) p->m_bExcluded = false;
  Refill();
}

// Every notice repaints, because the size and the date of completion belong to the selected class.
// A new group also refills the list, and a double click on a class counts as OK.
void CShipConstructionListDlg::OnNotice(int nId, ENotice notice) {
  Invalidate();
  if (nId == kGroupBox && notice == ENotice::kSelected) {
    g_nGroup = m_groups.GetCurSel();
    Refill();
  }
  if (nId == kClassList && notice == ENotice::kDoubleClicked) SendCommand(kOk);
}

void CShipConstructionListDlg::OnOK() {
  const int nSelected = m_list.GetCurSel();
  if (m_list.Refuse(nSelected)) return;
  // Kept before the name is asked for, so the position is remembered even if the player cancels
  // there.
  g_nTopClass = m_list.GetTopIndex();
  g_nLastClass = nSelected;
  CClass& type = *m_classes[nSelected];
  int nNameId = -1;
  std::string strName;
  // Midget submarines get no name dialog; Build then receives -1 as the name's number.
  if (type.m_nType != kMidgetSubmarine) {
    const CDimmed dimmed(*this);
    CShipNameChoiceDlg dialog(this, type);
    if (dialog.DoModal() != kOk) return;
    nNameId = dialog.m_nNameId;
    strName = dialog.m_strName;
  }
  // If the order is refused, the list stays open for another choice.
  if (m_orders.Build(type, nNameId, strName)) EndDialog(kOk);
}

void CShipConstructionListDlg::DrawContents(CCanvas& canvas) {
  const CClass* const pClass = m_classes.GetAt(m_list.GetCurSel());
  if (!pClass) return;
  // The current turn counts as the first, hence the - 1 below: on day 100, 10 turns end on day
  // 109, and a midget submarine's single turn on day 100 itself. Zero or less shows dashes.
  const int nTurns = pClass->m_nType == kMidgetSubmarine ? 1 : pClass->GetBuildTurns();  // midgets come at once
  DrawCells(canvas, kNewShipCells,
            {std::to_string(pClass->m_nBuildSize),
             nTurns > 0 ? CDays(ActiveDoc().GetSinarioHeader().m_nDate + nTurns - 1).FormatShort() : "------"});
}

// ---- ships from the port

namespace {

constexpr int kShipList = kFirstControl;
constexpr CSpot kShipSpots[] = {{kCancel, kDockShipClose}, {kOk, kDockShipOk}};

// Whoever comes after the last one in the list is chosen when it opens again.
CRef<CShip> g_pNextShip;

}  // namespace

// The ships in port are listed once, at opening; rows are indexes into m_ships from then on.
CShipActionDlg::CShipActionDlg(CWnd* pParent, const CDockOrders& orders, EDockJob job)
    : CRowChoiceDialog(pParent, Format("%s艦船の選択", DockJobNames[job]), "product6f.bmp", kDockShipSize, kShipSpots),
      m_orders(orders),
      m_job(job),
      m_ships(orders.GetShipsInPort()) {}

bool CShipActionDlg::OnInitDialog() {
  m_list.getRow = [this](int i) {
    const CShip& ship = *m_ships[i];
    const CClass& type = *ship.m_pClass;
    return CListRow{{ship.GetName(), type.m_strName, type.GetTypeName(), BodySizeNames[type.m_pBody->GetSizeClass()],
                     FormatStructure(ship.m_nUpper, type.m_nUpper),
                     FormatStructure(ship.m_nLower, type.GetMaxLowerStructure()),
                     ship.m_pLocation ? ship.m_pLocation->GetName() : std::string(18, '-')}};
  };
  // The check depends on the job, so the same ship may be allowed for one kind of work and refused
  // for another.
  m_list.getRefusal = [this](int i) { return m_orders.CheckShip(*m_ships[i], m_job); };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_ships[i]); };
  m_list.m_bMenuSelects = false;
  m_list.Create(*this, kShipList, kDockShipList, kDockShipColumns);
  m_list.Refill(m_ships.GetSize());
  // A remembered ship that isn't in this list gives a negative index, which becomes the first row.
  m_list.SetCurSel(std::max(m_ships.IndexOf(g_pNextShip), 0));
  m_list.SetFocus();
  return false;
}

void CShipActionDlg::OnOK() {
  const CDimmed dimmed(*this);
  // The refit is chosen before any confirmation, and cancelling at any step returns to the list.
  // It is copied into m_refit because GetRefit refers to a vector that goes with the inner dialog.
  if (m_job == kDockRefit) {
    CRefitClassDlg dialog(this, *GetShip().m_pClass);
    if (dialog.DoModal() != kOk) return;
    m_refit = dialog.GetRefit();
  }
  if (m_job == kDockScrapping && !ConfirmScrapping(2)) return;
  // Set before Confirm, so the next opening moves on to the following ship even if the player says
  // no there.
  g_pNextShip = m_ships.GetAt(m_list.GetCurSel() + 1);
  if (Confirm()) EndDialog(kOk);
}

// Only the yards of the homeland can keep midget submarines.
bool CShipActionDlg::Confirm() {
  // Nothing is asked where nothing would be lost. A ship with 2 midget submarines brings up the
  // question at a yard without m_bRailLinked, and a no keeps the list open.
  if (m_orders.GetYard().m_bRailLinked || GetShip().m_nMidgetSubmarines == 0) return true;
  return AskYesNo(Format("搭載されている甲標的は廃棄されます。%sしますか？", DockJobNames[m_job]), 2) == 1;
}

// ---- refits

namespace {
constexpr int kRefits = kFirstControl;
constexpr CSpot kRefitSpots[] = {{kCancel, kRefitClose}, {kOk, kRefitOk}};
}  // namespace

// The refits are taken once and rows index into them, so what GetRefit returns is valid only as
// long as this dialog exists.
CRefitClassDlg::CRefitClassDlg(CWnd* pParent, const CClass& type)
    : CRowChoiceDialog(pParent, "改装艦型の選択", "product6e.bmp", kRefitSize, kRefitSpots),
      m_class(type),
      m_aRefits(GetBuildableRefits(type)) {}

bool CRefitClassDlg::OnInitDialog() {
  m_list.getRow = [this](int i) {
    const CClass& type = *m_aRefits[i].m_pClass;
    return CListRow{{type.GetTypeName(), type.m_strName, RefitKindNames[m_aRefits[i].m_nKind]}};
  };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_aRefits[i].m_pClass); };
  m_list.Create(*this, kRefits, kRefitList, kRefitColumns);
  m_list.Refill(static_cast<int>(m_aRefits.size()));
  m_list.SetCurSel(0);
  m_list.SetFocus();
  return false;
}

// Shows the class that the ship has now, whichever refit is selected in the list.
void CRefitClassDlg::DrawContents(CCanvas& canvas) {
  DrawSymbol(canvas, kRefitSymbol.TopLeft(), "clssymbg.bmp", "clssym%d.bmp", m_class.m_nGraphic);
  DrawCells(canvas, kRefitCells, {m_class.GetTypeName(), m_class.m_strName});
}

// ---- the size of a new dock

namespace {
constexpr int kFirstSize = kFirstControl;
// The control number carries the size: IsSpotEnabled and OnSpot subtract kFirstSize to get it
// back. A new size therefore needs a number of its own after kFirstSize.
constexpr CSpot kSizeSpots[] = {{kFirstSize + kLargeDock, kDockSizes[0]},
                                {kFirstSize + kMediumDock, kDockSizes[1]},
                                {kFirstSize + kSmallDock, kDockSizes[2]},
                                {kCancel, kDockSizeCancel}};
}  // namespace

CDockSizeDlg::CDockSizeDlg(CWnd* pParent, int nProductionPower)
    : CPictureDialog(pParent, "工場増築", "product6g.bmp", kDockSizeDialogSize, kSizeSpots),
      m_nProductionPower(nProductionPower) {}

// Sizes for which the production power leaves no room are disabled; cancel must be tested first,
// as it isn't a size.
bool CDockSizeDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kCancel || HasRoomForDock(m_nProductionPower, nSpot - kFirstSize);
}

// Without this call m_nSize keeps kNoDock, so a cancelled dialog reports no dock.
void CDockSizeDlg::OnSpot(int nSpot) {
  m_nSize = nSpot - kFirstSize;
  EndDialog(kOk);
}
