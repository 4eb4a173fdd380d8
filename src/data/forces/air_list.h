// Aircraft held somewhere: at a base, on a ship, in a nation's reserve, as cargo.
//
// Ready aircraft (未飛行) have not flown this turn; used ones (飛行済) have, and wait for service.
#pragma once

#include <string>

#include "data/forces/air.h"
#include "data/forces/stock_list.h"
#include "data/refusal.h"

class CAirCategory;
class CBase;
struct CTraceList;

struct CAirEntry : CStockEntry<CAir> {
  int m_nLanding = 0;  // about to land, while the player shares them out
};

class CAirList : public CStockList<CAir, CAirEntry> {
 public:
  static constexpr int kMaxAircraft = 999;  // of one type in one place

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  int FindType(const CAir* pType) const { return FindListItem(pType); }
  void SortByReadyDescending();
  void AddAsUsed(const CAirList& other);

  void SubtractReady(int i, int n);
  void AddUsed(int i, int n);
  int SubtractUsed(int i, int n);     // returns how many there were to take
  void RemoveAircraft(int i, int n);  // used ones first
  void ReturnToStockpile() const;
  // Turns ready aircraft into another type.
  void ConvertReadyShare(CAir* pFrom, CAir* pTo, EStockShare share);
  int CountSeiranReady() const;
  void TakeSeiranReady(int& nAmount);

  // The maintenance at the end of a turn, in the order of the list.
  void ServiceUsedAircraft(int nCapacity);
  void ServiceUsedAircraftInBulk(int nCapacity);  // -1: unlimited

  std::string FormatReadyList() const;
  void FormatTopReady(std::string& text) const;  // appends
  void TraceEntries(const CTraceList& lines) const;
  // The first fault; null: none. One of them the editors let pass: the type has been placed before its engine was
  // developed.
  static constexpr char kNoEngineYet[] = "発動機が未開発です";
  CRefusal ValidateForBase(const CBase* pBase) const;
  CRefusal ValidateTypes() const;

  int GetTotalAircraft() const { return GetListTotal(); }
  int GetEntryTotal(int i) const { return m_aEntries[i].GetTotal(); }
  int GetSpaceUsed() const;  // places on a ship
  int CountSeaplanes() const;
  int CountNonSeaplanes() const;
  int CountCarrierBased() const;
  int CountAustralianAircraft() const;
  int CountFighters(int nWhich) const;
  int CountBombers(int nWhich) const;
  int CountPbyMarked(int nWhich) const;
  int CountLevelBombers() const;
  int CountNonLevelBombers() const;
  int CountReadyInterceptors() const;
  int CountNightInterceptors() const;
  int CountDayInterceptors() const;
  int CountNightFighters() const;
  int CountDayFighters() const;
  int CountCategoryAircraft(const CAirCategory& category, int nWhich) const;
  int GetUsedMaintenanceLoad() const;

  int FindPbyEntry() const { return FindMarked(&CAir::m_bPby); }
  int FindSunderlandEntry() const { return FindMarked(&CAir::m_bSunderland); }

 private:
  int FindMarked(bool CAir::*pMark) const;
};
