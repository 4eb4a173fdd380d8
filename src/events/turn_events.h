// What can happen at the beginning of a turn, each in the file of its subject; ReviewTheatre stands in
// ai/theatre.h. An event tells of itself by notices (doc/stage.h) and asks through ui/question.h; what it does is
// the same when nobody looks.
#pragma once

class CKavrelDoc;
class CStage;
using CTurnEvent = void(CKavrelDoc& doc, CStage& stage);

CTurnEvent ChangeWeather;     // weather_change.cpp
CTurnEvent LearnOfAllies;     // intelligence.cpp, as the next
CTurnEvent LetAlliesDevelop;  // and tell what came to be known of it, as the next
CTurnEvent LetAlliesProduce;
CTurnEvent TrainAircrews;      // air_crews.cpp
CTurnEvent CrackDown;          // unrest.cpp, as the next
CTurnEvent CheckUnrest;        // risings and sabotage
CTurnEvent ReceiveUBoat;       // german_aid.cpp
CTurnEvent FindOil;            // oil_search.cpp
CTurnEvent CheckEarthquake;    // earthquake.cpp; only with "-eq"
CTurnEvent LaunchBalloons;     // balloon_bombs.cpp
CTurnEvent TellOfEurope;       // europe_news.cpp, as the next
CTurnEvent CloseWayToGermany;  // to submarines on their way there
CTurnEvent TellOfUsa;          // us_reactions.cpp

// At other times of the turn.
void RaiseUsPower(CKavrelDoc& doc);       // us_reactions.cpp: when it starts
void UpdatePublicOrder(CKavrelDoc& doc);  // unrest.cpp: under the garrisons that the Japanese bases have by its end
