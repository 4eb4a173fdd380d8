// "軍エディット": the armies of a scenario.
#pragma once

#include "data/forces/army.h"
#include "editor/record_editor.h"

// The army gets the units and the ready materials that its establishment table asks for at the turn.
void FillArmyFromTable(CArmy& army, int nTurn);

class CArmyEditor : public CRecordEditor<CArmy> {
 public:
  static constexpr const char* kCaption = "軍エディット";

  CArmyEditor();

 protected:
  void MakeTable() override;
  int GetPageUpStep() const override { return -1; }  // unlike the other editors
};
