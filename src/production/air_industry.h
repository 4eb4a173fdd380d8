// The aircraft industry: aircraft in one phase, then engines with the man-hours that these have left.
#pragma once

#include "data/forces/air_product.h"
#include "data/forces/engine.h"
#include "production/industry.h"

class CAirIndustry : public CIndustryOf<CAir, CAirProductPattern, &CAir::m_bProductionStopped> {
 public:
  CAirIndustry(CKavrelDoc& doc, bool bPhaseStart);

  // Each side has factories, types and patterns of its own; the factories for engines work for both.
  bool IsNavy() const { return m_bNavy; }
  void ChooseSide(bool bNavy) { m_bNavy = bNavy; }
  bool IsArmyPatternDue() const;  // nothing has been made for the army yet

  std::vector<CPool> GetPools() const override;
  bool IsProducible(const CAir& air) const override;
  CProductionOrder GetOrder(CAir& air) const override;
  bool Finish() override;

 protected:
  bool TakesPart(const CBase& factory) const override;
  const CRecordArray<CAir>& GetTypes() const override;
  CAirProductPattern& Orders() const override;
  CAirProductPattern& Registered() const override;
  void Book(CAir& air, int n) override;

 private:
  void ComputeAirIndustry();

  bool m_bNavy = true;
};

class CEngineIndustry : public CIndustryOf<CEngine, CEngineProductPattern, &CEngine::m_bStopped> {
 public:
  CEngineIndustry(CKavrelDoc& doc, bool bPhaseStart);

  std::vector<CPool> GetPools() const override;
  bool IsProducible(const CEngine& engine) const override;
  CProductionOrder GetOrder(CEngine& engine) const override;
  bool Finish() override;

 protected:
  bool TakesPart(const CBase& factory) const override;
  const CRecordArray<CEngine>& GetTypes() const override;
  CEngineProductPattern& Orders() const override;
  CEngineProductPattern& Registered() const override;
  void Book(CEngine& engine, int n) override;
};
