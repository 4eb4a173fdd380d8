/*
 * Turns the campaign's counters into finished table texts and shows them in two modal windows. The
 * three getters first have the document count what Japan has now, then pass the header's totals to
 * MakeRows, which picks out one kind after another and has MakeTotalsRow format it. The dialogs
 * fetch their rows once, on construction, so drawing only places strings. Rows and columns carry
 * no names of their own: they have to follow the order of the layout's kinds and columns, by which
 * the background is painted.
 */
#include "info/campaign_totals_dialog.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/totals.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/campaign_totals_layout.h"
#include "platform/text.h"

// ---- the numbers

CTotalsRow MakeTotalsRow(int nMade, int nObtained, int nCurrent, const std::vector<std::pair<int, int>>& aLosses) {
  // Both sums have to be complete before the first share is worked out, hence the two passes over
  // the losses.
  int nAllied = 0, nJapanese = 0;
  for (const auto& [nOfAllies, nOfJapan] : aLosses) nAllied += nOfAllies, nJapanese += nOfJapan;
  // A zero count returns early, which also keeps a side without losses from dividing by zero. The
  // product is taken in 64 bits so that large counts don't overflow. Shares are cut off, not
  // rounded: three equal losses give 33% each, 99% together.
  const auto share = [](int n, int nOf) { return n ? static_cast<int>(int64_t{n} * 100 / nOf) : 0; };

  CTotalsRow row{.strMade = Format("%d", nMade)};
  for (const auto& [nOfAllies, nOfJapan] : aLosses)
    row.aLosses.push_back({Format("%6d %6d", nOfAllies, nOfJapan),
                           Format("(%3d%%) (%3d%%)", share(nOfAllies, nAllied), share(nOfJapan, nJapanese))});
  // With 10 made, 5 obtained and 8 current, 7 are lost; if battles account for 4 of them, the
  // column of other losses shows 3.
  const int nAllLost = nObtained + nMade - nCurrent;  // in battle, or in other ways
  row.strOtherLosses = Format("------ %6d", nAllLost - nJapanese);
  row.strAllLosses = Format("------- %7d", nAllLost);
  return row;
}

namespace {

// The totals of one campaign: of what Japan has made, has had otherwise and has now, and of both sides' losses.
template <class Total, class Get>
std::vector<CTotalsRow> MakeRows(Get get, const Total& made, const Total& obtained, const Total& current,
                                 std::initializer_list<std::pair<const Total&, const Total&>> losses) {
  std::vector<CTotalsRow> aRows;
  // The same index is used in all the totals, which works because they share one type and so one
  // set of kinds.
  for (size_t i = 0; i < get(made).size(); ++i) {
    std::vector<std::pair<int, int>> aLosses;
    // The pairs hold references into the header, so no totals are copied.
    for (const auto& [ofAllies, ofJapan] : losses) aLosses.push_back({get(ofAllies)[i], get(ofJapan)[i]});
    aRows.push_back(MakeTotalsRow(get(made)[i], get(obtained)[i], get(current)[i], aLosses));
  }
  return aRows;
}

}  // namespace

std::vector<CTotalsRow> GetShipTotals(CKavrelDoc& doc) {
  // The current counts feed the loss figures in MakeTotalsRow, which would be out of date without
  // this.
  CountCurrentTotals(doc);
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Takes just as many counters as kShipTotalKinds has names, so that no row is made without a
  // label in the picture.
  const auto getKinds = [](const CShipTotal& total) {
    return std::span(total.m_aCounters).first<std::size(kShipTotalKinds)>();
  };
  // The pairs stand in the order of kShipTotalColumns: surface battle, air attack, submarine.
  return MakeRows<CShipTotal>(getKinds, header.m_totalCommissioned, header.m_totalJapaneseObtained,
                              header.m_totalJapaneseCurrent,
                              {{header.m_totalAlliedSunkSurface, header.m_totalJapaneseSunkSurface},
                               {header.m_totalAlliedSunkAir, header.m_totalJapaneseSunkAir},
                               {header.m_totalAlliedSunkSubmarine, header.m_totalJapaneseSunkSubmarine}});
}

std::vector<CTotalsRow> GetAirTotals(CKavrelDoc& doc) {
  CountCurrentTotals(doc);
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // In the order of kAirTotalColumns: air combat, guns, on the ground.
  return MakeRows<CAirTotal>(std::mem_fn(&CAirTotal::m_aRoleTallies), header.m_AirTally, header.m_airJapaneseObtained,
                             header.m_airJapaneseCurrent,
                             {{header.m_airAlliedLostInCombat, header.m_airJapaneseLostInCombat},
                              {header.m_airAlliedLostToGuns, header.m_airJapaneseLostToGuns},
                              {header.m_airAlliedLostOnGround, header.m_airJapaneseLostOnGround}});
}

std::vector<CTotalsRow> GetLandTotals(CKavrelDoc& doc) {
  CountCurrentTotals(doc);
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Land forces have two kinds of battle, so their other losses land in column 2, not 3.
  return MakeRows<CLandTotal>(std::mem_fn(&CLandTotal::m_aCounts), header.m_LandProducedTally, header.m_LandBaseTally,
                              header.m_landJapaneseCurrent,
                              {{header.m_landAlliedLostInBattle, header.m_landJapaneseLostInBattle},
                               {header.m_landAlliedLostToFire, header.m_landJapaneseLostToFire}});
}

// ---- the windows

namespace {

constexpr CSpot kShipSpots[] = {{kCancel, kShipTotalsClose}};
constexpr CSpot kAirLandSpots[] = {{kCancel, kAirLandTotalsClose}};

void DrawTable(CCanvas& canvas, const CTotalsLayout& table, const std::vector<CTotalsRow>& aRows) {
  for (int i = 0; i < static_cast<int>(aRows.size()); ++i) {
    const CTotalsRow& row = aRows[i];
    // A cell is 33 high and holds two lines of 16, with the lower one starting 17 down.
    const auto drawHalf = [&](int nColumn, int nHalf, const std::string& strText) {
      const CRect cell = table.Cell(i, nColumn);
      canvas.Text(CRect::At(cell.left, cell.top + 17 * nHalf, cell.Width(), 16), strText, FontGothic14, kWhite,
                  kCenter);
    };
    canvas.Text(table.Made(i), row.strMade);
    int nColumn = 0;
    for (const auto& [strCounts, strShares] : row.aLosses) {
      drawHalf(nColumn, 0, strCounts);
      drawHalf(nColumn++, 1, strShares);
    }
    // The loop has left nColumn just past the kinds of battle: for ships these two go to columns 3
    // and 4.
    drawHalf(nColumn, 0, row.strOtherLosses);
    drawHalf(nColumn + 1, 0, row.strAllLosses);
  }
}

}  // namespace

CShipStatisticsDlg::CShipStatisticsDlg(CWnd* pParent)
    : CPictureDialog(pParent, "艦船累計", "total1.bmp", kShipTotalsSize, kShipSpots),
      m_aShips(GetShipTotals(ActiveDoc())) {}

void CShipStatisticsDlg::DrawContents(CCanvas& canvas) { DrawTable(canvas, kShipTotalsLayout, m_aShips); }

CAirLandTotalDlg::CAirLandTotalDlg(CWnd* pParent)
    : CPictureDialog(pParent, "航空機／陸上兵力累計", "total2.bmp", kAirLandTotalsSize, kAirLandSpots),
      m_aAircraft(GetAirTotals(ActiveDoc())),
      m_aLandForces(GetLandTotals(ActiveDoc())) {}

void CAirLandTotalDlg::DrawContents(CCanvas& canvas) {
  DrawTable(canvas, kAirTotalsLayout, m_aAircraft);
  DrawTable(canvas, kLandTotalsLayout, m_aLandForces);
}

// ---- commands

namespace {

template <class Dialog>
void Show(CMainFrame& frame) {
  // The temporary dialog lives until DoModal returns, so each opening makes new rows from the
  // document.
  Dialog(&frame).DoModal();
}

constexpr CFrameCommand kCommands[] = {
    {kCmdShipTotals, Show<CShipStatisticsDlg>},
    {kCmdAirLandTotals, Show<CAirLandTotalDlg>},
};

}  // namespace

constinit const std::span<const CFrameCommand> TotalsCommands = kCommands;
