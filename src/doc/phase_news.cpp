/*
 * Gathers the news of a phase in a single history entry, which is opened on first need and closed
 * when the phase ends. It also copies the recording settings into a scenario header.
 */
#include "doc/phase_news.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "ui/settings.h"

CHistory* GetPhaseNews(CKavrelDoc& doc, EHistoryKind nKind) {
  CHistoryArray& history = doc.GetHistoryArray();
  CHistory* const pOpen = history.GetOpenEntry();
  // While an entry is open its own kind stands and nKind is ignored; the kind matters just for the
  // first caller.
  return pOpen ? pOpen : history.AddEntry(nKind);
}

void ClosePhaseNews(CKavrelDoc& doc) {
  // A phase that opened no entry has nothing to close, so this may be called regardless.
  if (doc.GetHistoryArray().GetOpenEntry()) doc.GetHistoryArray().CloseEntry();
}

void TakeOverHistorySettings(CSinarioHeader& header) {
  header.m_bHistoryRecording = GBLHISTORYRECORD;
  header.m_nLandBattleRecord = GILANDBATTLERECORDLEVEL;
  header.m_nBombingRecord = GIBOMBINGRECORDLEVEL;
  header.m_nSinkingRecord = GISHIPDEADRECORDLEVEL;
  header.m_nCommissionRecord = GISHIPBUILDRECORDLEVEL;
  header.m_bProductionHistory = GBLPRODUCTRECORD;
}
