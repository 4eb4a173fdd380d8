/*
 * Edits the homeland's stock and fills it up. The editor has a single record, the scenario header:
 * materials, midget submarines and horses are fields of it, while the stocks of engines, chassis,
 * aircraft and land forces lie in the document's own arrays. For those, AddStocks turns a filter
 * such as Engines into a list whose rows open CStockEntryDlg, and CheckWhole looks through the
 * same arrays for counts out of range. The Fill functions at the end write to the document
 * directly, without the editor.
 */
#include "editor/stockpile_editor.h"

#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"

namespace {

// Bounds the horses and each material amount alike.
constexpr int kMostMen = 99999999;
constexpr int kStock = kFirstControl;

// The player sees what he can make use of, whoever makes scenarios all.
CRecordArray<CEngine> Engines(bool bPlayer) {
  return Selected(ActiveDoc().GetEngineArray(), [=](const CEngine& engine) {
    return !bPlayer || (engine.m_nState == kEngineInProduction && engine.IsJapanese());
  });
}
CRecordArray<CChassis> Chassis(bool bPlayer) {
  return Selected(ActiveDoc().GetChassisArray(), [=](const CChassis& chassis) {
    return !bPlayer || ActiveDoc().GetLandArray().IsChassisInProduction(&chassis);
  });
}
CRecordArray<CAir> Airs(bool bPlayer) {
  return Selected(ActiveDoc().GetAirArray(),
                  [=](const CAir& air) { return !bPlayer || (air.IsJapanese() && air.IsDeveloped()); });
}
// War horses are left out for scenario makers too; FillLandWeaponStocks skips them as well, and
// the horses have a field in the header.
CRecordArray<CLand> Lands(bool bPlayer) {
  return Selected(ActiveDoc().GetLandArray(), [=](const CLand& land) {
    return !land.IsWarHorse() && (!bPlayer || (land.IsAxis() && land.IsMassProducible()));
  });
}

class CStockEntryDlg : public CDialog {
 public:
  CStockEntryDlg(CWnd* pParent, const std::string& strName, int nStock)
      : CDialog(pParent, "発動機ストック設定"), m_nStock(nStock), m_strName(strName) {}

  // Holds the old count going in and the new one after OK; the caller does the clamping.
  int m_nStock;

  bool OnInitDialog() override {
    SetClientSize(m_form.Create(*this, {{EFormItem::kLabel, 0, m_strName.c_str(), 24},
                                        {EFormItem::kDigits, kStock, "ストック", 7},
                                        {EFormItem::kButton, kOk, "OK"},
                                        {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
    // The form must exist before the stock can be written into its field and selected there.
    UpdateData(false);
    m_form.Edit(kStock).SelectAll();
    return true;
  }
  void DoDataExchange(CDataExchange& dx) override { dx.Number(kStock, m_nStock); }

 private:
  std::string m_strName;
  CForm m_form;
};

// Returns the message for the first record out of range, or an empty string. It gets whole arrays,
// so records that the player's lists hide are checked too.
template <class Array>
std::string CheckStocks(const Array& records, const char* pszKind) {
  for (const auto* p : records)
    if (!CLimits{0, kMostInStock}.Hold(p->m_nStock))
      return std::string(pszKind) + "「" + p->m_strName + Format("」は0～%dの範囲で入力してください", kMostInStock);
  return {};
}

}  // namespace

CStockpileEditor::CStockpileEditor(bool bPlayer)
    : CRecordEditor(Kind::Alone(ActiveDoc().GetSinarioHeader()), bPlayer) {}

template <class Record>
void CStockpileEditor::AddStocks(const char* pszGroup, const char* pszHeading,
                                 CRecordArray<Record> (*getRecords)(bool bPlayer)) {
  constexpr int kRows = 12;
  Group(pszGroup);
  const std::vector<CListColumn> aColumns{{0, pszHeading, 154}, {1, "ストック", 64, kRight}};
  const auto getTexts = [=, this](const CSinarioHeader&) {
    std::vector<std::string> aTexts;
    for (const Record* p : getRecords(IsPlayer())) aTexts.push_back(Format("%s\t%d", p->m_strName, p->m_nStock));
    return aTexts;
  };
  // The row number counts filtered records, so the filter that made the texts must run here again.
  // With engines A, B and C and B filtered out, row 1 is C.
  Rows(aColumns, kRows, getTexts, [=, this](CSinarioHeader&, int i) {
    Record& record = *getRecords(IsPlayer())[i];
    CStockEntryDlg dialog(GetTopWindow(), record.m_strName, record.m_nStock);
    // A number above kMostInStock becomes kMostInStock. After Cancel the record keeps its stock.
    if (dialog.DoModal() == kOk) record.m_nStock = std::clamp(dialog.m_nStock, 0, kMostInStock);
  });
}

void CStockpileEditor::MakeTable() {
  Group("物資");
  // Capturing i by value gives each field its own material, and the returned reference leads
  // straight into the header's stockpile.
  for (int i = 0; i < kMaterialCount; ++i)
    Number(
        MaterialNames[i], [i](CSinarioHeader& header) -> int& { return header.m_Stockpile.m_aAmounts[i]; }, 8)
        .In(0, kMostMen);
  Number("甲標的", &CSinarioHeader::m_nMidgetSubStock, 5).In(0, CSinarioHeader::kMostMidgetSubmarines);
  Number("軍馬", &CSinarioHeader::m_nHorseStock, 8).In(0, kMostMen);

  AddStocks("発動機", "発動機名", Engines);
  AddStocks("シャーシ", "シャーシ名", Chassis);
  AddStocks("航空機", "航空機名", Airs);
  AddStocks("陸上兵力", "陸上兵力名", Lands);
}

// All four checks run before the loop looks at their results. With faults in several arrays the
// chassis are reported first, then engines, aircraft and land forces.
std::string CStockpileEditor::CheckWhole(CSinarioHeader&) const {
  CKavrelDoc& doc = ActiveDoc();
  for (const std::string& strFault :
       {CheckStocks(doc.GetChassisArray(), "シャーシ"), CheckStocks(doc.GetEngineArray(), "発動機"),
        CheckStocks(doc.GetAirArray(), "航空機"), CheckStocks(doc.GetLandArray(), "陸戦兵器")})
    if (!strFault.empty()) return strFault;
  return {};
}

// Materials go up to the scenario's own limits, the other stocks to the highest numbers that the
// editor accepts.
void FillStockpile(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  for (int i = 0; i < kMaterialCount; ++i) header.m_Stockpile.SetAmount(i, header.m_StockpileLimit.GetAmount(i));
  header.m_nHorseStock = kMostMen;
  header.m_nMidgetSubStock = CSinarioHeader::kMostMidgetSubmarines;
  FillAircraftStocks(doc);
  FillLandWeaponStocks(doc);
  for (CChassis* p : doc.GetChassisArray()) p->m_nStock = kMostInStock;
  for (CEngine* p : doc.GetEngineArray()) p->m_nStock = kMostInStock;
}

void FillAircraftStocks(CKavrelDoc& doc) {
  for (CAir* p : doc.GetAirArray()) p->m_nStock = kMostInStock;
}

void FillLandWeaponStocks(CKavrelDoc& doc) {
  for (CLand* p : doc.GetLandArray())
    if (!p->IsWarHorse()) p->m_nStock = kMostInStock;
}
