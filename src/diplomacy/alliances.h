// Neutral nations that side with Japan: Thailand, once Japan is at war with Britain, and French Indochina after the
// fall of France. Their bases and arms become Japan's, but many of their men go home.
#pragma once

#include "data/refusal.h"

class CKavrelDoc;
class CStage;

CRefusal CheckAlliance(CKavrelDoc& doc, int nNation);
CRefusal ProposeAlliance(CKavrelDoc& doc, int nNation, CStage& stage);

// The foreign minister, in the turn in which France falls: the nation itself asks for nothing.
void TellOfIndochina(CKavrelDoc& doc, CStage& stage);
