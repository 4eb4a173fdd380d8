// The window of a battle. The battle itself knows no window and runs in one function (battle_screen.h); the dialog
// shows its state, passes on what the player decides, and closes when it is over.
//
//   class CAirCombatDlg : public CBattleDlg<CAirCombatScreen> {
//    public:
//     CAirCombatDlg(CWnd* pParent, CAirCombat& combat)
//         : CBattleDlg(pParent, "空戦", "airbtl1.bmp", [&](CAirCombatScreen& screen) { combat.Fight(screen); }),
//           m_combat(combat) {}
//     void DrawContents(CCanvas& canvas) override;         // reads the battle, never changes it
//     CRect GetPlace(int nPlace) const override;           // where messages and effects stand
//     void ShowFire(const CAirCombat& combat) override;    // scenes of its own: with m_stage
//   };
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "platform/check_flags.h"
#include "ui/battle_pane.h"
#include "ui/battle_screen.h"
#include "ui/picture_window.h"

inline constexpr CSize kBattleSize{1024, 710};

template <class TScreen = CBattleScreen>
class CBattleDlg : public CPictureDialog, public TScreen {
 public:
  CBattleDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, std::function<void(TScreen&)> fight,
             CSize client = kBattleSize)
      : CPictureDialog(pParent, strCaption, std::move(strPicture), client),
        m_stage(*this, *this),
        m_fight(std::move(fight)) {}

  virtual CRect GetPlace(int /*nPlace*/) const { return GetClientRect(); }

  // ---- the screen

  void ShowMessage(const std::string& strText, int nPlace) override {
    m_stage.ShowMessage({.strText = strText, .rcIn = nPlace == this->kWholeScreen ? CRect{} : GetPlace(nPlace)});
  }
  void ShowAircraftLost(const std::string& strText) override {
    m_stage.ShowMessage({.strText = strText, .strPicture = m_strLossPicture});
  }
  void ShowInPassing(const std::string& strText) override {
    constexpr int kPassingMs = 150;
    m_stage.ShowMessage({.strText = strText, .nCloseAfterMs = kPassingMs});
  }
  void PlayEffect(const CEffect& effect, int nPlace) override { m_stage.PlayEffect(effect, GetPlace(nPlace)); }
  void Refresh() override { m_stage.Refresh(); }

  // ---- handlers

  bool OnInitDialog() override {
    EnableClose(false);
    return true;
  }
  void OnFirstIdle() override {
    m_fight(*this);
    EndDialog(kOk);
  }
  void OnOK() override {}
  void OnCancel() override {
    if (CheckFlags[CF_RIGHT_CLICK]) DestroyWindow();  // the battle goes on unseen
  }
  void OnStep(CStep& step) override {
    if (!m_stage.TakeTick(step)) CPictureDialog::OnStep(step);
  }

 protected:
  CBattlePane m_stage;
  std::string m_strLossPicture;  // above the losses of aircraft

 private:
  std::function<void(TScreen&)> m_fight;
};
