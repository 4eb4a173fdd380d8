// The player's saved sea routes: he renames and deletes them, and keeps whole sets of them in files.
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/data_files.h"
#include "doc/kavrel_doc.h"
#include "doc/name_dialogs.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/place_list_dialog.h"
#include "orders/fleet/rute_list.h"
#include "orders/fleet/rute_list_layout.h"
#include "platform/text.h"
#include "ui/file_dialog.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"
#include "ui/question.h"

namespace {

enum { kRename = kFirstControl, kDelete, kLoad, kSave, kByStart, kByEnd, kRuteList };
constexpr CSpot kSpots[] = {{kRename, kRuteRename},   {kDelete, kRuteDelete},    {kLoad, kRuteLoad},
                            {kSave, kRuteSave},       {kByStart, kRutesByStart}, {kByEnd, kRutesByEnd},
                            {kCancel, kRuteListClose}};

bool g_bByEnd = false;  // the next list begins with the same order

CFileRequest AskForSet(CFileRequest::EUse use) {
  return {use, "ROUTE", "Marovia３航路データ(*.ROUTE)|*.ROUTE|全てのﾌｧｲﾙ(*.*)|*.*||"};
}

// m_rutes and m_list run in parallel: row i of the list is m_rutes[i]. Refill renews both, so it
// has to follow whatever adds, removes or reorders routes.
class CRuteListDlg : public CPictureDialog {
 public:
  explicit CRuteListDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void OnNotice(int, ENotice) override { Invalidate(); }
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Refill();
  // Null without a selected row; IsSpotEnabled and DrawContents rely on this.
  CRute* GetSelected() const { return m_rutes.GetAt(m_list.GetCurSel()); }
  void Rename(CRute& rute);
  void Load();
  void Save();

  CRuteArray m_rutes;  // as listed
  CNotifyListBox m_list;
};

CRuteListDlg::CRuteListDlg(CWnd* pParent)
    : CPictureDialog(pParent, "航路一覧", "routelist1.bmp", kRuteListSize, kSpots) {}

bool CRuteListDlg::OnInitDialog() {
  // The texts are made from the live route, with an empty name for a missing base. A route with a
  // lost port is listed in red.
  m_list.getRow = [this](int i) {
    const CRute& rute = *m_rutes[i];
    const auto name = [](const CBase* pBase) { return pBase ? pBase->GetName() : std::string(); };
    return CListRow{{rute.GetName(), name(rute.m_pStart), name(rute.m_pEnd), Format("%dkm", rute.GetLengthKm()),
                     std::to_string(CountForcesOn(ActiveDoc(), rute))},
                    HasLostPort(rute) ? kRed : kWhite};
  };
  m_list.Create(*this, kRuteList, kRuteListRows, kRuteListColumns);
  Refill();
  return true;
}

void CRuteListDlg::Refill() {
  m_rutes = ListRutes(ActiveDoc(), g_bByEnd);
  m_list.Refill(m_rutes.GetSize());
  Invalidate();
}

// Guards OnSpot, which dereferences the selection for kRename and kDelete without a check.
// Renaming needs just a selected route, deleting also one that no force points to.
bool CRuteListDlg::IsSpotEnabled(int nSpot) const {
  const CRute* pRute = GetSelected();
  if (nSpot == kRename) return pRute;
  return nSpot != kDelete || (pRute && CanDeleteRute(ActiveDoc(), *pRute));
}

bool CRuteListDlg::IsSpotSelected(int nSpot) const { return nSpot == (g_bByEnd ? kByEnd : kByStart); }

void CRuteListDlg::OnSpot(int nSpot) {
  switch (nSpot) {
    case kRename:
      return Rename(*GetSelected());
    case kDelete:
      if (AskToDeleteRute(ActiveDoc(), *GetSelected())) Refill();
      return;
    case kLoad:
      return Load();
    case kSave:
      return Save();
    // What remains are the two order buttons; the choice stays in g_bByEnd after the dialog has
    // closed.
    default:
      g_bByEnd = nSpot == kByEnd;
      Refill();
  }
}

// The name field starts empty rather than with the old name, and the route changes on kOk alone.
void CRuteListDlg::Rename(CRute& rute) {
  const CDimmed dimmed(*this);
  CNameEditDlg dialog(this, kRuteNameInput, "");
  if (dialog.DoModal() == kOk) rute.m_strName = dialog.m_strName;
  Refill();
}

// The warning comes before the choice of a file, and just when a Japanese force sails on a route;
// any answer but 1 ends the loading before a file is asked for.
void CRuteListDlg::Load() {
  CKavrelDoc& doc = ActiveDoc();
  constexpr const char* kWarning =
      "航路航海を行っている艦隊、潜水隊がいます。\nこれらの部隊は使用中の航路をクリアして作戦航海に切り替えられます。"
      "\nよろしいですか？";
  if (IsAnyRuteInUse(doc) && AskYesNo(kWarning, 2) != 1) return;
  const auto strPath = AskForFile(this, AskForSet(CFileRequest::kOpen));
  if (!strPath) return;
  if (!LoadRuteSet(doc, *strPath)) return Tell("航路データファイルではありません");
  // The old row number would point to some other route of the new set, so the selection goes
  // before the list is filled again.
  m_list.SetCurSel(-1);
  Refill();
  RefreshMainMap();
}

void CRuteListDlg::Save() {
  const auto strPath = AskForFile(this, AskForSet(CFileRequest::kSave));
  // No path means that the player gave up, which passes without a message.
  if (strPath && !SaveDataFile(ActiveDoc(), kRuteFile, *strPath)) Tell("航路データを保存できませんでした。");
}

// The line comes first so that the marks of the two ports lie on top of it. A mark reaches from 4
// before the point to 5 past it, 9 pixels in all, and a base without a position gets none.
void CRuteListDlg::DrawContents(CCanvas& canvas) {
  constexpr CColor kStart(0, 255, 0), kEnd(255, 96, 96);
  const CRute* pRute = GetSelected();
  if (!pRute) return;
  std::vector<CPoint> aPoints;
  for (const CPoint at : pRute->m_aPoints) aPoints.push_back(PlaceOnSmallMap(kRuteListMap, at));
  canvas.Polyline(aPoints, kWhite);
  const auto mark = [&](const CBase* pBase, CColor color) {
    if (!pBase || !pBase->m_ptPos.IsSet()) return;
    const CPoint at = PlaceOnSmallMap(kRuteListMap, pBase->m_ptPos);
    canvas.FillEllipse({at.x - 4, at.y - 4, at.x + 5, at.y + 5}, color);
  };
  mark(pRute->m_pStart, kStart);
  mark(pRute->m_pEnd, kEnd);
}

void ShowRuteList(CMainFrame& frame) { CRuteListDlg(&frame).DoModal(); }
constexpr CFrameCommand kCommands[] = {{kCmdRutes, ShowRuteList, CanOpenLists}};
}  // namespace

constinit const std::span<const CFrameCommand> RuteCommands = kCommands;
