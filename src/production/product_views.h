// The four screens of production, in the order of their phases.
#pragma once

#include "production/air_industry.h"
#include "production/industry_view.h"
#include "production/land_industry.h"
#include "production/product_dialogs.h"

// Defines the four production screens by giving the CProductView template a stock view, an
// industry, a type and a quantity dialog. Aircraft and land weapons have dialogs of their own,
// while engines and chassis share CProductionQuantityDlg. Each class supplies the row for a type
// and, except for chassis, its filter; the aircraft screen alone also handles the choice of a
// side.
class CAirProductView : public CProductView<CAirStockView, CAirIndustry, CAir, CAirProductQuantityDlg> {
 public:
  explicit CAirProductView(const CScreenEntry& entry);
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;

 protected:
  int GetSpotAfterPattern() const override;
  CListRow GetTypeRow(CAir& air) const override;
  bool PassesFilter(const CAir& air, int nFilter) const override { return PassesRoleFilter(air, nFilter); }
};

class CEngineProductView : public CProductView<CAirStockView, CEngineIndustry, CEngine, CProductionQuantityDlg> {
 public:
  explicit CEngineProductView(const CScreenEntry& entry);

 protected:
  CListRow GetTypeRow(CEngine& engine) const override;
  bool PassesFilter(const CEngine& engine, int nFilter) const override;
};

class CLandProductView : public CProductView<CLandStockView, CLandIndustry, CLand, CLandProductQuantityDlg> {
 public:
  explicit CLandProductView(const CScreenEntry& entry);

 protected:
  CListRow GetTypeRow(CLand& land) const override;
  bool PassesFilter(const CLand& land, int nFilter) const override;
};

// Without a PassesFilter of its own, this screen keeps the answer of its base class.
class CChassisProductView : public CProductView<CLandStockView, CChassisIndustry, CChassis, CProductionQuantityDlg> {
 public:
  explicit CChassisProductView(const CScreenEntry& entry);

 protected:
  CListRow GetTypeRow(CChassis& chassis) const override;
};
