// "個艦エディット": the single ships. The player has those of Japan; leaving it is also the last check of all his
// editing.
#pragma once

#include "data/forces/ship.h"
#include "editor/record_editor.h"

class CShipEditor : public CRecordEditor<CShip> {
 public:
  static constexpr const char* kCaption = "個艦エディット";

  explicit CShipEditor(bool bPlayer = false);

  bool OnKeyDown(const CKeyPress& key) override;

 protected:
  void MakeTable() override;
  std::string GetName(const CShip& ship) const override { return ship.GetName(); }
  bool IsOpenToPlayer(const CShip& ship) const override { return ship.IsNotMoved() && !ship.m_bUnderConstruction; }
  std::string CheckWhole(CShip& ship) const override;
  void AddRecord() override;

 private:
  void AddIdentity();
  void AddWeapons();
  void AddLists();
  void AddCommands();

  CRef<CBasePoint> m_pRemembered;  // a place for other ships
};
