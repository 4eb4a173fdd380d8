// What the typhoon has done this turn: where it went, and what it destroyed in the bases below it.
#pragma once

#include <string>

class CKavrelDoc;

std::string StrikeTyphoonBases(CKavrelDoc& doc);  // the report; empty: there is none
