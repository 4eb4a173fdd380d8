// Why an order can't be given, a unit not be used or a list not be accepted: rules answer with a code, 0 being
// no error, and whoever shows the refusal turns it into its text.
#pragma once

inline constexpr int kErrorTextCount = 218;
const char* CommandErrorText(int nCode);
// The same for lists that ask each row: nothing where nothing forbids it.
inline const char* RefusalText(int nCode) { return nCode ? CommandErrorText(nCode) : ""; }
