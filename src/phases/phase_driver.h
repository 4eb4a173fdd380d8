// The course of a turn: 36 phases, each with a screen or some work of its own, and the rule which follows which.
// It knows no windows. It posts steps (doc/frame_link.h): one that shows the phase's screen, or the end of the phase.
#pragma once

class CKavrelDoc;

void RunPhase(CKavrelDoc& doc, int nPhase, bool bPhaseStart);  // false: the phase goes on, after loading
void AdvancePhase(CKavrelDoc& doc);
// What a phase does by itself when its screen isn't shown; then the next one begins.
void PassPhase(CKavrelDoc& doc);

bool IsMapPhase(int nPhase);
