/*
 * Lists the railways and marks where the selected one begins, and below shows one of the places
 * where track is being laid. The two halves are independent: the list selection moves the mark,
 * while the tabs change m_nShownLaying, and either change repaints the dialog. DrawContents reads
 * the document anew each time.
 */
#include "info/railway_list_dialog.h"

#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/place_list_dialog.h"
#include "info/railway_list_layout.h"
#include "platform/text.h"

namespace {
enum { kRailwayList = kFirstControl, kFirstLaying };
constexpr CSpot LayingSpot(int i) { return {kFirstLaying + i, RailwayLayingTab(i)}; }
// Written out one by one, so a change of kRailwayLayings needs a change here too.
constexpr CSpot kSpots[] = {LayingSpot(0), LayingSpot(1), LayingSpot(2),
                            LayingSpot(3), LayingSpot(4), {kCancel, kRailwayListClose}};
}  // namespace

std::vector<CListCell> DescribeRailwayLaying(const CSinarioHeader& header, int i) {
  const CRailwayLaying* pLaying = i < 0 ? nullptr : &header.m_RailwayLaying[i];
  const CBase* pA = pLaying ? pLaying->m_pBaseA.Get() : nullptr;
  const CBase* pB = pLaying ? pLaying->m_pBaseB.Get() : nullptr;
  // Covers a negative index as well as a place that lacks either end. The eight dashes fill the
  // eight cells of kRailwayLayingCells.
  if (!pA || !pB) return {"------------", "------------", "-----", "-----", "-----", "-----", "----", "---"};
  const auto engineers = [](const CBase& base) {
    return Format("%4d:治安%d", base.m_LandList.GetEngineerCount(), base.m_nPublicOrder);
  };
  // The work takes only what hasn't been moved in this turn.
  const auto iron = [](const CBase& base) { return std::to_string(base.m_StockNotMoved.GetIronAmount()); };
  // The road is looked up from the first base's side; if the second isn't among its neighbours,
  // dashes stand for the road.
  const int nLink = pA->IndexOfNeighbour(pB);
  std::string strRoad = nLink < 0 ? "----" : RoadClassNames[pA->m_nRoadClass[nLink]];
  // The cell is already labelled with this word, so the class name goes without it.
  ReplaceAll(strRoad, "道路", "");
  return {pA->m_strName, pB->m_strName, engineers(*pA), engineers(*pB),
          iron(*pA),     iron(*pB),     strRoad,        Format("%3d/%3d", pLaying->m_nProgress, 100)};
}

CRailwayListDlg::CRailwayListDlg(CWnd* pParent)
    : CPictureDialog(pParent, "鉄道一覧", "raillist1.bmp", kRailwayListSize, kSpots) {}

bool CRailwayListDlg::IsSpotSelected(int nSpot) const { return nSpot == kFirstLaying + m_nShownLaying; }

bool CRailwayListDlg::OnInitDialog() {
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Counts down so that the lowest place in use wins: with 1 and 3 in use it ends at 1. With none
  // it stays -1, which shows dashes and selects no tab.
  for (int i = kRailwayLayings; i-- > 0;)
    if (header.m_RailwayLaying[i].m_pBaseA) m_nShownLaying = i;
  m_list.getRow = [&doc](int i) {
    const CTrain& train = *doc.GetTrain(i);
    // A train may lack an end; its cell is then left blank.
    const auto name = [](const CBase* pBase) { return pBase ? pBase->m_strName : std::string(); };
    return CListRow{{name(train.m_pEndA), "～", name(train.m_pEndB)}};
  };
  m_list.Create(*this, kRailwayList, kRailwayListRows, kRailwayListColumns);
  m_list.Refill(doc.GetTrainCount());
  m_list.SetCurSel(0);
  return true;
}

void CRailwayListDlg::OnSpot(int nSpot) {
  m_nShownLaying = nSpot - kFirstLaying;
  Invalidate();
}

void CRailwayListDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const std::string strCount = FullWidth(Format("%d/%d", header.CountRailwayLaying(), kRailwayLayings));
  canvas.Text(kRailwayListCount, "(" + strCount + ")", FontGothic14, kWhite, kCenter);
  DrawCells(canvas, kRailwayLayingCells, DescribeRailwayLaying(header, m_nShownLaying));
  const CTrain* pTrain = doc.GetTrain(m_list.GetCurSel());
  // Only the first end is marked, and nothing when no train is selected or that end is missing.
  if (pTrain && pTrain->m_pEndA) MarkPlace(canvas, kRailwayListMap, pTrain->m_pEndA->m_ptPos);
}

namespace {
void ListRailways(CMainFrame& frame) { CRailwayListDlg(&frame).DoModal(); }
constexpr CFrameCommand kCommands[] = {{kCmdRailways, ListRailways, CanOpenLists}};
}  // namespace

constinit const std::span<const CFrameCommand> RailwayCommands = kCommands;
