// Allied heavy bombers burn down Japan's industry: from the islands within their reach, from ｳﾗｼﾞｵｽﾄｯｸ, from the Indian
// Ocean, and at last from America itself. What produces most and defends itself least comes first.
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

CAct RaidIndustry(CKavrelDoc& doc, CStage& stage);
