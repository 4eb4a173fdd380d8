#include "doc/map_queries.h"

#include "data/world/base.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"

void MarkRailLinksToTokyo(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) p->m_bRailLinked = p->m_bRailMark = false;
  CBase* pTokyo = doc.GetBaseArray().FindByName("東京");
  if (!pTokyo) return;
  pTokyo->m_bRailLinked = true;
  doc.GetTrainArray().MarkRailLinked(*pTokyo);
}
