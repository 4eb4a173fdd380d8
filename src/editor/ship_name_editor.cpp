/*
 * Edits the list of ship names and keeps the numbers that point into it right. Since a name is
 * known by its position, removing or swapping entries must also go through all holders of such
 * numbers, and both functions do this before they touch the list. The editor hands these functions
 * to its base class, so its own removals and swaps take the same path.
 */
#include "editor/ship_name_editor.h"

#include "data/forces/ship_array.h"
#include "doc/campaign.h"
#include "platform/trace.h"
#include "ui/question.h"

namespace {

// Every number of a name that the campaign holds.
template <class Change>
void ForNameIds(CKavrelDoc& doc, Change change) {
  // The change gets each number by reference and edits it in place. The snapshot and the schedules
  // hold positions in the same list; if one were left out, its numbers would point to other names
  // after a removal.
  for (CShip* p : doc.GetShipArray()) change(p->m_nNameId);
  for (CShip* p : doc.Campaign().m_Snapshot.m_aShips) change(p->m_nNameId);
  for (CCPUShipProductArray& products : doc.Campaign().m_aCPUShipProducts)
    for (CCPUShipProduct* p : products) change(p->m_nNameId);
}

}  // namespace

void RemoveShipName(CKavrelDoc& doc, int i) {
  for (CShip* p : doc.GetShipArray())
    if (p->m_nNameId == i) {
      // The name has to be copied while the number and the list entry are still there, so this
      // loop comes before the renumbering.
      p->m_strName = p->GetName();
      p->m_nNameId = -1;
    }
  // Removing name 5 turns 7 into 6 and leaves 3 alone. Numbers from kNumberedNames upwards aren't
  // positions in the list and keep their value.
  ForNameIds(doc, [i](int& nNameId) {
    if (nNameId == i)
      nNameId = -1;
    else if (nNameId > i && nNameId < kNumberedNames)
      --nNameId;
  });
  GetShipNames().RemoveAt(i);
}

void SwapShipNames(CKavrelDoc& doc, int i, int j) {
  // Numbers and entries change places together, so each holder still has the same name afterwards.
  ForNameIds(doc, [=](int& nNameId) { nNameId = nNameId == i ? j : nNameId == j ? i : nNameId; });
  GetShipNames().Swap(i, j);
}

void TellEqualNames(const CShipNameArray& names) {
  // Starting j behind i reports each pair once; three equal names give three messages.
  for (int i = 0; i < names.GetSize(); ++i)
    for (int j = i + 1; j < names.GetSize(); ++j)
      if (names[i]->m_strName == names[j]->m_strName)
        Tell(Format("%dの「%s」と%dの「%s」が同一", i, names[i]->m_strName, j, names[j]->m_strName));
  Tell("チェック終了");
}

CShipNameEditor::CShipNameEditor()
    : CRecordEditor({[] { return CRecordArray<CShipName>(GetShipNames()); }, [] { GetShipNames().AddName(); },
                     [](int i) { RemoveShipName(ActiveDoc(), i); },
                     [](int i, int j) { SwapShipNames(ActiveDoc(), i, j); }}) {}

void CShipNameEditor::MakeTable() {
  Group("個艦名");
  Text("名前", &CShipName::m_strName, 18);
  Choice("タイプ", &CShipName::m_nCategory, ShipNameCategoryNames, 18);
  Number("使用回数", &CShipName::m_nUseCount, 4);
  Check("使用中", &CShipName::m_bInUse);

  Command("艦名チェック", [] { TellEqualNames(GetShipNames()); });
  Command("ハント型名一覧表示", [] {
    constexpr int kHunts = 16;
    for (const CShipName* p : GetShipNames())
      if (p->m_nCategory == kHunts) TraceLog(0, "  " + p->m_strName);
  });
}
