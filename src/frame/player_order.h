// What every order of the player does around its dialogs, and the map on which he works. Both maps take the same
// orders.
//
//   void OrderShips(CMainFrame&, CStep& step) {
//     CPlayerOrder order;                                   // the command window hides, other commands rest
//     if (CFleetShipOrderDlg dialog(order.GetParent(), place); dialog.DoModal() == kOk) order.EndCommand();
//   }                                                       // not given: the command window is there again
#pragma once

#include "data/world/base_point.h"
#include "doc/map_kind.h"
#include "platform/window.h"

class CPlayerOrder {
 public:
  CPlayerOrder();
  ~CPlayerOrder();
  CPlayerOrder(const CPlayerOrder&) = delete;
  CPlayerOrder& operator=(const CPlayerOrder&) = delete;

  CWnd* GetParent() const;  // for its dialogs

  // One of these when the order is given; all close the command window.
  void Complete();    // the player goes on
  void EndCommand();  // in the phase of operations: it was his command, now the Allies have theirs
  void GoOnOnMap();   // he is to choose places on the map; whatever ends that calls CommandModeOff

 private:
  bool m_bGiven = false;
  bool m_bKeepsCommandMode = false;
};

EMap GetOrderMap();
CWnd* GetOrderMapFrame();  // of the map on which the player works; null without a main frame
