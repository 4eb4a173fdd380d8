/*
 * Words what is wrong with a field's value, to follow the record's name; an empty string means
 * that the value passes.
 */
#include "editor/field_row.h"

#include "platform/text.h"

std::string GetLimitFault(const CFieldRow& row, const CLimitTexts& texts, int nValue, CLimits limits) {
  if (limits.Hold(nValue)) return {};
  return "の" + row.strName +
         (limits.nMost ? Format(texts.pszRange, limits.nLeast, limits.nMost) : std::string(texts.pszNothing));
}

std::string GetTensFault(const CFieldRow& row, int nValue) {
  // 95 and 110 pass, 105 doesn't.
  if (nValue < 100 || nValue % 10 == 0) return {};
  return "の" + row.strName + "が100以上の数値の時は下１桁が０になるように入力してください";
}

std::string GetLengthFault(const CFieldRow& row, const std::string& strText, int nMost) {
  // The leading blank keeps the record's name out.
  if (TextColumns(strText) <= nMost) return {};
  return " " + row.strName + "は最大半角" + FullWidth(nMost) + "文字までです";
}
