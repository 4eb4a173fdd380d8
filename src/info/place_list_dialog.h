// Lists of what lies somewhere, with the place of the selected row marked on a map of the theatre. The rows follow
// every change; their menus open the data windows of bases and ships.
//
//   class CClassShipListDlg : public CPlaceListDlg {
//     int CollectRows() override { return (m_ships = ...).GetSize(); }
//     CListRow GetRow(int i) const override { return {{m_ships[i]->GetName(), ...}}; }
//     CShip* GetShip(int i) const override { return m_ships[i]; }
//   };
//   CClassShipListDlg(this, type).RunOver(*this);   // from the sheet of the class
#pragma once

#include "info/place_list_layout.h"
#include "ui/info_frame.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CBase;
class CBasePoint;
class CShip;
class CSheetView;

CPoint GetMapPlace(const CBasePoint* pPoint);  // unset for null
CPoint PlaceOnSmallMap(const CRect& map, CPoint at);
// Crosses the place on a small map of the theatre that fills the rectangle.
void MarkPlace(CCanvas& canvas, const CRect& map, CPoint at);
// Its base, or its force and whether that lies in port.
std::string DescribeShipPlace(const CShip& ship);

class CPlaceListDlg : public CPictureDialog, public CInfoView {
 public:
  // One of the spots is kCancel. The layout must outlive the dialog.
  CPlaceListDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, std::string strTitle,
                std::span<const CSpot> spots, std::span<const CColumn> columns,
                const CPlaceListLayout& layout = kPlaceList);

  virtual int CollectRows() = 0;  // anew; returns their number
  virtual CListRow GetRow(int i) const = 0;
  // What the row stands for. Neither: it has no place, and a menu of its own or none.
  virtual CBase* GetBase(int /*i*/) const { return nullptr; }
  virtual CShip* GetShip(int /*i*/) const { return nullptr; }
  virtual CActionMenu GetPlacelessMenu() { return {}; }

  // From the menu, or from a sheet, which is held meanwhile. Then the record is shown for which the player has closed
  // the list.
  void Run();
  void RunOver(CSheetView& sheet);

  void RefreshAll() override;
  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void OnNotice(int nId, ENotice notice) override;
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CPictureDialog::OnStep(step);
  }
  void DrawContents(CCanvas& canvas) override;

 protected:
  CNotifyListBox m_list;

 private:
  template <class Record>
  CActionMenu OfferRecord(Record& record, void (*show)(Record&));
  CActionMenu GetRowMenu(int i);

  const CPlaceListLayout& m_layout;
  std::string m_strTitle;
  std::vector<CColumn> m_aColumns;
  std::function<void()> m_showAfterwards;
};
