// 根拠地データ: the sheet of one base, with the orders that can be given there.
#pragma once

#include <array>
#include <vector>

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "editor/edit_record.h"
#include "info/base_data.h"
#include "platform/tool_tip.h"
#include "ui/notify_list_box.h"
#include "ui/sheet_view.h"

class CBaseDataView : public CSheetView {
 public:
  CBaseDataView();

  CBase* GetBase() const { return m_pBase; }
  void ShowBase(CBase& base);

  void OnInitialUpdate() override;
  void Refresh() override;
  void EditShown() override {
    if (m_pBase) EditRecord(*m_pBase);
  }
  void OnStepRecord(int nBy) override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void OnNotice(int nId, ENotice notice) override;

 private:
  CListRow GetNeighbourRow(int i) const;
  CListRow GetAirRow(int i) const;
  CListRow GetLandRow(int i) const;
  CActionMenu GetLandMenu(int i) const;
  CLand* GetSelectedLand() const;

  void DrawMap(CCanvas& canvas);
  void DrawPictures(CCanvas& canvas);

  void ChangeHeadquarters();
  void ScrapAircraft();
  void DisbandUnits();

  CRef<CBase> m_pBase;
  // What the player knows of it, read anew with every change.
  int m_nLevel = kBaseUnknown;
  bool m_bOutdated = false;
  bool m_bShipsInPort = false;
  std::vector<CListCell> m_aTexts;
  std::array<CMaterial, 2> m_aStocks;
  CAirList m_airs;
  CLandList m_lands;
  std::vector<CBase*> m_aNeighbours;

  CPicture m_oldMap;  // under what was seen on an earlier turn
  CNotifyListBox m_neighbourList;
  CNotifyListBox m_airList;
  CNotifyListBox m_landList;
  CToolTip m_hints;
};
