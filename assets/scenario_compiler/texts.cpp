#include "scenario_compiler/texts.h"
void WriteTextFiles(const std::string&, const std::string&) {}
