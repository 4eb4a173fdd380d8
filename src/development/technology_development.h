// The phase in which science is developed, in the lines of TechnologyLineNames.
#pragma once

#include "data/forces/technology.h"
#include "development/development.h"

CDevelopmentItem GetDevelopmentItem(const CTechnology& technology);

class CTechnologyDevelopment : public CDevelopmentLines<CTechnologyArray, 4> {
 public:
  explicit CTechnologyDevelopment(CKavrelDoc& doc);

  bool HasUBoatAid() const;  // the points of this turn are six times as many
  void PreferNone() { SetPreferred(kNone); }

 private:
  void Advance(int nLine) override;
  int GetGainNow(int nLine) const override { return GetGain(nLine) * (HasUBoatAid() ? 6 : 1); }
  void Complete(CTechnology& technology);
};
