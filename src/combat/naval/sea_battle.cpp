/*
 * Sets up a side of a battle, counts its losses, and carries a volley through to its end.
 * ResolveVolley gathers the fire on the target, tells the player of each weapon, draws the hits
 * and hands them to CShipHits, which the screen may play out.
 */
#include "combat/naval/sea_battle.h"

#include "combat/naval/fire_rules.h"
#include "data/forces/force.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

// The line and the totals are built from the member ships, so ships must stay declared ahead of
// them.
CBattleSide::CBattleSide(CForce& force, EBattleLine place, bool bSubmerged)
    : pForce(&force),
      ships(force.GetShips().CopySortedByClass()),
      line(ships, place, bSubmerged),
      bUsShips(ships.HasAmericanShip()),
      nFullSteps(ships.GetTotalSteps()) {
  lost.AddShipsCoarse(ships);
}

int CBattleSide::GetLossPercent() const {
  // 13 of 40 steps lost are 32.5 percent, given as 33. A side that began without steps has lost 0.
  return nFullSteps > 0 ? static_cast<int>((nFullSteps - GetSteps()) * 100.0 / nFullSteps + 0.5) : 0;
}

void CBattleSide::Remove(CShip& ship) {
  ships.Remove(&ship);
  line.Remove(ship);
}

// Call it once: a second call would subtract the survivors again.
void CBattleSide::CountLosses() {
  CShipTotal left;
  left.AddShipsCoarse(ships);
  lost.Subtract(left);
}

static ECheckFlag GetTraceTopic(const CHitScene& scene) {
  return scene.place == CHitScene::kSeaBattle  ? CF_SEA_BATTLE
         : scene.place == CHitScene::kOffCoast ? CF_SHIP_CANNON_CHECK
                                               : CF_SS_BATTLE;
}

int ResolveVolley(CKavrelDoc& doc, CSeaBattleScreen& screen, CShip& target, const CVolley& volley) {
  CFireData fire;
  volley.fire.CollectFireOn(&target, fire);
  screen.MarkTarget(&target);
  for (const CFireData::CShots& shots : fire.m_shots) {
    std::string strRate;
    // Called for its text alone; the number is asked for again, without text, when the hits are
    // drawn.
    volley.getHitRate(shots.nWeapon, &strRate);
    const std::string strShells =
        Format("\r\n%s×%d発%s", GetShellName(shots.nWeapon), shots.nShells, volley.pszArrival);
    screen.ShowMessage(target.GetTypePrefixedName() + "に" + strShells + strRate, volley.nPlace);
  }
  DrawHits(doc, fire, volley.nKey, [&](int nWeapon) { return volley.getHitRate(nWeapon, nullptr); });
  for (const CFireData::CShots& shots : fire.m_shots)
    TraceFor<kVolleyHits>(GetTraceTopic(volley.scene), NavalWeaponTable[shots.nWeapon].pszName, shots.nHitRate,
                          shots.nShells, shots.nHits);
  CShipHits hits(doc, target, fire, volley.munition, volley.scene.place == CHitScene::kInHarbour);
  screen.ShowHits(hits, volley.scene);
  // The default ShowHits resolves nothing, and HasSunk below needs the final state. If the screen
  // has finished the hits already, this does nothing.
  hits.Finish();
  screen.MarkTarget(nullptr);
  return hits.HasSunk() ? hits.GetSinkEvent() : 0;
}
