/*
 * Sets the order in which the nations act around the player's turn. BeginDiplomacy lets each one
 * come forward through Approach, and FinishDiplomacy draws the conclusions through Conclude from
 * what was left unanswered. Both work on the nations in the document, and both leave them out if
 * HasDiplomacy says that there are none.
 */
#include "diplomacy/diplomacy.h"

#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "diplomacy/aid.h"
#include "diplomacy/governments.h"
#include "diplomacy/mediation.h"
#include "diplomacy/peace.h"
#include "diplomacy/soviet_border.h"
#include "diplomacy/trade.h"
#include "diplomacy/treaties.h"
#include "diplomacy/war_entries.h"
#include "doc/kavrel_doc.h"

namespace {

// What each nation does before the player's turn and after it.
void Approach(CKavrelDoc& doc, int nNation, CStage& stage) {
  CountWithdrawal(doc, nNation, stage);
  if (nNation == kNationSovietUnion) WatchSovietBorder(doc, stage);
  HearPeaceRequest(doc, nNation, stage);
  HearFoundingRequest(doc, nNation, stage);
  // This comes before the request for aid, so that a government that falls now doesn't ask for
  // anything.
  DissolveLostGovernment(doc, nNation, stage);
  HearAidRequest(doc, nNation, stage);
}
void Conclude(CKavrelDoc& doc, int nNation, CStage& stage) {
  DropPeaceRequest(doc, nNation, stage);
  LetNeutralChoose(doc, nNation, stage);
  PunishRefusedAid(doc, nNation, stage);
  DropFoundingRequest(doc, nNation, stage);
}

}  // namespace

bool HasDiplomacy(CKavrelDoc& doc) { return doc.GetNationalCount() >= kNationCount; }

void BeginDiplomacy(CKavrelDoc& doc, CStage& stage) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  MovePrices(header);
  // Prices and war flags are dealt with before the check below, so they also move in a game
  // without a full set of nations.
  for (CNational* p : doc.GetNationalArray()) p->ClearWarFlags();
  if (!HasDiplomacy(doc)) return;
  OfferNomonhanTruce(doc);
  for (const int n : {kNationSovietUnion, kNationBritain, kNationChina, kNationAustralia, kNationManchukuo,
                      kNationIndochina, kNationThailand, kNationFreeIndia})
    Approach(doc, n, stage);
  // Each month another one of these comes first.
  const size_t nFirst = CDays(header.m_nDate).m_nMonth - 1;
  // HearFoundingRequest lets only one of these states have an open request, so the first in line
  // has the advantage. Month 1 starts at index 0, month 2 at index 1, and so on, wrapping round at
  // the end.
  for (size_t i = 0; i < kNewStates.size(); ++i) Approach(doc, kNewStates[(nFirst + i) % kNewStates.size()], stage);
  ReportMediation(doc, stage);
}

void FinishDiplomacy(CKavrelDoc& doc, CStage& stage) {
  // After the end of the game nobody draws conclusions any more, and the train sections stay as
  // they are too.
  if (doc.GetSinarioHeader().GetGameEndState() != kGameGoesOn) return;  // by peace with America, just now
  if (HasDiplomacy(doc)) {
    LetUsaChoose(doc, stage);
    for (const int n : {kNationSovietUnion, kNationBritain, kNationChina, kNationManchukuo, kNationIndochina,
                        kNationDutchIndies, kNationThailand, kNationAustralia, kNationFreeIndia, kNationBurma,
                        kNationMalaya, kNationIndonesia, kNationPhilippines})
      Conclude(doc, n, stage);
    EndMediation(doc, stage);
    TightenEmbargo(doc, stage);
  }
  // Needed with or without nations, so it stands outside the check.
  doc.GetTrainArray().RemoveCrossSideSections();
}
