// The sheet of a ship class.
#include "data/forces/ship_array.h"
#include "editor/edit_record.h"
#include "info/class_data.h"
#include "info/class_data_layout.h"
#include "info/class_list_window.h"
#include "info/class_ships_dialog.h"
#include "info/info_windows.h"
#include "platform/desktop.h"
#include "ui/settings.h"
#include "ui/sheet_view.h"
#include "ui/symbols.h"
#include "ui/type_portrait.h"

namespace {

// kSister has to stay last: the ids that follow it belong to the further rows of sisters.
enum { kHistory = kFirstControl, kShips, kSister };  // and the other sisters

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots = {{kHistory, kClassDataHistory},
                               {kShips, kClassDataShips},
                               {kPreviousRecord, kClassDataPrevious},
                               {kNextRecord, kClassDataNext},
                               {kCloseSheet, kClassDataClose}};
  // Every row gets its spot in advance, since the spots are fixed when the view is made.
  // IsSpotEnabled refuses those without a sister.
  for (int i = 0; i < CClass::kRefits; ++i) aSpots.push_back({kSister + i, {.place = ClassSisterRow(i)}, true});
  return aSpots;
}

// Shows one class and moves on to its sisters or neighbours. All ways to another class lead
// through SetClass; what Refresh works out there, the sisters and whether ships may be listed, is
// then used for spots, menus, keys and drawing.
class CClassDataView : public CSheetView {
 public:
  CClassDataView() : CSheetView("clsdat1.bmp", MakeSpots()) {}

  void SetClass(CClass* pClass) {
    // Null is allowed, so callers can pass on a neighbour or sister without testing it.
    // CanChangeRecord comes last and is asked only when the class would really change.
    if (!pClass || pClass == m_pClass || !CanChangeRecord()) return;
    m_pClass = pClass;
    // Loaded here and not in Refresh, so a refresh of the same class keeps the picture it has.
    m_picture = LoadTypePicture("clsbg1.bmp", "cls%d.bmp", pClass->m_nGraphic);
    Refresh();
  }

  void Refresh() override {
    if (m_pClass.HasGone()) GetTopWindow()->PostClose();
    if (!m_pClass) return;
    m_aSisters = GetSisterRows(*m_pClass);
    // Kept, because finding out means searching the ships, while spots and keys need the answer
    // often.
    m_bHasShips = CanListShips(*m_pClass);
    Invalidate();
  }
  void EditShown() override {
    if (m_pClass) EditRecord(*m_pClass);
  }
  void OnStepRecord(int nBy) override { SetClass(GetNeighbourClass(m_pClass, nBy)); }

  bool IsSpotEnabled(int nSpot) const override {
    // Closing has to work even while no class is shown; everything after this depends on one.
    if (nSpot == kCloseSheet) return true;
    if (nSpot >= kSister && nSpot < kSister + CClass::kRefits) return GetSister(nSpot);
    return m_pClass && (nSpot != kShips || m_bHasShips);
  }
  void OnSpot(int nSpot) override {
    if (nSpot == kHistory) ShowClassHistory(*m_pClass);
    if (nSpot == kShips) CClassShipListDlg(this, *m_pClass).RunOver(*this);
  }
  void OnSpotDoubleClick(int nSpot) override {
    // A double click on a sister goes to her sheet; any other spot is left to the base class.
    GetSister(nSpot) ? SetClass(GetSister(nSpot)) : CSheetView::OnSpotDoubleClick(nSpot);
  }
  CActionMenu GetMenuAt(CPoint at) override {
    // Only rows with a sister have a menu, which keeps the class itself, so a later refresh
    // doesn't change its target.
    for (int i = 0; i < m_aSisters.GetSize(); ++i)
      if (CClass* pSister = m_aSisters[i]; ClassSisterRow(i).Contains(at))
        return RecordMenu(pSister->m_strName, [=, this] { SetClass(pSister); });
    return {};
  }
  bool OnKeyDown(const CKeyPress& key) override {
    // The function keys have consecutive codes, so F8 is seven after F1. F8 steps back, F9
    // forward, and F11 lists the ships; without ships to list, F11 goes on to the base class.
    constexpr int kF8 = kKeyF1 + 7, kF9 = kF8 + 1, kF11 = kF8 + 3;
    if (key.nKey == kF8 || key.nKey == kF9)
      OnStepRecord(key.nKey == kF9 ? 1 : -1);
    else if (key.nKey == kF11 && m_bHasShips)
      CClassShipListDlg(this, *m_pClass).RunOver(*this);
    else
      return CSheetView::OnKeyDown(key);
    return true;
  }

  void DrawContents(CCanvas& canvas) override {
    if (!m_pClass) return;
    const CClass& type = *m_pClass;
    canvas.Draw(m_picture, kClassDataPicture);
    DrawSign(canvas, kClassDataFlag, kNationFlags, NationFlagRow(type.m_nNationality));
    canvas.Text(kClassDataName, type.m_strName, FontGothic16, kYellow);
    DrawCells(canvas, kClassDataCells, GetClassFacts(type));
    // The bar needs a full length above zero. Classes without development, or without required
    // points, get a grey field instead.
    if (type.m_nCategory != CClass::kNoDevelopment && type.m_nRequiredPoints > 0)
      canvas.Gauge(kClassDataGauge, type.m_nRequiredPoints, type.m_nPoints);
    else
      canvas.Fill(kClassDataGauge, kGrey);
    for (int i = 0; i < CClass::kWeaponSlots; ++i) {
      const CClass::CWeaponSlot& slot = type.m_aWeapons[i];
      const int nDown = i * kClassWeaponStep;
      // A part of the canvas moved down by the row's offset lets the cells of the first row serve
      // for every slot.
      CCanvas row = canvas.GetPart(GetClientRect().Moved(0, nDown));
      DrawCells(row, kClassWeaponCells, GetClassWeapon(type, i));
      // A class has fired nothing, so all its salvos count as left and none is dark.
      DrawSalvos(row, kClassSalvos.TopLeft(), slot.m_nWeapon, slot.m_nSalvos, slot.m_nSalvos);
    }
    for (int i = 0; i < m_aSisters.GetSize(); ++i) {
      CCanvas row = canvas.GetPart(GetClientRect().Moved(0, ClassSisterRow(i).top));
      // Negative when the shown class can't be refitted to this sister; the last cell then stays
      // empty.
      const int nRefit = type.FindRefitSlot(m_aSisters[i]);
      DrawCells(row, kClassSisterCells,
                {m_aSisters[i]->m_strName, ShipTypeTable[m_aSisters[i]->m_nType].pszShortName,
                 nRefit < 0 ? "" : RefitKindNames[type.m_aRefits[nRefit].m_nKind]});
    }
  }

 private:
  CClass* GetSister(int nSpot) const { return m_aSisters.GetAt(nSpot - kSister); }

  CRef<CClass> m_pClass;
  CPicture m_picture;
  CClassArray m_aSisters;
  // False until a class is set, which keeps F11 from listing the ships of none.
  bool m_bHasShips = false;
};

}  // namespace

void ShowClassData(CClass& type) {
  // One window for all classes, made on the first call; later calls change the class it shows.
  static CInfoWindow<CClassDataView> window("艦型データ", CLASSDATAFRAME, kClassDataSize);
  window.Open(*Desktop().GetMainWindow()).SetClass(&type);
}
