/*
 * Lays out the form for a base, in full or in a shorter version for the player. MakeTable calls
 * the Add functions in turn, and for the player it stops after the forces. The fields are bound to
 * members of CBase and carry their own limits and rules; some lower limits come from the
 * campaign's snapshot. Routes are not kept in the base but looked up in the document by their
 * starting base. The off-map editor reuses the same table over another set of bases and adds sea
 * route commands.
 */
#include "editor/base_editor.h"

#include "data/forces/air_category.h"
#include "data/world/base_array.h"
#include "data/world/base_texts.h"
#include "doc/campaign.h"
#include "editor/dock_dialog.h"
#include "editor/edit_record.h"
#include "editor/sea_route_editor.h"
#include "editor/targets.h"
#include "editor/turn_set_dialog.h"
#include "editor/type_list_dialogs.h"
#include "production/workplaces.h"
#include "ui/question.h"

namespace {

// Used as an end pointer into FactoryNames, so the shipyard itself is still among the player's
// names.
constexpr int kPlayersFactories = kShipyard + 1;  // the Allies' own kinds come after these

bool IsJapanese(const CBase& base) { return base.IsJapanese(); }
bool IsShipyard(const CBase& base) { return base.m_nFactoryKind == kShipyard; }

// The player only raises what he has found.
auto FromFoundOn(int CBaseState::*pValue, int nMost) {
  // The limits are worked out for the base that is asked about: the same index in the snapshot
  // gives the lowest value. With 300 found there the range is 300 to nMost; a base with no
  // counterpart starts at 0.
  return [=](const CBase& base) {
    CKavrelDoc& doc = ActiveDoc();
    const CBase* const pFound = doc.Campaign().m_Snapshot.m_aBases.GetAt(doc.GetBaseIndex(&base));
    return CLimits{pFound ? pFound->*pValue : 0, nMost};
  };
}

// The capacity binds both sides, while the list's own validation runs only for Japanese bases. The
// text starts with の so that it reads on from a name. An empty string means no fault, and the
// capacity is reported first.
std::string CheckUnits(const CBase& base) {
  if (base.m_LandList.GetTotalExceptRear() > base.GetLandCapacity())
    return Format("の陸上兵力は後方以外の合計を%dﾕﾆｯﾄ以内にしてください", base.GetLandCapacity());
  const CRefusal why = base.IsJapanese() ? base.m_LandList.Validate() : nullptr;
  return why ? std::string("の陸上兵力テーブル：") + why : "";
}

std::string CheckAircraft(const CBase& base) {
  const CRefusal why = base.m_AirList.ValidateForBase(&base);
  return why && why != CAirList::kNoEngineYet ? std::string("の航空機テーブル：") + why : "";
}

// Collected anew on each call, in document order. A position in this result is a row of the route
// list, not an index in the document's array, so callers convert it with GetUsaRuteIndex before
// they remove or swap.
std::vector<CRute*> RutesFrom(const CBase& base) {
  std::vector<CRute*> rutes;
  for (CRute* p : ActiveDoc().GetUsaRuteArray())
    if (p->m_pStart == &base) rutes.push_back(p);
  return rutes;
}

// A negative turn opens the dialog at 0, yet it is kept if the dialog is cancelled, since only kOk
// writes back.
void AskForScoutTurn(CWnd* pParent, int& nTurn) {
  CTurnSetDlg dialog(pParent, std::max(nTurn, 0));
  if (dialog.DoModal() == kOk) nTurn = dialog.m_nTurn;
}

}  // namespace

CBaseEditor::CBaseEditor(bool bPlayer) : CRecordEditor(DOC_RECORDS(Base, Bases), bPlayer) {}

// Only a source of bases and a way to add one are given, none to remove one.
COffMapBaseEditor::COffMapBaseEditor()
    : CBaseEditor({All<&CKavrelDoc::GetOffMapBaseArray>, [] { ActiveDoc().AddOffMapBase(); }}) {}

void COffMapBaseEditor::MakeTable() {
  CBaseEditor::MakeTable();
  AddSeaRouteCommands(*this);
}

std::string CBaseEditor::GetSortName(int i) const { return static_cast<const CBase*>(GetRecordAt(i))->m_strSortName; }

void CBaseEditor::MakeTable() {
  m_limitTexts = {"は%d～%dの範囲で設定してください", "は０に設定してください"};
  AddPlace();
  AddEconomy();
  AddDefences();
  AddStocks();
  AddForces();
  if (IsPlayer()) return;
  AddMap();
  AddThinking();
  AddRoutes();

  Command("全根拠地工業力 記憶", [this] {
    if (AskYesNo("全根拠地工業力 記憶を行いますか？") != 1) return;
    // Values are remembered by position in the base array, and only in this editor object; a
    // second storing replaces the first.
    m_aIndustry.clear();
    for (const CBase* p : ActiveDoc().GetBaseArray()) m_aIndustry.push_back(p->m_nProductionPower);
  });
  Command("全根拠地工業力 復帰", [this] {
    if (m_aIndustry.empty()) return Tell("まだ工業力を記憶していません。");
    if (AskYesNo("全根拠地工業力 復帰を行いますか？") != 1) return;
    // A remembered position that has no base is passed over. Clearing afterwards makes one storing
    // good for one restoring.
    for (size_t i = 0; i < m_aIndustry.size(); ++i)
      if (CBase* const p = ActiveDoc().GetBase(static_cast<int>(i))) p->m_nProductionPower = m_aIndustry[i];
    m_aIndustry.clear();
  });
}

void CBaseEditor::AddPlace() {
  constexpr const char* kSides[] = {"日本領", "連合領", "中立領", "非武装中立"};
  constexpr const char* kPorts[] = {"泊地なし", "小泊地", "中泊地", "大泊地"};
  Group("根拠地");
  Text("名称", &CBase::m_strName, 14).Locked();
  if (!IsPlayer()) Text("読み", &CBase::m_strSortName, 14);
  Choice("勢力", &CBase::m_nSide, kSides, 10).Locked();
  Choice("地域", &CBase::m_nRegion, RegionNames, 10).Locked();
  Choice("都市規模", &CBase::m_nCitySize, CitySizeNames, 8).Locked();
  Choice("港湾規模", &CBase::m_nPortSize, kPorts, 8).Locked();
  Choice("地形", &CBase::m_nTerrain, TerrainNames, 8).Locked();
  Choice("地積", &CBase::m_nLandArea, LandAreaNames, 8).Locked();
  if (IsPlayer()) return;
  Text("陸軍司令部", &CBase::m_strArmyHQ, 16).AtMost(16);
  Number("陸軍士気値", &CBase::m_nArmyMorale, 3);
  Choice("工兵任務", &CBase::m_nEngineerMission, EngineerMissionNames, 10);
}

void CBaseEditor::AddEconomy() {
  Group("資源と工場");
  ChoiceOrNone("資源種類", &CBase::m_nResourceKind, MaterialNames, kNoResource, 10).Locked();
  Number("採掘量", &CBase::m_nMiningAmount, 5)
      .Called("資源採掘量")
      .OpenIf([](const CBase& base) { return base.m_nResourceKind != kNoResource; })
      .In(FromFoundOn(&CBase::m_nMiningAmount, 9999));
  const std::vector<std::string> aFactories(FactoryNames,
                                            IsPlayer() ? FactoryNames + kPlayersFactories : std::end(FactoryNames));
  ChoiceOrNone("工場種類", &CBase::m_nFactoryKind, aFactories, kNoFactory, 14).Locked();
  // A shipyard's output is not set here: the field is closed for it, and the full form offers the
  // dock button instead.
  Number("生産力", &CBase::m_nProductionPower, 4)
      .Called("工場生産力")
      .OpenIf([](const CBase& base) { return base.m_nFactoryKind != kNoFactory && !IsShipyard(base); })
      .In(FromFoundOn(&CBase::m_nProductionPower, kMostProductionPower));
  if (!IsPlayer()) Button("ドック", [this](CBase& base) { EditDocks(GetTopWindow(), base); }).Needs(IsShipyard);
}

// The player neither sees nor changes these of an enemy's base.
void CBaseEditor::AddDefences() {
  const auto own = [this](const CField<CBase>& field) {
    if (IsPlayer()) field.ShownIf(IsJapanese);
  };
  Group("守り");
  own(Number("治安度", &CBase::m_nPublicOrder, 4).In(50, 100));
  own(Number("民度", &CBase::m_nCivilLevel, 4).In(0, 100).Beside());
  own(Number("陣地", &CBase::m_nEntrenchment, 5).In(0, CBase::kMaxEntrenchment));
  own(Number("飛行場能力", &CBase::m_nAirfieldCapacity, 4).Called("飛行場").Beside().In([](const CBase& base) {
    return CLimits{0, base.GetMaxAirfieldCapacity()};
  }));
  own(Number("機雷敷設数", &CBase::m_nSeaMines, 4).In(0, 999));
  own(Number("地雷埋設数", &CBase::m_nLandMines, 4).Called("地雷敷設数").In(0, 900).Beside());
}

void CBaseEditor::AddStocks() {
  constexpr int kMost = 9999999;
  Group("物資");
  for (int i = 0; i < kMaterialCount; ++i) {
    Label(MaterialNames[i]);
    // Only the first row carries the two headings, which thus stand over their columns. The other
    // rows have empty labels, so Called gives the field the material's name.
    const auto still = Number(i ? "" : "未移動", AmountOf(&CBase::m_StockNotMoved, i), 7)
                           .Beside()
                           .Called(MaterialNames[i])
                           .In(0, kMost);
    const auto moved = Number(i ? "" : "移動済", AmountOf(&CBase::m_StockMoved, i), 7).Beside().Locked();
    if (IsPlayer()) still.ShownIf(IsJapanese), moved.ShownIf(IsJapanese);
  }
}

void CBaseEditor::AddForces() {
  const int nRows = IsPlayer() ? 12 : 7;
  Group("航空機");
  const auto airs =
      Rows(AirListColumns(IsPlayer()), nRows, [](const CBase& base) { return FormatEntries(base.m_AirList); });
  const auto editAirs = Button(
      "航空機編集", [this](CBase& base) { CAirListEditDlg(GetTopWindow(), base.m_AirList, IsPlayer()).DoModal(); });
  Group("陸上兵力");
  const auto lands = Rows(LandListColumns(), nRows, [](const CBase& base) { return FormatEntries(base.m_LandList); });
  const auto editLands = Button(
      "陸上兵力編集", [this](CBase& base) { CLandListEditDlg(GetTopWindow(), base.m_LandList, IsPlayer()).DoModal(); });
  // The edit dialogs change the base's lists directly, so the rules hang on the displayed rows and
  // judge the base as it stands.
  airs.AddRule(CheckAircraft);
  lands.AddRule(CheckUnits);
  if (IsPlayer())
    for (const CField<CBase>& field : {airs, editAirs, lands, editLands}) field.ShownIf(IsJapanese);
}

void CBaseEditor::AddMap() {
  // access is a pointer to a point member; std::invoke turns it into a reference, so that x and y
  // are edited in place.
  const auto point = [this](const char* pszLabel, auto access) {
    Number(
        pszLabel, [=](CBase& base) -> int& { return std::invoke(access, base).x; }, 8, kUnsetPoint.x);
    Number(
        "Ｙ", [=](CBase& base) -> int& { return std::invoke(access, base).y; }, 8, kUnsetPoint.y)
        .Beside();
  };
  Group("座標");
  point("座標", &CBase::m_ptPos);
  point("港外座標", &CBase::m_ptPortOutside);
  point("生産画面座標", &CBase::m_ptProductionScreen);
  Check("マップ外根拠地", &CBase::m_bOffMap);

  Group("隣接根拠地");
  // Row i pairs neighbour i with road class i, so the two arrays have to keep the same order.
  for (int i = 0; i < 4; ++i) {
    Link(
        "", [i](CBase & base) -> auto& { return base.m_pAdjacentBase[i]; }, All<&CKavrelDoc::GetBaseArray>, 13);
    Choice(
        "", [i](CBase& base) -> int& { return base.m_nRoadClass[i]; }, RoadClassNames, 9)
        .Beside();
  }
}

void CBaseEditor::AddThinking() {
  constexpr const char* kTypes[] = {
      "マップ内根拠地",         "マップ外(米本土西部)", "マップ外(米本土東部)", "潜水艦任務地",
      "国家根拠地(艦船配置用)", "マップ外(ﾊﾞｯｸﾔｰﾄﾞ)",   "潜水隊哨戒海面",       "空襲拠点"};
  constexpr const char* kAppearances[] = {"非出現", "米軍",   "濠州", "米軍・濠州",
                                          "中国軍", "ソ連軍", "英軍", "英軍・ｻﾝﾀﾞｰﾗﾝﾄﾞ"};
  Group("思考");
  Choice("根拠地タイプ", &CBase::m_nBaseType, kTypes, 22);
  Link("思考用連結根拠地", &CBase::m_pLinkedBase, AnyBases, 13);
  Choice("出現根拠地種類", &CBase::m_nAppearanceKind, kAppearances, 16);
  Number("使用気候区", &CBase::m_nClimateZone, 3, -1);
  Number(
      "航空機定数(F,B,PBY)", [](CBase& base) -> int& { return base.m_aAirEstablishment[0]; }, 4);
  for (int i = 1; i < 3; ++i)
    Number(
        "", [i](CBase& base) -> int& { return base.m_aAirEstablishment[i]; }, 4)
        .Beside();
  Check("ＰＢＹ中継根拠地", &CBase::m_bFlyingBoatRelay);
  Check("港湾入出港", &CBase::m_bPortTraffic).Beside();
  ValueButton(
      "最終偵察ターン", [](const CBase& base) { return FormatTurn(base.m_nLastReconnaissance); },
      [this](CBase& base) { AskForScoutTurn(GetTopWindow(), base.m_nLastReconnaissance); });

  Group("航空機カテゴリー");
  for (int i = 0; i < 6; ++i) {
    const auto category = Link(
        "", [i](CBase & base) -> auto& { return base.m_pAirCategory[i]; }, All<&CKavrelDoc::GetAirCategoryArray>, 18);
    if (i % 2) category.Beside();
  }

  Group("戦区");
  Check("戦区中心点", &CBase::m_bSectorCentre);
  Number("戦区番号", &CBase::m_nSector, 4, -1);
  // Stored in map units but shown in kilometres. On the way back a negative entry becomes 0 and
  // anything short of a whole unit is dropped, so one kilometre less than two units is stored as
  // 1.
  NumberBy(
      "艦隊迎撃半径(km)", [](const CBase& base) { return base.m_nInterceptionRadius * kKmPerMapUnit; },
      [](CBase& base, int nKm) { base.m_nInterceptionRadius = std::max(nKm, 0) / kKmPerMapUnit; }, 5);
  Number(
      "迎撃中心点", [](CBase& base) -> int& { return base.m_ptInterceptionCentre.x; }, 5, -1);
  Number(
      "Ｙ", [](CBase& base) -> int& { return base.m_ptInterceptionCentre.y; }, 5, -1)
      .Beside();

  Group("１級戦区所属根拠地");
  Links("", &CBase::m_aFirstClassBases, All<&CKavrelDoc::GetBaseArray>, 4);
  Group("２級戦区所属根拠地");
  Links("", &CBase::m_aSecondClassBases, All<&CKavrelDoc::GetBaseArray>, 4);
}

// Those of the Allies that begin here.
void CBaseEditor::AddRoutes() {
  // The group heading takes the next row and the list the one after, so this is the list's row
  // number. It has to be read before Group is called, and a row put between the two would make the
  // reverse button ask the wrong row for its selection.
  const size_t nRow = GetNextRow() + 1;
  Group("航路データ");
  Entries(
      "",
      {.getCount = [](CBase& base) { return static_cast<int>(RutesFrom(base).size()); },
       .getText =
           [](CBase& base, int i) {
             const CRute& rute = *RutesFrom(base)[i];
             return rute.GetName() + (rute.m_bSubmarine ? "(潜)" : "(艦)");
           },
       .edit =
           [](CBase& base, int i) {
             if (i >= 0) {
               EditRecord(*RutesFrom(base)[i]);
               return i;
             }
             // A negative index asks for a new route. It joins this base's routes only once
             // m_pStart is set, so the count is taken last. With three routes before, the count is
             // four and row 3 is returned, which takes the new route to stand last.
             CRute& rute = ActiveDoc().AddUsaRute();
             rute.m_strName = "新規ルート";
             rute.m_pStart = &base;
             return static_cast<int>(RutesFrom(base).size()) - 1;
           },
       .remove = [](CBase& base, int i) { ActiveDoc().RemoveUsaRute(ActiveDoc().GetUsaRuteIndex(RutesFrom(base)[i])); },
       .swap =
           [](CBase& base, int i, int j) {
             CKavrelDoc& doc = ActiveDoc();
             const std::vector<CRute*> rutes = RutesFrom(base);
             doc.SwapUsaRutes(doc.GetUsaRuteIndex(rutes[i]), doc.GetUsaRuteIndex(rutes[j]));
           }},
      6)
      .Wide(36);
  Button("逆転航路", [this, nRow](CBase& base) {
    const int i = GetSelectedEntry(nRow);
    if (i < 0) return;
    const CRute& rute = *RutesFrom(base)[i];
    CRute& back = ActiveDoc().AddUsaRute();
    // The whole route is copied first and then turned round; the name comes last, built from the
    // original's name with the mark in front.
    back = rute;
    back.Reverse();
    back.m_strName = "(逆)" + rute.m_strName;
  });
}
