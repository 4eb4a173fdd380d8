// "国内国家備蓄": what the homeland keeps for all bases on its railway.
#pragma once

#include "data/world/sinario_header.h"
#include "editor/record_editor.h"

class CStockpileEditor : public CRecordEditor<CSinarioHeader> {
 public:
  static constexpr const char* kCaption = "国内国家備蓄";

  explicit CStockpileEditor(bool bPlayer = false);

 protected:
  void MakeTable() override;
  std::string CheckWhole(CSinarioHeader&) const override;

 private:
  template <class Record>
  void AddStocks(const char* pszGroup, const char* pszHeading, CRecordArray<Record> (*getRecords)(bool bPlayer));
};

// "国家備蓄満タン": all of it, or that of one kind.
void FillStockpile(CKavrelDoc& doc);
void FillAircraftStocks(CKavrelDoc& doc);
void FillLandWeaponStocks(CKavrelDoc& doc);
