// Functions move from here to the files of their windows as these are written.
#include "orders/air/air_sortie.h"

void LandOnFleet(CForce&, CAirForce&) {}
void AskLandingOnFleet(CWnd*, CForce& fleet, CAirForce& unit) { LandOnFleet(fleet, unit); }
