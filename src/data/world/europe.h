// The war in Europe, as dated events that Japan hears of.
#pragma once

struct CEuropeEvent {
  int x;  // the marker on the European map; -1: none
  int y;
  int nMap;   // n of "eurmap%d.bmp"; -1: chosen by date
  int nTurn;  // turn serial; 0: no date
  int nCode;  // what it does to the markets
};

// The events that change more than prices.
enum EEuropeEvent {
  kEuropeFranceSurrenders = 15,
  kEuropeGermanSovietWar = 32,
  kEuropeUsPresidentDies = 75,
  kEuropeGermanySurrenders,
  kEuropePeaceEvent = 81,  // from here on the course after a German-Soviet peace
  kEuropeUsPresidentDiesAfterPeace = 105,
  kEuropeEventCount = 110
};

const CEuropeEvent& GetEuropeEvent(int i);
