/*
 * Lays out the table of an army's holdings as a grid: a label or block link starts each line, and
 * a field for each stage of the war follows beside it. The stages helper in MakeTable repeats a
 * field across the columns and greys it when the editor is read-only.
 */
#include "editor/fix_land_dialog.h"

#include "data/forces/land_block.h"
#include "data/world/days.h"

void CFixLandEntryEditor::MakeTable() {
  const auto canChange = [this](const CFixLand&) { return !m_bReadOnly; };
  // One value in each stage.
  const auto stages = [&](auto makeField) {
    // makeField must return the new field, since its place and its condition are set here for all
    // columns alike.
    for (int i = 0; i < CFixLand::kStages; ++i) makeField(i).Beside().Needs(canChange);
  };

  Label("ターン");
  stages([&](int i) {
    return Date(
               "", [i](CFixLand& table) -> int& { return table.m_aStages[i].m_nLastTurn; },
               [](int nTurn) { return nTurn < 0 ? "" : CDays(nTurn).FormatPadded() + "迄"; })
        .Wide(22);
  });
  constexpr const char* kRoleNames[] = {"歩兵", "騎兵",     "降下歩兵", "整備兵",
                                        "工兵", "トラック", "軍馬",     "ブルドーザー"};
  for (int nRole = 0; nRole < kLandRoleCount; ++nRole) {
    Label(kRoleNames[nRole]);
    stages(
        [&](int i) { return Number("", [=](CFixLand& table) -> int& { return table.m_aStages[i].m_aRoles[nRole]; }); });
  }
  for (const auto& [nMaterial, pszName] : ArmySupplies) {
    Label(pszName);
    stages([&, nMaterial = nMaterial](int i) {
      // Captured by value, for the row calls this after the loop's variables are gone.
      return Number("", [=](CFixLand& table) -> int& { return table.m_aStages[i].m_Materials.m_aAmounts[nMaterial]; });
    });
  }
  for (int nLine = 0; nLine < CFixLand::kBlocks; ++nLine) {
    Link(
        "", [=](CFixLand & table) -> auto& { return table.m_aBlocks[nLine].m_pBlock; },
        All<&CKavrelDoc::GetLandBlockArray>, 18)
        .Needs(canChange);
    stages([&](int i) {
      return Number("", [=](CFixLand& table) -> int& { return table.m_aBlocks[nLine].m_aCounts[i]; });
    });
  }
}

void EditFixLand(CWnd* pParent, CFixLand& table, bool bReadOnly) {
  CFixLandEntryEditor editor(table, bReadOnly);
  CEditorDlg(pParent, "陸戦兵器定数表エディット", editor).DoModal();
}
