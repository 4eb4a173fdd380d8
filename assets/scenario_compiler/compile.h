// Fills a document with a scenario from the text tables of assets/scenario.
#pragma once

#include <iosfwd>
#include <string>
#include <vector>

class CKavrelDoc;

std::vector<int> GetScenarioNumbers();
// The document becomes the active one; a mistake in a table is reported with its file and line (CTableError).
void CompileScenario(CKavrelDoc& doc, int nNumber);
// What the scenario contains, as text.
void DumpScenario(std::ostream& out, CKavrelDoc& doc);
