/*
 * Fills the lists of the four production screens: GetTypeRow turns one type into a row of cells,
 * and PassesFilter decides whether the chosen filter lets a type through. Each row first gets the
 * type's order from the industry and hands it to GetCostCell with the costs. Cells have no names,
 * only their position, so every type of a screen must yield the same number in the same order. The
 * aircraft screen also switches between navy and army.
 */
#include "production/product_views.h"

#include "data/forces/air_texts.h"
#include "data/forces/land_texts.h"
#include "info/engine_data.h"
#include "platform/text.h"
#include "ui/cells.h"

// ---- aircraft

CAirProductView::CAirProductView(const CScreenEntry& entry) : CProductView(entry, "product4a.bmp", kAirProductScreen) {}

bool CAirProductView::IsSpotSelected(int nSpot) const { return nSpot == (m_industry.IsNavy() ? kNavy : kArmy); }

// The side is changed before the base class handles the spot. The first type is selected only
// afterwards, since the old selection belonged to the list as it was before. The cursor moves to
// the produce button only if that is enabled for the new selection.
void CAirProductView::OnSpot(int nSpot) {
  const bool bSide = nSpot == kNavy || nSpot == kArmy;
  if (bSide) m_industry.ChooseSide(nSpot == kNavy);
  CProductView::OnSpot(nSpot);
  if (!bSide) return;
  SelectFirst();
  m_pTypes->SetFocus();
  if (IsSpotEnabled(kProduce)) PutCursorOn(kProduce);
}

int CAirProductView::GetSpotAfterPattern() const {
  // With the navy shown and the army's pattern still due, the way leads to the army's side; in all
  // other cases to the end of the phase.
  return m_industry.IsNavy() && m_industry.IsArmyPatternDue() ? kArmy : kEndPhase;
}

CListRow CAirProductView::GetTypeRow(CAir& air) const {
  constexpr const char* kBombing[] = {"水平", "緩降", "急降"};
  const CProductionOrder order = m_industry.GetOrder(air);
  CListRow row{{air.m_strName, AirRoleNames[air.m_nRole], AirBasingNames[air.m_nBasing],
                std::to_string(air.m_nLaunchLevel), FullWidth(air.m_nEngines)}};
  for (const int n : {air.m_nSpeed, air.m_nTurning, air.m_nDefence, air.m_nFailureRate, air.m_nFixedAirFire,
                      air.m_nFixedStrafing, air.m_nTurningAirFire})
    row.aCells.emplace_back(std::to_string(n));
  row.aCells.insert(
      row.aCells.end(),
      {MarkText(air.m_bNight), MarkText(air.m_bHighAltitude), kBombing[air.m_nBombingType],
       GetCostCell(order, kNeedManHours, air.m_nManHours), GetCostCell(order, kNeedIron, air.m_nIron),
       GetCostCell(order, kNeedAluminium, air.m_nAluminium), GetCostCell(order, kNeedAmmunition, air.m_nAmmunition)});
  // Both branches add three cells, so that the last one keeps its column for an aircraft without
  // an engine. The engine's iron is asked for under the same need as the aircraft's own, because
  // an order has one iron store for both.
  if (const CEngine* pEngine = air.m_pEngine)
    row.aCells.insert(row.aCells.end(),
                      {pEngine->m_strName, GetCostCell(order, kNeedPartManHours, pEngine->m_nManHours),
                       GetCostCell(order, kNeedIron, pEngine->m_nIron)});
  else
    row.aCells.insert(row.aCells.end(), {"--------", "-.-", "-.-"});
  row.aCells.emplace_back(GetMadeText(air.m_nTurnProduction));
  return row;
}

// ---- engines

CEngineProductView::CEngineProductView(const CScreenEntry& entry)
    : CProductView(entry, "product4c.bmp", kEngineProductScreen) {}

bool CEngineProductView::PassesFilter(const CEngine& engine, int nFilter) const {
  // Filter 0 lets everything through; the others are makers counted from 1, so filter 3 stands for
  // maker 2.
  return nFilter == 0 || engine.m_nMaker == nFilter - 1;
}

// Here the engine is itself the product, so its man-hours come under kNeedManHours and not under
// kNeedPartManHours as in an aircraft's row.
CListRow CEngineProductView::GetTypeRow(CEngine& engine) const {
  const CProductionOrder order = m_industry.GetOrder(engine);
  return {{engine.m_strName, EngineKindShortNames[engine.m_nKind], EngineMakerNames[engine.m_nMaker],
           Format("%d%%", engine.m_nCompletion), GetCostCell(order, kNeedManHours, engine.m_nManHours),
           GetCostCell(order, kNeedIron, engine.m_nIron), GetMadeText(engine.m_nProducedThisTurn)}};
}

// ---- land weapons

CLandProductView::CLandProductView(const CScreenEntry& entry)
    : CProductView(entry, "product5a.bmp", kLandProductScreen) {}

bool CLandProductView::PassesFilter(const CLand& land, int nFilter) const {
  // Indexed by the filter, which must be from 0 to 3. The -1 only fills the place of filter 0,
  // which passes before the table is read.
  constexpr int kKindOf[] = {-1, CLand::kVehicles, CLand::kGuns, CLand::kRear};
  return nFilter == 0 || land.m_nKind == kKindOf[nFilter];
}

CListRow CLandProductView::GetTypeRow(CLand& land) const {
  constexpr const char* kForms[] = {"回転", "固定", "他"};
  const CProductionOrder order = m_industry.GetOrder(land);
  CListRow row{{land.m_strName, LandKindNames[land.m_nKind], kForms[land.m_nForm]}};
  for (const int n :
       {land.m_nAntiArmourFire, land.m_nAntiUnitFire, land.m_nStrafingFire, land.m_nCloseCombat, land.m_nAntiAirFire,
        land.m_nGuardStrength, land.m_nGunRange, land.m_nDurability, land.m_nCrossCountry, land.m_nBreakdownRate})
    row.aCells.emplace_back(std::to_string(n));
  // The horses don't go through GetCostCell, so their colour is chosen here: red if the store
  // lacks the horses for even a single one.
  row.aCells.insert(
      row.aCells.end(),
      {FormatTenths(land.m_nLightOilUse), std::to_string(land.m_nAirCost), std::to_string(land.m_nSeaCost),
       GetCostCell(order, kNeedManHours, land.m_nManHours), GetCostCell(order, kNeedIron, land.m_nIron),
       CListCell(std::to_string(land.m_nHorses), order.IsShort(kNeedHorses) ? kRed : kWhite)});
  // Three cells in either case, as with the engines of aircraft.
  if (const CChassis* pChassis = land.m_pChassis)
    row.aCells.insert(row.aCells.end(), {pChassis->m_strName, GetCostCell(order, kNeedPartManHours, pChassis->m_nCost),
                                         GetCostCell(order, kNeedIron, pChassis->m_nIron)});
  else
    row.aCells.insert(row.aCells.end(), {"------------", "---", "---"});
  row.aCells.emplace_back(GetMadeText(land.m_nTurnProduction));
  return row;
}

// ---- chassis

CChassisProductView::CChassisProductView(const CScreenEntry& entry)
    : CProductView(entry, "product5c.bmp", kChassisProductScreen) {}

// The man-hours of a chassis are in m_nCost.
CListRow CChassisProductView::GetTypeRow(CChassis& chassis) const {
  const CProductionOrder order = m_industry.GetOrder(chassis);
  return {{chassis.m_strName, GetCostCell(order, kNeedManHours, chassis.m_nCost),
           GetCostCell(order, kNeedIron, chassis.m_nIron), GetMadeText(chassis.m_nOrdered)}};
}
