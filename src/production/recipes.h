// What the factories make of ore, oil and iron: for the phases in which they work, and for what the player is told.
#pragma once

#include <array>

#include "data/world/base.h"
#include "data/world/material.h"

class CSinarioHeader;

struct CMaterialFlow {
  int nMaterial = -1;  // none
  int nAmount = 0;
};

// Of each batch. A batch is one point of output; aluminium takes two.
struct CRecipe {
  int nInput;
  int nNeeded;
  int nOutputs = 1;
};
inline constexpr int kProcessingKinds = kAmmunitionFactory + 1;  // the other factories make no materials
inline constexpr CRecipe kRecipes[kProcessingKinds] = {
    {kIronOre, 40}, {kBauxite, 120, 2}, {kCrudeOil, 10}, {-1, 0}, {kIron, 2}};

using CProducts = std::array<CMaterialFlow, 2>;
// Central plants, those on the railway to Tokyo, keep half of their synthetic oil.
CProducts GetProducts(const CSinarioHeader& header, int nFactoryKind, int nBatches, bool bCentral);
