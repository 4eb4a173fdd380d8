// "航空機エディット": the types of aircraft.
#pragma once

#include "data/forces/air_array.h"
#include "editor/record_editor.h"

// Edits the types of aircraft, with a narrower table when bPlayer is set. The player may change
// custom copies and Japanese types, but no guided missile, not even one marked as custom.
class CAirEditor : public CRecordEditor<CAir> {
 public:
  static constexpr const char* kCaption = "航空機エディット";

  explicit CAirEditor(bool bPlayer = false) : CRecordEditor(DOC_RECORDS(Air, Airs), bPlayer) {}

 protected:
  void MakeTable() override;
  bool IsOpenToPlayer(const CAir& air) const override {
    return (air.m_bCustom || air.IsJapanese()) && !air.IsGuidedMissile();
  }

 private:
  void AddIdentity();
  void AddEquipment();
  void AddDevelopment();
  void AddCommands();
  void MakeCopy(CAir& air);
};
