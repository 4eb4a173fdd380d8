/*
 * Shows the three lines of ship classes and lets the player act on them. A click on a symbol
 * reaches Command(), which runs the dialog; the dialog reads the development through a const
 * reference, so a cancellation is carried out by the view after the dialog has closed.
 */
#include "development/class_development_view.h"

#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

class CClassDevelopCommandDlg : public CDevelopCommandDlg {
 public:
  CClassDevelopCommandDlg(CWnd* pParent, const CClassDevelopment& development, int nLine)
      : CDevelopCommandDlg(pParent, "devcom5.bmp", kClassCommandWindow, development, nLine),
        m_development(development) {}

  // The button for the result asks the rule that Cancel() itself checks; the other buttons follow
  // the base.
  bool IsSpotEnabled(int nSpot) const override {
    return nSpot == kTakeResult ? m_development.CanCancel(GetLine()) : CDevelopCommandDlg::IsSpotEnabled(nSpot);
  }
  void OnSpot(int nSpot) override {
    if (nSpot == kShowDevelopedData) return ShowClassData(*m_development.GetCurrentRecord(GetLine()));
    CDevelopCommandDlg::OnSpot(nSpot);
  }

 private:
  const CClassDevelopment& m_development;
};

}  // namespace

CClassDevelopmentView::CClassDevelopmentView(const CScreenEntry& entry)
    : CDevelopmentView(entry, "develop5.bmp", kClassScreen), m_development(ActiveDoc()) {
  // The base is constructed before m_development exists, so it can be given the reference only
  // here, in the body.
  SetDevelopment(m_development);
}

void CClassDevelopmentView::Command(int nLine) {
  CClassDevelopCommandDlg dialog(this, m_development, nLine);
  // Run() has already dealt with a preference, so only the cancellation is left to do.
  if (Run(dialog) != kTakeResult) return;
  const std::string& strName = m_development.GetCurrentRecord(nLine)->m_strName;
  if (AskYesNo("開発を中止すると「" + strName + "」の建造は出来なくなります。\n開発中止しますか？") == 1)
    m_development.Cancel(nLine);
}

// The canvas is already shifted to the line, which is why the text uses the rectangle of the first
// line unmoved.
void CClassDevelopmentView::DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const {
  if (const CClass* p = m_development.GetCurrentRecord(nLine))
    DrawSymbol(canvas, at, "clssymbg.bmp", "clssym%d.bmp", p->m_nGraphic);
  else
    canvas.Text(kClassScreen.symbol, "開発対象なし", FontGothic14, kGrey, kCenter);
}

// The texts follow the order of kClassCells. The line must have a current class, which DrawLine()
// checks before it calls this; a class without a body gets an empty cell.
std::vector<CListCell> CClassDevelopmentView::GetData(int nLine) const {
  const CClass& type = *m_development.GetCurrentRecord(nLine);
  return {type.GetTypeName(), type.m_pBody ? BodySizeNames[type.m_pBody->GetSizeClass()] : "",
          Format("%6d", type.GetMaxSteps()), Format("%4d機", type.m_nAircraft), Format("%5dt", type.m_nCargo)};
}

CActionMenu CClassDevelopmentView::GetMenu(int nLine, int i) { return RecordMenu(*m_development.GetRecord(nLine, i)); }
