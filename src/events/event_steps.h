// The steps of the phase, each in the file of its subject; ReviewTheatre stands in allies/theatre.h. A step tells of
// itself by notices (doc/stage.h) and asks through ui/question.h; what it does is the same when nobody looks.
#pragma once

class CKavrelDoc;
class CStage;
using CEventStep = void(CKavrelDoc& doc, CStage& stage);

CEventStep ChangeWeather;      // typhoon.cpp
CEventStep LearnOfAllies;      // intelligence.cpp, as the next
CEventStep LetAlliesProduce;   // and tell what came to be known of it
CEventStep TrainAircrews;      // air_crews.cpp
CEventStep CrackDown;          // unrest.cpp, as the next
CEventStep CheckUnrest;        // risings and sabotage
CEventStep ReceiveUBoat;       // german_aid.cpp
CEventStep FindOil;            // home_front.cpp, as the next two
CEventStep CheckEarthquake;    // only with "-eq"
CEventStep LaunchBalloons;     // against the United States
CEventStep TellOfEurope;       // europe_news.cpp, as the next
CEventStep CloseWayToGermany;  // to submarines on their way there
CEventStep TellOfUsa;          // us_reactions.cpp
