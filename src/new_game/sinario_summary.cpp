/*
 * Refresh turns the scenario's header, bases and nations into finished texts, and Draw puts them
 * at the caption places, so Refresh has to run first, and again after the scenario changes.
 */
#include "new_game/sinario_summary.h"

#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

void CSinarioSummary::Refresh(CKavrelDoc& doc, int nLastTurn) {
  constexpr ENation kNations[kCaptionNations] = {kNationUsa, kNationBritain, kNationSovietUnion, kNationChina,
                                                 kNationAustralia};
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // The order must match CaptionValue(i), which places the texts by index. With start turn 10 and
  // last turn 110 the fourth reads 100ターン.
  m_aValues = {header.m_bCampaign ? "キャンペーンシナリオ" : "ショートシナリオ",
               CDays(header.m_nStartTurn).Format(),
               CDays(nLastTurn).Format(),
               Format("%dターン", nLastTurn - header.m_nStartTurn),
               Format("%d", doc.GetBaseArray().CountJapaneseBases()),
               Format("%d", doc.GetBaseArray().GetHomelandProductionPower())};
  // A nation the document doesn't have is skipped, and its text stays as it was.
  for (int i = 0; i < kCaptionNations; ++i)
    if (const CNational* pNation = doc.GetNational(kNations[i])) m_aNations[i] = NationStateNames[pNation->m_nState];
}

void CSinarioSummary::Draw(CCanvas& canvas, int nRight) const {
  for (int i = 0; i < kCaptionValues; ++i) canvas.Text(CaptionValue(i).Moved(nRight, 0), m_aValues[i]);
  for (int i = 0; i < kCaptionNations; ++i) canvas.Text(CaptionNation(i).Moved(nRight, 0), m_aNations[i]);
}
