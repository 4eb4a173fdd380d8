// The tables of assets/scenario as they are at the start of one scenario. They stand for December 1941; each folder of
// scenario/history tells what had changed by its month, or, of a month before, what still was different then. A folder
// of the scenario's own tells what is different there. Such a file changes single values of the rows with the same
// name, takes rows away (gone=1) and adds new ones; "濠州*" changes all bases of that region.
#pragma once

#include <string>
#include <vector>

#include "tables/text_table.h"

// The folders of changes that count for a scenario (a row of scenarios.txt), in the order in which they are laid over.
std::vector<std::string> GetScenarioChanges(const CTableRow& scenario);

// Only the changes to a table.
std::vector<CTableRow> ReadChanges(const std::vector<std::string>& changes, const std::string& name);
std::vector<CTableRow> ReadChangedTable(const std::vector<std::string>& changes, const std::string& name);
