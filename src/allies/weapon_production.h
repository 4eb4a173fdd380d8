// The land weapons that the Allies make in a turn. They go to the nations' stocks, from which the armies are filled.
#pragma once

class CKavrelDoc;

void ProduceAlliedWeapons(CKavrelDoc& doc, int nUsManHours);
