// A turn of work at the railways. Engineers lay each from both ends at once, until its progress is 100.
#pragma once

#include <string>

class CBase;
class CKavrelDoc;
class CStage;

void BuildRailways(CKavrelDoc& doc, CStage& stage);  // Japan's
void BuildAlliedRailways(CKavrelDoc& doc);

std::string DescribeRailwayWork(CKavrelDoc& doc, const CBase& base);  // what it would bring and take there
