// The dates and powers of a scenario, as they stand on the screens before it and at its end.
#pragma once

#include <array>
#include <string>

#include "new_game/sinario_screens_layout.h"
#include "platform/canvas.h"

class CKavrelDoc;

class CSinarioSummary {
 public:
  void Refresh(CKavrelDoc& doc, int nLastTurn);
  void Draw(CCanvas& canvas, int nRight = 0) const;  // so far to the right of its place before a scenario

 private:
  std::array<std::string, kCaptionValues> m_aValues;
  std::array<std::string, kCaptionNations> m_aNations;
};
