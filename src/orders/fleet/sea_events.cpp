/*
 * Applies typhoon damage to a fleet and tells the player of its losses and of sighted enemies.
 * SufferTyphoon lets ApplyTyphoonDamage find the lost ships and then deletes them, without a
 * message if the fleet isn't Japanese. ReportSightings describes each enemy from the nearest
 * Japanese base or fleet.
 */
#include "orders/fleet/sea_events.h"

#include <optional>

#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "doc/work/sighting_work.h"
#include "platform/line_stepper.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

// Half of the class's full oil is the dividing line: if 1000 is full, a ship with 499 takes the
// heavier damage, and one with 500 the lighter. An empty list returns true.
bool ApplyTyphoonDamage(const CShipArray& ships, CShipArray& lost) {
  bool bAllLost = true;
  for (CShip* p : ships) {
    // Without fuel a ship cannot keep its head to the sea.
    if (p->m_nHeavyOil < p->m_pClass->m_nHeavyOil / 2)
      p->DamageLowerFirst(800 + Random(401));
    else
      p->DamageUpperFirst(400 + Random(201));
    // Lost ships are just collected here; the caller deletes them once this loop over the fleet is
    // done.
    if (p->IsLowerStructureCritical())
      lost.Add(p);
    else
      bAllLost = false;
  }
  return bAllLost;
}

bool SufferTyphoon(CKavrelDoc& doc, CForce& force, CStage& stage) {
  constexpr int kFirstLines = 9;  // below the heading
  constexpr int kLines = 10;
  CShipArray lost;
  const bool bAll = ApplyTyphoonDamage(force.GetShips(), lost);
  if (!force.IsJapanese()) {
    DeleteShips(doc, lost);
    return bAll;
  }
  std::optional<CBlinking> blinking;
  std::string strText = force.GetName() + "\n航行中台風に遭遇！\n各艦損傷せり\n";
  int nLines = 0, nMost = kFirstLines;
  // The heading takes room in the first message, so twenty losses are told in messages of 9, 10
  // and 1 lines. The name has to be read before the ship is deleted.
  for (CShip* p : lost) {
    if (nLines) strText += '\n';
    strText += p->GetTypeAndName() + "沈没！";
    DeleteShip(doc, p);
    if (++nLines < nMost) continue;
    if (!blinking) blinking.emplace(stage);
    Tell(strText);
    strText.clear();
    nLines = 0;
    nMost = kLines;
  }
  // Empty when the last loss has just filled a message, as with nine losses. Without losses the
  // heading is told alone.
  if (!strText.empty()) Tell(strText);
  if (bAll) {
    if (!blinking) blinking.emplace(stage);
    ReportForceAnnihilated(force);
  }
  return bAll;
}

// Places are told from there. Null when there is none.
static CBasePoint* FindNearestJapanesePoint(CKavrelDoc& doc, const CBasePoint& from) {
  CBasePoint* pNearest = nullptr;
  int nNearest = 0;
  const auto consider = [&](CBasePoint* p) {
    const int nDistance = GetPointDistance(*p, from);
    // The first candidate is taken at any distance. On a tie the earlier one stays, so a base wins
    // over a fleet.
    if (pNearest && nDistance >= nNearest) return;
    pNearest = p;
    nNearest = nDistance;
  };
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese()) consider(p);
  for (CForce* p : doc.GetForceArray())
    if (p->IsJapanese() && !p->m_pLink) consider(p);
  return pNearest;
}

void ReportSightings(CKavrelDoc& doc, bool bFleets, CStage& stage) {
  constexpr const char* kDirections[] = {"北方", "北東", "東方", "南東", "南方", "南西", "西方", "北西"};
  const CBasePointArray enemies = doc.Work().m_pSightings->m_aDiscoveredEnemies;
  TraceIf<kVoyageSighting>(!enemies.IsEmpty(), enemies.GetSize());
  for (CBasePoint* pPoint : enemies) {
    const auto& enemy = *pPoint->AsForce();
    CBasePoint* pFrom = FindNearestJapanesePoint(doc, enemy);
    // One call handles either surfaced or submerged enemies, so it takes two calls to report both.
    if (!pFrom || enemy.IsSurfaced() != bFleets) continue;
    if (bFleets)
      TellAt(doc, stage, *pFrom,
             Format("%s%s%dkm地点に敵艦隊発見！", pFrom->GetName(),
                    kDirections[CLineStepper::GetDirection(pFrom->m_ptPos, enemy.m_ptPos)],
                    GetPointDistance(*pFrom, enemy) * kKmPerMapUnit));
    else
      TellAt(doc, stage, *pFrom, Format("%s周辺で敵潜水隊の兆候あり！", pFrom->GetName()), "潜水隊発見！");
  }
}
