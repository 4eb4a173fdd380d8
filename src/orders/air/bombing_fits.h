// With which of its bombing fits a type flies: a bombing slot of CAir, or -1 when none is right.
#pragma once

class CAir;

// The lightest bombs or none, and the heaviest.
struct CBombingSlots {
  int m_nLight = -1;
  int m_nHeavy = -1;
};
CBombingSlots ChooseBombingSlots(const CAir& air);  // the light one for both when there are no bombs
CBombingSlots ChooseBombingSlotsInRange(const CAir& air, int nMinRange);

int FindUnloadedSlot(const CAir& air, int nMinRange);
int FindBestBombSlot(const CAir& air, int nMinRange);
// Against ships, where small and medium bombs don't always help.
int FindHeaviestBombSlot(const CAir& air, int nMinRange, bool bSmall = true, bool bMedium = true);
int FindTorpedoOrHeaviestSlot(const CAir& air, int nMinRange, bool bSmall = true, bool bMedium = true);

int GetLoadScore(const CAir& air, int nSlot);  // by which bomb loads are compared
