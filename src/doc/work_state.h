// What the operation in progress keeps between its steps, by subject. None of it is saved. It starts anew with each
// campaign and forgets a record before that goes, because nearly all of it refers to the campaign's records.
//
// Include the header of the subject: with doc/work/plot_work.h, `doc.Work().m_pPlot->m_bPlotting`.
//
// A single base, fleet or ship is held in a CRef, which reads as null once the record is gone. A field of another
// kind that refers to records is named in its subject's Forget.
#pragma once

#include <memory>

class CArchive;

struct CWorkState {
  CWorkState();
  ~CWorkState();

  const std::unique_ptr<struct CTurnWork> m_pTurn;
  const std::unique_ptr<struct CMapWindowWork> m_pMapWindows;
  const std::unique_ptr<struct CMapDisplayWork> m_pMapDisplay;
  const std::unique_ptr<struct CScaleWork> m_pScale;
  const std::unique_ptr<struct CVoyageWork> m_pVoyage;
  const std::unique_ptr<struct CPlotWork> m_pPlot;
  const std::unique_ptr<struct CSightingWork> m_pSightings;
  const std::unique_ptr<struct CTransportWork> m_pTransport;
  const std::unique_ptr<struct CAirMissionWork> m_pAirMission;
  const std::unique_ptr<struct CLandOperationWork> m_pLandOperation;

  // The archive is CArchive::Forgetting.
  void Forget(CArchive& ar);
};
