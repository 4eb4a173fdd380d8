// The side views of ships as ship_profile.txt describes them: what stands where, in metres.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct CShipPart {
  std::string name;  // what it is: "hull", "funnel", "mast"
  std::string word;  // of which kind, where there are several
  std::vector<double> numbers;
  int line = 0;

  double operator[](size_t i) const;                      // an error when there are fewer
  double Number(size_t i, double otherwise) const;        // for those that may be left out
  [[noreturn]] void Fail(const std::string& what) const;  // names the line of the file
};

struct CShipProfile {
  double length = 0;
  bool submarine = false;
  std::vector<CShipPart> parts;
};

// Null when no profile stands for that name.
const CShipProfile* FindShipProfile(std::string_view name);
