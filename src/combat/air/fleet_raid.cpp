#include "combat/air/fleet_raid.h"

#include <algorithm>

#include "combat/naval/ship_loss.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/ship_battle_choice.h"
#include "data/forces/technology.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

constexpr const char* kAltitudeNames[] = {"昼間低高度", "昼間高高度", "夜間      "};

// A total wavers by ten percent to both sides.
double Waver(double d) { return (Random(21) + 90) * d * 0.01; }

std::string GetLoadName(const CAirForceData::CSlot& group) {
  const CAirEquipment& load = group.GetEquipment();
  return load.m_nLoadKind == CAirEquipment::kGuidedWeapon && load.m_pGuidedWeapon ? load.m_pGuidedWeapon->m_strName
                                                                                  : AirLoadNames[load.m_nLoadKind];
}

}  // namespace

CFleetRaid::CFleetRaid(CKavrelDoc& doc, CForce& fleet, CAirForce& unit)
    : m_doc(doc),
      m_fleet(fleet),
      m_unit(unit),
      m_nWeather(doc.GetWeather().GetWeatherAt(fleet)),
      m_ships(fleet.GetShips().SortByCategoryBands()) {}

void CFleetRaid::Fight(CFleetRaidScreen& screen) {
  m_pScreen = &screen;
  FireLargeGuns();
  CFleetStrikeChoice choice;
  while (m_unit.GetAircraftCount() > 0 && !m_ships.IsEmpty() && ChooseAttack(choice)) {
    for (const CAttack& attack : PlanAttacks(choice)) {
      if (!m_ships.Contains(attack.pTarget)) continue;
      if (const int nLeft = FireMachineGuns(*attack.pTarget, choice.nGroup, attack.nAircraft); nLeft > 0)
        Attack(*attack.pTarget, choice.nGroup, nLeft);
      if (m_ships.IsEmpty()) break;
    }
    // What attacked has left; the other half comes next.
    m_unit.DriveBack(choice.nGroup, m_unit.m_aSlots[choice.nGroup].m_nCount);
    m_unit.m_aSlots[choice.nGroup].m_nCount = std::exchange(m_unit.m_aParked[choice.nGroup], 0);
    choice = {};
    screen.Refresh();
  }
  screen.ShowMessage(" \n 爆撃終了 \n ");
}

// ---- the fleet's large guns

void CFleetRaid::FireLargeGuns() {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const int nSide = m_fleet.m_nSide, nAltitude = GetAttackAltitude(m_unit.m_nMission);
  const int nCap = header.GetFleetAaGunCap();
  const int nFire =
      std::min((nCap * m_unit.GetAircraftCount() + 99) / 100 * kFlakForOneHit, m_ships.GetTotalAntiAircraftFire());
  SpendAntiAircraftFire(m_ships, nFire);

  std::string strText = Format("対空戦１\r\n\r\n対空火力合計：%d", nFire);
  double dFire = nFire;
  const bool bSoviet = !m_fleet.IsJapanese() && m_ships.HasSovietShip();
  if (const double d = bSoviet ? 0 : m_doc.GetTechnologyArray().GetAAFirepowerFactor(nSide); d != 1) {
    dFire *= d;
    strText += Format("\r\n科学技術修正火力%1.3f倍\r\n", d);
  }
  const double dAltitude = nAltitude == kHighAltitude    ? header.GetAA1HighAltitudeFactor(nSide)
                           : nAltitude == kNightAltitude ? header.GetAA1NightFactor(nSide)
                                                         : header.GetAA1LowAltitudeFactor(nSide);
  dFire = Waver(dFire * dAltitude);
  strText += Format("\r\n%s%1.1f倍\r\n有効火力合計%d", kAltitudeNames[nAltitude], dAltitude, static_cast<int>(dFire));
  m_pScreen->ShowMessage(strText);
  if (static_cast<int>(dFire) == 0) return;

  const std::vector<int> shares = ShareFlak(m_unit, static_cast<int>(dFire));
  std::array<int, CAirForce::kSlots> aHits{};
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (m_unit.m_aSlots[i].m_pType) aHits[i] = DrawFlakHits(shares[i], nCap, m_unit.m_aSlots[i].m_nCount);
  std::vector<CAirLosses> losses(CAirForce::kSlots);
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (aHits[i] > 0) losses[i] = SplitFlakHits(*m_unit.m_aSlots[i].m_pType, aHits[i]);
  m_pScreen->ShowFlak(losses);
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (aHits[i] > 0) losses[i] = LoseToFlak(m_doc, m_unit, i, losses[i]);
  const std::string strLosses = FormatFlakLosses(m_unit, losses);
  m_pScreen->Refresh();
  m_pScreen->ShowMessage(strLosses.empty() ? "撃墜・撃退なし" : strLosses);
}

// ---- the attacks

bool CFleetRaid::ChooseAttack(CFleetStrikeChoice& choice) {
  const bool bPlayer = m_unit.m_nSide == kSideJapan;
  if (bPlayer && !m_pScreen->ChooseAttack(*this, choice)) return false;
  if (!CompleteStrikeChoice(choice, m_unit, m_ships, m_nWeather)) return false;
  int& nCount = m_unit.m_aSlots[choice.nGroup].m_nCount;
  if (bPlayer && nCount > 1 && m_pScreen->HoldsHalfBack()) {
    m_unit.m_aParked[choice.nGroup] = (nCount + 1) / 2;
    nCount /= 2;
  }
  return true;
}

std::vector<CFleetRaid::CAttack> CFleetRaid::PlanAttacks(const CFleetStrikeChoice& choice) {
  const CAirForce::CSlot& group = m_unit.m_aSlots[choice.nGroup];
  const int nWanted = ConcentrationCount(choice.nConcentration);
  const int nExpected = static_cast<int>(group.m_nCount * group.GetEquipment().m_nLoadCount *
                                         GetFleetBaseHitRate(m_unit, choice.nGroup, m_nWeather) * 0.01);
  const int nTargets = std::max(
      std::min({static_cast<int>(static_cast<double>(nExpected) / nWanted + 0.5), m_ships.GetSize(), group.m_nCount}),
      1);
  const CShipArray targets = ChooseTargetShips(m_ships, kAirAttack, choice.nTarget, nTargets);
  std::vector<int> shares;
  DistributeEvenly(shares, group.m_nCount, targets.GetSize());
  SkewToFront(nWanted, shares);
  std::vector<CAttack> attacks;
  for (int i = 0; i < targets.GetSize(); ++i) attacks.push_back({targets[i], shares[i]});
  return attacks;
}

int CFleetRaid::FireMachineGuns(CShip& ship, int nGroup, int nAttackers) {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const CAir& type = *m_unit.m_aSlots[nGroup].m_pType;
  const int nForm = GetAttackForm(m_unit, nGroup), nSide = m_fleet.m_nSide;
  m_pScreen->MarkTarget(&ship);
  std::string strText =
      ship.GetTypeAndName() + Format("に%s:%d機が%s", type.m_strName, nAttackers, AirAttackNames[nForm]);
  if (nForm == CAir::kLevel || nForm == CAir::kGuidedAttack) {
    m_pScreen->ShowMessage(strText + "\r\n" + AirAttackNames[nForm] + "のため対空機銃射撃なし");
    return nAttackers;
  }

  constexpr int kFireOfOne = 4;
  double dFire = ship.GetMachineGunCount() * kFireOfOne;
  strText += Format("\n\n機銃火力：%d", static_cast<int>(dFire));
  const double dFactor = nForm == CAir::kDive    ? header.GetAA2DiveFactor(nSide)
                         : nForm == CAir::kGlide ? header.GetAA2GlideFactor(nSide)
                                                 : header.GetAA2TorpedoFactor(nSide);
  if (dFactor != 1) strText += Format("\n対%s%.1f倍", AirAttackNames[nForm], dFactor);
  dFire = Waver(dFire * dFactor);
  strText += Format("\n有効火力：%d", static_cast<int>(dFire));
  ship.UseMachineGunSalvos();
  m_pScreen->ShowMessage(strText);

  constexpr double kFireForOneHit = 30;
  const double dHits = dFire / kFireForOneHit;
  int nHits = static_cast<int>(dHits);
  if (Random(100) < static_cast<int>((dHits - nHits) * 100 + 0.005)) ++nHits;
  nHits = std::min(nHits, (header.GetMachineGunHitCap() * nAttackers + 99) / 100);
  const CAirLosses hit = SplitFlakHits(type, nHits);
  std::vector<CAirLosses> losses(CAirForce::kSlots);
  losses[nGroup] = hit;
  if (hit.nShotDown + hit.nDrivenBack > 0) m_pScreen->ShowFlak(losses);
  const CAirLosses lost = LoseToFlak(m_doc, m_unit, nGroup, hit);

  const int nLeft = std::max(nAttackers - lost.nShotDown - lost.nDrivenBack, 0);
  std::string strResult = Format("対空機銃打撃力:%d", nHits);
  if (lost.nShotDown + lost.nDrivenBack > 0)
    strResult += Format("\n%s %d機撃墜 %d機撃退", type.m_strName, lost.nShotDown, lost.nDrivenBack);
  else
    strResult += m_unit.m_nSide == kSideJapan ? "\n被害なし" : "\n効果なし";
  m_pScreen->ShowMessage(strResult + (nLeft > 0 ? Format("\n残存%d機", nLeft) : "\n残存なし"));
  return nLeft;
}

int CFleetRaid::GetHitRate(int nGroup, const CShip& target, std::string* pText) const {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const CAir& type = *m_unit.m_aSlots[nGroup].m_pType;
  const int nForm = GetAttackForm(m_unit, nGroup);
  CExplainedRate rate(nForm == CAir::kNoAttack ? "" : AirAttackNames[nForm],
                      GetFleetBaseHitRate(m_unit, nGroup, m_nWeather), pText);
  if (m_fleet.m_bReconnoitred) rate.Apply("偵察済み修正", 1.1);
  const int nCrew = m_unit.m_nSide == kSideJapan ? int{CAir::kJapaneseNavy} : type.m_nNationality;
  rate.Apply("搭乗員練度修正", header.GetAircrewFactor(nCrew));
  rate.Apply("速力修正", target.GetSurfaceSpeed() == 0 ? 1.4 : GetSpeedFactor(target));
  rate.Apply("ｻｲｽﾞ修正", GetSizeFactor(target));
  rate.Finish();
  return std::clamp(static_cast<int>(rate.Get() + 0.5), 1, 100);
}

void CFleetRaid::Attack(CShip& ship, int nGroup, int nAttackers) {
  constexpr int kFirstBomb = int{kSmallBomb} - int{CAirEquipment::kSmallBomb};
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const CAirEquipment& load = group.GetEquipment();
  const int nBombs = load.m_nLoadCount * nAttackers;
  std::string strRate;
  const int nHitRate = GetHitRate(nGroup, ship, &strRate);
  m_pScreen->ShowMessage(ship.GetTypeAndName() + "に\n" +
                         Format("%s:%d機が%s×%d発%s", group.m_pType->m_strName, nAttackers, GetLoadName(group), nBombs,
                                load.m_nLoadKind == CAirEquipment::kGuidedWeapon ? "発射！" : "投下！") +
                         strRate);

  CFireData fire;
  fire.m_pTarget = &ship;
  fire.AddShots(kFirstBomb + load.m_nLoadKind, nBombs);
  DrawHits(m_doc, fire, m_doc.GetSinarioHeader().m_nDate, [=](int) { return nHitRate; });
  CShipHits hits(m_doc, ship, fire,
                 {.dTorpedoPower = m_doc.GetTechnologyArray().GetTorpedoPowerFactor(m_unit.m_nSide),
                  .pMissile = load.m_pGuidedWeapon});
  m_pScreen->ShowHits(hits, {.place = CHitScene::kRaidOnFleet,
                             .nWeather = m_nWeather,
                             .bDay = GetAttackAltitude(m_unit.m_nMission) != kNightAltitude});
  hits.Finish();
  m_pScreen->MarkTarget(nullptr);
  if (hits.HasSunk()) {
    m_ships.Remove(&ship);
    SinkShip(m_doc, ship, kLostUnderAirAttack, hits.GetSinkEvent());
  }
  m_unit.DriveBack(nGroup, nAttackers);
  m_pScreen->Refresh();
}
