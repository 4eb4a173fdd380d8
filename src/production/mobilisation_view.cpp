/*
 * Leads the player through the two stages of mobilisation, with m_mobilisation.IsOrdering()
 * telling which one is on. At first the six town lists and the mode buttons work; FinishPhase then
 * begins the orders and shows the order list, and when called again it ends the phase. The lists
 * fetch their rows through callbacks, so after a changed value a repaint is enough, but a changed
 * number of rows needs Refill. m_nBase is the one selected town behind all six lists, and
 * m_aChassis and m_aLands must match the rows of their lists.
 */
#include "production/mobilisation_view.h"

#include "data/forces/chassis.h"
#include "data/forces/land_texts.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "production/land_scrap_dialog.h"
#include "production/mobilisation_dialogs.h"
#include "production/part_dialogs.h"
#include "ui/cursor_back.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {
// Buttons come first, then child windows. kBaseList has to stay last, because the six town lists
// take the ids from kBaseList to kBaseList + 5.
enum {
  kAllNormal = kFirstControl,
  kAllDouble,
  kAllNone,
  kProceed,
  kReset,
  kScrapChassis,
  kScrapLand,
  kLandList,
  kFilter,
  kChassisList,
  kOrderList,
  kBaseList  // and the other lists of bases
};

constexpr CSpot kSpots[] = {
    {kAllNormal, kMobilisationAllNormal},       {kAllDouble, kMobilisationAllDouble}, {kAllNone, kMobilisationAllNone},
    {kProceed, kMobilisationProceed},           {kReset, kMobilisationReset},         {kEndPhase, kMobilisationEnd},
    {kScrapChassis, kMobilisationScrapChassis}, {kScrapLand, kMobilisationScrapLand}};

// Finds the record behind the selected row, or null if no row is selected or the index lies beyond
// the records. It holds only while the vector is in the order of the rows, which RefreshStocks
// sees to.
template <class T>
T* GetSelected(const CListBox& list, const std::vector<T*>& aRecords) {
  const int i = list.GetCurSel();
  return i >= 0 && i < static_cast<int>(aRecords.size()) ? aRecords[i] : nullptr;
}
}  // namespace

CInfantryProductView::CInfantryProductView(const CScreenEntry& entry)
    : CTurnScreen(entry, "product3.bmp", kSpots), m_mobilisation(ActiveDoc(), entry.bPhaseStart) {}

// ---- lists

void CInfantryProductView::OnInitialUpdate() {
  // The windows must exist first: RefreshStocks refills two of the lists and asks the filter which
  // lands to admit.
  CreateLists();
  RefreshStocks();
  SelectBase(0);
  Open(&m_baseLists[0]);
  PutCursorOn(kProceed);
  // The mobilisation may already be at its orders when the screen opens. This comes last because
  // it takes the focus, the cursor and the selection away from the towns set up above.
  if (m_mobilisation.IsOrdering()) ShowOrderStage();
}

void CInfantryProductView::CreateLists() {
  const int nBases = static_cast<int>(m_mobilisation.GetBases().size());
  for (int i = 0; i < kMobilisationLists; ++i) {
    CNotifyListBox& list = m_baseLists[i];
    const int nFirst = i * kMobilisationRows;
    // nFirst is captured by value, as the callback is used long after the loop has ended. Row 3 of
    // list 2 is town 2 * 7 + 3 = 17.
    list.getRow = [=, this](int nRow) { return GetBaseRow(nFirst + nRow); };
    list.getMenu = [=, this](int nRow) {
      SelectBase(nFirst + nRow);  // its list may have had it selected all along
      return RecordMenu(*m_mobilisation.GetBases()[nFirst + nRow]);
    };
    list.Create(*this, kBaseList + i, MobilisationBases(i), kMobilisationBaseColumns, 3);
    // With 17 towns the lists get 7, 7 and 3 rows; for the fourth 17 - 21 is negative and the
    // clamp makes it 0.
    list.Refill(std::clamp(nBases - nFirst, 0, kMobilisationRows));
  }

  // Only the callbacks are set here. The window itself is created by ShowOrderStage, and
  // OnSetFocus takes its existence as the sign of the second stage.
  m_orders.getRow = [this](int i) { return GetOrderRow(i); };
  m_orders.getMenu = [this](int i) { return RecordMenu(*m_mobilisation.GetTypes()[i]); };

  m_chassis.getRow = [this](int i) {
    const CChassis& chassis = *m_aChassis[i];
    // Shows what the mobilisation has left, not m_nStock, so the row has to be repainted when an
    // order changes.
    return CListRow{{chassis.m_strName, std::to_string(m_mobilisation.GetChassisLeft(chassis))}};
  };
  m_chassis.getMenu = [this](int i) { return RecordMenu(*m_aChassis[i]); };
  m_chassis.Create(*this, kChassisList, kMobilisationChassis, kMobilisationChassisColumns);

  constexpr int kFilterSpacing = 4;
  m_filter.Create(*this, kFilter, kMobilisationFilter, kFilterSpacing);
  m_lands.getRow = [this](int i) {
    const CLand& land = *m_aLands[i];
    return CListRow{{land.m_strName, LandKindNames[land.m_nKind], std::to_string(land.m_nStock)}};
  };
  m_lands.getMenu = [this](int i) { return RecordMenu(*m_aLands[i]); };
  m_lands.Create(*this, kLandList, kMobilisationLands, kMobilisationLandColumns);
}

// Rebuilds the records and the rows together, since the callbacks index the vectors by row.
// Records without stock are left out, so this must run after scrapping as well as after a change
// of the filter.
void CInfantryProductView::RefreshStocks() {
  m_aChassis.clear();
  for (CChassis* p : ActiveDoc().GetChassisArray())
    if (p->m_nStock != 0) m_aChassis.push_back(p);
  m_chassis.Refill(static_cast<int>(m_aChassis.size()));
  m_aLands.clear();
  for (CLand* p : ActiveDoc().GetLandArray())
    if (p->m_nStock != 0 && m_filter.Admits(*p)) m_aLands.push_back(p);
  m_lands.Refill(static_cast<int>(m_aLands.size()));
  Invalidate();
}

CListRow CInfantryProductView::GetBaseRow(int nBase) const {
  constexpr const char* kResources[] = {"鉄", "ﾎﾞ", "油", "鉄", "ｱﾙ", "ｾﾒ", "軽", "重", "薬"};
  constexpr const char* kFactories[] = {"鉄", "錬", "油", "人", "弾", "海", "陸", "ｼｬ",
                                        "兵", "発", "船", "未", "航", "陸", "船"};
  // Indexed by the value of GetMode, so the order none, normal, double must agree with the mode
  // constants.
  constexpr const char* kModes[] = {"なし", "通常", "２倍"};
  constexpr CColor kSizes[] = {kWhite, kWhite, CColor(255, 170, 0), CColor(68, 255, 83), CColor(79, 219, 255)};
  const CBase& base = *m_mobilisation.GetBases()[nBase];
  // The markers for no resource and no factory are tested before they could serve as an index.
  // Likewise the colour table is read only for Japanese towns; others are red whatever their size.
  return {{base.GetName(), Format("%3d", base.m_nCivilLevel),
           base.m_nResourceKind == kNoResource ? "--" : kResources[base.m_nResourceKind],
           base.m_nFactoryKind == kNoFactory ? "--" : kFactories[base.m_nFactoryKind],
           kModes[CMobilisation::GetMode(base)]},
          base.IsJapanese() ? kSizes[base.m_nCitySize] : kRed};
}

// Red is what keeps the type from being ordered once more.
CListRow CInfantryProductView::GetOrderRow(int nType) const {
  const CLand& type = *m_mobilisation.GetTypes()[nType];
  const int nOrdered = m_mobilisation.GetOrdered(nType);
  const CMobilisation::CLimits limits = m_mobilisation.GetLimits(nType);
  // The limit counts the squads already ordered of this type: with a limit of 5 the text is white
  // at 4 ordered and red at 5. Each cell is tested against its own limit, so the red ones show
  // which resource is short.
  const auto need = [=](std::string strText, int nLimit) {
    return CListCell(std::move(strText), nLimit > nOrdered ? kWhite : kRed);
  };
  // The cells follow kMobilisationOrderColumns one by one. Light oil and iron are kept in tenths
  // and need FormatTenths.
  return {{type.m_strName, Format("%3d", type.m_nAntiArmourFire), Format("%3d", type.m_nAntiUnitFire),
           Format("%2d", type.m_nStrafingFire), Format("%2d", type.m_nCloseCombat), Format("%2d", type.m_nAntiAirFire),
           Format("%2d", type.m_nGuardStrength), std::to_string(type.m_nGunRange), Format("%2d", type.m_nDurability),
           Format("%2d", type.m_nCrossCountry), Format("%2d", type.m_nBreakdownRate), FormatTenths(type.m_nLightOilUse),
           Format("%3d", type.m_nAirCost), Format("%3d", type.m_nSeaCost),
           need(FormatTenths(type.m_nIron), limits.nIron), need(Format("%2d", type.m_nHorses), limits.nHorses),
           need(type.m_pChassis ? type.m_pChassis->m_strName : std::string(14, '-'), limits.nChassis),
           std::to_string(type.m_nStock), need(std::to_string(nOrdered), limits.nSquads)}};
}

// ---- stages

void CInfantryProductView::OnStep(CStep& step) {
  CTurnScreen::OnStep(step);
  if (step.nCode == kStepReady) {
    // The horses are called up at this step and not when the screen is built; the repaint then
    // shows the new stock.
    m_mobilisation.CallUpHorses();
    Invalidate();
  }
}

// Turns the screen to its second stage. It runs once: either OnInitialUpdate finds the orders
// begun, or FinishPhase begins them. There is no way back, as the panel is drawn into the
// background itself.
void CInfantryProductView::ShowOrderStage() {
  const CPicture faces = GetBackground();
  CCanvas(GetBackground()).Draw(faces, kMobilisationPanel, kMobilisationPanelPlace);
  // The towns remain visible for reading, but no longer take clicks, keys or the focus.
  for (CNotifyListBox& list : m_baseLists) {
    list.m_bShowsSelection = false;
    list.EnableWindow(false);
  }
  m_orders.Create(*this, kOrderList, kMobilisationOrders, kMobilisationOrderColumns);
  m_orders.Refill(m_mobilisation.GetTypes().GetSize());
  m_orders.SetCurSel(0);
  m_orders.SetFocus();
  PutCursorOn(kEndPhase);
  Invalidate();
}

// Serves both stages: the first call, from the button to proceed, only opens the orders and
// returns; a call during the orders ends the phase.
void CInfantryProductView::FinishPhase() {
  if (!m_mobilisation.IsOrdering()) {
    m_mobilisation.BeginOrders();
    return ShowOrderStage();
  }
  // Squads without an order are lost at the end, hence the question. It is skipped when none are
  // left, and any answer other than 1 returns to the orders with nothing changed.
  const int nIdle = m_mobilisation.GetSquadsToOrder();
  if (nIdle > 0 &&
      AskYesNo(Format("まだ%d分隊の兵員が残っていますが、動員を終了しますか？\n残った兵員は失われます。", nIdle), 2) !=
          1)
    return;
  m_mobilisation.Finish();
  PostPhaseEnd();
}

// ---- keys

void CInfantryProductView::OnSetFocus() {
  // Passes the focus on to the list in use: the orders once their window exists, before that the
  // list that holds the selected town.
  m_orders.IsWindow() ? m_orders.SetFocus() : m_baseLists[m_nBase / kMobilisationRows].SetFocus();
}

// Moves the one selection shared by the six lists. An index outside the towns is refused before
// anything changes, so callers may try a step and look at the result.
bool CInfantryProductView::SelectBase(int nBase) {
  if (nBase < 0 || nBase >= static_cast<int>(m_mobilisation.GetBases().size())) return false;
  m_nBase = nBase;
  // All the lists are repainted, so that the one left behind drops its mark; each keeps a current
  // row of its own, which is merely not shown. Town 17 is marked in list 2, row 3.
  for (int i = 0; i < kMobilisationLists; ++i) {
    m_baseLists[i].m_bShowsSelection = i == nBase / kMobilisationRows;
    m_baseLists[i].Invalidate();
  }
  m_baseLists[nBase / kMobilisationRows].SetCurSel(nBase % kMobilisationRows);
  return true;
}

// The six lists are one: the arrows lead from each to the next.
EKeyAnswer CInfantryProductView::OnKeyToItem(int nId, const CKeyPress& key) {
  if (nId < kBaseList || nId >= kBaseList + kMobilisationLists) return EKeyAnswer::kUsual;
  // Up and down move by one and so cross from the end of a list to the next: 6 leads to 7, the top
  // of list 1. Left and right move by 7, to the same row of the neighbouring list.
  const int nStep = key.nKey == kKeyDown    ? 1
                    : key.nKey == kKeyUp    ? -1
                    : key.nKey == kKeyRight ? kMobilisationRows
                    : key.nKey == kKeyLeft  ? -kMobilisationRows
                                            : 0;
  if (nStep == 0) return EKeyAnswer::kUsual;
  if (SelectBase(m_nBase + nStep)) OnSetFocus();
  // Also answered when the step was refused, as with left from town 3, which would give -4.
  // Otherwise the list would move its own row and part from m_nBase.
  return EKeyAnswer::kHandled;
}

// Makes the six lists a single stop for the Tab key, where the base class would visit each of
// them.
bool CInfantryProductView::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  const auto isBaseList = [](const CWnd* p) {
    return p && p->GetId() >= kBaseList && p->GetId() < kBaseList + kMobilisationLists;
  };
  if (key.nKey != kKeyTab) return CTurnScreen::OnDialogKey(key, focus);
  // Leaves the group by pretending that the focus is at its edge: the last list going forward, the
  // first going back.
  CWnd& from = !isBaseList(&focus) ? focus : key.bShift ? m_baseLists.front() : m_baseLists.back();
  const bool bMoved = CTurnScreen::OnDialogKey(key, from);
  // Coming in from outside, Tab may land on any of the lists; this sends the focus to the one with
  // the selected town.
  if (isBaseList(Desktop().GetFocus())) OnSetFocus();
  return bMoved;
}

// ---- what the player does

void CInfantryProductView::OnNotice(int nId, ENotice notice) {
  CTurnScreen::OnNotice(nId, notice);
  const bool bBaseList = nId >= kBaseList && nId < kBaseList + kMobilisationLists;
  // A click counts as well as a new selection, because the clicked row may already be current in
  // its own list while the marked town is in another.
  if (bBaseList && (notice == ENotice::kSelected || notice == ENotice::kClicked)) {
    const int nList = nId - kBaseList;
    SelectBase(nList * kMobilisationRows + m_baseLists[nList].GetCurSel());
  }
  if (nId == kFilter && notice == ENotice::kSelected) RefreshStocks();
  // ChooseMode takes the town from m_nBase, and the others take the current row of their own list.
  if (notice == ENotice::kDoubleClicked) {
    if (bBaseList) ChooseMode();
    if (nId == kOrderList) EditOrder();
    if (nId == kChassisList) ScrapChassis();
    if (nId == kLandList) ScrapLand();
  }
  Invalidate();  // the buttons go by the selection
}

bool CInfantryProductView::IsSpotEnabled(int nSpot) const {
  // Ending and resetting belong to the orders alone. Scrapping is open in both stages and depends
  // on the selected record; what falls through to the last line, the three modes for all towns and
  // the button to proceed, belongs to the first stage.
  if (nSpot == kEndPhase || nSpot == kReset) return m_mobilisation.IsOrdering();
  if (nSpot == kScrapChassis) {
    const CChassis* const p = GetSelected(m_chassis, m_aChassis);
    return p && m_mobilisation.CanScrap(*p);
  }
  if (nSpot == kScrapLand) {
    const CLand* const p = GetSelected(m_lands, m_aLands);
    return p && m_mobilisation.CanScrap(*p);
  }
  return !m_mobilisation.IsOrdering();
}

void CInfantryProductView::OnSpot(int nSpot) {
  if (nSpot == kAllNormal) m_mobilisation.SetAllModes(kNormalMobilisation);
  if (nSpot == kAllDouble) m_mobilisation.SetAllModes(kDoubleMobilisation);
  if (nSpot == kAllNone) m_mobilisation.SetAllModes(kNoMobilisation);
  if (nSpot == kProceed) FinishPhase();
  if (nSpot == kReset) m_mobilisation.ResetOrders();
  if (nSpot == kScrapChassis) ScrapChassis();
  if (nSpot == kScrapLand) ScrapLand();
  // Modes, orders and scrapping change numbers that the lists read from the mobilisation, so all
  // the children are repainted and not only the list concerned.
  for (CWnd* p : GetChildren()) p->Invalidate();
  Invalidate();
}

void CInfantryProductView::ChooseMode() {
  CBase& base = *m_mobilisation.GetBases()[m_nBase];
  // Only Japanese towns have a mode to choose; a double click on another does nothing.
  if (!base.IsJapanese()) return;
  const CDimmed dimmed(*this);
  const CCursorBack back;
  // The ids of the dialog are not the mode constants, so they are translated here. Cancel matches
  // no case and leaves the mode as it was.
  switch (CMobilizeModeDlg(this, base).DoModal()) {
    case CMobilizeModeDlg::kNormal:
      m_mobilisation.SetMode(base, kNormalMobilisation);
      break;
    case CMobilizeModeDlg::kDouble:
      m_mobilisation.SetMode(base, kDoubleMobilisation);
      break;
    case CMobilizeModeDlg::kNone:
      m_mobilisation.SetMode(base, kNoMobilisation);
      break;
  }
  m_baseLists[m_nBase / kMobilisationRows].Invalidate();
}

// Row and type share one index, as the list is filled straight from GetTypes.
void CInfantryProductView::EditOrder() {
  const int nType = m_orders.GetCurSel();
  const int nBefore = m_mobilisation.GetOrdered(nType);
  // Takes the order back before asking, so that the limits and stocks in the dialog include what
  // it had used. If 3 squads were ordered, their 3 chassis count as free again.
  m_mobilisation.Order(nType, 0);
  {
    const CDimmed dimmed(*this);
    CMobilizeCountDlg dialog(this, m_mobilisation, nType);
    // The order must be set on both ways out: cancelling restores nBefore, while confirming 0
    // removes the order.
    m_mobilisation.Order(nType, dialog.DoModal() == kOk ? dialog.m_nQuantity : nBefore);
  }
  m_orders.Invalidate();
  m_chassis.Invalidate();
  // Puts the cursor in the middle of the edited row, after the dialog and the dimming are gone
  // with the block above.
  Desktop().SetCursorPos(RectCenter(m_orders.ClientToScreen(m_orders.GetItemRect(nType))));
}

void CInfantryProductView::ScrapChassis() {
  CChassis* const pChassis = GetSelected(m_chassis, m_aChassis);
  // Tested again because a double click comes here without passing IsSpotEnabled.
  if (!pChassis || !m_mobilisation.CanScrap(*pChassis)) return;
  const CDimmed dimmed(*this);
  // The chassis is turned into a CMachinePart on the way in. The dialog gets the number left after
  // the orders, the iron now in hand and the most that may go.
  CScrapAmountDlg dialog(this, *pChassis, m_mobilisation.GetChassisLeft(*pChassis),
                         m_mobilisation.GetMaterialLeft(kIron), m_mobilisation.GetMostToScrap(*pChassis));
  if (dialog.DoModal() != kOk) return;
  m_mobilisation.Scrap(*pChassis, dialog.m_nQuantity);
  // The last one may have gone, in which case the row has to disappear; a repaint would not do
  // that.
  RefreshStocks();
}

void CInfantryProductView::ScrapLand() {
  CLand* const pLand = GetSelected(m_lands, m_aLands);
  if (!pLand || !m_mobilisation.CanScrap(*pLand)) return;
  const CDimmed dimmed(*this);
  CLandScrapAmountDlg dialog(this, CLandScrapAmountDlg::kProduction, *pLand, pLand->m_nStock);
  dialog.m_nIron = m_mobilisation.GetMaterialLeft(kIron);
  dialog.m_nHorses = m_mobilisation.GetHorsesLeft();
  // Only a type with a chassis has a stock of it to show; for others the dialog keeps its own
  // initial value.
  if (pLand->m_pChassis) dialog.m_nChassis = m_mobilisation.GetChassisLeft(*pLand->m_pChassis);
  if (dialog.DoModal() != kOk) return;
  m_mobilisation.Scrap(*pLand, dialog.m_nQuantity);
  RefreshStocks();
}

// ---- what is shown

void CInfantryProductView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  const int nSquads = m_mobilisation.GetSquads();
  // The two stages use different places: during the orders two cells on the panel, before that the
  // single count which the panel later covers.
  if (m_mobilisation.IsOrdering())
    DrawCells(canvas, kMobilisationOrdered,
              {Format("%6d/%6d", m_mobilisation.GetOrderedSquads(), nSquads),
               std::to_string(m_mobilisation.GetSpecialistLimit())});
  else
    canvas.Text(kMobilisationSquads, std::to_string(nSquads), FontGothic14, kWhite, kRight);
  std::vector<CListCell> stocks;
  // Relies on the materials from kIron to kAmmunition being consecutive and in the order of the
  // first six cells of kMobilisationStocks. Horses are no material and take the seventh.
  for (int i = kIron; i <= kAmmunition; ++i) stocks.push_back(Format("%8d", m_mobilisation.GetMaterialLeft(i)));
  stocks.push_back(Format("%8d", m_mobilisation.GetHorsesLeft()));
  DrawCells(canvas, kMobilisationStocks, stocks);
}
