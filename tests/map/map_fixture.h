// A small stretch of the map: two Japanese bases, an enemy one, a fleet at sea and one in port.
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/marker.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "doc/map_data.h"
#include "fixtures/temporary_folder.h"
#include "platform/check_flags.h"
#include "ui/question.h"

// Fixture for a document without a window. It installs itself as the frame link and answers each
// question with that question's own default, so nothing waits for a player. The texts collect in
// aTold and posted steps in aSteps, where they are only recorded, not carried out.
class MapTest : public testing::Test, public CFrameLink {
 protected:
  MapTest() {
    SetActiveDoc(&doc);
    SetFrameLink(this);
    SetAnswerer([this](const CQuestion& question) {
      aTold.push_back(question.strText);
      return question.nDefault;
    });
    doc.MapData().m_aLandMask.resize(kMapSize.cx * kMapSize.cy);
    CreateDefaultMarkers(doc);
  }
  // These hooks and flags are global, so they are cleared before the members they point to are
  // destroyed and before the next test begins.
  ~MapTest() override {
    CheckFlags = {};
    SetAnswerer({});
    SetFrameLink(nullptr);
    SetActiveDoc(nullptr);
  }

  CBase& AddBase(const std::string& strName, CPoint at, int nSide) {
    CBase& base = doc.AddBase();
    base.m_strName = strName;
    base.m_ptPos = at;
    base.m_nSide = nSide;
    return base;
  }
  CForce& AddForce(const std::string& strName, CPoint at, int nSide, bool bFleet = true) {
    CForce& force = doc.AddForce();
    force.m_strName = strName;
    force.m_ptPos = at;
    force.m_nSide = nSide;
    force.m_bFleet = bFleet;
    return force;
  }
  // Right and bottom are exclusive: {300, 0, 310, 660} covers x 300 to 309. The mask is stored row
  // by row and written without a bounds check, so the rectangle must lie within the map.
  void PutLand(const CRect& rect) {
    for (int y = rect.top; y < rect.bottom; ++y)
      for (int x = rect.left; x < rect.right; ++x) doc.MapData().m_aLandMask[x + kMapSize.cx * y] = 1;
  }

  const CTemporaryFolder folder;
  CKavrelDoc doc;
  // Bound to doc, so it has to be declared after it.
  CWorkState& work = doc.Work();
  std::vector<std::string> aTold;
  std::vector<std::pair<int, intptr_t>> aSteps;

 private:
  void PostStep(int nStep, intptr_t nValue, CRef<CBasePoint>) override { aSteps.emplace_back(nStep, nValue); }
  void ForgetAllRecords() override {}
  void RedrawMap() override {}
};
