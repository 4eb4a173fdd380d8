// What the engineers of a base work at, how far, and the railway that they lay towards a neighbour.
#pragma once

#include <array>
#include <string>

#include "data/refusal.h"

class CBase;
class CKavrelDoc;

// The player's choice for one base. Nothing changes before it is given.
class CConstructionOrder {
 public:
  CConstructionOrder(CKavrelDoc& doc, CBase& base);

  CBase& GetBase() const { return m_base; }
  int GetMission() const { return m_nMission; }           // EEngineerMission
  const CBase* GetPartner() const { return m_pPartner; }  // at the other end of the railway
  int GetTarget(int nMission) const { return m_aTargets[nMission]; }

  // Any work but a railway. Asks before one that is being laid is given up; false: it goes on.
  bool ChooseMission(int nMission);
  void ChooseRailway(CBase& partner);
  void SetTarget(int nMission, int nValue);  // cut to what can be reached; kMaximumAmount: as far as possible

  std::string FormatProgress() const;

  // False: as many railways are being laid as can be, and the player was told.
  bool Give();

 private:
  CKavrelDoc& m_doc;
  CBase& m_base;
  int m_nMission;
  CBase* m_pPartner = nullptr;
  std::array<int, 3> m_aTargets;
};

// Why engineers can't lay a railway from the base to a neighbour.
CRefusal CheckRailwayLaying(CKavrelDoc& doc, const CBase& base, const CBase& neighbour);
// What has to end before they can: the player is asked for each railway that is given up.
enum class ERoomForRailway { kFree, kDeclined, kImpossible };
ERoomForRailway AskRoomForRailway(CKavrelDoc& doc, const CBase& base, const CBase& neighbour);

// All Japanese bases of a region, or of all (-1), that work at one thing, or at anything (-1). Railways go on.
void ChangeEngineerMissions(CKavrelDoc& doc, int nFrom, int nTo, int nRegion);
