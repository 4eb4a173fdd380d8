// The player leads the men of a lost base to its neighbours, which he picks on the maps one after the other. Meanwhile
// the battle waits: nothing else can begin, and the game can neither be saved nor left, or they would be lost.
#pragma once

class CBase;

void LeadRetreat(CBase& lost);
