// "国家データエディット": the nations. The rules know them by their places, so they neither come nor go.
#pragma once

#include "data/world/national.h"
#include "editor/record_editor.h"

class CNationEditor : public CRecordEditor<CNational> {
 public:
  static constexpr const char* kCaption = "国家データエディット";

  CNationEditor() : CRecordEditor({All<&CKavrelDoc::GetNationalArray>}) {}

 protected:
  void MakeTable() override;

 private:
  void AddStocks();
};
