// What the engineers of an Allied base are to do in this turn.
#pragma once

class CBase;
class CKavrelDoc;

struct CEngineeringChoice {
  int nMission;     // EEngineerMission
  int nTarget = 0;  // of entrenchments: tenths of a point for each man there
};
CEngineeringChoice ChooseAlliedEngineering(CKavrelDoc& doc, const CBase& base);
