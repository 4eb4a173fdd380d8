/*
 * Builds the form for editing one army: its allegiance, its place and links, its supplies and its
 * units. MakeTable binds labels to members of CArmy, and the buttons work on the army handed to
 * their lambdas. The last button replaces the units and the ready supplies with those of the
 * army's establishment table, through FillArmyFromTable.
 */
#include "editor/army_editor.h"

#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_texts.h"
#include "data/forces/ship_class.h"
#include "data/world/sinario_header.h"
#include "editor/fix_land_dialog.h"
#include "editor/targets.h"
#include "editor/type_list_dialogs.h"

void FillArmyFromTable(CArmy& army, int nTurn) {
  if (!army.m_pFixLand) return;
  CFixLand table = *army.m_pFixLand;
  // The reduction runs on a local copy, so the document's table keeps its stages; stage 0 of the
  // copy is read below as the result.
  table.ReduceToStage(nTurn);
  army.m_LandList.RemoveAll();
  table.SetBlockWeapons(army.m_LandList);
  table.SetRoleWeapons(army.m_LandList);
  army.m_Ready = table.m_aStages[0].m_Materials;
}

CArmyEditor::CArmyEditor() : CRecordEditor(DOC_RECORDS(Army, Armies)) {}

void CArmyEditor::MakeTable() {
  // Guards both buttons that use the table; the reference button dereferences m_pFixLand, which is
  // null for an army without a table.
  const auto hasTable = [](const CArmy& army) { return army.m_pFixLand; };

  Group("所属");
  Text("名称", &CArmy::m_strName, 28);
  Choice("国籍", &CArmy::m_nNationality, NationalityNames);
  Choice("軍タイプ", &CArmy::m_nType, ArmyTypeNames, 16);
  Choice("大隊タイプ", &CArmy::m_nBattalionType, BattalionTypeNames, 16);

  Group("配置");
  Link("現在位置", &CArmy::m_pBase, AnyBases, 18);
  Link("指定位置", &CArmy::m_pDesignatedBase, AnyBases, 18);
  Link("進攻ルート", &CArmy::m_pRute, All<&CKavrelDoc::GetArmyRuteArray>, 28);
  Link("補充対象", &CArmy::m_pReplenished, All<&CKavrelDoc::GetArmyArray>, 28);

  Group("物資");
  for (const auto& [nMaterial, pszName] : ArmySupplies) {
    Label(pszName);
    Number("整備済み", AmountOf(&CArmy::m_Ready, nMaterial), 7).Beside();
    Number("未整備", AmountOf(&CArmy::m_Used, nMaterial), 7).Beside();
  }

  Group("現有戦力");
  Link("定数表", &CArmy::m_pFixLand, All<&CKavrelDoc::GetFixLandArray>, 28);
  Rows(LandListColumns(), 14, [](const CArmy& army) { return FormatEntries(army.m_LandList); });
  Button("戦力編集", [this](CArmy& army) { CLandListEditDlg(GetTopWindow(), army.m_LandList).DoModal(); });
  Button("クリア", [](CArmy& army) { army.m_LandList.RemoveAll(); });
  Button("定数表参照", [this](CArmy& army) { EditFixLand(GetTopWindow(), *army.m_pFixLand, true); }).Needs(hasTable);
  Button("現ターンを使ってユニット初期化", [](CArmy& army) {
    FillArmyFromTable(army, ActiveDoc().GetSinarioHeader().m_nDate);
  }).Needs(hasTable);
}
