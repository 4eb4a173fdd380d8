// The data as the editor found them: CCampaign::m_Snapshot. The checks of the editor compare with it.
#pragma once

class CKavrelDoc;

void TakeEditSnapshot(CKavrelDoc& doc);  // keeps what an earlier one holds
void ClearEditSnapshot(CKavrelDoc& doc);
void RecountEditFlags(CKavrelDoc& doc);  // the copies that the player has made
