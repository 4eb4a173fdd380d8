/*
 * Shows the land weapons under development and carries out the commands for them. Command runs the
 * dialog first and acts on its answer once it has closed, be it to show data or to cancel. The
 * dialog itself only reads the development, to decide whether cancelling is open to the player.
 */
#include "development/land_development_view.h"

#include "data/forces/chassis.h"
#include "data/forces/land_texts.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

constexpr CSignSheet kNothingLeft{"AIRSYMXX.bmp", {203, 50}, 1};

class CLandDevelopCommandDlg : public CDevelopCommandDlg {
 public:
  CLandDevelopCommandDlg(CWnd* pParent, const CLandDevelopment& development, int nLine)
      : CDevelopCommandDlg(pParent, "devcom4.bmp", kLandCommandWindow, development, nLine),
        m_development(development) {}

  bool IsSpotEnabled(int nSpot) const override {
    // Cancelling is offered by the same rule that Cancel checks again, so the two can't disagree.
    return nSpot == kTakeResult ? m_development.CanCancel(GetLine()) : CDevelopCommandDlg::IsSpotEnabled(nSpot);
  }

 private:
  const CLandDevelopment& m_development;
};

}  // namespace

CLandDevelopmentView::CLandDevelopmentView(const CScreenEntry& entry)
    : CDevelopmentView(entry, "develop4.bmp", kLandScreen), m_development(ActiveDoc()) {
  // Handed over in the body, as the member doesn't exist yet while the base class is built.
  SetDevelopment(m_development);
}

void CLandDevelopmentView::Command(int nLine) {
  // The weapon is fetched before the dialog runs, so the line must have a current one.
  CLand& land = *m_development.GetCurrentRecord(nLine);
  CLandDevelopCommandDlg dialog(this, m_development, nLine);
  const int nCommand = Run(dialog);
  if (nCommand == kShowDevelopedData) ShowLandData(land);
  // The question is asked only after the cancel command, and any answer but 1 leaves the weapon as
  // it is.
  if (nCommand == kTakeResult && AskYesNo(land.m_strName + "の開発を中止します。よろしいですか？") == 1)
    m_development.Cancel(nLine);
}

void CLandDevelopmentView::DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const {
  // A line without a current weapon gets a sign in place of a symbol.
  if (const CLand* p = m_development.GetCurrentRecord(nLine))
    DrawSymbol(canvas, at, "landsymbg.bmp", "landsym%d.bmp", p->m_nGraphic);
  else
    DrawSign(canvas, at, kNothingLeft, 0);
}

std::vector<CListCell> CLandDevelopmentView::GetData(int nLine) const {
  const CLand& land = *m_development.GetCurrentRecord(nLine);
  // A weapon without a chassis shows fourteen dashes, so the cell isn't left blank.
  return {LandKindNames[land.m_nKind], LandFormNames[land.m_nForm], FormatTenths(land.m_nIron),
          FormatTenths(land.m_nManHours), land.m_pChassis ? land.m_pChassis->m_strName : std::string(14, '-')};
}

CActionMenu CLandDevelopmentView::GetMenu(int nLine, int i) { return RecordMenu(*m_development.GetRecord(nLine, i)); }
