// How strong a garrison keeps the people of a base quiet.
#pragma once

class CBase;
class CKavrelDoc;

int GetRequiredGarrison(CKavrelDoc& doc, const CBase& base);  // -1: none is needed
inline constexpr int kAmpleGarrison = 4;                      // times what is required: public order rises
