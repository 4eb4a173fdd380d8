// Every editor with the campaign's records, as "gallery_editor_*.png".
#include "fixtures/campaign.h"
#include "frame/editor_commands.h"
#include "frame/main_frame.h"
#include "platform/player.h"
#include "platform/trace.h"

TEST(EditorGallery, ShowsEveryKindOfRecord) {
  DebugMode = true;
  const CBytes& campaign = GetCampaign();
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ASSERT_TRUE(LoadGame(doc, campaign));
  CHeadlessDesktop desktop({1280, 820});
  std::vector<std::string> aPlayed;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  desktop.Play([&](CPlayer& player) {
    for (const CMenuItem& item : MakeEditorMenu().aItems) {
      player.Start([&] { frame.SendCommand(item.nCommand); });
      auto* const pFrame = dynamic_cast<CFrameWnd*>(&player.GetWindow());
      ASSERT_TRUE(pFrame && pFrame != &frame) << item.strText;
      player.SaveScreen("gallery_editor_" + std::to_string(item.nCommand) + ".png");
      player.Start([&] { pFrame->DestroyWindow(); });
    }
  });
  DebugMode = false;
}
