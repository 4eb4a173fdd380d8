// The list of all aircraft types.
#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/air_data.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// The starting order is named by its label, which has to be spelled like one of the labels that
// the constructor of CAirListView lists.
CRecordListState<CAirArray> g_state{.strOrder = "国籍順"};

// The columns pair with the cells of CAirListView::GetCells by position alone, so a column added,
// moved or dropped here needs the same change there. The number is the width, and a column without
// an alignment takes the default of CReportColumn.
constexpr CReportColumn kColumns[] = {{"略称", 15, kLeft},
                                      {kAirRoleTitle, 7, kLeft},
                                      {kAirBasingTitle, 7},
                                      {"発進Lv", 8, kRight},
                                      {"速度", 6, kRight},
                                      {"旋回", 6, kRight},
                                      {"防御", 6, kRight},
                                      {"固定空火", 10, kRight},
                                      {"固定掃火", 10, kRight},
                                      {"旋回空火", 10, kRight},
                                      {"爆撃ﾀｲﾌﾟ", 10, kLeft},
                                      {"夜間", 6},
                                      {"高高度", 8},
                                      {"輸送", 6, kRight},
                                      {"工数", 6, kRight},
                                      {"鉄", 6, kRight},
                                      {"ｱﾙﾐ", 5, kRight},
                                      {"発動機", 13, kLeft},
                                      {"故障", 7, kRight},
                                      {"整備", 6, kRight},
                                      {"軽油", 6, kRight},
                                      {"移動", 8, kRight},
                                      {"迎撃", 8, kRight},
                                      {"偵察", 8, kRight},
                                      {"爆撃１", 22, kLeft},
                                      {"爆撃２", 22, kLeft},
                                      {"爆撃３", 22, kLeft},
                                      {"空挺", 8, kRight},
                                      {"ﾒｰｶｰ", 13, kLeft},
                                      {"開発区分", 15, kLeft},
                                      {"系列", 20, kLeft},
                                      {"開発状況", 10, kLeft},
                                      {"国籍", 9, kLeft},
                                      {"総生産", 8, kRight}};

std::string GetEngineText(const CAir& air) {
  return " " + (air.m_pEngine ? Format("%-8s", air.m_pEngine->m_strName) : std::string(8, '-')) + "×" +
         (air.m_nEngines ? FullWidth(air.m_nEngines) : "－");
}

// The type's own rate comes first and the effective one after the colon. An effective rate of zero
// is shown as dashes: 12 and 0 give "12%:--%", 5 and 8 give " 5%: 8%".
std::string GetFailureText(const CAir& air) {
  const int nEffective = air.GetEffectiveFailureRate();
  return Format("%2d%%:", air.m_nFailureRate) + (nEffective ? Format("%2d%%", nEffective) : "--%");
}

// A range of zero leaves the cell blank instead of showing "0km".
std::string GetRangeText(int nRange) { return nRange ? Format("%dkm", nRange) : ""; }

// The range decides whether the slot is shown at all: with a range of zero the load is left out
// too. A range of 800 gives "  800km" with the load text right after it.
std::string GetBombingText(const CAir& air, int nSlot) {
  const int nRange = air.m_aSlots[nSlot].m_nRange;
  return nRange ? Format("%5dkm", nRange) + GetBombLoadText(air, nSlot, "") : "";
}

// Guided missiles get no series. A type that is the base model, or has no parent, shows its own
// series; only the base model adds ":基本". The others borrow the series of their parent and add
// ":派生".
std::string GetSeriesText(const CAir& air) {
  if (air.IsGuidedMissile()) return "";
  // The base model is tested first, so it shows its own series even if it has a parent. This line
  // also takes every type without a parent, which is why the last return may follow the pointer
  // untested.
  if (air.m_bBaseModel || !air.m_pParent) return " " + air.m_strSeries + (air.m_bBaseModel ? ":基本" : "");
  return " " + air.m_pParent->m_strSeries + ":派生";
}

// Supplies what the general record list lacks: the orders to sort by, the records, what opening
// one does, and the text of a row.
class CAirListView : public CRecordListView<CAirArray> {
 public:
  // Each order is a label with a function that yields the sorted array. The order by ID ignores
  // the array it is handed and copies the document's, which undoes earlier sorting. The last order
  // needs a lambda because its key lies within a slot, where a plain member pointer can't reach.
  CAirListView()
      : CRecordListView(
            g_state, kColumns,
            {{"ＩＤ順", [](const CAirArray&) { return CAirArray(ActiveDoc().GetAirArray()); }},
             {"基本型順", MostFirst(&CAir::m_bBaseModel)},
             {"国籍順", By(&CAir::m_nNationality)},
             {"発着順", By(&CAir::m_nBasing)},
             {"運用順", By(&CAir::m_nRole)},
             {"ﾒｰｶｰ順", By(&CAir::m_nMaker)},
             {"夜間", MostFirst(&CAir::m_bNight)},
             {"高高度", MostFirst(&CAir::m_bHighAltitude)},
             {"開発区分順", By(&CAir::m_nDevelopmentLine)},
             {"開発状況順", MostFirst(&CAir::m_nDevelopmentState)},
             {"爆撃１航続順", MostFirst([](const CAir& air) { return air.m_aSlots[CAir::kBombSlot1].m_nRange; })}}) {}

  // The active document is asked on each call, so no reference to the records of an earlier
  // document is kept here.
  const CAirArray& GetRecords() const override { return ActiveDoc().GetAirArray(); }
  void OpenRecord(CAir& air) override { ShowAirData(air); }
  // Builds one row in the order of kColumns. The name tables are indexed directly by the fields of
  // the type, so each of these fields must stay within its table.
  CListRow GetCells(const CAir& air) const override {
    const auto& aSlots = air.m_aSlots;
    // A guided missile differs in two cells: its role is the short name with "弾" added, and its
    // bombing type is dashes. The total production of an enemy type is withheld as "-" in the last
    // cell.
    const bool bMissile = air.IsGuidedMissile();
    return {{air.m_strName,
             bMissile ? std::string(AirShortRoleNames[air.m_nRole]) + "弾" : AirRoleNames[air.m_nRole],
             AirBasingNames[air.m_nBasing],
             std::to_string(air.m_nLaunchLevel),
             std::to_string(air.m_nSpeed),
             std::to_string(air.m_nTurning),
             std::to_string(air.m_nDefence),
             std::to_string(air.m_nFixedAirFire),
             std::to_string(air.m_nFixedStrafing),
             std::to_string(air.m_nTurningAirFire),
             std::string(" ") + (bMissile ? "－－－" : AirShortBombingNames[air.m_nBombingType]),
             MarkText(air.m_bNight),
             MarkText(air.m_bHighAltitude),
             FormatTenths(air.m_nTransportCapacity),
             FormatTenths(air.m_nManHours),
             FormatTenths(air.m_nIron),
             FormatTenths(air.m_nAluminium),
             GetEngineText(air),
             GetFailureText(air),
             std::to_string(air.m_nMaintenancePoints),
             FormatTenths(air.m_nLightOilUse),
             GetRangeText(aSlots[CAir::kTransferSlot].m_nRange),
             GetRangeText(aSlots[CAir::kInterceptSlot].m_nRange),
             GetRangeText(aSlots[CAir::kReconSlot].m_nRange),
             GetBombingText(air, CAir::kBombSlot1),
             GetBombingText(air, CAir::kBombSlot2),
             GetBombingText(air, CAir::kBombSlot3),
             Format("%dkm", aSlots[CAir::kAirborneSlot].m_nRange),
             std::string(" ") + AirMakerNames[air.m_nMaker],
             std::string(" ") + AirDevelopmentLineNames[air.m_nDevelopmentLine],
             GetSeriesText(air),
             " " + GetDevelopmentStateText(air),
             AirNationalityNames[air.m_nNationality],
             IsOfEnemy(air) ? "-" : std::to_string(air.m_nTotalProduction)}};
  }
};

// The window is static: it is built on the first call and kept until the program ends, so later
// calls open the same one again.
void ShowAirList(CMainFrame& frame) {
  static CInfoWindow<CAirListView> window("航空機総覧", AIRLISTFRAME);
  window.Open(frame);
}

constexpr CFrameCommand kCommands[] = {{kCmdAirList, ShowAirList, CanOpenLists}};

}  // namespace

// The table itself is local to this file, and this span is what the frame gets. constinit has it
// set up at compile time, so other static initialisers may read it in whatever order they run. A
// const at namespace scope is local to its file unless declared extern beforehand, so the
// declaration must be included above.
constinit const std::span<const CFrameCommand> AirListCommands = kCommands;
