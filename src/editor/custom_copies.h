// "カスタム兵器作成": the player's own copies of types, made from what the editor found when it was opened. Their names
// must differ.
#pragma once

#include <string>

#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/question.h"

// The rule for a field with the name.
template <auto pGetArray, class T>
std::string CheckTypeName(const T& type) {
  const auto isOther = [&](const T& other) { return &other != &type && other.m_strName == type.m_strName; };
  return (ActiveDoc().*pGetArray)().Find(isOther) ? "の名称は同一名があるため設定できません" : "";
}

inline constexpr int kMostCopies = 10;  // of each kind

// Adds the copy, which the caller completes. Null: the player was refused, or has thought better of it.
template <class T, class Array>
T* MakeCustomCopy(Array& found, Array& types, int i, bool T::*pMark, int& nCopies, const char* pszKind) {
  T* const pOriginal = found.GetAt(i);
  if (!pOriginal) return nullptr;
  if (pOriginal->*pMark) return Tell("このデータは複製データの為さらに複製は出来ません"), nullptr;
  if (nCopies >= kMostCopies) return Tell("これ以上複製データの作成は出来ません"), nullptr;
  const std::string strQuestion = std::string("この") + pszKind +
                                  "のオリジナルデータの複製を作成します。\n現在作成可能な複製データはあと" +
                                  Format("%d個可能です。\n複製しますか？", kMostCopies - nCopies);
  if (AskYesNo(strQuestion, 2) != 1) return nullptr;
  // Both arrays keep the same numbers.
  T& kept = found.AddNew();
  kept = *pOriginal;
  kept.*pMark = true;
  T& copy = types.AddNew();
  copy = kept;
  copy.m_strName += "2";
  ++nCopies;
  return &copy;
}
