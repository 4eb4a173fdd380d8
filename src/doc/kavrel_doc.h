// The game document: owns the whole state of a campaign.
//
// This header holds the state and the ways to it, and changes rarely. What is done with the state, several
// hundred operations, are functions with the document first (`IsLineFreeOfLand(doc, a, b)`), each in the
// header of its subject: doc/land_and_sea.h, doc/ports.h, ai/..., combat/...
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "platform/containers.h"
#include "platform/document.h"

class CArchive;
class CBasePoint;

// Every kind of record that the document owns: X(one, several, record class, array class).
#define DOC_RECORD_KINDS(X)                                      \
  X(Base, Bases, CBase, CBaseArray)                              \
  X(OffMapBase, OffMapBases, CBase, CBaseArray)                  \
  X(Engine, Engines, CEngine, CEngineArray)                      \
  X(Air, Airs, CAir, CAirArray)                                  \
  X(Land, Lands, CLand, CLandArray)                              \
  X(Chassis, Chassis, CChassis, CChassisArray)                   \
  X(Class, Classes, CClass, CClassArray)                         \
  X(Ship, Ships, CShip, CShipArray)                              \
  X(Force, Forces, CForce, CForceArray)                          \
  X(Marker, Markers, CMarker, CMarkerArray)                      \
  X(Body, Bodies, CBody, CBodyArray)                             \
  X(Technology, Technologies, CTechnology, CTechnologyArray)     \
  X(Rute, Rutes, CRute, CRuteArray)                              \
  X(UsaRute, UsaRutes, CRute, CRuteArray)                        \
  X(National, Nationals, CNational, CNationalArray)              \
  X(Train, Trains, CTrain, CTrainArray)                          \
  X(ArmyRute, ArmyRutes, CArmyRute, CArmyRuteArray)              \
  X(Army, Armies, CArmy, CArmyArray)                             \
  X(LandBlock, LandBlocks, CLandBlock, CLandBlockArray)          \
  X(FixLand, FixLands, CFixLand, CFixLandArray)                  \
  X(AirRute, AirRutes, CAirRute, CAirRuteArray)                  \
  X(AirCategory, AirCategories, CAirCategory, CAirCategoryArray) \
  X(CarryPattern, CarryPatterns, CCarryPattern, CCarryPatternArray)

#define DECLARE_CLASSES(One, Several, Record, Array) \
  class Record;                                      \
  class Array;
DOC_RECORD_KINDS(DECLARE_CLASSES)
#undef DECLARE_CLASSES

class CAutoAirForce;
class CHistoryArray;
class CSinarioHeader;
class CWeather;
struct CCampaign;   // everything that is saved: doc/campaign.h
struct CWorkState;  // what the operation in progress keeps between its steps: doc/work_state.h
struct CMapData;    // pictures and the coast, the same in every campaign: doc/map_data.h

// What the player has typed so far, offered again by the dialogs that ask for names. It outlives the campaigns.
enum ENameInput { kShipNameInput, kForceNameInput, kHQNameInput, kRuteNameInput, kPatternNameInput, kNameInputCount };
using CNameInputs = std::array<CStringArrayPlus, kNameInputCount>;

class CKavrelDoc : public CDocument {
 public:
  CKavrelDoc();
  ~CKavrelDoc() override;

  // For each kind, as for bases: GetBaseArray, GetBaseCount, GetBase (null when there is none of that index),
  // GetBaseIndex (-1 when absent), AddBase, RemoveBase (with every reference to it), SwapBases. Nothing else may take
  // a record out of its array: ships and forces go through doc/ship_removal.h, which also tells the windows.
#define DECLARE_ACCESS(One, Several, Record, Type) \
  Type& Get##One##Array();                         \
  int Get##One##Count();                           \
  Record* Get##One(int i);                         \
  int Get##One##Index(const Record* p);            \
  Record& Add##One();                              \
  void Remove##One(int i);                         \
  void Swap##Several(int i, int j);
  DOC_RECORD_KINDS(DECLARE_ACCESS)
#undef DECLARE_ACCESS

  CSinarioHeader& GetSinarioHeader();
  CWeather& GetWeather();
  CHistoryArray& GetHistoryArray();
  CAutoAirForce& GetAutoAirForce();

  // One numbering over several arrays: map bases, then off-map bases, then forces.
  int GetAnyBaseCount();
  CBase* GetAnyBase(int i);
  int GetAnyBaseIndex(const CBase* pBase);
  CBasePoint* GetBaseOrForce(int i);
  int GetBaseOrForceIndex(const CBasePoint* pPoint);

  CCampaign& Campaign() { return *m_pCampaign; }
  CWorkState& Work() { return *m_pWork; }
  CMapData& MapData() { return *m_pMapData; }

  // Puts another campaign in the place of this one.
  void ReplaceCampaign(std::unique_ptr<CCampaign> pCampaign);
  std::unique_ptr<CCampaign> ReleaseCampaign();  // leaves an empty one

  // Clears every link to a record that is about to go: in all others and in the working state. References (CRef) read
  // null by themselves.
  void ForgetRecord(const void* pRecord);
  // The same for all records, before they are replaced.
  void ForgetAllRecords();

  // What was removed, and a campaign that was replaced, can be read until then: a battle may go on holding a ship that
  // it has just sunk. The main frame calls it when nothing is under way.
  void DropRemoved() { m_aRemoved.clear(); }

  CNameInputs m_NameInputs;

 private:
  std::unique_ptr<CCampaign> m_pCampaign;
  std::unique_ptr<CWorkState> m_pWork;
  std::unique_ptr<CMapData> m_pMapData;
  std::vector<std::shared_ptr<void>> m_aRemoved;
};

// The document that the game plays with. The records' rules reach everything beyond themselves through it.
CKavrelDoc& ActiveDoc();
void SetActiveDoc(CKavrelDoc* pDoc);
// The document that an archive stores or loads: during a load it is not yet the active one.
CKavrelDoc& DocOf(const CArchive& ar);
