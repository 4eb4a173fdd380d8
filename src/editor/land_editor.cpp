/*
 * Edits the land weapons and units, for scenario makers with all fields and bulk commands, or for
 * the player under rules. For the player the constructor keeps m_before, a copy of all types as
 * they were. MakeCopy adds a custom type to the document and to the campaign's snapshot together,
 * and UndoFaults, run when he leaves by the context menu, restores or removes what fails its
 * rules. All this rests on one index meaning the same type in the document, the snapshot and
 * m_before.
 */
#include "editor/land_editor.h"

#include <set>

#include "data/forces/chassis.h"
#include "data/forces/land_texts.h"
#include "data/forces/naval_weapon.h"
#include "doc/campaign.h"
#include "editor/custom_copies.h"
#include "editor/stockpile_editor.h"
#include "editor/type_pictures.h"

namespace {

// With nMost at 0, GetLimitFault asks for zero instead of naming a range.
constexpr CLimits kNothing{0, 0};
constexpr int kGunNames = 60;  // of the ship weapons: what a land gun can fight as

bool IsCopy(const CLand& land) { return land.m_bCustom; }

std::string CheckChassis(const CLand& land) {
  // Only custom types are held to the permitted chassis, and having none at all passes too.
  if (!land.m_bCustom || !land.m_pChassis || land.m_pChassis->m_bPermitted) return {};
  return "のシャーシは日本製・ドイツ製シャーシに設定してください";
}

}  // namespace

CLandEditor::CLandEditor(bool bPlayer) : CRecordEditor(DOC_RECORDS(Land, Lands), bPlayer) {
  // In() copies the texts at the moment a rule is made, so this wording has to be in place before
  // MakeTable runs.
  m_limitTexts.pszRange = "は%d～%dに設定してください";
  if (!bPlayer) return;
  // Kept in the document's order, so that UndoFaults can restore by index.
  for (const CLand* p : ActiveDoc().GetLandArray()) m_before.AddNew() = *p;
}

void CLandEditor::MakeTable() {
  Group("兵器");
  Text("名称", &CLand::m_strName, 22)
      .OpenIf(IsCopy)
      .AtMost(20)
      .AddRule(CheckTypeName<&CKavrelDoc::GetLandArray, CLand>);
  Text("通称", &CLand::m_strCommonName, 32).Called("略称").AtMost(32);
  Choice("国籍", &CLand::m_nNationality, LandNationalityNames).OpenIf(IsCopy).AddRule([](const CLand& land) {
    return land.IsJapanese() ? "" : "の国籍は日本に設定してください";
  });
  Choice("種別", &CLand::m_nKind, LandKindNames, 8).Locked();
  Choice("装備形式", &CLand::m_nForm, LandFormNames, 8).Locked();
  Link("シャーシ", &CLand::m_pChassis, All<&CKavrelDoc::GetChassisArray>, 20).AddRule(CheckChassis);
  std::vector<std::string> aGuns{"なし"};
  // Starts at 1, as entry 0 is given as "none" above; the names then keep the table's own numbers.
  for (int i = 1; i < kGunNames; ++i) aGuns.emplace_back(NavalWeaponTable[i].pszName);
  Choice("艦載兵器相当", &CLand::m_nShipWeapon, aGuns, 16).Locked();
  Check("カスタム兵器", &CLand::m_bCustom).Locked();
  // The button has to work on originals as well, which the player may not be free to change, so it
  // doesn't follow the record's permission.
  if (IsPlayer()) Button("カスタム兵器作成", [this](CLand& land) { MakeCopy(land); }).AlwaysOpen();

  AddStrength();
  AddProduction();
  AddDevelopment();
  if (!IsPlayer()) AddCommands();
}

void CLandEditor::AddStrength() {
  Group("戦力");
  Number("対装甲火力", &CLand::m_nAntiArmourFire, 4).In(0, 99);
  Number("対部隊火力", &CLand::m_nAntiUnitFire, 4).In(0, 99).Beside();
  Number("銃撃火力", &CLand::m_nStrafingFire, 4).In(0, 99);
  Number("白兵戦力", &CLand::m_nCloseCombat, 4).In(0, 99).Beside();
  Number("対空火力", &CLand::m_nAntiAirFire, 4).In(0, 99);
  Number("警備戦力", &CLand::m_nGuardStrength, 4).In(0, 99).Beside();
  Number("砲射程", &CLand::m_nGunRange, 4).Called("射程").In(1, 4);
  Number("耐久力", &CLand::m_nDurability, 4).In(1, 99).Beside();
  // What has horses or a chassis, or is troops or a rear unit, needs 1 to 8; a gun with none of
  // these must have 0.
  Number("踏破力", &CLand::m_nCrossCountry, 4).In([](const CLand& land) {
    return land.m_nHorses || land.m_pChassis || land.IsTroops() || land.IsRear() ? CLimits{1, 8} : kNothing;
  });
  // Only rows made between the exchange and the restoring take the default wording, since each
  // rule keeps its own copy.
  const CLimitTexts usual = std::exchange(m_limitTexts, CLimitTexts());
  Number("故障率", &CLand::m_nBreakdownRate, 4).In(0, 40).Beside();
  m_limitTexts = usual;
  Check("水陸両用", &CLand::m_bAmphibious).Locked();
  Check("対艦反撃", &CLand::m_bAntiShip).Locked().Beside();
  Check("対空戦１", &CLand::m_bAntiAir1).Locked();
}

void CLandEditor::AddProduction() {
  Group("生産・輸送");
  const CLimitTexts usual = std::exchange(m_limitTexts, CLimitTexts());
  Number("鉄", &CLand::m_nIron, 4)
      .In([](const CLand& land) {
        return land.IsTroops() || land.IsRear() ? kNothing : CLimits{1, 900};
      })
      .InTens();
  // The iron row already holds its copy of the former text, so only the rows from here on ask for
  // zero in these words.
  m_limitTexts.pszNothing = "は０にしてください";
  Number("工数", &CLand::m_nManHours, 4)
      .In([](const CLand& land) {
        // The exemptions differ from those for iron: this test spares war horses but not rear
        // units, the one above rear units but not war horses.
        return land.IsTroops() || land.IsWarHorse() ? kNothing : CLimits{1, 300};
      })
      .InTens()
      .Beside();
  Number("軽油消費", &CLand::m_nLightOilUse, 4).In(0, 900).InTens();
  m_limitTexts = usual;
  Number("生産時使用軍馬", &CLand::m_nHorses, 4).Called("軍馬数").In(0, 10).Beside();
  Number("空輸コスト", &CLand::m_nAirCost, 4).Locked();
  Number("海輸コスト", &CLand::m_nSeaCost, 4).Locked().Beside();
  if (!IsPlayer()) Number("国家備蓄", &CLand::m_nStock, 6);
}

void CLandEditor::AddDevelopment() {
  const auto isJapanese = [](const CLand& land) { return land.IsJapanese(); };
  Group("開発");
  Choice("開発状態", &CLand::m_nDevelopmentState, DevelopmentStateNames, 10).Locked();
  if (IsPlayer()) {
    Number("必要開発ポイント", &CLand::m_nRequiredPoints, 5)
        .Called("開発ポイント")
        .In(10, 999)
        .ShownIf([this](const CLand& land) {
          return IsOpenToPlayer(land) && land.m_nDevelopmentState == CLand::kNotDeveloped;
        });
  } else {
    Number("必要開発ポイント", &CLand::m_nRequiredPoints, 5).ShownIf(isJapanese);
    // One member serves two purposes: for Japanese types it holds the points to develop, for
    // others the turn when production starts. The two rows share a place and have opposite
    // conditions, so one of them shows.
    Date("生産開始", &CLand::m_nRequiredPoints).Instead().ShownIf(std::not_fn(isJapanese));
    Number("現在開発ポイント", &CLand::m_nCurrentPoints, 5);
    Number("開発順", &CLand::m_nDevelopmentOrder, 5, -1);
    Choice("開発カテゴリ", &CLand::m_nCategory, LandCategoryNames, 10);
    Check("開発情報表示許可", &CLand::m_bDevelopmentShown);

    Group("役割");
    Check("生産可能ユニット", &CLand::m_bProducible);
    for (int i = 0; i < kLandRoleCount; ++i) {
      const auto role = Check(LandRoleNames[i], LandRoles[i]);
      if (i % 2) role.Beside();
    }
    Choice("中立国から変換", &CLand::m_nNeutralClass, LandNeutralClassNames);
  }
  Group("画像");
  Number("GRP:ID", &CLand::m_nGraphic, 4, -1).AlwaysOpen().AddRule([](const CLand& land) {
    return CheckTypePictures("land", "landsym", land.m_nGraphic);
  });
  if (!IsPlayer()) Number("史実", &CLand::m_nHistory, 4, -1);
}

void CLandEditor::AddCommands() {
  Change("国家備蓄満タン", [] { FillLandWeaponStocks(ActiveDoc()); });
  Change("国家備蓄クリア", [] {
    for (CLand* p : ActiveDoc().GetLandArray()) p->m_nStock = 0;
  });
  Change("兵器名修正", [] {
    for (CLand* p : ActiveDoc().GetLandArray())
      for (std::string* pName : {&p->m_strName, &p->m_strCommonName}) ReplaceAll(*pName, "瑠", "榴");
  });
}

void CLandEditor::MakeCopy(CLand& land) {
  CKavrelDoc& doc = ActiveDoc();
  CSnapshot& found = doc.Campaign().m_Snapshot;
  if (land.IsTroops()) return Tell("兵員ﾕﾆｯﾄの複製は出来ません");
  if (land.IsRear()) return Tell("後方ﾕﾆｯﾄの複製は出来ません");
  if (land.m_nNationality == kNeutral) return Tell("中立ﾕﾆｯﾄの複製は出来ません");
  // The copy is made from the snapshot's type at the same index, so changes made to this one since
  // then don't go into it. A null result has already been explained to the player, or was his own
  // choice.
  CLand* const pCopy = MakeCustomCopy(found.m_aLands, doc.GetLandArray(), doc.GetLandIndex(&land), &CLand::m_bCustom,
                                      found.m_nCustomLands, "陸戦兵器");
  if (!pCopy) return;
  pCopy->m_strCommonName += "(ｺﾋﾟｰ)";
  // A copy skips development: no category, no points, and it can be produced at once.
  pCopy->m_nCategory = CLand::kNoDevelopment;
  pCopy->m_bDevelopmentShown = false;
  pCopy->m_nRequiredPoints = pCopy->m_nCurrentPoints = pCopy->m_nDevelopmentOrder = 0;
  pCopy->m_nDevelopmentState = CLand::kProducible;
  pCopy->m_bProducible = true;
  ShowNewRecord(pCopy);
}

// ---- leaving without the checks

bool CLandEditor::OnContextMenu(CPoint screen) {
  if (!IsPlayer()) return CRecordEditor::OnContextMenu(screen);
  // Comes before the dialog closes, as the checks and the record count are the editor's.
  UndoFaults();
  if (auto* pDialog = dynamic_cast<CDialog*>(GetTopWindow())) pDialog->EndDialog(kOk);
  return true;
}

// A type that fails its check is as it was before; a copy that the player has made since then wasn't there.
void CLandEditor::UndoFaults() {
  CKavrelDoc& doc = ActiveDoc();
  CSnapshot& found = doc.Campaign().m_Snapshot;
  std::set<int> undone;
  for (int i = 0; i < GetRecordCount(); ++i) {
    if (!HasFault(i)) continue;
    // Beyond the old count are only copies made since the editor was opened. One leaves both
    // arrays, to keep their numbers equal, and gives back its place among the ten allowed.
    if (i >= m_before.GetSize()) {
      doc.RemoveLand(i);
      found.m_aLands.RemoveAt(i);
      --found.m_nCustomLands;
    } else if (undone.insert(i).second) {
      *doc.GetLand(i) = *m_before[i];
    } else {
      // Already restored and still at fault, so it was so from the start. Restoring it again would
      // change nothing and the search would never end.
      continue;
    }
    // The loop's ++ makes this 0. If type 5 gets its old name back while type 2, already passed,
    // has taken that name, only a new pass finds type 2. It ends, because each old type is
    // restored once at most and each removal shortens the list.
    i = -1;  // another one may have taken its name
  }
}
