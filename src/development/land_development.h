// The phase in which land weapons are developed: 戦車, 対空 and その他. A prototype comes first.
#pragma once

#include "data/forces/land.h"
#include "development/development.h"

CDevelopmentItem GetDevelopmentItem(const CLand& land);

void SortByDevelopmentOrder(CLandArray& types);
CLand* FindDevelopmentTarget(const CLandArray& types);  // what is under way, or the next in order

class CLandDevelopment : public CDevelopmentLines<CLandArray, 3> {
 public:
  explicit CLandDevelopment(CKavrelDoc& doc);

  bool CanCancel(int nCategory) const;  // only what has a prototype
  void Cancel(int nCategory);

 private:
  void Advance(int nCategory) override;
  int CountPhases(int nCategory, const CDevelopmentItem& item) const override;
  int GetPrototypePoints(const CLand& land) const;
  void TakeNext(int nCategory);
};
