// "艦隊・潜水隊エディット": fleets and submarine squadrons.
#pragma once

#include "data/forces/force.h"
#include "editor/record_editor.h"

// MakeTable lays out the rows and ends with AddCommands; the constructor says how records come and
// go.
class CForceEditor : public CRecordEditor<CForce> {
 public:
  static constexpr const char* kCaption = "艦隊・潜水隊エディット";

  CForceEditor();

 protected:
  void MakeTable() override;

 private:
  void AddCommands();
};
