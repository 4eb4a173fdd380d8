/*
 * Runs the editing phase: a click on a card opens its editor in a dialog, and control comes back
 * here until the player finishes or gives up. Cancelling an editor gives up the whole phase, not
 * just that editor. Both ways out set m_bLeaving and post one step, after which further clicks are
 * ignored.
 */
#include "new_game/user_edit_view.h"

#include <algorithm>
#include <utility>

#include "data/forces/air_array.h"
#include "data/forces/ship_array.h"
#include "doc/edit_snapshot.h"
#include "doc/frame_link.h"
#include "doc/save_slot_dialogs.h"
#include "doc/work/turn_work.h"
#include "editor/air_editor.h"
#include "editor/base_editor.h"
#include "editor/class_editor.h"
#include "editor/land_editor.h"
#include "editor/part_editors.h"
#include "editor/ship_editor.h"
#include "editor/stockpile_editor.h"
#include "new_game/user_edit_layout.h"
#include "platform/sound.h"
#include "ui/steps.h"

namespace {

// In the order of their places.
enum {
  // kBases to kStockpile must be consecutive and in card order, because MakeSpots numbers card i
  // as kBases + i.
  kBases = kFirstControl,
  kEngines,
  kAircraft,
  kChassis,
  kLandWeapons,
  kClasses,
  kShips,
  kStockpile,
  kFinish,
  kAbandon
};

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots;
  for (int i = 0; i < kUserEditors; ++i)
    aSpots.push_back({.nId = kBases + i, .layout = {.place = UserEditorPlace(i)}, .bBrightens = true});
  aSpots.push_back({kFinish, kUserEditFinish});
  aSpots.push_back({kAbandon, kUserEditAbandon});
  return aSpots;
}

// On bases, on ships, or in the stockpile: it could not be built yet.
bool HasAircraftWithoutEngine(CKavrelDoc& doc) {
  const CShipArray& ships = doc.GetShipArray();
  const CBaseArray& bases = doc.GetBaseArray();
  const CAirArray& airs = doc.GetAirArray();
  // A ship's air list may be missing and is then passed over; a type in the stockpile counts while
  // its stock is above zero.
  return std::any_of(bases.begin(), bases.end(),
                     [](const CBase* p) {
                       return p->IsJapanese() && p->m_AirList.ValidateForBase(p) == CAirList::kNoEngineYet;
                     }) ||
         ships.Any([](const CShip& ship) {
           return ship.IsJapanese() && ship.m_pAirList && ship.m_pAirList->ValidateTypes() == CAirList::kNoEngineYet;
         }) ||
         std::any_of(airs.begin(), airs.end(),
                     [](const CAir* p) { return p->IsJapanese() && p->m_nStock > 0 && !p->IsEngineAvailable(); });
}

}  // namespace

CUserEditView::CUserEditView() {
  SetBackground("useredit1.bmp");
  SetSpots(MakeSpots());
}

void CUserEditView::OnInitialUpdate() {
  constexpr int kTitleMusic = 0;
  RecountEditFlags(ActiveDoc());
  PlayMidi(kTitleMusic);
}

template <class TEditor>
void CUserEditView::Edit() {
  TEditor editor(true);
  if (CEditorDlg(this, TEditor::kCaption, editor).DoModal() == kCancel) Leave();
}

void CUserEditView::OnSpot(int nSpot) {
  // Once a step is posted, another click must not open an editor on top of it.
  if (m_bLeaving) return;
  switch (nSpot) {
    case kBases:
      return Edit<CBaseEditor>();
    case kEngines:
      return Edit<CEngineEditor>();
    case kAircraft:
      return Edit<CAirEditor>();
    case kChassis:
      return Edit<CChassisEditor>();
    case kLandWeapons:
      return Edit<CLandEditor>();
    case kClasses:
      return Edit<CClassEditor>();
    case kShips:
      return Edit<CShipEditor>();
    case kStockpile:
      return Edit<CStockpileEditor>();
    case kFinish:
      return Finish();
    default:
      // kAbandon is the one spot left for this case, and Escape comes here too.
      if (ConfirmAbandon()) Leave();
  }
}

bool CUserEditView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyEscape) return CPictureView::OnKeyDown(key);
  // A held key would ask again and again, so its repeats are swallowed.
  if (!key.bRepeat) OnSpot(kAbandon);
  return true;
}

// All ships are tested once more: what was changed elsewhere may no longer suit them.
void CUserEditView::Finish() {
  CKavrelDoc& doc = ActiveDoc();
  CShipEditor editor(true);
  CEditorDlg dialog(this, CShipEditor::kCaption, editor);
  dialog.m_strFirstCheck = "個艦データのチェックを開始します";
  // Cancelling the check leaves the game as in Edit, before anything is saved or forced.
  if (dialog.DoModal() == kCancel) return Leave();
  if (AskYesNo("データチェック終了\nデータをセーブしますか？") == 1) CSaveSlotDlg(this, doc, true).DoModal();
  // The flag is written either way, so an earlier true is cleared once no such aircraft is left.
  doc.Work().m_pTurn->m_bEnginesForced = HasAircraftWithoutEngine(doc);
  if (doc.Work().m_pTurn->m_bEnginesForced)
    Tell(
        "未開発発動機搭載の航空機が根拠地に配置されています。\n"
        "シナリオ設定の「全発動機開発済み」がＯＮに固定されます。");
  // The old value of m_bLeaving lets one step be posted, whichever exit comes first.
  if (!std::exchange(m_bLeaving, true)) ::PostStep(kStepEndPhase);
}

void CUserEditView::Leave() {
  if (!std::exchange(m_bLeaving, true)) ::PostStep(kStepLeaveGame);
}
