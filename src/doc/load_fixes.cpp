/*
 * Brings a campaign just read from a file into the state that the rules expect.
 * BeginLoadedCampaign runs the corrections first, then the detection of forces, then the markers,
 * and sets the game active last. ApplyLoadFixes looks records up by name, side or type and changes
 * them in place; a class or aircraft that is not found by its name is passed over. CompleteShips
 * is a step of its own that BeginLoadedCampaign does not call: it gives hulls to classes and drops
 * ships without a class.
 */
#include "doc/load_fixes.h"

#include <algorithm>
#include <string_view>

#include "data/forces/air_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/marker.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/ports.h"
#include "doc/ship_removal.h"
#include "doc/sightings.h"
#include "doc/work/turn_work.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// The first games were saved without them, and the rules find them by their index. Without the last one nobody takes
// off for a raid on Tokyo.
void AddMissingOffMapBases(CKavrelDoc& doc) {
  for (int i = doc.GetOffMapBaseCount(); i < kLaunchPoint; ++i) {
    CBase& base = doc.AddOffMapBase();
    base.m_nSide = kSideAllies;
    if (i >= kFirstMissionArea && i < kMissionAreaEnd) base.m_nBaseType = kMissionArea;
    if (i >= kFirstPatrolSea) base.m_nBaseType = kPatrolSea;
  }
}

// Fleets that the Allies' capture of their base had left there.
void RemoveJapaneseShipsAt(CKavrelDoc& doc, const CBase& base) {
  DeleteShips(doc, doc.GetShipArray().GetShipsAtBase(base).GetJapaneseShips());
  for (CForce* p : doc.GetForceArray().GetForcesAtBase(base))
    if (p->IsJapanese()) DeleteForce(doc, p);
}

// Squadrons could be dissolved there: nothing else would ever bring their boats back.
void BringStrandedBoatsHome(CKavrelDoc& doc, CBase& sea) {
  CShipArray boats = doc.GetShipArray().GetShipsAt(&sea).GetJapaneseShips();
  // Without boats no squadron is made, so no empty one gets onto the map.
  if (boats.IsEmpty()) return;
  CForce& squadron = doc.AddForce();
  squadron.m_strName = sea.m_strName + "帰還隊";
  squadron.m_bFleet = false;
  squadron.m_bSurfaced = false;
  // The squadron must be at the sea and have the boats before ReturnToMap, which takes no
  // arguments and can only go by what the squadron itself holds.
  squadron.m_pLink = &sea;
  boats.SetLocation(&squadron);
  squadron.ReturnToMap();
}

// Against an enemy right outside their port they never left it: nothing would ever send them anywhere else.
void DissolveIdleInterceptors(CKavrelDoc& doc) {
  // The loop walks a local list, so that forces which leave the document in EnterPort do not
  // disturb it.
  const CForceArray forces = doc.GetForceArray();
  for (CForce* p : forces)
    if (p->IsAllied() && p->IsAtBase() && p->m_nVoyageMode >= kVoyageInterceptOut &&
        p->m_nVoyageMode <= kVoyageInterceptReturn)
      EnterPort(doc, *p->m_pLink->AsBase(), *p, true);
}

// Once an aircraft is renamed the old name is no longer found, so a second run changes nothing.
void RenameAir(CKavrelDoc& doc, std::string_view from, std::string_view to) {
  if (CAir* p = doc.GetAirArray().FindByName(from)) p->m_strName = to;
}

}  // namespace

void CreateDefaultMarkers(CKavrelDoc& doc) {
  if (doc.GetMarkerCount() > 0) return;
  for (int i = 1; i <= 3; ++i) doc.AddMarker().m_strName = Format("MARKER%d", i);
}

void BeginLoadedCampaign(CKavrelDoc& doc) {
  // The corrections add and remove forces, so they come before detection is worked out.
  ApplyLoadFixes(doc);
  if (doc.GetSinarioHeader().m_nPhase == kPhaseOperations) UpdateForceDetection(doc);
  CreateDefaultMarkers(doc);
  doc.Work().m_pTurn->m_bGameActive = true;
}

void RepairAlliedReturnRoutes(CKavrelDoc& doc) {
  constexpr const char* kHome = nullptr;  // the first off-map base
  static constexpr struct {
    const char* pszFrom;
    const char* pszWayOut;
    const char* pszBackFrom;
    const char* pszWayBack;
  } kPairs[] = {
      {kHome, "上陸　→ｿﾛﾝ①", "ｿﾛﾝ", "帰航　→西部①"},
      {"ﾒｼﾞｭﾛ", "打撃・機動　→ｻﾝﾀｸﾙｰｽﾞ①", "ｻﾝﾀｸﾙｰｽﾞ", "打撃・機動　→ﾒｼﾞｭﾛ①"},
      {kHome, "補充・上陸　→ｳﾙｯﾌﾟ①", "ｳﾙｯﾌﾟ", "帰航　→西部①"},
      {kHome, "補充・上陸　→Pﾀﾞｰｳｨﾝ①", "ﾎﾟｰﾄﾀﾞｰｳｨﾝ", "帰航　→西部①"},
      {kHome, "補充・上陸　→ﾐﾐｶ①", "ﾐﾐｶ", "帰航　→西部①"},
  };
  const CRuteArray& routes = doc.GetUsaRuteArray();
  for (const auto& pair : kPairs) {
    const CBase* pFrom = pair.pszFrom ? doc.GetBaseArray().FindByName(pair.pszFrom) : doc.GetOffMapBase(kUsWestPort);
    const CRute* pWayOut = routes.FindByName(pFrom, pair.pszWayOut);
    CRute* pWayBack = routes.FindByName(doc.GetBaseArray().FindByName(pair.pszBackFrom), pair.pszWayBack);
    if (!pWayOut || !pWayBack) continue;  // not every scenario has them all
    // The points are copied afresh from the way out before they are reversed, so running this
    // again gives the same route instead of turning it round once more.
    pWayBack->CopyPoints(*pWayOut);
    pWayBack->ReversePoints();
  }
}

void ApplyLoadFixes(CKavrelDoc& doc) {
  AddMissingOffMapBases(doc);
  if (CClass* p = doc.GetClassArray().FindByName("紀伊:巡戦")) {
    p->m_strName = "紀伊:戦艦";
    p->m_nType = kBattleship;
  }
  if (CAir* p = doc.GetAirArray().FindByName("烈風3型艦戦")) p->m_nBasing = CAir::kCarrierBased;

  for (CAir* p : doc.GetAirArray())
    if (p->IsFighter() && p->m_nBombingType == CAir::kLevel)
      p->m_nBombingType = CAir::kGlide;  // else they never strafe

  for (const CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) RemoveJapaneseShipsAt(doc, *p);
  for (CShip* p : doc.GetShipArray())
    if (p->m_nSide == kSideNeutral) p->m_nSide = kSideAllies;
  for (CBase* p : doc.GetBaseArray()) {
    // Only values above the limit change: 50 with a limit of 40 becomes 40, while 30 stays 30.
    p->m_nAirfieldCapacity = std::min(p->m_nAirfieldCapacity, p->GetMaxAirfieldCapacity());
    p->m_nLandMines = std::min(p->m_nLandMines, p->GetMaxLandMines());
  }
  for (CBase* p : doc.GetOffMapBaseArray())
    if (p->m_nBaseType == kMissionArea || p->m_nBaseType == kPatrolSea) BringStrandedBoatsHome(doc, *p);
  DissolveIdleInterceptors(doc);
  RepairAlliedReturnRoutes(doc);

  RenameAir(doc, "２式復座戦闘機甲　屠龍", "２式複座戦闘機甲　屠龍");
  RenameAir(doc, "２式復座戦闘機丙　屠龍", "２式複座戦闘機丙　屠龍");
  RenameAir(doc, "２式復座戦闘機丁　屠龍", "２式複座戦闘機丁　屠龍");
}

void CompleteShips(CKavrelDoc& doc) {
  // A class without a hull gets the first one in the document. If there is none at all, the first
  // such class adds one, and the classes after it share that as number 0.
  for (CClass* p : doc.GetClassArray())
    if (!p->m_pBody) p->m_pBody = doc.GetBodyCount() ? doc.GetBody(0) : &doc.AddBody();
  const CShipArray ships = doc.GetShipArray().Select([](const CShip& ship) { return !ship.m_pClass; });
  // The index is looked up anew for each ship, because every removal can shift those behind it.
  // The selection was made beforehand, so its size still gives the number for the message.
  for (const CShip* p : ships) doc.RemoveShip(doc.GetShipIndex(p));
  if (!ships.IsEmpty()) Tell(Format("艦型のない個艦%d隻を除外しました", ships.GetSize()));
}
