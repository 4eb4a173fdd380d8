/*
 * Carries out an attack by midget submarines on the ships in a port. The version for a force
 * collects the targets and calls the other one, which builds the fire, has it plotted, fills in
 * what was left open, shares it out and resolves the targets in random order. Plotting and sharing
 * use one rate without the size of a target, while each volley is resolved with the target's own
 * rate. If nothing is fired, no ship is touched and the force's operation isn't marked as done.
 */
#include "combat/naval/harbour_attack.h"

#include "combat/naval/fire_rules.h"
#include "combat/naval/ship_loss.h"
#include "combat/ship_targets.h"
#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

void CStage::RaidHarbour(const CForce&, const std::function<void(CSeaBattleScreen&)>& attack) {
  // The screen lives only for this call, so the attack must not keep a reference to it.
  CSeaBattleScreen nothing;
  attack(nothing);
}

CShipArray GetHarbourTargets(CKavrelDoc& doc, const CBase& port) {
  const CShipArray ships = doc.GetShipArray().GetShipsAtBase(port);
  // Without this setting all ships at the base are targets.
  return doc.GetSinarioHeader().IsOn(kSetSettleOnBottom) ? ships.GetSurvivingShips() : ships;
}

int GetPortTorpedoHitRate(CKavrelDoc& doc, const CBase& port, const CShip* pTarget, std::string* pText) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  CExplainedRate rate("魚雷基本命中率:", header.GetSubmarineTorpedoBaseRate(kSideJapan), pText);
  if (!port.m_bOffMap && SpoilsAim(doc.GetWeather().GetWeatherAt(port))) rate.Apply("悪天候により", kSpoiltAim);
  rate.Apply("科学技術により", doc.GetTechnologyArray().GetFactor(kSideJapan, kEffectTorpedoHits));
  // Ships in port get the fixed factor for lying still, whatever their speed.
  rate.Apply("速力修正 ", kLyingStillFactor);
  if (pTarget) rate.Apply("サイズ修正 ", GetSizeFactor(*pTarget));
  if (header.m_bWrenUsable) rate.Apply("ミソサザイにより", 1.2);
  const int nRate = rate.Finish();
  Trace<kHarbourRate>(pTarget, nRate);
  return nRate;
}

bool AttackHarbour(CKavrelDoc& doc, const CShipArray& carriers, CBase& port, const CShipArray& targets,
                   CSeaBattleScreen& screen) {
  CFireList fire;
  BuildMidgetSubmarines(carriers, fire);
  CFirePlot plot{.kind = kPlotMidgets, .pFire = &fire, .pEnemies = &targets, .pBase = &port};
  // The guns are counted twice: first so that nobody is asked about an empty plot, then because
  // the plot may have come back empty.
  if (TraceIf<kHarbourNothing>(fire.GetTotalGuns() == 0) || !screen.PlotFire(plot) || fire.GetTotalGuns() == 0)
    return false;
  const int nHitRate = GetPortTorpedoHitRate(doc, port, nullptr);
  for (CFireList::CEntry& entry : fire.m_entries) {
    if (entry.nGuns == 0) continue;
    // The target type comes first, since the choice of concentration takes it into account.
    if (entry.nTargetType == kStrikeAny) entry.nTargetType = ChooseAutoTargetType(targets, entry.nWeapon);
    if (entry.nConcentration == kAutoConcentration)
      entry.nConcentration = ChooseConcentration(targets, entry.nWeapon, entry.nTargetType, entry.nGuns, nHitRate);
    Trace<kHarbourPlot>(NavalWeaponTable[entry.nWeapon].pszName, TorpedoTargetNames[entry.nTargetType],
                        ConcentrationNames[entry.nConcentration]);
  }
  Trace<kTorpedoGuns>(fire);
  ShareFire(fire, targets, kUnderwaterAttack, [=](int) { return nHitRate; });
  std::string strShots;
  fire.DescribeShots(strShots);
  screen.ShowMessage(strShots + "発射！");

  const CHitScene scene{.place = port.m_bOffMap ? CHitScene::kInDistantHarbour : CHitScene::kInHarbour,
                        .nWeather = doc.GetWeather().GetWeatherAt(port)};
  // Collected after ShareFire, which has spread the shots over the targets.
  CShipArray hit = fire.CollectTargets();
  while (CShip* const pTarget = hit.TakeRandomShip()) {
    const auto getHitRate = [&](int, std::string* pText) -> double {
      const int nRate = GetPortTorpedoHitRate(doc, port, pTarget, pText);
      // For a port off the map the factors told so far are replaced by the final rate alone.
      if (pText && port.m_bOffMap) *pText = Format("\r\n最終命中率　%d%%", nRate);
      return nRate;
    };
    const int nEvent = ResolveVolley(doc, screen, *pTarget,
                                     {.fire = fire,
                                      .getHitRate = getHitRate,
                                      .munition = {},
                                      .scene = scene,
                                      .nPlace = CBattleScreen::kWholeScreen,
                                      .nKey = doc.GetSinarioHeader().m_nDate});
    if (nEvent) SinkShip(doc, *pTarget, kLostInHarbourAttack);
  }
  return true;
}

bool AttackHarbour(CKavrelDoc& doc, CForce& attacker, CBase& port, CSeaBattleScreen& screen) {
  // An attack called off returns before m_bLandOperationDone is set.
  if (!AttackHarbour(doc, attacker.GetShips(), port, GetHarbourTargets(doc, port), screen)) return false;
  attacker.m_bLandOperationDone = true;
  screen.ShowMessage("\n  港湾攻撃終了！  \n  ");
  // Emptied forces are deleted only after the last volley has been resolved.
  for (CForce* p : doc.GetForceArray().GetForcesAtBase(port))
    if (p->GetShips().IsEmpty()) DeleteForce(doc, p);
  return true;
}
