// The scenario's header: its dates, the state of the world, Japan's stockpile.
#include <algorithm>

#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/campaign.h"
#include "scenario_compiler/source.h"

namespace {

void FillStockpile(const CScenarioSource& source, CSinarioHeader& header) {
  const CTableRow row = source.Read("stockpile").at(0);
  // The position in this list is the material's number, so the names must stay in the order of the
  // material constants.
  static const std::array<const char*, kMaterialCount> kColumns{
      "iron_ore", "bauxite", "crude_oil", "iron", "aluminium", "cement", "light_oil", "heavy_oil", "ammunition"};
  for (int i = 0; i < kMaterialCount; ++i) header.m_Stockpile.SetAmount(i, row.Int(kColumns[i]));
  header.m_StockpileLimit.FillToCapacity();
  header.m_nHorseStock = row.Int("horses");
  header.m_nMidgetSubStock = row.Int("midgets");
}

// Derives the flags from the start turn, which CompileHeader must have set before. A start in 1942
// finds France beaten and Germany at war with the Soviets; one after the German surrender clears
// both war flags but leaves France as surrendered.
void FillWorld(const CScenarioSource& source, CSinarioHeader& header) {
  const bool bFranceBeaten = header.m_nStartTurn >= TurnOf(1940, 6, 5);
  const bool bBeforeEnd = header.m_nStartTurn < TurnOf(1945, 5, 3);
  header.m_bFranceSurrendered = bFranceBeaten;
  header.m_bGermanSovietWar = header.m_nStartTurn >= TurnOf(1941, 6, 8) && bBeforeEnd;
  header.m_bGermanyAtWar = bBeforeEnd;
  header.m_bIndianLeaderArrived = header.m_nStartTurn >= TurnOf(1943, 5, 6);  // from Germany, by submarine
  constexpr int kFullEmbargo = 5;
  // The embargo is full or absent, by the side the USA is on in the document, so the nations must
  // be filled in first.
  header.m_nEmbargoLevel = source.doc.GetNational(kNationUsa)->IsAlliedPower() ? kFullEmbargo : 0;
}

void ReadCrewSkill(const CScenarioSource& source, CSinarioHeader& header) {
  static const std::array<const char*, 12> kColumns{"海軍", "陸軍", "米", "英", "ソ", "蘭",
                                                    "中",   "タイ", "濠", "仏", "独", "伊"};
  static_assert(std::tuple_size_v<decltype(header.m_nCrewSkill)> == kColumns.size());
  // Each row that isn't later than the start overwrites the one before, so the rows must run from
  // early to late. With rows for 1941, 1943 and 1944, a start late in 1943 keeps those of 1943. If
  // all are later, the skills stay as they were.
  for (const CTableRow& row : source.Read("crews"))
    if (ReadTurn(row.Needed("month"), row) <= source.nTurn)
      for (size_t i = 0; i < kColumns.size(); ++i) header.m_nCrewSkill[i] = row.Int(kColumns[i]);
}

}  // namespace

void CompileHeader(CScenarioSource& source) {
  const CTableRow& row = source.settings;
  CSinarioHeader& header = source.doc.GetSinarioHeader();
  header.m_strName = row.Needed("name");
  header.m_bCampaign = row.Choice("kind", {"短期", "長期"});
  header.m_nNumber = source.nNumber;
  header.m_nExplanationMap = row.Int("map", -1);
  header.m_nDate = header.m_nStartTurn = source.nTurn;
  header.m_nEndTurn = ReadTurn(row.Needed("end"), row);
  header.m_nPhase = kPhaseGameSettings;
  header.m_bCampaignChangeAllowed = row.Int("goon");
  header.m_bOpeningDeployment = row.Int("deploy");
  header.m_bOpeningClassChange = row.Int("classes");
  header.m_nSubmarineGroupSize = 3;
  FillStockpile(source, header);
  FillWorld(source, header);
  ReadCrewSkill(source, header);
  if (row.Has("centre")) header.m_pTheatreCentre = &source.FindBase(row, row.Text("centre"));

  for (const CTableRow& visit : source.Read("u_boats")) {
    const int nTurn = ReadTurn(visit.Needed("arrives"), visit) - header.m_nStartTurn;
    if (nTurn < 0) continue;  // those after the last turn come when the game goes on as a campaign
    // The index is the number of turns since the start: an arrival three turns on makes the list
    // four long and marks the last. The rows must be in order of arrival, because resize also
    // shortens the list and would drop later visits already entered.
    header.m_aUBoatVisits.resize(nTurn + 1);
    header.m_aUBoatVisits[nTurn] = 1;
  }

  // The armies' and fleets' numbers go on where the data end.
  int nLast = 0;
  for (const CForce* p : source.doc.GetForceArray()) {
    constexpr std::string_view kPrefix = "連合軍第";
    // The number is read from the digits right behind the prefix: 連合軍第12 gives 12, so the next is
    // 13. A name without digits there counts as 0, and with no such names numbering begins at 1.
    if (p->m_strName.starts_with(kPrefix)) nLast = std::max(nLast, std::atoi(p->m_strName.c_str() + kPrefix.size()));
  }
  header.m_nAlliedFleetNumber = nLast + 1;
}
