/*
 * Shifts a base's civil level by one for each 50 points between the rate and 100; 100 itself
 * matches no case and changes nothing.
 */
#include "production/operating_rate.h"

#include "data/world/base.h"

void ApplyRateToCivilLevel(CBase& base, int nRate) {
  switch (nRate) {
    case 0:
      return base.RaiseCivilLevel(2);
    case 50:
      return base.RaiseCivilLevel(1);
    case 150:
      base.LowerCivilLevel(1);
      return;
    case 200:
      base.LowerCivilLevel(2);
      return;
  }
}
