/*
 * Shows the tool windows in which the player picks how a fleet sails and along which saved route.
 * CVoyageWnd gives both their place on the map in use, locks clicks on the maps while open and
 * undoes that in OnDestroy. The windows don't start a voyage themselves: they post a step, and
 * what was chosen is left in the document's voyage work, such as m_pChosenRute. The functions at
 * the end open, focus and close them, with one window at a time held in g_pOpen.
 */
#include "orders/fleet/voyage_choice_window.h"

#include <array>
#include <utility>
#include <vector>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/name_dialogs.h"
#include "doc/work/map_window_work.h"
#include "doc/work/voyage_work.h"
#include "frame/frame_services.h"
#include "frame/player_order.h"
#include "info/info_windows.h"
#include "orders/fleet/rute_list.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/fleet/voyage_choice_layout.h"
#include "platform/desktop.h"
#include "platform/frame.h"
#include "platform/text.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"
#include "ui/question.h"
#include "ui/settings.h"
#include "ui/steps.h"

namespace {

CRef<CWnd> g_pOpen;

class CVoyageWnd : public CPictureWnd {
 public:
  using CPictureWnd::CPictureWnd;

  void OnMove() override {
    // Moves during creation are ignored; they would overwrite the remembered place before Open has
    // read it.
    if (m_bPlaced) GetPlace() = GetWindowRect().TopLeft();
  }
  void OnDestroy() override;

 protected:
  void Open(const std::string& strCaption, CSize client, CPoint& onMainMap, CPoint& onLargeMap);

 private:
  // The comparison gives 0 for the main map and 1 for the large one, the order in which Open fills
  // m_aPlaces.
  CPoint& GetPlace() { return *m_aPlaces[GetOrderMap() == kLargeMap]; }

  std::array<CPoint*, 2> m_aPlaces{};  // the settings, for each map
  bool m_bPlaced = false;              // from now on its place is remembered
};

// Where the player left it; at first in the corner of his map.
void CVoyageWnd::Open(const std::string& strCaption, CSize client, CPoint& onMainMap, CPoint& onLargeMap) {
  m_aPlaces = {&onMainMap, &onLargeMap};
  auto* pFrame = static_cast<CFrameWnd*>(GetOrderMapFrame());
  CWndStyle style;
  style.frame = CWndStyle::kTool;
  style.strCaption = strCaption;
  // Stays hidden until it has its size and place, so it doesn't jump on the screen.
  style.bCloseBox = style.bVisible = false;
  CreateTop(pFrame, {0, 0, 100, 100}, style);
  SetClientSize(client);
  CRect rect = GetWindowRect();
  if (GetPlace().IsSet())
    MoveRectTo(rect, GetPlace());
  else if (const CWnd* pView = pFrame ? pFrame->GetActiveView() : nullptr)
    MoveRectTo(rect, pView->ClientToScreen(CPoint{0, 0}));
  // A remembered place may lie outside today's work area, for example after a change of screen.
  KeepRectInside(Desktop().GetWorkArea(), rect);
  MoveWindow(rect);
  m_bPlaced = true;
  // Stores the place even if the player doesn't move the window, with any correction just made.
  OnMove();
  g_pOpen = this;
  ActiveDoc().Work().m_pMapWindows->m_bClickLocked = true;
  ShowWindow(true);
}

// Undoes what Open and the windows built on it set, whichever way the window is closed.
void CVoyageWnd::OnDestroy() {
  CWorkState& work = ActiveDoc().Work();
  work.m_pMapWindows->m_bClickLocked = false;
  work.m_pVoyage->m_bRuteSelection = false;
  work.m_pVoyage->m_pChosenRute = nullptr;
  InvalidateMaps();
}

// ---- how it sails

class CPointRuteModeSelectWnd : public CVoyageWnd {
 public:
  void Open();

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;
  void OnClose() override { OnSpot(kLast); }
  bool OnKeyDown(const CKeyPress& key) override;
  // '1' to '5' and 'a' to 'e' both give 0 to 4. Other keys fall outside and are refused by Choose:
  // '0' gives -1, and 'A' gives 16.
  bool OnChar(char32_t c) override { return Choose(static_cast<int>(c - (c < 'a' ? '1' : 'a'))); }

 private:
  static constexpr int kLast = kVoyageKinds - 1;
  bool Choose(int i);

  const bool m_bNew = IsNewForceToSail(ActiveDoc());
};

void CPointRuteModeSelectWnd::Open() {
  std::vector<CSpot> aSpots;
  for (int i = 0; i < kVoyageKinds; ++i) aSpots.push_back({i, VoyageKindRow(i)});
  // A fleet that exists can't go back to being organized, so its last row becomes the cancel
  // button, with a lit face of its own.
  if (!m_bNew) aSpots[kLast].layout.lit = kVoyageCancelLit;
  SetBackground("SEACOM5.bmp");
  SetSpots(aSpots);
  CVoyageWnd::Open("航海選択", kVoyageKindSize, MAINFRAMEPOINTRUTEMODESELECTWND, LARGEMAPPOINTRUTEMODESELECTWND);
  PutCursorInMiddle();
  ActiveDoc().Work().m_pVoyage->m_bRuteSelection = true;
  InvalidateMaps();
}

void CPointRuteModeSelectWnd::DrawContents(CCanvas& canvas) {
  // Copies the picture's sixth row over the fifth, to match the lit face set in Open.
  if (!m_bNew) canvas.Draw(GetBackground(), kVoyageCancel, VoyageKindRow(kLast).place.TopLeft());
}

bool CPointRuteModeSelectWnd::IsSpotEnabled(int nSpot) const {
  CKavrelDoc& doc = ActiveDoc();
  return nSpot != kVoyageByRute || doc.GetRuteArray().HasRuteFrom(GetVoyageStart(doc));
}

void CPointRuteModeSelectWnd::OnSpot(int nSpot) {
  // Four steps for the first four rows; the last row is handled apart, as its step depends on
  // m_bNew.
  constexpr int kSteps[] = {kStepPlotOperation, kStepPlotNewRute, kStepChooseRute, kStepPlotPath};
  ::PostStep(nSpot != kLast ? kSteps[nSpot] : m_bNew ? kStepOrganizeAgain : kStepCancelVoyage);
}

bool CPointRuteModeSelectWnd::Choose(int i) {
  if (i < 0 || i > kLast) return false;
  if (IsSpotEnabled(i)) OnSpot(i);
  // A disabled row also uses up its key, so that nothing else reacts to it.
  return true;
}

bool CPointRuteModeSelectWnd::OnKeyDown(const CKeyPress& key) {
  // Enter prefers a saved route if one starts here, otherwise the voyage within this turn.
  return (key.nKey == kKeyEnter && Choose(IsSpotEnabled(kVoyageByRute) ? kVoyageByRute : 0)) ||
         (key.nKey == kKeyEscape && Choose(kLast)) || CVoyageWnd::OnKeyDown(key);
}

// ---- its route

class CPointRuteSelectWnd : public CVoyageWnd {
 public:
  CPointRuteSelectWnd(CBase& base, bool bManages) : m_base(base), m_bManageMode(bManages) {}
  void Open();

  void DrawContents(CCanvas& canvas) override { canvas.Text(kRuteChoiceBase, m_base.GetName()); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnClose() override { ::PostStep(m_bManageMode ? kStepEndRuteSetting : kStepBackToVoyageSelection); }
  void OnSetFocus() override { m_list.SetFocus(); }
  bool OnKeyDown(const CKeyPress& key) override;

 private:
  void CollectRutes();
  CRute* GetSelected() const;  // null: none, or the row for a new one
  CListRow GetRow(int i) const;
  void Choose();
  void ShowSelected();
  void Delete();
  void Rename();

  CBase& m_base;
  const bool m_bManageMode;
  std::vector<CRute*> m_aRutes;  // while routes are managed the first row stands for a new one
  CNotifyListBox m_list;
};

enum { kChoose = kFirstControl, kBack, kDelete, kRename, kRuteList };
constexpr CSpot kRuteSpots[] = {
    {kChoose, kRuteChoiceOk}, {kBack, kRuteChoiceBack}, {kDelete, kRuteChoiceDelete}, {kRename, kRuteChoiceRename}};

void CPointRuteSelectWnd::Open() {
  SetBackground(m_bManageMode ? "routesel2.bmp" : "routesel1.bmp");
  SetSpots(kRuteSpots);
  CVoyageWnd::Open("", kRuteChoiceSize, MAINFRAMEPOINTRUTESELECTWND, CLARGEMAPPOINTRUTESELECTWND);
  // Set before the list is created and filled, as its rows are read through it.
  m_list.getRow = [this](int i) { return GetRow(i); };
  m_list.getMenu = [this](int i) {
    CBase* pEnd = m_aRutes[i] ? m_aRutes[i]->m_pEnd.Get() : nullptr;
    return pEnd ? RecordMenu(*pEnd) : CActionMenu();
  };
  m_list.Create(*this, kRuteList, kRuteChoiceList, kRuteChoiceColumns);
  CollectRutes();
  m_list.SetCurSel(0);
  ShowSelected();
  m_list.SetFocus();
  PutCursorOn(kChoose);
}

void CPointRuteSelectWnd::CollectRutes() {
  // While managing, row 0 holds null for a new route, so list rows and m_aRutes keep the same
  // index.
  m_aRutes.assign(m_bManageMode ? 1 : 0, nullptr);
  for (CRute* p : ActiveDoc().GetRuteArray())
    if (p->m_pStart == &m_base) m_aRutes.push_back(p);
  m_list.Refill(static_cast<int>(m_aRutes.size()));
}

CRute* CPointRuteSelectWnd::GetSelected() const {
  const int i = m_list.GetCurSel();
  return i < 0 ? nullptr : m_aRutes[i];
}

CListRow CPointRuteSelectWnd::GetRow(int i) const {
  const CRute* pRute = m_aRutes[i];
  if (!pRute) return {{"新規航路", std::string(12, '-'), "------km", "---"}};
  // Red marks a route whose choice would raise one of the questions in Choose. While managing, no
  // fleet is to sail and nothing is marked.
  const bool bWarns = !m_bManageMode && (EndsOffForeignPort(*pRute) || MayRunDry(ActiveDoc(), *pRute));
  return {{pRute->GetName(), pRute->m_pEnd ? pRute->m_pEnd->GetName() : "", Format("%dkm", pRute->GetLengthKm()),
           std::to_string(CountForcesOn(ActiveDoc(), *pRute))},
          bWarns ? kRed : kWhite};
}

// The maps show it.
void CPointRuteSelectWnd::ShowSelected() {
  CKavrelDoc& doc = ActiveDoc();
  CRute* pRute = GetSelected();
  doc.Work().m_pVoyage->m_pChosenRute = pRute;
  // The base is selected on the map only for the row of a new route. With no selection or a saved
  // route, null is passed.
  SelectPoint(doc, m_list.GetCurSel() >= 0 && !pRute ? &m_base : nullptr);
  InvalidateMaps();
  Invalidate();
}

bool CPointRuteSelectWnd::IsSpotEnabled(int nSpot) const {
  CRute* pRute = GetSelected();
  switch (nSpot) {
    case kChoose:
      // While managing, only the row for a new route can be chosen; while sailing, only a saved
      // route. Both need a selected row.
      return m_list.GetCurSel() >= 0 && m_bManageMode == !pRute;
    case kDelete:
      return pRute && CanDeleteRute(ActiveDoc(), *pRute);
    case kRename:
      return pRute != nullptr;
    default:
      return true;
  }
}

void CPointRuteSelectWnd::OnSpot(int nSpot) {
  switch (nSpot) {
    case kChoose:
      return Choose();
    case kDelete:
      return Delete();
    case kRename:
      return Rename();
    default:
      return OnClose();
  }
}

void CPointRuteSelectWnd::OnNotice(int, ENotice notice) {
  // Any other notice just brings the maps and buttons in line with the selection.
  if (notice == ENotice::kDoubleClicked) return Choose();
  ShowSelected();
}

bool CPointRuteSelectWnd::OnKeyDown(const CKeyPress& key) {
  if (key.nKey == kKeyEnter)
    Choose();
  else if (key.nKey == kKeyEscape)
    OnClose();
  else
    return false;
  return true;
}

void CPointRuteSelectWnd::Choose() {
  // Enter and a double click come here without passing the button, so its condition is tested
  // again. It also ensures that GetSelected below isn't null.
  if (!IsSpotEnabled(kChoose)) return;
  if (m_bManageMode) return ::PostStep(kStepPlotRuteSetting);
  const CRute& rute = *GetSelected();
  // A route may raise both questions, one after the other, and any answer but 1 leaves the window
  // open.
  if (EndsOffForeignPort(rute) &&
      AskYesNo(rute.m_pEnd->GetName() + "は日本領ではないので入港できません。\n沖まで進みますか？", 2) != 1)
    return;
  if (MayRunDry(ActiveDoc(), rute) && AskYesNo(kMayRunDryText, 2) != 1) return;
  ::PostStep(kStepSailChosenRute);
}

void CPointRuteSelectWnd::Delete() {
  // Needs a selected route, as the button does. Once it is deleted, m_aRutes and m_pChosenRute
  // would still point to it, so both are renewed here.
  if (!AskToDeleteRute(ActiveDoc(), *GetSelected())) return;
  CollectRutes();
  ShowSelected();
  m_list.SetFocus();
}

void CPointRuteSelectWnd::Rename() {
  CRute& rute = *GetSelected();
  CNameEditDlg dialog(this, kRuteNameInput, rute.m_strName);
  if (dialog.DoModal() == kOk) rute.m_strName = dialog.m_strName;
  // Redrawing is enough, as GetRow reads the name from the route itself.
  m_list.Invalidate();
}

}  // namespace

void CloseVoyageWnd() {
  // g_pOpen is emptied before the window is destroyed, so code that runs meanwhile finds no open
  // window.
  if (CWnd* pWnd = std::exchange(g_pOpen, nullptr)) pWnd->DestroyWindow();
}

void FocusVoyageWnd() {
  if (g_pOpen) g_pOpen->Activate();
}

void OpenVoyageKinds() {
  // The old window must go first: its OnDestroy would otherwise lift the click lock that the new
  // one has just set.
  CloseVoyageWnd();
  CWnd::Create<CPointRuteModeSelectWnd>().Open();
}

void OpenRuteChoice(bool bManages) {
  CloseVoyageWnd();
  // Closing the window before doesn't clear the voyage's port, so it can still be read here. For a
  // fleet at sea there is none, and no window opens.
  if (CBase* pStart = GetVoyageStart(ActiveDoc())) CWnd::Create<CPointRuteSelectWnd>(*pStart, bManages).Open();
}
