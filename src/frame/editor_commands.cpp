#include "frame/editor_commands.h"

#include "editor/army_editor.h"
#include "editor/edit_record.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "platform/trace.h"

namespace {

// Where the windows stood last, for this run only.
template <class TEditor>
CRect rcPlace;

template <class TEditor>
TEditor& OpenEditor(CMainFrame& frame) {
  static CInfoWindow<TEditor> window(TEditor::kCaption, rcPlace<TEditor>);
  return window.Open(frame, &ActiveDoc());
}

template <class TEditor>
void Open(CMainFrame& frame) {
  OpenEditor<TEditor>(frame);
}

template <class TEditor, class T>
void OpenOn(const T& record) {
  if (CMainFrame* pFrame = GetMainFrame(); pFrame && DebugMode) OpenEditor<TEditor>(*pFrame).ShowRecord(&record);
}

// In the order of the menu.
constexpr struct {
  CFrameCommand command;
  const char* pszText;
} kEditors[] = {
    {{32990, Open<CArmyEditor>}, "軍データ"},
};

constexpr auto kCommands = [] {
  std::array<CFrameCommand, std::size(kEditors)> aCommands{};
  for (size_t i = 0; i < aCommands.size(); ++i) aCommands[i] = kEditors[i].command;
  return aCommands;
}();

}  // namespace

constinit const std::span<const CFrameCommand> EditorCommands = kCommands;

CMenuItem MakeEditorMenu() {
  CMenuItem menu{0, "エディット"};
  for (const auto& editor : kEditors) menu.aItems.push_back({editor.command.nCommand, editor.pszText});
  return menu;
}

void EditRecord(CArmy& army) { OpenOn<CArmyEditor>(army); }
