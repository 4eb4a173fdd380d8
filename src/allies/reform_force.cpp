#include "allies/reform_force.h"

#include <algorithm>

#include "allies/theatre.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace.h"

namespace {

template <class... Args>
void Trace(int nIndent, std::string_view format, const Args&... args) {
  TraceIf(CF_CPU_LAND_OPERATION_CHECK, 28, nIndent, format, args...);
}

template <class T>
std::string NameOf(const T* p) {
  return p ? p->m_strName : "なし";
}

CArmy* FindUnattachedBeside(CKavrelDoc& doc, const CArmy& army) {
  return army.m_pBase ? doc.GetArmyArray().FindUnattachedAt(army.m_pBase) : nullptr;
}

// Where nobody takes them in, the units stay with their army.
bool LeaveForces(CKavrelDoc& doc, CArmy& army) {
  CArmy* pUnattached = FindUnattachedBeside(doc, army);
  if (pUnattached) army.TransferAllTo(*pUnattached);
  return pUnattached;
}

void RemoveCutOffReplacements(CKavrelDoc& doc) {
  Trace(2, "★増援部隊親ルートチェック：");
  for (int i = 0; i < doc.GetArmyCount(); ++i) {
    CArmy& army = *doc.GetArmy(i);
    const CArmy* pParent = army.m_pReplenished;
    const CArmyRute* pRute = pParent ? pParent->m_pRute : nullptr;
    if (!army.IsReplacementForce()) continue;
    if (army.m_LandList.GetTotal() == 0 && army.m_Ready.GetTotal() == 0 && army.m_Used.GetTotal() == 0) {
      doc.RemoveArmy(i--);  // nobody is left of it: it could march for ever
      continue;
    }
    if (!pRute) continue;
    Trace(4, "%sの親:%s:ルートは%s", army.m_strName, pParent->m_strName, pRute->m_strName);
    if (pRute->IsInAlliedFront(pParent->m_pBase)) continue;
    if (LeaveForces(doc, army)) {
      Trace(4, "親のラインは切断されているので増援は解散し未所属へ");
    } else {
      Trace(4, "親のラインは切断されているので予約増援は国家へ戻し、消去");
      if (pRute->m_pNation) pRute->m_pNation->m_Stock.AddLandForce(army);
    }
    doc.RemoveArmy(i--);
  }
}

void SupplyArrivedReplacements(CKavrelDoc& doc) {
  Trace(2, "★３：増援部隊");
  Trace(2, "★編合：");
  for (int i = 0; i < doc.GetArmyCount(); ++i) {
    CArmy& army = *doc.GetArmy(i);
    const CArmy* pParent = army.m_pReplenished;
    if (!army.IsReplacementForce() || !army.m_pBase || !pParent) continue;
    Trace(4, "%s現在地：%s 目標位置:%s", army.m_strName, NameOf(army.m_pBase.Get()), NameOf(pParent->m_pBase.Get()));
    if (army.m_pBase != pParent->m_pBase) continue;
    Trace(4, "目標と同位置なので補給開始");
    if (CheckFlags[CF_CPU_LAND_OPERATION_CHECK])
      for (const CArmy* p : {static_cast<const CArmy*>(&army), pParent}) p->Trace(28, 6);
    SupplyParentArmy(doc, army);
    --i;
  }
}

// They arrive empty: replacements fill them up again.
void MoveMobileForcesToFront(CKavrelDoc& doc) {
  Trace(2, "★１：機動部隊");
  for (CArmy* pArmy : doc.GetArmyArray()) {
    const CArmyRute* pRute = pArmy->m_pRute;
    if (!pArmy->IsMobileForce() || !pRute) continue;
    CBase* pFront = pRute->GetAlliedFront();
    const bool bAtWar = pRute->m_pNation && pRute->m_pNation->IsAlliedPower();
    Trace(4, "軍:%s 参戦:%s 使用ルート:%s 最前線:%s 現在位置:%s", pArmy->m_strName, bAtWar ? "○" : "×",
          pRute->m_strName, NameOf(pFront), NameOf(pArmy->m_pBase.Get()));
    if (!bAtWar || pArmy->m_pBase == pFront) continue;
    LeaveForces(doc, *pArmy);
    pArmy->m_pBase = pFront;
    if (pFront)
      Trace(6, "%sへ移動", pFront->m_strName);
    else
      Trace(6, "解散");
  }
}

void FoundGarrisons(CKavrelDoc& doc) {
  Trace(2, "★２：守備部隊");
  for (CArmy* pArmy : doc.GetArmyArray()) {
    CBase* pPost = pArmy->m_pDesignatedBase;
    if (!pArmy->IsGarrisonForce() || pArmy->m_pBase || !pPost || !pPost->IsAllied()) continue;
    if (!pArmy->m_pRute || !pArmy->m_pRute->IsInAlliedFront(pPost)) continue;
    Trace(4, "%sを%sに新設", pArmy->m_strName, pPost->m_strName);
    pArmy->m_pBase = pPost;
    pArmy->m_LandList.RemoveAll();
  }
}

void CheckRailwayUnit(CKavrelDoc& doc, int nNation, CArmy* pArmy) {
  const CNational* pNation = doc.GetNational(nNation);
  if (!pArmy || !pNation) return;
  if (!pNation->IsAlliedPower()) return Trace(4, "%sは連合軍ではない", pNation->m_strName);
  Trace(4, "現在地は%s", NameOf(pArmy->m_pBase.Get()));
  if (!pArmy->m_pBase || pArmy->m_pBase->m_bOffMap) return;  // there it waits for room, or to be disbanded
  Trace(4, "敷設隊はマップ上にいる");
  const CArmyRute* pRute = pArmy->m_pRute;
  if (pRute && pRute->IsInAlliedFront(pArmy->m_pBase)) {
    if (!pArmy->m_pDesignatedBase) return;
    Trace(6, "予定地がある場合の有効チェック");
    const CBase* pNext = pRute->NextBase(pArmy->m_pDesignatedBase);
    if (pNext && pNext->IsAllied()) return;
    Trace(6, "予定地は無効");
    pArmy->m_pDesignatedBase = nullptr;
    return;
  }
  Trace(6, "%sライン切断", NameOf(pRute));
  LeaveForces(doc, *pArmy);
  pArmy->m_pRute = nullptr;
  pArmy->m_pBase = nullptr;
  pArmy->m_pReplenished = nullptr;
  pArmy->m_pDesignatedBase = nullptr;
}

void CheckRailwayUnits(CKavrelDoc& doc) {
  Trace(2, "★鉄道敷設部隊ラインチェック");
  const CArmyArray& armies = doc.GetArmyArray();
  CheckRailwayUnit(doc, kNationBritain, armies.FindBritishRailwayUnit());
  CheckRailwayUnit(doc, kNationSovietUnion, armies.FindSovietRailwayUnit());
}

// Bases behind others need few workers.
void TrimUnattachedForces(CKavrelDoc& doc) {
  const auto isAllied = [](const CBase* p) { return p && p->IsAllied(); };
  for (CArmy* pArmy : doc.GetArmyArray()) {
    const CBase* pBase = pArmy->m_pBase;
    if (!pArmy->IsUnattachedForce() || !isAllied(pBase)) continue;
    const auto& neighbours = pBase->m_pAdjacentBase;
    if (std::any_of(neighbours.begin(), neighbours.end(), isAllied)) pArmy->TrimMaintenanceAndBulldozers();
  }
}

}  // namespace

void SupplyParentArmy(CKavrelDoc& doc, CArmy& replacement) {
  Trace(2, "☆補給部隊現地到着補給開始:%s", replacement.m_strName);
  CArmy& parent = *replacement.m_pReplenished;
  CArmy* pUnattached = FindUnattachedBeside(doc, replacement);

  CFixLand shortage;
  if (parent.m_pFixLand) {
    const int nTurn = doc.GetSinarioHeader().m_nDate;
    parent.m_pFixLand->GetShortage(nTurn, parent.m_LandList, shortage);
    parent.m_pFixLand->GetMaterialShortage(nTurn, parent.m_Ready, parent.m_Used, shortage);
  }
  if (pUnattached) replacement.TakeRequiredUnitsFrom(*pUnattached, shortage);
  replacement.MoveReadyToUsed();
  parent.TakeEstablishmentFrom(shortage, replacement);

  Trace(4, "残存を未所属へ");
  replacement.TransferAllTo(pUnattached ? *pUnattached : parent);
  Trace(4, "「%s」を消去", replacement.m_strName);
  doc.RemoveArmy(doc.GetArmyIndex(&replacement));
}

void ReformForce(CKavrelDoc& doc) {
  Trace(0, "★部隊再配置");
  CheckTheatreCentre(doc);
  RemoveCutOffReplacements(doc);
  SupplyArrivedReplacements(doc);
  MoveMobileForcesToFront(doc);
  FoundGarrisons(doc);
  CheckRailwayUnits(doc);
  TrimUnattachedForces(doc);
}
