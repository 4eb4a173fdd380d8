/*
 * Shows the regular transport routes, the legs of the selected route and the amounts of the
 * selected leg, and lets the player change them. Selection runs downwards: ShowRoute refills the
 * routes and calls ShowLegs, which refills the legs, marks the route on the main map and calls
 * ShowLeg for the fields. Changes go straight into the document, so there is no plan to apply or
 * to drop at the end.
 */
#include "orders/logistics/transport_list_dialog.h"

#include <algorithm>

#include "data/world/base.h"
#include "doc/data_files.h"
#include "doc/kavrel_doc.h"
#include "doc/name_dialogs.h"
#include "doc/work/map_display_work.h"
#include "frame/frame_services.h"
#include "info/info_windows.h"
#include "orders/logistics/base_facts_view.h"
#include "orders/logistics/material_move.h"
#include "orders/logistics/regular_transports.h"
#include "orders/logistics/transport_list_layout.h"
#include "ui/file_dialog.h"
#include "ui/question.h"

namespace {

// The last two start blocks of one id for each material, so kFirstAmount + 3 is the amount field
// of material 3. Other ids have to go before kFirstAmount.
enum {
  kRename = kFirstControl,
  kDelete,
  kDeleteLeg,
  kLoad,
  kSave,
  kRouteList,
  kLegList,
  kFirstAmount,
  kFirstKeepLevel = kFirstAmount + kMaterialCount
};
constexpr CSpot kSpots[] = {{kRename, kTransportRename}, {kDelete, kTransportDelete}, {kDeleteLeg, kTransportDeleteLeg},
                            {kLoad, kTransportLoad},     {kSave, kTransportSave},     {kCancel, kTransportListClose}};

CFileRequest AskForSet(CFileRequest::EUse use) {
  return {use, "TRANS", "Marovia３定期物動データ(*.TRANS)|*.TRANS|全てのﾌｧｲﾙ(*.*)|*.*||"};
}

// Draws one end of a leg. Without a base the name and facts are dashes.
void DrawEnd(CCanvas& canvas, const CTransportEndLayout& end, const CBase* pBase) {
  const std::vector<CListCell> kNoFacts = {"------",        "--------",      "------", "----", "----",     "----",
                                           "--------:----", "--------:----", "---",    "---",  "----/----"};
  canvas.Text(end.name, pBase ? pBase->GetName() : "------------");
  DrawCells(canvas, end.facts, pBase ? GetBaseFacts(ActiveDoc(), *pBase) : kNoFacts);
  // The stocks are shown for Japanese bases only. For other bases, or none, DrawStock gets a null
  // pointer instead, and the base isn't dereferenced.
  const bool bKnown = pBase && pBase->IsJapanese();
  DrawStock(canvas, bKnown ? &pBase->m_StockNotMoved : nullptr,
            [&](int i) { return TransportListCell(end.nReadyColumn, i); });
  DrawStock(canvas, bKnown ? &pBase->m_StockMoved : nullptr,
            [&](int i) { return TransportListCell(end.nUsedColumn, i); });
}

}  // namespace

CRegularTransportListDlg::CRegularTransportListDlg(CWnd* pParent)
    : CPictureDialog(pParent, "定期物動一覧", "movelist1.bmp", kTransportListSize, kSpots) {}

CRegularTransportListDlg::~CRegularTransportListDlg() {
  // -1 stands for no route. The map has to be refreshed afterwards, or the last selected route
  // would stay drawn on it.
  ActiveDoc().Work().m_pMapDisplay->m_nShownTransport = -1;
  RefreshMainMap();
}

bool CRegularTransportListDlg::OnInitDialog() {
  m_routes.getRow = [](int i) { return CListRow{{GetRegularTransportNames(ActiveDoc())[i]}}; };
  m_routes.Create(*this, kRouteList, kTransportRoutes, kTransportColumns);
  // The legs are fetched anew at each call, so the handlers don't keep an array that a deletion or
  // a loaded file has made out of date.
  m_legs.getRow = [this](int i) { return CListRow{{GetLegs()[i]->GetText()}}; };
  m_legs.getRefusal = [this](int i) { return CheckRegularTransport(ActiveDoc(), *GetLegs()[i]); };
  m_legs.Create(*this, kLegList, kTransportLegs, kTransportColumns);

  // The field's handler outlives this method, so onAmount is captured by value. ShowLeg then reads
  // the amounts back from the leg, and the fields show what was really stored.
  const auto createField = [this](CAmountField& field, int nId, CRect place, std::function<void(int)> onAmount) {
    place.left += 2;
    field.Create(*this, nId, place, [=, this](int nAmount) {
      onAmount(nAmount);
      ShowLeg();
    });
  };
  for (int i = 0; i < kMaterialCount; ++i)
    createField(m_aAmounts[i], kFirstAmount + i, TransportListCell(kMoveAmount, i),
                [=, this](int nAmount) { CMaterialMove::Set(*GetLeg(), i, nAmount); });
  // The keep level belongs to the source base, not to the leg. Changing it here changes it for the
  // other legs that start from the same base.
  for (int i = 0; i < kMaterialCount; ++i)
    createField(m_aKeepLevels[i], kFirstKeepLevel + i, TransportListCell(kMoveKeepLevel, i),
                [=, this](int nAmount) { CMaterialMove::Set(GetLeg()->m_pSource->m_KeepMaterial, i, nAmount); });
  // Has to follow the creation of the lists and fields, because ShowRoute works its way down to
  // ShowLeg, which writes into them.
  ShowRoute(0);
  m_aAmounts[0].SetFocus();
  // False, since the focus has just been set here.
  return false;
}

// Returns a new array of the selected route's legs. Its items are pointers, which the callers use
// at once.
CTransportArray CRegularTransportListDlg::GetLegs() const {
  CTransportArray legs;
  GetRegularTransportArray(ActiveDoc()).GetGroup(m_routes.GetCurSel(), legs);
  return legs;
}

// ---- what is shown

void CRegularTransportListDlg::ShowRoute(int nRoute) {
  const int nRoutes = GetRegularTransportNames(ActiveDoc()).GetSize();
  m_routes.Refill(nRoutes);
  // Keeps the selection inside the list after a deletion. If the last of three routes, number 2,
  // is gone, min(2, 1) selects number 1; with no routes left the result is -1, no selection.
  m_routes.SetCurSel(std::min(nRoute, nRoutes - 1));
  ShowLegs(0);
}

void CRegularTransportListDlg::ShowLegs(int nLeg) {
  const int nLegs = GetLegs().GetSize();
  m_legs.Refill(nLegs);
  m_legs.SetCurSel(std::min(nLeg, nLegs - 1));
  // Set before the refresh, so that the map is drawn with the newly selected route.
  ActiveDoc().Work().m_pMapDisplay->m_nShownTransport = m_routes.GetCurSel();
  RefreshMainMap();
  ShowLeg();
}

// Without a leg the fields are disabled and nothing is read through the null pointer. The repaint
// is needed because DrawContents shows the two bases of the leg.
void CRegularTransportListDlg::ShowLeg() {
  const CTransport* pLeg = GetLeg();
  for (int i = 0; i < kMaterialCount; ++i) {
    m_aAmounts[i].EnableWindow(pLeg);
    m_aKeepLevels[i].EnableWindow(pLeg);
    if (!pLeg) continue;
    m_aAmounts[i].ShowAmount(pLeg->GetAmount(i));
    m_aKeepLevels[i].ShowAmount(pLeg->m_pSource->m_KeepMaterial.GetAmount(i));
  }
  Invalidate();
}

void CRegularTransportListDlg::OnNotice(int nId, ENotice notice) {
  // A newly selected route starts at its first leg. For another leg of the same route the lists
  // can stay, and only its amounts and bases are shown anew.
  if (notice == ENotice::kSelected) nId == kRouteList ? ShowLegs(0) : ShowLeg();
}

void CRegularTransportListDlg::DrawContents(CCanvas& canvas) {
  const CTransport* pLeg = GetLeg();
  DrawEnd(canvas, kTransportEnds[0], pLeg ? pLeg->m_pSource.Get() : nullptr);
  DrawEnd(canvas, kTransportEnds[1], pLeg ? pLeg->m_pDestination.Get() : nullptr);
}

// Offers a menu only over the two base names. Index 0 is the source and 1 the destination, in the
// same order as in DrawContents.
CActionMenu CRegularTransportListDlg::GetMenuAt(CPoint at) {
  const CTransport* pLeg = GetLeg();
  if (!pLeg) return {};
  for (const int i : {0, 1})
    if (kTransportEnds[i].name.Contains(at)) return RecordMenu(i == 0 ? *pLeg->m_pSource : *pLeg->m_pDestination);
  return {};
}

// ---- what the player does

bool CRegularTransportListDlg::IsSpotEnabled(int nSpot) const {
  // Whether a leg can go is left to CanRemoveTransportLeg. Loading and closing work with no routes
  // at all, while renaming, deleting and saving need a selected one.
  if (nSpot == kDeleteLeg) return CanRemoveTransportLeg(ActiveDoc(), m_routes.GetCurSel(), m_legs.GetCurSel());
  return nSpot == kLoad || nSpot == kCancel || m_routes.GetCurSel() >= 0;
}

void CRegularTransportListDlg::OnSpot(int nSpot) {
  const int nRoute = m_routes.GetCurSel(), nLeg = m_legs.GetCurSel();
  switch (nSpot) {
    case kRename:
      return Rename();
    case kDelete:
      return Delete();
    case kDeleteLeg: {
      // Counted before the removal, when the leg is still there. After the only leg has gone the
      // list of routes is refilled as well; otherwise the legs are enough, and the one that moved
      // up to nLeg is selected.
      const bool bLast = GetLegs().GetSize() == 1;
      RemoveTransportLeg(ActiveDoc(), nRoute, nLeg);
      return bLast ? ShowRoute(nRoute) : ShowLegs(nLeg);
    }
    case kLoad:
      return Load();
    default:
      return Save();
  }
}

void CRegularTransportListDlg::Rename() {
  // A reference into the document's array, so the assignment below is the renaming itself. It
  // happens only if the dialog ends with kOk.
  std::string& strName = GetRegularTransportNames(ActiveDoc())[m_routes.GetCurSel()];
  const CDimmed dimmed(*this);
  CNameEntryDlg dialog(this, strName);
  if (dialog.DoModal() == kOk) strName = dialog.GetName();
}

void CRegularTransportListDlg::Delete() {
  const int nRoute = m_routes.GetCurSel();
  // The name is needed for the question only. After the removal the code goes on with the index,
  // as the reference no longer belongs to the deleted route.
  const std::string& strName = GetRegularTransportNames(ActiveDoc())[nRoute];
  if (AskYesNo("ルート：「" + strName + "」を削除します。\nよろしいですか？", 2) != 1) return;
  RemoveRegularTransport(ActiveDoc(), nRoute);
  ShowRoute(nRoute);
}

void CRegularTransportListDlg::Load() {
  const auto strPath = AskForFile(this, AskForSet(CFileRequest::kOpen));
  // No path means that no file was chosen, and nothing changes.
  if (!strPath) return;
  if (!LoadDataFile(ActiveDoc(), kRegularTransFile, *strPath)) return Tell("定期物動データを読み込めませんでした。");
  // Old positions mean nothing in the loaded set, so the display starts again at the first route.
  ShowRoute(0);
}

void CRegularTransportListDlg::Save() {
  const auto strPath = AskForFile(this, AskForSet(CFileRequest::kSave));
  // Without a path nothing is written and no message appears. The message is for a chosen file
  // that couldn't be saved.
  if (strPath && !SaveDataFile(ActiveDoc(), kRegularTransFile, *strPath))
    Tell("定期物動データを保存できませんでした。");
}
