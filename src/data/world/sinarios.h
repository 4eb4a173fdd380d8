// The scenarios, by their numbers in assets/scenario/scenarios.txt.
#pragma once

enum ESinario {
  kSouthernOperation = 1,
  kInterceptionOperation,
  kAnotherWar,
  kPacificWar,
  kOffensiveAtItsLimit,
  kSeaOfDefence,
  kBattleOfMidway,
  kStruggleForTheSolomons,
  kCrisisInTheGilberts,
  kOffTheMarianas,
  kDefenceLine,
  kHomelandInvasion
};
