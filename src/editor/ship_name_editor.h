// "個艦名エディット": the names that new ships receive. Ships know theirs by its number in the list.
#pragma once

#include "data/forces/ship_name.h"
#include "editor/record_editor.h"

class CShipNameEditor : public CRecordEditor<CShipName> {
 public:
  static constexpr const char* kCaption = "個艦名エディット";

  CShipNameEditor();

 protected:
  void MakeTable() override;
  std::string GetName(const CShipName& name) const override {
    return Format("%-15s:%d", name.m_strName, name.m_nUseCount);
  }
  bool ClosesOnRightClick() const override { return true; }
  int GetShownAfterRemoval(int i) const override { return std::min(i, GetRecordCount() - 1); }
};

// The ships and the schedules keep their names; those whose name goes get it as their own.
void RemoveShipName(CKavrelDoc& doc, int i);
void SwapShipNames(CKavrelDoc& doc, int i, int j);
void TellEqualNames(const CShipNameArray& names);  // every pair
