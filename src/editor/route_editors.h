// The ways of the Allied armies and aircraft, and the railways.
#pragma once

#include "data/forces/air_rute.h"
#include "data/forces/army_rute.h"
#include "data/world/train.h"
#include "editor/record_editor.h"

// "連合軍進撃ルートエディット": the chain of bases is plotted on the map.
class CArmyRuteEditor : public CRecordEditor<CArmyRute> {
 public:
  static constexpr const char* kCaption = "連合軍進撃ルートエディット";

  CArmyRuteEditor() : CRecordEditor(DOC_RECORDS(ArmyRute, ArmyRutes)) {}

 protected:
  void MakeTable() override;
};

// "航空機進出ルートエディット".
class CAirRuteEditor : public CRecordEditor<CAirRute> {
 public:
  static constexpr const char* kCaption = "航空機進出ルートエディット";

  CAirRuteEditor() : CRecordEditor(DOC_RECORDS(AirRute, AirRutes)) {}

 protected:
  void MakeTable() override;
};

// "鉄道エディット": sections between two bases.
class CTrainEditor : public CRecordEditor<CTrain> {
 public:
  static constexpr const char* kCaption = "鉄道エディット";

  CTrainEditor() : CRecordEditor(DOC_RECORDS(Train, Trains)) {}

 protected:
  void MakeTable() override;
  std::string GetName(const CTrain& train) const override { return train.GetText(); }
  int GetShownAfterRemoval(int i) const override { return std::max(i - 1, 0); }
  void AddRecord() override;
};

// Joins all neighbours of the same side.
void LayRailwaysAsOnMap(CKavrelDoc& doc);
