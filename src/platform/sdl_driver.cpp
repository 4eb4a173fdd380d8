/*
 * Connects the program to one SDL window, with input going one way and pictures the other. SDL
 * events pass through Take into a queue of CInputEvent, from which NextEvent hands out one at a
 * time. Show copies changed rectangles into a texture, and Render puts that on the window, at once
 * or a little later if the last picture is too recent. CScreenFit relates the program's pixels to
 * the window's, for drawing as well as for the mouse. Fit must run after each change of size,
 * since the textures and all conversions depend on its result.
 */
#include "platform/sdl_driver.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <deque>
#include <stdexcept>
#include <utility>

#include "platform/picture.h"

namespace {
constexpr CSize kFirstWindow{1280, 820};
constexpr int kLeastShowMs = 4;  // pictures that follow each other faster can't be seen one by one

struct CKeyPair {
  SDL_Keycode code;
  int nKey;
};
// Left and right keys share one number, as do both Enter keys, so the receiver can't tell them
// apart. Keys that are missing here and in the ranges of KeyOf yield kKeyNone.
constexpr CKeyPair kKeys[] = {
    {SDLK_BACKSPACE, kKeyBackspace},
    {SDLK_TAB, kKeyTab},
    {SDLK_RETURN, kKeyEnter},
    {SDLK_KP_ENTER, kKeyEnter},
    {SDLK_LSHIFT, kKeyShift},
    {SDLK_RSHIFT, kKeyShift},
    {SDLK_LCTRL, kKeyControl},
    {SDLK_RCTRL, kKeyControl},
    {SDLK_LALT, kKeyAlt},
    {SDLK_RALT, kKeyAlt},
    {SDLK_ESCAPE, kKeyEscape},
    {SDLK_SPACE, kKeySpace},
    {SDLK_PAGEUP, kKeyPageUp},
    {SDLK_PAGEDOWN, kKeyPageDown},
    {SDLK_END, kKeyEnd},
    {SDLK_HOME, kKeyHome},
    {SDLK_LEFT, kKeyLeft},
    {SDLK_UP, kKeyUp},
    {SDLK_RIGHT, kKeyRight},
    {SDLK_DOWN, kKeyDown},
    {SDLK_INSERT, kKeyInsert},
    {SDLK_DELETE, kKeyDelete},
    {SDLK_APPLICATION, kKeyMenu},
    {SDLK_MENU, kKeyMenu},
    {SDLK_KP_MULTIPLY, kKeyMultiply},
    {SDLK_KP_PLUS, kKeyAdd},
    {SDLK_KP_MINUS, kKeySubtract},
    {SDLK_KP_DIVIDE, kKeyDivide},
};
// The numeric pad from 0 to 9 and the point, while it is switched to moving the cursor.
constexpr int kPadKeys[] = {kKeyInsert, kKeyEnd,  kKeyDown, kKeyPageDown, kKeyLeft,  kKeyNone,
                            kKeyRight,  kKeyHome, kKeyUp,   kKeyPageUp,   kKeyDelete};

// Index into kPadKeys, or -1 for a key outside the pad. SDL places the code of 0 after that of 9,
// so 0 needs its own test.
int PadIndex(SDL_Keycode code) {
  if (code == SDLK_KP_0) return 0;
  if (code == SDLK_KP_PERIOD) return 10;
  return code >= SDLK_KP_1 && code <= SDLK_KP_9 ? code - SDLK_KP_1 + 1 : -1;
}

int KeyOf(const SDL_Keysym& key) {
  // The pad goes first because Num Lock decides whether its keys are digits or cursor keys.
  if (const int nPad = PadIndex(key.sym); nPad >= 0) {
    if (!(key.mod & KMOD_NUM)) return kPadKeys[nPad];
    return nPad == 10 ? kKeyDecimal : kKeyNumpad0 + nPad;
  }
  if (key.sym >= SDLK_a && key.sym <= SDLK_z) return key.sym - SDLK_a + kKeyA;
  if (key.sym >= SDLK_0 && key.sym <= SDLK_9) return key.sym;
  if (key.sym >= SDLK_F1 && key.sym <= SDLK_F12) return key.sym - SDLK_F1 + kKeyF1;
  const auto it =
      std::find_if(std::begin(kKeys), std::end(kKeys), [&](const CKeyPair& pair) { return pair.code == key.sym; });
  return it == std::end(kKeys) ? int{kKeyNone} : it->nKey;
}

// The character of a key while no field wants text and the input method is off.
std::string CharacterOf(const SDL_Keysym& key) {
  if (key.mod & (KMOD_CTRL | KMOD_ALT | KMOD_GUI)) return {};
  // The point stands first in the string, so digits are shifted by one: 7 is found at index 8.
  // Without Num Lock the key moves the cursor and gives no character.
  if (const int nPad = PadIndex(key.sym); nPad >= 0)
    return key.mod & KMOD_NUM ? std::string(1, ".0123456789"[nPad == 10 ? 0 : nPad + 1]) : std::string();
  if (key.sym < ' ' || key.sym > '~') return {};
  const bool bCapital = key.sym >= 'a' && key.sym <= 'z' && (key.mod & KMOD_SHIFT);
  return std::string(1, static_cast<char>(bCapital ? key.sym - 'a' + 'A' : key.sym));
}

[[noreturn]] void Fail(const char* pszWhat) { throw std::runtime_error(std::string(pszWhat) + ": " + SDL_GetError()); }
}  // namespace

// ---- fitting

CScreenFit CScreenFit::For(CSize window, bool bFills) {
  // A window without width or height would otherwise lead to a division by zero below.
  window = {std::max(1, window.cx), std::max(1, window.cy)};
  CScreenFit fit;
  // The largest whole factor that still leaves kLeast in both directions. A window of 2561 x 1640
  // gives min(2, 2) = 2, hence a screen of 1280 x 820 shown at 2560 x 1640, with one column left
  // over.
  const int nTimes = std::min(window.cx / kLeast.cx, window.cy / kLeast.cy);
  if (nTimes >= 1 && !bFills) {
    fit.screen = {window.cx / nTimes, window.cy / nTimes};
    fit.shown = {fit.screen.cx * nTimes, fit.screen.cy * nTimes};
    return fit;
  }
  // The larger ratio wins, so neither side falls below kLeast. A filled 1920 x 1080 gives
  // max(0.542, 0.694), hence a screen of 1333 x 750; the width follows the window's shape.
  // std::max also catches a product that was cut to just below the least size.
  const double dScale =
      std::max(static_cast<double>(kLeast.cx) / window.cx, static_cast<double>(kLeast.cy) / window.cy);
  fit.screen = {std::max(kLeast.cx, static_cast<int>(window.cx * dScale)),
                std::max(kLeast.cy, static_cast<int>(window.cy * dScale))};
  fit.shown = window;
  fit.bSmooth = fit.shown.cx % fit.screen.cx != 0 || fit.shown.cy % fit.screen.cy != 0;
  return fit;
}

CPoint CScreenFit::ToScreen(CPoint at) const {
  return {static_cast<int>(static_cast<int64_t>(at.x) * screen.cx / shown.cx),
          static_cast<int>(static_cast<int64_t>(at.y) * screen.cy / shown.cy)};
}

// The middle of the pixel, so that the way back leads to the same one.
CPoint CScreenFit::ToShown(CPoint at) const {
  // With 1333 pixels shown on 1920, pixel 10 goes to 21 * 1920 / 2666 = 15, and ToScreen brings 15
  // back to 10. Its left edge would give 14, which leads back to 9.
  return {static_cast<int>((2 * static_cast<int64_t>(at.x) + 1) * shown.cx / (2 * screen.cx)),
          static_cast<int>((2 * static_cast<int64_t>(at.y) + 1) * shown.cy / (2 * screen.cy))};
}

// ---- the machine's side

struct CSdlDriver::CMachine {
  SDL_Window* pWindow = nullptr;
  SDL_Renderer* pRenderer = nullptr;
  SDL_Texture* pTexture = nullptr;
  SDL_Texture* pEnlarged = nullptr;  // enlarged by a whole factor, from which the picture is reduced
  SDL_Cursor* pWaitCursor = nullptr;
  CScreenFit fit;
  Uint32 nWakeEvent = 0;
  std::deque<CInputEvent> aEvents;
  // While set, characters come from SDL's text events and TakeKey makes none of its own.
  bool bText = false;
  // The texture holds something that the window doesn't show yet.
  bool bShowDue = false;
  Uint64 nShown = 0;

  // Also cleans up when Open throws halfway, hence the tests for null. The textures go before the
  // renderer, which would free them itself and leave the pointers dangling.
  ~CMachine() {
    if (pWaitCursor) SDL_FreeCursor(pWaitCursor);
    DropTextures();
    if (pRenderer) SDL_DestroyRenderer(pRenderer);
    if (pWindow) SDL_DestroyWindow(pWindow);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  void DropTextures() {
    // Leaves both pointers null; Fit and Render test them to see what exists.
    for (SDL_Texture** pp : {&pEnlarged, &pTexture})
      if (SDL_Texture* p = std::exchange(*pp, nullptr)) SDL_DestroyTexture(p);
  }

  void Open(const std::string& strTitle);
  void Fit();
  void Render();
  void Take(const SDL_Event& event);
  void TakeKey(const SDL_KeyboardEvent& event);
  CPoint FromWindow(int x, int y) const;
  CPoint ToWindow(CPoint at) const;
  void Push(CInputEvent::EKind kind, CPoint at, int nWheel = 0);
  void PushText(CInputEvent::EKind kind, const std::string& strText);
  void ToggleFullScreen();
};

void CSdlDriver::CMachine::Open(const std::string& strTitle) {
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // Ctrl+C ends the program; it is no click on the close box
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("No display");
  // Without one SDL would draw where nobody sees it.
  const std::string strDriver = SDL_GetCurrentVideoDriver();
  // Whoever names a driver in SDL_VIDEODRIVER gets it, even one of these two.
  if ((strDriver == "offscreen" || strDriver == "dummy") && !std::getenv("SDL_VIDEODRIVER"))
    throw std::runtime_error("No display can be reached here.");
  // Preset, because the result of the next call isn't checked: if it fails, the first window has
  // its plain size.
  SDL_Rect usable{0, 0, kFirstWindow.cx, kFirstWindow.cy};
  SDL_GetDisplayUsableBounds(0, &usable);
  // On a large display the window starts at a multiple: a usable 2560 x 1700 gives factor 2 and a
  // window of 2560 x 1640.
  const int nTimes = std::max(1, std::min(usable.w / kFirstWindow.cx, usable.h / kFirstWindow.cy));
  pWindow = SDL_CreateWindow(strTitle.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                             std::min(usable.w, kFirstWindow.cx * nTimes), std::min(usable.h, kFirstWindow.cy * nTimes),
                             SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!pWindow) Fail("No window");
  pRenderer = SDL_CreateRenderer(pWindow, -1, 0);
  if (!pRenderer) Fail("No way to draw");
  nWakeEvent = SDL_RegisterEvents(1);
  // Brings SDL in line with bText, which starts as false.
  SDL_StopTextInput();
  Fit();
}

void CSdlDriver::CMachine::Fit() {
  CSize output;
  SDL_GetRendererOutputSize(pRenderer, &output.cx, &output.cy);
  const bool bFills = SDL_GetWindowFlags(pWindow) & (SDL_WINDOW_FULLSCREEN_DESKTOP | SDL_WINDOW_MAXIMIZED);
  const CScreenFit wanted = CScreenFit::For(output, bFills);
  // One change of size can arrive as several window events. Without this test each would throw the
  // picture away and ask for a new one. The first call has no texture yet and always goes on.
  if (pTexture && wanted.screen == fit.screen && wanted.shown == fit.shown) return;
  fit = wanted;
  DropTextures();
  pTexture =
      SDL_CreateTexture(pRenderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, fit.screen.cx, fit.screen.cy);
  if (!pTexture) Fail("No room for the screen");
  // Enlarged at once to such a size the letters would be blurred.
  if (const int nTimes = fit.GetWholeFactor(); fit.bSmooth && nTimes > 1)
    pEnlarged = SDL_CreateTexture(pRenderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, fit.screen.cx * nTimes,
                                  fit.screen.cy * nTimes);
  if (pEnlarged) SDL_SetTextureScaleMode(pEnlarged, SDL_ScaleModeLinear);
  // The sharp mode serves whole factors, including the first step into pEnlarged. Smoothing is
  // left to the step that doesn't come out even.
  SDL_SetTextureScaleMode(pTexture, fit.bSmooth && !pEnlarged ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
  // The new texture has no picture yet. The event tells the program of the new size, and until its
  // pictures have that size Show drops them.
  Push(CInputEvent::kScreenSize, {});
}

void CSdlDriver::CMachine::Render() {
  const SDL_Rect to{0, 0, fit.shown.cx, fit.shown.cy};
  // A screen of 1333 shown at 1920 is first doubled to 2666 and then reduced, which keeps letters
  // clearer than one smooth enlargement by 1.44.
  if (pEnlarged) {
    SDL_SetRenderTarget(pRenderer, pEnlarged);
    SDL_RenderCopy(pRenderer, pTexture, nullptr, nullptr);
    SDL_SetRenderTarget(pRenderer, nullptr);
  }
  // Also blanks the strip at the right and bottom that whole factors leave uncovered.
  SDL_RenderClear(pRenderer);
  SDL_RenderCopy(pRenderer, pEnlarged ? pEnlarged : pTexture, nullptr, &to);
  SDL_RenderPresent(pRenderer);
  bShowDue = false;
  nShown = SDL_GetTicks64();
}

// The mouse counts in the window's points, which are larger than pixels on some displays.
CPoint CSdlDriver::CMachine::FromWindow(int x, int y) const {
  CSize window, output;
  SDL_GetWindowSize(pWindow, &window.cx, &window.cy);
  SDL_GetRendererOutputSize(pRenderer, &output.cx, &output.cy);
  // Two steps, from points to pixels and from pixels to the screen: in a window of 1280 points
  // with 2560 pixels, x = 100 becomes 200 before ToScreen.
  return fit.ToScreen({x * output.cx / std::max(1, window.cx), y * output.cy / std::max(1, window.cy)});
}

// The way back of FromWindow, with its steps in reverse order; needed wherever SDL wants a place
// in the window.
CPoint CSdlDriver::CMachine::ToWindow(CPoint at) const {
  CSize window, output;
  SDL_GetWindowSize(pWindow, &window.cx, &window.cy);
  SDL_GetRendererOutputSize(pRenderer, &output.cx, &output.cy);
  const CPoint shown = fit.ToShown(at);
  return {shown.x * window.cx / std::max(1, output.cx), shown.y * window.cy / std::max(1, output.cy)};
}

void CSdlDriver::CMachine::Push(CInputEvent::EKind kind, CPoint at, int nWheel) {
  const SDL_Keymod mod = SDL_GetModState();
  CInputEvent event;
  event.kind = kind;
  event.at = at;
  event.nWheel = nWheel;
  event.key.bShift = mod & KMOD_SHIFT;
  event.key.bControl = mod & KMOD_CTRL;
  // Only the last place of a quick move counts.
  if (kind == CInputEvent::kMouseMove && !aEvents.empty() && aEvents.back().kind == kind) aEvents.pop_back();
  aEvents.push_back(event);
}

void CSdlDriver::CMachine::PushText(CInputEvent::EKind kind, const std::string& strText) {
  CInputEvent event;
  event.kind = kind;
  event.strText = strText;
  aEvents.push_back(event);
}

void CSdlDriver::CMachine::ToggleFullScreen() {
  const bool bFull = SDL_GetWindowFlags(pWindow) & SDL_WINDOW_FULLSCREEN_DESKTOP;
  SDL_SetWindowFullscreen(pWindow, bFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void CSdlDriver::CMachine::TakeKey(const SDL_KeyboardEvent& event) {
  const SDL_Keysym& key = event.keysym;
  const bool bDown = event.type == SDL_KEYDOWN;
  // Neither the press nor the release of Alt+Enter reaches the program. Repeats are swallowed too,
  // or a held key would flip the mode back and forth.
  if (key.sym == SDLK_RETURN && (key.mod & KMOD_ALT)) {
    if (bDown && !event.repeat) ToggleFullScreen();
    return;
  }
  CInputEvent input;
  input.kind = bDown ? CInputEvent::kKeyDown : CInputEvent::kKeyUp;
  input.key.nKey = KeyOf(key);
  input.key.bShift = key.mod & KMOD_SHIFT;
  input.key.bControl = key.mod & KMOD_CTRL;
  input.key.bAlt = key.mod & KMOD_ALT;
  input.key.bRepeat = event.repeat;
  // A key whose number is zero isn't queued, but its character can still go out below.
  if (input.key.nKey) aEvents.push_back(input);
  // With text input on, SDL reports the same character as SDL_TEXTINPUT; sending it here as well
  // would double it.
  if (!bDown || bText) return;
  if (const std::string strText = CharacterOf(key); !strText.empty()) PushText(CInputEvent::kText, strText);
}

void CSdlDriver::CMachine::Take(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      Push(CInputEvent::kQuit, {});
      break;
    case SDL_MOUSEMOTION:
      Push(CInputEvent::kMouseMove, FromWindow(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: {
      const bool bDown = event.type == SDL_MOUSEBUTTONDOWN;
      const CPoint at = FromWindow(event.button.x, event.button.y);
      if (event.button.button == SDL_BUTTON_LEFT) Push(bDown ? CInputEvent::kLeftDown : CInputEvent::kLeftUp, at);
      if (event.button.button == SDL_BUTTON_RIGHT) Push(bDown ? CInputEvent::kRightDown : CInputEvent::kRightUp, at);
      // SDL_GetMouseState returns the buttons still held. While there are some the mouse stays
      // captured, so that a drag past the window's edge goes on and its release is reported.
      SDL_CaptureMouse(SDL_GetMouseState(nullptr, nullptr) ? SDL_TRUE : SDL_FALSE);
      break;
    }
    case SDL_MOUSEWHEEL: {
      // A notch counts 120, and fine devices send fractions: 0.25 of a notch becomes 30, which
      // CWheel can add up. A flipped wheel gets its sign turned back.
      const float fNotches = event.wheel.preciseY * (event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1 : 1);
      Push(CInputEvent::kWheel, FromWindow(event.wheel.mouseX, event.wheel.mouseY), static_cast<int>(fNotches * 120));
      break;
    }
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      TakeKey(event.key);
      break;
    case SDL_TEXTINPUT:
      PushText(CInputEvent::kText, event.text.text);
      break;
    case SDL_TEXTEDITING:
      PushText(CInputEvent::kComposition, event.edit.text);
      break;
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED || event.window.event == SDL_WINDOWEVENT_MAXIMIZED ||
          event.window.event == SDL_WINDOWEVENT_RESTORED)
        Fit();
      // The texture still has the picture, so it only needs to be shown again, not painted.
      if (event.window.event == SDL_WINDOWEVENT_EXPOSED) bShowDue = true;
      if (event.window.event == SDL_WINDOWEVENT_LEAVE) Push(CInputEvent::kMouseMove, {-1, -1});  // over no window
      break;
    default:
      break;
  }
}

// ---- the program's side

CSdlDriver::CSdlDriver(const std::string& strTitle) : m_p(std::make_unique<CMachine>()) { m_p->Open(strTitle); }
// Defined here because unique_ptr needs the complete CMachine to delete it, and the header only
// declares it.
CSdlDriver::~CSdlDriver() = default;

CSize CSdlDriver::GetScreenSize() { return m_p->fit.screen; }
int64_t CSdlDriver::Now() { return static_cast<int64_t>(SDL_GetTicks64()); }

void CSdlDriver::Collect() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) m_p->Take(event);
  // Makes up for a picture that Show held back because it followed the last one too closely.
  if (m_p->bShowDue && SDL_GetTicks64() - m_p->nShown >= kLeastShowMs) m_p->Render();
}

// Zero doesn't wait and a negative time waits without limit. The result can be empty even after a
// wait, when the time ran out or the event that came has no meaning for the program, like that of
// Wake.
std::optional<CInputEvent> CSdlDriver::NextEvent(int64_t nWaitMs) {
  Collect();
  if (m_p->aEvents.empty() && nWaitMs != 0) {
    // A picture held back must go out before the sleep, or it would stay unseen until the next
    // event.
    if (m_p->bShowDue) m_p->Render();
    SDL_Event event;
    // Keeps the 64-bit time within int. A longer wait ends after an hour with no event, so the
    // caller has to ask again.
    const int nWait = static_cast<int>(std::min<int64_t>(nWaitMs, 3600000));
    if (nWaitMs < 0 ? SDL_WaitEvent(&event) : SDL_WaitEventTimeout(&event, nWait)) m_p->Take(event);
    Collect();
  }
  if (m_p->aEvents.empty()) return std::nullopt;
  const CInputEvent event = m_p->aEvents.front();
  m_p->aEvents.pop_front();
  return event;
}

void CSdlDriver::Show(const CPicture& screen, const std::vector<CRect>& changed) {
  if (screen.GetSize() != m_p->fit.screen) return;  // sized meanwhile; all of it comes again
  for (const CRect& rect : changed) {
    const SDL_Rect part{rect.left, rect.top, rect.Width(), rect.Height()};
    // The source pointer starts at the rectangle's first pixel, but the row length is that of the
    // whole picture, at 4 bytes a pixel, as the rows of the rectangle lie that far apart.
    SDL_UpdateTexture(m_p->pTexture, &part, screen.GetRow(rect.top) + rect.left, screen.GetSize().cx * 4);
  }
  m_p->bShowDue = true;
  if (SDL_GetTicks64() - m_p->nShown >= kLeastShowMs) m_p->Render();
}

void CSdlDriver::SetCursorPos(CPoint at) {
  // Not while the player works in another program.
  if (!(SDL_GetWindowFlags(m_p->pWindow) & SDL_WINDOW_INPUT_FOCUS)) return;
  const CPoint window = m_p->ToWindow(at);
  SDL_WarpMouseInWindow(m_p->pWindow, window.x, window.y);
  m_p->Push(CInputEvent::kMouseMove, at);  // no move is reported when the mouse was there already
}

void CSdlDriver::SetWaitCursor(bool bOn) {
  // Made at the first use and then kept. If the system has none, the normal cursor stays.
  if (!m_p->pWaitCursor) m_p->pWaitCursor = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_WAIT);
  SDL_SetCursor(bOn && m_p->pWaitCursor ? m_p->pWaitCursor : SDL_GetDefaultCursor());
}

void CSdlDriver::SetTextInput(const CRect& caret) {
  // An empty caret means that no field wants text, and TakeKey goes back to making characters from
  // keys.
  m_p->bText = !caret.IsEmpty();
  if (!m_p->bText) return SDL_StopTextInput();
  const CPoint from = m_p->ToWindow(caret.TopLeft());
  const CPoint to = m_p->ToWindow({caret.right, caret.bottom});
  // Tells the input method where the caret is, so that its list can open beside it. Rounding down
  // to points could leave no width, hence at least 1.
  const SDL_Rect rect{from.x, from.y, std::max(1, to.x - from.x), std::max(1, to.y - from.y)};
  SDL_SetTextInputRect(&rect);
  if (!SDL_IsTextInputActive()) SDL_StartTextInput();
}

// Ends a wait in NextEvent. SDL allows pushing events from other threads, and Take ignores this
// one, so nothing gets queued.
void CSdlDriver::Wake() {
  SDL_Event event{};
  event.type = m_p->nWakeEvent;
  SDL_PushEvent(&event);
}

std::string CSdlDriver::GetClipboard() {
  char* pText = SDL_GetClipboardText();
  // Copied first, because the buffer belongs to SDL and is released on the next line.
  const std::string strText = pText ? pText : "";
  SDL_free(pText);
  return strText;
}

void CSdlDriver::SetClipboard(const std::string& strText) { SDL_SetClipboardText(strText.c_str()); }
