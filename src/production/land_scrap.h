// What land weapons that are scrapped or disbanded give back.
#pragma once

class CBase;
class CKavrelDoc;
class CLand;

// For one weapon. Iron is in tenths.
struct CLandScrapValue {
  int nIron = 0;
  int nHorses = 0;
  int nChassis = 0;  // below 0: that of a truck is scrapped with it
};

CLandScrapValue GetLandScrapValue(const CLand& land);
// A base can keep no chassis but those of its trucks; the others are scrapped, too.
CLandScrapValue GetLandScrapValueAtBase(CKavrelDoc& doc, const CLand& land);

// What is given back goes into stores that must not run over.
struct CLandScrapStores {
  int nIron = 0;
  int nHorses = 0;
  int nChassis = 0;
  bool bBase = false;  // these hold less than those of the nation
};
int GetMostToScrap(const CLandScrapValue& value, int nStock, const CLandScrapStores& stores);

// Scraps weapons of the national stockpile.
int GetMostToScrap(CKavrelDoc& doc, const CLand& land);
void ScrapLandWeapons(CKavrelDoc& doc, CLand& land, int n);

// Disbands units of the base: what they give back, and their men, stay there.
void DisbandLandUnits(CKavrelDoc& doc, CBase& base, const CLand& type, int n);
