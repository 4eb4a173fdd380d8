// Engines and chassis: what aircraft and vehicles are built from.
#pragma once

#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "editor/record_editor.h"

// The same table serves two modes: with bPlayer set, MakeTable leaves out fields such as output
// and stock, and the commands over all engines.
class CEngineEditor : public CRecordEditor<CEngine> {
 public:
  static constexpr const char* kCaption = "発動機エディット";

  explicit CEngineEditor(bool bPlayer = false) : CRecordEditor(DOC_RECORDS(Engine, Engines), bPlayer) {}

 protected:
  void MakeTable() override;
  bool IsOpenToPlayer(const CEngine& engine) const override { return engine.IsJapanese(); }
};

// As with engines, the player gets a shorter table, and iron and cost are his to change only on an
// open chassis.
class CChassisEditor : public CRecordEditor<CChassis> {
 public:
  static constexpr const char* kCaption = "シャーシエディット";

  explicit CChassisEditor(bool bPlayer = false) : CRecordEditor(DOC_RECORDS(Chassis, Chassis), bPlayer) {}

 protected:
  void MakeTable() override;
  bool IsOpenToPlayer(const CChassis& chassis) const override;  // something is made on it
};
