// Documents beside the program that the machine's own viewers show.
#pragma once

enum EOutsideDocument { kManual, kWeaponBook, kPrintedMap, kAdvice, kHomePage };

void OpenOutsideDocument(EOutsideDocument document);
