/*
 * Edits one of the campaign's ship production lists, chosen by the number given to the
 * constructor. Each entry joins a ship name and a class to a completion turn and a built flag. The
 * list is looked up by its number at each access, so the editor keeps no reference to it. Two
 * commands move completion turns in bulk.
 */
#include "editor/schedule_editor.h"

#include "data/forces/ship_class.h"
#include "data/forces/ship_name.h"
#include "data/world/days.h"
#include "doc/campaign.h"

namespace {

CCPUShipProductArray& Schedule(int nList) { return ActiveDoc().Campaign().m_aCPUShipProducts[nList]; }

// Escort carriers belong to the carrier group too, so only the type tells them apart.
bool IsCapitalShip(const CClass& type) {
  return type.GetTypeGroup() == kGroupBattleship ||
         (type.GetTypeGroup() == kGroupCarrier && type.m_nType != kEscortCarrier);
}

}  // namespace

CScheduleEditor::CScheduleEditor(int nList)
    : CRecordEditor({[nList] { return CRecordArray<CCPUShipProduct>(Schedule(nList)); },
                     [nList] { Schedule(nList).AddNew(); }, [nList](int i) { Schedule(nList).RemoveAt(i); },
                     [nList](int i, int j) { Schedule(nList).Swap(i, j); }}) {}

std::string CScheduleEditor::GetName(const CCPUShipProduct& product) const {
  const CShipName* const pName = GetShipNames().GetAt(product.m_nNameId);
  return Format("%-15s %-15s %s", pName ? pName->m_strName : "不定",
                product.m_pClass ? product.m_pClass->m_strName : "なし", CDays(product.m_nCompletion).FormatPadded());
}

void CScheduleEditor::MakeTable() {
  Group("建造");
  Pick(
      "艦名指定",
      [] {
        // Made anew at each filling, so it follows the ship names. The entry for no name must come
        // last, since its place is the count of names.
        auto pNames = std::make_shared<std::vector<std::string>>();
        for (const CShipName* p : GetShipNames()) pNames->push_back(p->m_strName);
        pNames->push_back("不定");
        return pNames;
      },
      [](const CCPUShipProduct& product) {
        // With 300 names, ids 0 to 299 are their own places; an id below 0 shows as place 300, and
        // choosing that writes back -1.
        return product.m_nNameId < 0 ? GetShipNames().GetSize() : product.m_nNameId;
      },
      [](CCPUShipProduct& product, int i) { product.m_nNameId = i < GetShipNames().GetSize() ? i : -1; }, 20);
  Link("艦型", &CCPUShipProduct::m_pClass, All<&CKavrelDoc::GetClassArray>, 20);
  Date("建造ターン", &CCPUShipProduct::m_nCompletion);
  Fact(
      "", [](const CCPUShipProduct& product) { return std::to_string(product.m_nCompletion); }, 6)
      .Beside();
  Check("建造済み", &CCPUShipProduct::m_bBuilt);
  AddCommands();
}

// Both work on the list of the United States, whichever is shown.
void CScheduleEditor::AddCommands() {
  Change("戦艦・空母（護衛除く）の完成予定を１後ろに変更", [] {
    // An unbuilt capital ship due on turn 40 moves to 41. Entries without a class are passed over
    // before the class is looked at.
    for (CCPUShipProduct* p : Schedule(0))
      if (!p->m_bBuilt && p->m_pClass && IsCapitalShip(*p->m_pClass)) ++p->m_nCompletion;
  });
  Command("米国参戦テスト", [this] {
    int nTurn = 0;
    // Giving up the turn dialog ends quietly; only a shift that changes nothing is reported.
    if (AskForTurn(nTurn)) ChangeOrTell([&] { Schedule(0).ShiftToWarStart(nTurn); });
  });
}
