// What the window layer and an archive know of the program's document.
#pragma once

#include "platform/tracked.h"

class CDocument : public CTracked {
 public:
  virtual ~CDocument() = default;
};
