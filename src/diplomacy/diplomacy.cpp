#include "diplomacy/diplomacy.h"

#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "diplomacy/aid.h"
#include "diplomacy/governments.h"
#include "diplomacy/mediation.h"
#include "diplomacy/nations.h"
#include "diplomacy/peace.h"
#include "diplomacy/soviet_border.h"
#include "diplomacy/trade.h"
#include "diplomacy/treaties.h"
#include "diplomacy/war_entries.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {

using CSteps = std::initializer_list<void (*)(CKavrelDoc&, CStage&)>;

constexpr CSteps kBeforePlayer = {
    OfferNomonhanTruce,      CountWithdrawals, WatchSovietBorder,    HearPeaceRequests,
    DissolveLostGovernments, HearAidRequests,  HearFoundingRequests, ReportMediation,
};
constexpr CSteps kAfterPlayer = {
    LetUsaChoose,         DropPeaceRequests, LetNeutralsChoose, PunishRefusedAid,
    DropFoundingRequests, EndMediation,      TightenEmbargo,
};

void Run(CSteps steps, CKavrelDoc& doc, CStage& stage) {
  if (doc.GetNationalCount() < kNationCount) return;  // a scenario without its nations
  for (const auto pStep : steps) pStep(doc, stage);
}

}  // namespace

void BeginDiplomacy(CKavrelDoc& doc, CStage& stage) {
  MovePrices(doc.GetSinarioHeader());
  for (CNational* p : doc.GetNationalArray()) p->ClearWarFlags();
  Run(kBeforePlayer, doc, stage);
}

void FinishDiplomacy(CKavrelDoc& doc, CStage& stage) {
  if (doc.GetSinarioHeader().GetGameEndState() != kGameGoesOn) return;  // by peace with America, just now
  Run(kAfterPlayer, doc, stage);
  doc.GetTrainArray().RemoveCrossSideSections();
}

std::vector<std::string> ReportDiplomacy(CKavrelDoc& doc) {
  constexpr const char* kRequests[] = {nullptr, "援助の要請", "樹立の承認", "和平交渉の要請"};
  std::vector<std::string> aLines;
  for (int i = 0; i < kForeignNations; ++i) {
    const CNational& nation = GetNation(doc, i);
    const std::string strName = GetNationName(i);
    if (const ERequest request = GetOpenRequest(nation)) aLines.push_back(strName + "　" + kRequests[request]);
    if (nation.m_nState == kFriendlyNeutral && nation.m_nWithdrawalTurns > 0)
      aLines.push_back(Format("%s　撤兵 残り%dターン", strName, nation.m_nWithdrawalTurns));
  }
  if (const std::string strBorder = DescribeWeakBorder(doc); !strBorder.empty()) aLines.push_back(strBorder);
  return aLines;
}
