// "陸戦兵器定数表エディット": what an army should hold, a column for each stage of the war.
#pragma once

#include "data/forces/fix_land.h"
#include "editor/record_editor.h"

// What an army carries, under the names that the editors show.
inline constexpr std::pair<EMaterial, const char*> ArmySupplies[] = {
    {kAmmunition, "弾薬"}, {kLightOil, "軽油"}, {kHeavyOil, "重油"}, {kCement, "セメント"}};

class CFixLandEntryEditor : public CRecordEditor<CFixLand> {
 public:
  CFixLandEntryEditor(CFixLand& table, bool bReadOnly) : CRecordEditor(Kind::Alone(table)), m_bReadOnly(bReadOnly) {}

 protected:
  void MakeTable() override;

 private:
  bool m_bReadOnly;
};

void EditFixLand(CWnd* pParent, CFixLand& table, bool bReadOnly);
