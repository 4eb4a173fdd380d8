// The order to move materials from one base to another: at once, or every turn as a regular transport. With it goes
// what regular transports have to leave at the first base.
//
//   CMaterialMove move(doc, CMaterialMove::kDirect, source, target);
//   move.SetAmount(kHeavyOil, CMaterial::kNoLimit);
//   if (move.HasAmounts()) move.CarryOut();
#pragma once

#include <string>

#include "data/world/base.h"
#include "data/world/material.h"

class CKavrelDoc;

class CMaterialMove {
 public:
  enum EMode {
    kDirect,
    kByLegs,   // one leg of a regular transport that is being plotted
    kByRoute,  // a regular transport over the bases between the two
  };
  struct CStocks {
    CMaterial ready, used;
  };

  CMaterialMove(CKavrelDoc& doc, EMode mode, CBase& source, CBase& target);

  const EMode m_nMode;
  CBase& m_source;
  CBase& m_target;
  CMaterial m_Amounts;  // kNoLimit: all there is
  CMaterial m_KeepLevel;

  // As much as can be ordered.
  static void Set(CMaterial& materials, int nMaterial, int n);

  bool HasAmounts() const;
  void SetAmount(int nMaterial, int n) { Set(m_Amounts, nMaterial, n); }
  void SetKeepLevel(int nMaterial, int n) { Set(m_KeepLevel, nMaterial, n); }

  // The stocks as they are, or as a direct move will leave them.
  void GetStocks(CStocks& source, CStocks& target) const;

  void CarryOut() const;  // a direct one, as far as it fits

  void StoreKeepLevel() const { m_source.m_KeepMaterial = m_KeepLevel; }

  // Of a transport by legs: this one is added to those plotted before; then they become a regular transport.
  void AddLeg() const;
  void AddTransport(const std::string& strName) const;
  const CBase& GetRouteStart() const;

 private:
  CKavrelDoc& m_doc;
};
