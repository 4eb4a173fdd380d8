// Allied submarine squadrons and their patrol routes.
#pragma once

class CBase;
class CKavrelDoc;
class CRute;

// A free patrol route from the base and back to it, drawn among those shorter than the range; null when there is none.
// Those around the Japanese home islands open with time.
CRute* UsaChooseSubRute(CKavrelDoc& doc, const CBase& base, int nRangeKm, bool bJapaneseWaters);

// When a scenario starts: every squadron is on patrol, away from Japan. New Allied forces are numbered from here on.
void DeployAlliedSubmarines(CKavrelDoc& doc);
