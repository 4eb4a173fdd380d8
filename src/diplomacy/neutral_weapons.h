// Neutral armies have types of their own. When their nation takes a side they get those of their new friends.
#pragma once

class CKavrelDoc;
class CLandList;

enum EArmourer { kArmedByJapan, kArmedByBritain, kArmedByUsa };
void ConvertNeutralWeapons(CKavrelDoc& doc, CLandList& units, EArmourer armourer);
