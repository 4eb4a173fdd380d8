// What an air raid or a bombardment did to a base, as the war history tells it.
#pragma once

#include <string>
#include <vector>

#include "platform/containers.h"

class CAirList;
class CArchive;
class CLandList;
class CMaterial;
class CShip;

class CBombingCannonInfo {
 public:
  enum EKind { kAirRaid, kBombardment };

  int m_nKind = kAirRaid;
  // Lists stay empty until something was lost.
  CVolumeArray m_aShips;  // by type group
  int m_nEntrenchment = 0;
  CVolumeArray m_aLands;  // by land weapon kind
  int m_nAirfield = 0;
  CVolumeArray m_aAirs;  // by aircraft role
  CVolumeArray m_aMaterials;
  int m_nProduction = 0;

  void Serialize(CArchive& ar);

  void AddSunkShip(const CShip& ship);
  void AddLandLosses(const CLandList& losses);
  void AddAircraftLosses(const CAirList& losses);
  void AddMaterialLosses(const CMaterial& losses);
  void AddEntrenchmentDrop(int n) { m_nEntrenchment += n; }
  void AddAirfieldDrop(int n) { m_nAirfield += n; }
  void AddProductionDrop(int n) { m_nProduction += n; }

  // The lines that the history window draws and the text export writes. The factory kind is that of the base
  // of the history entry; -1 leaves its name out.
  std::vector<std::string> GetLines(int nHistoryKind, int nFactoryKind) const;
};
