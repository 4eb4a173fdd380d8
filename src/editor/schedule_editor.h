// "米国艦船建造エディット", "英国艦船建造エディット": the ships that the Allies receive on fixed dates.
#pragma once

#include "data/forces/allied_ship_schedule.h"
#include "editor/record_editor.h"

// Both lists share one table; the index given to the protected constructor, 0 for the US class and
// 1 for the British one, tells them apart.
class CScheduleEditor : public CRecordEditor<CCPUShipProduct> {
 protected:
  explicit CScheduleEditor(int nList);

  void MakeTable() override;
  std::string GetName(const CCPUShipProduct& product) const override;
  bool ClosesOnRightClick() const override { return true; }
  // The record that moved up is shown: with five records, removing i = 4 leaves four and gives
  // min(4, 3) = 3; an emptied list gives -1.
  int GetShownAfterRemoval(int i) const override { return std::min(i, GetRecordCount() - 1); }
  int GetNameColumns() const override { return 54; }

 private:
  void AddCommands();
};

class CUsScheduleEditor : public CScheduleEditor {
 public:
  static constexpr const char* kCaption = "米国艦船建造エディット";
  CUsScheduleEditor() : CScheduleEditor(0) {}
};

class CBritishScheduleEditor : public CScheduleEditor {
 public:
  static constexpr const char* kCaption = "英国艦船建造エディット";
  CBritishScheduleEditor() : CScheduleEditor(1) {}
};
