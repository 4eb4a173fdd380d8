// Arrays of bases and the questions about the whole map. Results are arrays that only refer to the bases.
#pragma once

#include <string_view>
#include <vector>

#include "platform/geometry.h"
#include "platform/record_array.h"

class CAir;
class CAirCategory;
class CBase;
class CBasePointArray;

class CBaseArray : public CRecordArray<CBase> {
 public:
  void FixupLinks(CArchive& ar);

  CBase* FindByName(std::string_view name) const;
  CBase* FindNearest(CPoint point) const;
  CBase* FindAppearanceKind7() const;

  // Within 3 map units of the point.
  void AppendBasesNear(CPoint point, CBaseArray& result) const;
  CBaseArray GetBasesNear(CPoint point) const;
  CBaseArray GetOwnBasesNear(CPoint point) const;  // Japanese and unarmed ones
  bool HasOwnPortOutsidePoint(CPoint point) const;

  // All bases in another order; equal ones keep theirs.
  void SortByName(CBaseArray& result) const;  // by the sort name; bases without one come last
  void SortByRegion(CBaseArray& result) const;
  void SortByResource(CBaseArray& result) const;
  void SortByFactory(CBaseArray& result) const;
  void SortByPublicOrder(CBaseArray& result) const;
  void SortByCivilLevel(CBaseArray& result) const;
  void SortByEntrenchment(CBaseArray& result) const;
  void SortBySide(CBaseArray& result) const;
  void SortByPortSize(CBaseArray& result) const;
  void Reverse(CBaseArray& result) const;
  // By one value for each base, largest first. -2 puts a base at the end, -1 leaves it out.
  void OrderByValues(CBaseArray& result, const std::vector<int>& values) const;

  void CopyToPointArray(CBasePointArray& result) const;
  void GetBasesOfSide(int nSide, CBasePointArray& result) const;
  void GetAlliedBases(CBaseArray& result) const;

  // Sectors of the computer player.
  void GetSectorCentres(CBaseArray& result) const;
  void SortBySectorNumber();
  void GetSectorMembers(int nSector, CBaseArray& result) const;
  int GetSectorClass(const CBase* pBase) const;  // 0 first, 1 second class, -1 in no sector

  bool AllJapaneseInRegion(int nRegion) const;
  bool AllAlliedInRegion(int nRegion) const;
  bool NoneOwnInFrenchIndochina() const;
  bool NoneOwnInManchuria() const;
  bool NoneOwnInThailand() const;
  bool NorthernRegionsJapanese() const;
  bool ChinaJapaneseExceptHongKong() const;
  bool HasAlliedBase() const;
  int CountAlliedInPacific() const;
  int CountJapaneseBases() const;
  int GetHomelandProductionPower() const;

  void CapPublicOrderInRegion1() const;
  void CapPublicOrderInRegion5() const;
  void UnrestInAllOfRegion9() const;  // whoever holds them; the others below only where Japan does
  void UnrestInRegion1() const;
  void UnrestInRegion5() const;
  void UnrestInRegion9() const;
  void UnrestInRegion10() const;
  void UnrestInRegion14() const;
  void UnrestInRegion15() const;
  void LowerHomelandCivilLevel() const;
  void GiveNorthernRegionsToAllies() const;
  void DemilitarizeRegion(int nRegion) const;
  void SetOwnEntrenchmentTargets() const;
  // Share: 0 a quarter, 1 a third, 2 a half, 3 all of the ready aircraft.
  void ConvertNeutralAircraft(CAir* pFrom, CAir* pTo, int nShare, const CAirCategory* pCategory) const;

  void ResetRoadDistances() const;
  void ClearPortTrafficFlags() const;
  void ClearTurnFlags() const;
  int ClearPatrols() const;
  int ClearReconnaissanceDue() const;

  void GetHomelandFactories(CBaseArray& result, const CBase* pExcept) const;
  void GetFactoriesWithin(const CBase& origin, CBaseArray& result, const CBase* pExcept) const;
  CBase* FindFactoryKindOffMap(int nFactoryKind) const;  // of the off-map array

  void TraceNames(int nChannel, int nIndent) const;
  void TraceStrikeModes(int nChannel, int nIndent, const std::vector<int>& strategic,
                        const std::vector<int>& fast) const;
};
