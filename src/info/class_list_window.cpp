/*
 * Shows the ship classes of the active document as a report with a choice of row orders, and lets
 * a class sheet step through the same records. The menu command runs ShowClassList, which opens
 * the single window that GetListWindow holds; its view takes the records from the document and
 * GetCells turns one class into a row of texts. GetNeighbourClass asks that same window object, so
 * a sheet can follow the order chosen in the list. The order is kept in g_state, outside the view.
 */
#include "info/class_list_window.h"

#include "data/forces/ship_class.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// In the order of GetCells.
constexpr CReportColumn kColumns[] = {
    {"艦型名", 14, kLeft},      {"艦種", 11, kLeft},      {"船体", 12, kLeft},
    {"構造", 6, kLeft},         {"飛行場", 8, kRight},    {"ｻｲｽﾞ", 6},
    {"新造", 9, kRight},        {"装甲", 8, kRight},      {"深度", 6, kRight},
    {"騒音", 6, kRight},        {"速力", 12, kRight},     {"燃費", 6, kRight},
    {"重油", 7, kRight},        {"航続距離", 10, kRight}, {"上部規模", 10, kRight},
    {"下部規模", 10, kRight},   {"軽油", 6, kRight},      {"搭載機", 8, kRight},
    {"積荷搭載量", 12, kRight}, {"貨物搭載", 10},         {"燃料搭載", 10},
    {"戦車上陸", 10},           {"移動揚陸", 10},         {"甲標的", 10, kRight},
    {"武装１", 22, kLeft},      {"武装２", 22, kLeft},    {"武装３", 22, kLeft},
    {"武装４", 22, kLeft},      {"武装５", 22, kLeft},    {"開発状況", 10, kLeft},
    {"国籍", 10, kLeft},
};

// A submerged speed of 0 counts as none. The dashes are as wide as two-digit numbers, so the
// column stays even: a speed of 18 with rating 3 and no submerged speed gives "18/ 3:--/--".
std::string FormatSpeed(const CClass& type) {
  const std::string strSurface = Format("%2d/%2d", type.m_nSurfaceSpeed, type.GetSurfaceMoveRating());
  return strSurface + (type.m_nSubmergedSpeed
                           ? Format(":%2d/%2d", type.m_nSubmergedSpeed, type.GetUnderwaterMoveRating())
                           : ":--/--");
}

// ---- the orders of the rows

int GetBodyOrder(const CClass& type) {
  const CBodyArray& bodies = ActiveDoc().GetBodyArray();
  const int i = bodies.IndexOf(type.m_pBody);
  // A body that isn't in the array ranks one past the last index. With 20 bodies the known ones
  // get 0 to 19 and such a class gets 20, so it never shares a rank with a real body.
  return i >= 0 ? i : bodies.GetSize();
}

int GetSizeOrder(const CClass& type) {
  // A class without a body gets a rank of its own, one above kBodySmall, instead of being mixed
  // with the small ones.
  return type.m_pBody ? type.m_pBody->GetSizeClass() : static_cast<int>(kBodySmall) + 1;
}

// The starting order is named by its label, so this text has to match one of the labels in the
// constructor of CClassListView.
CRecordListState<CClassArray> g_state{.strOrder = "国籍順"};

class CClassListView : public CRecordListView<CClassArray> {
 public:
  // Each label is paired with the function that yields the ordered rows. The first ignores the
  // array that it is given and returns the document's own, which brings back the unsorted order.
  // The yes/no members go through MostFirst just as the amounts do.
  CClassListView()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", [](const CClassArray&) { return ActiveDoc().GetClassArray(); }},
                         {"国籍順", By(&CClass::m_nNationality)},
                         {"艦種順", By(&CClass::m_nType)},
                         {"船体順", By(GetBodyOrder)},
                         {"サイズ順", By(GetSizeOrder)},
                         {"搭載機数順", MostFirst(&CClass::m_nAircraft)},
                         {"積荷搭載量順", MostFirst(&CClass::m_nCargo)},
                         {"貨物搭載", MostFirst(&CClass::m_bCargo)},
                         {"燃料搭載", MostFirst(&CClass::m_bFuelCargo)},
                         {"戦車上陸", MostFirst(&CClass::m_bLanding)},
                         {"移動後揚陸", MostFirst(&CClass::m_bUnloadAfterMove)},
                         {"開発状況順", MostFirst(&CClass::m_nState)}}) {}

  const CClassArray& GetRecords() const override { return ActiveDoc().GetClassArray(); }
  void OpenRecord(CClass& type) override { ShowClassData(type); }

  CListRow GetCells(const CClass& type) const override {
    const auto number = [](int n) { return Format("%d", n); };
    // This can be null; the three cells that depend on it are then empty, but still present, so
    // that the later cells keep their columns.
    const CBody* pBody = type.m_pBody;
    CListRow row{{type.m_strName,
                  type.GetTypeName(),
                  pBody ? pBody->m_strName : "",
                  pBody ? BodyTypeNames[pBody->m_nType] : "",
                  number(type.m_nAirfield),
                  pBody ? BodySizeNames[pBody->GetSizeClass()] : "",
                  Format("%d(%3d)", type.m_nBuildSize, type.GetBuildTurns()),
                  Format("%3d:%3d", type.m_nDeckArmour, type.m_nSideArmour),
                  number(type.m_nDivingDepth),
                  number(type.m_nNoise),
                  FormatSpeed(type),
                  number(type.m_nFuelUse),
                  Format("%dt", type.m_nHeavyOil),
                  Format("%dkm", type.GetRange()),
                  number(type.m_nUpper),
                  number(type.GetMaxLowerStructure()),
                  number(type.m_nLightOil),
                  number(type.m_nAircraft),
                  Format("%dt", type.m_nCargo),
                  MarkText(type.m_bCargo),
                  MarkText(type.m_bFuelCargo),
                  MarkText(type.m_bLanding),
                  MarkText(type.m_bUnloadAfterMove),
                  number(type.m_nMidgetSubmarines)}};
    // The 24 cells above are followed by one for each weapon slot. kColumns has five weapon
    // columns, so kWeaponSlots must agree with that, or the state and the nationality would slip
    // under wrong headings.
    for (int i = 0; i < CClass::kWeaponSlots; ++i) row.aCells.push_back(type.GetArmamentText(i));
    // Only Japanese classes tell their state; for the others m_nState isn't even looked up.
    row.aCells.push_back(type.m_nNationality == kJapanese ? Format(" %s", ClassStateNames[type.m_nState])
                                                          : " ？？？？");
    row.aCells.push_back(NationalityNames[type.m_nNationality]);
    return row;
  }
};

// The window is constructed at the first call, whether that comes from the menu or from a sheet
// looking for a neighbour, and the same one is returned from then on.
CInfoWindow<CClassListView>& GetListWindow() {
  static CInfoWindow<CClassListView> window("艦型総覧", CLASSLISTFRAME);
  return window;
}

void ShowClassList(CMainFrame& frame) { GetListWindow().Open(frame); }

constexpr CFrameCommand kCommands[] = {{kCmdClassList, ShowClassList, CanOpenLists}};

}  // namespace

// With constinit the span is set before any code runs, so it can be read even while other static
// objects are being constructed.
constinit const std::span<const CFrameCommand> ClassListCommands = kCommands;

CClass* GetNeighbourClass(const CClass* pClass, int nBy) {
  return GetNeighbourRecord(GetListWindow(), ActiveDoc().GetClassArray(), pClass, nBy);
}
