/*
 * Gives the ships of a battle fixed places, turns them into marks and draws these as silhouettes
 * with names. The places are dealt out once, in the constructor; later a ship can only leave its
 * place. Load has to run before Draw, which picks the strip by damage and the row by the ship's
 * picture.
 */
#include "combat/naval/battle_line.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/text.h"

namespace {

// Empty places are null.
CShipArray LayOutSlots(const CShipArray& ships) {
  // Categories 0 and 2 share the first group and fill it in the order of the list.
  constexpr int kGroupOfCategory[] = {0, 1, 0, 2};
  int aPlaced[3]{};
  CShipArray slots;
  for (int i = 0; i < kBattlePlaces; ++i) slots.Add(static_cast<CShip*>(nullptr));
  for (CShip* p : ships) {
    const int nGroup = kGroupOfCategory[p->m_pClass->GetShipCategory()];
    // Ships beyond kBattleGroup in their group get no place and so are never drawn.
    if (aPlaced[nGroup] < kBattleGroup) slots.SetAt(nGroup * kBattleGroup + aPlaced[nGroup]++, p);
  }
  return slots;
}

}  // namespace

CBattleLine::CBattleLine(const CShipArray& ships, EBattleLine line, bool bSubmerged)
    : m_slots(LayOutSlots(ships)), m_line(line), m_bSubmerged(bSubmerged) {}

void CBattleLine::Remove(const CShip& ship) {
  // The place is emptied rather than removed, so the other ships don't move up. A ship without a
  // place is ignored.
  if (const int i = FindPlace(ship); i >= 0) m_slots.SetAt(i, nullptr);
}

std::vector<CShipMark> CBattleLine::GetMarks() const {
  std::vector<CShipMark> marks;
  for (int i = 0; i < m_slots.GetSize(); ++i) {
    const CShip* const pShip = m_slots[i];
    if (!pShip) continue;
    const CClass& shipClass = *pShip->m_pClass;
    CShipMark& mark = marks.emplace_back();
    mark.place = BattlePlace(m_line, i);
    mark.nDamage = pShip->GetDamageLevel();
    // A negative number becomes 0, for which Draw shows no silhouette.
    mark.nPicture = std::max(m_bSubmerged ? shipClass.m_nSubmergedPicture : shipClass.m_nSmallPicture, 0);
    // Other ships keep an empty name.
    if (shipClass.GetShipCategory() != kCategoryMajor) continue;
    mark.namePlace = BattleName(m_line, i);
    mark.strName = pShip->GetName();
  }
  return marks;
}

void CSilhouettes::Load(bool bMirrored) {
  // One strip for each damage level, where level 0 is the file with number 1.
  for (size_t i = 0; i < m_aStrips.size(); ++i) {
    m_aStrips[i] = LoadPicture(Format("miniship%d.bmp", static_cast<int>(i) + 1));
    if (bMirrored) m_aStrips[i].Mirror();
  }
}

void CSilhouettes::Draw(CCanvas& canvas, const CBattleLine& line) const {
  for (const CShipMark& mark : line.GetMarks()) {
    // Pictures count from 1 down the strip, so number 3 begins two heights below the top.
    if (mark.nPicture > 0)
      canvas.DrawKeyed(m_aStrips[mark.nDamage],
                       CRect::At(0, (mark.nPicture - 1) * kShipSilhouette.cy, kShipSilhouette.cx, kShipSilhouette.cy),
                       mark.place.TopLeft());
    canvas.Text(mark.namePlace.Moved(1, 1), mark.strName, FontGothic14, kBlack, kCenter);  // for pale seas
    canvas.Text(mark.namePlace, mark.strName, FontGothic14, kWhite, kCenter);
  }
}
