// Types that follow one another, and what the Allied armies should hold.
#pragma once

#include "data/forces/air_category.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "editor/record_editor.h"

// A record is a name, a kind and a list of links to the document's aircraft.
class CAirCategoryEditor : public CRecordEditor<CAirCategory> {
 public:
  static constexpr const char* kCaption = "航空機進出ルートエディット";

  CAirCategoryEditor() : CRecordEditor(DOC_RECORDS(AirCategory, AirCategories)) {}

 protected:
  void MakeTable() override;
};

// Like the aircraft categories, but with links to land weapons and no kind to choose.
class CLandBlockEditor : public CRecordEditor<CLandBlock> {
 public:
  static constexpr const char* kCaption = "軍定数用陸戦兵器進化テーブルエディット";

  CLandBlockEditor() : CRecordEditor(DOC_RECORDS(LandBlock, LandBlocks)) {}

 protected:
  void MakeTable() override;
};

// Has one command that reaches beyond the shown record, to other tables of the document.
class CFixLandEditor : public CRecordEditor<CFixLand> {
 public:
  static constexpr const char* kCaption = "軍定数用陸戦兵器進化テーブルエディット";

  CFixLandEditor() : CRecordEditor(DOC_RECORDS(FixLand, FixLands)) {}

 protected:
  void MakeTable() override;
};
