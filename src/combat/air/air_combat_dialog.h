// The window of an air combat (air_combat.h).
#pragma once

#include <array>
#include <vector>

#include "combat/air/air_combat.h"
#include "combat/air/burst_film.h"
#include "ui/battle_dialog.h"

// Plays the fire of a CAirCombat as a film and paints both sides from its live counts. It holds
// the combat by reference and the counts from before the fight by value, so it must be built
// before the first shot, and the combat must outlive it. The flashes are filled for one film and
// emptied after it.
class CAirCombatDlg : public CBattleDlg<CAirCombatScreen> {
 public:
  CAirCombatDlg(CWnd* pParent, CAirCombat& combat, const std::string& strPlace, int nWeather,
                bool bAutoMessages = false);

  bool ShowsEachCategory() const override;
  void ShowFire(const CAirCombat& combat) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  static constexpr int kSlots = CAirCombat::kSlots;

  struct CFlash {
    std::vector<bool> aFrames;  // at which the group fires
    int nFrame = -1;            // of the sheet
  };

  void ShowFrame(int nFrame);
  void DrawSide(CCanvas& canvas, int nSide);
  void DrawFlash(CCanvas& canvas, int nSide, int nSlot);

  CAirCombat& m_combat;
  const std::string m_strPlace;
  const int m_nWeather;
  std::array<int, 2> m_aFullCounts;
  std::array<std::array<CPicture, kSlots>, 2> m_aSymbols;
  std::array<CPicture, 2> m_aFlashSheets;
  CBurstFilm m_film;
  std::array<std::array<CFlash, kSlots>, 2> m_aFlashes;
};
