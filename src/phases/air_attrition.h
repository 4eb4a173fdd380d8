// The wear of aircraft (航空機自然損耗) at the end of a turn: every type loses a small part by its failure rate,
// wherever it stands.
#pragma once

#include <string>
#include <vector>

#include "data/forces/air_list.h"

class CKavrelDoc;

struct CWornAircraft {
  struct CHolder {
    std::string strName;
    CAirList losses;
  };
  CAirList japanese, others;
  std::vector<CHolder> aHolders;  // of the Japanese ones

  std::string FormatByHolder() const;
};
CWornAircraft WearAircraft(CKavrelDoc& doc);
