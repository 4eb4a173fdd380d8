// What an archive knows of the program's document.
#pragma once

class CDocument {
 public:
  virtual ~CDocument() = default;
};
