/*
 * Runs the production screens: shows factories, producible types, stock and the registered
 * pattern, and turns clicks into orders or scrapping. The base view works through m_pIndustry and
 * three list pointers, which the derived classes must set before OnInitialUpdate. OnSpot and
 * OnNotice change the document through the industry object or a dialog, and Refresh then rebuilds
 * the lists from the document and asks for a redraw. The air and land stock views supply the part
 * and product lists, and CProductView in the header adds the types.
 */
#include "production/industry_view.h"

#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "info/engine_data.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "production/air_scrap_dialogs.h"
#include "production/land_scrap_dialog.h"
#include "production/part_dialogs.h"
#include "production/part_scrap.h"

static std::vector<CSpot> GetSpots(const CIndustryLayout& layout) {
  using View = CIndustryView;
  std::vector<CSpot> aSpots = {{kEndPhase, {.place = kTurnScreenEnd, .lit = kIndustryEndLit}},
                               {View::kRegister, layout.registerPattern},
                               {View::kProduce, layout.producePattern},
                               {View::kResume, kIndustryResume},
                               {View::kScrapPart, layout.scrapPart},
                               {View::kScrapProduct, layout.scrapProduct}};
  if (!layout.navy.place.IsEmpty()) {
    aSpots.push_back({View::kNavy, layout.navy});
    aSpots.push_back({View::kArmy, layout.army});
  }
  return aSpots;
}

// Keeps a reference to the layout, not a copy, so the layout has to outlive the view.
CIndustryView::CIndustryView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout)
    : CTurnScreen(entry, strPicture, GetSpots(layout)), m_layout(layout) {}

// ---- the lists

void CIndustryView::CreateFilter(CKeyForwardComboBox& box, int nId, const CIndustryList& layout) {
  if (layout.filters.empty()) return;
  box.getRow = [&layout](int i) { return CListRow{{layout.filters[i]}, kWhite, kFilterGround}; };
  box.Create(*this, nId, layout.filter, static_cast<int>(layout.filters.size()));
}

CListRow CIndustryView::GetFactoryRow(const CBase& factory) const {
  // A factory under expansion counts as producing nothing, though its power is still shown: one
  // with power 500 reads 0/500.
  const int nOutput = factory.m_bExpanding ? 0 : factory.GetProductionOutput();
  return {{factory.GetName(), RegionNames[factory.m_nRegion], SideNames[factory.m_nSide],
           ShortFactoryNames[factory.m_nFactoryKind], std::to_string(factory.m_nPublicOrder),
           std::to_string(factory.m_nCivilLevel), Format("%d%%", factory.m_nFactoryRate),
           Format("%5d/%4d", nOutput, factory.m_nProductionPower), factory.m_bExpanding ? "増築" : "通常"}};
}

// The callbacks are set before the lists are filled, because the rows get their text through them.
// Refresh follows the last Create since it touches all the lists, and SelectFirst comes after it
// because earlier there are no rows to select.
void CIndustryView::OnInitialUpdate() {
  m_marks = LoadPicture("mark25.bmp");

  m_factories.getRow = [this](int i) { return GetFactoryRow(m_factories.GetType(i)); };
  m_factories.getMenu = [this](int i) { return RecordMenu(m_factories.GetType(i)); };
  m_pattern.getRow = [this](int i) {
    const auto& [strName, nQuantity] = m_aPattern[i];
    return CListRow{{strName, nQuantity < 0 ? "最大" : std::to_string(nQuantity)}};
  };
  m_pattern.m_bShowsSelection = false;
  m_factories.Create(*this, kFactories, m_layout.factories, kFactoryColumns);
  m_pTypes->Create(*this, kTypes, m_layout.types.place, m_layout.types.columns);
  CreateFilter(m_typeFilter, kTypeFilter, m_layout.types);
  m_pParts->Create(*this, kParts, m_layout.parts.place, m_layout.parts.columns);
  m_pProducts->Create(*this, kProducts, m_layout.products.place, m_layout.products.columns);
  CreateFilter(m_productFilter, kProductFilter, m_layout.products);
  m_pattern.Create(*this, kPattern, m_layout.pattern, kPatternColumns);
  Refresh();
  SelectFirst();
  Open(m_pTypes);
  // With a pattern registered the cursor starts on the button that produces it; OnSpot then moves
  // it on to GetSpotAfterPattern, by default the end of the phase.
  if (IsSpotEnabled(kProduce)) PutCursorOn(kProduce);
}

void CIndustryView::Refresh() {
  // Until the factory list has its window there is nothing to fill, so an early call through
  // OnDataChanged returns at once.
  if (!m_factories.IsWindow()) return;
  m_factories.Show(m_pIndustry->GetFactories());
  // GetCurSel is negative without a selection, and max turns that into 0, the entry that the stock
  // filters treat as everything.
  RefreshTypes(std::max(m_typeFilter.GetCurSel(), 0));
  RefreshStocks(std::max(m_productFilter.GetCurSel(), 0));
  // The row callback reads m_aPattern by index, so the new rows have to be in place before Refill
  // gets their number.
  m_aPattern = m_pIndustry->GetPatternRows();
  m_pattern.Refill(static_cast<int>(m_aPattern.size()));
  Invalidate();
}

void CIndustryView::SelectFirst() {
  m_factories.SetCurSel(0);
  m_pTypes->SetCurSel(0);
}

// ---- what the player does

bool CIndustryView::IsSpotEnabled(int nSpot) const {
  switch (nSpot) {
    case kRegister:
      return m_pIndustry->HasOrders();
    case kProduce:
      return m_pIndustry->HasPattern();
    case kResume:
      return m_pIndustry->HasStoppedTypes();
    case kScrapPart:
      return m_pParts->GetCurSel() >= 0;
    case kScrapProduct:
      return m_pProducts->GetCurSel() >= 0;
    default:
      return true;
  }
}

// Each spot ends in a Refresh, even those without an action here, such as navy and army. The
// cursor moves on only if registering or producing the pattern returns true; otherwise it stays
// where it is.
void CIndustryView::OnSpot(int nSpot) {
  if ((nSpot == kRegister && m_pIndustry->RegisterPattern()) || (nSpot == kProduce && m_pIndustry->ProducePattern()))
    PutCursorOn(GetSpotAfterPattern());
  if (nSpot == kResume) m_pIndustry->ResumeAllProduction();
  // The next one can be scrapped by Space.
  if (nSpot == kScrapPart) ScrapSelectedPart(), m_pParts->SetFocus();
  if (nSpot == kScrapProduct) ScrapSelectedProduct(), m_pProducts->SetFocus();
  Refresh();
  // Has to follow Refresh: the list is rebuilt there, and Show would otherwise keep the selection
  // on the type chosen before.
  if (nSpot == kResume) m_pTypes->SetCurSel(0);
}

void CIndustryView::OnNotice(int nId, ENotice notice) {
  CTurnScreen::OnNotice(nId, notice);
  if (notice == ENotice::kDoubleClicked) {
    if (nId == kTypes) ProduceSelected();
    if (nId == kParts) ScrapSelectedPart();
    if (nId == kProducts) ScrapSelectedProduct();
    Refresh();
  }
  // A new filter entry changes what the lists hold, so they are rebuilt; other selections need
  // only a redraw, in which DrawFactories points at the selected factory.
  if (notice != ENotice::kSelected) return;
  (nId == kTypeFilter || nId == kProductFilter) ? Refresh() : Invalidate();
  if (nId == kTypeFilter) m_pTypes->SetCurSel(0);
}

void CIndustryView::FinishPhase() {
  if (m_pIndustry->Finish()) PostPhaseEnd();
}

// ---- the picture

void CIndustryView::DrawFactories(CCanvas& canvas) {
  constexpr int kMark = 6;
  for (const CBase* p : m_pIndustry->GetFactories()) {
    // The mark picture holds two 6 by 6 marks, one above the other: factories for chassis and
    // engines use the lower, at y 6, the others the upper, at y 0.
    const bool bPart = p->m_nFactoryKind == kChassisFactory || p->m_nFactoryKind == kEngineFactory;
    if (p->m_ptProductionScreen.IsSet())
      canvas.Draw(m_marks, CRect::At(0, bPart ? kMark : 0, kMark, kMark), p->m_ptProductionScreen);
  }
  const CBase* const pSelected = m_factories.GetSelected();
  if (pSelected) PointAt(canvas, pSelected->m_ptProductionScreen);
}

void CIndustryView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  const auto number = [&](const CRect& place, int n) {
    canvas.Text(place, std::to_string(n), FontGothic14, kWhite, kRight);
  };
  // Output and man-hours of a pool share a row, so nPool advances only with the second number.
  int nPool = 0;
  for (const auto& [nOutput, nManHours] : m_pIndustry->GetPools()) {
    number(IndustryOutput(nPool), nOutput);
    number(IndustryManHours(nPool++), nManHours);
  }
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  int nRow = 0;
  // Rows count from 0 whatever the value of kIron, in the order in which the background labels
  // them.
  for (int i = kIron; i <= kAmmunition; ++i) number(IndustryStock(nRow++), header.m_Stockpile.GetAmount(i));
  if (m_layout.bHorses) number(IndustryStock(nRow), header.m_nHorseStock);
  DrawFactories(canvas);
}

// ---- engines and aircraft in stock

template <class T>
static std::vector<T*> GetStock(const CRecordArray<T>& types, auto passes) {
  // Collects pointers to the document's own records, so scrapping a selected entry changes the
  // real stock. Types with a stock of 0 are left out, so one scrapped down to 0 drops out at the
  // next Refresh.
  std::vector<T*> aTypes;
  for (T* p : types)
    if (p->m_nStock != 0 && passes(*p)) aTypes.push_back(p);
  return aTypes;
}

template <class TPart>
static void AskScrap(CIndustryView& view, TPart* pPart) {
  if (!pPart) return;
  // Both locals live until the function returns, so they span the dialog and the scrapping after
  // it.
  const CCursorBack back;
  const CDimmed dimmed(view);
  CKavrelDoc& doc = ActiveDoc();
  CScrapAmountDlg dialog(&view, *pPart, pPart->m_nStock, doc.GetSinarioHeader().m_Stockpile.GetIronAmount(),
                         GetMostToScrap(doc, *pPart));
  if (dialog.DoModal() == kOk) ScrapParts(doc, *pPart, dialog.m_nQuantity);
}

CAirStockView::CAirStockView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout)
    : CIndustryView(entry, strPicture, layout) {
  // The base class reaches these lists only through the two pointers, and its Refresh and
  // IsSpotEnabled use them without a test for null.
  m_pParts = &m_engines;
  m_pProducts = &m_aircraft;
  m_engines.getRow = [this](int i) {
    const CEngine& engine = m_engines.GetType(i);
    return CListRow{{engine.m_strName, EngineKindShortNames[engine.m_nKind], std::to_string(engine.m_nStock)}};
  };
  m_engines.getMenu = [this](int i) { return RecordMenu(m_engines.GetType(i)); };
  m_aircraft.getRow = [this](int i) {
    const CAir& air = m_aircraft.GetType(i);
    return CListRow{{air.m_strName, AirShortRoleNames[air.m_nRole], AirShortBasingNames[air.m_nBasing],
                     std::to_string(air.m_nLaunchLevel), std::to_string(air.m_nStock)}};
  };
  m_aircraft.getMenu = [this](int i) { return RecordMenu(m_aircraft.GetType(i)); };
}

bool CAirStockView::PassesRoleFilter(const CAir& air, int nFilter) {
  enum { kAll, kFighters, kBombers };
  // 0 passes everything, 1 fighters, 2 bombers, and any other number the aircraft that are
  // neither. A type that fails both tests therefore appears under 0 and 3.
  return nFilter == kAll || (nFilter == kFighters  ? air.IsFighter()
                             : nFilter == kBombers ? air.IsBomber()
                                                   : !air.IsFighter() && !air.IsBomber());
}

void CAirStockView::RefreshStocks(int nFilter) {
  m_engines.Show(GetStock(ActiveDoc().GetEngineArray(), [](const CEngine&) { return true; }));
  m_aircraft.Show(GetStock(ActiveDoc().GetAirArray(), [=](const CAir& air) { return PassesRoleFilter(air, nFilter); }));
}

void CAirStockView::ScrapSelectedPart() { AskScrap(*this, m_engines.GetSelected()); }

void CAirStockView::ScrapSelectedProduct() {
  CAir* const pAir = m_aircraft.GetSelected();
  if (!pAir) return;
  const CCursorBack back;
  const CDimmed dimmed(*this);
  CAirScrap scrap(ActiveDoc(), *pAir);
  // The dialog works on the scrap object and its result is not read; unlike AskScrap, this method
  // scraps nothing itself once the dialog closes.
  CAirScrapAmountDlg(this, scrap).DoModal();
}

// ---- chassis and land weapons in stock

CLandStockView::CLandStockView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout)
    : CIndustryView(entry, strPicture, layout) {
  m_pParts = &m_chassis;
  m_pProducts = &m_lands;
  m_chassis.getRow = [this](int i) {
    return CListRow{{m_chassis.GetType(i).m_strName, std::to_string(m_chassis.GetType(i).m_nStock)}};
  };
  m_chassis.getMenu = [this](int i) { return RecordMenu(m_chassis.GetType(i)); };
  m_lands.getRow = [this](int i) {
    const CLand& land = m_lands.GetType(i);
    return CListRow{{land.m_strName, LandKindNames[land.m_nKind], std::to_string(land.m_nStock)}};
  };
  m_lands.getMenu = [this](int i) { return RecordMenu(m_lands.GetType(i)); };
}

void CLandStockView::RefreshStocks(int nFilter) {
  // The -1 only fills the place of filter 0, which is tested first and passes everything, so it is
  // never compared. Filter 2 gives kVehicles. The numbers have to stay within 0 to 4 and match the
  // order of the filter box.
  constexpr int kKindOf[] = {-1, CLand::kTroops, CLand::kVehicles, CLand::kGuns, CLand::kRear};
  m_chassis.Show(GetStock(ActiveDoc().GetChassisArray(), [](const CChassis&) { return true; }));
  m_lands.Show(GetStock(ActiveDoc().GetLandArray(),
                        [&](const CLand& land) { return nFilter == 0 || land.m_nKind == kKindOf[nFilter]; }));
}

void CLandStockView::ScrapSelectedPart() { AskScrap(*this, m_chassis.GetSelected()); }

void CLandStockView::ScrapSelectedProduct() {
  CLand* const pLand = m_lands.GetSelected();
  if (!pLand) return;
  const CCursorBack back;
  const CDimmed dimmed(*this);
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  CLandScrapAmountDlg dialog(this, CLandScrapAmountDlg::kProduction, *pLand, pLand->m_nStock);
  dialog.m_nIron = header.m_Stockpile.GetIronAmount();
  dialog.m_nHorses = header.m_nHorseStock;
  // A weapon without a chassis has a null pointer here, and the dialog then gets 0 chassis.
  dialog.m_nChassis = pLand->m_pChassis ? pLand->m_pChassis->m_nStock : 0;
  if (dialog.DoModal() == kOk) ScrapLandWeapons(ActiveDoc(), *pLand, dialog.m_nQuantity);
}
