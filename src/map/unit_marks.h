// Which units both maps show, and with which mark: each answer is a row of its sheet in map_marks_layout.h.
#pragma once

#include <optional>

#include "doc/map_kind.h"

class CBase;
class CForce;
class CKavrelDoc;

// While a destination is being picked, bases that can't be chosen are dark.
int GetBaseMarkRow(CKavrelDoc& doc, const CBase& base);
// nSetting as kSubMarks; -1: none.
int GetSubMarkRow(const CBase& base, int nSetting);

bool IsForceShown(const CForce& force, EMap map);
int GetForceMarkRow(const CForce& force);

// None for bases without an airfield, and for those of others.
std::optional<int> GetAirfieldMarkRow(const CBase& base);
