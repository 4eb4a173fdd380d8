// "movelist1.bmp": the regular transports. To the right stand both bases of a leg, as when materials are moved.
#pragma once

#include "orders/logistics/material_move_layout.h"
#include "orders/logistics/material_rows_layout.h"
#include "ui/list_layout.h"

// The bitmap is 555 high but the window 505: the strip below holds the lit and disabled pictures
// of the buttons.
inline constexpr CSize kTransportListSize{783, 505};
inline constexpr CRect kTransportRoutes{12, 73, 238, 208}, kTransportLegs{11, 292, 237, 488};
inline constexpr CColumn kTransportColumns[] = {{2, 208}};

// Rectangles of the material move window shift by this much: one at left 100, top 100 comes to
// 369, 77 here.
inline constexpr CPoint kTransportEndsMoved{269, -23};
constexpr CRect OnTransportList(const CRect& ofMaterialMove) {
  return ofMaterialMove.Moved(kTransportEndsMoved.x, kTransportEndsMoved.y);
}
constexpr CRect TransportListCell(int nColumn, int nMaterial) {
  return OnTransportList(MaterialMoveCell(nColumn, nMaterial));
}

struct CTransportEndLayout {
  CRect name;
  std::array<CCellLayout, 11> facts;
  int nReadyColumn, nUsedColumn;
};
// The facts are given in coordinates of this window and don't pass through OnTransportList, so a
// change of kTransportEndsMoved leaves them where they are.
inline constexpr CTransportEndLayout kTransportEnds[] = {
    {OnTransportList(kMaterialMoveSource), BaseFactsAt(324, 293), kMoveSourceReady, kMoveSourceUsed},
    {OnTransportList(kMaterialMoveTarget), BaseFactsAt(593, 293), kMoveTargetReady, kMoveTargetUsed}};

inline constexpr CSpotLayout kTransportLoad{.place = {393, 480, 531, 505}, .lit = {0, 505}};
// In the strip the disabled picture lies one button height below the lit one: 505 + 25 = 530. The
// lit ones stand side by side, so a new width moves those after it: 0, 138, 276, 276 + 108 = 384.
inline constexpr CSpotLayout kTransportSave{.place = {531, 480, 669, 505}, .lit = {138, 505}, .disabled = {138, 530}};
inline constexpr CSpotLayout kTransportListClose{.place = {675, 480, 783, 505}, .lit = {276, 505}};
inline constexpr CSpotLayout kTransportRename{.place = {145, 215, 243, 234}, .lit = {384, 505}, .disabled = {384, 524}};
inline constexpr CSpotLayout kTransportDelete{.place = {145, 240, 243, 259}, .lit = {482, 505}, .disabled = {482, 524}};
inline constexpr CSpotLayout kTransportDeleteLeg{
    .place = {244, 474, 342, 493}, .lit = {580, 505}, .disabled = {580, 524}};
