#include "events/events.h"

#include "ai/theatre.h"
#include "events/turn_events.h"
#include "platform/trace_lines.h"

namespace {

// With the names that the title shows while commands are traced. An event of several parts tells of them itself.
constexpr struct {
  const char* pszName;
  CTurnEvent* pRun;
} kEvents[] = {
    {"EVENT_WEATHER", ChangeWeather},
    {"SetupInformationRate", LearnOfAllies},
    {"PACFChangeEvent", ReviewTheatre},
    {"OilFieldFind", FindOil},
    {nullptr, LetAlliesDevelop},
    {"PilotLevelUP", TrainAircrews},
    {"DisClose", CrackDown},
    {"UBoartEvent", ReceiveUBoat},
    {nullptr, LetAlliesProduce},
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
  for (const auto& event : kEvents) {
    if (event.pszName) Trace<kEventStep>(event.pszName);
    event.pRun(doc, stage);
  }
  Trace<kEventStep>("TRIGGER_EVENT_END");
}
