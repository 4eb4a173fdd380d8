// What an archive knows of the program's document.
#pragma once

#include "platform/tracked.h"

class CDocument : public CTracked {
 public:
  virtual ~CDocument() = default;
};
