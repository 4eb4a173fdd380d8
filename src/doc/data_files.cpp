/*
 * Stores one kind of record in a file of its own and exchanges that kind in the running campaign
 * for the contents of such a file. kKinds supplies the word, the serializer and the swap for each
 * kind. A file is read into an empty campaign first, so a bad one changes nothing. Then the links
 * of the running campaign become numbers, the records are swapped, and the numbers become links
 * again, now to the new records.
 */
#include "doc/data_files.h"

#include <algorithm>
#include <array>
#include <utility>

#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "doc/special_types.h"
#include "doc/stored_file.h"
#include "doc/work/turn_work.h"

namespace {

// What data files hold. On loading it is an empty campaign that the records are read into.
struct CData {
  CCampaign& campaign;
  CShipNameArray& shipNames;
};

struct CKind {
  const char* pszName;
  void (*pSerialize)(CArchive& ar, CData data);
  void (*pSwap)(CData a, CData b);
};

// Before storing: the links of these records alone.
template <class T>
void FixUp(CArchive& ar, T& records) {
  // Chosen at compile time: a container with its own FixupLinks, an array of such containers like
  // the two ship schedules, or records without links, for which nothing is done.
  if constexpr (requires { records.FixupLinks(ar); })
    records.FixupLinks(ar);
  else if constexpr (requires { records[0].FixupLinks(ar); })
    for (auto& array : records) array.FixupLinks(ar);
}

template <auto... pMembers>
constexpr CKind Kind(const char* pszName) {
  return {pszName,
          [](CArchive& ar, CData data) {
            // Only when storing. After reading, the references stay numbers until LoadDataFile has
            // swapped the records in.
            if (ar.IsStoring()) (FixUp(ar, data.campaign.*pMembers), ...);
            ar(data.campaign.*pMembers...);
          },
          [](CData a, CData b) { (std::swap(a.campaign.*pMembers, b.campaign.*pMembers), ...); }};
}

void SerializeRutes(CArchive& ar, CData data) {
  int nVersion = 1;  // of the file; there is only one
  ar(nVersion);
  Kind<&CCampaign::m_aRutes>("").pSerialize(ar, data);
  if (!ar.IsLoading()) return;
  // Counted in the running document, since the campaign in data holds nothing but the routes just
  // read. The ends are compared as stored numbers because they are not linked yet.
  const int nBases = DocOf(ar).GetAnyBaseCount();
  for (const CRute* p : data.campaign.m_aRutes)
    if (p->m_aPoints.empty() || std::max(p->m_pStart.GetStoredIndex(), p->m_pEnd.GetStoredIndex()) >= nBases)
      throw CArchiveError("a route of another map");
}

// A set that a player has kept may come from another map.
void SerializeTransports(CArchive& ar, CData data) {
  Kind<&CCampaign::m_aRegularTransports, &CCampaign::m_aTransportNames>("").pSerialize(ar, data);
  if (!ar.IsLoading()) return;
  const auto isIn = [](int i, int nCount) { return i >= 0 && i < nCount; };
  // The bases are those of the running document, but the names come from the same file: with three
  // names, groups 0 to 2 are accepted.
  const int nBases = DocOf(ar).GetBaseCount(), nRoutes = data.campaign.m_aTransportNames.GetSize();
  for (const CTransport* p : data.campaign.m_aRegularTransports)
    if (!isIn(p->m_pSource.GetStoredIndex(), nBases) || !isIn(p->m_pDestination.GetStoredIndex(), nBases) ||
        !isIn(p->m_nGroup, nRoutes) || std::ranges::min(p->m_aAmounts) < CMaterial::kNoLimit)
      throw CArchiveError("regular transports of another map");
}

// ---- schedules by names

struct CNamedShip {
  std::string strShip;
  std::string strClass;
  int nTurns = 0;  // from the outbreak of the war to the completion

  void Serialize(CArchive& ar) { ar(strShip, strClass, nTurns); }
};

// Ships and classes go by name and completion by turns since the war began, so the file does not
// depend on how records are numbered. When storing, the live links are read, which is why they are
// not turned into numbers here. When loading, the schedules are empty at first, the first inner
// loop adds nothing, and the list is filled from the file.
void SerializeConversion(CArchive& ar, CData data) {
  constexpr int kWarStart = TurnOf(1941, 12, 1);
  const CShipNameArray& names = GetShipNames();
  const CClassArray& classes = DocOf(ar).GetClassArray();
  for (CCPUShipProductArray& schedule : data.campaign.m_aCPUShipProducts) {
    std::vector<CNamedShip> ships;
    for (const CCPUShipProduct* p : schedule) {
      const CShipName* pName = names.GetAt(p->m_nNameId);
      ships.push_back(
          {pName ? pName->m_strName : "", p->m_pClass ? p->m_pClass->m_strName : "", p->m_nCompletion - kWarStart});
    }
    ar.List(ships);
    if (!ar.IsLoading()) continue;
    for (const CNamedShip& ship : ships) {
      CCPUShipProduct& product = schedule.AddNew();
      product.m_nNameId = ship.strShip.empty() ? -1 : names.FindName(ship.strShip);
      // Set as a number, like a reference read from a file; LoadDataFile makes the link from it
      // later.
      product.m_pClass.SetStoredIndex(classes.IndexOf(classes.FindByName(ship.strClass)));
      product.m_nCompletion = kWarStart + ship.nTurns;
    }
  }
  std::vector<CNamedShip> unused;  // a third schedule, which the game does not have
  // Still has to pass through the archive, as the list is part of the format.
  ar.List(unused);
}

// Indexed by EDataFile, so the rows must stand in the order of that enum. Too many rows do not
// compile, but a missing one would leave null pointers at the end. PRODUCT and CONV fill the same
// schedules, one by numbers and one by names.
constexpr std::array<CKind, kDataFileCount> kKinds = {
    Kind<&CCampaign::m_aBases>("BASE"),
    Kind<&CCampaign::m_aEngines>("ENGINE"),
    Kind<&CCampaign::m_aAirs>("AIR"),
    Kind<&CCampaign::m_aLands>("LAND"),
    Kind<&CCampaign::m_aChassis>("CHASSIS"),
    Kind<&CCampaign::m_aClasses>("CLASS"),
    Kind<&CCampaign::m_aBodies>("BODY"),
    Kind<&CCampaign::m_aNationals>("NATIONAL"),
    Kind<&CCampaign::m_aArmyRutes>("ARMYRUTE"),
    Kind<&CCampaign::m_aLandBlocks>("LANDBLOCK"),
    Kind<&CCampaign::m_aShips>("SHIP"),
    Kind<&CCampaign::m_SinarioHeader>("HEADER"),
    Kind<&CCampaign::m_aTrains>("TRAIN"),
    Kind<&CCampaign::m_aForces>("FORCE"),
    CKind{"ShipName", [](CArchive& ar, CData data) { ar(data.shipNames); },
          [](CData a, CData b) { std::swap(a.shipNames, b.shipNames); }},
    Kind<&CCampaign::m_aTechnologies>("Technology"),
    Kind<&CCampaign::m_aFixLands>("FIXLAND"),
    Kind<&CCampaign::m_aArmies>("ARMY"),
    Kind<&CCampaign::m_aAirRutes>("AIRRUTE"),
    Kind<&CCampaign::m_aAirCategories>("AIRCATEGORY"),
    Kind<&CCampaign::m_aUsaRutes>("USARUTE"),
    CKind{"REGULARTRANS", SerializeTransports,
          Kind<&CCampaign::m_aRegularTransports, &CCampaign::m_aTransportNames>("").pSwap},
    Kind<&CCampaign::m_aCPUShipProducts>("PRODUCT"),
    CKind{"CONV", SerializeConversion, Kind<&CCampaign::m_aCPUShipProducts>("").pSwap},
    CKind{"RUTE", SerializeRutes, Kind<&CCampaign::m_aRutes>("").pSwap},
};

// The word becomes part of the file, as in "KAVREL BASE"; changing it in the table would shut out
// files already stored.
std::string GetMagic(EDataFile kind) { return std::string("KAVREL ") + kKinds[kind].pszName; }

}  // namespace

const char* GetDataFileKind(EDataFile kind) { return kKinds[kind].pszName; }

bool SaveDataFile(CKavrelDoc& doc, EDataFile kind, const std::string& strPath) {
  return WriteStoredFile(strPath, GetMagic(kind), &doc, [&](CArchive& ar) {
    kKinds[kind].pSerialize(ar, {doc.Campaign(), GetShipNames()});
  });
}

bool LoadDataFile(CKavrelDoc& doc, EDataFile kind, const std::string& strPath) {
  CCampaign campaign;
  CShipNameArray shipNames;
  // The archive carries the running document, which the serializers ask for base counts and
  // classes.
  const bool bRead = ReadStoredFile(strPath, GetMagic(kind), &doc, [&](CArchive& ar) {
    kKinds[kind].pSerialize(ar, {campaign, shipNames});
  });
  if (!bRead) return false;

  // The player loads routes and transports during his turn, which goes on.
  if (kind == kRuteFile) {
    while (doc.GetRuteCount() > 0) doc.RemoveRute(0);
  } else if (kind != kRegularTransFile) {
    // Kept aside so that the flag has the same value after the records are forgotten.
    const bool bGameActive = doc.Work().m_pTurn->m_bGameActive;
    doc.ForgetAllRecords();
    doc.Work().m_pTurn->m_bGameActive = bGameActive;
  }

  // Every reference becomes a number, and then points to what has that number now. Off-map bases and fleets are
  // numbered behind the bases: while the bases change, fillers keep their count.
  CBaseArray& bases = doc.GetBaseArray();
  // nBases is the count in the end, nNumbered the larger of old and new. With 100 bases now and
  // 120 in the file, 20 fillers are added before the numbering; with 90 in the file, 10 are added
  // after the swap and removed at the end.
  const int nBases = kind == kBaseFile ? campaign.m_aBases.GetSize() : bases.GetSize();
  const int nNumbered = std::max(nBases, bases.GetSize());
  const auto fillUp = [&] {
    while (bases.GetSize() < nNumbered) bases.AddNew();
  };
  fillUp();
  CArchive storing = CArchive::Storing(&doc);
  // Must run before the swap, while the old records that the links lead to are still in place.
  doc.Campaign().FixupAllLinks(storing);
  kKinds[kind].pSwap({doc.Campaign(), GetShipNames()}, {campaign, shipNames});
  CArchive loading = CArchive::Loading({}, &doc);
  if (kind == kBaseFile) {  // their own references are numbered as in the file
    // With 90 bases in the file, the first off-map base has number 90 there. That is resolved
    // before the fillers come, and then numbered anew as 100 to match the rest.
    bases.FixupLinks(loading);
    fillUp();
    bases.FixupLinks(storing);
  }
  // Comes before the surplus bases are removed, as the numbers are valid only with the fillers
  // still there.
  doc.Campaign().FixupAllLinks(loading);
  while (bases.GetSize() > nBases) doc.RemoveBase(bases.GetSize() - 1);
  // These steps follow last, when the new records are in place and linked.
  CompleteShips(doc);
  CacheSpecialTypes(doc);
  doc.GetShipArray().MarkNamesInUse();
  return true;
}
