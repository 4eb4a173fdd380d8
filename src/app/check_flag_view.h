// The panel of the debug switches. A tick takes effect at once.
#pragma once

#include <functional>

#include "platform/check_flags.h"
#include "platform/view.h"

class CCheckFlagView : public CFormView {
 public:
  // Some switches show or hide something on the maps. The main frame sets this.
  static inline std::function<void(ECheckFlag flag)> onChanged;

  void OnInitialUpdate() override;
  bool OnCommand(int nCommand) override;
  bool OnContextMenu(CPoint screen) override;
};

// Tells of the first road that leads only one way; true when there is none.
bool CheckRoads();
