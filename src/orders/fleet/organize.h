// Which ships belong to which fleet, planned without a window: a new fleet, the fleets of a port, a fleet that is
// split. No ship moves before the plan is carried out, and one that is lost meanwhile is simply gone from it.
//
//   auto pForce = MakeForceAt(base, true);
//   CNewForcePlan plan(doc, base, *pForce, true);
//   plan.JoinAll([](const CShip& ship) { return ship.IsUndamaged(); });
//   FormForce(doc, std::move(pForce), plan.GetForceShips());
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/refusal.h"
#include "orders/fleet/headquarters.h"

class CBase;
class CKavrelDoc;

// Those that can take orders there: Japanese ones, also of fleets, but none in a dock.
CShipArray GetPortShips(CKavrelDoc& doc, const CBase& base);
CRefusal CheckPortShips(CKavrelDoc& doc, const CBase& base);  // there is none

enum EShipOrder { kByClass, kByLocation, kAsTheyLie };

class CFleetPlan {
 public:
  virtual ~CFleetPlan() = default;

  const CForce& GetForce() const { return *m_pForce; }  // that ships can join
  CShipArray GetForceShips() const;                     // by class
  CShipArray GetOtherShips() const;                     // in their order
  CBasePoint* GetPlace(const CShip& ship) const;        // where it belongs by this plan
  EShipOrder m_order = kByClass;                        // of the others

  virtual CRefusal GetRefusal(const CShip& ship) const = 0;  // why it can't join the force
  bool Join(const CShip& ship);                              // false: refused
  virtual void Leave(const CShip& ship);

  // One after the other, so that the limits hold for all of them.
  template <class Test>
  void JoinAll(Test test) {
    for (const CShip* p : GetOtherShips())
      if (test(*p)) Join(*p);
  }
  template <class Test>
  void LeaveAll(Test test) {
    for (const CShip* p : GetForceShips())
      if (test(*p)) Leave(*p);
  }

 protected:
  CFleetPlan(CKavrelDoc& doc, const CShipArray& ships, CForce& force);

  CRefusal CheckLimits(const CShip& ship) const;
  void PlaceShips() const;

  CKavrelDoc& m_doc;
  CForce* m_pForce;
  CBasePoint* m_pHome = nullptr;  // of the ships that leave the force; null: where they lie

 private:
  struct CPlaced {
    CRef<CShip> pShip;
    CBasePoint* pPlace;
  };
  CShipArray GetShips(bool bInForce) const;
  void Place(const CShip& ship, CBasePoint* pPlace);

  std::vector<CPlaced> m_aShips;
};

// A new fleet or squadron from all that lies in a port, be it in other fleets.
class CNewForcePlan : public CFleetPlan {
 public:
  // Those that are proposed belong to it at first.
  CNewForcePlan(CKavrelDoc& doc, const CBase& base, CForce& force, bool bSails, const CShipArray& proposed = {});

  CRefusal GetRefusal(const CShip& ship) const override;
  CRefusal GetSailingRefusal() const;  // why the force can't be sent to sea

 private:
  bool m_bSails;
};

// The fleets of a port exchange their ships.
class CReorganizePlan : public CFleetPlan {
 public:
  CReorganizePlan(CKavrelDoc& doc, CBase& base, CForce& force);

  const CForceArray& GetForces() const { return m_forces; }
  void SelectForce(int i) { m_pForce = m_forces[i]; }

  CRefusal GetRefusal(const CShip& ship) const override;
  void Apply();  // fleets that lose all their ships go

 private:
  CBase& m_base;
  const CForceArray m_forces;
};

// Ships leave a fleet for a new one, which sails on along the same way. One stays at least.
class CSplitPlan : public CFleetPlan {
 public:
  CSplitPlan(CKavrelDoc& doc, CForce& source);

  bool m_bHeadquartersGo = false;  // with the new force

  CRefusal GetRefusal(const CShip& ship) const override;
  void Leave(const CShip& ship) override;
  CForce& Apply(const std::string& strName);  // returns the new force

 private:
  CSplitPlan(CKavrelDoc& doc, CForce& source, std::unique_ptr<CForce> pNewForce);

  CForce& m_source;
  std::unique_ptr<CForce> m_pNewForce;  // until it is among the document's
};

// ---- new forces: nobody knows of them before they are formed

std::unique_ptr<CForce> MakeForceAt(CBase& base, bool bFleet);

// It takes its place among the document's forces, with its ships. Japanese forces that have none left go. The player is
// told of those that a fleet which stays in port has emptied.
CForce& FormForce(CKavrelDoc& doc, std::unique_ptr<CForce> pForce, CShipArray ships, bool bSails = true);

// In port: its ships stay there.
void DissolveForce(CKavrelDoc& doc, CForce& force);

// ---- when ships have left their force

// With its last ship the force goes, and its headquarters with it: the player is told.
void DissolveIfEmpty(CKavrelDoc& doc, CForce& force, const char* pszHeadquarters = kHeadquartersGo);

// A force forgets the patrol ship that has left it; so do all in a port.
void CancelPatrolWithoutShip(CForce& force);
void CancelPatrolsWithoutShip(CKavrelDoc& doc, const CBase& base);
