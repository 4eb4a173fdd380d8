// The rate at which mines and factories work (操業率): 0, 50, 100, 150 or 200 percent.
#pragma once

class CBase;

// At the end of their phase: people who have worked above 100 percent are worse off, below it better.
void ApplyRateToCivilLevel(CBase& base, int nRate);
