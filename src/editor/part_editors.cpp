/*
 * Lays out the forms for engines and chassis. Each MakeTable first declares the fields that the
 * player sees too, many of them locked to him, and returns early in his mode, so that the internal
 * values and the commands over all records exist only in the full editor.
 */
#include "editor/part_editors.h"

#include "data/forces/land.h"

void CEngineEditor::MakeTable() {
  Group("発動機");
  // Locked fields are closed to the player alone; the full editor can still change them.
  Text("名称", &CEngine::m_strName).Locked();
  Choice("メーカー", &CEngine::m_nMaker, EngineMakerNames, 18).Locked();
  Choice("種別", &CEngine::m_nKind, EngineKindNames).Locked();
  Number("完成度", &CEngine::m_nCompletion, 3).Locked();
  Unit("%");
  if (!IsPlayer()) Number("出力", &CEngine::m_nOutput, 5);

  Group("生産（10倍値）");
  const auto isJapanese = [](const CEngine& engine) { return engine.IsJapanese(); };
  Number("鉄", &CEngine::m_nIron, 4).In(1, 900).InTens().Needs(isJapanese);
  Number("工数", &CEngine::m_nManHours, 4).In(1, 900).InTens().Needs(isJapanese);
  if (!IsPlayer()) Number("ストック", &CEngine::m_nStock, 6);

  Group("開発");
  Choice("開発状態", &CEngine::m_nState, DevelopmentStateNames).Locked();
  // In the player's mode the form ends here, without the commands below.
  if (IsPlayer()) return;
  Number("開発順", &CEngine::m_nOrder, 4, -1);
  Number("開発期間", &CEngine::m_nPeriod, 5);
  Number("開発ポイント", &CEngine::m_nPoints, 5);
  Check("致命的欠陥の発見", &CEngine::m_bFatalFlaw);
  Check("実用化可能メッセージ表示", &CEngine::m_bReadyMessage);

  Change("全部生産可能", [] {
    for (CEngine* p : ActiveDoc().GetEngineArray()) p->m_nState = kEngineInProduction;
  });
  Change("工数値を２倍にする", [] {
    // Capped so that the result keeps to four digits: 4000 becomes 8000, but 6000 becomes 9990
    // instead of 12000.
    for (CEngine* p : ActiveDoc().GetEngineArray()) p->m_nManHours = std::min(2 * p->m_nManHours, 9990);
  });
}

bool CChassisEditor::IsOpenToPlayer(const CChassis& chassis) const {
  // Asks the land types, since a chassis itself doesn't know whether a type built on it is in
  // production.
  return ActiveDoc().GetLandArray().IsChassisInProduction(&chassis);
}

void CChassisEditor::MakeTable() {
  Group("シャーシ");
  Text("名称", &CChassis::m_strName).Locked();
  Check("日本軍生産許可", &CChassis::m_bPermitted).Locked();

  Group("生産（10倍値）");
  Number("鉄", &CChassis::m_nIron, 4).In(1, 900).InTens();
  Number("生産コスト", &CChassis::m_nCost, 4).Called("工数").In(1, 900).InTens();
  if (IsPlayer()) return;
  Number("国家備蓄", &CChassis::m_nStock, 6);

  Change("国家備蓄１０００", [] {
    for (CChassis* p : ActiveDoc().GetChassisArray()) p->m_nStock = 1000;
  });
  Change("鉄所期値設定", [] {
    for (CChassis* p : ActiveDoc().GetChassisArray()) p->m_nIron = 1;
  });
}
