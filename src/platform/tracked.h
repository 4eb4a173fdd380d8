// References that know when their object is gone. For windows and records that others may outlive.
#pragma once

#include <memory>

class CTracked {
 public:
  CTracked() = default;
  CTracked(const CTracked&) {}
  CTracked& operator=(const CTracked&) { return *this; }

  std::weak_ptr<const void> GetLifeToken() const {
    if (m_bRetired) return {};
    if (!m_pLife) m_pLife = std::make_shared<char>();
    return m_pLife;
  }

  // Counts as gone from now on: references read null, though who still holds the object can go on reading it.
  void Retire() {
    m_pLife.reset();
    m_bRetired = true;
  }

 private:
  mutable std::shared_ptr<const void> m_pLife;  // made when the first reference asks for it
  bool m_bRetired = false;
};

// Points to a tracked object and reads as null once that is destroyed or retired.
template <class T>
class CRef {
 public:
  CRef() = default;
  CRef(T* p) : m_p(p) {
    if (p) m_pLife = p->GetLifeToken();
  }

  T* Get() const { return m_p && !m_pLife.expired() ? m_p : nullptr; }
  bool HasGone() const { return m_p && m_pLife.expired(); }  // there was an object
  T* operator->() const { return Get(); }
  operator T*() const { return Get(); }

 private:
  T* m_p = nullptr;
  std::weak_ptr<const void> m_pLife;
};
