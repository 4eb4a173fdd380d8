// References that know when their object is gone. For windows and records that others may outlive.
#pragma once

#include <memory>

class CTracked {
 public:
  CTracked() = default;
  CTracked(const CTracked&) {}
  CTracked& operator=(const CTracked&) { return *this; }

  std::weak_ptr<const void> GetLifeToken() const {
    if (!m_pLife) m_pLife = std::make_shared<char>();
    return m_pLife;
  }

 private:
  mutable std::shared_ptr<const void> m_pLife;  // made when the first reference asks for it
};

// Points to a tracked object and reads as null once that is destroyed.
template <class T>
class CRef {
 public:
  CRef() = default;
  CRef(T* p) : m_p(p) {
    if (p) m_pLife = p->GetLifeToken();
  }

  T* Get() const { return m_p && !m_pLife.expired() ? m_p : nullptr; }
  T* operator->() const { return Get(); }
  operator T*() const { return Get(); }

 private:
  T* m_p = nullptr;
  std::weak_ptr<const void> m_pLife;
};
