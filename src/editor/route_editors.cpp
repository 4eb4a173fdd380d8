/*
 * Builds the forms for chains of bases, air links and railway sections, and lays railways between
 * adjacent bases in bulk. The plot button hands the shown chain to the map, where clicks extend
 * the same record that the form lists. The bulk laying replaces every train, so it first has to
 * pass MayRemoveRecords.
 */
#include "editor/route_editors.h"

#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/work/map_display_work.h"
#include "editor/route_plotting.h"
#include "editor/targets.h"

void CArmyRuteEditor::MakeTable() {
  Group("ルート");
  Text("名称", &CArmyRute::m_strName, 28);
  Link("基点国家", &CArmyRute::m_pNation, All<&CKavrelDoc::GetNationalArray>, 20);

  Group("進撃ルート");
  Links("根拠地", &CArmyRute::m_aBases, All<&CKavrelDoc::GetBaseArray>, 14);
  Button("ルートプロット", [](CArmyRute& rute) { PlotArmyRoute(rute); });
  Button("ルート終端削除", [](CArmyRute& rute) { rute.RemoveLastBase(); });
}

void CAirRuteEditor::MakeTable() {
  Group("ルート");
  Link("移動元", &CAirRute::m_pFrom, All<&CKavrelDoc::GetBaseArray>, 18);
  Link("移動先", &CAirRute::m_pTo, All<&CKavrelDoc::GetBaseArray>, 18);
  Number("距離", &CAirRute::m_nDistance, 5);
  Unit("km");
  Number("機数制限", &CAirRute::m_nLimit, 3);
  Unit("％");
  // The record is ignored: this is one flag of the map display, the same whichever route is shown.
  Check("マップ表示モード", [](CAirRute&) -> bool& { return ActiveDoc().Work().m_pMapDisplay->m_bShowAirRutes; });
}

void CTrainEditor::MakeTable() {
  Group("区間");
  Link("根拠地１", &CTrain::m_pEndA, All<&CKavrelDoc::GetBaseArray>, 18);
  Link("根拠地２", &CTrain::m_pEndB, All<&CKavrelDoc::GetBaseArray>, 18);

  Command("マップにあわせた鉄道初期設定", [this] {
    // A refusal has already given its reason, so only the laying itself goes through ChangeOrTell.
    if (!MayRemoveRecords()) return;
    ChangeOrTell([] { LayRailwaysAsOnMap(ActiveDoc()); });
    Show(0);
  });
  Change("日本敷設データのクリア", [] {
    CKavrelDoc& doc = ActiveDoc();
    for (CRailwayLaying& laying : doc.GetSinarioHeader().m_RailwayLaying) laying.Clear();
    // Japanese bases still ordered to lay lose that order, else it would outlast the laying data
    // cleared above.
    for (CBase* p : doc.GetBaseArray())
      if (p->IsJapanese() && p->m_nEngineerMission == kLayRailway) p->m_nEngineerMission = kNoEngineerMission;
  });
}

// It begins where the shown one ends.
void CTrainEditor::AddRecord() {
  // After a section from A to B the new one runs from B to B until its other end is chosen. With
  // no record shown both ends are null.
  CBase* const pEnd = GetCurrentRecord() ? GetCurrentRecord()->m_pEndB.Get() : nullptr;
  CTrain& train = ActiveDoc().AddTrain();
  train.m_pEndA = train.m_pEndB = pEnd;
}

void LayRailwaysAsOnMap(CKavrelDoc& doc) {
  while (doc.GetTrainCount()) doc.RemoveTrain(doc.GetTrainCount() - 1);
  for (CBase* pBase : doc.GetBaseArray())
    for (CBase* pNeighbour : pBase->m_pAdjacentBase) {
      // A neighbour slot can be empty, and a line never joins bases of different sides.
      if (!pNeighbour || pNeighbour->m_nSide != pBase->m_nSide) continue;
      // The search runs on the live table, so it also sees sections that this loop has added.
      if (doc.GetTrainArray().FindSection(pBase, pNeighbour) >= 0) continue;
      CTrain& train = doc.AddTrain();
      train.m_pEndA = pBase;
      train.m_pEndB = pNeighbour;
    }
}
