/*
 * Lets single ships be edited, either all of them with extra commands or, for the player, just the
 * Japanese ones. MakeTable puts the table together from groups whose limits come from the class of
 * the ship, so nearly every callback needs a ship with a class. Rules attached to the rows check
 * the name, aircraft and cargo, and CheckWhole adds the check of the fleet the ship belongs to.
 * Each check returns the text of the first fault found, or an empty string when there is none.
 */
#include "editor/ship_editor.h"

#include "allies/convoys.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/forces/transport_mode.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/ship_removal.h"
#include "editor/cargo_dialog.h"
#include "editor/targets.h"
#include "editor/type_list_dialogs.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {

CRecordArray<CShip> JapaneseShips() {
  return ActiveDoc().GetShipArray().Select([](const CShip& ship) { return ship.m_nNationality == kJapanese; });
}
CRecordArray<CClass> JapaneseClasses() {
  // Midget submarines are left out, so the player can't turn a ship into one through the class
  // field.
  return Selected(ActiveDoc().GetClassArray(), [](const CClass& type) {
    return type.m_nNationality == kJapanese && type.m_nType != kMidgetSubmarine;
  });
}

// Turns a member of CClass into a limit function. The class is read at every call, so the limit
// follows when the ship gets another class.
auto UpTo(int CClass::*pMost) {
  return [=](const CShip& ship) { return CLimits{0, ship.m_pClass->*pMost}; };
}
// In a dock only the damage can be changed.
bool IsStructureOpen(const CShip& ship) { return !ship.m_bUnderConstruction && (ship.IsNotMoved() || ship.IsInDock()); }
bool HasAirList(const CShip& ship) { return ship.m_pAirList != nullptr; }
bool HasCargoList(const CShip& ship) { return ship.m_pCargoList != nullptr; }

std::string CheckName(const CShip& ship) {
  constexpr int kMost = 13;
  const CRecordArray<CShip> ships = JapaneseShips();
  // Only a ship with a name of its own is measured, which a negative number marks; names taken
  // from the list aren't held to this limit.
  if (ship.m_nNameId < 0 && TextColumns(ship.m_strName) > kMost)
    return " 名称は最大半角" + FullWidth(kMost) + "文字までです";
  // The ship is told from its namesakes by address. GetName is compared rather than m_strName, so
  // an own name also clashes with the same name from the list.
  for (int i = 0; i < ships.GetSize(); ++i)
    if (ships[i] != &ship && ships[i]->GetName() == ship.GetName()) return Format("とID:%dの艦名が同一です", i);
  return {};
}

std::string CheckAircraft(const CShip& ship) {
  const CClass& type = *ship.m_pClass;
  // The list and the class must agree both ways: a class with aircraft needs a list, even an empty
  // one, and a class without them must have none. Past these two tests both are there, and the
  // contents can be checked.
  if (!ship.m_pAirList) return type.m_nAircraft ? "に航空機テーブルが作成されていません" : "";
  if (!type.m_nAircraft) return "は航空機を搭載出来ません。航空機テーブルを削除してください";
  const CAirList& list = *ship.m_pAirList;
  if (list.GetSpaceUsed() > GetMostAircraft(type)) return "は航空機搭載限界を超えています";
  if (list.HasDuplicateTypes()) return "の搭載航空機が重複しています";
  for (const CAirEntry& entry : list) {
    const std::string strName = "「" + entry.m_pType->m_strName + "」";
    if (type.CheckAircraftBasing(*entry.m_pType)) return "は" + strName + "が搭載出来ません";
    if (entry.GetTotal() <= 0) return "の" + strName + "の搭載数を入力してください";
  }
  const CRefusal why = list.ValidateTypes();
  // kNoEngineYet is the one refusal that is let through; any other is passed on with a heading in
  // front.
  return why && why != CAirList::kNoEngineYet ? std::string("の搭載機テーブル：") + why : "";
}

std::string CheckCargo(const CShip& ship) {
  const CClass& type = *ship.m_pClass;
  if (!ship.m_pCargoList) return type.m_nCargo ? "に搭載積荷テーブルが作成されていません" : "";
  if (!type.m_nCargo) return "は物資を搭載出来ません。搭載積荷テーブルを削除してください";
  const CCarryList& list = *ship.m_pCargoList;
  if (list.GetSeaLoad() > type.m_nCargo) return "は搭載限界を超えています";
  if (list.HasDuplicate()) return "は搭載物が重複しています";
  for (const CCarryEntry& entry : list) {
    // Oil needs m_bFuelCargo and everything else needs m_bCargo, so a ship with only m_bCargo
    // refuses an oil entry but takes other materials and land weapons.
    const bool bFits = IsOil(entry.m_nKind) ? type.m_bFuelCargo : type.m_bCargo;
    // Land weapons are refused first and without their name. An entry that still doesn't fit
    // further down is therefore a material.
    if (!bFits && !entry.IsMaterial()) return "は陸戦兵器が搭載出来ません";
    const std::string strName =
        "「" + (entry.IsMaterial() ? MaterialNames[entry.m_nKind] : entry.m_pLand->m_strName) + "」";
    if (!bFits) return "は" + strName + "が搭載出来ません";
    if (entry.m_nQuantity < 1) return "の" + strName + "の搭載数を入力してください";
    if (!entry.IsMaterial() && !entry.m_pLand->IsJapanese()) return "に日本以外の陸戦兵器が搭載されています";
  }
  return {};
}

// Who may sail together.
std::string CheckFleet(const CShip& ship) {
  constexpr int kMostCarriers = 6;
  if (!ship.m_pLocation || !ship.m_pLocation->IsForce()) return {};
  const int nCategory = ship.m_pClass->GetShipCategory();
  // The cast holds only because IsForce was tested above. A force that isn't a fleet takes nothing
  // but submarines, and no numbers are counted there.
  if (!static_cast<const CForce&>(*ship.m_pLocation.Get()).m_bFleet)
    return nCategory == kCategorySubmarine ? "" : "の所属先が潜水隊のため潜水艦以外は使用できません";
  // The ship is already at this place and is counted with the others. Hence the comparisons with
  // \">\": six carriers including this one pass, the seventh is too many.
  const CShipArray ships = ActiveDoc().GetShipArray().GetShipsAt(ship.m_pLocation);
  // Looks only at the category of the ship in question, so a surplus of small ships isn't held
  // against a major one.
  const auto isFull = [&](int nOfCategory) {
    return nCategory == nOfCategory && ships.Count([=](const CShip& other) {
      return other.m_pClass->GetShipCategory() == nOfCategory;
    }) > kFleetPlaces;
  };
  if (ship.m_pClass->IsCarrierType() &&
      ships.Count([](const CShip& other) { return other.m_pClass->IsCarrierType(); }) > kMostCarriers)
    return "の艦型が空母系のため艦隊空母定数をオーバーしています";
  if (isFull(kCategoryMajor)) return "の艦型が大型艦のため艦隊大型艦定数をオーバーしています";
  if (isFull(kCategorySmall)) return "の艦型が小型艦のため艦隊小型艦定数をオーバーしています";
  if (nCategory == kCategorySubmarine) return "の所属先が艦隊のため潜水艦は使用できません";
  return isFull(kCategoryMerchant) ? "の艦型が商船のため艦隊商船定数をオーバーしています" : "";
}

// "潜水艦任務用商船データ作成": the convoys that the submarines' special missions meet.
void FillConvoys() {
  constexpr int kShips = 20, kAlliedMerchants = kNumberedNames + kNumbersInSeries;
  CKavrelDoc& doc = ActiveDoc();
  CClass* const aClasses[] = {doc.GetClassArray().FindByName("連合貨物船"),
                              doc.GetClassArray().FindByName("連合低速ﾀﾝｶｰ")};
  for (const CSeaForce& row : kSeaForces) {
    CForce* const pConvoy = doc.GetForceArray().FindByName(row.pszName);
    if (!row.bConvoy || !pConvoy) continue;
    const CShipArray ships = doc.GetShipArray().GetShipsAt(pConvoy);
    // Merchants already in the convoy count towards the twenty: with 14 present, n runs from 14 to
    // 19 and six are added. A second run adds nothing to a full convoy.
    for (int n = ships.Count([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupMerchant; });
         n < kShips; ++n) {
      // The number is looked for before the ship is made, so running out of numbers leaves no
      // unfinished ship behind. The ship takes its number at once, which keeps the next search
      // from finding the same one.
      const int nNameId = doc.GetShipArray().FindFreeNumberedNameId(kAlliedMerchants);
      // The comparison serves as the index: a random number up to 49 picks the freighter, a higher
      // one the tanker.
      CClass* const pClass = aClasses[Random(100) > 49];
      if (nNameId < 0 || !pClass) break;
      CShip& ship = doc.AddShip();
      ship.m_nNameId = nNameId;
      ship.m_pClass = pClass;
      // Needs the class that was set just before. The side, in contrast, comes from the convoy and
      // not from the class.
      ship.InitFromClass();
      ship.m_nNationality = pClass->m_nNationality;
      ship.m_nSide = pConvoy->m_nSide;
      ship.m_pLocation = pConvoy;
    }
  }
}

}  // namespace

// The player's kind has only the function that lists the ships, without those for adding, deleting
// and swapping. Deleting goes through DeleteShip and not straight to the array.
CShipEditor::CShipEditor(bool bPlayer)
    : CRecordEditor(bPlayer ? Kind{JapaneseShips}
                            : Kind{All<&CKavrelDoc::GetShipArray>, [] { ActiveDoc().AddShip(); },
                                   [](int i) { DeleteShip(ActiveDoc(), ActiveDoc().GetShip(i)); },
                                   [](int i, int j) { ActiveDoc().SwapShips(i, j); }},
                    bPlayer) {
  // UpTo gives the limits 0 to 0 when the class has none of something; this text is meant for that
  // case.
  m_limitTexts.pszNothing = "は0～0の範囲で入力してください";
}

// No rule knows a ship without a class: the new one is like the one that is shown.
void CShipEditor::AddRecord() {
  CKavrelDoc& doc = ActiveDoc();
  const CShip* const pModel = GetCurrentRecord();
  // Without a ship to copy from, the first class of the document serves. If that is missing too,
  // nothing is added.
  CClass* const pClass = pModel ? pModel->m_pClass.Get() : doc.GetClass(0);
  if (!pClass) return Tell("艦型がありません。先に艦型を登録してください。");
  CShip& ship = doc.AddShip();
  ship.m_pClass = pClass;
  ship.InitFromClass();
  ship.m_nNationality = pClass->m_nNationality;
  // Every nationality other than Japanese goes to the side of the Allies.
  ship.m_nSide = ship.m_nNationality == kJapanese ? kSideJapan : kSideAllies;
  ship.m_strName = "新規艦";
  // The new ship joins the place of the model. Whether the fleet has room for it isn't tested here
  // but in CheckFleet.
  if (pModel) ship.m_pLocation = pModel->m_pLocation;
}

void CShipEditor::MakeTable() {
  AddIdentity();

  Group("状態");
  Choice("状態", &CShip::m_nState, ShipStateNames, 14).Locked();
  Number("上部規模", &CShip::m_nUpper, 7).OpenIf(IsStructureOpen).In(UpTo(&CClass::m_nUpper));
  // The limit comes from a method of the class and not from a plain member, so UpTo can't be used
  // here.
  Number("下部規模", &CShip::m_nLower, 5).OpenIf(IsStructureOpen).Beside().In([](const CShip& ship) {
    return CLimits{0, ship.m_pClass->GetMaxLowerStructure()};
  });
  Number("重油", &CShip::m_nHeavyOil, 5).In(UpTo(&CClass::m_nHeavyOil));
  Number("軽油", &CShip::m_nLightOil, 5).In(UpTo(&CClass::m_nLightOil)).Beside();
  Number("甲標的搭載数", &CShip::m_nMidgetSubmarines, 3).Called("甲標的").In(UpTo(&CClass::m_nMidgetSubmarines));
  if (!IsPlayer()) Check("新造中", &CShip::m_bUnderConstruction).Beside();
  Button("完全状態", [](CShip& ship) { ship.FillFromClass(); });

  AddWeapons();
  AddLists();
  if (!IsPlayer()) AddCommands();
}

void CShipEditor::AddIdentity() {
  Group("個艦");
  // A typed name cuts the tie to the list: the text is kept in the ship and the number becomes -1.
  // Later changes to the list no longer reach this ship.
  TextBy(
      "名称", [](const CShip& ship) { return ship.GetName(); },
      [](CShip& ship, const std::string& strName) {
        ship.m_strName = strName;
        ship.m_nNameId = -1;  // its own
      },
      18)
      .OpenIf(IsStructureOpen)
      .AddRule(CheckName);
  if (!IsPlayer()) {
    // The lower limit is -1 because that value stands for a ship with its own name.
    Number("名称ID", &CShip::m_nNameId, 5, -1);
    ValueButton(
        "", [](const CShip& ship) { return ship.GetName(); },
        [this](CShip& ship) {
          std::vector<std::string> aNames;
          for (const CShipName* p : GetShipNames()) aNames.push_back(p->m_strName);
          const int nPicked = PickName(GetTopWindow(), "個艦名選択", std::move(aNames), ship.m_nNameId);
          // A negative result means that nothing was picked, and the ship keeps its number.
          if (nPicked >= 0) ship.m_nNameId = nPicked;
        },
        16)
        .Beside();
  }
  // Nationality is locked in the table, so it has to follow here whenever the class changes. Both
  // links below share this step.
  const auto setClass = [](CShip& ship) {
    ship.InitFromClass();
    ship.m_nNationality = ship.m_pClass->m_nNationality;
  };
  if (IsPlayer())
    Link("艦型", &CShip::m_pClass, JapaneseClasses, 18, nullptr).Then(setClass);
  else
    Link("艦型", &CShip::m_pClass, All<&CKavrelDoc::GetClassArray>, 18, nullptr).Then(setClass);
  Choice("国籍", &CShip::m_nNationality, NationalityNames).Locked();
  if (!IsPlayer()) Choice("勢力", &CShip::m_nSide, SideNames);
  Link("所属", &CShip::m_pLocation, Points, 20).Locked();
  if (IsPlayer()) return;
  // Appears only while a place is remembered, which OnKeyDown sets. The label is asked for
  // separately and therefore tests the place itself.
  ValueButton(
      "", [this](const CShip&) { return m_pRemembered ? m_pRemembered->m_strName + "へ移動" : ""; },
      [this](CShip& ship) { ship.m_pLocation = m_pRemembered.Get(); }, 24)
      .ShownIf([this](const CShip&) { return m_pRemembered.Get(); });
  Button("最長名", [](CShip& ship) {
    // Thirteen half-width digits are the longest own name that CheckName lets pass.
    ship.m_strName = std::string(13, '9');
    ship.m_nNameId = -1;
  });
}

void CShipEditor::AddWeapons() {
  constexpr const char* kSlots[] = {"武装１", "武装２", "武装３", "武装４", "武装５"};
  Group("武装");
  // The weapon fields use shorter texts. The usual ones are kept here and put back after the loop,
  // so that the groups that follow don't get these.
  const CLimitTexts usual = std::exchange(m_limitTexts, {"は%d～%dを入力してください", "は０を入力してください"});
  for (int i = 0; i < CClass::kWeaponSlots; ++i) {
    // Captures i by value because the callbacks run long after the loop has ended. The class is
    // looked up at each call, so the rows show the new weapons after a change of class.
    const auto slot = [i](const CShip& ship) -> auto& { return ship.m_pClass->m_aWeapons[i]; };
    Fact(
        kSlots[i],
        [=](const CShip& ship) {
          return slot(ship).m_nWeapon ? std::string(NavalWeaponTable[slot(ship).m_nWeapon].pszName) : "なし";
        },
        14);
    Fact(
        "", [=](const CShip& ship) { return Format("%3d門", slot(ship).m_nCount); }, 5)
        .Beside();
    Number(
        "残", [i](CShip& ship) -> int& { return ship.m_aSalvos[i]; }, 3)
        .Called(Format("武装%dの残回数", i + 1))
        .In([=](const CShip& ship) {
          // A slot without a weapon allows only 0, whatever number of salvos stands in it. A
          // weapon with 12 salvos allows 0 to 12.
          return CLimits{0, slot(ship).m_nWeapon ? slot(ship).m_nSalvos : 0};
        })
        .Beside();
    Unit("回");
  }
  m_limitTexts = usual;
}

void CShipEditor::AddLists() {
  constexpr int kRows = 7;
  Group("搭載機");
  Fact("", [](const CShip& ship) { return Format("最大%d機", ship.m_pClass->m_nAircraft); });
  Rows(AirListColumns(IsPlayer()), kRows, [](const CShip& ship) {
    return ship.m_pAirList ? FormatEntries(*ship.m_pAirList) : std::vector<std::string>();
  }).AddRule(CheckAircraft);
  Button("搭載機編集", [this](CShip& ship) {
    // The dialog edits a copy, which replaces the list of the ship only after OK. The list is
    // dereferenced without a test because Needs(HasAirList) ties the button to ships that have
    // one.
    CAirList list = *ship.m_pAirList;
    CAirListEditDlg dialog(GetTopWindow(), list, IsPlayer());
    dialog.m_bCopy = true;
    if (dialog.DoModal() == kOk) *ship.m_pAirList = list;
  }).Needs(HasAirList);
  // Clearing leaves an empty list, while テーブル削除 takes away the list itself. CheckAircraft accepts
  // the empty one for a class with aircraft, but not the missing one.
  Button("搭載機クリア", [](CShip& ship) { ship.m_pAirList->RemoveAll(); }).Needs(HasAirList);
  Button("テーブル作成", [](CShip& ship) { ship.ResetAirList(); }).Needs(std::not_fn(HasAirList));
  Button("テーブル削除", [](CShip& ship) { ship.DeleteAirList(); }).Needs(HasAirList);

  Group("積荷");
  Fact("", [](const CShip& ship) {
    const int nMost = ship.m_pClass->m_nCargo;
    // Dashes mark a missing list, so that it can be told from an empty one, which shows its load
    // as a number.
    return ship.m_pCargoList ? Format("%d/%dt", ship.m_pCargoList->GetSeaLoad(), nMost) : Format("--/%dt", nMost);
  });
  Rows(CargoColumns("積荷名"), kRows, [](const CShip& ship) {
    return ship.m_pCargoList ? FormatCargo(*ship.m_pCargoList) : std::vector<std::string>();
  }).AddRule(CheckCargo);
  Button("搭載積荷編集", [this](CShip& ship) {
    CCarryList list = *ship.m_pCargoList;
    CCargoEditDlg dialog(GetTopWindow(), list);
    dialog.m_bCopy = true;
    if (dialog.DoModal() == kOk) *ship.m_pCargoList = list;
  }).Needs(HasCargoList);
  Button("搭載積荷クリア", [](CShip& ship) { ship.ResetCargoList(); }).Needs(HasCargoList);
  Button("テーブル作成", [](CShip& ship) { ship.ResetCargoList(); }).Needs(std::not_fn(HasCargoList));
  Button("テーブル削除", [](CShip& ship) { ship.DeleteCargoList(); }).Needs(HasCargoList);
}

void CShipEditor::AddCommands() {
  Change("潜水艦任務用商船データ作成", FillConvoys);
  Command("付属テーブルチェック", [this] {
    const CShipArray& ships = ActiveDoc().GetShipArray();
    // Stops at the first ship that lacks the table, brings it into view and names it. The comma
    // expression does both and then yields true.
    const auto find = [&](auto lacks, const char* pszTable) {
      for (int i = 0; i < ships.GetSize(); ++i)
        if (lacks(*ships[i]))
          return Show(i), Tell(Format("ID:%d %sの%s搭載テーブルがありません", i, ships[i]->GetName(), pszTable)), true;
      return false;
    };
    // The search for cargo lists runs only when no air list is missing, so one run reports at most
    // one ship. The closing message comes only if both searches find nothing.
    if (!find([](const CShip& ship) { return ship.m_pClass->m_nAircraft && !ship.m_pAirList; }, "航空機") &&
        !find([](const CShip& ship) { return ship.m_pClass->m_nCargo && !ship.m_pCargoList; }, "物資"))
      Tell("チェック終了");
  });
}

// Ctrl+Shift+C keeps the place of this ship for others.
bool CShipEditor::OnKeyDown(const CKeyPress& key) {
  constexpr int kKeyC = kKeyA + 2;
  if (IsPlayer() || key.nKey != kKeyC || !key.bControl || !key.bShift) return CRecordEditor::OnKeyDown(key);
  const CShip* const pShip = GetCurrentRecord();
  // Pressed without a current ship, the keys clear the remembered place.
  m_pRemembered = pShip ? pShip->m_pLocation.Get() : nullptr;
  // The button that moves ships here depends on the remembered place, so the view must be brought
  // up to date to show or hide it.
  RefreshAll();
  return true;
}

// The lists of ships that can't be opened are put right for the player.
std::string CShipEditor::CheckWhole(CShip& ship) const {
  if (!IsOpenToPlayer(ship)) {
    // Runs before the fleet check and changes the ship. A class without aircraft loses its list
    // here, which CheckAircraft would refuse, and the next line does the same for cargo.
    ship.m_pClass->m_nAircraft ? ship.EnsureAirList() : ship.DeleteAirList();
    ship.m_pClass->m_nCargo ? ship.EnsureCargoList() : ship.DeleteCargoList();
  }
  return CheckFleet(ship);
}
