// Scrapping engines and chassis of the national stockpile: their iron goes back to the stockpile.
#pragma once

class CChassis;
class CEngine;
class CKavrelDoc;

int GetIronOfParts(int nIron, int nParts);  // nIron: t for ten of them
int GetMostToScrap(CKavrelDoc& doc, const CEngine& engine);
int GetMostToScrap(CKavrelDoc& doc, const CChassis& chassis);
void ScrapParts(CKavrelDoc& doc, CEngine& engine, int n);
void ScrapParts(CKavrelDoc& doc, CChassis& chassis, int n);
