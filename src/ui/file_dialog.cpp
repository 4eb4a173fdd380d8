/*
 * Lets the player go through folders and pick a file name in a modal dialog. ShowFolder reads a
 * folder into m_aEntries and the list; the up button and the filter lead back to it, while Choose
 * decides whether a name opens a folder or ends the dialog. Only a name that passes the checks
 * there sets m_strPath and the folder where the next dialog begins.
 */
#include "ui/file_dialog.h"

#include <algorithm>
#include <filesystem>

#include "platform/files.h"
#include "platform/text.h"
#include "ui/question.h"

namespace fs = std::filesystem;

namespace {
enum { kFolderText = kFirstControl, kUp, kFileList, kName, kFilter };

const std::vector<CFormItem> kItems{
    {EFormItem::kEdit, kFolderText, "場所", 44},
    {EFormItem::kButton, kUp, "上へ(&U)", 0, kBeside},
    {EFormItem::kList, kFileList, "", 62, kNewRow, 16},
    {EFormItem::kEdit, kName, "ファイル名(&N)", 46},
    {EFormItem::kCombo, kFilter, "種類(&T)", 46},
    {EFormItem::kButton, kOk, "開く(&O)"},
    {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"},
};

std::string g_strLastFolder;  // of this run

std::string InCapitals(std::string strText) {
  for (char& c : strText)
    if (c >= 'a' && c <= 'z') c = static_cast<char>(c - 'a' + 'A');
  return strText;
}

bool IsFolder(const std::string& strPath) {
  std::error_code error;
  return fs::is_directory(strPath, error);
}
}  // namespace

bool MatchesPattern(const std::string& strName, const std::string& strPattern) {
  // What follows the leading stars is the ending: "*.SNR" leaves ".SNR", which "a.snr" has too
  // once in capitals. An empty pattern or one of stars alone leaves nothing and takes all.
  const size_t nEnding = strPattern.find_first_not_of('*');
  if (strPattern == "*.*" || nEnding == strPattern.npos) return true;
  return InCapitals(strName).ends_with(InCapitals(strPattern.substr(nEnding)));
}

std::optional<std::string> AskForFile(CWnd* pParent, const CFileRequest& request) {
  CFileDialog dialog(pParent, request);
  if (dialog.DoModal() != kOk) return std::nullopt;
  return dialog.GetPath();
}

CFileDialog::CFileDialog(CWnd* pParent, const CFileRequest& request)
    : CDialog(pParent, request.use == CFileRequest::kOpen ? "ファイルを開く" : "名前を付けて保存"), m_request(request) {
  std::vector<std::string> aParts;
  // Ends at the empty part of the closing "||" or at the end of the text. "A|*.A|B|*.B||" gives
  // four parts and so two filters; a text without a pattern is dropped.
  for (std::string_view rest = request.strFilter; !rest.empty() && rest[0] != '|';) {
    const size_t nEnd = std::min(rest.find('|'), rest.size());
    aParts.emplace_back(rest.substr(0, nEnd));
    rest.remove_prefix(std::min(nEnd + 1, rest.size()));
  }
  for (size_t i = 0; i + 1 < aParts.size(); i += 2) m_aFilters.emplace_back(aParts[i], aParts[i + 1]);
}

bool CFileDialog::OnInitDialog() {
  SetClientSize(m_form.Create(*this, kItems));
  m_form.Edit(kFolderText).SetReadOnly(true);
  if (m_request.use == CFileRequest::kSave) m_form.Button(kOk).SetCaption("保存(&S)");
  // The filter must be selected before ShowFolder, which reads the pattern from it.
  for (const auto& filter : m_aFilters) m_form.Combo(kFilter).AddString(filter.first);
  m_form.Combo(kFilter).SetCurSel(0);
  std::error_code error;
  ShowFolder(IsFolder(g_strLastFolder) ? g_strLastFolder : fs::current_path(error).string());
  m_form.Edit(kName).SetFocus();
  return false;
}

void CFileDialog::ShowFolder(const std::string& strFolder) {
  std::error_code error;
  // Resolves the ".." that the up button appends: "/data/save/.." becomes "/data".
  m_strFolder = fs::weakly_canonical(strFolder, error).string();
  m_form.Edit(kFolderText).ShowText(m_strFolder);
  const int nFilter = m_form.Combo(kFilter).GetCurSel();
  const std::string strPattern = nFilter < 0 ? "*.*" : m_aFilters[nFilter].second;
  m_aEntries.clear();
  for (fs::directory_iterator it(m_strFolder, error), end; !error && it != end; it.increment(error)) {
    const std::string strName = it->path().filename().string();
    // Kept apart from error, so that an entry whose kind can't be read counts as a file and does
    // not end the loop.
    std::error_code unreadable;
    const bool bFolder = it->is_directory(unreadable);
    if (strName[0] != '.' && (bFolder || MatchesPattern(strName, strPattern))) m_aEntries.push_back({strName, bFolder});
  }
  std::sort(m_aEntries.begin(), m_aEntries.end(), [](const CEntry& a, const CEntry& b) {
    return a.bFolder != b.bFolder ? a.bFolder : CompareText(a.strName, b.strName) < 0;
  });
  CListBox& list = m_form.List(kFileList);
  list.ResetContent();
  // Row i must stay m_aEntries[i], since the handlers look up the plain name there; the brackets
  // are only for show.
  for (const CEntry& entry : m_aEntries) list.AddString(entry.bFolder ? "[" + entry.strName + "]" : entry.strName);
}

bool CFileDialog::OnCommand(int nCommand) {
  if (nCommand != kUp) return false;
  ShowFolder((fs::path(m_strFolder) / "..").string());
  return true;
}

void CFileDialog::OnNotice(int nId, ENotice notice) {
  if (nId == kFilter && notice == ENotice::kSelected) ShowFolder(m_strFolder);
  if (nId != kFileList) return;
  const int i = m_form.List(kFileList).GetCurSel();
  if (i < 0) return;
  // A copy, since opening a folder in Choose clears m_aEntries.
  const CEntry entry = m_aEntries[i];
  if (notice == ENotice::kSelected && !entry.bFolder) m_form.Edit(kName).ShowText(entry.strName);
  if (notice == ENotice::kDoubleClicked) Choose(entry.strName);
}

void CFileDialog::OnOK() {
  const std::string strName = m_form.Edit(kName).GetText();
  const int i = m_form.List(kFileList).GetCurSel();
  if (!strName.empty())
    Choose(strName);
  else if (i >= 0)
    Choose(m_aEntries[i].strName);
}

void CFileDialog::Choose(const std::string& strName) {
  fs::path path = fs::path(m_strFolder) / strName;  // an absolute name stands for itself
  // Asked before the extension is added: "north" opens a folder of that name, and only where there
  // is none does it become "north.ROUTE".
  if (IsFolder(path.string())) {
    m_form.Edit(kName).ShowText({});
    return ShowFolder(path.string());
  }
  const bool bSave = m_request.use == CFileRequest::kSave;
  if (!path.has_extension() && !m_request.strExtension.empty()) path += "." + m_request.strExtension;
  path = IgnoreCase(path.string());
  const std::string strFile = path.filename().string();
  if (!IsSafeFileName(strFile) || !IsFolder(path.parent_path().string()))
    return Tell("「" + strName + "」というファイル名は使えません。");
  const bool bExists = FileExists(path.string());
  if (!bSave && !bExists) return Tell("「" + strFile + "」が見つかりません。");
  // Any answer but yes returns to the open dialog, where another name can be given.
  if (bSave && bExists && AskYesNo("「" + strFile + "」はすでに存在します。\n上書きしますか？", 2) != 1) return;
  m_strPath = path.string();
  g_strLastFolder = path.parent_path().string();
  EndDialog(kOk);
}
