// The United States: their way into the war, and what they make of blows at home.
#include <algorithm>
#include <utility>

#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// Each text is shown only on the turn that equals its date, and only while the United States are
// still neutral. Once they aren't, the remaining entries fall silent.
constexpr std::pair<int, const char*> kWayToWar[] = {
    {TurnOf(1941, 11, 3), "駐米大使が米大統領と会見した。大統領は、日米交渉で米国が譲歩することはないと言明した。"},
    {TurnOf(1941, 11, 4), "米国が中立法の主な条項を廃止した。戦争の準備は最後の段階に入ったとみられる。"},
    {TurnOf(1941, 11, 7), "米国務長官が、日本に三国同盟からの離脱を要求した。"},
    {TurnOf(1941, 11, 10), "米国の覚書が手交された。満州からの撤兵、植民地の放棄、三国同盟からの離脱を求めている。"},
    {TurnOf(1941, 12, 4), "米大統領が、覚書を受諾しなければ武力を行使すると宣言した。"},
    {TurnOf(1941, 12, 7), "米国は着々と軍備を増強している。米西岸の航空機は大幅に増えた。"},
    {TurnOf(1941, 12, 10), "駐日米大使が本国に召還された。米大統領は重大な決意を固め、近く表明するものとみられる。"}};

// After each blow the president speaks to the nation, once.
struct CBlow {
  const char* pszName;  // in the trace
  // The header's flag for this blow, set when the president has spoken, so that the statement
  // isn't repeated.
  bool CSinarioHeader::*pAnswered;
  const char* pszBase;  // that fell; null: the mainland was bombed
  const char* pszText;
};
constexpr CBlow kBlows[] = {
    {"UsaEvent2", &CSinarioHeader::m_bBombingStatement, nullptr, "わが国の都市が敵の戦略爆撃を受けた"},
    {"UsaEvent3", &CSinarioHeader::m_bHawaiiFell, "ﾊﾜｲ", "ハワイが陥落した"},
    {"UsaEvent4", &CSinarioHeader::m_bDutchHarborFell, "ﾀﾞｯﾁﾊｰﾊﾞｰ", "ダッチハーバーが陥落した"},
    {"UsaEvent5", &CSinarioHeader::m_bSamoaFell, "ｻﾓｱ", "サモアが陥落した"},
    {"UsaEvent6", &CSinarioHeader::m_bNewCaledoniaFell, "ﾆｭｰｶﾚﾄﾞﾆｱ", "ニューカレドニアが陥落した"}};
// Indexed by how many blows were answered before, not by the blow itself. If Hawaii falls first,
// its speech brings the strike ban; a later bombing then brings price control. The size is tied to
// kBlows, so that the counts from 0 to 4 stay inside the table.
constexpr const char* kMeasures[std::size(kBlows)] = {"ストライキ禁止法の制定", "価格統制法の施行", "物資配給法の制定",
                                                      "価格統制法の拡大", "物資配給法の拡大"};

bool HasStruck(CKavrelDoc& doc, const CBlow& blow) {
  if (!blow.pszBase) return doc.GetSinarioHeader().m_bUsMainlandBombed;
  const CBase* const p = doc.GetBaseArray().FindByName(blow.pszBase);
  // A base that isn't found counts as not fallen.
  return p && p->IsJapanese();
}

void AnswerBlow(CKavrelDoc& doc, const CBlow& blow, CNational& usa, CStage& stage) {
  constexpr int kCivilLevelGained = 10;
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (header.*blow.pAnswered || !HasStruck(doc, blow)) return;
  // Must be counted before the flag is set below: the first blow then takes measure 0 and the
  // fifth measure 4. Counted afterwards, the fifth would read past the end of kMeasures.
  const auto nAnswered = std::ranges::count_if(kBlows, [&](const CBlow& other) { return header.*other.pAnswered; });
  const char* const pszMeasure = kMeasures[nAnswered];
  header.*blow.pAnswered = true;
  usa.AddCivilLevel(kCivilLevelGained);
  stage.Show({.strText = Format("米大統領声明\n\n"
                                "「国難が訪れた。%s。しかし我々は、勝利の日まで戦い抜かねばならない。"
                                "そのために私は、%sを決断した。国民諸君には、これに伴う困苦に耐えてもらいたい。」",
                                blow.pszText, pszMeasure),
              .strPicture = "eventdsp2.bmp"});
}

int GetWestCoastIndustry(CKavrelDoc& doc) {
  int nSum = 0;
  // The range is half-open, and a slot without a base adds nothing to the sum.
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i)
    if (const CBase* const p = doc.GetOffMapBase(i)) nSum += p->m_nProductionPower;
  return nSum;
}

void FeelBombing(CKavrelDoc& doc, CNational& usa, CStage& stage) {
  constexpr int kAnger = 10, kDespair = 40, kLeastIndustry = 1000;
  CSinarioHeader& header = doc.GetSinarioHeader();
  Trace<kEventStep>("UsaEvent7");
  // The exchange runs only when the mainland has been bombed, so the flag isn't used up on quiet
  // turns.
  if (header.m_bUsMainlandBombed && !std::exchange(header.m_bFirstBombingEvent, true)) {
    usa.AddWarMorale(kAnger);
    stage.Show({.strText = "「米本土に対する戦略爆撃の実施により米国民戦意が１０上昇しました。」"});
  }
  Trace<kEventStep>("UsaEvent8");
  // A sum of exactly 1000 is still enough; 999 sets it off. Both events can come in one call:
  // morale then gains 10 and loses 40.
  if (!header.m_bUsMainlandBombed || header.m_bIndustryLossEvent || GetWestCoastIndustry(doc) >= kLeastIndustry) return;
  header.m_bIndustryLossEvent = true;
  usa.SubtractWarMorale(kDespair);
  stage.Show({.strText = "「米本土に対する戦略爆撃により米本土西部の工業力が１０００未満に低下し"
                         "米国民戦意が４０低下しました。」"});
}

}  // namespace

void TellOfUsa(CKavrelDoc& doc, CStage& stage) {
  CNational* const pUsa = doc.GetNational(kNationUsa);
  if (!pUsa) return;
  Trace<kEventStep>("UsaEvent1");
  for (const auto& [nDate, pszText] : kWayToWar)
    if (nDate == doc.GetSinarioHeader().m_nDate && pUsa->m_nState == kNeutralNation) stage.Show({.strText = pszText});
  // Several blows may be answered in one turn, in table order, each with the next measure.
  for (const CBlow& blow : kBlows) {
    Trace<kEventStep>(blow.pszName);
    AnswerBlow(doc, blow, *pUsa, stage);
  }
  FeelBombing(doc, *pUsa, stage);
}

// As long as they fight, their industry grows.
void RaiseUsPower(CKavrelDoc& doc) {
  constexpr int kPeriod = 8;
  CNational* pUsa = doc.GetNational(kNationUsa);
  if (!pUsa || !pUsa->IsAlliedPower() || pUsa->m_nWarStartTurn < 0) return;
  const int nTurns = doc.GetSinarioHeader().m_nDate - pUsa->m_nWarStartTurn;
  // The turn of entry has to be left out, as 0 % 8 is 0, too. A war begun on turn 100 raises the
  // level on turns 108, 116 and so on.
  if (nTurns > 0 && nTurns % kPeriod == 0) pUsa->RaiseCivilLevel();
}
