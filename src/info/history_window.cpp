// The picture of a ship class, an aircraft or a land weapon, with its history below.
#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/forces/ship_class.h"
#include "info/history_text_window.h"
#include "info/info_windows.h"
#include "platform/canvas.h"
#include "platform/check_flags.h"
#include "platform/desktop.h"
#include "ui/info_frame.h"
#include "ui/settings.h"
#include "ui/steps.h"
#include "ui/type_portrait.h"

namespace {

struct CHistoryKind {
  const char* pszGround;
  // A format pattern that takes the picture's number.
  const char* pszPicture;
  EHistoryFile text;
};
constexpr CHistoryKind kClasses{"clsbg1.bmp", "cls%d.bmp", kClassHistory};
constexpr CHistoryKind kAircraft{"clsbg1.bmp", "air%d.bmp", kAirHistory};
constexpr CHistoryKind kLandWeapons{"LandBG1.bmp", "land%d.bmp", kLandHistory};

constexpr int kFirstTextHeight = 300;
constexpr int kMargin = 8;

class CHistoryView : public CView {
 public:
  // Keeps only a reference, so the kind must outlive the view; the constants above do.
  explicit CHistoryView(const CHistoryKind& kind) : m_kind(kind) {}

  // The same one again leaves the text where the player has scrolled it to.
  void Show(int nPicture, int nText) {
    m_picture = LoadTypePicture(m_kind.pszGround, m_kind.pszPicture, nPicture);
    // Picture and text have separate numbers, so records may share one and differ in the other.
    m_text.ShowEntry(nText);
    Invalidate();
  }

  void OnInitialUpdate() override {
    // Has to precede the first ShowEntry: with the default, an aircraft would get its text from
    // the file of ship classes, and asking for the same number again wouldn't reread it.
    m_text.m_file = m_kind.text;
    m_text.m_bForwardEscape = true;
    m_text.Create(*this, GetTextRect());
    GetFrame()->SetViewSize({kTypePicture.cx, kTypePicture.cy + kFirstTextHeight});  // until the player sizes it
    SetFocus();
  }
  void OnSize() override {
    // A size can arrive before OnInitialUpdate has created the text window.
    if (m_text.IsWindow()) m_text.MoveWindow(GetTextRect());
  }
  // Passes the focus on, so that the arrow keys scroll the text. Escape therefore reaches the
  // child first and comes back as a step.
  void OnSetFocus() override { m_text.SetFocus(); }
  void OnPaint(CCanvas& canvas) override {
    canvas.Fill(GetClientRect(), kBlack);
    canvas.Draw(m_picture);
  }
  void OnStep(CStep& step) override {
    if (step.nCode == kStepForwardedKey && step.nValue == kKeyEscape) GetTopWindow()->PostClose();
  }
  bool OnContextMenu(CPoint) override {
    if (CheckFlags[CF_RIGHT_CLICK]) GetTopWindow()->PostClose();
    // The click counts as handled even when the flag is off and nothing closes.
    return true;
  }

 private:
  CRect GetTextRect() const {
    CRect rect = GetClientRect();
    // A window lower than the picture gives a text of height 0, not a negative one. The width is
    // guarded likewise: a client 10 wide gives left 8 and right max(2, 8), so 0.
    rect.top = std::min(kTypePicture.cy, rect.bottom);
    return {rect.left + kMargin, rect.top, std::max(rect.right - kMargin, rect.left + kMargin), rect.bottom};
  }

  const CHistoryKind& m_kind;
  CPicture m_picture;
  CHistoryTextWnd m_text;
};

void Show(CInfoWindow<CHistoryView>& window, const CHistoryKind& kind, int nPicture, int nText) {
  // Open returns the view, which then receives the new numbers.
  window.Open(*Desktop().GetMainWindow(), kind).Show(nPicture, nText);
}

}  // namespace

void ShowClassHistory(const CClass& type) {
  // One window for ship classes, made at the first call and kept for later ones, so another class
  // replaces the text in it. Aircraft and land weapons have their own.
  static CInfoWindow<CHistoryView> window("史実", CLASSSPECFRAME);
  Show(window, kClasses, type.m_nGraphic, type.m_nHistoryText);
}

void ShowAirHistory(const CAir& air) {
  // Declared before the window so that it is destroyed after it, as statics go in reverse order.
  static CRect rcPlace;  // for this run only, like the next
  static CInfoWindow<CHistoryView> window("史実", rcPlace);
  Show(window, kAircraft, air.m_nGraphic, air.m_nHistory);
}

void ShowLandHistory(const CLand& land) {
  static CRect rcPlace;
  static CInfoWindow<CHistoryView> window("史実", rcPlace);
  Show(window, kLandWeapons, land.m_nGraphic, land.m_nHistory);
}
