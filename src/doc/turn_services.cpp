/*
 * Sets the army morale of the bases: by base and scenario date when the variable-morale setting is
 * on, otherwise a flat 4.
 */
#include "doc/turn_services.h"

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/terrain.h"

void ResetArmyMorale(CKavrelDoc& doc) {
  constexpr int kUsual = 4;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (CBase* p : doc.GetBaseArray())
    p->m_nArmyMorale = header.IsOn(kSetVariableBaseMorale) ? GetArmyMoraleForDate(*p, header.m_nDate) : kUsual;
}
