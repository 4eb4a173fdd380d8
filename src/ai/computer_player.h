// The computer player, who commands the Allies in the operations phase.
#pragma once

class CKavrelDoc;

// One action at most: 0 when nothing is left to do. An action goes on by its own steps and ends with
// kStepEndAlliedCommand.
int ThinkCpu(CKavrelDoc& doc);
