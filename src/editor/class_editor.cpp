/*
 * Builds the forms for ship classes and for hulls, and carries changes in them over to the ships
 * already in the document. Settle compares a class with the CFullShip taken at its last call and
 * lets FitShipsToClass adjust the ships, so it has to run after a class is edited and before
 * another class is settled. The hull editor does the same for the hull's size alone. The player's
 * form leaves out several fields and the commands, and offers a custom copy of a class instead.
 */
#include "editor/class_editor.h"

#include "data/forces/air_list.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/carry.h"
#include "doc/campaign.h"
#include "doc/ship_removal.h"
#include "editor/custom_copies.h"
#include "editor/type_pictures.h"
#include "platform/files.h"

namespace {

constexpr CLimits kNothing{0, 0};

// A ship that was full stays full, while a lesser stock is kept but capped. From 100 to 120, a
// ship at 100 goes to 120 and one at 80 stays; from 100 to 60, both end at 60. Where the old full
// value was 0, a ship at 0 counts as full and gets the new amount.
void Fit(int& n, int nFullBefore, int nFull) { n = n >= nFullBefore ? nFull : std::min(n, nFull); }

bool IsCopy(const CClass& type) { return type.m_bCustomWeapon; }
bool IsSubmarine(const CClass& type) { return type.GetShipCategory() == kCategorySubmarine; }
bool IsMidget(const CClass& type) { return type.m_nType == kMidgetSubmarine; }
bool CarriesAircraft(const CClass& type) {
  return type.m_bCarrierAircraft || type.m_bShipSeaplanes || type.m_bLandAircraft || type.m_bSubmarineAircraft;
}

// Only custom copies are checked. A submarine other than a midget also needs a picture for when it
// is submerged: with graphic 12 that is cls12a.bmp. A fault in the ordinary pictures is reported
// first.
std::string CheckPictures(const CClass& type) {
  if (!IsCopy(type)) return {};
  const std::string strFault = CheckTypePictures("cls", "clssym", type.m_nGraphic);
  if (!strFault.empty() || type.GetTypeGroup() != kGroupSubmarine || IsMidget(type)) return strFault;
  const std::string strBelow = Format("cls%da.bmp", type.m_nGraphic);
  if (FileExists(MakeDataPath(strBelow))) return {};
  return "の潜水グラフィックファイル「" + strBelow +
         "」が見つかりません。\n用意するか[GRP:ID]の番号を変更してください。";
}
std::string CheckRange(const CClass& type) {
  // Leaving here also keeps the division below from meeting a fuel use of zero.
  if (IsMidget(type) || type.m_nFuelUse <= 0) return {};
  const bool bFits = static_cast<double>(type.m_nHeavyOil) / type.m_nFuelUse * kKmPerStep < 100000;
  return bFits ? "" : "の航続距離は100000km未満になるように燃費と重油を調節してください";
}

}  // namespace

// Holds what a ship of this class has when nothing is missing. Aircraft and cargo count only as
// present or absent, so a change from 10 aircraft to 5 makes no difference here.
CFullShip::CFullShip(const CClass& type)
    : nUpper(type.m_nUpper),
      nLower(type.GetMaxLowerStructure()),
      nHeavyOil(type.m_nHeavyOil),
      nLightOil(type.m_nLightOil),
      nMidgetSubmarines(type.m_nMidgetSubmarines),
      bAircraft(type.m_nAircraft != 0),
      bCargo(type.m_nCargo != 0) {
  for (int i = 0; i < CClass::kWeaponSlots; ++i) aSalvos[i] = type.m_aWeapons[i].m_nSalvos;
}

// The before state has to be taken prior to the change, as type already holds the new values.
// Ships of other classes are left alone.
void FitShipsToClass(CKavrelDoc& doc, const CFullShip& before, const CClass& type) {
  const CFullShip now(type);
  if (now == before) return;
  for (CShip* p : doc.GetShipArray()) {
    if (p->m_pClass != &type) continue;
    Fit(p->m_nUpper, before.nUpper, now.nUpper);
    Fit(p->m_nLower, before.nLower, now.nLower);
    Fit(p->m_nHeavyOil, before.nHeavyOil, now.nHeavyOil);
    Fit(p->m_nLightOil, before.nLightOil, now.nLightOil);
    Fit(p->m_nMidgetSubmarines, before.nMidgetSubmarines, now.nMidgetSubmarines);
    for (int i = 0; i < CClass::kWeaponSlots; ++i) Fit(p->m_aSalvos[i], before.aSalvos[i], now.aSalvos[i]);
    // A ship keeps these lists only while its class has a number for them; setting the class's
    // number to 0 deletes the ship's list.
    now.bAircraft ? p->EnsureAirList() : p->DeleteAirList();
    now.bCargo ? p->EnsureCargoList() : p->DeleteCargoList();
  }
}

CClassEditor::CClassEditor(bool bPlayer) : CRecordEditor(DOC_RECORDS(Class, Classes), bPlayer) {
  m_limitTexts = {"は%d～%dにしてください", "は0にしてください"};
}

// For a class other than the last one settled, this only takes a new starting point and adjusts no
// ship. The fresh copy at the end keeps the same change from being applied twice.
void CClassEditor::Settle(CClass& type) {
  if (m_pSettled.Get() == &type && m_settled) FitShipsToClass(ActiveDoc(), *m_settled, type);
  m_pSettled = &type;
  m_settled.emplace(type);
}

// No rule knows a class without a hull.
void CClassEditor::AddRecord() {
  CKavrelDoc& doc = ActiveDoc();
  CBody* const pBody = GetCurrentRecord() ? GetCurrentRecord()->m_pBody.Get() : doc.GetBody(0);
  if (!pBody) return Tell("船体がありません。先に船体を登録してください。");
  CClass& type = doc.AddClass();
  type.m_strName = "新規艦型";
  type.m_pBody = pBody;
}

// Nor a ship without a class.
void CClassEditor::RemoveRecord(int i) {
  CKavrelDoc& doc = ActiveDoc();
  const CClass* const pClass = doc.GetClass(i);
  const CShipArray ships = doc.GetShipArray().Select([=](const CShip& ship) { return ship.m_pClass == pClass; });
  // A class without ships is removed without a question.
  if (!ships.IsEmpty() && AskYesNo(Format("この艦型の個艦%d隻も削除します。よろしいですか？", ships.GetSize()), 2) != 1)
    return;
  // The ships go first, because they point to the class.
  DeleteShips(doc, ships);
  doc.RemoveClass(i);
}

void CClassEditor::MakeTable() {
  std::vector<std::string> aTypes;
  for (const CShipTypeInfo& type : ShipTypeTable) aTypes.emplace_back(type.pszName);
  Group("艦型");
  Text("名称", &CClass::m_strName, 18)
      .OpenIf(IsCopy)
      .AtMost(13)
      .AddRule(CheckTypeName<&CKavrelDoc::GetClassArray, CClass>);
  Choice("国籍", &CClass::m_nNationality, NationalityNames).OpenIf(IsCopy).AddRule([](const CClass& type) {
    return type.m_nNationality == kJapanese ? "" : "の国籍は日本にしてください";
  });
  Choice("艦種", &CClass::m_nType, aTypes).Locked();
  Link("船体", &CClass::m_pBody, All<&CKavrelDoc::GetBodyArray>, 16, nullptr).Locked();
  Check("カスタム兵器", &CClass::m_bCustomWeapon).Locked();
  if (IsPlayer()) {
    Button("カスタム兵器作成", [this](CClass& type) { MakeCopy(type); }).AlwaysOpen();
  } else {
    Check("ｺﾝｸﾘｰﾄ船", &CClass::m_bConcrete).Beside();
    Check("省略名艦型", &CClass::m_bShortName).Beside();
    Pick(
        "ベース個艦名ID",
        [] {
          auto pNames = std::make_shared<std::vector<std::string>>();
          for (int i = 0; i < kNumberedNameSeries; ++i)
            pNames->push_back(FormatNumberedShipName(kNumberedNames + kNumbersInSeries * i));
          pNames->push_back("なし");
          return pNames;
        },
        [](const CClass& type) {
          // An id of 0 means no name and maps to the last choice, なし. Otherwise division recovers
          // the series: kNumberedNames + 2 * kNumbersInSeries gives 2, and picking 2 stores that
          // id again.
          return type.m_nBaseNameId ? (type.m_nBaseNameId - kNumberedNames) / kNumbersInSeries : kNumberedNameSeries;
        },
        [](CClass& type, int i) {
          type.m_nBaseNameId = i < kNumberedNameSeries ? kNumberedNames + kNumbersInSeries * i : 0;
        },
        18);
    Button("最長名", [](CClass& type) { type.m_strName = CutText(type.m_strName, 13); });
  }

  AddSize();
  AddSupply();
  AddWeapons();
  AddDevelopment();
  if (!IsPlayer()) AddCommands();
}

void CClassEditor::AddSize() {
  // A submarine gets the given limits and any other ship only 0; the submerged speed is thus 1 to
  // 60, or exactly 0.
  const auto below = [](CLimits limits) {
    return [=](const CClass& type) { return IsSubmarine(type) ? limits : kNothing; };
  };
  Group("船体と速力");
  Number("上部規模", &CClass::m_nUpper, 7).In(20, 1000000);
  Fact(
      "規模", [](const CClass& type) { return std::to_string(type.GetMaxLowerStructure()); }, 6)
      .Beside();
  Number("新造規模", &CClass::m_nBuildSize, 5).In(1, 999);
  Number("飛行場能力", &CClass::m_nAirfield, 4).In(0, 80).Beside();
  Number("水上戦速", &CClass::m_nSurfaceSpeed, 4).In(1, 60);
  Number("水中戦速", &CClass::m_nSubmergedSpeed, 4).In(below({1, 60})).Beside();
  Number("潜航深度", &CClass::m_nDivingDepth, 4).In(below({1, 9}));
  Number("騒音ﾚﾍﾞﾙ", &CClass::m_nNoise, 4).Locked().Beside();
  Number("甲板装甲", &CClass::m_nDeckArmour, 4).In(9, 999);
  Number("舷側装甲", &CClass::m_nSideArmour, 4).In(9, 999).Beside();
}

void CClassEditor::AddSupply() {
  const auto unlessMidget = [](CLimits limits) {
    return [=](const CClass& type) { return IsMidget(type) ? CLimits{0, 99999} : limits; };
  };
  Group("燃料");
  Number("軽油", &CClass::m_nLightOil, 5).In(unlessMidget({0, 99999}));
  Number("重油", &CClass::m_nHeavyOil, 5).In(unlessMidget({10, 99999}));
  Number("燃費", &CClass::m_nFuelUse, 5).In(unlessMidget({1, 999})).AddRule(CheckRange);
  Fact(
      "航続距離", [](const CClass& type) { return Format("%dkm", type.GetRange()); }, 10)
      .Beside();

  Group("搭載");
  Number("搭載機数", &CClass::m_nAircraft, 4).In([](const CClass& type) {
    return CarriesAircraft(type) ? CLimits{1, 400} : kNothing;
  });
  Number("甲標的数", &CClass::m_nMidgetSubmarines, 3).In(0, 99).Beside();
  Check("艦上機搭載可", &CClass::m_bCarrierAircraft).Locked();
  Check("艦水機搭載可", &CClass::m_bShipSeaplanes).Locked().Beside();
  Check("陸／誘搭載可", &CClass::m_bLandAircraft).Locked();
  Check("潜水機搭載可", &CClass::m_bSubmarineAircraft).Locked().Beside();
  Number("積荷搭載量", &CClass::m_nCargo, 5).In([](const CClass& type) {
    return type.m_bCargo || type.m_bFuelCargo ? CLimits{1, 99999} : kNothing;
  });
  Check("貨物搭載可", &CClass::m_bCargo).Locked();
  Check("燃料搭載可", &CClass::m_bFuelCargo).Locked().Beside();
  Check("上陸可", &CClass::m_bLanding).Locked();
  Check("移動後揚陸可", &CClass::m_bUnloadAfterMove).Locked().Beside();
}

void CClassEditor::AddWeapons() {
  constexpr const char* kSlots[] = {"武装１", "武装２", "武装３", "武装４", "武装５"};
  // Choice 0 is なし and the loop starts at 1, so a choice's index equals the weapon's index in
  // NavalWeaponTable.
  std::vector<std::string> aWeapons{"なし"};
  for (int i = 1; i < kShipWeaponCount; ++i) aWeapons.emplace_back(NavalWeaponTable[i].pszName);
  Group("武装");
  // These texts are meant for the weapon fields only; the usual ones are put back after the loop.
  const CLimitTexts usual = std::exchange(m_limitTexts, {"は%d～%dに設定してください", "は0に設定してください"});
  for (int i = 0; i < CClass::kWeaponSlots; ++i) {
    const auto inSlot = [i](int CClass::CWeaponSlot::*pValue) {
      return [=](CClass& type) -> int& { return type.m_aWeapons[i].*pValue; };
    };
    const auto ifArmed = [i](CLimits limits) {
      return [=](const CClass& type) { return type.m_aWeapons[i].m_nWeapon ? limits : kNothing; };
    };
    const auto weapon = Choice(kSlots[i], inSlot(&CClass::CWeaponSlot::m_nWeapon), aWeapons, 16);
    // The rule judges the class as a whole, so a single slot carries it and a duplicate is
    // reported once.
    if (i == 0)
      weapon.AddRule([](const CClass& type) {
        return type.HasDuplicateWeapons() ? "には同じ武装が２つ以上設定されています" : "";
      });
    const std::string strSlot = Format("武装%dの", i + 1);
    Number("門", inSlot(&CClass::CWeaponSlot::m_nCount), 3).Called(strSlot + "門数").In(ifArmed({1, 300})).Beside();
    Number("回", inSlot(&CClass::CWeaponSlot::m_nSalvos), 3).Called(strSlot + "回数").In(ifArmed({1, 10})).Beside();
  }
  m_limitTexts = usual;
}

void CClassEditor::AddDevelopment() {
  const auto isUndeveloped = [](const CClass& type) { return type.m_nState == kClassUndeveloped; };
  Group("開発");
  Choice("開発状態", &CClass::m_nState, ClassStateNames, 10).Locked();
  // One member has two meanings: points while the class is undeveloped, a date in the other
  // states. The two fields are shown under opposite conditions, so only one appears at a time.
  Number("必要開発ポイント", &CClass::m_nRequiredPoints, 5).In(10, 999).ShownIf(isUndeveloped);
  if (!IsPlayer()) {
    // Others have a date in its place.
    Date("建造開始", &CClass::m_nRequiredPoints).Instead().ShownIf(std::not_fn(isUndeveloped));
    Number("開発ポイント", &CClass::m_nPoints, 5);
    Number("開発順ID", &CClass::m_nOrder, 5, -1);
    Choice("開発カテゴリ", &CClass::m_nCategory, ClassCategoryNames);

    Group("改装");
    constexpr const char* kRefits[] = {"改装１", "改装２", "改装３", "改装４", "改装５", "改装６"};
    for (int i = 0; i < CClass::kRefits; ++i) {
      Link(
          kRefits[i], [i](CClass & type) -> auto& { return type.m_aRefits[i].m_pClass; },
          All<&CKavrelDoc::GetClassArray>, 18);
      Choice(
          "", [i](CClass& type) -> int& { return type.m_aRefits[i].m_nKind; }, RefitKindNames, 6)
          .Beside();
    }
  }
  Group("画像");
  Number("GRP:ID", &CClass::m_nGraphic, 4, -1).AddRule(CheckPictures);
  if (IsPlayer()) return;
  Number("MINIグラフィック", &CClass::m_nSmallPicture, 4, -1);
  Number("3Dグラフィック", &CClass::m_n3DPicture, 4, -1);
  Number("MINIグラフィック潜水時用", &CClass::m_nSubmergedPicture, 4, -1);
  Number("史実テキスト", &CClass::m_nHistoryText, 4, -1);
}

// Slots are filled from the front, and the kinds of refit are left alone. With three sister
// classes the first three slots are set and the later ones keep what they had, which is why the
// initialising command empties them first.
void SetUpRefits(const CClassArray& classes) {
  for (CClass* p : classes) {
    const CClassArray sisters = classes.GetSisterClasses(*p);
    for (int i = 0; i < CClass::kRefits && i < sisters.GetSize(); ++i) p->m_aRefits[i].m_pClass = sisters[i];
  }
}

void CClassEditor::AddCommands() {
  Change("航空機搭載設定", [] {
    for (CClass* p : ActiveDoc().GetClassArray()) {
      // The flags are only set here, not cleared. Types numbered up to kEscortCarrier get carrier
      // aircraft even when their aircraft number is 0; the others get seaplanes only if that
      // number is above 0.
      if (p->m_nType <= kEscortCarrier)
        p->m_bCarrierAircraft = true;
      else if (p->m_nAircraft > 0)
        p->m_bShipSeaplanes = true;
    }
  });
  Change("改装艦型設定", [] { SetUpRefits(ActiveDoc().GetClassArray()); });
  Change("改装艦型データ初期化", [] {
    constexpr int kSmallRefit = 2;
    const CClassArray& classes = ActiveDoc().GetClassArray();
    for (CClass* p : classes) p->m_aRefits.fill({kSmallRefit, nullptr});
    SetUpRefits(classes);
  });
}

void CClassEditor::MakeCopy(CClass& type) {
  CKavrelDoc& doc = ActiveDoc();
  CSnapshot& found = doc.Campaign().m_Snapshot;
  if (IsMidget(type)) return Tell("甲標的は複製できません");
  CClass* const pCopy = MakeCustomCopy(found.m_aClasses, doc.GetClassArray(), doc.GetClassIndex(&type),
                                       &CClass::m_bCustomWeapon, found.m_nCustomClasses, "艦型");
  if (!pCopy) return;
  // The copy stands outside development and is buildable at once; in that state m_nRequiredPoints
  // is read as a date, not as points.
  pCopy->m_nCategory = CClass::kNoDevelopment;
  pCopy->m_nState = kClassBuildable;
  pCopy->m_nOrder = pCopy->m_nPoints = pCopy->m_nRequiredPoints = 0;
  pCopy->m_aRefits = {};
  ShowNewRecord(pCopy);
}

void CBodyEditor::MakeTable() {
  Group("船体");
  Text("名称", &CBody::m_strName);
  Number("規模", &CBody::m_nSize, 5);
  Choice("タイプ", &CBody::m_nType, BodyTypeNames);
}

void CBodyEditor::RemoveRecord(int i) {
  CKavrelDoc& doc = ActiveDoc();
  // A class needs its hull, so a single user is enough to refuse; the first one found is named.
  for (const CClass* p : doc.GetClassArray())
    if (p->m_pBody == doc.GetBody(i)) return Tell("艦型「" + p->m_strName + "」の船体なので、削除できません。");
  doc.RemoveBody(i);
}

// The hull's size serves as the full value for the lower structure of the ships whose class uses
// it. Each ship must have a class here, which the class editor upholds by deleting a class's ships
// along with it.
void CBodyEditor::Settle(CBody& body) {
  if (m_pSettled.Get() == &body && m_nSettledSize != body.m_nSize)
    for (CShip* p : ActiveDoc().GetShipArray())
      if (p->m_pClass->m_pBody == &body) Fit(p->m_nLower, m_nSettledSize, body.m_nSize);
  m_pSettled = &body;
  m_nSettledSize = body.m_nSize;
}
