#include "events/events.h"

#include "allies/theatre.h"
#include "events/event_steps.h"

namespace {

constexpr CEventStep* kSteps[] = {ChangeWeather,  LearnOfAllies, ReviewTheatre,     FindOil,     LetAlliesProduce,
                                  TrainAircrews,  CrackDown,     ReceiveUBoat,      CheckUnrest, CheckEarthquake,
                                  LaunchBalloons, TellOfEurope,  CloseWayToGermany, TellOfUsa};

}  // namespace

void RunEventPhase(CKavrelDoc& doc, CStage& stage) {
  for (CEventStep* const pStep : kSteps) pStep(doc, stage);
}
