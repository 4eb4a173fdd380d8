// Allied paratroopers come down on a Japanese base before others attack it, over land or from the sea.
#pragma once

#include "data/world/carry.h"

class CBase;
class CKavrelDoc;
class CStage;

// Who has reached the ground, with his ammunition: he joins the attack that follows. Empty: nobody has, or flew.
CCarryList DropParatroops(CKavrelDoc& doc, CBase& target, CStage& stage);
