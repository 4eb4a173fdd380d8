// The wear of aircraft that bases and ships suffer every turn.
#pragma once

#include <functional>
#include <string_view>

#include "data/forces/air_list.h"

class CMaterial;

// Draws the losses of every type in the list, within what the type may still lose this turn. They leave the list,
// are added to the losses and told one type at a time. The holder's name is for the trace.
void WearAircraft(CAirList& airs, std::string_view holder, CAirList& losses,
                  const std::function<void(CAir& type, int nLost)>& onLoss);

// What is left of lost aircraft goes into the national stockpile: the engines, and the metal into the stockpile.
void SalvageForNation(const CAir& type, int nLost, CMaterial& stockpile);
