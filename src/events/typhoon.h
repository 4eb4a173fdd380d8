// What the typhoon destroys in the bases below it.
#pragma once

#include <string>

class CKavrelDoc;

std::string StrikeTyphoonBases(CKavrelDoc& doc);  // a line for each mine and factory that was hit
