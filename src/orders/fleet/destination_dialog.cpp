/*
 * Lets the player pick one base out of a list and hands back the choice, or null.
 * AskPlotDestination and AskPortToEnter each gather the bases and a check and pass both to Ask,
 * which answers at once or runs the modal list. The list calls the check for the refusal of a row.
 * While it's open, the selected row is also the document's selected point, so the maps follow the
 * list, and Ask puts the earlier point back afterwards.
 */
#include "orders/fleet/destination_dialog.h"

#include <functional>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/plot_work.h"
#include "frame/frame_services.h"
#include "info/info_windows.h"
#include "orders/fleet/destination.h"
#include "orders/fleet/destination_layout.h"
#include "ui/row_choice.h"

namespace {

constexpr int kBaseList = kFirstControl;
constexpr CSpot kSpots[] = {{kCancel, kDestinationClose}, {kOk, kDestinationOk}};
constexpr CColumn kColumns[] = {{2, kDestinationList.Width()}};

using CCheck = std::function<CRefusal(const CBase&)>;

class CDestinationSelectDlg : public CRowChoiceDialog {
 public:
  CDestinationSelectDlg(CWnd* pParent, const std::string& strCaption, CBaseArray bases, CCheck check)
      : CRowChoiceDialog(pParent, strCaption, "basesel1.bmp", kDestinationSize, kSpots),
        m_bases(std::move(bases)),
        m_check(std::move(check)) {}

  CBase* GetBase() const { return m_pResult; }  // null: the player has chosen none

  bool OnInitDialog() override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;

 private:
  void MarkSelected();

  const CBaseArray m_bases;
  const CCheck m_check;
  CBase* m_pResult = nullptr;
};

bool CDestinationSelectDlg::OnInitDialog() {
  // A row number is an index into m_bases. The array is const, so the two can't drift apart while
  // the window is open.
  m_list.getRow = [this](int i) { return CListRow{{m_bases[i]->GetName()}}; };
  m_list.getRefusal = [this](int i) { return m_check(*m_bases[i]); };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_bases[i]); };
  m_list.Create(*this, kBaseList, kDestinationList, kColumns, 2);
  m_list.Refill(m_bases.GetSize());
  m_list.SetCurSel(0);
  MarkSelected();
  return true;
}

void CDestinationSelectDlg::MarkSelected() {
  SelectPoint(ActiveDoc(), m_bases.GetAt(m_list.GetCurSel()));
  InvalidateMaps();
}

void CDestinationSelectDlg::OnNotice(int nId, ENotice notice) {
  // Any notice may come from a changed selection, so the mark is renewed before the base class
  // acts on it.
  MarkSelected();
  CRowChoiceDialog::OnNotice(nId, notice);
}

void CDestinationSelectDlg::OnOK() {
  m_pResult = m_bases.GetAt(m_list.GetCurSel());
  // Without a base the window stays open, so kOk never comes with a null result.
  if (m_pResult) EndDialog(kOk);
}

// Nothing is asked where there is only one that can be chosen. Afterwards the maps mark again what they did before.
CBase* Ask(CWnd* pParent, const char* pszCaption, const CBaseArray& bases, CCheck check) {
  // A null refusal means that the base can be chosen. A single base that is refused still opens
  // the list.
  if (bases.GetSize() == 1 && !check(*bases[0])) return bases[0];
  CKavrelDoc& doc = ActiveDoc();
  CDestinationSelectDlg dialog(pParent, pszCaption, bases, std::move(check));
  // Taken before DoModal, because OnInitDialog already moves the selection.
  const CRef<CBasePoint> pBefore = GetSelectedPoint(doc);
  dialog.DoModal();
  SelectPoint(doc, pBefore);
  InvalidateMaps();
  return dialog.GetBase();
}

}  // namespace

CBase* AskPlotDestination(CWnd* pParent) {
  CKavrelDoc& doc = ActiveDoc();
  const CPlotWork& plot = *doc.Work().m_pPlot;
  return Ask(pParent, plot.m_nPlotKind == kPlotRuteEdit ? "目的地選択" : "入港先選択",
             GetPlotDestinations(doc, plot.m_ptLastPlotted),
             [&doc](const CBase& base) { return CheckPlotDestination(doc, base); });
}

CBase* AskPortToEnter(CWnd* pParent, const CForce& force) {
  CKavrelDoc& doc = ActiveDoc();
  return Ask(pParent, "入港先選択", GetPortsToEnter(doc, force),
             [&](const CBase& base) { return CheckPortToEnter(doc, base, force); });
}
