// The driver for real desktops, on the display that SDL keeps in memory.
#include "platform/sdl_driver.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <cstdlib>

#include "platform/controls/edit.h"
#include "test_window.h"

// The message bus that SDL looks for keeps some memory, when it can be reached.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus\n"; }

namespace {
// What the machine's window shows, pixel by pixel.
CPicture ReadWindow() {
  // Expects the driver's window to have the id 1, as the first one that SDL makes in this process.
  SDL_Renderer* pRenderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
  CSize size;
  SDL_GetRendererOutputSize(pRenderer, &size.cx, &size.cy);
  CPicture picture(size);
  // Reads all rows in one go, so the picture must hold them one after another at four bytes a
  // pixel.
  SDL_RenderReadPixels(pRenderer, nullptr, SDL_PIXELFORMAT_RGB888, picture.GetRow(0), size.cx * 4);
  // The format leaves the top byte of a pixel unused. It is cleared so that pixels can be compared
  // as whole numbers.
  for (int y = 0; y < size.cy; ++y)
    for (int x = 0; x < size.cx; ++x) picture.GetRow(y)[x] &= 0xFFFFFF;
  return picture;
}

void PushKey(SDL_Keycode code) {
  SDL_Event event{};
  event.type = SDL_KEYDOWN;
  event.key.keysym.sym = code;
  SDL_PushEvent(&event);
}

void PushMouse(Uint32 nType, CPoint at) {
  SDL_Event event{};
  event.type = nType;
  // Motion and button events keep their position in different members of the union, so the right
  // one must be filled.
  if (nType == SDL_MOUSEMOTION) {
    event.motion.x = at.x;
    event.motion.y = at.y;
  } else {
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = at.x;
    event.button.y = at.y;
  }
  SDL_PushEvent(&event);
}
}  // namespace

TEST(ScreenFit, LeavesRoomForMoreWindowsOrFillsTheScreen) {
  // Whole factors keep pixels sharp: 2560x1600 shows 1280x800 doubled, and 3841x2161 leaves one
  // pixel over each way. Windows that are too small get a larger screen scaled down: 800x600 needs
  // a width of 1040, and 600 * 1040 / 800 gives 780. When filling, 1920x1080 gets a height of 750
  // and a width of 1333, while 2080x1500 is exactly double and needs no smoothing.
  const struct {
    CSize window;
    bool bFills;
    CSize screen, shown;
    bool bSmooth;
  } aCases[] = {
      {{1040, 750}, false, {1040, 750}, {1040, 750}, false},   {{1920, 1080}, false, {1920, 1080}, {1920, 1080}, false},
      {{2560, 1600}, false, {1280, 800}, {2560, 1600}, false}, {{3841, 2161}, false, {1920, 1080}, {3840, 2160}, false},
      {{1366, 700}, false, {1463, 750}, {1366, 700}, true},    {{800, 600}, false, {1040, 780}, {800, 600}, true},
      {{1920, 1080}, true, {1333, 750}, {1920, 1080}, true},   {{2080, 1500}, true, {1040, 750}, {2080, 1500}, false},
  };
  for (const auto& c : aCases) {
    const CScreenFit fit = CScreenFit::For(c.window, c.bFills);
    EXPECT_EQ(fit.screen, c.screen) << c.window.cx;
    EXPECT_EQ(fit.shown, c.shown) << c.window.cx;
    EXPECT_EQ(fit.bSmooth, c.bSmooth) << c.window.cx;
    // Scaled down, several screen points share one shown pixel and can't all be found again, so
    // the way back is tested only for the other cases.
    for (const CPoint at : {CPoint{0, 0}, CPoint{517, 333}, CPoint{1039, 749}})
      EXPECT_TRUE(fit.shown.cx < fit.screen.cx || fit.ToScreen(fit.ToShown(at)) == at) << c.window.cx;
  }
}

TEST(SdlDriver, ShowsTheScreenAndPassesOnWhatThePlayerDoes) {
  // SDL reads these when it starts, so they must be set before the driver is made.
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  setenv("SDL_RENDER_DRIVER", "software", 1);
  CDesktop desktop(std::make_unique<CSdlDriver>("test"));
  CTestWnd& wnd = CTestWnd::Open({100, 100, 500, 400});
  CEdit edit;
  edit.Create(wnd, 5, {10, 10, 200, 30});
  Log log;
  wnd.onPress = [&](CPoint at) { log.push_back(std::to_string(at.x) + "," + std::to_string(at.y)); };
  wnd.onKey = [&](int nKey) { return log.push_back(std::to_string(nKey)), true; };
  // Runs the loop until it has nothing left to do: the second function sets the flag that the
  // first one reports.
  auto serve = [&] {
    bool bQuiet = false;
    desktop.RunUntil([&] { return bQuiet; }, [&] { bQuiet = true; });
  };
  // Resizes from outside, as a player would at the window's edge; the work area has to follow.
  SDL_SetWindowSize(SDL_GetWindowFromID(1), 1100, 800);
  serve();
  EXPECT_EQ(desktop.GetWorkArea(), (CRect{0, 0, 1100, 800}));
  const CPoint spot = wnd.ClientToScreen(CPoint{300, 200});
  PushMouse(SDL_MOUSEMOTION, spot);
  PushMouse(SDL_MOUSEBUTTONDOWN, spot);
  PushMouse(SDL_MOUSEBUTTONUP, spot);
  PushKey(SDLK_F5);
  PushKey(SDLK_KP_5);
  serve();
  // 116 is the code for F5. A key of the pad that got through would add a third entry.
  EXPECT_EQ(log, (Log{"300,200", "116"})) << "the 5 of the pad does nothing while it moves the cursor";
  // Text input is switched on only while an edit has the focus.
  EXPECT_FALSE(SDL_IsTextInputActive());
  edit.SetFocus();
  PushKey(SDLK_RIGHT);
  serve();
  EXPECT_TRUE(SDL_IsTextInputActive());

  desktop.GetDriver().NextEvent(1);  // the last of several quick pictures is shown when the program rests
  const CPicture shown = ReadWindow();
  const CPicture& screen = desktop.GetScreen();
  ASSERT_EQ(shown.GetSize(), screen.GetSize());
  for (int y = 0; y < shown.GetSize().cy; ++y)
    ASSERT_TRUE(std::equal(shown.GetRow(y), shown.GetRow(y) + shown.GetSize().cx, screen.GetRow(y))) << "row " << y;
}
