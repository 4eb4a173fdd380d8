/*
 * Opens the record editors, either from the menu or for one given record. The table kEditors feeds
 * both the menu and the list of commands, so a new row reaches both. Each way in ends in
 * OpenEditor, which keeps one window for each type of editor. The EditRecord overloads choose the
 * editor by the type of the record and pass through OpenOn, which does nothing outside the debug
 * mode.
 */
#include "frame/editor_commands.h"

#include "editor/air_editor.h"
#include "editor/army_editor.h"
#include "editor/base_editor.h"
#include "editor/class_editor.h"
#include "editor/edit_record.h"
#include "editor/force_editor.h"
#include "editor/header_editor.h"
#include "editor/land_editor.h"
#include "editor/nation_editor.h"
#include "editor/part_editors.h"
#include "editor/route_editors.h"
#include "editor/schedule_editor.h"
#include "editor/sea_route_editor.h"
#include "editor/ship_editor.h"
#include "editor/ship_name_editor.h"
#include "editor/technology_editor.h"
#include "editor/type_line_editors.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "platform/trace.h"
#include "ui/settings.h"

namespace {

// Where the windows stood last. Those of the bases are remembered from run to run.
template <class TEditor>
CRect& PlaceOf() {
  // Each editor type gets its own instance of this function and so its own rectangle, which lasts
  // until the program ends.
  static CRect rcPlace;
  return rcPlace;
}
// The two specialisations have to stand before OpenEditor, which uses PlaceOf; they hand out the
// settings themselves by reference, not copies.
template <>
CRect& PlaceOf<CBaseEditor>() {
  return BASEEDITFRAME1;
}
template <>
CRect& PlaceOf<COffMapBaseEditor>() {
  return BASEEDITFRAME0;
}

template <class TEditor>
TEditor& OpenEditor(CMainFrame& frame) {
  // Built at the first call for this editor and used again at each later one. The window object
  // therefore outlives the frame it was opened from.
  static CInfoWindow<TEditor> window(TEditor::kCaption, PlaceOf<TEditor>());
  return window.Open(frame);
}

// Drops the editor that OpenEditor returns, to get the plain function type that the command table
// holds.
template <class TEditor>
void Open(CMainFrame& frame) {
  OpenEditor<TEditor>(frame);
}

template <class TEditor, class T>
void OpenOn(const T& record) {
  // The window is opened first, because the record is shown by the editor that Open returns.
  // Without a main frame the call ends silently.
  if (CMainFrame* pFrame = GetMainFrame(); pFrame && DebugMode) OpenEditor<TEditor>(*pFrame).ShowRecord(&record);
}

// In the order of the menu.
constexpr struct {
  CFrameCommand command;
  const char* pszText;
} kEditors[] = {
    {{kCmdHeaderEditor, Open<CHeaderEditor>}, "シナリオヘッダー"},
    {{kCmdBaseEditor, Open<CBaseEditor>}, "根拠地"},
    {{kCmdOffMapBaseEditor, Open<COffMapBaseEditor>}, "マップ外根拠地"},
    {{kCmdEngineEditor, Open<CEngineEditor>}, "発動機"},
    {{kCmdAirEditor, Open<CAirEditor>}, "航空機"},
    {{kCmdLandEditor, Open<CLandEditor>}, "陸上兵力"},
    {{kCmdChassisEditor, Open<CChassisEditor>}, "シャーシ"},
    {{kCmdBodyEditor, Open<CBodyEditor>}, "船体"},
    {{kCmdClassEditor, Open<CClassEditor>}, "艦型"},
    {{kCmdShipEditor, Open<CShipEditor>}, "個艦"},
    {{kCmdForceEditor, Open<CForceEditor>}, "艦隊・潜水隊"},
    {{kCmdTrainEditor, Open<CTrainEditor>}, "鉄道"},
    {{kCmdShipNameEditor, Open<CShipNameEditor>}, "個艦名"},
    {{kCmdTechnologyEditor, Open<CTechnologyEditor>}, "科学技術"},
    {{kCmdNationEditor, Open<CNationEditor>}, "国家データ"},
    {{kCmdArmyRuteEditor, Open<CArmyRuteEditor>}, "陸軍進撃ルート"},
    {{kCmdLandBlockEditor, Open<CLandBlockEditor>}, "軍定数用陸戦兵器進化テーブル"},
    {{kCmdFixLandEditor, Open<CFixLandEditor>}, "陸軍定数表"},
    {{kCmdArmyEditor, Open<CArmyEditor>}, "軍データ"},
    {{kCmdAirRuteEditor, Open<CAirRuteEditor>}, "航空機進出ルート"},
    {{kCmdAirCategoryEditor, Open<CAirCategoryEditor>}, "連合軍航空機カテゴリ"},
    {{kCmdUsScheduleEditor, Open<CUsScheduleEditor>}, "米国艦船建造"},
    {{kCmdBritishScheduleEditor, Open<CBritishScheduleEditor>}, "英国艦船建造"},
};

// Copies the commands out of kEditors at compile time, since the span below needs an unbroken
// array of CFrameCommand without the texts between them.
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

void EditRecord(CAir& air) { OpenOn<CAirEditor>(air); }
void EditRecord(CArmy& army) { OpenOn<CArmyEditor>(army); }
// The only kind with two editors: m_bOffMap decides which of the two windows opens.
void EditRecord(CBase& base) { base.m_bOffMap ? OpenOn<COffMapBaseEditor>(base) : OpenOn<CBaseEditor>(base); }
void EditRecord(CChassis& chassis) { OpenOn<CChassisEditor>(chassis); }
void EditRecord(CClass& type) { OpenOn<CClassEditor>(type); }
void EditRecord(CEngine& engine) { OpenOn<CEngineEditor>(engine); }
void EditRecord(CForce& force) { OpenOn<CForceEditor>(force); }
void EditRecord(CLand& land) { OpenOn<CLandEditor>(land); }
// This editor has no row in kEditors, so the menu made above doesn't offer it.
void EditRecord(CRute& rute) { OpenOn<CSeaRouteEditor>(rute); }
void EditRecord(CShip& ship) { OpenOn<CShipEditor>(ship); }
