// Sound through the machine's own devices. Opening one and reading a sound font can take a second, so all of it
// is done by a thread of its own, in the order in which it was asked for.
#include <SDL.h>
#include <SDL_mixer.h>

#include <atomic>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <mutex>
#include <thread>

#include "platform/sound.h"

namespace fs = std::filesystem;

namespace {

// The General MIDI instruments of the system. A small file comes first: it is read anew for each track.
std::string FindSoundFont() {
  std::string found;
  for (const char* pszFolder : {"/usr/share/sounds/sf2", "/usr/share/sounds/sf3", "/usr/share/soundfonts"}) {
    for (const char* pszName : {"TimGM6mb.sf2", "default-GM.sf3", "default-GM.sf2", "default.sf2"})
      if (FileExists(fs::path(pszFolder) / pszName)) return fs::path(pszFolder) / pszName;
    std::error_code error;
    // Remembers a file with a suffix such as .sf2 or .sf3 as a last resort. The search goes on, so
    // a listed name in a later folder still wins. A missing folder sets error and is passed over.
    for (fs::directory_iterator it(pszFolder, error), end; !error && it != end; it.increment(error))
      if (it->path().extension().string().starts_with(".sf")) found = it->path();
  }
  return found;
}

// The public methods just queue tasks and return; one thread runs them in turn. The mutex guards
// the queue, while music and effects need no lock because that thread alone uses them.
class CSdlSound : public CSoundOutput {
 public:
  CSdlSound() : m_bAvailable(SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    if (!m_bAvailable) return;
    // Started in the body and not in the initializer list, as the mutex and the queue are declared
    // after the thread and must exist before Work uses them. Do drops tasks while there is no
    // thread, so this comes before the first one.
    m_thread = std::thread([this] { Work(); });
    Do([this] { m_bAvailable = Open(); });
  }
  ~CSdlSound() override {
    if (!m_thread.joinable()) return;
    {
      // Drops what hasn't begun, so that closing waits for the running task at most. The lock ends
      // with the block because Do takes the same mutex again.
      const std::lock_guard lock(m_mutex);
      m_tasks.clear();
    }
    Do({});
    m_thread.join();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool IsAvailable() const override { return m_bAvailable; }

  void LoadEffects(std::vector<CBytes> files) override {
    // The task owns the files, so their bytes outlive the call. An effect that can't be read stays
    // in the list as null, which keeps the numbers of the others in place.
    Do([this, files = std::move(files)] {
      FreeEffects();
      for (const CBytes& file : files)
        m_aEffects.push_back(Mix_LoadWAV_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1));
    });
  }
  void PlayEffect(int nEffect) override {
    Do([this, nEffect] {
      // All effects share channel 0, so a new one cuts off the one before.
      if (nEffect < static_cast<int>(m_aEffects.size()) && m_aEffects[nEffect])
        Mix_PlayChannel(0, m_aEffects[nEffect], 0);
    });
  }
  void PlayMusic(const std::string& path) override {
    Do([this, path] {
      FreeMusic();
      m_pMusic = Mix_LoadMUS(path.c_str());
      // -1 repeats the track until it is freed.
      if (m_pMusic) Mix_PlayMusic(m_pMusic, -1);
    });
  }
  void StopMusic() override {
    Do([this] { FreeMusic(); });
  }

 private:
  void Do(std::function<void()> task) {
    if (!m_thread.joinable()) return;
    const std::lock_guard lock(m_mutex);
    m_tasks.push_back(std::move(task));
    m_wake.notify_one();
  }

  // An empty task ends it.
  void Work() {
    for (;;) {
      std::unique_lock lock(m_mutex);
      m_wake.wait(lock, [this] { return !m_tasks.empty(); });
      const std::function<void()> task = std::move(m_tasks.front());
      m_tasks.pop_front();
      // Unlocked before the task runs, or a caller of Do would have to wait for a slow load.
      lock.unlock();
      if (!task) break;
      // Once Open has failed, later tasks are taken from the queue and dropped.
      if (m_bAvailable) task();
    }
    // Music and effects must be freed before the mixer is closed.
    if (m_bAvailable) {
      FreeMusic();
      FreeEffects();
      Mix_CloseAudio();
      Mix_Quit();
    }
    // SDL didn't start this thread, so its data for the thread has to be released by hand.
    SDL_TLSCleanup();
  }

  static bool Open() {
    const std::string strFont = FindSoundFont();
    // A sound font chosen through the environment takes precedence over the one found.
    if (!std::getenv("SDL_SOUNDFONTS") && !strFont.empty()) Mix_SetSoundFonts(strFont.c_str());
    return Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
  }

  void FreeMusic() {
    if (m_pMusic) Mix_FreeMusic(m_pMusic);
    m_pMusic = nullptr;
  }
  void FreeEffects() {
    for (Mix_Chunk* pEffect : m_aEffects)
      if (pEffect) Mix_FreeChunk(pEffect);
    m_aEffects.clear();
  }

  // Atomic, because the thread writes the result of Open while IsAvailable may be reading. Until
  // then it only says that SDL's audio part has started.
  std::atomic<bool> m_bAvailable;
  std::thread m_thread;
  std::mutex m_mutex;
  std::condition_variable m_wake;
  std::deque<std::function<void()>> m_tasks;

  // Only the thread touches these.
  Mix_Music* m_pMusic = nullptr;
  std::vector<Mix_Chunk*> m_aEffects;
};

}  // namespace

std::unique_ptr<CSoundOutput> CreateSoundOutput() { return std::make_unique<CSdlSound>(); }
