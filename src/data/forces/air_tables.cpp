// The scenario's tables for the Allied air forces, the aircraft industry's records and the map layer's data.
#include <algorithm>

#include "data/forces/air_category.h"
#include "data/forces/air_graph_data.h"
#include "data/forces/air_list.h"
#include "data/forces/air_product.h"
#include "data/forces/air_rute.h"
#include "data/world/base.h"
#include "doc/links.h"
#include "platform/text.h"

// ---- CAirCategory

void CAirCategory::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  form(m_strName);
  ar.List(m_aTypes);
  // The order of these calls is the stored layout, so the kind has to stay behind the list of
  // types.
  form.Since(2, m_nKind);
  ar.LimitKind(m_nKind, kKinds);
}

void CAirCategory::FixupLinks(const CArchive& ar) { FixUpList(ar, m_aTypes); }

int CAirCategory::GetLatestProducibleIndex() const {
  // The order in the list decides what is latest: if entries 0 and 2 are producible, the result is
  // 2.
  return m_aTypes.FindLast([](const CAir& air) { return air.m_nDevelopmentState == CAir::kProducible; });
}

// ---- CAirRute

void CAirRute::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_nDistance, m_nLimit, m_pFrom, m_pTo);
}

void CAirRute::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pFrom, m_pTo); }

std::string CAirRute::GetLabel() const {
  // Either end may be null, and GetName must not be called on it then.
  const auto nameOf = [](const CBase* pBase) { return pBase ? pBase->GetName() : "なし"; };
  return nameOf(m_pFrom) + "～" + nameOf(m_pTo);
}

// ---- the aircraft industry

void CAirProduct::ResetCapacities() {
  // This sets the man-hours and does not add to them, so what was left unspent is lost.
  m_nArmyManHours = m_nArmyOutput / 10;
  m_nNavyManHours = m_nNavyOutput / 10;
  m_nEngineManHours = m_nEngineOutput / 10;
}

void CAirProduct::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  // The man-hours are stored as well, since they no longer follow from the outputs once some are
  // spent.
  form.From(1, m_nArmyOutput, m_nNavyOutput, m_nEngineOutput, m_nArmyManHours, m_nNavyManHours, m_nEngineManHours);
}

// ---- CAirGraphData

int CAirGraphData::AddBase(CBase& base) {
  CEntry& entry = m_aEntries.emplace_back();
  entry.m_pBase = &base;
  entry.m_nReadyInterceptors = base.m_AirList.CountReadyInterceptors();
  // The others are what remains of the sum, so the interceptors have to be counted first: 30 ready
  // with 12 interceptors leave 18.
  entry.m_nReadyOthers = base.m_AirList.Sum(kReady) - entry.m_nReadyInterceptors;
  entry.m_nUsedInterceptors = base.m_AirList.SumIf(kUsed, [](const CAir& air) { return air.HasInterceptEquipment(); });
  entry.m_nUsedOthers = base.m_AirList.Sum(kUsed) - entry.m_nUsedInterceptors;
  // The result is the number of list entries, not of aircraft.
  return base.m_AirList.GetListSize();
}
