// The flying boats with which Allied ports patrol.
#pragma once

class CKavrelDoc;

void BuildCatalinas(CKavrelDoc& doc, int& nManHours);    // of the United States
void BuildSunderlands(CKavrelDoc& doc, int& nManHours);  // of Britain
