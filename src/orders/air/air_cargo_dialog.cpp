/*
 * Gives the cargo's rows an amount field each and passes what is entered to CAirCargo, which has
 * the last word on the amount. Weights, stocks and the load are not kept here but read from the
 * cargo whenever DrawContents runs.
 */
#include "orders/air/air_cargo_dialog.h"

#include "orders/air/air_cargo_layout.h"
#include "ui/cells.h"

namespace {
constexpr CSpot kSpots[] = {{kCancel, kAirCargoCancel}, {kOk, kAirCargoOk}};
constexpr int kFirstAmount = kFirstControl;

// The field takes the last column of its table: 3 for troops, 2 for materials.
constexpr CCellLayout GetField(int nRow) {
  return nRow < CAirCargo::kFirstMaterial ? AirCargoTroops(nRow, 3)
                                          : AirCargoMaterial(nRow - CAirCargo::kFirstMaterial, 2);
}
}  // namespace

CAirCargoDlg::CAirCargoDlg(CWnd* pParent, CAirCargo& cargo)
    : CPictureDialog(pParent, cargo.IsDrop() ? "空挺部隊" : "空輸物資", "airorg4.bmp", kAirCargoSize, kSpots),
      m_cargo(cargo) {}

bool CAirCargoDlg::OnInitDialog() {
  for (int i = 0; i < CAirCargo::kRows; ++i) {
    m_aAmounts[i].Create(*this, kFirstAmount + i, GetField(i).place, [this, i](int nAmount) {
      m_cargo.SetAmount(i, nAmount);
      // The field shows what the cargo accepted, which may be less than was entered, and the
      // redraw brings the load up to date.
      m_aAmounts[i].ShowAmount(m_cargo.GetAmount(i));
      Invalidate();
    });
    m_aAmounts[i].ShowAmount(0);
    m_aAmounts[i].EnableWindow(m_cargo.CanChoose(i));
  }
  m_aAmounts[m_cargo.IsDrop() ? CAirCargo::kParatroops : CAirCargo::kInfantry].SetFocus();
  // False tells the dialog code that the focus has been set here.
  return false;
}

void CAirCargoDlg::DrawContents(CCanvas& canvas) {
  // The background bears the title for ordinary cargo; the one for a drop is kept below the
  // visible part and copied over it.
  if (m_cargo.IsDrop()) canvas.Draw(GetBackground(), kAirCargoDropTitle, kAirCargoTitle.TopLeft());
  const auto write = [&](const CCellLayout& cell, int n) {
    canvas.Text(cell.place, std::to_string(n), FontGothic14, kWhite, cell.align);
  };
  for (int i = 0; i < CAirCargo::kFirstMaterial; ++i) {
    write(AirCargoTroops(i, 0), m_cargo.GetWeight(i));
    write(AirCargoTroops(i, 1), m_cargo.GetReady(i));
    write(AirCargoTroops(i, 2), m_cargo.GetUsed(i));
  }
  for (int i = 0; i < kMaterialCount; ++i) {
    write(AirCargoMaterial(i, 0), m_cargo.GetReady(CAirCargo::MaterialRow(i)));
    write(AirCargoMaterial(i, 1), m_cargo.GetUsed(CAirCargo::MaterialRow(i)));
  }
  DrawCells(canvas, kAirCargoLoad, {std::to_string(m_cargo.GetCapacity()), std::to_string(m_cargo.GetLoad())});
}
