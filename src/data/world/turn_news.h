// What one phase or battle brought: news that an entry of the war history keeps and tells.
#pragma once

#include <string>
#include <vector>

#include "platform/record_array.h"

class CAir;
class CBase;
class CChassis;
class CClass;
class CEngine;
class CLand;
class CShip;
class CTechnology;

// A piece of news about one of two kinds of record, with a value: a number produced or a result.
template <class First, class Second>
struct CNewsItem {
  CLink<First> m_pFirst;
  CLink<Second> m_pSecond;
  int m_nValue = 0;

  // One index for both; the second kind's begin at 1000.
  void Serialize(CArchive& ar) {
    constexpr int kSecond = 1000;
    int nID = m_pSecond ? m_pSecond.GetStoredIndex() + kSecond : m_pFirst.GetStoredIndex();
    ar(nID, m_nValue);
    m_pFirst.SetStoredIndex(nID < kSecond ? nID : -1);
    m_pSecond.SetStoredIndex(nID < kSecond ? -1 : nID - kSecond);
  }
};

// Aircraft and engines, developed or produced.
class CAirInfo {
 public:
  enum EMode { kProduction, kDevelopment };
  enum EResult { kPrototypeDone, kDeveloped, kCancelled, kPrototypeOnly, kFatalFlaw, kPutIntoUse };

  explicit CAirInfo(int nMode = kProduction) : m_nMode(nMode) {}

  int m_nMode;
  std::vector<CNewsItem<CAir, CEngine>> m_aItems;

  // An item that is there already grows by the value.
  void AddEntry(CAir* pAir, int nValue);
  void AddEntry(CEngine* pEngine, int nValue);
  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines() const;
};

// Land weapons and chassis, developed, produced or mobilised.
class CLandInfo {
 public:
  enum EResult { kPrototypeDone, kDeveloped, kCancelled };

  bool m_bDevelopment = false;
  bool m_bMobilisation = false;
  std::vector<CNewsItem<CLand, CChassis>> m_aItems;

  void AddEntry(CLand* pLand, int nValue);  // null: war horses
  void AddEntry(CChassis* pChassis, int nValue);
  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines() const;
};

enum EShipEvent {
  kShipCompleted,
  kShipSunkByBombs,
  kShipSunkByGuns,
  kShipSunkByTorpedoes,
  kShipSunkByMissiles,
  kShipSunkAground,
  kShipSunkByMines,
  kShipSunkByDepthCharges,
  kShipSunkByCoastGuns,
  kShipLostWithDock,
  kShipLostWithBase,
  kClassDesigned,
  kClassDeveloped,
  kClassCancelled,
  kShipEventCount
};

struct CShipNews {
  std::string m_strName;  // the ship itself may be gone
  CLink<CClass> m_pClass;
  CLink<CBase> m_pPlace;
  int m_nEvent = 0;

  void Serialize(CArchive& ar) { ar(m_strName, m_pClass, m_pPlace, m_nEvent); }
};

// Ships completed and lost, and the development of ship classes.
class CShipList {
 public:
  std::vector<CShipNews> m_aNews;

  // Follows the history settings, which may leave out smaller ships or all of them.
  void AddEvent(const CShip& ship, CBase* pPlace, int nEvent);
  void AddEvent(CClass* pClass, int nEvent);  // development
  bool HasLosses() const;
  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines() const;
};

// Finished technologies, and oil fields found.
class CTechnologyInfo {
 public:
  std::vector<CNewsItem<CBase, CTechnology>> m_aItems;

  void AddEntry(CTechnology* pTechnology);
  void AddEntry(CBase* pOilField);
  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines() const;
};
