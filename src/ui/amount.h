// Amounts that a player or a rule asks for.
#pragma once

inline constexpr int kMaximumAmount = -1;  // "as much as possible"
