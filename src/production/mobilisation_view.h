// The mobilisation screen. First the player sets how much each town gives; then he arms the men.
#pragma once

#include <array>

#include "orders/logistics/stockpile_lists_view.h"
#include "phases/turn_screen_view.h"
#include "production/mobilisation.h"
#include "production/mobilisation_layout.h"
#include "ui/notify_list_box.h"

class CInfantryProductView : public CTurnScreen {
 public:
  explicit CInfantryProductView(const CScreenEntry& entry);

  void OnInitialUpdate() override;
  void OnStep(CStep& step) override;
  void FinishPhase() override;
  void OnSetFocus() override;
  EKeyAnswer OnKeyToItem(int nId, const CKeyPress& key) override;
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;
  void OnNotice(int nId, ENotice notice) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void CreateLists();
  CListRow GetBaseRow(int nBase) const;
  CListRow GetOrderRow(int nType) const;
  bool SelectBase(int nBase);  // false: there is none
  void ShowOrderStage();
  void RefreshStocks();

  void ChooseMode();
  void EditOrder();
  void ScrapChassis();
  void ScrapLand();

  CMobilisation m_mobilisation;
  int m_nBase = 0;                    // the selected one
  std::vector<CChassis*> m_aChassis;  // in stock, like the next
  std::vector<CLand*> m_aLands;

  std::array<CNotifyListBox, kMobilisationLists> m_baseLists;
  CNotifyListBox m_orders;
  CNotifyListBox m_chassis;
  CNotifyListBox m_lands;
  CLandFilterBox m_filter;
};
