/*
 * Builds the texts for the chassis sheet, its weapon list and the list of all chassis. Stock is
 * shown as a number only where production makes it meaningful; otherwise dashes take its place, so
 * that they can be told from a stock of zero.
 */
#include "info/chassis_data.h"

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "doc/kavrel_doc.h"
#include "info/land_data.h"
#include "platform/text.h"

namespace {
constexpr const char* kNoStock = "------";

// Narrower than elsewhere: "0.5", but "2" for 2.5.
std::string GetIronText(const CChassis& chassis) {
  return chassis.m_nIron < 10 ? Format("%1.1f", chassis.m_nIron / 10.0) : std::to_string(chassis.m_nIron / 10);
}
}  // namespace

std::string GetChassisStockText(const CChassis& chassis) {
  return ActiveDoc().GetLandArray().IsChassisInProduction(&chassis) ? std::to_string(chassis.m_nStock) : kNoStock;
}

CListRow GetChassisWeaponRow(const CLand& land) {
  // The stock needs both conditions: a weapon of the other side, or one that can't be
  // mass-produced, gets dashes.
  return {{land.m_strName, LandKindNames[land.m_nKind], GetLandStateText(land),
           land.IsAxis() && land.IsMassProducible() ? std::to_string(land.m_nStock) : kNoStock}};
}

CListRow GetChassisRow(const CChassis& chassis) {
  const bool bInProduction = ActiveDoc().GetLandArray().IsChassisInProduction(&chassis);
  return {{chassis.m_strName, FormatTenths(chassis.m_nCost), GetIronText(chassis), GetChassisStockText(chassis),
           MarkText(bInProduction)}};
}
