// The docks of one shipyard base.
#pragma once

#include <array>

#include "platform/record_array.h"

class CClass;
class CShip;

enum EDockSize { kNoDock, kSmallDock, kMediumDock, kLargeDock };
enum EDockJob { kDockIdle, kDockNewShip, kDockRepair, kDockRefit, kDockScrapping, kDockPaused };
inline constexpr const char* DockSizeNames[] = {"", "小型", "中型", "大型"};
inline constexpr const char* DockJobNames[] = {"空き", "新造", "修理", "改装", "解体", "休止"};

struct CDockSlot {
  int m_nSize = kNoDock;
  bool m_bUnderConstruction = false;  // the dock itself, its size is already set
  CLink<CShip> m_pShip;
  CLink<CClass> m_pOrder;  // midget submarines are ordered by their class, without a ship in the dock
  int m_nJob = kDockIdle;
  bool m_bPaused = false;

  // What the next turn's work would lack, for display.
  bool m_bIronShort = false;
  bool m_bCementShort = false;

  bool IsFinished() const { return m_nSize != kNoDock && !m_bUnderConstruction; }
  bool IsOccupied() const { return m_pShip || m_pOrder; }
  const char* GetJobName() const { return DockJobNames[m_bPaused ? kDockPaused : m_nJob]; }
  void ClearJob();  // no ship, no order, nothing to do
};

class CDock {
 public:
  static constexpr int kSlots = 30;

  std::array<CDockSlot, kSlots> m_aSlots;
  int m_nProgress = 0;  // of the dock under construction

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  int CountFinished() const;
  int CountFinishedOfSize(int nSize) const;
  int CountOccupied() const;
  int CountOccupiedOfSize(int nSize) const;
  int GetTotalCapacity() const;
  int GetCapacity(int nSlot) const { return GetSizeCapacity(m_aSlots[nSlot].m_nSize); }
  static int GetSizeCapacity(int nSize);
  CShip* GetShip(int nSlot) const { return m_aSlots[nSlot].m_pShip; }
  // Hull size classes count the other way round: 0 needs a large dock, 1 a medium one.
  bool CanBuildIn(int nSlot, int nSizeClass) const;

  int FindUnderConstruction() const;  // -1 when none
  void Start(int nSize);
  void CancelConstruction();
  void AddConstructionWork(int n) { m_nProgress += n; }

  void ReleaseAll();
  void ClearWork();  // the shortage flags
};
