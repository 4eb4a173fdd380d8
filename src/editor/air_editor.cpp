/*
 * Builds the table in which aircraft types are edited, in two modes: the player's, with a button
 * for custom copies, and the full one, with more fields and commands that change many types at
 * once. MakeTable adds the groups in order, and the rows bind members of CAir to their limits,
 * their rules and the conditions under which they open. Anti-ship missiles are aircraft types
 * themselves, so the list of loads comes from the same array that is being edited. In the player's
 * mode MakeCopy makes the copy whose name, engine and bomb loads can then be changed.
 */
#include "editor/air_editor.h"

#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "doc/campaign.h"
#include "editor/custom_copies.h"
#include "editor/stockpile_editor.h"
#include "editor/type_pictures.h"

namespace {

bool IsCopy(const CAir& air) { return air.m_bCustom; }

// Keeps the order of the document's aircraft. A missile's position here is its offset in the list
// of loads, so reading and writing a load both have to use this list.
CRecordArray<CAir> AntiShipMissiles() {
  CRecordArray<CAir> missiles;
  for (CAir* p : ActiveDoc().GetAirArray())
    if (p->IsAntiShipMissile()) missiles.Add(p);
  return missiles;
}
// Of the makers that the player may order from.
CRecordArray<CEngine> JapaneseEngines() {
  return Selected(ActiveDoc().GetEngineArray(), [](const CEngine& engine) { return engine.IsJapanese(); });
}

// Like the other rules here, gives an empty text when the value passes. A complaint begins with a
// particle, so the name of what it is about has to go before it.
std::string CheckNationality(const CAir& air) {
  return air.IsJapanese() ? "" : "の国籍は日本陸軍又は日本海軍に設定してください";
}
std::string CheckLaunchLevel(const CAir& air) {
  return CLimits{0, 150}.Hold(air.m_nLaunchLevel) ? "" : "の発進レベルは０～１５０の範囲で入力してください";
}
std::string CheckEngine(const CAir& air) {
  // A type without an engine fails, too.
  if (air.m_pEngine && air.m_pEngine->IsJapanese()) return {};
  return "の発動機は「三菱」「中島」「その他」のﾒｰｶｰの発動機の中から選択してください";
}

std::string CheckMissiles(const CAir& air) {
  // Counts over all slots of the type, not just the one being edited: one guided weapon passes,
  // two do not.
  const auto isGuided = [](const CAirEquipment& slot) { return slot.m_nLoadKind == CAirEquipment::kGuidedWeapon; };
  return std::ranges::count_if(air.m_aSlots, isGuided) > 1 ? "に誘導弾が複数設定されています" : "";
}

}  // namespace

void CAirEditor::MakeTable() {
  AddIdentity();

  Group("性能");
  Number("速度", &CAir::m_nSpeed, 4).In(1, 30);
  Number("旋回", &CAir::m_nTurning, 4).In(0, 10).Beside();
  Number("防御力", &CAir::m_nDefence, 4).Called("防御").In(1, 40);
  Number("故障率", &CAir::m_nFailureRate, 4).In(0, 20).Beside();
  Number("固定空戦火力", &CAir::m_nFixedAirFire, 4).In(0, 99);
  Number("固定掃射火力", &CAir::m_nFixedStrafing, 4).In(0, 99).Beside();
  Number("旋回空戦火力", &CAir::m_nTurningAirFire, 4).In(0, 99);
  Number("発進レベル", &CAir::m_nLaunchLevel, 4).AddRule(CheckLaunchLevel).Beside();
  Check("高高度飛行可", &CAir::m_bHighAltitude);
  Check("夜間飛行可", &CAir::m_bNight).Beside();

  Group("生産・整備");
  Number("鉄", &CAir::m_nIron, 4).In(1, 900).InTens();
  Number("アルミ", &CAir::m_nAluminium, 4).In(1, 900).InTens().Beside();
  Number("工数", &CAir::m_nManHours, 4).In(1, 300).InTens();
  Number("弾薬", &CAir::m_nAmmunition, 4).Locked().Beside();
  Number("軽油消費", &CAir::m_nLightOilUse, 4).In(1, 990).InTens();
  Unit("以上10倍値");
  Number("整備ポイント", &CAir::m_nMaintenancePoints, 4).In(1, 10);
  Number("輸送能力", &CAir::m_nTransportCapacity, 4).Locked().Beside();

  AddEquipment();
  AddDevelopment();
  if (!IsPlayer()) AddCommands();
}

void CAirEditor::AddIdentity() {
  Group("航空機");
  Text("名称", &CAir::m_strName, 16).OpenIf(IsCopy).AtMost(14).AddRule(CheckTypeName<&CKavrelDoc::GetAirArray, CAir>);
  Text("通称", &CAir::m_strCommonName, 30).OpenIf(IsCopy).Called("名称").AtMost(45);
  Choice("国籍", &CAir::m_nNationality, AirNationalityNames, 10).OpenIf(IsCopy).AddRule(CheckNationality);
  Choice("運用区分", &CAir::m_nRole, AirRoleNames, 10).Locked();
  Choice("発着区分", &CAir::m_nBasing, AirShortBasingNames, 10).Locked();
  // The player's list and the rule agree on Japanese makers. The rule still matters, because a
  // type may already have another engine, or none. The full editor takes any engine.
  if (IsPlayer())
    Link("発動機", &CAir::m_pEngine, JapaneseEngines, 16).OpenIf(IsCopy).AddRule(CheckEngine);
  else
    Link("発動機", &CAir::m_pEngine, All<&CKavrelDoc::GetEngineArray>, 16);
  Number("発動機数", &CAir::m_nEngines, 2).Locked();
  Unit("基");
  if (!IsPlayer()) {
    Choice("爆撃タイプ", &CAir::m_nBombingType, AirBombingNames, 10);
    Number("戦略爆撃編成レベル", &CAir::m_nStrategicLevel, 4);
    Check("対潜哨戒２倍航続", &CAir::m_bDoubleAntiSubRange);
    Number("誘導弾命中率", &CAir::m_nGuidedAccuracy, 4);
    Number("誘導弾破壊力", &CAir::m_nGuidedPower, 4);
  }
  Check("カスタム兵器", &CAir::m_bCustom).Locked();
  if (IsPlayer()) Button("カスタム兵器作成", [this](CAir& air) { MakeCopy(air); }).AlwaysOpen();
}

// A row for each mission: how far, whether it can fight, and what it drops.
void CAirEditor::AddEquipment() {
  constexpr const char* kNames[] = {"移動装備",   "迎撃装備",   "偵察装備", "爆撃１装備",
                                    "爆撃２装備", "爆撃３装備", "空挺装備"};
  // Bombs and torpedoes, then the missiles.
  const auto getLoads = [] {
    // Stops before kGuidedWeapon, so that the position of an ordinary load in the list equals its
    // load kind and the first missile stands exactly at kGuidedWeapon.
    auto pNames = std::make_shared<std::vector<std::string>>(AirLoadNames, AirLoadNames + CAirEquipment::kGuidedWeapon);
    for (const CAir* p : AntiShipMissiles()) pNames->push_back(p->m_strName);
    return pNames;
  };
  Group("装備");
  for (int i = 0; i < CAir::kSlots; ++i) {
    const bool bBombing = i >= CAir::kBombSlot1 && i <= CAir::kBombSlot3;
    // Turns a member of CAirEquipment into access to that member in slot i. It returns a
    // reference, so the row can write through it, and it copies i, because the row is used after
    // the loop has moved on.
    const auto inSlot = [i](auto CAirEquipment::*pValue) {
      return [=](CAir & air) -> auto& { return air.m_aSlots[i].*pValue; };
    };
    // The name used in messages, shorter than the label: the slot after kBombSlot1 gives 1 + 1, so
    // 爆装２.
    const std::string strName = bBombing ? "爆装" + FullWidth(i - CAir::kBombSlot1 + 1) : AirSlotNames[i];

    Label(kNames[i]);
    const auto range = Number("航続", inSlot(&CAirEquipment::m_nRange), 5).Beside().Called(strName + "の航続");
    if (i == CAir::kInterceptSlot)
      range.AddRule([](const CAir& air) {
        // Interception knows just two values, 0 or 140, which limits cannot express; hence a rule
        // here and limits for the other slots.
        const int nRange = air.m_aSlots[CAir::kInterceptSlot].m_nRange;
        return nRange == 0 || nRange == 140 ? "" : "の迎撃の航続は０又は140に設定してください";
      });
    else
      range.In([=](const CAir&) {
        // The upper limit depends on the mission: 30000 for transfer, 15000 for reconnaissance and
        // 10000 for the rest.
        return CLimits{1, i == CAir::kTransferSlot ? 30000 : i == CAir::kReconSlot ? 15000 : 10000, true};
      });
    Check("空戦可", inSlot(&CAirEquipment::m_bAirCombat)).Beside().OpenIf(IsCopy);
    const auto load = Pick(
        "爆弾", getLoads,
        [i](CAir& air) {
          const CAirEquipment& slot = air.m_aSlots[i];
          if (slot.m_nLoadKind < CAirEquipment::kGuidedWeapon) return slot.m_nLoadKind;
          // A guided load is shown by its place among the missiles: the third has index 2 and
          // gives kGuidedWeapon + 2. A weapon that is not among them gives -1, no choice.
          const int nMissile = AntiShipMissiles().IndexOf(slot.m_pGuidedWeapon);
          return nMissile < 0 ? -1 : CAirEquipment::kGuidedWeapon + nMissile;
        },
        [i](CAir& air, int n) {
          CAirEquipment& slot = air.m_aSlots[i];
          // The reverse of the above: kGuidedWeapon + 2 is cut down to the kind kGuidedWeapon, and
          // the remaining 2 finds the third missile.
          slot.m_nLoadKind = std::min<int>(n, CAirEquipment::kGuidedWeapon);
          slot.m_pGuidedWeapon = AntiShipMissiles().GetAt(n - CAirEquipment::kGuidedWeapon);
        },
        12);
    load.Beside().OpenIf([bBombing](const CAir& air) { return bBombing && IsCopy(air) && !air.IsGuidedMissile(); });
    // One row carries this rule, since it looks at the whole type; on each bomb row it would
    // repeat the same complaint.
    if (i == CAir::kBombSlot1) load.AddRule(CheckMissiles);
    const auto count = Number("×", inSlot(&CAirEquipment::m_nLoadCount), 3).Beside().Called(strName + "の爆弾数");
    if (IsPlayer())
      count.OpenIf([this, bBombing](const CAir& air) { return bBombing && IsOpenToPlayer(air); })
          .In([i](const CAir& air) {
            // The count has to fit the load: with load kind 0 it must be 0, with any other at
            // least 1.
            return air.m_aSlots[i].m_nLoadKind ? CLimits{1, 99} : CLimits{0, 0};
          });
  }
}

void CAirEditor::AddDevelopment() {
  const auto isJapanese = [](const CAir& air) { return air.IsJapanese(); };
  Group("開発");
  Choice("開発状態", &CAir::m_nDevelopmentState, DevelopmentStateNames, 10).Locked();
  if (IsPlayer()) {
    // For the player the points matter just while a Japanese type of the original set is
    // undeveloped; custom copies start out producible and have none.
    Number("必要開発ポイント", &CAir::m_nRequiredPoints, 5).In(10, 999).ShownIf([](const CAir& air) {
      return air.IsJapanese() && !air.m_bCustom && air.m_nDevelopmentState == CAir::kNotDeveloped;
    });
  } else {
    // Other nations' types have a date in its place.
    Number("必要開発ポイント", &CAir::m_nRequiredPoints, 5).ShownIf(isJapanese);
    // Both rows use m_nRequiredPoints, so nationality decides whether the same number is read as
    // points or as a date.
    Date("生産開始", &CAir::m_nRequiredPoints).Instead().ShownIf(std::not_fn(isJapanese));
    Number("現開発ポイント累積", &CAir::m_nCurrentPoints, 5);
    Number("開発順", &CAir::m_nDevelopmentOrder, 5, -1);
    Choice("開発ライン", &CAir::m_nDevelopmentLine, AirDevelopmentLineNames, 16);
    Choice("メーカー", &CAir::m_nMaker, AirMakerNames, 14);
    Check("開発状況の表示許可", &CAir::m_bDevelopmentShown);
    Date("旧式化", &CAir::m_nObsoleteTurn);
    Check("基本形", &CAir::m_bBaseModel);
    Text("系列名", &CAir::m_strSeries, 16);
    Link("親機種", &CAir::m_pParent, All<&CKavrelDoc::GetAirArray>, 16);

    Group("思考用");
    Check("ＰＢＹ", &CAir::m_bPby);
    Check("サンダーランド", &CAir::m_bSunderland).Beside();
    Check("ＰＢ２Ｙ", &CAir::m_bPb2y);
    Check("リンカーン", &CAir::m_bLincoln).Beside();
  }
  Group("画像");
  const auto picture = Number("GRP:ID", &CAir::m_nGraphic, 4, -1).AlwaysOpen().AddRule([](const CAir& air) {
    return CheckTypePictures("air", "airsym", air.m_nGraphic);
  });
  if (IsPlayer()) {
    // The player has no row for the small picture, so it follows the large one.
    picture.Then([](CAir& air) { air.m_nSmallGraphic = air.m_nGraphic; });
  } else {
    Number("MINIGRP", &CAir::m_nSmallGraphic, 4, -1);
    Number("史実", &CAir::m_nHistory, 4, -1);
  }
}

void CAirEditor::AddCommands() {
  Change("初期備蓄満タン", [] { FillAircraftStocks(ActiveDoc()); });
  Change("爆撃１データを空挺にコピー", [] {
    for (CAir* p : ActiveDoc().GetAirArray()) {
      // Copies range and air combat alone; the load of the airborne slot stays as it is.
      const CAirEquipment& from = p->m_aSlots[CAir::kBombSlot1];
      CAirEquipment& to = p->m_aSlots[CAir::kAirborneSlot];
      to.m_nRange = from.m_nRange;
      to.m_bAirCombat = from.m_bAirCombat;
    }
  });
  // The last name in the list of lines stands for being outside them. MakeCopy uses the same
  // index, so that entry has to stay last.
  Change("日本以外の航空機は開発ライン外に設定", [] {
    for (CAir* p : ActiveDoc().GetAirArray())
      if (!p->IsJapanese()) p->m_nDevelopmentLine = std::size(AirDevelopmentLineNames) - 1;
  });
}

void CAirEditor::MakeCopy(CAir& air) {
  CKavrelDoc& doc = ActiveDoc();
  CSnapshot& found = doc.Campaign().m_Snapshot;
  // Refused before anything is copied, so the document is unchanged.
  if (air.IsGuidedMissile()) return Tell("誘導弾のデータは複製データに出来ません");
  CAir* const pCopy = MakeCustomCopy(found.m_aAirs, doc.GetAirArray(), doc.GetAirIndex(&air), &CAir::m_bCustom,
                                     found.m_nCustomAirs, "航空機");
  if (!pCopy) return;
  constexpr int kOtherMakers = 3;
  pCopy->m_strCommonName += "(ｺﾋﾟｰ)";
  pCopy->m_nNationality = CAir::kJapaneseNavy;
  pCopy->m_pEngine = doc.GetEngine(0);
  // The copy can be produced at once and stays out of development: no points, no order, no parent
  // and no series. Values taken over from the model would tie it to the model's line.
  pCopy->m_nDevelopmentState = CAir::kProducible;
  pCopy->m_nDevelopmentLine = std::size(AirDevelopmentLineNames) - 1;
  pCopy->m_nRequiredPoints = pCopy->m_nDevelopmentOrder = 0;
  pCopy->m_bDevelopmentShown = false;
  pCopy->m_pParent = nullptr;
  pCopy->m_strSeries = "なし";
  pCopy->m_bBaseModel = true;
  pCopy->m_nMaker = kOtherMakers;
  // Comes last, so that the record is shown with its final values.
  ShowNewRecord(pCopy);
}
