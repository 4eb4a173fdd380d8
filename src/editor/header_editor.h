// "シナリオエディット": the scenario's header, its dates and the state of its world.
#pragma once

#include "data/world/sinario_header.h"
#include "editor/record_editor.h"

class CHeaderEditor : public CRecordEditor<CSinarioHeader> {
 public:
  static constexpr const char* kCaption = "シナリオエディット";

  CHeaderEditor() : CRecordEditor(Kind::Alone(ActiveDoc().GetSinarioHeader())) {}

 protected:
  void MakeTable() override;

 private:
  void AddIdentity();
  void AddProduction();
  void AddEurope();
  void AddSubmarines();
  void AddHomeFront();
  void AddAllies();
  void DateParts(const char* pszLabel, int CSinarioHeader::*pTurn);
};
