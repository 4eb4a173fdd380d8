/*
 * Lays out three record forms: aircraft categories, land weapon blocks and the tables of fixed
 * numbers. The first two hold lists of links into the document's arrays; the third leaves its
 * contents to a dialog of its own.
 */
#include "editor/type_line_editors.h"

#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "editor/fix_land_dialog.h"

void CAirCategoryEditor::MakeTable() {
  Group("カテゴリ");
  Text("名称", &CAirCategory::m_strName, 28);
  Choice("タイプ", &CAirCategory::m_nKind, AirCategoryKindNames, 8);
  Group("航空機リスト");
  Links("航空機", &CAirCategory::m_aTypes, All<&CKavrelDoc::GetAirArray>, 12).FilledBy("挿入");
}

void CLandBlockEditor::MakeTable() {
  Group("系列");
  Text("名称", &CLandBlock::m_strName, 28);
  Group("陸戦兵器リスト");
  Links("陸戦兵器", &CLandBlock::m_aWeapons, All<&CKavrelDoc::GetLandArray>, 12).FilledBy("挿入");
}

void CFixLandEditor::MakeTable() {
  Group("定数表");
  Text("名称", &CFixLand::m_strName, 28);
  Button("定数表の編集", [this](CFixLand& table) { EditFixLand(GetTopWindow(), table, false); });
  // Works on all tables with 英 in their name, not just the one shown. Entering turn 100 sets their
  // stage keys from 105; cancelling the question changes nothing.
  Command("英国参戦時テスト", [this] {
    int nTurn = 0;
    if (!AskForTurn(nTurn)) return;
    ChangeOrTell([&] {
      for (CFixLand* p : ActiveDoc().GetFixLandArray())
        if (p->m_strName.find("英") != std::string::npos) p->SetStageKeys(nTurn + 5);
    });
  });
}
