// The western United States: their state of war, and the raid that comes in from the sea. Opened from the menu it only
// informs.
#pragma once

#include "frame/screens.h"
#include "map/map_marks.h"
#include "ui/picture_window.h"

class CUsaMapView : public CPictureView {
 public:
  explicit CUsaMapView(const CScreenEntry& entry);

  void OnInitialUpdate() override;
  void OnStep(CStep& step) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const bool m_bInformation;
  CMarks m_aircraft;
};
