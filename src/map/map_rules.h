// What the maps show, and how: the rules behind their layers. Both maps follow them, drawing is left to map_drawing.h.
#pragma once

#include <optional>

#include "doc/work/map_display_work.h"

class CBase;
class CBasePoint;
class CForce;
class CKavrelDoc;

// ---- marks; each answer is a row of its sheet in map_marks_layout.h

inline constexpr int kOutOfReach = 3;

// While a destination is being picked, bases that can't be chosen are dark.
int GetBaseMarkRow(CKavrelDoc& doc, const CBase& base);
// nSetting as kSubMarks; -1: none.
int GetSubMarkRow(const CBase& base, int nSetting);

bool IsForceShown(const CForce& force, EMap map);
int GetForceMarkRow(const CForce& force);

// An enemy below the player's own looks out from behind.
inline constexpr CPoint kCoveredEnemyShift{7, -6};
// The detected enemy at sea whose mark is clicked there; null: there is none, or a base is nearer.
const CBasePoint* FindClickedEnemy(CKavrelDoc& doc, CPoint at);

// None for bases without an airfield, and for those of others.
std::optional<int> GetAirfieldMarkRow(const CBase& base);

// ---- switches

inline bool IsDistribution(EMapLayer layer) {
  return layer >= kLayerAirReadyUsed && layer <= kLayerShipsSurfaceSubmarines;
}
// Turns it on or off. Another distribution gives way.
void ToggleMapLayer(CKavrelDoc& doc, EMap map, EMapLayer layer);
bool IsAnyMapLayerOn(CKavrelDoc& doc, EMap map);
void ClearMapLayers(CKavrelDoc& doc);
