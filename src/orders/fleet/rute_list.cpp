#include "orders/fleet/rute_list.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/data_files.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/voyage_choice.h"
#include "ui/data_watcher.h"

CRuteArray ListRutes(CKavrelDoc& doc, bool bByEnd) {
  CRuteArray found;
  for (const CBase* pBase : doc.GetBaseArray())
    for (CRute* pRute : doc.GetRuteArray())
      if ((bByEnd ? pRute->m_pEnd : pRute->m_pStart) == pBase) found.Add(pRute);
  return found;
}

bool CanDeleteRute(CKavrelDoc& doc, const CRute& rute) { return doc.GetForceArray().CountOnRute(&rute) == 0; }

bool HasLostPort(const CRute& rute) { return (rute.m_pStart && !rute.m_pStart->IsOwn()) || EndsOffForeignPort(rute); }

bool LoadRuteSet(CKavrelDoc& doc, const std::string& strPath) {
  if (!LoadDataFile(doc, kRuteFile, strPath)) return false;
  doc.GetForceArray().CancelJapaneseRuteVoyages();
  NotifyDataChanged(kForceChanged);
  return true;
}
