// The nations: their stocks and where they stand between war and alliance.
#pragma once

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/world/base_point.h"
#include "data/world/material.h"
#include "data/world/national_stock.h"

// Nations are known by their place in the document's array.
enum ENation {
  kNationUsa,
  kNationBritain,
  kNationChina,
  kNationSovietUnion,
  kNationManchukuo,
  kNationIndochina,
  kNationDutchIndies,
  kNationThailand,
  kNationAustralia,
  kNationFreeIndia,
  kNationPhilippines,
  kNationIndonesia,
  kNationBurma,
  kNationMalaya,
  kNationJapan,
  kNationCount
};
inline constexpr const char* NationNames[] = {"米国",
                                              "英国",
                                              "中国",
                                              "ソ連",
                                              "満州",
                                              "仏印政府",
                                              "蘭印政府",
                                              "タイ",
                                              "濠州",
                                              "自由インド仮政府",
                                              "フィリピン共和国",
                                              "インドネシア共和国",
                                              "ビルマ共和国",
                                              "マレー共和国",
                                              "日本"};

enum ENationState {
  kAllyOfJapan,
  kFriendlyNeutral,
  kNeutralNation,
  kAlliedPower,
  kAnnexed,
  kDissolved,
  kNotFounded,
  kNationStateCount
};
inline constexpr const char* NationStateNames[] = {"同盟国", "友好中立", "中立国", "連合国", "併合", "解散", "未存在"};

class CNational : public CBasePoint {
 public:
  bool IsNational() const override { return true; }
  bool IsAlliedPower() const { return m_nState == kAlliedPower; }

  void AddWarMorale(int n) { m_nWarMorale += n; }  // no bounds, as the next two
  void SubtractWarMorale(int n) { m_nWarMorale -= n; }
  void DecrementWarMorale() { --m_nWarMorale; }
  void RaiseCivilLevel();  // by one, up to 100
  void AddCivilLevel(int n) { m_nCivilLevel += n; }
  void DecrementCivilLevel() { --m_nCivilLevel; }
  void AddProJapan(int n);  // within 0 to 100, as the next
  void SubtractProJapan(int n);
  bool CheckCivilAndMorale() const;           // drawn at random while there is war morale
  int GetMerchantSunkValue(int nKind) const;  // 0 the United States, 1 Britain
  void ClearWarFlags();                       // what was done in this diplomacy phase

  void FixUpPointers(const CArchive& ar);
  void Serialize(CArchive& ar) override;

  int m_nState = kAllyOfJapan;
  int m_nCivilLevel = 100;
  int m_nWarMorale = 0;
  int m_nProJapan = 0;  // 0 to 100
  int m_nMerchantShipsSunk = 0;

  // ---- stocks and production

  CLandList m_LandList;
  CAirList m_AirList;
  CMaterial m_Stockpile;
  CNationalStock m_Stock;
  int m_nAirManHours = 0;
  int m_nLandManHours = 0;

  // ---- diplomacy

  bool m_bTreaty = false;      // a non-aggression treaty is in force
  int m_nWithdrawalTurns = 0;  // turns left to leave the disarmed bases
  int m_nPeaceTerms = 0;       // the demand that the nation accepted
  int m_nPeaceLevel = 0;       // how far the peace talks are; odd: a request is open
  int m_nFoundingStage = 0;    // even: waiting, odd: a request is open, 10: settled
  int m_nMediation = 0;        // toward the United States: 0 none, 1 asked, 2 agreed, 3 failed, 4 done
  int m_nMediator = -1;        // the mediating nation, kept on the United States
  int m_nWarStartTurn = -1;    // turn serial, -1 while at peace
  bool m_bShipsTaken = false;  // its ships were taken over

  // In this phase:
  bool m_bJapanDeclaredWar = false;
  bool m_bAidRequested = false;
  bool m_bActed = false;
  bool m_bTraded = false;
  bool m_bAlliedNow = false;
  bool m_bAnnexedNow = false;
};

class CNationalArray : public CRecordArray<CNational> {
 public:
  void FixUpPointers(const CArchive& ar);

  bool AnyDeclaredWar() const;
  bool AnyDeclaredWarExceptSoviet() const;
  void ClearDeclaredWar();
  void ClearAllWarFlags();
  bool AnyAnnexedNow() const;
  void DecreaseProJapan(int n);  // of Japan's allies, where it is above 9
  CNational* FindNegotiating() const;
};
