// In which ports task forces begin, before the first turn of some scenarios.
#pragma once

class CKavrelDoc;

// Nothing happens to a force or a port that the scenario doesn't have.
void BeginInPort(CKavrelDoc& doc, const char* pszForce, const char* pszPort);
