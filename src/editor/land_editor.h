// "陸上兵力エディット": the types of land weapons.
#pragma once

#include "data/forces/land.h"
#include "editor/record_editor.h"

// Describes the land weapon types to the common record editor, which builds the form from
// MakeTable.
class CLandEditor : public CRecordEditor<CLand> {
 public:
  static constexpr const char* kCaption = "陸上兵力エディット";

  explicit CLandEditor(bool bPlayer = false);

  bool OnContextMenu(CPoint screen) override;

 protected:
  void MakeTable() override;
  // Either condition is enough: a custom type is open to the player even when it isn't Japanese.
  bool IsOpenToPlayer(const CLand& land) const override { return land.m_bCustom || land.IsJapanese(); }

 private:
  void AddStrength();
  void AddProduction();
  void AddDevelopment();
  void AddCommands();
  void MakeCopy(CLand& land);
  void UndoFaults();

  CLandArray m_before;  // as the player has found them
};
