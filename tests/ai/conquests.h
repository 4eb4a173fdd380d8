// What Japan took in the real war it takes on the same day, without a shot, and holds with the garrison that lay there
// at the start of the next scenario: for a Japan that does nothing.
#pragma once

#include <algorithm>
#include <map>
#include <string>

#include "combat/land/land_battle.h"
#include "combat/land/land_operation.h"
#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "scenario_compiler/compile.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"

// Troops that win whatever they meet, and stay as a garrison.
struct CWalkover : CStage {
  using CStage::Fight;
  CLandBattleResult Fight(CLandBattle&) override {
    CLandBattleResult result{.nEnd = kAlliedBaseFell, .bDecided = true};
    result.aSurvivors[CLandBattle::kAttacker] = m_units;
    return result;
  }
  CLandList m_units;
};

class CConquests {
 public:
  // Before the campaign is loaded: the list of ship names is one for all.
  CConquests() {
    for (const int nScenario : {5, 8, 6}) {  // May and August 1942, September 1943
      CKavrelDoc doc;
      CompileScenario(doc, nScenario);
      AddConquests(doc);
    }
  }

  // Ask once in every turn. Only from an enemy: who is still neutral keeps what is his. A war that began later goes on
  // later.
  void TakePlace(CKavrelDoc& doc) const {
    const CNational& usa = *doc.GetNational(kNationUsa);
    const int nLate = usa.IsAlliedPower() ? std::max(usa.m_nWarStartTurn - TurnOf(1941, 12, 3), 0) : 0;
    const auto [begin, end] = m_conquests.equal_range(doc.GetSinarioHeader().m_nDate - nLate);
    for (auto it = begin; it != end; ++it)
      if (CBase& base = *doc.GetBaseArray().FindByName(it->second.strBase); base.IsAllied())
        Take(doc, base, it->second);
  }

 private:
  struct CConquest {
    std::string strBase;
    std::map<std::string, int> units;
    CMaterial supplies;
    int nEntrenchment = 0, nAirfieldCapacity = 0;
  };

  void AddConquests(CKavrelDoc& doc) {
    for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_conquests.txt")) {
      const CBase* const p = doc.GetBaseArray().FindByName(row.Needed("name"));
      const bool bKnown = std::ranges::any_of(m_conquests, [=](auto& it) { return it.second.strBase == p->m_strName; });
      if (row.Text("side") != "日本" || !p->IsJapanese() || bKnown) continue;
      CConquest& conquest = m_conquests.emplace(ReadTurn(row.Text("when"), row), CConquest{})->second;
      conquest.strBase = p->m_strName;
      for (const CLandEntry& entry : p->m_LandList) conquest.units[entry.m_pType->m_strName] += entry.GetTotal();
      conquest.supplies = p->m_StockNotMoved;
      conquest.nEntrenchment = p->m_nEntrenchment;
      conquest.nAirfieldCapacity = p->m_nAirfieldCapacity;
    }
  }

  static void Take(CKavrelDoc& doc, CBase& base, const CConquest& conquest) {
    CWalkover walkover;
    for (const auto& [strType, n] : conquest.units)
      walkover.m_units.Of(doc.GetLandArray().FindByName(strType)).m_nUsed += n;
    AttackAlliedBase(doc, {.source = *doc.GetBaseArray().FindByName("東京"), .target = base, .force = walkover.m_units},
                     walkover);
    base.m_StockMoved = conquest.supplies;
    base.m_nEntrenchment = conquest.nEntrenchment;
    base.m_nAirfieldCapacity = conquest.nAirfieldCapacity;
  }

  std::multimap<int, CConquest> m_conquests;  // by date
};
