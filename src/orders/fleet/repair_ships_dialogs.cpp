/*
 * Lets the player assign targets to his repair ships through three modal dialogs. The list shows
 * four ships at a time and draws straight from their m_pRepairTarget links, so a change counts at
 * once and closing has nothing left to confirm. A click on a target place opens the command
 * dialog, whose result decides whether the link is cleared, left alone or filled from the choice
 * dialog. Who can repair what is decided in repair_ships.h.
 */
#include "orders/fleet/repair_ships_dialogs.h"

#include "data/forces/air_list.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "info/info_windows.h"
#include "orders/fleet/repair_ships.h"
#include "orders/fleet/repair_ships_layout.h"
#include "platform/text.h"
#include "ui/cursor_back.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

// The target places take consecutive ids from kFirstPlace on without names of their own, so a
// further control has to be named before it.
enum { kScroll = kFirstControl, kFirstPlace };
constexpr int kPlaces = kRepairShipRows * CShip::kRepairTargets;

// Place i belongs to row i / kRepairTargets and target i % kRepairTargets: with two targets a row,
// place 5 is the second target of row 2, counted from 0. OnSpot and IsSpotEnabled reverse this
// sum, so the three have to change together.
constexpr auto kListSpots = [] {
  std::array<CSpot, kPlaces + 1> spots{};
  for (int i = 0; i < kPlaces; ++i) {
    const CRect place = RepairTarget(kRepairTargetPlace, i / CShip::kRepairTargets, i % CShip::kRepairTargets);
    spots[i] = {kFirstPlace + i, {.place = place}, true};
  }
  spots[kPlaces] = {kOk, kRepairShipsClose};
  return spots;
}();

// Without a base the ship is at sea if it has a location, and the cell stays blank if it has none.
// The mark tells whether it can do repairs at all, whatever its targets.
void DrawRepairShip(CCanvas& canvas, const CPicture& marks, const CShip& ship, int nRow) {
  const CBase* pBase = ship.GetBase();
  DrawCells(canvas, RepairCells(kRepairShipCells, nRow),
            {ship.GetName(),
             pBase              ? pBase->GetName()
             : ship.m_pLocation ? "洋上"
                                : "",
             pBase ? WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(*pBase)] : "--", ship.IsMoved() ? "済" : "未",
             DamageLevelNames[ship.GetDamageLevel()]});
  canvas.Draw(marks, RepairMark(CanRepairOthers(ActiveDoc(), ship)), RepairRow(kRepairShipMark, nRow).TopLeft());
}

// Needs a target in that place, as it dereferences the link; DrawContents checks this. The mark
// judges this pair of ships, so it can differ from that of the row.
void DrawTarget(CCanvas& canvas, const CPicture& marks, const CShip& repairShip, int nRow, int nTarget) {
  const CShip& ship = *repairShip.m_pRepairTarget[nTarget];
  const CClass& type = *ship.m_pClass;
  const auto at = [&](const CRect& rect) { return RepairTarget(rect, nRow, nTarget); };
  DrawSymbol(canvas, at(kRepairTargetPlace).TopLeft(), "clssymbg.bmp", "clssym%d.bmp", type.m_nGraphic);
  DrawCells(canvas, RepairCells(kRepairTargetCells, nRow, nTarget),
            {ship.GetName(), Format("%2d/%2d", ship.GetSurfaceSpeed(), type.m_nSurfaceSpeed),
             ship.m_pAirList ? Format("%3d/%3d", ship.m_pAirList->GetSpaceUsed(), type.m_nAircraft) : "---/---",
             type.m_strName, type.GetTypeName(), std::to_string(GetRepairWork(ActiveDoc().GetSinarioHeader(), type)),
             FormatStructure(ship.m_nUpper, type.m_nUpper), FormatStructure(ship.m_nLower, type.GetMaxLowerStructure()),
             ship.IsNotMoved() ? "未" : "済"});
  canvas.Gauge(at(kRepairUpperGauge), type.m_nUpper, ship.m_nUpper, kCyan, kRed);
  canvas.Gauge(at(kRepairLowerGauge), type.GetMaxLowerStructure(), ship.m_nLower, kCyan, kRed);
  canvas.Draw(marks, RepairMark(CanRepair(ActiveDoc(), repairShip, ship)), at(kRepairTargetMark).TopLeft());
}

// The nine texts stand in the order of kRepairTargetCells. The place of the symbol stays
// untouched, so the words for "no target" that the background holds there remain visible.
void DrawNoTarget(CCanvas& canvas, int nRow, int nTarget) {
  DrawCells(canvas, RepairCells(kRepairTargetCells, nRow, nTarget),
            {"----", "--/--", "---/---", "----", "----", "---", "-----/-----", "-----/-----", "-"});
}

}  // namespace

// ---- the repair ships

CRepairShipListDlg::CRepairShipListDlg(CWnd* pParent, bool bTellsObstacles)
    : CPictureDialog(pParent, "工作艦修理一覧", "supply2m.bmp", kRepairShipsSize, kListSpots),
      m_bTellsObstacles(bTellsObstacles) {}

bool CRepairShipListDlg::OnInitDialog() {
  m_ships = GetJapaneseRepairShips(ActiveDoc().GetShipArray());
  m_scroll.Create(*this, kScroll, kRepairShipsScroll);
  m_scroll.SetScrollInfo({m_ships.GetSize(), kRepairShipRows});
  m_scroll.EnableWindow(m_ships.GetSize() > kRepairShipRows);
  return true;
}

void CRepairShipListDlg::OnFirstIdle() {
  CPictureDialog::OnFirstIdle();
  if (!m_bTellsObstacles) return;
  for (const std::string& strText : GetRepairObstacles(ActiveDoc())) Tell(strText);
}

// A place is enabled as soon as its row holds a ship, even without a target, since a click is how
// one is given. OnSpot relies on this when it dereferences GetShip.
bool CRepairShipListDlg::IsSpotEnabled(int nSpot) const {
  return nSpot < kFirstPlace || GetShip((nSpot - kFirstPlace) / CShip::kRepairTargets);
}

void CRepairShipListDlg::OnSpot(int nSpot) {
  const int nTarget = (nSpot - kFirstPlace) % CShip::kRepairTargets;
  CShip& repairShip = *GetShip((nSpot - kFirstPlace) / CShip::kRepairTargets);
  CLink<CShip>& target = repairShip.m_pRepairTarget[nTarget];
  const CShipArray choices = GetRepairChoices(ActiveDoc(), repairShip);

  const CDimmed dimmed(*this);
  // Setting is offered for an empty place alone, so to exchange a target the player has to release
  // it first and click again. It also needs at least one choice, so the choice dialog doesn't open
  // on an empty list.
  CRepairCommandDlg command(this, nTarget, !target && !choices.IsEmpty(), target);
  {
    const CCursorBack back;
    command.DoModal();
  }
  if (command.GetResult() == CRepairCommandDlg::kRelease) target = nullptr;
  if (command.GetResult() != CRepairCommandDlg::kSet) return;
  CRepairTargetChoiceDlg dialog(this, choices);
  if (dialog.DoModal() == kOk) target = dialog.GetChosen();
}

// Rows fill from the top, so the first one without a ship ends the search. Outside the names of
// ships, base and targets the menu is empty.
CActionMenu CRepairShipListDlg::GetMenuAt(CPoint at) {
  for (int nRow = 0; nRow < kRepairShipRows; ++nRow) {
    CShip* pShip = GetShip(nRow);
    if (!pShip) break;
    if (RepairRow(kRepairShipCells[0].place, nRow).Contains(at)) return RecordMenu(*pShip);
    if (CBase* pBase = pShip->GetBase(); pBase && RepairRow(kRepairShipCells[1].place, nRow).Contains(at))
      return RecordMenu(*pBase);
    for (int i = 0; i < CShip::kRepairTargets; ++i)
      if (CShip* pTarget = pShip->m_pRepairTarget[i];
          pTarget && RepairTarget(kRepairTargetCells[0].place, nRow, i).Contains(at))
        return RecordMenu(*pTarget);
  }
  return {};
}

void CRepairShipListDlg::DrawContents(CCanvas& canvas) {
  for (int nRow = 0; nRow < kRepairShipRows; ++nRow) {
    const CShip* pShip = GetShip(nRow);
    if (!pShip) {
      canvas.Text(RepairRow(kRepairShipCells[0].place, nRow), std::string(13, '-'));
      continue;
    }
    DrawRepairShip(canvas, GetBackground(), *pShip, nRow);
    for (int i = 0; i < CShip::kRepairTargets; ++i)
      pShip->m_pRepairTarget[i] ? DrawTarget(canvas, GetBackground(), *pShip, nRow, i) : DrawNoTarget(canvas, nRow, i);
  }
}

// ---- what to do with one of the two places

namespace {
constexpr CSpot kCommandSpots[] = {{CRepairCommandDlg::kSet, kRepairCommandSet},
                                   {CRepairCommandDlg::kRelease, kRepairCommandRelease},
                                   {kCancel, kRepairCommandClose}};
}

CRepairCommandDlg::CRepairCommandDlg(CWnd* pParent, int nTarget, bool bCanSet, bool bCanRelease)
    : CPictureDialog(pParent, "修理対象", "repcom1.bmp", kRepairCommandSize, kCommandSpots),
      m_nTarget(nTarget),
      m_bCanSet(bCanSet),
      m_bCanRelease(bCanRelease) {}

// The cursor starts on the first usable action: kRelease for a place that has a target, kCancel
// for an empty one without choices.
void CRepairCommandDlg::OnFirstIdle() { PutCursorOn(m_bCanSet ? kSet : m_bCanRelease ? kRelease : kCancel); }

bool CRepairCommandDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kSet ? m_bCanSet : nSpot == kRelease ? m_bCanRelease : true;
}

// The background already carries the title of the first place. For the second (m_nTarget 1) a
// piece of 120 by 19 pixels is copied over it from (0, 107), below the visible part of the
// picture.
void CRepairCommandDlg::DrawContents(CCanvas& canvas) {
  const CRect& title = kRepairCommandTitle;
  const CPoint second = kRepairCommandSecondTitle;
  if (m_nTarget)
    canvas.Draw(GetBackground(), CRect::At(second.x, second.y, title.Width(), title.Height()), title.TopLeft());
}

// ---- the ships to choose from

namespace {
constexpr CSpot kChoiceSpots[] = {{kCancel, kRepairChoiceCancel}, {kOk, kRepairChoiceOk}};
}

CRepairTargetChoiceDlg::CRepairTargetChoiceDlg(CWnd* pParent, CShipArray ships)
    : CRowChoiceDialog(pParent, "修理対象選択", "supply2n.bmp", kRepairChoiceSize, kChoiceSpots),
      m_ships(std::move(ships)) {}

bool CRepairTargetChoiceDlg::OnInitDialog() {
  // Row i is m_ships[i] for the text, the refusal, the menu and GetChosen alike, so the array must
  // keep its order while the dialog lives.
  m_list.getRow = [this](int i) {
    const CShip& ship = *m_ships[i];
    return CListRow{{ship.GetName(), "------", ship.IsMoved() ? "済" : "未",
                     MarkText(IsRepairTarget(ActiveDoc().GetShipArray(), ship)),
                     DamageLevelNames[ship.GetDamageLevel()], FormatStructure(ship.m_nUpper, ship.m_pClass->m_nUpper),
                     FormatStructure(ship.m_nLower, ship.m_pClass->GetMaxLowerStructure())}};
  };
  m_list.getRefusal = [this](int i) { return GetRepairRefusal(*m_ships[i]); };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_ships[i]); };
  m_list.Create(*this, kFirstControl, kRepairChoiceList, kRepairChoiceColumns);
  m_list.Refill(m_ships.GetSize());
  m_list.SetCurSel(0);
  return true;
}

// ---- from anywhere

void ShowRepairShips(bool bTellsObstacles) {
  // Named so that it lives until DoModal has returned; as a temporary it would end at once.
  const CModalDialogOpen open;
  CRepairShipListDlg(nullptr, bTellsObstacles).DoModal();
}

static constexpr CFrameCommand kCommands[] = {{kCmdRepairShips, [](CMainFrame&) { ShowRepairShips(false); }, IsIdle}};
constinit const std::span<const CFrameCommand> RepairShipCommands = kCommands;
