// Mobilisation, on the first turn of a month: the towns of the home islands give horses and men, and these are armed.
//
//   CMobilisation mobilisation(doc, true);  // the phase begins
//   mobilisation.SetAllModes(kDoubleMobilisation);
//   mobilisation.Order(i, 40);              // from now on the modes stand
//   mobilisation.Finish();
#pragma once

#include <algorithm>
#include <vector>

#include "data/forces/land.h"
#include "data/world/base.h"

class CKavrelDoc;

class CMobilisation {
 public:
  static constexpr int kMaxBases = 42;

  CMobilisation(CKavrelDoc& doc, bool bPhaseStart);

  // ---- how much each town gives. The player's choice stays from month to month.

  const std::vector<CBase*>& GetBases() const { return m_aBases; }  // lost ones, too: they give nothing
  static bool IsModeAllowed(const CBase& base, int nMode);          // an EMobilisation
  static int GetMode(const CBase& base);                            // as much of the choice as its people can bear
  bool SetMode(CBase& base, int nMode);                             // false: not allowed
  void SetAllModes(int nMode);                                      // wherever it is allowed
  int GetSquads() const;
  void CallUpHorses();  // once a phase, whatever the modes are

  // ---- what the men become

  bool IsOrdering() const;
  void BeginOrders();
  const CLandArray& GetTypes() const { return m_types; }
  int GetOrdered(int i) const { return m_aOrdered[i]; }
  int GetOrderedSquads() const;
  int GetSpecialistLimit() const { return GetSquads() * 20 / 100; }  // of each type but infantry

  // How many of a type each thing would allow, besides the other orders.
  struct CLimits {
    int nSquads, nIron, nHorses, nChassis, nStock;
    int GetMaximum() const { return std::max(0, std::min({nSquads, nIron, nHorses, nChassis, nStock})); }
  };
  CLimits GetLimits(int i) const;
  void Order(int i, int nSquads);  // cut to what is possible
  int GetSquadsToOrder() const;    // that would go home although something could still be made of them
  void ResetOrders();

  static int GetIronNeed(const CLand& type, int nSquads);

  // What the orders leave.
  int GetMaterialLeft(int nMaterial) const;
  int GetHorsesLeft() const;
  int GetChassisLeft(const CChassis& chassis) const;

  // ---- scrapping, for more iron. Not what is mobilised here.

  bool CanScrap(const CChassis& chassis) const;
  bool CanScrap(const CLand& land) const { return !m_types.Contains(&land); }
  int GetMostToScrap(const CChassis& chassis) const;
  void Scrap(CChassis& chassis, int n);
  void Scrap(CLand& land, int n);

  void Finish();

 private:
  void Mobilise(CLand& type, int nSquads);
  void Report(CLand* pType, int n);

  CKavrelDoc& m_doc;
  std::vector<CBase*> m_aBases;
  CLandArray m_types;
  std::vector<int> m_aOrdered;  // squads, by type
};
