// The phase of diplomacy. Before the player's turn the world moves: treaties run out, enemies and friends ask for
// something. Then he deals with the nations (nation_orders_dialog.cpp has what he can order). In the end lapses what he
// hasn't answered, and the others draw their conclusions.
//
//   BeginDiplomacy(doc, stage);
//   DemandPeace(doc, kNationChina, 1, stage);
//   FinishDiplomacy(doc, stage);
//
// The two go from nation to nation; what is new is a function of its subject, and a line for it there.
#pragma once

class CKavrelDoc;
class CStage;

void BeginDiplomacy(CKavrelDoc& doc, CStage& stage);
void FinishDiplomacy(CKavrelDoc& doc, CStage& stage);
bool HasDiplomacy(CKavrelDoc& doc);  // the first games were saved without nations
