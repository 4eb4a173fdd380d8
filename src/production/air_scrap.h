// Scrapping aircraft: how many can go, and what that gives back. The dialogs beside it show these orders.
#pragma once

#include "data/forces/air_list.h"

class CBase;
class CKavrelDoc;
class CMaterial;
class CShip;

// Aircraft of one type, from the national stockpile or from a base. The stock keeps the engines, a base melts them
// down.
class CAirScrap {
 public:
  CAirScrap(CKavrelDoc& doc, CAir& air, CBase* pBase = nullptr);

  const CAir& GetAir() const { return m_air; }
  const CBase* GetBase() const { return m_pBase; }
  int GetStock() const;
  int GetMaxQuantity() const;        // no store may run over
  int GetHeld(int nMaterial) const;  // where the aircraft are, before it

  struct CReclaimed {
    int nIron = 0;
    int nAluminium = 0;
    int nAmmunition = 0;
    int nEngines = 0;
  };
  CReclaimed GetReclaimed(int nAircraft) const;
  void Scrap(int nAircraft);

 private:
  int GetIronTenths() const;  // of one aircraft
  CMaterial& GetStore() const;

  CKavrelDoc& m_doc;
  CAir& m_air;
  CBase* m_pBase;
};

// The aircraft aboard a ship, which give nothing back. They are marked first.
class CShipAirScrap {
 public:
  explicit CShipAirScrap(CShip& ship);

  const CShip& GetShip() const { return m_ship; }
  const CAirList& GetRest() const { return m_rest; }  // what stays aboard
  int GetMarked(int i) const { return m_aAboard[i].GetTotal() - m_rest[i].GetTotal(); }
  bool HasMarked() const;
  void Mark(int i, int nAircraft);  // used ones first; kMaximumAmount: all
  void Scrap();

 private:
  CShip& m_ship;
  const CAirList m_aAboard;
  CAirList m_rest;
};
