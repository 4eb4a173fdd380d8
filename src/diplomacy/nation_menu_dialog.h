// A menu of what Japan can do about a nation.
//
//   constexpr CMenuRow kRows[] = {{CanTalk, ChooseDemand}, {IsUsa, ChooseSurrender}};
//   CNationMenuDlg menu(pParent, kEnemyMenu, kRows, nNation);
//   if (menu.DoModal() == kOk) menu.m_order(doc, stage);
//
// The order itself waits until the menu has closed: what it tells is shown on the screen behind.
#pragma once

#include <functional>
#include <span>

#include "diplomacy/nation_menus_layout.h"
#include "ui/picture_window.h"

class CKavrelDoc;
class CStage;

using CNationOrder = std::function<void(CKavrelDoc& doc, CStage& stage)>;

struct CMenuRow {
  bool (*pIsPossible)(CKavrelDoc& doc, int nNation) = nullptr;  // null: an empty place
  // What else the player has to decide. Empty: he has thought better of it, and the menu stays.
  CNationOrder (*pChoose)(CWnd& parent, int nNation) = nullptr;
};

class CNationMenuDlg : public CPictureDialog {
 public:
  CNationMenuDlg(CWnd* pParent, const CNationMenuLayout& layout, std::span<const CMenuRow> rows, int nNation);

  CNationOrder m_order;

  void OnFirstIdle() override { PutCursorOnFirst(); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  static constexpr int kFirstRow = kFirstControl;

  const std::span<const CMenuRow> m_rows;
  const int m_nNation;
};
