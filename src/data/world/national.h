// The nations: their stocks and where they stand between war and alliance.
#pragma once

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/world/base_point.h"
#include "data/world/material.h"
#include "data/world/weapon_reserve.h"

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

// How far the peace talks with an enemy are. Up to 7, an odd level is an open request.
enum EPeaceLevel {
  kNoPeaceTalks,
  kFirstPeaceRequest,
  kFirstPeaceTalksEnded,
  kSecondPeaceRequest,
  kSecondPeaceTalksEnded,
  kThirdPeaceRequest,
  kThirdPeaceTalksEnded,
  kPeaceRequestByUsa,
  kPeaceTalksFailed,
  kSovietTalksFailedNow,  // until the diplomacy phase ends
};
// A nation's mediation between Japan and the United States.
enum EMediation { kNoMediation, kMediationAsked, kMediationAgreed, kMediationFailed, kMediationDone };

class CNational : public CBasePoint {
 public:
  bool IsAlliedPower() const { return m_nState == kAlliedPower; }

  void AddWarMorale(int n) { m_nWarMorale += n; }  // no bounds, as the next two
  void SubtractWarMorale(int n) { m_nWarMorale -= n; }
  void DecrementWarMorale() { --m_nWarMorale; }
  void RaiseCivilLevel();  // by one, up to 100
  void AddCivilLevel(int n) { m_nCivilLevel += n; }
  void DecrementCivilLevel() { --m_nCivilLevel; }
  void AddProJapan(int n);  // within 0 to 100, as the next
  void SubtractProJapan(int n);
  void ClearWarFlags();  // what was done in this diplomacy phase

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar) override;

  // The Japanese words are those that the windows and the editor use. What no comment says to change elsewhere is
  // written by the diplomacy phase.

  int m_nState = kAllyOfJapan;   // 状態
  int m_nCivilLevel = 100;       // 民度 (民力 of the United States), to 100: raids and balloon bombs lower it
  int m_nWarMorale = 0;          // 戦意, from 0 up
  int m_nProJapan = 0;           // 親日度, 0 to 100: bases lost lower it
  int m_nMerchantShipsSunk = 0;  // 被撃沈商船数, of the United States and Britain; the submarine war counts them

  // ---- stocks and production: written by the events, spent by the computer player

  CLandList m_LandList;
  CAirList m_AirList;
  CMaterial m_Stockpile;
  CWeaponReserve m_Stock;   // 陸上兵力
  int m_nAirManHours = 0;   // 航空機生産工数: what is left of this turn's
  int m_nLandManHours = 0;  // 陸上兵器生産工数

  // ---- diplomacy

  bool m_bTreaty = false;             // 不戦条約締結: a non-aggression treaty is in force
  int m_nWithdrawalTurns = 0;         // 履行まで: turns left for Japan to leave the disarmed bases
  int m_nPeaceTerms = 0;              // the demand that the nation accepted, 0 to 2; of the United States 1 to 8
  int m_nPeaceLevel = kNoPeaceTalks;  // 和平交渉レベル
  int m_nFoundingStage = 0;           // of a state to be founded. Even: waiting, odd: a request is open, 10: settled
  int m_nMediation = kNoMediation;
  int m_nMediator = -1;        // 和平仲介国: ENation, kept on the United States
  int m_nWarStartTurn = -1;    // 開戦ターン: turn serial, -1 while at peace with Japan
  bool m_bShipsTaken = false;  // 艦艇接収を実行した

  // In this phase:
  bool m_bJapanDeclaredWar = false;  // 日本が宣戦布告をした
  bool m_bAidRequested = false;      // and not answered yet
  bool m_bActed = false;             // the player has dealt with the nation
  bool m_bAlliedNow = false;
  bool m_bAnnexedNow = false;
};

class CNationalArray : public CRecordArray<CNational> {
 public:
  void DecreaseProJapan(int n);  // of Japan's allies, where it is above 9
};
