// Bases: copies, links and stored form.
#include "data/world/base.h"

#include "data/world/weather.h"
#include "doc/links.h"
#include "platform/text.h"

CBase::CBase() : CBasePoint(EPointKind::kBase) {}
CBase::~CBase() = default;

// A field added to CBaseState is copied by the assignment without further work, while one added to
// CBase or CBasePoint needs its own line here. The search marks and the remembered aircraft order
// stay those of the target.
void CBase::Copy(const CBase& other) {
  m_strName = other.m_strName;
  m_ptPos = other.m_ptPos;
  m_nSide = other.m_nSide;
  static_cast<CBaseState&>(*this) = other;
}

// Runs after loading and also when a single record is forgotten. Each link that a base holds,
// directly or within its lists, summary and dock, has to be passed on here, so a new link field
// needs a line too.
void CBase::FixupLinks(const CArchive& ar) {
  for (auto& link : m_pAdjacentBase) FixUpLinks(ar, link);
  for (auto& link : m_pAirCategory) FixUpLinks(ar, link);
  FixUpLinks(ar, m_pPatrolAir);
  FixUpAnyBase(ar, m_pLinkedBase);
  for (auto* pBases : {&m_aFirstClassBases, &m_aSecondClassBases}) {
    for (CLink<CBase>& link : *pBases) FixUpLinks(ar, link);
    // This has to follow the fixing, which can leave a link empty. The two sector lists thus hold
    // no empty links afterwards, unlike the fixed arrays above, where an empty place is normal.
    std::erase_if(*pBases, [](const CLink<CBase>& link) { return !link; });
  }
  for (CAirList* pAirs : {&m_AirList, &m_Summary.m_AirList}) pAirs->FixupLinks(ar);
  for (CLandList* pLands : {&m_LandList, &m_Summary.m_LandList}) pLands->FixupLinks(ar);
  if (m_Dock) m_Dock->FixupLinks(ar);

  // These are not stored: they forget with the others and end when the records are replaced.
  if (ar.IsLoading()) {
    m_Rutes.RemoveAll();
  } else if (ar.GetForgotten()) {
    m_Rutes.Remove(static_cast<const CRute*>(ar.GetForgotten()));
  }
}

// The order tells the record's history: what came later stands further down.
void CBase::Serialize(CArchive& ar) {
  // SinceOrKeep leaves a field alone if the file is too old to hold it. Without this reset such a
  // field would keep what the base held before loading instead of its default.
  if (ar.IsLoading()) static_cast<CBaseState&>(*this) = CBaseState();
  CBasePoint::Serialize(ar);
  // Version 44 held a number more and is only read. The next one is 45.
  CStoredForm form(ar, ar.IsLoading() ? 44 : 43);
  {
    // The limit lasts until the end of this block, so the fields read further down are not held to
    // it.
    const CNumberLimit limit(ar, 9999);  // what is mined and made is multiplied with percentages
    form(m_nResourceKind, m_nMiningAmount, m_nFactoryKind, m_nProductionPower);
  }
  form.Reserved(2);
  form(m_AirList, m_ptPortOutside);
  // Versions 1 to 17 held routes here. The call has to stay in this place, or all that follows in
  // those old files would be read from the wrong position.
  form.Dropped<CRuteArray>(1, 17);
  form(m_nSeaMines, m_nLandMines);
  form.SinceOrKeep(2, m_nPortSize, m_nRegion);
  form.SinceOrKeep(3, m_StockNotMoved, m_StockMoved);
  form.SinceOrKeep(4, m_KeepMaterial);
  // Road class and neighbour alternate in the file, one pair for each of the four places; two
  // separate loops would change the format.
  for (size_t i = 0; i < m_pAdjacentBase.size(); ++i) form.SinceOrKeep(5, m_nRoadClass[i], m_pAdjacentBase[i]);
  form.SinceOrKeep(6, m_nCitySize, m_nTerrain, m_nPublicOrder);
  form.SinceOrKeep(7, m_nCivilLevel);
  if (form.Has(8)) {
    form.Reserved(7);
    form(m_Summary.m_AirList, m_Summary.m_LandList, m_LandList, m_Summary.m_StockNotMoved, m_Summary.m_StockMoved);
  }
  if (form.Has(9)) {
    form(m_strArmyHQ, m_nLandArea, m_nEntrenchment, m_Summary.m_nEntrenchment, m_nLastReconnaissance, m_bPortTraffic);
    form.Reserved();
  }
  form.SinceOrKeep(10, m_nAirfieldCapacity);
  form.SinceOrKeep(11, m_nFactoryRate, m_nMiningRate);
  form.SinceOrKeep(12, m_ptProductionScreen);
  form.SinceOrKeep(13, m_bExpanding, m_bMiningExpanding);
  if (form.Has(14)) {
    bool bDock = m_Dock.has_value();
    form(bDock);
    // The flag comes first and tells whether a dock follows. On loading, m_Dock is empty after the
    // reset above, so emplace makes the dock that is then filled; on saving, the existing one is
    // written.
    if (bDock) form(m_Dock ? *m_Dock : m_Dock.emplace());
  }
  form.SinceOrKeep(15, m_nEngineerMission);
  // The targets joined the format at different times: this one with version 16, those for airfield
  // and land mines with 35. That is why they are not handled in one loop.
  form.SinceOrKeep(16, m_aEngineeringTargets[kBuildEntrenchment]);
  form.SinceOrKeep(17, m_strSortName);
  form.SinceOrKeep(19, m_nPatrolMode, m_nPatrolRange, m_pPatrolAir, m_nArmyMorale);
  form.SinceOrKeep(20, m_bPatrol);
  form.SinceOrKeep(21, m_nMobilisation);
  form.SinceOrKeep(22, m_bOffMap);
  form.SinceOrKeep(23, m_Summary.m_Ships);
  form.SinceOrKeep(24, m_Summary.m_nAirfieldCapacity);
  form.SinceOrKeep(25, m_aAirEstablishment);
  form.SinceOrKeep(26, m_nBaseType, m_bUsTarget);
  form.SinceOrKeep(27, m_pAirCategory);
  form.SinceOrKeep(28, m_nAppearanceKind);
  form.SinceOrKeep(29, m_pLinkedBase);
  form.SinceOrKeep(30, m_nClimateZone);
  form.SinceOrKeep(31, m_bFlyingBoatRelay);
  // Versions 32 to 38 held one more list of bases. It is read into a throwaway list only to get
  // past it: a file of version 38 takes this path, one of 39 does not.
  if (ar.IsLoading() && form.Has(32) && !form.Has(39)) {
    std::vector<CLink<CBase>> unused;
    ar.List(unused);
  }
  form.SinceOrKeep(33, m_bFactoryExpanded, m_bFactoryExpandedAgain, m_bMiningExpanded, m_bMiningExpandedAgain);
  if (form.Has(34)) {
    form(m_bSectorCentre, m_nSector);
    ar.List(m_aFirstClassBases);
  }
  form.SinceOrKeep(35, m_aEngineeringTargets[kBuildAirfield], m_aEngineeringTargets[kLayLandMines]);
  form.SinceOrKeep(36, m_nInterceptionRadius, m_ptInterceptionCentre);
  if (form.Has(37)) ar.List(m_aSecondClassBases);
  form.Dropped<CRuteArray>(38, 38);
  form.SinceOrKeep(40, m_Summary.m_nProductionPower);
  if (form.Has(40)) form.Reserved();
  form.SinceOrKeep(41, m_bReconnaissanceDue);
  if (form.Has(42)) form.Reserved();
  if (form.Has(43)) form.Reserved(2);
  form.Dropped<int>(44, 44);

  // Several of these numbers serve as table indexes later, as in FormatResource and FormatFactory.
  // The second argument is a count, one more than the highest valid value.
  ar.LimitKind(m_nRegion, kRegionCount);
  ar.LimitKind(m_nCitySize, kCitySizeCount);
  ar.LimitKind(m_nTerrain, kTerrainCount);
  ar.LimitKind(m_nLandArea, kLandAreaCount);
  ar.LimitKind(m_nPortSize, kPortSizeCount);
  ar.LimitKind(m_nResourceKind, kMaterialCount, kNoResource);
  ar.LimitKind(m_nFactoryKind, kFactoryKindCount, kNoFactory);
  ar.LimitKind(m_nMobilisation, kMobilisationCount, kNormalMobilisation);
  // kNoEngineerMission is itself a valid value and the last one, hence the + 1; kImpassableRoad
  // below is treated alike, which allows road classes 0 to 5.
  ar.LimitKind(m_nEngineerMission, kNoEngineerMission + 1, kNoEngineerMission);
  ar.LimitKind(m_nPatrolMode, 2, kNormalPatrol);
  for (int* pPercent : {&m_nCivilLevel, &m_nPublicOrder}) ar.LimitKind(*pPercent, 101, 100);
  // The rates go up to 200 percent, while the levels above end at 100.
  for (int* pPercent : {&m_nMiningRate, &m_nFactoryRate}) ar.LimitKind(*pPercent, 201, 100);
  ar.LimitKind(m_nClimateZone, CWeather::kAreaCount, -1);
  for (int& nClass : m_nRoadClass) ar.LimitKind(nClass, kImpassableRoad + 1);
}

// ---- lines of lists and windows

std::string CBase::FormatResource() const {
  // Besides keeping -1 from being used as an index, this gives eight and four dashes, the widths
  // of the format below, so that the columns of a list line up.
  if (m_nResourceKind == kNoResource) return "--------:----";
  return Format("%-8s:%4d", MaterialNames[m_nResourceKind], m_nMiningAmount);
}

std::string CBase::FormatFactory() const {
  // The number shown is the production power, without the factory rate or the civil level applied.
  if (m_nFactoryKind == kNoFactory) return "--------:----";
  return Format("%-8s:%4d", ShortFactoryNames[m_nFactoryKind], m_nProductionPower);
}
