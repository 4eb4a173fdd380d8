// The phase in which the engineers of all bases work for a turn at what they were told: entrenchments, the airfield,
// land mines, railways. Those of the Allies belong to the armies there, and the computer player tells them.
#pragma once

#include <string>

class CBase;
class CKavrelDoc;
class CMaterial;
class CStage;

void RunEngineerPhase(CKavrelDoc& doc, CStage& stage);

// What a turn of work at the base's mission would bring, and what it would take. Whether the material is there doesn't
// count.
std::string DescribeEngineerWork(CKavrelDoc& doc, const CBase& base);
CMaterial GetEngineerNeed(CKavrelDoc& doc, const CBase& base);  // the same without railways
