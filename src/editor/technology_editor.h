// "科学技術エディット".
#pragma once

#include "data/forces/technology.h"
#include "editor/record_editor.h"

// Works on the document's technologies, which the constructor hands to the base class as the
// records to edit.
class CTechnologyEditor : public CRecordEditor<CTechnology> {
 public:
  static constexpr const char* kCaption = "科学技術エディット";

  CTechnologyEditor() : CRecordEditor(DOC_RECORDS(Technology, Technologies)) {}

 protected:
  void MakeTable() override;
};
