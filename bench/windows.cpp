// How long the window layer takes for what happens all the time. Build the target bench_windows, without sanitizers.
#include "measure.h"
#include "platform/canvas.h"
#include "platform/controls/list_box.h"
#include "platform/frame.h"
#include "platform/player.h"

namespace {
// Serves the measurements in three roles: it paints a picture with a lit spot, passes on posted
// steps, and draws the rows of the list.
class CMapView : public CView {
 public:
  CPicture background{{1024, 660}, CColor(20, 60, 100)};
  CRect lit;

  void OnPaint(CCanvas& canvas) override {
    canvas.Draw(background);
    canvas.Fill(lit, kYellow);
  }
  void OnStep(CStep& step) override {
    // Each step posts its successor, so they wait one at a time instead of all at once. Starting
    // from 9999 and ending at 0 makes 10,000 steps.
    if (step.nValue > 0) PostStep(step.nCode, step.nValue - 1);
  }
  void OnDrawItem(const CDrawItem& item) override {
    item.canvas.Fill(item.rect, item.bSelected ? kWhite : kBlack);
    for (int i = 0; i < 12; ++i) item.canvas.Text(CRect::At(i * 60, item.rect.top, 58, 16), "戦艦大和");
  }
};
}  // namespace

int main() {
  CHeadlessDesktop desktop;
  desktop.nStepLimit = 0;
  auto& frame = CWnd::Create<CFrameWnd>();
  CWndStyle style;
  style.frame = CWndStyle::kDialog;
  frame.CreateTop(nullptr, {0, 0, 1030, 700}, style);
  auto& view = frame.CreateView<CMapView>();
  frame.SetViewSize({1024, 660});
  auto serve = [&] {
    bool bQuiet = false;
    // The second callback sets the flag for which the first one asks, so the run ends once it has
    // been called.
    desktop.RunUntil([&] { return bQuiet; }, [&] { bQuiet = true; });
  };
  // What creating the windows has left to do is served here and not within the first measurement.
  serve();
  Measure("10,000 posted steps", 10, [&] {
    view.PostStep(1, 9999);
    serve();
  });
  Measure("a view of 1024 x 660 painted and shown", 4, [&] {
    view.Invalidate();
    view.UpdateWindow();
  });
  Measure("a hot spot that lights up", 1, [&] {
    // Switches between lit and dark, so that each round has something to change.
    view.lit = view.lit.IsEmpty() ? CRect{400, 300, 512, 325} : CRect{};
    view.Invalidate({400, 300, 512, 325});
    view.UpdateWindow();
  });
  CListBox list;
  list.Create(view, 5, {10, 10, 800, 640});
  list.SetCount(5000);
  int nTop = 0;
  Measure("a list of 5,000 rows scrolled by one", 4, [&] {
    list.SetTopIndex(++nTop);
    list.UpdateWindow();
  });
}
