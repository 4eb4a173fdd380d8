#include "doc/phase_news.h"

#include "doc/kavrel_doc.h"

CHistory* GetPhaseNews(CKavrelDoc& doc, EHistoryKind nKind) {
  CHistoryArray& history = doc.GetHistoryArray();
  CHistory* const pOpen = history.GetOpenEntry();
  return pOpen ? pOpen : history.AddEntry(nKind);
}

void ClosePhaseNews(CKavrelDoc& doc) {
  if (doc.GetHistoryArray().GetOpenEntry()) doc.GetHistoryArray().CloseEntry();
}
