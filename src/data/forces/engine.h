// Aircraft engines: their development, stock and place in production.
#pragma once

#include <string>

#include "data/forces/development_state.h"
#include "data/forces/product_pattern.h"
#include "data/forces/type_stock.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

enum EEngineState {  // CDevelopmentStates by other names
  kEngineUndeveloped,
  kEngineInDevelopment,
  kEngineInProduction,
  kEngineStopped,
  kEnginePrototype,
  kEnginePrototypeOnly,
  kEngineUnplanned,
};

class CEngine : public CTracked {
 public:
  enum EKind { kAirCooled, kWaterCooled, kJet };

  std::string m_strName;
  int m_nMaker = 0;
  int m_nKind = kAirCooled;
  int m_nCompletion = 0;  // percent
  int m_nIron = 0;        // cost of one engine, in tenths, like the man-hours
  int m_nManHours = 0;
  int m_nState = kEngineUndeveloped;
  int m_nOrder = 0;
  int m_nPeriod = 0;  // the points that finish the development
  int m_nPoints = 0;
  bool m_bStopped = false;  // the player stopped its production
  bool m_bFatalFlaw = false;
  bool m_bReadyMessage = false;  // the player has been told that it can be put into use
  int m_nStock = 0;
  int m_nProducedThisTurn = 0;  // -1 = as many as possible
  int m_nTotalProduced = 0;
  int m_nOutput = 0;  // hp; kg for a jet

  void Serialize(CArchive& ar);

  void UseStock(int n) { m_nStock -= n; }
  void AddStock(int n);
  void AddProducedThisTurn(int n) { CountMade(m_nProducedThisTurn, n); }
  void AddTotalProduced(int n) { m_nTotalProduced += n; }
  void AddDevelopmentPoints(int n);
  void UpdateCompletion();
  double GetCompletionFactor() const;  // the less complete, the more failures
  bool IsJet() const { return m_nKind == kJet; }
  bool IsForeign() const { return m_nMaker >= 3; }
  bool IsJapanese() const { return m_nMaker < 3; }
};

class CEngineArray : public CRecordArray<CEngine> {
 public:
  void ResetProducedThisTurn();

  CEngineArray SortByName() const;
  CEngineArray SortByMaker() const;
  CEngineArray SortByKind() const;
  CEngineArray SortByDevelopmentState() const;
};

using CEngineProductPattern = CProductPattern<CEngine, 8>;

extern const char* const EngineMakerNames[24];
extern const char* const EngineKindNames[3];
