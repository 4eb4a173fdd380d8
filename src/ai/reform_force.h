// The Allied armies' redeployment.
#pragma once

class CKavrelDoc;

void ReformForce(CKavrelDoc& doc);
