// How new Allied ships come into being, and which classes are built at a date.
#pragma once

class CClass;
class CKavrelDoc;
class CShip;

// In the campaign, but nowhere yet. A name (an id of the list of ship names) that another ship bears is replaced by a
// free one. Null without a class, or when no name is left.
CShip* CreateAlliedShip(CKavrelDoc& doc, CClass* pClass, int nNameId = -1);

// Null when the campaign has no such class.
CClass* GetUsSubmarineClass(CKavrelDoc& doc);
CClass* GetUsDestroyerClass(CKavrelDoc& doc);
CClass* GetAlliedEscortClass(CKavrelDoc& doc);  // of the United States
CClass* GetBritishDestroyerClass(CKavrelDoc& doc);
CClass* GetBritishEscortClass(CKavrelDoc& doc);
