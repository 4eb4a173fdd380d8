/*
 * Shows a land battle in a window while it is being fought, and takes the player's orders for it.
 * The dialog hands its base a callback that runs the battle's Fight, which in turn calls
 * ChooseOrder, ShowFire, ShowLosses and ShowResult as it goes along. ChooseOrder waits inside that
 * call until the button handlers, which share m_nOrder, m_bChoosing and m_bOrdered with it, have
 * set the order. Lists and painting read the battle's live state, so the lists must be refilled
 * whenever units are gone. Without a window nothing is shown and the proposed order goes through
 * as it is.
 */
#include "combat/land/land_battle_dialog.h"

#include <algorithm>

#include "combat/land/land_losses.h"
#include "combat/land/land_unit_row_view.h"
#include "combat/sprites_layout.h"
#include "data/forces/land_texts.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/terrain.h"
#include "doc/work/land_operation_work.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/settings.h"
#include "ui/symbols.h"

namespace {

// kFirstList has to stay last: the lists take the numbers from there on, one each.
enum { kEnlarge = kFirstControl, kBack, kTactic, kFirstList };
constexpr CSpot kSpots[] = {{kEnlarge, kLandBattleEnlarge}, {kTactic, kLandBattleTactic}, {kOk, kLandBattleExecute}};
constexpr CSpot kLargeSpots[] = {{kBack, kLandBattleBack}};

constexpr int kMaxStarts = 24;  // ticks over which the explosions are spread

constexpr const char* kSideNames[] = {"連合軍", "日本軍"};

// A landing goes before the terrain. Otherwise the base's terrain is the index, so it must be from
// 0 to 5; terrains 0 and 1 share a picture, as do 4 and 5.
std::string GetGroundPicture(const CLandBattle& battle) {
  constexpr int kByTerrain[] = {1, 1, 2, 4, 3, 3};
  constexpr int kBeach = 5;
  return Format("lbplain%d.bmp", battle.IsLanding() ? kBeach : kByTerrain[battle.GetBase().m_nTerrain]);
}

// Of the pictures of men, in the order of the nationalities without the Dutch.
int GetMen(int nNationality) {
  // The result is a row of the sheet: DrawSide multiplies it by the height of one picture, so the
  // Soviet men begin four heights down.
  constexpr int kSovietMen = 4;
  return nNationality == kSoviet ? kSovietMen : nNationality;
}

// The cells must match the columns that Enlarge sets: two in the small lists, five for the rear
// and ten for the fighting units in the large ones. Whoever adds a cell here has to add a column
// there.
CListRow GetUnitRow(const CLandEntry& unit, bool bRear, bool bLarge) {
  const CLand& land = *unit.m_pType;
  CListRow row{{land.m_strName, FormatCompactNumber(unit.GetTotal())}};
  if (!bLarge) return row;
  const auto add = [&](int n) { row.aCells.emplace_back(std::to_string(n)); };
  if (bRear) {
    row.aCells.emplace_back(Format("%1.1f", land.GetTransportCapacityPerUnit()));
  } else {
    for (const int n :
         {land.m_nAntiArmourFire, land.m_nAntiUnitFire, land.m_nGunRange, land.m_nStrafingFire, land.m_nCloseCombat})
      add(n);
  }
  add(land.m_nDurability);
  add(land.m_nCrossCountry);
  if (!bRear) row.aCells.emplace_back(LandShortFormNames[land.m_nForm]);
  return row;
}

// The heaviest losses of a side, one weapon a line.
std::vector<std::string> GetLossLines(const CLandList& losses) {
  // The pointers lead into the caller's list, which must stay unchanged until the lines are
  // written.
  std::vector<const CLandEntry*> order;
  for (const CLandEntry& entry : losses)
    if (entry.GetTotal() > 0) order.push_back(&entry);
  // Stable, so that weapons with equal losses keep the order of the list and don't change places
  // from one message to the next.
  std::stable_sort(order.begin(), order.end(),
                   [](const CLandEntry* a, const CLandEntry* b) { return a->GetTotal() > b->GetTotal(); });
  constexpr size_t kNamed = 5;
  std::vector<std::string> lines;
  int nOthers = 0;
  // Five weapons get a line and the rest are added up. Losses of 9, 7, 7, 4, 3, 2 and 1 give five
  // lines and a sixth with 3 for the others.
  for (size_t i = 0; i < order.size(); ++i) {
    if (i < kNamed)
      lines.push_back(Format("%-*s%4d", 20, order[i]->m_pType->m_strName, order[i]->GetTotal()));
    else
      nOthers += order[i]->GetTotal();
  }
  if (nOthers > 0) lines.push_back(Format("%-*s%4d", 20, "その他", nOthers));
  return lines;
}

}  // namespace

// ---- the battle

CLandBattleDlg::CLandBattleDlg(CWnd* pParent, CLandBattle& battle)
    : CBattleDlg(pParent, "陸戦", "landbtl1.bmp", [&](CLandBattleScreen& screen) { m_result = battle.Fight(screen); }),
      m_battle(battle),
      m_aStart{battle.GetSide(0), battle.GetSide(1)},
      m_ground(LoadPicture(GetGroundPicture(battle))),
      m_men(LoadPicture("lbparts2.bmp")),
      m_parts(LoadPicture("lbparts1.bmp")),
      m_largeLists(LoadPicture("LBPARTS3.bmp")),
      m_explosion(LoadPicture(kLandExplosion.file)) {
  m_stage.m_bAnimates = GBLLANDBATTLEANIMATION;
  m_stage.m_bAutoMessages = GBLLANDBATTLEAUTOMESSAGE;
  // Both sides are cut from this one sheet, so mirroring it turns them together and they still
  // face each other.
  if (!battle.GetSide(CLandBattle::kAttacker).bJapanese) m_men.Mirror();  // the attacker looks to the right
  SetSpots(kSpots);
}

// Relies on the attacker's lists being numbered below kDefenceFront. The defender's rear has no
// list, and whatever is neither a rear nor a front counts as support.
const CLandList& CLandBattleDlg::GetList(int i) const {
  const CLandBattle::CSide& side =
      m_battle.GetSide(i >= kDefenceFront ? CLandBattle::kDefender : CLandBattle::kAttacker);
  return i == kAttackRear ? side.rear : i == kAttackFront || i == kDefenceFront ? side.front : side.support;
}

bool CLandBattleDlg::OnInitDialog() {
  for (int i = 0; i < kLandBattleLists; ++i) {
    CNotifyListBox& list = m_lists[i];
    list.m_bShowsSelection = false;
    // Both callbacks look the unit up anew by its row, so a row number is good only as long as the
    // list has been refilled since the last losses. m_bLarge is read at each call, which lets one
    // callback serve both sizes.
    list.getRow = [this, i](int n) { return GetUnitRow(GetList(i)[n], i == kAttackRear, m_bLarge); };
    list.getMenu = [this, i](int n) {
      const CLandEntry& unit = GetList(i)[n];
      CActionMenu menu = LandUnitMenu(unit);
      // Replaces the last line of the menu, so LandUnitMenu must have returned at least one.
      if (i == kAttackRear) menu.back().strText = Format("後方 %d", unit.m_nReady);
      return menu;
    };
    list.Create(*this, kFirstList + i, kLandBattleListPlaces[i].place, LandBattleColumns(i));
    list.Refill(GetList(i).GetListSize());
  }
  // The base comes last, so that whatever it sets going finds the lists in place.
  return CBattleDlg::OnInitDialog();
}

// Whatever isn't kAttacker gets the right half. With an odd width the spare pixel goes to the
// right as well.
CRect CLandBattleDlg::GetPlace(int nPlace) const {
  const CRect client = GetClientRect();
  const int nMiddle = client.Width() / 2;
  return nPlace == CLandBattle::kAttacker ? CRect{0, 0, nMiddle, client.bottom}
                                          : CRect{nMiddle, 0, client.right, client.bottom};
}

// The lists are refilled before the base refreshes, or they would still offer rows for units that
// have been removed.
void CLandBattleDlg::Refresh() {
  if (!IsWindow()) return;
  for (int i = 0; i < kLandBattleLists; ++i) m_lists[i].Refill(GetList(i).GetListSize());
  CBattleDlg::Refresh();
}

// ---- the player's order

ELandOrder CLandBattleDlg::ChooseOrder(CLandBattle& battle, int nSide, ELandOrder nProposed) {
  // ChooseTactic needs to know whose menu to open, since a tester may be commanding the Allies.
  m_nCommanded = nSide;
  m_nOrder = nProposed;
  if (IsWindow()) {
    m_bChoosing = true;
    // Must be cleared before the wait, or the order of the last round would end it at once.
    m_bOrdered = false;
    Refresh();
    // With nothing to repeat, the execute button is disabled, so the cursor goes to the choice of
    // tactics instead.
    PutCursorOn(nProposed == kNoLandOrder ? kTactic : kOk);
    m_stage.WaitFor(m_bOrdered);
    m_bChoosing = false;
    // OnOK takes no order while the large lists are up, so this is for a wait that has ended
    // without it.
    if (m_bLarge) Enlarge(false);
    Invalidate();  // its buttons are over
  }
  return CLandBattleScreen::ChooseOrder(battle, nSide, m_nOrder);
}

// The way back from the large lists stays open at any time. The other buttons work only while an
// order is awaited, and execute only once there is one.
bool CLandBattleDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kBack || (m_bChoosing && (nSpot != kOk || m_nOrder != kNoLandOrder));
}

void CLandBattleDlg::OnSpot(int nSpot) { nSpot == kTactic ? ChooseTactic() : Enlarge(nSpot == kEnlarge); }

void CLandBattleDlg::OnOK() {
  // Doesn't close the dialog, but sets the flag that ChooseOrder is waiting for. The button's
  // condition is tested again here, and the large lists, which cover the button, block the order
  // too.
  if (!m_bLarge && IsSpotEnabled(kOk)) m_bOrdered = true;
}

void CLandBattleDlg::ChooseTactic() {
  const bool bAttack = m_nCommanded == CLandBattle::kAttacker, bOwn = m_battle.GetSide(m_nCommanded).bJapanese;
  // For the Japanese the choice is locked as soon as hold to death is picked in the menu, even
  // before it is executed. A tester can still replace it for the Allies until the battle itself
  // has taken the order.
  if (!bAttack && (m_battle.IsHoldOrdered() || (bOwn && m_nOrder == kHoldToDeath)))
    return Tell("死守命令が発令されています。\n他の命令に変更は出来ません。");
  const CDimmed dimmed(*this);
  CLandBattleTacticsDlg dialog(this, m_battle, bAttack, m_nOrder);
  // Cancelling keeps the order that was there before, be it the proposed one or none.
  if (dialog.DoModal() != kOk) return;
  m_nOrder = dialog.GetOrder();
  Invalidate();
  PutCursorOn(kOk);
}

void CLandBattleDlg::Enlarge(bool bLarge) {
  // Set before the columns change, because the rows are built from it: with the old value the
  // cells wouldn't fit the new columns.
  m_bLarge = bLarge;
  for (int i = 0; i < kLandBattleLists; ++i) {
    if (!bLarge)
      m_lists[i].SetColumns(LandBattleColumns(i));
    else if (i == kAttackRear)
      m_lists[i].SetColumns(kLandBattleRearColumns);
    else
      m_lists[i].SetColumns(LandBattleLargeColumns(i));
    m_lists[i].MoveWindow(bLarge ? kLandBattleListPlaces[i].large : kLandBattleListPlaces[i].place);
  }
  // Only the way back can be clicked over the large lists; DrawContents paints the other two
  // buttons as disabled.
  if (bLarge)
    SetSpots(kLargeSpots);
  else
    SetSpots(kSpots);
  Invalidate();
}

// ---- what happens

void CLandBattleDlg::ShowFire(const CLandBattle& battle) {
  if (!IsWindow()) return;
  // The tuple holds references, so the sides are read in place and not copied.
  const auto& [attacker, defender] = std::tie(battle.GetSide(0), battle.GetSide(1));
  // Both sides must have an order by now: the label table begins at kNormalAttack, and
  // kNoLandOrder would read in front of it.
  std::string strText = Format("%s%s        %s%s", kSideNames[attacker.bJapanese], GetLandOrderLabel(attacker.nOrder),
                               kSideNames[defender.bJapanese], GetLandOrderLabel(defender.nOrder));
  const auto add = [&](const char* pszWhat, int nAttacker, int nDefender) {
    strText += Format("\n%s%7d        %s%7d", pszWhat, nAttacker, pszWhat, nDefender);
  };
  // Rifles and bayonets have a single figure, and nAntiUnit carries it in both cases. The six gun
  // fires before them show armour and units separately.
  if (battle.GetFire() >= kFirefight) {
    add(battle.GetFire() == kFirefight ? "銃撃火力   " : "白兵戦力   ", attacker.nAntiUnit, defender.nAntiUnit);
  } else {
    add("対装甲火力 ", attacker.nAntiArmour, defender.nAntiArmour);
    add("対部隊火力 ", attacker.nAntiUnit, defender.nAntiUnit);
  }
  const CLandBattle::CSide& japan = battle.GetPlayer();
  // Pictures 1 to 8 show the Japanese firing, 9 to 16 the Allies; if both fire, the Japanese are
  // shown. Fixed fire is number 5, so it gives picture 6 or 14, and 14A when the Allies attack.
  const bool bJapanFires = japan.nAntiArmour != 0 || japan.nAntiUnit != 0;
  const char* const pszTurned = attacker.bJapanese ? "" : "A";  // the attacker fires to the right
  m_stage.ShowMessage({.strText = strText,
                       .strPicture = Format("LBFIRE%d%s.bmp", battle.GetFire() + (bJapanFires ? 1 : 9), pszTurned),
                       .strBackground = battle.GetFire() >= kFirefight ? "LBMSG3.bmp" : "LBMSG2.bmp"});
}

void CLandBattleDlg::ShowLosses(const CLandBattle& battle) {
  if (!IsWindow()) return;
  Explode();
  const CLandList& attacker = battle.GetSide(0).losses;
  const CLandList& defender = battle.GetSide(1).losses;
  const std::vector<std::string> left = GetLossLines(attacker);
  std::vector<std::string> right = GetLossLines(defender);
  // Mines and entrenchments belong to the defender, so they head his column. The entrenchments are
  // put in second and so end up on top, and are told even when none were shattered.
  if (battle.GetMinesCleared() > 0)
    right.insert(right.begin(), Format("%-*s%4d", 20, "地雷除去", battle.GetMinesCleared()));
  if (battle.GetSide(0).nOrder == kShatterPositions && battle.GetFire() < kFirefight)
    right.insert(right.begin(), Format("%-*s%4d", 20, "陣地", battle.GetShattered()));
  std::string strText = "損害：";
  // At least one row is written, even if blank, so that the totals keep their distance from the
  // heading. The shorter column is filled up with blanks.
  for (size_t i = 0; i < std::max({left.size(), right.size(), size_t{1}}); ++i)
    strText += Format("\n%-*s    %-*s", 24, i < left.size() ? left[i] : "", 24, i < right.size() ? right[i] : "");
  const auto add = [&](const std::string& a, const std::string& b) {
    strText += Format("\n%-*s    %-*s", 24, a, 24, b);
  };
  const auto kinds = [](const CLandList& losses, bool bFirst) {
    return bFirst ? Format("兵員%5d 車両%5d", losses.CountTroops(kBoth), losses.CountVehicles(kBoth))
                  : Format("火砲%5d 後方%5d", losses.CountGuns(kBoth), losses.CountRearUnits(kBoth));
  };
  for (const bool bFirst : {true, false}) add(kinds(attacker, bFirst), kinds(defender, bFirst));
  add(Format("合計%5d", attacker.GetTotal()), Format("合計%5d", defender.GetTotal()));
  m_stage.ShowMessage({.strText = strText, .strBackground = "lbmsg1.bmp"});
}

// One for each unit that is lost, as far as the time goes; those of a kind stand together.
void CLandBattleDlg::Explode() {
  constexpr int kGroups = 5;
  constexpr CPoint kAnchors[2][kGroups] = {{{434, 264}, {434, 392}, {434, 520}, {329, 428}, {277, 546}},
                                           {{536, 248}, {536, 376}, {536, 504}, {640, 428}, {692, 546}}};
  constexpr int kSpread = 54;
  int nStarts = 0;
  m_aExplosions.clear();
  for (int nSide = 0; nSide < 2; ++nSide) {
    std::array<int, kGroups> aCounts{};
    for (const CLandEntry& entry : m_battle.GetSide(nSide).losses) {
      const CLand& land = *entry.m_pType;
      // The order of the tests matters: the rear comes first, then the reach, and only then the
      // kind. A vehicle with a range of 2 thus explodes among the support in group 3, not among
      // the front's vehicles in group 1.
      const int nGroup = land.IsRear() ? 4 : land.m_nGunRange != 1 ? 3 : land.IsTroops() ? 0 : land.IsVehicle() ? 1 : 2;
      aCounts[nGroup] += entry.GetTotal();
    }
    for (int i = 0; i < kGroups; ++i) {
      // One explosion of each group starts per tick, and the largest group sets the length. Losses
      // of 40 and 3 give 24 and 3 explosions, the last starting at tick 23, and the animation adds
      // the frames that one still needs.
      const int n = std::min(aCounts[i], kMaxStarts);
      nStarts = std::max(nStarts, n);
      for (int k = 0; k < n; ++k) {
        const CPoint& anchor = kAnchors[nSide][i];
        m_aExplosions.push_back({{anchor.x + m_chance(kSpread), anchor.y + m_chance(kSpread)}, k});
      }
    }
  }
  if (nStarts > 0) m_stage.Animate(nStarts + kLandExplosion.frames, [this](int nFrame) { m_nFrame = nFrame; });
  // Cleared so that a later repaint doesn't draw them again at the frame where the animation
  // stopped.
  m_aExplosions.clear();
}

void CLandBattleDlg::ShowResult(const CLandBattle& battle) {
  if (!IsWindow()) return;
  const CDimmed dimmed(*this);
  CLandBattleEndDlg(this, battle).DoModal();
}

// ---- painting

void CLandBattleDlg::DrawSide(CCanvas& canvas, int nSide) {
  const CLandBattle::CSide& side = m_battle.GetSide(nSide);
  // Copied when the dialog was built: the small gauges measure against it, while the large one
  // uses the battle's own nStartUnits.
  const CLandBattle::CSide& start = m_aStart[nSide];
  canvas.Draw(m_parts, LandBattleFlagSign(side.bJapanese), LandBattleFlag(nSide).TopLeft());
  // The attacker's headquarters comes from the operation under way, so there must be one as long
  // as the dialog paints. An empty name gives way to that of the side.
  const std::string& strHeadquarters = nSide == CLandBattle::kAttacker
                                           ? ActiveDoc().Work().m_pLandOperation->m_strAttackHQ
                                           : m_battle.GetBase().m_strArmyHQ;
  canvas.Text(LandBattleHeadquarters(nSide), strHeadquarters.empty() ? kSideNames[side.bJapanese] : strHeadquarters,
              FontGothic14, kWhite, nSide == CLandBattle::kAttacker ? kLeft : kRight);
  const int nMen = GetMen(m_battle.GetNationality(side));
  canvas.Draw(m_men, CRect::At(0, nMen * kLandBattleMen.cy, kLandBattleMen.cx, kLandBattleMen.cy),
              LandBattleMen(nSide));
  DrawSign(canvas, LandBattleMorale(nSide), kMoraleIcons, side.nMorale);
  if (side.nStartUnits > 0) canvas.Gauge(LandBattleGauge(nSide), side.nStartUnits, side.GetUnits());

  const auto& figures = nSide == 0 ? kAttackerFigures : kDefenderFigures;
  // Allied ammunition is hidden behind dashes unless the flag is set. Only the attacker has to
  // carry his, so the defender's capacity reads as unlimited.
  const bool bShown = side.bJapanese || CheckFlags[CF_DATA_FREE];
  const std::string strCapacity =
      nSide == CLandBattle::kAttacker ? Format("%7d", side.rear.GetTransportCapacity(kReady)) : " 無制限";
  const auto number = [](int n) { return std::to_string(n); };
  const int nUnits = side.GetUnits();
  // The cells are matched to the figures by position alone, and the gauges below count on the
  // first three being troops, vehicles and guns. The last is the loss in whole percent, rounded
  // down: 190 left of 250 gives 24%.
  DrawCells(canvas, figures,
            {number(side.front.CountTroops(kBoth)), number(side.front.CountVehicles(kBoth)),
             number(side.front.CountGuns(kBoth)), number(GetAntiArmourFire(side.front, kReady)),
             number(GetAntiUnitFire(side.front, kReady)), number(GetStrafingFire(side.front, kReady)),
             number(GetCloseCombatStrength(side.front, kReady)), number(side.support.CountVehicles(kBoth)),
             number(side.support.CountGuns(kBoth)), number(GetAntiArmourFire(side.support, kReady)),
             number(GetAntiUnitFire(side.support, kReady)),
             bShown                            ? Format("%7d/", side.nAmmunition) + strCapacity
             : nSide == CLandBattle::kAttacker ? "-------/-------"
                                               : "-------/ 無制限",
             number(nUnits),
             side.nStartUnits == 0 ? "----" : Format("%d%%", (side.nStartUnits - nUnits) * 100 / side.nStartUnits)});
  const std::pair<int, int> kCounts[] = {{start.front.CountTroops(kBoth), side.front.CountTroops(kBoth)},
                                         {start.front.CountVehicles(kBoth), side.front.CountVehicles(kBoth)},
                                         {start.front.CountGuns(kBoth), side.front.CountGuns(kBoth)}};
  for (int i = 0; i < 3; ++i)
    if (kCounts[i].first > 0) canvas.Gauge(LandBattleSmallGauge(figures[i].place), kCounts[i].first, kCounts[i].second);
  if (const int n = start.support.GetTotal()) canvas.Gauge(LandBattleSupportGauge(nSide), n, side.support.GetTotal());
  if (const int n = start.rear.GetTotal(); n > 0 && nSide == CLandBattle::kAttacker)
    canvas.Gauge(kLandBattleRearGauge, n, side.rear.GetTotal());
}

void CLandBattleDlg::DrawField(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  const CBase& base = m_battle.GetBase();
  const int nBonus =
      GetLandBattleFortificationBonus(m_battle.GetEntrenchmentRate()) + GetTerrainDefenceBonus(doc, base);
  DrawCells(
      canvas, kLandBattleSite,
      {m_battle.GetAttacker().GetName(), base.GetName(), CitySizeNames[base.m_nCitySize],
       WeatherNames[doc.GetWeather().GetWeatherAt(base)],
       m_battle.IsLanding() ? "上陸" : RoadClassNames[m_battle.GetRoadClass()], std::to_string(base.m_nEntrenchment),
       TerrainNames[base.m_nTerrain], TemperatureNames[GetTemperatureClass(doc, base)],
       std::to_string(base.m_nLandMines), FormatTenths(m_battle.GetEntrenchmentRate()),
       GroundNames[GetGroundState(doc, base)], std::to_string(GetTerrainLevel(doc, base)), Format("+%d", nBonus)});
  for (int i = 0; i < kLandBattleRounds; ++i) {
    // The pursuit has the number -1 and matches no field, so no round is marked then.
    const bool bNow = i + 1 == m_battle.GetRound();
    canvas.Text(LandBattleRound(i), i < m_battle.GetRounds() ? std::to_string(i + 1) : "―", FontGothic14,
                bNow ? kYellow : kWhite, kCenter);
    if (bNow) canvas.Frame(LandBattleRound(i), kYellow);
  }
  if (m_nOrder != kNoLandOrder) canvas.Text(kLandBattleOrder, GetLandOrderLabel(m_nOrder), FontGothic14, kYellow);
  canvas.Draw(m_ground, kLandBattleField.TopLeft());
  // Each full 10 of the rate adds a stage of works, up to five: 37 draws the third picture, 80 the
  // fifth, and below 10 there is nothing to see.
  if (const int nWorks = std::min(m_battle.GetEntrenchmentRate() / 10, 5); nWorks > 0)
    for (int i = 0; i < 3; ++i) canvas.DrawKeyed(m_parts, LandBattleWorksSign(nWorks - 1), LandBattleWorksPlace(i), {});
  for (const CExplosion& explosion : m_aExplosions) {
    // Negative until the explosion's own start has come, and past the last frame once it has burnt
    // out; in both cases it is skipped.
    const int nFrame = m_nFrame - explosion.nStart;
    if (nFrame >= 0 && nFrame < kLandExplosion.frames)
      canvas.DrawMasked(m_explosion, kLandExplosion.Picture(nFrame), kLandExplosion.Mask(nFrame).TopLeft(),
                        explosion.at);
  }
}

void CLandBattleDlg::DrawContents(CCanvas& canvas) {
  for (int nSide = 0; nSide < 2; ++nSide) DrawSide(canvas, nSide);
  DrawField(canvas);
  if (!m_bLarge) return;
  // Has to come after the sides and the field, which it paints over.
  canvas.DrawKeyed(m_largeLists, m_largeLists.GetRect(), {});
  canvas.Draw(GetBackground(), kLandBattleBackFace, kLandBattleBack.place.TopLeft());
  for (const CSpotLayout& spot : {kLandBattleTactic, kLandBattleExecute})
    canvas.Draw(GetBackground(), spot.Face(spot.disabled), spot.place.TopLeft());
}
