// "ドックエディット": the thirty docks of a shipyard.
#pragma once

#include "data/world/base.h"
#include "editor/record_editor.h"

class CDockEditor : public CRecordEditor<CBase> {
 public:
  explicit CDockEditor(CBase& base) : CRecordEditor(Kind::Alone(base)) {}

 protected:
  void MakeTable() override;
};

void EditDocks(CWnd* pParent, CBase& base);
