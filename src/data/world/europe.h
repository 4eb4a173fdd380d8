// The war in Europe, as dated events that Japan hears of. Their texts are in assets/texts/europe.txt, in the same
// order.
#pragma once

#include "platform/geometry.h"

// To the markets: diplomacy/trade.cpp.
enum EMarketEffect {
  kNoEffect,
  kTurmoil,  // all of them
  kCrudeOilPeak,
  kIronOreShortage,
  kCementPeak,
  kCrudeOilDip,
  kIronOreDip,
  kCementShortage,
  kCrudeOilShortage,
  kAluminiumShortage,
  kIronShortage,
  kIronPeak,
  kCementGlut,
  kBauxiteShortage,
  kAluminiumPeak
};
// To the world.
enum EWorldEffect { kNoWorldEffect, kFranceSurrenders, kGermanSovietWar, kUsPresidentDies, kGermanySurrenders };

struct CEuropeEvent {
  const char* pszName;
  int nTurn;  // 0: comes by another way
  int nMap;   // n of "eurmap%d.bmp"; -1: chosen by date
  CPoint marker;
  EMarketEffect market = kNoEffect;
  EWorldEffect world = kNoWorldEffect;
};

inline constexpr int kEuropePeaceEvent = 81;  // from here on the course after a German-Soviet peace
inline constexpr int kEuropeEventCount = 110;

const CEuropeEvent& GetEuropeEvent(int i);
