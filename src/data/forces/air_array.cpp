#include "data/forces/air_array.h"

void CAirArray::ClearTurnProduction() {
  for (CAir* p : *this) p->m_nTurnProduction = 0;
}

void CAirArray::FillStocks() {
  for (CAir* p : *this) p->m_nStock = 999999;
}

void CAirArray::ScaleAlliedDevelopment(int nTurn, int nLevel) {
  const double fFactor = nLevel == 0 ? 1.2 : nLevel == 2 ? 0.8 : 1;
  for (CAir* p : *this) {
    if (p->IsJapanese()) continue;
    if (p->m_nRequiredPoints < nTurn) {
      p->m_nDevelopmentState = CAir::kProducible;
      continue;
    }
    for (int* pTurn : {&p->m_nRequiredPoints, &p->m_nObsoleteTurn})
      *pTurn = nTurn + static_cast<int>((*pTurn - nTurn) * fFactor);
  }
}
