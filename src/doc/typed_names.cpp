/*
 * Loads and saves the typed names; both directions share one file name and one magic text, so they
 * must change together.
 */
#include "doc/typed_names.h"

#include "doc/kavrel_doc.h"
#include "doc/stored_file.h"
#include "ui/question.h"

static constexpr const char* kFile = "namelist.dat";
static constexpr const char* kMagic = "KAVREL NAME FILE";

bool LoadNameList(CKavrelDoc& doc) {
  // Read into a local first: a read that fails halfway leaves the document's names untouched.
  CNameInputs names;
  if (!ReadStoredFile(MakeDataPath(kFile), kMagic, nullptr, [&](CArchive& ar) { ar(names); })) return false;
  doc.m_NameInputs = std::move(names);
  return true;
}

bool SaveNameList(CKavrelDoc& doc) {
  const bool bSaved =
      WriteStoredFile(MakeDataPath(kFile), kMagic, nullptr, [&](CArchive& ar) { ar(doc.m_NameInputs); });
  if (!bSaved) Tell("入力した名前の一覧を保存できませんでした。");
  return bSaved;
}
