#include "events/events.h"

#include "allies/allied_production.h"
#include "allies/theatre.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/state_rules.h"
#include "events/typhoon.h"

namespace {

void ChangeWeather(CKavrelDoc& doc, CStage& stage) {
  doc.GetWeather().NextTurn(doc.GetSinarioHeader(), MarkThreatenedAreas(doc));
  const std::string strTyphoon = StrikeTyphoonBases(doc);
  if (strTyphoon.empty()) return;
  const CRect area = CWeather::GetAreaRect(doc.GetWeather().m_nTyphoonArea);  // none: it is over
  stage.Show({.strText = strTyphoon, .at = area.IsEmpty() ? kUnsetPoint : RectCenter(area)});
}

void LetAlliesProduce(CKavrelDoc& doc, CStage&) { RunAlliedProduction(doc); }

void TellOfEurope(CKavrelDoc& doc, CStage& stage) {
  const int nEvent = doc.GetSinarioHeader().CheckEuropeanEvent(doc);
  if (nEvent >= 0) stage.Show({.nEuropeEvent = nEvent});
}

constexpr void (*kSteps[])(CKavrelDoc&, CStage&) = {ChangeWeather, ReviewTheatre, LetAlliesProduce, TellOfEurope};

}  // namespace

void RunEventPhase(CKavrelDoc& doc, CStage& stage) {
  for (const auto pStep : kSteps) pStep(doc, stage);
}
