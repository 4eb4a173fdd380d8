/*
 * Edits the document's forces: what they are, where they stand, their orders, patrols and special
 * missions. MakeTable binds the rows to members of CForce and ends with AddCommands, whose buttons
 * clear the current force's route or run the helpers at the top, which work on the active
 * document. Forces are added, deleted and swapped through the document, not in the bare array.
 */
#include "editor/force_editor.h"

#include "allies/convoys.h"
#include "data/forces/ship_array.h"
#include "doc/ship_removal.h"
#include "editor/targets.h"

namespace {

// "邪魔な潜水隊を移動": forces that were never placed.
void PlaceStrayForces() {
  // Without this base nothing is moved. A force that has either a link or a set position counts as
  // placed and is left alone.
  CBase* const pHawaii = ActiveDoc().GetBaseArray().FindByName("ﾊﾜｲ");
  for (CForce* p : ActiveDoc().GetForceArray())
    if (pHawaii && !p->m_pLink && !p->m_ptPos.IsSet()) p->m_pLink = pHawaii;
}

// The Allied forces that the submarines' special missions meet, each at its off-map base.
void AddMissionTargets() {
  CKavrelDoc& doc = ActiveDoc();
  for (const CSeaForce& row : kSeaForces) {
    // Adds one force for each row of kSeaForces, on top of those that the document already has.
    CForce& force = doc.AddForce();
    force.m_strName = row.pszName;
    force.m_pLink = doc.GetOffMapBase(row.area);
    force.m_nSide = kSideAllies;
  }
}

}  // namespace

// DeleteForce wants the force itself, so the index is turned into one first.
CForceEditor::CForceEditor()
    : CRecordEditor({All<&CKavrelDoc::GetForceArray>, [] { ActiveDoc().AddForce(); },
                     [](int i) { DeleteForce(ActiveDoc(), ActiveDoc().GetForce(i)); },
                     [](int i, int j) { ActiveDoc().SwapForces(i, j); }}) {}

void CForceEditor::MakeTable() {
  Group("部隊");
  Text("名称", &CForce::m_strName, 22);
  constexpr const char* kKinds[] = {"潜水隊", "艦隊"};
  Choice("種別", &CForce::m_bFleet, kKinds, 8);
  Choice("勢力", &CForce::m_nSide, std::initializer_list{"日本軍", "連合軍"}, 8);
  Text("司令部", &CForce::m_strHeadquarters, 22);
  Number("士気値", &CForce::m_nMorale, 3).In(0, CForce::kMaxMorale);
  Fact("所属艦", [](const CForce& force) { return Format("%d隻", force.GetShips().GetSize()); }).Beside();
  Button("最長名", [](CForce& force) { force.m_strName = std::string(18, '9'); });

  Group("位置");
  Link("現在地", &CForce::m_pLink, Points, 20, "洋上");
  Number(
      "現在座標", [](CForce& force) -> int& { return force.m_ptPos.x; }, 8, kUnsetPoint.x);
  Number(
      "Ｙ", [](CForce& force) -> int& { return force.m_ptPos.y; }, 8, kUnsetPoint.y)
      .Beside();
  Link("出港地", &CForce::m_pDeparture, Points, 20);
  Link("目的地", &CForce::m_pDestination, Points, 20);
  Choice("移動方法", &CForce::m_nVoyageMode, VoyageModeNames, 26);

  Group("行動");
  Check("海上作戦", &CForce::m_bSeaOperationDone);
  Check("陸上作戦", &CForce::m_bLandOperationDone).Beside();
  Check("オプション昼戦指定", &CForce::m_bDayBattle);
  Check("オプション之字運動指定", &CForce::m_bZigzag);
  Check("オプション水上移動", &CForce::m_bSurfaced);
  Check("オプション出港前哨戒", &CForce::m_bPatrolBeforeDeparture);
  Check("燃料補充艦隊", &CForce::m_bRefuellingFleet);

  Group("哨戒・発見");
  Check("通常哨戒", &CForce::m_bNormalPatrol);
  Check("被偵察", &CForce::m_bReconnoitred).Beside();
  Number("哨戒半径", &CForce::m_nPatrolRadius, 5);
  Unit("km");
  Check("発見ステータス", &CForce::m_bDetected);
  Check("発見メッセージを表示した", &CForce::m_bDetectionMessage);

  Group("特殊任務");
  // Shared and captured by value, so the names live as long as the row that lists them, past the
  // end of MakeTable.
  const auto pStates =
      std::make_shared<const std::vector<std::string>>(std::begin(SpecialMissionNames), std::end(SpecialMissionNames));
  // A negative state is no entry of the list, so it is shown as the first one; the member keeps
  // its value until something is picked.
  Pick(
      "特殊任務ルート位置", [=] { return pStates; },
      [](const CForce& force) { return std::max(force.m_nMissionState, 0); },
      [](CForce& force, int i) { force.m_nMissionState = i; }, 12);
  Number("特殊任務ルート位置番号", &CForce::m_nMissionLegs, 4, -1);

  AddCommands();
}

void CForceEditor::AddCommands() {
  Change("航路プロットデータクリア", [this] {
    // With no current force there is nothing to clear.
    if (CForce* const pForce = GetCurrentRecord()) pForce->ClearRute();
  });
  Change("邪魔な潜水隊を移動", PlaceStrayForces);
  Command("潜水艦特殊任務用連合軍艦隊データ初期設定", AddMissionTargets);
}
