/*
 * Picks from a list the other classes that share a given class's hull record.
 */
#include "data/forces/ship_class.h"
#include "platform/text.h"

CClassArray CClassArray::GetSisterClasses(const CClass& shipClass) const {
  return Selected(*this, [&](const CClass& other) {
    return &other != &shipClass && other.m_pBody && other.m_pBody == shipClass.m_pBody;
  });
}

// ---- development
