// The table of aircraft types, and working lists of types.
#pragma once

#include <string_view>

#include "data/forces/air.h"

class CAirArray : public CRecordArray<CAir> {
 public:
  void Reverse();
  CAir* FindPbyType() const;
  CAir* FindSunderlandType() const;
  CAir* FindLincolnType() const;

  void ClearTurnProduction();
  void FillStocks();
  // When a scenario starts: moves the Allies' dates of appearance by the chosen development power.
  void ScaleAlliedDevelopment(int nTurn, int nLevel);

  // The attrition check: the document adds every aircraft to its type's count between the two.
  void StartAttritionCheck();
  void SetAttritionAllowances();

  // The newest type that suits the computer player's ships, or null.
  CAir* FindBestCarrierFighter(int nNationality, int nLaunchLevel) const;
  CAir* FindBestCarrierNightFighter(int nNationality, int nLaunchLevel) const;
  CAir* FindBestCarrierDiveBomber(int nNationality, int nLaunchLevel) const;
  CAir* FindBestCarrierTorpedoBomber(int nNationality) const;
  CAir* FindBestShipFloatPlane(int nNationality) const;

  CAirArray GetVariantsOfBase(const CAir& type) const;
  CAirArray GetChildTypes(const CAir* pParent) const;
  // The types of a maker (kAnyMaker: of all) and development line that can be developed next.
  static constexpr int kAnyMaker = 4;
  CAirArray GetDevelopmentCandidates(int nMaker, int nLine) const;

  // Ordered copies; types with equal keys keep the order of the table.
  CAirArray SortBaseModelsFirst() const;
  CAirArray SortByNationality() const;
  CAirArray SortByBasing() const;
  CAirArray SortByRole() const;
  CAirArray SortByMaker() const;
  CAirArray SortByDevelopmentLine() const;
  CAirArray SortByDevelopmentState() const;  // from the highest state down
  CAirArray SortByRequiredPoints() const;
  CAirArray SortNightCapableFirst() const;
  CAirArray SortHighAltitudeFirst() const;
  CAirArray SortByBombingRange() const;  // from the longest range down

 private:
  template <class Condition>
  CAir* FindNewest(int nNationality, Condition condition) const;
};
