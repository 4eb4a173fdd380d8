// "物資一覧": where one material lies, of nine that the player leafs through. The next list begins as he left this one.
#pragma once

#include <functional>

#include "info/holders.h"
#include "info/place_list_dialog.h"

class CMaterialListDlg : public CPlaceListDlg {
 public:
  explicit CMaterialListDlg(CWnd* pParent);

  int CollectRows() override;
  CListRow GetRow(int i) const override;
  CBase* GetBase(int i) const override { return m_holders.GetBase(i); }
  CShip* GetShip(int i) const override { return m_holders.GetShip(i); }
  CActionMenu GetPlacelessMenu() override;

  void RefreshAll() override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Sort();
  void KeepSelection(const std::function<void()>& arrange);
  void ShowMaterial(int nButton);

  CPositionList m_holders;
};
