// "namelist.dat": the names that the player has typed, CKavrelDoc::m_NameInputs, kept over all games.
#pragma once

class CKavrelDoc;

bool LoadNameList(CKavrelDoc& doc);  // a missing or unfit file changes nothing
bool SaveNameList(CKavrelDoc& doc);  // tells the player when it fails
