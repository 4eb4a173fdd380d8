/*
 * Writes the figures of the turn and the scenario's goals over a painted form. DrawContents takes
 * the strings of GetValues and puts number i into kTurnInfoCells[i], so that list and that table
 * must agree in order and length. The goals follow below, one line each. GetValues and
 * DescribeGoals need only the document, not an open window.
 */
#include "frame/turn_info_dialog.h"

#include <algorithm>

#include "allies/convoys.h"
#include "data/forces/air.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "events/ending.h"
#include "frame/turn_info_layout.h"
#include "platform/text.h"

namespace {
constexpr CSpot kSpots[] = {{kOk, kTurnInfoOk}};
}

CTurnInfoDlg::CTurnInfoDlg(CWnd* pParent)
    : CPictureDialog(pParent, "ターン情報", "turninfo1.bmp", kTurnInfoSize, kSpots) {}

std::vector<std::string> CTurnInfoDlg::GetValues(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CBaseArray& bases = doc.GetBaseArray();
  // Remaining commands are shown only in the operations phase; in the others dashes fill the cell.
  const bool bCommands = header.m_nPhase == kPhaseOperations;

  // These eleven values, the crew skills and the last four have to fill the 24 cells exactly,
  // which leaves nine for the skills. The turns left are held at 0: with the end at 10 and the
  // date at 12 the cell shows 0, not -2.
  std::vector<std::string> aValues{
      CDays(header.m_nDate).Format(),
      CDays(header.m_nEndTurn).Format(),
      FullWidth(std::max(header.m_nEndTurn - header.m_nDate, 0)) + "ターン",
      PhaseNames[header.m_nPhase],
      bCommands ? Format("%dｺﾏﾝﾄﾞ", header.m_nJapaneseCommands) : "--------",
      Format("%d", header.m_nInitialBases),
      Format("%d", bases.CountJapaneseBases()),
      Format("%d", header.m_nCapitalShipsSunk),
      Format("%d", bases.GetHomelandProductionPower()),
      Format("%d", header.m_nOctane),
      Format("%1.1f", header.m_dSyntheticOilEfficiency),
  };
  for (int nNation = 0; nNation <= CAir::kFrance; ++nNation)  // both Japanese services are trained together
    if (nNation != CAir::kJapaneseArmy) aValues.push_back(Format("%d", header.m_nCrewSkill[nNation]));
  // The cells are labelled as losses, so the rate is turned round: a rate of 85 is written as 15%.
  aValues.push_back(Format("%d%%", 100 - GetUsaConvoyRate(doc)));
  aValues.push_back(Format("%d%%", 100 - GetUkConvoyRate(doc)));
  // Without this nation the two cells get empty strings, so that the list keeps its length.
  const CNational* pUsa = doc.GetNational(kNationUsa);
  aValues.push_back(pUsa ? Format("%d", pUsa->m_nWarMorale) : "");
  aValues.push_back(pUsa ? Format("%d", pUsa->m_nCivilLevel) : "");
  return aValues;
}

std::vector<std::string> CTurnInfoDlg::DescribeGoals(CKavrelDoc& doc) {
  std::vector<std::string> aLines;
  for (const CGoal& goal : ReviewGoals(doc)) aLines.push_back(goal.GetLine());
  // A scenario without goals of its own still gets one line, a general aim, so the result is never
  // empty.
  return aLines.empty() ? std::vector<std::string>{"有利な条件で講和を結ぶこと"} : aLines;
}

void CTurnInfoDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  canvas.Text(kTurnInfoTitle, doc.GetSinarioHeader().m_strName, FontGothic16Bold);
  const std::vector<std::string> aValues = GetValues(doc);
  // The table is indexed without a check, so a value added to GetValues needs a cell at the same
  // position.
  for (size_t i = 0; i < aValues.size(); ++i)
    canvas.Text(kTurnInfoCells[i].place, aValues[i], FontGothic14, kWhite, kTurnInfoCells[i].bLeft ? kLeft : kRight);
  const std::vector<std::string> aGoals = DescribeGoals(doc);
  for (size_t i = 0; i < aGoals.size(); ++i) canvas.Text(TurnInfoGoal(static_cast<int>(i)), aGoals[i], FontGothic12);
}
