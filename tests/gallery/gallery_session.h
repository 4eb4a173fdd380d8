// The campaign of the data folder, for pictures of the game's windows.
#pragma once

#include <stdexcept>
#include <string>

#include "data/forces/air_array.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "gallery/gallery_data.h"
#include "platform/files.h"
#include "sinario/session.h"

class GallerySession : public Session {
 protected:
  static constexpr CSize kLargeScreen{1280, 900};

  explicit GallerySession(CSize screen = {1040, 750}) : Session(screen) {
    ProgramFolder = GalleryData.m_strPath;
    m_frame.ShowScreen(kScreenTitle);  // now with its picture
    LoadSinario(m_doc, MakeDataPath("kv3snr4.snr"));
  }
  void SetUp() override {
    ASSERT_GT(m_doc.GetBaseCount(), 0) << "\"ninja data\" makes the campaign. Start the test beside it";
  }

  // Throws where the campaign has no such record: else a picture would be missing unnoticed.
  template <class TArray>
  static auto& Find(const TArray& records, const char* pszName) {
    auto* const pRecord = records.FindByName(pszName);
    if (!pRecord) throw std::runtime_error("There is no " + std::string(pszName));
    return *pRecord;
  }
  CBase& Base(const char* pszName) { return Find(m_doc.GetBaseArray(), pszName); }
  CForce& Fleet(const char* pszName) { return Find(m_doc.GetForceArray(), pszName); }
  CAir& Air(const char* pszName) { return Find(m_doc.GetAirArray(), pszName); }
};
