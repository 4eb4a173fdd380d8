// A program folder of the test's own, gone with the test.
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>
#include <utility>

#include "platform/files.h"

class CTemporaryFolder {
 public:
  CTemporaryFolder() {
    std::string strPattern = (std::filesystem::temp_directory_path() / "marovia_test_XXXXXX").string();
    // mkdtemp fills in the six X's in this buffer and returns a pointer to it, which ProgramFolder
    // takes as its new value. The former folder is kept so that the destructor can restore it.
    m_strOld = std::exchange(ProgramFolder, mkdtemp(strPattern.data()));
    m_path = ProgramFolder;
  }
  ~CTemporaryFolder() {
    std::filesystem::remove_all(m_path);
    ProgramFolder = m_strOld;
  }
  std::string operator/(const std::string& strName) const { return (m_path / strName).string(); }

 private:
  std::filesystem::path m_path;
  std::string m_strOld;
};
