// The theatre of the Allied offensive: its centre is the base from which landings, strikes and supplies go out. It is
// chosen anew every 9 to 11 turns. When too few marines hold it, it is given up: allies/theatre_loss.h
#pragma once

class CBase;
class CKavrelDoc;
class CLandingForces;
class CStage;

// In the event phase. The player may hear of it.
void ReviewTheatre(CKavrelDoc& doc, CStage& stage);

// True when a decision was due and taken, be it for the old centre.
bool DecideTheatre(CKavrelDoc& doc);

// The first centre that marines hold and from which something is left to take, if possible by a landing that would win.
// Null: the offensive waits at home.
CBase* ChooseTheatre(CKavrelDoc& doc, const CLandingForces& forces);

bool IsSnowedIn(CKavrelDoc& doc, const CBase& base);  // nobody fights for the Kuriles in winter
