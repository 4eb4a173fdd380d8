/*
 * Resets a counter on the listed types in one pass.
 */
#include "data/forces/air_array.h"

void CAirArray::ClearTurnProduction() {
  for (CAir* p : *this) p->m_nTurnProduction = 0;
}

void CAirArray::FillStocks() {
  for (CAir* p : *this) p->m_nStock = 999999;
}
