/*
 * Joins the engine phase to its screen, drawing the makers' lines and passing on the player's
 * commands. Command runs a dialog that merely answers with the chosen spot; the engine changes
 * afterwards, in PutIntoUse. The screen owns the development and lends it to its base class and to
 * the dialog, so they look at the same records.
 */
#include "development/engine_development_view.h"

#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/steps.h"
#include "ui/symbols.h"

namespace {

class CEngineAdoptionDlg : public CDevelopCommandDlg {
 public:
  CEngineAdoptionDlg(CWnd* pParent, const CEngineDevelopment& development, int nLine)
      : CDevelopCommandDlg(pParent, "devcom2.bmp", kEngineCommandWindow, development, nLine),
        m_development(development) {}

  bool IsSpotEnabled(int nSpot) const override {
    // Only the spot for putting into use has a rule of its own; the base class decides on the
    // rest.
    return nSpot == kTakeResult ? m_development.CanPutIntoUse(GetLine()) : CDevelopCommandDlg::IsSpotEnabled(nSpot);
  }
  // Showing the data leaves the dialog open. Putting into use closes it only if the question is
  // answered with 1, and the other spots close it at once.
  void OnSpot(int nSpot) override {
    if (nSpot == kShowDevelopedData)
      ShowEngineData(*m_development.GetCurrentRecord(GetLine()));
    else if (nSpot != kTakeResult || Ask({.strText = "発動機実用化", .strFirst = "実行", .strSecond = "中止"}) == 1)
      EndDialog(nSpot);
  }

 private:
  // The object that the base class holds too, kept by its own type because CanPutIntoUse isn't
  // known to CDevelopment.
  const CEngineDevelopment& m_development;
};

}  // namespace

CEngineDevelopmentView::CEngineDevelopmentView(const CScreenEntry& entry)
    : CDevelopmentView(entry, "develop2.bmp", kEngineScreen), m_development(ActiveDoc()) {
  // Members are built after the base class, so the development can't be used by the base
  // constructor and is handed over here.
  SetDevelopment(m_development);
}

void CEngineDevelopmentView::OnStep(CStep& step) {
  CDevelopmentView::OnStep(step);
  // The flaw was found in the constructor, before the screen was ready. If the step comes again,
  // TellFlaw has nothing left to tell.
  if (step.nCode == kStepReady) m_development.TellFlaw();
}

void CEngineDevelopmentView::Command(int nLine) {
  CEngineAdoptionDlg dialog(this, m_development, nLine);
  if (Run(dialog) == kTakeResult) m_development.PutIntoUse(nLine);
}

void CEngineDevelopmentView::DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const {
  constexpr int kNothingLeft = 5;
  const CEngine* const p = m_development.GetCurrentRecord(nLine);
  // Kind 0 is drawn from number 1, and an idle line takes number 5.
  canvas.Draw(LoadNumbered("ENG%d.BMP", p ? p->m_nKind + 1 : kNothingLeft), at);
}

std::vector<CListCell> CEngineDevelopmentView::GetData(int nLine) const {
  // The line must have a current engine.
  const CEngine& engine = *m_development.GetCurrentRecord(nLine);
  return {EngineMakerNames[engine.m_nMaker],
          EngineKindNames[engine.m_nKind],
          Format(engine.IsJet() ? "%dkg" : "%dhp", engine.m_nOutput),
          FormatTenths(engine.m_nManHours),
          FormatTenths(engine.m_nIron),
          Format("%d%%", engine.m_nCompletion)};
}

std::vector<CListCell> CEngineDevelopmentView::GetRow(int nLine, int i) const {
  std::vector<CListCell> aCells = CDevelopmentView::GetRow(nLine, i);
  // The completion goes in front of the last cell: a, b, c become a, b, completion, c. The base
  // class must therefore give at least one cell.
  aCells.insert(aCells.end() - 1, Format("%d%%", m_development.GetRecord(nLine, i)->m_nCompletion));
  return aCells;
}

CActionMenu CEngineDevelopmentView::GetMenu(int nLine, int i) { return RecordMenu(*m_development.GetRecord(nLine, i)); }

std::vector<const char*> CEngineDevelopmentView::GetNotes() const {
  if (IsInformation()) return {"※一覧の発動機右クリックでデータ表示可能。"};
  return {"※兵器アイコンをクリックして各種コマンドを発行可能。", "※一覧の発動機右クリックでデータ表示可能。",
          "※三菱と中島は航空機開発の疲労度が20以上の場合には重点指定できません。"};
}

void CEngineDevelopmentView::DrawContents(CCanvas& canvas) {
  // The lines that aren't preferred get their mark from another part of the background picture.
  // With maker 1 preferred these are 0 and 2.
  for (int i = 0; i < m_development.kLines; ++i)
    if (i != m_development.GetPreferred()) {
      const CRect mark = kEngineScreen.preferred.Moved(kEngineScreen.step.x * i, kEngineScreen.step.y * i);
      canvas.Draw(GetBackground(), CSpotLayout{.place = mark}.Face(kEngineNotPreferredFace), mark.TopLeft());
    }
  // The base class draws last, so its contents lie over the marks.
  CDevelopmentView::DrawContents(canvas);
}
