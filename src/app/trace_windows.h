// In debug mode the trace is read on the screen: one window for each channel, with all its lines.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "platform/window.h"

class CCheckReportWnd : public CWnd {
 public:
  void Open(const std::string& strCaption);
  void AddLine(const std::string& strLine);
  int GetLineCount() const { return static_cast<int>(m_aLines.size()); }

  void OnSize() override { FitScroll(); }
  void OnScroll(EBar, int) override { Invalidate(); }
  void OnPaint(CCanvas& canvas) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnContextMenu(CPoint screen) override;

 private:
  void FitScroll();

  std::vector<std::string> m_aLines;
  int m_nColumns = 0;  // of the longest line
};

class CCheckReportManager {
 public:
  void ReceiveTrace();  // from now on the trace comes here
  ~CCheckReportManager();
  void AddLine(int nChannel, const std::string& strText, const std::string& strCaption);
  CCheckReportWnd* Find(int nChannel) const;

 private:
  std::map<int, CRef<CCheckReportWnd>> m_aWindows;  // by channel; closed ones open anew with their next line
};
