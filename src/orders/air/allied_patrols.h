// The patrols of the Allies fly by rule, and nobody sees them. The player's own: patrol.h
#pragma once

class CForce;
class CKavrelDoc;

// When the patrol phase begins: eight aircraft from every port with ground crews, and from every fleet at sea.
void FlyAlliedPatrols(CKavrelDoc& doc);
void FlyAlliedPatrol(CKavrelDoc& doc, CForce& fleet);  // that has just left port
