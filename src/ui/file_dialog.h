// Choosing a file to open or to save. It begins where the last one of this run was chosen; before one is replaced the
// player is asked.
//
//   const CFileRequest request{CFileRequest::kOpen, "ROUTE", "航路データ(*.ROUTE)|*.ROUTE|全てのﾌｧｲﾙ(*.*)|*.*||"};
//   if (const auto path = AskForFile(this, request)) LoadRoutes(*path);
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/controls/form.h"
#include "platform/dialog.h"

struct CFileRequest {
  enum EUse { kOpen, kSave } use = kOpen;
  std::string strExtension;  // added to a name that has none
  std::string strFilter;     // pairs of text and pattern, set off and ended by "|"
};

std::optional<std::string> AskForFile(CWnd* pParent, const CFileRequest& request);

class CFileDialog : public CDialog {
 public:
  CFileDialog(CWnd* pParent, const CFileRequest& request);

  const std::string& GetPath() const { return m_strPath; }

  bool OnInitDialog() override;
  void OnOK() override;
  bool OnCommand(int nCommand) override;
  void OnNotice(int nId, ENotice notice) override;

 private:
  struct CEntry {
    std::string strName;
    bool bFolder;
  };
  void ShowFolder(const std::string& strFolder);
  void Choose(const std::string& strName);  // a folder is opened, a file ends the dialog

  CFileRequest m_request;
  std::vector<std::pair<std::string, std::string>> m_aFilters;  // text, pattern
  std::string m_strFolder;
  std::string m_strPath;
  std::vector<CEntry> m_aEntries;
  CForm m_form;
};

// Whether a file has the ending of a pattern such as "*.SNR", whatever the case; "*.*" takes all.
bool MatchesPattern(const std::string& strName, const std::string& strPattern);
