/*
 * Shows a card for the units found at a place on the map, with a list beside it when there are
 * several. ShowUnitCard refills the open card or creates one; both ways lead through SetUnitList
 * to ShowUnit, which selects the unit on the map and repaints. A choice in the list comes back as
 * a step to OnStep. A click on the card opens the unit's data or, while a scale tool is in use,
 * hands the unit to it and closes the card. OnDestroy removes the selection.
 */
#include "frame/unit_card_wnd.h"

#include "app/settings.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/map_window_work.h"
#include "doc/work/scale_work.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "info/info_windows.h"
#include "map/scale_tool.h"
#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "platform/trace.h"

// ---- what the player may know

static std::vector<std::string> DescribeBase(const CBase& base) {
  const int nAircraft = base.m_AirList.GetListTotal();
  std::vector<std::string> aLines{Format("飛行場 %4d   港湾 %d", base.m_nAirfieldCapacity, base.m_nPortSize),
                                  Format("航空機 %4d   陸上兵力 %d", nAircraft, base.m_LandList.GetTotalExceptRear())};
  if (base.m_nFactoryKind != kNoFactory)
    aLines.push_back(Format("%s %d", FactoryNames[base.m_nFactoryKind], base.m_nProductionPower));
  if (base.m_nResourceKind != kNoResource) aLines.push_back(base.FormatResource());
  return aLines;
}

// A force linked to a base is described as lying in port there; only without a link does its
// voyage mode count.
static std::vector<std::string> DescribeForce(const CForce& force) {
  std::vector<std::string> aLines{
      Format("艦船 %d隻   士気 %d", force.GetShips().GetSize(), force.m_nMorale),
      force.m_pLink ? force.m_pLink->GetName() + "に在泊" : std::string(VoyageModeNames[force.m_nVoyageMode])};
  if (force.HasMoved()) aLines.push_back("移動済");
  return aLines;
}

std::vector<std::string> DescribeUnit(CKavrelDoc&, const CBasePoint& unit) {
  // An armed unit of another side shows nothing but its side, unless the flag opens all data.
  const bool bKnown = unit.IsJapanese() || unit.IsUnarmed() || CheckFlags[CF_DATA_FREE];
  std::vector<std::string> aLines{SideNames[unit.m_nSide]};
  if (unit.IsMarker() || !bKnown) return aLines;
  // Markers have already returned, so whatever is not a force is taken for a base. The casts rely
  // on this.
  const std::vector<std::string> aMore =
      unit.IsForce() ? DescribeForce(static_cast<const CForce&>(unit)) : DescribeBase(static_cast<const CBase&>(unit));
  aLines.insert(aLines.end(), aMore.begin(), aMore.end());
  return aLines;
}

// ---- the window

namespace {
// A base has up to four lines after its side. The last of these five starts at 5 + 5 * 17 = 90,
// within the height of 110.
constexpr CSize kCard{250, 110};
constexpr int kLineHeight = 17;
constexpr CRect kConfirm{190, 5, 238, 21};
}  // namespace

void CUnitCardWnd::Create(CWnd& frame, const CBasePointArray& units, CBasePoint* pFirst) {
  constexpr int kGap = 10;
  const CRect area = frame.GetWindowRect();
  CWndStyle style;
  style.frame = CWndStyle::kTool;
  style.strCaption = "Command";
  style.bNeverActive = true;
  m_ptCursor = Desktop().GetCursorPos();
  // The card opens where it was last, or near the lower left corner of the frame if no place is
  // stored. KeepRectInside then brings it back if that place lies outside the work area.
  const CPoint at =
      MAINMAPCOMMAND.IsSet() ? MAINMAPCOMMAND : CPoint{area.left + kGap, area.bottom - kCard.cy - 2 * kGap};
  CRect place = CRect::At(at.x, at.y, kCard.cx, kCard.cy);
  KeepRectInside(Desktop().GetWorkArea(), place);
  CreateTop(&frame, place, style);
  // This has to follow CreateTop, since the list is placed by the card's window rectangle.
  SetUnitList(units, pFirst);
}

// Stores the place for the next card and takes the list along, so that it stays at the card's
// right edge.
void CUnitCardWnd::OnMove() {
  const CRect own = GetWindowRect();
  MAINMAPCOMMAND = own.TopLeft();
  if (m_pChoice) m_pChoice->SetPosition({own.right, own.top});
}

void CUnitCardWnd::SetUnitList(const CBasePointArray& units, CBasePoint* pFirst) {
  m_aUnits.assign(units.begin(), units.end());
  // Without a requested unit, or with one that is not in the list, the nearest is taken. This
  // needs at least one unit.
  if (!units.Contains(pFirst)) pFirst = units[units.FindNearest()];
  // The old list still holds the previous units, so it goes even when the new ones need no list.
  if (m_pChoice) m_pChoice->DestroyWindow();
  if (m_aUnits.size() > 1) {
    CUnitChoiceWnd& choice = CWnd::Create<CUnitChoiceWnd>();
    const CRect own = GetWindowRect();
    choice.Create(*this, units, pFirst, {own.right, own.top});
    m_pChoice = &choice;
  }
  ShowUnit(pFirst);
}

void CUnitCardWnd::ShowUnit(CBasePoint* pUnit) {
  CKavrelDoc& doc = ActiveDoc();
  m_pUnit = pUnit;
  SelectPoint(doc, pUnit);
  InvalidateMaps();
  Invalidate();
}

void CUnitCardWnd::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kBlack);
  const CBasePoint* pUnit = m_pUnit;
  if (!pUnit) return;
  CPoint at{6, 5};
  canvas.TextAt(at, pUnit->GetName(), FontGothic16Bold, kYellow);
  for (const std::string& strLine : DescribeUnit(ActiveDoc(), *pUnit)) {
    at.y += kLineHeight;
    canvas.TextAt(at, strLine);
  }
  // While measuring, every unit can be confirmed, markers too. Otherwise the caption offers data,
  // which a marker does not have.
  const bool bMeasures = ActiveDoc().Work().m_pScale->m_nScaleMode != kNoScale;
  if (bMeasures || !pUnit->IsMarker())
    canvas.Text(kConfirm, bMeasures ? "決定" : "データ", FontGothic14Bold, kGreen, kRight);
}

void CUnitCardWnd::OnLButtonDown(const CMousePoint&) {
  CKavrelDoc& doc = ActiveDoc();
  if (!m_pUnit) return;
  if (doc.Work().m_pScale->m_nScaleMode == kNoScale) {
    if (m_pUnit->IsBase()) ShowBaseData(static_cast<CBase&>(*m_pUnit));
    if (m_pUnit->IsForce()) ShowForceData(static_cast<CForce&>(*m_pUnit));
    return;
  }
  // The unit is handed over before the window is destroyed, because OnDestroy clears the
  // selection.
  GivePointToScale(doc, *m_pUnit);
  Desktop().SetCursorPos(m_ptCursor);  // the next place is chosen on the map again
  DestroyWindow();
}

intptr_t CUnitCardWnd::OnStep(CStep& step) {
  if (step.nCode != kStepUnitChosen) return CWnd::OnStep(step);
  // The value is an index into the list window's units. It fits here because both windows copy the
  // same array in the same order.
  if (CBasePoint* pUnit = m_aUnits[step.nValue]) ShowUnit(pUnit);
  return 1;
}

bool CUnitCardWnd::OnContextMenu(CPoint) {
  PostClose();
  return true;
}

void CUnitCardWnd::OnDestroy() {
  SelectPoint(ActiveDoc(), nullptr);
  InvalidateMaps();
}

void ShowUnitCard(const CBasePointArray& units) {
  CMainFrame* pFrame = GetMainFrame();
  if (!pFrame) return;
  CRef<CBasePoint>& pRequested = ActiveDoc().Work().m_pMapWindows->m_pRequestedUnit;
  // The request is taken and cleared at once, so that it counts for this card only and not for a
  // later click.
  CBasePoint* pFirst = std::exchange(pRequested, nullptr);
  if (auto* pCard = dynamic_cast<CUnitCardWnd*>(pFrame->m_pCommandWnd.Get())) return pCard->SetUnitList(units, pFirst);
  CUnitCardWnd& card = CWnd::Create<CUnitCardWnd>();
  pFrame->m_pCommandWnd = &card;
  card.Create(*pFrame, units, pFirst);
}
