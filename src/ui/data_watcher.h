// Whoever shows the game's data hears of every change by deriving from this, be it a sheet, a list, a dialog or the
// main frame. Rules tell a change with NotifyDataChanged() and know nobody of them.
//
//   class CPortShipsDlg : public CPictureDialog, public CDataWatcher {
//     void OnDataChanged(int nKind, const void* pRecord) override { if (nKind == kShipChanged) CollectRows(); }
//   };
//
// A record that is about to go still stands in its array then. Keep records in a CRef: it reads null from then on.
#pragma once

#include <vector>

// What changed.
enum EDataChange {
  kShipChanged = 0,  // or is about to go, like the next
  kForceChanged = 4,
  kAircraftMoved = 12,  // at a base
  kBaseOrdered = 14,    // the player has changed what it makes or holds
  kOrderBegun = 18,     // or ended: buttons may have to be refused now
  kBaseChanged = 20,
  kPhaseBegun = 30,
  kRecordEdited = 40,  // in an editor: any of its values, or the whole table
};

class CDataWatcher {
 public:
  CDataWatcher();
  virtual ~CDataWatcher();
  CDataWatcher(const CDataWatcher&) = delete;
  CDataWatcher& operator=(const CDataWatcher&) = delete;

  virtual void OnDataChanged(int nKind, const void* pRecord) = 0;
};

void NotifyDataChanged(int nKind, const void* pRecord = nullptr);
