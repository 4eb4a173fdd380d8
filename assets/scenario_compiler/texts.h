// The text files of the data folder, from assets/texts.
#pragma once

#include <string>

// Writes the chronicle of Europe, the endings, the scenarios' explanations and the records' histories.
void WriteTextFiles(const std::string& assets, const std::string& folder);
