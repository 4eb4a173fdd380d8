// What every subject of the machine player stands on.
#pragma once

#include <algorithm>
#include <functional>
#include <set>
#include <vector>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base_array.h"
#include "doc/frame_link.h"
#include "frame/command_window_orders.h"
#include "machine/books.h"
#include "machine/machine_player.h"
#include "phases/command_turns.h"
#include "platform/random.h"
#include "ui/steps.h"

// Holds the game document and the tools that the subjects of the machine player share: finding a
// base or port, asking whether an order is open to a unit, and closing a command. A subject calls
// EndCommand() last, once its order is carried out; that counts and notes the order and gives the
// Allies their turn.
class CMachineOrders {
 public:
  explicit CMachineOrders(CKavrelDoc& doc) : m_doc(doc) {}

  std::map<std::string, int> m_given;  // how many of each kind

 protected:
  void Count(const std::string& strKind) { ++m_given[strKind]; }

  // Any that fits; null: none does.
  CBase* PickBase(const std::function<bool(CBase&)>& fits) {
    std::vector<CBase*> aBases;
    for (CBase* p : m_doc.GetBaseArray())
      if (fits(*p)) aBases.push_back(p);
    // Chance is asked only when something fits, so an empty list uses up no random number.
    return aBases.empty() ? nullptr : aBases[Random(static_cast<int>(aBases.size()))];
  }
  // Where ships lie.
  std::vector<CBase*> GetPortsInUse() {
    std::set<const CBase*> ports;
    for (const CShip* p : m_doc.GetShipArray())
      if (p->IsJapanese() && !p->IsInDock()) ports.insert(p->GetBase());
    // The set is sorted by address, so the ports are listed again in the order of the base array;
    // the same game then gives the same order.
    std::vector<CBase*> aPorts;
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese() && ports.contains(p)) aPorts.push_back(p);
    return aPorts;
  }
  // Whether the command window would offer it.
  bool CanOrder(CBasePoint& unit, int nStep) {
    const COrderSite site{m_doc, unit};
    const auto offers = [&](std::span<const COrder> orders) {
      return std::ranges::any_of(orders, [&](const COrder& o) { return o.nStep == nStep && !CheckOrder(site, o); });
    };
    const std::span<const COrder> buttons = GetCommandButtons(site, kGiveOrders).orders;
    // An order may also stand in a list behind a button. That counts only if the button itself
    // meets no objection, as its list couldn't be opened otherwise.
    return offers(buttons) || std::ranges::any_of(buttons, [&](const COrder& o) {
             return o.list != kNoOrderList && !CheckOrder(site, o) && offers(GetOrderList(o.list).orders);
           });
  }
  // It was a command: now the Allies have theirs.
  void EndCommand(const std::string& strKind, const std::string& strWhat = "") {
    // This count runs on through the game, while CommandsGiven starts afresh in each PlayTurn().
    Count(strKind);
    CommandsGiven.push_back(strKind + " " + strWhat);
    SetCommandMode(m_doc, true);
    PostStep(kStepEndCommand);
  }

  CKavrelDoc& m_doc;
};
