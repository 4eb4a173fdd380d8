// "艦隊総覧" and "潜水隊総覧": the player's fleets or submarine squadrons, one in each row.
#pragma once

#include <vector>

#include "data/forces/force.h"
#include "ui/record_list.h"

// The columns differ between the two lists: fleets count surface ships, squadrons submarines.
std::vector<CReportColumn> GetForceListColumns(bool bFleets);
CListRow GetForceListRow(const CForce& force);
const char* GetVoyageModeText(const CForce& force);  // short: "作戦航海"

CForceArray SortForcesByPlace(const CForceArray& forces);  // off the map, then the last base first; then those at sea
CForceArray SortForcesByMove(const CForceArray& forces);   // who can still move comes first

class CForceListView : public CRecordListView<CForceArray> {
 public:
  explicit CForceListView(bool bFleets);

  const CForceArray& GetRecords() const override { return m_forces; }
  CListRow GetCells(const CForce& force) const override { return GetForceListRow(force); }
  void OpenRecord(CForce& force) override;

 protected:
  void RefreshAll() override;

 private:
  bool m_bFleets;
  CForceArray m_forces;
};

// The next (1) or previous (-1) one of its kind: in the order of the list while that is open.
CForce* GetNeighbourForce(const CForce& force, int nBy);
