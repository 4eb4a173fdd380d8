// The industry of the army: land weapons in one phase, then chassis with the man-hours that these have left.
#pragma once

#include "data/forces/chassis.h"
#include "data/forces/land_product.h"
#include "production/industry.h"

void SetManHours(CLandProduct& industry);  // from the output of its factories

// The third template argument is a pointer to a member flag. It lets the shared base class reach
// the stop flag of an item without knowing the item's type.
class CLandIndustry : public CIndustryOf<CLand, CLandProductPattern, &CLand::m_bProductionStopped> {
 public:
  CLandIndustry(CKavrelDoc& doc, bool bPhaseStart);

  std::vector<CPool> GetPools() const override;
  bool IsProducible(const CLand& land) const override;
  // The const covers the industry alone. The weapon comes in as a mutable reference, so a const
  // CLand can't be passed here.
  CProductionOrder GetOrder(CLand& land) const override;
  bool Finish() override;

 protected:
  bool TakesPart(const CBase& factory) const override;
  const CRecordArray<CLand>& GetTypes() const override;
  // Gives out a mutable pattern from a const method, so orders can be changed even through a const
  // industry.
  CLandProductPattern& Orders() const override;
  CLandProductPattern& Registered() const override;
  void Book(CLand& land, int n) override;

 private:
  void ComputeLandIndustry();
};

// Overrides the same hooks as CLandIndustry, so a changed signature in the shared base affects
// both classes.
class CChassisIndustry : public CIndustryOf<CChassis, CChassisProductPattern, &CChassis::m_bStopped> {
 public:
  CChassisIndustry(CKavrelDoc& doc, bool bPhaseStart);

  std::vector<CPool> GetPools() const override;
  bool IsProducible(const CChassis& chassis) const override;
  CProductionOrder GetOrder(CChassis& chassis) const override;
  bool Finish() override;

 protected:
  bool TakesPart(const CBase& factory) const override;
  const CRecordArray<CChassis>& GetTypes() const override;
  CChassisProductPattern& Orders() const override;
  CChassisProductPattern& Registered() const override;
  void Book(CChassis& chassis, int n) override;
};
