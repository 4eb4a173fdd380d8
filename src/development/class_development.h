// The phase in which ship classes are developed, in the first three of ClassCategoryNames: first their basic design.
#pragma once

#include "data/forces/ship_class.h"
#include "development/development.h"

CDevelopmentItem GetDevelopmentItem(const CClass& type);

CClassArray GetDevelopmentQueue(const CClassArray& classes, int nCategory);
CClass* FindCurrentDevelopment(const CClassArray& queue);
// What is being developed waits meanwhile. With nothing under way the class waits at the end.
void DevelopSubmarineFirst(const CClassArray& classes, CClass& type);

class CClassDevelopment : public CDevelopmentLines<CClassArray, 3> {
 public:
  explicit CClassDevelopment(CKavrelDoc& doc);

  bool CanCancel(int nCategory) const;  // only what has its basic design
  void Cancel(int nCategory);

 private:
  void Advance(int nCategory) override;
  bool IsDesigned(const CClass& type) const;
  void TakeNext(int nCategory);
};
