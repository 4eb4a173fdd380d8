/*
 * Edits the single scenario header in place, as one long form. MakeTable calls the Add functions
 * in the order in which their groups appear, and each binds its rows to members of CSinarioHeader.
 * DateParts lets a date that is stored as one turn number be typed as year, month and turn. The
 * stockpiles aren't rows here: one button opens their own editor and another fills them for the
 * whole document.
 */
#include "editor/header_editor.h"

#include "data/world/days.h"
#include "editor/stockpile_editor.h"
#include "editor/targets.h"

namespace {

// The length of the list of visits. The rows shown, the resizing before a change and the filling
// all use it, so they agree.
constexpr int kUBoatTurns = 100;

std::string FormatLaying(const CRailwayLaying& laying) {
  // Both ends must be known to name the line; with either one missing it reads as none, whatever
  // the progress.
  if (!laying.m_pBaseA || !laying.m_pBaseB) return "なし";
  return Format("%s～%s:進捗%d", laying.m_pBaseA->m_strName, laying.m_pBaseB->m_strName, laying.m_nProgress);
}

}  // namespace

void CHeaderEditor::MakeTable() {
  AddIdentity();
  AddProduction();
  AddEurope();
  AddSubmarines();
  AddHomeFront();
  AddAllies();
  Change("国家備蓄満タン", [] { FillStockpile(ActiveDoc()); });
}

// Year, month and turn of a date. What is half typed doesn't count.
void CHeaderEditor::DateParts(const char* pszLabel, int CSinarioHeader::*pTurn) {
  // Makes the row for one part of the date. It captures by value, because the rows call these
  // functions long after DateParts has returned.
  const auto part = [=, this](const char* pszText, int CDays::*pPart, CLimits limits, int nColumns) {
    return NumberBy(
        pszText, [=](const CSinarioHeader& header) { return CDays(header.*pTurn).*pPart; },
        [=](CSinarioHeader& header, int n) {
          // The stored turn is taken apart, one part is replaced in this local date, and the
          // result is stored only if that part is within its limits. While 1942 is being typed, 1,
          // 19 and 194 are below 1930, so the header keeps its old turn until the last digit.
          CDays date(header.*pTurn);
          date.*pPart = n;
          if (limits.Hold(n)) header.*pTurn = date.GetSerial();
        },
        nColumns);
  };
  part(pszLabel, &CDays::m_nYear, {1930, 1999}, 4);
  part("年", &CDays::m_nMonth, {1, 12}, 2).Beside();
  // This is the turn within the month, 1 to 10; the text beside it shows the serial number that is
  // really stored.
  part("月", &CDays::m_nTurn, {1, 10}, 2).Beside();
  Fact(
      "", [=](const CSinarioHeader& header) { return Format("%dターン", header.*pTurn); }, 11)
      .Beside();
}

void CHeaderEditor::AddIdentity() {
  constexpr const char* kTypes[] = {"ショートシナリオ", "キャンペーンシナリオ"};
  Group("シナリオ");
  Text("シナリオ名", &CSinarioHeader::m_strName, 30);
  Choice("シナリオタイプ", &CSinarioHeader::m_bCampaign, kTypes, 20);
  Number("シナリオ番号", &CSinarioHeader::m_nNumber, 3, -1);
  Number("シナリオ説明マップ番号", &CSinarioHeader::m_nExplanationMap, 3, -1);
  Check("キャンペーンシナリオへ変更可能", &CSinarioHeader::m_bCampaignChangeAllowed);
  Check("シナリオ冒頭で艦隊位置の変更あり", &CSinarioHeader::m_bOpeningDeployment);
  Check("シナリオ冒頭で個艦の艦型変更あり", &CSinarioHeader::m_bOpeningClassChange);

  Group("期間");
  DateParts("開始ターン", &CSinarioHeader::m_nStartTurn);
  DateParts("終了ターン", &CSinarioHeader::m_nEndTurn);
  DateParts("現在ターン", &CSinarioHeader::m_nDate);
}

void CHeaderEditor::AddProduction() {
  constexpr const char* kMakers[] = {"三菱", "中島", "川崎・愛知", "その他"};
  // The position here is the index into m_nCrewSkill, so the unused second entry must stay, or all
  // the names after it would shift to another's skill.
  constexpr const char* kCrews[] = {"日本", "未使用", "米国", "英国",     "ソ連",   "ｵﾗﾝﾀﾞ",
                                    "中国", "タイ",   "豪州", "フランス", "ドイツ", "イタリア"};
  Group("メーカー疲労度");
  for (int i = 0; i < 4; ++i) {
    const auto field = Number(
        kMakers[i], [i](CSinarioHeader& header) -> int& { return header.m_nMakerFatigue[i]; }, 3);
    // Two to a line: 1 and 3 stand beside 0 and 2.
    if (i % 2) field.Beside();
  }
  Number("オクタン価", &CSinarioHeader::m_nOctane, 3);
  ValueButton(
      "備蓄", [](const CSinarioHeader&) { return CStockpileEditor::kCaption; },
      [this](CSinarioHeader&) {
        // A local will do, since DoModal returns only when the dialog has closed.
        CStockpileEditor editor;
        CEditorDlg(GetTopWindow(), CStockpileEditor::kCaption, editor).DoModal();
      },
      14);

  Group("搭乗員錬度");
  for (int i = 0; i < 12; ++i) {
    const auto field = Number(
        kCrews[i], [i](CSinarioHeader& header) -> int& { return header.m_nCrewSkill[i]; }, 3);
    // Three to a line: 0, 3, 6 and 9 start a new one.
    if (i % 3) field.Beside();
  }
}

void CHeaderEditor::AddEurope() {
  constexpr const char* kSovietLevels[] = {"中立条約遵守", "中立条約破棄", "国交断絶", "参戦"};
  constexpr const char* kEmbargoes[] = {"なし", "20％", "40％", "60％", "80％", "全面禁輸"};
  Group("欧州");
  Choice("ソ連参戦ﾚﾍﾞﾙ", &CSinarioHeader::m_nSovietEntryLevel, kSovietLevels, 14);
  Choice("禁輸措置", &CSinarioHeader::m_nEmbargoLevel, kEmbargoes, 10);
  Check("ドイツ参戦", &CSinarioHeader::m_bGermanyAtWar);
  Check("フランスが降伏している", &CSinarioHeader::m_bFranceSurrendered);
  Check("独ソ戦をしている", &CSinarioHeader::m_bGermanSovietWar);
  Check("独ソ講和成立", &CSinarioHeader::m_bGermanSovietPeace);
  Check("欧州イベント停止モード", &CSinarioHeader::m_bEuropeEventsStopped);
}

void CHeaderEditor::AddSubmarines() {
  constexpr const char* kAids[] = {
      "なし",     "科学技術",     "人造石油",     "ﾁｬﾝﾄﾞﾗﾎﾞｰｽﾞ",  "Ｕ９型",         "Hs293",
      "バルコン", "ボルト",       "ミソサザイ",   "３式戦１型丙", "２式単戦２型改", "虎1",
      "豹",       "東風対空戦車", "灰色熊突撃砲", "虎2",          "発動機の開発",   "発動機の工数"};
  // A change in the number of aids without a matching change to the names stops the build here.
  static_assert(std::size(kAids) == kUBoatAidCount);
  Group("Uﾎﾞｰﾄ");
  Choice("Ｕﾎﾞｰﾄｲﾍﾞﾝﾄ", &CSinarioHeader::m_nUBoatAid, kAids, 16);
  Number("年度内Uﾎﾞｰﾄ来日数", &CSinarioHeader::m_nUBoatsThisYear, 3);
  Check("ミソサザイ使用可", &CSinarioHeader::m_bWrenUsable);
  Check("ボルト使用可", &CSinarioHeader::m_bBoltUsable).Beside();
  Check("バルコン使用可", &CSinarioHeader::m_bBalkonUsable);
  Check("ﾁｬﾝﾄﾞﾗﾎﾞｰｽﾞ来日", &CSinarioHeader::m_bIndianLeaderArrived).Beside();
  const auto getVisits = [](const CSinarioHeader& header) {
    std::vector<std::string> aTexts;
    // The vector may be empty or shorter than the list, and turns past its end read as no visit.
    // Entry 0 is shown as 1, the next turn.
    for (size_t i = 0; i < kUBoatTurns; ++i)
      aTexts.push_back(
          Format("%d\t%s", i + 1, i < header.m_aUBoatVisits.size() && header.m_aUBoatVisits[i] ? "来日" : ""));
    return aTexts;
  };
  Rows({{0, "ターン後", 70, kRight}, {1, "Uﾎﾞｰﾄ来日リスト", 130}}, 6, getVisits, [](CSinarioHeader& header, int i) {
    // A row can be clicked beyond the end of a short vector, so it is brought to full length
    // before it is indexed. The entries this adds are 0, no visit, and the click then turns the
    // chosen one to 1.
    header.m_aUBoatVisits.resize(kUBoatTurns);
    header.m_aUBoatVisits[i] = !header.m_aUBoatVisits[i];
  });
  // Replaces whatever was there, at full length, with a visit in each turn.
  Button("満タン⇒", [](CSinarioHeader& header) { header.m_aUBoatVisits.assign(kUBoatTurns, 1); });
}

void CHeaderEditor::AddHomeFront() {
  constexpr const char* kBalloons[] = {"なし", "承認", "終了"};
  Group("本土");
  Choice("風船爆弾レベル", &CSinarioHeader::m_nBalloonLevel, kBalloons, 8);
  Date("風船爆弾開始", &CSinarioHeader::m_nBalloonStartTurn);
  Number("大型地震発生回数", &CSinarioHeader::m_nLargeQuakes, 2);
  Number("小型地震発生回数", &CSinarioHeader::m_nSmallQuakes, 2);
  Date("前回地震ﾀｰﾝ", &CSinarioHeader::m_nLastQuakeTurn);
  Number("日本本土戦略上陸禁止ｶｳﾝﾀ", &CSinarioHeader::m_nMainlandLandingStop, 4);

  Group("占領・米本土");
  Check("ハワイが占領されたことがある", &CSinarioHeader::m_bHawaiiFell);
  Check("ダッチハーバーが占領されたことがある", &CSinarioHeader::m_bDutchHarborFell);
  Check("サモアが占領されたことがある", &CSinarioHeader::m_bSamoaFell);
  Check("ニューカレドニアが占領されたことがある", &CSinarioHeader::m_bNewCaledoniaFell);
  Date("ｱｯｽﾞ陥落ﾀｰﾝ", &CSinarioHeader::m_nAdduFallTurn);
  Check("米本土が戦略爆撃を受けた", &CSinarioHeader::m_bUsMainlandBombed);
  Check("米本土初回戦略爆撃イベント", &CSinarioHeader::m_bFirstBombingEvent);
  Check("米本土戦略爆撃工業力1000未満イベント", &CSinarioHeader::m_bIndustryLossEvent);
}

void CHeaderEditor::AddAllies() {
  Group("連合軍");
  Link("戦区中心点", &CSinarioHeader::m_pTheatreCentre, AnyBases, 14);
  // Zero and below stand for no decision to come and get words instead of a date.
  Date("戦区決定ターン", &CSinarioHeader::m_nTheatreDecisionTurn,
       [](int nTurn) { return nTurn <= 0 ? "次の戦区決定はない" : FormatTurn(nTurn); });
  Link("戦略爆撃危険目標", &CSinarioHeader::m_pStrategicBombingTarget, All<&CKavrelDoc::GetBaseArray>, 14);
  Link("通常爆撃危険目標", &CSinarioHeader::m_pNormalBombingTarget, All<&CKavrelDoc::GetBaseArray>, 14);
  Link("英上陸目標根拠地", &CSinarioHeader::m_pBritishLandingTarget, All<&CKavrelDoc::GetBaseArray>, 14);
  Date("英上陸艦隊出港ターン", &CSinarioHeader::m_nBritishLandingTurn);
  Date("英打撃艦隊出港ターン", &CSinarioHeader::m_nBritishStrikeTurn);
  Fact(
      "英国鉄道", [](const CSinarioHeader& header) { return FormatLaying(header.m_BritishRailway); }, 24);
  Fact(
      "ソ連鉄道", [](const CSinarioHeader& header) { return FormatLaying(header.m_SovietRailway); }, 24);

  Group("連合軍の潜水艦");
  Number("米軍魚雷不発カウンタ（0-49）", &CSinarioHeader::m_nUsTorpedoDuds, 2);
  Number("特殊機動艦隊出港停止カウンタ", &CSinarioHeader::m_nSpecialTaskForceStop, 4);
  Number("連合浮上潜水艦沈没数", &CSinarioHeader::m_nSurfacedSubmarinesSunk, 4);
  Number("連合潜水艦沈没数", &CSinarioHeader::m_nSubmarinesSunk, 4);
  Number("連合潜水隊編成隻数", &CSinarioHeader::m_nSubmarineGroupSize, 2);
}
