// "根拠地エディット", "マップ外根拠地エディット": the bases.
#pragma once

#include "data/world/base.h"
#include "editor/record_editor.h"

class CBaseEditor : public CRecordEditor<CBase> {
 public:
  static constexpr const char* kCaption = "根拠地エディット";

  explicit CBaseEditor(bool bPlayer = false);

 protected:
  explicit CBaseEditor(Kind kind) : CRecordEditor(std::move(kind)) {}

  void MakeTable() override;
  std::string GetSortName(int i) const override;  // as it is read

 private:
  void AddPlace();
  void AddEconomy();
  void AddDefences();
  void AddStocks();
  void AddForces();
  void AddMap();
  void AddThinking();
  void AddRoutes();

  std::vector<int> m_aIndustry;  // "全根拠地工業力 記憶"
};

class COffMapBaseEditor : public CBaseEditor {
 public:
  static constexpr const char* kCaption = "マップ外根拠地エディット";

  COffMapBaseEditor();  // the rules know these by their places: they only get more

 protected:
  void MakeTable() override;
};
