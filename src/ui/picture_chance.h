// Chance for pictures that scatter smoke, bursts and waves: apart from the rules' own, so that a battle ends the same
// whether it is seen, skipped or fought without a window.
#pragma once

#include <random>

class CPictureChance {
 public:
  int operator()(int n) {
    return n > 0 ? static_cast<int>(m_generator() % static_cast<unsigned>(n)) : 0;
  }  // 0 to n - 1

 private:
  std::minstd_rand m_generator;
};
