/*
 * Shows the lines of science with their effects and lets the player prefer one of them or none.
 * Preferring none is a spot of the screen itself, handled in OnSpot without a dialog. The other
 * spots go to the base class, after IsSpotEnabled has narrowed what it allows. Both the enabled
 * spots and the drawn preference follow from GetPreferred, so a change needs a redraw.
 */
#include "development/technology_development_view.h"

#include "doc/kavrel_doc.h"
#include "ui/symbols.h"

namespace {

constexpr CSignSheet kNothingLeft{"techsymxx.bmp", {122, 56}, 1};

// Adds no rule or command, only the picture and the layout of the window.
class CTechnologyDevelopCommandDlg : public CDevelopCommandDlg {
 public:
  CTechnologyDevelopCommandDlg(CWnd* pParent, const CTechnologyDevelopment& development, int nLine)
      : CDevelopCommandDlg(pParent, "devcom1.bmp", kTechnologyCommandWindow, development, nLine) {}
};

}  // namespace

CTechnologyDevelopmentView::CTechnologyDevelopmentView(const CScreenEntry& entry)
    : CDevelopmentView(entry, "DEVELOP1.bmp", kTechnologyScreen, {kPreferNone, kTechnologyPreferNone}),
      m_development(ActiveDoc()) {
  SetDevelopment(m_development);
}

// There is nothing to command in the line that is preferred already.
bool CTechnologyDevelopmentView::IsSpotEnabled(int nSpot) const {
  // Giving up the preference makes sense only while there is one, and never on the information
  // screen.
  if (nSpot == kPreferNone) return !IsInformation() && m_development.GetPreferred() != CDevelopment::kNone;
  return CDevelopmentView::IsSpotEnabled(nSpot) &&
         (nSpot == kEndPhase || m_development.CanPrefer(nSpot - kFirstSymbol));
}

void CTechnologyDevelopmentView::OnSpot(int nSpot) {
  if (nSpot != kPreferNone) return CDevelopmentView::OnSpot(nSpot);
  m_development.PreferNone();
  // No dialog was open over the screen, so the new state has to be drawn on request.
  Invalidate();
}

void CTechnologyDevelopmentView::Command(int nLine) {
  CTechnologyDevelopCommandDlg dialog(this, m_development, nLine);
  // The answer isn't needed, as this screen has no command of its own in the dialog.
  Run(dialog);
}

void CTechnologyDevelopmentView::DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const {
  const CTechnology* const p = m_development.GetCurrentRecord(nLine);
  // No current technology gives the sign, but one with a negative graphic leaves the place empty.
  if (!p)
    DrawSign(canvas, at, kNothingLeft, 0);
  else if (p->m_nGraphic >= 0)
    canvas.Draw(LoadNumbered("techsym%d.bmp", p->m_nGraphic), at);
}

CActionMenu CTechnologyDevelopmentView::GetMenu(int nLine, int i) {
  const CTechnology& technology = *m_development.GetRecord(nLine, i);
  // The action runs after this method has returned. It refers to the record itself and not to a
  // local copy, so the record must outlive the menu.
  return {{technology.m_strName + "の説明(&F)",
           [&technology, this] { ShowPopup({.strText = technology.m_strName + "\n" + technology.GetEffectText()}); }}};
}

std::vector<const char*> CTechnologyDevelopmentView::GetNotes() const {
  if (IsInformation()) return {"※開発リスト右クリックで開発による効果を表示可能。"};
  return {"※兵器アイコンをクリックして各種コマンドを発行可能。", "※開発リスト右クリックで開発による効果を表示可能。"};
}

void CTechnologyDevelopmentView::DrawContents(CCanvas& canvas) {
  CDevelopmentView::DrawContents(canvas);
  const bool bPreferred = m_development.GetPreferred() != CDevelopment::kNone;
  // One of two faces from the background picture tells whether a line is preferred. It is drawn
  // after the base class so that it lies on top.
  const CPoint face = bPreferred ? kTechnologySomePreference : kTechnologyNoPreference;
  canvas.Draw(GetBackground(), CSpotLayout{.place = kTechnologyPreference}.Face(face), kTechnologyPreference.TopLeft());
  // Each effect is written one step of the layout further than the last; lines with nothing
  // current get no text.
  for (int i = 0; i < m_development.kLines; ++i)
    if (const CTechnology* p = m_development.GetCurrentRecord(i))
      canvas.TextWrapped(kTechnologyEffect.Moved(kTechnologyScreen.step.x * i, kTechnologyScreen.step.y * i),
                         p->GetEffectText(), FontGothic14, kBlack);
  if (!IsInformation() && m_development.HasUBoatAid())
    canvas.TextAt(kTechnologyAidNote, "Ｕボート到着により加算ポイント６倍", FontGothic20, kYellow);
}
