#include "events/events.h"

#include "allies/theatre.h"
#include "events/event_steps.h"
#include "platform/trace_lines.h"

namespace {

// With the names that the title shows while commands are traced. A step of several parts tells of them itself.
constexpr struct {
  const char* pszName;
  CEventStep* pRun;
} kSteps[] = {
    {"EVENT_WEATHER", ChangeWeather},
    {"SetupInformationRate", LearnOfAllies},
    {"PACFChangeEvent", ReviewTheatre},
    {"OilFieldFind", FindOil},
    {nullptr, LetAlliesProduce},
    {"PilotLevelUP", TrainAircrews},
    {"DisClose", CrackDown},
    {"UBoartEvent", ReceiveUBoat},
    {"CheckUprising", CheckUnrest},
    {nullptr, CheckEarthquake},
    {nullptr, LaunchBalloons},
    {"EuropaEvent", TellOfEurope},
    {nullptr, CloseWayToGermany},
    {nullptr, TellOfUsa},
};

}  // namespace

void RunEventPhase(CKavrelDoc& doc, CStage& stage) {
  Trace<kEventStep>("EVENT_START");
  for (const auto& step : kSteps) {
    if (step.pszName) Trace<kEventStep>(step.pszName);
    step.pRun(doc, stage);
  }
  Trace<kEventStep>("TRIGGER_EVENT_END");
}
