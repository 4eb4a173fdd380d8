/*
 * Takes an air raid through the fire of the defenders and lets it attack their ships.
 * FireLargeGuns thins out the whole raid. A group may then be halved by HoldHalfBack, and
 * AttackShips spreads it over its targets, each of which fires its machine guns before Attack
 * drops the bombs on it. EndAttack clears the group away and brings on the half held back. The
 * slot counts of m_unit and the list m_ships shrink on the way, and later steps read them anew.
 */
#include "combat/air/air_raid.h"

#include <algorithm>
#include <numeric>

#include "combat/air/attack_form.h"
#include "combat/air/crew_skill.h"
#include "combat/ship_targets.h"
#include "data/forces/air_texts.h"
#include "data/forces/technology.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

// ---- large guns fire at all of the raid

double CAirRaid::GetTechnologyFactor() const {
  return m_doc.GetTechnologyArray().GetFactor(m_place.nSide, kEffectLargeFlak);
}

void CAirRaid::FireLargeGuns(CAirRaidScreen& screen, int nFire, int nCapPercent, double dTechnology) {
  // Indexed by what GetAttackAltitude returns, so the order must follow its values.
  constexpr const char* kAltitudeNames[] = {"昼間低高度", "昼間高高度", "夜間      "};
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const ECheckFlag topic = m_place.GetTraceTopic();
  const int nAltitude = GetAttackAltitude(m_unit.m_nMission);
  std::string strText = Format(m_place.bInPort ? "対空戦１\n\n対空火力：%d" : "対空戦１\n\n対空火力合計：%d", nFire);
  double dFire = nFire * dTechnology;
  if (dTechnology != 1) strText += Format("\n科学技術修正火力%1.3f倍\n", dTechnology);
  const double dAltitude = nAltitude == kHighAltitude    ? header.GetAA1HighAltitudeFactor(m_place.nSide)
                           : nAltitude == kNightAltitude ? header.GetAA1NightFactor(m_place.nSide)
                                                         : header.GetAA1LowAltitudeFactor(m_place.nSide);
  TraceFor<kFlak>(topic, nFire, dFire, dFire * dAltitude);
  // Technology and altitude multiply the fire before it wavers, so the message below shows a drawn
  // value that need not be the product of the figures above it.
  dFire = LetFlakWaver(dFire * dAltitude, topic);
  strText += Format("\n%s%1.1f倍\n有効火力：%d", kAltitudeNames[nAltitude], dAltitude, static_cast<int>(dFire));
  screen.ShowMessage(strText);
  // Less than one whole point of fire hits nothing: 0.9 ends here, after the message.
  if (static_cast<int>(dFire) == 0) return;

  const std::vector<int> shares = ShareFlak(m_unit, static_cast<int>(dFire));
  std::array<int, CAirForce::kSlots> aHits{};
  for (int i = 0; i < CAirForce::kSlots; ++i) {
    const CAir* const pType = m_unit.m_aSlots[i].m_pType;
    if (!pType) continue;
    aHits[i] = DrawFlakHits(shares[i], kLargeFlakForOneHit, nCapPercent, m_unit.m_aSlots[i].m_nCount);
    TraceFor<kFlakHits>(topic, pType, shares[i], aHits[i]);
  }
  TraceFor<kFlakHitsInAll>(topic, std::accumulate(aHits.begin(), aHits.end(), 0));
  // One entry for each slot, with zeros where nothing was hit, so that index and slot agree for
  // the screen.
  std::vector<CAirLosses> losses(CAirForce::kSlots);
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (aHits[i] > 0) losses[i] = SplitFlakHits(*m_unit.m_aSlots[i].m_pType, aHits[i], topic);
  screen.ShowFlak(kLargeGuns, losses);
  // The picture above shows the hits as split; from here on the entries hold what LoseToFlak
  // returns, and the report tells these.
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (aHits[i] > 0) losses[i] = LoseToFlak(m_doc, m_unit, i, losses[i]);
  screen.Refresh();
  TellFlakLosses(screen, m_unit, losses);
}

// ---- a group attacks

void CAirRaid::HoldHalfBack(CAirRaidScreen& screen, int nGroup) {
  int& nCount = m_unit.m_aSlots[nGroup].m_nCount;
  // Cleared first, so that EndAttack finds 0 when nothing is held back.
  m_unit.m_aParked[nGroup] = 0;
  if (!IsPlayers() || nCount < 2 || !screen.HoldsHalfBack()) return;
  // Must come before the count is halved. The odd aircraft waits: of 7, 4 are held back and 3
  // attack.
  m_unit.m_aParked[nGroup] = (nCount + 1) / 2;
  nCount /= 2;
}

// What has attacked leaves; the other half comes next.
void CAirRaid::EndAttack(CAirRaidScreen& screen, int nGroup) {
  int& nCount = m_unit.m_aSlots[nGroup].m_nCount;
  // Attack has already sent home those that dropped their bombs; this takes the rest. Only then
  // may the waiting half take over the slot. The exchange leaves 0 behind, so a second call brings
  // nobody on.
  m_unit.DriveBack(nGroup, nCount);
  nCount = std::exchange(m_unit.m_aParked[nGroup], 0);
  screen.Refresh();
}

void CAirRaid::AttackShips(CAirRaidScreen& screen, const CFleetStrikeChoice& choice, double dHitRate) {
  const CAirForce::CSlot& group = m_unit.m_aSlots[choice.nGroup];
  const CAirEquipment& load = group.GetEquipment();
  const int nWanted = ConcentrationCount(choice.nConcentration), nBombs = group.m_nCount * load.m_nLoadCount;
  // The hit rate is in percent: 18 bombs at 25 give 4 expected hits. If 2 are wanted on each ship,
  // 2 ships are attacked. At least one is aimed at, but no more than there are ships or aircraft.
  const int nExpected = static_cast<int>(nBombs * dHitRate * 0.01);
  const int nTargets = std::min({std::max(static_cast<int>(static_cast<double>(nExpected) / nWanted + 0.5), 1),
                                 m_ships.GetSize(), group.m_nCount});
  CShipArray targets = ChooseTargetShips(m_ships, kAirAttack, choice.nTarget, nTargets);
  std::vector<int> shares;
  // Goes by the number of ships really chosen, not by nTargets.
  DistributeEvenly(shares, group.m_nCount, targets.GetSize());
  SkewToFront(nWanted, shares);
  TraceFor<kShipsAttacked>(m_place.GetTraceTopic(), group.m_pType, group.m_nCount, AirLoadNames[load.m_nLoadKind],
                           load.m_nLoadCount, nBombs, dHitRate, nWanted, nExpected, nTargets);
  for (int i = 0; i < targets.GetSize(); ++i) {
    // The group count is read anew for each ship, as guns and finished attacks lower it. Of 10
    // aircraft shared 5 and 5, the first ship may stop 2 while 3 attack and leave; 5 remain for
    // the second.
    const int nAttackers = std::min(shares[i], group.m_nCount);  // one ship's guns can hit another's attackers, too
    TraceFor<kShipAttacked>(m_place.GetTraceTopic(), targets[i], nAttackers);
    // A ship that gets no attackers does not fire and so keeps its salvos.
    const int nLeft = nAttackers > 0 ? FireMachineGuns(screen, *targets[i], choice.nGroup, nAttackers) : 0;
    if (nLeft > 0) Attack(screen, *targets[i], choice.nGroup, nLeft);
  }
  screen.MarkTarget(nullptr);
}

namespace {

// Returns how many fire.
int UseMachineGuns(CShip& ship) {
  int nGuns = 0;
  for (int i = 0; i < CClass::kWeaponSlots; ++i) {
    // Slots without salvos are passed over, and those that fire use one up, so a ship attacked
    // again and again can fall silent.
    if (ship.m_aSalvos[i] == 0 || ship.m_pClass->GetWeaponAAKind(i) != kAAMachineGun) continue;
    nGuns += ship.GetEffectiveWeaponCount(i);
    ship.UseSalvo(i);
  }
  return nGuns;
}

}  // namespace

// Returns how many of nAttackers get through to drop their bombs.
int CAirRaid::FireMachineGuns(CAirRaidScreen& screen, CShip& ship, int nGroup, int nAttackers) {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const CAir& type = *m_unit.m_aSlots[nGroup].m_pType;
  const int nForm = GetAttackForm(m_unit, nGroup);
  screen.MarkTarget(&ship);
  std::string strText =
      ship.GetTypeAndName() + Format("に%s:%d機が%s", type.m_strName, nAttackers, AirAttackNames[nForm]);
  // Level and guided attacks meet no machine guns. The return comes before UseMachineGuns, so no
  // salvo is spent on them.
  if (nForm == CAir::kLevel || nForm == CAir::kGuidedAttack) {
    screen.ShowMessage(strText + "\n" + AirAttackNames[nForm] + "のため対空機銃射撃なし");
    return nAttackers;
  }

  constexpr int kFireOfOne = 4;
  double dFire = UseMachineGuns(ship) * kFireOfOne;
  strText += Format("\n\n機銃火力：%d", static_cast<int>(dFire));
  const double dFactor = GetLightFlakFactor(header, nForm, m_place.nSide);
  if (dFactor != 1) strText += Format("\n対%s%.1f倍", AirAttackNames[nForm], dFactor);
  dFire = LetFlakWaver(dFire * dFactor, m_place.GetTraceTopic());
  strText += Format("\n有効火力：%d", static_cast<int>(dFire));
  screen.ShowMessage(strText);

  const int nHits = DrawFlakHits(dFire, kLightFlakForOneHit, header.GetMachineGunHitCap(), nAttackers);
  std::vector<CAirLosses> losses(CAirForce::kSlots);
  losses[nGroup] = SplitFlakHits(type, nHits, m_place.GetTraceTopic());
  screen.ShowFlak(kMachineGuns, losses);
  const CAirLosses lost = LoseToFlak(m_doc, m_unit, nGroup, losses[nGroup]);

  // Losses are taken from the whole group and may exceed the attackers of this ship: with 5
  // attackers and 6 lost, 0 are left, not -1.
  const int nLeft = std::max(nAttackers - lost.nShotDown - lost.nDrivenBack, 0);
  std::string strResult = Format("対空機銃打撃力:%d", nHits);
  const bool bLosses = lost.nShotDown + lost.nDrivenBack > 0;
  if (bLosses)
    strResult += Format("\n%s %d機撃墜 %d機撃退", type.m_strName, lost.nShotDown, lost.nDrivenBack);
  else
    strResult += IsPlayers() ? "\n被害なし" : "\n効果なし";
  strResult += nLeft > 0 ? Format("\n残存%d機", nLeft) : "\n残存なし";
  bLosses ? screen.ShowAircraftLost(strResult) : screen.ShowMessage(strResult);
  return nLeft;
}

CExplainedRate CAirRaid::GetHitRate(int nGroup, std::string* pText) const {
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const int nForm = GetAttackForm(m_unit, nGroup);
  const std::string strName = nForm == CAir::kLevel || nForm == CAir::kGlide || nForm == CAir::kDive
                                  ? AirAttackNames[nForm]
                                  : group.GetEquipment().GetLoadName();
  const int nRate = GetAttackHitRate(m_doc, m_unit, nGroup);
  CExplainedRate rate((strName + "基本命中率").c_str(), nRate, pText);
  // Halves the rate. In port 15 becomes 7.5; at sea the factor is 7 / 15, so that it comes to 7.
  // The test for a rate above 0 also guards this division.
  if (const char* const pszReason = GetHandicap(m_unit, nGroup, m_place.nWeather); pszReason && nRate > 0)
    rate.Apply(pszReason, m_place.bInPort ? 0.5 : static_cast<double>(nRate / 2) / nRate);  // at sea whole percents
  // A raid of the player is rated by the skill of the Japanese navy whatever it flies; others go
  // by the nationality of the type.
  const int nCrew = IsPlayers() ? int{CAir::kJapaneseNavy} : group.m_pType->m_nNationality;
  rate.Apply((std::string(AirShortNationalityNames[nCrew]) + "軍搭乗員練度修正").c_str(),
             GetCrewFactor(m_doc.GetSinarioHeader().m_nCrewSkill[nCrew]));
  if (IsScouted()) rate.Apply("偵察済み修正", 1.1);
  return rate;
}

int CAirRaid::GetHitRate(int nGroup, const CShip& target, std::string* pText) const {
  CExplainedRate rate = GetHitRate(nGroup, pText);
  // In port even a fast ship counts as lying still, and so does one at sea with no speed left.
  rate.Apply("速力修正", m_place.bInPort || target.GetSurfaceSpeed() == 0 ? kLyingStillFactor : GetSpeedFactor(target));
  rate.Apply("ｻｲｽﾞ修正", GetSizeFactor(target));
  // However bad the factors, a chance of 1 percent remains.
  return std::max(rate.Finish(), 1);
}

void CAirRaid::Attack(CAirRaidScreen& screen, CShip& ship, int nGroup, int nAttackers) {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const CAirEquipment& load = group.GetEquipment();
  const int nBombs = load.m_nLoadCount * nAttackers;
  std::string strRate;
  // Also fills strRate, so it must run before the message is put together.
  const int nHitRate = GetHitRate(nGroup, ship, &strRate);
  screen.ShowMessage(ship.GetTypeAndName() + "に\n" +
                     Format("%s:%d機が%s×%d発%s", group.m_pType->m_strName, nAttackers,
                            group.GetEquipment().GetLoadName(), nBombs,
                            load.m_nLoadKind == CAirEquipment::kGuidedWeapon ? "発射！" : "投下！") +
                     strRate);

  CFireData fire;
  fire.m_pTarget = &ship;
  fire.AddShots(GetShipWeapon(load.m_nLoadKind), nBombs);
  // The rate is the same for every shot, so the argument is ignored.
  DrawHits(m_doc, fire, header.m_nDate, [=](int) { return nHitRate; });
  CShipHits hits(m_doc, ship, fire,
                 {.dTorpedoPower = m_doc.GetTechnologyArray().GetFactor(m_unit.m_nSide, kEffectTorpedoPower),
                  .pMissile = load.m_pGuidedWeapon},
                 m_place.bInPort);
  screen.ShowHits(hits, {.place = m_place.bInPort ? CHitScene::kRaidOnPort : CHitScene::kRaidOnFleet,
                         .nWeather = m_place.nWeather,
                         .bDay = GetAttackAltitude(m_unit.m_nMission) != kNightAltitude});
  // Comes after ShowHits and before the questions about sinking below, which look at the ship as
  // the hits leave it.
  hits.Finish();
  // A ship sinking in port can settle on the bottom, if the setting is on. It is then no longer a
  // target but is not handled as sunk: ForgetSunk and SinkShip are left out.
  const bool bSettled = m_place.bInPort && header.IsOn(kSetSettleOnBottom) && ship.IsSinking();
  if (hits.HasSunk() || bSettled) m_ships.Remove(&ship);
  if (hits.HasSunk()) {
    ForgetSunk(ship);
    SinkShip(m_doc, ship, m_place.bInPort ? kLostInAirRaid : kLostUnderAirAttack, hits.GetSinkEvent());
  }
  // An aircraft attacks once: those that dropped their bombs leave, which lowers the count
  // AttackShips reads for the next ship.
  m_unit.DriveBack(nGroup, nAttackers);
  screen.Refresh();
}
