// What the windows tell of an aircraft type. Enemy types keep to themselves how they are built and where they are.
#pragma once

#include <string>
#include <vector>

#include "ui/cells.h"

class CAir;
class CAirArray;

bool IsOfEnemy(const CAir& air);          // or of a neutral that may become one
bool IsAirHidden(const CAir& air);        // what is his, unless all is shown
bool AreAirPointsKnown(const CAir& air);  // and who develops it, in which series

// The type from which the series was developed: the type itself when it is the first. Null for guided weapons.
CAir* GetSeriesBase(CAir& air);
// The same for a comparison of the series. Null: there is nothing to compare.
CAir* GetLineUpBase(CAir& air);
CAirArray GetVariantsOfBase(const CAir& type);  // the other types of its series
bool HasAirLineUp(CAir& air);                   // whether the types of its series can be compared

// The values of the data sheet, in the order of its layout.
std::vector<CListCell> GetAirTypeTexts(const CAir& air);
std::vector<CListCell> GetAirPerformanceTexts(const CAir& air);
std::vector<CListCell> GetAirReliabilityTexts(const CAir& air);
std::vector<CListCell> GetAirFitTexts(const CAir& air, int nSlot);
std::vector<CListCell> GetAirEngineTexts(const CAir& air);
std::vector<CListCell> GetAirDevelopmentTexts(const CAir& air);
std::vector<CListCell> GetAirCostTexts(const CAir& air);
std::vector<CListCell> GetAirVariantTexts(const CAir& air);  // in the list of the types of a series

// The values of a type in the line-up of its series.
std::vector<CListCell> GetAirLineTexts(const CAir& air);

// Shared with the lists.
std::string GetBombLoadText(const CAir& air, int nSlot, const char* pszNone);  // "中型爆弾×４"
std::string GetDevelopmentStateText(const CAir& air);
