/*
 * Shows one base as a sheet and starts the orders that can be given for it. ShowBase chooses the
 * base, and Refresh then copies what the player knows of it into members such as m_nLevel, m_airs
 * and m_lands. The list callbacks read those copies, while painting and the order checks use them
 * together with the base itself. Orders work on the base and not on the copies. A list row number
 * is an index into the matching copy, so copies and row counts must be renewed together, which
 * Refresh does.
 */
#include "info/base_data_window.h"

#include "data/forces/air_texts.h"
#include "data/forces/land_texts.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/weather.h"
#include "doc/garrisons.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "doc/work/scale_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/base_data_layout.h"
#include "info/base_list_window.h"
#include "info/info_windows.h"
#include "info/place_list_dialog.h"
#include "info/port_ships_dialog.h"
#include "orders/air/base_air_order_dialog.h"
#include "orders/air/patrol_list_dialog.h"
#include "orders/construction/construction_dialogs.h"
#include "orders/fleet/headquarters_dialogs.h"
#include "orders/logistics/base_stock_edit_dialog.h"
#include "orders/logistics/stockpile_move_dialog.h"
#include "platform/text.h"
#include "production/air_scrap_dialogs.h"
#include "production/dock_list_dialog.h"
#include "production/land_scrap_dialog.h"
#include "ui/cursor_back.h"
#include "ui/settings.h"
#include "ui/symbols.h"

namespace {

// The last three ids belong to the child lists. They report through OnNotice and therefore have no
// entry in kSpots.
enum {
  kStocks = kFirstControl,
  kShips,
  kAirOrders,
  kScrapAircraft,
  kDocks,
  kShowOnMap,
  kHQ,
  kEngineers,
  kPatrols,
  kStockpileMove,
  kDisband,
  kAircraftList,
  kLandList,
  kNeighbourList
};

constexpr CSpot kSpots[] = {{kStocks, kBaseDataStocks},
                            {kShips, kBaseDataShips},
                            {kAirOrders, kBaseDataAirOrders},
                            {kScrapAircraft, kBaseDataScrapAircraft},
                            {kDocks, kBaseDataDocks},
                            {kShowOnMap, kBaseDataOnMap},
                            {kHQ, kBaseDataHQ},
                            {kEngineers, kBaseDataEngineers},
                            {kPatrols, kBaseDataPatrols},
                            {kStockpileMove, kBaseDataStockpileMove},
                            {kDisband, kBaseDataDisband},
                            {kPreviousRecord, kBaseDataPrevious},
                            {kNextRecord, kBaseDataNext},
                            {kCloseSheet, kBaseDataClose}};

// Fills the single row that the aircraft and land lists show for a base at kBaseUnknown.
constexpr const char* kUnknownDetails = "詳細不明";

// Where the port's exit lies: one of the eight neighbouring points.
int GetPortDirection(const CBase& base) {
  // Lies one past the directions 0 to 7, so a base without a port, or with an unset exit, still
  // selects a picture of its own in DrawPictures.
  constexpr int kNone = 8;
  if (base.m_nPortSize == kNoPort || !base.m_ptPortOutside.IsSet()) return kNone;
  const int dx = base.m_ptPortOutside.x - base.m_ptPos.x, dy = base.m_ptPortOutside.y - base.m_ptPos.y;
  if (dx == 0) return dy > 0 ? 3 : 4;
  // Only the signs count, not the distance. Negative dx gives 0 to 2 and positive dx gives 5 to 7,
  // which leaves 3 and 4 to dx = 0. An exit at dx = 1, dy = 0 gives 5 + 1 = 6.
  return (dx < 0 ? 0 : 5) + (dy < 0 ? 0 : dy == 0 ? 1 : 2);
}

}  // namespace

CBaseDataView::CBaseDataView() : CSheetView("basedat1.bmp", kSpots) {}

// The lists hold no rows of their own here: they ask for text and menus by index through the
// callbacks. Refresh comes last because it refills the lists and sets the hints created above it.
void CBaseDataView::OnInitialUpdate() {
  m_neighbourList.getRow = [this](int i) { return GetNeighbourRow(i); };
  m_neighbourList.getMenu = [this](int i) { return RecordMenu(*m_aNeighbours[i]); };
  m_neighbourList.Create(*this, kNeighbourList, kBaseDataNeighbours, kBaseDataNeighbourColumns, 3);
  m_airList.getRow = [this](int i) { return GetAirRow(i); };
  // An unknown base has one placeholder row with no entry of m_airs behind it, so the level is
  // tested before the index is used.
  m_airList.getMenu = [this](int i) {
    return m_nLevel == kBaseUnknown ? CActionMenu{} : RecordMenu(*m_airs[i].m_pType);
  };
  m_airList.Create(*this, kAircraftList, kBaseDataAircraft, kBaseDataAirColumns);
  m_landList.getRow = [this](int i) { return GetLandRow(i); };
  m_landList.getMenu = [this](int i) { return GetLandMenu(i); };
  m_landList.Create(*this, kLandList, kBaseDataLandUnits, kBaseDataLandColumns);
  m_hints.Create(*this);
  m_oldMap = LoadPicture("basedat1a.bmp");
  Refresh();
}

// Asking for the base already shown changes nothing, so its selection and scroll position stay.
// CanChangeRecord can also refuse the change, and the old base then remains.
void CBaseDataView::ShowBase(CBase& base) {
  if (&base == m_pBase || !CanChangeRecord()) return;
  m_pBase = &base;
  // The old selection is a row number of the former base and would point at an unrelated type, so
  // it goes before Refresh. Scrolling to the top waits until the lists have their new row counts.
  m_airList.SetCurSel(-1);
  m_landList.SetCurSel(-1);
  Refresh();
  m_airList.SetTopIndex(0);
  m_landList.SetTopIndex(0);
}

// A null neighbour leaves the present base on the sheet.
void CBaseDataView::OnStepRecord(int nBy) {
  if (CBase* pNext = GetNeighbourBase(m_pBase, nBy)) ShowBase(*pNext);
}

// Everything is cleared first, so without a base the lists end up empty instead of keeping rows of
// an earlier one.
void CBaseDataView::Refresh() {
  m_aTexts.clear();
  m_airs.RemoveAll();
  m_lands.RemoveAll();
  m_aNeighbours.clear();
  if (m_pBase) {
    // Comes before known is built, so that the copies below are taken after any update made here.
    UpdateSeenBase(ActiveDoc(), *m_pBase);
    const CKnownBase known(ActiveDoc(), *m_pBase, GetBaseKnowledge(*m_pBase));
    m_nLevel = known.nLevel;
    m_bOutdated = known.IsOutdated();
    m_bShipsInPort = known.ships.m_nMaxSteps > 0;
    m_aTexts = GetBaseSheet(known);
    // Index 0 is the stock not moved and index 1 the moved one, which lets DrawContents use a bool
    // as the index.
    m_aStocks = {known.stockNotMoved, known.stockMoved};
    m_airs = known.airList;
    // The copy has its own order, so a row number is not a position in the base's m_LandList.
    // DisbandUnits looks the type up again for this reason.
    known.landList.CopySortedById(m_lands);
    // Empty links are skipped, so a row number in m_aNeighbours can differ from the link number in
    // the base.
    for (CBase* p : m_pBase->m_pAdjacentBase)
      if (p) m_aNeighbours.push_back(p);
    const auto aHints = GetBaseHints(known);
    for (int i = 0; i < kBaseHintCount; ++i) m_hints.SetTool(i, kBaseDataHints[i], aHints[i]);
  }
  // m_nLevel starts as kBaseUnknown, so the test for a base is needed to give no rows, not one
  // placeholder, while none is shown.
  const bool bUnknown = m_pBase && m_nLevel == kBaseUnknown;
  m_neighbourList.Refill(static_cast<int>(m_aNeighbours.size()));
  m_airList.Refill(bUnknown ? 1 : m_airs.GetListSize());
  m_landList.Refill(bUnknown ? 1 : m_lands.GetListSize());
  for (CWnd* pList : {&m_neighbourList, &m_airList, &m_landList}) pList->Invalidate();
  Invalidate();
}

// ---- lists

CListRow CBaseDataView::GetNeighbourRow(int i) const {
  CKavrelDoc& doc = ActiveDoc();
  const CBase& base = *m_aNeighbours[i];
  // m_nRoadClass is indexed by link, gaps included, so the row number i would not do here.
  const int nLink = m_pBase->IndexOfNeighbour(&base);
  const bool bRailway = doc.GetTrainArray().FindSection(m_pBase, &base) >= 0;
  return {{base.GetName(), SideNames[base.m_nSide], WeatherNames[doc.GetWeather().GetWeatherAt(base)],
           CutText(RoadClassNames[m_pBase->m_nRoadClass[nLink]], 4), bRailway ? "有" : "無"}};
}

CListRow CBaseDataView::GetAirRow(int i) const {
  if (m_nLevel == kBaseUnknown) return {{kUnknownDetails}};
  const CAirEntry& entry = m_airs[i];
  const CAir& type = *entry.m_pType;
  // A scouted base gives away only the total: both the ready and the used column show dashes.
  const auto count = [this](int n) { return m_nLevel == kBaseScouted ? "----" : std::to_string(n); };
  return {{type.m_strName, std::to_string(type.m_nLaunchLevel), AirShortRoleNames[type.m_nRole],
           AirShortBasingNames[type.m_nBasing], count(entry.m_nReady), count(entry.m_nUsed),
           std::to_string(entry.GetTotal())}};
}

CListRow CBaseDataView::GetLandRow(int i) const {
  if (m_nLevel == kBaseUnknown) return {{kUnknownDetails}};
  const CLandEntry& entry = m_lands[i];
  // The land list has no column for the total. For a scouted base the total takes the place of the
  // ready count, and the used column shows dashes.
  const bool bTotal = m_nLevel == kBaseScouted;
  return {{entry.m_pType->m_strName, LandKindNames[entry.m_pType->m_nKind],
           std::to_string(bTotal ? entry.GetTotal() : entry.m_nReady),
           bTotal ? "----" : std::to_string(entry.m_nUsed)}};
}

CActionMenu CBaseDataView::GetLandMenu(int i) const {
  if (m_nLevel == kBaseUnknown) return {};
  const CLandEntry& entry = m_lands[i];
  CActionMenu menu = RecordMenu(*entry.m_pType);
  // Only rear types get the extra line with quantities, with the same split between total and
  // ready/used as in the row.
  if (entry.m_pType->IsRear())
    menu.push_back({m_nLevel == kBaseScouted ? Format("数量  計:%d", entry.GetTotal())
                                             : Format("数量  未:%d/済:%d", entry.m_nReady, entry.m_nUsed)});
  return menu;
}

CLand* CBaseDataView::GetSelectedLand() const {
  const int i = m_landList.GetCurSel();
  // The selected row can be the placeholder of an unknown base or lie beyond a list that has
  // shrunk, so the index is checked at both ends. Callers get null when no type is selected.
  return i >= 0 && i < m_lands.GetListSize() ? m_lands[i].m_pType.Get() : nullptr;
}

void CBaseDataView::OnNotice(int nId, ENotice notice) {
  Invalidate();  // the orders go by the selected row
  // Each id other than the aircraft list falls to kDisband, so the neighbour list has to be
  // excluded in the next line. The double click passes the same check as the button.
  const int nOrder = nId == kAircraftList ? kScrapAircraft : kDisband;
  if (notice == ENotice::kDoubleClicked && nId != kNeighbourList && IsSpotEnabled(nOrder)) OnSpot(nOrder);
}

// ---- orders

bool CBaseDataView::IsSpotEnabled(int nSpot) const {
  // These three work without a base and in each phase, so they are answered before m_pBase is
  // tested.
  if (nSpot == kPreviousRecord || nSpot == kNextRecord || nSpot == kCloseSheet) return true;
  if (!m_pBase) return false;
  const bool bShipyardsOpen = GetPhase() == kPhaseCentralShipBuilding || GetPhase() == kPhaseLocalShipBuilding;
  // Ships and docks are decided before the test for an order under way, so they can still be
  // looked at during one. Both are closed during the two shipbuilding phases.
  if (nSpot == kShips) return m_nLevel >= kBaseVisible && m_bShipsInPort && !bShipyardsOpen;
  if (nSpot == kDocks) return m_pBase->IsJapanese() && m_pBase->m_Dock && !bShipyardsOpen;
  // Everything below is refused while another order is under way.
  if (IsOrderUnderWay()) return false;
  switch (nSpot) {
    case kShowOnMap:
      return IsOrderPhase();
    case kStocks:
    case kHQ:
      return m_nLevel == kBaseOwn && GetPhase() != kPhaseSinarioEnd;
    case kPatrols:
      return m_nLevel == kBaseOwn && IsOrderPhase();
    case kEngineers:
      return m_pBase->IsJapanese() && GetPhase() != kPhaseSinarioEnd &&
             ActiveDoc().Work().m_pScale->m_nScaleMode == kNoScale;
    case kDisband: {
      const CLand* pLand = GetSelectedLand();
      // pLand is tested first because no selection gives null. War horses and infantry cannot be
      // disbanded from here.
      return pLand && m_nLevel == kBaseOwn && !pLand->IsWarHorse() && !pLand->m_bInfantry && IsOrderPhase();
    }
    case kAirOrders:
      return m_nLevel == kBaseOwn && m_airs.GetListSize() > 0 && GetPhase() != kPhaseSinarioEnd;
    case kScrapAircraft:
      return m_nLevel == kBaseOwn && m_airList.GetCurSel() >= 0 && m_airs.GetListSize() > 0 && IsOrderPhase();
    case kStockpileMove:
      return CanMoveStockpile(ActiveDoc(), *m_pBase) && ActiveDoc().Work().m_pScale->m_nScaleMode == kNoScale;
    default:
      return false;
  }
}

// The branches use m_pBase, and some the selected row, without testing them. A caller must have
// asked IsSpotEnabled first, as OnNotice and OnKeyDown do.
void CBaseDataView::OnSpot(int nSpot) {
  if (nSpot == kShowOnMap) ShowOnMap(*m_pBase);
  if (nSpot == kDisband) DisbandUnits();
  if (nSpot == kScrapAircraft) ScrapAircraft();
  if (nSpot == kHQ) ChangeHeadquarters();
  if (nSpot == kPatrols) CPatrolListDlg(this).RunOver(*this);
  if (nSpot == kAirOrders) {
    // The guard lives to the end of the branch and so covers the whole run of the dialog. The
    // other dialog branches use it in the same way.
    const CHeldSheet held(*this);
    OrderAircraft(*this, *m_pBase);
  }
  if (nSpot == kEngineers) {
    const CHeldSheet held(*this);
    OrderConstruction(*this, *m_pBase);
  }
  if (nSpot == kStocks) {
    const CHeldSheet held(*this);
    CBaseStockEditDlg(this, *m_pBase).DoModal();
  }
  if (nSpot == kStockpileMove) {
    // The reference stays with this base even if m_pBase is changed while the dialog runs, so the
    // notice names the base that was edited.
    CBase& base = *m_pBase;
    const CHeldSheet held(*this);
    if (CStockpileMoveDlg(this, base).DoModal() == kOk) NotifyDataChanged(kBaseChanged, &base);
  }
  if (nSpot == kDocks) {
    const CHeldSheet held(*this);
    CDockListDlg(this, *m_pBase).DoModal();
  }
  if (nSpot == kShips) {
    const CHeldSheet held(*this);
    CBaseShipListDlg(this, *m_pBase).DoModal();
  }
}

void CBaseDataView::ChangeHeadquarters() {
  CBase& base = *m_pBase;
  const CHeldSheet held(*this);
  CHQEditDlg dialog(this, base.m_strArmyHQ);
  if (dialog.DoModal() != kOk) return;
  // Reached only after kOk; any other result leaves the old name and sends no notice.
  base.m_strArmyHQ = dialog.m_strName;
  NotifyDataChanged(kBaseChanged, &base);
}

bool CBaseDataView::OnKeyDown(const CKeyPress& key) {
  // F1 is a shortcut for the air orders. While they are disabled the key goes on to the base
  // class.
  if (key.nKey != kKeyF1 || !IsSpotEnabled(kAirOrders)) return CSheetView::OnKeyDown(key);
  OnSpot(kAirOrders);
  return true;
}

void CBaseDataView::ScrapAircraft() {
  // Needs a selected row, since GetCurSel would otherwise give -1 as the index. IsSpotEnabled sees
  // to that.
  CAirScrap scrap(ActiveDoc(), *m_airs[m_airList.GetCurSel()].m_pType, m_pBase);
  const CCursorBack back;
  const CHeldSheet held(*this);
  CAirScrapAmountDlg(this, scrap).DoModal();
}

void CBaseDataView::DisbandUnits() {
  CBase& base = *m_pBase;
  const CLand& type = *GetSelectedLand();
  const CLandList& units = base.m_LandList;
  // The quantity comes from the base's own list, found by type, because the rows follow the sorted
  // copy in m_lands.
  CLandScrapAmountDlg dialog(this, CLandScrapAmountDlg::kBase, type, units[units.FindListItem(&type)].GetTotal());
  // Iron is handed over as moved and not moved stock, horses as ready and used counts, and chassis
  // as one count over both states.
  dialog.m_nIron = base.m_StockMoved.GetIronAmount();
  dialog.m_nExtraIron = base.m_StockNotMoved.GetIronAmount();
  dialog.m_nHorses = units.CountRole(&CLand::m_bWarHorse, kReady);
  dialog.m_nExtraHorses = units.CountRole(&CLand::m_bWarHorse, kUsed);
  dialog.m_nChassis = units.CountRole(&CLand::m_bTruck, kBoth);
  {
    // Both guards end with this block, before the units are disbanded and the change is announced.
    const CCursorBack back;
    const CHeldSheet held(*this);
    if (dialog.DoModal() != kOk) return;
  }
  DisbandLandUnits(ActiveDoc(), base, type, dialog.m_nQuantity);
  NotifyDataChanged(kBaseChanged, &base);
}

// ---- painting

void CBaseDataView::DrawContents(CCanvas& canvas) {
  // The drawing functions called below use m_pBase without a test of their own.
  if (!m_pBase) return;
  const CBase& base = *m_pBase;
  canvas.Text(kBaseDataName, base.GetName(), FontGothic20, kYellow);
  DrawMap(canvas);
  DrawPictures(canvas);
  DrawCells(canvas, kBaseDataCells, m_aTexts);
  for (int i = 0; i < kMaterialCount; ++i)
    for (const bool bMoved : {false, true})
      canvas.Text(BaseDataStock(i, bMoved),
                  m_nLevel >= kBaseVisible ? std::to_string(m_aStocks[bMoved].GetAmount(i)) : "-------", FontGothic14,
                  kWhite, kRight);

  // An unknown value gets a plain grey field, because an empty gauge would read as a known zero.
  const auto gauge = [&](bool bKnown, const CRect& place, int nMost, int n) {
    bKnown ? canvas.Gauge(place, nMost, n) : canvas.Fill(place, kDarkGrey);
  };
  gauge(m_nLevel == kBaseOwn, kBaseDataOrderGauge, 100, base.m_nPublicOrder);
  gauge(m_nLevel == kBaseOwn, kBaseDataCivilGauge, 100, base.m_nCivilLevel);
  // Without a port, or below kBaseVisible, nothing is drawn here, not even the grey field.
  if (m_nLevel >= kBaseVisible && base.m_nPortSize != kNoPort) canvas.Gauge(kBaseDataMineGauge, 999, base.m_nSeaMines);
  // The load comes from the known units, and rear units do not count against the capacity.
  gauge(m_nLevel != kBaseUnknown, kBaseDataLandGauge, base.GetLandCapacity(), m_lands.GetTotalExceptRear());
}

void CBaseDataView::DrawMap(CCanvas& canvas) {
  // Indexed by m_nSide, so a side must lie in 0 to 3. The legend below uses the same table.
  constexpr CColor kSideColors[] = {kBlue, kRed, kYellow, kBlue};
  if (m_bOutdated) canvas.Draw(m_oldMap, kBaseDataMap.TopLeft());
  for (const CBase* p : ActiveDoc().GetBaseArray()) {
    const CPoint at = PlaceOnSmallMap(kBaseDataMap.Inflated(1), p->m_ptPos);
    canvas.Fill(CRect::At(at.x, at.y, 2, 2), kSideColors[p->m_nSide]);
  }
  canvas.Fill(kBaseDataMapLegend, kBlack);  // the large maps have other colours
  for (int nSide = 0; nSide <= kSideNeutral; ++nSide) {
    // Entries are 46 apart and 42 wide, which leaves a gap of 4. Side 1 starts at left + 4 + 46 =
    // left + 50.
    const CRect place = CRect::At(kBaseDataMapLegend.left + 4 + 46 * nSide, kBaseDataMapLegend.top + 1, 42, 12);
    canvas.Fill(CRect::At(place.left, place.top + 3, 6, 6), kSideColors[nSide]);
    canvas.Text({place.left + 10, place.top, place.right, place.bottom}, SideNames[nSide], FontGothic12);
  }
  // Drawn last, so that the dots of the bases do not cover the mark.
  MarkPlace(canvas, kBaseDataMap, m_pBase->m_ptPos);
}

void CBaseDataView::DrawPictures(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  const CBase& base = *m_pBase;
  const bool bOpen = m_nLevel >= kBaseVisible;
  DrawSign(canvas, kBaseDataFlag, kSideFlags, base.m_nSide);
  DrawSign(canvas, kBaseDataWeather, kWeatherIcons, doc.GetWeather().GetWeatherAt(base));
  DrawSign(canvas, kBaseDataMorale, kMoraleIcons, base.m_nArmyMorale);

  // A negative number means that there is no picture, which lets the callers below subtract
  // without checking.
  const auto draw = [&](const CSmallPictures& pictures, int n) {
    if (n >= 0) canvas.Draw(GetBackground(), pictures.Get(n), pictures.place);
  };
  draw(kBaseDataDirections, GetPortDirection(base));
  // kSmallPort becomes picture 0, and a smaller size turns negative and is skipped. City sizes
  // work alike from kVillage.
  draw(kBaseDataPorts, base.m_nPortSize - kSmallPort);
  draw(kBaseDataCities, base.m_nCitySize - kVillage);
  // The negated bool is the picture number: 0 with a rail link to Tokyo, 1 without.
  draw(kBaseDataRailLink, !IsRailLinkedToTokyo(doc, base));
  if (bOpen && base.m_nPatrolRange) draw(kBaseDataPatrolKinds, base.m_nPatrolMode);

  const int nRequired = GetRequiredGarrison(doc, base);
  // All conditions must hold. With 50 required, a security power of 40 and public order of 65 the
  // warning appears; at public order 70 it does not.
  if (m_nLevel == kBaseOwn && base.IsJapanese() && base.GetSecurityPower() < nRequired && base.m_nPublicOrder < 70)
    draw(kBaseDataWarning, 0);
  const bool aPresent[] = {base.m_nFactoryKind != kNoFactory, base.m_nResourceKind != kNoResource,
                           m_airs.GetTotalAircraft() > 0, m_lands.GetTotal() > 0, m_bShipsInPort};
  // The first two lamps, factory and resource, show at each level of knowledge. The other three
  // tell of forces and stay dark while the base is unknown.
  for (size_t i = 0; i < std::size(aPresent); ++i)
    if (aPresent[i] && (i < 2 || m_nLevel != kBaseUnknown))
      canvas.DrawKeyed(GetBackground(), kBaseDataLamp.Get(0), kBaseDataLamps[i]);
}

// ---- from anywhere

static CInfoWindow<CBaseDataView> g_window("根拠地データ", BASEDATAFRAME, kBaseDataSize);

void ShowBaseData(CBase& base) {
  // Without a main frame the call does nothing.
  if (CMainFrame* pFrame = GetMainFrame()) g_window.Open(*pFrame).ShowBase(base);
}
