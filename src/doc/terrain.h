// How terrain and weather hinder work and fighting at a base.
#pragma once

class CBase;
class CKavrelDoc;

// Engineers' work is divided by it.
double GetConstructionDifficulty(CKavrelDoc& doc, const CBase& base);
