// The data sheet of a chassis, with the land weapons that are built on it.
#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "editor/edit_record.h"
#include "info/chassis_data.h"
#include "info/chassis_data_layout.h"
#include "info/chassis_list_window.h"
#include "info/info_windows.h"
#include "platform/desktop.h"
#include "platform/menu.h"
#include "platform/text.h"
#include "ui/settings.h"
#include "ui/sheet_view.h"

namespace {

constexpr int kWeapons = kFirstControl;
constexpr CSpot kSpots[] = {{kCloseSheet, kChassisDataClose}};

// Shows one chassis at a time. SetChassis changes the record, and Refresh fetches its weapons
// again; the list reads them through m_weapons whenever it needs a row.
class CChassisDataView : public CSheetView {
 public:
  CChassisDataView() : CSheetView("chasdat1.bmp", kSpots) {}

  void SetChassis(CChassis& chassis) {
    // Choosing the shown chassis again does nothing, not even scroll. CanChangeRecord is asked
    // only for a real change and can refuse it, in which case the old chassis stays.
    if (&chassis == m_pChassis || !CanChangeRecord()) return;
    m_pChassis = &chassis;
    Refresh();
    // The position in the old chassis's list means nothing for the new one.
    m_list.SetTopIndex(0);
  }

  void OnInitialUpdate() override {
    // The index goes straight into m_weapons, so the list may never hold more rows than that
    // array.
    m_list.getRow = [this](int i) { return GetChassisWeaponRow(*m_weapons[i]); };
    m_list.getMenu = [this](int i) {
      CLand* const pLand = m_weapons[i];
      // The action keeps the pointer to the weapon rather than its index, so refilling the list
      // can't turn it to another weapon.
      return CActionMenu{{EscapeMnemonic(pLand->m_strName) + "の表示(&L)", [=] { ShowLandData(*pLand); }}};
    };
    m_list.Create(*this, kWeapons, kChassisWeapons, kChassisWeaponColumns, 3);
  }
  void Refresh() override {
    // The close is only posted, so the rest of Refresh still runs.
    if (m_pChassis.HasGone()) GetTopWindow()->PostClose();
    // Without a chassis an empty array takes the place of the old one, and the list shows nothing.
    m_weapons = m_pChassis ? ActiveDoc().GetLandArray().GetTypesOnChassis(m_pChassis) : CLandArray();
    m_list.Refill(m_weapons.GetSize());
    Invalidate();
  }
  void EditShown() override {
    if (m_pChassis) EditRecord(*m_pChassis);
  }
  void OnStepRecord(int nBy) override {
    // Stepping goes through SetChassis too, so the same checks apply as when the sheet is opened.
    if (CChassis* pNeighbour = GetNeighbourChassis(m_pChassis, nBy)) SetChassis(*pNeighbour);
  }

  void DrawContents(CCanvas& canvas) override {
    if (!m_pChassis) return;
    canvas.Text(kChassisDataTitle, m_pChassis->m_strName, FontGothic16, kYellow);
    DrawCells(canvas, kChassisDataCells,
              {FormatTenths(m_pChassis->m_nCost), FormatTenths(m_pChassis->m_nIron), GetChassisStockText(*m_pChassis)});
  }

 private:
  CRef<CChassis> m_pChassis;
  CLandArray m_weapons;
  CNotifyListBox m_list;
};

}  // namespace

void ShowChassisData(CChassis& chassis) {
  // The window is made on the first call and then kept: showing another chassis changes the sheet
  // that is there instead of adding a second one.
  static CInfoWindow<CChassisDataView> window("シャーシデータ", CHASSISDATAFRAME, kChassisDataSize);
  window.Open(*Desktop().GetMainWindow()).SetChassis(chassis);
}
