// "艦型エディット": ship classes, and the hulls on which they are built.
#pragma once

#include "data/forces/ship_class.h"
#include "editor/record_editor.h"

// What a sound and full ship of a class has.
struct CFullShip {
  explicit CFullShip(const CClass& type);

  int nUpper;
  int nLower;
  int nHeavyOil;
  int nLightOil;
  int nMidgetSubmarines;
  std::array<int, CClass::kWeaponSlots> aSalvos;
  bool bAircraft;
  bool bCargo;

  bool operator==(const CFullShip&) const = default;
};
// After a class has changed: what was full aboard its ships is full again, and nothing exceeds the class.
void FitShipsToClass(CKavrelDoc& doc, const CFullShip& before, const CClass& now);

// The first classes on the same hull are what a class can be refitted to.
void SetUpRefits(const CClassArray& classes);

class CClassEditor : public CRecordEditor<CClass> {
 public:
  static constexpr const char* kCaption = "艦型エディット";

  explicit CClassEditor(bool bPlayer = false);

 protected:
  void MakeTable() override;
  bool IsOpenToPlayer(const CClass& type) const override {
    return type.m_bCustomWeapon || type.m_nNationality == kJapanese;
  }
  void Settle(CClass& type) override;
  void AddRecord() override;
  void RemoveRecord(int i) override;

 private:
  void AddSize();
  void AddSupply();
  void AddWeapons();
  void AddDevelopment();
  void AddCommands();
  void MakeCopy(CClass& type);

  CRef<CClass> m_pSettled;  // and what its ships fitted last
  std::optional<CFullShip> m_settled;
};

class CBodyEditor : public CRecordEditor<CBody> {
 public:
  static constexpr const char* kCaption = "船体エディット";

  CBodyEditor() : CRecordEditor(DOC_RECORDS(Body, Bodies)) {}

 protected:
  void MakeTable() override;
  void Settle(CBody& body) override;
  void RemoveRecord(int i) override;

 private:
  CRef<CBody> m_pSettled;
  int m_nSettledSize = 0;
};
