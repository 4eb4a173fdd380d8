// "軍エディット": the armies of a scenario.
#pragma once

#include "ui/record_editor.h"

class CArmy;

// The army gets the units and the ready materials that its establishment table asks for at the turn.
void FillArmyFromTable(CArmy& army, int nTurn);

class CArmyEditView : public CRecordEditView {
 public:
  bool OnCommand(int nCommand) override;

 protected:
  std::vector<CFormItem> GetFields() const override;
  void FillForm() override;
  void Exchange(CDataExchange& dx, int i) override;
  void OnShown(int i) override;
  void OnFieldChanged(int nId, int i) override;
  int GetPageUpStep() const override { return -1; }  // unlike the other editors

  int GetRecordCount() const override;
  std::string GetRecordName(int i) const override;
  void AddRecord() override;
  void RemoveRecord(int i) override;
  void SwapRecords(int i, int j) override;
};
