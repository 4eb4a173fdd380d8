// Phases in which factories make what goes into the national stockpile: aircraft, engines, land weapons, chassis.
//
//   CLandIndustry industry(doc, true);                      // the phase begins
//   industry.Produce(tank, 20);                             // an order by hand: as many of them as are possible
//   industry.Produce(gun, CLandIndustry::kMaximum);
//   industry.RegisterPattern();                             // the orders of this phase, for the next turns
//   industry.Finish();
#pragma once

#include <string>
#include <vector>

#include "data/forces/product_pattern.h"
#include "production/production_order.h"
#include "ui/question.h"

class CBase;
class CKavrelDoc;
class CSinarioHeader;

class CIndustry {
 public:
  explicit CIndustry(CKavrelDoc& doc);
  virtual ~CIndustry() = default;

  std::vector<CBase*> GetFactories() const;  // that take part

  // What a kind of factories makes in a turn, and the man-hours left of it.
  struct CPool {
    int nOutput;
    int nManHours;
  };
  virtual std::vector<CPool> GetPools() const = 0;

  virtual bool HasOrders() const = 0;
  virtual bool HasPattern() const = 0;
  struct CPatternRow {
    std::string strName;
    int nQuantity;
  };
  virtual std::vector<CPatternRow> GetPatternRows() const = 0;
  // Both ask before. False: there is none, or he thought better of it.
  virtual bool RegisterPattern() = 0;
  virtual bool ProducePattern() = 0;

  virtual bool HasStoppedTypes() const = 0;
  virtual void ResumeAllProduction() = 0;

  virtual bool Finish() = 0;  // false: the player goes on with the phase

 protected:
  virtual bool TakesPart(const CBase& factory) const = 0;
  // People who work at a high rate are worse off: also those whose products don't reach Tokyo.
  void ApplyRates(std::initializer_list<int> kinds) const;

  CKavrelDoc& m_doc;
  CSinarioHeader& m_header;
};

// pStopped: the player has stopped the production of a type.
template <class T, class Pattern, bool T::*pStopped>
class CIndustryOf : public CIndustry {
 public:
  using CIndustry::CIndustry;
  static constexpr int kMaximum = Pattern::kMaximum;

  virtual bool IsProducible(const T& type) const = 0;
  virtual CProductionOrder GetOrder(T& type) const = 0;

  std::vector<T*> GetProducible() const {
    std::vector<T*> aTypes;
    for (T* p : GetTypes())
      if (IsProducible(*p)) aTypes.push_back(p);
    return aTypes;
  }

  void StopProduction(T& type) { type.*pStopped = true; }
  bool HasStoppedTypes() const override {
    return GetTypes().Find([](const T& type) { return type.*pStopped; });
  }
  void ResumeAllProduction() override {
    for (T* p : GetTypes()) p->*pStopped = false;
  }

  // Returns how many were made.
  int Produce(T& type, int nRequested) {
    const int nMade = IsProducible(type) ? Make(type, nRequested) : 0;
    if (nMade > 0) Orders().Add(&type, nRequested == kMaximum ? kMaximum : nMade);
    return nMade;
  }

  bool HasOrders() const override { return Orders().GetSize() > 0; }
  bool HasPattern() const override { return Registered().GetSize() > 0; }
  std::vector<CPatternRow> GetPatternRows() const override {
    std::vector<CPatternRow> aRows;
    for (const auto& entry : Registered().m_entries) aRows.push_back({entry.m_pItem->m_strName, entry.m_nQuantity});
    return aRows;
  }
  bool RegisterPattern() override {
    if (!HasOrders() || AskYesNo("「" + Orders().GetText() + "」\nを生産パターン登録しますか？") != 1) return false;
    Registered() = Orders();
    return true;
  }
  // Also types whose production was stopped: the pattern is an order of its own.
  bool ProducePattern() override {
    if (!HasPattern() || AskYesNo("「" + Registered().GetText() + "」\nを生産しますか？") != 1) return false;
    for (const auto& entry : Registered().m_entries) Make(*entry.m_pItem, entry.m_nQuantity);
    return true;
  }

 protected:
  virtual const CRecordArray<T>& GetTypes() const = 0;
  virtual Pattern& Orders() const = 0;  // by hand, in this phase
  virtual Pattern& Registered() const = 0;
  virtual void Book(T& type, int n) = 0;  // into the stock, the totals and the chronicle

 private:
  int Make(T& type, int nRequested) {
    const CProductionOrder order = GetOrder(type);
    const int n = order.GetMaximum(nRequested == kMaximum ? kMostInStock : nRequested);
    if (n == 0) return 0;
    order.Pay(n);
    Book(type, n);
    return n;
  }
};
