// Works with an editor as its user does: finds the fields by their labels, of several the one after so many.
#pragma once

#include "editor/record_editor.h"
#include "platform/player.h"

// Keeps references only, so the player and the editor must outlive it. When an editor's window is
// destroyed, its hand is of no more use.
class CEditorHand {
 public:
  CEditorHand(CPlayer& player, CRecordEditView& editor) : m_player(player), m_editor(editor) {}

  // The old text is selected first so that what is typed replaces it. A label that belongs to
  // another kind of control ends in std::bad_cast.
  void Type(const char* pszLabel, const std::string& strText, int nSkipped = 0) {
    auto& edit = dynamic_cast<CEdit&>(m_editor.GetField(pszLabel, nSkipped));
    m_player.Start([&] {
      edit.SetFocus();
      edit.SelectAll();
    });
    m_player.Type(strText);
  }
  void Choose(const char* pszLabel, const std::string& strText, int nSkipped = 0) {
    auto& combo = dynamic_cast<CComboBox&>(m_editor.GetField(pszLabel, nSkipped));
    // The search runs from the end, so of equal texts the last is chosen. If none matches, i
    // arrives at -1, which the expectation reports.
    int i = combo.GetCount();
    while (--i >= 0 && combo.GetList().GetText(i) != strText) {
    }
    EXPECT_GE(i, 0) << pszLabel << " has no " << strText;
    m_player.Start([&] {
      combo.SetCurSel(i);
      // The notice is sent explicitly after the selection, so that the editor takes the choice
      // over as it would a user's.
      combo.Notify(ENotice::kSelected);
    });
  }
  void Press(const char* pszText, int nSkipped = 0) {
    m_player.Start([&] { dynamic_cast<CButton&>(m_editor.GetField(pszText, nSkipped)).Click(); });
  }
  void Command(int nCommand) {
    m_player.Start([&] { m_editor.OnCommand(nCommand); });
  }
  std::string Read(const char* pszLabel, int nSkipped = 0) {
    CWnd& field = m_editor.GetField(pszLabel, nSkipped);
    // Tries the combo box, then the edit field. Whatever is left, such as a computed fact or a
    // button, is read by its caption.
    if (const auto* pCombo = dynamic_cast<CComboBox*>(&field)) return pCombo->GetText();
    const auto* pEdit = dynamic_cast<CEdit*>(&field);
    return pEdit ? pEdit->GetText() : field.GetCaption();
  }

 private:
  CPlayer& m_player;
  CRecordEditView& m_editor;
};
