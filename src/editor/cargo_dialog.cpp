#include "editor/cargo_dialog.h"

#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {
enum { kList = 1088, kKind = 1179, kQuantity = 1180 };
constexpr int kMostCargo = 99999;

std::string FormatEntry(const CCarryEntry& entry) {
  return Format("%s\t%d", entry.IsMaterial() ? std::string(MaterialNames[entry.m_nKind]) : entry.m_pLand->m_strName,
                entry.m_nQuantity);
}

// The materials, then the land weapons.
class CCargoEntryDlg : public CDialog {
 public:
  explicit CCargoEntryDlg(CWnd* pParent) : CDialog(pParent, "搭載物資") {}

  int m_nSelected = 0;
  int m_nQuantity = 0;

  bool OnInitDialog() override {
    SetClientSize(m_form.Create(*this, {{EFormItem::kCombo, kKind, "物資", 24},
                                        {EFormItem::kDigits, kQuantity, "数量", 6},
                                        {EFormItem::kButton, kOk, "OK"},
                                        {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
    for (const char* pszName : MaterialNames) m_form.Combo(kKind).AddString(pszName);
    for (const CLand* p : ActiveDoc().GetLandArray()) m_form.Combo(kKind).AddString(p->m_strName);
    UpdateData(false);
    return true;
  }
  void DoDataExchange(CDataExchange& dx) override {
    dx.Selection(kKind, m_nSelected);
    dx.Number(kQuantity, m_nQuantity);
  }
  void OnOK() override {
    UpdateData(true);
    if (m_nSelected >= 0) EndDialog(kOk);
  }

 private:
  CForm m_form;
};
}  // namespace

std::vector<CListColumn> CargoColumns() { return {{0, "物資名", 147}, {1, "搭載量", 49, kRight}}; }

std::vector<std::string> FormatCargo(const CCarryList& list) {
  std::vector<std::string> aTexts;
  for (const CCarryEntry& entry : list) aTexts.push_back(FormatEntry(entry));
  return aTexts;
}

CCargoEditDlg::CCargoEditDlg(CWnd* pParent, CCarryList& list)
    : CEntryListDlg(pParent, "搭載物資エディット", kList, CargoColumns()), m_list(list) {
  m_entries.getCount = [this] { return m_list.GetSize(); };
  m_entries.getText = [this](int i) { return FormatEntry(m_list.GetAt(i)); };
  m_entries.edit = [this](int i) { return Edit(i); };
  m_entries.remove = [this](int i) { m_list.RemoveAt(i); };
  m_entries.swap = [this](int i, int j) { std::swap(m_list.m_aEntries[i], m_list.m_aEntries[j]); };
}

int CCargoEditDlg::Edit(int i) {
  CCargoEntryDlg dialog(this);
  if (i >= 0) {
    const CCarryEntry& entry = m_list.GetAt(i);
    dialog.m_nSelected = entry.IsMaterial() ? entry.m_nKind : kMaterialCount + ActiveDoc().GetLandIndex(entry.m_pLand);
    dialog.m_nQuantity = entry.m_nQuantity;
  }
  if (dialog.DoModal() != kOk) return -1;
  const int nQuantity = std::clamp(dialog.m_nQuantity, 0, kMostCargo);
  const int nKind = std::min(dialog.m_nSelected, kCargoLandUnit);
  CLand* const pLand = ActiveDoc().GetLand(dialog.m_nSelected - kMaterialCount);  // null for a material
  return i < 0 ? m_list.Add(nKind, nQuantity, pLand) : (m_list.SetEntry(i, nKind, nQuantity, pLand), i);
}
