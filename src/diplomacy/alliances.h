// Neutral nations that side with Japan: Thailand, once Japan is at war with Britain, and French Indochina after the
// fall of France. Their bases and arms become Japan's, but many of their men go home.
#pragma once

class CKavrelDoc;
class CStage;

bool CanProposeAlliance(CKavrelDoc& doc, int nNation);
bool ProposeAlliance(CKavrelDoc& doc, int nNation, CStage& stage);
