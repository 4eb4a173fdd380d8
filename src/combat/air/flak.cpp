/*
 * Works out what anti-aircraft fire does to a raid. Fire is shared among the groups, turned into
 * whole hits, split into aircraft shot down and driven back, and then taken out of the unit by
 * LoseToFlak. SpendAntiAircraftFire charges the ships for it separately. Chance enters at several
 * steps, so the same fire can give different losses.
 */
#include "combat/air/flak.h"

#include <algorithm>

#include "data/forces/air_force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/world/base_point.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/battle_screen.h"

// Rounds up, so that a small group isn't spared by its size: 15 percent of 10 aircraft are 2.
static int GetShare(int nPercent, int nAircraft) { return (nPercent * nAircraft + 99) / 100; }

// For a part of an aircraft, too: 320 against ten of which seven can be hit.
int GetMostFlak(int nCapPercent, int nAircraft) {
  // For 70 percent of ten: 799 * 40 + 50 is 32010, which gives 320. The 99 is added before the
  // fire is multiplied in, and isn't cut to whole aircraft.
  return ((nCapPercent * nAircraft + 99) * kLargeFlakForOneHit + 50) / 100;
}

// Every form other than dive and glide takes the torpedo factor, level attack too.
double GetLightFlakFactor(const CSinarioSettings& settings, int nForm, int nSide) {
  return nForm == CAir::kDive    ? settings.GetAA2DiveFactor(nSide)
         : nForm == CAir::kGlide ? settings.GetAA2GlideFactor(nSide)
                                 : settings.GetAA2TorpedoFactor(nSide);
}

double LetFlakWaver(double dFire, ECheckFlag topic) {
  const int nPercent = Random(21) + 90;
  const double dWavering = nPercent * dFire * 0.01;
  TraceFor<kFlakWavers>(topic, nPercent, static_cast<int>(dWavering));
  return dWavering;
}

// Several engines make a larger target.
std::vector<int> ShareFlak(const CAirForce& raid, int nFire) {
  // Tenths, by number of engines; entry 0 also serves for numbers outside the table. With two
  // engines a share of 50 becomes 55, so the shares may add up to more than nFire.
  constexpr int kByEngines[] = {14, 10, 11, 12, 13};
  std::vector<int> shares;
  DistributeByWeight(raid.GetCounts(), shares, nFire, raid.GetAircraftCount());
  for (int i = 0; i < CAirForce::kSlots; ++i) {
    const auto& pType = raid.m_aSlots[i].m_pType;
    if (!pType) continue;
    const bool bUsual = pType->m_nEngines >= 0 && pType->m_nEngines < static_cast<int>(std::size(kByEngines));
    shares[i] = shares[i] * kByEngines[bUsual ? pType->m_nEngines : 0] / 10;
  }
  return shares;
}

int DrawFlakHits(double dFire, int nFireForOneHit, int nCapPercent, int nAircraft) {
  // Fire of 90 at 40 for a hit makes 225 hundredths: two hits, and a third with a chance of 25
  // percent. The cap comes last.
  const int nHundredths = static_cast<int>(dFire * 100 / nFireForOneHit);
  const int nHits = nHundredths / 100 + (Random(100) < nHundredths % 100 ? 1 : 0);
  return std::min(nHits, GetShare(nCapPercent, nAircraft));
}

namespace {

// How well a type stands fire from below.
struct CAntiAircraftRates {
  int nShotDown;    // percent of the aircraft that are hit
  int nDrivenBack;  // and of those that turn away
};
CAntiAircraftRates GetAntiAircraftRates(const CAir& air) {
  constexpr CAntiAircraftRates kRates[] = {{0, 0},   {80, 20}, {75, 25}, {70, 30}, {65, 35}, {60, 40},
                                           {55, 45}, {50, 45}, {45, 50}, {40, 50}, {35, 50}, {30, 50},
                                           {25, 50}, {25, 45}, {20, 45}, {20, 40}, {15, 40}, {15, 35}};
  // Defence 0 loses nothing at all, and anything above 17 counts as 17.
  return kRates[std::clamp<int>(air.m_nDefence, 0, std::size(kRates) - 1)];
}

}  // namespace

CAirLosses SplitFlakHits(const CAir& type, int nHits, ECheckFlag topic) {
  const CAntiAircraftRates rates = GetAntiAircraftRates(type);
  TraceFor<kFlakRates>(topic, type, rates.nShotDown, rates.nDrivenBack);
  // Each part is rounded by itself. Ten hits at defence 5 make 6 and 4; half the time the smaller
  // part is then cut, here to 3.
  CAirLosses losses{(nHits * rates.nShotDown + 50) / 100, (nHits * rates.nDrivenBack + 50) / 100};
  if (Random(100) >= 50) return losses;
  int& nSmaller = losses.nShotDown < losses.nDrivenBack ? losses.nShotDown : losses.nDrivenBack;
  // A tenth off from 10 up, one off from 2 to 9, while a single aircraft stays. If both are equal,
  // it is those driven back that shrink.
  nSmaller -= nSmaller >= 10 ? nSmaller / 10 : nSmaller >= 2 ? 1 : 0;
  return losses;
}

static void SpendFireOf(CShip& ship, int& nPool) {
  for (int i = 0; i < CClass::kWeaponSlots && nPool > 0; ++i) {
    if (ship.m_aSalvos[i] == 0 || ship.m_pClass->GetWeaponAAKind(i) != kAAHighAngle ||
        ship.GetEffectiveWeaponCount(i) == 0)
      continue;
    // A weapon pays with its whole fire, so the pool may drop below zero; the callers test for >
    // 0.
    nPool -= ship.GetEffectiveWeaponCount(i) * ship.m_pClass->GetWeaponAAFirepower(i);
    ship.UseSalvo(i);
  }
}

void SpendAntiAircraftFire(const CShipArray& ships, int nPool) {
  CIDSelect bag;
  bag.Fill(ships.GetSize());
  while (nPool > 0) {
    const int i = bag.Draw();
    // A negative draw ends the payment, even if part of the pool is left.
    if (i < 0) return;
    SpendFireOf(*ships[i], nPool);
  }
}

CAirLosses LoseToFlak(CKavrelDoc& doc, CAirForce& raid, int nGroup, const CAirLosses& losses) {
  // The braces fix the order: first those shot down leave the group, then others are driven back
  // from what remains. The tally below uses the returned number, not the one asked for, and leaves
  // out those driven back.
  const CAirLosses lost{raid.ShootDown(nGroup, losses.nShotDown), raid.DriveBack(nGroup, losses.nDrivenBack)};
  const bool bJapanese = raid.m_nSide == kSideJapan;
  Trace<kTotalFlak>(raid.m_aSlots[nGroup].m_pType, bJapanese ? "損害" : "撃破", lost.nShotDown);
  CSinarioHeader& header = doc.GetSinarioHeader();
  (bJapanese ? header.m_airJapaneseLostToGuns : header.m_airAlliedLostToGuns)
      .AddByRole(*raid.m_aSlots[nGroup].m_pType, lost.nShotDown);
  return lost;
}

void TellFlakLosses(CBattleScreen& screen, const CAirForce& raid, const std::vector<CAirLosses>& losses) {
  constexpr int kNameColumns = 14;
  std::string strText;
  for (int i = 0; i < CAirForce::kSlots; ++i) {
    const auto& [nShotDown, nDrivenBack] = losses[i];
    // Also keeps empty slots away from the type below, provided their losses are zero. The vector
    // needs an entry for every slot.
    if (nShotDown == 0 && nDrivenBack == 0) continue;
    if (!strText.empty()) strText += "\n";
    strText +=
        Format("%-*s %9s %9s", kNameColumns, raid.m_aSlots[i].m_pType->m_strName,
               nShotDown ? Format("%3d機撃墜", nShotDown) : "", nDrivenBack ? Format("%3d機撃退", nDrivenBack) : "");
  }
  strText.empty() ? screen.ShowMessage("撃墜・撃退なし") : screen.ShowAircraftLost(strText);
}
