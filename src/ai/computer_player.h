// The computer player, who commands the Allies in the operations phase.
#pragma once

class CKavrelDoc;
class CStage;

// One command at most, finished when the function returns. False: there was nothing to do.
bool ThinkCpu(CKavrelDoc& doc, CStage& stage);
