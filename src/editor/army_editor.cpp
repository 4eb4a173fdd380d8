#include "editor/army_editor.h"

#include <algorithm>

#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_texts.h"
#include "data/forces/ship_class.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "editor/fix_land_dialog.h"
#include "editor/land_list_dialogs.h"

namespace {
enum {
  kName = 1034,
  kNationality = 1041,
  kType = 1046,
  kBase,
  kDesignatedBase,
  kRute,
  kReplenished,
  kFixLand,
  kBattalionType,
  kUnits = 1461,
  kEditUnits = 1464,
  kShowFixLand = 1465,
  kFillFromTable = 1628,
  kClear
};

constexpr int kReadySupplies = 1630;  // a field for each of them, as in the other stock
constexpr int kUsedSupplies = 1640;

void ExchangeStock(CDataExchange& dx, int nId, CMaterial& stock) {
  for (const auto& [material, pszName] : ArmySupplies) {
    int n = stock.GetAmount(material);
    dx.Number(nId++, n);
    if (dx.IsSaving()) stock.SetAmount(material, std::min(n, stock.GetCap()));
  }
}

CArmy& GetArmy(int i) { return *ActiveDoc().GetArmy(i); }

CBaseArray GetAnyBases() {
  CBaseArray bases(ActiveDoc().GetBaseArray());
  bases.Append(ActiveDoc().GetOffMapBaseArray());
  return bases;
}
}  // namespace

void FillArmyFromTable(CArmy& army, int nTurn) {
  if (!army.m_pFixLand) return;
  CFixLand table = *army.m_pFixLand;
  table.ReduceToStage(nTurn);
  army.m_LandList.RemoveAll();
  table.SetBlockWeapons(army.m_LandList);
  table.SetRoleWeapons(army.m_LandList);
  army.m_Ready = table.m_aStages[0].m_Materials;
}

std::vector<CFormItem> CArmyEditView::GetFields() const {
  std::vector<CFormItem> aItems{{EFormItem::kEdit, kName, "名称", 28},
                                {EFormItem::kCombo, kType, "軍タイプ", 18},
                                {EFormItem::kCombo, kNationality, "国籍", 18},
                                {EFormItem::kCombo, kBase, "現在位置", 18},
                                {EFormItem::kCombo, kDesignatedBase, "指定位置", 18},
                                {EFormItem::kCombo, kRute, "進攻ルート", 28},
                                {EFormItem::kCombo, kReplenished, "補充対象", 28},
                                {EFormItem::kCombo, kFixLand, "定数表", 28},
                                {EFormItem::kCombo, kBattalionType, "大隊タイプ", 18}};
  aItems.push_back({EFormItem::kGroup, 0, "物資"});
  for (int i = 0; i < static_cast<int>(std::size(ArmySupplies)); ++i) {
    aItems.push_back({EFormItem::kLabel, 0, ArmySupplies[i].second, 9});
    aItems.push_back({EFormItem::kDigits, kReadySupplies + i, "整備済み", 9, kBeside});
    aItems.push_back({EFormItem::kDigits, kUsedSupplies + i, "未整備", 9, kBeside});
  }
  aItems.push_back({EFormItem::kGroup, 0, "現有戦力"});
  aItems.push_back({.kind = EFormItem::kColumns, .nId = kUnits, .nRows = 14, .aColumns = LandListColumns()});
  for (const auto& [nId, pszText] : {std::pair{kEditUnits, "戦力編集"},
                                     {kShowFixLand, "定数表参照"},
                                     {kFillFromTable, "現ターンを使ってユニット初期化"},
                                     {kClear, "クリア"}})
    aItems.push_back({EFormItem::kButton, nId, pszText});
  aItems.push_back({EFormItem::kEndGroup});
  return aItems;
}

void CArmyEditView::FillForm() {
  CForm& form = GetForm();
  for (const char* pszType : ArmyTypeNames) form.Combo(kType).AddString(pszType);
  for (const char* pszNation : NationalityNames) form.Combo(kNationality).AddString(pszNation);
  for (const char* pszType : BattalionTypeNames) form.Combo(kBattalionType).AddString(pszType);
  FillNames(form.Combo(kBase), GetAnyBases());
  FillNames(form.Combo(kDesignatedBase), GetAnyBases());
  FillNames(form.Combo(kRute), ActiveDoc().GetArmyRuteArray());
  FillNames(form.Combo(kFixLand), ActiveDoc().GetFixLandArray());
}

void CArmyEditView::Exchange(CDataExchange& dx, int i) {
  CArmy& army = GetArmy(i);
  dx.Text(kName, army.m_strName);
  dx.Selection(kType, army.m_nType);
  dx.Selection(kNationality, army.m_nNationality);
  dx.Selection(kBattalionType, army.m_nBattalionType);
  ExchangeLink(dx, kBase, army.m_pBase, GetAnyBases());
  ExchangeLink(dx, kDesignatedBase, army.m_pDesignatedBase, GetAnyBases());
  ExchangeLink(dx, kRute, army.m_pRute, ActiveDoc().GetArmyRuteArray());
  if (!dx.IsSaving()) FillNames(GetForm().Combo(kReplenished), ActiveDoc().GetArmyArray());  // they change here
  ExchangeLink(dx, kReplenished, army.m_pReplenished, ActiveDoc().GetArmyArray());
  ExchangeLink(dx, kFixLand, army.m_pFixLand, ActiveDoc().GetFixLandArray());
  ExchangeStock(dx, kReadySupplies, army.m_Ready);
  ExchangeStock(dx, kUsedSupplies, army.m_Used);
}

void CArmyEditView::OnShown(int i) {
  const CArmy& army = GetArmy(i);
  CListBox& units = GetForm().List(kUnits);
  units.ResetContent();
  for (int n = 0; n < army.m_LandList.GetListSize(); ++n) units.AddString(FormatLandEntry(army.m_LandList, n));
  for (const int nButton : {kShowFixLand, kFillFromTable}) GetForm().Enable(nButton, army.m_pFixLand);
}

void CArmyEditView::OnFieldChanged(int nId, int i) {
  if (nId == kFixLand) OnShown(i);
  if (nId == kName) FillNames(GetForm().Combo(kReplenished), ActiveDoc().GetArmyArray());
}

bool CArmyEditView::OnCommand(int nCommand) {
  const int i = GetCurrent();
  if (nCommand != kEditUnits && nCommand != kShowFixLand && nCommand != kFillFromTable && nCommand != kClear)
    return CRecordEditView::OnCommand(nCommand);
  if (i < 0) return true;
  CArmy& army = GetArmy(i);
  if (nCommand == kEditUnits) CLandListEditDlg(GetTopWindow(), army.m_LandList).DoModal();
  if (nCommand == kShowFixLand) CFixLandEntryEditDlg(GetTopWindow(), *army.m_pFixLand, true).DoModal();
  if (nCommand == kFillFromTable) FillArmyFromTable(army, ActiveDoc().GetSinarioHeader().m_nDate);
  if (nCommand == kClear) army.m_LandList.RemoveAll();
  Show(i);
  return true;
}

int CArmyEditView::GetRecordCount() const { return ActiveDoc().GetArmyCount(); }
std::string CArmyEditView::GetRecordName(int i) const { return GetArmy(i).m_strName; }
void CArmyEditView::AddRecord() { ActiveDoc().AddArmy(); }
void CArmyEditView::RemoveRecord(int i) { ActiveDoc().RemoveArmy(i); }
void CArmyEditView::SwapRecords(int i, int j) { ActiveDoc().SwapArmies(i, j); }
