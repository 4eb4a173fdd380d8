// The phases of the economy. Half of the orders are random, the others keep mines and plants at work.
#pragma once

#include "development/air_development.h"
#include "development/class_development.h"
#include "development/engine_development.h"
#include "development/land_development.h"
#include "development/technology_development.h"
#include "machine/machine_orders.h"
#include "production/air_industry.h"
#include "production/land_industry.h"
#include "production/mining.h"
#include "production/mobilisation.h"
#include "production/processing.h"
#include "production/ship_building.h"

// Plays one phase of the economy at a time: PlayPhase reads the phase from the scenario header and
// returns false when it belongs to somebody else. Each phase builds an object over the document,
// gives it orders and closes it with Finish. The development phases other than aircraft share
// Develop, the four industries share Produce, and mines and processing share OrderWorks. Ship
// building goes through the yards slot by slot with OrderDock. Chances are drawn for each line,
// type or base, so several orders may come out of one phase.
class CMachineEconomy : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  // False: the phase isn't one of them.
  bool PlayPhase() {
    switch (m_doc.GetSinarioHeader().m_nPhase) {
      case kPhaseTechnologyDevelopment:
        // Technology has nothing to spoil, so its step is empty.
        return Develop(CTechnologyDevelopment(m_doc), [](auto&, int) {});
      case kPhaseEngineDevelopment:
        return Develop(CEngineDevelopment(m_doc), [](CEngineDevelopment& engines, int nMaker) {
          if (engines.CanPutIntoUse(nMaker)) engines.PutIntoUse(nMaker);
        });
      case kPhaseLandDevelopment:
        return Develop(CLandDevelopment(m_doc), CancelAny<CLandDevelopment>);
      case kPhaseShipDevelopment:
        return Develop(CClassDevelopment(m_doc), CancelAny<CClassDevelopment>);
      case kPhaseAirDevelopment:
        DevelopAircraft();
        return true;
      case kPhaseMobilisation:
        Mobilise();
        return true;
      case kPhaseAirProduction: {
        CAirIndustry industry(m_doc, true);
        // One industry object serves both sides; the side has to be chosen before Produce asks
        // what is producible. The limit in HasAircraftEnough counts the aircraft of both together.
        for (const bool bNavy : {true, false}) {
          industry.ChooseSide(bNavy);
          if (!HasAircraftEnough()) Produce(industry, "機");
        }
        return FinishIndustry(industry);
      }
      case kPhaseEngineProduction: {
        CEngineIndustry industry(m_doc, true);
        Produce(industry, "発動機");
        return FinishIndustry(industry);
      }
      case kPhaseLandProduction: {
        CLandIndustry industry(m_doc, true);
        Produce(industry, "陸戦兵器");
        return FinishIndustry(industry);
      }
      case kPhaseChassisProduction: {
        CChassisIndustry industry(m_doc, true);
        Produce(industry, "シャーシ");
        return FinishIndustry(industry);
      }
      case kPhaseCentralMining:
      case kPhaseLocalMining: {
        CMining mines(m_doc, m_doc.GetSinarioHeader().m_nPhase == kPhaseCentralMining, true);
        OrderWorks(mines);
        // Comes after OrderWorks, which has by then set a rate for each base.
        if (Random(4) == 0) mines.SpareLowCivilLevels(kAllKinds);
        mines.Finish();
        return true;
      }
      case kPhaseCentralProcessing:
      case kPhaseLocalProcessing: {
        CProcessing works(m_doc, m_doc.GetSinarioHeader().m_nPhase == kPhaseCentralProcessing, true);
        OrderWorks(works);
        // The draw gives the rules 1 to 3; the value 0 is never applied.
        if (Random(4) == 0) works.ApplyRule(static_cast<CProcessing::ERule>(1 + Random(3)), kAllKinds);
        works.Finish();
        return true;
      }
      case kPhaseCentralShipBuilding:
      case kPhaseLocalShipBuilding:
        BuildShips(m_doc.GetSinarioHeader().m_nPhase == kPhaseCentralShipBuilding);
        return true;
      default:
        return false;
    }
  }

 private:
  template <class T>
  static void CancelAny(T& development, int nLine) {
    if (development.CanCancel(nLine)) development.Cancel(nLine);
  }
  // T supplies kLines and the usual calls, while spoil is the rare disturbance, one in 300 for
  // each line at work. It returns true so that PlayPhase can pass the result straight on.
  template <class T, class Spoil>
  bool Develop(T development, Spoil spoil) {
    for (int i = 0; i < T::kLines; ++i) {
      if (Random(20) == 0 && development.CanPrefer(i)) development.Prefer(i);
      if (Random(300) == 0 && development.IsAtWork(i)) spoil(development, i);
    }
    development.Finish();
    return true;
  }

  // No line stands still for long.
  void DevelopAircraft() {
    CAirDevelopment development(m_doc, true);
    for (int i = 0; i < CAirDevelopment::kLines; ++i) {
      const CAirArray candidates = development.GetCandidates(i);
      // An empty line starts something one time in four, an occupied one only one time in 300,
      // because that replaces what is under way.
      const bool bStarts = development.GetType(i) ? Random(300) == 0 : Random(4) == 0;
      if (bStarts && !candidates.IsEmpty() && development.Start(i, *candidates[Random(candidates.GetSize())]))
        Count("航空機開発");
      if (Random(800) == 0) development.Cancel(i);
    }
    development.Finish();
  }

  // Where ships are built nobody is called up while the people are discontented: then no new ones would be begun.
  void Mobilise() {
    constexpr int kContent = 95;
    CMobilisation mobilisation(m_doc, true);
    // Gives mode 1 in five cases of six and mode 2 in the sixth. It must come before the loop,
    // whose exceptions for the yards it would otherwise overwrite.
    mobilisation.SetAllModes(1 + (Random(6) == 0));
    for (CBase* p : mobilisation.GetBases())
      if (p->GetDock() && p->m_nCivilLevel < kContent) mobilisation.SetMode(*p, kNoMobilisation);
    mobilisation.BeginOrders();
    const CLandArray& types = mobilisation.GetTypes();
    // The first pass gives about half of the types a small random order. The second then offers
    // the infantry types all the squads, so that those left over are used as well.
    for (int i = 0; i < types.GetSize(); ++i)
      if (Random(2)) mobilisation.Order(i, 1 + Random(60));
    for (int i = 0; i < types.GetSize(); ++i)  // nobody goes home
      if (types[i]->m_bInfantry) mobilisation.Order(i, mobilisation.GetSquads());
    // Read before Finish closes the mobilisation.
    m_given["動員分隊"] += mobilisation.GetOrderedSquads();
    mobilisation.Finish();
    Count("動員");
  }

  // More would only stand about.
  bool HasAircraftEnough() {
    constexpr int kEnough = 5000;
    int nAircraft = 0;
    for (const CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese()) nAircraft += p->m_AirList.GetTotalAircraft();
    return nAircraft >= kEnough;
  }

  // The newest types first: they stand last.
  template <class T>
  void Produce(T& industry, const std::string& strKind) {
    // The stored pattern is produced first, so the random orders only add to it. A new pattern is
    // registered after them.
    if (Random(3) == 0) industry.ProducePattern();
    auto aTypes = industry.GetProducible();
    // Each type has one chance in four. Two times in three it gets 1 to 20, otherwise as many as
    // possible; the tally takes what Produce returns, not what was asked for.
    for (auto it = aTypes.rbegin(); it != aTypes.rend(); ++it)
      if (Random(4) == 0) m_given[strKind] += industry.Produce(**it, Random(3) ? 1 + Random(20) : T::kMaximum);
    if (Random(20) == 0) industry.RegisterPattern();
    if (!aTypes.empty() && Random(50) == 0) industry.StopProduction(*aTypes[Random(static_cast<int>(aTypes.size()))]);
    if (Random(20) == 0) industry.ResumeAllProduction();
  }
  // He may be asked whether he is sure.
  static bool FinishIndustry(CIndustry& industry) {
    // Finish is called again until it returns true, so a question that holds it up the first time
    // is answered by repeating it.
    while (!industry.Finish()) {
    }
    return true;
  }

  void BuildShips(bool bCentral) {
    CShipBuilding building(m_doc, bCentral);
    building.AskForFinishedShips();
    for (CBase* pYard : building.GetYards()) {
      // Stands before the test for a dock, so a yard that has none yet can be expanded too.
      if (Random(6) == 0) building.Expand(*pYard, 1 + Random(3));
      if (!pYard->GetDock()) continue;
      for (int i = 0; i < CDock::kSlots; ++i) {
        CDockOrders orders(m_doc, *pYard, i);
        // Only even slots may begin new ships; the odd ones stay open for repairs and the like.
        if (orders.GetSlot().IsFinished()) OrderDock(orders, i % 2 == 0);
      }
    }
    building.Forecast();
    building.Finish();
  }

  // Damaged ships come first. New ones, which take long, leave them half of the docks.
  void OrderDock(CDockOrders& orders, bool bBuilds) {
    // An occupied slot is only paused, resumed or emptied now and then. Even after undocking
    // nothing new goes in during this call.
    if (orders.GetSlot().IsOccupied()) {
      if (Random(60) == 0) orders.TogglePause();
      if (Random(80) == 0) orders.Undock();
      return;
    }
    // A slot takes one job: the first success returns. Every ship in port is tried for repair
    // before refit, scrapping or building gets a chance.
    for (CShip* p : orders.GetShipsInPort())
      if (!orders.CheckShip(*p, kDockRepair) && orders.TakeIn(*p, kDockRepair)) return Count("修理");
    if (Random(20) == 0)
      for (CShip* p : orders.GetShipsInPort()) {
        // A class without refits is passed over, which also keeps Random from being asked for an
        // index into an empty list.
        const std::vector<CClass::CRefit> aRefits = GetBuildableRefits(*p->m_pClass);
        if (!aRefits.empty() && orders.TakeIn(*p, kDockRefit, aRefits[Random(static_cast<int>(aRefits.size()))]))
          return Count("改装");
      }
    if (Random(200) == 0)
      for (CShip* p : orders.GetShipsInPort())
        if (orders.TakeIn(*p, kDockScrapping)) return Count("解体");
    CClassArray classes = GetBuildableClasses(m_doc);
    // Even where building is allowed it happens only one time in three.
    if (!bBuilds || classes.IsEmpty() || Random(3)) return;
    // Most new ships carry something: without them nothing reaches the islands, and no oil comes home.
    const CClassArray merchants = GetBuildableClasses(m_doc, kGroupMerchant);
    // Three times in four the choice narrows to merchants, if there are any; otherwise it is open
    // to all classes, merchants among them.
    if (Random(4) && !merchants.IsEmpty()) classes = merchants;
    if (orders.Build(*classes[Random(classes.GetSize())], -1, "機械丸")) Count("新造");
  }

  // What they use has to come over the sea: they grow slowly.
  void OrderWorks(CWorkplaces& works) {
    constexpr int kSeldom = 30;
    for (CBase* p : works.GetBases()) {
      if (Random(kSeldom) == 0) works.Expand(*p);
      // A civil level of 87 always halves the rate to 50. From 88 on the rate is 100, except one
      // time in six, when it is one of 0, 50, 100, 150 and 200.
      if (p->m_nCivilLevel < 88)
        works.SetRate(*p, 50);
      else if (Random(6) == 0)
        works.SetRate(*p, 50 * Random(5));
      else
        works.SetRate(*p, 100);
    }
  }
};
