// "海上ルートエディット": the sea routes of the Allies, which the computer player chooses from.
#pragma once

#include "data/world/rute.h"
#include "editor/record_editor.h"

class CSeaRouteEditor : public CRecordEditor<CRute> {
 public:
  static constexpr const char* kCaption = "海上ルートエディット";

  CSeaRouteEditor() : CRecordEditor(DOC_RECORDS(UsaRute, UsaRutes)) {}

  void OnDestroy() override;

 protected:
  void MakeTable() override;
  std::string GetName(const CRute& rute) const override;
};

// The commands that put all sea routes right, for the menus of two editors.
void AddSeaRouteCommands(CRecordEditView& editor);

// The first route that doesn't begin or end where its base has its port, as a text for him; empty: none.
std::string CheckSeaRoutes(CKavrelDoc& doc);
void SnapSeaRoutes(CKavrelDoc& doc);         // their ends to those places
int RemoveBrokenSeaRoutes(CKavrelDoc& doc);  // without a base at an end; returns how many
