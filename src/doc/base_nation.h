// The nation that holds a base: its army defends the base, its people live there.
#pragma once

class CBase;
class CKavrelDoc;
class CNational;

CNational* GetBaseNation(CKavrelDoc& doc, const CBase& base);
