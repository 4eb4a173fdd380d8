// The campaign in debug mode, with its editors.
#pragma once

#include "editor/editor_hand.h"
#include "fixtures/campaign.h"
#include "frame/editor_commands.h"
#include "platform/trace.h"
#include "ui/message_box.h"

class EditorSession : public testing::Test {
 protected:
  EditorSession() : m_campaign(GetCampaign()) {
    DebugMode = true;
    SetActiveDoc(&m_doc);
    EXPECT_TRUE(LoadGame(m_doc, m_campaign));
    m_pFrame = &CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(m_aPlayed));
    m_pFrame->Open();
    InstallMessageBox();
  }
  // The answerer and the debug mode are global and would reach into the next test. An answerer may
  // also refer to local variables of the test that set it.
  ~EditorSession() override {
    SetAnswerer({});
    DebugMode = false;
  }

  // By its text in the menu.
  CRecordEditView& Open(CPlayer& player, std::string_view text) {
    for (const CMenuItem& item : MakeEditorMenu().aItems)
      if (item.strText == text) player.Start([&] { m_pFrame->SendCommand(item.nCommand); });
    auto* const pFrame = dynamic_cast<CFrameWnd*>(&player.GetWindow());
    return dynamic_cast<CRecordEditView&>(*pFrame->GetActiveView());
  }

  const CBytes& m_campaign;
  CHeadlessDesktop m_desktop{{1280, 820}};
  std::vector<std::string> m_aPlayed;
  CKavrelDoc m_doc;
  CMainFrame* m_pFrame;
};
