// Regular ticks for animations: posted as steps with the code kTickStep and the timer's id, and acknowledged by the
// owner.
#pragma once

#include <cstdint>

#include "platform/window.h"

inline constexpr int kTickStep = -1;  // those of programs count from 1

class CTicker {
 public:
  virtual ~CTicker();
  CTicker(const CTicker&) = delete;
  CTicker& operator=(const CTicker&) = delete;

  int GetId() const { return m_nId; }  // of the running timer, in the value of its ticks; 0 while stopped

 protected:
  explicit CTicker(CWnd& owner) : m_pOwner(&owner) {}

  void Register();
  void Unregister();
  void PostTick();

  CRef<CWnd> m_pOwner;
  int m_nId = 0;
  int m_nInterval = 0;
  int64_t m_nLastTime = 0;

 private:
  friend class CDesktop;
  virtual void Poll(int64_t nNow) = 0;
  virtual int64_t GetDue() const = 0;  // the next time that something is to be done; below 0: never
};

// One tick at a time; one more is held back until the owner has acknowledged. What it misses isn't made up. Whoever
// holds the space bar hurries all films.
class CAnimationTimer : public CTicker {
 public:
  explicit CAnimationTimer(CWnd& owner) : CTicker(owner) {}

  void Start(int nMs);  // a running timer keeps its interval
  void Stop();
  void Acknowledge();

 private:
  void Poll(int64_t nNow) override;
  int64_t GetDue() const override { return m_bPending ? -1 : m_nLastTime + GetInterval(); }
  int GetInterval() const;

  bool m_bOutstanding = false;
  bool m_bPending = false;
};

// Up to five ticks at a time; further ones are lost. Keeps its phase.
class CTickTimer : public CTicker {
 public:
  explicit CTickTimer(CWnd& owner) : CTicker(owner) {}

  void Start(int nMs);
  void Stop();
  void Acknowledge();
  bool IsRunning() const { return m_nId != 0; }

 private:
  void Poll(int64_t nNow) override;
  int64_t GetDue() const override { return m_nLastTime + m_nInterval; }

  int m_nOutstanding = 0;
};
