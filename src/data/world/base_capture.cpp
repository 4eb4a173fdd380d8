// Bases: changing hands, and what is known of them.
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/turn_services.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/question.h"

void CBase::RefreshSummary() {
  CKavrelDoc& doc = ActiveDoc();
  m_Summary.m_AirList = m_AirList;
  RecalcBaseArmyTotals(doc, *this);
  m_Summary.m_nEntrenchment = m_nEntrenchment;
  m_Summary.m_nAirfieldCapacity = m_nAirfieldCapacity;
  m_Summary.m_nProductionPower = m_nProductionPower;
  // AddShipsDetailed adds to the list, so the ships of the last summary must go first.
  m_Summary.m_Ships.Clear();
  m_Summary.m_Ships.AddShipsDetailed(GetShipsInHarbour(doc, *this));
}

void CBase::TakeArmyTotals() {
  m_LandList = m_Summary.m_LandList;
  m_StockNotMoved = m_Summary.m_StockNotMoved;
  m_StockMoved = m_Summary.m_StockMoved;
}

// Leaves the base without garrison, aircraft, mines and stocks. An airborne capture spares
// production and airfield.
void CBase::ApplyCaptureEffects(const CCapture& capture) {
  if (!capture.m_bAirborne && !capture.m_bFactorySpared && m_nFactoryKind != kShipyard && m_nProductionPower != 0) {
    // A draw of 27 gives 2 + 1 = 3 tenths, so a power of 80 falls to 24; after a quick decision it
    // is 8 tenths, and 64 are left.
    const int nTenths = Random(50) / 10 + 1 + (capture.m_bQuickDecision ? 5 : 0);
    const int nLeft = m_nProductionPower * nTenths / 10;
    if (nLeft != m_nProductionPower)
      Tell(Format("占領により%s生産力低下\n%d → %d", m_nFactoryKind == kNoFactory ? "" : FactoryNames[m_nFactoryKind],
                  m_nProductionPower, nLeft),
           "占領");
    m_nProductionPower = nLeft;
  }
  // Asking for the whole capacity brings the airfield down to kRuggedAirfield, where
  // LowerAirfieldCapacity stops.
  if (!capture.m_bAirborne) LowerAirfieldCapacity(m_nAirfieldCapacity);
  m_AirList.RemoveAll();
  m_LandList.RemoveAll();
  m_nSeaMines = m_nLandMines = m_nEntrenchment = 0;
  m_nEngineerMission = kNoEngineerMission;
  ResetPatrol();
  m_strArmyHQ.clear();
  m_nLastReconnaissance = -1;
  m_StockNotMoved.Reset();
  m_StockMoved.Reset();
}

void CBase::OccupyByJapan(const CLandList& units, int nAmmunition, const CCapture& capture) {
  m_nSide = kSideJapan;
  // This has to come before the new garrison and its ammunition are set, because it empties the
  // land list and both stocks.
  ApplyCaptureEffects(capture);
  m_LandList = units;
  m_StockMoved.SetAmount(kAmmunition, nAmmunition);
  SetDefaultEngineeringTargets();
  // With both rates at 0 the base neither mines nor produces until they are raised.
  m_nMiningRate = m_nFactoryRate = 0;
}
