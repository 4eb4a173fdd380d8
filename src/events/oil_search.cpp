// Oil is found in Manchuria and on Sakhalin, if somebody has time to look for it.
#include <algorithm>
#include <utility>

#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/phase_news.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/text.h"

namespace {

// Each of the two places has six dates, and each date is good for one turn. A search that fails on
// its day waits for the next entry of the same place.
constexpr std::pair<int, const char*> kSearches[] = {
    {TurnOf(1939, 11, 7), "ｵﾊ"},   {TurnOf(1940, 4, 1), "ﾁﾁﾊﾙ"},  {TurnOf(1940, 8, 8), "ﾁﾁﾊﾙ"},
    {TurnOf(1940, 10, 1), "ｵﾊ"},   {TurnOf(1941, 4, 4), "ｵﾊ"},    {TurnOf(1941, 9, 1), "ﾁﾁﾊﾙ"},
    {TurnOf(1942, 6, 10), "ｵﾊ"},   {TurnOf(1942, 10, 1), "ﾁﾁﾊﾙ"}, {TurnOf(1944, 10, 5), "ｵﾊ"},
    {TurnOf(1944, 11, 1), "ﾁﾁﾊﾙ"}, {TurnOf(1946, 3, 3), "ｵﾊ"},    {TurnOf(1946, 5, 1), "ﾁﾁﾊﾙ"}};

}  // namespace

// Whoever has given no technology the first place has people to spare for the search.
void FindOil(CKavrelDoc& doc, CStage& stage) {
  constexpr int kFirstOutput = 1000;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const auto* const pSearch = std::ranges::find(kSearches, header.m_nDate, &std::pair<int, const char*>::first);
  // The end of the table must not be dereferenced, so a turn without an entry becomes a null field
  // here and leaves by the same return as a name that finds no base.
  CBase* const pField = pSearch == std::end(kSearches) ? nullptr : doc.GetBaseArray().FindByName(pSearch->second);
  if (!pField || !pField->IsJapanese() || pField->m_nResourceKind != kNoResource ||
      header.m_nTechnologyPriority != CSinarioHeader::kNoTechnologyPriority || GetWeatherInTokyo(doc) != kFine)
    return;
  // Setting the kind also closes the later dates for this place, because the check above demands
  // kNoResource.
  pField->m_nResourceKind = kCrudeOil;
  pField->m_nMiningAmount = kFirstOutput;
  pField->m_nMiningRate = 100;
  // The entry in the news may be null, and the field is opened all the same.
  if (CHistory* const pEntry = GetPhaseNews(doc, kHistoryOilField)) pEntry->GetTechnologyInfo().AddEntry(pField);
  ClosePhaseNews(doc);
  stage.Show({.strText = Format("油田探索責任者：\n「%sで油田発見！」", FullWidth(pField->GetName())),
              .strPicture = "EVENTBG3.bmp"});
}
